/*
 * Serves the leaderboards and renews them when the ladder's day ends. Sources of scores are
 * registered through Offer, and a board in the content names its source under "counts". CloseDay
 * notes the outgoing order in PastPlaces, stores the new one in BoardPlaces and grants the titles.
 * Enter and One both answer through Rows, which reads the stored orders and not the live scores,
 * so a change in score shows only after the next renewal.
 */
namespace Arvenhold.LocalServer;

/// <summary>
/// The leaderboards of "content/ranked/leaderboards.json". They are renewed at midnight, when the people at the top are given the
/// board's titles.
/// </summary>
[Module("main.logic_player_rank")]
public sealed class LeaderboardModule
{
    private const string DefaultFlag = "181";

    private readonly Node _content = Content.Load("ranked/leaderboards.json");
    /// <summary>
    /// Keyed by the "counts" name. The functions run when a board is renewed, not when they are
    /// offered, and offering a name twice throws.
    /// </summary>
    private readonly Dictionary<string, Func<IEnumerable<(string Id, int Score)>>> _scores = [];
    private readonly Players _players;
    private readonly Standings _standings;
    private readonly Seasons _seasons;
    private readonly ListedPlayers _listed;
    private readonly BoardPlaces _places;
    private readonly PastPlaces _past;
    private readonly RoleData _roleData;
    private readonly Wallet _wallet;
    private readonly Rewards _rewards;

    public LeaderboardModule(
        Players players, Standings standings, Seasons seasons, ListedPlayers listed, BoardPlaces places, PastPlaces past,
        RoleData roleData, Robots robots, Wallet wallet, Rewards rewards, AchievementPoints points)
    {
        _players = players;
        _standings = standings;
        _seasons = seasons;
        _listed = listed;
        _places = places;
        _past = past;
        _roleData = roleData;
        _wallet = wallet;
        _rewards = rewards;
        Offer("trophies", () => Ladder().Select(each => (each.Id, each.Trophies)));
        Offer("wins", () => Ladder().Select(each => (each.Id, each.Wins)));
        Offer("streak", () => Ladder().Select(each => (each.Id, each.BestStreak)));
        // People come before robots, so at equal level a person stands higher.
        Offer("level",
            () => players.All().Select(each => (each.Id, each.Level)).Concat(robots.All.Select(each => (each.Id, each.Level))));
        Offer("achievements", points.All);

        // Starting from the ladder's order settles ties on the boards built from it: of two
        // players with equal wins, the one higher on the ladder comes first.
        List<Standing> Ladder() => Standings.InOrder(standings.All().Where(each => each.IsListed));
    }

    /// <summary>
    /// The order in the content matters: the first board is the one the client opens with, so there
    /// must be at least one.
    /// </summary>
    private List<Node> Boards => [.. _content["boards"].Items];

    /// <summary>For the constructor of a feature that keeps the figures of a board. Until then the board is empty.</summary>
    /// <param name="counts">What the board's entry in the content calls them.</param>
    /// <param name="scores">Of equals, the one named first stands higher. A score of 0 gives no place.</param>
    public void Offer(string counts, Func<IEnumerable<(string Id, int Score)>> scores) => _scores.Add(counts, scores);

    [Route("on_enterRank")]
    public MessageMap Enter(Call call) => new()
    {
        ["updateTime"] = _seasons.NextUpdate.ToUnixTimeSeconds(),
        ["configInfo"] = new MessageMap
        {
            ["maxShowCount"] = _content.Int("rows"),
            ["showPosMax"] = _content.Int("lastPlace"),
            ["defaultShowType"] = Boards[0].Text("id"),
            ["rankTypeList"] = Boards.ConvertAll<object?>(board => board.Text("id")),
            ["titleNameDic"] = Boards.SelectMany(board => board["titles"].AsInts())
                .Select(object? (id) => _roleData.TitleInfo(id, call.Language)).ToList(),
            ["rankInfoDic"] =
                new MessageMap(Boards.Select(board => KeyValuePair.Create(board.Text("id"), Describe(board, call.Language)))),
        },
        ["defaultRankPlayerInfo"] = Rows(Boards[0], _content.Int("rows"), call),
    };

    /// <summary>
    /// An unknown board is an error, but a count out of range is only brought into it: with 100
    /// rows allowed, -5 becomes 0 and 500 becomes 100.
    /// </summary>
    [Route("on_getRankPlayerByType")]
    public MessageMap One(Call call) => Rows(
        Boards.Find(board => board.Text("id") == call.Data.Text("rankType"))
            ?? throw call.Data["rankType"].Error("names no leaderboard"),
        Math.Clamp(call.Data.Int("maxCount"), 0, _content.Int("rows")), call);

    /// <summary>
    /// CloseDay writes past places under this name and Rows reads them by it, so changing it would
    /// lose the previous places.
    /// </summary>
    private static string ListName(Node board) => $"board {board.Text("id")}";

    private static object? Describe(Node board, Language language) => new MessageMap
    {
        ["name"] = board.LocalText("name")[language],
        ["paramName"] = board.LocalText("column")[language],
        ["paramIcon"] = board.Text("mark", "0"),
        ["btnIcon"] = board.Text("icon"),
        ["awards"] = string.Join(';', board["titles"].AsInts()),
    };

    /// <summary>
    /// The sort is stable, which is what keeps equals in the order their source gave. A board
    /// without a source comes out empty. The list is not cut to the rows shown, so that players
    /// further down can still be told their place.
    /// </summary>
    private List<(string Id, int Score)> OrderOfToday(Node board) =>
        [.. (_scores.GetValueOrDefault(board.Text("counts"))?.Invoke() ?? [])
            .Where(each => each.Score > 0).OrderByDescending(each => each.Score)];

    private void CloseDay(Node board)
    {
        // This must come before Renew, which overwrites the order that is noted here.
        _past.Note(ListName(board), _places.Of(board.Text("id")).Select(each => each.Id));
        var order = OrderOfToday(board);
        _places.Renew(board.Text("id"), order);
        // Zip stops at the shorter list: with three titles and two players placed, two titles are
        // given.
        foreach (var ((id, _), title) in order.Zip(board["titles"].AsInts()))
        {
            // A robot gets no title, and the one for its place is not handed down. A person who
            // already holds the title is not granted it again.
            if (_players.Find(id) != null && !_wallet.Holdings(id, ResType.Title).ContainsKey(title))
                _rewards.Grant(id, [new Reward(ResType.Title, 1, title)], Language.en);
        }
    }

    private MessageMap Rows(Node board, int count, Call call)
    {
        // Called before the stored order is read, so that a renewal it sets off is already in the
        // answer.
        _seasons.CatchUp();
        var pid = _players.Of(call).Id;
        var order = _places.Of(board.Text("id"));
        var past = _past.Of(ListName(board));
        var infos = new MessageMap();
        var ranks = new MessageMap();
        var titles = new MessageMap();
        foreach (var (id, _) in order.Take(count))
        {
            var entry = _listed.Of(id, call.Language);
            string titleId = ValueText.Of(((MessageMap)entry["title"]!)["titleId"]);
            titles[titleId] = entry["title"];
            // The entry is copied with only the id of its title; the full titles go into a map by
            // id, so a title shared by several players is sent once.
            infos[id] = new MessageMap(entry)
            {
                ["title"] = titleId, ["nationalFlagId"] = entry.GetValueOrDefault("nationalFlag", DefaultFlag),
            };
            ranks[id] = (int)_standings.Of(id).Rank;
        }

        // Searched in the whole order, not just the rows asked for. FindIndex gives -1 for a
        // player without a place, so rankPos becomes 0, while the first place is 1.
        int own = order.FindIndex(each => each.Id == pid);
        return new()
        {
            ["playerIdList"] = infos.Keys.ToList<object?>(),
            ["playerRankDataList"] =
                order.Take(count).Select(object? (each) => new List<object?> { each.Score, PastPlace(each.Id) }).ToList(),
            ["playerInfoDic"] = infos,
            ["playerRankLevelDic"] = ranks,
            ["blueVipInfo"] = new MessageMap(),
            ["titleDic"] = titles.Values.ToList(),
            ["localPlayer"] = new MessageMap
            {
                ["data"] = own < 0 ? 0 : order[own].Score, ["rankPos"] = own + 1, ["lastRankPos"] = PastPlace(pid),
            },
        };

        // Counts like rankPos: 1 for the first, and 0 for someone who had no place before.
        int PastPlace(string id) => Array.IndexOf(past, id) + 1;
    }

    [On]
    private void Hear(LadderDayEnds _) => Boards.ForEach(CloseDay);
}
