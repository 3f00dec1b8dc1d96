using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;

namespace Arvenhold.Client.Tests;

public sealed class CastingTests : SkillTest
{
    [Theory]
    [InlineData(SkillBaseType.Immediate, 0.04)]
    [InlineData(SkillBaseType.AfterIssueTime, 0.16)]
    [InlineData(SkillBaseType.Through, 0.04)]
    [InlineData(SkillBaseType.NoneDirective, 0.5)]
    public void Each_way_of_reaching_a_target_lands_once_and_never_within_the_call(SkillBaseType type, double seconds)
    {
        Scene();
        var skill = With(Make(Enemies, Hurt()), b =>
            (b.type, b.SkillBallistic, b.SkillBallisticParameter) = (type, AttackBallistic.Trace, "60;0"));

        TrialSkills.Cast(Hero, skill);
        Assert.Equal(0, Lost(Enemy));
        World.RunSeconds(seconds);

        Assert.Equal((Damage, 0), (Lost(Enemy), Lost(Friend)));
        Assert.Equal(type == SkillBaseType.Through, Hero.Position == Enemy.Position);
    }

    [Fact]
    public void A_directed_missile_flies_at_a_point_that_goes_with_it()
    {
        Scene();
        Cast(With(Make(Enemies, Hurt()), b =>
            (b.type, b.SkillBallistic, b.SkillBallisticParameter) = (SkillBaseType.Directive, AttackBallistic.Trace, "100;0")));

        Assert.Equal(new Vector3(0, 0, -50), SceneObject.Find("DummySkillTarget")!.Transform.Position);
        World.RunSeconds(2);
        Assert.Null(SceneObject.Find("DummySkillTarget"));
    }

    [Fact]
    public void A_skill_with_a_gesture_lands_at_its_clips_event_and_bars_another_meanwhile()
    {
        Scene();
        var skill = With(Make(Enemies, Hurt()), b => b.IsNeedAction = true);
        Hero.SkillActions[skill.ID] = 0;

        Cast(skill, 0.2);
        Cast(skill, 0.2);
        Assert.Equal(0, Lost(Enemy));
        World.RunSeconds(2);

        Assert.Equal(Damage, Lost(Enemy));
    }

    [Theory]
    [InlineData("", SkillTrigger.Invalide, true)]
    [InlineData("muted", SkillTrigger.Invalide, false)]
    [InlineData("muted", SkillTrigger.OnSufferNegativeEffect, true)]
    [InlineData("stunned", SkillTrigger.Invalide, false)]
    [InlineData("stunned", SkillTrigger.OnDead, true)]
    [InlineData("dead", SkillTrigger.Invalide, false)]
    [InlineData("dead", SkillTrigger.OnDead, true)]
    [InlineData("alone", SkillTrigger.Invalide, false)]
    public void A_refused_skill_does_nothing_and_keeps_its_cooldown(string state, SkillTrigger trigger, bool isIssued)
    {
        Scene();
        var skill = With(Make(Enemies, Hurt()), b => (b.SkillTrigger, b.MaxCoolDownTime, b.IsNeedTarget) = (trigger, 9, true));
        Set(Hero, state == "muted" ? "IsMute=1" : "");
        if (state == "stunned")
            Give(Hero, Enemy.ConvertToCasterData(), Move(AffectMoveType.AffectMoveDizziness, 5));
        if (state == "dead")
            Kill(Hero, Enemy);
        if (state == "alone")
            Enemy.Position = new Vector3(0, 0, -60);

        Cast(skill);

        Assert.Equal(isIssued ? (Damage, 9f) : (0, 0f), (Lost(Enemy), skill.CooldownTimer));
    }

    [Theory]
    [InlineData("", 10, 0, true)]
    [InlineData("IsReboundSkill=1", 0, 10, false)]
    [InlineData("IsImmuneSkill=1", 0, 0, false)]
    [InlineData("IgnoreAffectMoveSkill=1", 10, 0, false)]
    [InlineData("IsImmuneNegativeEffect=1", 10, 0, false)]
    public void A_target_turns_back_or_shrugs_off_what_it_is_proof_against(string proof, int toEnemy, int toHero, bool isStunned)
    {
        Scene();
        var stun = Move(AffectMoveType.AffectMoveDizziness, 5);
        stun.affectType = AffectType.Control;
        stun.isNegative = true;
        Set(Enemy, proof);

        Cast(Make(Enemies, Hurt(), stun));

        Assert.Equal((toEnemy, toHero, isStunned), (Lost(Enemy), Lost(Hero), Enemy.view.IsInEffectMove));
    }

    [Fact]
    public void A_building_takes_the_damage_of_a_blast_but_stays_where_it_is()
    {
        Scene();
        var fence = Born(Them, Palisade, 20, 0);

        TrialSkills.Cast(Hero, Make(Enemies, Hurt(), Move(AffectMoveType.AffectMoveKnocked, 1)), fence);
        World.RunSeconds(1);

        Assert.Equal((Damage, new Vector3(20, 0, 0)), (Lost(fence), fence.Position));
    }

    [Theory]
    [InlineData(false, BuffAnchor.Foot)]
    [InlineData(true, BuffAnchor.Surround)]
    public void A_warning_goes_when_its_time_is_up_and_spares_a_unit_that_was_revived_meanwhile(bool isRevived, BuffAnchor anchor)
    {
        const string Warning = "BuildOut/Art/Effect/Skill/Branded";
        Scene();
        Cast(With(Make(Enemies, Hurt()), b =>
            (b.EarlyWarningTime, b.EarlyWarningEffect, b.EarlyWarningAnchor) = (1, Warning, anchor)), 0.9);
        Assert.Equal((0, true), (Lost(Enemy), IsShown()));

        Enemy.IsRevived = isRevived;
        World.RunSeconds(0.2);

        Assert.Equal((isRevived ? 0 : Damage, false), (Lost(Enemy), IsShown()));

        static bool IsShown() => SceneObject.AllActive().Any(shown => shown.Name == Warning);
    }

    [Theory]
    [InlineData(AffectEventType.Betray)]
    [InlineData(AffectEventType.Transfiguration)]
    [InlineData(AffectEventType.TransfigurationToCasterFaction)]
    public void Whoever_falls_before_a_spell_takes_effect_stays_where_he_fell(AffectEventType type)
    {
        Scene();
        TrialSkills.Cast(Hero, Make(Enemies, Event(type, $"{Footmen}")));

        Kill(Enemy, Hero);
        World.RunSeconds(0.6);

        Assert.Equal((true, CardFaction.Opponent), (Enemy.IsDead, Enemy.Faction));
        Assert.DoesNotContain(
            ArmyFrameBuffer.GetAllAliveArmies(), unit => unit.CardID == Footmen && unit.BornPosition == Enemy.Position);
    }

    [Theory]
    [InlineData("101,1,20,100", "0;-10")]
    [InlineData("101,2,20,100", "-5;-10 5;-10")]
    [InlineData("101,3,0.30,100", "20;10 30;10 40;10")]
    [InlineData("101,1#5,20,100", "-5;-10 5;-10")]
    [InlineData("101,1,444,100", "0;10")]
    [InlineData("101,1,20,100 101,1,30,0 101,1,40,100", "0;-10")]
    public void Summoned_units_stand_in_a_row_where_the_rules_say(string rules, string places)
    {
        Scene();
        Set(Hero, "Flag=2");
        var skill = With(Make(Self, [.. rules.Split(' ').Select(rule => new SkillAffect { affectParam = rule })]), b =>
            b.type = SkillBaseType.SummonUnit);

        Cast(skill, 0.4);
        Assert.Empty(Summoned(Us));
        World.RunSeconds(0.6);

        Assert.Equal(places,
            string.Join(' ', Summoned(Us).Select(unit => $"{MathF.Round(unit.BornPosition.X) + 0};{unit.BornPosition.Z:0}")));
        Assert.All(Summoned(Us), unit => Assert.Equal($"{Hero.Pid}{Hero.PrId}{Hero.Bid}", unit.SummonSign));
    }

    [Fact]
    public void A_unit_can_be_raised_where_another_fell()
    {
        Scene();
        Hero.skillHandler.AddSkill(With(Make(Self, new SkillAffect { affectParam = "101,1,444,100" }), b =>
            (b.type, b.SkillTrigger, b.TriggerParameter) = (SkillBaseType.SummonUnit, SkillTrigger.OnAnyOtherArmyDead, ";")));

        Kill(Enemy, Friend);
        World.RunSeconds(1);

        Assert.Equal(new Vector3(0, 0, -10), Assert.Single(Summoned(Us)).BornPosition);
    }

    [Theory]
    [InlineData("0", 1, 0)]
    [InlineData("1", 0, 1)]
    [InlineData("2", 1, 1)]
    [InlineData("3", 0, 0)]
    public void A_rule_reaches_the_players_that_it_names(string side, int ours, int theirs)
    {
        Scene();
        int before = Us.MaxHandCardsCount;

        Cast(With(Make($"Self=0 FriendsOrEnmies={side}", Event(AffectEventType.AddHandCardsMaxCount, "1")), b =>
            b.type = SkillBaseType.Rule));

        Assert.Equal((ours, theirs), (Us.MaxHandCardsCount - before, Them.MaxHandCardsCount - before));
    }
}
