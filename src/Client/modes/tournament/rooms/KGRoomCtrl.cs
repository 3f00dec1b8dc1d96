/*
 * Lets the two seated players get ready, follow each other's moves and leave. AfterShowPlayer
 * resets the screen at every entry, and from then on OnGetMsg drives it by the server's messages.
 * Before the opening time the ready button can be clicked; WaitingOther and WaitingBattle lock it
 * and start the clocks. The same class holds the chat and the clocks, which share Own, Other and
 * _canClickReady with the code here.
 */
namespace Arvenhold.Client.Modes;

/// <summary>
/// The room as its two players see it. They get ready, pick their decks in turn, and the server starts the battle.
/// </summary>
public sealed partial class KGRoomCtrl : KGRoomBaseCtrl
{
    public SceneObject ReadyBtn = null!;
    public Text ReadyBtnText = null!;

    /// <summary>
    /// _isReadyBtn is the state the server last accepted from this screen, and _canClickReady says
    /// whether it may still be changed.
    /// </summary>
    private bool _isReadyBtn, _canClickReady;

    /// <summary>
    /// Whoever is not Main is taken for Friend, so this holds only for a player with a seat.
    /// </summary>
    private KGRoomSide Own => Main.Pid == LocalPlayerId ? Main : Friend;

    private KGRoomSide Other => Own == Main ? Friend : Main;

    public void OnClickReadyBtn()
    {
        if (!_canClickReady)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.cantCancelReady.value);
            return;
        }

        RpcClient.For(this).Once().RpcWait(KnockoutGameSceneCtrl.Routes + "on_readyStartBanSelect",
            new MessageMap(Naming) { ["status"] = _isReadyBtn ? 0 : 1 }, _ =>
            {
                // Flipped only on success, so a refusal leaves button and mark as they were. If
                // picking began while the request was under way, _canClickReady is false and the
                // mark stays on, even for a withdrawal.
                _isReadyBtn = !_isReadyBtn;
                ShowReadyText();
                Own.Seat.ShowReadyObj(_isReadyBtn || !_canClickReady);
            }, AlertManager.Show);
    }

    public override void ClickBack()
    {
        if (Room == null)
            return;
        // Leaving is free while ready can still be clicked or when either player is away;
        // otherwise it has to be confirmed. The screen may be gone by the time that question is
        // answered, hence OrNull.
        if (_canClickReady || !Own.IsPresent || !Other.IsPresent)
            leaveRoom();
        else
            AlertManager.ShowModal(LangDicKnockoutGame.roomLeaveTip.value, () => this.OrNull()?.leaveRoom(), null);
    }

    protected override void AfterShowPlayer()
    {
        // Clocks from before a reconnection may have stale ends. Messages held during the entry
        // are replayed after this method and can start new ones.
        StopClocks();
        _isReadyBtn = false;
        _canClickReady = RpcClient.inst.MainServerTime < Room.OpenTime;
        ReadyBtn.Active = _canClickReady;
        ShowReadyText();
        Own.Seat.ShowReadyObj(Own.IsReady || !_canClickReady);
        Other.Seat.ShowReadyObj(Other.IsReady && _canClickReady);
    }

    protected override void OnGetMsg(KGChatMsgType type, KGChatMsg data)
    {
        // SelectedCorp carries the deck first and the player second, while the other messages that
        // name a player put them first. Cases guarded by this ignore the local player's own
        // actions, which this screen already shows: SendNormalMsg, for one, adds its own line.
        bool isOfOther = data.Text(type == KGChatMsgType.SelectedCorp ? 1 : 0) == Other.Pid;
        switch (type)
        {
            case KGChatMsgType.Text when isOfOther:
                AddLine(Other, data.Text(1));
                break;
            case KGChatMsgType.FriendIn when isOfOther:
                Other.ShowPresence(true);
                EndWaiting();
                break;
            case KGChatMsgType.FriendOut when isOfOther:
                Other.ShowPresence(false);
                break;
            case KGChatMsgType.SelectedCorp when isOfOther:
                Other.ShowChoice(data.Text(0));
                break;
            case KGChatMsgType.ClickReady when isOfOther:
                Other.Seat.ShowReadyObj(data.Text(1) == "1");
                break;
            case KGChatMsgType.WaitingOther:
                BeginWaiting(data.Int(0));
                break;
            case KGChatMsgType.WaitingBattle:
                // The times go in first, because the clocks that BeginPicking starts read them.
                TakeTimes(data);
                BeginPicking(round: data.Int(0));
                break;
            case KGChatMsgType.ComfirmCorp:
                // Either player's confirmation can move the ends, so the times are taken before
                // asking whose it is.
                TakeTimes(data);
                if (isOfOther)
                    Other.Seat.Corp?.showComfirmCorpText();
                break;
            case KGChatMsgType.CheckWin when data.Text(0) == LocalPlayerId:
                StopClocks();
                AlertManager.Show(LangDicKnockoutGame.oppentFailureTip.value);
                break;
        }
    }

    private void ShowReadyText() => ReadyBtnText.SetText(_isReadyBtn ? LangDicLegendHall.cancelReady : LangDicLegendHall.ready);

    private void leaveRoom()
    {
        // Not in this screen's name, which is gone before the answer comes.
        RpcClient.inst.Rpc(KnockoutGameSceneCtrl.Routes + "on_leaveRoom", Naming, null, AlertManager.Show);
        Close();
    }
}
