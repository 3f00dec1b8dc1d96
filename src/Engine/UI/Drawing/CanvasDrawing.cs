using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>
/// Quads that go out in one draw call, or, when <paramref name="Renderer"/> is set, the place of a mesh or particle system
/// among them. No texture is plain colour, no material the default one; the clip is in logical screen pixels.
/// <paramref name="Alpha"/> is what the groups above leave of a renderer; quads have theirs in their colours.
/// </summary>
public record struct UIBatch(
    int FirstQuad, int QuadCount, Texture? Texture, Material? Material, Rect? Clip, Renderer? Renderer = null, float Alpha = 1);

/// <summary>What one canvas draws in this frame, from bottom to top.</summary>
public sealed class CanvasDrawing
{
    private readonly List<UIVertex> _vertices = [];
    private readonly List<UIBatch> _batches = [];

    internal CanvasDrawing(Canvas canvas) => Canvas = canvas;

    public Canvas Canvas { get; }

    /// <summary>The root canvas's mode; a camera canvas without a camera counts as an overlay.</summary>
    public CanvasMode Mode { get; private set; }

    public Camera? Camera { get; private set; }

    /// <summary>In world space, four a quad.</summary>
    public ReadOnlySpan<UIVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public ReadOnlySpan<UIBatch> Batches => CollectionsMarshal.AsSpan(_batches);

    internal void Begin()
    {
        _vertices.Clear();
        _batches.Clear();
        Camera = Canvas.EventCamera;
        Mode = Canvas.IsInWorld ? CanvasMode.World : Camera == null ? CanvasMode.Overlay : CanvasMode.Camera;
    }

    internal void Add(Renderer renderer, Rect? clip, float alpha) =>
        _batches.Add(new UIBatch(_vertices.Count / 4, 0, null, null, clip, renderer, alpha));

    internal void Add(ReadOnlySpan<UIVertex> vertices, Texture? texture, Material? material, Rect? clip)
    {
        int quads = vertices.Length / 4;
        if (_batches.Count > 0 && Continues(_batches[^1], texture, material, clip))
            CollectionsMarshal.AsSpan(_batches)[^1].QuadCount += quads;
        else
            _batches.Add(new UIBatch(_vertices.Count / 4, quads, texture, material, clip));
        _vertices.AddRange(vertices);
    }

    private static bool Continues(in UIBatch batch, Texture? texture, Material? material, Rect? clip) =>
        batch.Renderer is null && ReferenceEquals(batch.Texture, texture) && ReferenceEquals(batch.Material, material)
        && batch.Clip == clip;
}
