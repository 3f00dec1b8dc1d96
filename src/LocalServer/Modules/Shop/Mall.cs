/*
 * Lists the goods of each shop for a player, counts purchases and delivers what was paid for.
 * Goods are not stored but built anew on each call, from fixed seeds, so that a good looked up for
 * buying holds what the page showed. Deliver grants the contents, notes the purchase and passes
 * the outcome to Report. Report sends it at once or holds it in memory until UserCame or
 * LobbyEntered finds the player in the lobby.
 */
namespace Arvenhold.LocalServer;

/// <summary>What is on sale for whom, and the handing over of what was paid for.</summary>
[Table("purchases", "CREATE TABLE purchases (pid TEXT, good TEXT, count INTEGER NOT NULL, PRIMARY KEY (pid, good))")]
public sealed class Mall
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly Peoples _peoples;
    private readonly MysteryMerchant _merchant;
    private readonly Boons _boons;
    private readonly SeasonPass _pass;
    private readonly Achievements _achievements;
    private readonly Sessions _sessions;
    private readonly GameServer _server;
    private readonly Dictionary<string, List<MessageMap>> _heldReports = [];

    public Mall(
        Database db, TimeProvider time, Prizes prizes, Rewards rewards, Peoples peoples, MysteryMerchant merchant, Boons boons,
        SeasonPass pass, Achievements achievements, Sessions sessions, GameServer server)
    {
        _db = db;
        _time = time;
        _prizes = prizes;
        _rewards = rewards;
        _peoples = peoples;
        _merchant = merchant;
        _boons = boons;
        _pass = pass;
        _achievements = achievements;
        _sessions = sessions;
        _server = server;

        Shops = [.. Content.Load("shop/shops.json").Items.Select(entry => new Shop(entry.Int("id"), entry))];
        // Purchases are counted by good id without the shop, so an id must be unique across the
        // shops. Building each good here also makes every entry go through a draw at the start.
        var ids = new HashSet<string>();
        foreach (var entry in Shops.SelectMany(shop => shop.Entry["goods"].Items))
        {
            prizes.Checked(entry["holds"]);
            if (!ids.Add(Standing(entry).Id))
                throw entry["id"].Error("is the id of other goods");
        }
    }

    public IReadOnlyList<Shop> Shops { get; }

    /// <summary>The peoples take turns, a day each.</summary>
    public People PeopleOf(int day) => _peoples.All[day % _peoples.All.Count];

    public List<Good> GoodsOf(string pid, int shopId) => shopId switch
    {
        Shop.Mystery => _merchant.WaresFor(pid),
        Shop.Peoples => [.. EntriesOf(shopId).Select(OfToday)],
        _ => [.. EntriesOf(shopId).Select(Standing)],
    };

    public int TimesBought(string pid, Good good) =>
        _db.Scalar<int>($"SELECT count FROM purchases WHERE pid = {pid} AND good = {good.Id}");

    /// <summary>
    /// A limit of 0 means none. A good with a lord token is also sold out once the player's pass
    /// has one, whatever its limit.
    /// </summary>
    public bool IsSoldOut(string pid, Good good) => good.Limit > 0 && TimesBought(pid, good) >= good.Limit
        || good.Contents.Any(item => item.Type == ResType.LordToken) && _pass.Of(pid).HasToken;

    /// <summary>Grants the goods with their bonuses and tells the buyer, who has paid in the same transaction.</summary>
    public void Deliver(PlayerRecord buyer, int shopId, Good good, Language language)
    {
        // Must be read before the purchase is counted below, or no purchase would be the first.
        int percent = good.DoublesAtFirst && TimesBought(buyer.Id, good) == 0 ? 200 : 100;
        if (good.Contents is [{ Type: ResType.Gold }])
        {
            // The boon is added, not multiplied: a first purchase at 200 with a boon of 50 gives
            // 250 percent, so 120 gold become 300. Integer division drops fractions, so 15 at 150
            // percent become 22.
            percent += _boons.Find(buyer.Id, BoonKind.MoreGold)?.Percent ?? 0;
            _boons.UseUp(buyer.Id, BoonKind.MoreGold);
        }

        var granted =
            _rewards.Grant(buyer.Id, good.Contents.Select(item => item with { Count = item.Count * percent / 100 }), language);

        _achievements.Note(buyer.Id, Deed.Purchase);
        if (shopId == Shop.Mystery)
        {
            // A mystery ware is a row of its own that goes when bought, so it is not counted in
            // purchases.
            _merchant.Remove(buyer.Id, good);
            _achievements.Note(buyer.Id, Deed.MysteryPurchase);
        }
        else
            _db.Execute($"INSERT INTO purchases VALUES ({buyer.Id}, {good.Id}, 1) ON CONFLICT DO UPDATE SET count = count + 1");
        _db.WriteBack();
        Report(buyer, "Success", new()
        {
            ["goodsId"] = good.Id, ["resInfo"] = granted, ["achieveInfo"] = _achievements.Review(buyer.Id, language),
        });
    }

    /// <summary>Whoever pays on a web page may be away from the game, and hears of it when back in the lobby.</summary>
    public void Report(PlayerRecord buyer, string result, MessageMap details)
    {
        var report = new MessageMap(details) { ["result"] = result };
        // All three conditions must hold for sending at once; otherwise the report joins the
        // player's list through AfterCommit.
        if (_sessions.Find(buyer.Uid) is { IsOnline: true, IsAway: false, HasEnteredLobby: true } session)
            Send(session, report);
        else
            _server.AfterCommit(() => (_heldReports.GetValueOrDefault(buyer.Uid) ?? (_heldReports[buyer.Uid] = [])).Add(report));
    }

    private static void Send(Session session, MessageMap report) => session.Push("BROADCAST_DELIVERGOODS", report);

    [On]
    private void Hear(UserCame came) => SendHeldReports(came.Uid);

    [On]
    private void Hear(LobbyEntered entered) => SendHeldReports(entered.Uid);

    private void SendHeldReports(string uid)
    {
        // Without the lobby the reports stay held, and the next of the two events tries again.
        if (_sessions.Find(uid) is not { HasEnteredLobby: true } session || !_heldReports.TryGetValue(uid, out var reports))
            return;
        reports.ForEach(report => Send(session, report));
        _server.AfterCommit(() => _heldReports.Remove(uid));
    }

    /// <summary>
    /// An unknown shop id gives no entries, so its list of goods is empty.
    /// </summary>
    private IEnumerable<Node> EntriesOf(int shopId) =>
        Shops.Where(shop => shop.Id == shopId).SelectMany(shop => shop.Entry["goods"].Items);

    /// <summary>
    /// The id serves as text for the key and as a number for the seed, so it must be numeric. The
    /// same seed draws the same contents each time.
    /// </summary>
    private Good Standing(Node entry) => new(entry.Text("id"), _prizes.Draw(entry["holds"], new Random(entry.Int("id"))), entry);

    // The day is part of the id: yesterday's offer cannot be bought by mistake, and limits begin anew.
    private Good OfToday(Node entry)
    {
        // Read once, so that id, seed and people belong to the same day even if it ends meanwhile.
        // On day 20000, entry 7 has the seed 20000007; ids below 1000 keep the seeds of different
        // days apart.
        int today = _time.Today();
        var contents = _prizes.Draw(entry["holds"], new Random(today * 1000 + entry.Int("id")), PeopleOf(today).Race);
        return new($"{entry.Text("id")}@{today}", contents, entry);
    }
}
