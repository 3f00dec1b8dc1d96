/*
 * Drives the account service through whole sessions of play: a newcomer who registers, comes back
 * and pays on the service's page, and a guest whose trial runs out or who logs out during a
 * battle. The battle tests start from OpenUserCentreInABattleInTheTrialsLastMinute, which brings a
 * guest into a fight with a minute of trial left and the user centre open. Browse fetches the
 * service's pages by running the game until the request is done.
 */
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
        // Subscribed before the order is placed, so that the address opened by the payment is
        // caught for the page requests below.
        Application.AddressOpened += address => page = address;

        var order = new MessageMap { ["shopId"] = (int)ShopDefine.DiamondShop, ["goodsId"] = "501" };
        RpcClient.inst.Rpc("main.logic_mall.on_requestBuyGoods", order, reply =>
            PurchaseManager.inst.OnPayStart(new RecordReader(reply).Record("order").Map, PaymentChannel.zrpay), Assert.Fail);
        Pilot.Click("Wallets/Alipay");
        Pilot.WaitFor("ZrWebView");
        Assert.Contains("zrsdk.logic_pay_alipay_qrcode.do?appId=4814&", page);
        Assert.Contains("&price=6&", page);
        Assert.Contains("Nothing is charged", Browse(WebRequest.Get(page)));
        // The first post settles the order. The same post again is told that there is no such
        // order, so one order cannot be paid twice.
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

    [Fact]
    public void A_guest_s_trial_that_ends_in_a_battle_asks_for_the_identity_there_and_the_battle_goes_on()
    {
        OpenUserCentreInABattleInTheTrialsLastMinute();
        Pilot.Click("ZrSDKLoginFloatWindow/Box/Close");

        // The trial had 60 seconds left when the game started. Part of them passes here, and
        // WaitFor covers the rest.
        Pilot.Wait(30);
        Pilot.WaitFor("Realname");
        Assert.False(Pilot.Sees("Realname/Close"));
        var fields = Pilot.WaitFor("Realname").GetAllInChildren<InputField>();
        fields[0].Value = "Ann Marsh";
        // The eight digits after the first six are the birth date, here 19900101, which makes Ann
        // an adult.
        fields[1].Value = "110101199001011234";
        Array.ForEach(["Realname/Confirm", "AlertBox/Box/Ok", "FunBtns/Fold", "Column/Return", "Ok"], Pilot.Click);
        Pilot.WaitFor("Spoils");
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_logout_in_a_battle_leaves_nothing_of_the_service_over_the_logon_screen(bool isForced)
    {
        OpenUserCentreInABattleInTheTrialsLastMinute();
        // The forced logout comes while the identity dialog is up, the other one from the user
        // centre's own button.
        if (isForced)
        {
            Pilot.Wait(30);
            Pilot.WaitFor("Realname");
            LogonBase.inst.LogOut3rd();
        }
        else
            Pilot.Click("Actions/Logout");

        Pilot.Reach("Quick/Enter");
        Assert.False(ZrSDKUIHelper.IsBusy || Pilot.Sees("ZrSDKLoginFloatIcon"));
    }

    private void OpenUserCentreInABattleInTheTrialsLastMinute()
    {
        UseChannel("zrsdk");
        AgreeToTerms();
        // Must be stored before StartGame, so that the game starts with all but 60 of the guest's
        // seconds used up.
        Preferences.SetInt(ZrSDKLoginOnlineChecker.GuestSecondsKey, ZrSDKLoginOnlineChecker.GUEST_TIMEOUT_SECONDS - 60);
        StartGame();
        Array.ForEach(["Quick/Enter", "Others/Guest", "Box/Later"], Pilot.Click);
        PlaySteps("newcomer");
        Array.ForEach(["Items/1/Plate", "\"To Battle\"", "InitCards/Confirm", "ZrSDKLoginFloatIcon/Knob"], Pilot.Click);
    }

    private string Browse(WebRequest request)
    {
        RunUntil(() => request.IsDone);
        return request.Text;
    }
}
