namespace Arvenhold.LocalServer;

/// <summary>
/// Leads guests back whose device and saves no longer belong together: they have never seen their password. No call comes here:
/// only the game whose own server this is may ask, since the saves are its player's own.
/// </summary>
public sealed class LostGuests(
    GameServer server, Passwords passwords, FailedLogins failures, Users users, Players players, Presence presence)
{
    /// <summary>Clients make up such names; see <c>LogonOrigin</c>.</summary>
    private const int NameLength = 15;

    /// <param name="username">When the saves do not hold this guest, it is the one who played last.</param>
    /// <returns>The guest's name, or null when there is none.</returns>
    /// <exception cref="StorageException">The disk did not take the new password.</exception>
    public string? Reopen(string username, string newPassword)
    {
        try
        {
            return server.Run(() => GivePassword(username, newPassword));
        }
        catch (Exception failure) when (Database.TroubleOf(failure) is { } trouble)
        {
            throw new StorageException(trouble, server.Options.DataFolder, failure);
        }
    }

    private static bool IsGuest(string name) => name.Length == NameLength && name.All(char.IsAsciiDigit);

    private string? GivePassword(string username, string newPassword)
    {
        string? guest = passwords.Exists(username) ? username : players.All().OrderByDescending(presence.LastSeen)
            .SelectMany(player => users.AccountsOf(player.Uid)).Select(link => link.Account)
            .FirstOrDefault(account => account.Type == Account.Origin && IsGuest(account.Id))?.Id;
        if (guest == null || !passwords.Exists(guest))
            return null;
        passwords.Set(guest, Passwords.Hash(newPassword));
        failures.Forget(guest);
        return guest;
    }
}
