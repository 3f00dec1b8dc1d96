namespace Arvenhold.Protocol;

/// <summary>The messages of a tournament room. Times in their payloads are the server's, in seconds.</summary>
public enum KGChatMsgType
{
    /// <summary>[pid, text]</summary>
    Text,

    /// <summary>[pid]</summary>
    FriendIn,

    /// <summary>[pid]</summary>
    FriendOut,

    /// <summary>[deck id, pid]</summary>
    SelectedCorp,

    /// <summary>[the wait's end]</summary>
    WaitingOther,

    /// <summary>[which battle, the first turn's end, the second's, the battle's start]</summary>
    WaitingBattle,

    /// <summary>[pid] has won, for the other did not come.</summary>
    CheckWin,

    LiveBegin,

    /// <summary>[score]: the battle is over.</summary>
    Score,

    /// <summary>A number, not a list.</summary>
    AudienceCount,

    /// <summary>[pid, 1 or 0]</summary>
    ClickReady,

    /// <summary>[pid, the first turn's end, the second's, the battle's start]</summary>
    ComfirmCorp,
}
