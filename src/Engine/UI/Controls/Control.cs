namespace Arvenhold.Engine;

/// <summary>
/// A control with the five looks: at rest, under the pointer, pressed, chosen, disabled. Tint and sinking are applied to
/// its whole tree only when it is drawn, so colours and positions stay free for code, tweens and layouts.
/// </summary>
public abstract class Control : Selectable, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Off for a backdrop or a whole panel that takes clicks and should not light up or sink.</summary>
    public bool ShowsStates = true;

    public Color HoverTint = new(1.14f, 1.14f, 1.14f, 1);
    public Color PressedTint = new(0.8f, 0.8f, 0.8f, 1);
    public Color DisabledTint = new(0.8f, 0.82f, 0.88f, 1);
    public bool GreyWhenDisabled = true;

    /// <summary>How far the control goes down while it is pressed.</summary>
    public float Sink;

    /// <summary>Seconds of unscaled time from one look to the next.</summary>
    public float FadeTime = 0.15f;

    /// <summary>Fades in while the control is chosen: a toggle that is on, a field being edited, an open drop-down.</summary>
    public Graphic? ChosenMark;

    /// <summary>Keeps this control's clicks from <see cref="Clicked"/>.</summary>
    public bool Silent;

    private float _hover, _press, _disabled, _chosen;
    private long _drawnFrame = long.MinValue;

    static Control() => World.Ended += () => Clicked = null;

    /// <summary>
    /// Raised for every click on a button, toggle or drop-down, before its own listeners: the place for click sounds.
    /// </summary>
    public static event Action<Control>? Clicked;

    [NotCopied]
    public bool IsHovered { get; private set; }

    [NotCopied]
    public bool IsPressed { get; private set; }

    /// <summary>Shows this look whatever the pointer does, for galleries and tutorials.</summary>
    public ControlLook? ForcedLook { get; set; }

    internal virtual bool HasLooks => true;

    /// <summary>Whether the <see cref="ChosenMark"/> shows.</summary>
    protected abstract bool IsChosen { get; }

    /// <summary>Whether the control looks pressed after the pointer has left it, as a dragged handle does.</summary>
    private protected virtual bool HoldsPress => false;

    public virtual void OnPointerEnter(PointerEventData eventData) => IsHovered = true;

    public virtual void OnPointerExit(PointerEventData eventData) => IsHovered = false;

    public virtual void OnPointerDown(PointerEventData eventData) => IsPressed |= Accepts(eventData);

    public virtual void OnPointerUp(PointerEventData eventData) => IsPressed &= eventData.button != PointerButton.Left;

    protected override void OnDisabled() => IsHovered = IsPressed = false;

    /// <summary>Whether the control should act on an event: the left button, while it is usable.</summary>
    protected bool Accepts(PointerEventData eventData) => eventData.button == PointerButton.Left && IsUsable;

    protected void AnnounceClick()
    {
        if (!Silent)
            Listeners.Raise(Clicked, this);
    }

    /// <summary>Moves the look on by one frame. A control that has just appeared shows its look at once.</summary>
    internal (Color Tint, float Sunk) AdvanceLook(bool isUsable)
    {
        bool isFading = _drawnFrame >= Clock.Frame - 1 && FadeTime > 0;
        float step = isFading ? Clock.UnscaledDelta / FadeTime : 1;
        _drawnFrame = Clock.Frame;

        var look = !isUsable ? ControlLook.Disabled : ForcedLook ?? LookUnderPointer();
        Approach(ref _hover, look == ControlLook.Hover, step);
        Approach(ref _press, look == ControlLook.Pressed, step);
        Approach(ref _disabled, look == ControlLook.Disabled, step);
        Approach(ref _chosen, IsChosen || look == ControlLook.Chosen, step);
        ShowChosen(_chosen);
        if (!ShowsStates)
            return (Color.White, 0);

        var tint = Color.Lerp(Color.Lerp(Color.White, HoverTint, _hover), PressedTint, _press);
        return (Color.Lerp(tint, DisabledTint, _disabled), Sink * _press);
    }

    private protected virtual void ShowChosen(float share) => ChosenMark?.Visibility = share;

    private ControlLook LookUnderPointer() =>
        IsPressed && (IsHovered || HoldsPress) ? ControlLook.Pressed : IsHovered ? ControlLook.Hover : ControlLook.Rest;

    private static void Approach(ref float share, bool isOn, float step) =>
        share = Math.Clamp(share + (isOn ? step : -step), 0, 1);
}

public enum ControlLook { Rest, Hover, Pressed, Chosen, Disabled }
