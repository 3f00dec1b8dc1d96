/*
 * Makes two pictures that belong to no atlas and writes each to its own path. Ripples colours a
 * square pixel by pixel, with a separate wave pattern from Height in each of red, green and blue.
 * SpinningCoin lays twelve frames out in four columns and three rows, read from left to right and
 * then down.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;

namespace Arvenhold.Art.Interface;

public sealed class FrameWorkshop : Workshop
{
    private const int NoiseSize = 64;
    private const int Columns = 4, Rows = 3, Cell = 96;

    public override string Name => "frames";

    public override string Summary => "the noise that distorts pictures, and a sheet of frames of a spinning coin";

    public override void Make(AssetFolder assets)
    {
        assets.Write("BuildIn/Textures/Noise.png", Ripples().ToPng());
        assets.Write("Gallery/Drawing/CoinSheet.png", SpinningCoin().ToCompactPng());
    }

    private static Picture Ripples()
    {
        var picture = new Picture(NoiseSize, NoiseSize, density: 1);
        for (int y = 0; y < NoiseSize; y++)
        {
            for (int x = 0; x < NoiseSize; x++)
            {
                using var paint = new SKPaint { Color = new SKColor(Height(x, y, 0), Height(x, y, 1), Height(x, y, 2)) };
                picture.Canvas.DrawRect(x, y, 1, 1, paint);
            }
        }
        return picture;
    }

    /// <summary>Waves that each fit a whole number of times into the picture, so that it repeats without a seam.</summary>
    private static byte Height(int x, int y, int channel)
    {
        (int X, int Y)[] waves = [(1, 2), (2, -1), (3, 1), (-1, 3), (2, 3)];
        // SinPi counts in half turns, hence the factor 2: over 64 pixels each wave makes whole
        // turns. The picked offset depends on wave and channel.
        float sum = waves.Index().Sum(wave =>
            float.SinPi(2f * (wave.Item.X * x + wave.Item.Y * y) / NoiseSize + Noise.Pick(wave.Index, channel)));
        // Five waves can sum to 5, but a sum of 4 already gives 255. The clamp keeps higher peaks
        // from overflowing the byte.
        return (byte)Math.Clamp(127.5f + 127.5f * sum / 4, 0, 255);
    }

    private static Picture SpinningCoin()
    {
        var sheet = new Picture(Columns * Cell, Rows * Cell, density: 1.5f);
        for (int frame = 0; frame < Columns * Rows; frame++)
        {
            var (x, y) = ((frame % Columns + 0.5f) * Cell, (frame / Columns + 0.5f) * Cell);
            // The twelve frames cover half a turn. The added half frame puts the angles at 7.5,
            // 22.5 and so on, stepping over 90 degrees, where the width would be zero.
            var (sin, cos) = float.SinCosPi((frame + 0.5f) / (Columns * Rows));
            float width = Math.Abs(cos), depth = 5 * sin * Math.Sign(cos);
            var disc = Shape.Oval(x, y, 40 * width, 40);
            // The box bridges the gap between the rear disc and the front one, so that the edge
            // looks solid. It is widest where the coin is narrowest.
            var rim = Shape.Union([disc.Move(-depth, 0), Shape.Box(x - Math.Abs(depth), y - 40, 2 * Math.Abs(depth), 80)]);
            // The crown is narrowed about the coin's centre before it moves with the front face;
            // the other order would put it off centre.
            sheet.Solid(rim, Material.Brass).Solid(disc.Move(depth, 0), Material.Gold)
                .Engrave(Glyphs.Named("crown").Fit(x, y, 48).Transform(SKMatrix.CreateScale(width, 1, x, y))
                    .Move(depth, 0), Material.Gold);
        }
        return sheet;
    }
}
