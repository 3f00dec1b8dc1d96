namespace Arvenhold.LocalServer;

/// <summary>The battle that is shown from the login screen. Both decks are the server's own, and it pays nothing.</summary>
[Module]
public sealed class Exhibition
{
    public Exhibition(MatchMaking matches, Encounters encounters, RecommendedDecks decks, BattleContent content, Players players)
    {
        var switches = Content.Load("config.json");
        var (battleId, deckId) = (switches["StageIdForBattleShow"], switches["SelfCorpsIdForBattleShow"]);
        var encounter = encounters.Find(battleId.AsText()) ?? throw battleId.Error("names no battle");
        var deck = decks.All.FirstOrDefault(each => each.Deck.Id == deckId.AsInt())?.Deck ?? throw deckId.Error("names no deck");
        matches.OfferStages(BattleMode.ExhibitionMatch, call =>
            encounter.PlanFor(Seat.Of(players.Of(call), deck, content.Rules(Encounter.PlayersRules)), BattleMode.ExhibitionMatch));
    }
}
