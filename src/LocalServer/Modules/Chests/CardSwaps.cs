namespace Arvenhold.LocalServer;

/// <summary>What can be done with a chest once it lies open: swapping its cards, and showing it to others.</summary>
[Module("main.logic_lord_token")]
public sealed class CardSwaps
{
    private const int MostShared = 10;

    private readonly Database _db;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Prizes _prizes;
    private readonly Chests _chests;
    private readonly CardCatalogue _catalogue;
    private readonly Achievements _achievements;
    private readonly Refusals _refusals;
    private readonly Dice _dice;

    public CardSwaps(
        Database db, Players players, Rewards rewards, Prizes prizes, Chests chests, CardCatalogue catalogue,
        Achievements achievements, Refusals refusals, Dice dice)
    {
        (_db, _players, _rewards, _prizes, _chests) = (db, players, rewards, prizes, chests);
        (_catalogue, _achievements, _refusals, _dice) = (catalogue, achievements, refusals, dice);
        db.Migrate("open_chests", """
            CREATE TABLE open_chests (pid TEXT PRIMARY KEY, box INTEGER NOT NULL, cards TEXT NOT NULL, swaps INTEGER NOT NULL)
            """);
    }

    /// <summary>Only the cards of a player's latest chest can be swapped.</summary>
    public void Offer(string pid, Haul haul) =>
        Keep(pid, haul.Kind.Id, haul.Items.Where(item => item.Type == ResType.Card).Select(item => item.Id), haul.Kind.Swaps);

    /// <summary>The new card is as rare as the old one, whatever the request says of it, so a swap gains no essence.</summary>
    [Route("on_refreshCard")]
    public MessageMap Swap(Call call)
    {
        string pid = _players.Of(call).Id;
        var (boxId, cards, swaps) = _db.First(
            $"SELECT * FROM open_chests WHERE pid = {pid}",
            row => (row.Int("box"), row.Text("cards").Split(',').Select(int.Parse).ToList(), row.Int("swaps")));
        int place = swaps > 0 && boxId == call.Data.Int("boxId") ? cards.IndexOf(call.Data.Int("cardId")) : -1;
        if (place < 0)
            throw _refusals.Refuse(call, "cannotSwap");

        var old = _catalogue.Get(cards[place]);
        _rewards.Spend(pid, new Reward(ResType.RefreshCard, 1), new Reward(ResType.Card, 1, old.Id));
        cards[place] = _prizes.Card(old.Rarity, old.IsFoil, _dice, _chests.Get(boxId).People, butNot: old.Id).Id;
        Keep(pid, boxId, cards, swaps - 1);
        _achievements.Note(pid, Deed.CardSwapped);

        Reward[] fresh = [new(ResType.Card, 1, cards[place])];
        return new()
        {
            ["newResInfo"] = _chests.WithLuck(_rewards.Grant(pid, fresh, call.Language), fresh),
            ["luckValue"] = cards.Sum(id => _chests.LuckOf(new Reward(ResType.Card, 1, id))),
        };
    }

    /// <summary>
    /// Describes a haul that was shared in the chat. The data is the message's "resList" text, bare or under that key.
    /// </summary>
    [Route("on_openBoxLuckValueInfo")]
    public List<object?> Shared(Call call)
    {
        var text = call.Data.Value is string ? call.Data : call.Data["resList"];
        if (!MessageJson.TryRead(text.AsText(), out var parsed))
            throw text.Error("is no JSON");
        var records = Node.OfRequest(parsed)["target"].Items.Take(MostShared).ToList();
        var items = records.ConvertAll(item => new Reward(item["type"].AsEnum<ResType>(), item.Int("num"), item.Int("id")));
        var entries = _chests.WithLuck(_rewards.Describe("", items, call.Language), items);
        foreach (var (entry, record) in entries.Cast<MessageMap>().Zip(records))
            entry["isNewCard"] = record.Bool("isNewCard", false);
        return entries;
    }

    private void Keep(string pid, int boxId, IEnumerable<int> cards, int swaps) =>
        _db.Execute($"REPLACE INTO open_chests VALUES ({pid}, {boxId}, {string.Join(',', cards)}, {swaps})");
}
