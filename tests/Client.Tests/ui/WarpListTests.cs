/*
 * Tests a grid that shows a long list with a few recycled cells, three to a line, each 100 by 100,
 * in a view of 300 by 300. WordLayout writes a row's word into its cell, so a label tells which
 * row the cell holds. The tests fill the list, change or scroll it, let frames pass and compare
 * the labels in view with Rows. The cell template must be written before the list that names it is
 * shown.
 */
namespace Arvenhold.Client.Tests;

public class WarpListTests : CanvasTest
{
    private readonly WordLayout _layout;

    public WarpListTests()
    {
        WriteAsset("Test/Word.xml", """<object name="Word" size="100,100"><Text/></object>""");
        _layout = Show("""
            <object name="List" style="recycling-grid" size="300,300">
              <WordLayout/>
              <UIWarpContent goItemTemplate="Test/Word" maxPerLine="3" cellWidth="100" cellHeight="100" viewCount="4"/>
            </object>
            """).Get<WordLayout>()!;
    }

    private UIWarpContent List => _layout.warpContent!;

    private List<object> Rows => _layout.listItem;

    [Fact]
    public void Twelve_items_serve_ten_thousand_rows_wherever_the_view_jumps()
    {
        Fill(10_000);

        foreach (float position in (float[])[0.5f, 0, 0.25f, 1])
        {
            List.scrollRect.VerticalPosition = position;
            Pilot.Frames();
            AssertViewShowsItsRows();
        }
        // Twelve is viewCount 4 times maxPerLine 3, whatever the number of rows.
        Assert.Equal(12, List.content.Transform.Children.Count);
    }

    /// <summary>
    /// Sixty rows make twenty lines to scroll through, while two rows keep the list near empty,
    /// where it often has no row left or fits the view.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(2)]
    public void Every_cell_shows_its_row_after_any_mix_of_changes_and_scrolling(int count)
    {
        Fill(count);
        // The fixed seed makes a failing round happen again in the next run.
        var dice = new Random(7);

        for (int round = 0; round < 300; round++)
        {
            for (int burst = dice.Next(1, 4); burst > 0; burst--)
            {
                Change(dice, $"new {round}.{burst}");
                Pilot.Frames(dice.Next(3));
            }
            // Moved cells glide, and the check looks for labels at their resting places, so the
            // glides must end first.
            Pilot.Wait(0.8);
            AssertViewShowsItsRows();
        }
        Assert.InRange(List.content.Transform.Children.Count, 0, 15);
    }

    [Fact]
    public void After_a_removal_the_later_items_glide_one_cell_back()
    {
        Fill(20);
        var fifth = List.listItem[5];

        List.RemoveItemAt(Rows, 1);
        Pilot.Wait(0.25);

        // Row 5 becomes row 4 and glides from x 250 to x 150 in the same line; the range shows
        // that it is still on its way.
        Assert.Equal("04", fifth.SceneObject.Name);
        Assert.InRange(fifth.Transform.LocalPosition.X, 160, 240);
    }

    private void Change(Random dice, string word)
    {
        // On an empty list this gives 0, and the switch below then picks the insertion, which
        // alone needs no existing row.
        int index = dice.Next(Rows.Count);
        switch (Rows.Count == 0 ? 0 : dice.Next(7))
        {
            case 0: List.InsertItemAt(Rows, dice.Next(Rows.Count + 1), word); break;
            case 1: List.RemoveItemAt(Rows, index); break;
            case 2: List.ReplaceItem(Rows, index, word, dice.Next(Rows.Count)); break;
            // Here the list is changed first and the grid is told afterwards, while the calls
            // above let the grid change the list itself.
            case 3:
                Rows.Insert(index, word);
                List.AddItem(index);
                break;
            case 4:
                Rows.RemoveAt(index);
                List.DelItem(index);
                break;
            default: List.scrollRect.VerticalPosition = dice.NextSingle(); break;
        }
    }

    private void Fill(int count)
    {
        _layout.listItem = [.. Enumerable.Range(0, count).Select(index => $"row {index}")];
        _layout.Init(count);
        Pilot.Frames();
    }

    private void AssertViewShowsItsRows()
    {
        float top = List.content.AnchoredPosition.Y;
        var labels = List.content.SceneObject.GetAllInChildren<Text>();
        for (int index = (int)((top + 1) / 100) * 3; index < Rows.Count && index / 3 * 100 < top + 299; index++)
        {
            var cell = new Vector2(index % 3 * 100 + 50, index / 3 * -100 - 50);
            // Exactly one label must sit in the cell, so a gap and two cells on one spot both
            // fail.
            Assert.Equal(Rows[index], Assert.Single(labels, label => label.Transform.LocalPosition.XY.NearlyEquals(cell)).Value);
        }
        // No label, in view or not, may keep the word of a row that has been removed.
        Assert.All(labels, label => Assert.Contains(label.Value, Rows));
    }
}

public sealed class WordLayout : ZrBaseLayoutCtrl
{
    /// <summary>
    /// An index past the end switches the cell off and clears its word, so that a reused cell does
    /// not show an old one.
    /// </summary>
    public override void OnInitializeItem(SceneObject go, int dataIndex) =>
        (go.Active, go.Get<Text>()!.Value) = dataIndex < listItem.Count ? (true, (string)listItem[dataIndex]) : (false, "");
}
