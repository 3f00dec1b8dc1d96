/*
 * Keeps a framebuffer with multisampled colour and depth renderbuffers, all made in the
 * constructor at a fixed size. Drawing goes to Framebuffer, then ResolveInto averages the colour
 * into a texture's own framebuffer. Free deletes the three GL objects, so another size or sample
 * count takes a new instance.
 */
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>A target with several samples a pixel, which is averaged into a texture of its size once it is drawn.</summary>
internal sealed class MultisampleBuffer : GpuResource
{
    private readonly uint _color;
    private readonly uint _depth;

    public MultisampleBuffer(Gpu gpu, int width, int height, int samples) : base(gpu)
    {
        Width = width;
        Height = height;
        Samples = samples;
        Framebuffer = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        // GL refuses more samples than its limit, so 8 asked for where the limit is 4 gives 4,
        // while Samples still says 8.
        var supported = (uint)Math.Min(samples, Gl.GetInteger(GLEnum.MaxSamples));
        // Two buffers at four bytes a sample: 1920 by 1080 with 4 samples makes 66,355,200 bytes.
        // The room is held until both are attached.
        using var heap = gpu.Memory.MakeRoomFor(2L * width * height * supported * sizeof(int));
        _color = Attach(Gl, FramebufferAttachment.ColorAttachment0, (uint)width, (uint)height, supported);
        _depth = Attach(Gl, FramebufferAttachment.DepthAttachment, (uint)width, (uint)height, supported);
    }

    public uint Framebuffer { get; }
    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }

    /// <summary>Gives the bound framebuffer a new colour or depth buffer.</summary>
    public static uint Attach(GL gl, FramebufferAttachment attachment, uint width, uint height, uint samples)
    {
        var format = attachment == FramebufferAttachment.DepthAttachment ? InternalFormat.DepthComponent24 : InternalFormat.Rgba8;
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, width, height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    public void ResolveInto(GpuTexture texture)
    {
        // A blit obeys the scissor test too, so a clip rectangle left on would cut the picture.
        Gl.Disable(EnableCap.ScissorTest);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, texture.Framebuffer);
        Gl.BlitFramebuffer(
            0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public override void Free()
    {
        Gl.DeleteFramebuffer(Framebuffer);
        Gl.DeleteRenderbuffer(_color);
        Gl.DeleteRenderbuffer(_depth);
    }
}
