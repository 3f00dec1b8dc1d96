using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    /// <summary>What to set as a label's value: prepared in Persian and Arabic, else as it is. For scripts only.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? Text(Text? textComponent, string? str, bool useHinduNumber = true) =>
        ZrLanguage.isRightToLeft ? ZrLanguageHelper.ConvertRTLText(textComponent, str, useHinduNumber) : str;
}
