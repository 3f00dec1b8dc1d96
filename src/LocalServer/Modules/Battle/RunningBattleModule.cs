namespace Arvenhold.LocalServer;

[Module("main.logic_battle_help")]
public sealed class RunningBattleModule(Battles battles, StartData startData, Database db)
{
    /// <summary>Asked after a login and before each match. A client that asks is not in its battle, but may go back.</summary>
    [Route("on_isInBattle")]
    public MessageMap? Find(Call call)
    {
        battles.Leave(call.Uid);
        return battles.FindResumable(call.Uid) is not var (room, _) ? null : new()
        {
            ["isEnd"] = "0",
            ["isEnding"] = "0",
            ["battleId"] = room.Id,
            ["battleInitData"] = startData.Whole(room, call.Language),
            ["banCardInfo"] = room.Swaps(),
        };
    }

    /// <summary>Keeps the authority's count of the commands that a battle took.</summary>
    [Route("on_monitor")]
    public void KeepTraffic(Call call) =>
        db.Execute(
            $"UPDATE battles SET commands = {call.Data["cmds"].Int("send_count", 0)} WHERE id = {battles.Of(call).Room.Id}");
}
