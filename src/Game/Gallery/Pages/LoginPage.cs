/*
 * Walks through the login, sign-up and welcome screens by setting up their surroundings by hand
 * and then clicking as a player would. Build skips the normal start, prepares cookies, consent and
 * the account address, and only then opens the login scene. Most steps need the dialog that the
 * step before left open.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The screens before the lobby, as far as they go without a server.</summary>
public sealed class LoginPage : GalleryPage
{
    /// <summary>
    /// Read afresh at each use; it may be used only after the wait in Build has seen an instance.
    /// </summary>
    private static LogonManagerCtrl Scene => LogonManagerCtrl.inst!;

    protected override void Build()
    {
        Startup.Skip();
        Startup.inst!.SceneObject.Add<LogonOrigin>();
        Cookie.InitCookiesPublic();
        Preferences.SetInt(ZrSDKLoginAlertService.ConsentKey, 1);

        // Without a name it would be looked for beside the server that this page does not have.
        AppBuildInfo.accountService = "http://localhost";
        OpenGame();
        ZrSceneManager.inst.Forward(Scenes.LogonQuick);
        // Opening the scene does not promise that its manager exists at once, and the first step
        // would fail without it.
        Pilot.Until("the login screen", () => LogonManagerCtrl.inst != null);

        Step("a remembered account", ShowRememberedAccount);
        Step("switch account", () => Pilot.Click("Quick/Switch"));
        Step("use an account", () => Pilot.Click("Choice/OwnAccount"));
        Step("forgotten password", () => Pilot.Click("LogIn/Forgot"));
        Step("close it", () => Pilot.Click(new Vector2(960, 1000)));
        Step("sign up with mistakes", SignUpWithMistakes);
        Step("welcome", () => ZrSceneManager.inst.Forward(Scenes.WelcomeScene));
        Step("second page", () => Pilot.Click("Page/Continue"));
        Step("new or not", () => Pilot.Click("Page/Start"));
        Step("automatic login", ShowProgress);
    }

    private static void ShowProgress()
    {
        var screen = AutoLogonCtrl.GetDialog();
        // The progress of 60 is set by hand; no login runs behind it.
        screen.LoadingSceneObject.Active = true;
        screen.SetLoadingProgress(60);
    }

    private static void ShowRememberedAccount()
    {
        Scene.logonChannelSelector.Show(false);
        Scene.ShowLogonQuick();
        Scene.logonQuickCtrl.SetView("aldith");
    }

    private void SignUpWithMistakes()
    {
        Pilot.Click("LogIn/NewAccount");
        Pilot.Click("LogonInputItem/Input");
        // Tab moves on after each text, so three fields in a row are filled: the first text has
        // blanks in it, and the third differs from the second.
        foreach (var text in new[] { "no blanks", "short", "other" })
        {
            Pilot.Type(text);
            Pilot.Press(KeyCode.Tab);
        }
    }
}
