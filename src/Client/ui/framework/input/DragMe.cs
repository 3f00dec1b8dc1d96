using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using BattleLogic;

namespace Arvenhold.Client.UI;

/// <summary>
/// An item that the left button picks up and carries to a <see cref="DropMe"/>. In a list, the first movement of a press decides
/// for all of it whether the item is lifted or the list scrolls. The events are class-wide: one drag at a time.
/// </summary>
public sealed class DragMe : Component, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float ClearSlope = 1.5f, ClearPull = 5;

    private static DragMe? _lifted;

    public DragDirection dragDirection;

    /// <summary>True again at every press. A listener clears it to refuse the drag, or the lifting.</summary>
    public bool isCanDragMe = true;

    public bool IsBackToLocalPos = true;

    private UIRect? _draggingPlane;
    private IgnoreRaycast? _ignoreRayCast;
    private PointerEventData? _openPress;
    private Vector3 _localPosition;
    private Quaternion _localRotation;
    private bool _isFirstDag;
    private bool _isCalledOff;

    static DragMe() => World.Ended += () => _lifted = null;

    public static event Action<PointerEventData>? onBeginDragEvent, onDragEvent;

    /// <summary>A pull is about to take the item out of its list.</summary>
    public static event Action<DragMe>? onLift;

    /// <summary>
    /// The release. Over a slot, <see cref="DropMe.OnWillDroped"/> follows, and <see cref="DropMe.OnDroped"/> a swap.
    /// </summary>
    public static event Action<PointerEventData>? onPointerUp;

    public static event Action<PointerEventData>? onEndDragEvent;

    /// <summary>Last comes one of these two if the item was lifted. Then it goes home.</summary>
    public static event Action<PointerEventData>? onEndDragDroped, onEndDragNotDroped;

    /// <summary>The item's home: its parent when it started.</summary>
    public Transform? parent { get; set; }

    /// <summary>Gets the drags that do not lift the item. Unless one is set, the scroll view that the item starts in.</summary>
    public Component? Scrolled { get; set; }

    /// <summary>Its place among its siblings at the last press.</summary>
    public int siblingIndex { get; private set; }

    /// <summary>Whether the item has been lifted in this press.</summary>
    public bool isCanDarg { get; private set; }

    /// <summary>Still true during the click that may end a drag, so click handlers ask it.</summary>
    public bool InDrag { get; private set; }

    /// <summary>The item in the hand goes home, and no slot takes it when the button is released.</summary>
    /// <returns>Whether there was one.</returns>
    public static bool GiveBack()
    {
        if (_lifted.OrNull() is not { isCanDarg: true } item)
            return false;
        item.isCanDragMe = item.isCanDarg = false;
        item._isCalledOff = true;
        item.PutBack();
        return true;
    }

    /// <summary>Lets the pointer reach what lies under the item.</summary>
    public void AddIgnoreRayCast() => _ignoreRayCast = _ignoreRayCast.OrNull() ?? SceneObject.Add<IgnoreRaycast>();

    public void ClearIgnoreRayCast() => _ignoreRayCast.OrNull()?.Remove();

    /// <summary>Puts the item where it was at the press, but not in its old order among its siblings.</summary>
    public void backToLocalPosition()
    {
        if (parent != null)
            Transform.SetParent(parent);
        Transform.LocalPosition = _localPosition;
        Transform.LocalRotation = _localRotation;
    }

    /// <summary>Takes the item out of its list, and so from under the list's mask.</summary>
    public void SetParent()
    {
        if ((BattleFieldController.inst?.BattleFieldUIAnchor ?? _draggingPlane) is { } top)
            Transform.SetParent(top.Transform);
    }

    /// <summary>Puts the item's pivot under the pointer.</summary>
    public void SetDraggedPosition(PointerEventData data)
    {
        if (_draggingPlane != null && _draggingPlane.ScreenToWorld(data.position, data.pressEventCamera, out var point))
            Transform.Position = point;
    }

    /// <summary>A task that calls back in the next frame. For scripts only.</summary>
    public IEnumerator deley(ZrCallBackVoid callback)
    {
        yield return null;
        callback();
    }

    public void OnPointerDown(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left)
            return;

        _openPress = eventData;
        Arm();
        if (BattleFieldController.inst != null)
            AddIgnoreRayCast();
    }

    public void OnBeginDrag(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left)
            return;

        if (IsPressedOnChild(eventData))
            Arm();
        AddIgnoreRayCast();
        Listeners.Raise(onBeginDragEvent, eventData);
        (Scrolled.OrNull() as IBeginDragHandler)?.OnBeginDrag(eventData);
        DropMe.isDroped = false;
        InDrag = true;
        Transform.KillTweens();
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left || !InDrag || _isCalledOff)
            return;

        Listeners.Raise(onDragEvent, eventData);
        if (isCanDragMe && _isFirstDag)
        {
            _isFirstDag = false;
            if (LiftsBy(eventData.delta))
                Lift(eventData);
        }

        if (isCanDragMe && isCanDarg)
            SetDraggedPosition(eventData);
        else if (!isCanDragMe || dragDirection != DragDirection.AllDirection)
            (Scrolled.OrNull() as IDragHandler)?.OnDrag(eventData);
    }

    public void OnPointerUp(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left && _openPress != null)
            Release(eventData);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left || !InDrag)
            return;

        if (IsPressedOnChild(eventData))
            Release(eventData);
        EndDrag(eventData);
    }

    protected override void OnStart()
    {
        parent = Transform.Parent;
        Scrolled ??= SceneObject.GetInParents<ScrollView>();
        _draggingPlane = SceneObject.GetInParents<Canvas>()?.SceneObject.Rect;
    }

    /// <summary>Closes a press whose release will never arrive.</summary>
    protected override void OnFixedStep()
    {
        if (_openPress is not { eligibleForClick: false } lost)
            return;
        Release(lost);
        EndDrag(lost);
    }

    protected override void OnFocus(bool hasFocus)
    {
        _isCalledOff = true;
        if (hasFocus || !InDrag)
            return;
        PutBack();
        ClearIgnoreRayCast();
    }

    /// <summary>A button inside the item keeps the press and the release for itself; the item hears only of the drag.</summary>
    private bool IsPressedOnChild(PointerEventData eventData) => eventData.pointerPress != SceneObject;

    private void Arm()
    {
        isCanDragMe = _isFirstDag = true;
        isCanDarg = _isCalledOff = false;
        siblingIndex = Transform.SiblingIndex;
        _localPosition = Transform.LocalPosition;
        _localRotation = Transform.LocalRotation;
    }

    /// <summary>A card leaves a deck only downwards, and the stack above which decks lie only upwards.</summary>
    private bool LiftsBy(Vector2 move)
    {
        var (across, along) = (Math.Abs(move.X), Math.Abs(move.Y));
        return (dragDirection, SceneObject.Get<CardIconForUICtrl>()?.TypeOfCorps) switch
        {
            (DragDirection.AllDirection, _) => true,
            (DragDirection.Horizontal, _) => across > along * ClearSlope,
            (_, CorpsType.CorpSceneInCorp) => move.Y < -ClearPull && along > across * ClearSlope,
            (_, CorpsType.CorpsSceneInHead) => move.Y > ClearPull && along > across * ClearSlope,
            _ => along > across,
        };
    }

    private void Lift(PointerEventData eventData)
    {
        Listeners.Raise(onLift, this);
        if (!isCanDragMe)
            return;

        (Scrolled.OrNull() as IEndDragHandler)?.OnEndDrag(eventData);
        (Scrolled.OrNull() as ScrollView)?.StopMovement();
        SetParent();
        Transform.SetAsLastSibling();
        isCanDarg = true;
        _lifted = this;
    }

    private void Release(PointerEventData eventData)
    {
        _openPress = null;
        ClearIgnoreRayCast();
        Listeners.Raise(onPointerUp, eventData);
    }

    private void EndDrag(PointerEventData eventData)
    {
        InDrag = false;
        Listeners.Raise(onEndDragEvent, eventData);
        if (!isCanDarg)
            (Scrolled.OrNull() as IEndDragHandler)?.OnEndDrag(eventData);
        if (!isCanDragMe || !isCanDarg)
            return;

        Listeners.Raise(DropMe.isDroped ? onEndDragDroped : onEndDragNotDroped, eventData);
        if (IsBackToLocalPos && !IsDestroyed)
            PutBack();
        isCanDarg = false;
    }

    private void PutBack()
    {
        // A lifted item lies outside its screen, and would stay on the canvas for good if that has closed meanwhile.
        if (parent is { IsDestroyed: true })
        {
            SceneObject.Destroy();
            return;
        }

        backToLocalPosition();
        Transform.SiblingIndex = siblingIndex;
    }
}
