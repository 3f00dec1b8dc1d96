/*
 * Holds the name, asset path and keys of the t_language_channels table. Callers take a key from a
 * static field, and its type argument records at compile time that it belongs to this dictionary.
 * The properties return constants and the keys wrap literals, so adding a key on the C# side takes
 * one new field and no other change.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicChannels : ZrLanguageDict<LangDicChannels>
{
    private const string _name = "t_language_channels";
    /// <summary>
    /// A relative path with forward slashes. It includes the folder and the .asset extension, which
    /// _name leaves out, so the two strings are not interchangeable.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_channels.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// SIMULATED is a key in its own right and also the prefix of the five literals that follow, so
    /// a text replacement on it would alter six keys.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChannels> simulated = new("SIMULATED");
    public static readonly ZrLanguageKey<LangDicChannels> simulatedPurchase = new("SIMULATED_PURCHASE");
    public static readonly ZrLanguageKey<LangDicChannels> simulatedAd = new("SIMULATED_AD");
    public static readonly ZrLanguageKey<LangDicChannels> simulatedShare = new("SIMULATED_SHARE");
    public static readonly ZrLanguageKey<LangDicChannels> simulatedPage = new("SIMULATED_PAGE");
    public static readonly ZrLanguageKey<LangDicChannels> simulatedRefusal = new("SIMULATED_REFUSAL");
    public static readonly ZrLanguageKey<LangDicChannels> noSuchUser = new("NO_SUCH_USER");
    public static readonly ZrLanguageKey<LangDicChannels> ticketRefused = new("TICKET_REFUSED");
    public static readonly ZrLanguageKey<LangDicChannels> ticketUnchecked = new("TICKET_UNCHECKED");
    public static readonly ZrLanguageKey<LangDicChannels> logInAgain = new("LOG_IN_AGAIN");
    public static readonly ZrLanguageKey<LangDicChannels> loginCheckFailed = new("LOGIN_CHECK_FAILED");
    public static readonly ZrLanguageKey<LangDicChannels> startFromLauncher = new("START_FROM_LAUNCHER");
    public static readonly ZrLanguageKey<LangDicChannels> startFromHall = new("START_FROM_HALL");
    public static readonly ZrLanguageKey<LangDicChannels> steamNotStarted = new("STEAM_NOT_STARTED");
    public static readonly ZrLanguageKey<LangDicChannels> wrongLoginChannel = new("WRONG_LOGIN_CHANNEL");
    public static readonly ZrLanguageKey<LangDicChannels> accountRequestFailed = new("ACCOUNT_REQUEST_FAILED");
    public static readonly ZrLanguageKey<LangDicChannels> realNameSent = new("REAL_NAME_SENT");
    public static readonly ZrLanguageKey<LangDicChannels> realNameError = new("REAL_NAME_ERROR");
    public static readonly ZrLanguageKey<LangDicChannels> networkError = new("NETWORK_ERROR");
    public static readonly ZrLanguageKey<LangDicChannels> pictureSaved = new("PICTURE_SAVED");
    public static readonly ZrLanguageKey<LangDicChannels> pictureNotSaved = new("PICTURE_NOT_SAVED");
    public static readonly ZrLanguageKey<LangDicChannels> levelAward = new("LEVEL_AWARD");
    /// <summary>
    /// CLAIM and CLAIMED are separate keys of the same type, so the compiler does not notice if
    /// claim is used where claimed was meant.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicChannels> claim = new("CLAIM");
    public static readonly ZrLanguageKey<LangDicChannels> claimed = new("CLAIMED");
    public static readonly ZrLanguageKey<LangDicChannels> notReached = new("NOT_REACHED");
    public static readonly ZrLanguageKey<LangDicChannels> cannotClaim = new("CANNOT_CLAIM");
    public static readonly ZrLanguageKey<LangDicChannels> tryAgain = new("TRY_AGAIN");
    public static readonly ZrLanguageKey<LangDicChannels> earlierLevelsFirst = new("EARLIER_LEVELS_FIRST");
}
