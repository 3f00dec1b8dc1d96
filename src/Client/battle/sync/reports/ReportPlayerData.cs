/*
 * Holds what a report tells of one player and converts it between the server's map, the short text
 * inside a shared report, and the simple data made by ToSimpleData. The text carries eight fields
 * only, so a player read from it has defaults for the rest, such as the title, the flag and the
 * robot mark. Serialize and DeSerialize must therefore change together, in the same order and
 * number of fields.
 */
using Arvenhold.Client.Players;
using static Arvenhold.Client.Core.LogicUtils;

namespace BattleLogic;

/// <summary>One player of a battle report.</summary>
public sealed class ReportPlayerData
{
    public string pid = "";

    /// <summary>The account's id; a robot's is that of the record which it shows as its own.</summary>
    public string realPid = "";

    /// <summary>
    /// Without a result the battle counts as None, which ReportItem words as broken, and not as a
    /// win or a loss.
    /// </summary>
    public BattleResult result = BattleResult.None;
    public string nickname = "";
    public PlayerTitleData? title;
    public string faceId = "", faceFrameId = "", rankLv = "";
    public int rankLevel, starCount;
    public bool isRobot;
    public string nationalFlagId = "";
    public int topCount, nameEffectId;
    public string blueVipInfo = "";

    /// <summary>
    /// Goes by pid, not realPid, which for a robot is another account's.
    /// </summary>
    public bool IsLocal => pid == Player.ForceGetLocalPlayer().PlayerID;

    public static ReportPlayerData Parse(MessageMap dic) => new()
    {
        pid = dic.TryGetValue<string>("pid"),
        realPid = dic.TryGetValue<string>("realPid"),
        result = (BattleResult)dic.TryGetValue<int>("result", (int)BattleResult.None),
        nickname = dic.TryGetValue<string>("nickname"),
        title = PlayerTitleData.GetPlayerTitleData(dic.GetValueOrDefault("title")),
        faceId = dic.TryGetValue<string>("faceId"),
        faceFrameId = dic.TryGetValue<string>("faceFrameId", "1"),
        rankLv = dic.TryGetValue<string>("rankLv"),
        rankLevel = dic.TryGetValue<int>("rankLevel"),
        starCount = dic.TryGetValue<int>("starCount"),
        isRobot = dic.TryGetValue<bool>("isRobot"),
        nationalFlagId = dic.TryGetValue<string>("nationalFlagId", ValueText.Of(PlayerModel.DefaultNationalFlagId)),
        topCount = dic.TryGetValue<int>("topCount"),
        nameEffectId = dic.TryGetValue<int>("nameEffectId"),
        blueVipInfo = dic.TryGetValue<string>("blueVipInfo"),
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

    /// <summary>
    /// Each field is cleaned before the joining, or the real commas would be replaced as well. A
    /// nickname "a,b" goes out as "a，b" and stays one field, so DeSerialize still finds its eight.
    /// The result is written as a number because it is read back as one.
    /// </summary>
    public string Serialize() => string.Join(',',
        ((object[])[pid, realPid, (int)result, nickname, faceId, rankLv, starCount, faceFrameId])
            .Select(field => ReportItemData.Harmless(ValueText.Of(field))));

    /// <summary>
    /// The values go in by position. The rank comes from the number rankLevel, not from the text
    /// rankLv.
    /// </summary>
    public PlayerSimpleData ToSimpleData() =>
        new(pid, nickname, isRobot, title, faceId, faceFrameId, (PlayerRankLevel)rankLevel, topCount, nameEffectId, realPid, "",
            "");
}
