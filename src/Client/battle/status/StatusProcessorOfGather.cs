namespace BattleLogic;

/// <summary>Calls a unit's allies of some peoples to it, by marking each with a status that points at the unit.</summary>
public sealed class StatusProcessorOfGather : Component
{
    private ArmyBaseModel _model = null!;
    private float _duration;

    public static StatusProcessorOfGather Attach(ArmyBaseModel model, ArmyStatus status)
    {
        var gathering = model.SceneObject.GetOrAdd<StatusProcessorOfGather>();
        gathering.Init(model, status);
        return gathering;
    }

    /// <param name="status">Lists the peoples in its extra parameter. The marks last as long as it does.</param>
    public void Init(ArmyBaseModel model, ArmyStatus status)
    {
        _model = model;
        _duration = status.duration;
        var races = LogicUtils.ExplodeStringToInt(status.statusExtParam, ",");
        using var friends = Sightings.Friends(model);
        foreach (var friend in friends.Items)
        {
            // A tower would only stop shooting.
            if (friend == model || !friend.IsBorn || friend.IsStructure || friend.SignType != ArmySignType.Nomal
                || !races.Contains((int)friend.Race))
                continue;
            friend.Reach(Arrival.Deployed);
            AffectIt(friend);
        }
    }

    public void AffectIt(ArmyBaseModel target)
    {
        var mark = ArmyStatus.CreateSetAttriStatus(_model.ConvertToCasterData(), AttributeType.GatherTargetId, _model.Bid, 0);
        mark.duration = _duration;
        mark.conflictResolution = AttributeConflictResolution.CoverWithMaintainAndOverlay;
        target.StatusManager.RequestAddStatus(mark, true);
    }
}
