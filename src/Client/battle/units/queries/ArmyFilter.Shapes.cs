namespace BattleLogic;

// Where it stands.
public static partial class ArmyFilter
{
    /// <summary>With <paramref name="calcCollider"/>, any part of the body counts; without it, only the centre.</summary>
    public static bool IsInCircle(ArmyBaseModel target, Vector3 center, float radius, bool calcCollider) =>
        IsNear(center, target.Position, calcCollider ? radius + target.BodyRadius : radius);

    public static ArmyFilterDelegate SelectInCircle(Vector3 center, float radius, bool calcCollider) =>
        army => !IsInCircle(army, center, radius, calcCollider);

    /// <summary>The <paramref name="angle"/> is the whole opening. A unit on the very centre is inside.</summary>
    public static ArmyFilterDelegate SelectInSector(Vector3 center, float radius, float angle, Quaternion rotate) => army =>
    {
        if (!IsNear(center, army.Position, radius))
            return true;
        var bearing = (army.Position - center).Normalized.WithY(0);
        return bearing != Vector3.Zero && rotate.AngleTo(Quaternion.LookRotation(bearing)) > angle / 2;
    };

    public static ArmyFilterDelegate SelectInFrontRect(
        Vector3 center, float length, float width, Vector3 forward, Vector3 right) =>
        army =>
        {
            var offset = army.Position - center;
            float ahead = Vector3.Dot(offset, forward.Normalized), aside = Vector3.Dot(offset, right.Normalized);
            return ahead < 0 || ahead > length || Math.Abs(aside) > width / 2;
        };

    /// <summary>The rectangle lies on the ground: its y is the world's z.</summary>
    public static ArmyFilterDelegate SelectInRect(Rect rect, bool calcCollider) => army =>
    {
        var place = army.Position.XZ;
        if (Vector2.LessThanOrEqualAll(rect.Min, place) && Vector2.LessThanAll(place, rect.Max))
            return false;
        return !calcCollider || Vector2.Distance(Vector2.Clamp(place, rect.Min, rect.Max), place) >= army.BodyRadius;
    };

    private static bool IsNear(Vector3 a, Vector3 b, float distance) => Vector3.DistanceSquared(a, b) <= distance * distance;
}
