using System.Globalization;

namespace Arvenhold.Client.Core;

public enum InputStringType { NickName, CorpName, Signature }

public static partial class LogicUtils
{
    private const string FlashCardPrefix = "8000";

    /// <summary>Splits at every character of <paramref name="seperator"/> and drops empty parts.</summary>
    public static string[] Explode(string? path, string seperator) =>
        path?.Split(seperator.ToCharArray(), StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static List<int> ExplodeStringToInt(string? path, string seperator) =>
        [.. Explode(path, seperator).Select(ParseOrZero<int>)];

    /// <summary>One number of a text such as "1.5;2;3"; 0 past its end.</summary>
    public static float GetParameterByIndex(string parameter, int index) =>
        parameter.Split(';').ElementAtOrDefault(index) is { } part ? ParseOrZero<float>(part) : 0;

    /// <summary>The room a name takes: 1 for an ASCII letter or digit, 2 for every other UTF-16 unit.</summary>
    public static int GetStringWeight(string str) => str.Sum(unit => char.IsAsciiLetterOrDigit(unit) ? 1 : 2);

    /// <summary>The most that a name of this kind may weigh in the current language.</summary>
    public static int GetNameMaxWeight(InputStringType type) => type switch
    {
        InputStringType.NickName => ZrLanguage.isRightToLeft ? 34 : 14,
        InputStringType.CorpName => ZrLanguage.isRightToLeft ? 20 : 10,
        _ => ZrLanguage.isRightToLeft ? 32 : 14,
    };

    /// <summary>The name that players see; empty for a value that is no race.</summary>
    public static string GetRaceName(CardRace race) => LangDicCommon.GetLoadedString("RACE_" + race) ?? "";

    public static int ConvertNormalCardIdToFlashCardId(string cardId) => ParseOrZero<int>(FlashCardPrefix + cardId);

    public static int ConvertFlashCardIdToNormalCardId(string flashCardId) =>
        ParseOrZero<int>(flashCardId.Length > 0 ? flashCardId[1..] : "");

    public static string GetCurrencySymbol(string currency) => currency switch
    {
        "CNY" => "¥",
        "USD" => "$",
        "IRR" => "﷼",
        "Toman" => "تومان",
        _ => Failed("货币类型错误", ""),
    };

    private static T ParseOrZero<T>(string text) where T : struct, INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : Failed("类型转换失败，值：" + text, T.Zero);

    private static T Failed<T>(string message, T neutral)
    {
        Log.Error(message);
        return neutral;
    }
}
