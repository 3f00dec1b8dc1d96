using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>The loading screen between big screens. It preloads the lobby's assets and waits for all other loads too.</summary>
public sealed class AlertLoadingFullWithProgressBar : Component
{
    private const float BarSeconds = 0.05f;
    private const float LingerSeconds = 0.5f, FadeSeconds = 0.2f;
    private const double LongestCover = 5;

    private static readonly Wait BetweenLooks = Wait.Seconds(0.1f);

    /// <summary>The plate behind each picture, from picture 1 on.</summary>
    private static readonly string[] PlateColors =
    [
        "#030409ff", "#0e0d13ff", "#170201ff", "#ebd4b7ff", "#1d0f02ff", "#191114ff", "#191114ff",
        "#071029ff", "#071029ff", "#071029ff", "#071029ff", "#071029ff", "#181329ff",
    ];

    public RawImage LoadingTex = null!;
    public Image LoadingTexColor = null!;

    /// <summary>Shown once there is some progress.</summary>
    public SceneObject LoadingSceneObject = null!;

    public Slider LoadingSceneProgressBar = null!;
    public Text LoadingSceneProgressValue = null!;
    public SceneObject ProgressParent = null!;

    /// <summary>Takes the bar's place while a store reviews this version.</summary>
    public SceneObject IOSVerifyProgressParent = null!;

    public static AlertLoadingFullWithProgressBar GetDialog()
    {
        var screen = AlertManager.JudgeInstantiate("AlertLoadingFullWithProgressBar", AlertManager.Panel)!;
        screen.Name = "Loading";
        return screen.Get<AlertLoadingFullWithProgressBar>()!;
    }

    /// <summary>When all is loaded: goes forward to the target, if any, and calls back. It waits in scaled time.</summary>
    public void Show(string? tagetScene, object? param = null, ZrCallBackVoid? finishCallBack = null)
    {
        ShowPicture(Chance.Range(1, PlateColors.Length + 1), LoadingTex, LoadingTexColor);
        foreach (string path in new PreloadUIResInfo().GetPreloadResInfo())
            ZrResources.LoadAsync(path);
        StartTask(FollowLoads(tagetScene, param, finishCallBack));
        FollowReviewMode();
    }

    /// <summary>Moves the bar to a percentage.</summary>
    public void SetLoadingProgress(float currentProgress)
    {
        Tween.To(() => LoadingSceneProgressBar.Value, ShowShare, currentProgress / 100, BarSeconds).WithTarget(this);
        FollowReviewMode();
    }

    /// <summary>All goes that only the screen before it had shown.</summary>
    protected override void OnDestroyed()
    {
        if (World.Current.IsEnding)
            return;
        LetGoOfPicture(LoadingTex);
    }

    /// <summary>
    /// A loading screen takes its picture along, which is large and seldom seen twice, unless another screen shows it too.
    /// </summary>
    internal static void LetGoOfPicture(RawImage shown)
    {
        ZrResources.Forget(shown.Texture);
        Assets.UnloadUnused();
    }

    internal static Texture? LoadPicture(int number) =>
        ZrResourcesHelper.LoadTextureFromContainer($"Loading/loading_{number}.jpg");

    internal static void ShowPicture(int number, RawImage picture, Image behind)
    {
        picture.Texture = LoadPicture(number);
        if (Color.TryParseHex(PlateColors[number - 1], out var plate))
            behind.Color = plate;
    }

    private IEnumerator FollowLoads(string? target, object? param, ZrCallBackVoid? finished)
    {
        int atStart = ZrResources.loadingResourcesCount, pending;
        do
        {
            yield return BetweenLooks;
            pending = ZrResources.loadingResourcesCount;
            float progress = atStart == 0 ? 100 : 100f * (atStart - pending) / atStart;
            LoadingSceneObject.Active |= progress > 0;
            SetLoadingProgress(progress);
        }
        while (pending > 0);

        if (!string.IsNullOrEmpty(target))
            ZrSceneManager.inst.Forward(target, param, SceneAnimType.None);
        finished?.Invoke();

        // The lobby asks the server first, and would be an empty room meanwhile.
        yield return Wait.Seconds(LingerSeconds - FadeSeconds);
        for (double end = Clock.RealTime + LongestCover; !IsNextScreenThere && Clock.RealTime < end;)
            yield return null;
        SceneObject.GetOrAdd<AlphaGroup>().TweenAlpha(0, FadeSeconds);
        SceneObject.DestroyAfter(FadeSeconds);
    }

    private static bool IsNextScreenThere => ZrSceneManager.inst is { isLoading: false, CurScene: null or { HasPicture: true } };

    private void ShowShare(float share)
    {
        LoadingSceneProgressBar.Value = share;
        LoadingSceneProgressValue.SetText($"{(int)MathF.Round(LoadingSceneProgressBar.Value * 100)}%");
    }

    private void FollowReviewMode()
    {
        if (LogicUtils.IsOpenIOSVerifying())
        {
            ProgressParent.Active = false;
            IOSVerifyProgressParent.Active = true;
        }
    }
}
