namespace Arvenhold.Client.Core;

/// <summary>
/// The keys of <see cref="Cookie"/> that hold a password or a token. Their values live in the protected store alone, and so
/// reach neither the preferences file nor an upload. A new secret's key belongs in this list.
/// </summary>
public static class CredentialKeys
{
    public const string Password = "Password";
    public const string GuestPassword = "GuestPassword";
    public const string ChannelPassword = "3rdPassword";
    public const string LegendHallRoomPassword = "legendHallRoomPassword";

    public static readonly IReadOnlyList<string> All = [Password, GuestPassword, ChannelPassword, LegendHallRoomPassword];

    public static bool Contains(string key) => All.Contains(key);
}
