/*
 * Connects drafts to matchmaking, to the leaderboards and to the end of battles. The constructor
 * registers a match mode with two callbacks: SeatOf seats the caller with the deck of the stored
 * run, and RobotFor makes an opponent graded by the same run's wins. When a battle is settled or
 * called off, the handlers find the run again by player and deck id, let DraftRules.After work out
 * its new state and save it through DraftRuns.
 */
namespace Arvenhold.LocalServer;

/// <summary>Seats a run's deck against another drafted one, and books the result.</summary>
[Module]
public sealed class DraftBattles
{
    /// <summary>Clients go back to the draft's screen on this.</summary>
    private const string WrongStep = "Wrong Construction Step";

    private readonly DraftRuns _runs;
    private readonly DraftRules _rules;
    private readonly DraftOffers _offers;
    private readonly Peoples _peoples;
    private readonly Dice _dice;
    private readonly MailModule _mail;

    public DraftBattles(
        DraftRuns runs, DraftRules rules, DraftOffers offers, Players players, Peoples peoples, Robots robots,
        BattleContent content, Dice dice, MatchMaking matches, LeaderboardModule leaderboards, MailModule mail)
    {
        _runs = runs;
        _rules = rules;
        _offers = offers;
        _peoples = peoples;
        _dice = dice;
        _mail = mail;
        // SeatOf and RobotFor are local functions, so they keep hold of the constructor's players,
        // robots and content, which have no fields of their own.
        matches.Offer(BattleMode.ConstructionOneToOne, new MatchMode(SeatOf, RobotFor));
        leaderboards.Offer("draft", () => runs.BestRuns());

        Seat SeatOf(Call call, StageBattle battle)
        {
            var player = players.Of(call);
            // A run that is still picking cards, or that waits for its prize, gets no seat.
            if (runs.Current(player.Id) is not { Step: DraftStep.InGame } run)
                throw new Refusal(WrongStep);
            var deck = DeckOf(run.Id, run.Race, run.SkillId, run.FlagId, run.Cards);
            return WithRecord(Seat.Of(player, deck, rules.Over(content.Rules(battle.Rule))), run.Wins, run.Streak);
        }

        Seat RobotFor(Seat seat)
        {
            // Without a current run the robot is graded as for 0 wins.
            int wins = runs.Current(seat.Pid)?.Wins ?? 0;
            var robot = robots.Pick(rules.GradeAt(wins));
            // The robot shows the player's number of wins and a random streak from 0 up to that
            // number, since the upper bound of Next is exclusive: with 3 wins the streak is 0 to
            // 3, never more than the wins.
            return WithRecord(Seat.Of(robot with { Deck = DraftFor(robot.Grade) }, seat.Rules), wins, dice.Next(wins + 1));
        }
    }

    /// <summary>A robot's deck, of any people.</summary>
    public Deck DraftFor(RobotGrade grade)
    {
        var people = _dice.OneOf(_peoples.All);
        // Deck id 0 matches no stored run, because the table's ids start at 1, so a robot's result
        // is booked for nobody.
        return DeckOf(0, people.Race, _dice.OneOf(people.Skills).Id, people.FlagId, _offers.DraftFor(grade));
    }

    private static Seat WithRecord(Seat seat, int wins, int streak) =>
        seat with { Extras = new() { ["winPoint"] = wins, ["winStreak"] = streak } };

    /// <param name="runId">As the deck's id, it tells later for which run the battle counts.</param>
    private Deck DeckOf(int runId, CardRace race, int skillId, int flagId, IEnumerable<CardDefinition> cards) =>
        new(runId, _rules.DeckRule, _rules.File.LocalText("deckName"), race, skillId, flagId,
            [.. cards.OrderBy(card => card.Cost)]);

    /// <summary>
    /// Adds the run's new state to the entry of each seat whose run took the result; other seats'
    /// entries stay as they are. A result that is neither victory nor defeat leaves the counts
    /// alone but still fills the entry.
    /// </summary>
    [On]
    private void Book(BattleSettled battle)
    {
        if (battle.Room.Plan.Mode != BattleMode.ConstructionOneToOne)
            return;
        foreach (var (seat, result, _, entry) in battle.Outcomes)
        {
            if (Book(seat, result) is not { } run)
                continue;
            entry["getWinPoint"] = result == BattleResult.Victory ? "1" : "0";
            entry["failedCount"] = run.Losses;
            entry["matchModel"] = (int)run.League;
        }
    }

    /// <summary>Or closing the game would undo every defeat. Nobody is there to see it, so a letter tells of it.</summary>
    private void BookDesertion(BattleRoom room)
    {
        // A battle called off before its first second was fought costs nothing.
        if (room is not { Plan.Mode: BattleMode.ConstructionOneToOne, SecondsFought: > 0 })
            return;
        foreach (var seat in room.Plan.Seats.Where(seat => seat.Uid != null))
        {
            // The letter goes out only when a defeat was really booked, not when the run had ended
            // or changed meanwhile.
            if (Book(seat, BattleResult.Fail) != null)
                _mail.Send(seat.Pid, "draftDeserted");
        }
    }

    /// <summary>
    /// Null when the player's current run is not in its battles or is not the one this deck came
    /// from. A run leaves InGame with its last win or defeat, so later results no longer count.
    /// </summary>
    private DraftRun? Book(Seat seat, BattleResult result) =>
        _runs.Current(seat.Pid) is { Step: DraftStep.InGame } run && run.Id == seat.Deck.Id
            ? _runs.Save(_rules.After(run, result))
            : null;

    [On]
    private void Hear(BattleCalledOff battle) => BookDesertion(battle.Room);
}
