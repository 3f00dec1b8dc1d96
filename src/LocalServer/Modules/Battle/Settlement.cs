namespace Arvenhold.LocalServer;

/// <summary>How a battle ended for one person.</summary>
/// <param name="Entry">That person's part of the settlement push. A listener adds what its feature shows on the result pages.</param>
public sealed record Outcome(Seat Seat, BattleResult Result, Language Language, MessageMap Entry)
{
    /// <summary>What this person may know of the winnings of those who fought at their side.</summary>
    public List<MessageMap> OfAllies { get; } = [];

    /// <summary>Appends to one of the entry's lists, such as "output" or "achieveInfo".</summary>
    public void Add(string key, List<object?> items)
    {
        if (items.Count > 0)
            Entry[key] = (List<object?>)[.. Entry.GetValueOrDefault(key) as List<object?> ?? [], .. items];
    }
}

/// <summary>Raised once for each battle that was fought to its end, after gold and experience are paid.</summary>
/// <param name="Winner"><see cref="BattleTeam.None"/> for a draw.</param>
/// <param name="Score">How good it was to watch, as its client judged.</param>
public sealed record BattleSettled(BattleRoom Room, BattleTeam Winner, int Score, IReadOnlyList<Outcome> Outcomes);

/// <summary>Raised after <see cref="BattleSettled"/> for each person who was away by then, and is told nothing of the result.</summary>
public sealed record ResultMissed(Outcome Outcome);

/// <summary>Pays for a battle, lets the other features have their say, and tells the people in it.</summary>
public sealed class Settlement(
    BattleContent content, Players players, Levels levels, Rewards rewards, Achievements achievements, StageStars stars,
    Sessions sessions, Events events)
{
    internal void Settle(BattleRoom room, BattleTeam winner, int score)
    {
        List<Outcome> outcomes = [.. room.Plan.Seats.Where(seat => seat.Uid != null).Select(seat => Pay(room, seat, winner))];
        events.Raise(new BattleSettled(room, winner, score, outcomes));

        // What one has won is no business of the other side.
        foreach (var commander in room.Commanders.Where(commander => commander.Seat.Uid != null))
        {
            var outcome = outcomes.First(outcome => outcome.Seat == commander.Seat);
            commander.Outcome = outcome;
            commander.MayHaveMissedResult = !commander.IsPresent;
            if (commander.IsPresent)
                Tell(outcome);
            else
                events.Raise(new ResultMissed(outcome));
        }
    }

    /// <summary>By now all deeds and trophies are counted, and all prizes paid, that may have reached something.</summary>
    internal void Tell(Outcome outcome)
    {
        outcome.Add("achieveInfo", achievements.Review(outcome.Seat.Pid, outcome.Language));
        sessions.Find(outcome.Seat.Uid!)?.Push("BROADCAST_SETTLEMENT", (List<object?>)[outcome.Entry, .. outcome.OfAllies]);
    }

    private Outcome Pay(BattleRoom room, Seat seat, BattleTeam winner)
    {
        var result = winner == BattleTeam.None ? BattleResult.Draw : winner == seat.Team
            ? BattleResult.Victory : BattleResult.Fail;
        var (gold, experience) = PayOf(room, seat.Pid, result);
        var player = players.Find(seat.Pid)!;
        if (result == BattleResult.Victory)
            players.Save(player with { Wins = player.Wins + 1 });
        var language = sessions.Find(seat.Uid!)?.Language ?? Language.en;
        return new Outcome(seat, result, language, new MessageMap(levels.Gain(seat.Pid, experience))
        {
            ["pid"] = seat.Pid,
            ["result"] = (int)result,
            ["output"] = rewards.Grant(seat.Pid, gold > 0 ? [new Reward(ResType.Gold, gold)] : [], language),
        });
    }

    private (int Gold, int Experience) PayOf(BattleRoom room, string pid, BattleResult result)
    {
        var pay = content.File["pay"][room.Plan.PaysLike.ToString()];
        double share = result switch
        {
            BattleResult.Victory => 1,
            BattleResult.Fail when room.Plan.Mode == BattleMode.Stage => 0, // Its result page shows no pay.
            _ => room.SecondsFought < content.File.Int("unpaidSeconds") ? 0 : content.File.Number("losersShare"),
        };
        int experience = pay.Int("experience", 0);
        if (result == BattleResult.Victory && stars.Of(pid).ContainsKey(room.Plan.StageBattleId))
            experience = pay.Int("experienceAgain", experience);
        return ((int)(pay.Int("gold", 0) * share), (int)(experience * share));
    }
}
