/*
 * Runs the timed choice of decks before a battle, keeping its state in the room's Turns and in
 * flags on the seats. Begin clears the flags and lays out the schedule, Choose and Confirm act on
 * one seat, and LetRobotPick calls both for a robot. No timer lives here: Bouts looks once a
 * second and opens the battle when the schedule has run out. Choose and Confirm do not check whose
 * turn it is, so the request handlers ask IsTurnOf first.
 */
namespace Arvenhold.LocalServer;

/// <summary>The choice of decks before a battle. The players have one turn each, which a confirmation cuts short.</summary>
public sealed class Picking(TournamentSeasons seasons, TournamentRules rules, Entrants entrants, Dice dice)
{
    /// <summary>A client's clock ticks once a second and is not exactly the server's.</summary>
    public const int Slack = 3;

    private const int RobotChoosesAfter = 2, RobotConfirmsAfter = 4;

    private long Now => seasons.Now;

    /// <summary>The main player picks first, but for the second battle.</summary>
    public void Begin(Bout bout, Pairing pairing)
    {
        foreach (var seat in bout.Seats)
            seat.HasChosen = seat.HasConfirmed = seat.WantsBattle = false;
        // The number is one more than the battles recorded, so Friend starts when exactly one has
        // been fought, and Main starts the first and the third.
        string first = BattleNumber(pairing) == 2 ? pairing.Friend : pairing.Main;
        bout.Turns = From(first, Now + rules.Seconds("pick")) with { BeganAt = Now };
        foreach (var seat in bout.Seats)
            Announce(bout, pairing, seat);
    }

    /// <summary>Tells a player how the picking stands.</summary>
    public void Announce(Bout bout, Pairing pairing, BoutSeat seat)
    {
        if (bout.Turns is { } turns)
            bout.Tell(seat, KGChatMsgType.WaitingBattle, BattleNumber(pairing), turns.FirstEnds, turns.SecondEnds,
                turns.BattleBegins);
    }

    /// <summary>
    /// The slack widens the turn at both ends: a turn from 1000 to 1030 admits requests from 997 to
    /// 1033. A confirmed seat has no turn left.
    /// </summary>
    public bool IsTurnOf(Bout bout, BoutSeat seat) => bout.Turns is { } turns && !seat.HasConfirmed
        && Now >= turns.BeginningOf(seat.Pid) - Slack && Now <= turns.EndOf(seat.Pid) + Slack;

    public void Choose(Bout bout, BoutSeat seat, int deckId)
    {
        seat.DeckId = deckId;
        seat.HasChosen = true;
        bout.TellOf(seat, KGChatMsgType.SelectedCorp, ValueText.Of(deckId), seat.Pid);
    }

    public void Confirm(Bout bout, BoutSeat seat)
    {
        var turns = bout.Turns!;
        // The slack lets a request come early or late, and the clamp keeps that from stretching a
        // turn: with an end of 1030, confirming at 1032 counts as 1030.
        long end = Math.Clamp(Now, turns.BeginningOf(seat.Pid), turns.EndOf(seat.Pid));
        seat.HasConfirmed = true;
        // The first player's confirmation moves the other's whole turn forward, and the second's
        // moves only the countdown. From makes new Turns, so BeganAt must be carried over.
        bout.Turns = turns = seat.Pid == turns.First
            ? From(turns.First, end) with { BeganAt = turns.BeganAt }
            : turns with { SecondEnds = end, BattleBegins = end + rules.Seconds("countdown") };
        bout.TellPlayers(KGChatMsgType.ComfirmCorp, seat.Pid, turns.FirstEnds, turns.SecondEnds, turns.BattleBegins);
    }

    public void LetRobotPick(Bout bout, Pairing pairing)
    {
        if (bout.Seats.FirstOrDefault(seat => seat is { IsRobot: true, HasConfirmed: false }) is not { } robot)
            return;
        // Negative until the robot's turn begins, so neither step below can happen early. If a
        // look comes late, both happen at once, the choice first.
        long thought = Now - bout.Turns!.BeginningOf(robot.Pid);
        if (thought >= RobotChoosesAfter && !robot.HasChosen)
            Choose(bout, robot, dice.OneOf(entrants.DecksOf(pairing.Season, robot.Pid)).Id);
        if (thought >= RobotConfirmsAfter)
            Confirm(bout, robot);
    }

    private static int BattleNumber(Pairing pairing) => pairing.BattleIds.Count + 1;

    /// <summary>
    /// Each end is counted from the one before. With 30 seconds to pick and a countdown of 5, a
    /// firstEnds of 1030 gives 1060 for the second turn and 1065 for the battle.
    /// </summary>
    private Turns From(string first, long firstEnds)
    {
        long secondEnds = firstEnds + rules.Seconds("pick");
        return new(first, firstEnds, secondEnds, secondEnds + rules.Seconds("countdown"));
    }
}
