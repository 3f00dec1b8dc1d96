using Arvenhold.Client.Players;
using static Arvenhold.Client.Core.LogicUtils;

namespace BattleLogic;

/// <summary>One player of a battle report.</summary>
public sealed class ReportPlayerData
{
    public string pid = "";

    /// <summary>The account's id; a robot's is that of the record which it shows as its own.</summary>
    public string realPid = "";

    public BattleResult result = BattleResult.None;
    public string nickname = "";
    public PlayerTitleData? title;
    public string faceId = "", faceFrameId = "", rankLv = "";
    public int rankLevel, starCount;
    public bool isRobot;
    public string nationalFlagId = "";
    public int topCount, nameEffectId;
    public string blueVipInfo = "";

    public bool IsLocal => pid == Player.ForceGetLocalPlayer().PlayerID;

    public static ReportPlayerData Parse(MessageMap dic) => new()
    {
        pid = TryGetValue<string>(dic, "pid"),
        realPid = TryGetValue<string>(dic, "realPid"),
        result = (BattleResult)TryGetValue<int>(dic, "result", (int)BattleResult.None),
        nickname = TryGetValue<string>(dic, "nickname"),
        title = PlayerTitleData.GetPlayerTitleData(dic.GetValueOrDefault("title")),
        faceId = TryGetValue<string>(dic, "faceId"),
        faceFrameId = TryGetValue<string>(dic, "faceFrameId", "1"),
        rankLv = TryGetValue<string>(dic, "rankLv"),
        rankLevel = TryGetValue<int>(dic, "rankLevel"),
        starCount = TryGetValue<int>(dic, "starCount"),
        isRobot = TryGetValue<bool>(dic, "isRobot"),
        nationalFlagId = TryGetValue<string>(dic, "nationalFlagId", ValueText.Of(PlayerModel.DefaultNationalFlagId)),
        topCount = TryGetValue<int>(dic, "topCount"),
        nameEffectId = TryGetValue<int>(dic, "nameEffectId"),
        blueVipInfo = TryGetValue<string>(dic, "blueVipInfo"),
    };

    /// <summary>Null for a text that is no player's.</summary>
    public static ReportPlayerData? DeSerialize(string sData) =>
        sData.Split(',') is [var pid, var realPid, var ending, var name, var face, var rank, var stars, var frame]
        && int.TryParse(ending, out int result) && int.TryParse(stars, out int starCount)
            ? new()
            {
                pid = pid, realPid = realPid, result = (BattleResult)result, nickname = name, faceId = face, rankLv = rank,
                starCount = starCount, faceFrameId = frame,
            }
            : null;

    public string Serialize() => string.Join(',',
        ((object[])[pid, realPid, (int)result, nickname, faceId, rankLv, starCount, faceFrameId])
            .Select(field => ReportItemData.Harmless(ValueText.Of(field))));

    public PlayerSimpleData ToSimpleData() =>
        new(pid, nickname, isRobot, title, faceId, faceFrameId, (PlayerRankLevel)rankLevel, topCount, nameEffectId, realPid, "",
            "");
}
