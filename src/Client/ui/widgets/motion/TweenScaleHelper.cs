namespace Arvenhold.Client.UI;

/// <summary>Grows and shrinks in turn, once a second whatever the <see cref="Duration"/>. For scripts only.</summary>
public sealed class TweenScaleHelper : Component
{
    public Vector3 MinScale, MaxScale = Vector3.One;
    public float Duration = 1;

    private int count;

    public void ShowScale() => Transform.TweenScale(++count % 2 == 1 ? MaxScale : MinScale, Duration);

    protected override void OnStart() => CallEvery(nameof(ShowScale), Duration, period: 1);
}
