/*
 * Checks that the two UWP adapters open the logon scene without the quick panel and answer an
 * order.
 */
namespace Arvenhold.Client.Tests;

public sealed class AdapterTests : LogonTest
{
    [Theory]
    [InlineData(typeof(LogonUwp), "UWP")]
    [InlineData(typeof(LogonUwpCN), "UWP_CN")]
    public void An_adapter_picks_the_first_panel_and_answers_an_order_on_the_channel_that_it_offers(Type type, string platform)
    {
        AllowError("could not begin");
        LogonBase.inst.Remove();
        var adapter = (LogonBase)Startup.inst!.SceneObject.Add(type);

        Open<LogonManagerCtrl>(Scenes.LogonQuick);
        Assert.Equal((platform, false), (adapter.Platform, Pilot.Sees("Quick/Enter")));

        MessageMap order = new() { ["orderId"] = "1", ["goodsName"] = "Gems", ["price"] = 6 };
        // Assert.Single also returns the one channel on offer, which the order then uses.
        adapter.OrderGoods(order, Assert.Single(adapter.GetPaymentChannel()));
        AssertShown("did not go through");
        // With no channel chosen, the order ends in a log entry about the missing payment method.
        adapter.OrderGoods([], PaymentChannel.none);
        AssertLogged("未设置支付方式");
    }
}
