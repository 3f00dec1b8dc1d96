namespace Arvenhold.Client.UI;

/// <summary>Fades its object and all below it slowly in and out. For scripts only.</summary>
public sealed class AlphAnimCtrl : RhythmAnim
{
    /// <summary>The alpha that it is heading for: after the first fade, 1 and <see cref="interAlpha"/> in turn.</summary>
    public float alpha = 0.3f;

    public float interAlpha = 0.3f, time = 2;

    protected override void OnStart() => StartTask(Fade(SceneObject.GetOrAdd<AlphaGroup>()));

    private IEnumerator Fade(AlphaGroup group)
    {
        while (true)
        {
            yield return Beat(group.TweenAlpha(alpha, time), time);
            alpha = alpha == 1 ? interAlpha : 1;
        }
    }
}
