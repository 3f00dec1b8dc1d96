namespace Arvenhold.LocalServer;

// Spectators get the state once, and from then on every record.
public sealed partial class BattleRoom
{
    private readonly HashSet<string> _audience = [];

    /// <summary>User ids.</summary>
    public IReadOnlySet<string> Audience => _audience;

    /// <param name="viewPid">From whose side the spectator watches.</param>
    public MessageMap Admit(string uid, string viewPid)
    {
        _audience.Add(uid);
        var state = State(commanders.Any(commander => commander.Pid == viewPid) ? viewPid : MainPid);
        if (FightBegan != null)
            state["currentFightTime"] = state["currentLiveTime"] = Moment.Now;
        return state;
    }

    public void Dismiss(string uid) => _audience.Remove(uid);

    /// <summary>Sends a packed text, as all that spectators get.</summary>
    public void PushToAudience(string name, object data)
    {
        if (_audience.Count == 0)
            return;
        string? packed = ZlibCompress.CompressString(MessageJson.Write(data));
        foreach (string uid in _audience)
            sessions.Find(uid)?.Push(name, packed);
    }

    private void PushNews()
    {
        if (Chronicle.TakeNews() is { Count: > 0 } news)
            PushToAudience("BROADCAST_BATTLE_LIVE_DATA", new MessageMap { ["count"] = _audience.Count, ["liveData"] = news });
    }
}
