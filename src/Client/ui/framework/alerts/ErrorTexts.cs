using System.Text.RegularExpressions;

namespace Arvenhold.Client.UI;

/// <summary>Turns the error codes of remote calls into sentences. Every alert and tip passes through here.</summary>
public static partial class ErrorTexts
{
    /// <summary>The text with each code in it replaced. A code with a key in the built-in dictionary gets that text.</summary>
    public static string InWords(string? text) => Codes().Replace(text ?? "", code =>
        code.Groups["prefix"].Success ? "" : RpcCommon.BuiltinText(KeyOf(code)));

    /// <summary>False for an error that the server has put into words itself.</summary>
    public static bool HasCode(string text) => Codes().IsMatch(text);

    private static string KeyOf(Match code) =>
        code.Groups["line"].Success ? "ERROR_NO_ANSWER"
        : code.Groups["unreadable"].Success ? "ERROR_UNREADABLE"
        : code.Groups["session"].Success ? "SESSION_FAIL_TRY_AGAIN"
        : code.Groups["steam"].Success ? "ERROR_NO_STEAM"
        : ZrLanguageBuiltin.GetLoadedString(code.Groups["refusal"].Value) != null ? code.Groups["refusal"].Value
        : "ERROR_REFUSED";

    [GeneratedRegex("""
        (?<line> ERROR:(\ [A-Z]+)+ | Client\ Time\ Out\ ! )
        | (?<unreadable> Decode\ Error!\ code:\d | Analysis\ Error | get\ uid\ failed )
        | (?<session> SESSION_EXPIRED | SIGN_ERROR )
        | (?<refusal> \bERROR(_[A-Z]+)+ ) (:\ .*)?
        | (?<steam> INIT\ ERROR )
        | (?<prefix> CLIENT_VERIFY_BATTLE_ERROR: | SERVER_ERROR: | ERROR\ CODE:\x20 )
        | SERVER_ERROR (\ Code:\d*)?
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Codes();
}
