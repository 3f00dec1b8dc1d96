using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Lists the invitations that were held when it opened.</summary>
public sealed class MsgBoxCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject ItemParent = null!, NoneTip = null!;

    private ZrCallBackVoid? _onHide;

    public static MsgBoxCtrl GetMsgBox() =>
        LogicUtils.AddChild<MsgBoxCtrl>(
            App.inst.defaultPanel, "BuildOut/SceneTemplates/PlayerMsg/MsgBox", goName: "MsgBox", isSetSizeZero: true)!;

    public void Show(ZrCallBackVoid? onHide)
    {
        _onHide = onHide;
        EffectUtils.ShowBlurEffect(null, BG);
        foreach (var invitation in MsgBoxDataManager.GetInstance().GetAllData())
            MsgBoxItemCtrl.GetMsgItem(ItemParent).Show(invitation);
        CallEvery(nameof(CheckRefuse), 0, 1);
        ShowDialog();
    }

    public void Hide()
    {
        MsgBoxDataManager.GetInstance().RemoveSettled();
        _onHide?.Invoke();
        HideDialog();
    }

    protected override void OnLateUpdate() => NoneTip.Active = ItemParent.Transform.Children.Count == 0;

    private void CheckRefuse()
    {
        var invitations = MsgBoxDataManager.GetInstance();
        foreach (var row in ItemParent.GetAllInChildren<MsgBoxItemCtrl>())
        {
            if (row.Data is { MsgType: PKMsgData.Duel } duel && invitations.GetRefuseId().Contains(duel.PKId))
                row.SetRefuse();
        }
        invitations.ClearRefuseId();
    }
}

/// <summary>An invitation in the message box. One that the player has sent has no buttons.</summary>
public sealed class MsgBoxItemCtrl : Component
{
    public Text Info = null!, StateTip = null!;
    public Image Logo = null!;
    public Button BtnConfirm = null!, BtnCancel = null!;

    private TaskHandle? _countDown;

    public PKMsgData Data { get; private set; } = null!;

    public static MsgBoxItemCtrl GetMsgItem(SceneObject parent) =>
        LogicUtils.AddChild<MsgBoxItemCtrl>(parent, "BuildOut/SceneTemplates/PlayerMsg/MsgBoxItem")!;

    public void Show(PKMsgData data)
    {
        Data = data;
        Logo.Sprite = data.Logo;
        Info.SetText(data.Info);
        BtnConfirm.SceneObject.Active = BtnCancel.SceneObject.Active = !data.IsLocal;
        if (data.MsgType != PKMsgData.Friend)
            _countDown = StartTask(CountDown());
    }

    public void SetRefuse()
    {
        StopTask(_countDown);
        StateTip.SetText(LangDicGameTipMsg.beRefused);
    }

    private IEnumerator CountDown()
    {
        for (long left = Data.EndTime - RpcClient.inst.MainServerTime; left >= 0; left--)
        {
            StateTip.SetText(LangDicGameTipMsg.acceptWaitTime.Format(left));
            yield return Wait.Seconds(1);
        }
        StateTip.SetText(LangDicGameTipMsg.outOfTime);
        BtnConfirm.Interactable = BtnCancel.SceneObject.Active = false;
        if (!Data.IsLocal)
            ZrResourcesHelper.LoadSpriteToImage(BtnConfirm.SceneObject.Get<Image>()!, "UI", "CommonBtn_U");
    }

    private void BtnClickConfirm() => InvitationAnswers.Accept(Data, isFromTip: false, Leave);

    private void BtnClickCancel() => InvitationAnswers.Refuse(Data, Leave);

    private void Leave() => this.OrNull()?.SceneObject.Destroy();
}
