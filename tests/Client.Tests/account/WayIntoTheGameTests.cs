/*
 * Plays the game against its local server from the start through login and role creation to the
 * lobby, including restarts, logouts, lost saves, taken names and maintenance. Each test acts
 * through Pilot and reads the outcome from the screen, the local player or the server. Longer ways
 * are shared: PlayNewPlayerSteps replays a recorded guest start, while SignUp and CreateRole go
 * through the forms. RestartGame shows what survives on disk, and WaitForLobby must come before a
 * test reads the player it entered with.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The whole game from its start to the lobby, by mouse and keys.</summary>
public sealed class WayIntoTheGameTests : GameTest
{
    private const string Password = "lantern-42";

    /// <summary>
    /// Looked up anew at each use, so after a restart it gives the player of the new run. Values to
    /// compare across a restart must be copied first.
    /// </summary>
    private static Player Me => Player.ForceGetLocalPlayer();

    [Fact]
    public void A_guest_reaches_the_lobby_and_the_next_start_goes_straight_in()
    {
        PlayNewPlayerSteps();
        var (id, name) = (Me.PlayerID, Me.PlayerNickname);
        Assert.Equal(5, Me.FaceID);
        AssertSecretsAreKept(Cookie.GetPublic(CredentialKeys.GuestPassword));

        RestartGame();
        WaitForLobby();

        Assert.Equal((id, name), (Me.PlayerID, Me.PlayerNickname));
        Assert.Equal(MainScene.FromLogOn, ZrSceneManager.inst.CurSceneData!.objParam);
        // The quick login scene must not remain beneath the lobby.
        Assert.DoesNotContain(Scenes.LogonQuick, ZrSceneManager.inst.StackScenes);
    }

    [Fact]
    public void A_registered_player_stays_logged_in_until_a_logout_and_then_needs_the_right_password()
    {
        AgreeToTerms();
        StartWithFullLog();
        SignUp("ann");
        CreateRole("Aldith");
        WaitForLobby();
        AssertSecretsAreKept(Password);
        RestartGame();
        WaitForLobby();

        LogonBase.inst.LogOut3rd();
        // The logout has to lead back to the login choice before the restart, which then proves
        // that it lasts: the choice is shown again instead of the lobby.
        Pilot.WaitFor("Choice/OwnAccount");
        Assert.False(RpcClient.inst.IsVerified);
        RestartGame();
        Pilot.Click("Choice/OwnAccount");
        // The account name is still filled in after the logout, so only the password has to be
        // entered.
        Pilot.WaitFor("\"ann\"");

        Enter("LogIn/Password", "a-guess");
        Pilot.WaitFor("\"Wrong account name or password.\"");
        CloseAlert();
        // Enter types without clearing the field, so the wrong guess would otherwise remain in
        // front of the right password.
        LogonManagerCtrl.inst!.logonAccountCtrl.password.Value = "";
        Enter("LogIn/Password", Password);

        WaitForLobby();
        Assert.Equal("Aldith", Me.PlayerNickname);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_who_logged_out_gets_the_same_role_back(bool restarts)
    {
        PlayNewPlayerSteps();
        var id = Me.PlayerID;

        LogonBase.inst.LogOut3rd();
        if (restarts)
            RestartGame();
        Pilot.Click("Choice/Guest");

        WaitForLobby();
        Assert.Equal(id, Me.PlayerID);
    }

    [Fact]
    public void Who_enters_as_a_guest_by_mistake_finds_back_to_the_login_screen_from_every_page()
    {
        AgreeToTerms();
        StartGame();
        // Each way goes one stage deeper: the first page, the page after Start, and the one after
        // choosing New. One Escape must lead back from any of them.
        string[][] waysOn = [[], ["Page/Continue", "Page/Start"], ["Page/Continue", "Page/Start", "ChoosePage/New"]];
        foreach (var way in waysOn)
        {
            Pilot.Click("Choice/Guest");
            Pilot.WaitFor("Page/Continue");
            foreach (string button in way)
                Pilot.Click(button);
            Pilot.Wait(1);
            Pilot.Press(KeyCode.Escape);
            Pilot.WaitFor("Choice/OwnAccount");
        }

        // Breaking off three times must not leave a guest who is logged in automatically at the
        // next start.
        RestartGame();
        Pilot.WaitFor("\"or choose \"Play as Guest\"\"");
        Pilot.WaitFor("Choice/OwnAccount");
    }

    [Fact]
    public void A_guest_whose_saves_are_gone_is_asked_before_he_is_welcomed_anew()
    {
        PlayNewPlayerSteps();
        CloseGame();
        string saves = Game.EmbeddedServer.FolderIn(DataPath);
        // Done between closing and launching, so the client still has its own data while the
        // server's saves are missing.
        Directory.Delete(saves, recursive: true);

        Launch();
        Pilot.WaitFor("LoadingAlert/Box/Buttons/Quit");
        // Nothing may be created while the question is open, since the player could still quit.
        Assert.False(Directory.Exists(saves));
        AssertLogged("There are no saves");
        Pilot.Click("\"Begin Anew\"");
        WaitForGameScene();

        CreateRole("Aldith");
        WaitForLobby();
    }

    [Fact]
    public void The_lobbys_keys_do_what_its_buttons_do()
    {
        PlayNewPlayerSteps();
        PlaySteps("lobby-keys");
    }

    [Fact]
    public void A_taken_account_name_and_a_taken_nickname_can_be_corrected()
    {
        // Both names are taken before the game starts: the account with a different password, the
        // nickname by another user's role.
        Server.Run(() =>
        {
            Server.Get<Passwords>().Set("ann", Passwords.Hash("someone-else"));
            Server.Get<LocalServer.Players>().Create("other", "1000", "Aldith", 1);
        });
        AgreeToTerms();
        StartGame();

        SignUp("ann");
        Pilot.WaitFor("\"That account name is taken. Try another.\"");
        CloseAlert();
        // Only the name is replaced; the form must have kept both passwords for the second attempt
        // to succeed.
        Pilot.WaitFor("SignUp").GetInChildren<InputField>()!.Value = "annie";
        Pilot.Click("Buttons/Register");

        CreateRole("Aldith");
        Pilot.WaitFor($"\"{LangDicPlayerInfo.commonTxtInputNameUsed.value}\"");
        // The dice supplies another nickname, which is why the end checks only that it differs
        // from the taken one.
        Pilot.Click("Box/Dice");
        Pilot.Click("Box/Confirm");

        WaitForLobby();
        Assert.NotEqual("Aldith", Me.PlayerNickname);
    }

    [Fact]
    public void Maintenance_stops_the_automatic_login_and_afterwards_one_click_is_enough()
    {
        PlayNewPlayerSteps();
        RestartGame();
        // Set right after the restart, before the automatic login gets to the server.
        Server.Get<Switches>().MaintenanceNotice = "Back at noon";

        Pilot.WaitFor("Quick/Enter");
        Pilot.Expect("\"Back at noon\"");
        // Lifted before the alert is closed, so that a single click on the button has to be
        // enough.
        Server.Get<Switches>().MaintenanceNotice = null;
        CloseAlert();
        Pilot.Click("Quick/Enter");

        WaitForLobby();
    }

    private void StartWithFullLog()
    {
        StartGame();
        // AssertSecretsAreKept needs the login call in the log, so tests that use it start this
        // way.
        Log.Enabled = true;
    }

    private void PlayNewPlayerSteps()
    {
        StartWithFullLog();
        PlaySteps("new-player");
    }

    private void SignUp(string username)
    {
        Pilot.Click("Choice/OwnAccount");
        Pilot.Click("LogIn/NewAccount");
        // The first field is clicked and the others are reached with Tab, so the form's order must
        // stay name, password, password again. Return then submits it.
        Pilot.Click(Pilot.WaitFor("SignUp").GetInChildren<InputField>()!.SceneObject);
        Pilot.Type(username);
        for (var i = 0; i < 2; i++)
        {
            Pilot.Press(KeyCode.Tab);
            Pilot.Type(Password);
        }
        Pilot.Press(KeyCode.Return);
    }

    private void CreateRole(string name)
    {
        Pilot.Click("Page/Continue");
        Pilot.Click("Page/Start");
        Pilot.Click("ChoosePage/Old");
        WayHome.PassQuiz(Pilot);
        Enter("Box/Name", name);
    }

    private void Enter(string field, string text)
    {
        Pilot.Click(field);
        Pilot.Type(text);
        Pilot.Press(KeyCode.Return);
    }

    private void CloseAlert()
    {
        Pilot.Wait(1);
        // The click goes to a bare point on the screen instead of a named button, after a second's
        // wait for the box.
        Pilot.Click(new Vector2(100, 540));
        Pilot.WaitUntilGone("AlertBox");
    }

    private void WaitForLobby()
    {
        Pilot.WaitFor("MainScene");
        // The scene exists before its covers are gone, and a click made too early would land on
        // them.
        foreach (var cover in new[] { "Loading", "AlertWaitBox", "AlertLoading" })
            Pilot.WaitUntilGone(cover);
    }

    private void AssertSecretsAreKept(string password)
    {
        var token = Server.Run(() => Server.Get<Sessions>().Find(Me.UserID)!.Token);
        // Reads the files directly in the data folder, without those in its subfolders.
        var files = Directory.GetFiles(DataPath).Select(File.ReadAllText).ToList();
        // This and the next check guard against an empty proof: the files must hold the stored
        // user and the log the login call, or the absence of secrets below would mean nothing.
        Assert.Contains(files, text => text.Contains(Cookie.GetPublic(LogonCookieData.UserKey)));
        Assert.Contains(LogLines, line => line.Contains("logon.logic_logon.on_logon"));

        // The cookies are checked in their readable form too, where a secret would show even if
        // its file hid it.
        foreach (var text in files.Concat(LogLines).Append(MessageJson.Write(Cookie.GetAll())))
        {
            Assert.DoesNotContain(password, text);
            Assert.DoesNotContain(token, text);
        }
    }
}
