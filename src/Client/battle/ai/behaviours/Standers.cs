/*
 * These units fight from where they stand: a search leads straight to an attack on those in reach,
 * with no march between. BeginAttack decides whether one target or all are struck, and the healer
 * changes only who is looked at and who is valid.
 */
using System.Diagnostics.CodeAnalysis;

namespace BattleLogic;

/// <summary>Never moves, and strikes the nearest of those that it has found within reach.</summary>
public class ExAIDefendWithStand : BaseAI
{
    protected override void AISearchTarget()
    {
        if (!TakeFirstStep())
            AttackAllInReach();
    }

    protected override void AIAttack()
    {
        if (_model.ModeOfAttack != AttackMode.NoAtk)
            KeepAttacking();
    }

    protected override void BeginAttack(List<ArmyBaseModel> targets)
    {
        bool servesAll = _model.ModeOfAttack == AttackMode.RecoverRange;
        // Shortens the caller's list in place to the closest target, unless the mode is
        // RecoverRange.
        if (!servesAll)
            targets.Keep(Closest(targets), static (closest, target) => target == closest);
        base.BeginAttack(targets);
        if (!servesAll && _model.TypeOfArmy != CardType.Crystal)
            return;

        // A Crystal begins its attack on one target, but then holds all that a fresh search finds
        // in reach.
        using var units = SearchTargetsInAttackRange();
        AttackTargets.Clear();
        AttackTargets.AddRange(units.Items);
    }
}

/// <summary>A standing healer.</summary>
public class ExAIDefendWithStandRecover : ExAIDefendWithStand
{
    protected override Scratch<ArmyBaseModel> LookAround() => Sightings.Friends(_model);

    protected override bool IsTargetValide([NotNullWhen(true)] ArmyBaseModel? target) =>
        base.IsTargetValide(target) && IsPatient(target);
}

public sealed class ExAIPropRecover : ExAIDefendWithStandRecover;
