/*
 * Estimates how often a fairly drafted deck beats the draft's robots after 0, 3 and 9 wins. Run
 * counts the victories among thirty calls of IsWon, each of which plays one battle in a new world.
 * The seeds are 1 to 30 at each step, so the three figures differ by the wins and not by the
 * choice of seeds.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class DraftRobotsBenchmark : Benchmark
{
    private const int Battles = 30;

    public override string Name => "draft-robots";

    public override string Summary => "How often a fairly drafted and played deck beats the draft's robots as its wins grow.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        foreach (int wins in (int[])[0, 3, 9])
        {
            int won = Enumerable.Range(1, Battles).Count(seed => IsWon(wins, seed));
            // 18 victories of 30 give 60 %. The 100.0 keeps the division from dropping its
            // fraction.
            Report($"won after {wins} wins", 100.0 * won / Battles, "%");
        }
    }

    private bool IsWon(int wins, int seed)
    {
        // Disposed of at the end of each battle, since a process holds one world at a time.
        using var world = new World(new WorldOptions { DataFolder = DataPath, Assemblies = GameWorld.Assemblies, Seed = seed });
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        BattleSetting.NeedShowEffect = false;
        BattleSetting.NeedShowTips = false;

        var server = DemoPlayer.Server;
        var robot = server.Get<Robots>().Pick(server.Get<DraftRules>().GradeAt(wins));
        // Only the robot's deck is exchanged, for one drafted at its own grade; its other
        // properties stay as picked.
        return RobotBattle.Fight(Drafted(RobotGrade.Fair), robot with { Deck = Drafted(robot.Grade) }, server, pilot).IsWon;

        Deck Drafted(RobotGrade grade) => server.Run(() => server.Get<DraftBattles>().DraftFor(grade));
    }
}
