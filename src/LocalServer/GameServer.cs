namespace Arvenhold.LocalServer;

/// <summary>
/// Version server, connector, game server and resource server in one, on the loopback address.
/// Whatever touches its state runs through <see cref="Run{T}"/>, one piece of work at a time, so modules need no locks.
/// </summary>
public sealed class GameServer : IDisposable
{
    private static readonly TimeSpan TimerResolution = TimeSpan.FromMilliseconds(20);
    private static readonly TimeSpan BetweenCopies = TimeSpan.FromMinutes(5);

    private readonly Lock _gate = new();
    private readonly FileStream _folderLock;
    private readonly DatabaseFile _file;
    private readonly List<Action> _afterCommit = [];
    private Services _services = null!;
    private Database? _database;
    private Timers _timers = null!;
    private CallTurns _turns = null!;
    private Timer? _ticker, _copier;
    private Listener? _listener;
    private int _depth, _isTicking;
    private bool _isStopped;
    private volatile bool _isDamaged;

    private GameServer(ServerOptions options)
    {
        Options = options;
        _folderLock = FolderLock.Take(options.DataFolder);
        _file = new DatabaseFile(options.DataFolder);
    }

    public ServerOptions Options { get; }

    /// <summary>The line that clients are sent to.</summary>
    public Line MainLine => _listener!.MainLine;

    /// <summary>Always open, but only offered to clients while <see cref="Switches.OfferSlowLine"/> is on.</summary>
    public Line SlowLine => _listener!.SlowLine;

    /// <summary>When the copy of the database was made that this server had to start from; null after a usual start.</summary>
    public DateTimeOffset? RestoredFrom => _file.RestoredFrom;

    /// <summary>
    /// The database was damaged after the start. What is written now may be lost, so no call is answered any more.
    /// </summary>
    internal bool IsDamaged => _isDamaged;

    /// <summary>Host and port, as a client's list of version addresses wants them.</summary>
    public string Address => $"{Line.Host}:{MainLine.WebPort}";

    public static bool HasSaves(string dataFolder) => DatabaseFile.HasSaves(dataFolder);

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
            {
                server._ticker = new Timer(_ => server.RunDueInTurns(), null, TimerResolution, TimerResolution);
                server._copier = new Timer(_ => server.KeepCopy(), null, BetweenCopies, BetweenCopies);
            }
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
            while (!_isStopped && _timers.TakeDue() is { } alarm)
                Ring(alarm);
        }
    }

    public void Dispose()
    {
        _ticker?.Dispose();
        _copier?.Dispose();
        bool hasServed = _listener != null;
        _listener?.Dispose();
        _listener = null;
        lock (_gate)
        {
            if (hasServed && !_isDamaged)
                TryCopy(() => _file.KeepCopy(_database!));
            _isStopped = true;
            _database?.Dispose();
            _folderLock.Dispose();
        }
    }

    /// <summary>Looks whether the database on the disk is still whole, and copies it if it is.</summary>
    internal void KeepCopy()
    {
        if (!_isStopped && !_isDamaged && !TryCopy(_file.KeepCopy))
            NoteDamage();
    }

    /// <summary>The copy is made once more, from what is still in memory: that may be all that the players have earned.</summary>
    internal void NoteDamage()
    {
        lock (_gate)
        {
            if (_isStopped || _isDamaged)
                return;
            _isDamaged = true;
            TryCopy(() => _file.KeepCopy(_database!));
        }
        Options.LogError("The database was damaged while the server was running. Start it again to go on from the copy.");
    }

    internal object Get(Type type)
    {
        lock (_gate)
            return _services.Get(type);
    }

    /// <summary>For work that no caller waits for: a fault is logged, and a server that has stopped does nothing.</summary>
    /// <returns>False when the disk did not take it.</returns>
    internal bool RunUnasked(Action work)
    {
        lock (_gate)
        {
            try
            {
                if (!_isStopped)
                    Run(work);
            }
            catch (Exception failure) when (Database.TroubleOf(failure) == StorageTrouble.Unwritable)
            {
                Options.Log($"The disk did not take the server's own work: {failure.Message}");
                return false;
            }
            catch (Exception fault)
            {
                Options.LogError($"The server's own work failed: {fault}");
            }
            return true;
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

    /// <summary>Hundreds of battles beat in the same moment, and calls must get in between.</summary>
    private void RunDueInTurns()
    {
        if (Interlocked.Exchange(ref _isTicking, 1) == 1)
            return;
        try
        {
            while (RunNextDue())
                continue;
        }
        finally
        {
            Volatile.Write(ref _isTicking, 0);
        }
    }

    private bool RunNextDue()
    {
        using var turn = _turns.Take(isSlow: false).AsTask().GetAwaiter().GetResult();
        lock (_gate)
        {
            if (_isStopped || _timers.TakeDue() is not { } alarm)
                return false;
            Ring(alarm);
            return true;
        }
    }

    /// <summary>What a full disk did not take is tried again, or whatever hangs on it would stand still for ever.</summary>
    private void Ring(Timers.Alarm alarm)
    {
        bool isStored = false;
        var work = alarm.Work!;
        bool isTaken = RunUnasked(() =>
        {
            AfterCommit(() => isStored = true);
            work();
        });
        if (isTaken || isStored)
            return;
        alarm.Work = work; // It may have cancelled its own timer, to set the next one.
        _timers.PutOff(alarm);
    }

    private void OpenData()
    {
        try
        {
            _database = _file.Open();
            _services = new Services(this, Options, new ServerClock(Options.Time, _database), _database, new Events());
            _timers = Get<Timers>();
            _turns = Get<CallTurns>();
            Run(Get<Router>().CreateModules);
            Get<SigningKey>().Load();
            _database.WaitLongerForLock();
        }
        catch (Exception failure) when (failure is not StorageException && Database.TroubleAtStart(failure) is { } trouble)
        {
            throw new StorageException(trouble, trouble == StorageTrouble.Damaged ? _file.Path : Options.DataFolder, failure);
        }
        if (RestoredFrom is { } copied)
            Options.Log($"The database was damaged or gone. The server goes on from its copy of {copied:g}.");
        if (!_file.IsNew)
            TryCopy(() => _file.KeepCopy(_database));
        RunDue();
    }

    /// <summary>False when the database itself is damaged or gone. A full disk costs only the copy.</summary>
    private bool TryCopy(Action copy)
    {
        try
        {
            copy();
            return true;
        }
        catch (Exception failure) when (Database.TroubleOf(failure) is { } trouble)
        {
            Options.Log($"The database could not be copied: {failure.Message}");
            return trouble != StorageTrouble.Damaged;
        }
    }

    private void RunCommitted()
    {
        var actions = _afterCommit.ToArray();
        _afterCommit.Clear();
        foreach (var action in actions)
            action();
    }
}
