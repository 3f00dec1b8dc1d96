namespace Arvenhold.LocalServer;

/// <summary>One way into the server.</summary>
/// <param name="Lag">What it adds to every reply.</param>
public sealed record Line(int WebPort, int TcpPort, TimeSpan Lag)
{
    /// <summary>Not "localhost": that may resolve to IPv6 first, and clients follow the first address.</summary>
    public const string Host = "127.0.0.1";
}
