using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>A corner of a quad. The colour is not premultiplied and may exceed 1.</summary>
public record struct UIVertex(Vector3 Position, Vector2 UV, Color Color);

/// <summary>
/// Changes a graphic's vertices after each rebuild. Put it on the graphic's object; <see cref="Graphic.SetDirty"/> asks for
/// one.
/// </summary>
public interface IMeshEffect
{
    /// <summary>
    /// Four vertices a quad (a text has one for each character): top left, top right, bottom right, bottom left.
    /// </summary>
    void ModifyMesh(Span<UIVertex> vertices);
}

/// <summary>The quads of one graphic, in its own space.</summary>
public sealed class UIMesh
{
    private readonly List<UIVertex> _vertices = [];
    private readonly List<Texture?> _textures = [];

    public int QuadCount => _textures.Count;

    public Span<UIVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    /// <summary>The picture of each quad; none is plain colour.</summary>
    internal ReadOnlySpan<Texture?> Textures => CollectionsMarshal.AsSpan(_textures);

    public void AddQuad(Rect area, Color color) => AddQuad(area, color, null, default);

    public void AddQuad(Rect area, Color color, Texture? texture, Rect uv)
    {
        var (min, max, uvMin, uvMax) = (area.Min, area.Max, uv.Min, uv.Max);
        AddQuad(
            texture,
            new UIVertex(new Vector3(min.X, max.Y, 0), new Vector2(uvMin.X, uvMax.Y), color),
            new UIVertex(new Vector3(max, 0), uvMax, color),
            new UIVertex(new Vector3(max.X, min.Y, 0), new Vector2(uvMax.X, uvMin.Y), color),
            new UIVertex(new Vector3(min, 0), uvMin, color));
    }

    /// <summary>Any four corners in order round the quad; repeat the last for a triangle.</summary>
    public void AddQuad(Texture? texture, UIVertex first, UIVertex second, UIVertex third, UIVertex fourth)
    {
        _vertices.AddRange(first, second, third, fourth);
        _textures.Add(texture);
    }

    /// <summary>Adds a quad whose corners show the points of the picture that they would cover if it filled the area.</summary>
    internal void AddCutOut(ReadOnlySpan<Vector2> corners, Rect area, Color color, Texture? texture, Rect uv)
    {
        foreach (var corner in corners)
            _vertices.Add(new UIVertex(new Vector3(corner, 0), uv.Min + (corner - area.Min) / area.Size * uv.Size, color));
        _textures.Add(texture);
    }

    internal void Clear()
    {
        _vertices.Clear();
        _textures.Clear();
    }

    /// <summary>Cuts upright quads to an area; those wholly outside collapse.</summary>
    internal void Crop(Rect area)
    {
        var vertices = Vertices;
        for (int first = 0; first < vertices.Length; first += 4)
        {
            var (low, high) = (vertices[first + 3], vertices[first + 1]);
            var size = Vector2.Max(high.Position.XY - low.Position.XY, new Vector2(1e-6f));
            foreach (ref var vertex in vertices.Slice(first, 4))
            {
                var point = Vector2.Clamp(vertex.Position.XY, area.Min, area.Max);
                vertex.Position = new Vector3(point, 0);
                vertex.UV = low.UV + (point - low.Position.XY) / size * (high.UV - low.UV);
            }
        }
    }

    /// <summary>Puts shifted copies of the first quads, in one colour, underneath everything.</summary>
    internal void Underlay(int quads, ReadOnlySpan<Vector2> shifts, Color color)
    {
        int original = QuadCount;
        foreach (var shift in shifts)
        {
            for (int i = original - quads; i < original; i++)
            {
                _textures.Add(_textures[i]);
                for (int corner = 0; corner < 4; corner++)
                {
                    var vertex = _vertices[i * 4 + corner];
                    var faded = new Color(color.R, color.G, color.B, color.A * vertex.Color.A * vertex.Color.A);
                    _vertices.Add(new UIVertex(vertex.Position + new Vector3(shift, 0), vertex.UV, faded));
                }
            }
        }
        BringToFront(original);
    }

    /// <summary>Has the first quads drawn after all the others.</summary>
    internal void BringToFront(int quads)
    {
        MoveToEnd(Vertices, quads * 4);
        MoveToEnd(CollectionsMarshal.AsSpan(_textures), quads);
    }

    private static void MoveToEnd<T>(Span<T> items, int count)
    {
        items[..count].Reverse();
        items[count..].Reverse();
        items.Reverse();
    }
}
