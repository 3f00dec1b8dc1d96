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

    public required string battleId;
    public required object objInitData;
    public required object? objBanInfo;
    public required List<BaseBattleCmd> cmds;

    /// <summary>It was opened from something that another player shared.</summary>
    public bool isShare;

    /// <exception cref="FormatException">The text is no replay. A damaged record only ends the list of records.</exception>
    public static BattleVideoData Parse(string packed, string battleId)
    {
        MessageJson.TryRead(ZlibCompress.DecompressString(packed, MostBytes), out object? value);
        var file = RecordReader.Of(value, "replay");
        return new BattleVideoData
        {
            version = file.Int("version"),
            initTime = file.Long("initTime"),
            battleId = battleId,
            objInitData = file.Required("initData"),
            objBanInfo = file["banCardInfo"],
            cmds = ReadRecords(file.Text("netCmds"), file.Long("initTime")),
        };
    }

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
