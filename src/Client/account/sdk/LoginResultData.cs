namespace Arvenhold.Client.Account;

/// <summary>The result of a login at the account service.</summary>
/// <param name="username">The account that the login asked for.</param>
/// <param name="isAutoLogin">The login was made without the player.</param>
/// <param name="reply">The service's answer.</param>
public sealed class LoginResultData(string username, bool isAutoLogin, MessageMap reply)
{
    public string username = username;
    public bool isAutoLogin = isAutoLogin;
    public bool isGuest = LogicUtils.TryGetValue<bool>(reply, "isGuest", false);
    public bool needBind = LogicUtils.TryGetValue<bool>(reply, "needBind", false);
    public string bindedPhone = reply.TextOf("bindedPhone");
    public string bindedEmail = reply.TextOf("bindedEmail");
    public bool isRealnamePattern = LogicUtils.TryGetValue<bool>(reply, "isRealnamePattern", false);
    public bool needCheckRealname = LogicUtils.TryGetValue<bool>(reply, "needRealname", false);
    public int realNameAge = reply.NumberOf("realNameAge", 0);
    public bool isDeleting = LogicUtils.TryGetValue<bool>(reply, "isDeleting", false);
}
