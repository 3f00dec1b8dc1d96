namespace BattleLogic;

/// <summary>
/// Ends the statuses that last until their owner is hurt or their caster is gone. It knows who holds whose statuses, so a blow
/// or a death reaches those few owners and not every unit on the field.
/// </summary>
internal sealed class StatusEndings
{
    // One entry a status, by the battle id of its caster.
    private readonly Dictionary<int, List<ArmyStatusManager>> _holders = [];

    private StatusEndings()
    {
        ArmyBaseController.ArmyDamaged += (victim, _, _, _) => victim.StatusManager.OnOwnerDamaged();
        ArmyBaseController.ArmyDead += (victim, _, _) => OnArmyGone(victim);
        ArmyBaseController.ArmyForceDestroy += OnArmyGone;
    }

    private static Dictionary<int, List<ArmyStatusManager>> Holders => World.Single<StatusEndings>()._holders;

    /// <summary>It listens from the first call to the end of the world.</summary>
    public static void Listen() => World.Single<StatusEndings>();

    public static void Watch(ArmyStatusManager holder, ArmyStatus status)
    {
        if (status.durationType != SkillDurationType.UntilCasterDead)
            return;
        if (!Holders.TryGetValue(status.casterData.bid, out var holders))
            Holders[status.casterData.bid] = holders = [];
        holders.Add(holder);
    }

    public static void Forget(ArmyStatusManager holder, ArmyStatus status)
    {
        if (status.durationType != SkillDurationType.UntilCasterDead
            || !Holders.TryGetValue(status.casterData.bid, out var holders))
            return;
        holders.Remove(holder);
        if (holders.Count == 0)
            Holders.Remove(status.casterData.bid);
    }

    /// <summary>The unit has died or was forced off the field.</summary>
    private static void OnArmyGone(ArmyBaseModel caster)
    {
        if (!Holders.Remove(caster.Bid, out var holders))
            return;
        foreach (var holder in holders)
        {
            holder.OnSyncRemoveStatusByCondition(item =>
                item.status.durationType == SkillDurationType.UntilCasterDead && item.status.casterData.bid == caster.Bid);
        }
    }
}
