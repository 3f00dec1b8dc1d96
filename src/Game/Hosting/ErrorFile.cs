namespace Arvenhold.Game;

/// <summary>
/// Keeps exceptions in the data folder, where a player who has no console can find them and pass them on.
/// Nothing is sent anywhere, and a run without exceptions writes nothing.
/// </summary>
public sealed class ErrorFile : IDisposable
{
    public const string Name = "errors.log";

    private const int MostEntriesInOneRun = 50;
    private const long BytesBeforeStartingOver = 1 << 20;

    private readonly string _path = DataFolder.PathOf(Name);
    private readonly HashSet<string> _kept = [];

    private ErrorFile()
    {
        Log.Written += Keep;
        AppDomain.CurrentDomain.UnhandledException += KeepFatal;
    }

    /// <summary>From now until the world ends.</summary>
    public static void Listen() => World.Single<ErrorFile>();

    public void Dispose()
    {
        Log.Written -= Keep;
        AppDomain.CurrentDomain.UnhandledException -= KeepFatal;
    }

    private static string OfPlayer() =>
        Player.IsPlayerInit() && Player.ForceGetLocalPlayer().PlayerID is { Length: > 0 } id ? " player " + id : "";

    private void KeepFatal(object sender, UnhandledExceptionEventArgs fatal)
    {
        lock (_kept)
            Append($"The game ended: {fatal.ExceptionObject}");
    }

    // A hook that throws does so in every frame, so each exception is written once.
    private void Keep(LogEntry entry)
    {
        if (entry.Exception == null)
            return;
        lock (_kept)
        {
            if (_kept.Count < MostEntriesInOneRun && entry.ToString() is var text && _kept.Add(text))
                Append(text);
        }
    }

    private void Append(string text)
    {
        try
        {
            if (new FileInfo(_path) is { Exists: true, Length: > BytesBeforeStartingOver })
                File.Move(_path, _path + ".old", overwrite: true);
            File.AppendAllText(_path, $"{DateTime.UtcNow:u} version {AppBuildInfo.version}{OfPlayer()}\n{text}\n\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{_path} cannot be written: {failure.Message}");
        }
    }
}
