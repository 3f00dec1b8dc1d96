using System.Runtime.CompilerServices;

namespace Arvenhold.LocalServer;

/// <summary>Opens the story's battles, and gives a win its stars and spoils.</summary>
[Module]
public sealed class StoryBattles
{
    private const int MostPlaysOfOneCard = 100;

    private readonly ConditionalWeakTable<BattleRoom, Performance> _performances = [];
    private readonly Encounters _encounters;
    private readonly StageStars _stars;
    private readonly Robbers _robbers;
    private readonly CardCatalogue _catalogue;
    private readonly Rewards _rewards;
    private readonly Dice _dice;

    public StoryBattles(
        MatchMaking matches, Encounters encounters, StoryProgress progress, StageStars stars, Robbers robbers,
        StageBattles stageBattles, OwnDecks ownDecks, Players players, CardCatalogue catalogue, Rewards rewards,
        Refusals refusals, Legends legends, HallBattles hall, Dice dice)
    {
        _encounters = encounters;
        _stars = stars;
        _robbers = robbers;
        _catalogue = catalogue;
        _rewards = rewards;
        _dice = dice;
        matches.OfferStages(BattleMode.Stage, Plan);

        BattlePlan Plan(Call call)
        {
            var (pid, id) = (players.Of(call).Id, Robbers.BattleOf(call.Data.Text("stagebattleId")));
            if (legends.Find(id) is { IsForTwo: false } legend)
                return hall.Plan(legend, [pid], call.Language);
            return progress.Of(pid).MayFight(id)
                ? EncounterFor(pid, id).PlanFor(ownDecks.SeatOf(call, stageBattles.Find(id)!), BattleMode.Stage)
                : throw refusals.Refuse(call, "battleClosed");
        }
    }

    /// <summary>Where the robber has moved in, the same army fights under her name.</summary>
    private Encounter EncounterFor(string pid, string id)
    {
        var encounter = _encounters.Find(id)!;
        return _robbers.Holds(pid, id)
            ? encounter with { Foe = encounter.Foe with { Name = _robbers.Who.Name, FaceId = _robbers.FaceId } }
            : encounter;
    }

    [On]
    private void NoteDeeds(BattleDeedsReported report)
    {
        var (room, deeds) = (report.Room, report.Deeds);
        if (room.Plan.Mode != BattleMode.Stage)
            return;
        var played =
            from uses in deeds["cardUsedTimes"].Entries
            let card = int.TryParse(uses.Key, out int id) ? _catalogue.Find(id) : null
            where card != null
            from use in Enumerable.Range(0, uses.AsInt(0, MostPlaysOfOneCard))
            select card;
        int fullLife = room.Commanders.First(commander => commander.Seat == report.Seat).Camp[0].Card.Card.Life;
        _performances.AddOrUpdate(room, new Performance(
            room.SecondsFought, 100 * Math.Clamp(deeds.Int("bossHp", 0), 0, fullLife) / fullLife, [.. played],
            deeds["killedEnemyCount"].Entries.Sum(kills => kills.AsInt(0, short.MaxValue)),
            deeds.Int("useRaceSkillCount", 0) > 0));
    }

    [On]
    private void Settle(BattleSettled battle)
    {
        var room = battle.Room;
        if (room.Plan.Mode != BattleMode.Stage || _encounters.Find(room.Plan.StageBattleId) is not { } encounter
            || _encounters.OfHall.Contains(encounter) || battle.Outcomes is not [{ Result: BattleResult.Victory } outcome])
            return;

        _performances.TryGetValue(room, out var performance);
        var met = encounter.Stars.Where(goal => goal.IsMetBy(performance)).ToList();

        // Clients light the first so many.
        outcome.Entry["starInfo"] = new MessageMap
        {
            ["starNum"] = met.Count,
            ["descStrArr"] = met.Union(encounter.Stars).Select(object? (goal) => goal.Text[outcome.Language]).ToList(),
        };

        string pid = outcome.Seat.Pid;
        _stars.Note(pid, encounter.Id, met.Count, room.SecondsFought);
        List<Reward> spoils = encounter.Spoils.Count > 0 ? [_dice.OneOf(encounter.Spoils)] : [];
        if (_robbers.NoteWin(pid, encounter.Id, _stars.Of(pid).Keys))
            spoils.AddRange(_robbers.Bounty);
        outcome.Add("output", _rewards.Grant(pid, spoils, outcome.Language));
    }
}
