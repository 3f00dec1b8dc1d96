namespace Arvenhold.Client.UI;

/// <summary>
/// Beside a label: Persian and Arabic texts get this alignment, and are wrapped to the label's width if it wraps others.
/// </summary>
public sealed class RtlTextAnchor : Component
{
    public Alignment ArabicTextAnchor = Alignment.Right;

    private (bool Wrap, Alignment Align)? _ownSettings;

    /// <summary>Prepares the label for a text whose lines are already broken, and tells whether it may have several.</summary>
    internal bool Apply(Text label)
    {
        _ownSettings ??= (label.Wrap, label.Align);
        (label.Wrap, label.Align) = (false, ArabicTextAnchor);
        return _ownSettings.Value.Wrap;
    }

    /// <summary>A label can outlive its text, and the language too: the next left-to-right text must wrap again.</summary>
    internal static void Undo(Text? label)
    {
        if (label.OrNull()?.SceneObject.Get<RtlTextAnchor>() is { _ownSettings: { } own } anchor)
            ((label!.Wrap, label.Align), anchor._ownSettings) = (own, null);
    }
}
