namespace Arvenhold.LocalServer;

/// <summary>The fight's commands, and the report of its end.</summary>
[Module("battle.logic_bridge")]
public sealed class BridgeModule(Battles battles, Refusals refusals)
{
    /// <summary>By the rules that clients score with: "PVPEvaluateInitScore" and "PVPEvaluateExpression".</summary>
    private const int HighestScore = 40;

    [Route("on_sendToBridge")]
    public void Relay(Call call)
    {
        var (room, sender) = battles.Of(call);
        room.Relay(sender, call.Data.Items is [_, _, var envelopes] ? envelopes.Items : throw call.Data.Error("must be a batch"));
    }

    /// <summary>Every playing client reports; the first report that can be believed settles the battle.</summary>
    [Route("on_battlecomplete", Codes = new[] { Refusal.DiskFull })]
    public string? Complete(Call call)
    {
        if (battles.Find(call.Uid) is not ({ Phase: BattlePhase.Fighting } room, var sender))
            return "ignore";
        if (call.Data.Text("params").Split('*') is not [var results, var score])
            throw call.Data["params"].Error("must be the results and the score");
        var winner = BattleRoom.WinnerOf(results) ?? throw call.Data["params"].Error("names no team");
        if (sender.IsAway)
        {
            // The line may have broken between the end and its settlement.
            if (!room.TakesWordOf(sender, winner) && sender.Outcome == null)
                return "ignore";
        }
        else if (!room.IsOver && !room.MayDeclare(sender, winner))
        {
            throw refusals.Refuse(call, "notDecided");
        }
        winner = room.Judge(winner);
        int points = int.TryParse(score, out int given) ? Math.Min(given, HighestScore) : 0;
        room.TellEnd(winner, points);
        battles.Complete(room, winner, points);
        battles.RepeatResult(sender);
        return null;
    }
}
