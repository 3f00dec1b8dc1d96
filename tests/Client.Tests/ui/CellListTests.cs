/*
 * Checks a scrolling list that reserves a place for every row but fills only those near the view.
 * Init passes it one callback that fills a row and one that releases it, and both keep a set of
 * the rows now shown.
 */
namespace Arvenhold.Client.Tests;

public class CellListTests : CanvasTest
{
    private readonly ItemScrollCtrl _list;
    private readonly SortedSet<int> _shown = [];

    public CellListTests() => _list = Show("""
        <object name="List" style="cell-list" size="200,300">
          <object name="View"><object name="Content"><GridLayout cellSize="200,90" spacing="0,10"/></object></object>
        </object>
        """).Get<ItemScrollCtrl>()!;

    [Fact]
    public void It_begins_with_the_rows_in_view_and_a_cell_for_every_row()
    {
        Init(40);
        Init(30);

        Assert.Equal([0, 1, 2], _shown);
        // Thirty rows of 90 with 29 gaps of 10 make 2990.
        Assert.Equal((30, 2990), (_list.ItemContainer.Transform.Children.Count, _list.ScrollCtrl.Content.Height));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(500)]
    public void Wherever_it_jumps_the_rows_in_view_exist_and_few_others(int count)
    {
        Init(count);
        foreach (float position in (float[])[0.999f, 0.5f, 0, 1, 0.3f, 0.302f, 0.9f, 0])
        {
            _list.ScrollCtrl.VerticalPosition = position;
            Pilot.Frames();

            float top = _list.ScrollCtrl.Content.AnchoredPosition.Y;
            // A row covers 90 of its 100 pixels. With top at 50, rows 0 to 3 are in view.
            var inView = Enumerable.Range(0, count).Where(row => row * 100 < top + 300 && row * 100 + 90 > top);
            Assert.Subset(_shown, inView.ToHashSet());
            Assert.InRange(_shown.Count, 0, 6);
        }
    }

    private void Init(int count)
    {
        _shown.Clear();
        _list.Init(count, (cell, _, idx) =>
        {
            // Add and Remove return false on a repeat, so filling a row twice or releasing an
            // unfilled one fails.
            Assert.True(_shown.Add(idx));
            Assert.Equal(idx, cell.Transform.SiblingIndex);
            return cell;
        }, (_, idx) => Assert.True(_shown.Remove(idx)));
        Pilot.Frames();
    }
}
