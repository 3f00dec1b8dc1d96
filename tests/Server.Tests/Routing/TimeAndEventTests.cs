namespace Arvenhold.Server.Tests;

public sealed class TimeAndEventTests : ServerTest
{
    private const string AnyRoute = "main.logic_activity.recon";

    private readonly List<string> _happened = [];

    private Timers Timers => Server.Get<Timers>();

    [Fact]
    public void Timers_run_in_their_order_unless_cancelled_or_set_by_a_refused_call()
    {
        Set(3, "third");
        Set(1, "first");
        Set(2, "cancelled").Dispose();
        Assert.Throws<Refusal>(() => Server.Run(() =>
        {
            Set(1, "refused");
            throw new Refusal("NO");
        }));

        Pass(2);
        Assert.Equal(["first"], _happened);
        Pass(1);
        Assert.Equal(["first", "third"], _happened);
    }

    [Fact]
    public void A_timer_that_fails_stops_no_other()
    {
        Timers.After(TimeSpan.Zero, () => throw new InvalidOperationException("broken"));
        Set(0, "next");
        Pass(1);

        Assert.True(Faults.TryDequeue(out var fault) && fault.Contains("broken"));
        Assert.Equal(["next"], _happened);
    }

    [Fact]
    public void The_console_moves_the_clock_ahead_for_good_and_never_back()
    {
        Set(3600, "an hour later");
        Assert.True(Server.Get<ServerConsole>().TryExecute("clock +2h", out _));
        Assert.False(Server.Get<ServerConsole>().TryExecute("clock -1h", out _));
        Restart();

        Assert.Equal(["an hour later"], _happened);
        Assert.Equal(Time.Now.AddHours(2), Server.Get<TimeProvider>().GetUtcNow());
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(300, false)]
    public void A_push_that_must_arrive_waits_a_moment_for_its_user(int secondsAway, bool arrives)
    {
        var ann = LogIn("ann");
        Server.Get<Events>().On<UserLeft>(left => _happened.Add($"{left.Uid} left"));
        Server.Get<Events>().On<UserCame>(came => _happened.Add($"{came.Uid} came"));

        ann.HangUp();
        Server.Get<Sessions>().Deliver("ann", "BROADCAST_SETTLEMENT", 1);
        Pass(secondsAway);
        Assert.Empty(ann.Pushes);
        ann.Call(AnyRoute);
        ann.Call(AnyRoute);

        Assert.Equal(arrives ? 1 : 0, ann.Pushes.Count);
        Assert.Equal(["ann left", "ann came"], _happened);
    }

    private IDisposable Set(int seconds, string name) => Timers.After(TimeSpan.FromSeconds(seconds), () => _happened.Add(name));
}
