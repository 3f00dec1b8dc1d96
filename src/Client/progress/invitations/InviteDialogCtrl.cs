/*
 * Runs the invitation screen. OnStart asks the server for the player's state, and Fill writes the
 * codes, the inviter and one row for each goal. Confirming sends the code that was typed in. When
 * it is accepted, OnConfirmed locks the field and moves the rows kept for that kind of goal
 * forward, without loading the list again.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>The player's own code, the field for that of whoever invited them, and what inviting earns.</summary>
public sealed class InviteDialogCtrl : ZrBaseDialog
{
    internal const string Module = "main.logic_invite.", Templates = "BuildOut/SceneTemplates/Invite/";

    public RawImage Bg = null!;
    public Text InviteMePlayerName = null!, AlreadyInviteCount = null!;
    public InputField InviteMeCodeInputFild = null!, MyInviteCodeInputFildReadOnly = null!;
    public SceneObject ConfirmInviteBtn = null!, InviteEventItemContainer = null!;
    public ScrollRectCtrl DragPanelScrollCtrl = null!;

    /// <summary>
    /// Fill collects these rows so that OnConfirmed can update them.
    /// </summary>
    private readonly List<InviteEventItemCtrl> _useInviteCodeEventItemList = [];

    public static void Open() => LogicUtils.AddSceneObjectChild(
        ZrBaseApp.inst!.defaultPanel, Templates + "InviteDialog.prefab", goName: "InviteDialog", isSetSizeZero: true);

    public void OnClickConfirmBtn()
    {
        // ShowInviter makes the field read-only once an inviter is known, so no second code is
        // sent.
        if (InviteMeCodeInputFild.ReadOnly || InviteMeCodeInputFild.Value == "")
            return;
        var request = new MessageMap { ["inviteMeCode"] = InviteMeCodeInputFild.Value };
        RpcClient.For(this).Once().RpcWait(Module + "on_confirmInviteMeCode", request, OnConfirmed, AlertManager.ShowMini);
    }

    public void OnClickCopyBtn()
    {
        if (MyInviteCodeInputFildReadOnly.Value != "")
            InviteCodeCopyDialogCtrl.Show(MyInviteCodeInputFildReadOnly.Value);
    }

    public void OnClickClose() => SceneObject.Destroy();

    protected override void OnStart()
    {
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        RpcClient.For(this).Rpc(Module + "on_getInviteInfo", null, Fill, AlertManager.ShowMini);
    }

    private void Fill(object? data)
    {
        // Without data the dialog stays as its template built it.
        if (data == null)
            return;
        var reply = new RecordReader(data);
        MyInviteCodeInputFildReadOnly.Value = reply.Text("myInviteCode");
        InviteMeCodeInputFild.Value = reply.Text("inviteMeCode");
        AlreadyInviteCount.SetText(LangDicInvite.alreadyinvitecount.Format(reply.Int("alreadyInviteCount")));
        // The code decides whether there is an inviter, not the name: an inviter with an empty
        // name still locks the field.
        ShowInviter(InviteMeCodeInputFild.Value == "" ? null : reply.Text("inviteMePlayerName"));
        // Entries that are no MessageMap are passed over. Rows are added in the order of the
        // reply, and SortId plays no part here.
        foreach (var goal in reply.List("inviteEventDataForSend").OfType<MessageMap>().Select(InviteEventData.Parse))
        {
            var row = InviteEventItemCtrl.Show(InviteEventItemContainer, goal);
            if (goal.EventType == InviteEventType.UseInviteCode)
                _useInviteCodeEventItemList.Add(row);
        }
        DragPanelScrollCtrl.SetConnectSizeDelta();
    }

    /// <summary>
    /// Null means no inviter yet and leaves the field and its button open. Any string, even an
    /// empty one, closes both.
    /// </summary>
    private void ShowInviter(string? name)
    {
        InviteMeCodeInputFild.ReadOnly = name != null;
        ConfirmInviteBtn.Active = name == null;
        InviteMePlayerName.SetText(LangDicInvite.invitemeplayername.Format(name ?? ""));
    }

    private void OnConfirmed(object? reply)
    {
        // The field is left open, so the player can correct the code and send it again.
        if (reply == null)
        {
            AlertManager.ShowMini(LangDicInvite.invitecodeError.value);
            return;
        }

        ShowInviter(new RecordReader(reply).Text("inviteMePlayerNickName"));
        // One accepted code counts as 1, which reaches a goal that needs 1.
        _useInviteCodeEventItemList.ForEach(row => row.RefreshCurAchieveCountInClient(1));
    }
}
