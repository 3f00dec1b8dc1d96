using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class BattleExitBenchmark : Benchmark
{
    private const string Home = "BuildOut/Bench/Home";
    private const string Map = "Map_Bench";
    private const string Unit = """<object template="BuildOut/ArmyAnimator/auto/footman/footman" />""";

    public override string Summary => "What ten ways into a battle map and out again leave behind.";

    protected override void Run()
    {
        string units = string.Concat(Enumerable.Repeat(Unit, 60));
        Write($"Scenes/{Map}.xml", $"<object>{units}</object>");
        Write($"{Home}.xml", """<object style="night"><ZrBaseScene /></object>""");
        Assets.Mount(DataPath);
        GameScene.Open();
        Go(Home);

        for (int battle = 1; battle <= 10; battle++)
        {
            Go(Map);
            Go(Home);
            if (battle is not (2 or 10))
                continue;
            Report($"memory after {battle} battles", LiveMegabytes(), "MB");
            var components = SceneManager.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Component>(true));
            Report($"components after {battle} battles", components.Count(), "");
        }
    }

    private static void Go(string screen)
    {
        ZrSceneManager.inst.Forward(screen);
        World.Current.RunUntil(() => !ZrSceneManager.inst.isLoading);
        World.Current.RunSeconds(1);
    }

    private void Write(string path, string text)
    {
        string file = Path.Combine(DataPath, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
