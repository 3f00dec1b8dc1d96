using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>A band through points whose width and colour change from its start to its end.</summary>
public abstract class RibbonRenderer : QuadRenderer
{
    /// <summary>Sharp corners are widened to keep the band's width, but no more than this.</summary>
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
        if (path.Length < 2) return;

        var ((texture, region), scale) = (PictureOf(Look), WidthScale);
        var last = IsClosed ? path.Length : path.Length - 1;
        UIVertex top = default, bottom = default;
        for (var i = 0; i <= last; i++)
        {
            var along = (float)i / last;
            var point = path[i % path.Length];
            var width = float.Lerp(StartWidth, EndWidth, along) * scale;
            var side = SideAt(path, i, IsFlat ? -Vector3.UnitY : view.Towards(point)) * width / 2;
            var (u, color) = (float.Lerp(region.Min.X, region.Max.X, along), Color.Lerp(StartColor, EndColor, along));
            var nextTop = Corner(point + side, u, region.Max.Y, color);
            var nextBottom = Corner(point - side, u, region.Min.Y, color);
            if (i > 0) quads.AddQuad(texture, top, nextTop, nextBottom, bottom);
            (top, bottom) = (nextTop, nextBottom);
        }
    }

    private static Vector3 Unit(Vector3 vector) => vector.LengthSquared() > 1e-20f ? Vector3.Normalize(vector) : Vector3.Zero;

    private Vector3 SideAt(ReadOnlySpan<Vector3> path, int index, Vector3 sight)
    {
        var point = path[index % path.Length];
        var before = index > 0 || IsClosed ? path[(index + path.Length - 1) % path.Length] : point;
        var after = index < path.Length - 1 || IsClosed ? path[(index + 1) % path.Length] : point;
        var (sideIn, sideOut) = (Unit(Vector3.Cross(sight, point - before)), Unit(Vector3.Cross(sight, after - point)));
        var mitre = Unit(sideIn + sideOut);
        return mitre / Math.Max(Math.Max(Vector3.Dot(mitre, sideIn), Vector3.Dot(mitre, sideOut)), 1 / LongestMitre);
    }

    private ReadOnlySpan<Vector3> TracePath()
    {
        _path.Clear();
        Trace(_path);
        return CollectionsMarshal.AsSpan(_path);
    }
}
