/*
 * Takes the account service's login from opening its screens to the answer the game gets, and
 * covers remembered accounts, logging out and registering in order to bind. Most tests open the
 * screens with BeginLogin, act on them through the pilot or ZrSDKUIManager, and read the Answers
 * list, which gets a code, an error and a user name per answer. Fake replies have to be installed
 * before the step that asks for them.
 */
namespace Arvenhold.Client.Tests;

public sealed class AccountLoginTests : AccountServiceTest
{
    /// <summary>
    /// The rows sit close to the borders: 21.98 and 8.01 let a minor in, 22.5 and 7.9 do not,
    /// unless the rules are off. The payment limit is set even then. The note that the identity is
    /// verified needs a login that is not automatic and rules that apply. Trial time helps only a
    /// guest: the last row has 300 seconds left and still ends in the identity check.
    /// </summary>
    [Theory]
    // verified age, guest, seconds of trial left, needs an address, rules apply, automatic, hour: what follows
    [InlineData(30, false, 0, false, true, false, 23, "in, verified")]
    [InlineData(18, false, 0, true, true, true, 23, "in, bind")]
    [InlineData(15, false, 0, false, true, true, 21.98, "in, minor's time, limit 50")]
    [InlineData(17, false, 0, true, true, false, 8.01, "in, verified, bind, minor's time, limit 100")]
    [InlineData(15, false, 0, true, true, true, 22.5, "sent to rest, limit 50")]
    [InlineData(15, false, 0, false, true, true, 7.9, "sent to rest, limit 50")]
    [InlineData(15, false, 0, true, false, false, 22.5, "in, bind, limit 50")]
    [InlineData(null, true, 300, true, true, true, 23, "in, trial notice, guest's time, limit 0")]
    [InlineData(null, true, 0, true, true, true, 13, "identity check, limit 0")]
    [InlineData(null, false, 300, false, true, false, 13, "identity check, limit 0")]
    public void What_follows_a_login_depends_on_the_account_and_the_hour(
        int? age, bool isGuest, int trialLeft, bool needBind, bool hasRules, bool isAuto, double hour, string expected)
    {
        AllowError(LangDicAccount.minorForbiddenHours.value);
        MoveClockTo(hour);
        // The preference holds the seconds used, not those left: 300 left are stored as 3300, and
        // the notice then speaks of 5 minutes.
        Preferences.SetInt(ZrSDKLoginOnlineChecker.GuestSecondsKey, 3600 - trialLeft);
        Answer(CheckNeed, StateOf(age, isGuest, needBind, hasRules));
        BeginLogin(isSwitch: true);
        Pilot.Reach("Login/Confirm");

        // Enters the flow where a password or guest login would have succeeded, so no form has to
        // be filled in.
        ZrSDKUIManager.inst!.DoLoginComplete("ann", isAuto, isWithoutBind: false);
        World.RunSeconds(1);

        (bool, string)[] outcomes =
        [
            (Answers is [(ZrSDK.Success, _, "ann")], "in"),
            (Answers is [(ZrSDK.Failed, var why, _)] && why == LangDicAccount.minorForbiddenHours.value, "sent to rest"),
            (Answers is [] && Pilot.Sees("Realname"), "identity check"),
            (IsShown("Your identity is verified"), "verified"),
            (IsShown("to play as a guest: 5."), "trial notice"),
            (IsShown("secure your account"), "bind"),
            (Checker.IsCheckingGuest, "guest's time"),
            (Checker.NonageUsername == "ann", "minor's time"),
            (ZrSDKUIManager.MaxPayPriceTips != "", $"limit {ZrSDKUIManager.MaxPayOncePrice}"),
        ];
        // The outcomes are joined in the order of the array, so each expected text must list them
        // in that order. Anything that happens beyond the expected shows up as an extra word.
        Assert.Equal(expected, string.Join(", ", outcomes.Where(each => each.Item1).Select(each => each.Item2)));
    }

    /// <summary>
    /// Cancelled comes without an error text and Failed with one. A refusal by the service can end
    /// either way: as Cancelled when the mode is asked for, as Failed when the last user is.
    /// </summary>
    [Theory]
    [InlineData("the service refuses", ZrSDK.Cancelled)]
    [InlineData("an unknown mode", ZrSDK.Failed)]
    [InlineData("a mode without texts", ZrSDK.Cancelled)]
    [InlineData("the close button", ZrSDK.Cancelled)]
    [InlineData("the last user is refused", ZrSDK.Failed)]
    [InlineData("a state without an age", ZrSDK.Failed)]
    [InlineData("a closed web page", ZrSDK.Cancelled)]
    public void A_login_that_goes_wrong_is_answered_once_with_the_screens_gone(string mishap, int expected)
    {
        AllowError("cannot be used");
        AllowError("No.");
        AllowError(ZrSDKHelper.Unreadable);
        // The mode decides which login appears; 0 leads to the web page. A bare reply like this
        // one carries no texts, which is the mishap in the case of mode 1.
        void Mode(string mode) => Answer(AskMode, new MessageMap { ["loginUIType"] = mode });
        (Action Prepare, string[] Clicks) play = mishap switch
        {
            "the service refuses" => (() => Refuse(AskMode, "No."), []),
            "an unknown mode" => (() => Mode("7"), []),
            "a mode without texts" => (() => Mode("1"), []),
            "the close button" => (() => { }, ["CloseScreens"]),
            "the last user is refused" => (() => Refuse("zrsdk.logic_login.getLastLoginUser", "No."), []),
            "a closed web page" => (() => Mode("0"), ["ZrWebView/Box/Close"]),
            _ => (() => Answer(CheckNeed, new MessageMap(StateOf(15)) { ["realNameAge"] = null }), ["Others/Guest"]),
        };
        play.Prepare();

        // The third item is not the user name here. It records whether the screens still exist at
        // the moment of the answer, because a game that starts a new login from the callback must
        // not meet the old ones.
        ZrSDK.Logon(false, (code, error, _) => Answers.Add((code, error, $"{ZrSDKUIManager.inst != null}")), null);
        Click(play.Clicks);

        AssertNobodyWaits();
        var (code, error, hadScreens) = Assert.Single(Answers);
        Assert.Equal((expected, expected == ZrSDK.Failed, "False"), (code, error != "", hadScreens));
        Assert.False(ZrSDKUIHelper.IsBusy);
    }

    [Fact]
    public void A_second_flow_and_a_second_request_are_turned_away_and_a_reply_to_closed_screens_is_dropped()
    {
        var heard = new List<string?>();
        BeginLogin(isSwitch: true);
        Pilot.Reach("Login/Confirm");

        // The login screens are open, so this second flow is answered with BUSY at once.
        ZrSDKUIHelper.BeginWithCheckRealname(ZrSDK.zrsdkUrl, ZrSDK.appId, "ann", "", true, heard.Add);
        // The first request is still waiting for its reply when the second one comes, which is
        // therefore refused on the spot.
        ZrSDKUIManager.inst!.RequestLastUsersByDevice((_, _) => heard.Add("late"));
        ZrSDKUIManager.inst.RequestLastUsersByDevice((error, _) => heard.Add(error));
        ZrSDKUIManager.inst.SceneObject.DestroyNow();
        // Time enough for the first reply to arrive; if it were not dropped, "late" would be in
        // the list.
        World.RunSeconds(1);

        Assert.Equal(["BUSY", "ERROR: BUSY"], heard);
        AssertLogged("不能重复打开SDK登陆界面");
        AssertLogged("请求中，请稍后...");
    }

    [Fact]
    public void Only_the_services_own_close_page_logs_in_and_the_earlier_accounts_limits_go()
    {
        // An account aged 9 from an earlier login, whose limits must not carry over to the next
        // one.
        ZrSDK.lastLoginRst = new LoginResultData("minor", false, new RecordReader(StateOf(9)));
        Answer(AskMode, new MessageMap { ["loginUIType"] = "0" });
        var opened = new List<string>();
        Application.AddressOpened += opened.Add;
        BeginLogin(isSwitch: true);
        Pilot.WaitFor("ZrWebView");

        var view = ZrWebViewInterface.inst;
        // Three pages that look like the end of a login. The second begins with the service's
        // address, but only as the part before the @ sign, so its host is another one and
        // comparing beginnings would accept it. The third counts, and its %40 is decoded.
        view.OnPageStarted("https://elsewhere.example/zrsdk.index.onClose?username=thief");
        view.OnPageStarted(ZrSDK.zrsdkUrl + "@elsewhere.example/zrsdk.index.onClose?username=thief");
        view.OnPageStarted(ZrSDK.zrsdkUrl + "/rpc/zrsdk.index.onClose?username=ann%40example.org");
        // Closing the page after the login must not add a Cancelled to the answer already given.
        view.Close();

        Assert.EndsWith("&isSwitch=1", Assert.Single(opened));
        Assert.Equal([(ZrSDK.Success, "", "ann@example.org")], Answers);
        Assert.True(ZrSDK.needOtherGames && ZrSDK.lastLoginRst == null);
        AssertNobodyWaits();
    }

    [Fact]
    public void Nothing_is_sent_in_the_clear_to_another_machine()
    {
        string? refusal = null;
        // The callback has run by the time Request returns, which is why no frames are needed
        // before the check.
        ZrSDKHelper.Request("http://accounts.example", "zrsdk.logic_login.ajaxLogin", [], (error, _) => refusal = error);

        Assert.Equal(ZrSDKHelper.NoReply, refusal);
        AssertLogged("must be HTTPS");
    }

    [Fact]
    public void A_service_that_cannot_be_reached_is_reported_in_the_words_of_the_line()
    {
        AllowError("");
        string? failure = null;
        // Plain HTTP is let through to this machine, so the request fails only at the connection,
        // some frames later.
        ZrSDKHelper.Request("http://127.0.0.1:1", "zrsdk.logic_login.ajaxLogin", [], (error, _) => failure = error);

        RunUntil(() => failure != null);
        Assert.NotEqual(ZrSDKHelper.NoReply, failure);
        AssertLogged(failure!);
    }

    [Fact]
    public void Remembered_accounts_keep_their_order_and_their_passwords_out_of_the_preferences()
    {
        // A single name and password under these two keys are taken over as the oldest entry.
        Preferences.SetText("username", "old");
        Preferences.SetText("password", "in-the-open");
        ZrSDKUIManager.SaveLoginCookie(false, "ann", "first");
        ZrSDKUIManager.SaveLoginCookie(false, "bob", "");
        // Saving a known name again replaces its password and leaves its place: bob stays in front
        // of ann. The guest on the next line goes to a separate list.
        ZrSDKUIManager.SaveLoginCookie(false, "ann", Password);
        ZrSDKUIManager.SaveLoginCookie(true, "guest1", "");

        // The second round shows that reading, which takes in the two old keys, changes nothing
        // for the next reading.
        for (int reads = 0; reads < 2; reads++)
        {
            var accounts = ZrSDKUIManager.GetLoginCookie(false);
            Assert.Equal(["bob", "ann", "old"], accounts["usernames"]);
            Assert.Equal(["", Password, "in-the-open"], accounts["passwords"]);
        }
        Assert.DoesNotMatch($"{Password}|in-the-open", File.ReadAllText(Path.Combine(DataPath, Preferences.FileName)));
    }

    [Fact]
    public void The_keyboard_alone_gets_a_guest_in()
    {
        BeginLogin();
        Pilot.Reach("Login/Confirm");
        var reached = new List<string>();
        // Stops after nine presses if the focus never gets to Guest, so that the comparison below
        // fails and not the loop.
        while (reached.LastOrDefault() != "Guest" && reached.Count < 9)
        {
            Pilot.Press(KeyCode.Tab);
            reached.Add(Selection.Current!.Name);
        }
        Pilot.Press(KeyCode.Return);

        Assert.Equal(["User", "Recent", "Password", "Confirm", "Guest"], reached);
        RunUntil(() => Answers is [(ZrSDK.Success, _, _)]);
    }

    [Fact]
    public void A_stored_password_logs_in_without_the_screens_and_can_log_out_again()
    {
        Ask("logon.logic_official_account.on_register", new MessageMap { ["username"] = "ann", ["password"] = Password });
        LogonCookieData.Store("ann", "ann", Password);

        // With no name or password given, the stored ones are used.
        LogonBase.inst.Logon(ZrLogInAccountChannel.Origin, "", "", null, Assert.Fail);
        RunUntil(() => LogonBase.inst.IsLogined);
        LogonBase.inst.LogOut3rd();

        Reach<LogonManagerCtrl>();
        // The mode is asked for when the screens open, so no such call means that they stayed
        // closed.
        Assert.Empty(Received(AskMode));
        // Logging out clears the stored password; otherwise the next start would log in again by
        // itself.
        Assert.Equal("", LogonCookieData.Read().pass);
    }

    [Fact]
    public void A_player_registers_at_the_service_to_bind_that_account_and_is_asked_nothing_more()
    {
        Use<LogonOrigin>();
        LogInAsGuest("Ann");
        bool? isBound = null;

        LogonBase.inst.AccountBound(ZrLogInAccountChannel.Origin, "", "", bound => isBound = bound);
        // Binding begins at the form for registering by code; the switch leads to the one with a
        // password, and both agreements have to be ticked.
        Click("RegisterByCode/Switch", "Terms/Agree", "Privacy/Agree");
        Assert.False(Pilot.Sees("Register/Back"));
        Fill("Register/User", "ann");
        Fill("Register/Password", Password);
        Click("Register/Confirm");

        // Null means that no answer has come yet. Nothing is clicked after Confirm, so any further
        // question would keep this waiting.
        RunUntil(() => isBound != null);
        Assert.True(isBound);
    }
}
