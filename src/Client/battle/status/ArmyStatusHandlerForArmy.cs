namespace BattleLogic;

/// <summary>What statuses do to a unit. Here a request becomes what is really sent, and movements start and end.</summary>
public sealed partial class ArmyStatusHandlerForArmy : ArmyStatusHandlerBase
{
    private const int MostFlags = 10;

    private ArmyBaseModel Unit => (ArmyBaseModel)_model;

    /// <summary>A unit is in one movement at a time, the newest.</summary>
    public override void OnSyncExecuteMove(ArmyStatus status)
    {
        _statusManager.OnSyncRemoveStatusByCondition(item =>
            item.status.statusMoveType != AffectMoveType.None && item.status.globalId != status.globalId);
        Unit.view.OnSyncEffectMove(status);
    }

    public override void OnSyncRestoreMove(ArmyStatusItem item, string removeParams)
    {
        Unit.view.OnSyncFinishEffectMove(item.status, removeParams);
        Unit.baseAI.OrNull()?.ResetAi();
    }

    /// <summary>The requester works out where the unit goes, in its own view of the field, and says whose view that is.</summary>
    protected override void PreProcessEffectMoveStatus(ArmyStatus status)
    {
        // A motion would put the fallen back on their feet.
        status.dontRequest |= Unit.IsDead;
        string places = status.statusMoveType switch
        {
            AffectMoveType.AffectMoveFear => AffectMoveFear.OnRequesterInit(Unit),
            AffectMoveType.AffectMoveKnocked => AffectMoveKnocked.OnRequesterInit(status.casterData, Unit),
            AffectMoveType.AffectMoveInCharge => AffectMoveInCharge.OnRequesterInit(status, Unit),
            AffectMoveType.AffectMovePull => AffectMovePull.OnRequesterInit(status.casterData, Unit),
            _ => "",
        };
        status.SetCustomData(StatusExtParamType.ForEffectMove, $"{(int)BattlePlayerManager.inst.SelfTeam}#{places}");
    }

    protected override void DoPreProcessAttributeStatus(ArmyStatus status, List<ArmyStatus> extras)
    {
        float newValue = CaculateResultValue(status);
        switch (status.attriType)
        {
            case AttributeType.Hp:
                PreProcessHp(status, newValue, extras);
                break;
            case AttributeType.Strength when newValue < 0:
                status.dontRequest = true;
                extras.Add(Disarming(status));
                break;
            case AttributeType.MaxHp when newValue < Unit.Hp:
                extras.Add(ArmyStatus.CreateSetAttriStatus(status.casterData, AttributeType.Hp, newValue, Unit.Hp));
                break;
            case AttributeType.Flag when newValue > MostFlags:
                status.dontRequest = true;
                break;
        }
    }

    private static void Rewrite(ArmyStatus status, AttributeChangeType change, float amount)
    {
        status.attriChangeType = change;
        status.affectParam = ArmyStatus.AmountText(amount);
    }

    private void PreProcessHp(ArmyStatus status, float newHp, List<ArmyStatus> extras)
    {
        var (caster, change) = (status.casterData, newHp - Unit.GetDynamic(AttributeType.Hp));
        switch (status.damageType)
        {
            case DamageType.AttackDamage or DamageType.SkillDamage or DamageType.BeatBackDamage or DamageType.Bleeding:
                // Rounded, or the dust of the subtraction would be rounded up to a whole point of damage.
                float damage = MathF.Round(Math.Abs(change), 2);
                damage = Unit.ctrl.OnProcessDamageBeforeRequest(caster, damage, status.damageType, extras);
                Rewrite(status, AttributeChangeType.Sub, damage);
                break;
            case DamageType.Recover:
                // Only a revival raises the fallen.
                status.attriChangeType = AttributeChangeType.Add;
                status.dontRequest |= Unit.IsDead;
                break;
            case DamageType.Revive:
                Rewrite(status, AttributeChangeType.Add, Unit.ctrl.OnProcessRecoverBeforeRequest(caster, change));
                break;
            case DamageType.None or DamageType.BuffChangeHpAndPromoteMaxHpIfNeed when newHp > Unit.MaxHp:
            case DamageType.BuffSetHpAndMaxHp when newHp != Unit.MaxHp:
                var maxHp = ArmyStatus.CreateSetAttriStatus(caster, AttributeType.MaxHp, MathF.Ceiling(newHp), Unit.Hp);
                maxHp.duration = (int)SkillDurationType.UntilRestore;
                extras.Add(maxHp);
                break;
        }
    }

    /// <summary>Stands in for a weakening that would go below zero. It lasts and looks like the one it replaces.</summary>
    private ArmyStatus Disarming(ArmyStatus weakening)
    {
        var status = ArmyStatus.CreateSetAttriStatus(weakening.casterData, AttributeType.Strength, 0, Unit.Hp);
        status.duration = weakening.duration;
        status.conflictResolution = weakening.conflictResolution;
        status.skillId = weakening.skillId;
        status.isNegative = weakening.isNegative;
        status.isDispelled = weakening.isDispelled;
        status.effectPath = weakening.effectPath;
        status.buffAnchor = weakening.buffAnchor;
        return status;
    }
}
