using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>A chat message that shares an achievement.</summary>
public sealed class ChatAchieveData
{
    public string achieveUniqueId = "";
    public string pidSender = "";
    public string sendPlayerNickName = "";
    public int sendPlayerFaceId;
    public PlayerTitleData? sendPlayerTitle;
}
