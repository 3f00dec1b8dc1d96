using static Arvenhold.Protocol.PlayerBattleZoneState;

namespace Arvenhold.LocalServer;

/// <summary>A person's ranked battle has been booked.</summary>
public sealed record LadderClimbed(Outcome Outcome, LadderStep Step);

/// <summary>The ranked mode: it seats the two, books their result and tells the result page what became of it.</summary>
[Module("main.logic_player_information")]
public sealed class RankedPlay
{
    private readonly Standings _standings;
    private readonly LadderRules _rules;
    private readonly Seasons _seasons;
    private readonly Progression _progression;
    private readonly Players _players;
    private readonly Events _events;

    public RankedPlay(
        MatchMaking matches, OwnDecks ownDecks, Standings standings, LadderRules rules, Seasons seasons,
        Progression progression, Players players, Refusals refusals, Events events)
    {
        _standings = standings;
        _rules = rules;
        _seasons = seasons;
        _progression = progression;
        _players = players;
        _events = events;
        matches.Offer(BattleMode.OneVsOne,
            new MatchMode(SeatOf, seat => WithStake(Seat.Of(standings.RobotNear(seat.Trophies), seat.Rules))));

        Seat SeatOf(Call call, StageBattle battle)
        {
            seasons.CatchUp();
            var seat = WithStake(ownDecks.SeatOf(call, battle));
            return standings.Of(seat.Pid).State == NeedGetAward ? throw refusals.Refuse(call, "seasonChestWaits") : seat;
        }

        Seat WithStake(Seat seat) => seat with { Extras = new() { ["settlementScore"] = rules.Stake } };
    }

    /// <summary>
    /// For the caller's own trophies it is the caller's arena, which may not be the one that they alone would reach.
    /// </summary>
    [Route("on_getRankInfo")]
    public MessageMap ArenaOf(Call call)
    {
        var (own, trophies) = (_standings.Of(_players.Of(call).Id), call.Data.Int("trophy"));
        return Arena(own.Trophies == trophies ? own.Rank : _progression.RankOf(trophies).Level, call.Language);
    }

    private MessageMap Arena(PlayerRankLevel rank, Language language) => new()
    {
        ["win_icon"] = Icon(rank),
        ["lose_icon"] = Icon(rank),
        ["nextWinIcon"] = Icon(_progression[rank + 1]?.Level ?? rank),
        ["arena_name"] = _progression[rank]!.Arena[language],
        ["arena_level"] = ValueText.Of((int)rank),
    };

    private static string Icon(PlayerRankLevel rank) => $"RankIconL_{(int)rank:00}";

    [On]
    private void Book(BattleSettled battle)
    {
        if (battle.Room.Plan is not { Mode: BattleMode.OneVsOne, Seats: [var one, var two] })
            return;

        _seasons.CatchUp();
        foreach (var (seat, other) in new[] { (one, two), (two, one) })
        {
            // A battle that was laid out by hand may seat somebody who is not on the ladder.
            if (_standings.Find(seat.Pid) is not { } before)
                continue;
            var result = battle.Winner == BattleTeam.None ? BattleResult.Draw
                : battle.Winner == seat.Team ? BattleResult.Victory : BattleResult.Fail;
            var step = _rules.Step(before, result, seat.Trophies, other.Trophies);
            _standings.Save(step.After);
            if (battle.Outcomes.FirstOrDefault(each => each.Seat == seat) is { } outcome)
            {
                Describe(step, outcome.Entry, outcome.Language);
                _events.Raise(new LadderClimbed(outcome, step));
            }
        }
    }

    private void Describe(LadderStep step, MessageMap entry, Language language)
    {
        var (before, after, bonus) = step;
        entry["trophyCount"] = after.Trophies;
        entry["addTrophy"] = after.Trophies - before.Trophies - bonus;
        entry["winStreakTrophy"] = bonus;
        entry["battleZoneName"] = _progression[after.Rank]!.League[language];
        entry["nextLevelNeedScore"] = ValueText.Of(_rules.Goal(after.Rank));
        if (before.State == InPlacement)
            entry["returnPlacementInfo"] = Placement(after, language);
        else if (before.State == InRiseRank)
            entry["riseRankInfo"] = new MessageMap { ["riseRankStart"] = "False", ["riseRankInfo"] = Series(step) };
        else if (after.State == InRiseRank)
            entry["riseRankInfo"] = new MessageMap { ["riseRankStart"] = "True" };
    }

    private MessageMap Placement(Standing after, Language language) => new()
    {
        ["riseBattleCount"] = after.Series.Length,
        ["riseRankWinCount"] = after.SeriesWins,
        ["placementNeedCount"] = _rules.SeriesLength,
        ["riseInfo"] = after.SeriesText,
        ["arenaInfo"] = after.IsListed ? Arena(after.Rank, language) : null,
    };

    private static MessageMap Series(LadderStep step) => new()
    {
        ["isSuccess"] = step.After.State == InRiseRank ? "0" : step.After.Rank > step.Before.Rank ? "1" : "-1",
        ["riseInfo"] = step.After.SeriesText,
    };
}
