using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

// There is one world in a process at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Arvenhold.Tests;

/// <summary>Gives each test a fresh headless world with a data folder of its own. An unexpected logged error fails it.</summary>
public abstract class WorldTest : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("arvenhold-test-").FullName;
    private readonly ConcurrentQueue<LogEntry> _log = new();
    private readonly List<string> _allowedErrors = [];
    private bool _hasOwnAssets;

    protected WorldTest()
    {
        Log.Written += _log.Enqueue;
        World = StartWorld();
    }

    protected World World { get; private set; }

    protected string DataPath => Path.Combine(_folder, "data");

    /// <summary>Everything that was logged so far, as text.</summary>
    protected IEnumerable<string> LogLines => _log.Select(entry => entry.ToString());

    /// <summary>Takes the place of the game's asset folder from the next <see cref="Restart"/> on.</summary>
    protected string? ShippedAssets { get; set; }

    /// <summary>False for a world as somebody watches it, though without a window.</summary>
    protected virtual bool IsHeadless => true;

    /// <summary>The logged errors that nobody has allowed.</summary>
    protected List<string> Faults =>
    [
        .. _log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.ToString())
            .Where(error => !_allowedErrors.Exists(error.Contains)).Distinct(),
    ];

    private string OwnAssets => Path.Combine(_folder, "assets");

    public virtual void Dispose()
    {
        World.Dispose();
        Log.Written -= _log.Enqueue;
        Directory.Delete(_folder, recursive: true);

        Assert.True(Faults is [], "Errors were logged:\n" + string.Join('\n', Faults));
    }

    /// <summary>Ends the world and starts another on the same data folder, as a player's next start would.</summary>
    protected virtual void Restart()
    {
        World.Dispose();
        World = StartWorld();
    }

    /// <summary>Asserts that such a line has been logged, and lets it pass if it is an error.</summary>
    protected void AssertLogged(string fragment)
    {
        AllowError(fragment);
        Assert.Contains(LogLines, line => line.Contains(fragment));
    }

    /// <summary>Fails if a stand-in has answered for a missing asset, in this world or in one before a restart.</summary>
    protected void AssertNoStandIns()
    {
        string[] met = [.. LogLines.Where(line => line.Contains(Assets.StandInWarning))];
        Assert.True(met.Length == 0, "Stand-ins were met:\n" + string.Join('\n', met));
    }

    protected void AllowError(string fragment) => _allowedErrors.Add(fragment);

    /// <summary>Runs frames until the condition holds, and fails when it does not within that many virtual seconds.</summary>
    protected void RunUntil(
        Func<bool> condition, double seconds = 30, [CallerArgumentExpression(nameof(condition))] string what = "") =>
        Assert.True(World.RunUntil(condition, seconds), $"Waited in vain for {what}");

    /// <summary>Lays a file of the test's own over the game's assets.</summary>
    protected void WriteAsset(string path, string text)
    {
        string file = Path.Combine(OwnAssets, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        if (!_hasOwnAssets)
            Assets.Mount(OwnAssets);
        _hasOwnAssets = true;
    }

    /// <summary>Makes an instance of a template that is written out in the test.</summary>
    protected SceneObject Instantiate(string xml, Transform? parent = null)
    {
        string path = $"Test/{Guid.NewGuid():N}.xml";
        WriteAsset(path, xml);
        var template = Assets.Load<Template>(path);
        Assert.True(template != null, LogLines.LastOrDefault());
        return template.Instantiate(parent);
    }

    private World StartWorld()
    {
        var game = Directory.GetFiles(AppContext.BaseDirectory, "Arvenhold.*.dll")
            .Select(Path.GetFileNameWithoutExtension)
            .Where(name => name is "Arvenhold.Client" or "Arvenhold.Game")
            .Select(name => Assembly.Load(name!));
        var options = new WorldOptions
        {
            DataFolder = DataPath, Assemblies = [.. game, GetType().Assembly], Seed = 1, IsHeadless = IsHeadless,

            // Nobody runs into another day in the midst of a test, and is told its news.
            StartDate = DateTime.UtcNow.Date.AddHours(12),
        };
        var world = new World(options with { AssetFolder = ShippedAssets ?? options.AssetFolder });
        Log.IsForcedOn = true;
        if (_hasOwnAssets)
            Assets.Mount(OwnAssets);
        return world;
    }
}
