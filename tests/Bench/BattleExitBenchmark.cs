/*
 * Goes from the lobby into a battle and back ten times in one world, to time the way in and see
 * what stays behind. In each round Enter opens a match and runs frames until the field is ready;
 * FightAndLeave then lets a robot play, forces a victory and returns to the lobby. The next Enter
 * relies on that return being complete.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class BattleExitBenchmark : Benchmark
{
    private const double SecondsOfFight = 60;
    private const int MostPages = 10;

    public override string Summary => "The way from a found match to the field, and what ten battles leave behind.";

    protected override void Run()
    {
        var pilot = new Pilot();
        GameScene.Open(ZrLanguage.Language.en, pilot);
        DemoPlayer.LogIn(pilot);
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        pilot.Wait(1);

        for (int battle = 1; battle <= 10; battle++)
        {
            Enter(battle);
            FightAndLeave(pilot);
            // The second battle is the baseline, when what loads only once is mostly there; what
            // the tenth adds was left by the eight between.
            if (battle is not (2 or 10))
                continue;
            Report($"memory after {battle} battles", LiveMegabytes(), "MB");
            var components = SceneManager.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Component>(true));
            Report($"components after {battle} battles", components.Count(), "");
        }
    }

    private static void FightAndLeave(Pilot pilot)
    {
        pilot.Until("the fight", () => BattleFieldController.inst!.IsFighting);
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        pilot.Wait(SecondsOfFight);
        Sparring.Win(DemoPlayer.Server);
        pilot.WaitFor("Spoils");

        // A first victory brings an achievement, which is read before the way back is open.
        for (int page = 0; page < MostPages && BattleFieldController.inst != null; page++)
        {
            // One press may close no more than a page, so Escape is repeated with a second
            // between, until the field is gone or ten presses are spent.
            pilot.Press(KeyCode.Escape);
            pilot.Wait(1);
        }
        pilot.Until("the lobby", () => BattleFieldController.inst == null && !ZrSceneManager.inst.isLoading);
        pilot.Wait(2);
    }

    // A frame lasts as long as its work, and no less than it would in a window.
    private void Enter(int battle)
    {
        var world = World.Current;
        new Sparring { Robot = RobotGrade.Fair, Theirs = [401, 402, 403, 404, 405, 406] }.Open(DemoPlayer.Server);
        double total = 0, worst = 0;
        // Without a field haveAllEnter is null, which differs from true as well, so the loop also
        // runs on before the field exists.
        while (BattleFieldController.inst?.haveAllEnter != true || MatchScene.inst != null)
        {
            // Without a window a frame waits for the loads that a window would leave to the background.
            bool waitsForLoads = ZrResources.loadingResourcesCount > 0;
            // The loads are looked at before the frame runs, since the frame itself may finish
            // them.
            double taken = Milliseconds(() => world.RunFrames());
            // With frames of 20 ms, one that took 4 ms counts as 20 and one that took 35 as 35.
            // Frames that wait for loads count here too, though not in the worst.
            total += Math.Max(taken, world.FrameLength * 1000);
            worst = waitsForLoads ? worst : Math.Max(worst, taken);
        }

        if (battle > 2)
            return;
        Report($"battle {battle}, match found to field", total, "ms");
        Report($"battle {battle}, longest frame beside the loads", worst, "ms");
    }
}
