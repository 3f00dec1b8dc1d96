namespace Arvenhold.Engine;

public enum LoopKind { Restart, BackAndForth }

/// <summary>
/// A change over time. It plays by itself from the next tween phase on, so set it up in the statement that makes it
/// (<see cref="TweenSettings"/>). A task may yield it to wait for its end.
/// </summary>
public abstract partial class Tween : Waitable
{
    /// <summary>As a number of loops: for ever.</summary>
    public const int Endless = -1;

    /// <summary>Sums of frame times fall a hair short of round durations; that must not cost a frame.</summary>
    private protected const double Tolerance = 1e-5;

    private protected const double BeforeStart = -1;

    private double _elapsed;
    private double _shownTime = BeforeStart;
    private int _pass;
    private bool _hasBegun;
    private bool _hasCompleted;
    private bool _isOver;

    private protected Tween(EngineObject? target, float duration)
    {
        Target = target;
        Duration = duration > 0 ? duration : 0;
        TweenRunner.Current.Add(this);
    }

    /// <summary>Seconds of one pass.</summary>
    public float Duration { get; private protected set; }

    /// <summary>False once it has completed, was killed or has lost its target.</summary>
    public bool IsRunning => !_isOver && !HasLostTarget && (Owner == null || (!_hasCompleted && Owner.IsRunning));

    public override bool keepWaiting => IsRunning;

    internal EngineObject? Target { get; set; }

    internal TweenChain? Owner { get; private set; }

    internal Ease Ease { get; set; }

    internal Curve? Curve { get; set; }

    internal float Delay { get; set; }

    internal int Loops { get; set; } = 1;

    internal LoopKind LoopKind { get; set; }

    internal bool IsUnscaled { get; set; }

    internal Action? Started { get; set; }

    internal Action? Stepped { get; set; }

    internal Action? Completed { get; set; }

    /// <summary>Delay and all passes.</summary>
    internal double Length => Delay + (Duration == 0 ? 0 : Loops == Endless ? double.PositiveInfinity : (double)Duration * Loops);

    private protected bool IsSilenced => _isOver || HasLostTarget || Owner is { IsSilenced: true };

    private bool HasLostTarget => Target is not null && Target == null;

    /// <summary>Ends the tween. Killing one that is over does nothing.</summary>
    /// <param name="complete">Jump to the end and run the completion, instead of staying put in silence.</param>
    public void Kill(bool complete = false)
    {
        if (complete && IsRunning)
        {
            Loops = Loops == Endless ? _pass + 1 : Loops;
            MoveTo(Length);

            // Asked from inside the last step, the end is showing already and only the completion is still owed.
            Complete();
        }

        _isOver = true;
    }

    internal void Advance(float seconds)
    {
        if (seconds > 0 || Length == 0)
            MoveTo(_elapsed += seconds);
    }

    /// <summary>Shows the state at a time counted from before the delay. Only a chain ever moves a tween backward.</summary>
    internal void MoveTo(double time)
    {
        time = time < -Tolerance ? BeforeStart : time >= Length - Tolerance ? Length : time;
        if (time == _shownTime || IsSilenced || (!_hasBegun && time < Delay - Tolerance))
            return;

        _shownTime = time;
        try
        {
            if (!_hasBegun)
                Start();

            ShowTime(time);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Target ?? (object)"a tween");
            _isOver = true;
        }

        Raise(Stepped);
        if (time == Length)
            Complete();
    }

    internal void JoinChain(TweenChain chain)
    {
        if (Owner != null || _hasBegun || Loops == Endless)
            throw new ArgumentException("Only a fresh tween that has an end can join a chain, and only one.");

        Owner = chain;
        Postpone();
    }

    /// <summary>Lets the completion run once more: the chain around the tween begins a new pass.</summary>
    internal virtual void Rearm()
    {
        _hasCompleted = false;
        _shownTime = BeforeStart;
    }

    /// <summary>The tween will not begin right away after all: it got a delay or a place in a chain.</summary>
    internal virtual void Postpone()
    {
    }

    internal virtual void KillAllOf(EngineObject target, bool complete)
    {
        if (ReferenceEquals(Target, target))
            Kill(complete);
    }

    /// <summary>Reads the start values; called once, when the delay has passed.</summary>
    private protected virtual void Begin()
    {
    }

    /// <param name="progress">Eased: 0 at the start, 1 at the end, and beyond both where the ease overshoots.</param>
    private protected abstract void Show(float progress);

    /// <summary>A further forward pass is about to be shown.</summary>
    private protected virtual void BeginPass()
    {
    }

    private void Start()
    {
        _hasBegun = true;
        Raise(Started);
        if (!IsSilenced)
            Begin();
    }

    private void ShowTime(double time)
    {
        double passes = time == Length ? Math.Max(Loops, 1) : Duration == 0 ? 0 : Math.Max(0, time - Delay) / Duration;
        int pass = time == Length ? (int)passes - 1 : (int)passes;

        // However long the frame, each pass is played to its end, so that a chain misses none of its callbacks.
        while (_pass < pass && !IsSilenced)
        {
            ShowPass(_pass++, 1);
            if (!IsBackward(_pass))
                BeginPass();
        }

        _pass = pass;
        ShowPass(pass, (float)(passes - pass));
    }

    private void ShowPass(int pass, float share)
    {
        if (IsSilenced)
            return;

        share = IsBackward(pass) ? 1 - share : share;
        Show(Curve?.Evaluate(share * (Curve.Keys is [.., var last] ? last.Time : 0)) ?? Ease.Evaluate(share));
    }

    private bool IsBackward(int pass) => LoopKind == LoopKind.BackAndForth && pass % 2 == 1;

    private void Complete()
    {
        if (_hasCompleted || IsSilenced)
            return;

        _hasCompleted = true;
        _isOver = Owner == null;
        Invoke(Completed);
    }

    private void Raise(Action? callback)
    {
        if (!IsSilenced)
            Invoke(callback);
    }

    private void Invoke(Action? callbacks)
    {
        foreach (Action callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, callback.Target as Component ?? (object?)callback.Method.DeclaringType);
            }
        }
    }
}
