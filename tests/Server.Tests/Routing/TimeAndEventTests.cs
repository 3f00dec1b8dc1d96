/*
 * Checks timers, the server's clock and the events that tell of a user's presence: LineLost,
 * UserLeft and UserCame. The clock stands still until Pass moves it a second at a time and runs
 * what is due, so the order of events is exact. Set and Hear both write to _happened, which the
 * tests compare with the expected sequence. Hear belongs after the logins whose events should not
 * be counted.
 */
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
            // The timer is set inside a call that is then refused, so it is dropped along with the
            // rest of the call's work.
            Set(1, "refused");
            throw new Refusal("NO");
        }));

        // Stops at second 2, when the disposed timer would have been due, and before "third" at 3.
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

        // Takes out the expected fault, which would otherwise fail the test in Dispose.
        Assert.True(Faults.TryDequeue(out var fault) && fault.Contains("broken"));
        Assert.Equal(["next"], _happened);
    }

    [Fact]
    public void A_timer_whose_work_a_full_disk_did_not_take_comes_again_until_it_does()
    {
        var db = Server.Get<Database>();
        Server.Run(() => db.Execute($"PRAGMA max_page_count = 1"));
        IDisposable? last = null;
        last = Timers.After(TimeSpan.Zero, () =>
        {
            // The timer cancels itself before its write fails. That cancelling must be undone with
            // the failed work, or no retry would come.
            last!.Dispose();
            db.Execute($"CREATE TABLE big AS SELECT zeroblob(1000000)");
            // Reached only once the table fits, so "stored" appears a single time, after the
            // attempt that succeeds.
            Timers.After(TimeSpan.Zero, () => _happened.Add("stored"));
        });
        Pass(12);
        Assert.Empty(_happened);

        Server.Run(() => db.Execute($"PRAGMA max_page_count = 100000"));
        Pass(12);
        Assert.Equal(["stored"], _happened);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_disk_keeps_nobody_from_hearing_that_a_line_is_lost_or_a_user_logs_out(bool isLogout)
    {
        var ann = LogIn("ann");
        Hear();
        // Makes SQLite refuse writes, so whatever the handling of a lost line or a logout wants to
        // store fails until this is lifted. Both events must still arrive once, in order.
        Server.Get<Database>().Execute($"PRAGMA query_only = 1");
        if (isLogout)
            ann.Call("logon.logic_logon.on_logout");
        else
            ann.HangUp();
        Pass(1);
        Server.Get<Database>().Execute($"PRAGMA query_only = 0");
        Pass(20);

        Assert.Equal(["lost", "left"], _happened);
    }

    [Fact]
    public void The_console_moves_the_clock_ahead_for_good_and_never_back()
    {
        Set(3600, "an hour later");
        Assert.True(Server.Get<ServerConsole>().TryExecute("clock +2h", out _));
        Assert.False(Server.Get<ServerConsole>().TryExecute("clock -1h", out _));
        Restart();

        Assert.Equal(["an hour later"], _happened);
        // Time.Now was not touched: the two hours are the server's own offset, which the restart
        // must bring back from the data folder.
        Assert.Equal(Time.Now.AddHours(2), Server.Get<TimeProvider>().GetUtcNow());
    }

    /// <summary>
    /// The line is drawn between 9 and 11 seconds. At 9 the session is still online and the push
    /// waits for the next call; at 11 the user has left and the push is not delivered.
    /// </summary>
    [Theory]
    [InlineData(9, true, "lost came")]
    [InlineData(11, false, "lost left came")]
    public void Whoever_is_back_in_a_moment_has_not_left_and_misses_nothing(int secondsAway, bool arrives, string events)
    {
        var ann = LogIn("ann");
        Hear();
        ann.HangUp();
        Server.Get<Sessions>().Find("ann")!.Push("BROADCAST_SETTLEMENT", 1);
        Pass(secondsAway);
        Assert.Equal(arrives, Server.Get<Sessions>().Find("ann")!.IsOnline);
        Assert.Empty(ann.Pushes);
        ann.Call(AnyRoute);
        // A second call shows that the waiting push is handed over once and not again.
        ann.Call(AnyRoute);
        Pass(20);

        Assert.Equal(arrives ? 1 : 0, ann.Pushes.Count);
        Assert.Equal(events, string.Join(' ', _happened));
    }

    [Fact]
    public void A_client_that_is_back_before_its_old_connection_is_given_up_keeps_the_new_one()
    {
        var (before, after) = (LogIn("ann"), Connect());
        after.Uid = "ann";
        after.Token = before.Token;
        Hear();
        // Moves the session to the new connection, which counts as "lost" and "came" without
        // "left". The later HangUp of the old one must add nothing and must not detach the new
        // one.
        after.Call(AnyRoute);
        before.HangUp();
        Pass(20);
        Server.Get<Sessions>().Find("ann")!.Push("NEWS", null);

        Assert.Equal(["lost", "came"], _happened);
        Assert.Single(after.Pushes);
    }

    [Fact]
    public void A_change_of_account_and_a_login_from_elsewhere_end_the_old_presence_at_once()
    {
        var client = LogIn("ann");
        LogIn("bo");
        Hear();
        client.Uid = "bo";
        client.Token = Server.Get<Sessions>().Find("bo")!.Token;
        client.Call(AnyRoute);
        Assert.Equal(["lost", "left", "lost", "came"], _happened); // Ann's presence, then Bo's old connection.

        _happened.Clear();
        // Opening a new session ends the old presence without the wait that a lost line gets.
        LogIn("bo");
        Assert.Equal(["lost", "left", "came"], _happened);
    }

    private void Hear()
    {
        Server.Get<Events>().On<LineLost>(_ => _happened.Add("lost"));
        Server.Get<Events>().On<UserLeft>(_ => _happened.Add("left"));
        Server.Get<Events>().On<UserCame>(_ => _happened.Add("came"));
    }

    private IDisposable Set(int seconds, string name) => Timers.After(TimeSpan.FromSeconds(seconds), () => _happened.Add(name));
}
