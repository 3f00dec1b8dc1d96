namespace Arvenhold.Client.Lang;

public static class LabelExtensions
{
    /// <summary>
    /// Shows a text, in the digits and at the side of its language. A Persian or Arabic one stays on one line unless an
    /// <see cref="RtlTextAnchor"/> stands beside the label.
    /// </summary>
    /// <remarks>A label without tags shows what players wrote, which may be Persian or Arabic in any of the languages.</remarks>
    public static void SetText(this Text label, string? text, bool useHinduNumber = true)
    {
        label.MakeReadyFor(text);
        label.Value = useHinduNumber ? OwnDigits.In(text, label.Tags) : text;
    }

    /// <summary>Shows the key's text in the current language.</summary>
    public static void SetText<TDict>(this Text label, ZrLanguageKey<TDict> key) where TDict : ZrLanguageDict<TDict>, new() =>
        key.FillText(label);

    internal static void MakeReadyFor(this Text label, string? text)
    {
        bool isRightToLeft = (ZrLanguage.isRightToLeft || !label.Tags) && ArabicLetters.AreIn(text);
        if (label.SceneObject.Get<RtlTextAnchor>() is { } anchor)
            anchor.Align(label, isRightToLeft);
        else if (isRightToLeft)
            label.Wrap = false;
    }
}
