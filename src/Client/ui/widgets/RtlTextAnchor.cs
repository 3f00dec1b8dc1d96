namespace Arvenhold.Client.UI;

/// <summary>Beside a label: Persian and Arabic texts get this alignment, and wrap if the label wraps others.</summary>
public sealed class RtlTextAnchor : Component
{
    public Alignment ArabicTextAnchor = Alignment.Right;

    private Alignment? _ownAlign;

    /// <summary>A label can outlive its text, and the language too: the next left-to-right text stands where it did.</summary>
    internal void Align(Text label, bool isRightToLeft)
    {
        if (isRightToLeft)
        {
            _ownAlign ??= label.Align;
            label.Align = ArabicTextAnchor;
        }
        else if (_ownAlign is { } own)
        {
            _ownAlign = null;
            label.Align = own;
        }
    }
}
