/*
 * Plays a film into a render texture of the clip's own size, which the raw image shows. Playback
 * starts in the Prepared handler, so the step only has to stop the player and prepare it again.
 */
namespace Arvenhold.Game.Gallery;

public sealed class FilmPage : GalleryPage
{
    protected override void Build()
    {
        var screen = Show("Gallery/Drawing/Film");
        var player = screen.Get<VideoPlayer>()!;
        screen.Get<RawImage>()!.Texture = player.TargetTexture = new RenderTexture(player.Clip!.Width, player.Clip.Height);
        player.Prepared += prepared => prepared.Play();

        Step("play", () =>
        {
            player.Stop();
            player.Prepare();
            Pilot.Wait(0.5);
        });
        Step("wait for the end", () => Pilot.Until("the film to end", () => !player.IsPlaying));
    }
}
