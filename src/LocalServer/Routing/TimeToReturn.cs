namespace Arvenhold.LocalServer;

/// <summary>
/// How long a dropped player is waited for. The tournament's rooms have rules of their own: <see cref="Bouts"/>.
/// </summary>
public static class TimeToReturn
{
    /// <summary>
    /// Whoever is back sooner has not left. Replies and pushes are kept, searches, rooms and places stand. Only a running fight
    /// between people goes on without them. The clients' GameSession counts on it.
    /// </summary>
    public static readonly TimeSpan ToTheGame = TimeSpan.FromSeconds(10);

    /// <summary>To a battle that everybody has left, before it is called off.</summary>
    public static readonly TimeSpan ToDesertedBattle = TimeSpan.FromMinutes(3);

    /// <summary>To a battle that needs no server and goes on in its player's client, before the result is given up.</summary>
    public static readonly TimeSpan ToLoneBattle = TimeSpan.FromHours(1);

    /// <summary>To a fight that others are ready for, while one still loads or chooses the opening hand.</summary>
    public static readonly TimeSpan ToOpening = TimeSpan.FromMinutes(1);
}
