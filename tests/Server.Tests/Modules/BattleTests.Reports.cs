namespace Arvenhold.Server.Tests;

public sealed partial class BattleTests
{
    private const string ReportRoutes = "main.logic_battle_report.";

    [Fact]
    public void The_newest_fifty_reports_stay_with_their_replays_and_so_do_the_best_and_the_favourites()
    {
        var ids = Enumerable.Range(0, 53).Select(number =>
        {
            string id = Train(score: number == 0 ? 999 : number % 40); // No battle counts for more than 40.
            if (number == 1)
                _ann.Call(ReportRoutes + "on_updatePlayerFavoruitesReportState", new() { ["battleId"] = id });
            return id;
        }).ToList();

        Assert.Equal(ids[3..].AsEnumerable().Reverse(), OwnReports(_ann).Select(report => report.Text("battleId")));
        Assert.Equal([true, true, false, true],
            ids[..4].Select(id => Server.Run(() => Server.Get<Replays>().Read(id, "ru")) != null));
        _ann.Refused(ReportRoutes + "on_get_by_battleId", new() { ["battleId"] = ids[2] });
        Assert.Equal((10, ids[0], ids[39]), (Featured().Count, IdOf(Featured()[0]), IdOf(Featured()[1])));

        static string IdOf(Node row) => row["reportItemData"].Text("battleId");
    }

    [Fact]
    public void A_featured_report_counts_every_view_but_one_praise_a_player_and_shows_both_decks()
    {
        var battle = new MessageMap { ["battleId"] = Train(score: 10), ["battlePid"] = _annsId };
        foreach (string route in (string[])["ViewCount", "PraiseCount", "ViewCount", "PraiseCount"])
            _ann.Call(ReportRoutes + "on_updateReport" + route, battle);

        var row = Assert.Single(Featured());
        Assert.Equal((2, 1), (row["reportItemData"].Int("viewCount"), row["reportItemData"].Int("praiseCount")));
        Assert.Equal((_annsId, 1, 2),
            (row.Text("viewPid"), row.Int("praisedState"), row["reportPlayerCorpsData"].Items.Count));
        Assert.Equal(30, _ann.Call(ReportRoutes + "on_get_playerReportCorpsCardList", battle).Items.Count);
    }

    [Fact]
    public void A_recording_is_taken_once_and_only_from_who_fought_a_battle_that_was_not_relayed()
    {
        var replays = Server.Get<Replays>();
        Begin(_ann, BattleMode.Train);
        var (relayed, plan) = (StartOfLatest(), Room.Plan with { Mode = BattleMode.Stage });
        Server.Run(() => Server.Get<Battles>().Open(plan));
        var story = StartOfLatest();
        string path = $"../../{story.Text("battleId")}.video";

        Assert.False(replays.Upload($"/{relayed.Text("battleId")}.video", FileOf(relayed)));
        Assert.False(replays.Upload("/987654.video", FileOf(story)));
        Assert.False(replays.Upload(path, "no replay"));
        Assert.False(replays.Upload(path, Convert.ToBase64String(new byte[99])));
        Assert.False(replays.Upload(path, FileOf(relayed)));
        Assert.True(replays.Upload(path, FileOf(story, "first")));
        Assert.False(replays.Upload(path, FileOf(story, "second")));
        Assert.Equal(FileOf(story, "first"), Server.Run(() => replays.Read(story.Text("battleId"), "en")));

        Node StartOfLatest() => _ann.Pushes.Last(push => push.Name == "BROADCAST_MATCH_SUCCESS").Data["battleInitData"];

        static string FileOf(Node start, string commands = "") => ZlibCompress.CompressString(MessageJson.Write(new MessageMap
        {
            ["version"] = 3, ["battleId"] = start.Text("battleId"), ["initTime"] = 1893456000000, ["initData"] = start.Value,
            ["netCmds"] = commands,
        }))!;
    }

    private static IReadOnlyList<Node> OwnReports(TestClient client) =>
        client.Call(ReportRoutes + "on_get_self_report")["arrDatas"].Items;

    private IReadOnlyList<Node> Featured() =>
        _ann.Call(ReportRoutes + "on_get_wonderful_report", new() { ["playerRankLevel"] = 1 })["wonderfulReportDatas"].Items;

    /// <returns>The id of the battle, which Ann has won.</returns>
    private string Train(int score)
    {
        Begin(_ann, BattleMode.Train);
        Ready(_ann);
        Pass(2);
        string id = Room.Id;
        EndBattle(_ann, $"1,1,2,0*{score}");
        return id;
    }
}
