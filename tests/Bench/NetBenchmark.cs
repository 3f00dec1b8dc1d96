/*
 * Measures the embedded server and what its messages cost the client. One route serves for all
 * calls: Answer sets what the server returns there, so it must run before the measurement that
 * relies on it. MeasureWarm times the work of sending or a full round trip, while MeasureHandling
 * picks out the frame in which a message arrives.
 */
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class NetBenchmark : Benchmark
{
    private const string Route = "main.logic_bench.on_answer";

    public override string Summary => "Starting the local server, a round trip, and what a message costs the main thread.";

    protected override void Run()
    {
        Log.Enabled = false;
        // Must be the first to read the property, as that reading starts the server; afterwards
        // there would be nothing left to time.
        Report("starting the server", Milliseconds(() => _ = EmbeddedServer.Server), "ms");
        Report("connecting", Milliseconds(Connect), "ms");

        Answer(new MessageMap());
        MeasureWarm("round trip, the client's part", 2000, RoundTrip);

        Answer(Enumerable.Range(0, 600).Select(Card).ToList());
        MeasureHandling("reply of 600 cards, 330,000 characters", 100,
            done => RpcClient.inst.Rpc(Route, null, _ => done(), null));

        var batch = Enumerable.Range(0, 10).Select(i => $"12*{i}*10.5;0;-42.25*7^3^a^b^-1.5^").ToList();
        var commands = new MessageMap { ["cmds"] = batch };
        Answer(null);
        MeasureWarm("sending a battle relay", 2000, () => RpcClient.inst.RpcWithoutBack(Route, commands));
        // An answered call between the two measurements runs frames until its reply is there,
        // which gives the sends before it time to finish.
        RoundTrip();
        MeasureHandling("receiving a battle relay", 200, done =>
        {
            RpcClient.inst.On("BROADCAST_BRIDGE", _ => done());
            EmbeddedServer.Server.Get<Connections>().PushToAll("BROADCAST_BRIDGE", commands);
        });
    }

    private static void Connect()
    {
        RpcClient.inst.Init([EmbeddedServer.Server.Address], "1.0", "en", 1, null, null, null, null);
        // The connection is made over several frames, so the world has to run until the client
        // reports it ready.
        World.Current.RunUntil(() => RpcClient.inst.IsInitSuccuss);
    }

    private static void Answer(object? data) => EmbeddedServer.Server.Get<Router>().Override(Route, _ => data);

    /// <summary>
    /// Thirty attributes with values below 1,000: for card 40, attribute_29 is 1160 % 1000 = 160.
    /// </summary>
    private static MessageMap Card(int id) =>
        new(Enumerable.Range(0, 30).Select(i => KeyValuePair.Create<string, object?>($"attribute_{i}", id * i % 1000)));

    private static void RoundTrip()
    {
        bool isDone = false;
        RpcClient.inst.Rpc(Route, null, _ => isDone = true, null);
        // Frames of zero length bring in the reply without moving the game's time on.
        while (!isDone)
            World.Current.RunFrame(0);
    }

    private void MeasureWarm(string what, int times, Action work)
    {
        for (int i = 0; i < times; i++)
            work();
        MeasureClient(what, times, work);
    }

    /// <summary>Counts only the frame in which the message is handled.</summary>
    private void MeasureHandling(string what, int times, Action<Action> cause)
    {
        var frames = new List<Cost>();
        for (int i = 0; i < times; i++)
        {
            bool isDone = false;
            cause(() => isDone = true);
            while (!isDone)
            {
                // Gives the other threads a moment to receive the message, so that waiting for it
                // does not become a long run of empty frames.
                Thread.Sleep(1);
                var cost = ClientCostOf(() => World.Current.RunFrame(0));
                // Frames before the arrival are dropped. Each round thus adds one entry, provided
                // that cause does not call done at once, and the median below relies on having as
                // many entries as rounds.
                if (isDone)
                    frames.Add(cost);
            }
        }
        Report($"{what}, median", frames.Select(frame => frame.Milliseconds).Order().ElementAt(times / 2), "ms");
        Report($"{what}, allocated", frames.Average(frame => frame.Bytes), "bytes");
    }
}
