using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>What a shape is filled with: a colour, or a gradient laid over the shape's bounds.</summary>
public sealed class Ink(Func<SKRect, SKShader> shaderFor)
{
    public static implicit operator Ink(SKColor color) => new(_ => SKShader.CreateColor(color));

    public static Ink Down(params SKColor[] colors) => new(box => Linear(new(0, box.Top), new(0, box.Bottom), colors));

    public static Ink Across(params SKColor[] colors) => new(box => Linear(new(box.Left, 0), new(box.Right, 0), colors));

    /// <summary>From the centre outwards, as oval as the shape.</summary>
    public static Ink Outward(params SKColor[] colors) => new(box => SKShader.CreateRadialGradient(
        SKPoint.Empty, 1, colors, null, SKShaderTileMode.Clamp,
        SKMatrix.CreateScaleTranslation(box.Width / 2, box.Height / 2, box.MidX, box.MidY)));

    /// <summary>Light that is strongest in the centre and dies away without a visible edge.</summary>
    public static Ink Light(SKColor color) =>
        Outward([.. Enumerable.Range(0, 17).Select(i => color.Fade(MathF.Pow(1 - i * i / 256f, 3)))]);

    public SKShader ShaderFor(Shape shape) => shaderFor(shape.Bounds);

    private static SKShader Linear(SKPoint from, SKPoint to, SKColor[] colors) =>
        SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp);
}
