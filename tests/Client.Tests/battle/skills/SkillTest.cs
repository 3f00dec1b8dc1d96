/*
 * Sets the stage that the skill tests share and gives them short ways to cast, to add statuses and
 * to read losses. A test calls Scene first, because the three units are null until then. After
 * that it either casts through the hero, or puts a status on a unit or player directly with Give.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>
/// A truce with one of our footmen, a friend beside him and an enemy before him, all with 1000 life and no armour.
/// </summary>
public abstract class SkillTest : UnitTest
{
    protected const string Sturdy = "Hp=1000 MaxHp=1000 Strength=40 Armor=0";
    protected const string Self = "Self=0";

    protected ArmyBaseModel Hero { get; private set; } = null!;

    protected ArmyBaseModel Friend { get; private set; } = null!;

    protected ArmyBaseModel Enemy { get; private set; } = null!;

    /// <summary>
    /// Measured against the present MaxHp, so a unit set to 1000 of 2000 life counts as having lost
    /// 1000.
    /// </summary>
    protected static int Lost(ArmyBaseModel unit) => unit.MaxHp - unit.Hp;

    protected static List<ArmyBaseModel> Summoned(BattlePlayerCtrl side) =>
        ArmyManager.inst.GetArmiesByPid(side.Pid, onlyAlive: true).FindAll(unit => unit.IsSummonUnit);

    /// <summary>
    /// Changes the given skill itself and returns the same instance, so that it can be used inside
    /// an expression.
    /// </summary>
    protected static SkillInfo With(SkillInfo skill, Action<SkillBase> change)
    {
        change(skill.Base);
        return skill;
    }

    protected static void Give(ArmyStatusBaseModel owner, NetCasterData caster, SkillAffect affect) =>
        owner.StatusManager.RequestAddStatus(ArmyStatus.CreateSkillAffectStatus(caster, affect), true);

    protected void Scene(Sparring? sparring = null, params int[] cards)
    {
        Truce(sparring ?? new Sparring(), cards);
        Hero = Stand(Us, Footmen, 0, 10, Sturdy);
        Friend = Stand(Us, Footmen, 12, 10, Sturdy);
        Enemy = Stand(Them, Footmen, 0, -10, Sturdy);
        Hero.AttackTargets = [Enemy];
        // The units are stood up first and awaited together, so the test starts with all three
        // ready.
        AwaitBirths();
    }

    protected ArmyBaseModel Born(BattlePlayerCtrl side, int cardId, float x, float z, string attributes = Sturdy)
    {
        var unit = Stand(side, cardId, x, z, attributes);
        AwaitBirths();
        return unit;
    }

    /// <summary>The hero casts, and time passes.</summary>
    protected void Cast(SkillInfo skill, double seconds = 0.1)
    {
        TrialSkills.Cast(Hero, skill);
        World.RunSeconds(seconds);
    }
}
