using SkiaSharp;

namespace Arvenhold.Engine;

/// <summary>PNG and JPEG files to and from premultiplied RGBA pixels, top row first. Safe on any thread.</summary>
internal static class PictureFile
{
    /// <summary>Pictures also come from servers and other players; a header must not be able to claim all memory.</summary>
    private const int LongestSide = 8192;

    public static (int Width, int Height, bool IsOpaque)? Measure(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return Measure(codec);
    }

    public static (int Width, int Height, bool IsOpaque)? Measure(string path)
    {
        using var codec = SKCodec.Create(path);
        return Measure(codec);
    }

    /// <summary>What a damaged file lacks stays transparent.</summary>
    public static PixelBuffer Decode(byte[] file, int width, int height)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return Decode(codec, width, height);
    }

    /// <summary>A file that has gone since it was measured is transparent too.</summary>
    public static PixelBuffer Decode(string path, int width, int height)
    {
        using var codec = SKCodec.Create(path);
        return Decode(codec, width, height);
    }

    public static byte[] EncodePng(byte[] pixels, int width, int height)
    {
        using var image = SKImage.FromPixelCopy(Layout(width, height), pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    public static void SavePng(string path, byte[] pixels, int width, int height)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, EncodePng(pixels, width, height));
    }

    private static (int Width, int Height, bool IsOpaque)? Measure(SKCodec? codec) =>
        codec?.Info is { Width: <= LongestSide, Height: <= LongestSide } info ? (info.Width, info.Height, info.IsOpaque) : null;

    private static unsafe PixelBuffer Decode(SKCodec? codec, int width, int height)
    {
        var pixels = new PixelBuffer(width * height * 4);
        fixed (byte* start = pixels.Bytes)
            codec?.GetPixels(Layout(width, height), (nint)start);
        return pixels;
    }

    private static SKImageInfo Layout(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
