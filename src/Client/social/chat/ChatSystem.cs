namespace Arvenhold.Client.Social;

public enum ChatChannel { CHANNEL_EMPTY, CHANNEL_ALL, CHANNEL_WORLD, CHANNEL_PRIVATE, CHANNEL_SYS, channelUnion, CHANNEL_SERVICE }

public enum ChatDataType { Undefined = -1, Normal, Private, Vs, Sys, Report, Achieve, LegendHall2V1, Corps, LuckValue }

/// <summary>Where other features hand in what the player shares.</summary>
public sealed class ChatSystem
{
    private ChatSystem()
    {
    }

    public static ChatSystem GetInstance() => World.Single<ChatSystem>();

    /// <summary>The chat is not open in this version. The player is told so; nothing is sent and neither callback runs.</summary>
    public void SendChatMessage(
        string strContent, ChatChannel chatchannel, ChatDataType chatType, object? typeParam, ZrCallBackVoid? onSuccuss,
        ZrCallBackString? onFail, string? friendId = null) => AlertManager.ShowNotOpenYet();
}
