namespace Arvenhold.LocalServer;

/// <summary>
/// One battle on the server: it keeps the time, leads the clients into the fight together and relays their commands.
/// </summary>
public sealed partial class BattleRoom(string id, BattlePlan plan, IReadOnlyList<Commander> commanders, Sessions sessions,
    Audiences audiences, Timers timers, TimeProvider time)
{
    private static readonly TimeSpan Beat = TimeSpan.FromSeconds(1);

    private IDisposable? _nextBeat;

    public string Id => id;

    /// <summary>In the start data, for only who fought can send that back with a recording.</summary>
    public required string ReplayKey { get; init; }

    public BattlePlan Plan => plan;

    public IReadOnlyList<Commander> Commanders => commanders;

    /// <summary>Whose client had the authority when the battle was announced.</summary>
    public string FirstMainPid => commanders.First(commander => commander.Seat.Uid != null).Pid;

    /// <summary>Whose client runs the units, the robots and the neutral side.</summary>
    public string MainPid { get => field ?? FirstMainPid; private set; }

    /// <summary>The step that every client has taken.</summary>
    public BattlePhase Phase { get; private set; }

    public DateTimeOffset? FightBegan { get; private set; }

    public int SecondsFought => (int)(Moment.Fought / 1000);

    /// <summary>It has been settled or called off.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Its card plays have gone into the robots' statistics.</summary>
    public bool ArePlaysCounted { get; set; }

    /// <summary>How the player of a story battle fought. Null until the client has told.</summary>
    public Performance? Performance { get; set; }

    public IEnumerable<Commander> Present => commanders.Where(commander => commander.IsPresent);

    internal Chronicle Chronicle { get; } = new();

    private Ledger Ledger => field ??= new Ledger(commanders, plan.Arena.Dens.Count);

    private LastNote Note { get; } = new();

    private Moment Moment
    {
        get
        {
            var (now, still) = (time.GetUtcNow().ToUnixTimeMilliseconds(), (long)StoodStill.TotalMilliseconds);
            return new Moment(now, now - still - FightBegan?.ToUnixTimeMilliseconds() ?? 0, still);
        }
    }

    public void Confirm(Commander commander, BattlePhase phase)
    {
        if (commander.IsReturning)
        {
            ConfirmReturn(commander, phase);
            return;
        }

        if (commander is { IsPresent: true, Phase: BattlePhase.Loading })
        {
            foreach (var away in commanders.Where(other => other.IsAway))
                TellOfAbsence(commander, away);
        }
        if (phase > commander.Phase)
            commander.Phase = phase;
        MoveOn();
    }

    /// <param name="prIds">Those that are not in the commander's opening hand are passed over.</param>
    public void Swap(Commander commander, IEnumerable<string> prIds)
    {
        if (commander.Swapped != null)
            return;
        commander.Swapped = [.. commander.OpeningHand.Select(card => card.PrId).Intersect(prIds)];
        AnnounceSwaps();
        WatchForStragglers();
    }

    /// <summary>The opening cards that each commander has swapped.</summary>
    public List<object?> Swaps() =>
    [
        .. commanders.Where(commander => commander.Swapped != null).Select(commander => new MessageMap
        {
            ["pid"] = commander.Pid,
            ["myBanedCards"] = new MessageMap(commander.Swapped!.Select(prId => KeyValuePair.Create(prId, (object?)"1"))),
        }),
    ];

    public void PushToOthers(Commander sender, string name, object? data)
    {
        foreach (var other in Present.Where(other => other != sender))
            Push(other, name, data);
    }

    internal void WriteEnd(bool hasResult) => Chronicle.End(Moment, hasResult);

    internal void End()
    {
        IsOver = true;
        _nextBeat?.Dispose();
        _stragglersDeadline?.Dispose();
        Desertion?.Dispose();
        PushNews();
        foreach (var silent in commanders.Where(commander => commander.HasFallenSilent))
            TellEnd(silent);
    }

    private void Push(Commander commander, string name, object? data) => sessions.Find(commander.Seat.Uid!)?.Push(name, data);

    private void MoveOn()
    {
        if (!IsOver && Present.Any() && Present.Min(commander => commander.Phase) is var reached && reached > Phase)
            Reach(reached);
        WatchForStragglers();
    }

    // Nobody waits for the next second to hear that all are ready.
    private void Reach(BattlePhase phase)
    {
        Phase = phase;
        if (phase == BattlePhase.Fighting)
            FightBegan = time.GetUtcNow();
        _nextBeat?.Dispose();
        SendTime(time.GetUtcNow());
    }

    private List<object?> TimerRecord() =>
    [
        Moment.Now, Phase >= BattlePhase.Entered ? 1 : 0, Phase == BattlePhase.Fighting ? 1 : 0, SecondsFought,
        string.Join(',', commanders.Where(commander => commander.IsAway).Select(commander => commander.Pid)),
    ];

    private void SendTime(DateTimeOffset due)
    {
        WatchTheLead();
        var (now, record) = (time.GetUtcNow(), TimerRecord());
        foreach (var commander in Present.Concat(Returning))
            Push(commander, "BROADCAST_TIMER", record);
        Chronicle.Beat(Moment, record[1..], isFought: Phase == BattlePhase.Fighting && _stillSince == null);
        PushNews();

        // Beats keep their rhythm, but those that a moved clock has passed over are not made up for.
        var next = due + Beat > now ? due + Beat : now + Beat;
        _nextBeat = timers.At(next, () => SendTime(next));
    }

    private void AnnounceSwaps()
    {
        if (Present.Any(commander => commander.Swapped == null))
            return;
        foreach (var commander in Present)
            Push(commander, "BROADCAST_FINISH_BANCARD", Swaps());
    }
}
