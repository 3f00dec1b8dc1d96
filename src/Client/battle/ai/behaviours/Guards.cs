using System.Diagnostics.CodeAnalysis;

namespace BattleLogic;

// Behaviours that keep to a place instead of marching, and walk back to it.

/// <summary>
/// Keeps to its own half, from well inside which it sees whoever can be fought without leaving it. It marches only against an
/// empty field.
/// </summary>
public sealed class ExAIDefend : BaseAI
{
    private const float LookoutDepth = 30;

    /// <summary>
    /// On its way it keeps in sight whom it set out for, or it would turn back to its lookout and see them again.
    /// </summary>
    protected override bool IsTargetInSightRange(ArmyBaseModel target) =>
        (DepthOf(_model) >= LookoutDepth || target == _moveTarget) && DepthOf(target) >= -_model.AttackRange;

    protected override bool JudgeNeedRetreat()
    {
        bool isFieldEmpty = ArmyHelper.IsAllDead(GetOpponentFaction(_model.Faction));
        _kGotoStateWhenNoTarget = isFieldEmpty ? GotoStateWhenNoMoveTarget.StartAssult : GotoStateWhenNoMoveTarget.Retreat;
        return !isFieldEmpty && CellOf(_model.Position).Y < 0;
    }
}

/// <summary>Guards the place of its birth, and strays no further from it than it can see.</summary>
public class ExAIDefendAtBornPosition : BaseAI
{
    protected override void InitAI() => _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.Retreat;

    /// <summary>
    /// It leaves alone whom it could strike only from further away than it may go, even if they shoot at it: before them it would
    /// pace to and fro.
    /// </summary>
    protected sealed override bool IsTargetValide([NotNullWhen(true)] ArmyBaseModel? target) =>
        base.IsTargetValide(target) && IsWithinLeash(target);

    protected virtual bool IsWithinLeash(ArmyBaseModel target) =>
        ArmyFilter.IsInCircle(target, _model.BornPosition, _model.SightRange + _model.AttackRange, true);

    protected override bool JudgeNeedRetreat() => Vector3.Distance(_model.Position, _model.BornPosition) > _model.SightRange;

    protected override Vector3 GetRetreatDestination() => _model.BornPosition;

    protected bool IsWalkingHome => state == AIMachineState.Retreat && !IsReachedRetreatDest();
}

public sealed class ExAINeutral : ExAIDefendAtBornPosition;

/// <summary>Never leaves its camp, fights only those who enter it, and goes home when the camp is quiet.</summary>
public sealed class ExAIBoss : ExAIDefendAtBornPosition
{
    private static BattleGridManager Grid => BattleFieldController.inst!.GridManager;

    private bool IsOurs => ArmyHelper.IsOwnSide(_model.Faction);

    protected override bool IsTargetInSightRange(ArmyBaseModel target) => base.IsTargetInSightRange(target) && IsInCamp(target);

    /// <summary>Others may yet enter the camp, but a building that shoots into it never does.</summary>
    protected override bool IsWithinLeash(ArmyBaseModel target) => !target.IsStructure || IsTargetInAttackRange(target)
        || ArmyFilter.IsInCircle(target, Grid.NearestInCamp(IsOurs, target.Position), _model.AttackRange, true);

    protected override bool JudgeNeedRetreat()
    {
        if (!IsInCamp(_model))
            return true;

        // Under attack on the way home, it first gets there and then turns to fight.
        return ArmyHelper.IsAnyEnemyAttackMe(_model, true)
            ? IsWalkingHome
            : BattleFieldController.inst?.IsAnyOneInMyLocalCampArea(_model.CommanderPid) != true;
    }

    /// <summary>It may have been put down outside its camp, or have changed sides since.</summary>
    protected override Vector3 GetRetreatDestination() => Grid.NearestInCamp(IsOurs, _model.BornPosition);

    private bool IsInCamp(ArmyBaseModel unit) => Grid.IsInCamp(IsOurs, unit.Position);
}

/// <summary>Stays at home and answers nobody, until a status allows it to attack.</summary>
public sealed class ExAIBossDefendForAWhile : ExAIDefendAtBornPosition
{
    protected override bool IsWithinLeash(ArmyBaseModel target) => true;

    protected override bool JudgeNeedRetreat() => !_model.IsBossCanAttack && !IsReachedRetreatDest();

    protected override ArmyBaseModel? SearchMoveTarget() => _model.IsBossCanAttack ? base.SearchMoveTarget() : null;
}

/// <summary>Follows a fight wherever it leads. Only with nothing to do it goes home, and then all the way.</summary>
public sealed class ExAIDefendAtLocalCamp : ExAIDefendAtBornPosition
{
    protected override bool IsWithinLeash(ArmyBaseModel target) => true;

    protected override bool JudgeNeedRetreat() => IsWalkingHome;
}
