namespace Arvenhold.Client.Core;

/// <summary>
/// The keys of <see cref="Cookie"/> that hold a password or a token. Their values live in the protected store alone, and so
/// reach neither the preferences file nor an upload. A new secret's key belongs in this list.
/// </summary>
public static class CredentialKeys
{
    public const string Password = "Password";
    public const string GuestPassword = "GuestPassword";

    /// <summary>No secret, but a guest's password is worth nothing without it, so the two are kept in one file.</summary>
    public const string GuestName = "GuestName";

    public const string ChannelPassword = "3rdPassword";
    public const string LegendHallRoomPassword = "legendHallRoomPassword";

    public static readonly IReadOnlyList<string> All =
        [Password, GuestPassword, GuestName, ChannelPassword, LegendHallRoomPassword];

    public static bool Contains(string key) => All.Contains(key);
}
