namespace Arvenhold.LocalServer;

/// <summary>Who can be reached, by player id. Robots are always there, and never busy.</summary>
[Module]
public sealed class Presence
{
    private readonly Database _db;
    private readonly Players _players;
    private readonly Robots _robots;
    private readonly Sessions _sessions;
    private readonly Battles _battles;

    public Presence(
        Database db, Players players, Robots robots, Sessions sessions, Battles battles, Events events, TimeProvider time)
    {
        (_db, _players, _robots, _sessions, _battles) = (db, players, robots, sessions, battles);
        db.Migrate("last_seen", "CREATE TABLE last_seen (uid TEXT PRIMARY KEY, at INTEGER NOT NULL)");
        events.On<UserCame>(came => Note(came.Uid));
        events.On<UserLeft>(left => Note(left.Uid));

        void Note(string uid) => db.Execute($"REPLACE INTO last_seen VALUES ({uid}, {time.GetUtcNow().ToUnixTimeSeconds()})");
    }

    public bool IsRobot(string pid) => _robots.Find(pid) != null;

    /// <summary>Null for a robot, and for a person who is away.</summary>
    public Session? SessionOf(string pid) =>
        _players.Find(pid) is { } player && _sessions.Find(player.Uid) is { IsOnline: true } session ? session : null;

    public bool IsOnline(string pid) => IsRobot(pid) || SessionOf(pid) != null;

    public bool IsFighting(string pid) =>
        _players.Find(pid) is { } player && _battles.Find(player.Uid) is ({ IsOver: false }, { HasLeftForGood: false });

    /// <summary>In seconds of the server's clock.</summary>
    public long LastSeen(PlayerRecord player) =>
        Math.Max(_db.Scalar<long>($"SELECT at FROM last_seen WHERE uid = {player.Uid}"), player.CreatedAt.ToUnixTimeSeconds());
}
