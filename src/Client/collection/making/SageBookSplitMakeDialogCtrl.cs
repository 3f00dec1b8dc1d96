/*
 * Lets the player split or make a single copy of the shown card, and keeps its count and the
 * player's essence in step with the server's answer. Refresh works out what is possible and sets
 * the grey covers, and the click handlers test those covers, so it has to run after each change of
 * card, count or essence. A permitted click goes through its confirmations to Send; the reply
 * passes through OnReply to Apply, which changes the models, tells the caller and redraws.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Collection;

/// <summary>Turns one copy of a card into essence, or essence into one copy. It changes the counts of its models.</summary>
public sealed class SageBookSplitMakeDialogCtrl : CardMakingDialog
{
    public Text CurCETotalCount = null!, CurSplitResCount = null!, CurMakeResCount = null!, MakeTip = null!;
    public Text SplitBtnLabel = null!;
    public Image SplitBtnBg = null!;
    public SceneObject SplitBtnGray = null!, MakeBtnGray = null!;
    public Color NormBtnTextColor, GrayBtnTextColor;
    public ParticleEffectPlayCtrl SplitEff = null!;

    // By card id: the most copies that any one deck uses, until the player has been warned.
    private MessageMap _maxCountInCorp = [];
    private CardSplitMakeData _curSplitMakeData = null!;
    private CardIconForUICtrl? _curCardIcon;
    /// <summary>
    /// Each flag asks for one confirmation per chosen card; OnCardChosen sets both again.
    /// </summary>
    private bool _isFirstSplit = true, _isFirstMake = true;

    /// <summary>
    /// The numeric values go to the server, split as 0 and make as 1, so the order of the names
    /// matters.
    /// </summary>
    public enum SplitOrMakeSign { split, make }

    /// <summary>
    /// A locked card cannot be made however much essence the player has.
    /// </summary>
    private bool IsMakeLocked => _curCardModel.HandBookState == CardInHandBookState.ShowAndCantMake;

    public static SageBookSplitMakeDialogCtrl Show(SceneObject parent) =>
        SageBook.Make<SageBookSplitMakeDialogCtrl>(parent, SageBook.Templates + "SageBookSplitMakeDialog", isSetSizeZero: true);

    /// <param name="flashCardModel">The foil; of the two, one may be absent.</param>
    /// <param name="updateCallBack">
    /// Gets a map of "curTotalCECount", "cardId", "isMake" and "isNew" after each split or make.
    /// </param>
    public void InitPage(CardSplitMakeData splitMakeData, CardBaseModel? cardModel, CardBaseModel? flashCardModel,
        bool isInitFlash, ZrCallBackobject? updateCallBack, ZrCallBackVoid? onClose)
    {
        _curSplitMakeData = splitMakeData;
        SplitBtnLabel.SetText(LangDicSage.handbookBtnSplit);
        MakeTip.SetText(LangDicSage.handbookCanntMakeCardTip);
        SplitEff.Init();
        AskForDeckUse(cardModel, flashCardModel);
        Open(cardModel, flashCardModel, isInitFlash, updateCallBack, onClose);
    }

    public void OnClickSplitBtn()
    {
        // The cover doubles as the rule: Refresh shows it when the player has no copy of the card.
        if (SplitBtnGray.Active)
        {
            AlertManager.ShowMini(LangDicSage.handbookNoEnoughCard.value);
            return;
        }

        // The flag is cleared inside the confirmed action, so a player who backs out is asked
        // again next time.
        AlertManager.ShowModal(LangDicSage.handbookSplitCardTip.value, () =>
        {
            _isFirstSplit = false;
            SplitUnlessInDeck();
        }, IsShow: _isFirstSplit);
    }

    public void OnClickMakeBtn()
    {
        // No message is needed here, because Refresh has already put the "not open" text in place
        // of the price.
        if (IsMakeLocked)
            return;
        if (MakeBtnGray.Active)
        {
            AlertManager.ShowMini(LangDicSage.handbookCrystalCountNoEnough.value);
            return;
        }

        AlertManager.ShowModal(LangDicSage.handbookMakeCardTip.value, () =>
        {
            _isFirstMake = false;
            Send(SplitOrMakeSign.make);
        }, IsShow: _isFirstMake);
    }

    public void OnCardClick()
    {
        if (_curCardModel.Count != 0)
            _curCardIcon?.ShowCardDetailInfoScene();
        else
            AlertManager.ShowMini(LangDicSage.handbookNoCard.value);
    }

    /// <summary>Draws the card's count, the player's essence and what can be done with them.</summary>
    public void Refresh()
    {
        var card = _curCardModel;
        // Cost and gain both depend on whether the card is a foil, so they are read anew for the
        // current card.
        int essence = Player.LocalPlayer.UserCrystalEssence, cost = _curSplitMakeData.Cost(card.IsFlashCard);
        // Essence equal to the cost is enough: 100 against a cost of 100 is not short, 99 is.
        bool isMissing = card.Count < 1, isShort = essence < cost;
        CurCETotalCount.SetText(ValueText.Of(essence));
        CurSplitResCount.SetText("+" + ValueText.Of(_curSplitMakeData.Gain(card.IsFlashCard)));
        CurMakeResCount.SetText("-" + ValueText.Of(cost));
        if (IsMakeLocked)
            CurMakeResCount.SetText(LangDicSage.notOpenMake);

        ShowSide(SplitBtnBg, SplitBtnGray, SplitBtnLabel, CurSplitResCount, !isMissing);
        ShowSide(MakeBtnBg, MakeBtnGray, MakeBtnLabel, CurMakeResCount, !isShort && !IsMakeLocked);
        ShowCanMake(!isShort && !IsMakeLocked);
        // The tip explains a lack of essence, so it stays hidden when the lock is what prevents
        // making.
        MakeTip.SceneObject.Active = isShort && !IsMakeLocked;

        // The icon is created on the first draw only; later draws reuse it, and the lines below
        // fill it with the current card.
        _curCardIcon ??= CardIconForUICtrl.ShowCard(card, CardIconContainer.Transform, isCanBeClick: false,
            corpsType: CorpsType.Default, cardDialogParent: SceneObject.GetInParents<ZrBaseDialog>()?.SceneObject)
            .Get<CardIconForUICtrl>()!;
        _curCardIcon.showInfo = false;
        _curCardIcon.RefreshData(card);
        _curCardIcon.ShowCardCount(isMissing ? -1 : card.Count);
        _curCardIcon.SetCardGray(isMissing);
    }

    protected override void OnCardChosen()
    {
        // Another card may be worth far more to the player, so both confirmations are due again
        // before its first deal.
        _isFirstSplit = _isFirstMake = true;
        Refresh();
    }

    private void ShowSide(Image face, SceneObject cover, Text label, Text amount, bool isPossible)
    {
        // The face and its cover are always opposites. The cover's Active flag is also what the
        // click handlers read, so this decides more than the look.
        face.Enabled = isPossible;
        cover.Active = !isPossible;
        label.Color = isPossible ? NormBtnTextColor : GrayBtnTextColor;
        amount.Color = isPossible ? Color.White : Theme.Color("bad");
    }

    private void AskForDeckUse(CardBaseModel? normal, CardBaseModel? flash)
    {
        var request = new MessageMap();
        // Only owned versions are asked about, as a card without copies cannot be split; if
        // neither is owned, no request is sent.
        if (normal is { Count: > 0 })
            request["cardId"] = normal.CardId;
        if (flash is { Count: > 0 })
            request["flashCardId"] = flash.CardId;
        if (request.Count > 0)
        {
            RpcClient.For(this).Newest().Rpc(SageBook.Routes + "on_getSplitMakeExtraData", request,
                reply => _maxCountInCorp = reply as MessageMap ?? [], AlertManager.ShowMini);
        }
    }

    private void SplitUnlessInDeck()
    {
        string id = ValueText.Of(_curCardModel.CardId);
        // Equality means that the next split takes a copy which a deck uses. If a deck uses 2,
        // owning 2 brings the warning, while owning 3 does not, since 2 remain.
        bool isNeeded = _curCardModel.Count == _maxCountInCorp.TryGetValue<int>(id);
        AlertManager.ShowModal(LangDicSage.handbookCardInCorpsTip.value, () =>
        {
            // Dropping the entry on confirmation means that further splits of this card do not
            // warn again.
            if (isNeeded)
                _maxCountInCorp.Remove(id);
            Send(SplitOrMakeSign.split);
        }, IsShow: isNeeded);
    }

    private void Send(SplitOrMakeSign sign)
    {
        // The card is held in a local because the player may switch to another one before the
        // reply, and the deal must change the card it was made for.
        var card = _curCardModel;
        bool isMake = sign == SplitOrMakeSign.make;
        var request = new MessageMap
        {
            ["cardId"] = card.CardId,
            ["cardType"] = (int)card.Type,
            ["cardRarity"] = (int)_curSplitMakeData.CardRarity,
            ["splitOrMake"] = (int)sign,
            ["isFlash"] = card.IsFlashCard,
        };
        // The request belongs to the player rather than the window, so its reply is applied even
        // after the window has closed.
        var deal = RpcClient.For(Player.LocalPlayer).Once(outlastsDoubleClick: true);
        deal.RpcWait(SageBook.Routes + "on_splitOrMakeCard", request, reply => OnReply(reply, card, isMake), error =>
        {
            // The server's code for too few resources is turned into readable text for making
            // only; other errors are shown as they come.
            bool isShort = isMake && error == "ERROR_NO_ENOUGH_RES";
            AlertManager.ShowMini(isShort ? LangDicSage.handbookCrystalCountNoEnough.value : error);
        });
    }

    private void OnReply(object? reply, CardBaseModel card, bool isMake)
    {
        // "NO" is plain text and not a map, so after this message the next check ends the method.
        if (reply is "NO" && !isMake)
            AlertManager.ShowMini(LangDicSage.handbookCardCountError.value);
        if (reply is not MessageMap record)
            return;
        // Counts change only on "OK", but the rest of a map reply is taken in either way.
        if (record.GetValueOrDefault("rstStr") is "OK")
            Apply(card, isMake);
        ResBoxSystem.GetInstance().TakeIn(record);
    }

    private void Apply(CardBaseModel card, bool isMake)
    {
        var player = Player.LocalPlayer;
        // With a cost of 40 and a gain of 10, making adds one copy and takes 40 essence, while
        // splitting removes one copy and adds 10.
        card.Count += isMake ? 1 : -1;
        player.UserCrystalEssence +=
            isMake ? -_curSplitMakeData.Cost(card.IsFlashCard) : _curSplitMakeData.Gain(card.IsFlashCard);
        // The callback runs after both changes, so that it carries the new total, and before the
        // window check, so that the caller hears of the deal even when the window is gone.
        _updateCallBack?.Invoke(new MessageMap
        {
            ["curTotalCECount"] = player.UserCrystalEssence,
            ["cardId"] = card.CardId,
            ["isMake"] = isMake,
            ["isNew"] = isMake,
        });

        // The deal stands even if the window was closed meanwhile.
        if (IsDestroyed)
            return;
        Refresh();
        (isMake ? MakeEff : SplitEff).PlayOnce();
    }
}
