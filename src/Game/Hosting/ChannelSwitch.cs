namespace Arvenhold.Game;

/// <summary>Starts the game as another channel's edition: its adapter takes the place of the one in the start-up scene.</summary>
public sealed class ChannelSwitch
{
    private const string Prefix = "Logon";

    private static readonly Dictionary<string, Type> Adapters = typeof(LogonBase).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(LogonBase)) && !type.IsAbstract)
        .ToDictionary(type => type.Name[Prefix.Length..].ToLowerInvariant(), StringComparer.OrdinalIgnoreCase);

    public static readonly Switch Switch =
        new("--channel NAME", $"Plays a channel's edition, whose outside services are simulated: {string.Join(", ", Names)}.");

    private string? _name;

    private ChannelSwitch()
    {
    }

    /// <summary>Each adapter's class name without "Logon", in lower case.</summary>
    public static IEnumerable<string> Names => Adapters.Keys.Order();

    /// <summary>The running world's channel; null for the desktop's own edition.</summary>
    public static string? Chosen => World.Single<ChannelSwitch>()._name;

    /// <summary>Null without the switch.</summary>
    public static string? NameIn(Arguments arguments) =>
        arguments.Value("--channel") is not { } name ? null
        : Adapters.ContainsKey(name) ? name.ToLowerInvariant()
        : throw new UsageException($"There is no channel \"{name}\", only {string.Join(", ", Names)}.");

    /// <summary>To be called before the start-up scene is loaded and the local server started.</summary>
    public static void Choose(string? name)
    {
        World.Single<ChannelSwitch>()._name = name;
        if (name != null)
            SceneManager.Loaded += ReplaceAdapter;
        if (Simulation.Serves(name))
            Simulate(new SimulatedBridge(name!));
    }

    private static void Simulate(SimulatedBridge bridge)
    {
        ZrUtils.Native = bridge;
        SceneManager.Loaded += Show;

        void Show(Scene scene)
        {
            if (ZrBaseApp.inst == null)
                return;
            SceneManager.Loaded -= Show;
            bridge.Show();
        }
    }

    private static void ReplaceAdapter(Scene scene)
    {
        if (Startup.inst?.SceneObject is not { } startup)
            return;
        SceneManager.Loaded -= ReplaceAdapter;
        startup.Get<LogonBase>()?.Remove();
        startup.Add(Adapters[Chosen!]);
    }
}
