namespace Arvenhold.LocalServer;

/// <summary>Who can be reached, by player id. Robots are always there, and never busy.</summary>
[Table("last_seen", "CREATE TABLE last_seen (uid TEXT PRIMARY KEY, at INTEGER NOT NULL)")]
[Module]
public sealed class Presence(
    GameServer server, Database db, Players players, Robots robots, Sessions sessions, Battles battles, TimeProvider time)
{
    public bool IsRobot(string pid) => robots.Find(pid) != null;

    /// <summary>Null for a robot, and for a person who is away.</summary>
    public Session? SessionOf(string pid) =>
        players.Find(pid) is { } player && sessions.Find(player.Uid) is { IsOnline: true } session ? session : null;

    public bool IsOnline(string pid) => IsRobot(pid) || SessionOf(pid) != null;

    public bool IsFighting(string pid) =>
        players.Find(pid) is { } player && battles.Find(player.Uid) is ({ IsOver: false }, { HasLeftForGood: false });

    /// <summary>In seconds of the server's clock.</summary>
    public long LastSeen(PlayerRecord player) =>
        Math.Max(db.Scalar<long>($"SELECT at FROM last_seen WHERE uid = {player.Uid}"), player.CreatedAt.ToUnixTimeSeconds());

    [On]
    private void Hear(UserCame came) => Note(came.Uid);

    /// <summary>
    /// Not first when the user has left: the game's own server ends before that. Apart from the rest, as a full disk must not
    /// keep a battle from hearing of the lost line.
    /// </summary>
    [On]
    private void Hear(LineLost lost) => server.AfterCommit(() => server.RunUnasked(() => Note(lost.Uid)));

    [On]
    private void Hear(UserLeft left) => Note(left.Uid);

    private void Note(string uid) => db.Execute($"REPLACE INTO last_seen VALUES ({uid}, {time.GetUtcNow().ToUnixTimeSeconds()})");
}
