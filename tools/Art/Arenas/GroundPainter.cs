/*
 * Answers what colour the unlit ground has at one place, where a vector's Y is the battle's z.
 * Bakery.Ground asks once for each pixel, through At for an arena's turf and TableAt for the wood
 * around it, and puts the light on afterwards. At lays its layers one over another, each method
 * taking the paint so far and returning it changed. Shapes are measured in the quarter of positive
 * x and z and so appear mirrored, while noise mostly takes the true place, so the grain does not
 * repeat. Soft edges come from Inside, fed with a distance that is negative within the shape.
 */
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;

namespace Arvenhold.Art.Arenas;

/// <summary>
/// The colour of an arena's ground at any place, before the light: turf in squares, roads, paving, a brook or dens.
/// </summary>
internal sealed class GroundPainter(ArenaStyle style)
{
    private const float RoadHalfWidth = 7.6f, BrookHalfWidth = 6.5f, CampEdge = 30;
    private const float Stepping = 4.4f, StoneRadius = 1.45f;

    public static Paint TableAt(Vector2 at)
    {
        const float plank = 26;
        int row = (int)MathF.Floor(at.X / plank);
        // Each plank is shifted along its length by its own amount, so that the end joints, 330
        // apart, do not line up across planks.
        float along = at.Y + Noise.Pick(row) * 400, wave = at.X + 2.2f * Noise.At(along / 60, at.X / 9);
        float grain = .1f * Noise.At(wave / 1.1f, along / 70) + .08f * Noise.At(wave / 3.5f, along / 110);
        float joint = Math.Min(ToLine(at.X, plank), ToLine(along, 330));
        return (Paint)0x6E4428 * ((1 + .14f * Noise.Pick(row, 3) + grain) * (1 - .72f * Inside(joint - .45f, .5f)));
    }

    public Paint At(Vector2 at)
    {
        var quarter = Vector2.Abs(at);
        var paint = Turf(at, quarter);
        paint = Roads(paint, at, quarter);
        // The grooves come after the roads, so the tiles show through the sand, and before the
        // paving, which covers them with its own joints.
        paint *= Grooves(at, quarter);
        paint = Paved(paint, quarter - CrystalNear(at), 21);
        paint = Paved(paint, quarter - Board.Tower, 14);
        return style.Stream is { } water ? Brook(paint, water, at, quarter) : Dens(paint, at, quarter);
    }

    /// <summary>
    /// Only the camp at positive z has the two crystals, so the roads and paving of the two ends
    /// differ in such an arena.
    /// </summary>
    private Vector2 CrystalNear(Vector2 at) => style.IsForTwo && at.Y > 0 ? Board.AllysCrystal : Board.Crystal;

    private Paint Turf(Vector2 at, Vector2 quarter)
    {
        var (row, column) = ((int)MathF.Floor(at.X / Board.Cell.X), (int)MathF.Floor(at.Y / Board.Cell.Y));
        // The lowest bit gives the right parity for negative sums too, and with Floor the chequer
        // runs on across both axes: the cell at (8, 7) is light, those at (-8, 7) and (8, -7) are
        // dark.
        float square = ((row + column) & 1) == 0 ? 1 : .8f;
        float verge = 1 - Inside(BeyondField(quarter), .4f);
        float blades = .05f * Noise.At(at.X / 1.1f, at.Y / .45f) + .05f * Noise.At(at.X / 3.2f, at.Y / 2.4f);
        var paint = style.Turf * (float.Lerp(square + .035f * Noise.Pick(row, column), .62f, verge) + blades);

        // Drier and lusher patches, and flowers that keep to the lusher ones.
        float lush = Noise.At(at.X / 31 + 7, at.Y / 37);
        paint = Mix(paint, style.Lane * .7, .13f * Math.Max(0, -lush));
        // On the field a speck needs lush above 0, for otherwise its chance is not positive; the
        // verge adds .15 and has flowers in drier patches too.
        return Mix(paint, style.Flowers * .62, Specks(at, 4.6f, .46f, .16f * lush + .15f * verge));
    }

    private Paint Roads(Paint under, Vector2 at, Vector2 quarter)
    {
        // In the quarter the road is two stretches, from the middle line up to the tower and on to
        // the crystal; mirroring makes the rest.
        float toSide =
            Math.Min(ToStretch(quarter, Board.Tower with { Y = 0 }, Board.Tower), ToStretch(quarter, Board.Tower, CrystalNear(at)));
        float outside =
            toSide - RoadHalfWidth + .9f * Noise.At(at.X / 4.5f, at.Y / 5.5f) + .35f * Noise.At(at.X / 1.2f, at.Y / 1.2f);
        var sand = style.Lane * (.96f + .06f * Noise.At(at.X / 2.2f, at.Y / 9) + .035f * Noise.At(at.X * 1.4f, at.Y * 1.4f));
        sand *= 1 - .2f * Inside(-outside - 1, 2.4f) - .3f * Specks(at + new Vector2(50), 3.4f, .42f, .16f);
        var paint = Mix(under * (1 - .16f * Inside(outside - .7f, .8f)), sand, Inside(outside, .3f));

        // The way up the middle is only trodden, not built.
        float trodden = quarter.X - 4.5f + 3 * Noise.At(at.X / 3, at.Y / 4);
        return Mix(paint, sand, .3f * Inside(trodden, 5) * Inside(quarter.Y - Board.Crystal.Y, 4));
    }

    /// <summary>The squares are tiles with a groove between them; the deeper ones mark the camps and the field's edge.</summary>
    private static float Grooves(Vector2 at, Vector2 quarter)
    {
        float onField = Inside(BeyondField(quarter) - .4f, .2f);
        float groove = Math.Min(ToLine(at.X, Board.Cell.X), ToLine(at.Y, Board.Cell.Y));
        float border = Math.Min(Math.Abs(quarter.Y - CampEdge), Math.Abs(BeyondField(quarter)));
        float shine = Inside(Math.Abs(at.X - MathF.Floor(at.X / Board.Cell.X) * Board.Cell.X - .55f) - .18f, .3f);
        // The camp's edge at 30 is also the line of the second cell, so both terms add up there: 1
        // - .26 - .3 leaves .44 of the brightness.
        return 1 - onField * (.26f * Inside(groove - .14f, .24f) + .3f * Inside(border - .32f, .24f) - .1f * shine);
    }

    /// <summary>A round place of flagstones in rings.</summary>
    private Paint Paved(Paint under, Vector2 from, float radius)
    {
        const float ringWidth = 3.5f;
        float far = from.Length();
        // The shadow below fades out 1.3 beyond the radius, so leaving at 2 cuts nothing off; a
        // wider shadow needs a wider margin.
        if (far > radius + 2)
            return under;

        // Rings have 2, 6, 10 and so on stones, which keeps a stone about 5.5 units long at the
        // middle of any ring.
        int ring = (int)(far / ringWidth), stones = 2 * (ring * 2 + 1);
        float around = (MathF.Atan2(from.Y, from.X) / MathF.Tau + .5f) * stones;
        float joint = Math.Min(ToLine(far, ringWidth), ToLine(around, 1) * MathF.Tau * far / stones);
        var stone = style.Paving * ((.86f + .13f * Noise.Pick(ring, (int)around)) * (1 - .5f * Inside(joint - .12f, .3f)));
        return Mix(under * (1 - .4f * Inside(far - radius - .7f, 1.2f)), stone, Inside(far - radius, .25f));
    }

    private Paint Brook(Paint under, Paint water, Vector2 at, Vector2 quarter)
    {
        float outside =
            Math.Abs(at.Y - 1.6f * MathF.Sin(at.X * MathF.Tau / 42.5f)) - BrookHalfWidth + .6f * Noise.At(at.X / 3.5f, at.Y / 3);
        // The bridges' shadows reach farthest, 11 + 1.5 = 12.5 from the middle line, and must stay
        // within this limit.
        if (quarter.Y > 14)
            return under;

        var bank = style.Lane * (.62f + .14f * Noise.At(at.X * 1.1f, at.Y * 1.1f));
        float ripple = Noise.At(at.X / 4.2f, at.Y / .8f + Noise.At(at.X / 5, 3));
        var bed = water * (.66f + .42f * Inside(-outside - 1.2f, 4) + .05f * ripple + .55f * Inside(.62f - ripple, .14f));
        bed = Mix(bed, bank * 1.15, .3f + .12f * ripple);
        bed *= 1 + .7f * Inside(Math.Abs(outside + .5f) - .1f, .35f);

        // Everybody wades through it, so it is a ford from end to end: shallow, and full of stepping stones.
        var stone = style.Paving * (.8f + .16f * Noise.At(at.X / 1.4f, at.Y / 1.4f));
        // Shadow and stone must use the same square size, since Specks picks a disc's middle by
        // its square; the shadow is then the same disc, larger and moved by .5.
        bed = Mix(bed * (1 - .35f * Specks(at - new Vector2(0, .5f), Stepping, StoneRadius + .35f, 1)), stone,
            Specks(at, Stepping, StoneRadius, 1));
        var paint = Mix(Mix(under, bank, Inside(outside - 1.7f, .5f)), bed, Inside(outside, .25f));

        // Mirrored, this makes the bridges at x = 42.5 and -42.5, and the next line the one at 0.
        // The brook's bend has a period of 42.5, so it passes under all three at z = 0.
        paint = Bridge(paint, quarter - Board.Tower with { Y = 0 }, at.Y);
        return Bridge(paint, quarter, at.Y);
    }

    private static Paint Bridge(Paint under, Vector2 from, float z)
    {
        const float plank = 2.75f;
        int number = (int)MathF.Floor(z / plank);
        float outside = Math.Max(Math.Abs(from.X) - 10 + .4f * Noise.Pick(number, 5), Math.Abs(from.Y) - 4 * plank);
        var wood = Paints.PaleWood * (.6f + .07f * Noise.Pick(number) + .05f * Noise.At(from.X / 5, z * 2.5f));
        wood *= (1 - .7f * Inside(ToLine(z, plank) - .14f, .22f)) * (1 - .3f * Inside(Math.Abs(Math.Abs(from.X) - 8) - .3f, .2f));
        return Mix(under * (1 - .55f * Inside(outside - .8f, 1.4f)), wood, Inside(outside, .2f));
    }

    /// <summary>Bare, scratched earth within a ring of flat stones.</summary>
    private Paint Dens(Paint under, Vector2 at, Vector2 quarter)
    {
        foreach (var (middle, radius) in new[] { (Vector2.Zero, 14f), (Board.SideDen, 10.5f) })
        {
            var from = quarter - middle;
            float far = from.Length(), around = MathF.Atan2(from.Y, from.X) * radius;
            var earth = style.Lane * (.4f + .2f * far / radius + .07f * Noise.At(at.X / 1.6f, at.Y / 1.6f));
            under = Mix(under, earth, Inside(far - radius - 1.4f + Noise.At(at.X / 2, at.Y / 2), .8f));
            // Sixteen stones share the ring. Shrinking the distance along it to .75 stretches them
            // to 1.8 either way, against 1.35 across.
            float toStone = new Vector2(ToLine(around, MathF.Tau * radius / 16) * .75f, far - radius).Length() - 1.35f;
            under = Mix(under * (1 - .45f * Inside(toStone - .3f, .6f)), style.Paving * (1.1f + .12f * Noise.At(at.X, at.Y)),
                Inside(toStone, .2f));
        }
        return under;
    }

    /// <summary>1 within the little discs that lie, with that chance, one to a square of that size.</summary>
    private static float Specks(Vector2 at, float square, float radius, float chance)
    {
        var (x, y) = ((int)MathF.Floor(at.X / square), (int)MathF.Floor(at.Y / square));
        var middle = new Vector2(x + .5f + .3f * Noise.Pick(x, y + 911), y + .5f + .3f * Noise.Pick(x + 577, y)) * square;
        return Noise.Pick(x, y) / 2 + .5f < chance ? Inside(Vector2.Distance(at, middle) - radius, .25f) : 0;
    }

    /// <summary>
    /// The larger overshoot counts, negative on the field: (90, 100) gives 5 and (80, 140) gives
    /// -5.
    /// </summary>
    private static float BeyondField(Vector2 quarter) => Math.Max(quarter.X - Board.Field.X, quarter.Y - Board.Field.Y);

    /// <summary>The distance to the nearest of lines that lie so far apart.</summary>
    private static float ToLine(float value, float apart) => Math.Abs(value - MathF.Round(value / apart) * apart);

    /// <summary>
    /// Clamping the share makes the ends round: past the tower, (50, 100) is measured to (42.5,
    /// 82.5) and gives about 19. The two ends must differ, or the division has no result.
    /// </summary>
    private static float ToStretch(Vector2 at, Vector2 from, Vector2 to) =>
        Vector2.Distance(at,
            Vector2.Lerp(from, to, Math.Clamp(Vector2.Dot(at - from, to - from) / (to - from).LengthSquared(), 0, 1)));

    /// <summary>1 where a distance is negative and 0 where it is positive, with an edge as soft as given.</summary>
    private static float Inside(float distance, float softness) => Math.Clamp(.5f - distance / softness, 0, 1);

    /// <summary>
    /// A finish cannot be blended, so it goes to the paint with more than half the share. It
    /// matters because the bakery leaves a glowing paint unlit.
    /// </summary>
    private static Paint Mix(Paint under, Paint over, float share) =>
        new(Vector3.Lerp(under.Color, over.Color, share), share > .5f ? over.Finish : under.Finish);
}
