/*
 * Loads "lobby/lobby.json" once and builds each message from it anew on request, so one instance
 * serves players of every language. The constructor checks the links from items to battles and
 * from pages to items; the members below it then rely on these. Whether a battle is open comes
 * from StageBattles, not from the file. LobbyModule gathers the lists into its answer, while
 * Tribute and ReviewRequests read single values.
 */
namespace Arvenhold.LocalServer;

/// <summary>The lobby's pages, items and buttons, checked when the server starts and put into a player's language.</summary>
public sealed class LobbyContent
{
    private readonly Node _lobby = Content.Load("lobby/lobby.json");
    private readonly StageBattles _battles;
    private readonly SimulatedServices _services;

    public LobbyContent(StageBattles battles, SimulatedServices services)
    {
        _battles = battles;
        _services = services;
        var items = _lobby["items"].Items;
        // An item may have no battle, and Items then sends "-1" for it. One that names an unknown
        // battle stops construction here, before a client could be sent the id.
        if (items.FirstOrDefault(item => item.Has("battle") && battles.Find(item.Text("battle")) == null) is { } lost)
            throw lost["battle"].Error("names no battle");
        foreach (var id in _lobby["pages"].Items.SelectMany(page => page["items"].Items))
        {
            if (items.All(item => item.Int("id") != id.AsInt()))
                throw id.Error("names no item");
        }
    }

    public int TributeGold => _lobby["tribute"]["gold"].AsInt(min: 1);

    /// <summary>
    /// The upper bound that Tribute gives to Math.Clamp, which throws if it is below the lower
    /// bound of 0. With 3, a player for whom ten days have gathered is paid for three.
    /// </summary>
    public int TributeDays => _lobby["tribute"]["days"].AsInt(min: 1);

    public string ReviewPage => _lobby.Text("reviewPage");

    /// <summary>
    /// The text is a format string: {0} becomes the level, and a literal brace in it has to be
    /// doubled.
    /// </summary>
    public string LockedTip(int level, Language language) => string.Format(_lobby.LocalText("lockedTip")[language], level);

    public object? Notices(Language language) => _lobby["notices"].ToMessage(language);

    /// <summary>
    /// Items 3 and 5 are sent as "3;5", and a page without items as "-1". The tip goes out whatever
    /// the player's level, since no player is known here.
    /// </summary>
    public List<object?> Pages(Language language) => Each("pages", page => new()
    {
        ["id"] = page.Key,
        ["name"] = page.LocalText("name")[language],
        ["can_drag"] = page.Bool("canDrag", true) ? "1" : "0",
        ["unlock_level"] = page.Int("level", 1),
        ["unlock_tip"] = LockedTip(page.Int("level", 1), language),
        ["item"] = page["items"].Items.Count == 0 ? "-1" : string.Join(';', page["items"].AsInts()),
    });

    public List<object?> Items(Language language) => Each("items", item => new()
    {
        ["id"] = item.Int("id"),
        ["name"] = item.LocalText("name")[language],
        ["pos"] = item.Text("pos"),
        ["euler"] = "0,0,0",
        ["scale"] = "1,1,1",
        ["battle_mode"] = item.Text("battle", "-1"),
        ["red_point_type"] = item.Text("badge", "0"),
    });

    public List<object?> Buttons(Language language) =>
        [.. _lobby["buttons"].Items.Where(IsOffered).Select(MessageMap (button) => new()
    {
        ["id"] = button.Text("id"),
        ["name"] = button.LocalText("name")[language],
        ["red_point_type"] = button.Text("badge", "0"),
        ["unlock_condition"] = button.Int("level", 1),
        ["unlock_tip"] = LockedTip(button.Int("level", 1), language),
        ["pos"] = button.Text("side"),
        ["icon"] = button.Text("icon"),
    })];

    /// <summary>
    /// An open battle gives two values, a closed one three: for level 5 and a player of level 4,
    /// the id, false and the tip with 5 in it.
    /// </summary>
    public MessageMap Battles(PlayerRecord player, Language language) => new()
    {
        ["stageBattleInfo"] = _battles.All
            .Select(battle => new MessageMap { ["id"] = battle.Id, ["battleName"] = battle.Name[language] }).ToList<object?>(),
        ["isBattleUnlock"] = _battles.All
            .Select(List<object?> (battle) =>
                battle.IsOpenTo(player) ? [battle.Id, "true"] : [battle.Id, false, LockedTip(battle.Level, language)])
            .ToList<object?>(),
    };

    private bool IsOffered(Node button) => _services.AreOn || !button.Bool("needsServices", false);

    private List<object?> Each(string key, Func<Node, MessageMap> message) => [.. _lobby[key].Items.Select(message)];
}
