using static Arvenhold.Client.Core.LogicUtils;

namespace BattleLogic;

/// <summary>The server's record of a finished battle. In the chat it travels as one line, which has no escapes.</summary>
public sealed class ReportItemData
{
    private const char Separator = '`', PlayerSeparator = '!';

    /// <summary>From whose side the replay is watched.</summary>
    public string viewPlayerId = "";

    public string battleId = "";

    /// <summary>Where the replay lies.</summary>
    public string httpUrl = "";

    public BattleMode mode;
    public List<ReportPlayerData> playerDatas = [];

    /// <summary>Seconds.</summary>
    public int expendTime;

    /// <summary>Shown as the server wrote it.</summary>
    public string finishDate = "";

    public int viewCount, praiseCount;

    public string ModeName => LangDicCommon.GetLoadedString(DataDef.GetModeNameKey(mode)) ?? "";

    public string Duration => ZrUtilTime.ConvertToCountTime(expendTime, mustMinutes: true);

    public static ReportItemData Parse(string viewPlayerId, object? objRst)
    {
        var dic = objRst as MessageMap ?? [];
        return new()
        {
            viewPlayerId = viewPlayerId,
            battleId = dic.TryGetValue<string>("battleId"),
            httpUrl = dic.TryGetValue<string>("videoUrl"),
            mode = (BattleMode)dic.TryGetValue<int>("mode"),
            playerDatas = [.. ListOf(dic, "playerInfos").Select(ReportPlayerData.Parse)],
            expendTime = dic.TryGetValue<int>("expendTime"),
            finishDate = dic.TryGetValue<string>("finishDate"),
            viewCount = dic.TryGetValue<int>("viewCount"),
            praiseCount = dic.TryGetValue<int>("praiseCount"),
        };
    }

    /// <summary>The line comes from another player: what cannot be read of it is left out, its players first of all.</summary>
    public static ReportItemData DeSerialize(string? sData)
    {
        if (sData?.Split(Separator) is not [var viewer, var id, var url, var mode, var sides, var seconds, var date, var views,
            var praises])
            return new();
        var players = sides.Split(PlayerSeparator).Select(ReportPlayerData.DeSerialize).ToList();
        return new()
        {
            viewPlayerId = viewer, battleId = id, httpUrl = url, mode = (BattleMode)Number(mode),
            playerDatas = players.Contains(null) ? [] : [.. players.OfType<ReportPlayerData>()],
            expendTime = Number(seconds), finishDate = date, viewCount = Number(views), praiseCount = Number(praises),
        };

        static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
    }

    public string Serialize() => string.Join(Separator,
        Harmless(viewPlayerId), Harmless(battleId), httpUrl.Replace("`", "%60").Replace("^", "%5E"), (int)mode,
        string.Join(PlayerSeparator, playerDatas.Select(player => player.Serialize())), expendTime, Harmless(finishDate),
        viewCount, praiseCount);

    /// <summary>With lookalikes for the separators of this line and of the chat message around it.</summary>
    internal static string Harmless(string text) => text.Replace(',', '，').Replace('!', '！').Replace('^', '＾').Replace('`', '｀');

    /// <summary>An entry that is no record counts as an empty one.</summary>
    internal static IEnumerable<MessageMap> ListOf(object? record, string key) =>
        (new RecordReader(record)[key] as List<object?> ?? []).Select(entry => entry as MessageMap ?? []);
}
