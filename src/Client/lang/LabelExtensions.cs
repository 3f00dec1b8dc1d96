namespace Arvenhold.Client.Lang;

public static class LabelExtensions
{
    /// <summary>Shows a finished text. Join and format first: what the label holds is for the eye only.</summary>
    /// <remarks>A label without tags shows what players wrote, which may be Persian or Arabic in any of the languages.</remarks>
    public static void SetText(this Text label, string? text, bool useHinduNumber = true) =>
        label.Value = !label.Tags && text != null && text.Any(ArabicLetters.IsArabicScript)
            ? ZrLanguageHelper.ConvertRTLText(label, text, useHinduNumber)
            : ZrUtils.Text(label, text, useHinduNumber) ?? "";

    /// <summary>Shows the key's text in the current language.</summary>
    public static void SetText<TDict>(this Text label, ZrLanguageKey<TDict> key) where TDict : ZrLanguageDict<TDict>, new() =>
        key.FillText(label);
}
