/*
 * Checks a list of two columns that shows any number of rows with ten pooled items. The
 * constructor builds the list, notes in Heard each index that an item is bound to, and hands over
 * the pool. The tests then change the count or the scroll position and check which indexes were
 * bound again, or where the labels stand.
 */
namespace Arvenhold.Client.Tests;

public class PooledListTests : CanvasTest
{
    /// <summary>
    /// Two items to a line, for the three lines in view and two spare ones.
    /// </summary>
    private const int PoolSize = 2 * (3 + 2);

    private readonly UIWarpContent_V2 _list;

    public PooledListTests()
    {
        _list = Show("""
            <object name="List" style="pooled-list" size="200,300">
              <UIWarpContent_V2 maxPerLine="2" cellWidth="100" cellHeight="90" cellHeightSpace="10"
                                viewLinesCount="3" updateDetalCount="1"/>
            </object>
            """).Get<UIWarpContent_V2>()!;
        // Indexes outside the data arrive here too: -1 for an item without a row, and 3 to 9 when
        // there are only three rows. They are noted, but no text is written for them.
        _list.onInitializeItem = (item, index) =>
        {
            Heard.Add($"{index}");
            if (index >= 0 && index < _list.dataCount)
                item.Get<Text>()!.Value = $"row {index}";
        };
        _list.Init();
        _list.CreateTemplateForShow(
            [.. Enumerable.Range(0, PoolSize)
                .Select(_ => new SceneObject("Item", _list.content.Transform).Add<Text>().SceneObject)]);
        // Drops whatever the set-up has bound, so that a test hears only its own steps.
        Heard.Clear();
    }

    [Fact]
    public void A_scroll_by_one_line_fills_only_that_line()
    {
        _list.SetDataCount(100);
        // 100 rows make 50 lines, each 90 high with a space of 10.
        Assert.Equal(5000, _list.content.Height);
        ScrollTo(310);
        Heard.Clear();

        ScrollTo(410);
        AssertHeard("14 15");
        ScrollTo(310);
        AssertHeard("4 5");
        _list.SetDataCount(100);
        AssertHeard("");
    }

    [Fact]
    public void The_view_shows_its_rows_after_any_jump_and_any_change_of_count()
    {
        // The fixed seed makes each run the same. Counts below 12 include none at all and fewer
        // than the pool holds, and the clamping sends about half of the jumps exactly to an end.
        var dice = new Random(3);
        for (int round = 0; round < 200; round++)
        {
            if (round % 3 == 0)
                _list.SetDataCount(dice.Next(dice.Next(2) == 0 ? 12 : 200));
            else
                _list.scrollRect.VerticalPosition = Math.Clamp(dice.NextSingle() * 2 - 0.5f, 0, 1);
            Pilot.Wait(round % 3 == 0 ? 1 : 0.05);

            var labels = _list.content.SceneObject.GetAllInChildren<Text>();
            // Only active items are found here, so those beyond the data must be hidden.
            Assert.Equal(Math.Min(PoolSize, _list.dataCount), labels.Count);
            float top = _list.content.AnchoredPosition.Y;
            // Walks the rows that the view of 300 must show, with a pixel of slack at each edge.
            // At a top of 310 these are rows 6 to 13.
            for (int row = (int)((top + 1) / 100) * 2; row < _list.dataCount && row / 2 * 100 < top + 299; row++)
            {
                var cell = new Vector2(row % 2 * 100 + 50, row / 2 * -100 - 50);
                var label = Assert.Single(labels, label => Vector2.Distance(label.Transform.LocalPosition.XY, cell) < 0.1f);
                Assert.Equal(($"row {row}", $"{row:00}"), (label.Value, label.SceneObject.Name));
            }
        }
    }

    [Fact]
    public void Without_rows_every_item_is_unbound_and_hidden()
    {
        _list.SetDataCount(3);
        AssertHeard("0 1 2 3 4 5 6 7 8 9");

        // A negative count is treated as none: all ten items are bound to -1 and switched off.
        _list.SetDataCount(-4);

        Assert.Equal(Enumerable.Repeat("-1", PoolSize), Heard);
        Assert.All(_list.content.Transform.Children,
            item => Assert.Equal(("0-1", false), (item.SceneObject.Name, item.SceneObject.Active)));
    }

    [Theory]
    [InlineData(UIWarpContent_V2.OnUpdateValue.ValueZero, 0)]
    [InlineData(UIWarpContent_V2.OnUpdateValue.ValueOne, 1)]
    public void Only_the_chosen_end_asks_for_more(UIWarpContent_V2.OnUpdateValue end, float position)
    {
        _list.SetDataCount(100);
        // The list is moved away from its ends before the handler is set, so that only the three
        // stops below can call it.
        ScrollTo(500);
        var asked = new List<float>();
        _list.onUpdateValue = end;
        _list.onUpdateDataCount = () => asked.Add(_list.scrollRect.VerticalPosition);

        foreach (float stop in (float[])[0, 0.5f, 1])
        {
            _list.scrollRect.VerticalPosition = stop;
            Pilot.Frames();
        }

        Assert.Equal([position], asked);
    }

    private void ScrollTo(float top)
    {
        // The top is the number of pixels scrolled down. The list reacts in the frame after it.
        _list.content.AnchoredPosition = new Vector2(0, top);
        Pilot.Frames();
    }
}
