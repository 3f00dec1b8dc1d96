/*
 * Drives a routine from one wait to the next for TaskRunner, which calls Begin once and Resume in
 * later phases. RunToNextWait advances the innermost routine, BeginWait records what it yielded,
 * and IsDue compares that record with Clock. An exception ends the whole task, nested routines
 * included, and is logged with the owner.
 */
namespace Arvenhold.Engine;

/// <summary>A running routine. Yield it to wait for its end.</summary>
public sealed class TaskHandle : Waitable
{
    private readonly Stack<IEnumerator> _routines = new(1);
    private WaitKind _waitKind;
    private Waitable? _awaited;
    private double _due;
    private int _waitingSinceFrame;

    internal TaskHandle(Component owner, string? name, IEnumerator? routine)
    {
        Owner = owner;
        Name = name;
        if (routine == null)
            IsDone = true;
        else
            _routines.Push(routine);
    }

    /// <summary>It has returned, failed or been stopped.</summary>
    public bool IsDone { get; private set; }

    public override bool keepWaiting => !IsDone;

    internal Component Owner { get; }

    /// <summary>When it has to be asked whether its wait is over.</summary>
    internal WaitKind Phase => _waitKind is WaitKind.FixedStep or WaitKind.EndOfFrame ? _waitKind : WaitKind.NextFrame;

    internal string? Name { get; }

    /// <summary>A task that stops itself runs on to its next wait.</summary>
    public void Stop() => IsDone = true;

    /// <summary>Runs the next stretch when the wait is over. Steps and the frame's end are phases of their own.</summary>
    internal void Resume(WaitKind phase)
    {
        try
        {
            if (!IsDone && IsDue(phase))
                RunToNextWait();
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
    }

    internal void Begin()
    {
        try
        {
            RunToNextWait();
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
    }

    private void Fail(Exception exception)
    {
        IsDone = true;
        Log.Exception(exception, Owner);
    }

    /// <summary>
    /// Steps and the frame's end are matched before the frame check, so a task can resume in
    /// several steps of one frame. The other waits need a later frame, even for 0 seconds.
    /// </summary>
    private bool IsDue(WaitKind phase) => phase == Phase && _waitKind switch
    {
        WaitKind.FixedStep => Clock.StepCount > _due,
        WaitKind.EndOfFrame => Clock.Frame >= _due,
        _ when Clock.Frame <= _waitingSinceFrame => false,
        WaitKind.ScaledTime => Clock.ExactTime + Clock.Tolerance >= _due,
        WaitKind.RealTime => Clock.RealTime + Clock.Tolerance >= _due,
        _ => _awaited is not { keepWaiting: true },
    };

    private void RunToNextWait()
    {
        // A yielded routine starts at once, and when it ends the outer one goes on in the same
        // pass, so nesting costs no frame.
        while (!IsDone)
        {
            var routine = _routines.Peek();
            if (!routine.MoveNext())
            {
                _routines.Pop();
                // Or-ing keeps a Stop that the routine called on itself; plain assignment would
                // revive the task while outer routines remain.
                IsDone |= _routines.Count == 0;
            }
            else if (routine.Current is IEnumerator inner)
            {
                _routines.Push(inner);
            }
            else
            {
                BeginWait(routine.Current);
                return;
            }
        }
    }

    private void BeginWait(object? yielded)
    {
        var wait = yielded as Wait;
        _waitKind = wait?.Kind ?? WaitKind.NextFrame;
        _awaited = yielded as Waitable;
        _waitingSinceFrame = Clock.Frame;
        // A step wait begun at step count 7 ends at 8, since IsDue asks for more. EndOfFrame
        // yielded in frame 10 is due in 10, or in 11 if that frame is already ending.
        _due = _waitKind switch
        {
            WaitKind.ScaledTime => Clock.ExactTime + wait!.Duration,
            WaitKind.RealTime => Clock.RealTime + wait!.Duration,
            WaitKind.FixedStep => Clock.StepCount,
            WaitKind.EndOfFrame => World.Current.IsFrameEnding ? Clock.Frame + 1 : Clock.Frame,
            _ => 0,
        };
    }
}
