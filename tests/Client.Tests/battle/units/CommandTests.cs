/*
 * Checks how a unit's controller, path finder and timers carry out orders. Tests place units with
 * Stand or Walker, give an order straight to the controller or finder, advance the simulated world
 * with RunUntil, RunSeconds or RunFrames, and compare position, action or recorded events. Births
 * must be awaited where a test needs a unit that is ready to act.
 */
namespace Arvenhold.Client.Tests;

public sealed class CommandTests : UnitTest
{
    public CommandTests() => Truce();

    [Fact]
    public void A_unit_walks_round_a_building_at_its_own_speed()
    {
        var (unit, wall) = (Walker(0, 40), Stand(Us, Palisade));
        var goal = new Vector3(0, 0, -40);
        float nearest = float.MaxValue, start = Clock.Time;

        unit.ctrl.RequesMovePosition(goal, ignoreLittle: true);
        RunUntil(() =>
        {
            nearest = Math.Min(nearest, Vector3.Distance(unit.Position, wall.Position));
            return unit.Position.NearlyEquals(goal);
        });

        // The path may graze the wall by 0.5 but must not swing wider than 2.5 radii. Time
        // multiplied by speed gives the distance walked: the straight line from z=40 to z=-40 is
        // 80, so the detour may add at most 12.
        Assert.InRange(nearest, wall.BodyRadius - 0.5f, wall.BodyRadius * 2.5f);
        Assert.InRange((Clock.Time - start) * unit.MoveSpeed, 80, 92);
    }

    [Fact]
    public void A_change_of_speed_after_a_reset_sends_the_unit_nowhere()
    {
        var unit = Walker(0, 40);
        unit.ctrl.ClearTempTarget();

        // The cleared target leaves nothing to resend, so the unit has to stay exactly where it
        // was.
        unit.ctrl.ResendRequestMovePosition();
        World.RunSeconds(1);

        Assert.Equal(new Vector3(0, 0, 40), unit.Position);
    }

    [Fact]
    public void A_path_that_comes_after_the_death_is_ignored()
    {
        var unit = Walker(0, 40);
        unit.ctrl.RequesMovePosition(Vector3.Zero, ignoreLittle: true);

        // The unit dies right after its move request, before any further frame runs, so a path
        // that arrives later must not replace the Dead action with walking.
        Kill(unit, TheirCrystal);
        World.RunSeconds(1);

        Assert.Equal(ActionState.Dead, unit.GetAction());
    }

    [Fact]
    public void Attacks_in_a_row_are_counted_and_those_on_the_fallen_are_dropped()
    {
        var (unit, tower, first, second) = (Stand(Us, Archers), Stand(Us, Watchtower), Stand(Them, Golem), Stand(Them, Golem));
        List<int> counts = [];
        ArmyBaseController.ArmyContinuousAttackSameTarget += (_, _, count) => counts.Add(count);

        foreach (var target in (ArmyBaseModel[])[first, first, first, second])
        {
            // The tower strikes the same targets in step, yet four counts are expected for eight
            // attacks, so the tower's must raise no event. A count starts at 0 and returns to 0
            // when the target changes.
            unit.ctrl.ExcuteSyncAttack([$"{target.Bid}"], unit.Position);
            tower.ctrl.ExcuteSyncAttack([$"{target.Bid}"], tower.Position);
        }

        Kill(first, unit);
        // Neither a fallen target nor an id that is no number may raise a count or replace the
        // second golem as first target.
        unit.ctrl.ExcuteSyncAttack([$"{first.Bid}", "no number"], unit.Position);

        Assert.Equal([0, 1, 2, 0], counts);
        Assert.Same(second, unit.FirstAttackTarget);
    }

    [Fact]
    public void An_imprisoned_unit_is_not_teleported_unless_that_is_asked_for()
    {
        var unit = Stand(Us, Footmen);
        AwaitBirths();
        unit.StatusManager.RequestAddStatus(
            ArmyStatus.CreateEffectMoveStatus(TheirCrystal.ConvertToCasterData(), AffectMoveType.AffectMoveImprisoned, 5, ""),
            true);

        Assert.False(unit.ctrl.Teleport(Vector3.UnitX, isIgnoreImprison: false));
        Assert.True(unit.ctrl.Teleport(Vector3.UnitX, isIgnoreImprison: true));
    }

    [Fact]
    public void A_way_out_is_sought_only_when_a_walker_stands_in_the_way()
    {
        var unit = Stand(Us, Footmen);
        var goal = new Vector3(0, 0, -60);
        // The owl hovers on the very spot where the footmen will stand next, but a flyer bars no
        // walker, so no detour is sought.
        Stand(Us, Owl, 0, -unit.BodyRange);
        Assert.Equal([ArmyNavigator.NoWayOut], ArmyNavigator.FindPathOut(unit, goal, null));

        var blocker = Stand(Them, Footmen, 0, -unit.BodyRange);
        // A blocker passed as the third argument is left out of the search, which then finds
        // nothing to avoid. With null the same unit counts, and the spots offered lie beside or
        // behind the walker rather than ahead.
        Assert.Equal([ArmyNavigator.NoWayOut], ArmyNavigator.FindPathOut(unit, goal, blocker));
        Assert.All(
            ArmyNavigator.FindPathOut(unit, goal, null), spot => Assert.True(spot.Z > -1 && spot != ArmyNavigator.NoWayOut));
    }

    [Fact]
    public void A_blocked_unit_steps_aside_at_the_fifth_check_until_it_gets_a_new_order()
    {
        var unit = Walker(0, 0);
        var finder = unit.SceneObject.Get<ArmyPathFinder>()!;
        finder.RequestMoveByAI(new Vector3(0, 0, -60));
        World.RunFrames(2);
        Stand(Them, Footmen, 0, -unit.BodyRange);

        for (int check = 1; check <= 5; check++)
        {
            // Four checks in a row without progress are tolerated and the fifth marks the unit as
            // blocked. A new move request clears that state at once.
            finder.UpdateBlockCheck(null);
            Assert.Equal(check == 5, finder.IsBlocked);
        }

        finder.RequestMoveByAI(Vector3.Zero);
        Assert.False(finder.IsBlocked);
    }

    [Fact]
    public void The_smooth_follower_goes_round_a_building_and_stops_at_its_target()
    {
        var wall = Stand(Us, Palisade);
        var follower = new SceneObject("Cart").Add<ArmyPathAI>();
        follower.Transform.Position = new Vector3(1, 0, 25);
        follower.speed = 10;
        follower.TargetPosition = new Vector3(0, 0, -25);

        RunUntil(() =>
        {
            Assert.True(Vector3.Distance(follower.Transform.Position, wall.Position) > wall.BodyRadius - 2);
            return follower.TargetReached;
        });

        Assert.InRange(Vector3.Distance(follower.Transform.Position, follower.TargetPosition), 0, 0.2f);
    }

    [Fact]
    public void Each_of_two_clocks_on_a_unit_keeps_its_own_time()
    {
        var unit = Stand(Us, Footmen);
        float start = Clock.Time;
        List<float> rings = [];
        foreach (float seconds in (float[])[2, 4])
            unit.ctrl.StartEventTimerCount(seconds, () => rings.Add(Clock.Time - start));

        World.RunSeconds(5);

        // Rings are rounded because a timer can fire only on a frame, slightly after its due time.
        // Had the second timer replaced the first, one ring would be missing.
        Assert.Equal([2, 4], rings.Select(ring => MathF.Round(ring)));
    }

    /// <summary>A unit with an AI, so that it may send moves, but one that decides nothing.</summary>
    private ArmyBaseModel Walker(float x, float z)
    {
        var unit = Stand(Us, Footmen, x, z);
        AwaitBirths();
        // ReInitAI has to come first, since the AI it sets up is the one that is then disabled.
        unit.ctrl.ReInitAI(AiType.ExAIOfArmy);
        unit.baseAI!.Enabled = false;
        return unit;
    }
}
