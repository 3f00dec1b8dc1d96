namespace Arvenhold.Engine;

/// <summary>A renderer without a mesh: it makes unlit quads for each view, because they may turn to face the viewer.</summary>
public abstract class QuadRenderer : Renderer
{
    /// <summary>How much the object is enlarged in the world; sizes and widths follow it.</summary>
    private protected float Scale
    {
        get
        {
            var m = Transform.LocalToWorld;
            return (new Vector3(m.M11, m.M12, m.M13).Length() + new Vector3(m.M21, m.M22, m.M23).Length()) / 2;
        }
    }

    /// <summary>Appends its quads, in world space.</summary>
    internal abstract void Build(UIMesh quads, in View view);

    /// <summary>All of the material's texture when it has one, or else a built-in shape.</summary>
    private protected (Texture Texture, Rect Region) PictureOf(EffectShape shape) =>
        SurfaceOf(0).Texture is { } own ? (own, new Rect(0, 0, 1, 1)) : (EffectShapes.Texture, EffectShapes.RegionOf(shape));

    private protected static UIVertex Corner(Vector3 position, float u, float v, Color color) =>
        new(position, new Vector2(u, v), color);

    private protected static Box Around(ReadOnlySpan<Vector3> points, float margin)
    {
        var box = new Box(points.IsEmpty ? Vector3.Zero : points[0], Vector3.Zero);
        foreach (var point in points)
            box = box.Including(point);
        return box with { Size = box.Size + new Vector3(margin * 2) };
    }
}
