/*
 * Writes a small template and a scene that uses it into the data folder, mounts that folder, and
 * measures instancing, repeated scene changes, a search without a result and the resting lobby.
 * The instances come first, while the template is still unread. The lobby's own figures are taken
 * after ten rounds of scene changes.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class SceneBenchmark : Benchmark
{
    private const string Row =
        """<object name="Row" size="400,40"><Image /><object name="Label"><Text Value="A row" /></object></object>""";

    private readonly Pilot _pilot = new();

    public override string Summary => "Making a template's instances, the resting lobby, and what scene changes leave behind.";

    protected override void Run()
    {
        // Each row is two objects, itself and its label, so 50 rows give the 100 objects of the
        // report; the root comes on top.
        string rows = string.Concat(Enumerable.Repeat(Row, 50));
        Directory.CreateDirectory(Path.Combine(DataPath, "Scenes"));
        File.WriteAllText(Path.Combine(DataPath, "Rows.xml"), $"<object><Canvas />{rows}</object>");
        File.WriteAllText(Path.Combine(DataPath, "Scenes", "Rows.xml"), """<object><object template="Rows" /></object>""");
        Assets.Mount(DataPath);
        MeasureInstances();

        GameScene.Open();
        DemoPlayer.LogIn(_pilot);
        MeasureSceneChanges();
        Measure("looking in vain for a marked object", 1000, () => ZrObjectFinder.FindMarkObject("Nobody"));
        Measure("frame of the resting lobby", 600, () =>
        {
            World.Current.RunFrames();
            UIDrawList.Current.Build();
        });
    }

    /// <summary>
    /// Counts the node and its descendants: a leaf gives 1, a row with its label 2.
    /// </summary>
    private static int Count(Transform tree) => 1 + tree.Children.Sum(Count);

    private void MeasureInstances()
    {
        for (int time = 1; time <= 10; time++)
        {
            double taken = Milliseconds(() => Assets.Load<Template>("Rows")!.Instantiate());
            // The first instance also bears the reading of the file, while the tenth shows the
            // cost once that is done.
            if (time is 1 or 10)
                Report($"template of 100 objects, instance {time}", taken, "ms");
        }
    }

    // Each round leaves the game scene and comes back to a new lobby, as a battle does.
    private void MeasureSceneChanges()
    {
        for (int round = 1; round <= 10; round++)
        {
            foreach (string scene in (string[])["Rows", ZrSceneManager.GameScene])
            {
                SceneManager.Load(scene);
                _pilot.Frames(2);
            }
            ZrSceneManager.inst.Forward(Scenes.MainScene, null);
            _pilot.Wait(4);
            UIDrawList.Current.Build();
            // Round 2 is the baseline, when things made only once already exist; the growth up to
            // round 10 is what eight further rounds left.
            if (round is not (2 or 10))
                continue;
            Report($"memory after {round} scene changes", LiveMegabytes(), "MB");
            Report($"objects after {round} scene changes", SceneManager.Roots.Sum(Count), "objects");
        }
    }
}
