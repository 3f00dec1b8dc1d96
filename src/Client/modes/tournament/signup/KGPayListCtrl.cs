/*
 * Keeps the list of bids in step with the server while the dialog is open. ShowPayRankList
 * registers the row callbacks and starts the first load, whose reply also starts CountDown; that
 * calls LookAgain about every ten seconds. Replies go through Load, which replaces the data and
 * calls ShowBids when the bids or the pool have changed. A successful raise is first worked into
 * the local list by RaiseOwnBid, then LookAgain fetches the server's list. Rows are pooled: one is
 * either in _shownRows under its index or waiting in _itemHideList.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The bids for the tournament's seats, and the button that raises the player's own.</summary>
public sealed class KGPayListCtrl : ZrBaseDialog
{
    private const string Routes = KnockoutGameSceneCtrl.Routes, Templates = KnockoutGameSceneCtrl.Templates + "SignUp/";
    private const string RaiseSound = "BuildOut/Sounds/UI/trophy_count.asset";
    private const int Raise = 1000, SecondsBetweenLooks = 10;

    public RawImage BG = null!;
    public ItemScrollCtrl RankListScrollCtrl = null!;
    public Text SelfRank = null!, SelfPrice = null!, SeatCountTip = null!, PriceEndAddTip = null!, PoolPriceText = null!;
    public Button AddPriceBtn = null!;

    private readonly Dictionary<int, KGPayRankItemCtrl> _shownRows = [];
    private readonly Stack<KGPayRankItemCtrl> _itemHideList = [];
    private List<KGPayRankItemData> _rankItemDataList = [];
    /// <summary>
    /// The end is a point in server time, compared with MainServerTime, and 0 until the first
    /// reply.
    /// </summary>
    private int _endTime, _poolTotal;
    private bool _isFinishedCorp;
    private TaskHandle? _countdown;

    private int SelfIdx => _rankItemDataList.FindIndex(bid => bid.PlayerId == Player.LocalPlayer.PlayerID);

    public static KGPayListCtrl GetKGPayRankList() =>
        LogicUtils.AddChild<KGPayListCtrl>(AlertManager.Panel, Templates + "KGPayRankingList", isSetSizeZero: true)!;

    /// <param name="isFinishedCorp">The sign-up has just been completed, so closing leads on to the decks.</param>
    public void ShowPayRankList(bool isFinishedCorp)
    {
        _isFinishedCorp = isFinishedCorp;
        EffectUtils.ShowBlurEffect(null, BG);
        RankListScrollCtrl.Init(0, ShowRow, HideRow);
        ShowDialog();
        GetPayRankData();
    }

    /// <summary>
    /// A failure here is shown to the player, while LookAgain only logs its own.
    /// </summary>
    public void GetPayRankData() => Load(RpcClient.For(this).Once(AddPriceBtn), AlertManager.ShowMini);

    public void OnClickAddPrice()
    {
        if (_endTime < RpcClient.inst.MainServerTime)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.priceaddTimeend.value);
            return;
        }

        var caller = RpcClient.For(this).Once(AddPriceBtn, outlastsDoubleClick: true);
        caller.RpcWait(Routes + "on_addPrice", new MessageMap { ["nums"] = Raise }, _ =>
        {
            Player.LocalPlayer.UpdatePlayerData();
            RaiseOwnBid();
            LookAgain();
        }, AlertManager.ShowMini);
    }

    public void OnCloseClick()
    {
        HideDialog();
        if (_isFinishedCorp)
            Scenes.Open(Scenes.KnockoutGameCorpEditScene);
    }

    public void OnClickRule() => RpcClient.For(this).Once().Rpc(Routes + "on_getAllRules", null,
        reply => DialogManager.ShowKGCommonBox(KGBoxType.Rule, reply as MessageMap), AlertManager.ShowMini);

    private void Load(Caller caller, ZrCallBackString onError) => caller.Rpc(Routes + "on_getPayRankData", null, reply =>
    {
        var bids = new RecordReader(reply);
        var ranked = bids.List("rankData").ConvertAll(KGPayRankItemData.Read);
        // Records compare by value and SequenceEqual by order too, so a look that finds the same
        // bids in the same places leaves the rows alone.
        bool isNews = !ranked.SequenceEqual(_rankItemDataList) || _poolTotal != bids.Int("poolTotal");
        _rankItemDataList = ranked;
        _endTime = bids.Int("endTime");
        _poolTotal = bids.Int("poolTotal");
        SeatCountTip.SetText(LangDicKnockoutGame.priceSeatsTip.Format(Math.Max(0, SeasonStages.Seats - ranked.Count)));
        if (isNews)
            ShowBids();
        // Waits for the first reply because the end is unknown before it. Later replies only
        // change _endTime, which the loop reads again each second.
        _countdown ??= StartTask(CountDown());
    }, onError);

    // The others bid too, so what the player sees of them is soon old.
    private void LookAgain() => Load(RpcClient.For(this).Newest(), Log.Warning);

    /// <summary>
    /// Shows the raise before the server's new list arrives. The bid moves up past lower ones and
    /// stays behind an equal one: with 5000, 4000 and an own 3500, the own bid becomes 4500 and the
    /// order 5000, 4500, 4000. Without an own bid in the list, nothing changes until the next look.
    /// </summary>
    private void RaiseOwnBid()
    {
        int place = SelfIdx;
        if (place < 0)
            return;
        var own = _rankItemDataList[place] with { Price = _rankItemDataList[place].Price + Raise };
        _poolTotal += place < SeasonStages.Seats ? Raise : 0;
        for (; place > 0 && _rankItemDataList[place - 1].Price < own.Price; place--)
            _rankItemDataList[place] = _rankItemDataList[place - 1];
        _rankItemDataList[place] = own;

        ShowBids();
        LogicUtils.TextScaleAnimation(SelfRank.Transform);
        AudioManager.PlayClip(RaiseSound);
    }

    /// <summary>
    /// Without this, ShowRow would overwrite the entry of an index still shown, and the old row
    /// would be lost to the pool. The keys are copied because HideRow removes from the same
    /// dictionary.
    /// </summary>
    private void ClearRankItem() =>
        _shownRows.Keys.ToList().ForEach(index => HideRow(RankListScrollCtrl.ItemHideContainer, index));

    /// <summary>
    /// The data must be replaced before this runs, as ShowRow reads _rankItemDataList by index.
    /// </summary>
    private void ShowBids()
    {
        ClearRankItem();
        RankListScrollCtrl.Refill(_rankItemDataList.Count);
        PoolPriceText.SetText(LangDicKnockoutGame.poolPriceText.Format(_poolTotal));
        ShowLocalPlayerRankInfo();
    }

    public void ShowLocalPlayerRankInfo()
    {
        if (SelfIdx is not (>= 0 and var place))
            return;
        SelfRank.SetText(LangDicKnockoutGame.priceMyRank.Format(place + 1));
        SelfRank.Color = Theme.Color(place < SeasonStages.Seats ? "good" : "bad");
        SelfPrice.SetText(ValueText.Of(_rankItemDataList[place].Price));
    }

    private SceneObject ShowRow(SceneObject parent, SceneObject hideParent, int index)
    {
        if (!_itemHideList.TryPop(out var row))
            row = LogicUtils.AddChild<KGPayRankItemCtrl>(hideParent, Templates + "KGPayRankItem")!;
        (_shownRows[index] = row).Init(parent, _rankItemDataList[index], index);
        return row.SceneObject;
    }

    /// <summary>
    /// The index must have been shown by ShowRow and not hidden since; otherwise there is no row
    /// and the call fails.
    /// </summary>
    private void HideRow(SceneObject hideParent, int index)
    {
        _shownRows.Remove(index, out var row);
        row!.Transform.SetParent(hideParent.Transform, keepWorldPlacement: false);
        _itemHideList.Push(row);
    }

    private IEnumerator CountDown()
    {
        // The time left is worked out anew on each pass, so waits that run long do not add up to
        // an error. Looks fall on passes 10, 20 and so on.
        for (int second = 1; _endTime - RpcClient.inst.MainServerTime is > 0 and var left; second++)
        {
            PriceEndAddTip.SetText(LangDicKnockoutGame.priceEndTime.Format(ZrUtilTime.ConvertToTime((int)left)));
            yield return Wait.Seconds(1);
            if (second % SecondsBetweenLooks == 0)
                LookAgain();
        }
        PriceEndAddTip.SetText(LangDicKnockoutGame.priceaddTimeend);
    }
}
