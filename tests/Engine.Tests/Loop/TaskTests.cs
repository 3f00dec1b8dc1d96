/*
 * Fixes when waiting tasks, timed calls and the clocks move on. Worker.NoteAfter yields the given
 * waits in turn and then notes its name with the time, so the notes show both order and moment.
 * The world runs virtual frames, and Clock.RealTime is that virtual time without Clock.Scale.
 * Further tests cover held time, allocations and residents.
 */
namespace Arvenhold.Engine.Tests;

public class TaskTests : WorldTest
{
    private readonly Worker _worker;

    public TaskTests() => _worker = new SceneObject().Add<Worker>();

    [Fact]
    public void Shared_waits_keep_each_tasks_own_time_across_a_pause_and_a_hidden_object_never_resumes()
    {
        var (scaled, real) = (Wait.Seconds(1), Wait.RealSeconds(1));
        var dialog = new SceneObject().Add<Worker>();
        dialog.StartTask(_worker.NoteAfter("hidden", scaled));
        _worker.StartTask(_worker.NoteAfter("scaled", scaled));
        _worker.StartTask(_worker.NoteAfter("real", real));
        World.RunSeconds(0.5);
        _worker.StartTask(_worker.NoteAfter("third", scaled, real));
        // Going inactive ends the dialog's task for good; activating the object again does not
        // bring it back.
        dialog.SceneObject.Active = false;
        dialog.SceneObject.Active = true;

        // Scaled time stands still from 0.5 to 5.5. "scaled" needs 0.5 more and ends at 6.0;
        // "third" began at 0.5, so it needs a full second to 6.5 and then a real one to 7.5.
        Clock.Scale = 0;
        World.RunSeconds(5);
        Clock.Scale = 1;
        World.RunSeconds(5);

        Assert.Equal(["real 1.00", "scaled 6.00", "third 7.50"], _worker.Notes);
    }

    [Fact]
    public void The_first_stretch_runs_at_once_and_next_is_always_a_later_frame()
    {
        World.FrameLength = 0.1;
        // Posted work runs inside the first frame, at 0.10. A wait of zero and a condition already
        // true still cost one frame, and the second EndOfFrame means the end of the next frame,
        // after its other tasks.
        World.Post(() =>
        {
            _worker.StartTask(_worker.NoteAfter("at once"));
            _worker.StartTask(_worker.NoteAfter("zero", Wait.Seconds(0)));
            _worker.StartTask(_worker.NoteAfter("two ends", Wait.EndOfFrame, Wait.EndOfFrame));
            _worker.StartTask(_worker.NoteAfter("end", Wait.EndOfFrame));
            _worker.StartTask(_worker.NoteAfter("step", Wait.FixedStep));
            _worker.StartTask(_worker.NoteAfter("outer", _worker.NoteAfter("inner", Wait.Until(() => true))));
        });

        World.RunFrames(3);

        Assert.Equal(
            ["at once 0.10", "step 0.10", "end 0.10", "zero 0.20", "inner 0.20", "outer 0.20", "two ends 0.20"], _worker.Notes);
    }

    [Fact]
    public void A_task_goes_on_when_work_on_another_thread_has_ended_and_learns_of_its_failure()
    {
        int thread = Environment.CurrentManagedThreadId;
        var works = new SideWork(() => thread = Environment.CurrentManagedThreadId);
        var fails = new SideWork(() => throw new IOException("full"));
        // A failed work does not end the task that waits for it; the exception is read from
        // Failure.
        _worker.StartTask(_worker.NoteAfter("both", works, fails));

        World.RunUntil(() => _worker.Notes.Count > 0);

        Assert.NotEqual(Environment.CurrentManagedThreadId, thread);
        Assert.Equal((null, "full"), (works.Failure, fails.Failure?.Message));
    }

    [Fact]
    public void Tasks_end_by_name_or_by_exception_but_not_by_disabling_and_cannot_start_while_inactive()
    {
        var named = _worker.StartTask("Endless");
        // The exception ends this task before its note. The task that waits for both goes on once
        // Endless is stopped too.
        var failing =
            _worker.StartTask(_worker.NoteAfter("never", Wait.Until(() => throw new InvalidOperationException("boom"))));
        _worker.StartTask(_worker.NoteAfter("after both", named, failing));
        _worker.Enabled = false;
        World.RunFrames(2);
        Assert.False(named.IsDone);

        _worker.StopTask("Endless");
        World.RunFrames(2);
        _worker.SceneObject.Active = false;
        _worker.StartTask(_worker.NoteAfter("refused"));

        Assert.StartsWith("after both", Assert.Single(_worker.Notes));
        AssertLogged("boom");
        AssertLogged("while it is inactive");
    }

    [Fact]
    public void A_series_of_calls_keeps_its_beat_drops_missed_calls_and_goes_on_while_inactive()
    {
        _worker.CallEvery("Tick", 0.1f, 0.1f);
        _worker.SceneObject.Active = false;

        // The frames end at 0.05, 0.12, 0.42, 0.47 and 0.51. The call due at 0.1 comes at 0.12,
        // those due at 0.2, 0.3 and 0.4 shrink to one at 0.42, and the next is due at 0.5.
        foreach (double seconds in new[] { 0.05, 0.07, 0.3, 0.05, 0.04 })
            World.RunFrame(seconds);
        _worker.CancelCalls("Tick");
        World.RunSeconds(1);

        Assert.Equal(["tick 0.12", "tick 0.42", "tick 0.51"], _worker.Notes);
    }

    [Fact]
    public void A_long_frame_is_cut_for_scaled_time_only()
    {
        new SceneObject("A").Add<FrameProbe>();

        World.RunFrame(2);

        Assert.Equal((0.33f, 2f), (Clock.Delta, Clock.UnscaledDelta));
        // Steps follow the cut 0.33 s; the full two seconds would give about six times as many.
        Assert.Equal(16, Probe.Journal.Count(entry => entry == "A.step"));
    }

    [Fact]
    public void No_virtual_time_passes_while_an_answer_from_outside_is_awaited()
    {
        var hold = World.Hold();
        bool wasAnswered = false;
        Task.Delay(30).ContinueWith(_ => World.Post(() => wasAnswered = true));

        // The limit of 0.01 s is shorter than the 30 ms until the answer and is still not reached,
        // as held frames add no virtual time.
        RunUntil(() => wasAnswered, seconds: 0.01);
        Assert.Equal(0, Clock.RealTime);

        hold.Dispose();
        World.RunFrames(60);
        Assert.Equal(1, Clock.RealTime, 6);
    }

    [Fact]
    public void An_answer_is_still_awaited_after_the_machine_was_busy_elsewhere()
    {
        using var hold = World.Hold(0.05);
        World.RunVirtualFrame();
        // Time spent between frames must not use up the hold's 0.05 s, which do run out once
        // frames go on.
        Thread.Sleep(100);

        World.RunVirtualFrame();

        Assert.True(World.IsHeld);
        Assert.True(World.RunUntil(() => !World.IsHeld));
    }

    [Fact]
    public void Frames_with_waiting_tasks_and_calls_allocate_nothing()
    {
        _worker.StartTask("Endless");
        // The interval is shorter than a frame, so a call is due in each one. The five frames
        // before the count take the one-time allocations out of it.
        _worker.CallEvery("Rest", 0, 0.0001f);
        World.RunFrames(5);

        long before = GC.GetAllocatedBytesForCurrentThread();
        World.RunFrames(100);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_resident_is_found_without_allocating_and_made_anew_after_its_end()
    {
        var first = Resident.Of<Worker>();

        long before = GC.GetAllocatedBytesForCurrentThread();
        var again = Resident.Of<Worker>();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        first.SceneObject.DestroyNow();
        // Compares references, so it holds even after the destruction.
        Assert.Same(first, again);
        Assert.True(Resident.Of<Worker>() is { IsDestroyed: false, SceneObject.Scene: null });
    }

    private sealed class Worker : Component
    {
        public List<string> Notes { get; } = [];

        /// <summary>
        /// Without waits, the note is made within StartTask itself.
        /// </summary>
        public IEnumerator NoteAfter(string note, params object[] waits)
        {
            foreach (object wait in waits)
                yield return wait;
            Notes.Add($"{note} {Clock.RealTime:0.00}");
        }

        /// <summary>
        /// Started and stopped by name, as Tick and Rest are called by name, so the strings in the
        /// tests must change with the methods.
        /// </summary>
        private IEnumerator Endless()
        {
            while (true)
                yield return null;
        }

        private void Tick() => Notes.Add($"tick {Clock.RealTime:0.00}");

        private void Rest() { }
    }
}
