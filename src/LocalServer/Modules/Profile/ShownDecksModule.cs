namespace Arvenhold.LocalServer;

/// <summary>The decks on a profile. The cards of a hidden one never leave the server for anybody but its owner.</summary>
[Module("main.logic_player_information")]
public sealed class ShownDecksModule
{
    private readonly Database _db;
    private readonly Players _players;
    private readonly Commanders _commanders;
    private readonly CardRecords _records;
    private readonly CardDefinition _standIn;

    public ShownDecksModule(Database db, Players players, Commanders commanders, CardRecords records, CardCatalogue catalogue)
    {
        (_db, _players, _commanders, _records) = (db, players, commanders, records);
        _standIn = catalogue.All.First(card => card.IsCollectible);
        db.Migrate("hidden_decks", "CREATE TABLE hidden_decks (pid TEXT, deck INTEGER, PRIMARY KEY (pid, deck))");
    }

    [Route("on_enterCorpPage")]
    public MessageMap Enter(Call call)
    {
        var owner = OwnerIn(call);
        var decks = _commanders.DecksOf(owner.Id);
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
        var owner = _players.Of(call);
        int deck = DeckIn(call, owner).Id;
        if (call.Data.Bool("isHide"))
            _db.Execute($"INSERT OR IGNORE INTO hidden_decks VALUES ({owner.Id}, {deck})");
        else
            _db.Execute($"DELETE FROM hidden_decks WHERE pid = {owner.Id} AND deck = {deck}");
        return "ok";
    }

    public bool IsHiddenFrom(Call call, PlayerRecord owner, Deck deck) => owner.Uid != call.Uid && IsHidden(owner, deck);

    private PlayerRecord OwnerIn(Call call) => _commanders.Get(call.Data.Text("currentPlayerId"), call.Language);

    private Deck DeckIn(Call call, PlayerRecord owner) =>
        _commanders.DecksOf(owner.Id).FirstOrDefault(deck => deck.Id == call.Data.Int("corpId"))
        ?? throw new Refusal(Decks.NoSuchDeck);

    private bool IsHidden(PlayerRecord owner, Deck deck) =>
        _db.Scalar<long>($"SELECT COUNT(*) FROM hidden_decks WHERE pid = {owner.Id} AND deck = {deck.Id}") > 0;

    private List<object?> CardsOf(Deck deck, PlayerRecord owner, Call call)
    {
        bool isFaceDown = IsHiddenFrom(call, owner, deck);
        return
        [
            .. deck.Entries.Select(entry =>
                new MessageMap(_records.Of(isFaceDown ? _standIn : entry.Card, owner.Id, CardDetail.Simple, call.Language))
                {
                    ["count"] = isFaceDown ? 1 : entry.Copies,
                }),
        ];
    }
}
