/*
 * Runs the bulk split from the server's offer to the display of the gain. initDialogPage asks for
 * the offer; OnOffer stores it, builds the rarity rows and clicks the normal button, which leads
 * through OnTypeChosen to DrawList. DrawList derives _choice from the keep count, the card type
 * and the ticked rows, so a change to any of these has to end in a call to it. Confirming sends
 * that choice, and OnSplit lowers the stored counts, reports each card and starts the result
 * display.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Collection;

/// <summary>Splits the spare copies of many cards at once.</summary>
public sealed class SageBookOneKeySplitMakeDialogCtrl : ZrBaseDialog
{
    private const string Effects = "BuildOut/Art/Effect_Q38/";

    public RawImage Bg = null!;
    public SceneObject Content = null!, OneKeySplitInfoContainer = null!, SplitGetResShowPanel = null!;
    public SceneObject BgEffectContainer = null!, GetAwardEffContainer = null!;
    public Text DialogTitle = null!, SplitBtnLabel = null!, SplitCardKeepCountDesc = null!, SplitCardKeepCount = null!;
    public Text TotalSplitGetResCount = null!, ShowTotalSplitGetResCountDesc = null!, ShowTotalSplitGetResCount = null!;
    public UIRect CradTypeBtnParent = null!;
    public float OneSplitEffectTime;

    /// <summary>
    /// A rarity for which the server sent no prices has no row here, and DrawList then leaves its
    /// cards out.
    /// </summary>
    private readonly Dictionary<CardRarity, OneKeySplitInfoItemCtrl> _oneKeySplitItemDic = [];
    private Dictionary<SplitCardType, SageBookCardTypeBtnCtrl> _cardTypeBtnDic = [];
    private List<OneKeySplitCardInfo> _offered = [];

    // What the list shows as about to be split.
    private List<(OneKeySplitCardInfo Card, int Copies)> _choice = [];
    /// <summary>
    /// The current count is how many copies of each card stay; the limits bound what the arrow
    /// buttons can reach.
    /// </summary>
    private int _curKeepCount, _minKeepCardLimitCount, _maxKeepCardLimitCount;
    private SplitCardType _currentType;
    private bool _isPlayingEffect;
    private SceneObject? _getResEffect;
    private ZrCallBackVoid? _onClocseCallBack;
    private ZrCallBackobject? _onSplitFinishCallBack;

    private bool IsFlash => _currentType == SplitCardType.Flash;

    public static SageBookOneKeySplitMakeDialogCtrl Show() => SageBook.Make<SageBookOneKeySplitMakeDialogCtrl>(
        App.inst.defaultPanel, SageBook.Templates + "SageBookOneKeySplitMakeDialog", isSetSizeZero: true);

    /// <param name="onSplitFinishCallBack">Gets a map of "cardId" and "updateCount" for each card that was split.</param>
    public void initDialogPage(ZrCallBackVoid? onClocseCallBack, ZrCallBackobject? onSplitFinishCallBack)
    {
        _onClocseCallBack = onClocseCallBack;
        _onSplitFinishCallBack = onSplitFinishCallBack;
        DialogTitle.SetText(LangDicSage.handbookRaceBtnOnekeySplit);
        SplitCardKeepCountDesc.SetText(LangDicSage.handbookKeepCardCountToSplit);
        ShowTotalSplitGetResCountDesc.SetText(LangDicSage.handbookGetCrystalCountDesc);
        SplitBtnLabel.SetText(LangDicSage.handbookBtnSplit);
        LogicUtils.AddSceneObjectChild(BgEffectContainer, Effects + "ef_ui_jinghua.prefab");
        // The buttons must exist before the offer is handled, because OnOffer looks up the normal
        // one and clicks it.
        _cardTypeBtnDic = SageBookCardTypeBtnCtrl.GetPair(CradTypeBtnParent, OnTypeChosen);
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        RpcClient.For(this).Rpc(SageBook.Routes + "on_getOneKeySplitData", null, OnOffer, AlertManager.ShowMini);
    }

    public void OnClickPreBtn() => ChangeKeepCount(-1, LangDicSage.handbookKeepCountMinTip.value);

    public void OnClickNextBtn() => ChangeKeepCount(1, LangDicSage.handbookKeepCountMaxTip.value);

    public void OnSelectedSplitSign() => DrawList(_curKeepCount);

    public void OnClickConfirmBtn()
    {
        // DrawList puts a new list into the field and does not alter the old one, so this
        // reference still holds exactly what was sent if the player changes the filters before the
        // reply.
        var choice = _choice;
        if (choice.Count == 0)
        {
            AlertManager.ShowMini(LangDicSage.handbookNoCardToSplit.value);
            return;
        }

        // The request carries card ids and the number to keep, not the copies to split; those are
        // known only from the local choice.
        var request = new MessageMap
        {
            ["splitKeepCardCount"] = _curKeepCount,
            ["selectedCardIdsStr"] = string.Join(',', choice.Select(lot => ValueText.Of(lot.Card.CardId))),
            ["isFlash"] = IsFlash,
        };
        // The call is tied to the player and not to this dialog, so that a reply is still handled
        // after the dialog has closed.
        RpcClient.For(Player.LocalPlayer).Once()
            .RpcWait(SageBook.Routes + "on_oneKeySplitCard", request, reply => OnSplit(reply, choice), AlertManager.ShowMini);
    }

    public void OnClickCloseResShowPanel()
    {
        // The result panel stays up until ShowResult has finished its wait and cleared this flag.
        if (_isPlayingEffect)
            return;
        _getResEffect.OrNull()?.DestroyNow();
        Content.Active = true;
        SplitGetResShowPanel.Active = false;
    }

    public void OnClickClose()
    {
        _onClocseCallBack?.Invoke();
        HideDialog();
    }

    private void OnOffer(object? data)
    {
        if (data is not MessageMap)
            return;
        var reply = new RecordReader(data);
        _offered = RecordList.Read(reply["playerSplitCardInfos"], "a card to split", OneKeySplitCardInfo.Parse);
        _minKeepCardLimitCount = reply.Int("minCardKeepCount");
        // Appending the minimum keeps Max from throwing on an empty offer and keeps the upper
        // limit from falling below the lower one, which Math.Clamp would reject. With a minimum of
        // 2, counts of 5 and 3 give 5, and no cards give 2.
        _maxKeepCardLimitCount = _offered.Select(card => card.CardCount).Append(_minKeepCardLimitCount).Max();
        foreach (var prices in (reply["splitAndMakeInfos"] as List<object?> ?? []).Select(CardSplitMakeData.Parse))
        {
            bool isCommon = prices.CardRarity is CardRarity.White or CardRarity.Green;
            _oneKeySplitItemDic[prices.CardRarity] =
                OneKeySplitInfoItemCtrl.Show(OneKeySplitInfoContainer, this, prices, defaultSelected: isCommon);
        }

        // OnTypeChosen ignores a type that is already current, so the reset to None makes the
        // click below draw the list. The rows must be in place by then, since DrawList reads their
        // ticks.
        _currentType = SplitCardType.None;
        _cardTypeBtnDic[SplitCardType.Normal].OnClick();
    }

    private void OnTypeChosen(SplitCardType type)
    {
        // A repeated click on the current type must not throw away the keep count that the player
        // has set.
        if (type == _currentType)
            return;
        _currentType = type;
        DrawList(_minKeepCardLimitCount);
    }

    private void ChangeKeepCount(int change, string atTheEnd)
    {
        // At a minimum of 2, a step down clamps back to 2; the unchanged value shows that the end
        // was reached and brings up the tip.
        int keep = Math.Clamp(_curKeepCount + change, _minKeepCardLimitCount, _maxKeepCardLimitCount);
        if (keep == _curKeepCount)
            AlertManager.ShowMini(atTheEnd);
        else
            DrawList(keep);
    }

    private void DrawList(int keep)
    {
        _curKeepCount = keep;
        var cards = _offered.FindAll(card => card.IsFlash == IsFlash);
        // With a keep count of 2, a card with 5 copies gives a lot of 3, and one with 2 copies is
        // left out. Cards of unticked rarities are dropped here as well.
        _choice = cards
            .FindAll(card => card.CardCount > keep && _oneKeySplitItemDic.GetValueOrDefault(card.Rarity) is { IsSelected: true })
            .ConvertAll(card => (card, card.CardCount - keep));
        foreach (var (rarity, row) in _oneKeySplitItemDic)
        {
            // The total includes the copies that will be kept, so the bar shows the share to be
            // split; an unticked row shows zero of its total.
            row.RefreshSplitCardCount(_choice.Where(lot => lot.Card.Rarity == rarity).Sum(lot => lot.Copies),
                cards.Where(card => card.Rarity == rarity).Sum(card => card.CardCount), IsFlash);
        }

        SplitCardKeepCount.SetText(ValueText.Of(keep));
        TotalSplitGetResCount.SetText(ValueText.Of(_oneKeySplitItemDic.Values.Sum(row => row.CurSplitGetResCount)));
    }

    private void OnSplit(object? reply, List<(OneKeySplitCardInfo Card, int Copies)> choice)
    {
        // The choice stays empty until the next DrawList, so confirming again before then finds
        // nothing to send.
        _choice = [];
        // Without the list of gains no count is changed. A null reply is reported as nothing to
        // split, any other as an award error.
        if (new RecordReader(reply)["resForShow"] is not List<object?> gained)
        {
            AlertManager.ShowMini((reply == null ? LangDicSage.handbookNoCardToSplit : LangDicSage.handbookGetAwardError).value);
            return;
        }

        foreach (var (card, copies) in choice)
        {
            // The lot refers to the same object as _offered, so the next DrawList sees the lower
            // count. A lot of 3 is reported as an updateCount of -3.
            card.CardCount -= copies;
            _onSplitFinishCallBack?.Invoke(new MessageMap { ["cardId"] = card.CardId, ["updateCount"] = -copies });
        }

        // This test comes after the loop so that the counts are lowered and reported even when the
        // dialog is gone.
        if (this == null || !IsOpen)
        {
            // Closed while the server was at work: the book has drawn the old counts.
            _onClocseCallBack?.Invoke();
            ResBoxSystem.GetInstance().TakeIn(reply);
            return;
        }

        // Only the first entry's count is displayed; if the box data is empty, the result panel is
        // not opened.
        if (ResBoxSystem.GetInstance().getBoxResData(gained) is [var essence, ..])
            StartTask(ShowResult(essence.count));
        DrawList(_minKeepCardLimitCount);
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_boxopen.asset");
        ResBoxSystem.GetInstance().TakeIn(reply);
    }

    /// <summary>
    /// Works as a coroutine: the effect plays with the amount hidden and closing blocked, and after
    /// OneSplitEffectTime real seconds the amount appears and the panel can be closed.
    /// </summary>
    private IEnumerator ShowResult(int essence)
    {
        Content.Active = false;
        SplitGetResShowPanel.Active = true;
        _getResEffect = LogicUtils.AddSceneObjectChild(GetAwardEffContainer, Effects + "ef_ui_yijianfenjie.prefab");
        ShowTotalSplitGetResCount.SetText("+" + ValueText.Of(essence));
        _isPlayingEffect = true;
        ShowTotalSplitGetResCount.SceneObject.Active = false;
        yield return Wait.RealSeconds(OneSplitEffectTime);
        _isPlayingEffect = false;
        ShowTotalSplitGetResCount.SceneObject.Active = true;
    }
}
