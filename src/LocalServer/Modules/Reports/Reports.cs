using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>
/// A report of every battle that was fought. It stays for as long as something holds it: it is among a player's newest or
/// favourites, it is featured, or a mode has asked to <see cref="Hold"/> it.
/// </summary>
[Table("reports", """
    CREATE TABLE reports (battle INTEGER PRIMARY KEY, mode INTEGER, seconds INTEGER, finished_at INTEGER, score INTEGER,
        views INTEGER DEFAULT 0, praises INTEGER DEFAULT 0, view_pid TEXT, sides TEXT);
    CREATE TABLE report_shelves (shelf TEXT, battle INTEGER, PRIMARY KEY (shelf, battle));
    CREATE INDEX report_shelves_by_battle ON report_shelves (battle)
    """)]
[Module]
public sealed class Reports(Database db, Replays replays, StartData startData, Events events, TimeProvider time)
{
    private const int NewestOfAPlayer = 50, FeaturedOfARank = 10;

    private static readonly string[] PlayerKeys =
    [
        "pid", "realPid", "nickname", "title", "faceId", "faceFrameId", "rankLv", "rankLevel", "isRobot", "nationalFlagId",
        "topCount", "nameEffectId", "blueVipInfo",
    ];

    public static string OwnShelf(string pid) => $"own/{pid}";

    public static string FeaturedShelf(int rankLevel) => $"featured/{rankLevel}";

    public Report? Find(string battleId) => db.First($"SELECT * FROM reports WHERE battle = {battleId}", Read);

    /// <summary>The newest first; or the best, which of equals is the newest.</summary>
    public List<Report> On(string shelf, bool bestFirst = false) => db.Query($"""
        SELECT * FROM reports JOIN report_shelves USING (battle) WHERE shelf = {shelf} ORDER BY score * {bestFirst} DESC, battle DESC
        """, Read);

    /// <summary>
    /// Keeps a report and its replay, on a shelf of the caller's naming. It may be asked before the report is written.
    /// </summary>
    public void Hold(string shelf, string battleId) =>
        db.Execute($"INSERT OR IGNORE INTO report_shelves VALUES ({shelf}, {battleId})");

    /// <summary>Like <see cref="Hold"/>, but beyond so many places whatever was put there first gives way.</summary>
    public void HoldNewest(string shelf, string battleId, int places)
    {
        Hold(shelf, battleId);
        db.Execute($"""
            DELETE FROM report_shelves WHERE shelf = {shelf} AND rowid NOT IN
                (SELECT rowid FROM report_shelves WHERE shelf = {shelf} ORDER BY rowid DESC LIMIT {places})
            """);
    }

    /// <param name="battleId">Null for all of that shelf.</param>
    public void Release(string shelf, string? battleId = null) =>
        db.Execute($"DELETE FROM report_shelves WHERE shelf = {shelf} AND battle = coalesce({battleId}, battle)");

    public void CountView(string battleId) => db.Execute($"UPDATE reports SET views = views + 1 WHERE battle = {battleId}");

    public void CountPraise(string battleId) => db.Execute($"UPDATE reports SET praises = praises + 1 WHERE battle = {battleId}");

    /// <summary>
    /// The report object of every reply. The replay's address holds only until the server starts on another port.
    /// </summary>
    public MessageMap ToMessage(Report report, Language language) => new()
    {
        ["battleId"] = report.BattleId,
        ["videoUrl"] = replays.UrlOf(report.BattleId, language),
        ["mode"] = (int)report.Mode,
        ["playerInfos"] = report.Sides.Select(side => side["player"][language.ToString()].Value).ToList(),
        ["expendTime"] = report.Seconds,
        ["finishDate"] = TimeZoneInfo.ConvertTime(report.Finished, time.LocalTimeZone)
            .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture),
        ["viewCount"] = report.Views,
        ["praiseCount"] = report.Praises,
    };

    private static Report Read(Row row) => new(ValueText.Of(row.Long("battle")), (BattleMode)row.Int("mode"), row.Int("seconds"),
        row.Time("finished_at"), row.Int("views"), row.Int("praises"), row.Text("view_pid"),
        Node.OfRequest(row.Json("sides")).Items);

    /// <param name="winner">Null for a battle that was broken off.</param>
    private void Write(BattleRoom room, BattleTeam? winner, int score)
    {
        var (plan, people) = (room.Plan, room.Plan.Seats.Where(seat => seat.Uid != null).ToList());
        var shown = plan.Seats.FirstOrDefault(seat => seat.Team == winner) ?? people[0];
        db.Execute($"""
            INSERT INTO reports (battle, mode, seconds, finished_at, score, view_pid, sides) VALUES ({room.Id}, {plan.Mode},
                {room.SecondsFought}, {time.GetUtcNow()}, {score}, {shown.Pid},
                {plan.Seats.Select(seat => Side(seat, winner)).ToList()})
            """);
        if (room.CanBeRejoined || plan.Mode == BattleMode.ExhibitionMatch)
            replays.Write(room);

        people.ForEach(seat => HoldNewest(OwnShelf(seat.Pid), room.Id, NewestOfAPlayer));
        if (winner != null && room.CanBeRejoined && plan is { Mode: not BattleMode.Vs, Seats.Count: 2 })
            Feature(room, people);

        db.Execute($"DELETE FROM reports WHERE battle NOT IN (SELECT battle FROM report_shelves)");
        replays.DeleteUnreported();
    }

    private void Feature(BattleRoom room, List<Seat> people)
    {
        int rankLevel = Math.Max(1, people.Max(seat => Convert.ToInt32(startData.Player(seat, Language.en)["rankLevel"])));
        string shelf = FeaturedShelf(rankLevel);
        Hold(shelf, room.Id);
        var dropped = On(shelf, bestFirst: true).Skip(FeaturedOfARank).Select(report => report.BattleId).ToList();
        dropped.ForEach(id => Release(shelf, id));
        if (!dropped.Contains(room.Id))
            events.Raise(new ReportFeatured(room));
    }

    private MessageMap Side(Seat seat, BattleTeam? winner)
    {
        var result = winner switch
        {
            null => BattleResult.None,
            BattleTeam.None => BattleResult.Draw,
            _ => winner == seat.Team ? BattleResult.Victory : BattleResult.Fail,
        };
        return new()
        {
            ["player"] =
                new MessageMap(Enum.GetValues<Language>().Select(each => KeyValuePair.Create($"{each}", (object?)Player(each)))),
            ["pid"] = seat.Pid,
            ["team"] = (int)seat.Team,
            ["race"] = (int)seat.Deck.Race,
            ["skill"] = seat.Deck.SkillId,
            ["cards"] = seat.Deck.Cards.Select(card => card.Id).ToList(),
        };

        MessageMap Player(Language language) =>
            new(startData.Player(seat, language).Where(entry => PlayerKeys.Contains(entry.Key)))
        {
            ["result"] = (int)result, ["starCount"] = seat.Trophies,
        };
    }

    [On]
    private void Hear(BattleSettled settled) => Write(settled.Room, settled.Winner, settled.Score);

    [On]
    private void Hear(BattleCalledOff calledOff)
    {
        if (calledOff.Room is { CanBeRejoined: true, SecondsFought: > 0 } room)
            Write(room, winner: null, score: 0);
    }
}

/// <summary>A battle has come among the best of its rank.</summary>
public sealed record ReportFeatured(BattleRoom Room);
