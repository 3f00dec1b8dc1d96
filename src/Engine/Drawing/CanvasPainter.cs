namespace Arvenhold.Engine.Drawing;

/// <summary>Draws canvases with the renderers between their controls, and single renderers of quads.</summary>
internal sealed class CanvasPainter(Gpu gpu, QuadPainter quads, MeshPainter meshes)
{
    private readonly UIMesh _built = new();
    private readonly MeshBatch _solid = new(gpu);
    private readonly MeshBatch _translucent = new(gpu);
    private Surface _surface;
    private Rect? _meshClip;

    /// <summary>
    /// Passes over controls whose picture is still being decoded. They appear a few frames later, and no frame waits for them.
    /// </summary>
    public bool LeavesOutComing { get; set; }

    /// <summary>Whether any control was passed over in this picture.</summary>
    public bool HasLeftOut { get; private set; }

    /// <summary>Counts the pictures, to tell which renderers the canvases have claimed for this one.</summary>
    public long Picture { get; private set; }

    /// <summary>
    /// Takes the renderers below screen canvases away from the cameras, but for those meant for a preview, and brings the
    /// textures of all controls up to date.
    /// </summary>
    public void BeginPicture(IReadOnlyList<CanvasDrawing> drawings)
    {
        Picture++;
        HasLeftOut = false;
        for (var i = 0; i < drawings.Count; i++)
        {
            foreach (var batch in drawings[i].Batches)
            {
                if (batch.Renderer != null && !IsForPreview(batch.Renderer, drawings[i]))
                    batch.Renderer.ClaimedInPicture = Picture;
                gpu.TakeChanges(batch.Texture);
            }
        }
    }

    /// <summary>
    /// The quads stay with the <see cref="QuadPainter"/> until it is flushed, to be joined by their neighbours.
    /// </summary>
    public void Paint(CanvasDrawing drawing, in View view, Vector2 screenSize, Cover from = default)
    {
        quads.LookThrough(view, screenSize, testsDepth: drawing.Mode == CanvasMode.World && !drawing.Canvas.IgnoresDepth);
        foreach (var batch in drawing.Batches[from.Batch..])
        {
            if (batch.Renderer is { } renderer && (renderer.ClaimedInPicture != Picture || batch.Alpha <= 0))
                continue;
            if (batch.Renderer is MeshRenderer mesh)
            {
                if (batch.Clip != _meshClip)
                    PaintMeshes(view, screenSize);
                Collect(mesh, batch.Clip, batch.Alpha);
                continue;
            }

            PaintMeshes(view, screenSize);
            if (batch.Renderer is QuadRenderer effect)
            {
                Paint(effect, view, batch.Clip, batch.Alpha);
                continue;
            }
            if (LeavesOut(batch.Texture))
                continue;
            _surface.Refresh(batch.Material.OrNull() ?? Material.Shared("UI/Default"), null);
            var (first, end) = (Math.Max(batch.FirstQuad, from.Quad), batch.FirstQuad + batch.QuadCount);
            quads.Add(drawing.Vertices[(first * 4)..(end * 4)], batch.Texture, _surface, batch.Clip);
        }
        PaintMeshes(view, screenSize);
    }

    public void Paint(QuadRenderer renderer, in View view, Rect? clip = null, float alpha = 1)
    {
        _built.Clear();
        renderer.Build(_built, view);
        foreach (ref var vertex in _built.Vertices)
            vertex.Color *= Color.White.WithAlpha(alpha);
        ref readonly var surface = ref renderer.SurfaceOf(0);
        var textures = _built.Textures;
        for (int first = 0, end = 1; first < textures.Length; end++)
        {
            if (end < textures.Length && ReferenceEquals(textures[end], textures[first]))
                continue;
            if (!LeavesOut(textures[first]))
                quads.Add(_built.Vertices[(first * 4)..(end * 4)], textures[first], surface, clip);
            first = end;
        }
    }

    private bool LeavesOut(Texture? texture)
    {
        if (!LeavesOutComing || texture == null)
            return false;
        texture.LoadAhead();
        HasLeftOut |= texture.IsComing;
        return texture.IsComing;
    }

    private static bool IsForPreview(Renderer renderer, CanvasDrawing drawing)
    {
        var layer = renderer.SceneObject.Layer;
        if (layer == drawing.Canvas.SceneObject.Layer)
            return false;
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture != null && camera != drawing.Camera && camera.Sees(layer))
                return true;
        }
        return false;
    }

    private void Collect(MeshRenderer renderer, Rect? clip, float alpha)
    {
        _meshClip = clip;
        for (var i = 0; renderer.Mesh != null && i < renderer.Mesh.SubMeshCount; i++)
            (renderer.SurfaceOf(i).Shader.IsSolid ? _solid : _translucent).Add(renderer, i, alpha);
    }

    /// <summary>
    /// Meshes that follow one another, such as the parts of a model, hide each other by depth and nothing else.
    /// </summary>
    private void PaintMeshes(in View view, Vector2 screenSize)
    {
        if (_solid.Count + _translucent.Count == 0)
            return;
        quads.Flush();
        gpu.Clear(null);
        gpu.Clip(_meshClip, screenSize);
        meshes.LookThrough(view, light: null, hasShadows: false, hasFog: false);
        _solid.Group();
        meshes.Paint(_solid);
        meshes.Paint(_translucent);
        gpu.Clip(null, screenSize);
    }
}
