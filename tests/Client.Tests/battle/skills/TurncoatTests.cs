using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;

namespace Arvenhold.Client.Tests;

/// <summary>Whoever has changed sides serves the new one, with all that he does and leaves behind.</summary>
public sealed class TurncoatTests : SkillTest
{
    private const int Rattlebones = 301, TombWarden = 304, ReedLurkers = 513, BetterOffer = 420;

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
        var area = FieldSkill(EffectControllerType.SkillAffectController, seconds: 9);
        area.Base.AffectCycle = 1;

        TrialSkills.Cast(turncoat, area);
        World.RunSeconds(2.5);
        turncoat.ctrl.OnSyncForceDestroyArmy();
        int lost = Lost(oldFriend);
        World.RunSeconds(3);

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
        Assert.Equal([40, 60, 60, 60], Strengths());

        Turn(turncoat);
        World.RunSeconds(0.5);

        Assert.Equal([50, 50, 50, 50], Strengths());

        IEnumerable<float> Strengths() => new[] { Hero, Enemy, turncoat, comrade }.Select(unit => unit.Strength);

        static SkillInfo Banner()
        {
            var arms = Add(AttributeType.Strength, 10, seconds: (int)SkillDurationType.UntilOffTheCasterSkillRange);
            arms.conflictResolution = AttributeConflictResolution.Coexist;
            var banner = FieldSkill(EffectControllerType.ShelterAuraSkillController, (int)SkillDurationType.UntilCasterDead, arms);
            banner.Base.SkillTargets[SkillTargets.FriendsOrEnmies] = "0";
            return banner;
        }
    }

    [Fact]
    public void His_gift_of_energy_goes_to_his_new_master_and_a_frog_stays_with_him()
    {
        Scene();
        Turn(Enemy);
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

    [Fact]
    public void An_invisible_enemy_who_comes_over_is_seen_as_a_ghost_with_his_bar()
    {
        Truce(ReedLurkers, BetterOffer);
        var lurker = Put(Them, ReedLurkers, 0, 0)[0];
        RunUntil(() => lurker.view.IsHidden, 8);

        Turn(lurker);

        Assert.True(lurker is { IsInvisible: true, view: { IsHidden: false, bloodBar.SceneObject.Active: true } });
        Assert.All(lurker.SceneObject.GetAllInChildren<BodyRenderer>(), part => Assert.Equal(1, part.Overrides.GetColor("_TintColor")!.Value.A));
    }

    private static void Turn(ArmyBaseModel unit)
    {
        Give(unit, OurCrystal.ConvertToCasterData(), Event(AffectEventType.Betray));
        Assert.Equal(CardFaction.Local, unit.Faction);
    }
}
