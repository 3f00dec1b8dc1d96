namespace Arvenhold.LocalServer;

/// <summary>An entrant's decks and registered cards, as the editor and the rooms need them.</summary>
public sealed class TournamentDecks(
    TournamentSeasons seasons, Entrants entrants, Players players, Peoples peoples, CardRecords records, Refusals refusals)
{
    /// <summary>The caller in this season. Refuses one whose sign-up is not complete.</summary>
    public Entrant EntrantOf(Call call) => entrants.Find(seasons.Current.Id, players.Of(call).Id) is { IsSignedUp: true } entrant
        ? entrant
        : throw refusals.Refuse(call, "notInTournament");

    public Deck DeckOf(Entrant owner, int deckId) =>
        entrants.DecksOf(owner.Season, owner.Pid).Find(deck => deck.Id == deckId) ?? throw new Refusal(Decks.NoSuchDeck);

    /// <summary>Each card once, with the number of its copies.</summary>
    public List<object?> CardRecords(string pid, IEnumerable<CardDefinition> copies, Language language) =>
    [
        .. copies.CountBy(card => card).Select(entry => new MessageMap(records.Of(entry.Key, pid, CardDetail.Simple, language))
        {
            ["count"] = entry.Value, ["isNew"] = false,
        }),
    ];

    /// <summary>One of the caller's decks with all that the editor needs.</summary>
    public MessageMap ForEditor(Call call, int deckId)
    {
        var entrant = EntrantOf(call);
        var deck = DeckOf(entrant, deckId);
        return new()
        {
            ["corpInfo"] = deck.ToMessage(entrant.Pid, call.Language),
            ["raceInfo"] = peoples.ToMessage(players.Of(call), call.Language, first: deck.Race),
            ["ruleData"] = deck.Rule.ToMessage(call.Language),
            ["allCardsData"] = CardRecords(entrant.Pid, entrant.Cards, call.Language),
            ["corpCardsData"] = CardRecords(entrant.Pid, deck.Cards, call.Language),
        };
    }
}
