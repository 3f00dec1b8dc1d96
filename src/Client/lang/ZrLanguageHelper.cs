namespace Arvenhold.Client.Lang;

/// <summary>Puts texts into labels, with what Persian and Arabic need on the way.</summary>
public static class ZrLanguageHelper
{
    /// <summary>Stands between a label and its value. The Chinese one is wide.</summary>
    public static string Colon => IsChinese ? "：" : ": ";

    private static bool IsChinese => ZrLanguage.language is ZrLanguage.Language.cn or ZrLanguage.Language.tw;

    public static void GetStringForText(Text component, string dictName, string index) =>
        ZrLanguage.GetString(dictName, index, text => component.OrNull()?.SetText(text));

    /// <summary>How the picture of a digit is named in the current language: "5", "fa5" or "ar5".</summary>
    public static string PicturedDigit(char digit) => ZrLanguage.isRightToLeft ? $"{ZrLanguage.language}{digit}" : $"{digit}";

    /// <summary>"Lv.10", wherever a level stands without a word for it.</summary>
    /// <param name="english">How the place spells it in English.</param>
    public static string Level(object level, string english = "Lv.") =>
        ZrLanguage.language == ZrLanguage.Language.en ? $"{english}{level}" : LangDicCommon.level.Format(level);

    public static string InParentheses(string text) => IsChinese ? $"（{text}）" : $"({text})";

    /// <summary>"X5", which the label puts into its language's digits. Those who read from the right have another sign.</summary>
    public static string Times(int count) => (ZrLanguage.isRightToLeft ? "×" : "X") + ValueText.Of(count);

    /// <summary>"Gold X5".</summary>
    public static string Times(string thing, int count) => $"{thing} {Times(count)}";

    public static bool IsColoredTextSupported() => !ZrLanguage.isRightToLeft;

    public static string GetStringWithColor(string str, Color color) =>
        GetStringWithColor(str, $"#{Channel(color.R)}{Channel(color.G)}{Channel(color.B)}");

    public static string GetStringWithColor(string str, string colorStr) =>
        IsColoredTextSupported() ? $"<color={colorStr}>{str}</color>" : str;

    /// <summary>
    /// For scripts only: the text as it is drawn, joined, in drawing order and with its line ends, behind a mark that tells a
    /// label so. The game itself gives labels texts in reading order, with <see cref="LabelExtensions.SetText(Text, string?,
    /// bool)"/>.
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(str))]
    public static string? ConvertRTLText(Text? text, string? str, bool useHinduNumber)
    {
        if (string.IsNullOrEmpty(str))
            return str;

        text?.MakeReadyFor(str);
        string written = useHinduNumber ? OwnDigits.In(str, text is not { Tags: false })! : str;
        return ArabicLetters.AreIn(str)
            ? Engine.Text.PreparedMark + RtlShaper.Shape(written, text is not { Tags: false }, text?.LineStartsOf(written))
            : written;
    }

    private static string Channel(float value) => ((int)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2");
}
