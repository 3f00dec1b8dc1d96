/*
 * Scrolls two long lists at a steady pace and times the frames, then counts the row and card
 * objects that exist. Scroll handles both lists alike, through their scroll views. The counts come
 * last, so that they take in what the scrolling made.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.Game.Gallery.Pages;

namespace Arvenhold.Bench;

public sealed class ListsBenchmark : Benchmark
{
    private const int Frames = 2000;

    public override string Summary => "Scrolling the two recycling lists with 10,000 rows each, draw list included.";

    protected override void Run()
    {
        var page = Assets.Load<Template>("Gallery/Lists/LongLists")!.Instantiate(GameScene.Open().defaultPanel.Transform);
        var (lines, cards) = LongListsPage.Fill(page);
        Scroll("rows of differing heights", lines.ScrollListRect);
        Scroll("grid of cards", cards.warpContent!.scrollRect);
        // Inactive rows count too, so the figure covers spare objects as well as those on show.
        Report("rows of differing heights, row objects", page.GetAllInChildren<SampleLineCtrl>(includeInactive: true).Count, "");
        Report("grid of cards, item objects", page.GetAllInChildren<SampleCardCtrl>(includeInactive: true).Count, "");
    }

    private void Scroll(string list, ScrollView view)
    {
        // An untimed run of the same length, 2,000 * 37 = 74,000 units, comes first.
        for (int frame = 0; frame < Frames; frame++)
            RunFrame(view, 37);

        Measure($"{list}, 37 units a frame", Frames, () => RunFrame(view, 37));
        for (int frame = 0; frame < 120; frame++)
            RunFrame(view, 0);
        // The steps of +0.25 and -0.25 cancel out, so the view stays where it is.
        Measure($"{list}, within one line", Frames, () => RunFrame(view, Clock.Frame % 2 == 0 ? 0.25f : -0.25f));
    }

    private static void RunFrame(ScrollView view, float step)
    {
        view.Content.AnchoredPosition += new Vector2(0, step);
        World.Current.RunFrames();
        UIDrawList.Current.Build();
    }
}
