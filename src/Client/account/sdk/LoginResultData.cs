namespace Arvenhold.Client.Account;

/// <summary>The account of a login through the account screens.</summary>
/// <param name="username">The account that the login asked for.</param>
/// <param name="isAutoLogin">The login was made without the player.</param>
/// <param name="reply">What the service says about it. A key that is missing throws, lest a minor pass for an adult.</param>
public sealed class LoginResultData(string username, bool isAutoLogin, RecordReader reply)
{
    public const int AdultAge = 18;

    public string username = username;
    public bool isAutoLogin = isAutoLogin;
    public bool isGuest = Flag(reply, "isGuest");

    /// <summary>It has neither a phone number nor an e-mail address yet.</summary>
    public bool needBind = Flag(reply, "needBind");
    public string bindedPhone = ValueText.Of(reply.Present("bindedPhone"));
    public string bindedEmail = ValueText.Of(reply.Present("bindedEmail"));

    /// <summary>The limits for minors apply to this game.</summary>
    public bool isRealnamePattern = Flag(reply, "isRealnamePattern");
    public bool needCheckRealname = Flag(reply, "needRealname");
    public int realNameAge = reply.Int("realNameAge");

    /// <summary>It will be deleted unless the player takes that back.</summary>
    public bool isDeleting = Flag(reply, "isDeleting");

    private static bool Flag(RecordReader reply, string key) => reply.Required(key) != null && reply.Bool(key);
}
