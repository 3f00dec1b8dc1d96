using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>How a whole battle went in which a robot played the player's hand against another.</summary>
/// <param name="FirstClash">The seconds until the first blow of one side at the other.</param>
/// <param name="Plays">Every card in the order of play, with its second and place.</param>
public sealed record RobotBattle(
    Deck Ours, Deck Theirs, bool IsWon, float Seconds, float FirstClash,
    IReadOnlyList<(float Second, bool IsOurs, int Card, Vector3 At)> Plays)
{
    /// <summary>A battle that lasts longer than this would never end.</summary>
    private const double LongestSeconds = 1200;

    /// <summary>
    /// Fights in the running world, with a random one of the recommended decks. The local player must be logged in.
    /// </summary>
    public static RobotBattle Fight(RobotGrade grade, GameServer server, Pilot pilot) =>
        Fight(server.Get<Dice>().OneOf(server.Get<RecommendedDecks>().All).Deck, server.Get<Robots>().Pick(grade), server, pilot);

    /// <summary>Our deck is played as a fair robot plays.</summary>
    /// <param name="deck">Ours.</param>
    /// <param name="robot">Who sits on the other side.</param>
    /// <param name="server">The one to which the local player is logged in.</param>
    /// <param name="pilot">Runs the frames.</param>
    /// <param name="watch">Called in every frame of the fight.</param>
    public static RobotBattle Fight(Deck deck, Robot robot, GameServer server, Pilot pilot, Action? watch = null)
    {
        var sparring = new Sparring
        {
            Robot = robot.Grade,
            Change = plan => BattlePlan.Duel(
                plan.Mode, plan.StageBattleId, plan.Arena, plan.Seats[0] with { Deck = deck },
                Seat.Of(robot, plan.Seats[1].Rules)),
        };
        var room = sparring.Open(server);
        pilot.Until("the fight", () => BattleFieldController.inst is { IsFighting: true });

        float start = Clock.Time;
        float? clash = null;
        var plays = new List<(float, bool, int, Vector3)>();
        var us = Sparring.Us;
        var them = Sparring.Them;
        var isWon = false;
        BattlePlayerCtrl.UsedCard += (player, card) => plays.Add((Clock.Time - start, player == us, card.CardId, card.BornPos));
        ArmyBaseController.ArmyDamaged += (victim, attacker, _, kind) =>
            clash ??= kind == DamageType.AttackDamage && victim.Pid != attacker?.pid ? Clock.Time - start : null;
        BattleFieldEventController.BattleStop += (result, _, _) => isWon = result == BattleResult.Victory;
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        if (!World.Current.RunUntil(IsOver, LongestSeconds))
            throw new PilotException("The battle does not end.");

        float seconds = Clock.Time - start;
        pilot.Until("the settlement", () => room.IsOver);
        return new RobotBattle(deck, robot.Deck, isWon, seconds, clash ?? seconds, plays);

        bool IsOver()
        {
            watch?.Invoke();
            return BattleFieldController.inst!.IsBattleCompleted;
        }
    }
}
