/*
 * Deals the chosen deck's cards onto a table as icons, and sends changes of its skill to the
 * server. A subclass names the deck through Chosen; ShowDeck then clears the table, loads the
 * cards and has LayOutCards start a task that adds one icon per frame. Icons move between
 * _showCardList and the pool _hideCardList, and the length of the first doubles as the index of
 * the next card to deal. PutCardsAway must therefore run before a different set of cards is laid
 * out. Enabling the screen also calls LayOutCards, which resumes an interrupted deal.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>The base of the screens with a list of decks at the side, and the chosen one's cards on the table.</summary>
public abstract class DeckTableScene : ZrBaseScene
{
    private const int CardsForHint = 30, IconOfHint = 7;
    private const float DealSeconds = 0.2f;

    public TeamListCtrl TeamListCtrl = null!;
    public Transform CardContener = null!, CardHideContener = null!;
    public ScrollRectCtrl ScrollRectCtrl = null!;

    /// <summary>Opens the editor.</summary>
    public SceneObject AdjustBtn = null!;

    /// <summary>Says why the table is empty.</summary>
    public SceneObject NoCards = null!;

    private readonly List<CardIconForUICtrl> _showCardList = [];
    private readonly Queue<CardIconForUICtrl> _hideCardList = [];
    private TaskHandle? _showing;

    public Dictionary<CardRace, RaceSimpleInfo> RaceInfo { get; protected set; } = [];

    protected static CorpsSystem Corps => CorpsSystem.GetInstance();

    private static bool HasFoundCardTips => Cookie.GetPrivate("LongPress") is { Length: > 0 };

    protected abstract CorpsModel? Chosen { get; }

    /// <summary>Stores a deck's skill.</summary>
    protected abstract string SkillRoute { get; }

    // Hiding the screen ends its task, which goes on from where it was.
    protected override void OnEnabled()
    {
        // The event belongs to the class, not to one icon, so a hidden screen would go on hearing
        // clicks if OnDisabled did not take the handler off.
        CardIconBaseCtrl.OnClick += OnCardClick;
        LayOutCards();
    }

    protected override void OnDisabled() => CardIconBaseCtrl.OnClick -= OnCardClick;

    /// <summary>The tutorial's mark on the way to the editor, which has been followed.</summary>
    protected void EndEditHighlight()
    {
        if (GuideSystem.GetInstance().CurrentGuideId == TeamEditCtrl.NewPlayerGuide)
            LogicUtils.HighlightSceneObject(AdjustBtn, isHigh: false);
    }

    protected static MessageMap RequestFor(CorpsModel deck) => new() { ["corpsId"] = ValueText.Of(deck.CorpsId) };

    /// <summary>Fetches the cards of a deck that has just been chosen, and lays them out.</summary>
    protected void ShowDeck(CorpsModel deck, ZrCallBackVoid? onLoaded = null)
    {
        // Chosen must already be this deck, because PutCardsAway and LayOutCards read Chosen and
        // not the parameter.
        Corps.Deck = new() { Model = deck };
        PutCardsAway();
        Corps.LoadCard(() =>
        {
            if (IsDestroyed)
                return;
            onLoaded?.Invoke();
            LayOutCards();
        }, AlertManager.ShowMini);
    }

    protected void ShowEmptied(CorpsModel deck)
    {
        // Cleared first, since PutCardsAway looks at the deck's loaded cards to decide whether
        // NoCards is shown.
        deck.ClearCorpCard();
        PutCardsAway();
        TeamListCtrl.RefreshItem(deck);
    }

    protected void ShowSetRaceSkill(string skillId)
    {
        if (Chosen is not { } deck)
            return;
        RaceSkillSetCtrl.GetRaceSkillSetDialog(AlertManager.Panel!).ShowRaceSkillSet(
            skillId, deck.CurrentRaceSimpleInfo.TalentSkill, UpdateCorpRaceSkillToServer, null, isShowBG: true);
    }

    public void UpdateCorpRaceSkillToServer(string skillIdLv)
    {
        if (Chosen is not { } deck || skillIdLv == deck.RaceSkillIdAndLv)
            return;
        var request = new MessageMap(RequestFor(deck)) { ["skillIdLv"] = skillIdLv };
        RpcClient.For(this).Rpc(SkillRoute, request, _ =>
        {
            // The reply changes the deck for which the request was made, even if another has been
            // chosen since. On an error the model keeps its old skill.
            deck.RaceSkillIdAndLv = skillIdLv;
            TeamListCtrl.RefreshItem(deck);
        }, AlertManager.ShowMini);
    }

    private void OnCardClick(SceneObject icon) =>
        CardsInfoDataManager.GetInstance().SetCardsData(Chosen?.LoadedCards?.ConvertAll(entry => entry.CM) ?? []);

    protected void PutCardsAway()
    {
        // A running deal has to stop first, or it would go on adding icons to the emptied table.
        StopTask(_showing);
        foreach (var icon in _showCardList)
        {
            icon.Transform.SetParent(CardHideContener, keepWorldPlacement: false);
            _hideCardList.Enqueue(icon);
        }
        _showCardList.Clear();
        ScrollRectCtrl.StopMovement();
        ScrollRectCtrl.Content.AnchoredPosition = Vector2.Zero;
        // An empty list shows the notice; null, when no deck is chosen or its cards have not come,
        // hides it.
        NoCards.Active = Chosen?.LoadedCards is [];
    }

    protected void LayOutCards()
    {
        StopTask(_showing);
        // If the screen was hidden after 12 of 30 entries, the new task starts at index 12. Once
        // the counts are equal there is nothing left to deal.
        if (SceneObject.IsActiveInTree && Chosen?.LoadedCards is { } cards && _showCardList.Count < cards.Count)
            _showing = StartTask(ShowCards(cards));
    }

    private IEnumerator ShowCards(List<CorpsCardModel> cards)
    {
        while (_showCardList.Count < cards.Count)
        {
            Deal(cards[_showCardList.Count]);
            yield return Wait.EndOfFrame;
        }

        ScrollRectCtrl.SetConnectSizeDelta();
        // Waits as long as the last icon takes to grow before the hint is considered.
        yield return Wait.Seconds(DealSeconds);
        HintAtCardTips();
    }

    private void Deal(CorpsCardModel entry)
    {
        if (_hideCardList.TryDequeue(out var icon))
        {
            icon.Transform.SetParent(CardContener, keepWorldPlacement: false);
            icon.RefreshData(entry);
        }
        else
        {
            icon = CardIconForUICtrl.ShowCard(entry.CM, CardContener, corpsType: CorpsType.CorpsScene, corpsCardModel: entry)
                .Get<CardIconForUICtrl>()!;
        }

        icon.ShowCardCount(entry.Count);
        // A pooled icon may still be growing from its previous deal, and that tween would compete
        // with the new one from 0.6 to 1.
        icon.Transform.KillTweens();
        icon.Transform.LocalScale = new Vector3(0.6f);
        icon.Transform.TweenScale(1, DealSeconds).WithEase(Ease.OutBack);
        _showCardList.Add(icon);
    }

    private void HintAtCardTips()
    {
        // Copies of a card share one icon, so a deck of 30 cards can still have fewer than 7
        // icons; both are checked before index 6 is read below.
        if (HasFoundCardTips || Chosen?.CardCount < CardsForHint || _showCardList.Count < IconOfHint || ZrBaseDialog.IsAnyOpen)
            return;
        var hint = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        hint.IsHint = true;
        hint.Show(_showCardList[IconOfHint - 1].SceneObject.Rect!, null, LangDicCorps.longPressTip.value,
            posAnchor: PosType.Right, posSpace: new Vector2(0, 180), canClick: false, useSelectable: true);
        hint.StartTask(CloseWhenFollowed(hint));
    }

    private static IEnumerator CloseWhenFollowed(AutoSizeTipBoxCtrl hint)
    {
        yield return Wait.Until(() => HasFoundCardTips);
        hint.SceneObject.Destroy();
    }
}
