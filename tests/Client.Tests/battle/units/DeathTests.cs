/*
 * Covers what follows when a unit's life ends: credit for the killer, removal of the body, second
 * lives, the end of the battle and the end of a formation. The constructor listens to ArmyDead and
 * BattleStop, and the tests compare these records with the lists of living and dead units. Much
 * depends on time, since a unit with a second life rises within a second while an ordinary body
 * stays for five.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class DeathTests : UnitTest
{
    private const int Hale = 115;

    private readonly List<ArmyBaseModel> _announced = [];
    /// <summary>
    /// None means that the battle has not stopped, so tests can wait for it to change or check that
    /// it did not.
    /// </summary>
    private BattleResult _result = BattleResult.None;

    public DeathTests()
    {
        Truce(Hale);
        ArmyBaseController.ArmyDead += (victim, _, _) => _announced.Add(victim);
        BattleFieldEventController.BattleStop += (result, _, _) => _result = result;
    }

    [Fact]
    public void The_fallen_are_credited_filed_as_dead_and_gone_after_five_seconds()
    {
        var (killer, victim) = (Stand(Us, Aldith), Stand(Them, Footmen));
        // The killer falls first on purpose: a unit already dead must still be credited with a
        // later kill.
        Kill(killer, TheirCrystal);
        Kill(victim, killer);

        Assert.Equal([killer, victim], _announced);
        Assert.Equal((1, 1, killer.Bid), (killer.KillNumber, killer.SkillDamageKillNumber, victim.KillerData!.bid));
        Assert.Equal([killer, victim], ArmyFrameBuffer.GetAllDeadArmies());
        Assert.Null(ArmyManager.inst.GetArmyWithBid(victim.Bid, onlyAlive: true));
        // The two waits end at 4.9 and 5.1 seconds, on either side of the moment when the body is
        // removed.
        World.RunSeconds(4.9);
        Assert.Same(victim, ArmyManager.inst.GetArmyWithBid(victim.Bid, onlyAlive: false));
        World.RunSeconds(0.2);
        Assert.True(victim.IsDestroyed);
        Assert.Empty(ArmyFrameBuffer.GetAllDeadArmies());
    }

    [Fact]
    public void A_listener_that_throws_does_not_stop_the_death()
    {
        AllowError("a careless listener");
        bool isHeard = false;
        // An exception ends the plain invocation of a multicast delegate, so the later listener is
        // reached only if each one is called under its own guard.
        ArmyBaseController.ArmyDead += (_, _, _) => throw new InvalidOperationException("a careless listener");
        ArmyBaseController.ArmyDead += (_, _, _) => isHeard = true;

        Kill(Stand(Them, Footmen), OurCrystal);

        Assert.True(isHeard);
    }

    [Fact]
    public void A_unit_rises_once_and_then_marches_again()
    {
        var unit = Stand(Us, Footmen, z: 50, attributes: "IsWithRevice=1");
        AwaitBirths();
        Kill(unit, TheirCrystal);
        // A unit that will rise stays listed among the living while it lies there.
        Assert.Contains(unit, ArmyFrameBuffer.GetAllAliveArmies());

        World.RunSeconds(0.6);
        Assert.Equal((unit.OriginMaxHp, true), (unit.Hp, unit.IsRevived));
        World.RunSeconds(6);
        // From z=50 it has to cover at least 30, which shows that its AI took up the march again.
        Assert.InRange(unit.Position.Z, -50, 20);

        Kill(unit, TheirCrystal);
        World.RunSeconds(5.1);
        Assert.True(unit.IsDestroyed);
    }

    /// <summary>What else its arrival brought, a unit in this case, comes only once.</summary>
    [Fact]
    public void One_who_rises_again_has_its_aura_again_and_nothing_else_twice()
    {
        var heroes = new[] { Put(Us, Aldith, 0, 20)[0], Put(Us, Hale, 70, 20)[0] };
        // Standing still keeps the heroes near their friend, so a lost bonus can come only from
        // the death and not from distance.
        Array.ForEach(heroes, hero => Set(hero, "IsWithRevice=1 MoveSpeed=0"));
        var friend = Stand(Us, Footmen, 10, 20, "Strength=40");
        RunUntil(() => friend.Strength == 48 && CountSummoned() == 2);

        Array.ForEach(heroes, hero => Kill(hero, TheirCrystal));
        // The aura of 8 must vanish before the heroes rise, or its return would prove nothing.
        World.RunSeconds(0.4);
        Assert.Equal(40, friend.Strength);
        RunUntil(() => friend.Strength == 48);
        // The extra seconds give a repeated summoning or a doubled aura time to show itself.
        World.RunSeconds(4);

        Assert.Equal((48, 2), (friend.Strength, CountSummoned()));

        static int CountSummoned() => ArmyManager.inst.GetArmiesByPid(Us.Pid, onlyAlive: false).Count(unit => unit.IsSummonUnit);
    }

    [Fact]
    public void A_pawn_with_a_last_skill_waits_for_its_second_life_where_it_fell_and_rises_on_the_ground()
    {
        var unit = Stand(Us, Footmen, z: 50, attributes: "IsWithRevice=1");
        var lastSkill = TrialSkills.Make("Self=0");
        lastSkill.Base.SkillTrigger = SkillTrigger.OnDead;
        unit.skillHandler.AddSkill(lastSkill);
        AwaitBirths();

        Kill(unit, TheirCrystal);
        // It has not risen yet here, and the body may lie up to about 1 above the ground; after
        // the rise the height has to be exactly 0.
        World.RunSeconds(0.4);
        Assert.InRange(unit.Position.Y, 0, 1.01);
        RunUntil(() => unit.IsRevived);

        Assert.Equal(0, unit.Position.Y);
    }

    [Fact]
    public void A_body_that_another_raises_is_not_cleared_away()
    {
        var unit = Stand(Us, Footmen, z: 100, attributes: "MoveSpeed=0");
        Kill(unit, TheirCrystal);
        var status = ArmyStatus.CreateSetAttriStatus(OurCrystal.ConvertToCasterData(), AttributeType.Hp, 50, 0)!;
        // The Revive type makes this change of life a raising of the dead. The wait of six seconds
        // then outlasts the removal that its death had set in motion.
        status.damageType = DamageType.Revive;
        unit.StatusManager.RequestAddStatus(status, true);

        World.RunSeconds(6);

        Assert.Contains(unit, ArmyHelper.GetFriends(CardFaction.Local, onlyAlive: true));
    }

    [Theory]
    [InlineData(true, BattleResult.Victory)]
    [InlineData(false, BattleResult.Fail)]
    public void A_boss_takes_its_side_with_it_and_the_winners_cheer(bool isTheirs, BattleResult result)
    {
        var (ours, theirs) = (Stand(Us, Footmen), Stand(Them, Footmen));
        var (boss, winner, loser) = isTheirs ? (TheirCrystal, ours, theirs) : (OurCrystal, theirs, ours);

        Kill(boss, winner);
        RunUntil(() => _result != BattleResult.None);

        Assert.Equal((result, true, ActionState.Win), (_result, loser.IsDead, winner.GetAction()));
        // A fallen boss raises no ArmyDead, and its body outlasts the five seconds after which
        // others vanish.
        Assert.DoesNotContain(boss, _announced);
        World.RunSeconds(5.5);
        Assert.Same(boss, ArmyManager.inst.GetArmyWithBid(boss.Bid, onlyAlive: false));
    }

    [Fact]
    public void A_boss_that_rises_does_not_end_the_battle()
    {
        Kill(Set(TheirCrystal, "IsWithRevice=1"), OurCrystal);
        World.RunSeconds(1);

        Assert.Equal((BattleResult.None, TheirCrystal.OriginMaxHp), (_result, TheirCrystal.Hp));
    }

    [Fact]
    public void A_player_who_outlasts_the_crystal_loses_with_the_last_keeper()
    {
        var (keeper, player) = (Stand(Them, Aldith), BattlePlayerManager.inst.GetModelByPid(Them.Pid)!);
        player.SetDynamic(AttributeType.IsCannotBeDefeatedForCrystal, 1);
        // The player stays undefeated while a unit in this list lives. Neither the fall of the
        // crystal nor the death of an unlisted unit ends the battle, but the keeper's death does.
        player.ArmiesLeadToCannotBeDefeated.Add(keeper.Bid);

        Kill(TheirCrystal, OurCrystal);
        Kill(Stand(Them, Footmen), OurCrystal);
        World.RunSeconds(1);
        Assert.Equal(BattleResult.None, _result);

        Kill(keeper, OurCrystal);
        RunUntil(() => _result == BattleResult.Victory);
    }

    [Fact]
    public void A_formation_ends_with_its_last_pawn_be_it_killed_or_sent_away()
    {
        var pawns = Put(Us, Footmen, 0, 60);
        var phalanx = ((PawnModel)pawns[0]).Owner!;

        // A pawn sent away leaves the formation without being announced as dead, unlike the one
        // killed next.
        pawns[0].ctrl.OnSyncForceDestroyArmy();
        Kill(pawns[1], TheirCrystal);
        World.RunFrames();
        Assert.Equal([pawns[2].SceneObject], phalanx.PawnUnits);
        Assert.Equal([pawns[1]], _announced);

        Kill(pawns[2], TheirCrystal);
        World.RunFrames();
        // The formation ends at once, while the body of its last pawn still lies there for its
        // five seconds.
        Assert.True(phalanx.IsDestroyed && !pawns[2].IsDestroyed);
    }
}
