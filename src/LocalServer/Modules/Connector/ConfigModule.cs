namespace Arvenhold.LocalServer;

[Module("main.util_main")]
public sealed class ConfigModule
{
    /// <summary>The configuration switches. Other modules read their limits here too, so that both sides agree.</summary>
    public Node Table { get; } = Content.Load("config.json");

    /// <summary>Switches that only the running server can fill in, such as its own addresses.</summary>
    public Dictionary<string, Func<string>> Computed { get; } = [];

    [Route("on_getConfig", Open = true)]
    public MessageMap GetConfig()
    {
        var switches = new MessageMap(Table.AsMap());
        foreach (var (key, value) in Computed)
            switches[key] = value();
        return switches;
    }
}
