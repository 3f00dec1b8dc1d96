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
        if (Phase != BattlePhase.Fighting || sender.IsAway || IsOver)
            return;

        List<object?> forOthers = [], forSender = [];
        foreach (var envelope in envelopes)
        {
            var (cmd, syncType, text) = ((SyncCommand)envelope.Int("cmd"), (SyncType)envelope.Int("syncType"), envelope.Text("params"));
            if ((sender.Pid != MainPid && !IsOwnBusiness(sender, cmd, text.Split(Separator)))
                || (cmd == SyncCommand.PlayCard ? Numbered(text) : text) is not { } parameters)
                continue;

            Ledger.Follow(sender.Seat.Team, cmd, parameters, Moment);
            Chronicle.Command(Moment, cmd, sender, parameters);
            forOthers.Add(new MessageMap { ["cmd"] = (int)cmd, ["syncType"] = (int)syncType, ["params"] = parameters });
            if (syncType == SyncType.SendToAll)
                forSender.Add(forOthers[^1]);
        }

        foreach (var receiver in Present.Concat(Returning))
        {
            if ((receiver == sender ? forSender : forOthers) is { Count: > 0 } batch)
                Tell(receiver, "BROADCAST_BRIDGE", new List<object?> { sender.Pid, (int)sender.Seat.Team, batch });
        }
        PushNews();
    }

    /// <summary>Without the authority a client speaks for its own cards, boss and voice only, and says that it saw the end.</summary>
    private static bool IsOwnBusiness(Commander sender, SyncCommand cmd, string[] fields) => (cmd, fields) switch
    {
        (SyncCommand.PlayCard, [_, _, _, _, var pid, ..]) => pid == sender.Pid,
        (SyncCommand.StackCardsOrder, [var pid, ..]) => pid == sender.Pid,
        (SyncCommand.BossSkill, [var boss, ..]) => IsBossOf(sender, boss),
        (SyncCommand.AddStatus, [var kind, var owner, ..]) => kind == "1" ? IsBossOf(sender, owner) : owner == sender.Pid,
        (SyncCommand.BattleChat or SyncCommand.CantPlayCard or SyncCommand.BattleCompleted, _) => true,
        _ => false,
    };

    private static bool IsBossOf(Commander commander, string bid) =>
        commander.Camp.Any(unit => unit.IsBoss && ValueText.Of(unit.Bid) == bid);

    /// <summary>A play with the ids of its units filled in. Null for one that is malformed.</summary>
    private string? Numbered(string parameters)
    {
        string[] play = parameters.Split(Separator);
        if (play is not [var bid, var count, ..] || !int.TryParse(count, out int amount) || amount > MostUnitsOfOnePlay)
            return null;

        // The units of a pawn card count down from the id in the command.
        if (bid == "-1")
            play[0] = ValueText.Of(_lastBid += Math.Max(amount, 1));
        return string.Join(Separator, play);
    }
}
