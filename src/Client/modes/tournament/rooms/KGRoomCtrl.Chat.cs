/*
 * Carries the chat between the room's two players. _chatData holds the lines whether or not the
 * dialog is open, and ClickPreview hands them to the dialog. Lines of either player go through
 * AddLine, which also renews the preview text.
 */
namespace Arvenhold.Client.Modes;

public sealed partial class KGRoomCtrl
{
    public SceneObject ChatPreviewUI = null!;
    public Text LatestMsg = null!;

    private readonly LegendHallRoomChatDataManager _chatData = new();
    private LegendHallRoomChatDialogCtrl? _chatDialog;

    public void ClickPreview()
    {
        _chatDialog ??= LegendHallRoomChatDialogCtrl.GetDialog(SceneObject);
        _chatDialog.Init(_chatData.DataList, SendNormalMsg, () => ChatPreviewUI.Active = true);
        ChatPreviewUI.Active = false;
    }

    public void SendNormalMsg(string msg)
    {
        if (msg == "")
            return;
        // With the other player away nothing is sent and the line appears only here. Otherwise it
        // appears once the server has accepted it.
        if (!Other.IsPresent)
            AddLine(Own, msg);
        else
            RpcClient.For(this).Once().Rpc(KnockoutGameSceneCtrl.Routes + "on_sendMsg", new MessageMap(Naming) { ["msg"] = msg },
                _ => AddLine(Own, msg), AlertManager.ShowMini);
    }

    protected override void OnAwake() => LatestMsg.SetText(LangDicKnockoutGame.inRoomChatTip);

    private void AddLine(KGRoomSide sender, string words)
    {
        var line = new LegendHallRoomChatData(sender.Pid, words);
        int removeCount = _chatData.AddData(line);
        // A closed dialog can be passed over, as ClickPreview fills it from the stored list.
        if (_chatDialog is { IsOpen: true })
            _chatDialog.AddData(line, removeCount);
        LatestMsg.SetText($"{sender.NickName}:{words}");
    }
}
