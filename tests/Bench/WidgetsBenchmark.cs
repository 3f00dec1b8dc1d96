/*
 * Measures three demanding widgets on the default panel of the game scene: a long pooled list,
 * bursts of comments flying over the screen, and names with animated text. Run hands the panel to
 * one measurement after another and clears it in between. Frames are run by RunFrame, which also
 * builds the draw list.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.Game.Gallery.Pages;

namespace Arvenhold.Bench;

public sealed class WidgetsBenchmark : Benchmark
{
    public override string Summary => "A list of 5,000 cells, bursts of 500 comments and 50 animated names, draw list included.";

    protected override void Run()
    {
        var panel = GameScene.Open().defaultPanel;
        foreach (var measure in (Action<SceneObject>[])[Cells, Comments, Names])
        {
            measure(panel);
            // Destroyed at once, so that neither the old widgets nor their removal burden the next
            // measurement.
            panel.Transform.DestroyAllChildren(immediate: true);
        }
    }

    private static void RunFrame()
    {
        World.Current.RunFrames();
        UIDrawList.Current.Build();
    }

    private void Cells(SceneObject panel)
    {
        var list = Assets.Load<Template>("Gallery/Lists/PooledLists")!.Instantiate(panel.Transform)
            .GetInChildren<ItemScrollCtrl>()!;
        Measure("5,000 cells, Init", 1, () => PooledListsPage.FillPlaces(list));
        Measure("5,000 cells, first frame", 1, RunFrame);
        Measure("5,000 cells, a jump from end to end", 200, () =>
        {
            // The frame number alternates between even and odd, so the position jumps between 0
            // and 1 and the visible rows must be filled anew in each frame.
            list.ScrollCtrl.VerticalPosition = Clock.Frame % 2;
            RunFrame();
        });
        // Inactive ones included, this shows how many text objects stand for the 5,000 cells.
        Report("5,000 cells, row objects", list.SceneObject.GetAllInChildren<Text>(includeInactive: true).Count, "");
    }

    private void Comments(SceneObject panel)
    {
        var layer = BulletScreenCtrl.GetBulletScreen(panel);
        layer.Init("COMMENTS", null);
        // Packed once and outside the measurement, so that only receiving it is timed. Both bursts
        // use the same data, and the second meets the rows that the first has left.
        var push = ZlibCompress.CompressString(
            MessageJson.Write(Enumerable.Range(0, 500).Select(n => $"Well fought, {n}!").ToList<object?>()));
        foreach (string burst in (string[])["first", "second"])
        {
            Measure($"{burst} 500 comments, the push", 1, () => layer.OnReciveBulletScreen(push));
            // 1,260 frames, which is 21 seconds at 60 frames a second.
            Measure($"{burst} 500 comments, a frame", 21 * 60, RunFrame);
            Report($"{burst} 500 comments, rows", layer.BulletScreenHideParent.Transform.Children.Count, "");
        }
    }

    private void Names(SceneObject panel)
    {
        for (int index = 0; index < 50; index++)
        {
            var name = new SceneObject("Name", panel.Transform).Add<Text>();
            name.Value = "Odo the Stargazer";
            name.Wrap = false;
            // Even indexes get effect 1 and odd ones effect 2, so both are measured half and half.
            TextEffectSetParamCtrl.SetEffect(index % 2 + 1, name.SceneObject.Add<MagicText>(), name);
        }
        // These 600 frames are not measured, so the start of the effects stays out of the mean.
        for (int frame = 0; frame < 600; frame++)
            RunFrame();
        Measure("50 animated names, a frame", 600, RunFrame);
    }
}
