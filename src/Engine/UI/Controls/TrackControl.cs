namespace Arvenhold.Engine;

/// <summary>What sliders and scroll bars share: a value from 0 to 1, set by pressing and dragging along a track.</summary>
public abstract class TrackControl : Control, IDragHandler
{
    private float _value;

    public Signal<float> ValueChanged { get; } = new();

    /// <summary>Moves along its parent's rectangle; the control writes its anchors on that axis.</summary>
    public UIRect? Handle;

    public TrackDirection Direction;

    /// <summary>A real change raises <see cref="ValueChanged"/>.</summary>
    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetSilently(value);
            if (_value != before && ValueChanged.HasListeners && !SceneObject.IsBeingBuilt)
                ValueChanged.Raise(_value);
        }
    }

    internal override bool TakesSelection => false;

    protected override bool IsChosen => false;

    private protected override bool HoldsPress => true;

    private int Axis => Direction is TrackDirection.LeftToRight or TrackDirection.RightToLeft ? 0 : 1;

    private bool IsReversed => Direction is TrackDirection.RightToLeft or TrackDirection.TopToBottom;

    public void SetSilently(float value)
    {
        _value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        Show();
    }

    public abstract void OnDrag(PointerEventData eventData);

    protected override void OnEnabled() => Show();

    private protected abstract void Show();

    /// <summary>Where along the handle's track the pointer is, in the control's direction; beyond 0 and 1 outside it.</summary>
    private protected float ShareAt(PointerEventData eventData)
    {
        var track = Handle.OrNull()?.Transform.Parent?.SceneObject.Rect ?? Rect;
        track.ScreenToLocal(eventData.position, eventData.pressEventCamera, out var local);
        float share = ((local - track.Area.Min) / Vector2.Max(track.Size, Vector2.One))[Axis];
        return IsReversed ? 1 - share : share;
    }

    /// <summary>Anchors a part between two shares of its parent's length.</summary>
    private protected void Span(UIRect? part, float from, float to)
    {
        if (part == null)
            return;

        var (min, max) = (part.AnchorMin, part.AnchorMax);
        (min[Axis], max[Axis]) = IsReversed ? (1 - to, 1 - from) : (from, to);
        if (min != part.AnchorMin || max != part.AnchorMax)
        {
            part.AnchorMin = min;
            part.AnchorMax = max;
        }
    }
}

public enum TrackDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }
