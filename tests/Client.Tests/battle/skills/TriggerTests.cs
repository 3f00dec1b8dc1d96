/*
 * Checks when a skill's trigger makes it fire. Arm gives the hero a skill with a trigger and a
 * parameter and hooks Note to the static SkillController.OnIssueSkill, so that issued skills land
 * in _issued, which the tests then count or compare. The story test plays named events from the
 * table that Happenings builds, while the timed test only lets the world run. Scene comes first in
 * each test, since the other helpers work on the units it sets up, and Dispose unhooks Note again.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;
using static BattleLogic.SkillTrigger;

namespace Arvenhold.Client.Tests;

public sealed class TriggerTests : SkillTest
{
    /// <summary>
    /// Filled by Note in the order of issue, whoever the caster is. The story test empties it
    /// before each event, the other tests let it grow.
    /// </summary>
    private readonly List<SkillInfo> _issued = [];

    /// <param name="trigger">Of the hero's one skill.</param>
    /// <param name="parameter">Its parameter.</param>
    /// <param name="story">What happens, in turn; the skill is to be issued at each event that is marked with "!".</param>
    [Theory]
    [InlineData(OnBeDamaged, "3", "struck burnt !struck shot struck !struck")]
    [InlineData(OnBeDamaged, "0", "!struck !burnt strikes")]
    [InlineData(OnBeDamagedBySkill, "2", "burnt struck struck !burnt")]
    [InlineData(OnBeDamagedByAttack, "0", "burnt !struck")]
    [InlineData(OnDamagedByMelee, "2", "shot !struck struck shot struck !struck")]
    [InlineData(OnDamagedByRemote, "0", "struck !shot")]
    [InlineData(OnBeDamagedByAirMan, "0", "shot !pecked")]
    [InlineData(OnBeDamagedByBuilding, "0", "pecked !besieged")]
    [InlineData(OnDying, "0", "maimed struck !maimed-again !struck")]
    [InlineData(OnHasBeDamagedBloodRatio, "50", "struck !maimed")]
    [InlineData(OnEveryLoseXBlood, "20", "struck !maimed !struck !struck struck")]
    [InlineData(OnAttacked, "2", "strikes scorches !strikes strikes !strikes")]
    [InlineData(OnAttackedWithSkill, "0", "strikes !scorches")]
    [InlineData(OnAttackedAirman, "0", "strikes !swats")]
    [InlineData(OnAttackedBuilding, "0", "swats !batters")]
    [InlineData(OnDisTanceToDamagedTargetLessThanParam, "30", "batters !strikes")]
    [InlineData(OnEnmiesInRangeBeDamaged, "30", "struck friend-hurt batters !enemy-hurt")]
    [InlineData(OnContinuousAttackingSameTarget, "2", "swings swings !swings swings !swings")]
    [InlineData(OnTreated, "0", "heals !healed")]
    [InlineData(OnHealing, "0", "healed !heals")]
    [InlineData(OnAnyArmyBeRecover, "0", "struck !heals !healed")]
    [InlineData(OnKillEnemy, "1", "friend-dies !kills")]
    [InlineData(OnKillEnemy, "2", "kills")]
    [InlineData(OnArmyDeadInSightRange, "0", "tower-falls !friend-dies")]
    [InlineData(OnAnyOtherArmyDead, ";", "!friend-dies !tower-falls")]
    [InlineData(OnAnyOtherArmyDead, "1;", "tower-falls !kills")]
    [InlineData(OnAnyOtherArmyDead, "1;40", "kills")]
    [InlineData(OnDead, "0", "friend-dies !dies")]
    [InlineData(OnDead, "0", "barred dies")]
    [InlineData(OnStartBattle, "0", "friend-born !born")]
    [InlineData(OnStartBattleWithCondition, "101,0,-1,-1,0:1", "!born friend-dies born")]
    [InlineData(OnAnyOtherBorn, "0", "!friend-born !born")]
    [InlineData(OnAnyOtherArmyBornWithCondition, "101,1,-1,-1,0:1", "!friend-born kills friend-born")]
    [InlineData(OnArmyHasSomeSummonedInBattle, "2", "enemy-summons summons enemy-summons !summons")]
    [InlineData(OnPawnGroupMemberDead, "0", "summons summons friend-dies !follower-dies follower-dies")]
    [InlineData(SkillTrigger.OnUsedCard, "0;-1;-1;-1;-1", "we-play !they-play")]
    [InlineData(SkillTrigger.OnUsedCard, "1;-1;-1;-1;0", "we-play")]
    [InlineData(OnArmyHadNeedFlag, "2,1", "flag !flag")]
    [InlineData(OnSufferNegativeEffect, "0", "blessed !cursed")]
    [InlineData(OnIssueSkillToEnemy, "0", "blesses !curses")]
    [InlineData(OnIssueSkillToFriend, "0", "curses !blesses")]
    [InlineData(OnFriendImmuneDestroyed, "0", "friend-hurt !friend-shrugs")]
    [InlineData(OnMoveCharge, "0", "waits struck strikes")]
    public void A_trigger_fires_at_its_events_and_at_no_others(SkillTrigger trigger, string parameter, string story)
    {
        Scene();
        var skill = Arm(trigger, parameter);
        // Built after the skill is armed, so the units born in here may already set off a trigger.
        // That does no harm to the count, because _issued is emptied before each event.
        var happenings = Happenings();

        // Select is lazy: nothing happens until string.Join below walks the names, and then each
        // event is played once, in the order told. The marks are stripped for the lookup and put
        // back from what was really issued, so "burnt !struck" comes out the same only if the
        // skill stayed silent at the first event and fired once at the second.
        var told = story.Replace("!", "").Split(' ').Select(name =>
        {
            _issued.Clear();
            happenings[name]();
            // Gives an issue that is not immediate time to arrive, so that it is counted at its
            // own event and not lost to the next Clear.
            World.RunSeconds(0.06);
            // One mark per issue, so a skill that fires twice at one event yields "!!" and fails
            // the comparison. The ID keeps out other skills cast by the story, such as the
            // blessing.
            return new string('!', _issued.Count(issue => issue.ID == skill.ID)) + name;
        });

        Assert.Equal(story, string.Join(' ', told));
    }

    /// <summary>
    /// Cooldown and expected count belong together. ByCD with 2 seconds fires three times within
    /// 5.2 seconds, as a fourth issue would need at least six seconds from the first; with a
    /// cooldown of 0 it does not fire at all. A negative cooldown stands for a skill that may be
    /// used once.
    /// </summary>
    [Theory]
    [InlineData(ByCD, "0", 2, 3)]
    [InlineData(ByCD, "0", 0, 0)]
    [InlineData(PerSecond, "0", 0, 9)]
    [InlineData(PerSecond, "0", -1, 1)]
    [InlineData(OnEnmiesCountInSightRange, "1", 0, 9)]
    [InlineData(OnEnmiesCountInSightRange, "2", 0, 0)]
    [InlineData(OnEnmiesCountInSkillAtkRange, "1", 0, 9)]
    [InlineData(OnSpeedUpperLimit, "5", 0, 9)]
    [InlineData(OnSpeedUpperLimit, "99", 0, 0)]
    [InlineData(OnLeaveLocalCamp, "0", -1, 1)]
    [InlineData(OnArmyAdmission, "0", 0, 0)]
    public void A_trigger_of_time_fires_so_often_in_five_seconds(
        SkillTrigger trigger, string parameter, float cooldown, int times)
    {
        Scene();
        var skill = Arm(trigger, parameter);
        skill.Base.MaxCoolDownTime = cooldown;
        // The sign of the cooldown picks the type: -1 gives Once, while 0 and above give Normal.
        skill.cdType = cooldown < 0 ? SkillCDType.Once : SkillCDType.Normal;
        // Both overloads are called for each row, before the clock runs. The OnArmyAdmission row
        // expects no issue in spite of them.
        Hero.skillHandler.OnArmyAdmission();
        Hero.skillHandler.OnArmyAdmission(Hero);

        World.RunSeconds(5.2);

        Assert.Equal(times, _issued.Count);
    }

    /// <summary>
    /// A hit is counted once for each skill with the trigger, so three hits make six. That fits the
    /// expected order: counts 1 to 6 fall to the two skills in turn, the first reaches 3 during the
    /// second hit, and the second reaches 6 during the third.
    /// </summary>
    [Fact]
    public void Two_skills_with_the_same_counting_trigger_share_one_counter()
    {
        Scene();
        var (first, second) = (Arm(OnBeDamaged, "3"), Arm(OnBeDamaged, "3"));

        for (int i = 0; i < 3; i++)
            Hit(Hero, Enemy.ConvertToCasterData(), 1);

        Assert.Equal([first, second], _issued);
        Assert.Equal(6, Hero.skillHandler.BeAttackedTotalCount);
    }

    /// <summary>
    /// "often" is no number, and "1" lacks the semicolon that the working parameters of
    /// OnAnyOtherArmyDead have, as in "1;".
    /// </summary>
    [Theory]
    [InlineData(OnBeDamaged, "often")]
    [InlineData(OnAnyOtherArmyDead, "1")]
    public void A_parameter_that_cannot_be_read_never_fires_and_is_reported_once(SkillTrigger trigger, string parameter)
    {
        Scene();
        Arm(trigger, parameter);

        // Two hits and two deaths give either trigger two occasions to read its parameter, without
        // which a single report would prove nothing.
        Hit(Hero, Enemy.ConvertToCasterData(), 1);
        Hit(Hero, Enemy.ConvertToCasterData(), 1);
        Kill(Friend, Enemy);
        Kill(Enemy, Hero);

        Assert.Empty(_issued);
        Assert.Single(LogLines, line => line.Contains("触发参数：" + parameter));
        AssertLogged("技能配置不正确");
    }

    /// <summary>
    /// The follower belongs to the hero's group through the sign that Summon gives it. Friend is on
    /// the same side but outside the group, and must stay unhurt.
    /// </summary>
    [Fact]
    public void A_group_skill_reaches_the_whole_group_and_is_lost_with_one_of_it()
    {
        Scene();
        var follower = Summon(Hero);
        var skill =
            With(Make($"PawnGroup={Footmen}", Hurt()), b => (b.SkillTrigger, b.MaxCoolDownTime) = (OnPawnGroupMemberAlive, 1));
        Hero.skillHandler.AddSkill(skill);

        // Half a second is shorter than the cooldown of 1, so the skill strikes once and each
        // member has lost exactly one Damage.
        World.RunSeconds(0.5);
        Assert.Equal((Damage, Damage, 0), (Lost(Hero), Lost(follower), Lost(Friend)));

        // The death of one member takes the skill from the hero altogether, so his list of skills
        // ends up empty and not merely idle.
        Kill(follower, Enemy);
        World.RunSeconds(1);
        Assert.Empty(Hero.skillHandler.SkillInfos);
    }

    /// <summary>
    /// Both units get the skill by the same ID. Changing the hero's targets and parameter must
    /// leave the enemy's skill and the shared definition as they were.
    /// </summary>
    [Fact]
    public void New_targets_and_parameters_stay_with_the_unit_that_got_them()
    {
        Scene();
        var shared = Make(Enemies, Hurt());
        Hero.skillHandler.AddSkill(shared.ID);
        Enemy.skillHandler.AddSkill(shared.ID);

        // The new targets replace the old ones and are not added to them: afterwards Self is the
        // sole key left.
        Hero.skillHandler.SetSkillTargets(shared.ID, ["19"], ["0"]);
        Hero.skillHandler.GetSkill(shared.ID)!.SetAffectParam(0, "99");

        Assert.Equal([SkillTargets.Self], Hero.skillHandler.GetSkill(shared.ID)!.Base.SkillTargets.Keys);
        Assert.Equal((4, $"{Damage}"),
            (shared.Base.SkillTargets.Count, Enemy.skillHandler.GetSkill(shared.ID)!.SkillAffects[0].affectParam));
    }

    /// <summary>
    /// The event is static and outlives the test object, so a handler left behind would go on
    /// recording in later tests. Removing one that was never added does nothing, which suits tests
    /// that do not call Arm.
    /// </summary>
    public override void Dispose()
    {
        SkillController.OnIssueSkill -= Note;
        base.Dispose();
    }

    private void Note(ArmyBaseModel caster, List<ArmyBaseModel> targets, SkillInfo skill) => _issued.Add(skill);

    /// <summary>
    /// Unhooks before hooking, because a test may arm two skills: with Note attached twice, each
    /// issue would be recorded twice.
    /// </summary>
    private SkillInfo Arm(SkillTrigger trigger, string parameter)
    {
        SkillController.OnIssueSkill -= Note;
        SkillController.OnIssueSkill += Note;
        // Aimed at the caster and given no effect, so that firing does not itself cause the damage
        // or healing that other triggers listen for.
        var skill = With(Make(Self), b => (b.SkillTrigger, b.TriggerParameter) = (trigger, parameter));
        Hero.skillHandler.AddSkill(skill);
        return skill;
    }

    /// <summary>
    /// The sign ties the unit to its summoner. Sign and flag must be set before RaiseOnBorn, or
    /// whoever listens to the birth would not see a summoned unit.
    /// </summary>
    private ArmyBaseModel Summon(ArmyBaseModel summoner)
    {
        var unit = Born(summoner.Faction == CardFaction.Local ? Us : Them, Footmen, -20, 0);
        unit.IsSummonUnit = true;
        unit.SummonSign = SkillController.SummonSignOf(summoner.Pid, summoner.PrId, summoner.Bid);
        unit.ctrl.RaiseOnBorn();
        return unit;
    }

    /// <summary>
    /// The table holds actions, not results: units and skills are prepared here, but each Set, Hit
    /// or Kill runs only when the story reaches its name. A name missing from the table makes the
    /// lookup throw.
    /// </summary>
    private Dictionary<string, Action> Happenings()
    {
        var (archer, owl) = (Stand(Them, Archers, 40, -40, Sturdy), Stand(Them, Owl, 40, -50, Sturdy));
        var tower = ArmyManager.inst.GetArmiesByPid(Them.Pid, true).First(unit => unit.TypeOfArmy == CardType.Tower);
        // Lets the new archer and owl finish being born before the first event, so that their
        // births are not taken for part of it.
        AwaitBirths();
        var cure = Add(AttributeType.Hp, 1);
        cure.damageType = DamageType.Recover;
        cure.affectType = AffectType.Cure;
        // The two differ only in the negative mark set below; armor changes by 0 either way. So
        // "blessed" and "cursed" show that the mark decides, not the size or sign of the change.
        var (blessing, curse) = (Make(Self, Add(AttributeType.Armor, 0)), Make(Self, Add(AttributeType.Armor, 0)));
        curse.SkillAffects[0].isNegative = true;
        return new()
        {
            ["waits"] = () => World.RunSeconds(2),
            ["struck"] = () => Blow(Enemy, Hero),
            ["shot"] = () => Blow(archer, Hero),
            ["pecked"] = () => Blow(owl, Hero),
            ["besieged"] = () => Blow(tower, Hero),
            ["burnt"] = () => Hit(Hero, Enemy.ConvertToCasterData(), 1),
            ["maimed"] = () => Hit(Hero, Enemy.ConvertToCasterData(), 650),
            ["maimed-again"] = () => Hit(Hero, Enemy.ConvertToCasterData(), 100),
            ["strikes"] = () => Blow(Hero, Enemy),
            ["swats"] = () => Blow(Hero, owl),
            ["batters"] = () => Blow(Hero, tower),
            ["scorches"] = () => Hit(Enemy, Hero.ConvertToCasterData(), 1, DamageType.SkillDamage),
            ["swings"] = () => Hero.ctrl.ExcuteSyncAttack([$"{Enemy.Bid}"], Hero.Position),
            ["friend-hurt"] = () => Blow(Enemy, Friend),
            ["friend-shrugs"] = () => Blow(Enemy, Set(Friend, "ImmuneRatioForAny=100")),
            ["enemy-hurt"] = () => Blow(Friend, Enemy),
            ["heals"] = () => Give(Set(Friend, "Hp=500"), Hero.ConvertToCasterData(), cure),
            ["healed"] = () => Give(Set(Hero, "Hp=500"), Friend.ConvertToCasterData(), cure),
            ["kills"] = () => Kill(Enemy, Hero, DamageType.AttackDamage),
            ["dies"] = () => Kill(Hero, Enemy),
            ["barred"] = () => Set(Hero, "IsForbidCastDeathwhisperSkill=1"),
            ["friend-dies"] = () => Kill(Friend, Enemy),
            ["follower-dies"] = () => Kill(Summoned(Us)[0], Enemy),
            ["tower-falls"] = () => Kill(tower, Friend),
            ["born"] = Hero.ctrl.RaiseOnBorn,
            ["friend-born"] = Friend.ctrl.RaiseOnBorn,
            ["summons"] = () => Summon(Hero),
            ["enemy-summons"] = () => Summon(Enemy),
            ["we-play"] = () => Put(Us, Footmen, 60, 60),
            ["they-play"] = () => Put(Them, Footmen, 60, -60),
            ["flag"] = () => Hero.ctrl.RaiseOnGetFlag(Set(Hero, $"Flag={Hero.Flag + 1}").Flag, Hero.Bid),
            ["blessed"] = () => TrialSkills.Cast(Friend, blessing, Hero),
            ["cursed"] = () => TrialSkills.Cast(Enemy, curse, Hero),
            ["blesses"] = () => TrialSkills.Cast(Hero, blessing, Friend),
            ["curses"] = () => TrialSkills.Cast(Hero, curse, Enemy),
        };

        // Carries the striker's own data and the type AttackDamage. The first lets triggers tell
        // melee, ranged, flying and building attackers apart, the second sets a blow off from
        // "burnt", which names no damage type.
        static void Blow(ArmyBaseModel by, ArmyBaseModel victim) =>
            Hit(victim, by.ConvertToCasterData(), 2, DamageType.AttackDamage);
    }
}
