namespace Arvenhold.LocalServer;

// Spectators get the state once, and from then on every record.
public sealed partial class BattleRoom
{
    public MessageMap Admit(string uid)
    {
        audiences.Enter(uid, Stand.OfBattle(id));
        var state = State();
        if (FightBegan != null)
            state["currentFightTime"] = state["currentLiveTime"] = Moment.Now;
        return state;
    }

    internal void Dismiss(string uid) => audiences.Leave(uid, Stand.OfBattle(id));

    private void PushNews()
    {
        if (Chronicle.TakeNews() is not { Count: > 0 } news || audiences.On(Stand.OfBattle(id)) is not { Count: > 0 } audience)
            return;
        string? packed =
            ZlibCompress.CompressString(MessageJson.Write(new MessageMap { ["count"] = audience.Count, ["liveData"] = news }));
        audience.ForEach(uid => sessions.Find(uid)?.Push("BROADCAST_BATTLE_LIVE_DATA", packed));
    }
}
