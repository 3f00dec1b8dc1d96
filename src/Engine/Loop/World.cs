using System.Collections.Concurrent;
using System.Globalization;

namespace Arvenhold.Engine;

/// <summary>One run of the game: its objects, clocks and single instances. There is one at a time in a process.</summary>
public sealed partial class World : IDisposable
{
    private static World? _current;

    private readonly ConcurrentQueue<Action> _posted = new();
    private readonly List<Action> _singleEnds = [];

    public World(WorldOptions options)
    {
        if (_current != null)
            throw new InvalidOperationException("Dispose the running world before making another.");

        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Directory.CreateDirectory(options.DataFolder);
        Options = options;
        Clock.Reset(options.IsHeadless ? options.StartDate ?? DateTime.UtcNow : null);
        Chance.Seed(options.Seed ?? Random.Shared.Next());
        _current = this;
    }

    /// <summary>
    /// Raised when a world is gone. Static state is reset here, so that the next world starts clean; the game's own static events
    /// are emptied by themselves.
    /// </summary>
    public static event Action? Ended;

    public static World Current =>
        _current ?? throw new InvalidOperationException("No world is running. Make one first; in a test, derive from WorldTest.");

    public static bool IsRunning => _current != null;

    public WorldOptions Options { get; }

    /// <summary>The world is being taken down: destroyed hooks should save, but start nothing new.</summary>
    public bool IsEnding { get; private set; }

    internal List<Transform> Roots { get; } = [];
    internal HookLists Hooks { get; } = new();
    internal TaskRunner Tasks { get; } = new();
    internal CallScheduler Calls { get; } = new();
    internal DoomedObjects Doomed { get; } = new();

    internal Dictionary<string, List<SceneObject>> Tagged { get; } = [];

    /// <summary>The running world's one instance of a class: made on first use, disposed when the world ends.</summary>
    public static T Single<T>() where T : class => Slot<T>.Instance ?? Current.MakeSingle<T>();

    /// <summary>Hands work from any thread to the main thread, where it runs at the start of the next frame, in order.</summary>
    public void Post(Action work) => _posted.Enqueue(work);

    /// <summary>Tells every awake component on an active object that the window gained or lost the focus.</summary>
    public void NotifyFocus(bool hasFocus) => Broadcast(Hook.Focus, hasFocus);

    /// <summary>Tells every awake component on an active object that the window was minimised or restored.</summary>
    public void NotifyPause(bool isPaused) => Broadcast(Hook.Pause, isPaused);

    /// <summary>Every object gets its last hooks while storage and network still work; then the single instances end.</summary>
    public void Dispose()
    {
        if (IsEnding)
            return;
        IsEnding = true;
        SceneManager.DestroyRoots(_ => true);

        // Newest first; one that is made while another ends is ended too.
        while (_singleEnds.Count > 0)
        {
            var end = _singleEnds[^1];
            _singleEnds.RemoveAt(_singleEnds.Count - 1);
            Listeners.Raise(end);
        }
        _current = null;
        Listeners.Raise(Ended);
        StaticEvents.Empty(Options.Assemblies);
    }

    private static void Broadcast(Hook hook, bool value)
    {
        foreach (var component in SceneObject.FindAll<Component>())
        {
            if (!component.IsDestroyed)
                component.Run(hook, value);
        }
    }

    private T MakeSingle<T>() where T : class
    {
        var instance = Slot<T>.Instance = (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
        _singleEnds.Add(() => Slot<T>.Instance = null);
        if (instance is IDisposable disposable)
            _singleEnds.Add(disposable.Dispose);
        return instance;
    }

    private static class Slot<T> where T : class
    {
        public static T? Instance;
    }
}
