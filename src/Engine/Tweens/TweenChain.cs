namespace Arvenhold.Engine;

/// <summary>
/// Tweens, pauses and callbacks one after another. A link whose target has died still takes its time, so the chain
/// reaches its callbacks when it would have.
/// </summary>
public sealed class TweenChain : Tween
{
    private readonly List<(double Start, Tween Tween)> _links = [];
    private double _end;
    private double _lastStart;
    private double _position;

    internal TweenChain() : base(null, 0) => Ease = Ease.Linear;

    public TweenChain Append(Tween tween) => Place(_lastStart = _end, tween);

    /// <summary>Plays a tween side by side with the one appended last.</summary>
    public TweenChain Join(Tween tween) => Place(_lastStart, tween);

    public TweenChain AppendPause(float seconds)
    {
        _lastStart = _end;
        return Reach(_end + Math.Max(0, seconds));
    }

    /// <summary>Runs once in each forward pass.</summary>
    public TweenChain AppendCallback(Action? callback) => Append(new TweenChain().OnComplete(callback));

    internal override void Rearm()
    {
        base.Rearm();
        RearmLinks();
    }

    internal override void KillAllOf(EngineObject target, bool complete)
    {
        base.KillAllOf(target, complete);
        for (int i = 0; i < _links.Count; i++)
            _links[i].Tween.KillAllOf(target, complete);
    }

    private protected override void Show(float progress) => MoveLinks(Math.Clamp(progress, 0, 1) * _end);

    private protected override void BeginPass()
    {
        MoveLinks(BeforeStart);
        RearmLinks();
    }

    private TweenChain Place(double start, Tween tween)
    {
        tween.JoinChain(this);
        _links.Add((start, tween));
        return Reach(start + tween.Length);
    }

    private TweenChain Reach(double time)
    {
        _end = Math.Max(_end, time);
        Duration = (float)_end;
        return this;
    }

    // Where two links move one value, the one that the chain passes last must have the last word.
    private void MoveLinks(double position)
    {
        bool isBackward = position < _position;
        _position = position;
        for (int i = 0; i < _links.Count; i++)
        {
            var (start, tween) = _links[isBackward ? _links.Count - 1 - i : i];
            tween.MoveTo(position - start);
        }
    }

    private void RearmLinks()
    {
        foreach (var link in _links)
            link.Tween.Rearm();
    }
}
