/*
 * Checks the smaller services around the field: coordinates, hit rolls, pausing, the warning light
 * and the question of whose camp a unit stands in. The first three are called directly without a
 * fight, the other two need one because they look at the camps of a loaded arena.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class FieldServiceTests : BattleTest
{
    /// <summary>
    /// The point (13, 26) is (2, 4) for the local side and (-2, -4) for the opponent. Height plays
    /// no part.
    /// </summary>
    [Theory]
    [InlineData(13, 26, CardFaction.Local, 2, 4)]
    [InlineData(13, 26, CardFaction.Opponent, -2, -4)]
    [InlineData(9, 15, CardFaction.Local, 2, 2)]
    public void A_position_has_the_nearest_coordinate_which_the_opponent_sees_mirrored(
        float x, float z, CardFaction faction, int column, int row) =>
        Assert.Equal(new Vector2(column, row), BattleFieldModel.PostionToCoordinary(new Vector3(x, 5, z), faction));

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.9f, 0)]
    [InlineData(1, 1)]
    [InlineData(37.8f, 37)]
    [InlineData(99, 99)]
    [InlineData(150, 100)]
    public void Any_hundred_rolls_in_a_row_hit_as_often_as_the_rate_says(float rate, int hits)
    {
        BattleRandom.Initialize();
        BattleRandom.ClearRandomCount();
        // These rolls shift the start, so the hundred counted below do not begin with the first
        // roll after the reset. Fractions of a rate are dropped, 37.8 giving 37 hits, and 150
        // counts as 100.
        for (int roll = 0; roll < 17; roll++)
            BattleRandom.IsHitByRate(rate);

        Assert.Equal(hits, Enumerable.Range(0, 100).Count(_ => BattleRandom.IsHitByRate(rate)));
    }

    [Fact]
    public void The_battle_stands_until_the_last_pause_is_lifted_and_then_goes_on_as_fast_as_before()
    {
        var pace = BattleTimeScaleManager.inst;
        pace.SetTimeScale(2);

        pace.PauseByTag("guide", true);
        pace.PauseByTag("replay", true);
        pace.PauseByTag("guide", false);
        // One of two tags is lifted, and the other still holds the clock at 0.
        Assert.Equal(0, Clock.Scale);

        pace.PauseByTag("replay", false);
        // The pace set before the pauses has to return, not the normal pace of 1.
        Assert.Equal(2, Clock.Scale);
    }

    [Fact]
    public void The_warning_lights_the_own_camp_once()
    {
        Fight();

        Field.ShowWarningIndicator();

        var frame = App.inst.defaultAreaIndicatorsPanel.GetInChildren<AlphaGroup>()!;
        RunUntil(() => frame.Alpha > 0.9f, 0.6);
        Assert.True(Field.GridManager.IsInArea(AreaName.LocalCampArea, frame.Transform.Position));
        // The light must go out and is not lit a second time within this span.
        RunUntil(() => frame.Alpha == 0, 0.5);
    }

    [Fact]
    public void Camps_are_told_from_the_side_of_whoever_asks()
    {
        Fight(new Sparring { Theirs = [401] });
        Assert.False(Field.IsAnyOneInMyLocalCampArea(Us.Pid));

        var imps = Put(Them, 401, 0, 100);

        Assert.True(Field.IsAnyOneInMyLocalCampArea(Us.Pid));
        // The imps have not moved, but for their own player this ground is the enemy's camp.
        Assert.False(Field.IsAnyOneInMyLocalCampArea(Them.Pid));
        Assert.Equal(imps, Field.GetArmiesInMyCampArea(Them.Pid, CardFaction.Local, CardFaction.Opponent, CardType.Undefined));
    }
}
