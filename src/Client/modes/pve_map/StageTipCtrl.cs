namespace Arvenhold.Client.Modes;

/// <summary>A speech bubble that grows with its text.</summary>
public sealed class StageTipCtrl : Component
{
    private const float Padding = 30, ShownSeconds = 1.5f, FadeSeconds = 0.5f;

    public Image BG = null!;
    public Text Info = null!;
    public AlphaGroup FadeCanvasGroup = null!;

    private Tween? _currentAnimation;
    private bool _isInShow, _isToFade;

    /// <summary>The bubble fades by itself. Until it begins to, further texts are refused.</summary>
    public void ShowInfo(string info)
    {
        if (_isInShow)
            return;
        _currentAnimation?.Kill();
        ShowInfoWithoutAutoHide(info);
        if (SceneObject.IsActiveInTree)
            StartTask(Hide());
        else
            HideImmediate();
    }

    /// <summary>The bubble stays until it is hidden, and comes back with whatever hides it for a while.</summary>
    public void ShowInfoWithoutAutoHide(string info)
    {
        SceneObject.Active = true;
        UpdateInfo(info);
        Info.Rect.Height = Info.PreferredHeight;
        BG.Rect.Height = Info.PreferredHeight + Padding;
        FadeCanvasGroup.Alpha = 1;
    }

    public void UpdateInfo(string info) => Info.SetText(info);

    public void HideImmediate() => SceneObject.Active = false;

    // Hidden with its panel, a bubble that was fading would be there again with the next one.
    protected override void OnDisabled()
    {
        _currentAnimation?.Kill();
        if (_isToFade)
            HideImmediate();
        _isInShow = _isToFade = false;
        FadeCanvasGroup.Alpha = 1;
    }

    private IEnumerator Hide()
    {
        _isInShow = _isToFade = true;
        yield return Wait.Seconds(ShownSeconds);
        _isInShow = false;
        _currentAnimation = FadeCanvasGroup.TweenAlpha(0, FadeSeconds).OnComplete(HideImmediate);
    }
}
