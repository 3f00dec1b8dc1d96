namespace Arvenhold.Game.Gallery;

/// <summary>The match screen of a casual battle, from the search to the opening flight over the field.</summary>
public sealed class MatchPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        var player = DemoPlayer.LogIn(Pilot);
        MatchScene.CreateMatchScene(new MatchSceneData("6", BattleMode.MatchOneVsOne, player.PlayerID), isCancelReEnter: true);
        Pilot.Wait(2.2);

        Step("an opponent is found", () => Pilot.WaitFor("Search/Found"));
        Step("the two players", () => Pilot.WaitFor("Versus"));
        Step("the flight", () => Pilot.Until("the field", () => MatchScene.inst == null));
    }
}
