namespace BattleLogic;

// From the birth to the target, and back when it gets too hot.
public abstract partial class BaseAI
{
    private const float SearchPeriodInMoving = 1;

    /// <summary>Whoever turns back goes on for so long, or it would spin on the edge of a threat or of its leash.</summary>
    private const float LeastSecondsOfRetreat = 1;

    private const int RetreatRow = 10;
    private const int RetreatColumns = 20;
    private const int MostVainAdvances = 3, MostVainOrders = 5;
    private const float SecondsElsewhere = 3;
    private const float SamePlace = 5;
    private const float Footprint = 15;

    private float _searchIntervalInMoving;
    private Vector3? _retreatDestination;
    private Vector3 _turnedBackAt;
    private Vector3? _haltedAt, _blockedAt;
    private int _vainAdvances, _vainOrders;
    private Vector3 _pressedAt;
    private ArmyBaseModel? _surrounded;
    private float _surroundedUntil;
    private float _retreatsUntil;

    protected virtual void AISearchTarget()
    {
        if (MustRetreat())
            GotoStateRetreat();
        else if (SearchMoveTarget() is not { } target)
            OnNoTarget();
        else if (IsTargetInAttackRange(target))
            OnTargetReached(target);
        else
            GotoStateMoving(target);
    }

    /// <summary>The march down the unit's own lane.</summary>
    protected virtual void AIStartAssult()
    {
        if (JudgeNeedRetreat())
            TurnBack();
        else if (SearchMoveTarget() is { } target)
            GotoStateMoving(target);
        else if (NeedsMoveOrder())
            MoveTo(ArmyHelper.GetAssultTargetPosition(_model));
    }

    protected virtual void AIIdle() { }

    protected virtual void OnTargetReached(ArmyBaseModel target) => GotoStateAttack([target]);

    protected virtual bool JudgeNeedRetreat() =>
        _model.Hp <= _kRetreatHPRatioWhenThreated * _model.MaxHp && ArmyHelper.IsAnyEnemyThreatenMe(_model, true);

    /// <summary>A place in the own half, drawn once.</summary>
    protected virtual Vector3 GetRetreatDestination() => _retreatDestination ??= ArmyBaseView.VerifyPosition(
        BattleFieldModel.CoordinaryToPosition(
            new Vector2(Chance.Range(-RetreatColumns, RetreatColumns), RetreatRow), _model.Faction));

    protected bool IsReachedRetreatDest() => CellOf(_model.Position) == CellOf(GetRetreatDestination()) || IsPlaceTaken();

    protected Vector2 CellOf(Vector3 position) => BattleFieldModel.PostionToCoordinary(position, _model.Faction);

    /// <summary>A unit that has nowhere further back to go stands and fights.</summary>
    private bool MustRetreat() => JudgeNeedRetreat() && !IsReachedRetreatDest();

    private void AIBorn()
    {
        if (!_model.IsBorn)
            return;
        if (_model.IsFinishBorn)
            _model.skillHandler.OrNull()?.StartLostAuras();
        else
            _model.ctrl.RaiseOnBorn();
        _model.Reach(Arrival.Announced);
        GotoStateDeploy();
    }

    private void AIDeploy()
    {
        bool mustWait = _model is { DeployTime: > 0, NeedDeployByPlay: true, IsFinishWait: false };
        if (mustWait && BattlePlayerManager.inst.GetModelByPid(_model.Pid) is not { IsCanDeployAtAnyWhere: true })
            _model.StatusManager.RequestAddStatus(ArmyStatus.CreateDeployStatus(_model), true);
        else
            _model.Reach(Arrival.Deployed);
        GotoStateSearchTarget(NeedSyncIdle());
    }

    private void OnNoTarget()
    {
        bool isCornered = _retreatDestination != null && JudgeNeedRetreat();
        if (isCornered)
            GiveUpRetreating();

        if (_kGotoStateWhenNoTarget == GotoStateWhenNoMoveTarget.StartAssult)
            GotoStateStartAssult();
        else if (_kGotoStateWhenNoTarget == GotoStateWhenNoMoveTarget.Retreat && !IsReachedRetreatDest())
            GotoStateRetreat();
        else
            JudgeSyncIdle();
    }

    private void AIMoving()
    {
        bool hasNowhereToGo = _retreatDestination != null && IsReachedRetreatDest() && JudgeNeedRetreat();
        if (hasNowhereToGo)
            GiveUpRetreating();

        // Whose target has fallen does not turn back from it. He only goes home, and sees the next at once.
        if (!IsTargetValide(_moveTarget))
            GotoStateSearchTarget(needSyncIdle: true);
        else if (JudgeNeedRetreat())
            TurnBack();
        else if (IsTargetInAttackRange(_moveTarget))
            OnTargetReached(_moveTarget);
        else if (NeedsMoveOrder())
            PressOn(_moveTarget);
        else if ((_searchIntervalInMoving += Clock.Step) >= SearchPeriodInMoving)
            AimAgain();
    }

    /// <summary>
    /// From now on it stands and fights, since a retreat would not save it: from one whom it cannot strike, who would kill it in
    /// its corner; from one who threatens it from afar even where it fled to; or from one who shoots further and does not follow,
    /// such as a tower, who would turn it back at the same place for ever.
    /// </summary>
    private void GiveUpRetreating() => _kRetreatHPRatioWhenThreated = 0;

    private void TurnBack()
    {
        _vainAdvances = Vector3.Distance(_model.Position, _turnedBackAt) < SamePlace ? _vainAdvances + 1 : 0;
        _turnedBackAt = _model.Position;
        if (_vainAdvances == MostVainAdvances)
            GiveUpRetreating();
        _retreatsUntil = Clock.SceneTime + LeastSecondsOfRetreat;
        GotoStateRetreat();
    }

    /// <summary>Whoever gets nowhere, because others stand all round the target, looks for somebody else for a while.</summary>
    private void PressOn(ArmyBaseModel target)
    {
        _vainOrders = Vector3.Distance(_pressedAt, _model.Position) < 1 ? _vainOrders + 1 : 0;
        _pressedAt = _model.Position;
        if (_vainOrders < MostVainOrders)
        {
            MoveTo(target);
            return;
        }

        _vainOrders = 0;
        _surrounded = target;
        _surroundedUntil = Clock.SceneTime + SecondsElsewhere;
        AimAgain();
    }

    private void AimAgain()
    {
        _moveTarget = SearchMoveTarget();
        _searchIntervalInMoving = 0;
        if (_moveTarget == null)
            GotoStateSearchTarget(needSyncIdle: true);
        else
            MoveTo(_moveTarget);
    }

    private void AIRetreat()
    {
        bool isUnderWay = !_isFirstInState;
        if (IsReachedRetreatDest() || !(Clock.SceneTime < _retreatsUntil || JudgeNeedRetreat() || HasNothingToDoButGoHome()))
        {
            GotoStateSearchTarget(needSyncIdle: true);
        }
        else if (NeedsMoveOrder())
        {
            if (isUnderWay)
                NoteHalt();
            MoveTo(GetRetreatDestination());
        }
    }

    /// <summary>A walker squeezes in at its second try. Where it halts again, it gets no further.</summary>
    private void NoteHalt()
    {
        if (_haltedAt is { } last && Vector3.Distance(last, _model.Position) < 1)
            _blockedAt = last;
        _haltedAt = _model.Position;
    }

    /// <summary>Somebody has built where it wants to go, and it stands in front of that.</summary>
    private bool IsPlaceTaken() => _blockedAt is { } place && Vector3.Distance(place, _model.Position) < 1
        && Vector3.Distance(place, GetRetreatDestination()) < Footprint;

    private bool HasNothingToDoButGoHome() =>
        _kGotoStateWhenNoTarget == GotoStateWhenNoMoveTarget.Retreat && SearchMoveTarget() == null;
}
