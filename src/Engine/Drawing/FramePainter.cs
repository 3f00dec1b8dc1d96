using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Draws a frame, at most once and only when asked: the cameras in their order, then the screen canvases. The picture
/// goes into a texture of its own, from which the window, screen grabs and saved pictures are all served. A software renderer
/// draws controls straight into the window instead, as the copy costs it more than all texts together.
/// </summary>
internal sealed class FramePainter : IGraphicsDevice
{
    private readonly Gpu _gpu;
    private readonly ScreenPainter _screen;
    private readonly QuadPainter _quads;
    private readonly CanvasPainter _canvases;
    private readonly CameraPainter _cameras;
    private readonly List<CanvasDrawing> _shown = [];
    private RenderTexture _picture = new(1, 1);
    private bool _isPainted;
    private bool _isInWindowOnly;
    private bool _wasSkipped;
    private Rehearsal _rehearsal;
    private bool _isRehearsalNew;

    public FramePainter(Gpu gpu)
    {
        var meshes = new MeshPainter(gpu);
        _gpu = gpu;
        _screen = new ScreenPainter(gpu);
        _quads = new QuadPainter(gpu);
        _canvases = new CanvasPainter(gpu, _quads, meshes);
        _cameras = new CameraPainter(gpu, _screen, _quads, meshes, _canvases);
    }

    /// <summary>What is drawn below a backdrop this time, though nobody sees it: half the work in each of two frames.</summary>
    private enum Rehearsal { None, Canvases, Cameras }

    /// <summary>The logical screen at the window's scale, as of the last drawing stage.</summary>
    public RenderTexture Picture
    {
        get
        {
            if (_isInWindowOnly || _canvases.HasLeftOut)
                _isPainted = false;
            Paint();
            return _picture;
        }
    }

    public bool IsLoadingAhead => _gpu.HasPreloads || _rehearsal != Rehearsal.None;

    public void BeginFrame()
    {
        _wasSkipped = !_isPainted;
        // Nobody looks, so nobody would notice a stop.
        if (_wasSkipped && !_isRehearsalNew)
            _rehearsal = Rehearsal.None;
        _isRehearsalNew = false;
        _isPainted = _isInWindowOnly = false;
        _gpu.KeepHouse();
    }

    /// <summary>Puts the picture into the window's back buffer, between black bars.</summary>
    public void Present()
    {
        Paint(isForWindow: true);
        if (!_isInWindowOnly)
            CopyIntoWindow();

        // Off screen, showing the picture would not: it would wait until some later frame has to have it.
        _gpu.LetRendererBegin();
    }

    private void CopyIntoWindow()
    {
        var (source, box) = (_gpu.CopyOf(_picture), Letterbox.Fit(Screen.Resolution));
        var bottom = Screen.Resolution.Height - box.Y - box.Height;
        _gpu.DrawInto(0, Screen.Resolution.Width, Screen.Resolution.Height);
        if (_picture.Size != _gpu.TargetSize)
            _gpu.Clear(Color.Black);
        _gpu.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source.Framebuffer);
        _gpu.Gl.BlitFramebuffer(0, 0, _picture.Width, _picture.Height, box.X, bottom, box.X + box.Width, bottom + box.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Preload(Texture texture) => _gpu.Preload(texture);

    public void Preload(Mesh mesh) => _gpu.Preload(mesh);

    public void Rehearse()
    {
        _rehearsal = Rehearsal.Cameras;
        _isRehearsalNew = true;
    }

    public void Blit(Texture source, RenderTexture target, Material? material, int pass)
    {
        if (IsCameraTarget(source))
            Paint();
        _screen.Blit(source, target, material, pass);
        target.IsOpaque = source.IsOpaque && (material == null || material.Color.A >= 1);
    }

    public byte[] Read(RenderTexture texture)
    {
        if (IsCameraTarget(texture))
            Paint();
        return _gpu.CopyOf(texture).Read();
    }

    private static bool IsCameraTarget(Texture texture)
    {
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == texture)
                return true;
        }
        return false;
    }

    /// <param name="isForWindow">And not for somebody who wants it whole.</param>
    private void Paint(bool isForWindow = false)
    {
        if (_isPainted)
            return;
        _isPainted = true;
        _isInWindowOnly = false;
        FitPicture();
        _gpu.ResetCounters();

        // Texts are painted anew for a scale only when they have been seen at it twice.
        if (_wasSkipped)
            UIDrawList.Current.Build();
        var drawings = UIDrawList.Current.Build();
        _canvases.BeginPicture(drawings);
        _canvases.LeavesOutComing = isForWindow;
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == null)
                continue;
            camera.TargetTexture.IsOpaque = false;
            _cameras.Paint(camera, camera.TargetTexture, drawings);
            _gpu.DrawInto(camera.TargetTexture, needsDepth: true);
            PaintCanvases(ShownOn(camera.TargetTexture, drawings), default);
        }
        PaintScreen(drawings, mayUseWindow: isForWindow && _gpu.IsSoftware);
        _cameras.EndPicture();
        Graphics.DrawCalls = _gpu.DrawCalls;
        Graphics.Triangles = _gpu.Triangles;
    }

    private void PaintScreen(IReadOnlyList<CanvasDrawing> drawings, bool mayUseWindow)
    {
        var shown = ShownOn(_picture, drawings);
        var cover = Cover.FindTopmost(shown);
        var rehearsal = cover == null ? Rehearsal.None : _rehearsal;
        var isFlat = cover != null || !HasCamera();
        _isInWindowOnly = mayUseWindow && isFlat && rehearsal == Rehearsal.None && FillsWindow && !HasMeshes(shown);
        DrawIntoPicture();
        if (cover != null || !HasCamera(thatClears: true))
            _gpu.Clear(cover?.Ground ?? Color.Black);
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture != null || (cover != null && rehearsal != Rehearsal.Cameras))
                continue;
            _cameras.Paint(camera, _picture, drawings);
        }
        DrawIntoPicture();
        if (rehearsal == Rehearsal.Cameras)
            _gpu.Clear(cover!.Value.Ground);
        PaintCanvases(shown, rehearsal == Rehearsal.Canvases ? default : cover ?? default);
        if (_rehearsal != Rehearsal.None)
            _rehearsal--;
    }

    private bool FillsWindow => (_picture.Width, _picture.Height) == (Screen.Resolution.Width, Screen.Resolution.Height);

    private void DrawIntoPicture()
    {
        if (_isInWindowOnly)
            _gpu.DrawInto(0, _picture.Width, _picture.Height);
        else
            _gpu.DrawInto(_picture, needsDepth: true);
    }

    /// <summary>They hide each other by depth, which the window does not have.</summary>
    private static bool HasMeshes(List<CanvasDrawing> shown)
    {
        foreach (var drawing in shown)
        {
            foreach (ref readonly var batch in drawing.Batches)
            {
                if (batch.Renderer is MeshRenderer)
                    return true;
            }
        }
        return false;
    }

    private static bool HasCamera(bool thatClears = false)
    {
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == null && !(thatClears && camera.Clear == CameraClear.DepthOnly))
                return true;
        }
        return false;
    }

    private void FitPicture()
    {
        var box = Letterbox.Fit(Screen.Resolution);
        if (_picture.Width == box.Width && _picture.Height == box.Height)
            return;
        _picture.Destroy();
        _picture = new RenderTexture(box.Width, box.Height) { IsOpaque = true };
    }

    /// <summary>The screen canvases that are drawn into a target; good until the next call.</summary>
    private List<CanvasDrawing> ShownOn(RenderTexture target, IReadOnlyList<CanvasDrawing> drawings)
    {
        _shown.Clear();
        for (var i = 0; i < drawings.Count; i++)
        {
            if (drawings[i].Mode == CanvasMode.World)
                continue;
            var camera = drawings[i].Camera;
            if (camera is { IsActiveAndEnabled: false } || (camera?.TargetTexture.OrNull() ?? _picture) != target)
                continue;
            _shown.Add(drawings[i]);
        }
        return _shown;
    }

    private void PaintCanvases(List<CanvasDrawing> shown, Cover from)
    {
        for (var i = from.Drawing; i < shown.Count; i++)
        {
            var screenSize = shown[i].Camera?.ScreenSize ?? Screen.Size;
            _canvases.Paint(shown[i], View.Of(shown[i]), screenSize, i == from.Drawing ? from : default);
        }
        _quads.Flush();
    }
}
