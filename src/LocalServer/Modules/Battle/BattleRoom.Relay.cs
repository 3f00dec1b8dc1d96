namespace Arvenhold.LocalServer;

public sealed partial class BattleRoom
{
    private const char Separator = '*';
    private const int MostUnitsOfOnePlay = 100;

    /// <summary>Above the ids of the camps, and of the units that a client numbers itself.</summary>
    private int _lastBid = 100_000;

    /// <summary>Sends a batch on under the sender's own name and team, whatever the batch says.</summary>
    public void Relay(Commander sender, IEnumerable<Node> envelopes)
    {
        if (Phase != BattlePhase.Fighting || sender.IsAway)
            return;

        List<object?> forOthers = [], forSender = [];
        foreach (var envelope in envelopes)
        {
            var (cmd, syncType) = ((SyncCommand)envelope.Int("cmd"), (SyncType)envelope.Int("syncType"));
            if ((cmd == SyncCommand.PlayCard ? Completed(sender, envelope) : envelope.Text("params")) is not { } parameters)
                continue;
            forOthers.Add(new MessageMap { ["cmd"] = (int)cmd, ["syncType"] = (int)syncType, ["params"] = parameters });
            if (syncType == SyncType.SendToAll)
                forSender.Add(forOthers[^1]);
        }

        foreach (var receiver in Present)
        {
            if ((receiver == sender ? forSender : forOthers) is { Count: > 0 } batch)
                Push(receiver, "BROADCAST_BRIDGE", new List<object?> { sender.Pid, (int)sender.Seat.Team, batch });
        }
    }

    /// <summary>A play with the ids of its units filled in. Null for one that the sender has no right to.</summary>
    private string? Completed(Commander sender, Node envelope)
    {
        string[] play = envelope.Text("params").Split(Separator);
        if (play is not [var bid, var count, _, _, var playPid, ..] || !int.TryParse(count, out int amount) || amount > MostUnitsOfOnePlay)
            return null;
        if (playPid != sender.Pid && sender.Pid != MainPid)
            return null;

        // The units of a pawn card count down from the id in the command.
        if (bid == "-1")
            play[0] = ValueText.Of(_lastBid += Math.Max(amount, 1));
        return string.Join(Separator, play);
    }
}
