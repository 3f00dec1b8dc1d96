using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace BattleLogic;

// Without a caster, each of these logs an error and makes nothing.
public sealed partial class ArmyStatus
{
    private const string DeployEffect = "BuildOut/Art/Effect_Q38/ef_buff_rum";

    /// <summary>A negative value is written as zero: the direction comes from the change type.</summary>
    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateAttriStatus(
        NetCasterData? caster, AttributeType attribute, DamageType damageType, AttributeChangeType changeType, float value,
        float currentHp) => !HasCaster(caster) ? null : new ArmyStatus
    {
        casterData = caster,
        attriType = attribute,
        attriChangeType = changeType,
        damageType = damageType,
        affectParam = AmountText(value > 0 ? value : 0),
        currentHp = currentHp,
    };

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateAttackStatus(NetCasterData? caster, DamageType damageType, float damage, float currentHp) =>
        CreateAttriStatus(caster, AttributeType.Hp, damageType, AttributeChangeType.Sub, damage, currentHp);

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateRecoverStatus(NetCasterData? caster, float amount, float currentHp) =>
        CreateAttriStatus(caster, AttributeType.Hp, DamageType.Recover, AttributeChangeType.Add, amount, currentHp);

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateSetAttriStatus(
        NetCasterData? caster, AttributeType attribute, float value, float currentHp) =>
        CreateAttriStatus(caster, attribute, DamageType.None, AttributeChangeType.Set, value, currentHp);

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateEffectMoveStatus(
        NetCasterData? caster, AffectMoveType move, float duration, string effectPath) =>
        !HasCaster(caster) ? null : new ArmyStatus
        {
            casterData = caster,
            statusMoveType = move,
            duration = duration,
            effectPath = effectPath,
            buffAnchor = BuffAnchor.Head,
        };

    public static ArmyStatus CreateDeployStatus(ArmyBaseModel unit) =>
        CreateEffectMoveStatus(unit.ConvertToCasterData(), AffectMoveType.AffectMoveDeploy, unit.DeployTime, DeployEffect);

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateEventStatus(NetCasterData? caster, AffectEventType eventType, string parameters) =>
        !HasCaster(caster) ? null : new ArmyStatus
        {
            casterData = caster,
            eventType = eventType,
            duration = 1,
            buffAnchor = BuffAnchor.Head,
            affectParam = parameters,
        };

    [return: NotNullIfNotNull(nameof(caster))]
    public static ArmyStatus? CreateSkillAffectStatus(NetCasterData? caster, SkillAffect affect) =>
        !HasCaster(caster) ? null : new ArmyStatus
        {
            casterData = caster,
            skillId = affect.skillId,
            attriType = affect.attriType,
            attriChangeType = affect.attriChangeType,
            conflictResolution = affect.conflictResolution,
            damageType = affect.damageType,
            statusMoveType = affect.statusMoveType,
            eventType = affect.eventType,
            affectParam = affect.affectParam,
            isNegative = affect.isNegative,
            duration = affect.duration,
            everyInterval = affect.everyInterval,
            isDispelled = affect.isDispelled,
            statusExtParam = affect.statusExtParam,
            affectType = affect.affectType,
            desc = affect.desc,
            effectPath = affect.suffer_effect_path,
            soundPath = affect.suffer_sound_path,
            buffAnchor = affect.buff_anchor,
        };

    /// <summary>An amount as it travels: with two decimals.</summary>
    public static string AmountText(float amount) => amount.ToString("0.00", CultureInfo.InvariantCulture);

    private static bool HasCaster([NotNullWhen(true)] NetCasterData? caster)
    {
        if (caster == null)
            Log.Error("error! casterData == null");
        return caster != null;
    }
}
