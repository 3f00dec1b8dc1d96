namespace Arvenhold.LocalServer;

/// <summary>
/// The server's one clock, which modules know as <see cref="TimeProvider"/>. The console can move it ahead, and it stays
/// ahead after a restart, so that time never runs backwards.
/// </summary>
public sealed class ServerClock : TimeProvider
{
    private readonly TimeProvider _source;
    private readonly Database _db;
    private long _millisecondsAhead;

    internal ServerClock(TimeProvider source, Database db)
    {
        _source = source;
        _db = db;
        db.Migrate("clock", "CREATE TABLE clock (ahead INTEGER NOT NULL); INSERT INTO clock VALUES (0)");
        _millisecondsAhead = db.Scalar<long>($"SELECT ahead FROM clock");
    }

    public override DateTimeOffset GetUtcNow() => _source.GetUtcNow().AddMilliseconds(Volatile.Read(ref _millisecondsAhead));

    internal void MoveAhead(TimeSpan span) => Volatile.Write(ref _millisecondsAhead,
        _db.Scalar<long>($"UPDATE clock SET ahead = ahead + {(long)span.TotalMilliseconds} RETURNING ahead"));
}
