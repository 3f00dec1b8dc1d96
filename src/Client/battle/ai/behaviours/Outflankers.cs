namespace BattleLogic;

/// <summary>
/// A unit that is put down near the centre line steals along a side of the field into the enemy's half. It gives that up for good
/// when it sees a target or is hurt.
/// </summary>
public class ExAIOutflank : BaseAI
{
    private const float CentreShare = 0.3f;
    private const float EdgeMargin = 8;
    private const float InnerMargin = 32;
    private const float ArrivalSpeed = 2;

    private Queue<Vector3> _pathPoints = [];

    /// <summary>Sideways to the edge, along it to the middle, then slanting inward.</summary>
    /// <param name="isIndicator">A preview leaves the battle's dice alone.</param>
    public static List<Vector3> OutflankPathPackage(Vector3 start, bool isIndicator)
    {
        bool isLeft = isIndicator ? Chance.Range(-1f, 1f) > 0 : BattleRandom.IsHitByRate(50, 100);
        var (side, inward) = isLeft ? (BattleFieldModel.kFieldMinX, 1) : (BattleFieldModel.kFieldMaxX, -1);
        float edge = side + inward * EdgeMargin;
        float end = (start.Z >= 0 ? BattleFieldModel.kFieldMinZ : BattleFieldModel.kFieldMaxZ) / 1.5f;
        return [new(edge, 0, start.Z), new(edge, 0, 0), new(side + inward * InnerMargin, 0, end)];
    }

    protected override void InitAI()
    {
        // From the enemy's half the path would lead home. A unit may be put down there, or get this mind back after a taunt.
        if (Math.Abs(_model.BornPosition.X) <= CentreShare * BattleFieldModel.kFieldMaxX && DepthOf(_model) > 0)
            _pathPoints = new Queue<Vector3>(OutflankPathPackage(_model.Position, isIndicator: false));
    }

    protected override void AIStartAssult()
    {
        if (_pathPoints.Count == 0)
        {
            base.AIStartAssult();
        }
        else if (_isAttackedInStartAssult)
        {
            _isAttackedInStartAssult = false;
            _pathPoints.Clear();
            GotoStateSearchTarget(needSyncIdle: true);
        }
        else if (SearchMoveTarget() is { } target)
        {
            _pathPoints.Clear();
            GotoStateMoving(target);
        }
        else
        {
            FollowPath();
        }
    }

    private void FollowPath()
    {
        bool isAtPoint = BattleFieldModel.IsReachedPosition(_model.Position, _pathPoints.Peek(), true, ArrivalSpeed);
        if (isAtPoint)
            _pathPoints.Dequeue();
        if (_pathPoints.Count == 0)
            GotoStateSearchTarget(needSyncIdle: true);
        else if (NeedsMoveOrder() || isAtPoint)
            MoveTo(_pathPoints.Peek());
    }
}

public sealed class ExAIOutflankWithDelay : ExAIOutflank;

/// <summary>Ignores everyone but the enemy's boss.</summary>
public sealed class ExAIOutflankAndToCityGate : ExAIOutflank
{
    protected override ArmyBaseModel? SearchMoveTarget() =>
        ArmyHelper.GetEnemyBoss(_model.Faction) is var boss && IsTargetValide(boss) && IsTargetInSightRange(boss) ? boss : null;
}

public sealed class ExAISearchBackingWithOutflank : ExAIOutflank
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ClosestPreferring(candidates, ExAISearchBacking.IsSupport);
}

public sealed class ExAISearchWeakWithOutflank : ExAIOutflank
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ArmyHelper.FindMinHealthArmy(candidates);
}
