/*
 * Lays out the cards of an offered deck as icons and marks on each how many of the wanted copies
 * the player owns. A subclass passes its deck to the protected Show, which replaces the earlier
 * icons and the callback that the create button runs. The card list stays in RecommendCard, where
 * a click on an icon and the user of the callback find it.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>The base of the panels that lay out a deck on offer, and say of each card how many copies the player lacks.</summary>
public abstract class DeckCardsView : Component
{
    private const float IconScale = 0.8f;

    public Transform CardContainer = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    private ZrCallBackVoid? _createCorpCallBack;

    public List<CardBaseModel> RecommendCard { get; private set; } = [];

    public void ClickCreateBtn() => _createCorpCallBack?.Invoke();

    protected void Show(DeckSummary deck, ZrCallBackVoid? createCorpCallBack, CorpsType corpsType)
    {
        RecommendCard = deck.Cards;
        _createCorpCallBack = createCorpCallBack;
        LogicUtils.ClearAllOldContents(CardContainer, clearImmedatia: true);
        var dialog = SceneObject.GetInParents<ZrBaseDialog>()?.SceneObject;
        foreach (var card in deck.Cards)
        {
            var icon = CardIconForUICtrl.ShowCard(card, CardContainer, IconScale, corpsType: corpsType, cardDialogParent: dialog);
            // Counts come from the loaded owned cards, so a card missing there counts as 0 and
            // turns gray.
            ShowCardCount(icon.Get<CardIconForUICtrl>()!, card.Count, DeckSummary.Owned(card.CardId));
        }
        ScrollCtrl.SetConnectSizeDelta();
        ScrollCtrl.Content.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>
    /// The event is static and would keep a disabled panel reachable and reacting, so each
    /// subscription is paired with a removal.
    /// </summary>
    protected override void OnEnabled() => CardIconBaseCtrl.OnClick += OnCardClick;

    protected override void OnDisabled() => CardIconBaseCtrl.OnClick -= OnCardClick;

    private static void ShowCardCount(CardIconForUICtrl icon, int wanted, int owned)
    {
        // With 3 wanted and 1 owned this shows 1 of 3 and "(+2)"; with 5 owned, 3 of 3 and no
        // extra.
        icon.ShowCardCount(Math.Min(owned, wanted), wanted);
        icon.SetCardGray(owned == 0);
        if (owned < wanted)
            icon.ShowCardCountExtraInfo($"({ZrLanguageHelper.GetStringWithColor($"+{wanted - owned}", "#FF0000FF")})");
    }

    private void OnCardClick(SceneObject icon) => CardsInfoDataManager.GetInstance().SetCardsData(RecommendCard);
}

public sealed class RecommendCorpDetailCtrl : DeckCardsView
{
    public void Show(RecommendData recommendData, ZrCallBackVoid? createCorpCallBack) =>
        Show(recommendData, createCorpCallBack, CorpsType.RecommendCorp);
}
