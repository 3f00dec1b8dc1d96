using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ShoppingTripTests : GameTest
{
    private static string Pid => Player.LocalPlayer.PlayerID;

    [Fact]
    public void A_new_player_buys_and_opens_a_chest_buys_diamonds_and_signs_in()
    {
        StartGame();
        PlaySteps("shop");

        string pid = Pid;
        Assert.NotEmpty(Server.Run(() => Server.Get<CardCollection>().Of(pid).FindAll(held => held.IsNew)));
        RestartGame();
        Pilot.WaitFor("MainScene");
        Assert.Equal((500, 170, 0),
            (Player.LocalPlayer.UserGoldCoin, Player.LocalPlayer.UserDiamond, Player.LocalPlayer.UserBoxCount));
    }

    [Fact]
    public void A_quest_is_fulfilled_in_a_battle_and_opens_a_tier_of_the_pass()
    {
        StartGame();
        PlaySteps("quests");

        string pid = Pid;
        Assert.Equal(1, Server.Run(() => Server.Get<SeasonPass>().Of(pid).FreeClaimed));
    }

    [Fact]
    public void A_payment_that_the_order_server_refuses_is_reported_again_after_a_restart()
    {
        int sends = 0;
        UseChannel("uwp");
        StartGame();
        Pilot.Click("Choice/Guest");
        PlaySteps("newcomer");
        Server.Get<Router>().Override("order.logic_payback.on_payback", _ => throw new Refusal($"closed {++sends}"));
        AllowError("could not be reported");
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.DiamondShop);
        Pilot.Click("MallBox/BtnBuy");
        Pilot.Click("Box/Ok");

        Pilot.Wait(1.5);
        Assert.Equal(2, sends);
        Pilot.WaitFor($"\"{LangDicMall.payfailed.value}\"");
        Pilot.Wait(5);
        Assert.Equal(3, sends);
        Assert.IsType<string>(((MessageMap)MessageJson.Read(Cookie.GetPrivate("PayCallbacks", "")!)!).Single().Value);

        RestartGame();
        Pilot.WaitFor("\"Diamonds X120\"");
        Assert.Equal("{}", Cookie.GetPrivate("PayCallbacks", ""));
    }

    [Theory]
    [InlineData("", null, PaymentChannel.none)]
    [InlineData("zrpay", null, PaymentChannel.zrpay)]
    [InlineData("zrpay alipay", "Channels/alipay", PaymentChannel.alipay)]
    [InlineData("zrpay alipay", "Close", PaymentChannel.none)]
    public void The_player_is_asked_how_to_pay_only_where_there_is_a_choice(
        string channels, string? click, PaymentChannel expected)
    {
        AgreeToTerms();
        StartGame();
        Pilot.WaitFor("Choice/Guest");
        var offered = LogonBase.inst.GetPaymentChannel();
        offered.Clear();
        offered.AddRange(channels.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PaymentChannel>));
        var chosen = new List<PaymentChannel>();

        PaymentChannelSelector.inst.Show(chosen.Add);
        if (click != null)
            Pilot.Click($"PaymentChannelSelector/Box/{click}");
        Pilot.Wait(0.5);

        Assert.Equal([expected], chosen);
        Assert.False(Pilot.Sees("PaymentChannelSelector"));
        Assert.Equal(channels == "", Pilot.Texts.Contains(LangDicSdk.payNoMethod.value));
    }
}
