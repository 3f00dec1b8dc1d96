namespace Arvenhold.Client.Players;

/// <summary>What lists, chat and rankings know of any player, and hand to the head box and the profile.</summary>
public sealed class PlayerSimpleData(
    string pid, string nickName, bool isRobot, PlayerTitleData? title, string faceId, string faceFrameId,
    PlayerRankLevel rankLevel, int topCount, int nameEffectId, string robotDataPid, string signature, string blueVipInfo)
{
    public string Pid = pid;
    public string NickName = nickName;
    public bool IsRobot = isRobot;
    public string FaceId = faceId;
    public string FaceFrameId = faceFrameId;
    public string Signature = signature;

    /// <summary>The id of the record that a robot shows as its own.</summary>
    public string RobotDataPid = robotDataPid;

    public PlayerRankLevel RankLevel = rankLevel;
    public PlayerTitleData? PlayerTitle = title;
    public int TopCount = topCount;
    public int NameEffectId = nameEffectId;
    public string BlueVipInfo = blueVipInfo;

    public PlayerHeadshotData Head => new(FaceId, FaceFrameId, TopCount, RankLevel);

    public static PlayerSimpleData Of(PlayerModel player) => new(
        player.PlayerID, player.PlayerNickName, isRobot: false, player.TitleData,
        ValueText.Of(player.FaceId), ValueText.Of(player.FaceFrameId), (PlayerRankLevel)player.RankLevel, player.TopCount,
        player.NameEffectId, robotDataPid: "", signature: "", blueVipInfo: "");
}
