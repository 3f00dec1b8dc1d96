namespace Arvenhold.Client.Account;

/// <summary>A banner that slides in over everything for three seconds. It may lead somewhere when it is clicked.</summary>
public sealed class ZrSDKLoginAlertInfo : Component
{
    private const float SecondsShown = 3, SecondsToSlide = 0.3f, Slide = 100;

    private static ZrSDKLoginAlertInfo? _current;

    public UIRect goContent = null!;
    public Text textInfo = null!;

    private ZrCallBackVoid? _onClick;
    private float _restingHeight;

    /// <summary>A banner that is still there takes the new text and action, and stays anew.</summary>
    public static void Show(string info, ZrCallBackVoid? onClick = null)
    {
        var banner = _current = _current.OrNull()
            ?? ZrSDKUIHelper.Make<ZrSDKLoginAlertInfo>(sortOrder: ZrSDKUIHelper.SORT_ORDER_ALERTINFO);
        banner.textInfo.SetText(info);
        banner._onClick = onClick;
        banner.StopTasks();
        banner.StartTask(banner.HideLater());
    }

    public static void ShowAlertBind(string zrsdkServerUrl, string appId, string username, bool isGuest) =>
        Show(ZrSDKTextLanguage.GetLang("TO_BIND_TIPS"), () =>
            ZrSDKUIHelper.BeginWithBind(zrsdkServerUrl, appId, username, isGuest, error =>
                AlertManager.Show(error == "" ? ZrSDKTextLanguage.GetLang("BIND_OK_TIPS") : error), null));

    public static void ShowAlertRealname(string zrsdkServerUrl, string appId, string username, string text) =>
        Show(text, () => ZrSDKUIHelper.BeginWithCheckRealname(
            zrsdkServerUrl, appId, username, "", showClose: true, ZrSDKHelper.AlertIfFailed));

    /// <summary>The action runs once, and not while the account screens that it needs are in use.</summary>
    public void OnClickThis()
    {
        if (_onClick is not { } action || ZrSDKUIHelper.IsBusy)
            return;
        _onClick = null;

        // An alert says what came of it, and the user centre would lie over that.
        ZrSDKLoginFloatWindow.Close();
        action();
    }

    protected override void OnAwake()
    {
        SceneObject.KeepAcrossScenes();
        _restingHeight = goContent.AnchoredPosition.Y;
        goContent.AnchoredPosition += new Vector2(0, Slide);
        SlideTo(_restingHeight);
    }

    private Tween SlideTo(float height) => goContent.TweenAnchoredPosition(Axis.Y, height, SecondsToSlide).Unscaled();

    private IEnumerator HideLater()
    {
        yield return Wait.RealSeconds(SecondsShown);
        _current = null;
        yield return SlideTo(goContent.Size.Y);
        SceneObject.Destroy();
    }
}
