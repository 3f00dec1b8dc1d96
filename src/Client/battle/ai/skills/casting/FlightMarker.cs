namespace BattleLogic;

/// <summary>Sits on something that flies at a bare point, and removes that point's object when the flight is over.</summary>
internal sealed class FlightMarker : Component
{
    private SceneObject? _marker;

    public static SceneObject Place(string name, Vector3 position, SceneObject owner)
    {
        var marker = new SceneObject(name);
        marker.Transform.Position = position;
        owner.Add<FlightMarker>()._marker = marker;
        return marker;
    }

    protected override void OnDisabled() => _marker.OrNull()?.Destroy();
}
