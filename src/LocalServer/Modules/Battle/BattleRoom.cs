namespace Arvenhold.LocalServer;

/// <summary>One battle on the server: it keeps the time, leads the clients into the fight together and relays their commands.</summary>
public sealed partial class BattleRoom(
    string id, BattlePlan plan, IReadOnlyList<Commander> commanders, Sessions sessions, Timers timers, TimeProvider time)
{
    private static readonly TimeSpan Beat = TimeSpan.FromSeconds(1);

    private IDisposable? _nextBeat;

    public string Id => id;

    public BattlePlan Plan => plan;

    public IReadOnlyList<Commander> Commanders => commanders;

    /// <summary>Whose client runs the units, the robots and the neutral side.</summary>
    public string MainPid { get; } = commanders.First(commander => commander.Seat.Uid != null).Pid;

    /// <summary>The step that every client has taken.</summary>
    public BattlePhase Phase { get; private set; }

    public DateTimeOffset? FightBegan { get; private set; }

    public int SecondsFought => FightBegan is { } began ? (int)(time.GetUtcNow() - began).TotalSeconds : 0;

    /// <summary>It has been settled or called off.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Its card plays have gone into the robots' statistics.</summary>
    public bool ArePlaysCounted { get; set; }

    public IEnumerable<Commander> Present => commanders.Where(commander => commander.IsPresent);

    public void Confirm(Commander commander, BattlePhase phase)
    {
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
    }

    public void Leave(Commander commander)
    {
        bool wasAwaited = commander.Swapped == null;
        commander.IsAway = true;
        if (wasAwaited)
            AnnounceSwaps();
        MoveOn();
    }

    public void PushToOthers(Commander sender, string name, object? data)
    {
        foreach (var other in Present.Where(other => other != sender))
            Push(other, name, data);
    }

    internal void End()
    {
        IsOver = true;
        _nextBeat?.Dispose();
    }

    private void Push(Commander commander, string name, object? data) => sessions.Find(commander.Seat.Uid!)?.Push(name, data);

    // Nobody waits for the next second to hear that all are ready.
    private void MoveOn()
    {
        if (IsOver || !Present.Any())
            return;
        var reached = Present.Min(commander => commander.Phase);
        if (reached <= Phase)
            return;
        Phase = reached;
        if (reached == BattlePhase.Fighting)
            FightBegan = time.GetUtcNow();
        _nextBeat?.Dispose();
        SendTime(time.GetUtcNow());
    }

    private void SendTime(DateTimeOffset due)
    {
        var now = time.GetUtcNow();
        List<object?> record =
        [
            now.ToUnixTimeMilliseconds(), Phase >= BattlePhase.Entered ? 1 : 0, Phase == BattlePhase.Fighting ? 1 : 0, SecondsFought,
            string.Join(',', commanders.Where(commander => commander.IsAway).Select(commander => commander.Pid)),
        ];
        foreach (var commander in Present)
            Push(commander, "BROADCAST_TIMER", record);

        // Beats keep their rhythm, but those that a moved clock has passed over are not made up for.
        var next = due + Beat > now ? due + Beat : now + Beat;
        _nextBeat = timers.At(next, () => SendTime(next));
    }

    private void AnnounceSwaps()
    {
        if (Present.Any(commander => commander.Swapped == null))
            return;
        List<object?> swaps =
        [
            .. commanders.Where(commander => commander.Swapped != null).Select(commander => new MessageMap
            {
                ["pid"] = commander.Pid,
                ["myBanedCards"] = new MessageMap(commander.Swapped!.Select(prId => KeyValuePair.Create(prId, (object?)"1"))),
            }),
        ];
        foreach (var commander in Present)
            Push(commander, "BROADCAST_FINISH_BANCARD", swaps);
    }
}
