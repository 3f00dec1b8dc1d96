/*
 * Holds the shape of the map and answers questions about points on it. The constructor reads the
 * sites from JSON and joins them by roads; rivers, lava, mountain lines, lake and coast are
 * computed from fixed knots and noise as the object is created. Winding makes the open lines and
 * Outline the closed ones, both as dense points that DistanceTo and Encloses can test directly.
 * The kind and colour of the ground come from the static Hearts, so they do not depend on the
 * sites.
 */
using System.Text.Json;
using Arvenhold.Art.Painting;
using SkiaSharp;

namespace Arvenhold.Art.Map;

/// <summary>A kind of country: the colour of its ground, how thickly things stand on it, and which.</summary>
public sealed record Country(uint Ground, float Thickness, params string[] Growth);

/// <param name="Name">The location's picture, which also names its town.</param>
public sealed record Site(string Name, Vector2 At);

/// <summary>The geography of Arvenhold, laid round the story's locations. Points are in map units from the middle, y up.</summary>
public sealed class Land
{
    /// <summary>
    /// The full width and height, so points run from -2000 to 2000 and from -1300 to 1300.
    /// </summary>
    public static readonly Vector2 Size = new(4000, 2600);

    /// <summary>A town stands this far above its location's point, to leave room for the tags and the name.</summary>
    public static readonly Vector2 TownOffset = new(0, 62);

    /// <summary>
    /// The kinds must stay above Hearts: static fields are set in the order they are written, and
    /// Hearts would otherwise copy nulls. A name repeated in Growth weighs more in an even draw
    /// from the list.
    /// </summary>
    private static readonly Country Meadow = new(0x7FA64E, .42f, "oaks", "oaks2", "pines", "oaks", "oak");
    private static readonly Country Wood = new(0x548646, .85f, "pines", "pines2", "oaks2", "pines", "toadstools");
    private static readonly Country Golden = new(0xD9B45A, .2f, "palms", "hay", "ruin", "palms");
    private static readonly Country Marsh = new(0x7C9F74, .45f, "reeds", "reeds", "oak", "reeds");
    private static readonly Country Garden = new(0x8F86B4, .6f, "blossom", "blossom2");
    private static readonly Country Haunted = new(0x4E6E68, .5f, "deadwood", "graves", "deadwood2", "deadwood");
    private static readonly Country Pale = new(0xAFBE9C, .2f, "deadwood", "hay");
    private static readonly Country Snow = new(0xDCE6EE, .5f, "firs", "firs2");
    private static readonly Country Ash = new(0x54423E, .46f, "spires", "spires2", "spires");

    /// <summary>
    /// Each point of the map belongs to the heart nearest to it, after some straying, so a kind may
    /// have several hearts and its regions join where they are neighbours.
    /// </summary>
    private static readonly (Country Kind, float X, float Y)[] Hearts =
    [
        (Meadow, -1450, -700), (Meadow, -700, -350), (Meadow, -550, -850), (Wood, -1000, -800),
        (Meadow, -50, -150), (Meadow, -250, 150),
        (Wood, -1550, -200), (Wood, -1300, 100), (Wood, -1800, -450), (Wood, 200, 200), (Golden, 150, -900), (Golden, 0, -550),
        (Golden, 350, -1100), (Marsh, 650, -520), (Marsh, 850, -950), (Garden, 1400, -850),
        (Garden, 1700, -1000), (Haunted, 1450, -250),
        (Haunted, 850, 50), (Haunted, 1800, -200), (Pale, 1450, 350), (Pale, 1750, 400), (Snow, 800, 750), (Snow, 1350, 950),
        (Snow, 550, 500), (Ash, 150, 900), (Ash, -550, 900), (Ash, -200, 1100), (Snow, -1350, 650),
        (Snow, -750, 400), (Snow, -1300, 1050),
    ];

    /// <summary>
    /// Degrees run counter-clockwise from the east, as the angles in Outline do. Depth is a share
    /// of the reach, so .2 cuts a fifth of the way to the middle.
    /// </summary>
    private static readonly (float Degrees, float Width, float Depth)[] Bays =
        [(4, 3, .13f), (76, 2.5f, .1f), (121, 3, .11f), (175, 4, .1f), (203, 2.5f, .08f),
            (238, 3, .1f), (261, 3, .17f), (295, 4, .2f), (335, 2.5f, .1f)];

    /// <summary>
    /// Expects an array of objects with a "picture" string and an "at" pair of numbers; comments
    /// and trailing commas are accepted, while a missing property throws.
    /// </summary>
    public Land(byte[] locations)
    {
        using var json = JsonDocument.Parse(locations, new()
        {
            CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        });
        Sites =
        [
            .. json.RootElement.EnumerateArray().Select(site => new Site(
                site.GetProperty("picture").GetString()!,
                new(site.GetProperty("at")[0].GetSingle(), site.GetProperty("at")[1].GetSingle()))),
        ];
        // Joins each site to the next and adds one road from the third to the last, so five sites
        // give five roads. Sites has to be set first, and fewer than three sites throw here.
        Roads = [.. Sites.Zip(Sites.Skip(1), Road), Road(Sites[2], Sites[^1])];
    }

    /// <summary>In the story's order.</summary>
    public IReadOnlyList<Site> Sites { get; }

    public IReadOnlyList<Vector2[]> Roads { get; }

    /// <summary>From the spring to the sea, with the width at the mouth.</summary>
    public IReadOnlyList<(Vector2[] Course, float Width)> Rivers { get; } =
    [
        (Winding(1, (470, 470), (400, 220), (480, -50), (440, -330), (560, -560), (760, -800), (740, -1050), (820, -1330)), 110),
        (Winding(2, (-60, 60), (-250, -130), (-330, -400), (-230, -680), (-250, -950), (-380, -1330)), 52),
        (Winding(3, (-1130, 260), (-1100, -60), (-1180, -380), (-1160, -640), (-1240, -900), (-1200, -1320)), 42),
        (Winding(4, (1150, 620), (1120, 330), (1150, 90), (1500, 60), (1750, 20), (2020, 90)), 38),
    ];

    public IReadOnlyList<Vector2[]> LavaFlows { get; } =
    [
        Winding(5, (-180, 640), (-220, 800), (-170, 1000), (-260, 1300)),
        Winding(6, (-880, 720), (-830, 900), (-900, 1060), (-820, 1240)),
        Winding(7, (-175, 1020), (-20, 1130), (60, 1300)),
    ];

    /// <summary>Lines along which mountains stand, and which.</summary>
    public IReadOnlyList<(Vector2[] Line, string Peak)> Ranges { get; } =
    [
        (Winding(8, (-1800, 260), (-1500, 330), (-1180, 300)), "peak"),
        (Winding(9, (-450, 430), (-100, 440), (250, 480), (520, 500)), "peak"),
        (Winding(10, (1080, 660), (1400, 740), (1720, 700)), "snowpeak"),
        (Winding(11, (520, 1020), (900, 1050), (1400, 960)), "snowpeak"),
        (Winding(12, (-1700, 760), (-1520, 980), (-1080, 960)), "snowpeak"),
        (Winding(13, (-880, 660), (-520, 600), (-180, 620), (200, 610)), "volcano"),
    ];

    /// <summary>
    /// The noise stretches or shrinks radii of 240 by 130, round a middle at (40, 90).
    /// </summary>
    public Vector2[] Lake { get; } = Outline(angle => 1 + .2f * Wobble(angle, 1.4f, 40), new(40, 90), new(240, 130));

    /// <summary>
    /// The divisor turns the ellipse into a rounded rectangle: along the axes it is 1, and at 45
    /// degrees about .82, which pushes the corners out by about 22 percent. Three wobbles, from
    /// broad to fine, roughen the shore, and Bay takes its share away before the division.
    /// </summary>
    public Vector2[] Coast { get; } = Outline(
        angle => (1 + .055f * Wobble(angle, 3.2f, 3) + .022f * Wobble(angle, 9, 17) + .009f * Wobble(angle, 26, 9) - Bay(angle))
            / MathF.Pow(MathF.Pow(Math.Abs(MathF.Cos(angle)), 4.6f) + MathF.Pow(Math.Abs(MathF.Sin(angle)), 4.6f), 1 / 4.6f),
        new(0, 15), new(1880, 1195));

    /// <summary>
    /// Measures to the nearest point and not to the stretches between points, which is close enough
    /// only because the lines here are dense. An empty line throws.
    /// </summary>
    public static float DistanceTo(IEnumerable<Vector2> line, Vector2 point) =>
        MathF.Sqrt(line.Min(each => Vector2.DistanceSquared(each, point)));

    /// <summary>
    /// Counts the sides crossed on the way east from the point; an odd count means inside. For a
    /// square from (0, 0) to (2, 2), the point (1, 1) meets only the side at x = 2. A side counts
    /// only if its ends lie above and below the point, so the division never meets a level side.
    /// The last point is joined to the first here, so outlines must not repeat it.
    /// </summary>
    public static bool Encloses(Vector2[] outline, Vector2 point) => outline.Zip([.. outline[1..], outline[0]]).Count(side =>
        side.First.Y > point.Y != side.Second.Y > point.Y
        && point.X < float.Lerp(side.First.X, side.Second.X, (point.Y - side.First.Y) / (side.Second.Y - side.First.Y))) % 2 == 1;

    /// <summary>
    /// A larger width gives broader waves. The seed only moves the place where the noise is read,
    /// so the same point and seed give the same value.
    /// </summary>
    public static float NoiseAt(Vector2 point, float width, int seed = 0) =>
        Noise.At(point.X / width + seed * 17, point.Y / width - seed * 5);

    public static Country CountryAt(Vector2 point) => Shares(point).MaxBy(share => share.Weight).Kind;

    /// <summary>
    /// Averages the colours of the hearts by weight, so borders fade into each other. On the map
    /// some heart is always near enough to keep the total above zero.
    /// </summary>
    public static SKColor GroundAt(Vector2 point)
    {
        var (sum, total) = (Vector3.Zero, 0f);
        foreach (var (kind, weight) in Shares(point))
        {
            var color = Palette.Hex(kind.Ground);
            (sum, total) = (sum + new Vector3(color.Red, color.Green, color.Blue) * weight, total + weight);
        }
        return new((byte)(sum.X / total), (byte)(sum.Y / total), (byte)(sum.Z / total));
    }

    /// <summary>Whether something of that radius could stand there: dry, off the roads, and hiding no town, name or mark.</summary>
    public bool IsFree(Vector2 point, float radius) =>
        Sites.All(site => ((point - site.At - new Vector2(0, -10)) / new Vector2(175 + radius, 165 + radius)).Length() > 1)
        && Roads.All(road => DistanceTo(road, point + new Vector2(0, radius * .35f)) > 14 + radius)
        && Rivers.All(river => DistanceTo(river.Course, point) > river.Width / 2 + radius * .8f)
        && LavaFlows.All(flow => DistanceTo(flow, point) > 12 + radius * .6f)
        && DistanceTo(Lake, point) > radius && !Encloses(Lake, point) && DistanceTo(Coast, point) > radius + 16
        && Encloses(Coast, point);

    /// <summary>A smooth line through the knots that strays a little, with a point every few units.</summary>
    private static Vector2[] Winding(int seed, params (float X, float Y)[] knots)
    {
        // Clamping repeats the first and last knots, which gives the end stretches the neighbours
        // that the curve needs.
        Vector2 Knot(int i) => knots[Math.Clamp(i, 0, knots.Length - 1)] is var knot ? new(knot.X, knot.Y) : default;
        var points = new List<Vector2>();
        for (int i = 0; i < knots.Length - 1; i++)
        {
            var (a, b, c, d) = (Knot(i - 1), Knot(i), Knot(i + 1), Knot(i + 2));
            // The step is about 8 units, so knots 80 apart give about 10 points. A stretch leaves
            // out its far knot, which the next one begins with; the line therefore ends a step
            // short of the last knot. Two equal knots make the step infinite and give a single
            // point.
            for (float t = 0; t < 1; t += 8 / Vector2.Distance(b, c))
            {
                // This is a Catmull-Rom curve, which passes from b to c and takes its direction
                // there from the neighbours a and d.
                var point = b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
                // The stray depends on the place and the seed alone. Roads share the seed 0, so
                // two that start from the same town still meet.
                points.Add(point + 24 * new Vector2(NoiseAt(point, 130, seed), NoiseAt(point, 130, seed + 50)));
            }
        }
        return [.. points];
    }

    private static Vector2[] Road(Site from, Site to)
    {
        var (start, end) = (from.At + TownOffset / 2, to.At + TownOffset / 2);
        // Moves the midpoint sideways by 9 percent of the length, to the side that the noise
        // picks. From (0, 0) to (100, 0) the bend is at (50, -9) or (50, 9).
        var bend = (start + end) / 2 + new Vector2(end.Y - start.Y, start.X - end.X) * .09f * Math.Sign(NoiseAt(start, 90));
        return Winding(0, (start.X, start.Y), (bend.X, bend.Y), (end.X, end.Y));
    }

    /// <summary>
    /// Gives 720 points, half a degree apart and counter-clockwise, with reach as a factor on the
    /// radii at each bearing.
    /// </summary>
    private static Vector2[] Outline(Func<float, float> reach, Vector2 middle, Vector2 radii) =>
    [
        .. Enumerable.Range(0, 720).Select(i => MathF.Tau * i / 720)
            .Select(angle => middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radii * reach(angle)),
    ];

    /// <summary>How deeply the sea cuts into the land at that bearing, as a share of the way to the middle.</summary>
    private static float Bay(float angle) =>
        Bays.Sum(bay => bay.Depth * MathF.Exp(-MathF.Pow((angle * 180 / MathF.PI - bay.Degrees) / bay.Width, 2)));

    /// <summary>
    /// Reads the noise along a circle, so the value at a full turn equals the one at the start and
    /// the outline closes without a step.
    /// </summary>
    private static float Wobble(float angle, float waves, int seed) =>
        Noise.At(MathF.Cos(angle) * waves + seed, MathF.Sin(angle) * waves);

    private static IEnumerable<(Country Kind, float Weight)> Shares(Vector2 point)
    {
        // Shifting the point by noise before measuring makes the borders between countries wander
        // instead of running straight.
        var strayed = point + 110 * new Vector2(NoiseAt(point, 240, 1), NoiseAt(point, 240, 2));
        // Yields one weight for each heart, not for each kind. A heart 44 units further away
        // counts for about 37 percent as much, which keeps the blending to a narrow band.
        return Hearts.Select(heart => (heart.Kind, MathF.Exp(-Vector2.Distance(strayed, new(heart.X, heart.Y)) / 44)));
    }
}
