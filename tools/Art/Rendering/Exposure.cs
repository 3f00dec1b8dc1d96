/*
 * Renders a Stage through a Lens into a Photo. Take is the way in: it builds one Exposure at
 * samples times the wanted size, runs the passes in order and applies defocus, bloom and vignette
 * to the result. The passes share _hits, which Trace fills and later ones only read, and _open,
 * which Smooth replaces twice, along rows and then columns. Each pass needs the one before it
 * complete, but within a pass a call writes just its own slot.
 */
using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

/// <summary>
/// Takes one picture in three passes: trace what each sample sees and which lights reach it, smooth that noisy answer along
/// flat surfaces, then shade and average the samples into pixels.
/// </summary>
public sealed partial class Exposure
{
    /// <summary>
    /// Samples taken on each side of the middle one, so a window is 9 wide. Trace sizes its pattern
    /// of directions by the same number.
    /// </summary>
    private const int Smoothing = 4;
    /// <summary>
    /// Lift starts the light rays a little off the surface, so that they do not hit the facet they
    /// leave.
    /// </summary>
    private const float Lift = .003f, CreviceReach = 1.1f;

    private readonly IReadOnlyList<Facet> _facets;
    /// <summary>
    /// Shares its index with _facets. The eye is fixed for the whole picture, so one normal turned
    /// toward it is enough for each facet, whichever way its corners wind.
    /// </summary>
    private readonly Vector3[] _normals;
    private readonly Tracer _tracer;
    private readonly Lamp[] _lamps;
    private readonly Lens _lens;
    private readonly Lighting _light;
    private readonly Vector3 _right, _up, _forward, _key, _rim;
    private readonly int _width, _height;
    private readonly (int Facet, Vector3 Point)[] _hits;

    /// <summary>How open each sample is to the key light (x), the sky (y), the rim light (z) and the lamps (w).</summary>
    private Vector4[] _open;

    private Exposure(Stage stage, Lens lens, Lighting light, int width, int height)
    {
        (_facets, _lens, _light, _width, _height) = (stage.Facets, lens, light, width, height);
        _normals = [.. _facets.Select(f => NormalToward(lens.Eye, f))];
        _tracer = new Tracer(_facets);
        _lamps = stage.LampsAround(lens.Target);
        (_right, _up, _forward) = lens.Axes();
        (_right, _up) = (_right * lens.Height / lens.Distance, _up * lens.Height / lens.Distance);
        (_key, _rim) = (Vector3.Normalize(Space.Vector(light.KeyFrom)), Vector3.Normalize(Space.Vector(light.RimFrom)));
        _hits = new (int, Vector3)[width * height];
        _open = new Vector4[width * height];
    }

    /// <param name="samples">Samples along each side of a pixel.</param>
    public static Photo Take(Stage stage, Lens lens, Lighting light, int width, int height, int samples = 2)
    {
        var exposure = new Exposure(stage, lens, light, width * samples, height * samples);
        Photo.ForEachPixel(exposure._width, exposure._height, exposure.Trace);
        exposure.Smooth(1, 0);
        exposure.Smooth(0, 1);

        var photo = new Photo(width, height);
        var blur = new float[width * height];
        Photo.ForEachPixel(width, height, (x, y) =>
        {
            // Counts through the pixel's samples by column, then row: with 2 samples a side, i = 3
            // of pixel 3, 1 is sample 7, 3.
            for (int i = 0; i < samples * samples; i++)
                photo[x, y] += exposure.Shade(x * samples + i % samples, y * samples + i / samples) / (samples * samples);
            // Judged by the pixel's first sample alone. Multiplying by the height keeps the blur
            // in proportion to the picture at any size.
            blur[y * width + x] = exposure.BlurAt(x * samples, y * samples) * height;
        });
        return photo.Defocused(blur).Bloomed().Vignetted(light.IsCutOut ? 0 : light.Vignette);
    }

    private static Vector3 NormalToward(Vector3 eye, Facet facet)
    {
        var normal = Vector3.Normalize(Vector3.Cross(facet.B - facet.A, facet.C - facet.A));
        return Vector3.Dot(normal, eye - facet.A) < 0 ? -normal : normal;
    }

    /// <summary>
    /// The middle of a sample, with y pointing up. Both axes are divided by the height, so y stays
    /// within half a unit of zero while x widens with the picture's shape.
    /// </summary>
    private Vector2 PlaceOf(int x, int y) => new Vector2(x + .5f - _width / 2f, _height / 2f - y - .5f) / _height;

    private void Trace(int x, int y)
    {
        var place = PlaceOf(x, y);
        var ray = Vector3.Normalize(_forward + _right * place.X + _up * place.Y);
        int facet = _tracer.Nearest(_lens.Eye, ray, out float distance);
        // The cap bounds the point even when nothing is hit, since BlurAt reads it for sky samples
        // too.
        _hits[y * _width + x] = (facet, _lens.Eye + ray * Math.Min(distance, 1e4f));
        if (facet < 0)
            return;

        // Each square that the smoothing averages holds every one of these evenly spread directions once.
        const int side = 2 * Smoothing + 1;
        // Shuffles the 81 cells of a 9 by 9 tile. As 31 and 81 share no factor, each turn from 0
        // to 80 comes up once: cell 1, 2 is number 11, and 341 % 81 is 17. A change of Smoothing
        // must keep that true.
        int turn = (x % side * side + y % side) * 31 % (side * side);
        float share = (turn + .5f) / (side * side), level = 1 - 2 * share;
        // Equal steps in level cut a sphere into bands of equal area, and turning by the golden
        // angle, in radians, spreads the points evenly around it.
        var (sin, cos) = MathF.SinCos(turn * 2.399963f);
        var scatter = new Vector3(sin * MathF.Sqrt(1 - level * level), level, cos * MathF.Sqrt(1 - level * level));

        var normal = _normals[facet];
        var point = _lens.Eye + ray * distance + normal * Lift;
        // A light behind the surface counts as closed without tracing a ray.
        float Open(Vector3 toward, float reach) =>
            Vector3.Dot(toward, normal) > 0 && _tracer.IsOpen(point, Vector3.Normalize(toward), reach) ? 1 : 0;
        // Stepping by the golden ratio spreads the chances evenly over 0 to 1 in another order
        // than the directions: turn 17 gives about 0.51.
        var toLamp = PickLamp(point, normal, turn * .618034f % 1, scatter) - point;
        // The .99 keeps the sum from vanishing when the scatter points straight against the
        // normal. The lamp's ray stops .12 short, so that what lies right at the lamp does not
        // block it.
        _open[y * _width + x] = new Vector4(Open(_key + scatter * .07f, 12), Open(normal + scatter * .99f, CreviceReach),
            Open(_rim + scatter * .1f, 2), Open(toLamp, toLamp.Length() - .12f));
    }

    /// <summary>A point on one of the lamps, the brighter ones more often.</summary>
    private Vector3 PickLamp(Vector3 point, Vector3 normal, float chance, Vector3 scatter)
    {
        // Spends a share of the total light lamp by lamp until it runs out. With lamps giving 3
        // and 1, a chance of .5 leaves 2 and picks the first; .8 leaves 3.2 and picks the second.
        float left = Vector3.Sum(LampLight(point, normal)) * chance;
        foreach (var lamp in _lamps)
        {
            if ((left -= Vector3.Sum(lamp.Power) * Reach(lamp, point, normal)) < 0)
                return lamp.Position + scatter * lamp.Radius;
        }
        // Reached when no lamp lights this point. Trace then gets an offset of zero, which fails
        // the test in Open, so the lamps count as closed.
        return point;
    }

    private void Smooth(int stepX, int stepY)
    {
        var smooth = new Vector4[_open.Length];
        Photo.ForEachPixel(_width, _height, (x, y) =>
        {
            var (facet, point) = _hits[y * _width + x];
            if (facet < 0)
                return;
            var (sum, count) = (Vector4.Zero, 0);
            for (int i = -Smoothing; i <= Smoothing; i++)
            {
                int at = IndexOf(x + i * stepX, y + i * stepY);
                var other = _hits[at];
                // Averages only over the same facet or a nearly flat continuation of it: normals
                // within about 26 degrees and a point within .025 of this plane. Shadows therefore
                // do not bleed across corners. The middle sample always passes, so the count is
                // never zero.
                if (other.Facet == facet || (other.Facet >= 0 && Vector3.Dot(_normals[facet], _normals[other.Facet]) > .9f
                    && Math.Abs(Vector3.Dot(other.Point - point, _normals[facet])) < .025f))
                    (sum, count) = (sum + _open[at], count + 1);
            }
            smooth[y * _width + x] = sum / count;
        });
        // Swapped in only after the whole pass, because neighbours still have to read the
        // unsmoothed values.
        _open = smooth;
    }

    private int IndexOf(int x, int y) => Math.Clamp(y, 0, _height - 1) * _width + Math.Clamp(x, 0, _width - 1);

    private float DepthOf(Vector3 point) => Vector3.Dot(point - _lens.Eye, _forward);

    /// <summary>Negative in front of the target. A wide band about the target stays sharp.</summary>
    private float BlurAt(int x, int y)
    {
        // With the target at 5, a depth of 10 gives .5 and a depth of 2.5 gives -1, the floor for
        // anything nearer. Taking off the sharp band of .14 turns .5 into 0.42 of the lens's full
        // blur.
        float off = Math.Max(1 - _lens.Distance / DepthOf(_hits[y * _width + x].Point), -1);
        return MathF.CopySign(Math.Max(Math.Abs(off) - .14f, 0) / .86f * _lens.Blur, off);
    }
}
