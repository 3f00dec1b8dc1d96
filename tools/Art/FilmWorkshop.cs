/*
 * Runs ffmpeg on two still pictures and a computed chime, and stores the resulting film among the
 * assets by way of a temporary file.
 */
using System.Diagnostics;

namespace Arvenhold.Art;

public sealed class FilmWorkshop : Workshop
{
    /// <summary>
    /// The logo fades in for a second while it rises into place: it starts 20 pixels low, and after
    /// two seconds less than half a pixel is left.
    /// </summary>
    private const string Picture =
        "[0]scale=640:360[night];[1]scale=420:-1,fade=in:d=1:alpha=1[logo];[night][logo]overlay=(W-w)/2:(H-h)/2+20*exp(-2*t)";

    private const string Chime = "aevalsrc=0.2*exp(-2*t)*(sin(2*PI*392*t)+0.5*sin(2*PI*588*t)):s=24000";

    public override string Name => "film";

    public override string Summary => "The gallery's short film of the logo. Needs ffmpeg.";

    public override void Make(AssetFolder assets)
    {
        string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.mp4");
        string[] arguments =
        [
            "-v", "error", .. Still("Night.jpg"), .. Still("Logo.png"), "-f", "lavfi", "-i", Chime, "-filter_complex", Picture,
            .. "-t 2 -r 30 -pix_fmt yuv420p -crf 26 -b:a 32k -threads 1 -bitexact".Split(' '), file,
        ];
        // The film can be read only once ffmpeg has ended.
        using (var ffmpeg = Process.Start("ffmpeg", arguments))
            ffmpeg.WaitForExit();
        assets.Write("Gallery/Drawing/Film.mp4", File.ReadAllBytes(file));
        File.Delete(file);

        // A looped picture has no end, so -t 2 is what stops the film.
        string[] Still(string name) => ["-loop", "1", "-i", Path.Combine(assets.Root, "BuildIn/Textures", name)];
    }
}
