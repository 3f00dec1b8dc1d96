/*
 * Turns a camera's view into a picture in two stages: the Collect methods sort what it sees into
 * batches of solid meshes, baked scenery and shadow casters and a list of translucent things, then
 * the Paint methods draw from these. Batches and list are fields that the next camera reuses, so
 * whatever is gathered must be drawn or cleared before Paint returns. EndPicture closes the
 * picture after the last camera.
 */
using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>Draws the world as one camera sees it: shadows, solid meshes, then translucent things from far to near.</summary>
internal sealed class CameraPainter(Gpu gpu, ScreenPainter screen, QuadPainter quads, MeshPainter meshes, CanvasPainter canvases)
{
    private const int MostMultisampleBuffers = 4;

    private readonly MeshBatch _batch = new(gpu);
    private readonly MeshBatch _scenery = new(gpu);
    private readonly MeshBatch _casters = new(gpu);
    private readonly KeptScenery _kept = new(gpu);
    private readonly List<Translucent> _translucent = [];
    private readonly List<MultisampleBuffer> _multisampleBuffers = [];
    /// <summary>
    /// Has meaning while _casters has entries: the first caster replaces the box, later ones widen
    /// it.
    /// </summary>
    private Box _casterBounds;
    private Camera? _shadowsSeenBy;
    private int _shadowsOfFrame;
    private Surface _looseSurface;

    public void Paint(Camera camera, RenderTexture target, IReadOnlyList<CanvasDrawing> drawings)
    {
        var view = View.Of(camera);
        // Of several lights the last in the list is taken; with none, light is null and no shadows
        // are painted.
        var light = Stage.Current.Lights.Count > 0 ? Stage.Current.Lights[^1] : null;
        // Only PaintShadows records the frame, and kept shadows skip it. Painted in frame 10, they
        // are reused in frame 11 while the record stays at 10; in frame 12 the test 12 == 10 + 1
        // fails and they are painted anew.
        var keepsShadows = light is { CastsShadows: true } && MayKeepShadows(camera);
        CollectRenderers(camera, view, light is { CastsShadows: true } && !keepsShadows);
        CollectLooseMeshes(camera, view);
        CollectCanvases(camera, view, drawings);
        var hasShadows = keepsShadows || PaintShadows(camera, light);

        // A camera that draws over what is there, or has no meshes, gains nothing from a picture of its own.
        var mayDetour = camera.Clear != CameraClear.DepthOnly && _batch.Count + _scenery.Count > 0;
        // A camera with its own texture keeps full size. For the screen, a target of 1920 by 1080
        // at scale 0.5 is drawn as 960 by 540 and stretched by the Blit below.
        var scale = mayDetour && camera.TargetTexture == null ? Math.Clamp(Lighting.Current.RenderScale, 0.25f, 1) : 1;
        var picture = scale < 1 ? RenderTexture.GetTemporary((int)(target.Width * scale), (int)(target.Height * scale)) : target;
        var multisampled = mayDetour && Lighting.Current.Samples > 1 ? MultisampleBufferFor(picture) : null;
        if (multisampled != null)
            gpu.DrawInto(multisampled.Framebuffer, picture.Width, picture.Height);
        else
            gpu.DrawInto(picture, needsDepth: true);

        meshes.LookThrough(view, light, hasShadows, Lighting.Current.HasFog);
        PaintScenery(camera, view, picture, isPlain: multisampled == null && !hasShadows && !Lighting.Current.HasFog);
        // Solid meshes may be regrouped because depth decides which one shows. PaintTranslucent
        // fills the same batch later but leaves it ungrouped, as order counts there.
        _batch.Group();
        meshes.Paint(_batch);
        PaintTranslucent(view, camera.ScreenSize);

        gpu.LetRendererBegin();
        // The samples must be in the picture before Blit reads it.
        multisampled?.ResolveInto(gpu.CopyOf(picture));
        if (picture == target)
            return;
        screen.Blit(picture, target);
        RenderTexture.ReleaseTemporary(picture);
    }

    /// <summary>Comes after all cameras, those too that had nothing to draw.</summary>
    public void EndPicture() => _kept.EndPicture();

    /// <summary>Scenery, with its many pixels and few vertices, comes first: see <see cref="Gpu.LetRendererBegin"/>.</summary>
    private void PaintScenery(Camera camera, in View view, RenderTexture picture, bool isPlain)
    {
        // A restored picture stands in for both Clear and the drawing of the scenery, so the
        // camera must clear to a colour, and no shadows, fog or multisampling may be involved.
        var mayKeep = gpu.IsSoftware && isPlain && _scenery.Count > 0
            && camera is { Clear: CameraClear.Color, TargetTexture: null };
        if (mayKeep && _kept.TryRestore(_scenery, view, camera.Background, picture))
        {
            // meshes.Paint is skipped on this way, so the batch is emptied here, or its scenery
            // would turn up in the next camera's picture.
            _scenery.Clear();
            return;
        }
        Clear(camera, view);
        meshes.Paint(_scenery);
        if (mayKeep)
            _kept.Keep(picture);
    }

    private void Clear(Camera camera, in View view)
    {
        // The screen gets an opaque background; a texture keeps the camera's alpha and can stay
        // see-through where nothing is drawn.
        var background = camera.TargetTexture == null ? camera.Background.WithAlpha(1) : camera.Background;
        gpu.Clear(camera.Clear == CameraClear.Color ? background : null);
        if (camera.Clear == CameraClear.Sky)
            screen.PaintSky(view, camera.HalfExtentAt(1));
    }

    private void CollectRenderers(Camera camera, in View view, bool wantsCasters)
    {
        foreach (var renderer in Stage.Current.Renderers)
        {
            // Renderers claimed for this picture are drawn by the CanvasPainter among their
            // canvas's controls; without this test they would be drawn twice.
            if (renderer.ClaimedInPicture == canvases.Picture || !camera.Sees(renderer.SceneObject.Layer))
                continue;
            if (renderer is MeshRenderer mesh)
                Collect(mesh, view, wantsCasters);
            else if (renderer is not ParticleSystem { ParticleCount: 0 })
                AddTranslucent(renderer, 0, renderer.SortingOrder, view.DepthOf(renderer.Transform.Position));
        }
    }

    private void Collect(MeshRenderer renderer, in View view, bool wantsCasters)
    {
        if (renderer.Mesh == null)
            return;
        var bounds = renderer.Bounds;
        var (isSeen, depth) = (view.MaySee(bounds.Center, bounds.Size / 2), view.DepthOf(bounds.Center));
        // Leaves isSeen out on purpose: a mesh outside the view can still throw its shadow into
        // it.
        var casts = wantsCasters && renderer.CastsShadows && depth < Lighting.Current.ShadowDistance;
        for (var i = 0; i < renderer.Mesh.SubMeshCount; i++)
        {
            var (isSolid, isBaked) = (renderer.SurfaceOf(i).Shader.IsSolid, renderer.SurfaceOf(i).Shader.IsBaked);
            if (isSeen && isSolid)
                (isBaked ? _scenery : _batch).Add(renderer, i);
            if (isSeen && !isSolid)
                AddTranslucent(renderer, i, renderer.SortingOrder, depth);
            if (!casts || !isSolid || isBaked)
                continue;
            _casterBounds = _casters.Count == 0 ? bounds : _casterBounds.Including(bounds);
            _casters.Add(renderer, i);
        }
    }

    private void CollectLooseMeshes(Camera camera, in View view)
    {
        // Translucent loose meshes are remembered by their index and fetched by it in
        // PaintTranslucent, so this list must not change in between.
        var all = Stage.Current.LooseMeshes;
        for (var i = 0; i < all.Count; i++)
        {
            var loose = all[i];
            if (loose.Mesh == null || loose.SubMesh >= loose.Mesh.SubMeshCount || !camera.Sees(loose.Layer))
                continue;
            if (loose.Material.Shader.IsSolid)
                AddToBatch(loose);
            else
                AddTranslucent(null, i, 0, view.DepthOf(loose.LocalToWorld.Translation));
        }
    }

    private void CollectCanvases(Camera camera, in View view, IReadOnlyList<CanvasDrawing> drawings)
    {
        for (var i = 0; i < drawings.Count; i++)
        {
            var (drawing, canvas) = (drawings[i], drawings[i].Canvas);
            if (drawing.Mode != CanvasMode.World)
                continue;
            // A world canvas without a camera shows to those that see its layer; one with a camera
            // shows to that one alone, whatever the layer.
            if (drawing.Camera == null ? camera.Sees(canvas.SceneObject.Layer) : drawing.Camera == camera)
                AddTranslucent(drawing, 0, canvas.Order, view.DepthOf(canvas.Transform.Position));
        }
    }

    private void AddTranslucent(object? thing, int index, int order, float depth) =>
        _translucent.Add(new Translucent(thing, index, order, depth, _translucent.Count));

    private void AddToBatch(in LooseMesh loose)
    {
        _looseSurface.Refresh(loose.Material, null);
        _batch.Add(loose.Mesh, loose.SubMesh, loose.LocalToWorld, _looseSurface, Vector3.One);
    }

    /// <summary>
    /// Without a graphics card, every second frame shows the last one's shadows: nobody sees them lag by that much.
    /// </summary>
    private bool MayKeepShadows(Camera camera) =>
        gpu.IsSoftware && ReferenceEquals(camera, _shadowsSeenBy) && Clock.Frame == _shadowsOfFrame + 1;

    private bool PaintShadows(Camera camera, Light? light)
    {
        // Returns before the record is touched, so an empty pass is not kept as shadows for the
        // next frame. Past this point light is not null, since casters are gathered only for a
        // light that casts shadows.
        if (_casters.Count == 0)
            return false;
        _shadowsSeenBy = camera;
        _shadowsOfFrame = Clock.Frame;
        meshes.Shadows.Aim(light!.Transform.Rotation, _casterBounds, camera);
        _casters.Group();
        meshes.PaintShadows(_casters);
        return true;
    }

    private void PaintTranslucent(in View view, Vector2 screenSize)
    {
        CollectionsMarshal.AsSpan(_translucent).Sort();
        foreach (var (thing, index, _, _, _) in _translucent)
        {
            // A canvas drawn before may have left the quads without a depth test, so the view is
            // set again here; canvases set their own.
            if (thing is QuadRenderer)
                quads.LookThrough(view, screenSize, testsDepth: true);
            // Meshes and quads wait in separate queues, so one is emptied before the other is
            // filled, or far things would cover near ones. For mesh, mesh, quad, mesh, the first
            // two are painted together when the quad arrives, the quad is flushed when the last
            // mesh arrives, and that mesh is painted after the loop.
            if (thing is MeshRenderer or null)
                quads.Flush();
            else
                meshes.Paint(_batch);

            if (thing is MeshRenderer mesh)
                _batch.Add(mesh, index);
            else if (thing is QuadRenderer effect)
                canvases.Paint(effect, view);
            else if (thing is CanvasDrawing drawing)
                canvases.Paint(drawing, view, screenSize);
            else
                AddToBatch(Stage.Current.LooseMeshes[index]);
        }
        meshes.Paint(_batch);
        quads.Flush();
        _translucent.Clear();
    }

    private MultisampleBuffer MultisampleBufferFor(RenderTexture picture)
    {
        var samples = Lighting.Current.Samples;
        foreach (var buffer in _multisampleBuffers)
        {
            if ((buffer.Width, buffer.Height, buffer.Samples) == (picture.Width, picture.Height, samples))
                return buffer;
        }
        // Makes room by dropping the buffer that was made first, even if it was used a moment ago.
        if (_multisampleBuffers.Count == MostMultisampleBuffers)
        {
            _multisampleBuffers[0].Dispose();
            _multisampleBuffers.RemoveAt(0);
        }
        _multisampleBuffers.Add(new MultisampleBuffer(gpu, picture.Width, picture.Height, samples));
        return _multisampleBuffers[^1];
    }

    /// <param name="Thing">A renderer, a canvas's drawing, or null for a loose mesh.</param>
    /// <param name="Index">Of the renderer's sub-mesh, or of the loose mesh.</param>
    private readonly record struct Translucent(object? Thing, int Index, int Order, float Depth, int Arrival)
        : IComparable<Translucent>
    {
        /// <summary>
        /// Lower orders come first, then greater depths: order 0 at depth 10 precedes order 0 at
        /// depth 3, and order 1 at depth 50 follows both. Arrival settles ties, because the span's
        /// sort is not stable and equal things could otherwise swap from frame to frame.
        /// </summary>
        public int CompareTo(Translucent other) =>
            Order != other.Order ? Order.CompareTo(other.Order)
            : Depth != other.Depth ? other.Depth.CompareTo(Depth)
            : Arrival.CompareTo(other.Arrival);
    }
}
