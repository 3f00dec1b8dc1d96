/*
 * Shows one race's cards or pieces, eight to a double page, in a fixed set of icons that are
 * refilled for each page. RefreshRaceData leaves the old page, stores the new choice and calls
 * GetCardData; when the data is here, _shownData is set and refreshFlipPageInfo draws from it.
 * Between the two _shownData is null, which the drawing and paging code treats as having no cards.
 * Ids of new cards gather in _curPageNewCardIdList as they are drawn, and setPageCardsNewTag
 * reports them before the page changes or when the book is disabled.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Collection;

/// <summary>The open book in which the player browses every card of the game, or its pieces, race by race.</summary>
public sealed partial class SageBookHandBookCtrl : Component
{
    private const int _halfPageCount = 4, _perPageCount = 2 * _halfPageCount;
    private const string FoilMark = "FoilMark";

    public GridLayout LeftCardContainer = null!, RightCardContainer = null!;
    public Image LeftRaceIcon = null!, RightRaceIcon = null!;
    public Text LeftRaceTitle = null!, RightRaceTitle = null!, OnkeySplitBtnLabel = null!, CollectionBtnLabel = null!;
    public SceneObject PrePageBtn = null!, NextPageBtn = null!;
    public SageBookHandBookCardCollectionCtrl CradCollection = null!;
    public CollectionRaceBtnGroupCtrl RaceBtnGroup = null!;

    private readonly CollectionCardDataManager _cardData = new();
    private readonly CollectionPieceDataManager _pieceData = new();
    /// <summary>
    /// In the order of the places on the double page: 0 to 3 on the left and 4 to 7 on the right.
    /// </summary>
    private readonly List<CardIconPieceCtrl> _cardIconList = [];
    /// <summary>
    /// The icons that hold a card on this double page, by card id. Hidden slots are not in it.
    /// </summary>
    private readonly Dictionary<int, CardIconPieceCtrl> _cardIconDic = [];

    // Shown with their tag on this double page, and not yet reported as seen.
    private readonly List<int> _curPageNewCardIdList = [];
    private int _curPageIndex;
    private CardRace _curCardRace = CardRace.Undefined;
    private RedPointinfoType _curRedPointInfoType;

    // The data of the chosen race and mode, once it is here.
    private CollectionDataManager? _shownData;

    // After a logout the book stays for a few frames, with no cards to draw and no session to report to.
    private static bool IsLoggedOut => !RpcClient.inst.HasUid;

    /// <summary>
    /// Any type other than Card counts as piece mode.
    /// </summary>
    private bool IsPieceMode => RaceBtnGroup.GetCurrentType() != CollectionRaceBtnGroupCtrl.DataType.Card;

    public static SageBookHandBookCtrl Show(SceneObject parentObj)
    {
        var page = SageBook.Make<SageBookHandBookCtrl>(
            parentObj, SageBook.Templates + "SageBookHandBookPage", isSetSizeZero: true);
        page.initPage();
        return page;
    }

    public void OnClickBigBtn()
    {
        // With no race chosen, an answer still on its way is not drawn, and the next click on any
        // race, even the last one, counts as a change.
        _curCardRace = CardRace.Undefined;
        CradCollection.Hide();
    }

    public void OnClickRaceBtn(CardRace race, RedPointinfoType type, string name)
    {
        // A click on the race already open must not throw the reader back to the first page.
        if (race != _curCardRace)
            RefreshRaceData(0, race, type, name);
    }

    public void RefreshRaceData(int pageIndex, CardRace race, RedPointinfoType redPointInfoType, string raceName)
    {
        // This has to come before the fields change, because it takes the seen cards off the red
        // point of the race being left, which it reads from _curRedPointInfoType.
        LeavePage();
        _curPageIndex = pageIndex;
        _curCardRace = race;
        _curRedPointInfoType = redPointInfoType;
        ShowHeading(raceName, SageBook.RaceIcon(race));
        GetCardData();
    }

    /// <summary>Loads the chosen race in the chosen mode, from memory if it can, and draws it.</summary>
    public void GetCardData()
    {
        if (IsDestroyed || IsLoggedOut || _curCardRace == CardRace.Undefined)
            return;
        // Race and manager are kept as they were when asked for, so that a late answer to an
        // earlier choice can be told from the current one.
        var (race, data) = (_curCardRace, IsPieceMode ? _pieceData : (CollectionDataManager)_cardData);
        data.GetDataByRace(race, () =>
        {
            if (IsDestroyed || race != _curCardRace || IsPieceMode != (data == _pieceData))
                return;
            // Set before drawing, which takes the cards and their number from it.
            _shownData = data;
            CheckPageCardInfo(0);
            // The percentage is that of the cards, in piece mode too.
            ShowCollectionLabel(_cardData.GetCollectionProgress());
        });
    }

    public void OnClickCollectionBtn()
    {
        LeavePage();
        RaceBtnGroup.HideAll();
        _curCardRace = CardRace.Undefined;
        ShowHeading(LangDicSage.handbookCollection.value,
            ZrResourcesHelper.LoadSpriteFromContainer(SageBook.Atlas, "Collection_icon"));
        // LeavePage has set _shownData to null, so this hides every icon and both page buttons and
        // clears the space for the bars.
        refreshFlipPageInfo(0);
        CradCollection.Show();
    }

    public void ShowCollectionLabel(string? progress)
    {
        if (!IsDestroyed)
            CollectionBtnLabel.SetText($"{LangDicSage.handbookCardCollection.value}{progress}%");
    }

    public void SetCardNewTag(int cardId, bool isNew)
    {
        // Piece mode keeps its marks elsewhere, in _pieceData. A mark that is already as wanted
        // needs no update either.
        if (RaceBtnGroup.GetCurrentType() == CollectionRaceBtnGroupCtrl.DataType.Piece || _cardData.IsNewCard(cardId) == isNew)
            return;
        _cardData.UpdateNewCard(cardId, isNew);
        RaceBtnGroup.UpdateNewCard(cardId);
        CardDataManager.SetCardNewTag(cardId, isNew, null);
    }

    protected override void OnEnabled()
    {
        // These events belong to the types and not to one book, so each handler added here has to
        // be taken off in OnDisabled, or a hidden book would go on answering clicks.
        CardIconBaseCtrl.OnClick += OnCardClick;
        CardIconBaseCtrl.OnDoubleClick += OnDoubleClick;
        Player.UpdatePlayDataEvent += ShowWhatCanBeMade;
    }

    protected override void OnDisabled()
    {
        CardIconBaseCtrl.OnClick -= OnCardClick;
        CardIconBaseCtrl.OnDoubleClick -= OnDoubleClick;
        Player.UpdatePlayDataEvent -= ShowWhatCanBeMade;
        // The last page is not followed by a turn that would report its new cards, so it is done
        // here.
        setPageCardsNewTag();
    }

    private void initPage()
    {
        OnkeySplitBtnLabel.SetText(LangDicSage.handbookRaceBtnOnekeySplit);
        // The icons are made once, empty and hidden, and setCardIconState fills them later.
        for (int i = 0; i < _perPageCount; i++)
        {
            var page = i < _halfPageCount ? LeftCardContainer : RightCardContainer;
            var icon = CardIconPieceCtrl.ShowCard(null, page.Transform, isPiece: false, isShowProgress: false, scale: 0.9f,
                corpsType: CorpsType.SageBookHandBook, cardDialogParent: SceneObject);
            icon.Name = "cardIcon" + i;
            icon.Active = false;
            // The child has to keep this name, by which setCardIconState finds it on each redraw.
            LogicUtils.AddSceneObjectChild(icon, SageBook.CollectionTemplates + FoilMark, goName: FoilMark);
            _cardIconList.Add(icon.Get<CardIconPieceCtrl>()!);
        }

        // A placeholder until the first race has loaded and GetCardData sets the real percentage.
        ShowCollectionLabel("0");
        RaceBtnGroup.InitShow(OnClickRaceBtn, OnClickBigBtn);
    }

    private void LeavePage()
    {
        // CheckPageCardInfo ignores calls during a turn, so one left running would swallow the
        // first drawing of the next race.
        Turning.Stop();
        setPageCardsNewTag();
        _shownData = null;
    }

    private void ShowHeading(string title, Sprite? icon)
    {
        LeftRaceTitle.SetText(title);
        RightRaceTitle.SetText(title);
        LeftRaceIcon.Sprite = RightRaceIcon.Sprite = icon;
    }

    private void refreshFlipPageInfo(int value)
    {
        _curPageIndex += value;
        // The old page's ids are reported before the icons are refilled, since refilling adds the
        // new page's ids to the same list.
        setPageCardsNewTag();
        _cardIconDic.Clear();
        foreach (var (slot, icon) in _cardIconList.Index())
        {
            // With 20 cards, page 2 starts at place 16: slots 0 to 3 show places 16 to 19, and
            // slots 4 to 7 are past the end and hidden.
            int place = _curPageIndex * _perPageCount + slot;
            if (place < _shownData?.GetCurrentShowCardCount())
                setCardIconState(icon, _shownData.GetCardHandBookData(_shownData.GetShowCardIdByIdx(place)));
            else
                icon.SceneObject.Active = false;
        }

        PrePageBtn.Active = HasPage(_curPageIndex - 1);
        NextPageBtn.Active = HasPage(_curPageIndex + 1);
    }

    /// <summary>
    /// A page exists if its first place does: with 16 cards page 1 starts at 8 and exists, while
    /// page 2 would start at 16 and does not. Without data the comparison with null is false.
    /// </summary>
    private bool HasPage(int index) => index >= 0 && index * _perPageCount < _shownData?.GetCurrentShowCardCount();

    private void setCardIconState(CardIconPieceCtrl icon, CardHandBookData record)
    {
        // A record without a card hides its slot and stays out of _cardIconDic; ShowWhatCanBeMade
        // relies on that when it reads each icon's Model.
        icon.SceneObject.Active = record.CardData != null;
        if (record.CardData is not { } card)
            return;
        _cardIconDic[card.CardId] = icon;
        icon.RefreshData(new MessageMap { ["card"] = card, ["isPiece"] = record.IsPiece, ["isShowProgress"] = record.IsPiece });
        icon.ShowCardCount(card.Count > 0 ? card.Count : -1);
        icon.SetCardGray(card.Count < 1);
        icon.SetBuffEffect(Glows(card));
        icon.ShowNewCardTag(record.IsNew);
        icon.Transform.Find(FoilMark)!.SceneObject.Active = card.IsFlashCard;

        // Pieces are noted as seen straight away, while cards wait in the list until the page is
        // left. An icon can be redrawn after a make, and a second entry for its card would take
        // too much off the red point.
        if (record is { IsNew: true, IsPiece: true })
            NotePiecesSeen(card.CardId);
        else if (record.IsNew && !_curPageNewCardIdList.Contains(card.CardId))
            _curPageNewCardIdList.Add(card.CardId);
    }

    private void NotePiecesSeen(int cardId)
    {
        _pieceData.SetNeedUpdateNewCard(cardId);
        RaceBtnGroup.UpdateNewPiece(cardId);
    }

    /// <summary>Reports what was new on the double page as seen, whatever mode has been chosen since.</summary>
    private void setPageCardsNewTag()
    {
        if (IsLoggedOut)
            return;
        // Pieces are sent before the test below, because a page may have new pieces and no new
        // cards.
        _pieceData.SendNeedUpdateNewCardToServer();
        if (_curPageNewCardIdList.Count == 0)
            return;
        foreach (int id in _curPageNewCardIdList)
        {
            _cardData.UpdateNewCard(id, false);
            RaceBtnGroup.UpdateNewCard(id);
        }

        CardDataManager.SetCardNewTag(_curPageNewCardIdList, false, null);
        // The red point drops by the length of the list, so the list is cleared only afterwards,
        // and a repeated call then finds nothing left to take off.
        RedPointManager.Inst.UpdateLocalPointData(_curRedPointInfoType, -_curPageNewCardIdList.Count);
        _curPageNewCardIdList.Clear();
    }
}
