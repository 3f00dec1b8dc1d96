using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Draws a frame, at most once and only when asked: the cameras in their order, then the screen canvases. The picture
/// goes into a texture of its own, from which the window, screen grabs and saved pictures are all served.
/// </summary>
internal sealed class FramePainter : IGraphicsDevice
{
    private readonly Gpu _gpu;
    private readonly ScreenPainter _screen;
    private readonly QuadPainter _quads;
    private readonly CanvasPainter _canvases;
    private readonly CameraPainter _cameras;
    private RenderTexture _picture = new(1, 1);
    private bool _isPainted;
    private bool _wasSkipped;

    public FramePainter(Gpu gpu)
    {
        var meshes = new MeshPainter(gpu);
        (_gpu, _screen, _quads) = (gpu, new ScreenPainter(gpu), new QuadPainter(gpu));
        _canvases = new CanvasPainter(gpu, _quads, meshes);
        _cameras = new CameraPainter(gpu, _screen, _quads, meshes, _canvases);
    }

    /// <summary>The logical screen at the window's scale, as of the last drawing stage.</summary>
    public RenderTexture Picture
    {
        get
        {
            Paint();
            return _picture;
        }
    }

    public void BeginFrame()
    {
        (_wasSkipped, _isPainted) = (!_isPainted, false);
        _gpu.KeepHouse();
    }

    /// <summary>Puts the picture into the window's back buffer, between black bars.</summary>
    public void Present()
    {
        var (source, box) = (_gpu.CopyOf(Picture), Letterbox.Fit(Screen.Resolution));
        var bottom = Screen.Resolution.Height - box.Y - box.Height;
        _gpu.DrawInto(0, Screen.Resolution.Width, Screen.Resolution.Height);
        _gpu.Clear(Color.Black);
        _gpu.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source.Framebuffer);
        _gpu.Gl.BlitFramebuffer(0, 0, _picture.Width, _picture.Height, box.X, bottom, box.X + box.Width, bottom + box.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Preload(Texture texture) => _gpu.Preload(texture);

    public void Blit(Texture source, RenderTexture target, Material? material, int pass)
    {
        if (IsCameraTarget(source)) Paint();
        _screen.Blit(source, target, material, pass);
    }

    public void Grab(RenderTexture target) => _screen.Blit(Picture, target);

    public byte[] Read(RenderTexture texture)
    {
        if (IsCameraTarget(texture)) Paint();
        return _gpu.CopyOf(texture).Read();
    }

    private static bool IsCameraTarget(Texture texture)
    {
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == texture) return true;
        }
        return false;
    }

    private void Paint()
    {
        if (_isPainted) return;
        _isPainted = true;
        FitPicture();
        _gpu.ResetCounters();
        _gpu.DrawInto(_picture, needsDepth: true);
        _gpu.Clear(Color.Black);

        // Texts are painted anew for a scale only when they have been seen at it twice.
        if (_wasSkipped) UIDrawList.Current.Build();
        var drawings = UIDrawList.Current.Build();
        _canvases.BeginPicture(drawings);
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == null) continue;
            _cameras.Paint(camera, camera.TargetTexture, drawings);
            PaintScreenCanvases(drawings, camera.TargetTexture);
        }
        foreach (var camera in Stage.Current.Cameras)
        {
            if (camera.TargetTexture == null) _cameras.Paint(camera, _picture, drawings);
        }
        PaintScreenCanvases(drawings, _picture);
        (Graphics.DrawCalls, Graphics.Triangles) = (_gpu.DrawCalls, _gpu.Triangles);
    }

    private void FitPicture()
    {
        var box = Letterbox.Fit(Screen.Resolution);
        if (_picture.Width == box.Width && _picture.Height == box.Height) return;
        _picture.Destroy();
        _picture = new RenderTexture(box.Width, box.Height);
    }

    private void PaintScreenCanvases(IReadOnlyList<CanvasDrawing> drawings, RenderTexture target)
    {
        _gpu.DrawInto(target, needsDepth: true);
        for (var i = 0; i < drawings.Count; i++)
        {
            if (drawings[i].Mode == CanvasMode.World) continue;
            var camera = drawings[i].Camera;
            if (camera is { IsActiveAndEnabled: false } || (camera?.TargetTexture.OrNull() ?? _picture) != target) continue;
            _canvases.Paint(drawings[i], camera == null ? View.Overlay : View.Of(camera), camera?.ScreenSize ?? Screen.Size);
        }
        _quads.Flush();
    }
}
