namespace Arvenhold.LocalServer;

/// <summary>Players below that rank are advised to gain some before they try.</summary>
public sealed record StageWarning(int RankLevel, LocalText Text);

/// <summary>
/// A battle that is laid out beforehand: who is fought where, what happens on the way, and what its stars ask for.
/// </summary>
/// <param name="Spoils">A win pays one of these.</param>
public sealed record Encounter(
    string Id, LocalText Name, LocalText Description, StageWarning? Warning, Arena Arena, Seat Foe, Muster Ours,
    IReadOnlyList<MessageMap> Script, IReadOnlyList<StarGoal> Stars, IReadOnlyList<Reward> Spoils)
{
    /// <summary>The player's side has the rules of any battle.</summary>
    public const string PlayersRules = "1";

    public BattlePlan PlanFor(Seat player, BattleMode mode) => BattlePlan.Duel(
        mode, Id, Arena, player with { Camp = Ours.Camp, Reserve = Ours.Reserve, Deck = WithoutGuests(player.Deck) }, Foe)
        with { Events = Script };

    /// <summary>Whoever is there in person is not among the cards as well.</summary>
    private Deck WithoutGuests(Deck deck) =>
        deck with { Cards = [.. deck.Cards.Where(card => !Ours.Heroes.Contains(card.PlainId))] };
}
