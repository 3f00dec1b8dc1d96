namespace Arvenhold.Client.Account;

/// <summary>
/// The front of the maker's account service. This version has none of the service's screens, so whatever needs one
/// fails with a text that says so.
/// </summary>
public static class ZrSDK
{
    public delegate void OnCompleted(int errcode, string errmsg, string uid);

    public const int Success = 0;

    /// <summary>The player closed the page.</summary>
    public const int Cancelled = 1001;

    public const int Unavailable = -1;

    static ZrSDK() => World.Ended += () => Init("", "", "");

    public static string ServerAddress { get; private set; } = "";

    public static string AppId { get; private set; } = "";

    public static string Language { get; private set; } = "";

    public static void Init(string serverAddress, string appId, string language) =>
        (ServerAddress, AppId, Language) = (serverAddress, appId, language);

    /// <param name="isSwitch">The player wants another account than the last one.</param>
    /// <param name="onCompleted">Gets the account's id.</param>
    public static void Logon(bool isSwitch, OnCompleted onCompleted) => Refuse(onCompleted);

    public static void RegisterWithoutLogon(OnCompleted onCompleted) => Refuse(onCompleted);

    private static void Refuse(OnCompleted onCompleted) =>
        onCompleted(Unavailable, ZrLanguageBuiltin.notInheritThirdInterfaceTip.value, "");
}
