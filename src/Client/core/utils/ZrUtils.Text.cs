namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    /// <summary>The text as the label must get it: prepared for right-to-left display in Persian and Arabic, else as it is.</summary>
    public static string Text(Text? textComponent, string? str, bool useHinduNumber = true) =>
        (ZrLanguage.isRightToLeft ? ZrLanguageHelper.ConvertRTLText(textComponent, str, useHinduNumber) : str) ?? "";
}
