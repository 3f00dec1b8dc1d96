/*
 * Renders the opening film frame by frame and has ffmpeg turn it into a video asset. Make works in
 * a fixed order inside a temporary folder: Shoot writes raw frames, Score the sound, then two
 * ffmpeg passes read both. The film is copied to the assets only after both passes succeed, and
 * the folder goes away even when a step throws.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Arvenhold.Art.Opening;

public sealed class OpeningFilmWorkshop : Workshop
{
    private const int Width = 1280, Height = 720;
    private const double Dissolve = .13;

    /// <summary>Two passes at a fixed rate keep the file under 1.4 MB; one thread keeps its bytes the same.</summary>
    private const string Encoding = "-vf scale=out_color_matrix=bt709:flags=accurate_rnd+full_chroma_int+bitexact "
        + "-pix_fmt yuv420p -colorspace bt709 -color_primaries bt709 -color_trc iec61966-2-1 "
        + "-c:v libx264 -preset slower -tune animation -aq-mode 3 -b:v 765k -threads 1 -b:a 64k -bitexact";

    public override string Name => "opening-film";

    public override string Summary => "the film that a new player sees before the login. Needs ffmpeg.";

    public override void Make(AssetFolder assets)
    {
        var studio = Directory.CreateTempSubdirectory("opening-film");
        string InStudio(string name) => Path.Combine(studio.FullName, name);
        try
        {
            // The inner scope closes the frame file before ffmpeg opens it; otherwise the last
            // frames could still sit in a buffer.
            using (var plates = new Plates(assets))
            using (var frames = File.Create(InStudio("frames.rgba")))
                Shoot(plates, frames);

            Score.Record().Encode(InStudio("sound.wav"), "-c:a pcm_s16le");

            // Raw frames carry no header, so size, pixel format and rate must match what Shoot
            // writes: 1280 * 720 * 4 = 3,686,400 bytes a frame.
            string inputs = $"-f rawvideo -pix_fmt rgba -s {Width}x{Height} -r {Cues.FrameRate} -i frames.rgba -i sound.wav";
            Encode(studio, $"{inputs} {Encoding} -pass 1 -f null -");
            // Uses the statistics that pass 1 left in the studio folder, so it has to run second
            // and with the same encoding options.
            Encode(studio, $"{inputs} {Encoding} -pass 2 film.mp4");
            assets.Write("BuildOut/VideoRes/q38_CG.mp4", File.ReadAllBytes(InStudio("film.mp4")));
        }
        finally
        {
            studio.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Keep the shots in order of Start, the first starting no later than 0: Shoot takes the last
    /// one that has started and dissolves from its neighbour before it.
    /// </summary>
    private static Shot[] Shots() =>
    [
        new LanternShot(),
        new ChampionShot(0, "aldith", 0xFFB8E0FF, "footman", "archer", "pikeman"),
        new ChampionShot(1, "ilune", 0xFFFFD070, "hoplite", "acolyte", "hoplite", "herald"),
        new ChampionShot(2, "ossian", 0xFF80F0B8, "rattlebones", "warden", "bowman"),
        new ChampionShot(3, "tsuru", 0xFFF0A8F0, "paperblade", "dancer", "shadow", "crane"),
        new ChampionShot(4, "gorrak", 0xFFFF8838, "imp", "hound", "hurler"),
        new TitleShot(),
    ];

    private static void Shoot(Plates plates, Stream frames)
    {
        var shots = Shots();
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Height / Layers.Screen.Height);
        for (int frame = 0; frame < Cues.End * Cues.FrameRate; frame++)
        {
            double time = (double)frame / Cues.FrameRate;
            int current = Array.FindLastIndex(shots, shot => shot.Start <= time);
            // Only the new shot fades in. The old one is drawn beneath it at full strength, so the
            // picture does not dip to black.
            float shown = current == 0 ? 1 : Cues.Smooth(time, shots[current].Start, shots[current].Start + Dissolve);
            canvas.Clear(SKColors.Black);
            if (shown < 1)
                Draw(shots[current - 1], time, 1);
            Draw(shots[current], time, shown);
            frames.Write(bitmap.GetPixelSpan());
        }

        void Draw(Shot shot, double time, float opacity)
        {
            // The layer fades the finished shot as a whole; fading each stroke would let
            // overlapping parts show through one another.
            using var paint = new SKPaint { Color = SKColors.White.Faded(opacity) };
            canvas.SaveLayer(paint);
            shot.Draw(canvas, plates, time);
            canvas.Restore();
        }
    }

    private static void Encode(DirectoryInfo studio, string arguments)
    {
        var start = new ProcessStartInfo("ffmpeg", $"-v error -nostdin {arguments}") { WorkingDirectory = studio.FullName };
        using var ffmpeg = Process.Start(start)!;
        ffmpeg.WaitForExit();
        if (ffmpeg.ExitCode != 0)
            throw new InvalidOperationException("ffmpeg could not encode the film.");
    }
}
