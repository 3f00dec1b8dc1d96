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
        ShowDialog();
    }

    public void Hide()
    {
        MsgBoxDataManager.GetInstance().RemoveSettled();
        _onHide?.Invoke();
        HideDialog();
    }

    protected override void OnLateUpdate() => NoneTip.Active = ItemParent.Transform.Children.Count == 0;
}

/// <summary>An invitation in the message box. One that the player has sent has no buttons.</summary>
public sealed class MsgBoxItemCtrl : Component
{
    public Text Info = null!, StateTip = null!;
    public Image Logo = null!;
    public Button BtnConfirm = null!, BtnCancel = null!;

    private PKMsgData _data = null!;

    public static MsgBoxItemCtrl GetMsgItem(SceneObject parent) =>
        LogicUtils.AddChild<MsgBoxItemCtrl>(parent, "BuildOut/SceneTemplates/PlayerMsg/MsgBoxItem")!;

    public void Show(PKMsgData data)
    {
        _data = data;
        Logo.Sprite = data.Logo;
        Info.SetText(data.Info);
        BtnConfirm.SceneObject.Active = BtnCancel.SceneObject.Active = !data.IsLocal;
        if (data.MsgType != PKMsgData.Friend)
            StartTask(CountDown());
    }

    private IEnumerator CountDown()
    {
        for (long left = _data.EndTime - RpcClient.inst.MainServerTime; left >= 0 && !_data.IsRefuse; left--)
        {
            StateTip.SetText(LangDicGameTipMsg.acceptWaitTime.Format(left));
            yield return Wait.Seconds(1);
        }
        StateTip.SetText(_data.IsRefuse ? LangDicGameTipMsg.beRefused : LangDicGameTipMsg.outOfTime);
        BtnConfirm.Interactable = BtnCancel.SceneObject.Active = false;
        ZrResourcesHelper.LoadSpriteToImage(BtnConfirm.SceneObject.Get<Image>()!, "UI", "CommonBtn_U");
    }

    private void BtnClickConfirm() => InvitationAnswers.Accept(_data, isFromTip: false, Leave);

    private void BtnClickCancel() => InvitationAnswers.Refuse(_data, Leave);

    private void Leave() => this.OrNull()?.SceneObject.Destroy();
}
