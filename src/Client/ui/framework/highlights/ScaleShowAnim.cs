/*
 * Shrinks the object as it starts, then tweens it back to full scale, overshooting a little on the
 * way, and calls onFinishedAnim.
 */
namespace Arvenhold.Client.UI;

/// <summary>Grows its object to its own size when it first appears. For scripts only.</summary>
public sealed class ScaleShowAnim : Component
{
    public float scaleBegin = 0.6f, duration = 0.6f;
    public ZrCallBackVoid? onFinishedAnim;

    public static ScaleShowAnim AttachToForShow(SceneObject go, float scaleBegin, float duration)
    {
        var show = go.GetOrAdd<ScaleShowAnim>();
        show.scaleBegin = scaleBegin;
        show.duration = duration;
        return show;
    }

    protected override void OnStart()
    {
        // Read before the shrink, as the tween's goal: at scale 2, a scaleBegin of 0.6 starts from
        // 1.2 and ends at 2.
        var originScale = Transform.LocalScale;
        Transform.LocalScale *= scaleBegin;
        Transform.TweenScale(originScale, duration).WithEase(Ease.OutBack).OnComplete(onFinishedScale);
    }

    private void onFinishedScale() => onFinishedAnim?.Invoke();
}
