/*
 * Turns traced samples into light. Shade reads _hits and _open, so it may run only after tracing
 * and smoothing are done, and it changes neither, which leaves samples free to be shaded in any
 * order. It chooses between sky, a glowing surface and a lit one; the lit one takes its colour
 * from Surface and is then scaled by Wear. LampLight and Reach also serve the tracing pass, which
 * picks lamps by the same weights.
 */
using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

public sealed partial class Exposure
{
    private const float GlowStrength = 2.4f;

    /// <summary>Haze is darker than the sky, so that the farthest things still stand against it.</summary>
    private const float HazeShade = .66f;

    /// <summary>The light of one sample, premultiplied by its coverage.</summary>
    private Vector4 Shade(int x, int y)
    {
        var (facet, point) = _hits[y * _width + x];
        var sky = _light.SkyAt(PlaceOf(x, y));
        // A negative facet marks a ray that met nothing. In a cut-out it counts as fully
        // transparent, so averaging a pixel's samples gives soft edges.
        if (facet < 0)
            return _light.IsCutOut ? Vector4.Zero : new Vector4(sky, 1);

        var (paint, normal) = (_facets[facet].Paint, _normals[facet]);
        var view = Vector3.Normalize(_lens.Eye - point);
        // Haze starts one unit beyond the target's depth; anything nearer stays at 1. After a
        // further stretch of Haze units 0.37 is left, or 0.61 for glowing things, which take the
        // square root and so carry farther.
        float clear = MathF.Exp(-Math.Max(DepthOf(point) - _lens.Distance - 1, 0) / _light.Haze);
        if (paint.Finish == Finish.Glow)
        {
            float facing = Vector3.Dot(normal, view);
            var glow = paint.Color * GlowStrength * (.3f + .7f * facing * facing);
            return new Vector4(Vector3.Lerp(sky, glow, MathF.Sqrt(clear)), 1);
        }
        var color = Surface(paint, point, normal, view, _open[y * _width + x]) * Wear(x, y, point, normal);
        return new Vector4(Vector3.Lerp(sky * HazeShade, color, clear), 1);
    }

    private Vector3 Surface(Paint paint, Vector3 point, Vector3 normal, Vector3 view, Vector4 open)
    {
        // The key light fades with distance from the vertical axis through the origin: 0.84 at
        // half of Pool, 0.25 at Pool.
        float spread = (point.X * point.X + point.Z * point.Z) / (_light.Pool * _light.Pool);
        float pool = 1 / (1 + spread * spread * 3);
        var key = _light.Key.Color * open.X * pool;
        // A face turned up takes the fill colour alone, an upright one 55 percent of it and one
        // turned down 10, with the bounce for the rest. Even a closed crevice keeps 0.15 of this
        // light.
        var ambient = Vector3.Lerp(_light.Bounce.Color, _light.Fill.Color, .55f + .45f * normal.Y) * (.15f + .85f * open.Y);
        // The clamp must come before the power, as a negative base with a fractional exponent
        // gives NaN.
        var diffuse = key * MathF.Pow(Math.Max(Vector3.Dot(normal, _key), 0), .85f) + ambient + LampLight(point, normal) * open.W;

        float grazing = 1 - Math.Max(Vector3.Dot(normal, view), 0), upright = 1 - .85f * normal.Y * normal.Y;
        var rim = _light.Rim.Color * open.Z * pool * Math.Max(Vector3.Dot(normal, _rim), 0) * (.25f + grazing) * upright;
        var color = paint.Color * diffuse + rim * (paint.Color * .8f + new Vector3(.13f));
        if (paint.Finish != Finish.Metal)
            return color;

        // The view vector runs from the surface to the eye, while Reflect wants the incoming
        // direction, hence the minus.
        var mirrored = Vector3.Reflect(-view, normal);
        float gleam = Math.Max(Vector3.Dot(mirrored, _key), 0), skyward = Math.Clamp(.5f + mirrored.Y, 0, 1);
        var reflected = (_light.Fill.Color + _light.Horizon.Color) * skyward * open.Y * .6f + key * gleam * gleam * gleam * .9f;
        return color * .5f + paint.Color * reflected + (paint.Color + new Vector3(.3f)) * key * MathF.Pow(gleam, 20) * .5f;
    }

    /// <summary>
    /// Lightens outer edges and darkens creases and outlines, as a painter of miniatures does with a dry brush and a wash.
    /// </summary>
    private float Wear(int x, int y, Vector3 point, Vector3 normal)
    {
        // The size of one sample in the scene at this point's depth, so that worn edges keep their
        // width whether near or far.
        float sampleSize = _lens.Height / _height * DepthOf(point) / _lens.Distance, wear = 0;
        // Aims at .009 of scene length: samples of .003 look 3 away. The bounds keep it at one
        // sample at least and four at most.
        int reach = Math.Clamp((int)MathF.Round(.009f / sampleSize), 1, 4);
        foreach (var (stepX, stepY) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
        {
            var other = _hits[IndexOf(x + stepX * reach, y + stepY * reach)];
            // Past the picture's border IndexOf gives back the nearest sample inside, which can be
            // this very one; its zero step could not be normalised.
            if (other.Facet < 0 || other.Point == point)
                continue;
            var step = other.Point - point;
            // On a near neighbour, normals that spread apart mean an outer edge and lighten, while
            // normals that lean together mean a crease and darken. A distant neighbour counts only
            // if it stands in front of this surface, and then draws a dark outline.
            if (step.Length() < sampleSize * reach * 5)
                wear += Math.Clamp(Vector3.Dot(_normals[other.Facet] - normal, Vector3.Normalize(step)), -.3f, .6f);
            else if (Vector3.Dot(step, normal) > .08f)
                wear -= .5f;
        }
        // The factor ends up between about 0.59 and 1.6.
        return 1 + Math.Clamp(wear, -.55f, .8f) * .75f;
    }

    private Vector3 LampLight(Vector3 point, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var lamp in _lamps)
            sum += lamp.Power * Reach(lamp, point, normal);
        return sum;
    }

    /// <summary>
    /// The cosine of the angle over the squared distance plus .2, which stops the light from
    /// growing without bound close to a lamp. Facing it from a distance of 1 gives 0.83; the tiny
    /// addend avoids dividing by zero at the lamp itself.
    /// </summary>
    private static float Reach(in Lamp lamp, Vector3 point, Vector3 normal)
    {
        var toward = lamp.Position - point;
        float far = toward.LengthSquared() + 1e-6f;
        return Math.Max(Vector3.Dot(toward, normal), 0) / (MathF.Sqrt(far) * (far + .2f));
    }
}
