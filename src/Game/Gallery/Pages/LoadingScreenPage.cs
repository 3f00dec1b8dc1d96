/*
 * Shows the loading screen in made-up states of connecting, maintenance, download and failure, in
 * three languages. The screen is disabled while it hangs below an inactive shelf and only then
 * moved to the stage, so its own logic gets no chance to start. After that the steps push
 * progress, texts and alerts into it through Report, Download, Alert and Speak.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The first screen in each of its states, set by hand: it is switched off, so it connects to nothing.</summary>
public sealed class LoadingScreenPage : GalleryPage
{
    private const string Notice =
        "The realm is being mended: the servers are closed from 06:00 to 09:00 (UTC).\n" +
        "Every commander finds a chest in the mail afterwards.";

    private LoadingClientScene _screen = null!;

    protected override void Build()
    {
        var shelf = new SceneObject("Shelf") { Active = false };
        _screen = Instantiate("Startup/Prefabs/LoadingClientScene", shelf.Transform).Get<LoadingClientScene>()!;
        // Must come before the move to the stage: there the screen becomes active, and an enabled
        // one would begin its work.
        _screen.Enabled = false;
        _screen.Transform.SetParent(Stage, keepWorldPlacement: false);
        Instantiate("BuildIn/Effect_Q38/ef_ui_denglnew", _screen.BgEffParent.Transform);
        AppBuildInfo.inst.InitBuildInfo();
        Speak(ZrLanguage.Language.en);

        Step("lose the server", () => Report(0.3f, ZrLanguageBuiltin.tryingToReconnectServer.value));
        Step("maintenance", () => Report(1, Notice));
        Step("download", Download);
        Step("fail", () => Alert(Failure(ZrLanguageBuiltin.netShut.value, BundleError.BundleFailed)));
        Step("in Chinese", () => Speak(ZrLanguage.Language.cn));
        Step("outdated", () => Alert(ZrLanguageBuiltin.versionOutdated.value));
        Step("in Persian", () =>
        {
            Speak(ZrLanguage.Language.fa);
            Download();
        });
        Step("fail for good", () => Alert(Failure(ZrLanguageBuiltin.netShutFatal.value, BundleError.NoLocalConfig) + "\n"));
    }

    /// <summary>
    /// Puts the text for the code on a line of its own below the message.
    /// </summary>
    private static string Failure(string what, int code) => $"{what}\n{ZrLanguageBuiltin.netShutCode.Format(code)}";

    private static void Alert(string text) => LoadingAlert.ShowModalWithOnlyOk(text, null);

    private void Speak(ZrLanguage.Language language)
    {
        // The old alert is destroyed at once, so that no box with texts of the former language
        // stays.
        LoadingAlert.GetInstance().SceneObject.DestroyNow();
        // The language must be set before the lines below, which read their texts in it. A switch
        // also takes the progress back to 0.1, which is why the Persian step calls Download
        // afterwards.
        ZrLanguage.language = language;
        _screen.SceneObject.GetInChildren<LoadingTips>()!.label.SetText(ZrLanguageBuiltin.loadingGameTip);
        _screen.ShowLabels();
        Report(0.1f, ZrLanguageBuiltin.connectingServer.value);
    }

    private void Report(float progress, string status)
    {
        // The same value goes to both progress displays, and the second jumps there without
        // animation.
        _screen.SetNetProgress(progress, status);
        _screen.SetProgress(progress, animated: false);
    }

    private void Download()
    {
        // The version is set before ShowLabels, so that the labels are renewed with it in place.
        AppBuildInfo.bundleVersion = "split-7";
        _screen.ShowLabels();
        // Nothing is downloaded: file count, percentage and speed are fixed text, independent of
        // the 0.62 given as progress. Only the first two pass through the translated format; the
        // speed is appended behind it.
        string status = ZrLanguageBuiltin.staticDownloadFiles.Format("5/8", "96.0%") + "2.4 MB/S";
        _screen.OnProgressChanged(0.62f, "buildout@textures", status);
    }
}
