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

    private const int Glances = 3;

    private static readonly float[] Turns = [0, 0.2f, -0.2f, 0.45f, -0.45f, 0.75f, -0.75f, 1.1f, -1.1f];

    public static Vector2 FreestWay(PathSeeker walker, Vector2 from, Vector2 corner, Vector2 end, float reach)
    {
        var way = corner - from;
        float length = Math.Min(way.Length(), reach);
        var ahead = Vector2.Normalize(way) * length;
        var (best, least) = (from + ahead, float.PositiveInfinity);
        foreach (float turn in Turns)
        {
            var (sin, cos) = MathF.SinCos(turn);
            var leg = new Vector2(ahead.X * cos - ahead.Y * sin, ahead.X * sin + ahead.Y * cos);
            float cost = Math.Abs(turn) / MathF.Tau * Straightness;
            if (cost >= least || (turn != 0 && !Navigation.Current.IsOpen(from, from + leg)))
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
        float crush = 0;
        foreach (var other in Navigation.Current.Walkers)
        {
            if (other == walker || other.Radius == 0)
                continue;
            float room = (walker.Radius + other.Radius) * Room;
            var place = other.Transform.Position.XZ;
            if (Vector2.Distance(place, from) > room * RoomInDepth + leg.Length() + other.Speed
                || Vector2.Distance(place, end) <= other.Radius + 0.1f)
                continue;
            for (int i = 1; i <= Glances; i++)
            {
                float time = (float)i / Glances;
                var apart = from + leg * time - other.PlaceIn(time * leg.Length() / walker.Speed);
                float near = 1 - (apart / new Vector2(RoomInDepth, 1)).Length() / room;
                if (near > 0)
                    crush = Math.Max(crush, near * time);
            }
        }
        return crush;
    }
}
