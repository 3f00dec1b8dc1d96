namespace Arvenhold.Client.UI;

/// <summary>Slides away from its place again and again, as an arrow does that shows the way.</summary>
public sealed class SlidingAnimCtrl : RhythmAnim
{
    public float duration = 0.7f;
    public Vector3 offset = new(24, 0, 0);

    protected override void OnStart() => StartTask(Slide(Transform.LocalPosition));

    private IEnumerator Slide(Vector3 originPos)
    {
        while (true)
        {
            Transform.LocalPosition = originPos;
            yield return Beat(Transform.TweenLocalPosition(originPos + offset, duration), duration);
        }
    }
}
