namespace Arvenhold.Client.Tests;

public sealed class RankedResultTests : RankedTest
{
    private const string ArenaRoute = "main.logic_player_information.on_getRankInfo";

    [Theory]
    [InlineData(-12, 0, "(-12)")]
    [InlineData(25, 0, "(+25)")]
    [InlineData(25, 5, "(+25)(Streak+5)")]
    public void Trophies_count_up_beside_their_change(int change, int bonus, string shown)
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);

        var page = Show($"'addTrophy': {change}, 'winStreakTrophy': {bonus}, 'nextLevelNeedScore': '0'");

        Assert.Equal(("600", shown), (page.CurrentTrophyCount.Value, page.AddTrophyCount.Value));
        Assert.False(page.NextArenaLevelProgress.SceneObject.Active);
    }

    [Theory]
    [InlineData("1;0;1", 5, "s lose_s s", 0.6f)]
    [InlineData("1;1;1;1;1;0;0", 0, "s s s s s", 0)]
    public void A_running_series_shows_its_cups(string results, int needed, string cups, float progress)
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        Me.model.RiseRankNeedCount = needed;

        var page = Show(Series(0, results));

        Assert.Equal(cups,
            string.Join(
                ' ', page.RiseRankProgressIcon.Where(cup => cup.SceneObject.Active).Select(cup => cup.Sprite!.Name[8..])));
        Assert.Equal((progress, false), (page.RiseRankProgress.Value, page.CurrentTrophyCount.SceneObject.Active));
    }

    [Theory]
    [InlineData(1, 2, "Promoted")]
    [InlineData(-1, 3, "No promotion this time. Regroup and try again!")]
    [InlineData(null, 4, "Relegated")]
    public void Changes_of_rank_are_announced(int? seriesEnd, int rankBefore, string notice)
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        Me.model.RankLevel = rankBefore;

        var page = Show(seriesEnd is { } end ? Series(end, "1;1") : "'addTrophy': -9");

        Pilot.Expect($"\"{notice}\"");
        Assert.False(page.RiseRankProgressObject.Active);
    }

    [Fact]
    public void The_last_placement_battle_shows_the_arena_without_asking()
    {
        Show("""
            'battleZoneName': 'Silver League', 'returnPlacementInfo': {'riseBattleCount': 3, 'riseInfo': '1;1;1',
             'arenaInfo': {'win_icon': 'RankIconL_02', 'lose_icon': 'RankIconL_02', 'arena_name': 'Ring'}}
            """);

        Pilot.Expect("\"You are placed in the Silver League and will fight in the Ring.\"");
        Assert.Empty(Received(ArenaRoute));
    }

    [Theory]
    [InlineData(BattleResult.Victory, "You have beaten <b>Bo in a duel. Well played!", "win")]
    [InlineData(BattleResult.Draw, "", "lose")]
    public void A_duel_names_the_opponent_unless_it_is_drawn(BattleResult result, string line, string banner)
    {
        var page = LogicUtils.AddChild<VSFinallyDialogCtrl>(Panel, "BuildOut/SceneTemplates/FinallyDialog/VSFinishDialog_Fail")!;

        page.ShowDialog(result, null);
        page.SendObj("<b>Bo");
        Pilot.Wait(0.5);

        Assert.Equal((line, $"resulticonTxt_{banner}new"), (page.Tips.PlainValue, page.BattleResultImg.Texture!.Name));
    }

    private static string Series(int end, string results) =>
        $"'riseRankInfo': {{'riseRankStart': 'false', 'riseRankInfo': {{'isSuccess': '{end}', 'riseInfo': '{results}'}}}}";

    private RankingFinallyDialog Show(string keys)
    {
        var page =
            LogicUtils.AddChild<RankingFinallyDialog>(Panel, "BuildOut/SceneTemplates/FinallyDialog/RankingFinishDialog_Win")!;
        page.ShowDialog(BattleResult.Victory,
            Json($"[{{'pid': 'other', 'trophyCount': 5}}, {{'pid': '{Me.PlayerID}', 'trophyCount': 600, {keys}}}]"));
        Pilot.Wait(1.5);
        return page;
    }
}
