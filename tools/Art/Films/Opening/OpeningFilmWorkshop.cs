/*
 * Renders the film frame by frame into raw pixels, records its sound and has ffmpeg join the two
 * into an MP4. Make opens the plates and the frame stream, Shoot fills the stream, and both are
 * closed before ffmpeg runs. Shoot asks a Shot for its picture at a given time and mixes two of
 * them just after a cut.
 */
using Arvenhold.Art.Synthesis;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Films.Opening;

public sealed class OpeningFilmWorkshop : Workshop
{
    private const int Width = 1280, Height = 720;
    private const double Dissolve = .13;

    /// <summary>Two passes at a fixed rate keep the file under 1.4 MB; one thread keeps its bytes the same.</summary>
    private const string Encoding = "-vf scale=out_color_matrix=bt709:flags=accurate_rnd+full_chroma_int+bitexact "
        + "-pix_fmt yuv420p -colorspace bt709 -color_primaries bt709 -color_trc iec61966-2-1 "
        + "-c:v libx264 -preset slower -tune animation -aq-mode 3 -b:v 765k -threads 1 -b:a 64k -bitexact";

    public override string Name => "opening-film";

    public override string Summary => "the film that a new player sees before the login (needs ffmpeg)";

    public override bool UsesOtherWork => true;

    public override void Make(AssetFolder assets) => assets.Write("BuildOut/VideoRes/q38_CG.mp4", () =>
    {
        using var ffmpeg = new Ffmpeg();
        using (var plates = new Plates(assets))
        using (var frames = ffmpeg.CreateInput("frames.rgba"))
            Shoot(plates, frames);
        ffmpeg.AddInput("sound.wav", Score.Record().Encode(Codec.Wav));

        string inputs = $"-f rawvideo -pix_fmt rgba -s {Width}x{Height} -r {Cues.FrameRate} -i frames.rgba -i sound.wav";
        // The first pass makes no film but leaves the statistics by which the second shares out
        // the bit rate, so both need the same inputs and Encoding.
        ffmpeg.Run($"{inputs} {Encoding} -pass 1 -f null -");
        return ffmpeg.Encode($"{inputs} {Encoding} -pass 2", "mp4");
    });

    /// <summary>
    /// Must stand in order of Start, with the first at 0: Shoot takes the last shot that has begun
    /// and dissolves from the one before it.
    /// </summary>
    private static Shot[] Shots() =>
    [
        new LanternShot(),
        new ChampionShot(0, "aldith", Hex(0xB8E0FF), "footman", "archer", "pikeman"),
        new ChampionShot(1, "ilune", Hex(0xFFD070), "hoplite", "acolyte", "hoplite", "herald"),
        new ChampionShot(2, "ossian", Hex(0x80F0B8), "rattlebones", "warden", "bowman"),
        new ChampionShot(3, "tsuru", Hex(0xF0A8F0), "paperblade", "dancer", "shadow", "crane"),
        new ChampionShot(4, "gorrak", Hex(0xFF8838), "imp", "hound", "hurler"),
        new TitleShot(),
    ];

    private static void Shoot(Plates plates, Stream frames)
    {
        var shots = Shots();
        // Size and byte order must match the rawvideo arguments in Make, as the stream carries no
        // header.
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Height / Layers.Screen.Height);
        for (int frame = 0; frame < Cues.End * Cues.FrameRate; frame++)
        {
            double time = (double)frame / Cues.FrameRate;
            int current = Array.FindLastIndex(shots, shot => shot.Start <= time);
            // At the cut itself shown is 0 and the old shot still fills the frame; for the title
            // at 9 seconds, the new one is whole from frame 274, at 9.133.
            float shown = current == 0 ? 1 : Cues.Smooth(time, shots[current].Start, shots[current].Start + Dissolve);
            canvas.Clear(Black);
            if (shown < 1)
                Draw(shots[current - 1], time, 1);
            Draw(shots[current], time, shown);
            frames.Write(bitmap.GetPixelSpan());
        }

        void Draw(Shot shot, double time, float opacity)
        {
            using var paint = new SKPaint { Color = White.Fade(opacity) };
            // The layer fades the shot as one picture, and Restore also drops any zoom or shift
            // that the shot left on the canvas, as LanternShot does.
            canvas.SaveLayer(paint);
            shot.Draw(canvas, plates, time);
            canvas.Restore();
        }
    }
}
