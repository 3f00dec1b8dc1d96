/*
 * Takes a purchase through its stages. RequestBuyGoods remembers it, checks or takes the price,
 * and for real money lets the player pick a channel. ProcessPay then places the order with the
 * server, and if an order comes back OnPayStart passes it to the logon platform's store. The goods
 * come separately, by a push to OnDelivered, which matches them with the remembered purchase and
 * shows them. The loading notice is shared by all stages and by the reporting of payment proofs.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

/// <summary>Carries a purchase from its button to the delivered goods, which always arrive by a push.</summary>
public sealed partial class PurchaseManager : Component
{
    private const string TooDear = "ERROR_NO_ENOUGH_RES";
    private const float SecondsToAwaitDelivery = 10;

    /// <summary>
    /// Holds one purchase only, so a new request replaces the last one, and a push for other goods
    /// does not run its callback.
    /// </summary>
    private Purchase? _latest;
    /// <summary>
    /// The handle of the open loading notice, or null while none is open.
    /// </summary>
    private string? _alertLoading;

    public static PurchaseManager inst => Resident.Of<PurchaseManager>();

    private static Player Buyer => Player.ForceGetLocalPlayer();

    public List<PaymentChannel> GetSupportedPaymentChannel() => LogonBase.inst.OrNull()?.GetPaymentChannel() ?? [];

    public string GetCurrency() => "CNY";

    /// <param name="success">Runs when these very goods are delivered, unless its component is gone by then.</param>
    /// <param name="failed">Runs when the server refuses the order.</param>
    /// <param name="animationTarget">Where each kind of resource flies, local to <paramref name="parent"/>.</param>
    public void RequestBuyGoods(
        GoodsInfo goodsInfo, int shopId, ZrCallBackVoid? success, ZrCallBackVoid? failed = null,
        Dictionary<ResType, Vector3>? animationTarget = null, Transform? parent = null,
        Dictionary<ResType, ZrCallBackVoid>? animationEndCallBack = null)
    {
        // Stored before the order goes out, so that the push cannot arrive ahead of it.
        _latest = new Purchase(goodsInfo.Id, success, animationTarget, parent, animationEndCallBack);
        // On true a price in gold, diamonds or essence has already been taken off the local
        // record; on false nothing was taken.
        if (!JudgeResIsEnough(goodsInfo))
            return;

        if (goodsInfo.CostType != ResType.Money)
            ProcessPay(goodsInfo, PaymentChannel.none, shopId, failed);
        else if (!LogicUtils.IsOpenRecharge())
            AlertManager.ShowMini(LangDicMall.notopen.value);
        else
            PaymentChannelSelector.inst.Show(PayThrough);

        void PayThrough(PaymentChannel channel)
        {
            // No order exists yet at this point, so a cancelled choice has nothing to undo, and
            // the failed callback is not run.
            if (channel == PaymentChannel.none)
                AlertManager.ShowMini(LangDicSdk.payCancel.value);
            else
                ProcessPay(goodsInfo, channel, shopId, failed);
        }
    }

    /// <summary>
    /// Takes the price off the local record, where it stays off until the server's next record; or says why not.
    /// </summary>
    public bool JudgeResIsEnough(GoodsInfo goodsInfo)
    {
        var purse = Buyer.model;
        // The right side of each "or" runs only if the balance is too low, and gives false after
        // telling the player. With 500 gold, a price of 300 leaves 200 and returns true, while a
        // price of 600 leaves the 500 alone and leads to OfferShop.
        return goodsInfo.CostType switch
        {
            ResType.Money => true,
            ResType.Gold => TryTake(ref purse.GoldCoin) || OfferShop(ShopDefine.GoldShop, LangDicCommon.tipStrNocoin),
            ResType.Diamond => TryTake(ref purse.Diamond) || OfferShop(ShopDefine.DiamondShop, LangDicCommon.tipStrNodiamond),
            ResType.CrystalEssence => TryTake(ref purse.CrystalEssence) || Decline(LangDicCommon.resNotEnough),
            _ => Decline(LangDicCommon.notSupportedThisCurrency),
        };

        bool TryTake(ref int balance)
        {
            // A price equal to the balance passes and leaves 0. As the comparison comes first, the
            // cast below only meets prices that are no greater than an int balance.
            if (goodsInfo.Price > balance)
                return false;
            balance -= (int)goodsInfo.Price;
            Player.ShowLocalChange();
            return true;
        }
    }

    public void ProcessPay(GoodsInfo goodsInfo, PaymentChannel paymentChannel, int shopId, ZrCallBackVoid? failed)
    {
        if (paymentChannel == PaymentChannel.moxi_morepay)
        {
            OnMoxiMorePayStart(paymentChannel, goodsInfo.Id);
            return;
        }

        var request = new MessageMap
        {
            ["shopId"] = shopId, ["goodsId"] = goodsInfo.Id, ["paymentChannel"] = $"{paymentChannel}",
                ["currency"] = GetCurrency(),
        };
        LogonBase.inst.OrNull()?.NameBuyer(request, paymentChannel);
        RpcClient.For(this).RpcWait("main.logic_mall.on_requestBuyGoods", request, OnOrdered, OnRefused);

        void OnOrdered(object? reply)
        {
            // Only a reply with an order leads on to a store. Without one there is nothing left to
            // pay, and the push is all that is awaited.
            if (new RecordReader(reply)["order"] is MessageMap order)
                OnPayStart(order, paymentChannel);
        }

        void OnRefused(string error)
        {
            // The price was taken off locally before the request, so the player's record is
            // updated to undo that after a refusal.
            Buyer.UpdatePlayerData();
            var lack = goodsInfo.CostType == ResType.Gold ? LangDicCommon.goldNotEnough : LangDicCommon.diamongdNotEnough;
            // Only the code for a lack of funds is put into words here; any other error is shown
            // just as it came.
            AlertManager.ShowMini(error == TooDear ? lack.value : error);
            failed?.Invoke();
        }
    }

    public void OnPayStart(MessageMap orderInfo, PaymentChannel paymentChannel)
    {
        ZrAnalytics.LogEvent("zr_event_click_purchase", orderInfo.TryGetValue<string>("goodsId"));
        // For these two channels the notice has no time limit, so it stays until a delivery, a
        // failure or a cancellation hides it, or a later call sets a limit.
        if (paymentChannel is PaymentChannel.uwp_iap or PaymentChannel.ios_iap_origin)
            ShowWaitLoading(autoHide: false);
        LogonBase.inst.OrderGoods(orderInfo, paymentChannel);
    }

    /// <summary>That channel has a page of its own, and needs no order.</summary>
    public void OnMoxiMorePayStart(PaymentChannel paymentChannel, string goodsId)
    {
        ZrAnalytics.LogEvent("zr_event_click_purchase", "MoxiMorePayStart:" + goodsId);
        LogonBase.inst.OrderGoods(null, paymentChannel);
    }

    /// <summary>Only for the statistics: the goods come with a push, to <see cref="OnDelivered"/>.</summary>
    public void OnPaySuccessed() => ZrAnalytics.LogEvent("zr_event_purchase_client_successed");

    public void OnPayFailed()
    {
        ZrAnalytics.LogEvent("zr_event_purchase_client_failed");
        HideWaitLoading();
    }

    /// <summary>For scripts only.</summary>
    public void OnPayCanceled()
    {
        ZrAnalytics.LogEvent("zr_event_cancel_purchase");
        HideWaitLoading();
    }

    public void ShowGoods(
        object? rst, Dictionary<ResType, Vector3>? animationTarget, Transform? parent,
        Dictionary<ResType, ZrCallBackVoid>? animationEndCallBack) =>
        ResBoxSystem.GetInstance().TakeIn(rst, next => ResBoxSystem.GetInstance()
            .ShowResDialog(new RecordReader(rst)["resInfo"], animationTarget, parent, animationEndCallBack, next));

    public void ShowWaitLoading(bool autoHide)
    {
        // A notice that is already open is kept, so a second call adds at most the time limit. One
        // opened without a limit at the start of a payment can thus be given its 10 seconds later.
        _alertLoading ??= AlertManager.ShowLoading();
        if (autoHide)
            CallAfter(nameof(HideWaitLoading), SecondsToAwaitDelivery);
    }

    public void HideWaitLoading()
    {
        // A pending timed call must go too, or it would close a notice that is opened afterwards.
        // Calling this with no notice open does no harm.
        CancelCalls(nameof(HideWaitLoading));
        if (_alertLoading != null)
            AlertManager.HideLoading(_alertLoading);
        _alertLoading = null;
    }

    /// <summary>
    /// Listens from the start and not per purchase, so goods that arrive with no purchase
    /// remembered are shown as well, just without targets or a parent.
    /// </summary>
    protected override void OnAwake() => RpcClient.For(this).On("BROADCAST_DELIVERGOODS", OnDelivered);

    private static bool Decline(ZrLanguageKey<LangDicCommon> reason)
    {
        AlertManager.ShowMini(reason.value);
        return false;
    }

    private static bool OfferShop(ShopDefine shop, ZrLanguageKey<LangDicCommon> lack)
    {
        // With no mall scene the result is null, which is not true either, so the player gets a
        // brief tip and no offer to go there.
        if (MallScene.GetInstance()?.IsOpenShop(shop) != true)
            return Decline(LangDicCommon.tipStrNocoin2);
        // The scene is looked up again on confirming, since it may have closed while the dialog
        // was open.
        AlertManager.ShowModal(lack.value, () => MallScene.GetInstance()?.GoToShop(shop));
        return false;
    }

    private void OnDelivered(object? push)
    {
        // Comes before the result is examined, so that a failed delivery ends the waiting too.
        HideWaitLoading();

        // A pay page in the system's browser cannot say that it is done.
        ZrWebViewInterface.Existing?.Close();
        if ((push as MessageMap).TryGetValue<string>("result") == "Failure")
        {
            AlertManager.ShowMini(LangDicMall.payfailed.value);
            return;
        }

        string goodsId = (push as MessageMap).TryGetValue<string>("goodsId");
        ZrAnalytics.LogEvent("zr_event_recharge", goodsId);
        // The page's callback may throw. The goods must be shown even then, so that happens in the
        // finally block, after the callback and also when the callback was skipped.
        try
        {
            if (goodsId == _latest?.GoodsId && !_latest.IsForgotten)
                _latest.Delivered?.Invoke();
        }
        finally
        {
            // Targets and parent are those of the latest purchase, whichever goods the push
            // brings. OrNull turns a parent that is gone into a plain null.
            ShowGoods(push, _latest?.Targets, _latest?.Parent.OrNull(), _latest?.OnArrived);
        }
    }

    /// <param name="Targets">Where each kind of resource flies, local to the parent.</param>
    private sealed record Purchase(
        string GoodsId, ZrCallBackVoid? Delivered, Dictionary<ResType, Vector3>? Targets, Transform? Parent,
        Dictionary<ResType, ZrCallBackVoid>? OnArrived)
    {
        /// <summary>The page that waits for the goods is gone.</summary>
        public bool IsForgotten => Delivered?.Target is Component page && page == null;
    }
}
