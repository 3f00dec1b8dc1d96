/*
 * Shows what one copy costs in pieces and gold, and asks the server to make it. OnCardChosen fills
 * the icon, the button's state and the cost line for the edition picked; OnClickMakeBtn checks
 * both costs, asks for confirmation and calls Send. On a good reply Apply takes the pieces off the
 * local model, tells the owner and hands the reply to ResBoxSystem. Gold is not counted down here:
 * Player.UpdatePlayDataEvent calls Refresh while the dialog is enabled.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Collection;

/// <summary>Makes one copy of a card from its pieces and gold. The count of its models is that of their pieces.</summary>
public sealed class CollectionMakeByPieceCtrl : CardMakingDialog
{
    private const float Gap = 10;

    public UIRect CoinIcon = null!, PieceIcon = null!;
    public Text NeedCoin = null!, NeedPiece = null!;

    private CardIconPieceCtrl? _curCardIcon;
    /// <summary>
    /// Passed to ShowModal as IsShow; confirming once turns it false for the life of this dialog,
    /// whichever edition is chosen.
    /// </summary>
    private bool _isFirst = true;

    public static CollectionMakeByPieceCtrl Show(SceneObject parentObj) => SageBook.Make<CollectionMakeByPieceCtrl>(
        parentObj, SageBook.CollectionTemplates + "SageBookMakeByPieceDialog", "SageBookMakeByPieceDialog");

    /// <summary>
    /// Holding exactly the price is enough: 30 pieces of 30 needed will do, given the gold.
    /// </summary>
    public static bool CanMake(CardBaseModel pieces) =>
        pieces.Count >= pieces.NeedPieceCount && Player.LocalPlayer.UserGoldCoin >= pieces.NeedRes;

    /// <param name="flashCardModel">The foil; of the two, one may be absent.</param>
    /// <param name="updateCallBack">Gets a map of "cardId", "isMake" and "isNew" after each make.</param>
    public void Init(CardBaseModel? cardModel, CardBaseModel? flashCardModel, bool isInitFlash, ZrCallBackVoid? onClose,
        ZrCallBackobject? updateCallBack) => Open(cardModel, flashCardModel, isInitFlash, updateCallBack, onClose);

    public void OnClickMakeBtn()
    {
        // Gold is tested first, so a player short of both is told about the gold.
        if (Player.LocalPlayer.UserGoldCoin < _curCardModel.NeedRes)
        {
            AlertManager.ShowMini(LangDicCommon.tipStrNocoin2.value);
        }
        else if (_curCardModel.Count < _curCardModel.NeedPieceCount)
        {
            AlertManager.ShowMini(LangDicSage.handbookNoEnoughPiece.value);
        }
        else
        {
            AlertManager.ShowModal(LangDicSage.handbookMakeCardTip.value, () =>
            {
                _isFirst = false;
                Send(_curCardModel);
            }, IsShow: _isFirst);
        }
    }

    protected override void OnCardChosen()
    {
        // Made once, without a card, and kept; RefreshData puts in the model on each change of
        // edition.
        _curCardIcon ??= CardIconPieceCtrl.ShowCard(null, CardIconContainer.Transform, isPiece: true, isShowProgress: true,
            isCanBeClick: false, corpsType: CorpsType.Default).Get<CardIconPieceCtrl>()!;
        _curCardIcon.showInfo = false;
        _curCardIcon.RefreshData(new MessageMap { ["card"] = _curCardModel, ["isPiece"] = true, ["isShowProgress"] = true });
        Refresh();
        LayOutCosts();
    }

    private static float ShowNumber(Text label, int number)
    {
        label.SetText(ValueText.Of(number));
        // The label is fitted to its text, and this new width is what LayOutCosts reckons with.
        label.Rect.SizeDelta = label.Rect.SizeDelta with { X = label.PreferredWidth + 1 };
        return label.Rect.SizeDelta.X;
    }

    // Only the server knows the gold that is left.
    protected override void OnEnabled() => Player.UpdatePlayDataEvent += Refresh;

    protected override void OnDisabled() => Player.UpdatePlayDataEvent -= Refresh;

    private void Refresh()
    {
        // Enabling the dialog subscribes it before Init has picked a card, so the event can come
        // while there is neither icon nor model.
        if (_curCardIcon == null)
            return;
        bool canMake = CanMake(_curCardModel);
        _curCardIcon!.ShowProgressBar(true);
        LogicUtils.SetUI2Gray(MakeBtnBg.SceneObject, !canMake);
        ShowCanMake(canMake);
    }

    // The gold ends left of the centre and the pieces begin right of it, however long the numbers are.
    private void LayOutCosts()
    {
        float coins = ShowNumber(NeedCoin, _curCardModel.NeedRes), pieces = ShowNumber(NeedPiece, _curCardModel.NeedPieceCount);
        // A coin label 40 wide gets its centre at -30 and spans -50 to -10; a coin icon 20 wide
        // then goes to -60 and touches it.
        NeedCoin.Transform.LocalPosition = new(-Gap - coins / 2, 0, 0);
        CoinIcon.Transform.LocalPosition = new(-Gap - coins - CoinIcon.Size.X / 2, 0, 0);
        PieceIcon.Transform.LocalPosition = new(Gap + PieceIcon.Size.X / 2, 0, 0);
        NeedPiece.Transform.LocalPosition = new(Gap + PieceIcon.Size.X + pieces / 2, 0, 0);
    }

    /// <summary>
    /// The card is passed along to Apply, not read again there, since the player may have switched
    /// edition while waiting.
    /// </summary>
    private void Send(CardBaseModel card) => RpcClient.For(Player.LocalPlayer).Once(outlastsDoubleClick: true).RpcWait(
        "main.logic_collection.on_makeCardByPiece",
        new MessageMap { ["cardId"] = card.CardId, ["cardType"] = (int)card.Type },
        reply => Apply(card, reply),
        error => AlertManager.ShowMini(error switch
        {
            "Not Enough Coin" => LangDicCommon.tipStrNocoin2.value,
            "Not Enough Piece" => LangDicSage.handbookNoEnoughPiece.value,
            _ => error,
        }));

    private void Apply(CardBaseModel card, object? reply)
    {
        // Comes before the callback and Refresh, so that both see the pieces that are left.
        card.Count -= card.NeedPieceCount;
        _updateCallBack?.Invoke(new MessageMap { ["cardId"] = card.CardId, ["isMake"] = true, ["isNew"] = false });

        Refresh();
        MakeEff.OrNull()?.PlayOnce();
        ResBoxSystem.GetInstance().TakeIn(reply);
    }
}
