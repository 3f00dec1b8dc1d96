/*
 * Times whole frames of a page with 1,000 buttons in a grid, each button and its label making two
 * of the 2,000 elements. The same page is measured at rest, then while the grid shifts, then while
 * texts change, so the later figures show what movement and new text add. The frames before the
 * first measurement keep the cost of building the page out of it.
 */
namespace Arvenhold.Bench;

public sealed class InterfaceBenchmark : Benchmark
{
    private const int Frames = 600;

    public override string Summary => "Hit test, layout and draw list of 2,000 interface elements, without the graphics card.";

    protected override void Run()
    {
        var page = new SceneObject("Canvas").Add<Canvas>();
        var grid = new SceneObject("Grid", page.Transform).Add<GridLayout>();
        grid.Rect.FillParent();
        grid.CellSize = new Vector2(48, 40);
        var labels = Enumerable.Range(0, 1000).Select(_ => AddButton(grid.Transform)).ToArray();
        InputFeed.Current.MovePointer(new Vector2(10, 1070));
        for (int frame = 0; frame < Frames; frame++)
            RunFrame();

        Measure("2,000 elements at rest", Frames, RunFrame);
        Measure("2,000 elements moving", Frames, () =>
        {
            // The offset walks through 0 to 19 with the frame number, so the whole grid has moved
            // at each new frame.
            grid.Rect.AnchoredPosition = new Vector2(0, Clock.Frame % 20);
            RunFrame();
        });
        Measure("2,000 elements, 100 new texts a frame", Frames, () =>
        {
            // The word changes with the parity of the frame, so all 100 labels get a text that
            // differs from their last one.
            foreach (var label in labels.AsSpan(0, 100))
                label.Value = Clock.Frame % 2 == 0 ? "even" : "odd";
            RunFrame();
        });
    }

    private static Text AddButton(Transform parent)
    {
        var button = new SceneObject("Button", parent).Add<Button>();
        button.SceneObject.Add<Image>().Sprite = Assets.Load<Sprite>("BuildIn/Sprite/Controls/button");
        var label = new SceneObject("Label", button.Transform).Add<Text>();
        label.Rect.FillParent();
        label.Value = "128";
        return label;
    }

    private static void RunFrame()
    {
        World.Current.RunFrames();
        UIDrawList.Current.Build();
    }
}
