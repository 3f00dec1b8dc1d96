using System.Collections.Concurrent;

namespace Arvenhold.Server.Tests;

/// <summary>A real server with a data folder of its own and a clock that stands still. A fault it logs fails the test.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("arvenhold-server-");
    private readonly List<TestClient> _clients = [];

    protected ServerTest() => Server = Start();

    protected GameServer Server { get; private set; }

    /// <summary>As "--channel NAME".</summary>
    protected virtual string? Channel => null;

    protected TestTime Time { get; } = new();

    protected ConcurrentQueue<string> Logged { get; } = [];

    /// <summary>A test that provokes a fault takes it out of here.</summary>
    protected ConcurrentQueue<string> Faults { get; } = [];

    /// <summary>A client that has not logged in.</summary>
    protected TestClient Connect()
    {
        _clients.Add(new TestClient(() => Server));
        return _clients[^1];
    }

    /// <summary>A client with a session for this user id. No account or player is made for it.</summary>
    protected TestClient LogIn(string uid)
    {
        var client = Connect();
        OpenSession(client, uid);
        return client;
    }

    /// <summary>What players read in place of a refusal's code.</summary>
    protected string InWords(string code) => Server.Get<Refusals>().InWords(code, Language.en);

    /// <summary>Stops the server and starts another on the same data. Whoever was logged in gets a new session.</summary>
    protected void Restart()
    {
        Server.Dispose();
        Server = Start();
        foreach (var client in _clients.Where(client => client.Uid != ""))
            OpenSession(client, client.Uid);
    }

    public virtual void Dispose()
    {
        Server.Dispose();
        _folder.Delete(recursive: true);
        Assert.True(Faults.IsEmpty, string.Join('\n', Faults));
    }

    /// <summary>Moves the clock on a second at a time, and runs what falls due on the way.</summary>
    protected void Pass(double seconds)
    {
        for (; seconds > 0; seconds--)
        {
            Time.Now += TimeSpan.FromSeconds(Math.Min(seconds, 1));
            Server.RunDue();
        }
    }

    /// <summary>
    /// Reports the end of the caller's battle, before which the losers' crystals fall as the authority tells it.
    /// </summary>
    /// <param name="results">As in "1,1,2,0*10".</param>
    protected void EndBattle(TestClient client, string results)
    {
        const string Fatal = "1^6^0^0^1^^0^1^0^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^";
        var room = Server.Get<Battles>().Find(client.Uid)!.Value.Room;
        var winner = BattleRoom.WinnerOf(results);
        foreach (var loser in room.Commanders.Where(commander => commander.Seat.Team != winner))
        {
            Server.Run(() => room.Relay(loser, Node.OfRequest(new List<object?>
            {
                new MessageMap
                {
                    ["cmd"] = (int)SyncCommand.AddStatus, ["syncType"] = (int)SyncType.SendToOtherAndRunLocal,
                    ["params"] = $"1*{loser.Camp.First(unit => unit.IsBoss).Bid}*{Fatal}",
                },
            }).Items));
        }
        client.Call("battle.logic_bridge.on_battlecomplete", new() { ["params"] = results });
    }

    /// <summary>A call whose work is done, and then finds no room on the disk when it is to be stored.</summary>
    /// <param name="work">What the route does.</param>
    protected void CallOnFullDisk(TestClient client, string route, Action<Call> work, MessageMap? data = null)
    {
        var router = Server.Get<Router>();
        router.Override(route, call =>
        {
            work(call);
            throw new IOException("No space left on device");
        });
        Assert.Equal(InWords(Refusal.DiskFull), client.Refused(route, data));
        router.Override(route, null);
    }

    private GameServer Start() => GameServer.Start(new ServerOptions
    {
        DataFolder = _folder.FullName, Time = Time, IsDriven = true, Seed = 1, Log = Logged.Enqueue, LogError = Faults.Enqueue,
        Channel = Channel,
        HeartbeatInterval = Timeout.InfiniteTimeSpan, // On a busy machine one would come before the awaited reply.
    });

    private void OpenSession(TestClient client, string uid)
    {
        client.Uid = uid;
        client.Token = Server.Run(() => Server.Get<Sessions>().Open(uid).Token);
        client.Call("main.logic_activity.recon");
    }
}

public sealed class TestTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2030, 3, 4, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}
