/*
 * Logs in a demo player, hangs the lobby's mode carousel on the default panel and turns it by a
 * call, by index and by a drag.
 */
namespace Arvenhold.Game.Gallery;

public sealed class CarouselPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var ring = Instantiate("Gallery/Lobby/Carousel", App.inst.defaultPanel.Transform).Get<ModeSelectController>()!;

        Step("next", ring.NextItem);
        Step("the draft", () => ring.SelectItem(3));
        Step("swipe", () => Pilot.Drag(new Vector2(1200, 540), new Vector2(900, 540)));
    }
}
