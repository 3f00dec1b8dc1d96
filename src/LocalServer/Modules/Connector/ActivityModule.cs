namespace Arvenhold.LocalServer;

[Module("main.logic_activity")]
public sealed class ActivityModule
{
    /// <summary>Sent after a change of line. Like any signed call, it moves the session to the connection it came over.</summary>
    [Route("recon")]
    public MessageMap Reconnect() => [];
}
