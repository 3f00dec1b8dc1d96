namespace Arvenhold.LocalServer;

[Module("main.util_main")]
public sealed class ConfigModule
{
    /// <summary>The configuration switches. Other modules read their limits here too, so that both sides agree.</summary>
    public Node Table { get; } = Content.Load("config.json");

    [Route("on_getConfig", Open = true)]
    public MessageMap GetConfig() => Table.AsMap();
}
