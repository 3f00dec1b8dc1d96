namespace Arvenhold.LocalServer;

/// <summary>
/// The prizes for a run of wins and for a rank reached. Each is won once a season, and the two rows are claimed in order.
/// </summary>
[Table("milestones",
    "CREATE TABLE claimed_milestones (pid TEXT, track INTEGER, goal INTEGER, PRIMARY KEY (pid, track, goal))")]
[Module("main.logic_pvpmain_award")]
public sealed class Milestones
{
    /// <summary>The "awardType".</summary>
    private enum Track { Streak = 2, Rank = 3 }

    /// <summary>The "AwardState".</summary>
    private enum Progress { Ahead, Earned, Claimed }

    /// <param name="Goal">Wins in a row, or a rank's level. It is the "awardId" too.</param>
    private sealed record Milestone(Track Track, int Goal, IReadOnlyList<Reward> Prize);

    private readonly Node _content = Content.Load("ranked/milestones.json");
    private readonly Milestone[] _all;
    private readonly Database _db;
    private readonly Players _players;
    private readonly Standings _standings;
    private readonly Progression _progression;
    private readonly Rewards _rewards;
    private readonly Refusals _refusals;

    public Milestones(
        Database db, Players players, Standings standings, Progression progression, Rewards rewards, Refusals refusals)
    {
        _db = db;
        _players = players;
        _standings = standings;
        _progression = progression;
        _rewards = rewards;
        _refusals = refusals;
        _all =
        [
            .. _content["streaks"].Items.Select(
                each => new Milestone(Track.Streak, each.Int("wins"), Reward.ListOf(each["prize"]))),
            .. _content["ranks"].Items.Select(each =>
                new Milestone(Track.Rank, (int)each["rank"].AsEnum<PlayerRankLevel>(), Reward.ListOf(each["prize"]))),
        ];
    }

    [Route("on_getSteakWinAward")]
    public MessageMap NextStreak(Call call) => Next(Track.Streak, call);

    [Route("on_getRankLevelAward")]
    public MessageMap NextRank(Call call) => Next(Track.Rank, call);

    [Route("on_getWinAward")]
    public MessageMap Claim(Call call)
    {
        var own = _standings.Of(_players.Of(call).Id);
        var track = call.Data["awardType"].AsEnum<Track>();
        var goal = call.Data.Int("awardId");
        if (Array.Find(_all, each => each.Track == track && each.Goal == goal) is not { } milestone
            || ProgressOf(own, milestone) != Progress.Earned)
            throw _refusals.Refuse(call, "prizeNotEarned");

        _db.Execute($"INSERT INTO claimed_milestones VALUES ({own.Id}, {track}, {goal})");
        return new() { ["resInfo"] = _rewards.Grant(own.Id, milestone.Prize, call.Language) };
    }

    /// <summary>Makes all of them winnable again, and returns the prizes that were earned and not claimed.</summary>
    internal List<Reward> CloseSeason(Standing last)
    {
        List<Reward> left = [.. _all.Where(each => ProgressOf(last, each) == Progress.Earned).SelectMany(each => each.Prize)];
        _db.Execute($"DELETE FROM claimed_milestones WHERE pid = {last.Id}");
        return left;
    }

    private Progress ProgressOf(Standing own, Milestone it) =>
        _db.Scalar<int>($"SELECT 1 FROM claimed_milestones WHERE pid = {own.Id} AND track = {it.Track} AND goal = {it.Goal}") == 1
            ? Progress.Claimed
            : (it.Track == Track.Streak ? own.BestStreak : (int)own.BestRank) >= it.Goal ? Progress.Earned : Progress.Ahead;

    private MessageMap Next(Track track, Call call)
    {
        var own = _standings.Of(_players.Of(call).Id);
        var row = Array.FindAll(_all, each => each.Track == track);
        var next = Array.Find(row, each => ProgressOf(own, each) != Progress.Claimed) ?? row[^1];
        var words = _content["words"][track.ToString()];
        object goal = track == Track.Streak ? next.Goal : _progression[(PlayerRankLevel)next.Goal]!.Name[call.Language];
        return new()
        {
            ["resInfo"] = _rewards.Describe(own.Id, next.Prize, call.Language),
            ["AwardState"] = (int)ProgressOf(own, next),
            ["resId"] = ValueText.Of(next.Prize[0].Id),
            ["awardType"] = (int)track,
            ["awardId"] = ValueText.Of(next.Goal),
            ["awardName"] = words.LocalText("name")[call.Language],
            ["awardDesc"] = CountedWords.Format(words.LocalText("goal")[call.Language], goal),
            ["playerWinStreak"] = ValueText.Of(own.Streak),
            ["boxSteakWinCount"] = ValueText.Of(track == Track.Streak ? next.Goal : 0),
        };
    }
}
