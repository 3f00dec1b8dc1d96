namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The base of the pages that begin on the deck screen, on the way to a training battle.</summary>
public abstract class DeckGalleryPage : GalleryPage
{
    /// <param name="peoples">Those that the player leads beside the Humans.</param>
    protected void OpenDecks(params string[] peoples)
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        foreach (string people in peoples)
            DemoPlayer.Command($"unlock {player.PlayerID} {people}");
        ZrSceneManager.inst.Forward(Scenes.CorpsNewScene,
            new MessageMap { ["to"] = "match", ["mode"] = 1, ["stagebattleid"] = "1" });
        Pilot.Reach("Cards/Content/CardIconForUI");
        Pilot.Wait(1);
    }

    protected void Click(params string[] targets) => Array.ForEach(targets, target => Click(Pilot.WaitFor(target)));

    protected void Click(SceneObject target)
    {
        Pilot.Click(target);
        Pilot.Wait(1);
    }
}
