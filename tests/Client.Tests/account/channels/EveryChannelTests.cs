using Arvenhold.Game;
using Arvenhold.LocalServer;
using static Arvenhold.Client.Account.ZrLogInAccountChannel;

namespace Arvenhold.Client.Tests;

/// <summary>Each edition as a player starts it: from the logon screen to bought diamonds, and where that road can break.</summary>
public sealed class EveryChannelTests : GameTest
{
    private const string Password = "Lantern-4&2";
    private const string Failed = "event:zr_event_purchase_client_failed", Delivered = "event:zr_event_recharge";

    /// <param name="Button">
    /// On the logon screen. The two that open the game's own form need an account, which the test makes.
    /// </param>
    /// <param name="Refused">
    /// What the log says of a purchase that the player leaves; empty where the channel tells nothing.
    /// </param>
    private sealed record Edition(string Platform, string Button, ZrLogInAccountChannel Channel, string? Refused)
    {
        public bool IsTyped => Button is "Choice/OwnAccount" or "Choice/Publisher";
    }

    private static readonly Dictionary<string, Edition> Editions = new()
    {
        ["origin"] = new("Origin", "Choice/OwnAccount", Origin, "event:zr_event_cancel_purchase"),
        ["zrsdk"] = new("Origin", "Quick/Enter", Origin, Failed),
        ["uwp"] = new("UWP", "Choice/OwnAccount", Origin, Failed),
        ["uwpcn"] = new("UWP_CN", "Choice/OwnAccount", Origin, Failed),
        ["samsung"] = new("SAMSUNG", "Choice/OwnAccount", Origin, Failed),
        ["kovalen"] = new("Kovalen", "Choice/OwnAccount", Origin, ""),
        ["moxipc"] = new("MoxiPC", "Choice/Publisher", Moxi, null),
        ["moxi"] = new("MoxiAndroid", "Quick/Enter", Moxi, ""),
        ["moxisteam"] = new("MoxiSteam", "Choice/Steam", Steam, "取消购买"),
        ["steam"] = new("Steam", "Choice/Steam", Steam, "取消购买"),
        ["185"] = new("SY185Android", "Quick/Enter", SY185, ""),
        ["4399"] = new("PC4399", "Quick/Enter", PC4399, "支付失败"),
        ["google"] = new("Google", "Quick/Enter", Google, Failed),
        ["uc"] = new("UC", "Quick/Enter", Origin, null),
        ["qqgame"] = new("QQGame", "Quick/Enter", QQGame, ""),
    };

    public static TheoryData<string> Channels => [.. Editions.Keys];

    public static TheoryData<string> ChannelsWithANativeLogin => [.. Editions.Keys.Where(HasNativeLogin)];

    private static LogonBase Adapter => LogonBase.inst;

    [Fact]
    public void The_table_has_every_channel() => Assert.Equal(ChannelSwitch.Names, Editions.Keys.Order());

    [Theory, MemberData(nameof(Channels))]
    public void A_player_logs_in_buys_and_comes_back_and_no_secret_is_logged(string name)
    {
        var edition = Start(name);
        Pilot.WaitFor(edition.Button);
        Assert.Equal(edition.Platform, Adapter.Platform);
        Assert.Equal(Simulation.Serves(name), Pilot.Sees("SimulationMark"));
        if (edition.IsTyped)
            SignUp(edition);
        else if (name == "zrsdk")
            LogInAtAccountService();
        else
            Pilot.Click(edition.Button);
        PlaySteps("newcomer");
        string pid = Player.LocalPlayer.PlayerID;

        if (edition.Refused == null)
            Assert.Empty(Adapter.GetPaymentChannel());
        else if (name == "zrsdk")
            ShopAtAccountService();
        else
            Shop(name, edition.Refused);

        // A channel that needs no typing, or a remembered password, leads back to the same role.
        var secrets = Secrets();
        RestartGame();
        Pilot.WaitFor("MainScene");
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
        Adapter.LogOut3rd();
        Pilot.WaitFor("LogonQuick");
        Assert.DoesNotContain(LogLines, line => secrets.Any(secret => line.Contains(secret, StringComparison.OrdinalIgnoreCase)));
    }

    [Theory, MemberData(nameof(ChannelsWithANativeLogin))]
    public void A_login_ends_in_one_failure_when_the_bridge_is_missing_or_refuses_and_heals_with_it(string name)
    {
        var edition = Start(name, hasBridge: false);
        AllowError("登录");
        AllowError("InitSDK处理失败");
        Pilot.WaitFor("LogonQuick");
        Pilot.Wait(1);
        Assert.Equal(["failed"], TryLogin(edition.Channel));

        var bridge = new SimulatedBridge(name) { Refuses = true };
        ZrUtils.Native = bridge;
        Prepare();
        Assert.Equal(["failed"], TryLogin(edition.Channel));

        bridge.Refuses = false;
        Prepare();
        Assert.Equal(["logged in"], TryLogin(edition.Channel));

        void Prepare()
        {
            Adapter.InitSDK((_, _) => { });
            Pilot.Wait(0.1);
        }
    }

    [Theory]
    [InlineData("steam"), InlineData("185"), InlineData("uc"), InlineData("moxisteam")]
    public void A_server_that_was_not_started_for_the_simulation_believes_none_of_it(string name)
    {
        _ = Server;
        var edition = Start(name);
        AllowError("");
        Pilot.WaitFor(edition.Button);
        Assert.Equal(["failed"], TryLogin(edition.Channel));
    }

    [Theory]
    [InlineData("steam"), InlineData("qqgame")]
    public void An_edition_s_steps_play(string name)
    {
        Start(name, hasConsented: false);
        PlaySteps("channel-" + name);
        Assert.Equal(name == "steam" ? "CNY" : "", SteamManager.inst.currencyCode);
    }

    [Theory]
    [InlineData(PaymentChannel.wechat), InlineData(PaymentChannel.alipay), InlineData(PaymentChannel.ios_iap_origin)]
    public void A_front_that_no_edition_offers_pays_when_a_script_lists_it(PaymentChannel channel)
    {
        Start("uwp");
        Pilot.Click("Choice/Guest");
        PlaySteps("newcomer");
        Adapter.Remove();
        var adapter = Startup.inst!.SceneObject.Add<LogonOrigin>();
        Pilot.Frames();
        adapter.GetPaymentChannel()[0] = channel;
        Shop("", Failed);
    }

    [Fact]
    public void A_Steam_user_of_the_publisher_takes_a_name_and_keeps_the_role()
    {
        Start("moxisteam");
        Pilot.Click("Choice/Steam");
        PlaySteps("newcomer");
        string pid = Player.LocalPlayer.PlayerID;

        DialogManager.ShowAccountBoundBox();
        Fill("Ways/Publisher", "Ann@home", Password, Password);
        Pilot.Click("Publisher/Buttons/Register");
        Pilot.WaitFor($"\"{LangDicSettingBox.accountBoundSuccess.value}\"");

        RestartGame();
        Pilot.WaitFor("MainScene");
        Assert.Equal((pid, Moxi, "Ann@home"),
            (Player.LocalPlayer.PlayerID, Adapter.CurLogInAccountChannel, Player.LocalPlayer.User3rdID));
    }

    [Theory]
    [InlineData("google", "Quick/Switch Choice/Facebook", Facebook, PaymentChannel.google)]
    [InlineData("steam", "Choice/OwnAccount Others/Guest Box/Later Quick/Enter Box/Later", Origin, PaymentChannel.zrpay)]
    public void An_edition_s_second_way_in_works_too(string name, string clicks, ZrLogInAccountChannel channel, PaymentChannel pay)
    {
        Start(name);
        Array.ForEach(clicks.Split(' '), Pilot.Click);
        PlaySteps("newcomer");
        Assert.Equal((channel, pay), (Adapter.CurLogInAccountChannel, Assert.Single(Adapter.GetPaymentChannel())));

        Adapter.LogOut3rd();
        Pilot.WaitFor("LogonQuick");
    }

    [Theory]
    [InlineData("185"), InlineData("uc"), InlineData("4399")]
    public void Escape_asks_before_the_game_ends_as_often_as_the_player_stays(string name)
    {
        Start(name);
        Pilot.Reach("Quick/Enter");
        foreach (string answer in (string[])["Box/Cancel", "Box/Ok"])
        {
            Pilot.Wait(1);
            Pilot.Press(KeyCode.Escape);
            Pilot.Click(answer);
            Assert.Equal(answer == "Box/Ok", Application.IsQuitting);
        }
    }

    [Theory]
    [InlineData("4399"), InlineData("qqgame")]
    public void A_real_name_reaches_the_server_with_the_channel_s_token(string name)
    {
        Start(name);
        Pilot.Click("Quick/Enter");
        PlaySteps("newcomer");
        (Adapter as Logon4399)?.FatigueRegist("Ann Marsh", "110101199001011234");
        (Adapter as LogonQQGame)?.FatigueRegist("Ann Marsh", "110101199001011234");
        Pilot.WaitFor($"\"{LangDicChannels.realNameSent.value}\"");
    }

    [Fact]
    public void The_publisher_s_guest_comes_back_unasked()
    {
        Start("moxipc");
        Pilot.Click("Choice/Guest");
        PlaySteps("newcomer");
        RestartGame();
        Pilot.WaitFor("MainScene");
    }

    private static bool HasNativeLogin(string name) => Simulation.Serves(name) && !Editions[name].IsTyped;

    private Edition Start(string name, bool hasBridge = true, bool hasConsented = true)
    {
        UseChannel(name);
        Log.IsForcedOn = true;
        Preferences.SetInt("__ZrSDK_SERVICE_OK", hasConsented ? 1 : 0);
        if (!hasBridge)
            ZrUtils.Native = new MissingBridge();
        StartGame();
        return Editions[name];
    }

    private List<string> TryLogin(ZrLogInAccountChannel channel)
    {
        var answers = new List<string>();
        Adapter.Logon(channel, "", "", _ => answers.Add("logged in"), _ => answers.Add("failed"), () => answers.Add("cancelled"));
        Pilot.Wait(1);
        return answers;
    }

    private void Fill(string form, params string[] values)
    {
        foreach (var (field, value) in Pilot.WaitFor(form).GetAllInChildren<InputField>().Zip(values))
            field.Value = value;
    }

    private void SignUp(Edition edition)
    {
        Assert.Equal(["failed"], TryLogin(edition.Channel));
        Pilot.Click(edition.Button);
        Pilot.Click("LogIn/NewAccount");
        Fill("SignUp", "Ann@home", Password, Password);
        Pilot.Click("Buttons/Register");
    }

    // This service needs no bridge: it is the local server that refuses.
    private void LogInAtAccountService()
    {
        const string firstRoute = "zrsdk.logic_login.getLoginUIType";
        Server.Get<Router>().Override(firstRoute, _ => throw new Refusal("Closed."));
        Assert.Equal(["failed"], TryLogin(Origin));
        Server.Get<Router>().Override(firstRoute, null);
        Pilot.Press(KeyCode.Escape);

        foreach (string button in (string[])["Quick/Enter", "Others/Guest", "Box/Verify"])
            Pilot.Click(button);
        Fill("Realname", "Ann Marsh", "110101199001011234");
        Pilot.Click("Realname/Confirm");
        Pilot.Click("AlertBox/Box/Ok");
    }

    private void ShopAtAccountService()
    {
        Application.AddressOpened += page => WebRequest.Post(page, []);
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.DiamondShop);
        Assert.Equal(1, Buy("Wallets/Alipay", Failed).Deliveries);
    }

    /// <summary>Without the bridge, then leaving the store's question, then agreeing.</summary>
    private void Shop(string name, string refused)
    {
        AllowError("支付失败");
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.DiamondShop);

        // The test channel needs no bridge, and without one the publisher's page opens in the system's browser.
        if (name is not ("origin" or "kovalen"))
        {
            var bridge = ZrUtils.Native;
            ZrUtils.Native = new MissingBridge();

            // A Steam that has gone away no longer hears from the server.
            RpcClient.inst.RemoveOn(Simulation.SteamPurchasePush);
            Assert.Equal((1, 0), Buy(null, Failed));
            ZrUtils.Native = bridge;
            bridge.Call(NativeService.Steam, "Init",
                new Action<SteamAuthorization>(SteamManager.inst.MicroTxnAuthorizationResponse));
        }
        Assert.Equal((refused == "" ? 0 : 1, 0), Buy("Box/Cancel", refused == "" ? Failed : refused));
        Assert.Equal((0, 1), Buy("Box/Ok", Failed));
        Pilot.WaitFor("\"Diamonds X120\"");
    }

    private (int Failures, int Deliveries) Buy(string? answer, string failure)
    {
        int before = LogLines.Count();
        Pilot.Click("MallBox/BtnBuy");
        if (answer != null)
            Pilot.Click(answer);
        Pilot.Wait(1);
        Assert.False(AlertManager.IsWaiting);
        var lines = LogLines.Skip(before).ToList();
        return (lines.Count(line => line.Contains(failure)), lines.Count(line => line.Contains(Delivered)));
    }

    private List<string> Secrets()
    {
        List<string> secrets = [Password, Uri.EscapeDataString(Password), Simulation.Md5(Password.ToLowerInvariant())];
        secrets.AddRange(CredentialKeys.All.Where(key => key.EndsWith("Password")).Select(key => Cookie.GetPublic(key)));
        secrets.Add((ZrUtils.Native as SimulatedBridge)?.Token ?? "");
        secrets.AddRange(Enumerable.Range(1, 3).Select(order => Simulation.TokenOf($"{order}")));
        return secrets.FindAll(secret => secret != "");
    }
}
