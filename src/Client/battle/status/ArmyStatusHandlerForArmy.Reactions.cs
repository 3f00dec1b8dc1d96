using Arvenhold.Client.Cards;

namespace BattleLogic;

// How a unit reacts to a changed attribute, on every client.
public sealed partial class ArmyStatusHandlerForArmy
{
    private const string TauntEffect = "BuildOut/Art/Effect_Q38/ef_buff_chaofeng";

    /// <summary>
    /// Undoing a status never kills, never revives and never drives a shield below zero. A blow says what it leaves of the
    /// shields, and some of them may be gone in a battle that this client has joined late.
    /// </summary>
    protected override float OnSyncAttributeWillChange(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus) =>
        !isRestoreStatus ? IsBlowToShield(status) ? Math.Min(oldValue, newValue) : newValue : status.attriType switch
        {
            AttributeType.ShieldValue or AttributeType.BeatBackShield => Math.Max((int)newValue, 0),
            AttributeType.Hp => Unit.IsDead ? (int)oldValue : Math.Max((int)newValue, 1),
            _ => newValue,
        };

    protected override void OnSyncAttributeChanged(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus)
    {
        switch (status.attriType)
        {
            case AttributeType.AttackMode:
                Unit.baseAI.OrNull()?.ResetAi();
                break;
            case AttributeType.Hp:
                OnHpChanged(status, oldValue, newValue, isRestoreStatus);
                break;
            case AttributeType.Strength or AttributeType.Intell:
                if (newValue != oldValue && !Unit.IsDead)
                    Unit.view.CreateChangeAtkTips((int)MathF.Floor(newValue - oldValue));
                Unit.view.RefreshAttack();
                break;
            case AttributeType.MaxHp:
                Unit.view.RefreshHp();
                break;
            case AttributeType.Agile:
                Unit.AnimationCtrl.SetAnimAtkSpeed(newValue);
                break;
            case AttributeType.MoveSpeed:
                Unit.AnimationCtrl.SetAnimMoveSpeed();
                if (Unit.baseAI != null && Unit.view.IsInNormalMove)
                    Unit.ctrl.ResendRequestMovePosition();
                break;
            case AttributeType.ShieldValue or AttributeType.BeatBackShield:
                if (IsBlowToShield(status))
                    WearDown(status.attriType, oldValue - newValue);
                if (newValue == 0)
                    _statusManager.OnSyncForceRemoveAttriStatus(status.attriType);
                break;
            case AttributeType.IsInvisible:
                Unit.view.SetInvisibleState(Unit.IsInvisible);
                break;
            case AttributeType.Flag when (int)newValue == 0:
                Unit.ctrl.RaiseOnGetFlag(0, Unit.Bid);
                break;
            default:
                if ((int)newValue != (int)oldValue)
                    OnConductChanged(status, (int)newValue);
                break;
        }
    }

    /// <summary>What a blow leaves of the shields. A skill that gives one for good looks the same, but for its id.</summary>
    private static bool IsBlowToShield(ArmyStatus status) => status is
    {
        skillId: 0, attriType: AttributeType.ShieldValue or AttributeType.BeatBackShield,
        attriChangeType: AttributeChangeType.Set, durationType: SkillDurationType.Permanent,
    };

    /// <summary>The oldest shield first. One that ends takes only what is left of it, and nothing from a newer one.</summary>
    private void WearDown(AttributeType shield, float amount)
    {
        foreach (var item in _statusManager.LstStatusItems)
        {
            if (item.status.attriType != shield)
                continue;
            float worn = Math.Min(item.restoreParam, amount);
            item.restoreParam -= worn;
            amount -= worn;
        }
    }

    private static bool IsLivingUnit(int bid) => ArmyManager.inst.GetArmyWithBid(bid, true) != null;

    private void OnConductChanged(ArmyStatus status, int value)
    {
        switch (status.attriType)
        {
            case AttributeType.RidiculedTargetId when value == 0:
                Unit.view.ShowEffect(TauntEffect, false, BuffAnchor.Foot);
                Unit.ctrl.ResumeAI();
                break;
            case AttributeType.RidiculedTargetId when IsLivingUnit(value):
                Unit.view.ShowEffect(TauntEffect, true, BuffAnchor.Head);
                Unit.ctrl.ReInitAI(AiType.ExAIRidiculed);
                break;
            case AttributeType.IsRidicule when value == 1:
                StatusProcessorOfRidicule.Attach(Unit);
                break;
            case AttributeType.IsRidicule:
                Unit.SceneObject.Get<StatusProcessorOfRidicule>()?.Detach();
                break;
            case AttributeType.GatherTargetId when value == 0:
                Unit.ctrl.ResumeAI();
                break;
            case AttributeType.GatherTargetId when IsLivingUnit(value):
                Unit.ctrl.ReInitAI(AiType.ExAIGather);
                break;
            case AttributeType.Gather when value >= 1:
                StatusProcessorOfGather.Attach(Unit, status);
                break;
            case AttributeType.BossAttack:
                ChangeIdleClip(value != 0 ? "idle" : "stand");
                break;
        }
    }

    private void ChangeIdleClip(string clip)
    {
        if (BattleCardManager.inst.GetModelByPrId(Unit.PrId) is not ArmyCardModel card)
            return;
        Unit.view.AnimatorOutChangeClip(
            ActionState.Idle, new ArmyChangeClipParam(ArmyCreator.ClipFolderOf(card) + clip, null, null));
    }

    private void OnHpChanged(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus)
    {
        if (isRestoreStatus && UndoingFault(status.damageType) is { } fault)
        {
            Log.Error($"ERROR！配置错误，{fault}:{status.damageType}");
            return;
        }

        ReactToHpChange(status, (int)MathF.Round(newValue - oldValue, 2));
        Unit.view.RefreshHp();

        // A unit counts as dead below one point, so the fraction that a heal left must not keep it from dying.
        if (oldValue < 1 || newValue >= 1)
            return;
        if (isRestoreStatus)
            Log.Error($"ERROR！配置错误，恢复时不能导致死亡！{ValueText.Of(oldValue)}，{ValueText.Of(newValue)}");
        else
            DieOf(status);
    }

    private static string? UndoingFault(DamageType damageType) => damageType switch
    {
        DamageType.Recover => "恢复类型是不可被恢复的",
        DamageType.AttackDamage or DamageType.SkillDamage or DamageType.BeatBackDamage or DamageType.Bleeding => "伤害类型是不可被恢复的",
        _ => null,
    };

    private void ReactToHpChange(ArmyStatus status, int change)
    {
        switch (status.damageType)
        {
            case DamageType.Recover:
                Unit.view.CreateRecoverTips(change, false);
                if (status.effectPath is not ("" or "0"))
                    SkillController.ShowEffect(status.effectPath, Unit.Position, 1, Unit.view.Anchor);
                Unit.ctrl.RaiseOnRecover(status.casterData, change, status.affectType);
                break;
            case DamageType.BuffChangeHpAndPromoteMaxHpIfNeed:
                Unit.view.CreateBuffAddBloodTips(change);
                break;
            case DamageType.Revive:
                Unit.OnRevive(ArmyManager.inst.GetArmyWithBid(status.casterData.bid, false), Math.Abs(change));
                break;
            case DamageType.AttackDamage or DamageType.SkillDamage or DamageType.BeatBackDamage or DamageType.Bleeding:
                Unit.ctrl.RaiseOnDamaged(status.casterData, Math.Abs(change), status.damageType);
                Unit.Reach(Arrival.Deployed);
                break;
        }
    }

    private void DieOf(ArmyStatus status)
    {
        if (Unit.SignType == ArmySignType.Boss && status.casterData.GetCustomData(CasterExtParamType.ThrowInTheTowel) != null
            && Unit.Pid == BattlePlayerManager.inst.MainOpponentPlayerId)
        {
            AlertManager.ShowMini(LangDicBattlefield.opponentGiveUp.value);
        }
        Unit.ctrl.OnSyncDead(status.casterData, status.damageType);
    }
}
