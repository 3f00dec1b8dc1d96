namespace Arvenhold.LocalServer;

public sealed partial class BattleRoom
{
    private const char Separator = '*';
    private const int MostUnitsOfOnePlay = 100;

    /// <summary>Above the ids of the camps, and of the units that a client numbers itself.</summary>
    private int _lastBid = 100_000;

    /// <summary>The winner of the first completion that was relayed.</summary>
    private BattleTeam? _verdict;

    /// <summary>Clients go by the first pair of team and result alone. Null for a text that names no team.</summary>
    public static BattleTeam? WinnerOf(string results) => results.Split(',', Separator) switch
    {
        ["1", "1", ..] or ["2", "0", ..] => BattleTeam.One,
        ["2", "1", ..] or ["1", "0", ..] => BattleTeam.Two,
        ["1" or "2", _, ..] => BattleTeam.None,
        _ => null,
    };

    /// <summary>The authority may name any winner. Anybody else may give up, or repeat what has been relayed.</summary>
    public bool MayDeclare(Commander sender, BattleTeam? winner) => winner != null
        && (sender.Pid == MainPid || winner == _verdict || (winner != BattleTeam.None && winner != sender.Seat.Team));

    /// <summary>Sends a batch on under the sender's own name and team, whatever the batch says.</summary>
    public void Relay(Commander sender, IEnumerable<Node> envelopes)
    {
        if (Phase != BattlePhase.Fighting || sender.IsAway || IsOver)
            return;

        List<object?> forOthers = [], forSender = [];
        foreach (var envelope in envelopes)
        {
            var (cmd, syncType, text) =
                ((SyncCommand)envelope.Int("cmd"), (SyncType)envelope.Int("syncType"), envelope.Text("params"));
            if ((sender.Pid != MainPid && !IsOwnBusiness(sender, cmd, text.Split(Separator)))
                || (cmd == SyncCommand.PlayCard ? Numbered(text) : text) is not { } parameters)
                continue;

            if (cmd == SyncCommand.BattleCompleted)
                _verdict ??= WinnerOf(parameters);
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

    /// <summary>Without the authority a client speaks for its own cards, boss and voice only.</summary>
    private bool IsOwnBusiness(Commander sender, SyncCommand cmd, string[] fields) => (cmd, fields) switch
    {
        (SyncCommand.PlayCard, [_, _, _, _, var pid, ..]) => pid == sender.Pid,
        (SyncCommand.StackCardsOrder or SyncCommand.CantPlayCard, [var pid, ..]) => pid == sender.Pid,
        (SyncCommand.BossSkill, [var boss, ..]) => IsBossOf(sender, boss),
        (SyncCommand.AddStatus, [var kind, var owner, ..]) => kind == "1" ? IsBossOf(sender, owner) : owner == sender.Pid,
        (SyncCommand.BattleChat, [var pid, ..]) => plan.Seats.Any(seat => seat.Pid == pid && seat.Team == sender.Seat.Team),
        (SyncCommand.BattleCompleted, [var results, ..]) => MayDeclare(sender, WinnerOf(results)),
        _ => false,
    };

    private static bool IsBossOf(Commander commander, string bid) =>
        commander.Camp.Any(unit => unit.IsBoss && ValueText.Of(unit.Bid) == bid);

    /// <summary>A play with the ids of its units filled in. Null for one that is malformed.</summary>
    private string? Numbered(string parameters)
    {
        string[] play = parameters.Split(Separator);
        if (play is not [_, var count, ..] || !int.TryParse(count, out int amount) || amount is < 0 or > MostUnitsOfOnePlay)
            return null;

        // The units of a pawn card count down from the id in the command.
        play[0] = ValueText.Of(_lastBid += Math.Max(amount, 1));
        return string.Join(Separator, play);
    }
}
