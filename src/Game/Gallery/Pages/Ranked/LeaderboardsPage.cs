/*
 * Places a demo player on the ladder, ends the day and opens the leaderboards, then switches
 * between boards by their tabs.
 */
namespace Arvenhold.Game.Gallery.Pages;

public sealed class LeaderboardsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        App.inst.StartUpdateServerTime();
        var ladder = new DemoLadder(DemoPlayer.Server, Pilot);
        // Rank and day's end come before the scene opens, so that it finds them on the server.
        ladder.Place(PlayerRankLevel.Diamond, 1630);
        ladder.EndDay();
        ZrSceneManager.inst.Forward(Scenes.PlayerRank);
        Pilot.WaitFor("RankItem");

        Step("the longest streaks", () => Choose("5"));
        Step("a board without anybody", () => Choose("6"));
    }

    /// <summary>
    /// Calls the tab's handler directly, without a pointer; none or two tabs of that kind would
    /// make Single throw.
    /// </summary>
    private static void Choose(string kind) => SceneObject.FindAll<TagBtnCtrl>().Single(tab => tab.CurrentType == kind).OnClick();
}
