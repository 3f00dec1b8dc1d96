using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

// The player's own challenge. It keeps the player in the chat, so it ends by the clock here, whatever is on screen.
public sealed partial class ChatSystem
{
    public const int PrivateChallengeSeconds = 30;

    private const string WaitingForDuel = "-3", NoStage = "-1";

    /// <summary>The id is that of its record; null for a private one.</summary>
    private (string? Id, long EndTime)? _waiting;

    /// <summary>The last one whose withdrawal was sent, and which a page may still bring as waiting.</summary>
    private string? _withdrawnId;

    public bool hasCurVs => _waiting is { Id: not null };

    public bool hasPrivateCurVs => _waiting is { Id: null };

    /// <summary>Whether one waits; if so the player is told.</summary>
    public bool TellsOfWaitingChallenge()
    {
        if (_waiting != null)
            AlertManager.ShowMini(LangDicChat.chatHasVs.value);
        return _waiting != null;
    }

    /// <param name="friendId">Null challenges the world.</param>
    /// <param name="onTaken">The server has taken it.</param>
    public void Challenge(string words, int deckId, string? friendId, Action? onTaken) =>
        SendChatMessage(words, ChatChannel.CHANNEL_WORLD, ChatDataType.Vs, new MessageMap { ["corpsId"] = deckId }, () =>
        {
            if (friendId != null)
                _waiting = (null, RpcClient.inst.MainServerTime + PrivateChallengeSeconds);
            StateSaveManager.GetInstance().UpdatePlayerStageID("", WaitingForDuel, NoStage, isInMainScene: false);
            onTaken?.Invoke();
        }, AlertManager.Show, friendId);

    public void Withdraw(string msgId)
    {
        _waiting = null;
        _withdrawnId = msgId;
        RpcClient.For(this).Rpc(
            Routes + "on_CanncelVs", new MessageMap { ["msgId"] = msgId }, _ => ReportPlace(), InvitationAnswers.ShowDuelError);
    }

    /// <summary>A match has been found, so nobody waits any longer.</summary>
    public void ForgetChallenge() => _waiting = null;

    public void MakeWayForBattle()
    {
        ChatDialogCtrl.instance?.HideDialog();
        ExitChannel();
    }

    protected override void OnUpdate()
    {
        if (_waiting is not var (id, endTime) || RpcClient.inst.MainServerTime < endTime)
            return;
        _waiting = null;
        if (id != null)
            Withdraw(id);
        else
            ReportPlace();
    }

    private static void ReportPlace() => StateSaveManager.GetInstance().UpdatePlayerStageID(
        "", Cookie.GetPrivate("lastStageId") is { Length: > 0 } stage ? stage : "0", NoStage, isInMainScene: false);

    private void Follow(ChatVsData own)
    {
        if (own.state == VsState.Waiting && RpcClient.inst.MainServerTime < own.endTime && own.id != _withdrawnId)
            _waiting = (own.id, own.endTime);
        else if (_waiting?.Id == own.id)
            _waiting = null;
    }
}
