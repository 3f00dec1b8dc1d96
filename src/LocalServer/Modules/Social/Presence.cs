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

    /// <summary>Not first when the user has left: the game's own server ends before that.</summary>
    [On]
    private void Hear(LineLost lost) => NoteApart(lost.Uid);

    [On]
    private void Hear(UserLeft left) => NoteApart(left.Uid);

    /// <summary>A full disk must not keep a battle or a room from hearing that somebody is gone.</summary>
    private void NoteApart(string uid) => server.AfterCommit(() => server.RunUnasked(() => Note(uid)));

    private void Note(string uid) => db.Execute($"REPLACE INTO last_seen VALUES ({uid}, {time.GetUtcNow().ToUnixTimeSeconds()})");
}
