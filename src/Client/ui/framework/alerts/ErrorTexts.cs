using System.Text.RegularExpressions;

namespace Arvenhold.Client.UI;

/// <summary>Turns the error codes of remote calls into sentences. Every alert and tip passes through here.</summary>
public static partial class ErrorTexts
{
    /// <summary>The text with each code in it replaced. A code with a key in the built-in dictionary gets that text.</summary>
    public static string InWords(string? text) => Codes().Replace(text ?? "", code => RpcCommon.BuiltinText(KeyOf(code)));

    private static string KeyOf(Match code) =>
        code.Groups["line"].Success ? "ERROR_NO_ANSWER"
        : code.Groups["unreadable"].Success ? "ERROR_UNREADABLE"
        : code.Groups["session"].Success ? "SESSION_FAIL_TRY_AGAIN"
        : ZrLanguageBuiltin.GetLoadedString(code.Groups["refusal"].Value) != null ? code.Groups["refusal"].Value
        : "ERROR_REFUSED";

    [GeneratedRegex("""
        (?<line> ERROR:(\ [A-Z]+)+ | Client\ Time\ Out\ ! )
        | (?<unreadable> Decode\ Error!\ code:\d )
        | (?<session> SESSION_EXPIRED | SIGN_ERROR )
        | (?<refusal> \bERROR(_[A-Z]+)+ ) (:\ .*)?
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Codes();
}
