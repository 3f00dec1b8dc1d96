/*
 * Builds a textured band of quads along points that a subclass supplies through Trace. Build
 * collects the points, asks SidesAt for the sideways directions at each one, and joins the pair of
 * corners kept from the previous point to the pair at the current one. Bounds and Build both
 * refill the same list, so a span from TracePath holds only until the next call.
 */
using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>A band through points whose width and colour change from its start to its end.</summary>
public abstract class RibbonRenderer : QuadRenderer
{
    /// <summary>Corners are widened to keep the band's width. At one that would need more than this, the band is cut.</summary>
    private const float LongestMitre = 2;

    public float StartWidth = 0.2f;
    public float EndWidth = 0.2f;
    public Color StartColor = Color.White;
    public Color EndColor = Color.White;
    public EffectShape Look = EffectShape.Beam;

    /// <summary>Lies flat on the ground instead of facing the viewer.</summary>
    public bool IsFlat;

    private readonly List<Vector3> _path = [];

    /// <summary>Sets the width of both ends.</summary>
    [NotCopied]
    public float Width
    {
        // Answers for the start only; where the ends differ, EndWidth must be read by itself.
        get => StartWidth;
        set => StartWidth = EndWidth = value;
    }

    public override Box Bounds => Around(TracePath(), Math.Max(StartWidth, EndWidth) * WidthScale);

    private protected override string DefaultShader => "Particles/Additive";

    private protected virtual bool IsClosed => false;

    private protected virtual float WidthScale => Scale;

    /// <summary>Appends the points in world space, from start to end.</summary>
    private protected abstract void Trace(List<Vector3> path);

    internal override void Build(UIMesh quads, in View view)
    {
        var path = TracePath();
        if (path.Length < 2)
            return;

        var ((texture, region), scale) = (PictureOf(Look), WidthScale);
        // A closed band takes one more step, back to its first point: four points give four quads,
        // an open band three.
        var last = IsClosed ? path.Length : path.Length - 1;
        UIVertex top = default, bottom = default;
        for (var i = 0; i <= last; i++)
        {
            var along = (float)i / last;
            var point = path[i % path.Length];
            var width = float.Lerp(StartWidth, EndWidth, along) * scale;
            var (arriving, leaving) = SidesAt(path, i, IsFlat ? -Vector3.UnitY : view.Towards(point));
            var (u, color) = (float.Lerp(region.Min.X, region.Max.X, along), Color.Lerp(StartColor, EndColor, along));
            // The quad ends on the arriving sides, the next begins on the leaving ones; they
            // differ only where the band is cut.
            if (i > 0)
                quads.AddQuad(texture, top, Edge(arriving, region.Max.Y), Edge(-arriving, region.Min.Y), bottom);
            top = Edge(leaving, region.Max.Y);
            bottom = Edge(-leaving, region.Min.Y);

            UIVertex Edge(Vector3 side, float v) => Corner(point + side * width / 2, u, v, color);
        }
    }

    /// <summary>
    /// Normalizing a zero vector would give NaN, which would spread into the corners.
    /// </summary>
    private static Vector3 Unit(Vector3 vector) => vector.LengthSquared() > 1e-20f ? Vector3.Normalize(vector) : Vector3.Zero;

    private (Vector3 Arriving, Vector3 Leaving) SidesAt(ReadOnlySpan<Vector3> path, int index, Vector3 sight)
    {
        var point = path[index % path.Length];
        var before = index > 0 || IsClosed ? path[(index + path.Length - 1) % path.Length] : point;
        var after = index < path.Length - 1 || IsClosed ? path[(index + 1) % path.Length] : point;
        var (sideIn, sideOut) = (Unit(Vector3.Cross(sight, point - before)), Unit(Vector3.Cross(sight, after - point)));
        var mitre = Unit(sideIn + sideOut);
        // Dividing by reach lengthens the mitre until the band keeps its width: a right-angled
        // turn gives 0.71, so 1.41. Below 0.5, a turn beyond 120 degrees, both sides stay
        // separate. At an open end one side is zero, and Max picks the other.
        var reach = Math.Max(Vector3.Dot(mitre, sideIn), Vector3.Dot(mitre, sideOut));
        return reach < 1 / LongestMitre ? (sideIn, sideOut) : (mitre / reach, mitre / reach);
    }

    private ReadOnlySpan<Vector3> TracePath()
    {
        _path.Clear();
        Trace(_path);
        return CollectionsMarshal.AsSpan(_path);
    }
}
