namespace Arvenhold.Client.UI;

/// <summary>
/// Fades an object and all below it, on unscaled time. A new fade first completes the one before, callback included.
/// A fade of duration 0 sets the alpha and never calls back.
/// </summary>
public static class ZrAnimFade
{
    public static void ShowFadeIn(SceneObject go, Action? finishCallBack = null, float duration = 0.5f, Ease ease = Ease.Unset) =>
        Fade(go, 1, finishCallBack, duration, ease);

    public static void ShowFadeOut(
        SceneObject go, Action? finishCallBack = null, float duration = 0.5f, Ease ease = Ease.Unset) =>
        Fade(go, 0, finishCallBack, duration, ease);

    public static void checkComponent(SceneObject go)
    {
        go.GetOrAdd<AlphaGroup>();
        go.GetOrAdd<ZrAnimFadeAttach>();
    }

    private static void Fade(SceneObject go, float alpha, Action? finishCallBack, float duration, Ease ease)
    {
        checkComponent(go);
        var (group, attach) = (go.Get<AlphaGroup>()!, go.Get<ZrAnimFadeAttach>()!);
        attach.currentTweener?.Kill(complete: true);

        if (duration == 0)
            group.Alpha = alpha;
        else
            attach.currentTweener = group.TweenAlpha(alpha, duration).WithEase(ease).Unscaled().OnComplete(finishCallBack);
    }
}

/// <summary>Lets an object's latest fade be found.</summary>
public sealed class ZrAnimFadeAttach : Component
{
    public Tween? currentTweener;
}
