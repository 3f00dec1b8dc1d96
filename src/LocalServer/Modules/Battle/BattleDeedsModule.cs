namespace Arvenhold.LocalServer;

/// <summary>A client's own account of what it did in its battle, for the features that count deeds.</summary>
/// <param name="Reply">A listener adds what the result pages are to show of it.</param>
public sealed record BattleDeedsReported(BattleRoom Room, Seat Seat, Node Deeds, Language Language, MessageMap Reply);

[Module("main.logic_handle_battleFinishinfo")]
public sealed class BattleDeedsModule(GameServer server, Battles battles, Events events)
{
    /// <summary>
    /// It comes just before the report of the end, and counts once. Whoever has lost the answer with the line gets it again.
    /// </summary>
    [Route("on_getBattleFinishAchieveInfo", Codes = new[] { Refusal.DiskFull })]
    public MessageMap Report(Call call)
    {
        if (battles.Find(call.Uid) is not ({ Phase: BattlePhase.Fighting } room, var commander))
            return [];
        if (commander.AnswerToDeeds is { } answer)
            return answer;

        var (deeds, reply) = (call.Data["paramData"], new MessageMap());
        room.NoteHalts(TimeSpan.FromMilliseconds(deeds.Int("stoodStill", 0)));
        events.Raise(new BattleDeedsReported(room, commander.Seat, deeds, call.Language, reply));
        server.AfterCommit(() => commander.AnswerToDeeds = reply); // What a full disk did not take is told again.
        return reply;
    }
}
