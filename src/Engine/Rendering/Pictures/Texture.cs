namespace Arvenhold.Engine;

/// <summary>
/// A picture that can be drawn. Texture coordinates start at the bottom left. Pixels cross this interface as RGBA bytes
/// with premultiplied alpha, top row first, so that edges stay clean at any scale.
/// </summary>
public class Texture : Asset
{
    private static Texture? _white;

    private readonly Func<PixelBuffer>? _decode;
    private Task<PixelBuffer>? _decoding;
    private Task<PixelBuffer[]>? _halving;
    private PixelBuffer? _pixels;
    private bool _isWritten;

    static Texture() => World.Ended += () => _white = null;

    /// <summary>A transparent picture to be filled with <see cref="SetPixels"/>.</summary>
    public Texture(int width, int height)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
    }

    /// <summary>
    /// A picture whose pixels are made only when someone looks at them: never, without a window. Whatever shows it calls
    /// <see cref="LoadAhead"/> as soon as it knows that it will.
    /// </summary>
    internal Texture(int width, int height, int mipLevels, Func<PixelBuffer> decode) : this(width, height)
    {
        _decode = decode;
        MipLevels = mipLevels;
    }

    public static Texture White => _white.OrNull() ?? (_white = Plain(Color.White));

    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Whether the picture tiles beyond its edges. Otherwise the edge pixels continue.</summary>
    public bool Repeats { get; set; }

    /// <summary>Known to have no see-through pixel, as a JPEG or a screen grab.</summary>
    internal bool IsOpaque { get; set; }

    /// <summary>How many halved copies are kept for drawing the picture small.</summary>
    internal int MipLevels { get; }

    /// <summary>Painted at twice the size of its use, so that a small window needs no more than the first halved copy.</summary>
    internal bool HasSpareDetail { get; init; }

    /// <summary>What the graphics card holds of this picture.</summary>
    internal IDisposable? DeviceCopy { get; set; }

    /// <summary>The rows written since the graphics card last took them; empty when start is not below end.</summary>
    internal (int Start, int End) ChangedRows { get; private set; }

    /// <summary>Announced by <see cref="LoadAhead"/>, but not on the graphics card yet.</summary>
    internal bool IsComing => _decoding != null;

    /// <summary>All that is not clear was written into it.</summary>
    internal bool BeginsClear => _decode == null;

    internal bool IsDecoded => _halving?.IsCompleted ?? true;

    internal PixelBuffer Pixels => _pixels ??= _decoding?.Result ?? _decode?.Invoke() ?? new PixelBuffer(Width * Height * 4);

    /// <summary>Null for a picture that was written to: its copies change with it, which the graphics card does best.</summary>
    internal PixelBuffer[]? HalvedCopies =>
        _isWritten ? null : (_halving ??= Task.FromResult(HalvedPictures.Make(Pixels, Width, Height, MipLevels))).Result;

    /// <summary>A picture of one pixel.</summary>
    public static Texture Plain(Color color)
    {
        var texture = new Texture(1, 1);
        var pixel = Vector4.Clamp(new Vector4(color.R, color.G, color.B, 1) * color.A, Vector4.Zero, Vector4.One) * 255;
        texture.SetPixels(0, 0, 1, 1, [Round(pixel.X), Round(pixel.Y), Round(pixel.Z), Round(pixel.W)]);
        return texture;

        static byte Round(float value) => (byte)(value + 0.5f);
    }

    /// <summary>The picture in the bytes of a PNG or JPEG file, or null when they hold none.</summary>
    public static Texture? FromBytes(byte[] file) =>
        PictureFile.Measure(file) is var (width, height, isOpaque)
            ? new Texture(width, height, mipLevels: 8, () => PictureFile.Decode(file, width, height)) { IsOpaque = isOpaque }
            : null;

    /// <summary>The picture in a PNG or JPEG file, of which only the head is read at once; null when it holds none.</summary>
    internal static Texture? FromFile(string path) =>
        PictureFile.Measure(path) is var (width, height, isOpaque)
            ? new Texture(width, height, mipLevels: 8, () => PictureFile.Decode(path, width, height)) { IsOpaque = isOpaque }
            : null;

    /// <summary>
    /// Decodes the pixels on another thread, and uploads them a little each frame. Virtual time waits for it, as a scene may.
    /// </summary>
    public override void LoadAhead()
    {
        if (_decode == null || _decoding != null || _pixels != null || DeviceCopy != null || IsDestroyed)
            return;
        if (Graphics.Device is { } device)
            LoadAhead(device, _decode);
    }

    /// <summary>Replaces a block of pixels; <paramref name="y"/> counts from the top.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (x < 0 || y < 0 || x + width > Width || y + height > Height)
            throw new ArgumentOutOfRangeException(nameof(x), "The block does not lie inside the texture.");

        var pixels = Pixels.Bytes;
        for (var row = 0; row < height; row++)
            rgba.Slice(row * width * 4, width * 4).CopyTo(pixels[(((y + row) * Width + x) * 4)..]);
        GC.KeepAlive(this);

        var (start, end) = ChangedRows;
        ChangedRows = start < end ? (Math.Min(start, y), Math.Max(end, y + height)) : (y, y + height);
        _isWritten = true;
        IsOpaque = false;
    }

    /// <summary>A copy of all pixels.</summary>
    public virtual byte[] GetPixels()
    {
        var pixels = Pixels;
        var copy = pixels.Bytes.ToArray();
        GC.KeepAlive(pixels);
        return copy;
    }

    public byte[] ToPng() => PictureFile.EncodePng(GetPixels(), Width, Height);

    public void SavePng(string path) => PictureFile.SavePng(path, GetPixels(), Width, Height);

    /// <summary>Called once the graphics card has the pixels: what can be decoded again need not be kept twice.</summary>
    internal void MarkUploaded()
    {
        ChangedRows = default;
        if (_decode != null && !_isWritten)
            GiveUpPixels();
    }

    /// <summary>Apart from the asking, which happens in each frame and must not cost anything.</summary>
    private void LoadAhead(IGraphicsDevice device, Func<PixelBuffer> decode)
    {
        _decoding = SideThreads.Run(decode);
        _halving = _decoding.ContinueWith(decoded => HalvedPictures.Make(decoded.Result, Width, Height, MipLevels));
        var hold = World.Current.Hold();
        _halving.ContinueWith(_ => hold.Dispose(), TaskContinuationOptions.ExecuteSynchronously);
        device.Preload(this);
    }

    protected override void OnDestroyed()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
        GiveUpPixels();
    }

    /// <summary>Frees them at once, or as soon as the threads that still work on them are done.</summary>
    private void GiveUpPixels()
    {
        var (pixels, decoding, halving) = (_pixels, _decoding, _halving);
        _pixels = null;
        _decoding = null;
        _halving = null;
        if (halving == null)
            pixels?.Dispose();
        else
            halving.ContinueWith(
            Free, TaskContinuationOptions.ExecuteSynchronously | TaskContinuationOptions.OnlyOnRanToCompletion);

        void Free(Task<PixelBuffer[]> halved)
        {
            Array.ForEach(halved.Result, copy => copy.Dispose());
            decoding?.Result.Dispose();
            pixels?.Dispose();
        }
    }
}
