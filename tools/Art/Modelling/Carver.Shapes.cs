using static Arvenhold.Art.Modelling.Space;

namespace Arvenhold.Art.Modelling;

public partial class Carver
{
    private static readonly (double X, double Z)[] Square = [(1, 1), (1, -1), (-1, -1), (-1, 1)];

    private static readonly (double X, double Z)[] Rounded =
        [(.62, 1), (1, .55), (1, -.55), (.62, -1), (-.62, -1), (-1, -.55), (-1, .55), (-.62, 1)];

    public Carver Box(Paint paint, Xyz centre, Xyz size) => Solid(paint, new[] { -.5, .5 }.Select(y =>
        Square.Select(p => Vector(centre) + Vector(size) * Vector(p.X / 2, y, p.Z / 2)).ToArray()));

    /// <summary>A stack of squares with cut corners, each given by height, half width, half depth and forward shift.</summary>
    public Carver Loft(Paint paint, params (double Y, double X, double Z, double Shift)[] levels) =>
        Solid(paint, levels.Select(l => Rounded.Select(p => Vector(p.X * l.X, l.Y, p.Z * l.Z + l.Shift)).ToArray()));

    /// <summary>Turns a profile about the up axis; a flat side faces forward.</summary>
    public Carver Lathe(Paint paint, int sides, params (double Radius, double Y)[] profile) =>
        Solid(paint, profile.Select(p => Circle(sides, p.Radius, p.Y)));

    public Carver Ball(Paint paint, Xyz centre, double radius, int sides = 6) =>
        Ball(paint, centre, (radius, radius, radius), sides);

    public Carver Ball(Paint paint, Xyz centre, Xyz radii, int sides = 8) =>
        Solid(paint, Globe(sides).Select(ring => ring.Select(p => Vector(centre) + p * Vector(radii)).ToArray()));

    /// <summary>A ball with dents; the same seed gives the same dents.</summary>
    public Carver Rock(Paint paint, Xyz centre, Xyz radii, int seed, int sides = 6)
    {
        var dice = new Random(seed);
        Vector3 Dent(Vector3 p) => p.X == 0 && p.Z == 0
            ? p * .9f
            : p + Vector(dice.Between(-.17, .17), dice.Between(-.17, .17), dice.Between(-.17, .17));
        return Solid(paint, Globe(sides).Select(ring => ring.Select(p => Vector(centre) + Dent(p) * Vector(radii)).ToArray()));
    }

    /// <summary>A limb, horn or stick through the knots; a radius of 0 makes a point.</summary>
    public Carver Tube(Paint paint, int sides, params (double X, double Y, double Z, double Radius)[] knots)
    {
        var path = knots.Select(k => Vector(k.X, k.Y, k.Z)).ToArray();
        var rings = new Vector3[path.Length][];
        var across = Vector3.Zero;
        for (int i = 0; i < path.Length; i++)
        {
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            if (i == 0)
                across = Vector3.Cross(along, Math.Abs(along.Z) < .95f ? Vector3.UnitZ : Vector3.UnitY);
            across = Vector3.Normalize(across - along * Vector3.Dot(across, along));
            var other = Vector3.Cross(along, across);
            rings[i] = [.. Enumerable.Range(0, sides).Select(s => MathF.SinCos(MathF.Tau * s / sides))
                .Select(turn => path[i] + (across * turn.Cos + other * turn.Sin) * (float)knots[i].Radius)];
        }
        return Solid(paint, rings);
    }

    public Carver Rod(Paint paint, Xyz from, Xyz to, double radius, int sides = 5) =>
        Tube(paint, sides, (from.X, from.Y, from.Z, radius), (to.X, to.Y, to.Z, radius));

    public Carver Spike(Paint paint, Xyz from, Xyz to, double radius, int sides = 4) =>
        Tube(paint, sides, (from.X, from.Y, from.Z, radius), (to.X, to.Y, to.Z, 0));

    /// <summary>A flat, ridged strip that faces forward: blades, feathers, leaves, ribbons.</summary>
    public Carver Blade(Paint paint, params (double X, double Y, double HalfWidth)[] spine)
    {
        Size(1, 1, .3).Tube(paint, 4, [.. spine.Select(k => (k.X, k.Y, 0.0, k.HalfWidth))]);
        return this;
    }

    /// <summary>A board that faces forward, its front rising to a boss. Its middle must see the whole outline.</summary>
    public Carver Plate(Paint paint, double thickness, double boss, params (double X, double Y)[] outline)
    {
        var middle = (X: outline.Average(p => p.X), Y: outline.Average(p => p.Y));
        Vector3[] Rim(double z) => [.. outline.Select(p => Vector(p.X, p.Y, z))];
        Vector3[] Hub(double z) => [.. outline.Select(_ => Vector(middle.X, middle.Y, z))];
        return Solid(paint, [Hub(-thickness / 2), Rim(-thickness / 2), Rim(thickness / 2), Hub(thickness / 2 + boss)]);
    }

    /// <summary>A spot of paint that faces forward: an eye, a stud, a window.</summary>
    public Carver Spot(Paint paint, Xyz centre, double halfWidth, double halfHeight, int sides = 6)
    {
        var rim = Circle(sides, 1, 0).Select(p => Vector(centre) + Vector(p.X * halfWidth, -p.Z * halfHeight, 0)).ToArray();
        var hub = Vector(centre) + Vector(0, 0, Math.Min(halfWidth, halfHeight) * .15);
        return Add(rim.Select((p, i) => new Facet(hub, p, rim[(i + 1) % sides], paint)));
    }

    /// <summary>A hoop that lies flat.</summary>
    public Carver Ring(Paint paint, double radius, double thickness, int sides = 12)
    {
        (double Out, double Up)[] section = [(0, -1), (1, 0), (0, 1), (-1, 0), (0, -1)];
        return Add(Skin(paint, [.. section.Select(p => Circle(sides, radius + p.Out * thickness, p.Up * thickness))], true));
    }

    /// <summary>Triangles that fan out from the first point and are seen from both sides: paper, wing skin.</summary>
    public Carver Sheet(Paint paint, params Xyz[] points) => BothSides(Enumerable.Range(1, points.Length - 2)
        .Select(i => new Facet(Vector(points[0]), Vector(points[i]), Vector(points[i + 1]), paint)));

    /// <summary>
    /// Pleated cloth that wraps an arc about the back, given from the hem up; the hem is torn by the given depth.
    /// </summary>
    public Carver Drape(Paint paint, double arc, double torn, params (double Radius, double Y)[] profile)
    {
        int folds = Math.Max(6, (int)Math.Round(arc / 52) * 2);
        Vector3 Point(int level, int fold)
        {
            var (sin, cos) = Math.SinCos((180 + arc * ((double)fold / folds - .5)) * Degree);
            bool isTucked = fold % 2 == 1 && level == 0;
            double radius = profile[level].Radius * (isTucked ? .88 : 1);
            return Vector(sin * radius, profile[level].Y + (isTucked ? torn : 0), cos * radius);
        }
        var rings = profile.Select((_, level) => Enumerable.Range(0, folds + 1).Select(fold => Point(level, fold)).ToArray());
        return BothSides(Skin(paint, [.. rings], false));
    }

    private Carver BothSides(IEnumerable<Facet> facets) => Add(facets.SelectMany(facet => new[] { facet, facet.Reversed }));

    /// <summary>Skins the rings, closes both ends and turns the result outside out.</summary>
    private Carver Solid(Paint paint, IEnumerable<Vector3[]> sections)
    {
        var rings = sections.ToArray();
        IEnumerable<Facet> Lid(Vector3[] ring) =>
            Enumerable.Range(1, ring.Length - 2).Select(i => new Facet(ring[0], ring[i], ring[i + 1], paint)).Where(HasArea);
        List<Facet> facets = [.. Skin(paint, rings, true), .. Lid(rings[^1]), .. Lid(rings[0]).Select(f => f.Reversed)];
        float volume = facets.Sum(f => Vector3.Dot(f.A, Vector3.Cross(f.B, f.C)));
        return Add(volume < 0 ? facets.Select(f => f.Reversed) : facets);
    }

    private static IEnumerable<Facet> Skin(Paint paint, Vector3[][] rings, bool isClosed) =>
        from level in Enumerable.Range(1, rings.Length - 1)
        let low = rings[level - 1]
        let high = rings[level]
        from i in Enumerable.Range(0, isClosed ? low.Length : low.Length - 1)
        let next = (i + 1) % low.Length
        from facet in new Facet[] { new(low[i], low[next], high[next], paint), new(low[i], high[next], high[i], paint) }
        where HasArea(facet)
        select facet;

    private static bool HasArea(Facet facet) => Vector3.Cross(facet.B - facet.A, facet.C - facet.A).LengthSquared() > 1e-13f;

    private static Vector3[] Circle(int sides, double radius, double y) => [.. Enumerable.Range(0, sides)
        .Select(i => Math.SinCos(Math.Tau * (i + .5) / sides)).Select(turn => Vector(turn.Sin * radius, y, turn.Cos * radius))];

    private static IEnumerable<Vector3[]> Globe(int sides)
    {
        int bands = sides / 2 + 1;
        return Enumerable.Range(0, bands + 1)
            .Select(i => Circle(sides, i % bands == 0 ? 0 : Math.Sin(Math.PI * i / bands), -Math.Cos(Math.PI * i / bands)));
    }
}
