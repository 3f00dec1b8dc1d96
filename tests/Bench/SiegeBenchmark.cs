/*
 * Measures how long one player waits for answers over TCP while battles run and other clients keep
 * a local server busy. Run creates battles and sessions directly in the server, starts the load on
 * threads of its own, and then sends its calls one at a time over a single connection. Open, Send
 * and Read handle that connection; Ask uses the first two for the greedy clients, and Fight drives
 * the battles without a connection. The shared flag ends the load, and the threads are joined
 * before the server is disposed.
 */
using System.Diagnostics;
using System.Net.Sockets;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>Over real connections. Each greedy client asks as fast as it can, and comes again when it is cut off.</summary>
public sealed class SiegeBenchmark : Benchmark
{
    private const int Battles = 300, Calls = 500, BatchesPerSecond = 6;

    /// <summary>
    /// Written by Run and polled by the other threads; volatile makes them see the change, without
    /// which the joins might never return.
    /// </summary>
    private volatile bool _isOver;

    public override string Summary => "What a player waits while 300 battles run and greedy or hostile clients of each kind ask.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var server =
            GameServer.Start(new ServerOptions { DataFolder = DataPath, Seed = 1, LogError = Console.Error.WriteLine });
        // ToList opens the battles here; a lazy sequence would open them only when first
        // enumerated.
        var rooms = Enumerable.Range(0, Battles).Select(number => OpenBattle(server, $"Fighter {number}")).ToList();
        var player = Enter(server, "Ann");
        // One thread drives the battles, six search for friends as players with a session, and
        // three call without one: to register a new name each turn, to log on as Ann, and to ask
        // for an unknown route.
        List<Thread> others =
        [
            new(() => Fight(server, rooms)),
            .. Enumerable.Range(0, 6).Select(number => Enter(server, $"Greedy {number}"))
                .Select(greedy =>
                    new Thread(() => Ask(server, greedy, "main.logic_friend.on_searchFriend", _ => new() { ["name"] = "a" }))),
            new(() => Ask(server, default, "logon.logic_official_account.on_register", turn => Credentials($"new{turn}"))),
            new(() => Ask(server, default, "logon.logic_official_account.on_logon", _ => Credentials("Ann"))),
            new(() => Ask(server, default, "no.such.route", _ => [])),
        ];
        others.ForEach(thread => thread.Start());
        // Gives the load two seconds to build up before the first timed call.
        Thread.Sleep(2000);
        var waits = new List<double>();
        using (var stream = Open(server))
        {
            for (int i = 0; i < Calls; i++)
            {
                long start = Stopwatch.GetTimestamp();
                string sendId =
                    Send(stream, player, i % 2 == 0 ? "main.logic_player.on_getServerTime" : "main.logic_friend.on_getList",
                    new() { ["type"] = "friend" });
                // Other frames may arrive before the answer, which is recognised by its sendId. A
                // frame without text does not match, so reading goes on, and heartbeats are sent
                // back on the way.
                for (var frame = Read(stream); frame.Text?.Contains(sendId) != true; frame = Read(stream))
                {
                    if (frame.IsHeartbeat)
                        stream.Write(frame.ToBytes(BuildKeys.Current.Scramble));
                }
                waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }

        _isOver = true;
        others.ForEach(thread => thread.Join());
        waits.Sort();
        // With 500 sorted waits the median is at index 250 and the 99th percentile at 495, which
        // leaves four longer ones above it.
        Report("a call, median", waits[Calls / 2], "ms");
        Report("a call, 99th percentile", waits[Calls * 99 / 100], "ms");
        Report("a call, longest", waits[^1], "ms");
    }

    private static MessageMap Credentials(string name) => new() { ["username"] = name, ["password"] = "a-guess" };

    /// <summary>
    /// Creates the account and its session inside the server, so no logon call is needed; the name
    /// doubles as the uid.
    /// </summary>
    private static (string Uid, string Token) Enter(GameServer server, string name) => server.Run(() =>
    {
        server.Get<LocalServer.Players>().Create(name, "1", name, faceId: 1);
        return (name, server.Get<Sessions>().Open(name).Token);
    });

    /// <summary>
    /// The player must be entered first, as the seat looks it up by name and expects a result. The
    /// other seat goes to a robot, and the confirmation takes the room to the fighting phase.
    /// </summary>
    private static BattleRoom OpenBattle(GameServer server, string name)
    {
        Enter(server, name);
        return server.Run(() =>
        {
            var (rules, deck) = (server.Get<BattleContent>().Rules("1"), server.Get<RecommendedDecks>().All[0].Deck);
            var room = server.Get<Battles>().Open(BattlePlan.Duel(BattleMode.Train, "1", server.Get<Arenas>().All[0],
                Seat.Of(server.Get<LocalServer.Players>().FindByName(name)!, deck, rules),
                Seat.Of(server.Get<Robots>().Pick(RobotGrade.Fair), rules)));
            room.Confirm(room.Commanders[0], BattlePhase.Fighting);
            return room;
        });
    }

    /// <summary>
    /// NoDelay sends small frames at once. A blocked write fails after two seconds, which Ask
    /// relies on, and a missing answer fails after sixty instead of hanging the run. Disposing the
    /// returned stream closes the connection.
    /// </summary>
    private static NetworkStream Open(GameServer server) =>
        new TcpClient(
            Line.Host, server.MainLine.TcpPort) { NoDelay = true, SendTimeout = 2000, ReceiveTimeout = 60_000 }.GetStream();

    /// <summary>
    /// A default caller has null for uid and token, which are sent and signed as empty texts. The
    /// returned id is what the answer is matched by.
    /// </summary>
    private static string Send(NetworkStream stream, (string Uid, string Token) caller, string route, MessageMap data)
    {
        string sendId = Guid.NewGuid().ToString();
        stream.Write(new Frame(10, 11, MessageJson.Write(new MessageMap
        {
            ["language"] = "en", ["sendId"] = sendId, ["uid"] = caller.Uid
                ?? "", ["needBack"] = "1", ["rpcCmd"] = route, ["data"] = data,
            ["sign"] = RequestSign.Of(sendId, caller.Uid ?? "", caller.Token ?? ""),
        })).ToBytes(BuildKeys.Current.Scramble));
        return sendId;
    }

    private static Frame Read(NetworkStream stream)
    {
        byte[] bytes = new byte[Frame.MaxSize];
        stream.ReadExactly(bytes, 0, Frame.HeaderSize);
        // The length includes the header, so only the remainder is read next. ReadExactly waits
        // for all the bytes, however TCP splits them, and throws if the stream ends early.
        int length = Frame.ReadLength(bytes);
        stream.ReadExactly(bytes, Frame.HeaderSize, length - Frame.HeaderSize);
        return Frame.Read(bytes.AsSpan(0, length), BuildKeys.Current.Scramble);
    }

    /// <summary>Never reads an answer.</summary>
    private void Ask(GameServer server, (string Uid, string Token) caller, string route, Func<int, MessageMap> data)
    {
        // The turn is kept outside the connection's loop, so after a reconnection the registered
        // names go on counting instead of starting again at new0.
        for (int turn = 0; !_isOver;)
        {
            try
            {
                using var stream = Open(server);
                while (!_isOver)
                    Send(stream, caller, route, data(turn++));
            }
            catch (Exception failure) when (failure is IOException or SocketException)
            {
                // Cut off, or not read for two seconds.
            }
        }
    }

    private void Fight(GameServer server, List<BattleRoom> rooms)
    {
        // One idle command, parsed once and relayed again for each batch.
        var walk = Node.OfRequest(new List<object?>
        {
            new MessageMap { ["cmd"] = (int)SyncCommand.Idle, ["syncType"] = (int)SyncType.SendToOtherAndRunLocal,
                ["params"] = "1*0;0;0" },
        }).Items;
        var (clock, turns) = (Stopwatch.StartNew(), server.Get<CallTurns>());
        for (long batches = 0; !_isOver; batches++)
        {
            var room = rooms[(int)(batches % rooms.Count)];
            // The turn is held while the room relays and given back on disposal, so battle traffic
            // takes its place among the calls.
            using (turns.Take(isSlow: false).AsTask().Result)
                server.Run(() => room.Relay(room.Commanders[0], walk));
            // Holds the pace at 300 rooms times 6, or 1800 batches a second: after half a second
            // 900 are due, and a loop ahead of that sleeps. One that has fallen behind goes on
            // without a pause until it catches up.
            while (!_isOver && batches > clock.Elapsed.TotalSeconds * rooms.Count * BatchesPerSecond)
                Thread.Sleep(1);
        }
    }
}
