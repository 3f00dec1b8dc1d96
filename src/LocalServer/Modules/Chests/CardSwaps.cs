namespace Arvenhold.LocalServer;

/// <summary>What can be done with a chest once it lies open: swapping its cards, and showing it to others.</summary>
[Table("open_chests", """
    CREATE TABLE open_chests (pid TEXT PRIMARY KEY, box INTEGER NOT NULL, cards TEXT NOT NULL, swaps INTEGER NOT NULL)
    """)]
[Module("main.logic_lord_token")]
public sealed class CardSwaps(
    Database db, Players players, Rewards rewards, Prizes prizes, Chests chests, CardCatalogue catalogue,
    Achievements achievements, Refusals refusals, Dice dice)
{
    private const int MostShared = 10;

    /// <summary>Only the cards of a player's latest chest can be swapped.</summary>
    public void Offer(string pid, Haul haul) =>
        Keep(pid, haul.Kind.Id, haul.Items.Where(item => item.Type == ResType.Card).Select(item => item.Id), haul.Kind.Swaps);

    /// <summary>The new card is as rare as the old one, whatever the request says of it, so a swap gains no essence.</summary>
    [Route("on_refreshCard")]
    public MessageMap Swap(Call call)
    {
        string pid = players.Of(call).Id;
        var (boxId, cards, swaps) = db.First(
            $"SELECT * FROM open_chests WHERE pid = {pid}",
            row => (row.Int("box"), row.Text("cards").Split(',').Select(int.Parse).ToList(), row.Int("swaps")));
        int place = swaps > 0 && boxId == call.Data.Int("boxId") ? cards.IndexOf(call.Data.Int("cardId")) : -1;
        if (place < 0)
            throw refusals.Refuse(call, "cannotSwap");

        var old = catalogue.Get(cards[place]);
        rewards.Spend(pid, new Reward(ResType.RefreshCard, 1), new Reward(ResType.Card, 1, old.Id));
        cards[place] = prizes.Card(old.Rarity, old.IsFoil, dice, chests.Get(boxId).People, butNot: old.Id).Id;
        Keep(pid, boxId, cards, swaps - 1);
        achievements.Note(pid, Deed.CardSwapped);

        Reward[] fresh = [new(ResType.Card, 1, cards[place])];
        return new()
        {
            ["newResInfo"] = chests.WithLuck(rewards.Grant(pid, fresh, call.Language), fresh),
            ["luckValue"] = cards.Sum(id => chests.LuckOf(new Reward(ResType.Card, 1, id))),
        };
    }

    /// <summary>What a client shares of a haul, at most as many items as are shown.</summary>
    public static List<Node> ItemsIn(Node resList) => MessageJson.TryRead(resList.AsText(), out var parsed)
        ? [.. Node.OfRequest(parsed)["target"].Items.Take(MostShared)]
        : throw resList.Error("is no JSON");

    /// <summary>
    /// Describes a haul that was shared in the chat. The data is the message's "resList" text, bare or under that key.
    /// </summary>
    [Route("on_openBoxLuckValueInfo")]
    public List<object?> Shared(Call call)
    {
        var records = ItemsIn(call.Data.Value is string ? call.Data : call.Data["resList"]);
        var items = records.ConvertAll(item => new Reward(item["type"].AsEnum<ResType>(), item.Int("num"), item.Int("id")));
        var entries = chests.WithLuck(rewards.Describe("", items, call.Language), items);
        foreach (var (entry, record) in entries.Cast<MessageMap>().Zip(records))
            entry["isNewCard"] = record.Bool("isNewCard", false);
        return entries;
    }

    private void Keep(string pid, int boxId, IEnumerable<int> cards, int swaps) =>
        db.Execute($"REPLACE INTO open_chests VALUES ({pid}, {boxId}, {string.Join(',', cards)}, {swaps})");
}
