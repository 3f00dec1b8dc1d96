/*
 * Logs in, enters the lobby, turns its pages and enters again, and reports the cost of the frames
 * on the way. RunFrame runs for each frame and adds to two shared fields: the sum of work and the
 * longest frame. Each is set to zero just before the stretch it is reported for.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class LobbyBenchmark : Benchmark
{
    private double _longestFrame, _work;

    public override string Summary =>
        "From login to a usable lobby, and the longest frames of its changes, with the loading of pictures.";

    protected override bool NeedsWorld => false;

    // The window is tiny, so that loading counts and the filling of pixels hardly does.
    protected override void Run() => PlayOffScreen(RunFrame, Play, new Resolution(160, 90));

    private void Play(Pilot pilot)
    {
        DemoPlayer.LogIn(pilot);

        double begun = Clock.RealTime;
        _work = 0;
        Enter(pilot, MainScene.FromLogOn);
        // Work adds up the cost of the frames alone, while the next figure is the time that
        // passed, waits between frames included.
        Report("login to usable lobby, work", _work, "ms");
        Report("login to usable lobby, as played", Clock.RealTime - begun, "s");

        pilot.Wait(2);
        ReportLongestFrame("first turn to a page", () => Turn(pilot, 2));
        ReportLongestFrame("later page changes", () => Turn(pilot, 10));
        ReportLongestFrame("entering again", () => Enter(pilot, null));
    }

    private static void Enter(Pilot pilot, string? parameter)
    {
        ZrSceneManager.inst.Forward(Scenes.MainScene, parameter);
        // The lobby counts as usable only when loading is over and the panel that blocks input has
        // gone.
        pilot.Until("the lobby", () => !ZrSceneManager.inst.isLoading && !App.inst.defaultGuideIngoreBgPanel.Active);
    }

    private static void Turn(Pilot pilot, int times)
    {
        for (int i = 0; i < times; i++)
        {
            MainScene.GetInstance()!.ClickNext();
            // This wait lies inside the measurement, so frames that load pictures after the click
            // count too; ten turns take 15 seconds.
            pilot.Wait(1.5);
        }
    }

    private void ReportLongestFrame(string what, Action play)
    {
        _longestFrame = 0;
        play();
        Report($"{what}, longest frame", _longestFrame, "ms");
    }

    private void RunFrame()
    {
        double frame = RunPacedFrame();
        _longestFrame = Math.Max(_longestFrame, frame);
        _work += frame;
    }
}
