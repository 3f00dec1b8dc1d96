/*
 * Plays the way to the lobby twice, each time in a world of its own. The first run follows the
 * steps of a new player and sums only the cost of the frames. The second, ReturnToLobby, relies on
 * the account left by the first, so their order must stay.
 */
using System.Diagnostics;
using Arvenhold.Game;

namespace Arvenhold.Bench;

public sealed class LoginBenchmark : Benchmark
{
    private const double FrameMilliseconds = 1000.0 / 60;

    public override string Summary => "From the start to the lobby with a remembered account, and the frames on the way.";

    protected override bool NeedsWorld => false;

    protected override bool BeginsCold => true;

    protected override void Run()
    {
        using (var world = Launch())
        {
            double work = 0;
            var pilot = new Pilot(() => work += RunClientFrame());
            new StepFile(pilot, TextWriter.Null, _ => { })
                .Play(Path.Combine(world.Options.AssetFolder, "../tests/steps/new-player.steps"));
            Report("a new player's road, without waits", work, "ms");
        }
        ReturnToLobby();
    }

    private World Launch()
    {
        var world = StartWorld();
        EmbeddedServer.Offer(new Arguments());
        // Reading the property starts the server, so that it is up before the first scene loads.
        _ = EmbeddedServer.Server;
        SceneManager.Load(Startup.SceneName);
        return world;
    }

    // On the wall clock at 60 frames a second, as a player would wait.
    private void ReturnToLobby()
    {
        var watch = Stopwatch.StartNew();
        using var world = Launch();
        double work = 0;
        var loginFrames = new List<double>();
        var barPositions = new HashSet<float>();
        while (ZrSceneManager.inst.CurScene is not MainScene)
        {
            // The step is the gap between the wall clock and the game's clock: at 2.000 s against
            // 1.984 s the frame advances by 16 ms.
            double frame = ClientCostOf(() => world.RunFrame(watch.Elapsed.TotalSeconds - Clock.RealTime)).Milliseconds;
            work += frame;
            if (ZrSceneManager.inst.CurScene is AutoLogonCtrl screen)
            {
                loginFrames.Add(frame);
                // A set keeps each value once, so a bar that stands still adds nothing and the
                // count shows how smoothly it moved.
                barPositions.Add(screen.LoadingSceneProgressBar.Value);
            }
            // A frame of 5 ms sleeps for about 11.7 ms more. One longer than 16.7 ms would give a
            // negative time, which Sleep rejects, hence the zero.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, FrameMilliseconds - frame)));
        }

        Report("start to lobby", watch.Elapsed.TotalMilliseconds, "ms");
        Report("start to lobby, the client's part", work, "ms");
        Report("frames of the automatic login", loginFrames.Count, "frames");
        Report("worst of those frames", loginFrames.Max(), "ms");
        Report("positions of the progress bar", barPositions.Count, "positions");
    }
}
