/*
 * Plays the opening film in a panel on the game's default panel, once with clicks allowed and once
 * without, and closes it at the end.
 */
namespace Arvenhold.Game.Gallery;

public sealed class OpeningFilmPage : GalleryPage
{
    private PlayVideoCtrl _panel = null!;

    protected override void Build()
    {
        _panel = PlayVideoCtrl.GetVideoPlayer(OpenGame().defaultPanel);
        Step("play", () => Play(canClick: true));
        Step("click to skip", () => Pilot.Click("VideoPlayer"));
        Step("play with no way to skip", () => Play(canClick: false));
        Step("stop", _panel.CloseVideo);
    }

    private void Play(bool canClick)
    {
        // A film still running is closed first, and clicking is set before the new one loads, so
        // both plays start alike.
        _panel.CloseVideo();
        _panel.CanClick = canClick;
        _panel.LoadAndAutoPlay("q38_CG.mp4", null);
        Pilot.Wait(2);
    }
}
