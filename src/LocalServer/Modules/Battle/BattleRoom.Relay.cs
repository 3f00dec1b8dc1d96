namespace Arvenhold.LocalServer;

public sealed partial class BattleRoom
{
    private const string Bridge = "BROADCAST_BRIDGE";
    private const char Separator = '*';
    private const int MostUnitsOfOnePlay = 100, NoUnit = -1;

    /// <summary>For so many milliseconds a play is held against each note. That of a client that stutters may err.</summary>
    private const long LongestDoubt = 3000;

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
    /// <param name="since">When a play came that has been in doubt, in the fight's milliseconds. Null for what is new.</param>
    public void Relay(Commander sender, IEnumerable<Node> envelopes, long? since = null)
    {
        if (Phase != BattlePhase.Fighting || sender.IsAway || IsOver)
            return;

        bool isNoted = false;
        List<object?> forOthers = [], forSender = [];
        foreach (var envelope in envelopes)
        {
            var cmd = (SyncCommand)envelope.Int("cmd");
            var syncType = (SyncType)envelope.Int("syncType");
            string parameters = envelope.Text("params");
            int newest = 0;
            if (cmd == SyncCommand.PlayCard)
            {
                if (PlayOrder.Parse(parameters) is not { } order)
                    continue;
                if (Admitted(sender, order) is not { } play)
                {
                    if (!AwaitsNote(sender, envelope, since ?? Moment.Fought))
                        forSender.Add(Command(cmd, syncType, Refused(sender, order).ToString()));
                    continue;
                }
                Ledger.Follow(play);
                (parameters, newest) = (play.ToString(), play.Newest);
            }
            else
            {
                if (Admitted(sender, cmd, parameters) is not { } admitted)
                    continue;
                parameters = admitted;
                if (cmd == SyncCommand.Note)
                {
                    isNoted |= Takes(parameters.Split(Separator));
                    continue;
                }
                Ledger.Follow(cmd, parameters.Split(Separator), Moment.Fought);
                if (cmd == SyncCommand.BattleCompleted)
                    _end ??= Command(cmd, syncType, parameters);

                // Like a play, a new card for the pile runs on the leading client only as it comes back there, and may be missing
                // in the next note. One that knows of a later play has it.
                if (cmd == SyncCommand.AddCard2Player && syncType == SyncType.SendToAll)
                    newest = _lastBid + 1;
            }

            Note.Follow(sender, cmd, parameters, newest, Moment);
            Chronicle.Command(Moment, cmd, sender, parameters);
            forOthers.Add(Command(cmd, syncType, parameters));
            if (syncType == SyncType.SendToAll)
                forSender.Add(forOthers[^1]);
        }

        foreach (var receiver in Present.Concat(Returning))
        {
            if ((receiver == sender ? forSender : forOthers) is { Count: > 0 } batch)
                Tell(receiver, Bridge, new List<object?> { sender.Pid, (int)sender.Seat.Team, batch });
        }
        PushNews();
        foreach (var commander in commanders.Where(commander => isNoted && commander.DoubtfulPlays.Count > 0))
        {
            var plays = commander.DoubtfulPlays;
            commander.DoubtfulPlays = [];
            plays.ForEach(doubtful => Relay(commander, [doubtful.Play], doubtful.Since));
        }
    }

    /// <summary>
    /// The leading client's note: the newest unit of the last play that it knows of, the players, and the field.
    /// </summary>
    private bool Takes(string[] note)
    {
        if (note is not [var play, var players, var field] || !long.TryParse(play, out long lastPlay)
            || !MessageJson.TryRead(players, out object? holdings) || !MessageJson.TryRead(field, out object? units)
            || holdings is not MessageMap held || held.Values.Any(player => player is not MessageMap)
            || units is not MessageMap map)
            return false;
        _heardOfLead = time.GetUtcNow();
        var told = Node.OfRequest(holdings);
        Note.Take(lastPlay, told, map, Moment);
        foreach (var commander in commanders)
            Ledger.FairPlayOf(commander.Pid).Take(lastPlay, told[commander.Pid], Moment.Fought);
        return true;
    }

    /// <summary>
    /// The play as it goes on to the others: with the ids of its units, and a guest's as the card is printed. Null for one that
    /// may not be made.
    /// </summary>
    private PlayOrder? Admitted(Commander sender, PlayOrder play)
    {
        if (sender.Pid != MainPid)
        {
            var fairPlay = Ledger.FairPlayOf(sender.Pid);
            if (play.Pid != sender.Pid || !fairPlay.Allows(play, Moment.Fought))
                return null;
            play = fairPlay.TakePlay(play);
        }
        return play.Amount is < 0 or > MostUnitsOfOnePlay ? null
            : play with { Newest = _lastBid += Math.Max(play.Amount, 1) };
    }

    /// <summary>Keeps a play that may not be made now for the next note. False if it has been in doubt for long enough.</summary>
    private bool AwaitsNote(Commander sender, Node play, long since)
    {
        if (Moment.Fought - since >= LongestDoubt)
            return false;
        sender.DoubtfulPlays.Add((play, since));
        return true;
    }

    /// <summary>
    /// As it goes back to its sender alone, who has paid for it already. It is from the hand if the card is to be there again.
    /// </summary>
    private PlayOrder Refused(Commander sender, PlayOrder play) =>
        play with { Newest = NoUnit, IsFromHand = Ledger.FairPlayOf(sender.Pid).Holds(play.PrId) };

    /// <summary>Any other command as it goes on. Null for one that the sender may not give.</summary>
    private string? Admitted(Commander sender, SyncCommand cmd, string text)
    {
        string[] fields = text.Split(Separator);
        if (cmd == SyncCommand.StackCardsOrder && sender.Pid != MainPid)
        {
            return fields is [var pid, var cards] && pid == sender.Pid && Ledger.FairPlayOf(pid).TakeOrder(cards) is { } order
                ? pid + Separator + order : null;
        }
        return MaySay(sender, cmd, fields) ? text : null;
    }

    /// <summary>The end is checked, whoever tells of it. All else is the authority's to say.</summary>
    private bool MaySay(Commander sender, SyncCommand cmd, string[] fields) =>
        cmd == SyncCommand.BattleCompleted
            ? MayDeclare(sender, WinnerOf(fields[0]))
            : sender.Pid == MainPid ? !FellsTooSoon(sender, cmd, fields) : IsOwnBusiness(sender, cmd, fields);

    /// <summary>Without the authority a client speaks, besides its cards, for its own boss and voice only.</summary>
    private bool IsOwnBusiness(Commander sender, SyncCommand cmd, string[] fields) => (cmd, fields) switch
    {
        (SyncCommand.CantPlayCard, [var pid]) => pid == sender.Pid,
        (SyncCommand.BossSkill, [var boss, var skill, _, var pid]) => pid == sender.Pid && IsBossOf(sender, boss)
            && Ledger.FairPlayOf(sender.Pid).MayUseSkill(skill),
        (SyncCommand.AddStatus, [var kind, var owner, var status, ..]) =>
            RelayedStatus.IsOwnChoice(status, ofUnit: kind == "1")
                && (kind == "1" ? IsBossOf(sender, owner) : owner == sender.Pid),
        (SyncCommand.BattleChat, [var pid, ..]) => plan.Seats.Any(seat => seat.Pid == pid && seat.Team == sender.Seat.Team),
        _ => false,
    };

    private static MessageMap Command(SyncCommand cmd, SyncType syncType, string parameters) =>
        new() { ["cmd"] = (int)cmd, ["syncType"] = (int)syncType, ["params"] = parameters };

    private static bool IsBossOf(Commander commander, string bid) =>
        commander.Camp.Any(unit => unit.IsBoss && ValueText.Of(unit.Bid) == bid);
}
