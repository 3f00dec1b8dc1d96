using System.Globalization;

namespace BattleLogic;

/// <summary>
/// Decides what a status does to its owner, while the manager keeps and times it. The arithmetic and the conflicts between
/// statuses are the same for every owner; units and players add their reactions and events.
/// </summary>
public abstract class ArmyStatusHandlerBase
{
    protected ArmyStatusBaseModel _model = null!;
    protected ArmyStatusManager _statusManager = null!;

    public void Init(ArmyStatusBaseModel model, ArmyStatusManager statusManager)
    {
        _model = model;
        _statusManager = statusManager;
    }

    /// <summary>On the requesting client. Statuses that follow from one are put behind it, and are sent as they are.</summary>
    public void PreProcessStatus(List<ArmyStatus> allStatus)
    {
        for (int i = 0; i < allStatus.Count; i++)
        {
            var status = allStatus[i];
            if (status.attriType != AttributeType.None)
            {
                using var extras = new Scratch<ArmyStatus>();
                PreProcessAttributeStatus(status, extras.Items);
                allStatus.InsertRange(i + 1, extras.Items);
                i += extras.Items.Count;
            }
            if (status.statusMoveType != AffectMoveType.None)
                PreProcessEffectMoveStatus(status);
            if (status.eventType != AffectEventType.None)
                PreProcessEventStatus(status);
        }
    }

    /// <summary>
    /// What the attribute would be after the status. Sums keep two decimals, so that every client gets the same.
    /// </summary>
    public float CaculateResultValue(ArmyStatus status)
    {
        float amount = AmountOf(status);
        var attribute = status.attriType;
        float? change = status.attriChangeType switch
        {
            AttributeChangeType.None or AttributeChangeType.Set => null,
            AttributeChangeType.Add => amount,
            AttributeChangeType.Sub => -amount,
            AttributeChangeType.AddRatio => _model.GetOrigin(attribute) * amount / 100,
            AttributeChangeType.SubRatio => -_model.GetOrigin(attribute) * amount / 100,
            AttributeChangeType.AddRatioBaseCasterStrengh => amount / 100 * CasterStrength(status),
            AttributeChangeType.SubRatioBaseCasterStrengh => -amount / 100 * CasterStrength(status),
            _ => UnknownChange(status),
        };
        return change is { } by ? ToHundredths(_model.GetDynamic(attribute) + by) : amount;
    }

    /// <summary>When the status arrives, and again at each of its repetitions.</summary>
    public void OnSyncChangeAttribute(ArmyStatus status)
    {
        try
        {
            float oldValue = _model.GetDynamic(status.attriType);
            float newValue = WithHealingRules(status, oldValue, CaculateResultValue(status));
            if (IsDroppedAtZero(status, oldValue) || ReplacesBleeding(status))
                return;

            newValue = OnSyncAttributeWillChange(status, oldValue, newValue, isRestoreStatus: false);
            _model.SetDynamic(status.attriType, newValue);
            var item = _statusManager.GetStatusItemById(status.globalId);
            item?.restoreParam = newValue - oldValue;
            OnSyncAttributeChanged(status, oldValue, newValue, isRestoreStatus: false);
            if (item != null)
                ProcessAttributeConflict(item);
        }
        catch (Exception error)
        {
            ReportFailure(status, error);
        }
    }

    public void OnSyncRestoreChangeAttribute(ArmyStatusItem item)
    {
        var status = item.status;
        try
        {
            // Sums of floats leave dust, and a flag or an id at 0.9999999 would read one too low.
            float oldValue = _model.GetDynamic(status.attriType);
            float newValue = MathF.Round(oldValue - item.restoreParam, 4);
            newValue = OnSyncAttributeWillChange(status, oldValue, newValue, isRestoreStatus: true);
            _model.SetDynamic(status.attriType, newValue);
            OnSyncAttributeChanged(status, oldValue, newValue, isRestoreStatus: true);
        }
        catch (Exception error)
        {
            ReportFailure(status, error);
        }
    }

    /// <summary>Gives the owner the value that an attribute has on another client.</summary>
    internal void Restore(AttributeType attribute, float value)
    {
        float oldValue = _model.GetDynamic(attribute);
        _model.SetDynamic(attribute, value);
        OnSyncAttributeChanged(
            new ArmyStatus { attriType = attribute, casterData = new NetCasterData() }, oldValue, value, isRestoreStatus: false);
    }

    public virtual void OnSyncExecuteEvent(ArmyStatus status) { }

    public virtual void OnSyncRestoreEvent(ArmyStatusItem item) { }

    public virtual void OnSyncExecuteMove(ArmyStatus status) { }

    public virtual void OnSyncRestoreMove(ArmyStatusItem item, string removeParams) { }

    /// <summary>The owner has died while it carried this status.</summary>
    public virtual void ExecuteEventOnDead(ArmyStatus status) { }

    /// <summary>May rewrite the status, hold it back, and add others that are to follow it.</summary>
    protected virtual void DoPreProcessAttributeStatus(ArmyStatus status, List<ArmyStatus> extras) { }

    protected virtual void PreProcessEffectMoveStatus(ArmyStatus status) { }

    protected virtual void PreProcessEventStatus(ArmyStatus status) { }

    /// <returns>The value to store.</returns>
    protected virtual float OnSyncAttributeWillChange(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus) =>
        newValue;

    protected virtual void OnSyncAttributeChanged(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus) { }

    private static float AmountOf(ArmyStatus status) =>
        float.TryParse(status.affectParam, CultureInfo.InvariantCulture, out float amount) && float.IsFinite(amount)
            ? amount
            : throw new FormatException($"\"{status.affectParam}\" is no amount");

    private static float ToHundredths(float value) => (float)Math.Round(value, 2, MidpointRounding.AwayFromZero);

    private static float CasterStrength(ArmyStatus status) =>
        ArmyManager.inst.GetArmyWithBid(status.casterData.bid, false)?.Strength ?? 0;

    private static float? UnknownChange(ArmyStatus status)
    {
        Log.Error("未定义此类型的处理逻辑：" + status.attriChangeType);
        return null;
    }

    private static void ReportFailure(ArmyStatus status, Exception error) =>
        Log.Error($"属性处理失败：{status.GenDebugMsg()}，错误消息：{error.Message}", error);

    private void PreProcessAttributeStatus(ArmyStatus status, List<ArmyStatus> extras)
    {
        try
        {
            DoPreProcessAttributeStatus(status, extras);
            if (AmountOf(status) >= 0)
                return;
            Log.Error($"此次同步导致此属性值小于0，忽略此次同步! newValue:{status.affectParam}，attriType:{status.attriType}, status: "
                + status.GenDebugMsg());
        }
        catch (FormatException error)
        {
            ReportFailure(status, error);
        }

        status.dontRequest = true;
        extras.Clear();
    }

    private float WithHealingRules(ArmyStatus status, float oldValue, float newValue)
    {
        if (status.damageType is not (DamageType.Recover or DamageType.Revive))
            return newValue;
        var unit = (ArmyBaseModel)_model;
        if (unit.IsDead && status.damageType == DamageType.Recover)
            return oldValue; // It was on its way when the unit's owner gave up.
        float heal = unit.ctrl.OnProcessRecoverBeforeRequest(status.casterData, newValue - oldValue);
        return ToHundredths(heal) == 0 ? oldValue : oldValue + heal;
    }

    private bool IsDroppedAtZero(ArmyStatus status, float oldValue)
    {
        if (status.conflictResolution != AttributeConflictResolution.NoCoverWhenDead || oldValue != 0)
            return false;
        RemoveWithoutUndoing(other => other.globalId == status.globalId);
        return true;
    }

    /// <summary>Wounds never add up: the newer one takes the older's place and skips its own first strike.</summary>
    private bool ReplacesBleeding(ArmyStatus status) =>
        status.damageType == DamageType.Bleeding && RemoveOtherWounds(status.globalId);

    private bool RemoveOtherWounds(int globalId) =>
        RemoveWithoutUndoing(other => other.damageType == DamageType.Bleeding && other.globalId != globalId);

    private bool RemoveWithoutUndoing(Predicate<ArmyStatus> selects)
    {
        int before = _statusManager.LstStatusItems.Count;
        _statusManager.RemoveStatusByCondition(item => selects(item.status), forbidRestore: true);
        return _statusManager.LstStatusItems.Count < before;
    }

    private void ProcessAttributeConflict(ArmyStatusItem item)
    {
        switch (item.status.conflictResolution)
        {
            case AttributeConflictResolution.Coexist or AttributeConflictResolution.NoCoverWhenDead:
                break;
            case AttributeConflictResolution.CoverWithRestoreOld:
                _statusManager.RemoveStatusByCondition(IsRival, forbidRestore: false);
                break;
            case AttributeConflictResolution.CoverWithMaintain:
                _statusManager.RemoveStatusByCondition(IsRival, forbidRestore: true);
                break;
            case AttributeConflictResolution.CoverWithMaintainAndOverlay:
                _statusManager.RemoveStatusByCondition(IsAbsorbed, forbidRestore: true);
                break;
            default:
                Log.Error("无此类型：" + item.status.conflictResolution);
                break;
        }

        bool IsRival(ArmyStatusItem other) => other != item && other.status.attriType == item.status.attriType;

        bool IsAbsorbed(ArmyStatusItem other)
        {
            if (!IsRival(other) || other.status.conflictResolution == AttributeConflictResolution.Coexist)
                return false;
            item.restoreParam += other.restoreParam;
            return true;
        }
    }
}
