/*
 * Makes the gallery's logo film from the finished night and logo pictures, which it hands to
 * ffmpeg with a computed chime.
 */
namespace Arvenhold.Art.Films;

public sealed class LogoFilmWorkshop : Workshop
{
    private const string Picture =
        "[0]scale=640:360[night];[1]scale=420:-1,fade=in:d=1:alpha=1[logo];[night][logo]overlay=(W-w)/2:(H-h)/2+20*exp(-2*t)";

    /// <summary>
    /// Two tones a fifth apart, 392 and 588 Hz, the upper at half strength, dying away together.
    /// </summary>
    private const string Chime = "aevalsrc=0.2*exp(-2*t)*(sin(2*PI*392*t)+0.5*sin(2*PI*588*t)):s=24000";
    private const string Encoding = "-t 2 -r 30 -pix_fmt yuv420p -crf 26 -b:a 32k -threads 1 -bitexact";

    public override string Name => "logo-film";

    public override string Summary => "the gallery's short film of the logo (needs ffmpeg)";

    public override bool UsesOtherWork => true;

    public override void Make(AssetFolder assets) => assets.Write("Gallery/Drawing/Film.mp4", () =>
    {
        using var ffmpeg = new Ffmpeg();
        ffmpeg.AddInput("night.jpg", assets.Read("BuildIn/Textures/Night.jpg"));
        ffmpeg.AddInput("logo.png", assets.Read("BuildIn/Textures/Logo.png"));
        // The order matters: Picture calls the night [0] and the logo [1]. Picture and Chime stand
        // unquoted among options parted by spaces, so they must stay free of spaces.
        string inputs = $"-loop 1 -i night.jpg -loop 1 -i logo.png -f lavfi -i {Chime}";
        return ffmpeg.Encode($"{inputs} -filter_complex {Picture} {Encoding}", "mp4");
    });
}
