/*
 * Shows the result pages of ranked battles and a duel from hand-written server messages.
 * ShowResult completes the message around the keys that differ, replaces the page in _page and
 * returns the new dialog, which the duel step needs for the opponent's name.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The pages after a ranked battle and after a duel.</summary>
public sealed class RankedResultsPage : GalleryPage
{
    private SceneObject? _page;

    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        ShowResult("RankingFinishDialog", BattleResult.Fail, "'returnPlacementInfo': {'riseBattleCount': 2, 'riseInfo': '1;0'}");

        Step("a win in a streak", () =>
        {
            // Moves the player from placement to a rank before the win is shown.
            new DemoLadder(DemoPlayer.Server, Pilot).Place(PlayerRankLevel.Gold, 730);
            ShowResult("RankingFinishDialog", BattleResult.Victory, "'addTrophy': 25, 'winStreakTrophy': 5");
        });
        Step("a loss", () => ShowResult("RankingFinishDialog", BattleResult.Fail, "'addTrophy': -12"));
        Step("a series", () => ShowResult("RankingFinishDialog", BattleResult.Victory,
            "'riseRankInfo': {'riseRankStart': 'False', 'riseRankInfo': {'isSuccess': '0', 'riseInfo': '0;1'}}"));
        Step("a duel", () => ShowResult("VSFinishDialog", BattleResult.Victory, "'addTrophy': 0").SendObj("Robin Oakes"));
    }

    private BaseFinallyDialog ShowResult(string template, BattleResult result, string keys)
    {
        // The message is a list with one entry, written with single quotes that become double ones
        // below; the values therefore may not contain an apostrophe. The keys "'addTrophy': -12"
        // end up as "addTrophy": -12 behind the common ones.
        string entry = $"[{{'pid': '{Player.LocalPlayer.PlayerID}', 'trophyCount': 730, 'nextLevelNeedScore': '900', {keys}}}]";
        // The first call finds no page yet; later ones remove the old page, so that results do not
        // pile up.
        _page?.Destroy();
        // Only Victory picks the Win template; any other result gets Fail.
        _page = Show($"BuildOut/SceneTemplates/FinallyDialog/{template}_{(result == BattleResult.Victory ? "Win" : "Fail")}");
        var page = _page.Get<BaseFinallyDialog>()!;
        page.ShowDialog(result, MessageJson.Read(entry.Replace('\'', '"')));
        Pilot.Wait(1);
        return page;
    }
}
