/*
 * Draws a burst of light frame by frame and has ffmpeg join the pictures into a film. Frame
 * depends on the time alone, so any frame can be drawn by itself. Until LidSprings the light
 * gathers and sparks move inwards; from then on rays, a flash and a ring spread out.
 */
using Arvenhold.Art.Painting;
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Films;

/// <summary>The light behind a chest that is being opened. The chest itself is a model, since there are many kinds.</summary>
public sealed class ChestFilmWorkshop : Workshop
{
    /// <summary>
    /// 54 frames at 24 a second last 2.25 seconds. The lid springs at 0.6, so frame 15, at 0.625,
    /// is the first with the burst.
    /// </summary>
    private const int Rate = 24, Frames = 54, Sparks = 70;
    private const float Width = 640, Height = 360, X = Width / 2, Y = 190, LidSprings = 0.6f;

    public override string Name => "chest-film";

    public override string Summary => "the burst of light behind an opening chest (needs ffmpeg)";

    public override void Make(AssetFolder assets) => assets.Write("BuildOut/VideoRes/openBoxEff.mp4", () =>
    {
        using var ffmpeg = new Ffmpeg();
        for (int frame = 0; frame < Frames; frame++)
            ffmpeg.AddInput($"{frame}.jpg", Frame((float)frame / Rate).ToJpeg(96));
        return ffmpeg.Encode($"-framerate {Rate} -i %d.jpg -pix_fmt yuv420p -crf 23 -threads 1 -bitexact", "mp4");
    });

    private static Picture Frame(float time)
    {
        // The burst climbs from 0 towards 1, while the flash leaps to nearly 1 and dies away. Both
        // are 0 before the lid springs.
        float since = Math.Max(0, time - LidSprings), burst = 1 - MathF.Exp(-since * 6), flash = since > 0 ? MathF.Exp(-since * 4) : 0;
        float gathering = (float)Signal.Ease(time / LidSprings);
        var picture = new Picture(Width, Height, 1);
        picture.Fill(picture.Area(), Night.Darker(0.4f))
            .Fill(Circle(X, Y, 110 + 50 * gathering + 300 * burst), Ink.Light(Hex(0xC8701E).Fade(0.25f * gathering + 0.5f * burst)));
        if (since > 0)
        {
            picture.At(X, Y, 1, () => picture.Rays(0, 0, 30 + 430 * burst, 16, Lantern.Fade(0.8f)), since * 14)
                .At(X, Y, 1, () => picture.Rays(0, 0, 30 + 300 * burst, 9, White.Fade(0.45f)), -since * 22)
                .Fill(Circle(X, Y, 260), Ink.Light(White.Fade(flash)))
                .Fill(Ring(X, Y, 30 + since * 620, 8), Lantern.Fade(flash), 3);
        }

        // Sparks are drawn in while the chest strains, and thrown out when it gives.
        var dice = new Random(1);
        // Each frame starts from the same seed and draws three numbers per spark in the same
        // order, so a spark keeps its bearing, reach and size throughout the film.
        for (int i = 0; i < Sparks; i++)
        {
            var (bearing, reach, size) = (dice.NextSingle() * 360, 90 + dice.NextSingle() * 260, 1 + dice.NextSingle() * 2.2f);
            var place = Around(X, Y + since * since * 14, reach * (since > 0 ? burst + since * 0.12f : 1 - gathering), bearing);
            picture.Fill(Circle(place.X, place.Y, size * 2.5f), Ink.Light(Lantern.Lighter(0.4f).Fade(gathering)));
        }
        return picture;
    }
}
