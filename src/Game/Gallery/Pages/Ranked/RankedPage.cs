/*
 * Prepares a ranked player with chests, an hourglass and a deck unlocked on the server, then opens
 * the ranked screen and tours its dialogs. The preparation must be done before ladder.Open, so
 * that the screen starts from it. Most steps click away the former dialog and then open the next.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The ranked screen of a player with four chests and an hourglass, and its dialogs.</summary>
public sealed class RankedPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        var ladder = new DemoLadder(DemoPlayer.Server, Pilot);
        ladder.Place(PlayerRankLevel.Gold, 884);
        ladder.WinChests(4);
        // The clock moves on only after the chests are won, so that they have already aged two
        // minutes when the screen opens.
        DemoPlayer.Command("clock +2m");
        DemoPlayer.Command($"grant {player.PlayerID} PVPBoxAccelerator 1");
        DemoPlayer.Command($"unlock {player.PlayerID} Demons");
        var screen = ladder.Open();

        Step("the decks", () => Click("Decks/Current"));
        Step("a locked chest", () =>
        {
            Click("DropDownListItem");
            // Index 3 is the last of the four chests won above.
            screen.PvpBoxCtrlList[3].OnClickShowDetail();
        });
        Step("the season's rewards", () => Click("PVPBoxInfoPanel/Box/Close", "SeasonRewards"));
        Step("the rules", () => Click("PVPAwardTipBox/Box/Close", "Rules"));
        Step("the league", () => Click("Ruledetail/Box/Ok", "Rankings"));
        Step("the kings", () => Click("Tabs/Kings"));
        Step("a mark explains itself", () => SceneObject.FindFirst<PVPRankItemCtrl>()!.ClickNewBeeIcon());
        Step("last season", () =>
        {
            // Thirty-one days on, the season in which the player was placed lies behind, and the
            // tab has something to show.
            DemoPlayer.Command("clock +31d");
            Click("Tabs/LastSeason");
        });
    }

    /// <summary>
    /// Clicks the targets in the order given with a second after each, so a dialog can close before
    /// the next target is sought.
    /// </summary>
    private void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(1);
        }
    }
}
