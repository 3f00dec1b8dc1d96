/*
 * Turns what a client reports of a stage battle into stars and spoils. NoteDeeds keeps the report
 * on the room as a Performance; Settle later measures the encounter's goals against it, records
 * the win and grants the rewards. The deeds must therefore arrive before the battle is settled:
 * without them only a goal that asks for the win alone is met.
 */
namespace Arvenhold.LocalServer;

/// <summary>Gives a won story battle its stars and spoils.</summary>
[Module]
public sealed class StoryWins(
    Encounters encounters, StageStars stars, Robbers robbers, CardCatalogue catalogue, Rewards rewards, Dice dice)
{
    private const int MostPlaysOfOneCard = 100;

    [On]
    private void NoteDeeds(BattleDeedsReported report)
    {
        var (room, deeds) = (report.Room, report.Deeds);
        if (room.Plan.Mode != BattleMode.Stage)
            return;
        // A card used three times appears three times, since goals such as MostCards count plays.
        // Keys that are no number or name no card are dropped.
        var played =
            from uses in deeds["cardUsedTimes"].Entries
            let card = int.TryParse(uses.Key, out int id) ? catalogue.Find(id) : null
            where card != null
            from use in Enumerable.Range(0, uses.AsInt(0, MostPlaysOfOneCard))
            select card;
        int fullLife = room.Commanders.First(commander => commander.Seat == report.Seat).Camp[0].Card.Card.Life;
        // Only the first report counts. Whole division rounds the life down: 29 of 30 gives 96
        // percent.
        room.Performance ??= new Performance(
            room.SecondsFought, 100 * Math.Clamp(deeds.Int("bossHp", 0), 0, fullLife) / fullLife, [.. played],
            deeds["killedEnemyCount"].Entries.Sum(kills => kills.AsInt(0, short.MaxValue)),
            deeds.Int("useRaceSkillCount", 0) > 0);
    }

    [On]
    private void Settle(BattleSettled battle)
    {
        var room = battle.Room;
        if (room.Plan.Mode != BattleMode.Stage || encounters.Find(room.Plan.StageBattleId) is not { } encounter
            || encounters.OfHall.Contains(encounter) || battle.Outcomes is not [{ Result: BattleResult.Victory } outcome])
            return;

        var met = encounter.Stars.Where(goal => goal.IsMetBy(room.Performance)).ToList();

        // Clients light the first so many.
        outcome.Entry["starInfo"] = new MessageMap
        {
            ["starNum"] = met.Count,
            ["descStrArr"] = met.Union(encounter.Stars).Select(object? (goal) => goal.Text[outcome.Language]).ToList(),
        };

        string pid = outcome.Seat.Pid;
        // Noted before the stars are read below, so that the keys given to the robbers include
        // this battle.
        stars.Note(pid, encounter.Id, met.Count, room.SecondsFought);
        List<Reward> spoils = encounter.Spoils.Count > 0 ? [dice.OneOf(encounter.Spoils)] : [];
        if (robbers.NoteWin(pid, encounter.Id, stars.Of(pid).Keys))
            spoils.AddRange(robbers.Bounty);
        outcome.Add("output", rewards.Grant(pid, spoils, outcome.Language));
    }
}
