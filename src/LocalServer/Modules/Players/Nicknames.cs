using System.Text.RegularExpressions;

namespace Arvenhold.LocalServer;

/// <summary>Other players read a nickname: it must be plain to see, and not pass for somebody else's.</summary>
public static partial class Nicknames
{
    /// <summary>The limit of the most generous language; clients in the others stop at 14.</summary>
    private const int MaxWeight = 32, MaxLength = 16;

    private const string Latin = @"[A-Za-z\u00C0-\u00D6\u00D8-\u00F6\u00F8-\u017E\u0218-\u021B\u1EA0-\u1EF9]";
    private const string EastAsian = @"[\u3041-\u3096\u30A1-\u30FC\u3400-\u4DBF\u4E00-\u9FFF\uAC00-\uD7A3]";
    private const string Arabic = @"[\u0621-\u063A\u0641-\u064A\u067E\u0686\u0698\u06A9\u06AF\u06C0\u06CC]";
    private const string Digit = @"[0-9\u0660-\u0669\u06F0-\u06F9]";
    private const string Sign = @"[-_.'!?*+#~\u00B7]";

    /// <summary>Persian writes a non-joiner inside words.</summary>
    private const string Gap = $@"(?: |(?<={Arabic})\u200C(?={Arabic}))";

    /// <summary>Each group is taken for its first member.</summary>
    private static readonly string[] LookAlikes =
    [
        "IL1\u0130\u0131", "O0", "\u06CC\u064A\u0649", "\u06A9\u0643",
        .. Enumerable.Range(0, 10).Select(digit => $"{(char)('\u0660' + digit)}{(char)('\u06F0' + digit)}"),
    ];

    /// <summary>
    /// Only listed characters pass. That keeps out tags, whatever is invisible or turns the direction of reading, and the
    /// alphabets and wide forms whose letters look like Latin ones.
    /// </summary>
    public static bool IsAllowed(string name) =>
        !IsTooLong(name) && name.Any(char.IsLetterOrDigit) && Words().IsMatch(name);

    public static bool IsTooLong(string name) =>
        name.Length > MaxLength || name.Sum(unit => char.IsAsciiLetterOrDigit(unit) ? 1 : 2) > MaxWeight;

    /// <summary>The same for names that differ only in case, in gaps, or in characters that a reader cannot tell apart.</summary>
    public static string KeyOf(string name) => string.Concat(name.ToUpperInvariant()
        .Where(unit => unit is not (' ' or '\u200C'))
        .Select(unit => LookAlikes.FirstOrDefault(group => group.Contains(unit))?[0] ?? unit));

    [GeneratedRegex($@"\A(?:(?:{Latin}|{EastAsian}|{Arabic}|{Digit}|{Sign})(?:{Gap}(?!\z))?)+\z")]
    private static partial Regex Words();
}
