namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Everything that covers a wait, from the spinner of one remote call to the loading screens.</summary>
public sealed class WaitingPage : GalleryPage
{
    private Action? _remove;

    protected override void Build()
    {
        OpenGame();
        Show("Gallery/Dialog");
        ShowWaitBox();

        Step("spinner", () => Swap(ShowSpinner));
        Step("download", () => Swap(ShowDownload));
        Step("loading screen", () => Swap(ShowLoadingScreen));
        Step("loading picture", () => Swap(() => _remove = AlertLoadingFull.inst.SceneObject.DestroyNow));
        Step("wait box", () => Swap(ShowWaitBox));
    }

    private void Swap(Action show)
    {
        _remove?.Invoke();
        show();
    }

    private void ShowWaitBox()
    {
        string hold = AlertManager.ShowWaitBox(ZrLanguageBuiltin.disconnectToServerAndConnectAgain.value);
        _remove = () => AlertManager.HideWaitBox(hold);
    }

    private void ShowSpinner()
    {
        string hold = AlertManager.ShowLoading();
        _remove = () => AlertManager.HideLoading(hold);
    }

    private void ShowDownload()
    {
        var box = AlertManager.JudgeInstantiate("AlertDownload", Stage.SceneObject)!;
        box.Get<AlertDownload>()!.SetProcess(0.4567f);
        _remove = box.DestroyNow;
    }

    // Caught half-way: left alone it would be gone at once, having next to nothing to load.
    private void ShowLoadingScreen()
    {
        var screen = AlertLoadingFullWithProgressBar.GetDialog();
        screen.Show(null);
        screen.StopTasks();
        screen.LoadingSceneObject.Active = true;
        screen.SetLoadingProgress(62);
        _remove = screen.SceneObject.DestroyNow;
    }
}
