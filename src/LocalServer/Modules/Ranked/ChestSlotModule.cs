/*
 * Answers the client's requests about the chests won in ranked battles: listing them, asking after
 * one, discarding one, buying more hourglass time and opening one. ChestSlots holds the chests and
 * moves their queue on whenever it is read, so a request may itself start the next chest. Requests
 * about a single chest find it through Named, which allows for a client clock that runs slightly
 * ahead. Prices come from the same content file as the chest kinds.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_pvpmain_award")]
public sealed class ChestSlotModule(
    Players players, ChestSlots slots, Chests chests, Rewards rewards, Achievements achievements, Refusals refusals)
{
    /// <summary>Seconds by which a client's idea of the server's time may be ahead.</summary>
    private const int Lead = 2;

    [Route("on_getPvpBoxAward")]
    public MessageMap List(Call call)
    {
        string pid = players.Of(call).Id;
        // Hourglasses are turned before the records are made, so that these already show the
        // faster speed and the earlier opening times.
        slots.TurnHourglasses(pid);
        var records = slots.Of(pid).ConvertAll<object?>(chest => Record(chest, call.Language));
        // Marked only after the records are built, so a new chest goes out once with "show" still
        // false.
        slots.MarkShown(pid);
        return new()
        {
            ["speedCount"] = SandLeft(pid),
            ["speedTimes"] = slots.File["hourglass"].Text("speed"),
            ["addSpeedInfo"] = PriceText(Price(slots.File["hourglass"])),
            ["returnData"] = records,
        };
    }

    /// <summary>The queue moves by itself, so this only tells how a chest stands whose turn has come.</summary>
    [Route("on_unlockPvpBox")]
    public MessageMap Unlock(Call call) =>
        Named(call) is { IsWaiting: false } chest ? Record(chest, call.Language) : throw refusals.Refuse(call, "chestWaits");

    [Route("on_deletePvpBox")]
    public void Delete(Call call)
    {
        // Looking the chest up first means that an unknown one is refused before the price is
        // taken.
        var (pid, chest) = (players.Of(call).Id, Named(call));
        rewards.Spend(pid, Price(slots.File["discard"]));
        slots.Remove(pid, chest);
    }

    [Route("on_continuePvpBoxSpeed")]
    public long Prolong(Call call)
    {
        string pid = players.Of(call).Id;
        // Time can be bought only while an hourglass is running. AddSand then lengthens what is
        // left instead of starting afresh.
        if (SandLeft(pid) == 0)
            throw refusals.Refuse(call, "hourglassEmpty");
        rewards.Spend(pid, Price(slots.File["hourglass"]));
        slots.AddSand(pid, 1);
        return SandLeft(pid);
    }

    /// <summary>Before its time it costs what the client shows: so much for each step that is left on its clock.</summary>
    internal MessageMap Open(Call call)
    {
        var pid = players.Of(call).Id;
        var chest = Named(call);
        var hurry = slots.File["hurry"];
        // The price is reckoned in seconds at normal speed, so the time left is multiplied by the
        // speed: 302 seconds at speed 2 count as (302 - 2) * 2 = 600. A waiting chest costs its
        // whole unlocking time.
        long left = chest.IsWaiting ? slots.SecondsToUnlock(chest.Box) : (chest.OpensAt - slots.Now - Lead) * chest.Speed;
        // Part of a step is charged in proportion, and only the total is rounded up: 900 seconds
        // left, with 10 asked for each 600, cost 15 and not 20.
        if (left > 0)
            rewards.Spend(
                pid, Price(hurry) with { Count = (int)Math.Ceiling(left / hurry.Number("seconds") * hurry.Int("count")) });
        // Removed before it is opened, so a repeated request no longer finds it. This also lets
        // the next waiting chest begin if none is unlocking.
        slots.Remove(pid, chest);
        var haul = chests.Open(pid, chest.Box, call.Language);
        return new() { ["boxRes"] = haul.Contents, ["achieveInfo"] = achievements.Review(pid, call.Language) };
    }

    private static Reward Price(Node price) => new(price["type"].AsEnum<ResType>(), price.Int("count"));

    private static string PriceText(Reward price) => $"{(int)price.Type};{price.Count}";

    private long SandLeft(string pid) => Math.Max(0, slots.HourglassUntil(pid) - slots.Now);

    private SlottedChest Named(Call call) =>
        slots.Of(players.Of(call).Id, Lead).Find(chest => chest.Uuid == call.Data.Int("uuid"))
            ?? throw refusals.Refuse(call, "chestGone");

    /// <summary>
    /// While a chest waits its stored times are 0, which would read as long past, so int.MaxValue
    /// is sent for both. The name is cut at its first space: "Big Gold Chest" becomes "Big;Gold
    /// Chest".
    /// </summary>
    private MessageMap Record(SlottedChest chest, Language language)
    {
        var hurry = slots.File["hurry"];
        string name = rewards.Caption(new Reward(ResType.Box, 1, chest.Box), language);
        return new()
        {
            ["uuid"] = ValueText.Of(chest.Uuid),
            ["id"] = ValueText.Of(chest.Box),
            ["name"] = string.Join(';', name.Split(' ', 2)),
            ["type"] = slots.KindOf(chest.Box).Text("look"),
            ["desc"] = Contents(chest.Box, language),
            ["getTime"] = chest.WonAt,
            ["countDown"] = slots.SecondsToUnlock(chest.Box),
            ["unlock"] = !chest.IsWaiting,
            ["unlockTime"] = chest.IsWaiting ? int.MaxValue : chest.UnlockedAt,
            ["openTime"] = chest.IsWaiting ? int.MaxValue : chest.OpensAt,
            ["times"] = slots.IsReady(chest) ? 1 : chest.Speed,
            ["show"] = chest.IsShown,
            ["openConsume"] = new MessageMap
            {
                ["res_type"] = (int)Price(hurry).Type, ["time"] = hurry.Int("seconds"), ["number"] = hurry.Int("count"),
            },
            ["delResInfo"] = PriceText(Price(slots.File["discard"])),
        };
    }

    /// <summary>
    /// What it may hold and, after a ';', what it always does: pictures with their texts, "picture:text,picture:text".
    /// </summary>
    private string Contents(int box, Language language)
    {
        var (kind, words) = (chests.Get(box), slots.File["words"]);
        // The position in Odds is the number of the rarity, so the order of that list matters.
        var odds = kind.Odds.Select((percent, rarity) => Line($"CardRarity_{rarity}", Words("odds", Rarity(rarity), percent)));
        string[] certain =
        [
            Line("CardGroup_1", Words("cards", kind.Cards)),
            Line($"CardRarity_{(int)kind.AtLeast}", Words("atLeast", Rarity((int)kind.AtLeast))),
            .. Reward.ListOf(kind.Extras).Select(extra => Line($"{extra.Type}_{extra.Id}", rewards.Caption(extra, language))),
        ];
        return $"{string.Join(',', odds)};{string.Join(',', certain)}";

        string Words(string key, params object[] values) => CountedWords.Format(words.LocalText(key)[language], values);

        string Rarity(int rarity) => chests.NameOf((CardRarity)rarity)[language];

        // Commas and semicolons separate the entries, so inside a text they become spaces: "1,000"
        // turns into "1 000".
        static string Line(string picture, string text) => $"{picture}:{text.Replace(',', ' ').Replace(';', ' ')}";
    }
}

/// <summary>
/// The client asks for the opening under another module name than for the rest, so this class only
/// passes the call on.
/// </summary>
[Module("main.logic_res_box")]
public sealed class SlottedChestOpening(ChestSlotModule slots)
{
    [Route("on_openPvpBox")]
    public MessageMap Open(Call call) => slots.Open(call);
}
