namespace Arvenhold.LocalServer;

/// <summary>A client's own account of what it did in its battle, for the features that count deeds.</summary>
/// <param name="Reply">A listener adds what the result pages are to show of it.</param>
public sealed record BattleDeedsReported(BattleRoom Room, Seat Seat, Node Deeds, Language Language, MessageMap Reply);

[Module("main.logic_handle_battleFinishinfo")]
public sealed class BattleDeedsModule(Battles battles, Events events)
{
    /// <summary>It comes just before the report of the end, and counts once.</summary>
    [Route("on_getBattleFinishAchieveInfo")]
    public MessageMap Report(Call call)
    {
        var reply = new MessageMap();
        if (battles.Find(call.Uid) is ({ Phase: BattlePhase.Fighting } room, { HasReportedDeeds: false } commander))
        {
            var deeds = call.Data["paramData"];
            commander.HasReportedDeeds = true;
            room.NoteHalts(TimeSpan.FromMilliseconds(deeds.Int("stoodStill", 0)));
            events.Raise(new BattleDeedsReported(room, commander.Seat, deeds, call.Language, reply));
        }
        return reply;
    }
}
