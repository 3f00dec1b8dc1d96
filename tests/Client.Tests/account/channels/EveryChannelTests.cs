/*
 * Plays whole editions of the game against the local server: log in, become a newcomer, buy
 * diamonds, restart and log out, with a simulated or missing bridge as the native side. The
 * Editions table drives the theories, and its keys are the channel names handed to Start. Start
 * has to come first, because it chooses the channel and launches the game whose adapter the other
 * helpers use. Purchases are judged by the log: Buy counts the failure and delivery lines written
 * since its click, which is why Start forces logging on.
 */
using Arvenhold.Game;
using Arvenhold.LocalServer;
using static Arvenhold.Client.Account.ZrLogInAccountChannel;

namespace Arvenhold.Client.Tests;

/// <summary>
/// Each edition as a player starts it: from the logon screen to bought diamonds, and where that road can break.
/// </summary>
public sealed class EveryChannelTests : GameTest
{
    private const string Password = "Lantern-4&2";
    /// <summary>
    /// Fragments of log lines, which Buy counts to tell a failed purchase from a delivered one.
    /// </summary>
    private const string Failed = "event:zr_event_purchase_client_failed", Delivered = "event:zr_event_recharge";

    /// <summary>
    /// A click at this point closes an open alert without pressing any of its buttons.
    /// </summary>
    private static readonly Vector2 BesideAlerts = new(100, 540);

    /// <param name="Button">
    /// On the logon screen. The two that open the game's own form need an account, which the test makes.
    /// </param>
    /// <param name="Refused">
    /// What the log says of a purchase that the player leaves; empty where the channel tells nothing.
    /// </param>
    private sealed record Edition(string Platform, string Button, ZrLogInAccountChannel Channel, string? Refused)
    {
        /// <summary>
        /// Decides both how the main test logs in and, through HasNativeLogin, whether the bridge
        /// is what can refuse a login.
        /// </summary>
        public bool IsTyped => Button is "Choice/OwnAccount" or "Choice/Publisher";
    }

    /// <summary>
    /// Refused has three cases: null means that the edition offers no payment channel, so nothing
    /// is bought; an empty text means that leaving a purchase logs no failure; any other text must
    /// be logged once.
    /// </summary>
    private static readonly Dictionary<string, Edition> Editions = new()
    {
        ["origin"] = new("Origin", "Choice/OwnAccount", Origin, Failed),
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

    /// <summary>
    /// Kovalen and moxipc are added by name, since their typed logins keep them out of
    /// HasNativeLogin.
    /// </summary>
    public static TheoryData<string> SimulatedChannels =>
        [.. Editions.Keys.Where(name => HasNativeLogin(name) || name is "kovalen" or "moxipc")];

    public static TheoryData<string> ChannelsWithANativeLogin => [.. Editions.Keys.Where(HasNativeLogin)];

    private static LogonBase Adapter => LogonBase.inst;

    /// <summary>
    /// A channel added to ChannelSwitch without a row here fails this test, so it cannot slip past
    /// the theories. The names are compared in sorted order.
    /// </summary>
    [Fact]
    public void The_table_has_every_channel() => Assert.Equal(ChannelSwitch.Names, Editions.Keys.Order());

    [Theory, MemberData(nameof(Channels))]
    public void A_player_logs_in_buys_and_comes_back_and_no_secret_is_logged(string name)
    {
        var edition = Start(name);
        Pilot.WaitFor(edition.Button);
        Assert.Equal(edition.Platform, Adapter.Platform);
        // The mark must be on screen for simulated channels and absent for the others.
        Assert.Equal(Simulation.Serves(name), Pilot.Sees("SimulationMark"));
        if (edition.IsTyped)
            SignUp(edition);
        else if (name == "zrsdk")
            LogInAtAccountService();
        else
            Pilot.Click(edition.Button);
        PlaySteps("newcomer");
        // The role's id, taken once the newcomer's steps are done, is what the restarted game must
        // show again.
        string pid = Player.LocalPlayer.PlayerID;

        if (edition.Refused == null)
            Assert.Empty(Adapter.GetPaymentChannel());
        else if (name is "origin" or "zrsdk")
            ShopAtAccountService();
        else
            Shop(name, edition.Refused);

        // A channel that needs no typing, or a remembered password, leads back to the same role.
        var secrets = Secrets();
        // The secrets were collected just before this, because Secrets reads the stored
        // credentials and the bridge's token as they are at the moment of the call.
        RestartGame();
        Pilot.WaitFor("MainScene");
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
        Adapter.LogOut3rd();
        Pilot.WaitFor("LogonQuick");
        // Case is ignored because a digest written in capitals would give away as much. The search
        // runs last, so it covers the restart and the logout too.
        Assert.DoesNotContain(LogLines, line => secrets.Any(secret => line.Contains(secret, StringComparison.OrdinalIgnoreCase)));
    }

    [Theory, MemberData(nameof(ChannelsWithANativeLogin))]
    public void A_login_ends_in_one_failure_when_the_bridge_is_missing_or_refuses_and_heals_with_it(string name)
    {
        // The bridge is missing from the start, so the adapter's first initialisation fails as
        // well as the login after it.
        var edition = Start(name, hasBridge: false);
        AllowError("登录");
        AllowError("InitSDK处理失败");
        Pilot.WaitFor("LogonQuick");
        Pilot.Wait(1);
        Assert.Equal(["failed"], TryLogin(edition.Channel));

        var bridge = new SimulatedBridge(name) { Refuses = true };
        ZrUtils.Native = bridge;
        // The new bridge has not been initialised yet; without this call the refusal would prove
        // nothing about the bridge itself.
        Prepare();
        Assert.Equal(["failed"], TryLogin(edition.Channel));

        // The same bridge now agrees. One success shows that the two failures left nothing behind
        // that blocks a later login.
        bridge.Refuses = false;
        Prepare();
        Assert.Equal(["logged in"], TryLogin(edition.Channel));

        void Prepare()
        {
            Adapter.InitSDK((_, _) => { });
            Pilot.Wait(0.1);
        }
    }

    [Theory, MemberData(nameof(SimulatedChannels))]
    public void A_server_that_was_not_started_for_the_simulation_believes_none_of_it(string name)
    {
        // Reading the property before Start has the server running before the channel is chosen,
        // and so without the simulation's settings.
        _ = Server;
        var edition = Start(name);
        AllowError("");
        Pilot.WaitFor(edition.Button);
        Assert.Equal(["failed"], TryLogin(edition.Channel));
        // The failed login has still handed the bridge's token to the server, so the token must
        // not turn up in the log either.
        Assert.DoesNotContain(LogLines, line => Secrets().Any(line.Contains));
    }

    [Theory]
    [InlineData("steam"), InlineData("qqgame")]
    public void An_edition_s_steps_play(string name)
    {
        // The terms are left unaccepted here, unlike in the other tests, so the played steps begin
        // without that consent.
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
        // The adapter is exchanged after the login: the player stays in the game while a plain
        // LogonOrigin takes over the payments.
        Adapter.Remove();
        var adapter = Startup.inst!.SceneObject.Add<LogonOrigin>();
        Pilot.Frames();
        // This writes into the list that the adapter returns, and works only as long as that is
        // the list the shop reads.
        adapter.GetPaymentChannel()[0] = channel;
        // The empty name makes Shop expect a logged failure without the bridge, and not an opened
        // page as for kovalen.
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
        // The restart logs in by the bound account and not by Steam, but the role's id must be the
        // one made under Steam.
        Assert.Equal((pid, Moxi, "Ann@home"),
            (Player.LocalPlayer.PlayerID, Adapter.CurLogInAccountChannel, Player.LocalPlayer.User3rdID));

        DialogManager.ShowAccountBoundBox();
        Pilot.WaitFor("\"Ann@home\"");
    }

    [Fact]
    public void Google_s_edition_also_logs_in_with_the_other_sign_in()
    {
        Start("google");
        Click("Quick/Switch", "Choice/Facebook");
        PlaySteps("newcomer");
        // The channel follows the sign-in that was chosen, not the edition, whose table entry is
        // Google.
        Assert.Equal(Facebook, Adapter.CurLogInAccountChannel);

        Adapter.LogOut3rd();
        Pilot.WaitFor("LogonQuick");
    }

    [Fact]
    public void Steam_s_edition_also_logs_in_and_pays_at_the_account_service()
    {
        Start("steam");
        Click("Choice/OwnAccount", "Others/Guest");
        ProveAdult();
        Pilot.Click("Quick/Enter");
        PlaySteps("newcomer");
        // The payment channel follows the login as well: a Steam edition entered through the
        // account service offers zrpay alone.
        Assert.Equal((Origin, PaymentChannel.zrpay), (Adapter.CurLogInAccountChannel, Adapter.GetPaymentChannel().Single()));
        ShopAtAccountService();

        Adapter.LogOut3rd();
        Pilot.WaitFor("LogonQuick");
    }

    [Fact]
    public void A_Steam_player_who_has_bound_an_account_can_log_out_in_its_user_centre()
    {
        Start("steam");
        Pilot.Click("Choice/Steam");
        PlaySteps("newcomer");
        DialogManager.ShowAccountBoundBox();
        Click("Ways/Service", "RegisterByCode/Switch", "Terms/Agree", "Privacy/Agree");
        Fill("Register", "ann", Password, Password);
        Pilot.Click("Register/Confirm");

        // The floating icon belongs to the account service; the player came in through Steam and
        // can use it once an account is bound.
        Click("ZrSDKLoginFloatIcon/Knob", "Actions/Logout");
        Pilot.WaitFor("LogonQuick");
    }

    [Theory]
    [InlineData("185"), InlineData("moxi")]
    public void A_player_who_has_left_comes_back_by_way_of_the_kit_s_own_screens(string name)
    {
        Start(name);
        Pilot.Click("Quick/Enter");
        PlaySteps("newcomer");
        string pid = Player.LocalPlayer.PlayerID;

        // The 185 kit logs the player out by its own message, while the other is left through the
        // game. The way back differs too: one enters again, the other goes through the switch
        // button.
        if (name == "185")
            NativeAnswers.Send(Adapter.SceneObject, "On185LogOut", "");
        else
            Adapter.LogOut3rd();
        Pilot.Click(name == "185" ? "Quick/Enter" : "Quick/Switch");

        Pilot.WaitFor("MainScene");
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    [Fact]
    public void The_publisher_s_kit_has_a_pay_page_of_its_own()
    {
        Start("moxi");
        Pilot.Click("Quick/Enter");
        PlaySteps("newcomer");
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.GoldShop);

        // It is the channel's script that shows this button.
        Pilot.WaitFor("GoldShop").Get<GoldShopCtrl>()!.BtnMoxiMorePay.Active = true;
        Pilot.Click("MorePay");
        Pilot.WaitFor($"\"{LangDicChannels.simulatedPage.value}\"");
    }

    [Fact]
    public void The_publisher_s_answer_to_a_forgotten_password_is_told_once()
    {
        Start("moxipc");
        Click("Choice/Publisher", "LogIn/Forgot");
        Fill("MultiInputBox", "ann", "ann@example.org");
        Pilot.Click("Buttons/Ok");
        // Half a second leaves time for a second tip to appear, which Assert.Single would then
        // catch.
        Pilot.Wait(0.5);
        Assert.Single(Pilot.Texts, ZrLanguageBuiltin.retrievePassTip.value);
    }

    [Fact]
    public void The_web_service_lets_in_only_whoever_gave_it_the_password_and_refuses_in_the_player_s_language()
    {
        var edition = Start("kovalen");
        Pilot.WaitFor(edition.Button);
        // Switched after the start, so the refusal must follow the language in use at the time of
        // the request.
        ZrLanguage.language = ZrLanguage.Language.cn;
        Pilot.Frames();
        var answers = new List<string>();
        // Runs frames until the call has added an answer. Each request thus ends before the next
        // begins, which fixes the order of the list.
        void Await(Action call)
        {
            int before = answers.Count;
            call();
            RunUntil(() => answers.Count > before);
        }

        Await(() => Adapter.Register("ann", Password, "", () => answers.Add("registered"), answers.Add));
        foreach (string password in (string[])["a guess", Password])
            Await(() =>
                Adapter.Logon3rd(Origin, "ann", password, (_, _, _, _) => answers.Add("checked"), answers.Add, () => { }));
        // The stranger knows the account's name but sends no password. It must be turned away even
        // though the right password has just been accepted from the adapter.
        var stranger = new MessageMap { ["accountId"] = "ann", ["accountType"] = "Origin" };
        Await(() => RpcClient.inst.Rpc(
            "logon.logic_3rd_account.on_logon", stranger, _ => answers.Add("in"), _ => answers.Add("out")));
        Await(() => Adapter.GetUserIdBy3rd("ann", "", Origin, _ => answers.Add("in"), answers.Add));

        // One answer for each of the five requests, in order: registration, wrong password, right
        // password, stranger, and the adapter that gave the password.
        Assert.Equal(["registered", Server.Get<Refusals>()["wrongPassword"][Language.cn], "checked", "out", "in"], answers);
    }

    [Theory]
    [InlineData("185"), InlineData("uc"), InlineData("4399")]
    public void Escape_asks_before_the_game_ends_as_often_as_the_player_stays(string name)
    {
        Start(name);
        Pilot.Reach("Quick/Enter");
        foreach (string answer in (string[])["Box/Cancel", "Box/Ok"])
        {
            // Lets the screen settle, so that Escape opens a new box after the first one was
            // cancelled.
            Pilot.Wait(1);
            Pilot.Press(KeyCode.Escape);
            Pilot.Click(answer);
            // Cancel has to leave the game running and able to ask again; only Ok ends it.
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
        // The adapter is one of the two types, so one cast above gives null and skips its call.
        // The tip therefore answers a single registration.
        Pilot.WaitFor($"\"{LangDicChannels.realNameSent.value}\"");
    }

    [Fact]
    public void The_publisher_s_guest_comes_back_unasked()
    {
        Start("moxipc");
        Pilot.Click("Choice/Guest");
        PlaySteps("newcomer");
        RestartGame();
        // Nothing is clicked after the restart: the guest's login has to be repeated from what the
        // game stored.
        Pilot.WaitFor("MainScene");
    }

    private static bool HasNativeLogin(string name) => Simulation.Serves(name) && !Editions[name].IsTyped;

    /// <summary>
    /// Channel, logging, consent and bridge are all set before StartGame, because the adapter
    /// initialises itself while the game starts. A missing bridge replaces the one in place, so
    /// that step must come after UseChannel.
    /// </summary>
    private Edition Start(string name, bool hasBridge = true, bool hasConsented = true)
    {
        UseChannel(name);
        Log.IsForcedOn = true;
        if (hasConsented)
            AgreeToTerms();
        if (!hasBridge)
            ZrUtils.Native = new MissingBridge();
        StartGame();
        return Editions[name];
    }

    /// <summary>
    /// Logs in past the screen with an empty name and password. It waits a full second whatever
    /// happens, so a second answer would show up in the list; a result of one entry means answered
    /// exactly once.
    /// </summary>
    private List<string> TryLogin(ZrLogInAccountChannel channel)
    {
        var answers = new List<string>();
        Adapter.Logon(channel, "", "", _ => answers.Add("logged in"), _ => answers.Add("failed"), () => answers.Add("cancelled"));
        Pilot.Wait(1);
        return answers;
    }

    private void Click(params string[] targets) => Array.ForEach(targets, Pilot.Click);

    /// <summary>
    /// Values go to the form's fields in the order of its children. Zip stops at the shorter side,
    /// so a missing or surplus value passes silently.
    /// </summary>
    private void Fill(string form, params string[] values)
    {
        foreach (var (field, value) in Pilot.WaitFor(form).GetAllInChildren<InputField>().Zip(values))
            field.Value = value;
    }

    private void SignUp(Edition edition)
    {
        // An empty name and password must fail once before the form is used to make the account.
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
        // Makes the login's first request fail at the server. Passing null below takes the
        // override away, so that the next attempt succeeds.
        Server.Get<Router>().Override(firstRoute, _ => throw new Refusal("Closed."));
        Assert.Equal(["failed"], TryLogin(Origin));
        Server.Get<Router>().Override(firstRoute, null);
        // The refusal's alert would lie over the logon buttons, so it is closed first.
        Pilot.Click(BesideAlerts);

        Click("Quick/Enter", "Others/Guest");
        ProveAdult();
    }

    private void ProveAdult()
    {
        Pilot.Click("Box/Verify");
        Fill("Realname", "Ann Marsh", "110101199001011234");
        Pilot.Click("Realname/Confirm");
        Pilot.Click("AlertBox/Box/Ok");
    }

    /// <summary>The service is away, then refuses; the player leaves the choice, then the page, and at last pays.</summary>
    private void ShopAtAccountService()
    {
        const string firstRoute = "zrsdk.logic_pay.getSdkPayTypeV2";
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.DiamondShop);

        // Blanks only the replies that mention totalMonthPay; the other traffic goes through as
        // usual, and the player is told that no reply came.
        Server.Get<Switches>().Tamper = reply => reply.Contains("totalMonthPay") ? "" : reply;
        BuyInVain(ZrSDKHelper.NoReply);
        Server.Get<Switches>().Tamper = null;
        Server.Get<Router>().Override(firstRoute, _ => throw new Refusal("Closed."));
        BuyInVain("Closed.");
        Server.Get<Router>().Override(firstRoute, null);

        // Leaving the choice or the page counts neither as a failure nor as a delivery.
        Assert.Equal((0, 0), Buy(Failed, "Pay/CloseScreens"));
        Assert.Equal((0, 0), Buy(Failed, "Wallets/Alipay", "ZrWebView/Box/Close"));
        // Plays the browser: posting to the opened address completes the payment. It is added only
        // now, so that the purchases left earlier cannot be paid by it.
        Application.AddressOpened += page => WebRequest.Post(page, []);
        Assert.Equal((0, 1), Buy(Failed, "Wallets/Alipay"));

        void BuyInVain(string alert)
        {
            // The attempt must show its alert once and log nothing; then the alert has to be gone
            // before the next purchase clicks the shop again.
            Assert.Equal((0, 0), Buy(Failed));
            Assert.Single(Pilot.Texts, alert);
            Pilot.Click(BesideAlerts);
            Pilot.WaitUntilGone($"\"{alert}\"");
        }
    }

    /// <summary>Without the bridge, then leaving the store's question, then agreeing.</summary>
    private void Shop(string name, string refused)
    {
        AllowError("支付失败");
        Scenes.Open(Scenes.MallScene, (int)ShopDefine.DiamondShop);

        // Without a bridge the publisher's page opens in the system's browser.
        int pages = 0;
        Application.AddressOpened += _ => pages++;
        var bridge = ZrUtils.Native;
        ZrUtils.Native = new MissingBridge();

        // A Steam that has gone away no longer hears from the server.
        RpcClient.inst.RemoveOn(Simulation.SteamPurchasePush);
        var (failures, deliveries) = Buy(Failed);
        // With no bridge, kovalen opens one page and logs no failure; every other channel passed
        // in here logs one failure and opens nothing.
        Assert.Equal(name == "kovalen" ? (1, 0, 0) : (0, 1, 0), (pages, failures, deliveries));
        ZrUtils.Native = bridge;
        // The callback is handed to the restored bridge again, so that Steam's answers to the next
        // purchases reach the manager.
        bridge.Call(NativeService.Steam, "Init",
            new Action<SteamAuthorization>(SteamManager.inst.MicroTxnAuthorizationResponse));
        // A channel that tells nothing is searched for the general failure line, which must be
        // absent; the others must log their own text once.
        Assert.Equal((refused == "" ? 0 : 1, 0), Buy(refused == "" ? Failed : refused, "Box/Cancel"));
        Assert.Equal((0, 1), Buy(Failed, "Box/Ok"));
        Pilot.WaitFor("\"Diamonds X120\"");
    }

    /// <summary>
    /// Counts only the lines added since the click, so earlier purchases do not matter: (0, 1) is
    /// one delivery and no failure. The second of waiting catches late or doubled lines, and no
    /// waiting screen may be left over.
    /// </summary>
    private (int Failures, int Deliveries) Buy(string failure, params string[] answers)
    {
        int before = LogLines.Count();
        Click(["MallBox/BtnBuy", .. answers]);
        Pilot.Wait(1);
        Assert.False(AlertManager.IsWaiting);
        var lines = LogLines.Skip(before).ToList();
        return (lines.Count(line => line.Contains(failure)), lines.Count(line => line.Contains(Delivered)));
    }

    /// <summary>
    /// Gathers the forms in which a secret could be logged: the password as typed, escaped ("&amp;"
    /// becomes "%26") and digested in lower case, then the stored credentials, the bridge's token
    /// and the tokens of orders 1 to 3. Empty entries are dropped, because an empty text is found
    /// in every line.
    /// </summary>
    private List<string> Secrets()
    {
        List<string> secrets = [Password, Uri.EscapeDataString(Password), Simulation.Md5(Password.ToLowerInvariant())];
        secrets.AddRange(CredentialKeys.All.Where(key => key.EndsWith("Password")).Select(key => Cookie.GetPublic(key)));
        secrets.Add(ProtectedValues.Get("zrsdk_deviceKey"));
        secrets.Add((ZrUtils.Native as SimulatedBridge)?.Token ?? "");
        secrets.AddRange(Enumerable.Range(1, 3).Select(order => Simulation.TokenOf($"{order}")));
        return secrets.FindAll(secret => secret != "");
    }
}
