/*
 * Puts up one window around two dialogs and passes their results on to whoever opened it.
 * InitShowForCE stores its data, builds two tabs and clicks the first, while InitShowForPiece
 * shows the piece dialog alone, without tabs. Each dialog is built the first time it is needed and
 * only hidden when the other takes its place. A card and its pieces are separate models in _cards,
 * so OnMadeByPiece carries a finished copy over to the card's own.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>The window that a click on a card opens. It holds the essence dialog, the piece dialog, or both in turn.</summary>
public sealed class CollectionSplitMakeManagerCtrl : ZrBaseDialog
{
    private const int PieceTab = 1;

    public RawImage Bg = null!;
    public SceneObject DialogParent = null!, BtnParent = null!;

    /// <summary>
    /// Matches no tab, so the first click gets past the test in OnBigBtnClick.
    /// </summary>
    private int _currentIdx = -1;
    private CollectionRaceBtnParentCtrl _cardBtn = null!, _cardPieceBtn = null!;
    private SageBookSplitMakeDialogCtrl? _splitMakeDialogForCE;
    private CollectionMakeByPieceCtrl? _makeDialogForPiece;
    private Dictionary<string, CardBaseModel> _cards = [];
    private CardSplitMakeData _splitMakeData = null!;
    private bool _isInitFlash;
    private ZrCallBackobject? _updateCallBack, _updatePieceCallBack;

    public static CollectionSplitMakeManagerCtrl GetSplitMakeManager() => SageBook.Make<CollectionSplitMakeManagerCtrl>(
        App.inst.defaultPanel, SageBook.CollectionTemplates + "CollectionSplitMakeManager", isSetSizeZero: true);

    /// <param name="cardDataDic">
    /// "normalCard" and "flashCard", and the same with their pieces for copies: "normalCardPiece" and "flashCardPiece".
    /// </param>
    public void InitShowForCE(CardSplitMakeData splitMakeData, Dictionary<string, CardBaseModel> cardDataDic, bool isInitFlash,
        ZrCallBackobject? updateCallBack, ZrCallBackobject? updatePieceCallBack)
    {
        _cards = cardDataDic;
        _splitMakeData = splitMakeData;
        _isInitFlash = isInitFlash;
        _updateCallBack = updateCallBack;
        _updatePieceCallBack = updatePieceCallBack;
        (_cardBtn, _cardPieceBtn) = CollectionRaceBtnParentCtrl.GetPair(
            BtnParent, LangDicCommon.resCrystalessence.value, new Vector3(-1, 1, 1), OnBigBtnClick);
        // The click leads to OnBigBtnClick, which deselects the other tab and builds the essence
        // dialog from the stored fields, so both tabs and those fields must be set by now.
        _cardBtn.OnClick();
        Appear();
    }

    public void InitShowForPiece(CardBaseModel cardModel, ZrCallBackobject? updatePieceCallBack)
    {
        // With only this key present, the piece dialog finds one edition and offers no choice.
        _cards = new() { ["normalCardPiece"] = cardModel };
        _updatePieceCallBack = updatePieceCallBack;
        ShowMakeByPiece();
        Appear();
    }

    public void OnBigBtnClick(int idx)
    {
        if (idx == _currentIdx)
            return;
        _currentIdx = idx;
        (idx == PieceTab ? _cardBtn : _cardPieceBtn).OnDeselect();
        if (idx == PieceTab)
            ShowMakeByPiece();
        else
            ShowSplitMakeByCE();
    }

    public void ShowSplitMakeByCE()
    {
        _makeDialogForPiece?.SceneObject.Active = false;
        if (_splitMakeDialogForCE == null)
        {
            _splitMakeDialogForCE = SageBookSplitMakeDialogCtrl.Show(DialogParent);
            _splitMakeDialogForCE.InitPage(_splitMakeData, _cards.GetValueOrDefault("normalCard"),
                _cards.GetValueOrDefault("flashCard"), _isInitFlash, _updateCallBack, OnClose);
        }
        else
        {
            _splitMakeDialogForCE.SceneObject.Active = true;
            // Copies made from pieces in the meantime have changed the counts of this dialog's
            // models, so what it shows must be brought up to date.
            _splitMakeDialogForCE.Refresh();
        }
    }

    public void ShowMakeByPiece()
    {
        _splitMakeDialogForCE?.SceneObject.Active = false;
        if (_makeDialogForPiece == null)
        {
            _makeDialogForPiece = CollectionMakeByPieceCtrl.Show(DialogParent);
            _makeDialogForPiece.Init(_cards.GetValueOrDefault("normalCardPiece"), _cards.GetValueOrDefault("flashCardPiece"),
                _isInitFlash, OnClose, OnMadeByPiece);
        }
        _makeDialogForPiece.SceneObject.Active = true;
    }

    public void OnClose() => HideDialog();

    private void Appear()
    {
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
    }

    // The essence dialog has models of its own, which must count the new copy too.
    private void OnMadeByPiece(object? made)
    {
        int id = new RecordReader(made).Int("cardId");
        foreach (string edition in (string[])["normalCard", "flashCard"])
        {
            // Only an edition whose CardId was made goes up by one. In a window opened by
            // InitShowForPiece neither key exists, so nothing is counted here.
            if (_cards.GetValueOrDefault(edition) is { } card && card.CardId == id)
                card.Count++;
        }
        // Comes last, so that the owner finds the count already raised.
        _updatePieceCallBack?.Invoke(made);
    }
}
