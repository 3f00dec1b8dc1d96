using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>
/// A sheet to paint on, measured in logical units with y running down. It is painted at twice the size it is saved at.
/// Every stroke returns the picture, so that strokes can be chained.
/// </summary>
public sealed class Picture
{
    private const int Oversampling = 2;

    private readonly SKBitmap _bitmap;

    /// <param name="density">Saved pixels to a unit: 2 for sprites.</param>
    public Picture(float width, float height, float density = 2)
    {
        (Width, Height, Density) = (width, height, density);
        _bitmap = new SKBitmap((int)MathF.Round(width * density) * Oversampling,
            (int)MathF.Round(height * density) * Oversampling);
        Canvas = new SKCanvas(_bitmap);
        Canvas.Clear();
        Canvas.Scale(density * Oversampling);
    }

    public float Width { get; }

    public float Height { get; }

    public float Density { get; }

    public SKCanvas Canvas { get; }

    /// <summary>The whole sheet, less a margin, as a shape.</summary>
    public Shape Area(float margin = 0, float corner = 0) =>
        Shape.Box(margin, margin, Width - 2 * margin, Height - 2 * margin, corner);

    public Picture Fill(Shape shape, Ink ink, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = ink.ShaderFor(shape), BlendMode = blend };
        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        Canvas.DrawPath(shape.Path, paint);
        return this;
    }

    public Picture Stroke(Shape shape, Ink ink, float width) => Fill(shape.Stroke(width), ink);

    public Picture Erase(Shape shape, float blur = 0) => Fill(shape, Palette.Black, blur, SKBlendMode.DstOut);

    public Picture Glow(Shape shape, SKColor color, float blur) => Fill(shape, color, blur);

    /// <summary>The shadow that the shape throws when it floats this high.</summary>
    public Picture Shadow(Shape shape, float height = 2, float strength = 0.55f) =>
        Fill(shape.Move(height * 0.2f, height), Palette.Black.Fade(strength), height * 0.8f);

    /// <summary>Colour that creeps in from the outline; dropped a little, it makes the shape a hollow.</summary>
    public Picture InnerGlow(Shape shape, SKColor color, float blur, float drop = 0)
    {
        var box = SKRect.Inflate(shape.Bounds, blur * 4 + 8, blur * 4 + 8);
        return Inside(shape, () => Fill(Shape.Box(box.Left, box.Top, box.Width, box.Height) - shape.Move(0, drop), color, blur));
    }

    /// <summary>Paints the shape as a lit body whose edge is cut over the width of the bevel.</summary>
    public Picture Emboss(Shape shape, Material material, float bevel = 2, Profile profile = Profile.Round)
    {
        var toPixels = Canvas.TotalMatrix;
        var relief = new Relief(shape.Transform(toPixels));
        using var lit = relief.Light(material, bevel, profile, toPixels.MapVector(1, 0).Length);
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.DrawImage(lit, relief.Area.Left, relief.Area.Top, SKSamplingOptions.Default);
        Canvas.Restore();
        return this;
    }

    /// <summary>A thing laid on top of the others: embossed, with a dark line around it and a small shadow.</summary>
    public Picture Solid(Shape shape, Material material, float bevel = 2, Profile profile = Profile.Round, float line = 1) =>
        Shadow(shape, line * 1.6f).Stroke(shape, material.Dark.Darker(0.7f), line * 2).Emboss(shape, material, bevel, profile);

    /// <summary>The shape stamped into a surface of this material.</summary>
    public Picture Engrave(Shape shape, Material surface, float depth = 0.8f) =>
        Fill(shape.Move(0, depth), surface.Light.Fade(0.7f)).Fill(shape, surface.At(0.12f));

    /// <summary>Lets a painter take its turn in a chain of strokes.</summary>
    public Picture With(Action<Picture> painter)
    {
        painter(this);
        return this;
    }

    /// <summary>Whatever is painted meanwhile stays within the shape.</summary>
    public Picture Inside(Shape shape, Action paint)
    {
        Canvas.Save();
        Canvas.ClipPath(shape.Path, antialias: true);
        paint();
        Canvas.Restore();
        return this;
    }

    /// <summary>Whatever is painted meanwhile has its origin at the point, and is scaled and turned around it.</summary>
    public Picture At(float x, float y, float scale, Action paint, float degrees = 0)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateDegrees(degrees);
        Canvas.Scale(scale);
        paint();
        Canvas.Restore();
        return this;
    }

    public byte[] ToPng()
    {
        using var finished = Finish();
        return ImageFile.Png(finished);
    }

    /// <summary>A third smaller, for 52 levels a channel: unseen on small, busy things, but it bands wide gradients.</summary>
    public byte[] ToCompactPng()
    {
        static byte Level(byte value) => (byte)((value + 2) / 5 * 5);

        using var finished = Finish();
        using var straight = new SKBitmap(finished.Info.WithAlphaType(SKAlphaType.Unpremul));
        straight.Pixels = [.. finished.Pixels.Select(c => new SKColor(Level(c.Red), Level(c.Green), Level(c.Blue), c.Alpha))];
        return ImageFile.Png(straight);
    }

    /// <summary>Dark gradients need a quality near 100, or their hues break into patches.</summary>
    public byte[] ToJpeg(int quality = 88)
    {
        using var finished = Finish();
        return ImageFile.Jpeg(finished, quality);
    }

    private SKBitmap Finish() =>
        _bitmap.Resize(new SKSizeI(_bitmap.Width / Oversampling, _bitmap.Height / Oversampling),
            new SKSamplingOptions(SKFilterMode.Linear));
}
