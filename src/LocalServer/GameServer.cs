namespace Arvenhold.LocalServer;

/// <summary>
/// Version server, connector, game server and resource server in one, on the loopback address.
/// Whatever touches its state runs through <see cref="Run{T}"/>, one piece of work at a time, so modules need no locks.
/// </summary>
public sealed class GameServer : IDisposable
{
    private readonly Lock _gate = new();
    private readonly Services _services;
    private readonly Database _database;
    private readonly List<Action> _afterCommit = [];
    private Listener? _listener;
    private bool _isStopped;

    private GameServer(ServerOptions options)
    {
        Options = options;
        Directory.CreateDirectory(options.DataFolder);
        _database = new Database(Path.Combine(options.DataFolder, "server.db"));
        _services = new Services(this, options, options.Time, _database);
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
    /// <exception cref="IOException">A port is taken.</exception>
    public static GameServer Start(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            server.Run(server.Get<Router>().CreateModules);
            server._listener = new Listener(server);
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
        var isNested = _gate.IsHeldByCurrentThread;
        lock (_gate)
        {
            ObjectDisposedException.ThrowIf(_isStopped, this);
            var queuedBefore = _afterCommit.Count;
            try
            {
                return _database.InTransaction(work);
            }
            catch
            {
                _afterCommit.RemoveRange(queuedBefore, _afterCommit.Count - queuedBefore);
                throw;
            }
            finally
            {
                if (!isNested)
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

    public void Dispose()
    {
        _listener?.Dispose();
        _listener = null;
        lock (_gate)
        {
            _isStopped = true;
            _database.Dispose();
        }
    }

    internal object Get(Type type)
    {
        lock (_gate)
            return _services.Get(type);
    }

    /// <summary>Puts something that cannot be taken back behind the running work's success.</summary>
    internal void AfterCommit(Action action) => Run(() => _afterCommit.Add(action));

    /// <summary>Like <see cref="AfterCommit"/>, but before all that is queued: a reply precedes its call's pushes.</summary>
    internal void FirstAfterCommit(Action action) => Run(() => _afterCommit.Insert(0, action));

    private void RunCommitted()
    {
        var actions = _afterCommit.ToArray();
        _afterCommit.Clear();
        foreach (var action in actions)
            action();
    }
}
