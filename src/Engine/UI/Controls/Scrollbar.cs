namespace Arvenhold.Engine;

/// <summary>Shows and sets the position of a scroll view. A vertical one runs from bottom to top.</summary>
public class Scrollbar : TrackControl
{
    private const float SmallestSize = 0.08f;

    /// <summary>Where on the handle it was taken hold of, as a share of the track.</summary>
    private float _grip;

    /// <summary>The handle's share of the track.</summary>
    public float Size
    {
        get;
        set
        {
            field = Math.Clamp(value, SmallestSize, 1);
            Show();
        }
    } = 0.2f;

    private float HandleStart => Value * (1 - Size);

    public override void OnPointerDown(PointerEventData eventData)
    {
        base.OnPointerDown(eventData);
        _grip = ShareAt(eventData) - HandleStart;
        if (_grip >= 0 && _grip <= Size)
            return;

        _grip = Size / 2;
        OnDrag(eventData);
    }

    public override void OnDrag(PointerEventData eventData)
    {
        if (Accepts(eventData) && Size < 1)
            Value = (ShareAt(eventData) - _grip) / (1 - Size);
    }

    private protected override void Show() => Span(Handle, HandleStart, HandleStart + Size);
}
