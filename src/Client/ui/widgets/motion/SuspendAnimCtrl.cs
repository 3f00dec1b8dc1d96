namespace Arvenhold.Client.UI;

/// <summary>Hovers above the place that it had when it was switched on, and returns there when it is switched off.</summary>
public sealed class SuspendAnimCtrl : RhythmAnim
{
    public float riseY = 20, duration = 0.7f;

    private Vector3 _originPos;

    protected override void OnEnabled() => StartTask(Hover());

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Transform.LocalPosition = _originPos;
    }

    private IEnumerator Hover()
    {
        _originPos = Transform.LocalPosition;
        for (bool isUp = true; ; isUp = !isUp)
            yield return Beat(Transform.TweenLocalPosition(Axis.Y, _originPos.Y + (isUp ? riseY : 0), duration), duration);
    }
}
