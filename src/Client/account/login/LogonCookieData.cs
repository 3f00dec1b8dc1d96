namespace Arvenhold.Client.Account;

/// <summary>The account that this device remembers. <see cref="Cookie"/> keeps its credential in the protected store.</summary>
public sealed class LogonCookieData
{
    public const string UserKey = "Username";
    public const string NicknameKey = "Nickname3rd";
    public const string ChannelKey = "LastZrLogInAccountChannel";
    public const string ServerKey = "LastServerId";
    public const string GuestKey = "GuestAccount";

    public string user = "";
    public string pass = "";
    public string nickName3rd = "";
    public string gsId = "";
    public string guestUserId = "";

    public static ZrLogInAccountChannel LastChannel
    {
        get => int.TryParse(Cookie.GetPublic(ChannelKey), out var number) ? (ZrLogInAccountChannel)number : default;
        set => Cookie.SetPublic(ChannelKey, value.ToString("D"));
    }

    public static bool HasLastChannel => Cookie.GetPublic(ChannelKey) != "";

    /// <summary>Empty when the device has no guest.</summary>
    public static string GuestName
    {
        get => Cookie.GetPublic(CredentialKeys.GuestName) is { Length: > 0 } name ? name : Cookie.GetPublic(GuestKey);
        set
        {
            Cookie.SetPublic(CredentialKeys.GuestName, value);
            Cookie.SetPublic(GuestKey, value);
        }
    }

    /// <summary>Somebody has played on this device.</summary>
    public static bool KnowsPlayer => GuestName != "" || Cookie.GetPublic(UserKey) != "";

    /// <summary>User, credential and nickname count only together: with one of them missing, all three are empty.</summary>
    public static LogonCookieData Read()
    {
        var record = new LogonCookieData { gsId = Cookie.GetPublic(ServerKey), guestUserId = GuestName };
        if (Cookie.GetPublic(UserKey, null) is { } user
            && Cookie.GetPublic(CredentialKeys.Password, null) is { } pass
            && Cookie.GetPublic(NicknameKey, null) is { } nickname)
        {
            record.user = user;
            record.pass = pass;
            record.nickName3rd = nickname;
        }
        return record;
    }

    public static void Store(string user, string nickName3rd, string pass)
    {
        Cookie.SetPublic(UserKey, user);
        Cookie.SetPublic(NicknameKey, nickName3rd);
        Cookie.SetPublic(CredentialKeys.Password, pass);
    }
}
