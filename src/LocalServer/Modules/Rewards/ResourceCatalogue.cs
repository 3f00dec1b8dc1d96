namespace Arvenhold.LocalServer;

/// <param name="Level">How grand a title is, 0 to 3.</param>
public sealed record ResourceInfo(LocalText Name, int Level);

/// <summary>Everything that a wallet can hold, with its name.</summary>
public sealed class ResourceCatalogue
{
    private readonly Dictionary<(ResType Type, int Id), ResourceInfo> _resources = [];
    private readonly HashSet<ResType> _currencies = [];

    public ResourceCatalogue()
    {
        foreach (var item in Content.Load("rewards/resources.json").Items)
        {
            var type = item["type"].AsEnum<ResType>();
            var info = new ResourceInfo(item.LocalText("name"), item.Has("level") ? item["level"].AsInt(0, 3) : 0);
            if (!_resources.TryAdd((type, item.Int("id", 1)), info))
                throw item.Error("is listed twice");
            if (!item.Has("id"))
                _currencies.Add(type);
        }
    }

    /// <summary>The id under which it is kept: gold is gold whatever id a client sends with it.</summary>
    public int KeptId(ResType type, int id) => _currencies.Contains(type) ? 1 : id;

    public ResourceInfo? Find(ResType type, int id) => _resources.GetValueOrDefault((type, KeptId(type, id)));
}
