namespace Arvenhold.LocalServer;

/// <summary>The decks on a profile. The cards of a hidden one never leave the server for anybody but its owner.</summary>
[Table("hidden_decks", "CREATE TABLE hidden_decks (pid TEXT, deck INTEGER, PRIMARY KEY (pid, deck))")]
[Module("main.logic_player_information")]
public sealed class ShownDecksModule(
    Database db, Players players, Commanders commanders, CardRecords records, CardCatalogue catalogue)
{
    private readonly CardDefinition _standIn = catalogue.All.First(card => card.IsCollectible);

    [Route("on_enterCorpPage")]
    public MessageMap Enter(Call call)
    {
        var owner = OwnerIn(call);
        var decks = commanders.DecksOf(owner.Id);
        // The selected deck may be missing from the list, which for persons holds only decks of
        // the standard rule. Then the first is taken, and with no decks at all the answer has
        // NoDeck and no cards.
        var selected = decks.FirstOrDefault(deck => deck.Id == owner.SelectedDeckId) ?? decks.FirstOrDefault();
        return new()
        {
            ["corpSimple"] = decks.Select(object? (deck) => new MessageMap
            {
                ["corpId"] = deck.Id, ["flagId"] = ValueText.Of(deck.FlagId), ["race"] = (int)deck.Race,
                ["skill"] = RaceSkills.IdAndLevel(deck.SkillId), ["name"] = deck.Name[call.Language],
                ["isHide"] = IsHidden(owner, deck),
            }).ToList(),
            ["selectedCorpId"] = selected?.Id ?? PlayerRecord.NoDeck,
            ["cardsData"] = selected == null ? [] : CardsOf(selected, owner, call),
        };
    }

    [Route("on_getCorpCardsById")]
    public List<object?> Cards(Call call) => CardsOf(DeckIn(call, OwnerIn(call)), OwnerIn(call), call);

    [Route("on_updateCorpHide")]
    public string Hide(Call call)
    {
        // The owner comes from the call and not from the message, so players can hide only their
        // own decks. DeckIn refuses an id that is not among them.
        var owner = players.Of(call);
        int deck = DeckIn(call, owner).Id;
        if (call.Data.Bool("isHide"))
            db.Execute($"INSERT OR IGNORE INTO hidden_decks VALUES ({owner.Id}, {deck})");
        else
            db.Execute($"DELETE FROM hidden_decks WHERE pid = {owner.Id} AND deck = {deck}");
        return "ok";
    }

    /// <summary>
    /// Hiding does not apply to the owner, who still sees the real cards.
    /// </summary>
    public bool IsHiddenFrom(Call call, PlayerRecord owner, Deck deck) => owner.Uid != call.Uid && IsHidden(owner, deck);

    private PlayerRecord OwnerIn(Call call) => commanders.Get(call.Data.Text("currentPlayerId"), call.Language);

    private Deck DeckIn(Call call, PlayerRecord owner) =>
        commanders.DecksOf(owner.Id).FirstOrDefault(deck => deck.Id == call.Data.Int("corpId"))
        ?? throw new Refusal(Decks.NoSuchDeck);

    private bool IsHidden(PlayerRecord owner, Deck deck) =>
        db.Scalar<long>($"SELECT COUNT(*) FROM hidden_decks WHERE pid = {owner.Id} AND deck = {deck.Id}") > 0;

    private List<object?> CardsOf(Deck deck, PlayerRecord owner, Call call)
    {
        bool isFaceDown = IsHiddenFrom(call, owner, deck);
        return
        [
            .. deck.Entries.Select(entry =>
                new MessageMap(records.Of(isFaceDown ? _standIn : entry.Card, owner.Id, CardDetail.Simple, call.Language))
                {
                    ["count"] = isFaceDown ? 1 : entry.Copies,
                }),
        ];
    }
}
