using Arvenhold.LocalServer;

namespace Arvenhold.Game;

/// <summary>The local server inside the game's own process. It starts when the client first asks for an address.</summary>
public sealed class EmbeddedServer : IDisposable
{
    public static readonly Switch[] Switches =
    [
        new("--connect HOST:PORT ...", "Plays against these version servers instead of the game's own."),
        new("--public-key KEY", "Trusts the scripts of the server that prints this key."),
    ];

    private GameServer? _server;

    private EmbeddedServer()
    {
    }

    /// <summary>The running world's server, started now if it was not.</summary>
    public static GameServer Server => World.Single<EmbeddedServer>().Start();

    /// <summary>Tells the client where to connect, as the command line says.</summary>
    public static void Offer(Arguments arguments)
    {
        var settings = NetSettings.inst;
        settings.Addresses = arguments.Values("--connect");
        if (arguments.Has("--connect") && (settings.Addresses.Count == 0 || !settings.Addresses.All(IsAddress)))
            throw new UsageException($"--connect needs a host and a port, as in {Line.Host}:{ServerOptions.DefaultPort}.");
        settings.PublicKey = arguments.Value("--public-key") ?? settings.PublicKey;
        settings.StartLocalServer = () =>
        {
            string saves = FolderIn(World.Current.Options.DataFolder);
            if (LogonCookieData.KnowsPlayer && !settings.BeginsAnew && !GameServer.HasSaves(saves))
                throw new StorageException(StorageTrouble.Missing, saves);
            return Server.Address;
        };
    }

    /// <summary>Starts a server beside the running world. On virtual time the two keep in step.</summary>
    public static GameServer StartBeside(string dataFolder)
    {
        var server = GameServer.Start(OptionsFor(dataFolder));
        if (server.Options.IsDriven)
            Lockstep.Join(server);
        return server;
    }

    /// <summary>For a server that shares the world's clock, virtual or not, and its log.</summary>
    public static ServerOptions OptionsFor(string dataFolder) => new()
    {
        DataFolder = FolderIn(dataFolder),
        Time = new WorldTime(),
        IsDriven = Clock.IsDateVirtual,
        Channel = ChannelSwitch.Chosen,
        IsDebugBuild = () => AppBuildInfo.buildType == ZrBuildType.Debug,
        Seed = World.Current.Options.Seed,
        Log = line => Log.Warning("Local server: " + line),
        LogError = line => Log.Error("Local server: " + line),
    };

    public static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "server");

    public void Dispose() => _server?.Dispose();

    private static bool IsAddress(string text) =>
        text.Split(':') is [.., { Length: > 0 }, var port] && ushort.TryParse(port, out _);

    private GameServer Start()
    {
        if (_server != null)
            return _server;
        _server = StartBeside(World.Current.Options.DataFolder);
        var settings = NetSettings.inst;
        settings.PublicKey = _server.Get<SigningKey>().PublicKey;
        settings.RestoredFrom = _server.RestoredFrom;
        settings.ReopenGuest = _server.Get<LostGuests>().Reopen;
        return _server;
    }

    private sealed class WorldTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTime.SpecifyKind(Clock.UtcNow, DateTimeKind.Utc);
    }
}
