namespace BattleLogic;

// A path travels as one command a corner, each with the times at which its leg begins and ends.
public partial class ArmyBaseController
{
    /// <summary>A corner this near to the last one that was sent is not worth a command of its own.</summary>
    private const float LittleChange = 5;
    private const float ReturnDelay = 5;

    private Vector3 _tempRequestDestination = LogicUtils.InvalideVector3();
    private IReadOnlyList<Vector3>? _path;
    private int _curstage = 1;
    private bool _isLastPathRequestFinished = true;
    private (Vector3 Destination, bool IgnoreLittle) _request;
    private Action<PathResult>? _onPathFound;

    public void RequesMovePosition(Vector3 destPos, bool ignoreLittle)
    {
        if (!_model.IsAbleToMove())
            return;

        destPos = ArmyBaseView.VerifyPosition(destPos.WithY(_model.Position.Y));
        _view.StartMove();
        if (!_isLastPathRequestFinished)
        {
            Log.Info($"寻路未完成，等到上次寻路完成：{_model.Name}({_model.Bid}){destPos}");
            return;
        }

        _isLastPathRequestFinished = false;
        _request = (destPos, ignoreLittle);
        _view.CalculatePath(_model.Position, destPos, _onPathFound ??= OnPathFound);
    }

    /// <summary>Sends the next leg of the path.</summary>
    public void RequesMoveToNextPos(bool ignoreLittle)
    {
        if (_model.baseAI == null || !_model.IsAbleToMove())
            return;
        if (_path is not { Count: >= 2 })
        {
            // It stands as near as there is room. At the AI's next order it squeezes in.
            Log.Warning(_path == null ? "_path == null" : "路径错误，count < 2");
            return;
        }

        if (_curstage >= _path.Count)
            return;

        Vector3 from = _model.Position, to = _path[_curstage++];
        long begin = BattleNet.inst!.ServerTime;
        long end = begin + (long)Math.Ceiling(Vector2.Distance(from.XZ, to.XZ) * 1000.0 / _model.MoveSpeed);
        if (ignoreLittle && IsWalkingNear(to))
        {
            ExcuteMoveToPosition(from, to, begin, end);
            return;
        }

        _tempRequestDestination = to;

        // The server reads these fields too, by MoveOrder. A march with any others would keep its old times there.
        BattleNet.inst.SendToOtherAndRunLocal(
            SyncCommand.MoveToPosition, _model.Bid, LogicUtils.Vector3ToString(from), begin, LogicUtils.Vector3ToString(to), end);
    }

    /// <summary>Sets out for the same destination again, after the unit's speed has changed.</summary>
    public void ResendRequestMovePosition()
    {
        if (_ai != null && !LogicUtils.IsInvalidVector3(_tempRequestDestination))
            RequesMovePosition(_request.Destination, ignoreLittle: false);
    }

    public void ClearTempTarget() => _tempRequestDestination = LogicUtils.InvalideVector3();

    /// <summary>The times are the battle server's milliseconds.</summary>
    public void ExcuteMoveToPosition(Vector3 beginPos, Vector3 destPos, long beginTime, long destTime)
    {
        _model.Reach(Arrival.Deployed);
        _view.RotateToPosition(beginPos, destPos);
        _model.SetAction(ActionState.Move);
        _view.OnSyncBeginMove(beginPos, destPos, beginTime, destTime);
    }

    /// <summary>
    /// Whether the unit moved; an imprisoned one does not. It lands on the ground, though the one beside whom it appears may be
    /// in the air just then.
    /// </summary>
    public bool Teleport(Vector3 targetPosition, bool isIgnoreImprison)
    {
        if (!isIgnoreImprison && _model.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveImprisoned))
            return false;
        _model.Position = targetPosition.WithY(0);
        return true;
    }

    /// <summary>Jumps to within a body's length of the target, and back after five seconds. For scripts only.</summary>
    public void TeleportAndReturn(Vector3 targetPosition, Vector3 originalPosition)
    {
        var scatter = new Vector3(Chance.Range(-1f, 1f), 0, Chance.Range(-1f, 1f)) * _model.BodyRange;
        Teleport(targetPosition + scatter, isIgnoreImprison: false);
        StartTask(DelayReturn(originalPosition));
    }

    private IEnumerator DelayReturn(Vector3 originalPosition)
    {
        yield return Wait.Seconds(ReturnDelay);
        Teleport(originalPosition, isIgnoreImprison: false);
    }

    private bool IsWalkingNear(Vector3 corner) =>
        _model.GetAction() == ActionState.Move && _view.IsInNormalMove
        && Vector3.Distance(corner, _tempRequestDestination) <= LittleChange;

    private void OnPathFound(PathResult path)
    {
        _isLastPathRequestFinished = true;
        if (IsDestroyed || _model.IsDead)
            return;
        if (path.Error != null)
        {
            Log.Error($"严重错误，寻路失败，destPos：{_request.Destination}  errorLog:{path.Error}");
            return;
        }

        _path = path.Corners;
        _curstage = 1;
        RequesMoveToNextPos(_request.IgnoreLittle);
    }
}
