namespace Arvenhold.Client.Tests;

public sealed class AccountServiceRoadTests : GameTest
{
    [Fact]
    public void A_newcomer_registers_comes_back_without_a_click_and_pays_on_the_services_page()
    {
        UseChannel("zrsdk");
        StartGame();
        PlaySteps("account-service");
        RestartGame();
        Pilot.WaitFor("MainScene");
        int diamonds = Player.LocalPlayer.model.Diamond;
        string page = "";
        Application.AddressOpened += address => page = address;

        var order = new MessageMap { ["shopId"] = (int)ShopDefine.DiamondShop, ["goodsId"] = "501" };
        RpcClient.inst.Rpc("main.logic_mall.on_requestBuyGoods", order, reply =>
            PurchaseManager.inst.OnPayStart(new RecordReader(reply).Record("order").Map, PaymentChannel.zrpay), Assert.Fail);
        Pilot.Click("Wallets/Alipay");
        Pilot.WaitFor("ZrWebView");
        Assert.Contains("zrsdk.logic_pay_alipay_qrcode.do?appId=4814&", page);
        Assert.Contains("&price=6&", page);
        Assert.Contains("Nothing is charged", Browse(WebRequest.Get(page)));
        Assert.Contains("Paid.", Browse(WebRequest.Post(page, [])));
        Assert.Contains("no such order", Browse(WebRequest.Post(page, [])));

        Pilot.WaitUntilGone("ZrWebView");
        Player.LocalPlayer.UpdatePlayerData();
        RunUntil(() => Player.LocalPlayer.model.Diamond == diamonds + 120);
        object? terms = null;
        ZrSDKHelper.Request(ZrSDK.zrsdkUrl, "zrsdk.logic_pay.getSdkPayTypeV2", [], (_, data) => terms = data);
        RunUntil(() => terms != null);
        Assert.Equal(6, new RecordReader(terms).Int("totalMonthPay"));
    }

    private string Browse(WebRequest request)
    {
        RunUntil(() => request.IsDone);
        return request.Text;
    }
}
