namespace Arvenhold.LocalServer;

/// <summary>Turns battles into deeds.</summary>
[Module]
public sealed class BattleTally(
    Achievements achievements, CardCatalogue catalogue, BattleContent content, Encounters encounters)
{
    private const int QuickSeconds = 120;

    private static readonly Dictionary<BattleMode, Deed> WinByMode = new()
    {
        [BattleMode.OneVsOne] = Deed.RankedWin,
        [BattleMode.MatchOneVsOne] = Deed.CasualWin,
        [BattleMode.ConstructionOneToOne] = Deed.DraftWin,
        [BattleMode.KnockoutGame] = Deed.TournamentWin,
        [BattleMode.Stage] = Deed.StoryWin,
        [BattleMode.GuideTrain] = Deed.LessonWin,
    };

    private readonly int _unpaidSeconds = content.File.Int("unpaidSeconds");

    /// <summary>The exhibition is mostly a robot's work.</summary>
    private static bool Counts(BattleRoom room) => room.Plan.Mode != BattleMode.ExhibitionMatch;

    private IEnumerable<Deed> OfResult(BattleRoom room, Outcome outcome)
    {
        bool hasWon = outcome.Result == BattleResult.Victory;
        if (hasWon || room.SecondsFought >= _unpaidSeconds)
            yield return Deed.Battle;
        if (!hasWon)
            yield break;

        yield return Deed.Win;
        if (encounters.OfHall.Any(legend => legend.Id == room.Plan.StageBattleId))
            yield return Deed.HallWin;
        else if (WinByMode.TryGetValue(room.Plan.Mode, out var ofMode))
            yield return ofMode;
        if (outcome.Seat.Deck.Race is >= CardRace.Terrans and <= CardRace.Thousands and var race)
            yield return Deed.HumansWin + (int)race;
        if (room.SecondsFought <= QuickSeconds && room.Plan.Mode != BattleMode.GuideTrain)
            yield return Deed.QuickWin;
    }

    /// <summary>Only the client knows what happened on the field. It is believed up to what the battle can have held.</summary>
    private (Deed Deed, int Times)[] OfField(BattleDeedsReported report)
    {
        var room = report.Room;
        var pid = report.Seat.Pid;
        var deeds = report.Deeds;
        var plays = deeds["cardUsedTimes"].Entries
            .Select(use => (Card: int.TryParse(use.Key, out int id) ? catalogue.Find(id) : null, Times: use.AsInt()))
            .Where(play => play.Card != null).ToList();
        return
        [
            (Deed.CardPlayed, Capped(plays.Select(play => play.Times), room.MostPlays(pid))),
            (Deed.TroopPlayed, Played(CardType.Pawn)),
            (Deed.HeroPlayed, Played(CardType.Hero)),
            (Deed.SpellPlayed, Played(CardType.Skill)),
            (Deed.UnitDefeated, Capped(deeds["killedEnemyCount"].Entries.Select(kills => kills.AsInt()), room.MostDefeated(pid))),
            (Deed.RaceSkillUsed, Capped([deeds.Int("useRaceSkillCount", 0)], room.MostSkillUses(pid))),
        ];

        int Played(CardType type) =>
            Capped(plays.Where(play => play.Card!.Type == type).Select(play => play.Times), room.MostPlays(pid, type));

        static int Capped(IEnumerable<int> counts, int most) => Math.Min(counts.Sum(count => Math.Clamp(count, 0, most)), most);
    }

    [On]
    private void Hear(BattleSettled battle)
    {
        foreach (var outcome in Counts(battle.Room) ? battle.Outcomes : [])
        {
            foreach (var deed in OfResult(battle.Room, outcome))
                achievements.Note(outcome.Seat.Pid, deed);
        }
    }

    /// <summary>
    /// What they earn is told with the result, in one order. A client that is slower than its opponent's may have that already.
    /// </summary>
    [On]
    private void Hear(BattleDeedsReported report)
    {
        if (!Counts(report.Room))
            return;
        foreach (var (deed, times) in OfField(report).Where(done => done.Times > 0))
            achievements.Note(report.Seat.Pid, deed, times);
        if (report.Room.IsOver)
            report.Reply["achieveInfo"] = achievements.Review(report.Seat.Pid, report.Language);
    }
}
