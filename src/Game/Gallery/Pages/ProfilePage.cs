/*
 * Opens the local player's own profile and goes through its sub-pages, then shows the deck page
 * that others open from a room. Turn finds a sub-page's tab by its type, so it works only while
 * the profile's tabs exist.
 */
namespace Arvenhold.Game.Gallery;

public sealed class ProfilePage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        Scenes.Open(Scenes.PlayerInfoScene, PlayerSimpleData.Of(Player.LocalPlayer.model));
        // The scene fills after it opens, so the steps start only when the card count is there.
        Pilot.WaitFor("CardCount");
        Pilot.Wait(1);
        Step("decks", () => Turn(PlayerInfoSceneSubPageCtrl.PageType.CORP));
        Step("hide the deck", () => Pilot.Click("Own/Hide"));
        Step("card backs", () => Turn(PlayerInfoSceneSubPageCtrl.PageType.CARDBACK));
        Step("name styles", () => Turn(PlayerInfoSceneSubPageCtrl.PageType.NAMEEFFECT));
        Step("faces", () => Pilot.Click("HeadPencil"));
        Step("banners", () => Pilot.Click("Common/Flag"));
        Step("a deck in a room", () =>
        {
            // Leaves the banner choice from the step before, so that it does not stay open with
            // the deck page.
            Pilot.Press(KeyCode.Escape);
            PlayerCorpDetailCtrl.GetPlayerCorpDetailPage()
                .Show(PlayerSimpleData.Of(Player.LocalPlayer.model), new SimpleCorpData());
        });
    }

    /// <summary>
    /// A tab's type is the page's number as text. Single throws unless exactly one tab in the scene
    /// has it.
    /// </summary>
    private void Turn(PlayerInfoSceneSubPageCtrl.PageType page) =>
        Pilot.Click(SceneObject.FindAll<TagBtnCtrl>().Single(tab => tab.CurrentType == $"{(int)page}").SceneObject);
}
