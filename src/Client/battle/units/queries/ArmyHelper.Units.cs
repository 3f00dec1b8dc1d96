namespace BattleLogic;

// Questions about one unit, or about two.
public static partial class ArmyHelper
{
    /// <summary>Centres nearer than this have no direction between them.</summary>
    private const float SamePlace = 0.00001f;

    /// <summary>The point on the rim of the target's body that faces the origin.</summary>
    public static Vector3 PointToTargetCollider(Vector3 origin, ArmyBaseModel target) =>
        target.Position + (origin - target.Position).Normalized * target.BodyRadius;

    public static float DisSqToTargetCollider(Vector3 origin, ArmyBaseModel target) =>
        GapSquared(origin, target.Position, target.BodyRadius);

    /// <summary>The square of the gap between two bodies. An overlap is squared too, and so counts as a gap.</summary>
    public static float DisSqToTargetCollider(ArmyBaseModel origin, ArmyBaseModel target) =>
        GapSquared(origin.Position, target.Position, origin.BodyRadius + target.BodyRadius);

    /// <summary>Far beyond the end of the field that the unit marches to.</summary>
    public static Vector3 GetAssultTargetPosition(ArmyBaseModel army) =>
        new(army.Position.X, 0, IsOwnSide(army.Faction) ? -LogicUtils.RemoteTargetZ : LogicUtils.RemoteTargetZ);

    public static bool IsTargetInCampArea(ArmyBaseModel target, CardFaction areaFaction)
    {
        var area = BattlePlayerManager.inst.CurBattleMode == BattleMode.FB2V1
            ? IsOwnSide(areaFaction) ? AreaName.LocalAndFriendCampArea : AreaName.OpponentCampArea
            : areaFaction == CardFaction.Local ? AreaName.LocalCampArea : AreaName.OpponentCampArea;
        return target.Area == area;
    }

    public static bool IsTargetAttackingMe(ArmyBaseModel target, ArmyBaseModel? me) =>
        me != null && target.GetAction() == ActionState.Attack && ArmyFilter.AimsAt(target, me);

    public static bool IsAbleToAttackWithService(ArmyBaseModel attackerModel, ArmyBaseModel? targetModel) =>
        targetModel != null
        && (attackerModel.AttackTargetService.Contains((int)targetModel.armyServices) || BattleTestOptions.instance.IsInTestMode);

    /// <summary>Lands a blow, on the authority only. Without a <paramref name="damage"/>, with the attacker's strength.</summary>
    public static void OutputAttackDamage(NetCasterData casterData, ArmyBaseModel? target, float? damage = null)
    {
        if (ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: false) is not { } attacker || target == null)
        {
            Log.Warning("攻击者和目标不能为null，忽略此次攻击事件！");
            return;
        }

        if (target.IsDead)
            return;
        float amount = damage ?? Math.Max(attacker.Strength, attacker.Intelligence);
        target.StatusManager.RequestAddStatus(
            ArmyStatus.CreateAttackStatus(casterData, DamageType.AttackDamage, amount, target.Hp), true);
    }

    public static bool CheckExistSkillWithDamageType(ArmyBaseModel army, DamageType damageType)
    {
        var skills = army.skillHandler.SkillInfos;
        for (int i = 0; i < skills.Count; i++)
        {
            var affects = skills[i].SkillAffects;
            for (int j = 0; j < affects.Count; j++)
            {
                if (affects[j].damageType == damageType)
                    return true;
            }
        }

        return false;
    }

    /// <summary>A unit rises by itself once at most.</summary>
    public static bool IsAbleToPassiveRevive(ArmyBaseModel army) =>
        !army.IsRevived && !army.IsForbidRecovered
            && (army.IsWithRevive || CheckExistSkillWithDamageType(army, DamageType.Revive));

    /// <summary>Whether the skill still means something to a unit that has fallen.</summary>
    public static bool HadDeadArmyAffect(ArmyBaseModel army, SkillInfo skillInfo) =>
        skillInfo.SkillAffects is [{ eventType: AffectEventType.OblationSelfOnDead or AffectEventType.OblationHeroCardOnDead }]
        || IsAbleToPassiveRevive(army);

    private static float GapSquared(Vector3 from, Vector3 to, float radii)
    {
        float distance = Vector3.Distance(from, to);
        float gap = distance > SamePlace ? distance - radii : distance;
        return gap * gap;
    }
}
