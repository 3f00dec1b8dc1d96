using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>As a player sees it: with its picture, and on from the lobby.</summary>
public sealed class BattleEntryBenchmark : Benchmark
{
    public override string Name => "battle-entry";

    public override string Summary =>
        "From a found match to the opening hand, off screen at 1280 x 720: its length and its longest frames.";

    protected override bool NeedsWorld => false;

    protected override void Run() => PlayOffScreen(() => RunPacedFrame(), pilot =>
    {
        DemoPlayer.LogIn(pilot);
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        pilot.Wait(3);
        Enter();
    });

    // A frame lasts as long as its work, and no less than it would in a window.
    private void Enter()
    {
        new Sparring { Robot = RobotGrade.Fair, Theirs = [401, 402, 403, 404, 405, 406] }.Open(DemoPlayer.Server);
        var frames = new List<double>();
        while (BattleFieldController.inst?.haveAllEnter != true || MatchScene.inst != null)
            frames.Add(RunPacedFrame());

        double shortest = World.Current.FrameLength * 1000;
        Report("match found to opening hand", frames.Sum(frame => Math.Max(frame, shortest)) / 1000, "s");
        Report("longest frame", frames.Max(), "ms");
        Report("frames over 50 ms", frames.Count(frame => frame > 50), "frames");
    }
}
