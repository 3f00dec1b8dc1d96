/*
 * Tints a graphic's freshly built vertices by height, and its setters ask that graphic for a
 * rebuild, because multiplying an already tinted mesh would compound the colours.
 */
namespace Arvenhold.Engine;

/// <summary>Multiplies the graphic on its object by a colour that runs from its top to its bottom.</summary>
public class VerticalGradient : Component, IMeshEffect
{
    public Color Top { get; set => Change(ref field, value); } = Color.White;

    public Color Bottom { get; set => Change(ref field, value); } = Color.Black;

    public void ModifyMesh(Span<UIVertex> vertices)
    {
        float low = float.MaxValue, high = float.MinValue;
        foreach (var vertex in vertices)
        {
            low = Math.Min(low, vertex.Position.Y);
            high = Math.Max(high, vertex.Position.Y);
        }

        // Heights are relative to the mesh's own extent, not the rectangle; a mesh with no height
        // takes Top throughout.
        foreach (ref var vertex in vertices)
            vertex.Color *= Color.Lerp(Bottom, Top, high > low ? (vertex.Position.Y - low) / (high - low) : 1);
    }

    private void Change(ref Color setting, Color value)
    {
        setting = value;
        SceneObject.Get<Graphic>()?.SetDirty();
    }
}
