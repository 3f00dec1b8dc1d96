namespace Arvenhold.LocalServer;

/// <summary>
/// Where spectators sit together: a live battle or a tournament room, with the push that carries their comments.
/// </summary>
public readonly record struct Stand(string Push, string Id)
{
    public static Stand OfBattle(string battleId) => new("BROADCAST_BATTLE_LIVE_BULLETSCREEN_DATA", battleId);

    public static Stand OfRoom(string roomId) => new("BROADCAST_KGROOM_BULLETSCREEN_DATA", roomId);
}

/// <summary>Who watches what, and so whose comments reach whom. A user sits on one stand of each kind at most.</summary>
public sealed class Audiences(Sessions sessions, Players players, Ties ties)
{
    private const int LongestComment = 60;

    private readonly Dictionary<(string Uid, string Push), Stand> _seats = [];

    public void Enter(string uid, Stand stand) => _seats[(uid, stand.Push)] = stand;

    public void Leave(string uid, Stand stand)
    {
        if (Sits(uid, stand))
            _seats.Remove((uid, stand.Push));
    }

    /// <summary>The users on the stand who are online.</summary>
    public List<string> On(Stand stand) =>
        [.. from seat in _seats where seat.Value == stand
            && sessions.Find(seat.Key.Uid) is { IsOnline: true } select seat.Key.Uid];

    /// <summary>
    /// Whoever names a stand without sitting on it is heard by nobody else, and nobody hears whom they have blocked.
    /// </summary>
    public void Comment(string uid, Stand stand, string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return;
        string comment = string.Concat(text.EnumerateRunes().Take(LongestComment));
        var deaf = ties.Towards(players.FindByUser(uid)?.Id ?? "", Tie.Blocked).ConvertAll(pid => players.Find(pid)?.Uid);
        foreach (string listener in Sits(uid, stand) ? On(stand).Where(listener => !deaf.Contains(listener)) : [uid])
            Tell(listener, stand, [comment]);
    }

    public void Tell(string uid, Stand stand, IEnumerable<string> comments) =>
        sessions.Find(uid)?.Push(stand.Push, ZlibCompress.CompressString(MessageJson.Write(comments.ToList<object?>())));

    private bool Sits(string uid, Stand stand) => _seats.GetValueOrDefault((uid, stand.Push)) == stand;
}
