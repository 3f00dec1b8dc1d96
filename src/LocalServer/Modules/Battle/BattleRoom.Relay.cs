namespace Arvenhold.LocalServer;

public sealed partial class BattleRoom
{
    private const string Bridge = "BROADCAST_BRIDGE";
    private const char Separator = '*';
    private const int MostUnitsOfOnePlay = 100;

    /// <summary>Above the ids of the camps, and of the units that a client numbers itself.</summary>
    private int _lastBid = 100_000;

    /// <summary>Clients go by the first pair of team and result alone. Null for a text that names no team.</summary>
    public static BattleTeam? WinnerOf(string results) => results.Split(',', Separator) switch
    {
        ["1", "1", ..] or ["2", "0", ..] => BattleTeam.One,
        ["2", "1", ..] or ["1", "0", ..] => BattleTeam.Two,
        ["1" or "2", _, ..] => BattleTeam.None,
        _ => null,
    };

    /// <summary>Sends a batch on under the sender's own name and team, whatever the batch says.</summary>
    public void Relay(Commander sender, IEnumerable<Node> envelopes)
    {
        if (Phase != BattlePhase.Fighting || sender.IsAway || IsOver)
            return;

        List<object?> forOthers = [], forSender = [];
        foreach (var envelope in envelopes)
        {
            var cmd = (SyncCommand)envelope.Int("cmd");
            var syncType = (SyncType)envelope.Int("syncType");
            var text = envelope.Text("params");
            string[] fields = text.Split(Separator);
            if (!MaySay(sender, cmd, fields) || (cmd == SyncCommand.PlayCard ? Numbered(fields) : text) is not { } parameters)
                continue;

            if (cmd == SyncCommand.PlayCard && fields is [_, _, _, "1", var player, ..]
                && commanders.FirstOrDefault(other => other.Pid == player) is { IsAway: true } away)
                away.CardsPlayedMeanwhile++;
            Ledger.Follow(sender.Seat.Team, cmd, parameters, Moment);
            if (syncType == SyncType.SendToServer)
                continue;
            _hasToldEnd |= cmd == SyncCommand.BattleCompleted;
            Chronicle.Command(Moment, cmd, sender, parameters);
            forOthers.Add(new MessageMap { ["cmd"] = (int)cmd, ["syncType"] = (int)syncType, ["params"] = parameters });
            if (syncType == SyncType.SendToAll)
                forSender.Add(forOthers[^1]);
        }

        foreach (var receiver in Present.Concat(Returning))
        {
            if ((receiver == sender ? forSender : forOthers) is { Count: > 0 } batch)
                Tell(receiver, Bridge, new List<object?> { sender.Pid, (int)sender.Seat.Team, batch });
        }
        PushNews();
    }

    /// <summary>The end is checked, whoever tells of it. All else is the authority's to say.</summary>
    private bool MaySay(Commander sender, SyncCommand cmd, string[] fields) =>
        cmd == SyncCommand.BattleCompleted
            ? MayDeclare(sender, WinnerOf(fields[0]))
            : sender.Pid == MainPid || IsOwnBusiness(sender, cmd, fields);

    /// <summary>Without the authority a client speaks for its own cards, boss and voice only.</summary>
    private bool IsOwnBusiness(Commander sender, SyncCommand cmd, string[] fields) => (cmd, fields) switch
    {
        (SyncCommand.PlayCard, [_, _, _, _, var pid, ..]) => pid == sender.Pid && FairPlayOf(sender).Allows(fields, Moment.Fought),
        (SyncCommand.StackCardsOrder, [var pid, var order]) => pid == sender.Pid && MessageJson.TryRead(order, out object? cards)
            && TakesWordOn(FairPlayOf(sender), Node.OfRequest(cards)),
        (SyncCommand.CantPlayCard, [var pid]) => pid == sender.Pid,
        (SyncCommand.BossSkill, [var boss, var skill, _, var pid]) => pid == sender.Pid && IsBossOf(sender, boss)
            && skill == ValueText.Of(FairPlayOf(sender).SkillId) && FairPlayOf(sender).MayUseSkill(Moment.Fought),
        (SyncCommand.AddStatus, [var kind, var owner, var status, ..]) =>
            RelayedStatus.IsOwnChoice(status, ofUnit: kind == "1") && (kind == "1" ? IsBossOf(sender, owner) : owner == sender.Pid),
        (SyncCommand.BattleChat, [var pid, ..]) => plan.Seats.Any(seat => seat.Pid == pid && seat.Team == sender.Seat.Team),
        _ => false,
    };

    /// <summary>On the order of the cards or, later on, on the energy that is left.</summary>
    private bool TakesWordOn(FairPlay player, Node told) => told.Has("Energy")
        ? told.Entries.Count == 1 && player.MayHave(told.Number("Energy"), Moment.Fought)
        : player.TakesOrder(told);

    private FairPlay FairPlayOf(Commander commander) => Ledger.HandOf(commander.Pid).FairPlay;

    private static bool IsBossOf(Commander commander, string bid) =>
        commander.Camp.Any(unit => unit.IsBoss && ValueText.Of(unit.Bid) == bid);

    /// <summary>A play with the ids of its units filled in. Null for one that is malformed.</summary>
    private string? Numbered(string[] play)
    {
        if (play is not [_, var count, ..] || !int.TryParse(count, out int amount) || amount is < 0 or > MostUnitsOfOnePlay)
            return null;

        // The units of a pawn card count down from the id in the command.
        play[0] = ValueText.Of(_lastBid += Math.Max(amount, 1));
        return string.Join(Separator, play);
    }
}
