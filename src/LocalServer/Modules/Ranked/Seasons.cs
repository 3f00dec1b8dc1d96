using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>The lists are about to move on by a day; whoever shows changes of place notes how they stand.</summary>
public sealed record LadderDayEnds;

/// <summary>
/// The ladder's calendar. Each midnight (UTC) the robots play their day and the thrones are given anew, and with each month a
/// season ends. It starts when somebody first comes to the ladder; days on which the server was off are made up for.
/// </summary>
[Table("seasons", """
    CREATE TABLE ladder_day (day INTEGER NOT NULL);
    CREATE TABLE last_kings (id TEXT PRIMARY KEY, trophies INTEGER, wins INTEGER, battles INTEGER, updated_at INTEGER)
    """, "ALTER TABLE ladder_day RENAME TO ladder_days")]
[Module]
public sealed class Seasons
{
    /// <summary>Enough to hold the end of a season, and a whole one after it.</summary>
    private const int MostDaysMadeUp = 62;

    /// <summary>What was played while the computer's clock was a year ahead is forgotten by the time it is due.</summary>
    private const int MostDaysRemembered = 183;

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Timers _timers;
    private readonly Events _events;
    private readonly Standings _standings;
    private readonly Robots _robots;
    private readonly LadderRules _rules;

    public Seasons(
        Database db, TimeProvider time, Timers timers, Events events, Standings standings, Robots robots, LadderRules rules)
    {
        _db = db;
        _time = time;
        _timers = timers;
        _events = events;
        _standings = standings;
        _robots = robots;
        _rules = rules;
        if (DayPlayed is { } day)
            WakeAfter(day);
    }

    public DateTimeOffset NextUpdate => StartOf(Today.AddDays(1));

    public DateTimeOffset End => StartOf(Today.AddDays(1 - Today.Day).AddMonths(1));

    /// <summary>"2030#3".</summary>
    public string Name => Today.ToString("yyyy#M", CultureInfo.InvariantCulture);

    private DateOnly Today => DateOnly.FromDateTime(_time.GetUtcNow().UtcDateTime);

    private DateOnly? DayPlayed => _db.Scalar<int>($"SELECT day FROM ladder_days ORDER BY rowid DESC") is > 0 and var day
        ? DateOnly.FromDateTime(_time.Due(StartOf(DateOnly.FromDayNumber(day + 1))).UtcDateTime).AddDays(-1)
        : null;

    public List<Standing> LastKings() =>
        _db.Query($"SELECT * FROM last_kings", row => new Standing(row.Text("id"), row.Int("trophies"))
            .In(PlayerRankLevel.King) with
        {
            Wins = row.Int("wins"), Battles = row.Int("battles"), LeagueBattles = row.Int("battles"),
            UpdatedAt = row.Time("updated_at"),
        });

    /// <summary>Call it before reading the ladder.</summary>
    public void CatchUp()
    {
        var (last, today) = (DayPlayed, Today);
        if (last >= today)
            return;

        // The first to come finds a ladder that has been played on for some days.
        int days = last is { } played
            ? Math.Min(today.DayNumber - played.DayNumber, MostDaysMadeUp) : _rules.File.Int("daysAtFirst");
        for (var day = today.AddDays(1 - days); day <= today; day = day.AddDays(1))
        {
            if (last != null || day == today)
                _events.Raise(new LadderDayEnds());
            if (last != null && day.Day == 1 && !HasBegun(day))
                EndSeason();
            PlayRobots(day);
            SeatKings();
            _db.Execute($"INSERT INTO ladder_days VALUES ({day.DayNumber})");
        }

        _db.Execute($"DELETE FROM ladder_days WHERE rowid <= last_insert_rowid() - {MostDaysRemembered}");
        WakeAfter(today);
    }

    private static DateTimeOffset StartOf(DateOnly day) => new(day, TimeOnly.MinValue, TimeSpan.Zero);

    private void WakeAfter(DateOnly day) => _timers.At(StartOf(day.AddDays(1)), CatchUp);

    /// <summary>
    /// Days come again after the computer's clock was wrong for a while. A season must not end again, which takes half of the
    /// trophies.
    /// </summary>
    private bool HasBegun(DateOnly month) => _db.Scalar<int>($"""
        SELECT COUNT(*) FROM ladder_days WHERE day BETWEEN {month.DayNumber} AND {month.AddMonths(1).DayNumber - 1}
        """) > 0;

    private void EndSeason()
    {
        _events.Raise(new SeasonEnded(_standings.All().FindAll(each => each.IsListed)));
        _db.Execute($"DELETE FROM last_kings");
        foreach (var it in _standings.All().Where(each => each.IsListed))
        {
            if (it.Rank == PlayerRankLevel.King)
                _db.Execute($"INSERT INTO last_kings VALUES ({it.Id}, {it.Trophies}, {it.Wins}, {it.Battles}, {it.UpdatedAt})");
            _standings.Save(_robots.Find(it.Id) is { } robot
                ? _standings.AtFirst(robot)
                : it with { State = PlayerBattleZoneState.NeedGetAward });
        }
    }

    /// <summary>
    /// Neighbours meet, and dice that are weighted by their places in the cast decide. So each drifts around his own.
    /// </summary>
    private void PlayRobots(DateOnly day)
    {
        // The day is the seed, as the cast has one: every server sees the same robots' season.
        var chance = new Random(day.DayNumber);
        var strength = _robots.All.ToDictionary(robot => robot.Id, robot => robot.Trophies);
        var table = _standings.All().Where(each => strength.ContainsKey(each.Id)).ToDictionary(each => each.Id);
        for (int round = _rules.File.Int("robotRounds"); round > 0; round--)
        {
            var keen = table.Values.Where(_ => chance.NextDouble() < _rules.File.Number("robotTurnout"));
            foreach (var pair in Standings.InOrder(keen).Chunk(2))
            {
                if (pair is not [var one, var two])
                    continue;
                bool firstWins = chance.NextDouble() < TrophyOdds.ChanceToWin(strength[one.Id], strength[two.Id]);
                table[one.Id] = After(one, two, firstWins);
                table[two.Id] = After(two, one, !firstWins);
            }
        }

        foreach (var standing in table.Values)
            _standings.Save(standing);

        Standing After(Standing own, Standing other, bool won) =>
            _rules.Step(
                own, won ? BattleResult.Victory : BattleResult.Fail, own.Trophies, other.Trophies, paysInFull: true).After;
    }

    private void SeatKings()
    {
        var best = Standings.InOrder(_standings.All().Where(each => each.IsListed && each.Rank >= PlayerRankLevel.Master));
        foreach (var (place, it) in best.Index())
        {
            var rank = place < _rules.File.Int("thrones") ? PlayerRankLevel.King : PlayerRankLevel.Master;
            if (rank != it.Rank)
                _standings.Save(it.In(rank));
        }
    }
}
