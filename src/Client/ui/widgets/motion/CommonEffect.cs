namespace Arvenhold.Client.UI;

/// <summary>
/// Lets its object and all below it dim and brighten for as long as <see cref="isFlicker"/> is on.
/// For scripts only.
/// </summary>
public sealed class CommonEffect : RhythmAnim
{
    private const float Dimmed = 0.1f;
    private const float Seconds = 1.5f;

    public bool isFlicker;

    protected override void OnEnabled() => StartTask(Flicker(SceneObject.GetOrAdd<AlphaGroup>()));

    private IEnumerator Flicker(AlphaGroup group)
    {
        while (true)
        {
            if (!isFlicker)
            {
                yield return null;
                continue;
            }
            yield return Beat(group.TweenAlpha(Dimmed, Seconds), Seconds);
            yield return Beat(group.TweenAlpha(1, Seconds), Seconds);
        }
    }
}
