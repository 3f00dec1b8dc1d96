namespace BattleLogic;

/// <summary>
/// Runs a unit's life from its admission to its end. Only the authority gives it an AI and sends its commands; the
/// Excute... and OnSync... methods carry them out on every client, the sender's too.
/// </summary>
public partial class ArmyBaseController : Component
{
    private const string CardPlayEffect = "BuildOut/Art/Effect_Q38/ef_issue_zhitssf.prefab";

    private ArmyBaseModel _model = null!;
    private ArmyBaseView _view = null!;
    private SkillController? _skillCtrl;
    private SkillHandler? _skillHandler;
    private BaseAI? _ai;
    private bool _isInBorn;
    private int _prevTargetBid;
    private int _continuousCount;

    /// <summary>On the newest clock that <see cref="StartEventTimerCount"/> has started; 0 without one.</summary>
    internal float SecondsLeft { get; private set; }

    public bool IsAdmission => _model.Arrival >= Arrival.Admitted;

    /// <summary>Whom the unit struck last, and how often in a row after the first blow.</summary>
    internal (int Bid, int Count) LastTarget
    {
        get => (_prevTargetBid, _continuousCount);
        set => (_prevTargetBid, _continuousCount) = value;
    }

    public void InstantBorn(Vector3 bornPosition) => Teleport(bornPosition, isIgnoreImprison: false);

    /// <summary>For scripts only.</summary>
    public void InstantFinger() => InstantBorn(_model.BornPosition);

    public void OnArmyAdmission()
    {
        if (IsAdmission)
            return;

        ArmyManager.inst.ProcessCreateArmy(_model);
        _model.Reach(Arrival.Admitted);
        _skillCtrl = SceneObject.Get<SkillController>()!;
        _skillHandler = SceneObject.Get<SkillHandler>()!;
        _view.CreateBloodBar();
        CreateAI();

        _model.OnArmyAdmission();
        _view.OnArmyAdmission();
        _skillCtrl.OnArmyAdmission();
        _skillHandler.OnArmyAdmission();
        _model.AnimationCtrl.OnArmyAdmission();
        Listeners.Each(ArmyAdmission, _model, static (listener, model) => listener(model));
        _view.ShowBornEffect();
    }

    /// <summary>
    /// The winners cheer; after a draw, only those who are not on this client's side. Whose crystal has fallen lose their units
    /// with it, also where the end has overtaken the leading client's word of that.
    /// </summary>
    public void OnStopBattle(BattleResult result)
    {
        bool cheers = ArmyHelper.IsOwnSide(_model.Faction) == (result == BattleResult.Victory);
        bool hasFallen = (!cheers || result == BattleResult.Draw)
            && !BattleFieldController.inst!.CanPlayCard(_model.CommanderPid);
        if (!_model.IsDead && hasFallen)
            OnSyncDead(null, DamageType.None);
        else if (!_model.IsDead)
            _model.SetAction(cheers ? ActionState.Win : ActionState.Idle);
        _skillHandler?.OnBattleStoped();
    }

    public void DestroyThis() => _view.DestroyThis();

    public void CreateAI()
    {
        _model.SetAction(_model.IsProcessReEnter ? ActionState.Idle : ActionState.Build);
        _isInBorn = true;
        _view.ShowAdmissionAlpha(true);
        RestartAI();
    }

    /// <summary>Gives the unit the AI of its card.</summary>
    public void RestartAI()
    {
        var type = _model.TypeOfAi == AiType.BaseAI ? AiType.ExAIOfArmy : _model.TypeOfAi;
        if (ReplaceAI(type) is { } failure)
            Log.Error($"AI初始化失败！aiType:{type}，stack:{failure}");
    }

    /// <summary>Gives the unit the AI that its statuses still ask for and, without any, that of its card.</summary>
    public void ResumeAI()
    {
        if (_model.StatusManager.IsInEvent(AffectEventType.ChaoSAmry))
            ReInitAI(AiType.ExAIChaos);
        else if (ArmyManager.inst.GetArmyWithBid(_model.RidiculedTargetId, onlyAlive: true) != null)
            ReInitAI(AiType.ExAIRidiculed);
        else if (ArmyManager.inst.GetArmyWithBid(_model.GatherTargetId, onlyAlive: true) != null)
            ReInitAI(AiType.ExAIGather);
        else
            RestartAI();
    }

    /// <summary>Gives it another for as long as it is taunted, gathered or confused.</summary>
    public void ReInitAI(AiType aiType)
    {
        if (ReplaceAI(aiType) is { } failure)
            Log.Error("AI初始化失败！stack:" + failure);
    }

    public void DestroyAI()
    {
        _ai.OrNull()?.Remove();
        _ai = null;
    }

    public void ExcuteSyncAttack(string[] arrBids, Vector3 attackPos)
    {
        _model.Reach(Arrival.Deployed);
        _view.OnSyncAmendMove(attackPos);
        OnSyncAttack(attackPos, arrBids);
    }

    /// <summary>Begins the attack's clip, whose event delivers the blow.</summary>
    public void OnSyncAttack(Vector3 attackPos, string[] arrBids)
    {
        if (arrBids.Length == 0)
        {
            Log.Error("ERROR! 攻击同步失败，目标数量为0！");
            return;
        }

        var targets = new List<ArmyBaseModel>(arrBids.Length);
        foreach (string text in arrBids)
        {
            if (!int.TryParse(text, out int bid) || ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true) is not { } target)
                continue;
            targets.Add(target);
            if (!_model.IsStructure)
                CountAttackOn(target);
        }

        if (targets.Count == 0)
        {
            Log.Warning($"【可能是因为攻击者已经死亡】收到攻击同步请求，但是有效目标数量为0！攻击者bid：{_model.Bid}, 目标bids: {string.Join(';', arrBids)};");
            return;
        }

        _model.AttackTargets = targets;
        if (_model.TypeOfArmy is not (CardType.Crystal or CardType.Tower))
            _view.RotateToPosition(attackPos, targets[0].Position);
        _model.SetAction(ActionState.Attack);
    }

    public void ExcuteSyncIssue(
        NetCasterData casterData, SkillInfo info, List<ArmyBaseModel> targets, Vector3 casterPos, Vector3 summonPos)
    {
        if (info.skBase!.IsNeedAction)
            _view.OnSyncAmendMove(casterPos);
        _skillCtrl!.OnNetTriggerIssueSkill(casterData, info, targets, summonPos);
    }

    public void ExcuteSyncIdle(Vector3 pos)
    {
        _model.Reach(Arrival.Deployed);
        _view.RotateToPosition(pos, ArmyHelper.GetAssultTargetPosition(_model));
        _view.OnSyncAmendMove(pos);
        _model.SetAction(ActionState.Idle);
    }

    /// <summary>Counts down on the unit's bar. The callback is dropped when the battle ends first.</summary>
    public void StartEventTimerCount(float eventCountTime, ZrCallBackVoid? callback) =>
        StartTask(EventTimerCount(eventCountTime, callback));

    /// <summary>
    /// For what falls due on every client, and which the leading one sees to. That may have fallen silent just then, so the others
    /// wait until it is done, or until they lead.
    /// </summary>
    internal static IEnumerator AskOnceLeading(Func<bool> isOpen, Action ask)
    {
        while (isOpen() && BattleFieldController.inst is { IsBattleCompleted: false })
        {
            if (BattlePlayerManager.inst.IsMainPlayer)
            {
                ask();
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>A boss shows that its player plays a card.</summary>
    public IEnumerator ProcessPlayCard()
    {
        _model.SetAction(ActionState.Issue);
        yield return Wait.Seconds(_model.Faction == CardFaction.Local ? 0.6f : 0.5f);
        _view.ShowBattleCryFX();
        ZrResources.LoadAsync<Template>(CardPlayEffect, asset =>
        {
            if (IsDestroyed || ObjectPoolManager.CreatePooled(asset as Template) is not { } effect)
                return;
            effect.Transform.LocalScale = Vector3.One;
            effect.Transform.Position = _model.Position;
            ObjectPoolManager.DestroyPooled(effect, 2);
        });
    }

    protected override void OnAwake()
    {
        _model = SceneObject.Get<ArmyBaseModel>()!;
        _view = SceneObject.Get<ArmyBaseView>()!;
        _view.SetupCtrl(this);
    }

    protected override void OnUpdate()
    {
        if (!_isInBorn || !_model.IsBorn)
            return;
        _isInBorn = false;
        _model.Reach(Arrival.Born);
        _view.ShowAdmissionAlpha(false);
    }

    /// <summary>What went wrong, if anything; the unit then has no AI.</summary>
    private Exception? ReplaceAI(AiType type)
    {
        if (!BattlePlayerManager.inst.IsAuthRequest() || IsAbandoned())
            return null;

        DestroyAI();
        try
        {
            _ai = BaseAI.AddTo(SceneObject, type);
            _ai.StartAI();
            return null;
        }
        catch (Exception failure)
        {
            DestroyAI();
            return failure;
        }
    }

    private bool IsAbandoned() =>
        BattlePlayerManager.inst.GetModelByPid(_model.Pid) is { IsDisconnectedRealPlayer: true }
        && BattleFieldController.inst is { NeedTakeOver: false };

    private void CountAttackOn(ArmyBaseModel target)
    {
        _continuousCount = target.Bid == _prevTargetBid ? _continuousCount + 1 : 0;
        _prevTargetBid = target.Bid;
        RaiseOnContinuousAttackSameTarget(target, _model, _continuousCount);
    }

    private IEnumerator EventTimerCount(float total, ZrCallBackVoid? callback)
    {
        // The time left is this clock's own: another may be running on the unit.
        float left = SecondsLeft = total;
        _view.ShowEventTimer(true);
        while (BattleFieldController.inst is { IsBattleCompleted: false })
        {
            if (left <= 0)
            {
                _view.ShowEventTimer(false);
                callback?.Invoke();
                yield break;
            }

            yield return null;
            SecondsLeft = left -= Clock.Delta;
            _view.RefreshEventTimer(left / total);
        }
    }
}
