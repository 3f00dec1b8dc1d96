namespace BattleLogic;

// Three kinds of move, each none while it does not run: a walk along a stretch, a correction of the place, and the move that a
// status imposes. A new one ends the others; only a rooted unit's place is corrected while it is held.
public partial class ArmyBaseView
{
    private const float AmendSeconds = 0.5f;

    /// <summary>
    /// On a client that follows, an order may come when its time is nearly over. So much is taken to catch up, or the unit would
    /// leap.
    /// </summary>
    private const int CatchUpMilliseconds = 250;

    /// <summary>The share of its own radius that a walker keeps between its centre and what it walks round.</summary>
    private const float ElbowRoom = 0.7f;

    private PathSeeker? _seeker;
    private Vector3 _lastPathBegin = LogicUtils.InvalideVector3();
    private NavigationCut? _navMeshCut;

    private Stretch? _walk;
    private (Vector3 Place, float Speed)? _amend;
    private AffectMoveBase? _effectMove;
    private (Quaternion From, Quaternion To, float Share)? _turn;

    public bool IsInNormalMove => _walk != null;

    /// <summary>For scripts only.</summary>
    public bool IsInAmendMove => _amend != null;

    public bool IsInEffectMove => _effectMove != null;

    public Vector3 NextMoveDestPos { get; private set; }

    /// <summary>Where its walk leads, and in how many milliseconds; none for one that stands or is held.</summary>
    internal (Vector3 Place, long Milliseconds)? Destination => _walk is { } walk && _model.IsAbleToMove()
        && walk.EndTime - BattleClock.inst.MarchTime is > 0 and var left ? (walk.To, left) : null;

    private static bool IsCatchingUp => BattleFieldController.inst is { IsCatchingUp: true };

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
        _seeker.Speed = _model.MoveSpeed;
        _seeker.IsOfFirstSide = ArmyHelper.IsOwnSide(_model.Faction);
        _seeker.FindPath(beginPos, targetPos, callback);
    }

    public void OnSyncBeginMove(Vector3 beginPos, Vector3 destPos, long beginTime, long destTime)
    {
        _amend = null;
        FinishEffectMove("");
        int stoodStill = BattleClock.inst.StoodStill;
        long end = destTime - stoodStill;
        if (!BattlePlayerManager.inst.IsMainPlayer && !IsCatchingUp)
            end = Math.Max(end, BattleClock.inst.MarchTime + CatchUpMilliseconds);
        _walk = new Stretch(beginPos, destPos, beginTime - stoodStill, end);
        NextMoveDestPos = destPos;
        if (IsCatchingUp)
            _model.Position = _walk.PlaceAt(BattleClock.inst.MarchTime);
    }

    public void OnSyncAmendMove(Vector3 destPos)
    {
        _walk = null;

        // A rooted unit fights on, and each of its attacks corrects its place.
        if (_effectMove is not AffectMoveImprisoned)
            FinishEffectMove("");
        if (IsCatchingUp)
            _model.Position = destPos;
        _amend = (destPos, Vector3.Distance(_model.Position, destPos) / AmendSeconds);
    }

    public void OnSyncEffectMove(ArmyStatus status)
    {
        if (status.statusMoveType == AffectMoveType.None
            || AffectMoveFactory.CreateOperation(status.statusMoveType) is not { } move)
            return;
        _walk = null;
        _amend = null;
        _effectMove = move;
        move.OnSyncBegin(_model, status);
    }

    public void OnSyncFinishEffectMove(ArmyStatus status, string removeParams) => FinishEffectMove(removeParams);

    /// <summary>For a new authority: the old one may have left before it ended a motion that is over.</summary>
    public void EndOverdueEffectMove()
    {
        if (_effectMove is { IsOver: true })
            _effectMove.Finish();
    }

    /// <summary>Begins a turn, which takes the same time whatever its angle.</summary>
    public void RotateToPosition(Vector3 curPos, Vector3 targetPos)
    {
        var direction = (targetPos - curPos).WithY(0).Normalized;
        if (direction != Vector3.Zero)
            BeginRotate(Quaternion.LookRotation(direction));
    }

    public void BeginRotate(Quaternion rotation) =>
        _turn = Transform.Rotation.AngleTo(rotation) > 0 ? (Transform.Rotation, rotation, 0) : null;

    public virtual void RotateToTargetImmediately(Vector3 targetPos)
    {
        _turn = null;
        Transform.LookAt(targetPos.WithY(Transform.Position.Y));
    }

    private void InitAstar()
    {
        _seeker = SceneObject.GetOrAdd<PathSeeker>();
        _seeker.Radius = _model.IsStructure ? 0 : _model.BodyRadius;
        _navMeshCut = SceneObject.GetOrAdd<NavigationCut>();
        _navMeshCut.Radius = _model.BodyRange * 0.5f;
        _navMeshCut.Enabled = _model.IsStructure;
        _navMeshCut.GivesWay = !_model.IsStructure;
    }

    private void FinishEffectMove(string removeParams)
    {
        var move = _effectMove;
        _effectMove = null;
        move?.OnSyncFinish(removeParams);
    }

    private void UpdateNormalMove()
    {
        if (_walk == null)
            return;
        if (_model.GetAction() != ActionState.Move || !_model.IsAbleToMove())
        {
            if (!_model.IsDead)
                StopMove();
            return;
        }

        StartMove();
        if (!_walk.Advance(_model, BattleClock.inst.MarchTime))
            return;
        _walk = null;
        _ctrl.RequesMoveToNextPos(true);
    }

    private void UpdateAmendMove()
    {
        if (_amend is not var (place, speed))
            return;
        var next = _model.Position.MovedTowards(place, speed * Clock.Step);
        _model.Position = next;
        if (next == place)
            _amend = null;
    }

    private void UpdateEffectMove()
    {
        if (_effectMove is { IsOver: false } && !_model.IsDead)
            _effectMove.OnLocalUpdateMove();
    }

    private void UpdateRotation()
    {
        if (_turn is not var (from, to, share) || _model.IsDead || _model is PropModel { Rotatable: false })
            return;
        share += 0.3f - Clock.Step;
        Transform.Rotation = Maths.Slerp(from, to, share);
        _turn = share < 1 ? (from, to, share) : null;
    }
}
