namespace BattleLogic;

/// <summary>
/// The field's geometry. X runs across it and z from camp to camp, with the centre at the origin. A coordinate counts
/// steps of <see cref="kGridX"/> from there; only the opponent sees it mirrored.
/// </summary>
public sealed class BattleFieldModel : Component
{
    private static Measures? _measures;

    private BattleFieldView? _view;

    static BattleFieldModel() => World.Ended += () => _measures = null;

    public static float kFieldMaxX => Field.MaxX;
    public static float kFieldMinX => Field.MinX;
    public static float kFieldMaxZ => Field.MaxZ;
    public static float kFieldMinZ => Field.MinZ;
    public static float kGridX => Field.GridX;
    public static float kGridZ => Field.GridZ;
    public static float kOneByGridX => 1 / kGridX;
    public static float kOneByGridZ => 1 / kGridZ;

    /// <summary>The field as a flat box.</summary>
    public static Box Bounds => Box.FromMinMax(new(kFieldMinX, 0, kFieldMinZ), new(kFieldMaxX, 0, kFieldMaxZ));

    /// <summary>Shows the seconds on the battle's clock.</summary>
    public int TimeCountDown
    {
        set => _view?.TimeCountDown = value;
    }

    /// <summary>The server's switches, read once. Throws a <see cref="FormatException"/> while one is missing.</summary>
    private static Measures Field => _measures ??= new Measures(
        Switch("BattleFieldMinX"), Switch("BattleFieldMaxX"), Switch("BattleFieldMinZ"), Switch("BattleFieldMaxZ"),
        Switch("BattleFieldGridX"), Switch("BattleFieldGridZ"));

    /// <summary>The nearest point within the field's bounds, at the same height.</summary>
    public static Vector3 Clamp(Vector3 position) =>
        new(Math.Clamp(position.X, kFieldMinX, kFieldMaxX), position.Y, Math.Clamp(position.Z, kFieldMinZ, kFieldMaxZ));

    /// <summary>Mirrors z alone, unlike the way back. A grid of 0 means the field's own step.</summary>
    public static Vector3 CoordinaryToPosition(Vector2 cardPos, CardFaction faction, float grid = 0)
    {
        var scaled = cardPos * (grid > 0 ? grid : kGridX);
        return new Vector3(scaled.X, 0, faction == CardFaction.Opponent ? -scaled.Y : scaled.Y);
    }

    /// <summary>The nearest coordinate, halves going to the even one.</summary>
    public static Vector2 PostionToCoordinary(Vector3 cardPos, CardFaction faction, float grid = 0)
    {
        var steps = Vector2.Round(cardPos.XZ * (grid > 0 ? 1 / grid : kOneByGridX));
        return faction == CardFaction.Opponent ? -steps : steps;
    }

    /// <summary>The position in whole steps, its height too.</summary>
    public static Vector3 NormalizePosition(Vector3 position, CardFaction faction)
    {
        var steps = Vector3.Round(position * new Vector3(kOneByGridX, kOneByGridX, kOneByGridZ));
        return faction == CardFaction.Opponent ? steps * new Vector3(-1, 1, -1) : steps;
    }

    /// <summary>Whether both have the same coordinate, or lie less than one fixed step apart at that speed.</summary>
    public static bool IsReachedPosition(Vector3 checkPosition, Vector3 targetPosition, bool isIgnoreHeight, float velocity)
    {
        bool isSameCell = isIgnoreHeight
            ? PostionToCoordinary(checkPosition, CardFaction.End) == PostionToCoordinary(targetPosition, CardFaction.End)
            : NormalizePosition(checkPosition, CardFaction.End) == NormalizePosition(targetPosition, CardFaction.End);
        float stride = Clock.Step * velocity;
        return isSameCell || Vector3.DistanceSquared(checkPosition, targetPosition) < stride * stride;
    }

    /// <summary>What the map says of an area under "Center" or "Size".</summary>
    public static Vector3 GetFieldPositionByName(AreaName name, string type) =>
        LogicUtils.StringToVector3((BattleFieldController.inst?.DicMapConfig).TryGetValue<string>(name + type));

    /// <summary>Gives the field the ground that the pointer's rays meet; it reaches half a field beyond each edge.</summary>
    public void InitFieldSize()
    {
        var (bounds, ground) = (Bounds, SceneObject.GetOrAdd<BoxCollider>());
        ground.Center = bounds.Center;
        ground.Size = 2 * Vector3.Abs(bounds.Size);
    }

    protected override void OnAwake() => _view = SceneObject.Get<BattleFieldView>();

    private static float Switch(string key) =>
        FieldSwitches.Number(key) ?? throw new FormatException($"The switch \"{key}\" must be a number.");

    private sealed record Measures(float MinX, float MaxX, float MinZ, float MaxZ, float GridX, float GridZ);
}
