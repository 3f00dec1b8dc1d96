using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    /// <summary>For scripts that set a label's value themselves: prepared in Persian and Arabic, else as it is.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? Text(Text? textComponent, string? str, bool useHinduNumber = true) =>
        ZrLanguage.isRightToLeft ? ZrLanguageHelper.ConvertRTLText(textComponent, str, useHinduNumber) : str;
}
