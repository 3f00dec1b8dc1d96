using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A wheel of cards that a drag turns; only the icons near its top exist. Angles are degrees from the top, to the left.
/// For scripts only.
/// </summary>
public sealed class CardCircleList : UIComponent, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float HalfWindow = 36, DegreesPerScreen = 50, SpringSeconds = 0.5f;
    private const int FewestToTurn = 8;

    /// <summary>An end card rests this far from the top, and can be pulled against a spring as far as the stop.</summary>
    private const float RestAngle = 18, StopAngle = 10;

    public Transform CircleCenter = null!;
    public float Radius;
    public int DisAngle = 10;

    /// <summary>Its move is ended after a refresh.</summary>
    public TeamEditCtrl? TeamEditCtrl;

    private readonly SortedDictionary<int, CardIconForUICtrl> _icons = [];
    private List<CorpsCardModel> _dataList = [];
    private SceneObject? _parent;
    private bool _isCardStack;
    private float _itemSize, _firstAngle;
    private Tween? _spring;

    /// <summary>The wheel that was filled last. For scripts only.</summary>
    public static CardCircleList? Instance { get; private set; }

    /// <summary>The icons that exist, in the order of their entries.</summary>
    public IEnumerable<CardIconForUICtrl> Icons => _icons.Values;

    private int MostIcons => DisAngle == 0 ? 1 : (int)(2 * HalfWindow) / DisAngle + 1;

    private float LastAngle => AngleOf(_dataList.Count - 1);

    public float AngleOf(int index) => _firstAngle - index * DisAngle;

    public void ShowCard(List<CorpsCardModel>? cards, float itemSize, bool isCardInhead, SceneObject? parent)
    {
        if (cards == null)
            return;
        Instance = this;
        _dataList = [.. cards];
        _itemSize = itemSize;
        _isCardStack = isCardInhead;
        _parent = parent;
        _spring?.Kill();
        LogicUtils.ClearAllOldContents(CircleCenter, clearImmedatia: true);
        _icons.Clear();
        TurnTo((Math.Min(cards.Count, MostIcons) - 1) * DisAngle / 2f);
    }

    /// <summary>After a card has moved into or out of the deck.</summary>
    /// <param name="rectMove">The copy that was dragged, which is destroyed.</param>
    public void RefreshCard(CorpsCardModel card, UIRect? rectMove) => StartTask(Refresh(card, rectMove));

    public void RefreshCardsState()
    {
        foreach (var icon in Icons)
            icon.SetCanAddToCurCorpsState();
    }

    public void ClearIgnorRayCast() => SceneObject.Get<IgnoreRaycast>()?.Remove();

    public void OnBeginDrag(PointerEventData eventData)
    {
        _spring?.Kill();
        SceneObject.GetOrAdd<IgnoreRaycast>();
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (_dataList.Count < FewestToTurn)
            return;
        float turn = -eventData.delta.X / Canvas.Of(SceneObject)!.SceneObject.Rect!.Width * DegreesPerScreen;
        float room = Math.Max(0, (turn > 0 ? -LastAngle : _firstAngle) - StopAngle);
        float give = Math.Min(1, room / (RestAngle - StopAngle));
        TurnTo(_firstAngle + Math.Clamp(turn * give, -room, room));
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        ClearIgnorRayCast();
        float back = Math.Max(0, RestAngle - _firstAngle) - Math.Max(0, RestAngle + LastAngle);
        if (_dataList.Count >= FewestToTurn && back != 0)
            _spring = Tween.Between(_firstAngle, _firstAngle + back, SpringSeconds, TurnTo).WithTarget(this);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    private void TurnTo(float firstAngle)
    {
        _firstAngle = firstAngle;
        for (int index = 0; index < _dataList.Count; index++)
        {
            if (Math.Abs(AngleOf(index)) <= HalfWindow)
                Place(_icons.GetValueOrDefault(index) ?? (_icons[index] = CreateCard(_dataList[index])), AngleOf(index));
            else if (_icons.Remove(index, out var gone))
                gone.SceneObject.Destroy();
        }
    }

    private CardIconForUICtrl CreateCard(CorpsCardModel entry)
    {
        var icon = DeckIcons.Make(entry, CircleCenter, _itemSize, _isCardStack, showsCanAdd: _isCardStack, _parent);
        icon.SceneObject.Get<DragMe>()!.Scrolled = this;
        return icon;
    }

    private void Place(CardIconForUICtrl icon, float angle)
    {
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle));
        icon.Transform.LocalPosition = Vector3.Transform(new Vector3(0, Radius, 0), rotation);
        icon.Transform.LocalRotation = rotation;
    }

    private IEnumerator Refresh(CorpsCardModel card, UIRect? rectMove)
    {
        yield return null;
        RefreshCardsState();
        rectMove.OrNull()?.SceneObject.Destroy();
        int index = CorpsSystem.GetInstance().GetSamePridIndexInList(_dataList, card);
        if (rectMove is not null && _icons.TryGetValue(index, out var icon))
            icon.ShowCardPutDownEffect(EndMove);
        else
            EndMove();

        void EndMove() => TeamEditCtrl.OrNull()?.EndMove();
    }
}
