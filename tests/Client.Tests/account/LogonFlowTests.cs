/*
 * Follows a login from the channel's adapter through the requests AskUserId and AskToken up to
 * entering the game, and the points at which it can fail. ScriptedChannel plays the channel: it
 * runs a test's script, which calls confirm, fail or cancel. LogIn starts such a login and runs
 * the world for a second so that the replies arrive. Succeed and Fail write to _answers, and
 * comparing the whole list also reveals a callback that came twice or not at all.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class LogonFlowTests : LogonTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so the list starts empty.
    /// </summary>
    private readonly List<string> _answers = [];

    [Theory]
    [InlineData(false, typeof(LogonZrSDK))]
    [InlineData(true, typeof(LogonOrigin))]
    public void A_build_without_an_adapter_gets_the_default_one_once(bool isInReview, Type expected)
    {
        if (isInReview)
            EnterStoreReview();
        LogonBase.inst.Remove();

        Assert.IsType(expected, LogonBase.inst);
        Assert.Same(LogonBase.inst, LogonBase.inst);

        // After the second removal inst stays null: the default adapter is created once and not on
        // every read.
        LogonBase.inst.Remove();
        Assert.Null(LogonBase.inst);
        AssertLogged("第三方登陆组件已加载");
    }

    [Fact]
    public void The_channel_is_stored_as_its_number_and_sent_as_its_name_and_the_credential_goes_nowhere()
    {
        // The uid comes as a number here and as text in the next reply, and the time zone as the
        // text "8". Both forms must be understood.
        Answer(AskUserId, new MessageMap { ["uid"] = 77 });
        Answer(AskToken, new MessageMap { ["uid"] = "77", ["token"] = "t", ["timeZoneOffset"] = "8", ["maintainTips"] = "Soon" });

        LogIn((confirm, _, _) => confirm("ann", "Ann", Password, "shop7"));

        Assert.Equal(["user 77, notice Soon"], _answers);
        // The cookie holds the channel's number, 50 for Moxi, while the request below carries its
        // name.
        Assert.Equal("50", Cookie.GetPublic("LastZrLogInAccountChannel"));
        Assert.Equal("Moxi", Received(AskUserId).Single().Text("accountType"));
        Assert.Equal("shop7", Received(AskToken).Single().Text("platform_channel"));
        Assert.DoesNotContain(Password, MessageJson.Write(Received(AskToken).Single().Value));
        Assert.Equal((true, 8), (RpcClient.inst.IsVerified, RpcClient.inst.TimeZoneOffset));
        Assert.Equal("77", Player.ForceGetLocalPlayer().UserID);
    }

    [Fact]
    public void After_a_failure_the_late_user_id_and_a_cancel_are_dropped_but_the_account_stays_stored()
    {
        Answer(AskUserId, new MessageMap { ["uid"] = "77" });

        LogIn((confirm, fail, cancel) =>
        {
            // All three callbacks run within one call. The failure therefore ends the login before
            // the reply to AskUserId is in, and that reply and the cancel are ignored, which is
            // why AskToken is not sent.
            confirm("ann", "Ann", Password, "");
            fail("gone");
            cancel();
        });

        Assert.Equal(["failed: gone"], _answers);
        Assert.Empty(Received(AskToken));
        // The account is stored on the channel's confirmation, before the server has answered, and
        // so outlives the failure.
        Assert.True(LogonCookieData.Read() is { user: "ann", nickName3rd: "Ann", pass: Password });
        AssertLogged("已经毁掉过，忽略此回调：登录成功");
        AssertLogged("已经毁掉过，忽略此回调：取消登录");
    }

    /// <summary>
    /// The rows fail one step after another: no reply with a user, a reply without a uid, and a
    /// session reply that has the uid but lacks the rest.
    /// </summary>
    [Theory]
    [InlineData("null", "{}", "get uid failed")]
    [InlineData("{}", "{}", "SDK登陆错误，用户ID为空！")]
    [InlineData("""{"uid":"77"}""", """{"uid":"77"}""", "Analysis Error")]
    public void An_incomplete_reply_fails_the_login(string userReply, string sessionReply, string error)
    {
        Answer(AskUserId, MessageJson.Read(userReply));
        Answer(AskToken, MessageJson.Read(sessionReply));

        LogIn((confirm, _, _) => confirm("ann", "Ann", "", ""));

        Assert.Equal(["failed: " + error], _answers);
        Assert.False(LogonBase.inst.IsLogined);
    }

    [Fact]
    public void A_channel_that_throws_fails_the_login()
    {
        // An exception in the channel must end as a failure with its message, or the caller would
        // wait forever.
        LogIn((_, _, _) => throw new InvalidOperationException("broken"));

        Assert.Equal(["failed: broken"], _answers);
        AssertLogged("logon erro:");
    }

    [Theory]
    [InlineData("https://example.org/new", 1)]
    [InlineData("file:///bin/sh", 0)]
    public void An_outdated_client_is_shown_the_notice_for_good_and_opens_web_addresses_only(string address, int timesOpened)
    {
        var opened = new List<string>();
        Application.AddressOpened += opened.Add;
        Answer(AskUserId, new MessageMap { ["uid"] = "77" });
        // The error has three parts divided by "#": the mark, the address and the notice. The
        // notice may contain the sign itself, so "Get patch #2" must arrive whole.
        Refuse(AskToken, $"ERROR_VERSION#{address}#Get patch #2");
        Use<ScriptedChannel>().Script = (confirm, _, _) => confirm("ann", "Ann", Password, "");
        LogonCookieData.Store("ann", "Ann", Password);
        Open<LogonManagerCtrl>(Scenes.LogonQuick);

        Pilot.Click("Quick/Enter");
        Pilot.WaitFor("\"Get patch #2\"");
        Pilot.Click("\"OK\"");

        // The notice is back after OK, whether or not the address was opened, so nobody gets past
        // it with an old client.
        Pilot.WaitFor("\"Get patch #2\"");
        Assert.Equal(timesOpened, opened.Count);
        Assert.Empty(Received(Enter));
        AssertNobodyWaits();
    }

    [Fact]
    public void A_version_error_without_its_parts_is_an_ordinary_failure()
    {
        Answer(AskUserId, new MessageMap { ["uid"] = "77" });
        // Two parts instead of three, so the text is passed on unchanged as a plain failure.
        Refuse(AskToken, "ERROR_VERSION#old");

        LogIn((confirm, _, _) => confirm("ann", "Ann", "", ""));

        Assert.Equal(["failed: ERROR_VERSION#old"], _answers);
    }

    [Fact]
    public void Entering_tells_a_missing_role_from_an_unreadable_one()
    {
        LogInAsGuest();
        void EnterGame()
        {
            LogonBase.inst.EnterGame(null, hasRole => _answers.Add($"role {hasRole}"), Fail);
            Settle();
        }

        // The guest has no role yet, which is a valid answer and reported as False. The empty map
        // set afterwards cannot be read and is a failure.
        EnterGame();
        Answer(Enter, new MessageMap());
        EnterGame();

        Assert.Equal(["role False", "failed: Analysis Error"], _answers);
        Assert.Equal("1000", LogonBase.inst._gs!.serverId);
        AssertLogged("The role's data is missing");
    }

    [Fact]
    public void What_an_adapter_does_not_offer_still_ends_in_one_failure()
    {
        var adapter = Use<ScriptedChannel>();
        AllowError("没有重写");

        adapter.Register("ann", Password, "", () => _answers.Add("done"), Fail);
        adapter.ChangeUser(_ => _answers.Add("done"), Fail);
        adapter.GuestLogin3rd(ZrLogInAccountChannel.Origin, Succeed, Fail);
        adapter.RetrievePassword3rd("ann", "a@example.org", null, Fail);
        // Without a callback the failure has nowhere to go, but the call must not throw. Hence
        // five calls and four answers.
        adapter.RetrievePassword3rd("ann", "a@example.org", null, null);

        Assert.Equal(4, _answers.Count);
        Assert.All(_answers, answer => Assert.StartsWith("failed", answer));
    }

    [Fact]
    public void A_guest_login_fails_once_when_it_cannot_register_and_once_during_maintenance()
    {
        const string register = "logon.logic_official_account.on_register";
        var adapter = Use<LogonOrigin>();
        Refuse(register, "full");
        adapter.GuestLogin3rd(ZrLogInAccountChannel.Origin, Succeed, Fail);
        World.RunSeconds(1);
        // A refused registration stores no guest, so the next attempt registers again.
        Assert.False(Cookie.ExistPublic("GuestAccount"));

        Restore(register);
        Server.Get<Switches>().MaintenanceNotice = "Back at noon";
        adapter.GuestLogin3rd(ZrLogInAccountChannel.Origin, Succeed, Fail);
        World.RunSeconds(1);

        // During maintenance the failure carries no text, because the notice is already shown on
        // its own.
        Assert.Equal(["failed: full", "failed: "], _answers);
        AssertShown("Back at noon");
        AssertLogged("Back at noon");
        // Two attempts with two different passwords: each registration makes up a new one.
        Assert.Equal(2, Received(register).Select(call => call.Text("password")).Distinct().Count());
    }

    [Fact]
    public void A_stored_guest_is_not_registered_again_and_falls_back_on_the_built_in_password()
    {
        // No GuestPassword is stored beside the name, so the login has to use the one from
        // BuildKeys.
        Cookie.SetPublic("GuestAccount", "123");

        Use<LogonOrigin>().GuestLogin3rd(ZrLogInAccountChannel.Origin, Succeed, Fail);

        var sent = Received("logon.logic_official_account.on_logon").Single();
        Assert.Equal(("123", BuildKeys.Current.GuestPassword), (sent.Text("username"), sent.Text("password")));
    }

    [Theory]
    [InlineData(false, "user ")]
    [InlineData(true, "failed: Wrong account name or password.")]
    public void A_guest_whom_the_server_has_forgotten_starts_anew_unless_the_name_is_anothers(bool isTaken, string answer)
    {
        Cookie.SetPublic("GuestAccount", "123");
        Cookie.SetPublic("GuestPassword", Password);
        // Gives the name a password that the stored one does not match. The server then knows the
        // name and must refuse instead of registering it anew.
        if (isTaken)
            Server.Run(() => Server.Get<Passwords>().Set("123", Passwords.Hash("someone-else")));

        LogonBase.inst.GuestLogin3rd(ZrLogInAccountChannel.Origin, Succeed, Fail);
        World.RunSeconds(1);

        Assert.StartsWith(answer, Assert.Single(_answers));
        // Name and password stay stored in both cases, also after the refusal.
        Assert.Equal(("123", Password), (Cookie.GetPublic("GuestAccount"), Cookie.GetPublic("GuestPassword")));
    }

    [Fact]
    public void A_mistyped_account_name_registers_nobody()
    {
        LogInAsGuest();

        // An unknown name typed into a login is refused, whereas a forgotten guest above is let in
        // anew.
        LogonBase.inst.Logon(ZrLogInAccountChannel.Origin, "anm", Password, Succeed, Fail);
        World.RunSeconds(1);

        Assert.Equal(["failed: Wrong account name or password."], _answers);
    }

    [Fact]
    public void The_stored_account_counts_only_with_all_three_keys()
    {
        Cookie.SetPublic("Username", "ann");
        Cookie.SetPublic("Nickname3rd", "Ann");
        Assert.True(LogonCookieData.Read() is { user: "", nickName3rd: "" });

        // An empty password still counts as stored. What matters is that the key exists.
        Cookie.SetPublic("Password", "");
        Assert.True(LogonCookieData.Read() is { user: "ann", nickName3rd: "Ann", pass: "" });
    }

    /// <summary>
    /// The cookie holds the day of the month and the count: on the 14th "14;2" becomes "14;3",
    /// while "15;2" or unreadable text starts again at "14;1".
    /// </summary>
    [Fact]
    public void Logins_are_counted_by_the_day()
    {
        Cookie.InitCookiesPrivate("1");
        string Count(string before)
        {
            Cookie.SetPrivate("LogonCount", before);
            GameEntry.SetLogonCount();
            return Cookie.GetPrivate("LogonCount");
        }
        var today = Clock.Now.Day;

        Assert.Equal($"{today};3", Count($"{today};2"));
        Assert.Equal($"{today};1", Count($"{today + 1};2"));
        Assert.Equal($"{today};1", Count("damaged"));
        EnterStoreReview();
        // In store review the count is not continued; a fixed value takes its place.
        Assert.Equal("-1;5", Count($"{today};2"));
    }

    [Fact]
    public void A_second_server_list_replaces_the_first()
    {
        // The first call has no callback for success. Its list must not add to the second one, or
        // "1000" would appear twice.
        ServerInfoModel.InitGameSvrInfo(null, Fail);
        ServerInfoModel.InitGameSvrInfo(servers => _answers.AddRange(servers.Select(server => server.serverId)), Fail);
        Settle();

        Assert.Equal(["1000"], _answers);
    }

    private void LogIn(Action<OnLogon3rdSuccess, ZrCallBackString, ZrCallBackVoid> script)
    {
        // The script must be in place before Logon, which runs it.
        Use<ScriptedChannel>().Script = script;
        LogonBase.inst.Logon(ZrLogInAccountChannel.Moxi, "", "", Succeed, Fail, () => _answers.Add("cancelled"));
        World.RunSeconds(1);
    }

    private void Succeed(LogonSuccussData result) => _answers.Add($"user {result.uid3rd}, notice {result.maintainTips}");

    private void Fail(string error) => _answers.Add("failed: " + error);
}
