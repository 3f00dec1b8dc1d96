using static Arvenhold.Protocol.PlayerBattleZoneState;

namespace Arvenhold.LocalServer;

/// <summary>What one battle has done to a standing.</summary>
/// <param name="StreakBonus">That part of the trophies won which the streak has brought.</param>
public sealed record LadderStep(Standing Before, Standing After, int StreakBonus = 0);

/// <summary>How a result moves a commander, by the figures of "content/ranked/ladder.json". Nothing is stored here.</summary>
public sealed class LadderRules(Progression progression, TimeProvider time)
{
    public Node File { get; } = Content.Load("ranked/ladder.json");

    public int Stake => File.Int("stake");

    /// <summary>The battles of a placement, and the most that a promotion series can last.</summary>
    public int SeriesLength => File.Int("seriesLength");

    /// <summary>The trophies at which the series for the next rank begins; 0 where no series leads further.</summary>
    public int Goal(PlayerRankLevel rank) => progression[rank + 1]?.Trophies ?? 0;

    /// <param name="own">The trophies that the two had when they met.</param>
    /// <param name="paysInFull">A loss costs all that it brings the winner, so that robots among themselves make no trophies.</param>
    public LadderStep Step(Standing before, BattleResult result, int own, int other, bool paysInFull = false)
    {
        if (result == BattleResult.Draw || before.State == NeedGetAward)
            return new(before, before);

        bool won = result == BattleResult.Victory;
        var counted = Count(before, won);
        if (before.State != Normal)
        {
            counted = counted with { Series = before.Series + (won ? '1' : '0') };
            return new(before, before.State == InPlacement ? Place(counted, won) : DecideSeries(counted));
        }

        if (!won)
        {
            var share = paysInFull ? 1 : File.Number("losersShare");
            return new(before, Lose(counted, (int)Math.Round(TrophyOdds.Gain(other, own, Stake) * share)));
        }
        int bonus = counted.Streak >= File.Int("streakFrom") ? File.Int("streakBonus") : 0;
        return new(before, Gain(counted, TrophyOdds.Gain(own, other, Stake) + bonus), bonus);
    }

    /// <summary>Where a person begins the next season: in placement, with a share of the trophies.</summary>
    public Standing StartOver(Standing last) => new(last.Id, (int)(last.Trophies * File.Number("keptShare")));

    private Standing Count(Standing it, bool won) => it with
    {
        Wins = it.Wins + (won ? 1 : 0),
        Battles = it.Battles + 1,
        LeagueBattles = it.LeagueBattles + 1,
        Streak = won ? it.Streak + 1 : 0,
        BestStreak = Math.Max(it.BestStreak, won ? it.Streak + 1 : 0),
        UpdatedAt = time.GetUtcNow(),
    };

    private Standing Place(Standing it, bool won)
    {
        it = it with { Trophies = it.Trophies + (won ? File.Int("placementWin") : 0) };
        return it.Series.Length < SeriesLength ? it : it.In(progression.RankOf(it.Trophies).Level);
    }

    private Standing DecideSeries(Standing it) =>
        it.SeriesWins > SeriesLength / 2 ? it.In(it.Rank + 1)
        : it.Series.Length - it.SeriesWins > SeriesLength / 2
            ? it with { State = Normal, Trophies = Goal(it.Rank) - File.Int("setback") }
        : it;

    private Standing Gain(Standing it, int trophies)
    {
        it = it with { Trophies = it.Trophies + trophies };
        return Goal(it.Rank) is > 0 and var goal && it.Trophies >= goal ? it with { State = InRiseRank, Series = "" } : it;
    }

    private Standing Lose(Standing it, int trophies)
    {
        it = it with { Trophies = Math.Max(0, it.Trophies - trophies) };
        var held = progression.RankOf(it.Trophies + File.Int("grace")).Level;
        bool keepsThrone = it.Rank == PlayerRankLevel.King && held == PlayerRankLevel.Master;
        return held < it.Rank && !keepsThrone ? it.In(held) : it;
    }
}
