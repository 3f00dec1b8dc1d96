namespace Arvenhold.Engine;

/// <summary>A value from 0 to 1. Without a handle it is a progress bar, which takes no input and never looks disabled.</summary>
public class Slider : TrackControl
{
    /// <summary>Covers the value's share of its parent's rectangle.</summary>
    public UIRect? Fill;

    internal bool IsDisplayOnly => Handle == null;

    internal override bool HasLooks => !IsDisplayOnly;

    public override void OnPointerDown(PointerEventData eventData)
    {
        base.OnPointerDown(eventData);
        OnDrag(eventData);
    }

    public override void OnDrag(PointerEventData eventData)
    {
        if (Accepts(eventData))
            Value = ShareAt(eventData);
    }

    private protected override void Show()
    {
        Span(Fill, 0, Value);
        Span(Handle, Value, Value);
    }
}
