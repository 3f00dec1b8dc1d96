namespace Arvenhold.Client.Social;

/// <summary>An invitation from, or to, another player.</summary>
/// <param name="Info">The sentence that the player reads.</param>
/// <param name="PKId">The duel's, the inviting player's or the room's id.</param>
/// <param name="EndTime">When it expires, in server seconds.</param>
/// <param name="MsgType">One of the constants.</param>
/// <param name="IsLocal">The player has sent it.</param>
public sealed record PKMsgData(string Info, string PKId, long EndTime, int MsgType, bool IsLocal)
{
    public const int Duel = 0, Friend = 1, Mate = 2, Tournament = 3;

    public bool IsRefuse { get; set; }

    /// <summary>It has expired or was declined.</summary>
    public bool IsSettled => IsRefuse || EndTime < RpcClient.inst.MainServerTime;

    /// <summary>A player who asks for friendship and for company in the hall does both under the same id.</summary>
    public bool Is(string id, int msgType) => PKId == id && MsgType == msgType;

    public Sprite? Logo =>
        ZrResourcesHelper.LoadSpriteFromContainer(
            "HeadBanner", MsgType is Friend or Mate ? "chat_detail_friend" : "chat_detail_vs");
}
