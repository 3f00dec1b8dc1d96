namespace Arvenhold.LocalServer;

/// <summary>Sets the clients' battle clocks, and tells one that is no longer in a battle to leave it.</summary>
[Module("battle.logic_ping")]
public sealed class PingModule(Battles battles, TimeProvider time)
{
    private const int SecondsBetweenPings = 3;

    private long Now => time.GetUtcNow().ToUnixTimeMilliseconds();

    [Route("on_init_ping")]
    public MessageMap First() => new() { ["time"] = Now, ["pingInterval"] = SecondsBetweenPings };

    [Route("on_ping")]
    public MessageMap Ping(Call call) => new()
    {
        ["time"] = Now,
        ["codeExitBattle"] = battles.Find(call.Uid) is (_, { IsAway: false } or { IsReturning: true }) ? "0" : "1",
    };
}
