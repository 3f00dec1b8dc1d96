namespace BattleLogic;

/// <summary>Looks at what stands right beside a unit. Routes come from the engine's path search.</summary>
public static class ArmyNavigator
{
    /// <summary>The only spot of a way out that is not needed, or that does not exist.</summary>
    public static readonly Vector3 NoWayOut = Vector3.UnitY;

    private const float ProbeShare = 0.9f;

    private static readonly Vector3[] _checkCoor =
        [new(-1, 0, 1), new(0, 0, 1), new(1, 0, 1), new(-1, 0, 0), new(1, 0, 0), new(-1, 0, -1), new(0, 0, -1), new(1, 0, -1)];

    public static float GetMoveGridSize(ArmyBaseModel model) => model.BodyRange;

    /// <summary>For scripts only.</summary>
    public static bool IsAnyStaticBlockBetween(Collider me, Collider target)
    {
        var start = me.Bounds.Center.WithY(me.Bounds.Min.Y);
        var way = target.Bounds.Center.WithY(start.Y) - start;
        return Physics.Raycast(new Ray(start, way), out _, way.Length(), Layers.Mask(Layers.BlockCollider));
    }

    /// <summary>Flyers and walkers do not block each other, and nobody is blocked by the one it walks up to.</summary>
    public static Collider? IsAnyArmyAtCoor(Vector3 checkGridCenter, ArmyBaseModel checkArmy)
    {
        var probe = ProbeAt(checkGridCenter, checkArmy);
        var near = ArmyHelper.GetAliveArmies(
            ArmyFilter.FilterBid(checkArmy.Bid),
            ArmyFilter.SelectInRect(SquareAround(checkGridCenter, checkArmy), calcCollider: true));
        return near.Living().Visible()
            .Where(army => Flies(army) == Flies(checkArmy) && army != checkArmy.baseAI?.MoveTarget)
            .Select(army => army.ArmyCollider)
            .FirstOrDefault(body => probe.Intersects(body.Bounds));

        static bool Flies(ArmyBaseModel army) => army.armyServices == ArmyServices.Airman;
    }

    public static Collider? IsObstacleInCoor(Vector3 checkCenter, ArmyBaseModel checkOne) =>
        BattleFieldController.inst?.Obstacles
            .FirstOrDefault(obstacle => ProbeAt(checkCenter, checkOne).Intersects(obstacle.Bounds));

    /// <summary>The free spots a body's length around the unit; just <see cref="NoWayOut"/> when one lies on its way.</summary>
    public static List<Vector3> FindPathOut(ArmyBaseModel me, Vector3 moveToPosition, ArmyBaseModel? moveTarget)
    {
        if (me.IsIgnoreCollision)
            return [NoWayOut];

        var center = me.ArmyCollider.Bounds.Center;
        float step = GetMoveGridSize(me);
        var way = new Ray(center, moveToPosition.WithY(center.Y) - center);
        var facing = me.Transform.Rotation;
        List<Vector3> spots = [.. _checkCoor.Select(side => center + facing.Rotate(side.Normalized) * step).Where(IsFree)];
        bool isOpen = spots.Exists(spot => new Box(spot, new Vector3(step)).Intersects(way, out _));
        return isOpen || spots.Count == 0 ? [NoWayOut] : spots;

        bool IsFree(Vector3 spot) =>
            IsObstacleInCoor(spot, me) == null && (IsAnyArmyAtCoor(spot, me) is not { } body || body == moveTarget?.ArmyCollider);
    }

    internal static Rect SquareAround(Vector3 spot, ArmyBaseModel army) =>
        new(spot.XZ - new Vector2(army.BodyRange / 2), new Vector2(army.BodyRange));

    private static Box ProbeAt(Vector3 spot, ArmyBaseModel army) => new(spot, new Vector3(ProbeShare * army.BodyRange));
}
