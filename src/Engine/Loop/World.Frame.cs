namespace Arvenhold.Engine;

/// <summary>The places in a frame where the engine's systems do their work; see <see cref="World.RunFrame"/>.</summary>
public enum FrameStage { Loads, Input, Triggers, Tweens, Animators, Particles, Scrolling, Layout, Drawing }

public sealed partial class World
{
    private readonly Action?[] _stages = new Action?[Enum.GetValues<FrameStage>().Length];
    private bool _isInFrame;

    /// <summary>From the tasks that waited for the frame's end until the next frame begins.</summary>
    internal bool IsFrameEnding { get; private set; }

    /// <summary>Runs the work in that stage of every frame from now on, after what was there before.</summary>
    public void On(FrameStage stage, Action work) => _stages[(int)stage] += work;

    /// <summary>
    /// The whole frame, in order. In one of no length an answer from outside is awaited: how many of those there are depends on
    /// the machine, so tasks wait for the next.
    /// </summary>
    /// <param name="seconds">The unscaled time since the last one.</param>
    public void RunFrame(double seconds)
    {
        if (_isInFrame)
            throw new InvalidOperationException("A frame cannot run inside a frame. To wait, use StartTask.");
        _isInFrame = true;
        IsFrameEnding = false;

        Clock.BeginFrame(seconds);
        RunPosted();
        Run(FrameStage.Loads);
        SceneManager.RunRequests();

        Run(FrameStage.Input);
        RunFixedSteps();
        Hooks.Run(Hook.Update);

        Calls.Run();
        if (seconds > 0)
            Tasks.Resume(WaitKind.NextFrame);
        Run(FrameStage.Tweens);
        Run(FrameStage.Animators);
        Hooks.Run(Hook.LateUpdate);
        Run(FrameStage.Particles);

        Run(FrameStage.Scrolling);
        Hooks.RunStarts();
        Doomed.DestroyDue();
        Hooks.RunStarts();
        Run(FrameStage.Layout);
        Run(FrameStage.Drawing);

        IsFrameEnding = true;
        if (seconds > 0)
            Tasks.Resume(WaitKind.EndOfFrame);
        Doomed.DestroyDue();
        _isInFrame = false;
    }

    private void Run(FrameStage stage) => Listeners.Raise(_stages[(int)stage]);

    private void RunPosted()
    {
        for (int waiting = _posted.Count; waiting > 0 && _posted.TryDequeue(out var work); waiting--)
            Listeners.Raise(work);
    }

    private void RunFixedSteps()
    {
        while (Clock.TakeStep())
        {
            Hooks.RunStarts();
            Clock.IsInStep = true;
            Hooks.Run(Hook.FixedStep);
            Run(FrameStage.Triggers);
            Tasks.Resume(WaitKind.FixedStep);
            Clock.IsInStep = false;
        }
    }
}
