namespace Arvenhold.Bench;

public sealed class SceneBenchmark : Benchmark
{
    private const string Row =
        """<object name="Row" size="400,40"><Image /><object name="Label"><Text Value="A row" /></object></object>""";

    public override string Summary => "Making a template's instances, a resting frame, and what scene changes leave behind.";

    protected override void Run()
    {
        string rows = string.Concat(Enumerable.Repeat(Row, 50));
        Directory.CreateDirectory(Path.Combine(DataPath, "Scenes"));
        File.WriteAllText(Path.Combine(DataPath, "Rows.xml"), $"<object><Canvas />{rows}</object>");
        File.WriteAllText(Path.Combine(DataPath, "Scenes", "Rows.xml"), """<object><object template="Rows" /></object>""");
        Assets.Mount(DataPath);

        for (int time = 1; time <= 10; time++)
        {
            double taken = Milliseconds(() => Assets.Load<Template>("Rows")!.Instantiate());
            if (time is 1 or 10)
                Report($"template of 100 objects, instance {time}", taken, "ms");
        }

        World.Current.RunFrames(10);
        Measure("resting frame of 1,000 objects", 600, () => World.Current.RunFrames());

        for (int change = 1; change <= 10; change++)
        {
            SceneManager.Load("Rows");
            World.Current.RunFrames(2);
            if (change is not (2 or 10))
                continue;
            Report($"memory after {change} scene changes", LiveMegabytes(), "MB");
            Report($"objects after {change} scene changes", SceneObject.AllActive().Count(), "");
        }
    }
}
