namespace Arvenhold.LocalServer;

/// <summary>Writes to whoever was away as a battle ended what became of it. Nothing comes with the letter: all has been paid.</summary>
[Module]
public sealed class MissedResults(MailModule mail, Rewards rewards)
{
    private readonly Node _words = Content.Load("social/missed-results.json");

    [On]
    private void Hear(ResultMissed missed) => mail.Send(missed.Outcome.Seat.Pid, missed.Outcome.Result switch
    {
        BattleResult.Victory => "battleWon",
        BattleResult.Fail => "battleLost",
        _ => "battleDrawn",
    }, LocalText.Of(language => Reckoning(Node.OfRequest(missed.Outcome.Entry), language)));

    /// <summary>A deserted draft battle is a defeat, of which the draft itself writes.</summary>
    [On]
    private void Hear(BattleCalledOff calledOff)
    {
        if (calledOff.Room is not { CanBeRejoined: true, SecondsFought: > 0, Plan.Mode: not BattleMode.ConstructionOneToOne } room)
            return;
        foreach (var seat in room.Plan.Seats.Where(seat => seat.Uid != null))
            mail.Send(seat.Pid, "battleCalledOff");
    }

    /// <summary>Empty for a battle that has brought nothing.</summary>
    private string Reckoning(Node entry, Language language)
    {
        int trophies = entry.Int("addTrophy", 0) + entry.Int("winStreakTrophy", 0);
        List<string> lines =
        [
            .. from list in new[] { "output", "otherRes" }
               where entry.Has(list)
               from won in entry[list].Items
               where !won.Bool("isLock", false)
               select rewards.Caption(new Reward(won["resType"].AsEnum<ResType>(), won.Int("resNum"), won.Int("id")), language),
        ];
        Add("experience", entry.Int("addExp", 0));
        Add(trophies > 0 ? "trophiesWon" : "trophiesLost", Math.Abs(trophies));
        return lines.Count == 0 ? "" : string.Format(Word("booked"), string.Join(Word("between"), lines));

        void Add(string word, int count)
        {
            if (count > 0)
                lines.Add(Rewards.Times(Word(word), count, language));
        }

        string Word(string key) => _words.LocalText(key)[language];
    }
}
