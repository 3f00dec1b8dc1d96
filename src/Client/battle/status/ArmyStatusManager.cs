namespace BattleLogic;

/// <summary>
/// The statuses of one unit or player, and the only way to them. <c>Request…</c> sends a command, as a rule from the main
/// player's client alone; <c>OnSync…</c> carries it out on every client, at once on the one that sent it.
/// </summary>
public sealed partial class ArmyStatusManager
{
    public delegate bool DelegateNeedToRemove(ArmyStatusItem item);

    private static int _statusGlobalId;

    private readonly ArmyStatusBaseModel _model;
    private readonly ArmyStatusEffectManager _effectManager;
    private readonly List<ArmyStatusItem> _lstStatusItems = [];
    private readonly Dictionary<int, ArmyStatusItem> _dicStatusItems = [];
    private ArmyStatusHandlerBase? _handler;
    private int _eventCount;

    // Nothing falls due for so many milliseconds after the last look.
    private int _lookedAt;
    private int _restMilliseconds;

    public ArmyStatusManager(ArmyStatusBaseModel model, ArmyStatusHandlerBase? handler)
    {
        _model = model;
        _handler = handler;
        _effectManager = new ArmyStatusEffectManager(model);
        handler?.Init(model, this);
        StatusEndings.Listen();
    }

    /// <summary>For the movements that a blow cuts short.</summary>
    public event Action? OwnerDamaged;

    /// <summary>In the order in which they were added.</summary>
    public ListView<ArmyStatusItem> LstStatusItems => new(_lstStatusItems);

    private static int Now => BattleClock.inst.Now;

    private static bool IsMainPlayer => BattlePlayerManager.inst.IsMainPlayer;

    public static int GetNewGlobalId() => ++_statusGlobalId;

    /// <summary>Keeps the next id above every id that has been seen.</summary>
    public static void OnSyncGlobalId(int globalId) => _statusGlobalId = Math.Max(_statusGlobalId, globalId);

    /// <summary>The list itself, which is only to be read. For scripts only.</summary>
    public List<ArmyStatusItem> GetAllStatusList() => _lstStatusItems;

    public ArmyStatusItem? GetStatusItemById(int globalId) => _dicStatusItems.GetValueOrDefault(globalId);

    /// <summary>Whether any status runs an event. Every AI asks in every step.</summary>
    public bool HasEvents => _eventCount > 0;

    public bool HaveAnyStatus() => _lstStatusItems.Count > 0;

    public bool IsInAffectMove(AffectMoveType type)
    {
        foreach (var item in _lstStatusItems)
        {
            var move = item.status.statusMoveType;
            if (move == type || (type == AffectMoveType.Any && move != AffectMoveType.None))
                return true;
        }
        return false;
    }

    public bool IsInEvent(AffectEventType type)
    {
        for (int i = 0; HasEvents && i < _lstStatusItems.Count; i++)
        {
            if (_lstStatusItems[i].status.eventType == type)
                return true;
        }
        return false;
    }

    /// <summary>The handler may turn the one status into several, or into none.</summary>
    /// <param name="OnlyMain">False only for what a player does to their own side, such as giving up.</param>
    public void RequestAddStatus(ArmyStatus? status, bool OnlyMain)
    {
        if (status == null || _handler == null)
            return;
        if (OnlyMain && !IsMainPlayer)
        {
            if (BattlePlayerManager.inst.Spells.IsOpen(status.casterData))
                Remember(status);
            return;
        }

        using var all = new Scratch<ArmyStatus>();
        all.Items.Add(status);
        _handler.PreProcessStatus(all.Items);
        foreach (var next in all.Items)
        {
            if (!ArmyStatusVerifier.VerifyConfig(next))
                return;
            next.globalId = GetNewGlobalId();
            if (!next.dontRequest)
                SendAdd(next);
        }
    }

    /// <summary>In case the authority drops out before it can say what the spell does.</summary>
    private void Remember(ArmyStatus status) => BattlePlayerManager.inst.Spells.Note(status.casterData, () =>
    {
        if (_model == null || (_model is ArmyBaseModel { IsDead: true } && status.damageType != DamageType.Revive))
            return;
        RequestAddStatus(status, OnlyMain: true);

        // The spell's end would have taken it back, and is over: a storm drops its victims at once.
        if (status.durationType == SkillDurationType.UntilOffTheCasterSkillRange
            && !SummonSkillController.IsAtWork(status.casterData, status.skillId))
            RequestRemoveStatus([new ArmyStatusItemForRemove(status.globalId)]);
    });

    public void OnSyncAddStatus(ArmyStatus status)
    {
        if (_dicStatusItems.ContainsKey(status.globalId))
        {
            Log.Error("ERROR! 此状态ID已存在：" + status.globalId);
            return;
        }

        OnSyncGlobalId(status.globalId);
        if (status.durationType != SkillDurationType.Permanent)
            AddToContainer(new ArmyStatusItem(status, Now) { effectResult = _effectManager.CreateEffect(status) });
        if (status.attriType != AttributeType.None)
        {
            SyncHp(status);
            _handler?.OnSyncChangeAttribute(status);
        }
        if (status.statusMoveType != AffectMoveType.None)
            _handler?.OnSyncExecuteMove(status);
        if (status.eventType != AffectEventType.None)
            _handler?.OnSyncExecuteEvent(status);
    }

    /// <summary>Lets a repeating status act <paramref name="count"/> more times.</summary>
    public void RequestChangeAttribute(ArmyStatus status, int count)
    {
        if (status.attriType != AttributeType.None && IsMainPlayer)
        {
            BattleNet.inst?.SendToOtherAndRunLocal(
                SyncCommand.ChangeAttributeByStatus, [(int)_model.Type, _model.ID, status.globalId, count]);
        }
    }

    public void OnSyncChangeAttributeById(int globalId)
    {
        if (GetStatusItemById(globalId) is { } item)
        {
            // Whoever gets the authority later must not make up for what another has done.
            if (!IsMainPlayer)
                item.lastSecondTick = Now;
            _handler?.OnSyncChangeAttribute(item.status);
        }
        else if (_model is not ArmyBaseModel { IsDead: true }) // An earlier repetition of the same command may have killed.
        {
            Log.Error("ERROR! OnSyncChangeAttributeById: 此状态ID不存在：" + globalId);
        }
    }

    public void ExecuteStatusOnDead(ArmyStatus status)
    {
        if (!_dicStatusItems.ContainsKey(status.globalId))
        {
            Log.Error("ERROR! 此状态ID不存在：" + status.globalId);
            return;
        }

        OnSyncGlobalId(status.globalId);
        _handler?.ExecuteEventOnDead(status);
    }

    /// <summary>Marks the owner as the target of a skill that is about to land. Give the result back when it has.</summary>
    public EffectCreateResult? CreateEarlyWarningEffect(NetCasterData casterData, string effectPath, BuffAnchor anchor) =>
        _effectManager.CreateEarlyWarningEffect(casterData, effectPath, anchor);

    public void DestoryEarlyWarningEffect(EffectCreateResult? warning) => _effectManager.DestroyEffect(warning);

    /// <summary>Each fixed step. The main player's client also repeats and ends what is due.</summary>
    public void LocalUpdateStatus()
    {
        _effectManager.LocalUpdateEffects();
        if (_lstStatusItems.Count == 0)
            return;
        if (!IsMainPlayer || Now - _lookedAt < _restMilliseconds)
            return;

        // A repetition runs at once and may kill the owner, which empties the list.
        using var items = new Scratch<ArmyStatusItem>();
        using var expired = new Scratch<ArmyStatusItemForRemove>();
        items.Items.AddRange(_lstStatusItems);
        int now = _lookedAt = Now;
        _restMilliseconds = int.MaxValue;
        foreach (var item in items.Items)
        {
            var status = item.status;
            if (item.isRequestRemoving || status.statusMoveType != AffectMoveType.None)
                continue;
            if (status.everyInterval > 0 && _dicStatusItems.ContainsKey(status.globalId))
                RepeatIfDue(item, now);
            if (status.durationType == SkillDurationType.Normal && status.duration * 1000 <= now - item.beginTick)
                expired.Items.Add(new ArmyStatusItemForRemove(status.globalId));
            _restMilliseconds = Math.Min(_restMilliseconds, item.MillisecondsToRest(now));
        }
        RequestRemoveStatus(expired.Items);
    }

    /// <summary>Drops every status without undoing it.</summary>
    public void Destroy()
    {
        while (_lstStatusItems.Count > 0)
            RemoveFromContainer(_lstStatusItems[^1]);
        _effectManager.Destroy();
        _handler = null;
    }

    private void SendAdd(ArmyStatus status)
    {
        // The relay refuses a whole command for one '*', which separates its parameters.
        status.desc = status.desc.Replace('*', '×');
        if (status.attriType == AttributeType.Hp && _model is ArmyBaseModel)
            status.currentHp = _model.GetDynamic(AttributeType.Hp);
        BattleNet.inst?.SendToOtherAndRunLocal(SyncCommand.AddStatus,
        [
            (int)_model.Type, _model.ID, status.Serialize(),
            (int)status.attriType, status.currentHp, (int)status.attriChangeType, status.affectParam,
        ]);
    }

    private void RepeatIfDue(ArmyStatusItem item, int now)
    {
        var (count, spareSeconds) = Math.DivRem((now - item.lastSecondTick) / 1000, item.status.everyInterval);
        if (count < 1)
            return;
        item.lastSecondTick = now - spareSeconds * 1000;
        RequestChangeAttribute(item.status, count);
    }

    /// <summary>
    /// Whoever joins a battle late may have missed a blow, and a replay may be that of a battle with such a client. So there the
    /// authority's word counts, which every status of life carries.
    /// </summary>
    private void SyncHp(ArmyStatus status)
    {
        if (status is { attriType: AttributeType.Hp, currentHp: >= 1 } && !IsMainPlayer
            && _model is ArmyBaseModel { IsDead: false } unit
                && BattleFieldController.inst is { IsReEnter: true } or { IsWatched: true })
            unit.SetDynamic(AttributeType.Hp, status.currentHp);
    }

    private void AddToContainer(ArmyStatusItem item)
    {
        _dicStatusItems[item.status.globalId] = item;
        _lstStatusItems.Add(item);
        _restMilliseconds = 0;
        _eventCount += item.status.eventType == AffectEventType.None ? 0 : 1;
        StatusEndings.Watch(this, item.status);
    }

    private void RemoveFromContainer(ArmyStatusItem item)
    {
        _dicStatusItems.Remove(item.status.globalId);
        if (_lstStatusItems.Remove(item) && item.status.eventType != AffectEventType.None)
            _eventCount--;
        StatusEndings.Forget(this, item.status);
    }
}
