namespace Arvenhold.LocalServer;

/// <summary>From the match to the fight.</summary>
[Module("battle.logic_before_battle")]
public sealed class BeforeBattleModule(Battles battles, Refusals refusals)
{
    [Route("on_update_progress")]
    public void HalfLoaded(Call call)
    {
        var (room, commander) = battles.Of(call);
        room.PushToOthers(commander, "BROADCAST_UPDATE_PROGRESS", new MessageMap { ["pid"] = commander.Pid });
    }

    /// <summary>The client could not build the battle, so the others need not wait for it.</summary>
    [Route("on_beginError")]
    public void Failed(Call call) => battles.Leave(call.Uid, forGood: true);

    [Route("on_confirmEnter")]
    public void Entered(Call call) => Confirm(call, BattlePhase.Entered);

    [Route("on_banCard")]
    public void Swap(Call call)
    {
        var (room, commander) = Awaited(call);
        room.Swap(commander, call.Data["banCards"].Entries.Select(card => card.Key));
    }

    [Route("on_confirmOk")]
    public void Ready(Call call) => Confirm(call, BattlePhase.Fighting);

    private void Confirm(Call call, BattlePhase phase)
    {
        var (room, commander) = Awaited(call);
        room.Confirm(commander, phase);
    }

    // A client that is no longer awaited hears nothing more of the battle, so it must be told, or it would wait for ever.
    private (BattleRoom Room, Commander Commander) Awaited(Call call) => battles.Of(call) switch
    {
        ({ IsOver: true }, _) => throw refusals.Refuse(call, "notInBattle"),
        (_, { IsAway: true, IsReturning: false }) => throw refusals.Refuse(call, "begunWithoutYou"),
        var seated => seated,
    };
}
