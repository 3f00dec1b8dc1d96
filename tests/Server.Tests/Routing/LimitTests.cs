/*
 * Drives a real server through test clients to check how the router limits calls: the length of a
 * list, the reuse of a signed envelope, the room left in the database, and the work done before a
 * call is received. The constructor logs one client in and creates its player, and the tests start
 * from there. Results are read from replies, pushes and the Received event.
 */
namespace Arvenhold.Server.Tests;

public sealed class LimitTests : ServerTest
{
    private const string Badges = "main.logic_redPoint.on_updateRedPointDataWithType";

    private readonly TestClient _ann;

    public LimitTests()
    {
        _ann = LogIn("ann");
        Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1));
    }

    [Fact]
    public void An_endless_list_is_refused_before_any_work_is_done_for_it()
    {
        Assert.Contains("more than",
            _ann.Refused(Badges, new() { ["redPointTypesStr"] = string.Concat(Enumerable.Repeat("4,", 2_000_000)) }));
        Assert.Contains("more than", _ann.Refused(Badges, new() { ["redPointTypesStr"] = Enumerable.Repeat(4, 5000).ToList() }));
    }

    [Fact]
    public void A_signed_call_runs_once_and_its_copy_does_not_take_over_the_users_pushes()
    {
        // Built once, so sendId and signature are the same in all three dispatches. The first
        // runs; the copies are refused, whether they come from the same peer or a strange one.
        var (envelope, thief, errors) = (_ann.Envelope("main.logic_player.on_getServerTime"), Connect(), new List<string>());
        foreach (var peer in (TestClient[])[_ann, _ann, thief])
            Server.Get<Router>().Dispatch(envelope, peer, (_, reply) => errors.Add(reply.Error));
        Server.Get<Sessions>().Find("ann")!.Push("NEWS", 1);

        Assert.Equal(["", Refusal.Repeated, Refusal.Repeated], errors);
        Assert.Empty(thief.Pushes);
    }

    [Fact]
    public void A_full_disk_is_reported_as_that_and_the_server_goes_on()
    {
        var db = Server.Get<Database>();
        Server.Get<Router>().Override("main.test.on_write", _ => db.Execute($"CREATE TABLE big AS SELECT zeroblob(1000000)"));
        // SQLite does not set this limit below the present size, so the database stays readable
        // but cannot grow by the blob's million bytes.
        Server.Run(() => db.Execute($"PRAGMA max_page_count = 1"));
        Assert.Equal(InWords(Refusal.DiskFull), _ann.Refused("main.test.on_write"));

        Server.Run(() => db.Execute($"PRAGMA max_page_count = 100000"));
        _ann.Call("main.test.on_write");
    }

    [Fact]
    public void A_password_is_hashed_before_the_server_is_locked()
    {
        var hashed = new List<bool>();
        // Prepared must hold the hash by the time Received is raised.
        Server.Get<Router>().Received += call => hashed.Add(call.Prepared is PasswordHash);
        foreach (string route in (string[])["on_register", "on_logon"])
            Connect().Call("logon.logic_official_account." + route, new() { ["username"] = "bo", ["password"] = "lantern-42" });

        Assert.Equal([true, true], hashed);
    }
}
