namespace BattleLogic;

/// <summary>
/// The record from which every battle is built: a match, a re-entry, a replay or a live view. Its lists and maps are those of
/// the message, and a replay saves that message, so nobody may change them.
/// </summary>
public sealed class FinishMatchData
{
    /// <summary>The server's error text; null for a record that starts a battle.</summary>
    public string? errmsg;
    public string battleId = "";
    public BattleMode battleMode;

    /// <summary>The player whose client runs the units and the robots.</summary>
    public string mainPid = "";
    public List<object?>? lstPlayerDatas;
    public MessageMap? dicBattleCards;
    public MessageMap? dicRestrainData;
    public object? objInitArmyData;
    public MessageMap? battleMapConfig;
    public List<object?>? battleMapGridConfig;
    public string stageBattleId = "";
    public bool isMatchedRobot;
    public bool isLoadPlayCardAI;
    public bool isCommitPlayCardMonitor;
    public List<object?>? extraSkills;
    public List<object?>? battleEvents;

    /// <summary>The start data as it came.</summary>
    public object? initData;

    /// <summary>A list or a map that came as anything else is null in the record.</summary>
    /// <exception cref="FormatException">A key is missing, or a text, number or flag is malformed.</exception>
    public static FinishMatchData Parse(object? rst)
    {
        var result = RecordReader.Of(rst, "the match result");
        if (result.Text("errmsg") is { Length: > 0 } error)
            return new FinishMatchData { errmsg = error };

        var data = result.Record("battleInitData");
        return new FinishMatchData
        {
            initData = data.Map,
            battleId = data.Text("battleId"),
            battleMode = (BattleMode)data.Int("battleMode"),
            mainPid = data.Text("mainPid"),
            isMatchedRobot = bool.Parse(data.Text("isMatchedRobot")),
            isLoadPlayCardAI = bool.Parse(data.Text("isLoadPlayCardAI")),
            isCommitPlayCardMonitor = bool.Parse(data.Text("isCommitPlayCardMonitor")),
            lstPlayerDatas = data.Present("battlePlayers") as List<object?>,
            dicBattleCards = data.Present("battleCards") as MessageMap,
            dicRestrainData = ById(data.List("restrainData")),
            objInitArmyData = data.Present("initArmyData"),
            battleMapConfig = data.Present("battleMapConfig") as MessageMap,
            battleMapGridConfig = data.Present("battleGridConfig") as List<object?>,
            stageBattleId = data.Text("stageBattleId"),
            extraSkills = data.Present("extraSkills") as List<object?>,
            battleEvents = data.Present("stageBattleStoryEvents") as List<object?>,
        };
    }

    /// <summary>Wraps start data as the server would send it, so that one parser serves every road into a battle.</summary>
    public static MessageMap simulateMatchData(object? battleInitData) =>
        new() { ["errmsg"] = "", ["battleInitData"] = battleInitData };

    private static MessageMap ById(List<object?> records)
    {
        var byId = new MessageMap();
        foreach (object? record in records)
            byId[RecordReader.Of(record, "restrainData").Text("id")] = record;
        return byId;
    }
}
