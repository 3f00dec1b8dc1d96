namespace Arvenhold.LocalServer;

/// <summary>Hands out the state of a running battle.</summary>
[Module("battle.logic_reEnter")]
public sealed class ReEnterModule(Battles battles, Refusals refusals)
{
    [Route("on_waitReEnterStatus")]
    public MessageMap Return(Call call)
    {
        battles.Leave(call.Uid);
        return battles.FindResumable(call.Uid) is var (room, commander) && room.Id == call.Data.Text("battleId")
            ? room.BeginReturn(commander)
            : throw refusals.Refuse(call, "notInBattle");
    }

    /// <summary>The stream shows both hands, so nobody watches a battle that they have a seat in.</summary>
    [Route("on_audienceEnterStatus")]
    public MessageMap Watch(Call call)
    {
        if (battles.WithId(call.Data.Text("battleId")) is not { CanBeRejoined: true } room
            || room.Plan.Seats.Any(seat => seat.Uid == call.Uid))
            throw refusals.Refuse(call, "notToBeWatched");
        return room.Admit(call.Uid);
    }
}
