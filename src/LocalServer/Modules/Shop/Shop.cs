namespace Arvenhold.LocalServer;

/// <summary>One tab of the mall.</summary>
/// <param name="Entry">As "content/shop/shops.json" has it.</param>
public sealed record Shop(int Id, Node Entry)
{
    public const int Mystery = 40, Peoples = 60;

    public MessageMap ToMessage(Language language) => new()
    {
        ["id"] = Id,
        ["defaultId"] = Id,
        ["name"] = Entry.LocalText("name")[language],
        ["icon"] = Entry.Text("icon"),
        ["redPointInfo"] = Entry.Text("badge", "0"),
        ["path"] = Entry.Text("page"),
        ["npc_tip"] = Entry.Has("tip") ? Entry.LocalText("tip")[language] : "-1",
        ["npc_auto_hide"] = Entry.Int("tipSeconds", 0),
    };
}

/// <summary>Something on sale.</summary>
/// <param name="Entry">Its content: the price, the limit and how it is shown.</param>
public sealed record Good(string Id, IReadOnlyList<Reward> Contents, Node Entry)
{
    /// <summary>In whole yuan where the kind is <see cref="ResType.Money"/>.</summary>
    public Reward Price { get; } = Entry["price"].Entries is [var price] && Enum.TryParse<ResType>(price.Key, out var kind)
        ? new(kind, price.AsInt(min: 1))
        : throw Entry["price"].Error("must be one currency and its amount");

    /// <summary>How often a player may buy it; 0 without a limit.</summary>
    public int Limit => Entry.Int("limit", 0);

    public bool DoublesAtFirst => Entry.Bool("doublesAtFirst", false);

    public DateTimeOffset? EndsAt { get; init; }

    public bool IsNew { get; init; }
}
