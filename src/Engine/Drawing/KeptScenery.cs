using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// The colour and depth of baked scenery, kept for as long as neither it nor the view changes. A software renderer copies
/// a screen of pixels many times faster than it textures them.
/// </summary>
internal sealed class KeptScenery(Gpu gpu)
{
    private readonly List<MeshLook> _looks = [];
    private readonly List<MeshInstance> _instances = [];
    private RenderTexture? _kept;
    private Circumstances _circumstances;
    private bool _isKept;
    private bool _isStill;
    private bool _isInPicture;

    /// <summary>
    /// Fills the target, if it would get the scenery that was kept. Otherwise draw it and call <see cref="Keep"/>.
    /// </summary>
    public bool TryRestore(MeshBatch scenery, in View view, Color background, RenderTexture target)
    {
        _isInPicture = true;
        var now = new Circumstances(view.ViewProjection, background, target.Size, ChangesOf(scenery));
        _isStill = now == _circumstances && scenery.Equals(_looks, _instances);
        if (!_isStill)
        {
            _circumstances = now;
            _isKept = false;
            scenery.CopyTo(_looks, _instances);
        }
        if (_isKept)
            Copy(_kept!, target);
        return _isKept;
    }

    /// <summary>Keeps only what was seen twice, so that a moving camera pays for no copy.</summary>
    public void Keep(RenderTexture target)
    {
        if (!_isStill)
            return;
        if (_kept?.Size != target.Size)
        {
            _kept?.Destroy();
            _kept = new RenderTexture(target.Width, target.Height);
        }
        Copy(target, _kept!);
        gpu.DrawInto(target, needsDepth: true);
        _isKept = true;
    }

    /// <summary>Lets go of scenery that was not in this picture, or a battle's ground would stay in memory after it.</summary>
    public void EndPicture()
    {
        if (!_isInPicture)
        {
            _looks.Clear();
            _kept?.Destroy();
            _kept = null;
        }
        _isInPicture = false;
    }

    private int ChangesOf(MeshBatch scenery)
    {
        var sum = 0;
        foreach (var look in scenery.Looks)
            sum += look.Mesh.Version + (look.Texture == null ? 0 : gpu.CopyOf(look.Texture).Uploads);
        return sum;
    }

    private void Copy(RenderTexture from, RenderTexture to)
    {
        gpu.DrawInto(to, needsDepth: true);
        gpu.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, gpu.CopyOf(from).Framebuffer);
        gpu.Gl.BlitFramebuffer(0, 0, to.Width, to.Height, 0, 0, to.Width, to.Height,
            ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
    }

    private readonly record struct Circumstances(Matrix4x4 ViewProjection, Color Background, Vector2 Size, int Changes);
}
