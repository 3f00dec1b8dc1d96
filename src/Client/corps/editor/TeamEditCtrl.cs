using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// The deck editor of every mode: the deck above, the stack of owned cards ("head") below, and cards dragged between them.
/// Its caller hides its own screen meanwhile.
/// </summary>
public partial class TeamEditCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/TeamEditUI.prefab";
    private const float StackScale = 0.9f, DeckScale = 0.75f;

    public Text TxtTeamName = null!, TxtCardCount = null!, TxtCardMaxCount = null!, Tips = null!;
    public SceneObject BtnTemplate = null!, BtnSave = null!, BtnAuto = null!, BackBtn = null!, TipsInfo = null!;
    public cardListCtrl CorpCardList = null!, HeadcardList = null!;
    public CardFilterCtrl FilterCtrl = null!;
    public CostCurve CostInfoBarContainer = null!;

    /// <summary>On, the stack shows the cards of all peoples.</summary>
    public SwitchController SwitchStackCards = null!;

    /// <summary>Says why the stack is empty.</summary>
    public SceneObject NoStackCards = null!;

    protected DeckInWork _deck = new();

    /// <summary>Null until the owned cards are loaded.</summary>
    protected List<CorpsCardModel>? StackCards;

    protected bool _isShowRecommend = true;
    protected ZrCallBackobject? _callbackWhenClose;

    /// <summary>The cards that were shown as new, and so are new no more once the editor closes.</summary>
    protected readonly List<int> _newCardIdList = [];

    private SceneObject? _hiddenBar;

    /// <summary>For scripts only.</summary>
    public List<CorpsCardModel>? CardInCorps => CorpsCards;

    protected static CorpsSystem Corps => CorpsSystem.GetInstance();

    protected CorpsModel _corpsModel => _deck.Model;
    protected CorpsRuleData _selectedCorpsRule => _deck.Rule!;
    protected List<CorpsCardModel>? CorpsCards => _deck.Entries;

    /// <summary>Nothing is edited before.</summary>
    protected bool IsLoaded => CorpsCards != null && StackCards != null;

    /// <summary>Of the owned cards; those that the player lacks do not count.</summary>
    private int MissingCards => _selectedCorpsRule.MaxCardNum - _corpsModel.TotalCount;

    /// <param name="cardInCorps">Null to have them loaded.</param>
    /// <param name="callback">At the closing, gets the deck if anything about it has changed, and otherwise null.</param>
    /// <param name="isShowRecommend">An empty deck opens the recommended ones.</param>
    public static TeamEditCtrl CreatTeamEditUI(CorpsModel corpsModel, List<CorpsCardModel>? cardInCorps,
        CorpsRuleData corpsRuleData, ZrCallBackobject? callback, bool isShowRecommend = true)
    {
        var editor = LogicUtils.AddChild<TeamEditCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;
        editor._callbackWhenClose = callback;
        editor.ShowTeamEditUI(corpsModel, cardInCorps, corpsRuleData, isShowRecommend);
        return editor;
    }

    public virtual void ShowTeamEditUI(
        CorpsModel corpsModel, List<CorpsCardModel>? cardInCorps, CorpsRuleData corpsRuleData, bool isShowRecommend)
    {
        Begin(corpsModel, corpsModel.SelectedRacelist, corpsRuleData, isShowRecommend);
        if (cardInCorps != null)
            OnDeckLoaded(cardInCorps);
        else
            LoadDeck();
        CheckIsHadGuide();
        InitStackCards(includeOtherRaceCards: false);
    }

    public virtual void init()
    {
        TxtTeamName.SetText(_corpsModel.CorpsName);
        ShowSaveButton();
        Touches.MultiTouch = false;
        _hiddenBar ??= HeadBannerCtrl.Hide();
        SwitchStackCards.SceneObject.Active = ConfigSystem.GetInstance().GetValueByKey("IsShowOtherRaceCards") == "1";
        SwitchStackCards.IsON = false;
        SwitchStackCards.OnSwitchChange.AddListener(InitStackCards);
    }

    /// <summary>Those texts that the template does not fill.</summary>
    public virtual void showStaticLabelText() => TxtCardAssistant.SetText(LangDicTeamEdit.cardAssistant);

    public virtual void InitStackCards(bool includeOtherRaceCards)
    {
        string loading = AlertManager.ShowLoading();
        Corps.LoadOwnedCards(() =>
        {
            AlertManager.HideLoading(loading);
            if (!IsDestroyed)
                TakeOwnedCards(includeOtherRaceCards);
        }, error =>
        {
            AlertManager.HideLoading(loading);
            AlertManager.ShowMini(error);
        });
    }

    /// <param name="isNewStack">The filter starts afresh.</param>
    public void RefreshStackCards(bool isNewStack)
    {
        if (StackCards == null)
            return;
        if (isNewStack || FilterCtrl.SelectedKey == null)
            FilterCtrl.Load(this);
        ShowInStack(getListAfterPickup());
        ShowGuides();
    }

    /// <summary>The entries of the stack that the filter lets through.</summary>
    public List<CorpsCardModel> getListAfterPickup() => StackCards!.FindAll(FilterCtrl.Matches);

    public void ShowCorpsCards()
    {
        showCorpsInfo(NeedShowCorpsCards: false);
        CorpCardList.ShowCard(CorpsCards, DeckScale, isCardInhead: false, SceneObject, isNeedNewTag: false);
    }

    /// <summary>Shows the counts and the curve. A deck that is full of owned cards drops those that the player lacks.</summary>
    /// <param name="NeedShowCorpsCards">False when the caller draws the deck's strip anyway.</param>
    public virtual void showCorpsInfo(bool NeedShowCorpsCards)
    {
        if (CorpsCards == null)
            return;
        _corpsModel.StatisticCardType();
        bool isShort = MissingCards > 0;
        if (!isShort && HasDotOwenedCard())
        {
            _deck.Lay(_corpsModel.Cards);
            if (NeedShowCorpsCards)
                CorpCardList.ShowCard(CorpsCards, DeckScale, isCardInhead: false, SceneObject, isNeedNewTag: false);
        }
        if (!isShort && InCardAssitanting)
            HideAssistant();

        TxtTeamName.SetText(_corpsModel.CorpsName);
        TxtCardCount.SetText(ValueText.Of(_corpsModel.TotalCount));
        TxtCardCount.Color = Theme.Color(isShort ? "warning" : "good");
        TxtCardMaxCount.SetText($"/{_selectedCorpsRule.MaxCardNum}");
        Tips.SetText(LangDicTeamEdit.corpsLackCardCountTip.Format(MissingCards));
        BtnAuto.Active = BtnAssistant.Interactable = isShort;
        TipsInfo.Active = isShort && !InCardAssitanting;
        CostInfoBarContainer.Show(CorpsCards);
    }

    public bool HasDotOwenedCard() => CorpsCards!.Exists(entry => entry.DotHave);

    protected override void OnEnabled()
    {
        (_drag ??= new CardDrag(this, CardStop)).Begin();
        CardIconBaseCtrl.OnClick += OnCardClick;
    }

    protected override void OnDisabled()
    {
        CardIconBaseCtrl.OnClick -= OnCardClick;
        _drag?.End();
    }

    // Also when a change of screen takes the editor away.
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (World.Current.IsEnding)
            return;
        KeepChanges();
        Touches.MultiTouch = true;
        _hiddenBar.OrNull()?.Active = true;
    }

    /// <param name="races">The peoples that the deck may have. Null for its own only.</param>
    protected void Begin(CorpsModel deck, List<CardRace>? races, CorpsRuleData rule, bool isShowRecommend)
    {
        Corps.Deck = _deck = new() { Model = deck, Rule = rule, Races = races };
        _isShowRecommend = isShowRecommend;
        init();
        showStaticLabelText();
    }

    protected void OnDeckLoaded(List<CorpsCardModel> cards)
    {
        LaySaved(cards);
        ShowCorpsCards();
        HeadcardList.RefreshCardsState();
        ShowGuides();
        NoteLoaded();
    }

    /// <summary>Builds the stack of the deck system's owned cards.</summary>
    protected void TakeOwnedCards(bool includeOtherRaceCards)
    {
        Corps.GetStakCards(includeOtherRaceCards);
        StackCards = _deck.Stack;
        EndAssistant();
        RefreshStackCards(isNewStack: true);
        NoteLoaded();
    }

    /// <summary>Both strips lie there.</summary>
    protected virtual void OnAllLoaded()
    {
        if (_isShowRecommend && CorpsCards is [])
            OnTempleClick();
    }

    private void LoadDeck() => Corps.LoadCard(() =>
    {
        if (!IsDestroyed)
            OnDeckLoaded(_corpsModel.Cards);
    }, error =>
    {
        AlertManager.ShowMini(error);
        if (!IsDestroyed && _corpsModel.CardPrIds.Count == 0)
            OnDeckLoaded([]);
    });

    /// <summary>Lays out the deck as the server has it.</summary>
    private void LaySaved(List<CorpsCardModel> cards)
    {
        _deck.Lay(cards);
        _changes.NoteSaved(Corps.clearCardNotOwened(cards));
    }

    private void NoteLoaded()
    {
        if (!IsLoaded)
            return;
        TakeUpKeptChanges();
        OnAllLoaded();
    }

    /// <summary>Remembers which of these cards are shown as new.</summary>
    public void getNewTagCardId(List<CorpsCardModel> entries) =>
        _newCardIdList.AddRange(entries.Where(entry => entry.CM.IsNew).Select(entry => entry.CM.CardId));

    private void ShowInStack(List<CorpsCardModel> entries)
    {
        getNewTagCardId(entries);
        HeadcardList.ShowCard(entries, StackScale, isCardInhead: true, SceneObject, isNeedNewTag: true);
        NoStackCards.Active = entries.Count == 0;
    }
}
