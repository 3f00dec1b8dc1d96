namespace BattleLogic;

/// <summary>Calls a unit's allies of some peoples to it, by marking each with a status that points at the unit.</summary>
public static class StatusProcessorOfGather
{
    /// <param name="status">Lists the peoples in its extra parameter. The marks last as long as it does.</param>
    public static void Attach(ArmyBaseModel model, ArmyStatus status)
    {
        var races = LogicUtils.ExplodeStringToInt(status.statusExtParam, ",");
        using var friends = Sightings.Friends(model);
        foreach (var friend in friends.Items)
        {
            if (friend == model || !friend.IsBorn || friend.SignType != ArmySignType.Nomal || !races.Contains((int)friend.Race))
                continue;

            friend.IsFinishWait = true;
            var mark = ArmyStatus.CreateSetAttriStatus(model.ConvertToCasterData(), AttributeType.GatherTargetId, model.Bid, 0);
            mark.duration = status.duration;
            mark.conflictResolution = AttributeConflictResolution.CoverWithMaintainAndOverlay;
            friend.StatusManager.RequestAddStatus(mark, true);
        }
    }
}
