using System.Buffers.Text;

namespace BattleLogic;

/// <summary>One replay file, read.</summary>
public sealed class BattleVideoData
{
    public const int LatestVersion = 3;
    public const char RecordSeparator = '`';

    private const int MostBytes = 64 << 20;

    public required int version;

    /// <summary>When the recorded fight began, on the battle clock.</summary>
    public required long initTime;

    public required ReportItemData reportData;
    public required object objInitData;
    public required object? objBanInfo;
    public required List<BaseBattleCmd> cmds;

    /// <summary>It was opened from something that another player shared.</summary>
    public bool isShare;

    public string battleId => reportData.battleId;

    /// <exception cref="FormatException">The text is no replay. A damaged record only ends the list of records.</exception>
    public static BattleVideoData Parse(string packed, ReportItemData reportData)
    {
        var file = RecordReader.Of(Unpack(packed, MostBytes), "replay");
        return new BattleVideoData
        {
            version = file.Int("version"),
            initTime = file.Long("initTime"),
            reportData = reportData,
            objInitData = file.Required("initData"),
            objBanInfo = file["banCardInfo"],
            cmds = ReadRecords(file.Text("netCmds"), file.Long("initTime")),
        };
    }

    /// <summary>The value in Base64 of zlib data of JSON; null for anything else, or for more than so many bytes of it.</summary>
    internal static object? Unpack(string packed, int mostBytes) =>
        Base64.IsValid(packed)
            && MessageJson.TryRead(ZlibCompress.DecompressString(packed, mostBytes), out object? value) ? value : null;

    private static List<BaseBattleCmd> ReadRecords(string netCmds, long initTime)
    {
        var records = new List<BaseBattleCmd>();
        try
        {
            foreach (string text in netCmds.Split(RecordSeparator, StringSplitOptions.RemoveEmptyEntries))
            {
                if (BaseBattleCmd.Parse(text, initTime) is { } record)
                    records.Add(record);
            }
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
        }
        return records;
    }
}
