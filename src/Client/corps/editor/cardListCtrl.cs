using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A strip of card icons in a deck editor: the deck in a straight row, or the stack ("head") on an arc. The entries are the
/// editor's own objects; it changes them and then tells the strip, one change at a time. In Persian and Arabic a strip begins at
/// the right.
/// </summary>
public sealed partial class cardListCtrl : Component
{
    /// <summary>A longer stack begins at the view's edge; a shorter one is centred.</summary>
    private const int MostCentred = 6;
    private const float Edge = 815;

    /// <summary>The scroll view's content.</summary>
    public UIRect CardAnchor = null!;

    public ScrollView ScrollRect = null!;
    public Transform? CircleCnter;

    /// <summary>False where a stack's icons show their counts, and not whether the deck takes them.</summary>
    public bool IsNormalCorps = true;

    public float cellWidth = 130, cellHight = 190;

    private readonly List<CardIconForUICtrl> _icons = [];
    private bool _isCardInHead, _isNeedNewTag;
    private SceneObject? _parent;
    private float _itemSize = 1;

    /// <summary>The entries on show, in their order.</summary>
    public List<CorpsCardModel> CardList { get; private set; } = [];

    private static CorpsSystem Corps => CorpsSystem.GetInstance();

    /// <summary>The way in which the entries follow each other.</summary>
    private static int Direction => ZrLanguage.isRightToLeft ? -1 : 1;

    /// <summary>The side where a strip begins, from 0 to 1.</summary>
    private static float Start => ZrLanguage.isRightToLeft ? 1 : 0;

    private bool IsCentred => _isCardInHead && _icons.Count <= MostCentred;

    private bool ShowsCanAdd => _isCardInHead && IsNormalCorps;

    /// <summary>One icon for each entry of <see cref="CardList"/>.</summary>
    public IReadOnlyList<CardIconForUICtrl> GetCardList() => _icons;

    /// <summary>Makes all icons anew. A change that is still under way is cut short, and calls back.</summary>
    /// <param name="parent">The dialog to which a card's information screen returns.</param>
    public void ShowCard(List<CorpsCardModel>? cards, float itemSize, bool isCardInhead, SceneObject? parent, bool isNeedNewTag)
    {
        if (cards == null)
            return;
        _itemSize = itemSize;
        _isCardInHead = isCardInhead;
        _parent = parent;
        _isNeedNewTag = isNeedNewTag;
        CardList = [.. cards];
        _icons.ForEach(Discard);
        _icons.Clear();
        _icons.AddRange(CardList.Select(CreateCard));

        _scrolling?.Kill();
        ScrollRect.StopMovement();
        ScrollRect.Movement = ScrollView.MovementType.Clamped;
        CardAnchor.Pivot = new Vector2(IsCentred ? 0.5f : Start, 0.5f);
        LayoutList();
        CardAnchor.Transform.LocalPosition = CardAnchor.Transform.LocalPosition with { X = IsCentred ? 0 : -Edge * Direction };
        EndChange();
    }

    /// <summary>Each icon of a stack asks again whether the deck takes its card.</summary>
    public void RefreshCardsState()
    {
        if (ShowsCanAdd)
            _icons.ForEach(icon => icon.SetCanAddToCurCorpsState());
    }

    private static void Discard(CardIconForUICtrl icon)
    {
        icon.SceneObject.Active = false;
        icon.SceneObject.Destroy();
    }

    private CardIconForUICtrl CreateCard(CorpsCardModel entry)
    {
        var icon = DeckIcons.Make(entry, CardAnchor.Transform, _itemSize, _isCardInHead, ShowsCanAdd, _parent);

        // Hung on the edge where the row begins, it stays where it is when the row grows.
        icon.CartRectTransform.AnchorMin = icon.CartRectTransform.AnchorMax = new Vector2(Start, 0.5f);
        if (_isNeedNewTag)
            icon.ShowNewCardTagBySelf();
        if (_isCardInHead && CircleCnter != null)
        {
            var arc = icon.SceneObject.Add<CardCircleCtrl>();
            arc.CircleCnter = CircleCnter;
            arc.CardAnchor = CardAnchor.Transform;
        }
        return icon;
    }

    private void LayoutList()
    {
        CardAnchor.Size = new Vector2(cellWidth * _icons.Count, cellHight);

        // A row that fits lies still. One that shrinks until it fits must still be able to spring into place.
        if (ScrollRect.CanScroll)
            ScrollRect.Movement = ScrollView.MovementType.Elastic;
        for (int i = 0; i < _icons.Count; i++)
            _icons[i].Transform.LocalPosition = _icons[i].Transform.LocalPosition with { X = CellCentre(i) };
    }

    private float CellCentre(int index) =>
        Direction * cellWidth * (index + 0.5f - Math.Abs(CardAnchor.Pivot.X - Start) * _icons.Count);
}
