/*
 * Checks where the layout components put their children, what makes them do so again, and how they
 * settle sizes together with text and SizeFitter. Each test builds a small tree through Show, runs
 * frames so that the layouts can work, and reads the rectangles back. The expected numbers rest on
 * the sizes in the templates, so a change to Cell or Box shifts them.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class LayoutTests : ScreenTest
{
    private const string Cell = """<object name="Cell" size="100,50" />""";

    /// <summary>
    /// Three cells of 100 by 50 share a box of 400. Spacing 10 and padding 5 give 5, 5+100+10=115
    /// and 225. Share leaves (400-2*20)/3=120 for each, so the starts lie 140 apart. In the grid of
    /// 150 wide cells only two columns fit, and the third cell wraps to 0,90. A ConstraintCount of
    /// 0 works as one column.
    /// </summary>
    [Theory]
    [InlineData("""<HorizontalLayout Spacing="10" Padding="5" />""", "5,5 115,5 225,5")]
    [InlineData("""<HorizontalLayout Align="BottomRight" />""", "100,350 200,350 300,350")]
    [InlineData("""<HorizontalLayout Share="true" Spacing="20" />""", "0,0 140,0 280,0")]
    [InlineData("""<VerticalLayout Align="Center" Reverse="true" />""", "150,225 150,175 150,125")]
    [InlineData("""<GridLayout CellSize="150,80" Spacing="10,10" />""", "0,0 160,0 0,90")]
    [InlineData("""<GridLayout Constraint="FixedColumnCount" ConstraintCount="0" Align="Top" />""", "150,0 150,100 150,200")]
    [InlineData("""<GridLayout Constraint="FixedRowCount" ConstraintCount="2" />""", "0,0 100,0 0,100")]
    [InlineData("""<GridLayout Constraint="FixedRowCount" ConstraintCount="2" StartAxis="Vertical" />""", "0,0 0,100 100,0")]
    public void Children_are_placed_from_the_top_left(string layout, string corners)
    {
        const string inactive = """<object name="Off" active="false" size="9,9" />""";
        Show($"""<object name="Box" size="400,400">{layout}{Cell}{inactive}{Cell}{Cell}</object>""");
        World.RunFrames();

        var box = Find("Box");
        // BoundsIn counts from the middle of the box with Y upward, so adding 200 and subtracting
        // from 200 turn it into distances from the top left corner.
        var found = box.Transform.Children.Where(child => child.SceneObject.Active)
            .Select(child => child.SceneObject.Rect!.BoundsIn(box.Transform))
            .Select(bounds => $"{bounds.Min.X + 200},{200 - bounds.Max.Y}");
        Assert.Equal(corners, string.Join(' ', found));
    }

    [Theory]
    [InlineData("nothing", false)]
    [InlineData("add", true)]
    [InlineData("switch", true)]
    [InlineData("reorder", true)]
    [InlineData("resize", true)]
    [InlineData("setting", true)]
    [InlineData("same setting", false)]
    [InlineData("off and on", true)]
    public void A_position_written_by_code_stays_until_something_changes(string change, bool isLaidOutAnew)
    {
        Show($"""<object name="Box" size="400,400"> <VerticalLayout />{Cell}{Cell}</object>""");
        World.RunFrames();
        var layout = Find<VerticalLayout>("Box");
        var (moved, other) = (layout.Transform.Children[0].SceneObject, layout.Transform.Children[1].SceneObject);
        // The layout has placed the child by now, and would never choose 777 in a box 400 wide, so
        // another X later proves that it was placed anew.
        moved.Rect!.AnchoredPosition = new Vector2(777);

        switch (change)
        {
            case "add": other.Copy(layout.Transform); break;
            case "switch": other.Active = false; break;
            case "reorder": other.Transform.SetAsFirstSibling(); break;
            case "resize": other.Rect!.Height++; break;
            case "setting": layout.Spacing = 1; break;
            // The template sets no Spacing and it is 0 already, so this write must not trigger a
            // new layout.
            case "same setting": layout.Spacing = 0; break;
            case "off and on": layout.Enabled = false;
            layout.Enabled = true; break;
        }
        World.RunFrames(2);

        Assert.Equal(isLaidOutAnew, moved.Rect.AnchoredPosition.X != 777);
    }

    [Fact]
    public void Nested_layouts_with_wrapped_text_settle_in_one_frame()
    {
        // Widths go inward, 300-2*10-2*5=270, and heights come back outward, the text plus
        // 2*10+2*5=30. A height above 60 proves that the words did wrap at that width.
        Show("""
            <object name="List" size="300,10"> <VerticalLayout Stretch="true" Padding="10" /> <SizeFitter Height="true" />
              <object name="Row"> <VerticalLayout Stretch="true" Padding="5" /> <SizeFitter Height="true" />
                <object name="Words">
                  <Text Value="Many words that need more than one line in here" /> <SizeFitter Height="true" />
                </object>
              </object>
            </object>
            """);

        World.RunFrames();

        var words = Find<Text>("Words");
        Assert.Equal(270, words.Rect.Width);
        Assert.True(words.PreferredHeight > 60);
        Assert.Equal(words.PreferredHeight + 30, Find("List").Rect!.Height);
    }
}
