using System.Reflection;

namespace Arvenhold.Game;

/// <summary>Starts the engine for this game, as the command line says.</summary>
public static class GameWorld
{
    public static readonly Switch[] Switches =
    [
        new("--data DIR", "Where settings, downloads and the local server's players are kept."),
        new("--device-id ID", "The id under which servers know this device."),
        new("--seed N", "Makes chance repeat itself."),
        new("--verbose", "Prints the whole log, that of a release build too."),
        ChannelSwitch.Switch,
        .. EmbeddedServer.Switches,
    ];

    public static Assembly[] Assemblies => [Assembly.Load("Arvenhold.Client"), typeof(GameWorld).Assembly];

    /// <summary>
    /// Unless told otherwise each channel's edition has its own, as it would store its accounts over the desktop's.
    /// </summary>
    public static string DataFolderOf(Arguments arguments) => Path.GetFullPath(arguments.Value("--data") ?? Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        ChannelSwitch.NameIn(arguments) is null or "origin" ? "Arvenhold" : "Arvenhold-" + ChannelSwitch.NameIn(arguments)));

    /// <summary>A world whose log goes to the console, and whose exceptions go to a file as well.</summary>
    /// <exception cref="StorageException">The data folder cannot be made.</exception>
    public static World Start(Arguments arguments, bool isHeadless = true, string? dataFolder = null)
    {
        dataFolder ??= DataFolderOf(arguments);
        try
        {
            Directory.CreateDirectory(dataFolder);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new StorageException(StorageTrouble.Unwritable, dataFolder, failure);
        }

        var world = new World(new WorldOptions
        {
            DataFolder = dataFolder,
            IsHeadless = isHeadless,
            Assemblies = Assemblies,
            Seed = (int?)arguments.Number("--seed"),
        });
        World.Single<ConsoleLog>().LeastLevel = arguments.Has("--verbose") ? LogLevel.Debug : LogLevel.Warning;
        Log.IsForcedOn = arguments.Has("--verbose") || arguments.Has("--steps");
        ErrorFile.Listen();
        if (arguments.Value("--device-id") is { } id)
            Device.Id = id;
        ChannelSwitch.Choose(ChannelSwitch.NameIn(arguments));
        EmbeddedServer.Offer(arguments);
        return world;
    }

    private sealed class ConsoleLog : IDisposable
    {
        private ConsoleLog() => Log.Written += Print;

        public LogLevel LeastLevel { get; set; }

        public void Dispose() => Log.Written -= Print;

        private void Print(LogEntry entry)
        {
            if (entry.Level < LeastLevel)
                return;
            try
            {
                Console.Error.WriteLine(entry);
            }
            catch (IOException)
            {
                // The terminal has been closed, which also ends the game. It must still get to its end.
            }
        }
    }
}
