using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>
/// Work that falls due on the server's clock, each piece in a transaction of its own. Timers live in memory: a module keeps
/// a due time in its table and sets the timer again in its constructor, so that what fell due meanwhile runs at the start.
/// </summary>
public sealed class Timers(GameServer server, ServerClock clock)
{
    private static readonly Dictionary<char, double> SecondsOfUnit = new() { ['s'] = 1, ['m'] = 60, ['h'] = 3600, ['d'] = 86400 };
    private static readonly TimeSpan LongestMove = TimeSpan.FromDays(3650), BeforeNextTry = TimeSpan.FromSeconds(5);

    private readonly PriorityQueue<Alarm, (DateTimeOffset Due, long Order)> _waiting = new();
    private long _order;

    /// <summary>Set once the running call has succeeded. Disposing the result cancels it.</summary>
    public IDisposable At(DateTimeOffset due, Action work)
    {
        var alarm = new Alarm { Work = work };
        server.AfterCommit(() => _waiting.Enqueue(alarm, (due, _order++)));
        return alarm;
    }

    /// <inheritdoc cref="At"/>
    public IDisposable After(TimeSpan span, Action work) => At(clock.GetUtcNow() + span, work);

    /// <summary>Runs after the running call, whether that succeeds or not.</summary>
    internal void Soon(Action work) => _waiting.Enqueue(new Alarm { Work = work }, (clock.GetUtcNow(), _order++));

    [ConsoleCommand("clock [+90s|+5m|+2h|+3d]", "tells the server's time, or moves it ahead")]
    public string MoveClock(string arguments)
    {
        if (arguments != "")
            clock.MoveAhead(ParseSpan(arguments));
        return $"It is {clock.GetUtcNow():u}.";
    }

    internal Alarm? TakeDue()
    {
        while (_waiting.TryPeek(out _, out var place) && place.Due <= clock.GetUtcNow())
        {
            if (_waiting.Dequeue() is { Work: not null } alarm)
                return alarm;
        }
        return null;
    }

    /// <summary>For one whose work has failed through no fault of its own.</summary>
    internal void PutOff(Alarm alarm) => _waiting.Enqueue(alarm, (clock.GetUtcNow() + BeforeNextTry, _order++));

    private static TimeSpan ParseSpan(string text) =>
        SecondsOfUnit.TryGetValue(text[^1], out var unit)
            && double.TryParse(text[..^1], CultureInfo.InvariantCulture, out var count)
        && count >= 0 && count * unit <= LongestMove.TotalSeconds
            ? TimeSpan.FromSeconds(count * unit)
            : throw new Refusal("The clock moves ahead only, by seconds, minutes, hours or days.");

    internal sealed class Alarm : IDisposable
    {
        /// <summary>Null once it has been cancelled.</summary>
        public Action? Work { get; set; }

        public void Dispose() => Work = null;
    }
}
