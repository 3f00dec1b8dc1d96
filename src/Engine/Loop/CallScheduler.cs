/*
 * Keeps delayed and repeating calls in a list that the world runs once a frame, after the update
 * hooks and before tasks resume. Add turns the name into a delegate up front. Cancel only marks
 * entries; Run removes them after its loop, as a called method may cancel others meanwhile.
 */
namespace Arvenhold.Engine;

/// <summary>Calls by method name, once or in series, on scaled time.</summary>
internal sealed class CallScheduler
{
    private readonly List<Call> _calls = [];

    /// <summary>A period of 0 means once.</summary>
    public void Add(Component owner, string name, float delay, float period)
    {
        if (Methods.Find(owner.GetType(), name) is not { } method)
        {
            Log.Error($"{owner} has no method \"{name}\" without arguments to call.");
            return;
        }

        var action = method.ReturnType == typeof(void)
            ? method.CreateDelegate<Action>(owner)
            : () => Methods.CallGuarded(owner, method);
        _calls.Add(new Call(owner, name, action, period) { Due = Clock.ExactTime + delay });
    }

    public void Cancel(Component owner, string? name)
    {
        foreach (var call in _calls)
            call.IsOver |= call.Matches(owner, name);
    }

    public void Run()
    {
        double now = Clock.ExactTime + Clock.Tolerance;
        // The count is taken first, so a call added meanwhile waits for the next run. A call that
        // sets the scale to 0 holds back the rest.
        for (int i = 0, count = _calls.Count; i < count && Clock.Scale > 0; i++)
        {
            var call = _calls[i];
            if (!call.IsLive || call.Due > now)
                continue;

            // Missed periods are skipped: due at 1.0 with period 0.5 and now 2.2, floor(2.4) + 1 =
            // 3 periods give 2.5.
            if (call.Period > 0)
                call.Due += call.Period * (Math.Floor((now - call.Due) / call.Period) + 1);
            else
                call.IsOver = true;
            Listeners.Raise(call.Action);
        }
        _calls.RemoveAll(static call => !call.IsLive);
    }

    private sealed record Call(Component Owner, string Name, Action Action, float Period)
    {
        public double Due { get; set; }
        public bool IsOver { get; set; }
        public bool IsLive => !IsOver && !Owner.IsDestroyed;

        public bool Matches(Component owner, string? name) =>
            IsLive && ReferenceEquals(Owner, owner) && (name == null || Name == name);
    }
}
