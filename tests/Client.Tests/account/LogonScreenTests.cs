/*
 * Plays the logon screens as a player would, from the automatic login through the quick, account
 * and registration panels to the welcome scene and its quiz. ScriptedChannel usually stands in for
 * the channel: it counts its starts in Inits, records each login in Logins and runs the test's
 * Script. It is put in place before a scene opens, because the scene starts the adapter. The tests
 * then click, type or call a panel's handlers and check the text shown, the scene reached and that
 * no wait box is left behind.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class LogonScreenTests : LogonTest
{
    [Fact]
    public void A_failing_adapter_is_tried_a_few_times_with_pauses_and_then_reported_until_it_starts()
    {
        var adapter = Use<ScriptedChannel>();
        adapter.InitError = "no line";
        Open<AutoLogonCtrl>(Scenes.AutoLogonScene);
        // The first try is made at once; the further ones follow with pauses until the logon scene
        // takes over and reports the error.
        Assert.Equal(1, adapter.Inits);

        Reach<LogonManagerCtrl>();
        AssertShown("no line");
        AssertLogged("InitSDK处理失败");
        Assert.False(Pilot.Sees("Choice"));

        adapter.InitError = null;
        Pilot.Click("\"OK\"");
        Pilot.WaitFor("Choice");
        Open<LogonManagerCtrl>(Scenes.LogonQuick);
        // Counted after the scene has been opened again, so a needless start of the running
        // adapter would show up as a sixth.
        Assert.Equal(5, adapter.Inits);
    }

    [Fact]
    public void The_automatic_login_prefers_the_account_to_the_guest_and_hands_over_after_a_cancel()
    {
        var adapter = Use<ScriptedChannel>();
        adapter.Script = (_, _, cancel) => cancel();
        LogonCookieData.Store("ann", "", "");
        LogonCookieData.LastChannel = ZrLogInAccountChannel.Moxi;
        // A guest is stored as well, yet Logins below holds just the account.
        Cookie.SetPublic("GuestAccount", "123");

        Open<LogonManagerCtrl>(Scenes.AutoLogonScene);

        Assert.Equal([(ZrLogInAccountChannel.Moxi, "ann", "")], adapter.Logins);
        Pilot.Expect("Choice");
        // The adapter was started by the automatic login, and the logon scene must not start it
        // again.
        Assert.Equal(1, adapter.Inits);
    }

    [Fact]
    public void The_automatic_login_says_why_it_failed_also_without_a_stored_credential()
    {
        Use<ScriptedChannel>().Script = (_, fail, _) => fail("Wrong name");
        // The password is empty, and the login is tried all the same, so the player sees the
        // channel's reason.
        LogonCookieData.Store("ann", "", "");

        Open<LogonManagerCtrl>(Scenes.AutoLogonScene);

        AssertShown("Wrong name");
    }

    [Fact]
    public void A_second_click_starts_no_second_login_and_a_cancel_frees_the_screen()
    {
        ZrCallBackVoid? cancelLogin = null;
        var adapter = Use<ScriptedChannel>();
        // The cancel is kept instead of called, so the login stays open while the other buttons
        // are tried.
        adapter.Script = (_, _, cancel) => cancelLogin = cancel;
        LogonCookieData.Store("ann", "Ann", Password);
        var scene = Open<LogonManagerCtrl>(Scenes.LogonQuick);

        Pilot.Click("Quick/Enter");
        // Both handlers run while the first login is pending. They must answer with a hint, and
        // Logins must still hold one entry.
        scene.logonQuickCtrl.OnClickLoginQuick(-10);
        scene.logonQuickCtrl.OnClickOneKeyRegister();
        AssertShown(ZrLanguageBuiltin.requestingDontTryAgain.value);
        Assert.True(Pilot.Sees("AlertWaitBox"));
        cancelLogin!();

        Assert.Equal([(ZrLogInAccountChannel.Origin, "ann", Password)], adapter.Logins);
        AssertNobodyWaits();
    }

    [Fact]
    public void A_quick_login_without_a_role_leaves_no_wait_box_on_the_welcome_scene()
    {
        // This guest has no role, so entering leads to the welcome scene. The wait box has to be
        // closed before that change.
        LogInAsGuest();
        Open<LogonManagerCtrl>(Scenes.LogonQuick);

        Pilot.Click("Quick/Enter");

        Reach<WelcomeScene>();
        AssertNobodyWaits();
    }

    [Fact]
    public void Beside_a_remembered_account_a_guest_can_begin_where_the_channel_has_guests()
    {
        LogonCookieData.Store("ann", "Ann", Password);
        var scene = Open<LogonManagerCtrl>(Scenes.LogonQuick);
        Pilot.WaitFor("Quick/Guest");
        // The panel is drawn again once the new adapter has started, because the guest button
        // depends on what the adapter offers. LogonSamsung has no guests, LogonOrigin has.
        Use<LogonSamsung>().InitSDK((_, _) => scene.ShowLogonQuick());
        Assert.False(Pilot.Sees("Quick/Guest"));

        Use<LogonOrigin>().InitSDK((_, _) => scene.ShowLogonQuick());
        Pilot.Click("Quick/Guest");
        Reach<WelcomeScene>();
    }

    [Fact]
    public void A_slow_login_shows_the_wait_box_and_a_silent_server_frees_the_screen_for_another_try()
    {
        LogInAsGuest("Aldith");
        Open<LogonManagerCtrl>(Scenes.LogonQuick);
        // The server never answers this request, so the client's own time-out has to end the
        // login.
        Silence(AskToken);

        Pilot.Click("Quick/Enter");
        World.RunSeconds(5);
        Pilot.Expect("AlertWaitBox");
        AssertShown("Client Time Out !");
        AssertLogged("超时删除");
        AssertNobodyWaits();

        // A reply after two seconds is slow enough for the wait box but in time for the login, so
        // all three stages appear in turn.
        Delay(AskToken, 2);
        Pilot.Click(new Vector2(100, 540));
        Pilot.Click("Quick/Enter");
        foreach (var stage in new[] { "AlertWaitBox", "Loading", "MainScene" })
            Pilot.WaitFor(stage);
    }

    [Fact]
    public void A_quick_login_stops_at_a_maintenance_notice()
    {
        LogInAsGuest("Aldith");
        Server.Get<Switches>().MaintenanceNotice = "Back at noon";
        var scene = Open<LogonManagerCtrl>(Scenes.LogonQuick);

        Pilot.Click("Quick/Enter");

        AssertShown("Back at noon");
        Assert.False(scene.IsInLogin);
        // The login stops before the request to enter the game is sent.
        Assert.Empty(Received(Enter));
    }

    [Fact]
    public void Escape_leads_back_from_panel_to_panel_before_it_asks_to_leave_the_game()
    {
        Use<ScriptedChannel>();
        Open<LogonManagerCtrl>(Scenes.LogonQuick);
        Pilot.Click("OwnAccount");
        Pilot.Click("NewAccount");
        Pilot.WaitFor("SignUp");

        // Three presses lead from the registration to the login, on to the choice and then to the
        // question about leaving.
        foreach (string next in (string[])["LogIn/Username", "Choice/OwnAccount", $"\"{ZrLanguageBuiltin.exitGameTip.value}\""])
        {
            Pilot.Press(KeyCode.Escape);
            Pilot.WaitFor(next);
            // Clears the selection, so that the next Escape does not depend on a field that still
            // has the focus.
            Selection.Current = null;
        }
    }

    [Fact]
    public void A_second_Enter_does_not_leave_the_form_with_all_that_was_typed()
    {
        Use<ScriptedChannel>();
        Open<LogonManagerCtrl>(Scenes.LogonQuick);
        Pilot.Click("OwnAccount");
        Pilot.Click("NewAccount");
        Pilot.Click(Pilot.WaitFor("SignUp").GetInChildren<InputField>()!.SceneObject);
        Pilot.Type("ann");

        for (int press = 0; press < 2; press++)
            Pilot.Press(KeyCode.Return);

        // Leaves time for a panel change to finish, so that a form that is closing would be
        // noticed.
        Pilot.Wait(0.5);
        Pilot.Expect("SignUp");
        Pilot.Expect("\"ann\"");
    }

    /// <summary>
    /// With one "#" the text after it is the message for the player. With two the text does not
    /// have that form and is shown whole.
    /// </summary>
    [Theory]
    [InlineData("17#No such account", "No such account")]
    [InlineData("a#b#c", "a#b#c")]
    public void The_account_panel_trims_its_input_shows_a_servers_message_and_forgets_what_was_typed(string error, string shown)
    {
        var adapter = Use<ScriptedChannel>();
        adapter.Script = (_, fail, _) => fail(error);
        var panel = Open<LogonManagerCtrl>(Scenes.LogonQuick).logonAccountCtrl;
        Pilot.Click("OwnAccount");

        // Nothing is clicked first: the panel must open with the focus in the name field, Tab must
        // lead to the password, and Return must send the form.
        Pilot.Type(" ann ");
        Pilot.Press(KeyCode.Tab);
        Pilot.Type(Password);
        Pilot.Press(KeyCode.Return);

        Pilot.WaitFor($"\"{shown}\"");
        Assert.Equal([(ZrLogInAccountChannel.Origin, "ann", Password)], adapter.Logins);
        panel.OnClickReturn();
        // Changed while the panel is closed, which proves that Show reads the stored name again
        // and empties the password.
        Cookie.SetPublic(LogonCookieData.UserKey, "bob");
        panel.Show();
        Assert.Equal(("bob", ""), (panel.username.Value, panel.password.Value));
    }

    [Fact]
    public void Nobody_is_asked_for_an_email_address_that_no_account_has()
    {
        // The fixture's own adapter is kept, and it answers with a text. With ScriptedChannel the
        // input box opens, as a later test shows.
        Open<LogonManagerCtrl>(Scenes.LogonQuick);

        Pilot.Click("OwnAccount");
        Pilot.Click("Forgot");

        AssertShown("lost password");
        Assert.False(Pilot.Sees("MultiInputBox"));
    }

    [Fact]
    public void A_veteran_goes_on_to_face_and_name_as_a_returning_player()
    {
        LogInAsGuest();
        Open<WelcomeScene>(Scenes.WelcomeScene);

        foreach (var button in new[] { "Page/Continue", "Page/Start", "ChoosePage/Old" })
            Pilot.Click(button);
        // Passing the quiz confirms the claim to be an old player, which reaches the next scene as
        // its parameter.
        WayHome.PassQuiz(Pilot);

        Assert.Equal(CreateCharacterScene.OldPlayer, Reach<CreateCharacterScene>().sceneData.objParam);
    }

    /// <summary>
    /// The first row answers all three questions, one of them wrongly. The second clicks on
    /// question 1 again and leaves question 2 without an answer.
    /// </summary>
    [Theory]
    [InlineData("Question2/Answers/Answer3")]
    [InlineData("Question1/Answers/Answer2")]
    public void A_wrong_or_a_missing_answer_in_the_quiz_makes_a_new_player(string lastClick)
    {
        LogInAsGuest();
        Open<WelcomeScene>(Scenes.WelcomeScene);

        foreach (var button in new[] { "Page/Continue", "Page/Start", "ChoosePage/Old", "Question1/Answers/Answer2",
            "Question3/Answers/Answer3", lastClick, "Box/Submit", "AlertBox/Box/Ok" })
            Pilot.Click(button);

        Assert.Equal(CreateCharacterScene.NewPlayer, Reach<CreateCharacterScene>().sceneData.objParam);
    }

    [Fact]
    public void The_automatic_logins_look_serves_as_a_loading_dialog_and_logs_nobody_in()
    {
        var adapter = Use<ScriptedChannel>();
        var isLoaded = false;

        AutoLogonCtrl.GetDialog().Show(null, null, () => isLoaded = true);

        RunUntil(() => isLoaded);
        Pilot.WaitUntilGone("Loading");
        // Used as a loading dialog, the look must not start the adapter, let alone log in.
        Assert.Equal(0, adapter.Inits);
    }

    [Fact]
    public void Asking_for_a_forgotten_password_needs_both_fields_and_gets_an_answer()
    {
        Use<ScriptedChannel>();
        Open<LogonManagerCtrl>(Scenes.LogonQuick).RetrievePassword();
        var fields = Pilot.WaitFor("MultiInputBox").GetAllInChildren<InputField>().ToList();

        fields[0].Value = "ann";
        // The address is still empty, so the box complains and stays open for the second try.
        Pilot.Click("Buttons/Ok");
        AssertShown(ZrLanguageBuiltin.emialEmpty.value);

        fields[1].Value = "ann@example.org";
        Pilot.Click("Buttons/Ok");
        // ScriptedChannel does not override the retrieval, so the base class answers that it is
        // not available.
        AssertShown(ZrLanguageBuiltin.notInheritInterfaceTip.value);
        AssertLogged("RetrievePassword3rd没有重写");
    }

    /// <summary>
    /// The rules run in this order: empty fields, the name's characters, the password's characters,
    /// the repetition, too short, too long. "änn" with "a b" and "x" breaks three of them and is
    /// told about the name. 6 and 30 characters pass, 5 and 31 do not.
    /// </summary>
    [Theory]
    [InlineData("a@b-c._9", "!2345~", "!2345~", null)]
    [InlineData("ann", "123456789012345678901234567890", "123456789012345678901234567890", null)]
    [InlineData("a b", "", "x", "REGISTER_NO_COMPLETE")]
    [InlineData("änn", "a b", "x", "USERNAME_FORMAT_TIP")]
    [InlineData("ann", "a b", "x", "PASSWORD_EXCEPTION")]
    [InlineData("ann", "pässword", "pässword", "PASSWORD_EXCEPTION")]
    [InlineData("ann", "abc", "", "CONFIRM_PASSWORD_ERROR_TIP")]
    [InlineData("ann", "12345", "12345", "PASSWARD_LENGTH_ERROR_TIP")]
    [InlineData("ann", "1234567890123456789012345678901", "1234567890123456789012345678901", "PASSWARD_LENGTH_TOO_LONG_TIP")]
    public void A_registration_reports_the_first_rule_that_it_breaks(string name, string password, string repeated, string? key)
    {
        string? reported = null;

        Assert.Equal(key == null, RegistCtrl.checkRegistInfo(name, password, repeated, "", text => reported = text));
        Assert.Equal(key == null ? null : ZrLanguageBuiltin.GetLoadedString(key), reported);
    }

    [Fact]
    public void The_forms_tips_follow_what_is_typed_and_go_with_it_when_the_form_closes()
    {
        var panel = Open<LogonManagerCtrl>(Scenes.LogonQuick).logonRegisterCtrl;
        panel.Show();
        var rows = panel.SceneObject.GetAllInChildren<LogonInputItemCtrl>().ToList();

        // One character over the limit of 30; the three typed next are below the minimum of 6.
        rows[1].InputBox.Value = new string('x', 31);
        AssertShown("at most 30");
        rows[1].InputBox.Value = "xxx";
        AssertShown("at least 6");
        // The focus leaves the password, and a few frames let the tips react before the form
        // closes.
        rows[0].InputBox.Focus();
        World.RunFrames();
        panel.OnClickLogin();
        panel.Show();

        Assert.All(rows, row => Assert.Equal(("", false), (row.InputText, row.Tip.SceneObject.Active)));
    }

    [Fact]
    public void In_store_review_a_guest_skips_the_welcome_and_is_created_as_a_returning_player()
    {
        // The review must be on before the scene opens, because the logo is hidden as the scene is
        // set up.
        EnterStoreReview();
        var scene = Open<LogonManagerCtrl>(Scenes.LogonQuick);
        Assert.False(scene.GameLogo.Active);

        Pilot.Click("Guest");
        Reach<CreateCharacterScene>().InputName.Value = "Aldith";
        Pilot.Click("Box/Confirm");

        Assert.False(Received("main.logic_player.on_create").Single().Bool("isNewPlayer"));
        Assert.True(LogicOptions.instance.ignoreGuide);
    }
}
