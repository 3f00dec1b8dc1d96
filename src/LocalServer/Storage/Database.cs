using Microsoft.Data.Sqlite;

namespace Arvenhold.LocalServer;

/// <summary>All that the server remembers, in one SQLite file. Use it inside a route or <see cref="GameServer.Run"/>.</summary>
public sealed class Database : IDisposable
{
    private const int WrongStatement = 1, Busy = 5, ReadOnly = 8, DiskFailure = 10, Corrupt = 11, Full = 13, CannotOpen = 14;
    private const int NoLocks = 15, NoDatabase = 26;
    private const int SecondsForLockAtStart = 3, SecondsForLock = 30;

    private readonly SqliteConnection _connection;
    private bool _isToWriteBack;

    internal Database(string path)
    {
        // SQLite would take an emptied file for a new one.
        bool isEmptied = new FileInfo(path) is { Exists: true, Length: 0 };
        _connection = Connect(path);
        _connection.DefaultTimeout = SecondsForLockAtStart;
        try
        {
            Check(_connection, isEmptied);
            RunScript("""
                PRAGMA synchronous = NORMAL;
                PRAGMA journal_mode = WAL;
                PRAGMA foreign_keys = ON;
                CREATE TABLE IF NOT EXISTS migrations (owner TEXT PRIMARY KEY, steps INTEGER NOT NULL);
                """);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    internal static SqliteConnection Connect(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var builder = new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false };
        var connection = new SqliteConnection(builder.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Replaces the file at <paramref name="path"/> in one step, and only by a sound copy.</summary>
    /// <exception cref="SqliteException">The database is damaged, or the disk does not take the copy.</exception>
    internal static void Copy(SqliteConnection from, string path)
    {
        Check(from);
        string fresh = path + ".new";
        File.Delete(fresh);
        using (var copy = Connect(fresh))
            from.BackupDatabase(copy);
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Null for a failure that is not the disk's or the file's fault.</summary>
    internal static StorageTrouble? TroubleOf(Exception failure) => failure switch
    {
        StorageException known => known.Trouble,
        SqliteException { SqliteErrorCode: Corrupt or NoDatabase } => StorageTrouble.Damaged,
        SqliteException { SqliteErrorCode: ReadOnly or DiskFailure or Full or CannotOpen } => StorageTrouble.Unwritable,
        IOException or UnauthorizedAccessException => StorageTrouble.Unwritable,
        _ => null,
    };

    /// <summary>
    /// Like <see cref="TroubleOf"/>, for a server that starts: a file that lacks a table is damaged, and one that another program has
    /// locked, or whose drive knows no locks, cannot be written. Later such a failure concerns one call alone.
    /// </summary>
    internal static StorageTrouble? TroubleAtStart(Exception failure) => failure switch
    {
        SqliteException { SqliteErrorCode: WrongStatement } => StorageTrouble.Damaged,
        SqliteException { SqliteErrorCode: Busy or NoLocks } => StorageTrouble.Unwritable,
        _ => TroubleOf(failure),
    };

    /// <summary>
    /// Runs those steps that this file has not seen; see <see cref="TableAttribute"/>.
    /// </summary>
    /// <exception cref="StorageException">A newer version has changed these tables.</exception>
    public void Migrate(string owner, params string[] steps) => InTransaction(() =>
    {
        var done = Scalar<int>($"SELECT steps FROM migrations WHERE owner = {owner}");
        if (done > steps.Length)
            throw new StorageException(StorageTrouble.Newer, _connection.DataSource);
        foreach (var step in steps.Skip(done))
            RunScript(step);
        return done < steps.Length ? Execute($"INSERT OR REPLACE INTO migrations VALUES ({owner}, {steps.Length})") : 0;
    });

    /// <summary>Returns the number of rows changed.</summary>
    public int Execute(Sql sql)
    {
        using var command = Prepare(sql);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first column of the first row, or the type's default when there is none. Suits "RETURNING id".</summary>
    public T? Scalar<T>(Sql sql)
    {
        using var command = Prepare(sql);
        using var reader = command.ExecuteReader();
        return reader.Read() && !reader.IsDBNull(0) ? reader.GetFieldValue<T>(0) : default;
    }

    public List<T> Query<T>(Sql sql, Func<Row, T> read)
    {
        using var command = Prepare(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(new Row(reader)));
        return rows;
    }

    /// <summary>The first row, or the type's default when there is none.</summary>
    public T? First<T>(Sql sql, Func<Row, T> read) => Query(sql, read).FirstOrDefault();

    /// <summary>
    /// For what has cost the player something: once the running work is committed, it goes from the log into the file itself. A
    /// log that is damaged when the game is killed costs all that it held.
    /// </summary>
    public void WriteBack() => _isToWriteBack = true;

    public void Dispose() => _connection.Dispose();

    /// <summary>The start is over, where a player waited to hear who has the file locked. From now on work would be lost.</summary>
    internal void WaitLongerForLock() => _connection.DefaultTimeout = SecondsForLock;

    internal void CopyTo(string path) => Copy(_connection, path);

    internal T InTransaction<T>(Func<T> work)
    {
        RunScript("SAVEPOINT work");
        try
        {
            var result = work();
            RunScript("RELEASE work");
            if (_isToWriteBack && !IsInTransaction)
                EmptyLog();
            return result;
        }
        catch
        {
            // After a failure of the disk SQLite has rolled everything back by itself.
            if (IsInTransaction)
                RunScript("ROLLBACK TO work; RELEASE work");
            throw;
        }
    }

    private bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle) == 0;

    private void EmptyLog()
    {
        _isToWriteBack = false;
        try
        {
            RunScript("PRAGMA wal_checkpoint(TRUNCATE)");
        }
        catch (SqliteException)
        {
            // The work is committed all the same, and stays in the log until the disk takes it.
        }
    }

    private static void Check(SqliteConnection connection, bool isEmptied = false)
    {
        using var check = new SqliteCommand("PRAGMA quick_check(1)", connection);
        if (isEmptied || check.ExecuteScalar() is not "ok")
            throw new SqliteException("The database fails its check.", Corrupt);
    }

    private void RunScript(string statements)
    {
        using var command = new SqliteCommand(statements, _connection);
        command.ExecuteNonQuery();
    }

    private SqliteCommand Prepare(Sql sql)
    {
        var command = new SqliteCommand(sql.Text, _connection);
        for (var i = 0; i < sql.Values.Count; i++)
            command.Parameters.AddWithValue(Sql.ParameterName(i), sql.Values[i]);
        return command;
    }
}
