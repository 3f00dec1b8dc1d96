/*
 * Times a template's loading, the filling and clearing of a list, and frames under a steady stream
 * of effects. The first load of Row must stay ahead of the list, which uses the same template.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class PoolBenchmark : Benchmark
{
    private const string Row = "Gallery/Helpers/Row";

    public override string Summary => "Loading a template, a list of 100 rows, and 200 pooled effects a second.";

    protected override void Run()
    {
        ZrResources.InitHandler();

        // Another template first, so that the theme and the code's compilation are not counted.
        var list = LogicUtils.AddSceneObjectChild(null, "Gallery/Helpers/Page")!.Child("Rows/List/Content")!;
        Measure("template, first load", 1, () => Assets.Load<Template>(Row));
        Measure("template, second load", 1, () => Assets.Load<Template>(Row));
        Measure("100 rows added and cleared", 50, () =>
        {
            for (var i = 0; i < 100; i++)
                LogicUtils.AddChild<Button>(list, Row);
            LogicUtils.ClearAllOldContents(list.Transform, clearImmedatia: true);
        });

        new SceneObject().Add<SparkFountain>();
        // Ten untimed seconds let the fountain reach its steady state, so its start is not
        // counted.
        World.Current.RunSeconds(10);
        Measure("frame with 200 effects a second", 600, () => World.Current.RunFrames(1));
    }
}
