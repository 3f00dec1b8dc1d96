namespace Arvenhold.Engine;

/// <summary>Chooses among the ways to a corner the one on which a walker comes least near to where the others will be.</summary>
internal static class Crowd
{
    /// <summary>
    /// How much further apart than side by side two stand one behind the other, so that a viewer at the side sees both.
    /// </summary>
    private const float RoomInDepth = 1.6f;

    /// <summary>A little more than touching bodies.</summary>
    private const float Room = 1.15f;

    /// <summary>What a turn of a whole circle is worth, in bodies that one would walk into.</summary>
    private const float Straightness = 2;

    private const int GlancesASecond = 3;

    /// <summary>So many seconds before they meet, two begin to give way.</summary>
    private const float Notice = 1.5f;

    /// <summary>The ways on which one may swerve from a straight one, as angles and their rotations.</summary>
    public static readonly (float Angle, Matrix3x2 Rotation)[] Turns = Array.ConvertAll(
        [0, 0.2f, -0.2f, 0.45f, -0.45f, 0.75f, -0.75f, 1.1f, -1.1f], angle => (angle, Matrix3x2.CreateRotation(angle)));

    /// <summary>
    /// How long it can go straight on before it has to give way to one of its own side who comes towards it: 1 second at least, and
    /// that many at most.
    /// </summary>
    public static float SecondsAlone(PathSeeker walker, Vector2 from, Vector2 corner, float most)
    {
        float alone = most;
        var pace = Vector2.Normalize(corner - from) * walker.Speed;
        foreach (var other in Navigation.Current.Walkers)
        {
            if (other == walker || other.IsOfFirstSide != walker.IsOfFirstSide || Vector2.Dot(pace, other.Pace) >= 0)
                continue;
            var (apart, closing) = (from - other.Transform.Position.XZ, pace - other.Pace);
            float room = (walker.Radius + other.Radius) * Room, meeting = -Vector2.Dot(apart, closing) / closing.LengthSquared();
            if (meeting > 0 && (apart + closing * meeting).Length() < room)
                alone = Math.Min(alone, meeting - room / closing.Length() - Notice);
        }
        return Math.Max(alone, 1);
    }

    public static Vector2 FreestWay(PathSeeker walker, Vector2 from, Vector2 corner, Vector2 end, float reach)
    {
        var way = corner - from;

        // What is left after a leg is no leg of its own when it is as short as that.
        float length = way.Length() < reach + walker.Speed / 2 ? way.Length() : reach;
        var ahead = Vector2.Normalize(way) * length;
        var (best, least) = (from + ahead, float.PositiveInfinity);
        foreach (var (angle, rotation) in Turns)
        {
            var leg = Vector2.Transform(ahead, rotation);
            float cost = Math.Abs(angle) / MathF.Tau * Straightness;
            if (cost >= least || (angle != 0 && !Navigation.Current.IsOpen(from, from + leg)))
                continue;
            cost += Crush(walker, from, leg, end);
            if (cost < least)
            {
                best = from + leg;
                least = cost;
            }
        }
        return best;
    }

    /// <summary>How deep it would stand in others on its way, at the worst. Whom it walks up to does not count.</summary>
    private static float Crush(PathSeeker walker, Vector2 from, Vector2 leg, Vector2 end)
    {
        var (crush, seconds) = (0f, leg.Length() / walker.Speed);
        int glances = (int)MathF.Ceiling(Math.Max(seconds, 1) * GlancesASecond);
        foreach (var other in Navigation.Current.Walkers)
        {
            if (other == walker || other.Radius == 0)
                continue;
            float room = (walker.Radius + other.Radius) * Room;
            var place = other.Transform.Position.XZ;
            if (Vector2.Distance(place, from) > room * RoomInDepth + leg.Length() + other.Speed * Math.Max(seconds, 1)
                || Vector2.Distance(place, end) <= other.Radius + 0.1f)
                continue;
            for (int i = 1; i <= glances; i++)
            {
                float time = (float)i / glances;
                var apart = from + leg * time - other.PlaceIn(time * seconds);
                float near = 1 - (apart / new Vector2(RoomInDepth, 1)).Length() / room;
                if (near > 0)
                    crush = Math.Max(crush, near * time);
            }
        }
        return crush;
    }
}
