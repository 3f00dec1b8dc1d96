namespace Arvenhold.Client.UI;

/// <summary>
/// A loading picture with a tip, on a canvas of its own, that covers a change of the engine's scene.
/// For scripts only.
/// </summary>
public sealed class AlertLoadingFull : Component
{
    private const int PictureCount = 3;
    private const float LingerSeconds = 0.5f;

    private static AlertLoadingFull? _inst;

    public RawImage LoadingTex = null!;

    public delegate void OnShowFinished();

    /// <summary>Asking for it brings the picture up.</summary>
    public static AlertLoadingFull inst => _inst = _inst.OrNull() ?? Create();

    public static bool isLoading => _inst != null;

    /// <summary>Calls back in the next frame, when the picture has been drawn, and goes half a second later.</summary>
    public void Show(OnShowFinished? cb) => StartTask(CallBackWhenDrawn(cb));

    protected override void OnDestroyed()
    {
        if (!World.Current.IsEnding)
            AlertLoadingFullWithProgressBar.LetGoOfPicture(LoadingTex);
    }

    private static AlertLoadingFull Create()
    {
        Log.Info("call AlertLoadingFull.Show");
        var screen = AlertManager.JudgeInstantiate("AlertLoadingFull")!.Get<AlertLoadingFull>()!;
        screen.LoadingTex.Texture = AlertLoadingFullWithProgressBar.LoadPicture(Chance.Range(1, PictureCount + 1));
        screen.SceneObject.KeepAcrossScenes();
        return screen;
    }

    private IEnumerator CallBackWhenDrawn(OnShowFinished? finished)
    {
        yield return null;
        Listeners.Raise(() => finished?.Invoke());
        SceneObject.DestroyAfter(LingerSeconds);
        _inst = null;
    }
}
