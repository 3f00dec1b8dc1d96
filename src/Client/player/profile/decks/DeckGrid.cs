/*
 * Shows a list of cards as icons, either at once through Show or one a frame through ShowOneByOne.
 * Both start with Clear, which moves the icons in use to a queue of spares, and Add takes from
 * that queue before it creates a new icon. While the grid is enabled it also listens to the static
 * icon events, so that a drag on a card scrolls the view and a click hands over the deck's cards.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Players;

/// <summary>A deck's cards to look at, in a scroll view. Its icons serve one deck after another.</summary>
public sealed class DeckGrid : Component
{
    public ScrollRectCtrl Scroll = null!;

    /// <summary>Where the icons wait that the deck on show does not need.</summary>
    public SceneObject Spare = null!;

    /// <summary>
    /// Type and Scale are used only when an icon is created, so set them before the first deck is
    /// shown; spare icons keep what they were made with.
    /// </summary>
    public CorpsType Type;
    public float Scale = 1;

    private readonly List<CardIconForUICtrl> _icons = [];
    private readonly Queue<CardIconForUICtrl> _spare = [];
    /// <summary>
    /// What a click hands over. Clear leaves it alone; the next deck replaces it.
    /// </summary>
    private List<CardBaseModel> _cards = [];

    public IReadOnlyList<CardIconForUICtrl> Icons => _icons;

    /// <param name="cards">Each with its copies as its count.</param>
    public void Show(List<CardBaseModel> cards)
    {
        Clear();
        _cards = cards;
        cards.ForEach(Add);
        Scroll.SetConnectSizeDelta();
    }

    /// <summary>For more cards than one frame has time for.</summary>
    public void ShowOneByOne(List<CardBaseModel> cards)
    {
        Clear();
        _cards = cards;
        StartTask(AddAll());

        IEnumerator AddAll()
        {
            foreach (var card in cards)
            {
                Add(card);
                // The content is measured again after each card, so the view can scroll over what
                // is there so far.
                Scroll.SetConnectSizeDelta();
                yield return null;
            }
        }
    }

    public void Clear()
    {
        // Stops a ShowOneByOne still under way, which would otherwise go on adding the old deck's
        // cards.
        StopTasks();
        foreach (var icon in _icons)
        {
            // An icon may be caught in the middle of a flip. Its tween is brought to its end
            // first, and only then are the face and the rotation reset, so that nothing of the
            // flip reaches the next deck.
            icon.Transform.KillTweens(complete: true);
            icon.ShowCardBack(false, 0);
            icon.Transform.SetParent(Spare.Transform, keepWorldPlacement: false);
            icon.Transform.LocalRotation = Quaternion.Identity;
            _spare.Enqueue(icon);
        }
        _icons.Clear();
    }

    protected override void OnEnabled()
    {
        // These events belong to the icon class, not to this grid's icons, so OnDisabled must take
        // off the same handlers or a hidden grid would go on reacting. Scroll must not be
        // exchanged in between, or the removal would not match.
        CardIconBaseCtrl.OnClick += OnCardClick;
        CardIconBaseCtrl.OnCardBeginDrag += Scroll.OnBeginDrag;
        CardIconBaseCtrl.OnCardDrag += Scroll.OnDrag;
        CardIconBaseCtrl.OnCardEndDrag += Scroll.OnEndDrag;
    }

    protected override void OnDisabled()
    {
        CardIconBaseCtrl.OnClick -= OnCardClick;
        CardIconBaseCtrl.OnCardBeginDrag -= Scroll.OnBeginDrag;
        CardIconBaseCtrl.OnCardDrag -= Scroll.OnDrag;
        CardIconBaseCtrl.OnCardEndDrag -= Scroll.OnEndDrag;
    }

    /// <summary>The screen that the icon opens pages through this deck.</summary>
    private void OnCardClick(SceneObject card) => CardsInfoDataManager.GetInstance().SetCardsData(_cards);

    private void Add(CardBaseModel card)
    {
        var icon = GetCardIcon(card);
        // Named before it joins the list, so the first icon is cardIcon0.
        icon.SceneObject.Name = $"cardIcon{_icons.Count}";
        icon.ShowCardCount(card.Count);
        _icons.Add(icon);
    }

    private CardIconForUICtrl GetCardIcon(CardBaseModel card)
    {
        if (!_spare.TryDequeue(out var icon))
            return CardIconForUICtrl.ShowCard(card, Scroll.Content.Transform, Scale, corpsType: Type).Get<CardIconForUICtrl>()!;
        icon.Transform.SetParent(Scroll.Content.Transform, keepWorldPlacement: false);
        icon.RefreshData(card);
        return icon;
    }
}
