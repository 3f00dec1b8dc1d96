namespace Arvenhold.Engine;

/// <summary>A renderer without a mesh: it makes unlit quads for each view, because they turn to face the viewer.</summary>
public abstract class QuadRenderer : Renderer
{
    /// <summary>What is drawn when the material has no texture.</summary>
    internal virtual Texture DefaultTexture => EffectShapes.Texture;

    /// <summary>How much the object is enlarged in the world; sizes and widths follow it.</summary>
    private protected float Scale
    {
        get
        {
            var m = Transform.LocalToWorld;
            return (new Vector3(m.M11, m.M12, m.M13).Length() + new Vector3(m.M21, m.M22, m.M23).Length()) / 2;
        }
    }

    /// <summary>The region to draw: a built-in shape, or all of the material's texture when it has one.</summary>
    private protected Rect RegionOf(EffectShape shape) =>
        SurfaceOf(0).Texture == null ? EffectShapes.RegionOf(shape) : new Rect(0, 0, 1, 1);

    /// <summary>Appends four corners in world space for each quad.</summary>
    internal abstract void Build(List<UIVertex> quads, in View view);

    private protected static UIVertex Corner(Vector3 position, float u, float v, Color color) =>
        new() { Position = position, UV = new Vector2(u, v), Color = color };

    private protected static Box Around(ReadOnlySpan<Vector3> points, float margin)
    {
        var min = points.IsEmpty ? Vector3.Zero : points[0];
        var max = min;
        foreach (var point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return new Box((min + max) / 2, max - min + new Vector3(margin * 2));
    }
}
