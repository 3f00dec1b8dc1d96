namespace Arvenhold.LocalServer;

/// <summary>So many of one resource, to be granted or spent. Kinds with only one member, such as gold, have the id 1.</summary>
public readonly record struct Reward(ResType Type, int Count, int Id = 1)
{
    /// <summary>Reads content such as [{"type": "Gold", "count": 200}, {"type": "Box", "id": 2}].</summary>
    public static IReadOnlyList<Reward> ListOf(Node list) =>
    [
        .. list.Items.Select(item => new Reward(
            item["type"].AsEnum<ResType>(), item.Has("count") ? item["count"].AsInt(min: 1) : 1, item.Int("id", 1))),
    ];
}
