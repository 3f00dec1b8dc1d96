/*
 * Carries chat in the room and invitations out of it. Typed lines and set phrases both leave
 * through SendMsg, and both those sent and those received end in ShowMsg. There a phrase floats by
 * and is not stored, while a typed line goes into _chatData, the preview and an open dialog.
 * Invitations go to the world chat instead, held back by _nextInviteAt.
 */
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

// Typed lines and set phrases between the members, and the calls for an ally.
public sealed partial class LegendHall2V1RoomCtrl
{
    private const float InvitePause = 10, SlideSeconds = 0.2f, HiddenX = 680;

    /// <summary>
    /// The position is the id that buttons send as text and the other client looks up, and it also
    /// picks the icon. A changed order would make clients with different orders show different
    /// phrases.
    /// </summary>
    private static readonly ZrLanguageKey<LangDicLegendHall>[] _fastChatKeyArr =
        [LangDicLegendHall.fastChatReady, LangDicLegendHall.fastChatStart, LangDicLegendHall.fastChatWait];

    public SceneObject FastChatItemParent = null!, FastChatBtnParent = null!, ChatPreviewUI = null!, InviteBtn = null!;
    public Text LatestMsg = null!;
    public Toggle ToggleInviteFriendBtn = null!;
    public Transform FunBtns = null!;
    public LegendHallInviteCtrl InviteCtrl = null!;

    private readonly LegendHallRoomChatDataManager _chatData = new();
    private FastChatBtnCtrl[]? _fastChatBtnList;
    private LegendHallRoomChatDialogCtrl? _chatDialog;

    // A time and not a task, which would end for good when a card's information screen hides the room.
    private double _nextInviteAt;

    public void ClickPreview()
    {
        // The preview is hidden while the dialog is open, and the dialog's last callback brings it
        // back. The dialog is created once and given the current list at each opening.
        ChatPreviewUI.Active = false;
        (_chatDialog ??= LegendHallRoomChatDialogCtrl.GetDialog(SceneObject))
            .Init(_chatData.DataList, text => SendMsg(ChatMsgType.Text, text), () => ChatPreviewUI.Active = true);
    }

    public void OnChangeToogleFuncs(bool isOn)
    {
        if (isOn)
            InviteCtrl.InitInviteItems();
        Tween.KillAll(FunBtns);
        FunBtns.TweenLocalPosition(Axis.X, isOn ? 0 : HiddenX, SlideSeconds).WithEase(Ease.OutElastic);
    }

    /// <summary>Asks the world chat for an ally. Whoever reads it may come in, password or not.</summary>
    public void SendInviteMsg()
    {
        if (_roomData is not { IsFull: false } || Clock.RealTime < _nextInviteAt)
            return;
        // Blocks further invitations until the reply. Success at time 100 then allows the next one
        // at 110, while a failure allows it at once.
        _nextInviteAt = double.MaxValue;
        ChatSystem.GetInstance().SendChatMessage(LangDicLegendHall.chatInviteMsg.Format(_stageName), ChatChannel.CHANNEL_WORLD,
            ChatDataType.LegendHall2V1, LegendHall2V1RoomData.DataToDic(_roomData), () =>
            {
                AlertManager.ShowMini(LangDicLegendHall.sendInviteSuccess.value);
                _nextInviteAt = Clock.RealTime + InvitePause;
            }, error =>
            {
                AlertManager.ShowMini(LangDicLegendHall.sendInviteFail.value);
                Log.Warning(error);
                _nextInviteAt = 0;
            });
    }

    /// <summary>The host can urge the friend to get ready, the friend the host to start; both can ask for patience.</summary>
    private void ShowFastChatBtns()
    {
        // The two buttons are created once and set up again at each redraw, because the leader may
        // have changed: the host gets ids 0 and 2, the friend 1 and 2.
        _fastChatBtnList ??= [FastChatBtnCtrl.Create(FastChatBtnParent), FastChatBtnCtrl.Create(FastChatBtnParent)];
        foreach (var (button, id) in _fastChatBtnList.Zip((int[])[IsMainPlayer ? 0 : 1, 2]))
            button.Init(id, _fastChatKeyArr[id].value, text => SendMsg(ChatMsgType.Fast, text));
    }

    private void SendMsg(ChatMsgType type, string msg)
    {
        if (string.IsNullOrWhiteSpace(msg) || _roomData == null)
            return;
        // Alone, the line is only shown here. Otherwise it is shown once the server has accepted
        // it, so a refused message does not appear as sent.
        if (OtherMember == null)
        {
            ShowMsg(type, _localPlayerId, msg);
            return;
        }
        RpcClient.For(this).Once().Rpc(Routes + "on_sendChatMsg",
            Addressed(new() { ["type"] = (int)type, ["msg"] = msg, ["pid"] = _localPlayerId }),
            _ => ShowMsg(type, _localPlayerId, msg), AlertManager.ShowMini);
    }

    private void OnChatMsg(object? data)
    {
        var push = new RecordReader(data);
        // The msg field is itself a list of the sender's pid and the text; anything shorter is
        // ignored.
        if (TextsOf(push["msg"]) is [var pid, var msg, ..])
            ShowMsg((ChatMsgType)push.Int("type"), pid, msg);
    }

    private void ShowMsg(ChatMsgType type, string pid, string msg)
    {
        if (type == ChatMsgType.Fast)
        {
            // Text that is no number, or an index outside the list such as 7, shows nothing.
            if (int.TryParse(msg, out int index) && _fastChatKeyArr.ElementAtOrDefault(index) is { } phrase)
                LegendHall2V1FastChatItemCtrl.Float(FastChatItemParent, phrase.value, isOwn: pid == _localPlayerId);
            return;
        }

        // The preview names every sender, while the dialog leaves the name off the player's own
        // lines. A pid missing from _members gives a line that starts with the colon.
        string signed = $"{_members.GetValueOrDefault(pid)?.PlayerData!.NickName}:{msg}";
        var line = new LegendHallRoomChatData(pid, pid == _localPlayerId ? msg : signed);
        int removeCount = _chatData.AddData(line);
        // An open dialog needs each line together with the count from AddData. A closed one needs
        // neither, as ClickPreview hands it the whole list.
        if (_chatDialog is { IsOpen: true })
            _chatDialog.AddData(line, removeCount);
        LatestMsg.SetText(signed);
    }
}
