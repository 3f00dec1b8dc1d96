/*
 * Draws a Land and the things standing on it onto a Skia canvas. Ground comes first, since it
 * floods the whole canvas with sea and then lays ground, fields, water, roads and shadows over it;
 * Stand then adds the things themselves. The map's y runs up and the canvas's down, so PathOf,
 * FrameOf and Shadow turn the sign, and the other methods stay in map units. Pictures come from
 * pictureOf, which is asked for a thing both for its shadow and for its picture, and they are not
 * disposed here.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Map;

/// <summary>Paints the land onto a canvas whose units are the map's and whose origin is its middle.</summary>
public sealed class LandPainter(Land land, SKCanvas canvas, Func<Piece, SKImage> pictureOf)
{
    public static readonly SKColor Deep = Hex(0x1E4A64);

    private static readonly SKColor Shallows = Hex(0x58A8B0), River = Hex(0x4C9CC0), Sand = Hex(0xE2CE96), Track = Hex(0xE6D2A0);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>All that lies flat, and the shadows of what will stand on it.</summary>
    /// <param name="reach">How far from the middle the sea has to go.</param>
    public void Ground(Vector2 reach, IEnumerable<Standing> standing)
    {
        Sea(reach);
        using var coast = PathOf(land.Coast, isClosed: true);
        canvas.Save();
        // The clip keeps facets, fields and river mouths inside the shore, and halves the sand
        // stroke so that only its inner side shows. Roads and shadows are drawn after it is
        // lifted.
        canvas.ClipPath(coast, antialias: true);
        Facets();
        Fields();
        Stroke(coast, Sand.Fade(.85f), 26, blur: 5);
        // Water goes over the fields and under the roads, whose planks have to cross it.
        Waters();
        canvas.Restore();
        Roads();
        foreach (var thing in standing)
            Shadow(thing);
    }

    public void Stand(IEnumerable<Standing> standing)
    {
        // Draws from north to south, so that things nearer the viewer cover those behind them.
        foreach (var thing in standing.OrderByDescending(thing => thing.At.Y))
            canvas.DrawImage(pictureOf(thing.Piece), FrameOf(thing, thing.At), Smooth);
    }

    /// <summary>
    /// The point is where the thing stands, and the picture's centre lies Rise above it. A 100 by
    /// 80 piece with a Rise of 20 at scale .5 and point (10, 30) gets a frame from (-15, -60) to
    /// (35, -20).
    /// </summary>
    private static SKRect FrameOf(Standing thing, Vector2 at)
    {
        var size = thing.Piece.Size * thing.Scale;
        return SKRect.Create(at.X - size.X / 2, -at.Y - thing.Piece.Rise * thing.Scale - size.Y / 2, size.X, size.Y);
    }

    /// <summary>
    /// An open line goes through SVG path data: (1, 2) and (3, -4) become "M1 -2L3 4". The
    /// invariant format keeps a decimal comma of the user's culture out of it, and coordinates are
    /// rounded to a tenth. The caller disposes the path.
    /// </summary>
    private static SKPath PathOf(IEnumerable<Vector2> points, bool isClosed = false) =>
        isClosed ? Shape.Polygon(points.Select(point => new SKPoint(point.X, -point.Y))).Path
            : SKPath.ParseSvgPathData(
                "M" + string.Join('L', points.Select(point => FormattableString.Invariant($"{point.X:0.#} {-point.Y:0.#}"))));

    private void Sea(Vector2 reach)
    {
        canvas.DrawColor(Deep);
        using var coast = PathOf(land.Coast.Select(point => point - new Vector2(0, 14)), isClosed: true);
        Stroke(coast, Shallows.Fade(.4f), 420, blur: 90);
        // Narrower and stronger bands lie over the wide faint ones, so the water lightens in steps
        // towards the shore.
        foreach (var (width, strength) in new[] { (210, .13f), (130, .2f), (66, .45f) })
            Stroke(coast, Shallows.Fade(strength), width);
        Stroke(coast, White.Fade(.55f), 30);

        var dice = Dice.For("waves");
        // One wave for each 4500 units of reach.X * reach.Y: a reach of 2000 by 1300 gives 578.
        for (int i = 0; i < reach.X * reach.Y / 4500; i++)
        {
            var at = reach * new Vector2((float)dice.Between(-1, 1), (float)dice.Between(-1, 1));
            // The sine's absolute value makes two arcs of 12 steps each, 57.6 units long together
            // and 7 deep.
            using var wave = PathOf(Enumerable.Range(0, 25)
                .Select(step => at + new Vector2(step * 2.4f, -7 * Math.Abs(MathF.Sin(step * MathF.PI / 12)))));
            Stroke(wave, White.Fade(.16f), 3.5f);
        }

        // The land is a board with some thickness, of which the southern side shows.
        for (int depth = 24; depth > 0; depth -= 4)
        {
            using var cliff = PathOf(land.Coast.Select(point => point - new Vector2(0, depth)), isClosed: true);
            Fill(cliff, Hex(0x4A3424).Mix(Hex(0x9A7448), 1 - depth / 24f));
        }
    }

    /// <summary>The ground is cut in flat facets, as the figures are.</summary>
    private void Facets()
    {
        const float Cell = 50;
        // A corner depends on its column and row alone, so neighbouring cells share it exactly and
        // no cracks open between them.
        static Vector2 Corner(int column, int row) =>
            new Vector2(column + .36f * Noise.Pick(column, row), (row + .36f * Noise.Pick(row + 99, column)) * .78f) * Cell;
        static float Height(Vector2 at) => Land.NoiseAt(at, 230, 7) + .4f * Land.NoiseAt(at, 90, 8);

        // The stroke of 2 makes each facet overlap its neighbours by a unit, which hides the seams
        // that smoothed edges would leave.
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2, StrokeJoin = SKStrokeJoin.Round,
        };
        // Before the corners are shifted, the grid reaches 2100 to either side and 35 * 39 = 1365
        // up and down, beyond the map's half size of 2000 by 1300.
        for (int row = -35; row < 35; row++)
        {
            for (int column = -42; column < 42; column++)
            {
                var (a, b, c, d) =
                    (Corner(column, row), Corner(column + 1, row), Corner(column + 1, row + 1), Corner(column, row + 1));
                foreach (var facet in Noise.Pick(column + 7, row) > 0 ? (Vector2[][])[[a, b, c], [a, c, d]] : [[a, b, d], [b, c, d]])
                {
                    // Ground that rises towards the south-east faces the light and is mixed with a
                    // warm tone, and ground that falls that way with a cool one. This agrees with
                    // the shadows, which are shifted to the south-east.
                    var middle = (facet[0] + facet[1] + facet[2]) / 3;
                    float light = (Height(middle + new Vector2(22, -10)) - Height(middle)) * .4f
                        + Noise.Pick((int)middle.X, (int)middle.Y) * .025f;
                    var ground = Land.GroundAt(middle);
                    paint.Color = light > 0 ? ground.Mix(Hex(0xFFF0C0), light * .8f) : ground.Mix(Hex(0x1C2C48), -light);
                    using var path = PathOf(facet, isClosed: true);
                    canvas.DrawPath(path, paint);
                }
            }
        }
    }

    /// <summary>Ploughed strips round the places where somebody farms.</summary>
    private void Fields()
    {
        var dice = Dice.For("fields");
        // Each name must be among the land's sites, as First throws otherwise.
        foreach (var (site, crop) in new[]
        {
            ("millford", 0xC9B24Eu), ("camp", 0xA8B848u), ("temple", 0xF0CC58u), ("arvenhold", 0xB8B450u), ("field", 0xE4E4C8u),
        })
        {
            var middle = land.Sites.First(each => each.Name == site).At;
            for (int plot = 0; plot < 49; plot++)
            {
                // Lays out 7 by 7 plots, each row shifted by 22 to follow their slant. Plot 9 is
                // in column -1 and row -2, so it lies at (-156, -152) from the site.
                var at = middle + new Vector2((plot % 7 - 3) * 112 + (plot / 7 - 3) * 22, (plot / 7 - 3) * 76);
                // Leaves out about a quarter at random, what lies beyond 380 and what is not free.
                // The colour is drawn only for plots that remain, so a change to the land also
                // alters later plots.
                if (dice.Next(4) == 0 || Vector2.Distance(at, middle) > 380 || !land.IsFree(at, 40))
                    continue;
                var color = Hex(crop).Mix(Hex(0x8A6A38), (float)dice.Between(0, .4));
                using var edge = PathOf([at + new Vector2(-60, -32), at + new Vector2(40, -32),
                    at + new Vector2(60, 32), at + new Vector2(-40, 32)], true);
                Fill(edge, color.Fade(.85f));
                Stroke(edge, color.Darker(.35f).Fade(.6f), 3);
                for (float x = -38; x < 45; x += 15)
                {
                    using var furrow = PathOf([at + new Vector2(x - 8, -27), at + new Vector2(x + 8, 27)]);
                    Stroke(furrow, color.Darker(.3f).Fade(.5f), 3);
                }
            }
        }
    }

    private void Waters()
    {
        using var lake = PathOf(land.Lake, isClosed: true);
        // Each layer is painted for rivers and lake together before the next begins, so their
        // banks never cut across open water where they meet. The bank is widest and the dark
        // middle narrowest.
        foreach (var (color, extra, share) in new[]
        {
            (Sand.Darker(.2f).Fade(1), 14f, 1f), (Shallows.Lighter(.3f), 4, 1), (River, -4, 1), (River.Darker(.12f), -8, .5f),
        })
        {
            foreach (var (course, width) in land.Rivers)
            {
                for (int i = 1; i < course.Length; i++)
                {
                    using var stretch = PathOf(course[(i - 1)..(i + 1)]);
                    // The width grows from about a quarter at the spring to nearly the full width
                    // at the mouth. A quarter of the way down, a river of 110 is 68.75 wide, plus
                    // 14 for the bank or less 4 for the water. The lower limit of 1 matters near
                    // narrow springs, where half the width less 8 would be negative.
                    Stroke(stretch, color, Math.Max(1, width * share * (.25f + .75f * MathF.Sqrt((float)i / course.Length)) + extra));
                }
            }
            Fill(lake, color);
            if (extra > 0)
                Stroke(lake, color, extra * 1.6f);
        }

        foreach (var flow in land.LavaFlows)
        {
            using var lava = PathOf(flow);
            Stroke(lava, Hex(0xFF5A1E).Fade(.55f), 70, blur: 26);
            foreach (var (color, width) in new[] { (0x241618u, 34), (0xE8481Au, 22), (0xFFB23Cu, 8) })
                Stroke(lava, Hex(color), width);
        }
    }

    private void Roads()
    {
        foreach (var road in land.Roads)
        {
            using var path = PathOf(road);
            Stroke(path, Hex(0x4A3420).Fade(.5f), 27);
            Stroke(path, Track, 19);
            // Stops two points short of either end, because the direction of a plank is taken from
            // the points two before and two after.
            for (int i = 2; i < road.Length - 2; i++)
            {
                // Planks replace the dashes near water and lava. A river of 110 counts as crossed
                // within 60.2 units of its course.
                if (land.Rivers.Any(river => Land.DistanceTo(river.Course, road[i]) < river.Width * .42f + 14)
                    || land.LavaFlows.Any(flow => Land.DistanceTo(flow, road[i]) < 26))
                {
                    Plank(road[i], Vector2.Normalize(road[i + 2] - road[i - 2]), i);
                }
                else if (i % 4 == 0)
                {
                    using var dash = PathOf(road[i..(i + 2)]);
                    Stroke(dash, Hex(0xA8483A).Fade(.75f), 4.5f);
                }
            }
        }
    }

    /// <summary>
    /// along must have length 1, since the plank reaches 19 to either side of the road. The number
    /// only alternates the two wood colours, and the wider dark stroke leaves an edge of 2.5.
    /// </summary>
    private void Plank(Vector2 at, Vector2 along, int number)
    {
        var across = new Vector2(-along.Y, along.X) * 19;
        using var plank = PathOf([at - across, at + across]);
        Stroke(plank, Hex(0x3A2414), 12);
        Stroke(plank, Hex(number % 2 == 0 ? 0xB8844Cu : 0xA06E3Cu), 7);
    }

    /// <summary>The piece's own outline, laid flat away from the lantern.</summary>
    private void Shadow(Standing thing)
    {
        bool isTown = thing.Piece.Foot > 2;
        using var paint = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(Hex(0x101830).Fade(isTown ? .55f : .34f), SKBlendMode.SrcIn),
            ImageFilter = SKImageFilter.CreateBlur(isTown ? 9 : 3, isTown ? 9 : 4),
        };
        canvas.Save();
        // The last transformation acts first: the picture, framed with its foot at the origin, is
        // flattened, slanted and then moved to its place, so the shadow stays joined to the foot.
        // For a small thing, a point 100 above the foot is pressed to 60, slides 54 to the right
        // and lands at 62 right and 54 up.
        canvas.Translate(thing.At.X + (isTown ? 22 : 8), -thing.At.Y + (isTown ? 12 : 6));
        canvas.Skew(isTown ? -.2f : -.9f, 0);
        canvas.Scale(1, isTown ? .95f : .6f);
        canvas.DrawImage(pictureOf(thing.Piece), FrameOf(thing, Vector2.Zero), Smooth, paint);
        canvas.Restore();
    }

    private void Fill(SKPath path, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// Widths and blur are in canvas units, which are the map's. The round caps close the joints
    /// between separately drawn stretches, and a blur of 0 sets no mask.
    /// </summary>
    private void Stroke(SKPath path, SKColor color, float width, float blur = 0)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = color, IsStroke = true, StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };
        canvas.DrawPath(path, paint);
    }
}
