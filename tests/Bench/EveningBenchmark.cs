using Arvenhold.Client.Tests;
using Arvenhold.Game;

namespace Arvenhold.Bench;

/// <summary>
/// Goes round the tour again and again. Each round ends in the lobby, after a battle, so the rounds can be compared. The first
/// fills the caches: figures, their clips and their effects are kept from the first fight in which they are met.
/// </summary>
public sealed class EveningBenchmark : Benchmark
{
    private const int Rounds = 4, SecondsOfFight = 45, SecondsOfLooking = 3;

    private int _battles;

    public override string Summary => "More than an hour of play in one process, with every screen: what it leaves behind.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var world = GameWorld.Start(new Arguments("--seed", "1"), dataFolder: DataPath);
        var pilot = new Pilot();
        var tour = new GrandTour(pilot);
        SceneManager.Load(Startup.SceneName);
        tour.Begin();

        for (int round = 1; round <= Rounds; round++)
        {
            foreach (string stop in GrandTour.Stops.Append("training battle"))
                Visit(tour, stop, pilot);
            pilot.Wait(SecondsOfLooking);
            if (round is 1 or Rounds)
                TakeStock(round == 1 ? "first round" : "end");
        }
    }

    private void Visit(GrandTour tour, string stop, Pilot pilot)
    {
        tour.GoTo(stop);
        if (BattleFieldController.inst is { IsFighting: true, IsVideo: false, IsLive: false } field)
        {
            _battles++;
            BattlePlayerManager.inst.LetRobotPlayForViewer();
            World.Current.RunUntil(() => field.IsBattleCompleted, SecondsOfFight);
        }
        pilot.Wait(SecondsOfLooking);
        tour.GoHome(after: stop);
    }

    private void TakeStock(string when)
    {
        var components = SceneManager.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Component>(true));
        Report($"{when}, played", Clock.RealTime / 60, "min");
        Report($"{when}, battles", _battles, "");
        Report($"{when}, objects", SceneManager.Roots.Sum(CountOf), "");
        Report($"{when}, components", components.Count(), "");
        Report($"{when}, memory", LiveMegabytes(), "MB");

        static int CountOf(Transform branch) => 1 + branch.Children.Sum(CountOf);
    }
}
