namespace Arvenhold.LocalServer;

/// <summary>The replay files: written here for battles that were relayed, and uploaded by the client for the others.</summary>
[Table("replays", """
    CREATE TABLE replays (battle INTEGER, language TEXT, uploaded_at INTEGER, file TEXT, PRIMARY KEY (battle, language))
    """)]
public sealed class Replays
{
    internal const string UrlPath = "/videos";

    private const int Version = 3, LongestUpload = 2 << 20, MostUploadedBytes = 32 << 20;

    /// <summary>An upload may come before its battle is reported.</summary>
    private static readonly TimeSpan WaitsForReport = TimeSpan.FromDays(1);

    private readonly GameServer _server;
    private readonly Database _db;
    private readonly StartData _startData;
    private readonly Sessions _sessions;
    private readonly TimeProvider _time;

    public Replays(GameServer server, Database db, StartData startData, Sessions sessions, ConfigModule config, TimeProvider time)
    {
        _server = server;
        _db = db;
        _startData = startData;
        _sessions = sessions;
        _time = time;
        config.Computed["ReleaseVideoServerURL"] = config.Computed["DebugVideoServerURL"] = () => Url;
    }

    private string Url => $"http://{_server.Address}{UrlPath}";

    public string UrlOf(string battleId, Language language) => $"{Url}/{battleId}/{language}";

    /// <summary>The cards' texts are in the file, so it is in that language only if one of the players spoke it.</summary>
    public string? Read(string battleId, string language) =>
        _db.Scalar<string>($"SELECT file FROM replays WHERE battle = {battleId} ORDER BY language = {language} DESC");

    /// <summary>
    /// Takes the first file for a battle whose commands the server does not see. Of the path only the battle's id counts.
    /// </summary>
    public bool Upload(string path, string file)
    {
        if (!long.TryParse(Path.GetFileNameWithoutExtension(path), out long battle) || file.Length > LongestUpload
            || !IsReplayOf(battle, file))
            return false;
        return _server.Run(() => _db.Execute($"""
            INSERT INTO replays SELECT id, '', {_time.GetUtcNow()}, {file} FROM battles
            WHERE id = {battle} AND mode IN ({BattleMode.Stage}, {BattleMode.GuideTrain}) AND id NOT IN (SELECT battle FROM replays)
            """)) > 0;
    }

    internal void Write(BattleRoom room)
    {
        var languages = room.Plan.Seats.Where(seat => seat.Uid != null)
            .Select(seat => _sessions.Find(seat.Uid!)?.Language ?? Language.en);
        foreach (var language in languages.Distinct())
        {
            string? file = ZlibCompress.CompressString(MessageJson.Write(new MessageMap
            {
                ["version"] = Version,
                ["battleId"] = room.Id,
                ["initTime"] = room.FightBegan!.Value.ToUnixTimeMilliseconds(),
                ["initData"] = _startData.Whole(room, language),
                ["banCardInfo"] = room.Swaps(),
                ["netCmds"] = room.Chronicle.Replay,
            }));
            _db.Execute($"INSERT INTO replays VALUES ({room.Id}, {language.ToString()}, 0, {file})");
        }
    }

    internal void DeleteUnreported() => _db.Execute($"""
        DELETE FROM replays WHERE battle NOT IN (SELECT battle FROM reports) AND uploaded_at < {_time.GetUtcNow() - WaitsForReport}
        """);

    private static bool IsReplayOf(long battle, string file) =>
        System.Buffers.Text.Base64.IsValid(file)
        && MessageJson.TryRead(ZlibCompress.DecompressString(file, MostUploadedBytes), out object? value)
        && value is MessageMap replay && ValueText.Of(replay.GetValueOrDefault("battleId")) == ValueText.Of(battle);
}
