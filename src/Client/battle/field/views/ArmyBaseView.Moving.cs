namespace BattleLogic;

// Three kinds of move, one at a time: along a stretch on the server's time table, a correction of the place, and the move
// that a status imposes. Speeds are in units a millisecond.
public partial class ArmyBaseView
{
    /// <summary>A stretch is walked in equal periods of this length at most; a client that lags catches up in each.</summary>
    private const float PEROID_DISTANCE = 20;

    private const float AmendMilliseconds = 500;

    /// <summary>The share of its own radius that a walker keeps between its centre and what it walks round.</summary>
    private const float ElbowRoom = 0.7f;

    private PathSeeker? _seeker;
    private Vector3 _lastPathBegin = LogicUtils.InvalideVector3();
    private NavigationCut? _navMeshCut;

    private bool _isMoveReached = true;
    private Vector3 _netMoveBeginPos, _netMoveDestPos;
    private long _netMoveBeginTime, _netMoveDestTime;

    private bool _isAmendReached = true;
    private Vector3 _amendDestPos;
    private float _amendMoveSpeed;

    private bool _isEffectMoveReached = true;
    private bool _isLocalFinishEffectMove = true;
    private ArmyStatus _affectMoveStatus = null!;
    private AffectMoveBase _effectMoveBase = null!;

    private Quaternion _qCur, _qTarget;
    private bool _isRotating;
    private float _rotationStep;

    public bool IsInNormalMove => !_isMoveReached;

    public bool IsInAmendMove => !_isAmendReached;

    public bool IsInEffectMove => !_isEffectMoveReached;

    public Vector3 NextMoveDestPos => _netMoveDestPos;

    private static float StepMilliseconds => Clock.Step * 1000;

    /// <summary>The nearest point within the field, at the same height.</summary>
    public static Vector3 VerifyPosition(Vector3 position) => BattleFieldModel.Clamp(position);

    /// <summary>A unit that walks is in nobody's way.</summary>
    public void StartMove() => _navMeshCut?.Enabled = false;

    /// <summary>Others walk round a unit that stands.</summary>
    public void StopMove() => _navMeshCut?.Enabled = true;

    public void StopAstar() => _navMeshCut?.Enabled = false;

    public void CalculatePath(Vector3 beginPos, Vector3 targetPos, Action<PathResult> callback)
    {
        // Figures keep some room, but one that has got nowhere since its last search squeezes in.
        bool isStuck = Vector3.Distance(beginPos, _lastPathBegin) < 1;
        _lastPathBegin = beginPos;
        _seeker!.Clearance = isStuck ? 0 : ElbowRoom * Math.Min(_model.BodyRadius, _model.AttackRange);
        _seeker.FindPath(beginPos, targetPos, callback);
    }

    public void OnSyncBeginMove(Vector3 beginPos, Vector3 destPos, long beginTime, long destTime)
    {
        _isAmendReached = true;
        FinishEffectMove("");
        _isMoveReached = false;
        (_netMoveBeginPos, _netMoveDestPos, _netMoveBeginTime, _netMoveDestTime) = (beginPos, destPos, beginTime, destTime);
    }

    public void OnSyncAmendMove(Vector3 destPos)
    {
        _isMoveReached = true;

        // A rooted unit fights on, and each of its attacks corrects its place.
        if (_effectMoveBase is not AffectMoveImprisoned)
            FinishEffectMove("");
        (_isAmendReached, _amendDestPos) = (false, destPos);
        _amendMoveSpeed = Vector3.Distance(_model.Position, destPos) / AmendMilliseconds;
    }

    public void OnSyncEffectMove(ArmyStatus status)
    {
        if (status.statusMoveType == AffectMoveType.None
            || AffectMoveFactory.CreateOperation(status.statusMoveType) is not { } move)
            return;
        _isEffectMoveReached = _isLocalFinishEffectMove = false;
        _isMoveReached = _isAmendReached = true;
        (_affectMoveStatus, _effectMoveBase) = (status, move);
        move.OnSyncBegin(_model, status, OnLocalFinishEffectMove);
    }

    public void OnSyncFinishEffectMove(ArmyStatus status, string removeParams) => FinishEffectMove(removeParams);

    /// <summary>For a new authority: the old one may have left before it ended a motion that is over.</summary>
    public void EndOverdueEffectMove()
    {
        if (IsInEffectMove && _isLocalFinishEffectMove)
            OnLocalFinishEffectMove("");
    }

    /// <summary>Begins a turn, which takes the same time whatever its angle.</summary>
    public void RotateToPosition(Vector3 curPos, Vector3 targetPos)
    {
        var direction = (targetPos - curPos).WithY(0).Normalized;
        if (direction == Vector3.Zero)
            return;
        (_qCur, _qTarget, _rotationStep) = (Transform.Rotation, Quaternion.LookRotation(direction), 0);
        _isRotating = _qCur.AngleTo(_qTarget) > 0;
    }

    public virtual void RotateToTargetImmediately(Vector3 targetPos)
    {
        _isRotating = false;
        Transform.LookAt(targetPos.WithY(Transform.Position.Y));
    }

    private void InitAstar()
    {
        _seeker = SceneObject.GetOrAdd<PathSeeker>();
        _navMeshCut = SceneObject.GetOrAdd<NavigationCut>();
        _navMeshCut.Radius = _model.BodyRange * 0.5f;
        _navMeshCut.Enabled = _model.IsStructure;
    }

    /// <summary>The motion is over here; the status ends, on every client, when the authority removes it.</summary>
    private void OnLocalFinishEffectMove(string finishParam)
    {
        _isLocalFinishEffectMove = true;
        if (BattlePlayerManager.inst.IsMainPlayer)
            _model.StatusManager.RequestRemoveStatus([new ArmyStatusItemForRemove(_affectMoveStatus.globalId, finishParam)]);
    }

    private void FinishEffectMove(string removeParams)
    {
        if (_isEffectMoveReached)
            return;
        _isEffectMoveReached = true;
        _effectMoveBase.OnSyncFinish(removeParams);
    }

    private void UpdateNormalMove()
    {
        if (_model.GetAction() != ActionState.Move || !_model.IsAbleToMove())
        {
            if (!_model.IsDead)
                StopMove();
            return;
        }

        StartMove();
        long now = BattleNet.inst.ServerTime;
        if (now < _netMoveDestTime && _netMoveBeginTime < _netMoveDestTime && !AdvanceInPeriod(now))
            return;
        _isMoveReached = true;
        _model.Position = _netMoveDestPos;
        _ctrl.RequesMoveToNextPos(true);
    }

    /// <summary>Takes one step towards the end of the present period, so as to be there on time.</summary>
    /// <returns>Whether that step reaches the end of the whole stretch.</returns>
    private bool AdvanceInPeriod(long now)
    {
        var stretch = _netMoveDestPos - _netMoveBeginPos;
        int count = (int)MathF.Ceiling(stretch.Length() / PEROID_DISTANCE);
        long period = count == 0 ? 0 : (_netMoveDestTime - _netMoveBeginTime) / count;
        if (period <= 0 || now <= _netMoveBeginTime - period)
            return false;

        // Periods of equal time need equal shares of the way, or a unit would rush through every short stretch.
        long index = Math.Min((now - _netMoveBeginTime) / period, count - 1);
        bool isLast = index == count - 1;
        var periodEnd = _netMoveBeginPos + stretch * (index + 1) / count;
        long left = (isLast ? _netMoveDestTime : _netMoveBeginTime + period * (index + 1)) - now;
        if (left <= StepMilliseconds && isLast)
            return true;
        _model.Position = Maths.Lerp(_model.Position, periodEnd, StepMilliseconds / left);
        return false;
    }

    private void UpdateAmendMove()
    {
        var way = _amendDestPos - _model.Position;
        float step = StepMilliseconds * _amendMoveSpeed;
        _isAmendReached = way.LengthSquared() <= step * step || step == 0;
        _model.Position = _isAmendReached ? _amendDestPos : _model.Position + Vector3.Normalize(way) * step;
    }

    private void UpdateEffectMove()
    {
        if (!_isLocalFinishEffectMove && !_model.IsDead)
            _effectMoveBase.OnLocalUpdateMove();
    }

    private void UpdateRotation()
    {
        if (_model.IsDead)
            return;
        _rotationStep += 0.3f - Clock.Step;
        Transform.Rotation = Maths.Slerp(_qCur, _qTarget, _rotationStep);
        _isRotating = _rotationStep < 1;
    }
}
