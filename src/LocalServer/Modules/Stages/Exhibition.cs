namespace Arvenhold.LocalServer;

/// <summary>The battle that is shown from the login screen. Both decks are the server's own, and it pays nothing.</summary>
[Module]
public sealed class Exhibition
{
    private const int CardHint = 999;

    public Exhibition(
        MatchMaking matches, Encounters encounters, RecommendedDecks decks, BattleContent content, Players players, Guides guides)
    {
        var switches = Content.Load("config.json");
        var (battleId, deckId) = (switches["StageIdForBattleShow"], switches["SelfCorpsIdForBattleShow"]);
        var encounter = encounters.Find(battleId.AsText()) ?? throw battleId.Error("names no battle");
        var deck = decks.All.FirstOrDefault(each => each.Deck.Id == deckId.AsInt())?.Deck ?? throw deckId.Error("names no deck");
        matches.OfferStages(BattleMode.ExhibitionMatch, call =>
        {
            var viewer = players.Of(call);
            guides.Give(viewer.Id, [guides.Find(CardHint)!]);
            return encounter.PlanFor(Seat.Of(viewer, deck, content.Rules(Encounter.PlayersRules)), BattleMode.ExhibitionMatch);
        });
    }
}
