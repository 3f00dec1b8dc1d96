using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Cards;

// How presses become clicks, double clicks and long presses, and what a pointer that rests on a card is told.
public partial class CardIconBaseCtrl
{
    private const float DoubleClickTime = 0.2f;
    private const float LongPressTime = 0.5f;
    private const float RestTime = 0.4f;

    public bool isCanBeClick = true;
    public bool IsInDrag;

    private bool? _couldBeClicked;
    private bool _isPointerDown, _longPressTriggered, _clickTriggered, _isDoubleClicked;
    private double _timePressStarted, _clickStarted;
    private double? _restStarted;

    public delegate void OnClickEvent(SceneObject dropedItem);

    public delegate void OnCardDragBeginEvent(PointerEventData eventData);

    public delegate void OnCardDragEvent(PointerEventData eventData);

    public delegate void OnCardDragEndEvent(PointerEventData eventData);

    /// <summary>These five events are raised by every icon: a screen must unsubscribe when it closes.</summary>
    public static event OnClickEvent? OnClick, OnDoubleClick;

    public static event OnCardDragBeginEvent? OnCardBeginDrag;

    public static event OnCardDragEvent? OnCardDrag;

    public static event OnCardDragEndEvent? OnCardEndDrag;

    /// <summary>
    /// Where the player last let go of a dragged card. What comes to lie there explains itself only once the pointer moves.
    /// </summary>
    public static Vector2? LetGoAt { get; set; }

    /// <summary>Asked at once of every click. On true, the icon does nothing more with it.</summary>
    public Func<bool>? TakesClick { get; set; }

    public virtual void OneClick() => Listeners.Each(OnClick, SceneObject, static (listener, icon) => listener(icon));

    public virtual void DoubleClick()
    {
        if (TypeOfCorps is CorpsType.SageBookHandBook or CorpsType.PreviewAward)
            Listeners.Each(OnDoubleClick, SceneObject, static (listener, icon) => listener(icon));
    }

    /// <summary>Where a screen listens to drags, a card dropped where it was is not clicked.</summary>
    public void BaseOnCardBeginDrag(PointerEventData eventData)
    {
        if (OnCardBeginDrag == null)
            return;
        _couldBeClicked ??= isCanBeClick;
        isCanBeClick = false;
        Listeners.Each(OnCardBeginDrag, eventData, static (listener, drag) => listener(drag));
    }

    public void BaseOnCardDrag(PointerEventData eventData) =>
        Listeners.Each(OnCardDrag, eventData, static (listener, drag) => listener(drag));

    public void BaseOnCardEndDrag(PointerEventData eventData)
    {
        isCanBeClick = _couldBeClicked ?? isCanBeClick;
        _couldBeClicked = null;
        Listeners.Each(OnCardEndDrag, eventData, static (listener, drag) => listener(drag));
    }

    protected void BeginPress()
    {
        if (isCanBeClick)
        {
            _timePressStarted = Clock.Time;
            _isPointerDown = true;
            _longPressTriggered = false;
        }
    }

    protected void CancelPress() => _isPointerDown = false;

    protected void BeginRest() => _restStarted = Clock.Time;

    protected void EndRest() => _restStarted = null;

    protected void NoteClick(PointerButton button)
    {
        if (_longPressTriggered || button != PointerButton.Left || !isCanBeClick || TakesClick?.Invoke() == true)
            return;
        if (_clickTriggered)
            _isDoubleClicked = true;
        else
        {
            _clickTriggered = true;
            _clickStarted = Clock.Time;
        }
    }

    /// <summary>Once a frame. A click is reported late, when it can no longer become a double click.</summary>
    protected void StepGestures()
    {
        if (_restStarted != null && Mouse.Position == LetGoAt)
            BeginRest();
        if (Clock.Time - _restStarted > RestTime)
        {
            EndRest();
            if (showInfo)
                TellOfSkills();
        }
        if (_isPointerDown && !_longPressTriggered && Clock.Time - _timePressStarted > LongPressTime && !TryLongPress())
            return;
        if (!_clickTriggered)
            return;

        if (Clock.Time - _clickStarted > DoubleClickTime)
        {
            DropWaitingClick();
            OneClick();
        }
        else if (_isDoubleClicked)
        {
            DropWaitingClick();
            DoubleClick();
        }
    }

    private bool TryLongPress()
    {
        if (SceneObject.Get<DragMe>() is { InDrag: true })
            return false;
        _longPressTriggered = true;
        if (!isCanBeClick)
            return false;

        TellOfSkills();
        return true;
    }

    private void TellOfSkills()
    {
        showCardInfoTipInMainScene(isClick: false);

        // The deck screens stop hinting at it once it has been found.
        Cookie.SetPrivate("LongPress", "1");
    }

    private void DropWaitingClick() => _clickTriggered = _isDoubleClicked = false;

    private void ResetGestures() => _isPointerDown = _longPressTriggered = _clickTriggered = _isDoubleClicked = false;
}
