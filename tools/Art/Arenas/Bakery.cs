using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;

namespace Arvenhold.Art.Arenas;

/// <summary>Works out the light on what never moves, so that the game can draw it without lighting it.</summary>
internal sealed class Bakery(IReadOnlyList<Facet> scenery)
{
    private const int Rays = 24;
    private const float CreviceReach = 16, FlameHeight = 17;

    /// <summary>Towards the light that the battle's scene shines on the figures.</summary>
    private static readonly Vector3 KeyFrom = Vector3.Normalize(new(-.47f, .82f, .33f));

    private static readonly Vector3 Key = ((Paint)0xFFE8C4 * 1.0).Color, Fill = ((Paint)0x94A8E0 * .42).Color;
    private static readonly Vector3 LanternLight = ((Paint)0xFFB468 * 2500).Color, Night = ((Paint)0x0E1420).Color;

    private readonly Tracer _tracer = new(scenery);

    /// <summary>A level piece of ground as a picture. Light changes slowly, so it is worked out for every third pixel.</summary>
    /// <param name="plot">What the picture shows.</param>
    /// <param name="height">Of the ground.</param>
    /// <param name="density">Pixels to a unit.</param>
    /// <param name="paintAt">The ground's own colour.</param>
    public Photo Ground(Plot plot, float height, float density, Func<Vector2, Paint> paintAt)
    {
        const int coarse = 3;
        var (width, rows) = ((int)(plot.Size.X * density), (int)(plot.Size.Y * density));
        Vector2 PlaceOf(int x, int y) => plot.At((x + .5f) / width, (y + .5f) / rows);

        var light = new Photo(width / coarse + 2, rows / coarse + 2);
        Photo.ForEachPixel(width / coarse + 2, rows / coarse + 2, (x, y) =>
        {
            var place = PlaceOf(x * coarse, y * coarse);
            light[x, y] = new Vector4(LightAt(new(place.X, height, place.Y), Vector3.UnitY), 1);
        });

        var photo = new Photo(width, rows);
        Photo.ForEachPixel(width, rows, (x, y) =>
        {
            var (u, v, right, down) = (x / coarse, y / coarse, x % coarse / (float)coarse, y % coarse / (float)coarse);
            var lit = Vector4.Lerp(
                Vector4.Lerp(light[u, v], light[u + 1, v], right),
                Vector4.Lerp(light[u, v + 1], light[u + 1, v + 1], right), down);
            var place = PlaceOf(x, y);
            photo[x, y] = new Vector4(IntoTheDark(Shade(paintAt(place), lit.AsVector3()), place), 1);
        });
        return photo;
    }

    /// <summary>The facets with their light painted on, less those that look down and so are never seen.</summary>
    public IEnumerable<Facet> Lit(IEnumerable<Facet> facets) =>
        from facet in facets.AsParallel().AsOrdered()
        let normal = Vector3.Normalize(Vector3.Cross(facet.B - facet.A, facet.C - facet.A))
        let middle = (facet.A + facet.B + facet.C) / 3
        where normal.Y > -.9f
        let color = Shade(facet.Paint, LightAt(middle, normal) * (facet.Paint.Finish == Finish.Metal ? 1.25f : 1))
        select facet with { Paint = new Paint(IntoTheDark(color, new(middle.X, middle.Z)), Finish.Baked) };

    private static Vector3 Shade(Paint paint, Vector3 light) => paint.Finish == Finish.Glow ? paint.Color : paint.Color * light;

    /// <summary>Beyond the lanterns the table melts into the colour that the camera clears to.</summary>
    private static Vector3 IntoTheDark(Vector3 color, Vector2 place)
    {
        float far = ((place - Board.Table.Middle) / Board.Table.Size * 2).Length();
        float kept = 1 - Math.Clamp((far - .5f) / .48f, 0, 1);
        return Vector3.Lerp(Night, color, kept * kept * (3 - 2 * kept));
    }

    private Vector3 LightAt(Vector3 point, Vector3 normal)
    {
        point += normal * .05f;
        float key = 0, sky = 0;
        for (int i = 0; i < Rays; i++)
        {
            var scatter = Scatter(i);
            key += _tracer.IsOpen(point, Vector3.Normalize(KeyFrom + scatter * .09f), 120) ? 1f / Rays : 0;
            sky += _tracer.IsOpen(point, Vector3.Normalize(normal + scatter * .99f), CreviceReach) ? 1f / Rays : 0;
        }

        // The lamp over the table lights its middle best.
        float spread = (new Vector2(point.X, point.Z) / new Vector2(150, 215)).LengthSquared();
        var light = Key * key * Math.Max(Vector3.Dot(normal, KeyFrom), 0) / (1 + 2.2f * spread * spread)
            + Fill * (.25f + .75f * sky) * (.75f + .25f * normal.Y) / (1 + .5f * spread);
        foreach (var foot in Board.Lanterns)
        {
            var toward = foot + FlameHeight * Vector3.UnitY - point;
            float facing = .25f + .75f * Math.Max(Vector3.Dot(Vector3.Normalize(toward), normal), 0);
            light += LanternLight * facing * (.3f + .7f * sky) / (toward.LengthSquared() + 1700);
        }
        return light;
    }

    /// <summary>One of evenly spread directions.</summary>
    private static Vector3 Scatter(int index)
    {
        float level = 1 - 2 * (index + .5f) / Rays, radius = MathF.Sqrt(1 - level * level);
        var (sin, cos) = MathF.SinCos(index * 2.399963f);
        return new Vector3(sin * radius, level, cos * radius);
    }
}
