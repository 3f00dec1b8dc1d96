namespace Arvenhold.LocalServer;

/// <summary>Where two meet before they fight a legend. Members are player ids, of people and of robots.</summary>
public sealed class HallRoom(string id, Legend legend, string owner)
{
    public string Id => id;

    public Legend Legend => legend;

    public string Owner { get; set; } = owner;

    /// <summary>Null while the second seat is free.</summary>
    public string? Friend { get; set; }

    /// <summary>It belongs to the second seat, and so outlasts a handing over.</summary>
    public bool IsFriendReady { get; set; }

    /// <summary>Empty for none. Only members and those whom they invite may learn it.</summary>
    public string Password { get; set; } = "";

    /// <summary>When each player was last invited, who for a while may come in without the password.</summary>
    public Dictionary<string, DateTimeOffset> InvitedAt { get; } = [];

    public IReadOnlyList<string> Members => Friend == null ? [Owner] : [Owner, Friend];

    /// <summary>What a robot is about to do here; any change of the room calls it off.</summary>
    internal IDisposable? RobotsMove { get; set; }

    public string? OtherThan(string pid) => pid == Owner ? Friend : Owner;
}
