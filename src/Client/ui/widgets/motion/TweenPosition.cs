namespace Arvenhold.Client.UI;

/// <summary>
/// Travels from one marker to another, again and again, even in a pause. The markers are its siblings.
/// For scripts only.
/// </summary>
public sealed class TweenPosition : Component
{
    private const float Seconds = 1.5f;

    public Transform OriginPos = null!, TargetPos = null!;

    private Tween? _pass;

    public void BeginAnim()
    {
        _pass?.Kill();
        Transform.LocalPosition = OriginPos.LocalPosition;
        _pass = Transform.TweenLocalPosition(TargetPos.LocalPosition, Seconds).Unscaled().OnComplete(BeginAnim);
    }

    protected override void OnStart() => BeginAnim();

    protected override void OnDestroyed() => _pass?.Kill();
}
