using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The graphics card's copy of a texture; for a render texture also the framebuffer that draws into it.</summary>
internal sealed unsafe class GpuTexture : GpuResource
{
    /// <summary>
    /// Takes the larger of two mip levels, which keeps sprites crisp. Blending the two would double the pixels read, and that
    /// is what weak graphics cards are short of.
    /// </summary>
    public const float MipBias = -0.55f;

    private readonly uint _width;
    private readonly uint _height;
    private readonly bool _isHalved;
    private uint _depthBuffer;
    private bool? _repeats;

    /// <summary>Until all have arrived, the texture is no picture yet.</summary>
    private int _rowsTaken;

    public GpuTexture(Gpu gpu, Texture texture) : base(gpu)
    {
        _isHalved = texture.HasSpareDetail && gpu.SparesDetail;
        (_width, _height) = SizeOf(texture, _isHalved);
        Handle = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, Handle);

        // First how it is drawn: by that the driver knows at once how much memory the halved copies will need.
        Set(TextureParameterName.TextureMinFilter, (int)(texture.MipLevels > 0 ? GLEnum.LinearMipmapNearest : GLEnum.Linear));
        Set(TextureParameterName.TextureMaxLevel, _isHalved ? texture.MipLevels - 1 : texture.MipLevels);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, MipBias);
        Gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, _width, _height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);

        // A software renderer begins with clear pixels, as did a picture that the game writes: a page of letters is nearly empty.
        if (gpu.IsSoftware && texture.BeginsClear)
            _rowsTaken = texture.Height;
        if (texture is not RenderTexture)
            return;
        _rowsTaken = texture.Height;
        FinishUpload(texture);
        Framebuffer = MakeFramebuffer();
    }

    /// <summary>
    /// What a software renderer takes for a texture: it fills up rows to 64 bytes, and pictures to blocks of four rows.
    /// </summary>
    public static long BytesOf(Texture texture, bool sparesDetail)
    {
        var (width, height) = SizeOf(texture, texture.HasSpareDetail && sparesDetail);
        var bytes = LevelBytes(width, height);

        // It makes room for halved copies down to a single pixel, whether they will come or not.
        while (texture.MipLevels > 0 && width + height > 2)
        {
            width = Math.Max(width / 2, 1);
            height = Math.Max(height / 2, 1);
            bytes += LevelBytes(width, height);
        }
        return bytes;

        static long LevelBytes(uint width, uint height) => (width + 15L & ~15) * (height + 3L & ~3) * 4;
    }

    public uint Handle { get; }
    public uint Framebuffer { get; }
    public Vector2 Size => new(_width, _height);
    public int Bytes => (int)(_width * _height * 4);
    public int Uploads { get; private set; }
    public bool IsWhole => _rowsTaken == _height;

    /// <summary>Takes the next rows, so that a big picture is spread over several frames.</summary>
    /// <returns>Their bytes.</returns>
    public int TakeRows(Texture texture, int mostBytes)
    {
        var stride = (int)_width * 4;
        var count = Math.Clamp(mostBytes / stride, 1, (int)_height - _rowsTaken);
        Gl.BindTexture(TextureTarget.Texture2D, Handle);
        Upload(texture, _rowsTaken, _rowsTaken + count);
        if (_rowsTaken + count == _height)
        {
            // Rows that were written after they had been taken.
            var (start, end) = (texture.ChangedRows.Start, Math.Min(texture.ChangedRows.End, _rowsTaken));
            if (start < end)
                Upload(texture, start, end);
            FinishUpload(texture);
        }
        _rowsTaken += count;
        return count * stride;
    }

    public void Refresh(Texture texture)
    {
        if (!IsWhole)
            TakeRows(texture, int.MaxValue);
        var (start, end) = texture.ChangedRows;
        if (start >= end && texture.Repeats == _repeats)
            return;

        Gl.BindTexture(TextureTarget.Texture2D, Handle);
        _repeats = texture.Repeats;
        Set(TextureParameterName.TextureWrapS, (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge));
        Set(TextureParameterName.TextureWrapT, (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge));
        if (start >= end)
            return;

        Upload(texture, start, end);
        FinishUpload(texture);
    }

    public void AddDepthBuffer(Gpu gpu)
    {
        if (_depthBuffer != 0)
            return;
        using var heap = gpu.Memory.MakeRoomFor(Bytes);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        _depthBuffer = MultisampleBuffer.Attach(Gl, FramebufferAttachment.DepthAttachment, _width, _height, samples: 0);
    }

    /// <summary>The pixels of a render texture, top row first.</summary>
    public byte[] Read()
    {
        var stride = (int)_width * 4;
        var (bottomFirst, topFirst) = (new byte[stride * _height], new byte[stride * _height]);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        fixed (byte* start = bottomFirst)
            Gl.ReadPixels(0, 0, _width, _height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        for (var at = 0; at < topFirst.Length; at += stride)
            bottomFirst.AsSpan(topFirst.Length - stride - at, stride).CopyTo(topFirst.AsSpan(at));
        return topFirst;
    }

    public override void Free()
    {
        Gl.DeleteFramebuffer(Framebuffer);
        Gl.DeleteRenderbuffer(_depthBuffer);
        Gl.DeleteTexture(Handle);
    }

    private static (uint Width, uint Height) SizeOf(Texture texture, bool isHalved) => isHalved
        ? ((uint)HalvedPictures.Halve(texture.Width), (uint)HalvedPictures.Halve(texture.Height))
        : ((uint)texture.Width, (uint)texture.Height);

    private void Upload(Texture texture, int start, int end)
    {
        var pixels = _isHalved ? texture.HalvedCopies![0] : texture.Pixels;
        fixed (byte* rows = pixels.Bytes[(int)(start * _width * 4)..])
        {
            Gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, 0, start, _width, (uint)(end - start),
                PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        }
    }

    private void FinishUpload(Texture texture)
    {
        if (texture.MipLevels > 0 && texture.HalvedCopies is { } copies)
            Upload(copies.AsSpan(_isHalved ? 1 : 0));
        else if (texture.MipLevels > 0)
            Gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.MarkUploaded();
        Uploads++;
    }

    private void Upload(ReadOnlySpan<PixelBuffer> halvedCopies)
    {
        var (width, height) = ((int)_width, (int)_height);
        for (var i = 0; i < halvedCopies.Length; i++)
        {
            width = HalvedPictures.Halve(width);
            height = HalvedPictures.Halve(height);
            fixed (byte* pixels = halvedCopies[i].Bytes)
            {
                Gl.TexImage2D(
                    TextureTarget.Texture2D, i + 1, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                    PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            }
        }
    }

    /// <summary>A render texture may first be met in the middle of a picture, so the present target is put back.</summary>
    private uint MakeFramebuffer()
    {
        var (previous, wasClipping) = ((uint)Gl.GetInteger(GetPName.DrawFramebufferBinding), Gl.IsEnabled(EnableCap.ScissorTest));
        var framebuffer = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        Gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Handle, 0);
        Gl.Disable(EnableCap.ScissorTest);
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        if (wasClipping)
            Gl.Enable(EnableCap.ScissorTest);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, previous);
        return framebuffer;
    }

    private void Set(TextureParameterName name, int value) => Gl.TexParameter(TextureTarget.Texture2D, name, value);
}
