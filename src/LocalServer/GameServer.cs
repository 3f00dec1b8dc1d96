namespace Arvenhold.LocalServer;

/// <summary>
/// Version server, connector, game server and resource server in one, on the loopback address.
/// Whatever touches its state runs through <see cref="Run{T}"/>, one piece of work at a time, so modules need no locks.
/// </summary>
public sealed class GameServer : IDisposable
{
    private static readonly TimeSpan TimerResolution = TimeSpan.FromMilliseconds(20);

    private readonly Lock _gate = new();
    private readonly FileStream _folderLock;
    private readonly List<Action> _afterCommit = [];
    private Services _services = null!;
    private Database? _database;
    private Timers _timers = null!;
    private Timer? _ticker;
    private Listener? _listener;
    private int _depth;
    private bool _isStopped;

    private GameServer(ServerOptions options)
    {
        Options = options;
        _folderLock = FolderLock.Take(options.DataFolder);
    }

    public ServerOptions Options { get; }

    /// <summary>The line that clients are sent to.</summary>
    public Line MainLine => _listener!.MainLine;

    /// <summary>Always open, but only offered to clients while <see cref="Switches.OfferSlowLine"/> is on.</summary>
    public Line SlowLine => _listener!.SlowLine;

    /// <summary>Host and port, as a client's list of version addresses wants them.</summary>
    public string Address => $"{Line.Host}:{MainLine.WebPort}";

    /// <summary>Loads the content, brings the tables up to date and opens the ports.</summary>
    /// <exception cref="ContentException">A content file is wrong.</exception>
    /// <exception cref="StorageException">The data folder is taken, damaged or cannot be written.</exception>
    /// <exception cref="IOException">A port is taken.</exception>
    public static GameServer Start(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            server.OpenData();
            server._listener = new Listener(server);
            if (!options.IsDriven)
                server._ticker = new Timer(_ => server.RunDue(), null, TimerResolution, TimerResolution);
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>The server's one instance of a module, store or catalogue; see <see cref="Services"/>.</summary>
    public T Get<T>() where T : class => (T)Get(typeof(T));

    /// <summary>
    /// Does the work alone and in one transaction. If it throws, the database is as before and no push goes out.
    /// </summary>
    public T Run<T>(Func<T> work)
    {
        lock (_gate)
        {
            ObjectDisposedException.ThrowIf(_isStopped, this);
            var queuedBefore = _afterCommit.Count;
            _depth++;
            try
            {
                return _database!.InTransaction(work);
            }
            catch
            {
                _afterCommit.RemoveRange(queuedBefore, _afterCommit.Count - queuedBefore);
                throw;
            }
            finally
            {
                if (--_depth == 0)
                    RunCommitted();
            }
        }
    }

    /// <inheritdoc cref="Run{T}"/>
    public void Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    /// <summary>Runs the timers whose time has come.</summary>
    public void RunDue()
    {
        lock (_gate)
        {
            while (!_isStopped && _timers.TakeDue() is { } work)
                RunUnasked(work);
        }
    }

    public void Dispose()
    {
        _ticker?.Dispose();
        _listener?.Dispose();
        _listener = null;
        lock (_gate)
        {
            _isStopped = true;
            _database?.Dispose();
            _folderLock.Dispose();
        }
    }

    internal object Get(Type type)
    {
        lock (_gate)
            return _services.Get(type);
    }

    /// <summary>For work that no caller waits for: a fault is logged, and a server that has stopped does nothing.</summary>
    internal void RunUnasked(Action work)
    {
        lock (_gate)
        {
            try
            {
                if (!_isStopped)
                    Run(work);
            }
            catch (Exception fault)
            {
                Options.LogError($"The server's own work failed: {fault}");
            }
        }
    }

    /// <summary>Puts something that cannot be taken back behind the running work's success.</summary>
    internal void AfterCommit(Action action)
    {
        if (_depth > 0 && _gate.IsHeldByCurrentThread)
            _afterCommit.Add(action);
        else
            Run(() => _afterCommit.Add(action));
    }

    /// <summary>Like <see cref="AfterCommit"/>, but before all that is queued: a reply precedes its call's pushes.</summary>
    internal void FirstAfterCommit(Action action) => _afterCommit.Insert(0, action);

    private void OpenData()
    {
        string path = Path.Combine(Options.DataFolder, "server.db");
        try
        {
            _database = new Database(path);
            _services = new Services(this, Options, new ServerClock(Options.Time, _database), _database);
            _timers = Get<Timers>();
            Run(Get<Router>().CreateModules);
            Get<SigningKey>().Load();
        }
        catch (Exception failure) when (Database.TroubleOf(failure) is { } trouble)
        {
            throw new StorageException(trouble, trouble == StorageTrouble.Damaged ? path : Options.DataFolder, failure);
        }
        RunDue();
    }

    private void RunCommitted()
    {
        var actions = _afterCommit.ToArray();
        _afterCommit.Clear();
        foreach (var action in actions)
            action();
    }
}
