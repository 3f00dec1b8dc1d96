using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    /// <summary>The text as the label must get it: shaped and ordered in Persian and Arabic, else as it is.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? Text(Text? textComponent, string? str, bool useHinduNumber = true)
    {
        if (ZrLanguage.isRightToLeft)
            return ZrLanguageHelper.ConvertRTLText(textComponent, str, useHinduNumber);
        RtlTextAnchor.Undo(textComponent);
        return str;
    }
}
