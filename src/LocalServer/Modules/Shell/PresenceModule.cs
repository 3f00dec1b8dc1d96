namespace Arvenhold.LocalServer;

/// <summary>What a client in the game asks every half minute.</summary>
[Module("main.logic_player")]
public sealed class PresenceModule(TimeProvider clock)
{
    /// <summary>This server is built with its client, so no version is too old for it.</summary>
    [Route("on_recvPlayerHeart")]
    public MessageMap Heartbeat() => [];

    [Route("on_getServerTime")]
    public long ServerTime() => clock.GetUtcNow().ToUnixTimeMilliseconds();
}
