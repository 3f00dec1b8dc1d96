namespace Arvenhold.Engine;

/// <summary>A circle or an upright rectangle on the ground plane (x, z) that paths go around. Its rim is walkable.</summary>
internal readonly record struct Obstacle(Vector2 Center, Vector2 HalfSize, bool IsRound)
{
    /// <summary>Rounding must not turn a point on the rim into one inside.</summary>
    private const float Skin = 0.01f;

    private const int RoundCorners = 8;

    private static readonly Vector2[] Octagon =
    [
        .. Enumerable.Range(0, RoundCorners).Select(i => (i + 0.5f) * MathF.Tau / RoundCorners)
            .Select(angle => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) / MathF.Cos(MathF.PI / RoundCorners)),
    ];

    private static readonly Vector2[] Square = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];

    public bool GivesWay { get; init; }

    public int CornerCount => IsRound ? RoundCorners : Square.Length;

    /// <summary>No corner is further from the centre.</summary>
    public float Reach => HalfSize.Length() + 2 * Skin;

    private float Radius => HalfSize.X;

    /// <summary>How much of its size is only the room that a walker keeps from it.</summary>
    private float Margin { get; init; }

    /// <summary>A corner of the polygon around the obstacle: where a tight path bends.</summary>
    public Vector2 Corner(int index) => Center + (IsRound ? Octagon : Square)[index] * (HalfSize + new Vector2(Skin));

    public bool Contains(Vector2 point) => Depth(point) > Skin;

    /// <summary>
    /// Whether one who is wedged in at that point may walk through it: through what does not give way, only from within its very
    /// body.
    /// </summary>
    public bool LetsOut(Vector2 point) => GivesWay || Depth(point) > Margin + Skin;

    public Obstacle Widened(float margin) => this with { HalfSize = HalfSize + new Vector2(margin), Margin = margin };

    /// <summary>Shrunk until the point lies on its rim: whoever stands inside may leave, but go no deeper.</summary>
    public Obstacle Sparing(Vector2 point) => this with { HalfSize = HalfSize - new Vector2(Math.Max(0, Depth(point))) };

    /// <summary>The point of the rim nearest to a point. From the very centre, the one toward the hint.</summary>
    public Vector2 NearestOnRim(Vector2 point, Vector2 hint)
    {
        Vector2 offset = point - Center;
        if (offset.Length() < Skin)
            offset = hint == Center ? Vector2.UnitX * Skin : Vector2.Normalize(hint - Center) * Skin;

        if (IsRound)
            return Center + Vector2.Normalize(offset) * Radius;

        Vector2 room = HalfSize - Vector2.Abs(offset);
        int axis = room.X < room.Y ? 0 : 1;
        Vector2 inside = Vector2.Clamp(offset, -HalfSize, HalfSize);
        return Center + inside.WithElement(axis, MathF.CopySign(HalfSize[axis], offset[axis]));
    }

    /// <summary>The share of the way at which it enters the obstacle; infinity when it passes by or only touches.</summary>
    public float Entry(Vector2 from, Vector2 way)
    {
        var (enter, leave) = IsRound ? CrossCircle(from - Center, way) : CrossRectangle(from - Center, way);
        return enter < leave && enter < 1 && leave > 0 ? enter : float.PositiveInfinity;
    }

    private float Depth(Vector2 point)
    {
        Vector2 room = HalfSize - Vector2.Abs(point - Center);
        return IsRound ? Radius - Vector2.Distance(point, Center) : Math.Min(room.X, room.Y);
    }

    private (float Enter, float Leave) CrossCircle(Vector2 from, Vector2 way)
    {
        float lengthSquared = way.LengthSquared();
        float nearest = -Vector2.Dot(from, way) / lengthSquared;
        float radius = Math.Max(0, Radius - 2 * Skin);
        float room = radius * radius - (from + way * nearest).LengthSquared();
        float half = room > 0 ? MathF.Sqrt(room / lengthSquared) : 0;
        return (nearest - half, nearest + half);
    }

    private (float Enter, float Leave) CrossRectangle(Vector2 from, Vector2 way)
    {
        Vector2 half = Vector2.Max(Vector2.Zero, HalfSize - new Vector2(2 * Skin));
        Vector2 a = (-half - from) / way;
        Vector2 b = (half - from) / way;
        return (Math.Max(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y)), Math.Min(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y)));
    }
}
