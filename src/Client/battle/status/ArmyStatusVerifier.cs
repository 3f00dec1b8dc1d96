/*
 * Checks the configuration of a status just before ArmyStatusManager gives it an id and sends it.
 * Three checks run in turn, each giving null or the text of a fault, and the first fault ends the
 * chain and is logged. On false, RequestAddStatus drops this status and those after it in its
 * list, while earlier ones have already gone out.
 */
namespace BattleLogic;

/// <summary>The check that every requested status passes before it is sent. It catches mistakes in the cards.</summary>
public static class ArmyStatusVerifier
{
    public static bool VerifyConfig(ArmyStatus status)
    {
        if ((KindFault(status) ?? DamageFault(status) ?? ConflictFault(status)) is not { } fault)
            return true;
        Log.Error($"配置错误：{fault}，效果详情：{status.GenDebugMsg()}");
        return false;
    }

    private static string? KindFault(ArmyStatus status)
    {
        // A status that changes an attribute and also moves its owner counts 2 and is refused.
        int kinds = (status.eventType != 0 ? 1 : 0) + (status.attriType != 0 ? 1 : 0) + (status.statusMoveType != 0 ? 1 : 0);
        return kinds switch
        {
            0 => "此状态没有任何影响，请检查配置！",
            1 => null,
            _ => "此状态配置的影响类型大于了1种，请检查配置！",
        };
    }

    private static string? DamageFault(ArmyStatus status)
    {
        if (status.damageType == DamageType.None)
            return null;
        if (status.attriType != AttributeType.Hp)
            return "只有影响了血量的效果才能配置伤害类型，当前效果影响属性：" + status.attriType;
        if (status.damageType is DamageType.BuffChangeHpAndPromoteMaxHpIfNeed or DamageType.BuffSetHpAndMaxHp)
            return null;
        // A lasting status that does not repeat is undone when it ends, which would give the
        // damage or healing back.
        if (status.durationType != SkillDurationType.Permanent && status.everyInterval == 0)
        {
            return "只有永久性技能（0）或者每秒执行时(isEverySecond)，才能配置这些伤害类型：普攻伤害、法伤、恢复，当前效果持续类型："
                + status.durationType;
        }

        var change = status.attriChangeType;
        if (status.damageType is DamageType.Recover or DamageType.Revive)
        {
            return change is AttributeChangeType.Add or AttributeChangeType.AddRatio
                or AttributeChangeType.AddRatioBaseCasterStrengh
                ? null
                : "恢复类型的修改方式只能配置为Add或AddRatio，当前修改类型：" + change;
        }

        return change is AttributeChangeType.Sub or AttributeChangeType.SubRatio or AttributeChangeType.SubRatioBaseCasterStrengh
            ? null
            : "伤害类型的修改方式只能配置为Sub或SubRatio，当前修改类型：" + change;
    }

    /// <summary>
    /// A permanent status acts once and gets no item, so it is never held beside others.
    /// </summary>
    private static string? ConflictFault(ArmyStatus status) =>
        status.durationType == SkillDurationType.Permanent && status.conflictResolution != AttributeConflictResolution.Coexist
            ? "一次性技能的冲突解决方式只能设置为默认值（共存Coexist）"
            : null;
}
