namespace Arvenhold.Engine;

/// <summary>
/// Moves its content behind its own rectangle by dragging, the wheel and scroll bars. Put a <see cref="Mask"/> beside it.
/// Overrides of its hooks must call the base.
/// </summary>
public partial class ScrollView
    : UIComponent, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>Units for one notch of the wheel at sensitivity 1.</summary>
    public const float WheelStep = 120;

    public UIRect Content = null!;
    public bool Horizontal = true;
    public bool Vertical = true;
    public MovementType Movement = MovementType.Elastic;

    /// <summary>The smoothing time of the spring back, in seconds.</summary>
    public float Elasticity = 0.1f;

    public bool Inertia = true;

    /// <summary>The share of the velocity that is left after a second.</summary>
    public float DecelerationRate = 0.135f;

    /// <summary>A factor on <see cref="WheelStep"/>.</summary>
    public float Sensitivity = 1;

    /// <summary>Optional. A bar is hidden while the content fits into the view.</summary>
    public Scrollbar? HorizontalBar;

    public Scrollbar? VerticalBar;

    /// <summary>How the content answers a pull beyond its end: not at all, with a spring back, or by stopping there.</summary>
    public enum MovementType { Unrestricted, Elastic, Clamped }

    /// <summary>
    /// Raised with the normalised position at most once a frame, when the content has moved or a size has changed.
    /// </summary>
    public Signal<Vector2> ValueChanged { get; } = new();

    /// <summary>Of the content, in units a second.</summary>
    [NotCopied]
    public Vector2 Velocity { get; set; }

    [NotCopied]
    public bool IsDragging { get; private set; }

    /// <summary>
    /// The content's anchored position when the drag began. A list that shifts its rows in mid-drag shifts this too.
    /// </summary>
    [NotCopied]
    public Vector2 DragStartContent { get; set; }

    /// <summary>The pointer in the view's own space when the drag began.</summary>
    [NotCopied]
    public Vector2 DragStartPointer { get; set; }

    /// <summary>x: 0 left, 1 right; y: 1 top, 0 bottom. Beyond these while the content is pulled over its end.</summary>
    [NotCopied]
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    [NotCopied]
    public float HorizontalPosition
    {
        get => PositionAlong(0);
        set => MoveAlong(0, value);
    }

    [NotCopied]
    public float VerticalPosition
    {
        get => PositionAlong(1);
        set => MoveAlong(1, value);
    }

    /// <summary>Some of the content lies outside the view.</summary>
    public bool CanScroll => Content != null && Hidden(ContentBounds()) * Axes != Vector2.Zero;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => Velocity = _wheelAhead = _wheelBlocked = Vector2.Zero;

    public virtual void OnInitializePotentialDrag(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left)
            StopMovement();
    }

    public virtual void OnBeginDrag(PointerEventData eventData)
    {
        if (!TryLocate(eventData, out var pointer))
            return;

        StopMovement();
        IsDragging = true;
        DragStartPointer = pointer;
        DragStartContent = Content.AnchoredPosition;
        _drag = eventData.dragging ? eventData : null;
    }

    /// <summary>The position follows from the drag's start, so hearing of one event twice does no harm.</summary>
    public virtual void OnDrag(PointerEventData eventData)
    {
        if (!IsDragging || !TryLocate(eventData, out var pointer))
            return;

        _dragged = pointer;
        FollowPointer(pointer);
    }

    public virtual void OnEndDrag(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left)
            IsDragging = false;
    }

    public virtual void OnScroll(PointerEventData eventData)
    {
        if (Content == null)
            return;

        // The wheel serves whichever axis there is to scroll. Turned down it leads onward, in a row that begins at the right too.
        var notches = -eventData.scrollDelta;
        if (Horizontal && (!Vertical || Hidden(ContentBounds()).Y <= 0))
            notches = new Vector2(notches.X + (Content.Pivot.X == 1 ? notches.Y : -notches.Y), 0);
        _wheelAhead += notches * Axes * WheelStep * Sensitivity;
        Velocity = Vector2.Zero;
    }

    protected override void OnEnabled()
    {
        ScrollViews.Current.Add(this);
        HorizontalBar.OrNull()?.ValueChanged.AddListener(OnHorizontalBar);
        VerticalBar.OrNull()?.ValueChanged.AddListener(OnVerticalBar);
    }

    protected override void OnDisabled()
    {
        ScrollViews.Current.Remove(this);
        HorizontalBar?.ValueChanged.RemoveListener(OnHorizontalBar);
        VerticalBar?.ValueChanged.RemoveListener(OnVerticalBar);
        IsDragging = false;
        StopMovement();
    }

    private void OnHorizontalBar(float value) => HorizontalPosition = value;

    private void OnVerticalBar(float value) => VerticalPosition = value;

    private bool TryLocate(PointerEventData eventData, out Vector2 pointer) =>
        Rect.ScreenToLocal(eventData.position, eventData.pressEventCamera, out pointer)
        && eventData.button == PointerButton.Left && IsActiveAndEnabled && Content != null;

    /// <summary>How far the content follows a pull beyond its end: less and less, never a whole view.</summary>
    private static float Stretched(float pull, float view) =>
        view > 0 ? (1 - 1 / (Math.Abs(pull) * 0.55f / view + 1)) * view * Math.Sign(pull) : 0;
}
