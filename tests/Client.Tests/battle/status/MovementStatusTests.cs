/*
 * Checks, in a simulated battle, what statuses that hold or move a unit do to its position, its
 * fighting and its life. A typical test places dummies, builds the affect with Move, hands it over
 * with Give and lets the world's clock run before it looks at the unit. IsMoved tells whether such
 * a status is still on. Time passes only when a test runs the world, so an assertion straight
 * after Give or Hurt sees the immediate effect.
 */
namespace Arvenhold.Client.Tests;

public sealed class MovementStatusTests : DrillTest
{
    private static SkillAffect Move(AffectMoveType kind, float seconds = 1, string parameter = "0") =>
        new() { statusMoveType = kind, duration = seconds, affectParam = parameter, statusExtParam = "0" };

    private static bool IsMoved(ArmyBaseModel unit) => unit.StatusManager.IsInAffectMove(AffectMoveType.Any);

    [Theory]
    [InlineData(AffectMoveType.AffectMoveFreeze)]
    [InlineData(AffectMoveType.AffectMoveDizziness)]
    [InlineData(AffectMoveType.AffectMoveDreaming)]
    [InlineData(AffectMoveType.AffectMoveImprisoned)]
    public void A_held_unit_stands_for_the_time_and_then_marches_on(AffectMoveType hold)
    {
        var unit = Wake(Dummy(Us, 0, 40));
        World.RunSeconds(0.5);
        Give(unit, Move(hold, 2));
        var place = unit.Position;

        // At 1.9 s the hold of 2 s is still on. The next 1.1 s leave about one second of marching,
        // which at a speed of 20 is some 20 units towards lower Z.
        World.RunSeconds(1.9);
        Assert.Equal(place, unit.Position);
        World.RunSeconds(1.1);
        Assert.False(IsMoved(unit));
        Assert.InRange(place.Z - unit.Position.Z, 16, 21);
    }

    [Theory]
    [InlineData(AffectMoveType.AffectMoveImprisoned, true)]
    [InlineData(AffectMoveType.AffectMoveDizziness, false)]
    public void Only_a_rooted_unit_fights_on_and_its_roots_still_end(AffectMoveType hold, bool fights)
    {
        var (unit, enemy) = (Dummy(Us, 0, 0), Dummy(Them, 0, -10));
        Give(Wake(unit), Move(hold, 2));

        World.RunSeconds(1.9);
        // The enemy, 10 units away, starts with 1000 life, so anything less means that the held
        // unit has struck.
        Assert.Equal((fights, true), (enemy.Hp < 1000, unit.view.IsInEffectMove));
        RunUntil(() => !IsMoved(unit), 0.3);
    }

    [Fact]
    public void A_blow_wakes_a_sleeper()
    {
        var unit = Dummy(Us, 0, 0);
        Give(unit, Move(AffectMoveType.AffectMoveDreaming, 10));
        Hurt(unit, 1);

        Assert.False(IsMoved(unit));
    }

    [Fact]
    public void A_played_unit_waits_out_its_deploy_time_unless_it_is_hurt_or_the_camp_is_invaded()
    {
        // The cases share one world and nothing is cleared between them, so the enemy placed by
        // the third would still stand there for any case added after it.
        foreach (var (disturb, waits) in new (Action<ArmyBaseModel>, bool)[]
        {
            (_ => { }, true), (unit => Hurt(unit, 1), false), (_ => Dummy(Them, 70, 140), false),
        })
        {
            var unit = Play(Us, 0, 60, card => (card.DeployTime, card.NeedDeployByPlay) = (6, true));
            RunUntil(() => unit.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveDeploy));
            disturb(unit);
            World.RunSeconds(1);
            Assert.Equal(waits, IsMoved(unit));
            // One second of the six has gone, so 5.1 more suffice for the undisturbed unit; for
            // the others the condition holds already.
            RunUntil(() => !IsMoved(unit), 5.1);
        }
    }

    [Fact]
    public void A_knock_back_takes_a_second_for_its_fifty_units_and_replaces_a_freeze()
    {
        var (unit, caster) = (Dummy(Us, 0, 0), Dummy(Them, -10, 0));
        Give(unit, Move(AffectMoveType.AffectMoveFreeze, 10));
        Give(unit, Move(AffectMoveType.AffectMoveKnocked), caster);

        World.RunSeconds(0.5);
        Assert.Equal(25, unit.Position.X, 1.5);
        World.RunSeconds(0.6);
        // The caster stands at X -10, so the push goes towards positive X. No movement status is
        // left after 1.1 s although the freeze had 10 s to run, so it was replaced and does not
        // come back.
        Assert.Equal((new Vector3(50, 0, 0), false), (unit.Position, IsMoved(unit)));
    }

    [Fact]
    public void A_unit_that_is_knocked_back_waits_a_full_cooldown_for_its_next_blow()
    {
        // The thrower at X -70 pushes the unit from X 0 to 50, which leaves it 8 units from the
        // enemy. Without the push nobody would be near enough to show when the next blow falls.
        var (unit, enemy, thrower) = (Dummy(Us, 0, 0), Dummy(Them, 50, -8), Dummy(Them, -70, 0));
        Set(unit, AttributeType.Agile, 0.5f);
        Give(Wake(unit), Move(AffectMoveType.AffectMoveFreeze, 3));
        World.RunSeconds(2.5);
        Give(unit, Move(AffectMoveType.AffectMoveKnocked), thrower);

        World.RunSeconds(1.9);
        Assert.Equal(1000, enemy.Hp);
        RunUntil(() => enemy.Hp < 1000, 1);
    }

    [Fact]
    public void A_place_from_the_other_team_is_mirrored()
    {
        var unit = Dummy(Us, 0, 0);
        // The status is built by hand because its target place must be in the custom data before
        // it is added. That text holds the team whose view the place is in, then x;y;z. For team
        // two, 20;0;-30 becomes -20, 0, 30 here: X and Z change sign.
        var status = ArmyStatus.CreateSkillAffectStatus(unit.ConvertToCasterData(), Move(AffectMoveType.AffectMovePull));
        status.globalId = ArmyStatusManager.GetNewGlobalId();
        status.SetCustomData(StatusExtParamType.ForEffectMove, $"{(int)BattleTeam.Two}#20;0;-30");

        unit.StatusManager.OnSyncAddStatus(status);
        World.RunSeconds(0.5);

        Assert.Equal(new Vector3(-20, 0, 30), unit.Position);
    }

    [Fact]
    public void A_pull_ends_before_its_caster_or_at_once_when_that_is_dead()
    {
        var (unit, caster) = (Dummy(Us, 0, 40), Dummy(Them, 0, -20));
        Give(unit, Move(AffectMoveType.AffectMovePull), caster);
        RunUntil(() => !IsMoved(unit), 1);
        // The pull starts 60 units away and stops at the caster's body range, not on its position.
        Assert.Equal(caster.BodyRange, Distance(unit, caster), 0.05);

        Hurt(caster, 5000);
        Give(unit, Move(AffectMoveType.AffectMovePull), caster);
        Assert.False(IsMoved(unit));
    }

    [Fact]
    public void A_frightened_unit_runs_about_near_its_place()
    {
        var unit = Dummy(Us, 0, 0);
        Give(unit, Move(AffectMoveType.AffectMoveFear, 3));
        float way = 0;
        for (var last = unit.Position; IsMoved(unit); last = unit.Position)
        {
            World.RunSeconds(0.02);
            // Short steps add up the path itself, since the distance from the start stays within
            // about 10. Three seconds at a speed of 20 give about 60 units. A fear that never took
            // hold would leave the sum at 0 and fail below.
            way += Vector3.Distance(last, unit.Position);
            Assert.InRange(unit.Position.Length(), 0, 10.1);
        }

        Assert.InRange(way, 50, 61);
    }

    [Fact]
    public void A_charge_takes_back_only_the_speed_that_it_added()
    {
        var unit = Dummy(Us, 0, 100);
        Give(unit, Move(AffectMoveType.AffectMoveInCharge, 1, "1,0,0"));
        Give(unit, Change(AttributeType.MoveSpeed, AttributeChangeType.Sub, 5, 4));

        RunUntil(() => !IsMoved(unit), 2.5);
        // The slowing by 5 comes during the charge and outlasts it. Restoring a speed remembered
        // from the start would show 20 here; taking back only the added part shows 15.
        Assert.Equal((0, 15), (Distance(unit, ArmyHelper.GetEnemyBoss(unit.Faction)!), unit.MoveSpeed));
        World.RunSeconds(3);
        Assert.Equal(20, unit.MoveSpeed);
    }

    [Fact]
    public void A_charge_at_the_own_boss_can_take_its_place_without_ending_the_battle()
    {
        // The old boss is fetched before the charge, because afterwards the same call returns the
        // unit that took its place.
        var (unit, oldBoss) = (Dummy(Us, 0, 60), ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        Give(unit, Move(AffectMoveType.AffectMoveInCharge, 1, "0,1,0"));

        RunUntil(() => oldBoss.IsDead, 2);
        World.RunSeconds(1);

        Assert.Same(unit, ArmyHelper.GetFriendBoss(CardFaction.Local));
        Assert.IsType<ExAIBoss>(unit.baseAI);
        Assert.True(Field.IsFighting);
    }

    [Fact]
    public void A_storm_carries_the_unit_until_it_is_removed_and_then_drops_it()
    {
        var unit = Dummy(Us, 10, 0);
        Give(unit, Move(AffectMoveType.AffectMoveStorm, 1, "70"), place: "1#0;0;0");
        World.RunSeconds(2);
        Assert.True(unit.Position.Y > 3);

        unit.StatusManager.OnSyncForceRemoveAllStatus();
        // The storm's 70 damage shows once it is removed: 1000 becomes 930. The second storm is
        // given no place, so it neither lifts nor harms the unit.
        Assert.Equal((0, 930), (unit.Position.Y, unit.Hp));

        Give(unit, Move(AffectMoveType.AffectMoveStorm, 1, "70"));
        Assert.Equal((false, 930), (IsMoved(unit), unit.Hp));
    }

    [Fact]
    public void A_black_hole_kills_the_unit_and_heals_the_casters_boss()
    {
        var (unit, caster, boss) = (Dummy(Them, 0, 0), Dummy(Us, 30, 0), ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        Set(boss, AttributeType.Hp, 1000);

        Give(unit, Move(AffectMoveType.AffectMoveBlackHole, 1, "200"), caster, "1#0;0;5");
        World.RunSeconds(1.2);

        // The parameter of 200 goes to the boss of the caster's side, from 1000 to 1200.
        Assert.Equal((true, 1200), (unit.IsDead, boss.Hp));
    }

    [Fact]
    public void A_devoured_unit_is_out_of_reach_until_its_devourer_falls()
    {
        var (unit, caster) = (Dummy(Them, 0, 0), Dummy(Us, 10, 0));
        Give(unit, Move(AffectMoveType.AffectMoveDevour), caster);
        World.RunSeconds(2);
        // Two seconds have passed with a duration of 1, so it is the caster's death that ends this
        // status, not the clock.
        Assert.True(unit is { IsInvisible: true, IsImmuneSkillWithOutDispel: true });

        Hurt(caster, 5000);
        World.RunSeconds(0.1);
        Assert.True(unit is { IsInvisible: false, IsImmuneSkillWithOutDispel: false });
    }

    [Fact]
    public void A_unit_sent_home_heals_its_boss_and_hushes_the_music_without_switching_it_off()
    {
        var (unit, boss) = (Dummy(Us, 0, 60), ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        Set(boss, AttributeType.Hp, 1000);

        Give(unit, Move(AffectMoveType.AffectMovePeaceGoHome, 5, "150,2"));
        Assert.False(AudioManager.enableBGM);
        // Playing is stopped through enableBGM while the player's mute setting stays as it was, so
        // the music can return when the unit is gone.
        Assert.False(Tunora.TnSettings.GetMute(Tunora.AudioGroupTag.BGM, false));
        World.RunSeconds(3);

        Assert.Equal((true, 1150, true), (unit.IsDestroyed, boss.Hp, AudioManager.enableBGM));
    }

    [Fact]
    public void A_unit_that_is_killed_on_its_way_home_never_gets_there()
    {
        var (unit, boss, pile) = (Dummy(Us, 0, 60), ArmyHelper.GetFriendBoss(CardFaction.Local)!, Us.StackCards.Count);
        Set(boss, AttributeType.Hp, 1000);
        Give(unit, Move(AffectMoveType.AffectMovePeaceGoHome, 5, "150,2"));
        World.RunSeconds(0.3);

        Hurt(unit, 5000);
        World.RunSeconds(2);

        // Death on the way cancels the whole homecoming: the boss gets no 150 life and no card is
        // added to the pile.
        Assert.Equal((false, 1000, pile), (unit.IsDestroyed, boss.Hp, Us.StackCards.Count));
    }
}
