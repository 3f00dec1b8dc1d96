/*
 * Checks what follows a unit of Them when it changes to our side in the middle of a fight. Turn
 * does the change with a Betray effect, and each test places it before, during or after something
 * the unit does: dying, casting an aura or area, swallowing, being attacked or sent home. The
 * world then runs long enough for the effects to settle, and health, strength, energy or cards
 * show which side gained or lost. Banner supplies the aura that several tests measure by its 10
 * points of strength.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;

namespace Arvenhold.Client.Tests;

/// <summary>Whoever has changed sides serves the new one, with all that he does and leaves behind.</summary>
public sealed class TurncoatTests : SkillTest
{
    private const int Rattlebones = 301, TombWarden = 304, ReedLurkers = 513, BetterOffer = 420;

    /// <summary>
    /// The warden is turned while alive and dies afterwards, so the three units that rise must take
    /// the side he had at his death, not the one he was born to.
    /// </summary>
    [Fact]
    public void His_dead_rise_for_his_new_master()
    {
        Truce(TombWarden);
        var warden = Born(Them, TombWarden, 0, 0);
        Turn(warden);

        Kill(warden, warden);
        RunUntil(() => Summoned(Us).Count == 3);

        Assert.All(Summoned(Us), risen => Assert.Equal((Rattlebones, CardFaction.Local), (risen.CardID, risen.Faction)));
        Assert.Empty(Summoned(Them));
    }

    [Fact]
    public void What_he_throws_hurts_his_old_friends_even_after_he_is_gone()
    {
        Scene();
        var (turncoat, oldFriend) = (Born(Them, Footmen, 4, 0), Enemy);
        Turn(turncoat);
        // Nine seconds outlast the 5.5 that the test runs, so the area is still at work when the
        // second loss is read.
        var area = FieldSkill(EffectControllerType.SkillAffectController, seconds: 9);
        area.Base.AffectCycle = 1;

        TrialSkills.Cast(turncoat, area);
        World.RunSeconds(2.5);
        turncoat.ctrl.OnSyncForceDestroyArmy();
        int lost = Lost(oldFriend);
        World.RunSeconds(3);

        // The upper bound makes the test strict: the old friend must have been hurt before the
        // caster was removed and have lost more since.
        Assert.InRange(lost, 1, Lost(oldFriend) - 1);
        Assert.Equal((0, 0), (Lost(Hero), Lost(Friend)));
    }

    [Fact]
    public void His_aura_leaves_his_old_friends_and_arms_his_new_ones_and_another_aura_lets_go_of_him()
    {
        Scene();
        var (turncoat, comrade) = (Born(Them, Footmen, 4, 0), Born(Them, Footmen, 8, 0));
        TrialSkills.Cast(turncoat, Banner());
        TrialSkills.Cast(comrade, Banner());
        World.RunSeconds(0.5);
        // Strength is 40 without a banner. Two banners on the same side add 10 each, to their
        // casters as well, which makes 60; the hero gets nothing.
        Assert.Equal([40, 60, 60, 60], Strengths());

        Turn(turncoat);
        World.RunSeconds(0.5);

        // Each unit is now under exactly one banner: the turncoat's serves himself and the hero,
        // the comrade's serves himself and Enemy. That is 40 + 10 for all four.
        Assert.Equal([50, 50, 50, 50], Strengths());

        IEnumerable<float> Strengths() => new[] { Hero, Enemy, turncoat, comrade }.Select(unit => unit.Strength);
    }

    /// <summary>
    /// Both checks, at one and two seconds, lie within the five that the meal lasts. Turning makes
    /// his former friends possible prey, yet the count of swallowed units must stay at one.
    /// </summary>
    [Fact]
    public void He_takes_no_second_meal_before_he_has_digested_the_first()
    {
        Scene();
        var turncoat = Born(Them, Footmen, 4, 0);
        TrialSkills.Cast(turncoat, With(FieldSkill(EffectControllerType.DevourSkillController, seconds: 5,
            Move(AffectMoveType.AffectMoveDevour, 5)), skill => skill.MaxTargetsNumber = 1));
        World.RunSeconds(1);
        Assert.Single(ArmyFrameBuffer.GetAllAliveArmies(), unit => unit.SwallowedAt != null);

        Turn(turncoat);
        World.RunSeconds(1);

        Assert.Single(ArmyFrameBuffer.GetAllAliveArmies(), unit => unit.SwallowedAt != null);
    }

    [Fact]
    public void An_aura_lets_go_even_of_whom_it_has_only_just_reached()
    {
        Scene();
        ArmyBaseModel[] turncoats = [.. Enumerable.Range(0, 8).Select(i => Born(Them, Footmen, i * 4 - 16, 0))];
        TrialSkills.Cast(Enemy, Banner());

        // One unit turns after each step of the world, so the eight changes fall at different
        // moments after the aura was cast. A bonus handed out just as its bearer leaves would show
        // as 50 instead of 40.
        foreach (var turncoat in turncoats)
        {
            World.RunFrames();
            Turn(turncoat);
        }
        World.RunSeconds(0.5);

        Assert.Equal(50, Enemy.Strength);
        Assert.All(turncoats, turncoat => Assert.Equal(40, turncoat.Strength));
    }

    /// <summary>
    /// The banner is aimed at the other side here, so Friend gets the 10 points. The hero's share
    /// goes back to Enemy, but only while the hero stands in range: it is gone when he moves to 90
    /// and returns when he is back at 10.
    /// </summary>
    [Fact]
    public void Whoever_turns_skills_back_keeps_an_aura_on_its_caster_only_from_within_it()
    {
        Scene();
        Set(Hero, "IsReboundSkill=1");
        TrialSkills.Cast(Enemy, Banner(isForFriends: false));
        World.RunSeconds(0.5);
        Assert.Equal((40, 50, 50), (Hero.Strength, Friend.Strength, Enemy.Strength));

        Hero.Position = new Vector3(0, 0, 90);
        World.RunSeconds(0.5);
        Assert.Equal((40, 50, 40), (Hero.Strength, Friend.Strength, Enemy.Strength));

        Hero.Position = new Vector3(0, 0, 10);
        World.RunSeconds(0.5);
        Assert.Equal(50, Enemy.Strength);
    }

    [Fact]
    public void His_gift_of_energy_goes_to_his_new_master_and_a_frog_stays_with_him()
    {
        Scene();
        Turn(Enemy);
        // Equal starting amounts make the receiver plain: 4 + 3 = 7 on our side, and still 4 on
        // the other.
        Us.SetCurrentCost(4);
        Them.SetCurrentCost(4);
        var gift = Make("FriendsOrEnmies=0 Self=0", Event(AffectEventType.ChangeCost, "3"));
        gift.Base.type = SkillBaseType.Rule;

        TrialSkills.Cast(Enemy, gift);
        World.RunSeconds(1);
        Assert.Equal((7, 4), (Us.CurrentCostNum, Them.CurrentCostNum));

        Give(Enemy, Hero.ConvertToCasterData(), Event(AffectEventType.Transfiguration, $"{Golem}"));
        World.RunSeconds(1);
        Assert.Equal(Us.Pid, Assert.Single(ArmyManager.inst.GetArmiesByCardId(Golem, CardFaction.Local)).Pid);
    }

    /// <summary>
    /// The uninterrupted change of sides is compared with a control: if the victim stays an enemy,
    /// the blow must still land after the freeze, which shows that the zero loss in the other case
    /// comes from changing sides.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blow_that_a_freeze_has_interrupted_spares_whoever_has_come_over_meanwhile(bool comesOver)
    {
        Scene();
        var victim = Born(Them, Footmen, 0, 4);
        Hero.ctrl.OnSyncAttack(Hero.Position, [$"{victim.Bid}"]);
        World.RunFrames();
        Give(Hero, Enemy.ConvertToCasterData(), Move(AffectMoveType.AffectMoveFreeze, 1));
        World.RunSeconds(0.5);
        // Half a second in, the freeze of one second still holds, so the victim changes sides
        // before the hero can go on.
        if (comesOver)
            Turn(victim);
        World.RunSeconds(2);

        Assert.Equal(comesOver, Lost(victim) == 0);
    }

    [Fact]
    public void Who_is_sent_home_goes_to_his_old_master_and_so_does_his_card()
    {
        Scene();
        var (turncoat, crystal) = (Born(Them, Footmen, 0, -60), ArmyHelper.GetBossByPid(Them.Pid)!);
        Turn(turncoat);
        Set(crystal, "Hp=1000");
        // Counted after the change of sides, so that only the way home can alter the stacks.
        var (ours, theirs) = (Us.StackCards.Count, Them.StackCards.Count);

        Give(turncoat, Hero.ConvertToCasterData(), Move(AffectMoveType.AffectMovePeaceGoHome, 5, "150,2"));
        World.RunSeconds(6);

        // The crystal gains the 150 given in the effect's parameter, on top of the 1000 set above.
        // The card goes to the old owner's stack, and ours stays as it was.
        Assert.Equal((1150, ours, theirs + 1), (crystal.Hp, Us.StackCards.Count, Them.StackCards.Count));
    }

    [Fact]
    public void An_invisible_enemy_who_comes_over_is_seen_as_a_ghost_with_his_bar()
    {
        Truce(ReedLurkers, BetterOffer);
        var lurker = Put(Them, ReedLurkers, 0, 0)[0];
        RunUntil(() => lurker.view.IsHidden, 8);

        Turn(lurker);

        // Checked without running the world, so the looks must change within Turn itself. The unit
        // stays invisible by its state while its view is shown.
        Assert.True(lurker is { IsInvisible: true, view: { IsHidden: false, bloodBar.SceneObject.Active: true } });
        Assert.All(lurker.SceneObject.GetAllInChildren<BodyRenderer>(),
            part => Assert.Equal(1, part.Overrides.GetColor("_TintColor")!.Value.A));
    }

    /// <summary>
    /// The bonus lasts only while its bearer is in the caster's range, and the aura until the
    /// caster dies. Coexist lets the bonuses of two banners add up instead of one displacing the
    /// other.
    /// </summary>
    private static SkillInfo Banner(bool isForFriends = true)
    {
        var arms = Add(AttributeType.Strength, 10, seconds: (int)SkillDurationType.UntilOffTheCasterSkillRange);
        arms.conflictResolution = AttributeConflictResolution.Coexist;
        var banner = FieldSkill(EffectControllerType.ShelterAuraSkillController, (int)SkillDurationType.UntilCasterDead, arms);
        banner.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = isForFriends ? "0" : "1";
        return banner;
    }

    /// <summary>
    /// Only for units that are to join our side, since our crystal is the caster. The assertion
    /// needs no time to pass, and it stops a test at once if the change did not happen.
    /// </summary>
    private static void Turn(ArmyBaseModel unit)
    {
        Give(unit, OurCrystal.ConvertToCasterData(), Event(AffectEventType.Betray));
        Assert.Equal(CardFaction.Local, unit.Faction);
    }
}
