namespace Arvenhold.Client.Account;

public delegate void OnLogonRequestSuccess(LogonSuccussData data);

/// <summary>The result of a server logon.</summary>
public sealed class LogonSuccussData
{
    public string uid = "";

    /// <summary>The game's user id as well, not the channel's account name.</summary>
    public string uid3rd = "";

    public string nickname3rd = "";

    /// <summary>When not empty, the player is shown this in place of entering the game.</summary>
    public string maintainTips = "";
}
