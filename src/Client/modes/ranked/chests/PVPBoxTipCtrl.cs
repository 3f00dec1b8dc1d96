/*
 * Shows the contents of a chest that isn't ready, and lets the player pay to open or discard it.
 * InitData fills the fixed parts and starts Run, which redraws the changing parts through
 * ShowState until the record says that the chest is ready. Opening and discarding both end in
 * Finish, which tells the slot that the chest is gone and then hides the dialog. Closing the
 * dialog leaves the chest as it was.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>What a chest that is not ready holds, and what it costs to open it now or to discard it.</summary>
public sealed class PVPBoxTipCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject BoxImgAnchor = null!, UnlockImg = null!, IconTime = null!, ConsumeObj = null!, DelConsumeObj = null!;
    public SceneObject AwardsParent = null!, MustAwardsParent = null!;
    public Text BoxNameTxt = null!, CountDownTxt = null!, OneBoxWaitingOpenTxt = null!, OpenButtonTxt = null!;
    public Text NeedResTxt = null!, DelNeedResTxt = null!;
    public Image ConsumeImg = null!, DelConsumeImg = null!;

    private PvpBoxAwardData _data = null!;
    private bool _oneBoxIsWaitingOpen;
    private ZrCallBackobject? _finishCallBack;
    private PvpBoxModel? _model;

    /// <summary>
    /// A locked chest can be opened only if the flag passed to InitData was true; one that is
    /// already unlocking can be opened whatever the flag says.
    /// </summary>
    private bool CanOpen => _data.Unlock || _oneBoxIsWaitingOpen;

    private MessageMap Request => new() { ["uuid"] = _data.UUID };

    public static PVPBoxTipCtrl GetPVPBoxShowDialog() =>
        LogicUtils.AddChild<PVPBoxTipCtrl>(AlertManager.Panel, RankedAssets.Templates + "PVPBoxInfoPanel", isSetSizeZero: true)!;

    /// <param name="data">The slot's own record: when the queue reaches it, the dialog follows.</param>
    /// <param name="finishCallBack">Called with null once the chest is gone.</param>
    public void InitData(PvpBoxAwardData data, bool oneBoxIsWaitingOpen, ZrCallBackobject? finishCallBack)
    {
        _data = data;
        _oneBoxIsWaitingOpen = oneBoxIsWaitingOpen;
        _finishCallBack = finishCallBack;
        BoxNameTxt.SetText(data.Name.Replace(';', ' '));
        // Lines are only added, never cleared, so InitData is meant to run once for each dialog.
        data.Awards.ForEach(line => PVPBoxAwardItemCtrl.GetItem(AwardsParent).InitItem(line));
        data.MustGetAwards.ForEach(line => PVPBoxAwardItemCtrl.GetItem(MustAwardsParent).InitItem(line));
        ConsumeImg.ShowPriceIcon(data.OpenResPath);
        DelConsumeImg.ShowPriceIcon(data.DelResPath);
        DelNeedResTxt.SetText(ValueText.Of(data.DelResNum));
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        StartTask(Run());
    }

    public void OnClickUnlockOrOpen()
    {
        // When CanOpen is false the click does nothing. When money is short, checkConsumeResEnough
        // has already told the player.
        if (CanOpen && checkConsumeResEnough(_data.OpenResType, _data.CheckedPrice))
            RpcClient.For(this).Once().RpcWait(PVPBoxCtrl.OpenRoute, Request, ShowRewards, AlertManager.ShowMini);
    }

    public void OnClickDeleteBox()
    {
        if (!checkConsumeResEnough(_data.DelResType, _data.DelResNum))
            return;
        // The price is checked before the question is put, and the request goes out only when the
        // player agrees.
        AlertManager.Show(LangDicPvpScene.pvpBoxDeleteTip.value,
            () => RpcClient.For(this).Once()
                .RpcWait(PVPScene.AwardRoutes + "on_deletePvpBox", Request, _ =>
                {
                    // Discarding costs gold or diamonds, so the player's data is renewed before
                    // the dialog goes.
                    Player.LocalPlayer.UpdatePlayerData();
                    Finish();
                }, AlertManager.ShowMini),
            null, null, LangDicFriend.hintComfirm.value, LangDicFriend.hintCancel.value);
    }

    public void OnClickClose() => HideDialog();

    private static bool checkConsumeResEnough(ResType type, int amount)
    {
        // Any other currency counts as not enough, and gives no message.
        if (type is not (ResType.Gold or ResType.Diamond))
            return false;
        // A balance equal to the price is enough: 50 gold pays for 50.
        bool isEnough = (type == ResType.Gold ? Player.LocalPlayer.UserGoldCoin : Player.LocalPlayer.UserDiamond) >= amount;
        if (!isEnough)
            AlertManager.ShowMini((type == ResType.Gold ? LangDicCommon.tipStrNocoin : LangDicCommon.diamongdNotEnough).value);
        return isEnough;
    }

    private IEnumerator Run()
    {
        // Draws the texts at once, while the model is still loading. The grey of a locked chest
        // can only be set after that, by the calls that follow.
        ShowState();
        yield return PvpBoxModel.Load(_data, BoxImgAnchor, 1, "Res_256", model => _model = model);
        while (!_data.IsReady)
        {
            ShowState();
            yield return _data.Step;
        }

        // The loop ends without drawing the ready state, so this call takes away the clock, the
        // price and the discard button.
        ShowState();
        _model?.Hop.Play();
    }

    private void ShowState()
    {
        bool isLocked = !_data.Unlock, isReady = _data.IsReady;
        UnlockImg.Active = isLocked;
        _model?.Picture.IsGrey = isLocked;
        IconTime.Active = DelConsumeObj.Active = !isReady;
        ConsumeObj.Active = CanOpen && !isReady;
        // A ready chest shows nothing here, a locked one its whole duration, and an unlocking one
        // the time on its clock.
        CountDownTxt.SetText(isReady ? "" : isLocked ? _data.DurationText : _data.ClockText);
        NeedResTxt.SetText(ValueText.Of(_data.ShownPrice));
        OneBoxWaitingOpenTxt.SetText(
            isLocked && !isReady && _oneBoxIsWaitingOpen ? LangDicPvpScene.pvpBoxOneWaitingOpen.value : "");
        OpenButtonTxt.SetText(CanOpen ? LangDicPvpScene.pvpBoxNowOpenTxt : LangDicPvpScene.pvpBoxNowUnlockTxt);
    }

    private void ShowRewards(object? reply)
    {
        // Without rewards in the reply the dialog stays open and the slot keeps its chest.
        if (new RecordReader(reply)[PVPBoxCtrl.Rewards] is List<object?> { Count: > 0 })
            ResBoxSystem.GetInstance().TakeIn(reply, PVPBoxCtrl.Rewards, seen: Finish);
    }

    private void Finish()
    {
        // Null is the slot's signal to leave the queue and empty itself; any other value would be
        // ignored there.
        _finishCallBack?.Invoke(null);
        HideDialog();
    }
}
