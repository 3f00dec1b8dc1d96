namespace Arvenhold.Client.UI;

/// <summary>Breathes about the size that it had when it was switched on, and returns to that when it is switched off.</summary>
public sealed class SuspendBigSmallAnim : RhythmAnim
{
    public float scaleBig = 1.1f, scaleSmall = 0.9f, duration = 0.4f;

    /// <summary>While this is off, the object rests at its own size.</summary>
    public bool isRun = true;

    private Vector3 _originScale;

    protected override void OnEnabled() => StartTask(Breathe());

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Transform.LocalScale = _originScale;
    }

    private IEnumerator Breathe()
    {
        _originScale = Transform.LocalScale;
        for (bool isSmall = true; ; isSmall = !isSmall)
        {
            float factor = !isRun ? 1 : isSmall ? scaleSmall : scaleBig;
            yield return Beat(Transform.TweenScale(_originScale * new Vector3(factor, factor, 1), duration), duration);
        }
    }
}
