using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>How a whole battle went in which a robot played the player's hand against another.</summary>
/// <param name="FirstClash">The seconds until the first blow of one side at the other.</param>
/// <param name="Plays">Every card in the order of play, with its second and place.</param>
/// <param name="Bombs">Those that the loser's empty pile gave.</param>
public sealed record RobotBattle(
    Deck Ours, Deck Theirs, bool IsWon, float Seconds, float FirstClash, int Bombs,
    IReadOnlyList<(float Second, int Card, Vector3 At)> Plays)
{
    /// <summary>A battle that lasts longer than this would never end.</summary>
    private const double LongestSeconds = 1200;

    /// <summary>Fights in the running world, with a random one of the recommended decks. The local player must be logged in.</summary>
    public static RobotBattle Fight(RobotGrade grade, GameServer server, Pilot pilot)
    {
        var deck = server.Get<Dice>().OneOf(server.Get<RecommendedDecks>().All).Deck;
        var sparring = new Sparring
        {
            Robot = grade,
            Change = plan => plan with { Seats = [plan.Seats[0] with { Deck = deck }, plan.Seats[1]] },
        };
        var room = sparring.Open(server);
        pilot.Until("the fight", () => BattleFieldController.inst is { IsFighting: true });

        float start = Clock.Time;
        float? clash = null;
        var plays = new List<(float, int, Vector3)>();
        var (us, them, ourBoss) = (Sparring.Us, Sparring.Them, ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        BattlePlayerCtrl.UsedCard += (_, card) => plays.Add((Clock.Time - start, card.CardId, card.BornPos));
        ArmyBaseController.ArmyDamaged += (victim, attacker, _, kind) =>
            clash ??= kind == DamageType.AttackDamage && victim.Pid != attacker?.pid ? Clock.Time - start : null;
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        if (!World.Current.RunUntil(() => BattleFieldController.inst!.IsBattleCompleted, LongestSeconds))
            throw new PilotException("The battle does not end.");

        var (isWon, seconds) = (!ourBoss.IsDead, Clock.Time - start);
        pilot.Until("the settlement", () => room.IsOver);
        return new RobotBattle(deck, room.Plan.Seats[1].Deck, isWon, seconds, clash ?? seconds, (isWon ? them : us).BoomCount, plays);
    }
}
