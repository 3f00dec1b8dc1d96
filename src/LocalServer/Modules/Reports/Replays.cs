using System.Buffers.Text;
using System.IO.Compression;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>The replay files: written here for battles that were relayed, and uploaded by the client for the others.</summary>
[Table("replays", """
    CREATE TABLE replays (battle INTEGER, language TEXT, uploaded_at INTEGER, file TEXT, PRIMARY KEY (battle, language))
    """)]
public sealed class Replays
{
    internal const string UrlPath = "/videos";

    private const int Version = 3, LongestUpload = 2 << 20;

    /// <summary>Of a posted form, of the packed file in it, and of what that holds. The key of the start data lies within.</summary>
    internal const int LongestBeginning = 8192, PackedBeginning = 4096, PlainBeginning = 1024;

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
    /// Whether this is the first recording of a battle whose commands the server does not see, made by who fought it. Of the path
    /// only the battle's id counts, and of the file the beginning is enough.
    /// </summary>
    public bool Awaits(string path, string file) => KeyOfAwaited(path) is { } key && BeginningOf(file).Contains(key);

    /// <summary>False unless the server <see cref="Awaits"/> it.</summary>
    public bool Upload(string path, string file) => file.Length <= LongestUpload && Base64.IsValid(file) && _server.Run(() =>
        Awaits(path, file) && _db.Execute($"INSERT INTO replays VALUES ({BattleIn(path)}, '', {_time.GetUtcNow()}, {file})") > 0);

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

    private static string BattleIn(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>All of a file may unfold to a thousand times its size, so that is left to those who watch it.</summary>
    private static string BeginningOf(string file)
    {
        var packed = new byte[LongestBeginning];
        Convert.TryFromBase64Chars(file.AsSpan(0, Math.Min(file.Length, PackedBeginning)), packed, out int length);
        var plain = new byte[PlainBeginning];
        using var unfolding = new ZLibStream(new MemoryStream(packed, 0, length), CompressionMode.Decompress);
        try
        {
            return Encoding.UTF8.GetString(plain, 0, unfolding.ReadAtLeast(plain, plain.Length, throwOnEndOfStream: false));
        }
        catch (InvalidDataException)
        {
            return "";
        }
    }

    private string? KeyOfAwaited(string path) => _server.Run(() => _db.Scalar<string>($"""
        SELECT replay_key FROM battles WHERE id = {BattleIn(path)}
            AND mode IN ({BattleMode.Stage}, {BattleMode.GuideTrain}) AND id NOT IN (SELECT battle FROM replays)
        """));
}
