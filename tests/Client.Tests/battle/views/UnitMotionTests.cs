/*
 * Drives single units through synchronised moves and actions and checks where they are after a
 * known stretch of simulated time. Each test takes an idle unit at the origin from Dummy, gives it
 * a timetable in server milliseconds through Walk, runs the world and compares the position with
 * the share of the period that has passed. Tolerances allow for frame steps, while arrivals are
 * compared exactly because a finished walk must end on its target. The last tests turn to the
 * effect anchor, the moment of a blow, building time and missing clips.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class UnitMotionTests : UnitViewTest
{
    private static long Now => BattleNet.inst.ServerTime;

    /// <summary>
    /// Sets the action before sending the move, since a unit only advances along its timetable
    /// while its action is Move; begin and end are server times and may lie in the past.
    /// </summary>
    private static void Walk(ArmyBaseModel unit, float distance, long begin, long end)
    {
        unit.SetAction(ActionState.Move);
        unit.view.OnSyncBeginMove(Vector3.Zero, new Vector3(distance, 0, 0), begin, end);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(21)]
    [InlineData(50)]
    public void A_stretch_of_any_length_is_walked_evenly_and_ends_on_time(float distance)
    {
        var unit = Dummy(Us);
        Walk(unit, distance, Now, Now + 2000);

        World.RunSeconds(1);
        Assert.Equal(0.5f, unit.Position.X / distance, 0.04f);
        // Ends 2.06 s after a start that allowed 2 s, so the walk is over by a few frames at most.
        World.RunSeconds(1.06);
        Assert.Equal((distance, false), (unit.Position.X, unit.view.IsInNormalMove));
    }

    [Fact]
    public void A_late_move_catches_up_within_its_period_and_one_that_is_over_jumps()
    {
        var unit = Dummy(Us);
        // The period is 3000 ms with 600 already gone; 0.4 s later 1000 of 3000 ms have passed, so
        // the unit belongs at 60 / 3 = 20.
        Walk(unit, 60, Now - 600, Now + 2400);
        World.RunSeconds(0.4);
        Assert.Equal(20, unit.Position.X, 1f);

        Walk(unit, 70, Now - 900, Now - 1);
        World.RunSeconds(0.05);
        Assert.Equal(70, unit.Position.X);
    }

    [Fact]
    public void Who_follows_another_client_sees_a_late_move_walked_and_not_leapt()
    {
        var unit = Dummy(Us);
        GiveAuthorityTo(Them);
        World.RunFrames();
        // Only 10 ms of the period are left, yet after 0.12 s the unit must be about halfway and
        // after 0.28 s there: a late move is spread over roughly a quarter of a second instead of
        // ending at once.
        Walk(unit, 10, Now - 600, Now + 10);

        World.RunSeconds(0.12);
        Assert.Equal(5, unit.Position.X, 1f);
        World.RunSeconds(0.16);
        Assert.Equal((10, false), (unit.Position.X, unit.view.IsInNormalMove));
    }

    [Fact]
    public void A_held_unit_stands_in_the_way_and_then_keeps_its_time_table()
    {
        var unit = Dummy(Us);
        Walk(unit, 40, Now, Now + 2000);
        unit.SetAction(ActionState.Idle);
        World.RunSeconds(0.7);
        Assert.Equal((0f, true), (unit.Position.X, unit.SceneObject.Get<NavigationCut>()!.Enabled));

        unit.SetAction(ActionState.Move);
        // Time spent held still counts: 0.7 + 0.8 = 1.5 s of 2 s puts the unit at 40 * 0.75 = 30,
        // so it has to make up the lost ground.
        World.RunSeconds(0.8);
        Assert.Equal(30, unit.Position.X, 1.5f);
        Assert.False(unit.SceneObject.Get<NavigationCut>()!.Enabled);
    }

    [Fact]
    public void Nobody_gets_ahead_while_the_battle_stands_still()
    {
        var unit = Dummy(Us);
        Walk(unit, 40, Now, Now + 2000);
        World.RunSeconds(0.5);
        BattleTimeScaleManager.inst.PauseByTag("talk", true);
        World.RunSeconds(30);
        BattleTimeScaleManager.inst.PauseByTag("talk", false);

        // The 30 s pause must not count, which leaves 0.5 + 0.5 = 1 s of 2 s, or 20 of 40.
        World.RunSeconds(0.5);
        Assert.Equal(20, unit.Position.X, 1.5f);
    }

    [Fact]
    public void A_machine_that_slept_finds_the_fight_where_it_left_it()
    {
        var unit = Dummy(Us);
        Walk(unit, 40, Now, Now + 2000);
        World.RunSeconds(0.5);
        float fought = BattleFieldController.DurationTime;

        World.RunFrame(40);

        World.RunSeconds(1.1);
        // 38.6 of 40 is 1.93 s of walking. The runs before and after give 1.6 s, so the single 40
        // s frame counts for only about a third of a second.
        Assert.Equal(38.6f, unit.Position.X, 1.5f);
        Assert.InRange(BattleFieldController.DurationTime - fought, 0, 3);
    }

    [Fact]
    public void A_correction_ends_the_walk_and_closes_its_gap_in_half_a_second()
    {
        var unit = Dummy(Us);
        Walk(unit, 40, Now, Now + 2000);
        unit.view.OnSyncAmendMove(new Vector3(0, 0, 5));

        World.RunSeconds(0.25);
        Assert.Equal(2.5f, unit.Position.Z, 0.3f);
        World.RunSeconds(0.3);
        Assert.Equal((new Vector3(0, 0, 5), false), (unit.Position, unit.view.IsInAmendMove));
    }

    [Fact]
    public void Effects_follow_a_units_place_and_heading_but_not_its_size()
    {
        var unit = Dummy(Them);
        // The target lies 30 up, but the expected heading is flat along X, so height plays no part
        // in the turn.
        unit.view.RotateToPosition(unit.Position, new Vector3(10, 30, 0));
        unit.Position = new Vector3(3, 0, 4);
        World.RunSeconds(0.15);

        var anchor = unit.view.Anchor;
        Assert.Equal((new Vector3(3, 0, 4), Vector3.One), (anchor.Position, anchor.WorldScale));
        Assert.Equal(1, anchor.Forward.X, 0.001f);
        Assert.Equal(1, unit.Transform.Forward.X, 0.001f);
    }

    /// <summary>
    /// Agile 2 brings the blow forward to 0.225 s, while 0.5 leaves it at 0.45 s. The checks fall
    /// 0.04 s before and 0.02 s after that moment.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.45)]
    [InlineData(2f, 0.225)]
    public void A_blow_leaves_at_its_time_in_the_clip_which_is_hurried_but_never_slowed(float agile, double seconds)
    {
        var (unit, target) = (Dummy(Us), Dummy(Them));
        Sparring.Set(unit, AttributeType.Agile, agile);
        unit.AttackTargets = [target];
        unit.SetAction(ActionState.Attack);

        World.RunSeconds(seconds - 0.04);
        Assert.Null(SceneObject.Find("AttackEffect_" + unit.Name));
        World.RunSeconds(0.06);
        // The effect may already have reached the target and gone, so lost health also proves the
        // blow.
        Assert.True(SceneObject.Find("AttackEffect_" + unit.Name) != null || target.Hp < target.MaxHp);
        // The clip holds no events, so the time of the blow cannot come from the clip itself.
        Assert.Empty(ZrResources.Load<AnimationClip>("BuildOut/ArmyAnimator/auto/aldith/attack.anim")!.Events);
    }

    [Fact]
    public void A_building_is_built_for_its_time_before_it_stands()
    {
        var tower = Put(Us, Watchtower, 0, 40)[0];
        World.RunSeconds(1.7);
        Assert.True(tower.view.IsPlayingForState(ActionState.Build));
        World.RunSeconds(1);
        Assert.True(tower.IsBorn);
    }

    [Theory]
    [InlineData("aldith/idle_max", false, AnimClipLoadState.LoadNormal)]
    [InlineData("aldith/idle_max", true, AnimClipLoadState.LoadEmpty)]
    [InlineData("aldith/", false, AnimClipLoadState.LoadEmpty)]
    [InlineData(null, false, AnimClipLoadState.None)]
    public void A_missing_clip_falls_back_and_the_actions_still_advance(string? clip, bool ignoreSmallAnim,
        AnimClipLoadState state)
    {
        var animator = new SceneObject().Add<ArmyAnimator>();
        var clips = new ArmyAnimPreloadInfo { ClipPaths = { [ActionState.Birth] = clip == null
            ? null : "BuildOut/ArmyAnimator/auto/" + clip } };
        animator.Init(clips, null, null, ignoreSmallAnim);
        animator.Play(ActionState.Birth);
        World.RunFrames(2);

        Assert.Equal(state, animator.GetClipLoadState(ActionState.Birth));
        Assert.Equal(state != AnimClipLoadState.LoadNormal, animator.IsBorn);
    }
}
