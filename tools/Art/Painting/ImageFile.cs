using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>Turns pixels, painted or rendered, into the bytes of a file.</summary>
internal static class ImageFile
{
    public static byte[] Png(SKBitmap bitmap)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, zLibLevel: 9))!;
        return data.ToArray();
    }

    public static byte[] Webp(SKBitmap bitmap, int quality)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality))!;
        return data.ToArray();
    }

    /// <param name="fineColor">Whether every pixel keeps a hue of its own; otherwise four share one.</param>
    public static byte[] Jpeg(SKBitmap bitmap, int quality, bool fineColor = false)
    {
        var colors = fineColor ? SKJpegEncoderDownsample.Downsample444 : SKJpegEncoderDownsample.Downsample420;
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKJpegEncoderOptions(quality, colors, SKJpegEncoderAlphaOption.Ignore))!;
        return data.ToArray();
    }
}
