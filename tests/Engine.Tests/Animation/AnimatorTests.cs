/*
 * Plays states of the battle unit's graph on a small unit and watches the calls that clip events
 * make on its EventListener and the position of its Arm. The constructor gives the animator its
 * own copy of the graph, and SetClip puts clips written as text into the slots of that copy. A
 * test then plays a state and runs frames, often long ones, so that several events fall into one
 * step. The listener's Hit action lets a test interfere in the middle of such a step.
 */
namespace Arvenhold.Tests;

public class AnimatorTests : WorldTest
{
    private const string UnitGraph = "BuildOut/ArmyAnimator/AnimCtrlOfBattleUnit_Override.overrideController";
    private const string Swing = "position Arm\n 0 0,0,0\n 0.5 10,0,0\nevent 0.25 OnHit";

    private readonly Animator _animator;
    private readonly EventListener _listener;
    private readonly Transform _arm;

    public AnimatorTests()
    {
        var unit = new SceneObject("Unit");
        _arm = new SceneObject("Arm", unit.Transform).Transform;
        _animator = unit.Add<Animator>();
        _animator.Graph = Assets.Load<AnimatorGraph>(UnitGraph)!.Copy();
        _listener = unit.Add<EventListener>();
    }

    [Fact]
    public void In_frames_longer_than_the_clip_each_attack_hits_exactly_once()
    {
        // A frame covers 0.3 times 2, or 0.6 seconds, more than the 0.5 of the clip, so both
        // events and the return to Idle fall into one step.
        World.FrameLength = 0.3;
        Clock.Scale = 2;
        SetClip("attack", Swing + "\nevent 0.5 OnNote end");

        for (int attack = 0; attack < 3; attack++)
        {
            _animator.Play("Attack");
            RunUntil(() => _animator.State == "Idle", 1);
        }

        Assert.Equal(["hit", "end", "hit", "end", "hit", "end"], _listener.Calls);
    }

    [Fact]
    public void An_attack_without_a_clip_still_hits_and_ends_and_other_units_hear_nothing_of_it()
    {
        // The event's time of 7 lies far beyond the second that is run, and still it must be heard
        // once before the state goes back to Idle.
        _animator.Graph!.GetClip("attack")!.AddEvent(7, "OnHit");

        _animator.Play("Attack");
        World.RunSeconds(1);

        Assert.Equal(["hit"], _listener.Calls);
        Assert.Equal("Idle", _animator.State);
        // The loaded graph has no event, so Copy must also separate the clips and not just the
        // slots.
        Assert.Empty(Assets.Load<AnimatorGraph>(UnitGraph)!.GetClip("attack")!.Events);
    }

    /// <summary>
    /// The frames are shorter than the clip, as long as it, and two and a half times as long, so a
    /// step may hold part of a pass or several passes.
    /// </summary>
    [Theory]
    [InlineData(0.01)]
    [InlineData(0.125)]
    [InlineData(0.3125)]
    public void A_loop_fires_every_event_of_every_pass_in_order(double frameLength)
    {
        World.FrameLength = frameLength;
        // The events are written out of order on purpose: they must fire by time, and c at the end
        // of a pass comes before a at the start of the next.
        SetClip("move", "length 0.125\nevent 0.125 OnNote c\nevent 0 OnNote a\nevent 0.05 OnNote b");

        _animator.Play("Move");
        RunUntil(() => _animator.NormalizedTime > 4.5f);

        // Four and a half passes give four times abc and then a and b, as b lies at 0.4 of a pass.
        // Long frames overshoot that point, so only the start is compared.
        Assert.StartsWith("abcabcabcabcab", string.Concat(_listener.Calls));
    }

    [Fact]
    public void A_handler_that_switches_the_state_ends_the_old_clips_step()
    {
        // One step of 0.3 spans both events, so the first handler runs while the second event is
        // still due in the same step.
        World.FrameLength = 0.3;
        SetClip("attack", "event 0.1 OnHit\nevent 0.2 OnNote late");
        _listener.Hit = () => _animator.Play("Dead");

        _animator.Play("Attack");
        World.RunSeconds(3);

        Assert.Equal(["hit"], _listener.Calls);
        Assert.Equal("Dead", _animator.State);
    }

    [Fact]
    public void Playing_poses_at_once_fires_nothing_and_the_next_state_restores_the_rest_pose()
    {
        // This becomes the rest pose and must be set before the first clip moves the arm; the last
        // check expects it back.
        _arm.LocalPosition = new(1, 1, 1);
        SetClip("attack", Swing);

        // Half of the 0.5 second clip is 0.25, where x is 5. The hit event lies at this very time
        // and still must not fire from Play.
        _animator.Play("Attack", 0.5f);
        Assert.Equal(new Vector3(5, 0, 0), _arm.LocalPosition);
        Assert.Empty(_listener.Calls);

        _animator.Play("Idle");
        Assert.Equal(Vector3.One, _arm.LocalPosition);
    }

    /// <summary>
    /// Six frames make 0.1 of a pass at plain speed. Move triples that through SpeedRun and Attack
    /// doubles it through SpeedAtk, while Idle heeds only Speed. A time scale of 0 stops the
    /// animator unless it is unscaled.
    /// </summary>
    [Theory]
    [InlineData("Move", 1, 1, false, 0.3f)]
    [InlineData("Attack", 1, 1, false, 0.2f)]
    [InlineData("Idle", 2, 1, false, 0.2f)]
    [InlineData("Idle", 0, 1, false, 0)]
    [InlineData("Idle", 1, 0, false, 0)]
    [InlineData("Idle", 1, 0, true, 0.1f)]
    public void Speeds_multiply(string state, float speed, float timeScale, bool isUnscaled, float passes)
    {
        _animator.SetSpeedFactor("SpeedRun", 3);
        _animator.SetSpeedFactor("SpeedAtk", 2);
        _animator.Speed = speed;
        _animator.IsUnscaled = isUnscaled;
        Clock.Scale = timeScale;

        _animator.Play(state);
        World.RunFrames(6);

        Assert.Equal(passes, _animator.NormalizedTime, 1e-4f);
    }

    [Fact]
    public void Disabling_freezes_but_a_new_activation_starts_the_default_state()
    {
        _animator.Play("Dead", 0.9f);
        _animator.Enabled = false;
        World.RunSeconds(1);
        _animator.Enabled = true;
        // Enabled keeps both the state and the position within it, whereas switching the object
        // off and on, as below, starts again at Build.
        Assert.Equal(("Dead", 0.9f), (_animator.State, _animator.NormalizedTime));

        _animator.SceneObject.Active = false;
        _animator.SceneObject.Active = true;
        Assert.Equal(("Build", 0), (_animator.State, _animator.NormalizedTime));
    }

    [Fact]
    public void A_handler_may_destroy_the_unit()
    {
        World.FrameLength = 0.3;
        SetClip("attack", "event 0.1 OnHit\nevent 0.2 OnNote late");
        // The unit goes in the middle of a step: the late event must not be called, and the frames
        // after it must run without the unit.
        _listener.Hit = _animator.SceneObject.DestroyNow;

        _animator.Play("Attack");
        World.RunFrames(3);

        Assert.Equal(["hit"], _listener.Calls);
    }

    [Fact]
    public void A_clip_without_a_file_of_its_own_is_found_in_the_model_beside_it()
    {
        var model = SharpGLTF.Schema2.ModelRoot.CreateModel();
        var keys = new Dictionary<float, Vector3> { [0] = Vector3.Zero, [1] = new(0, 4, 0) };
        model.CreateAnimation("attack").CreateTranslationChannel(model.UseScene(0).CreateNode("Arm"), keys);
        // The folder gets only the model, so attack.anim has to be found as the animation of that
        // name inside it.
        model.SaveGLB(DataFolder.PathOf("knight/knight.glb"));
        Assets.Mount(DataPath);

        _animator.Graph!.SetClip("attack", Assets.Load<AnimationClip>("knight/attack.anim")!);
        _animator.Play("Attack", 0.5f);

        // Half-way through the one second clip y is 2 of 4.
        Assert.Equal(new Vector3(0, 2, 0), _arm.LocalPosition);
        Assert.Null(Assets.Load<AnimationClip>("knight/attack_max.anim"));
    }

    [Fact]
    public void Animating_allocates_nothing()
    {
        SetClip("idle", "position Arm\n 0 0,0,0\n 0.5 10,0,0\nrotation Arm\n 0 0,0,0\n 0.5 0,90,0");
        _animator.Play("Idle");
        // The first second takes the allocations that happen only once, such as those of the first
        // pass, so that the count below covers steady playing.
        World.RunSeconds(1);

        long before = GC.GetAllocatedBytesForCurrentThread();
        World.RunSeconds(1);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The slot's name also serves as the name of the parsed clip.
    /// </summary>
    private void SetClip(string slot, string text) => _animator.Graph!.SetClip(slot, ClipText.Parse(slot, text));
}

/// <summary>
/// Records the calls of clip events, which reach its private methods by the names written in the
/// clip.
/// </summary>
internal sealed class EventListener : Component
{
    public List<string> Calls { get; } = [];

    public Action? Hit { get; set; }

    private void OnHit()
    {
        // The call is noted before Hit runs, so it counts even if the action switches the state or
        // destroys the unit.
        Calls.Add("hit");
        Hit?.Invoke();
    }

    /// <summary>
    /// Receives the text that follows the method's name in the event line, such as "late".
    /// </summary>
    private void OnNote(string text) => Calls.Add(text);
}
