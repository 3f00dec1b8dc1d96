namespace Arvenhold.Client.Net;

/// <summary>Which servers this run talks to, and whose scripts it trusts. Set up before the first scene.</summary>
public sealed class NetSettings
{
    private NetSettings()
    {
    }

    public static NetSettings inst => World.Single<NetSettings>();

    /// <summary>Version servers named on the command line, as host:port. They replace those of the build.</summary>
    public IReadOnlyList<string> Addresses { get; set; } = [];

    /// <summary>Starts the server inside this process, unless it runs already, and gives its address.</summary>
    public Func<string>? StartLocalServer { get; set; }

    /// <summary>The player has agreed to that server starting without the saves that this device should have.</summary>
    public bool BeginsAnew { get; set; }

    /// <summary>
    /// Set when the server inside this process had to start from a copy made then, until the player has been told.
    /// </summary>
    public DateTimeOffset? RestoredFrom { get; set; }

    /// <summary>
    /// For a guest whose password this device has lost: the server inside this process gives the account the new one. It gets the
    /// name, or "" for whoever played last, and returns the guest's name, or null if there is no such guest. A
    /// <see cref="StorageException"/> says that the disk has not taken it.
    /// </summary>
    public Func<string, string, string?>? ReopenGuest { get; set; }

    /// <summary>Runs in every frame before messages are handed out: where a server in this process is kept in step.</summary>
    public Action<QvTcpClient>? BeforeReading { get; set; }

    public string PublicKey { get; set; } = BuildKeys.Current.PublicKey;

    /// <summary>What to hand to <see cref="RpcClient.Init"/>: the local server, when no other is configured anywhere.</summary>
    /// <param name="ofBuild">The addresses in the build's configuration.</param>
    public IReadOnlyList<string> VersionAddresses(IReadOnlyList<string>? ofBuild = null) =>
        Addresses.Count > 0 ? Addresses
        : ofBuild is { Count: > 0 } ? ofBuild
        : StartLocalServer != null ? [StartLocalServer()]
        : throw new InvalidOperationException("No server address is configured, and this program brings no server of its own.");

    /// <summary>Whether the operator signed these bytes. Nothing that was downloaded may run before this says so.</summary>
    public bool IsSigned(ReadOnlySpan<byte> data, string? signature) => Signature.Verify(data, signature, PublicKey);
}
