namespace Arvenhold.Engine;

/// <summary>Advances a world's tweens in the order in which they were made, so of two on one value the newer wins.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> _tweens = [];

    private TweenRunner() => World.Current.On(FrameStage.Tweens, Advance);

    public static TweenRunner Current => World.Single<TweenRunner>();

    public void Add(Tween tween) => _tweens.Add(tween);

    public void KillAllOf(EngineObject target, bool complete)
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            if (IsOwnConcern(_tweens[i]))
                _tweens[i].KillAllOf(target, complete);
        }
    }

    private static bool IsOwnConcern(Tween tween) => tween.Owner == null && tween.IsRunning;

    private void Advance()
    {
        // Tweens that callbacks make wait for the next frame: this one's time has been spent on their forerunners.
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            Tween tween = _tweens[i];
            if (IsOwnConcern(tween))
                tween.Advance(tween.IsUnscaled ? Clock.UnscaledDelta : Clock.Delta);
        }

        _tweens.RemoveAll(static tween => !IsOwnConcern(tween));
    }
}
