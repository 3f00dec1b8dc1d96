namespace BattleLogic;

/// <summary>A unit is born, deployed and then searches; every other state ends in a new search.</summary>
public enum AIMachineState
{
    Born,
    Deploy,
    SearchTarget,

    /// <summary>It sees nobody and marches down its lane, in the end to the boss.</summary>
    StartAssult,

    /// <summary>It walks up to its target, and aims again once a second.</summary>
    Moving,
    Attack,

    /// <summary>It falls back from a threat, or goes home.</summary>
    Retreat,

    /// <summary>It stands until something makes it think afresh.</summary>
    Idle,
}

/// <summary>What a unit does when it finds no target: wait where it is, march on, or go back to its place.</summary>
public enum GotoStateWhenNoMoveTarget { Search, StartAssult, Retreat }

/// <summary>
/// Decides once a fixed step what a unit does next. It only decides: moves, attacks and halts go out as commands, which every
/// client obeys. Only the main player's client has these components. A behaviour overrides the few decisions that it makes
/// differently.
/// </summary>
public abstract partial class BaseAI : Component
{
    private const float Patience = 0.6f;

    protected ArmyBaseModel _model = null!;
    protected ArmyBaseModel? _moveTarget;

    /// <summary>The share of its health at or below which a threatened unit retreats.</summary>
    protected float _kRetreatHPRatioWhenThreated;
    protected GotoStateWhenNoMoveTarget _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.StartAssult;
    protected bool _isAttackedInStartAssult;

    private ArmyPathFinder _pathFinder = null!;
    private bool _isFirstInState;
    private float _standingTime;
    private bool _isPathStale;

    /// <summary>The unit may still be walking or swinging, and must be told to stop if the search finds nothing.</summary>
    private bool _needSyncIdle;

    public AIMachineState state { get; private set; }

    public ArmyBaseModel? MoveTarget => _moveTarget;

    public static CardFaction GetOpponentFaction(CardFaction faction) =>
        ArmyHelper.IsOwnSide(faction) ? CardFaction.Opponent : CardFaction.Local;

    /// <summary>Gives a unit the behaviour of that type; <see cref="AiType.BaseAI"/> stands for the ordinary one.</summary>
    public static BaseAI AddTo(SceneObject unit, AiType type) => (BaseAI)unit.Add(AiClasses.Of(type));

    public void StartAI()
    {
        _model = SceneObject.Get<ArmyBaseModel>()!;
        _pathFinder = SceneObject.GetOrAdd<ArmyPathFinder>();
        _pathFinder.Init(_model);
        _model.SetAI(this);
        _isAttackReady = _model.Agile > 0;
        InitAI();
        GotoStateBorn();
        if (_model.IsStructure)
            HaveWalkersPlanAgain();
    }

    /// <summary>Makes the unit think afresh, after something has changed its situation from outside.</summary>
    public void ResetAi()
    {
        if (!_model.IsFinishBorn || !_model.IsFinishWait)
            return;
        _model.ctrl.ClearTempTarget();
        GotoStateSearchTarget(NeedSyncIdle());
    }

    /// <summary>Where it would have fled to is the enemy's now.</summary>
    public void OnChangedSides()
    {
        _retreatDestination = null;
        ResetAi();
    }

    public void OnAttacked() => _isAttackedInStartAssult |= state == AIMachineState.StartAssult;

    protected virtual void InitAI() { }

    protected sealed override void OnFixedStep()
    {
        // Whoever comes back into a battle rebuilds its units some time before their fight goes on.
        if (BattleFieldController.inst is not { IsFighting: true } || _model.IsDead)
            return;
        RunCooldown();
        if (!IsHeld())
            ProcessUpdate();
    }

    protected virtual void ProcessUpdate()
    {
        switch (state)
        {
            case AIMachineState.Born: AIBorn(); break;
            case AIMachineState.Deploy: AIDeploy(); break;
            case AIMachineState.SearchTarget: AISearchTarget(); break;
            case AIMachineState.StartAssult: AIStartAssult(); break;
            case AIMachineState.Moving: AIMoving(); break;
            case AIMachineState.Attack: AIAttack(); break;
            case AIMachineState.Retreat: AIRetreat(); break;
            case AIMachineState.Idle: AIIdle(); break;
        }
    }

    protected void GotoStateBorn() => GotoState(AIMachineState.Born);

    protected void GotoStateDeploy() => GotoState(AIMachineState.Deploy);

    protected void GotoStateSearchTarget(bool needSyncIdle)
    {
        _needSyncIdle = needSyncIdle;
        GotoState(AIMachineState.SearchTarget);
    }

    protected void GotoStateStartAssult() => GotoState(AIMachineState.StartAssult);

    protected void GotoStateMoving(ArmyBaseModel moveTarget)
    {
        _moveTarget = moveTarget;
        _searchIntervalInMoving = 0;
        GotoState(AIMachineState.Moving);
    }

    protected void GotoStateRetreat() => GotoState(AIMachineState.Retreat);

    protected void GotoStateIdle()
    {
        GotoState(AIMachineState.Idle);
        BattleNet.RequestIdle(_model);
    }

    private void GotoState(AIMachineState next)
    {
        state = next;
        _isFirstInState = true;
    }

    /// <summary>True once after each entry into a state, for the orders that are given only once.</summary>
    protected bool TakeFirstStep()
    {
        bool isFirst = _isFirstInState;
        _isFirstInState = false;
        return isFirst;
    }

    /// <summary>
    /// True on a walking state's first step, and whenever the unit has stood still for a moment since: an order is lost when the
    /// unit is rooted or a search for a path is still running, and a path ends early where a crowd is in the way.
    /// </summary>
    protected bool NeedsMoveOrder()
    {
        _standingTime = _model.view.IsInNormalMove && _model.GetAction() == ActionState.Move ? 0 : _standingTime + Clock.Step;
        return TakeFirstStep() || _isPathStale || _standingTime >= Patience;
    }

    protected void MoveTo(Vector3 destination)
    {
        _standingTime = 0;
        _isPathStale = false;
        _pathFinder.RequestMoveByAI(destination);
    }

    protected void MoveTo(ArmyBaseModel target) => MoveTo(ArmyHelper.PointToTargetCollider(_model.Position, target));

    /// <summary>A march is planned once, and would lead straight through what is built across it afterwards.</summary>
    private static void HaveWalkersPlanAgain()
    {
        foreach (var unit in ArmyHelper.GetAliveArmies())
            unit.baseAI?._isPathStale = true;
    }

    private bool IsHeld() =>
        (_model.view.IsInEffectMove && !_model.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveImprisoned))
        || _model.view.IsPlayingForState(ActionState.Issue);

    private bool NeedSyncIdle() => _model.GetAction() is not (ActionState.Idle or ActionState.Repel);

    private void JudgeSyncIdle()
    {
        if (!_needSyncIdle)
            return;
        _needSyncIdle = false;
        BattleNet.RequestIdle(_model);
    }
}
