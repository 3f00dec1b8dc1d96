/*
 * Checks the size, side, lifetime and closing of the tip box that sizes itself to its text. The
 * constructor opens the scene, puts a target of 100 by 60 on its default panel and fetches one
 * box, which each test then shows. Expected sizes are worked out from the preferred sizes of the
 * texts, so they hold for whatever font is loaded.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class TipBoxTests : WorldTest
{
    private static readonly string LongText = string.Join(' ', Enumerable.Repeat("lantern", 30));

    private readonly Pilot _pilot = new();
    private readonly UIRect _target;
    private readonly AutoSizeTipBoxCtrl _box;
    private int _callbacks;

    public TipBoxTests()
    {
        _target = Instantiate("""<object name="Target" size="100,60"/>""", GameScene.Open().defaultPanel.Transform).Rect!;
        _box = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
    }

    [Fact]
    public void The_box_fits_its_text_and_its_title()
    {
        _box.Show(_target, "", "Short");
        Assert.Equal(new Vector2(_box.Desc.PreferredWidth + 40, _box.Desc.PreferredHeight + 31), _box.BGRect.Size);

        _box.Show(_target, "Title", LongText);
        Assert.Equal(500, _box.BGRect.Width);
        Assert.Equal(_box.Desc.PreferredHeight + _box.Title.PreferredHeight + 32, _box.BGRect.Height, 0.01f);

        _box.Show(_target, LongText[..60], "Short");
        // The title is now wider than the description, so it sets the width, with a margin of 41
        // instead of 40.
        Assert.Equal(_box.Title.PreferredWidth + 41, _box.BGRect.Width, 0.01f);

        _box.Show(_target, "", new string('9', 3000));
        Assert.Equal(1080, _box.BGRect.Height, 0.1f);
    }

    /// <summary>
    /// The wanted side is kept where the box fits. At x 800 the target ends at 850, which leaves
    /// 110 of the 960 to the edge, too little for a box 500 wide, so Right turns to the left. In
    /// the last row Top fails at the upper edge and the box goes to the right.
    /// </summary>
    [Theory]
    [InlineData(0, 0, PosType.Down, 0, -1)]
    [InlineData(0, 0, PosType.Middle, 0, 0)]
    [InlineData(800, 0, PosType.Right, -1, 0)]
    [InlineData(0, 480, PosType.Top, 0, -1)]
    [InlineData(0, -500, PosType.Down, 0, 1)]
    [InlineData(-880, 480, PosType.Top, 1, 0)]
    public void The_box_changes_sides_at_the_edges(int x, int y, PosType wanted, int sideX, int sideY)
    {
        _target.AnchoredPosition = new Vector2(x, y);

        _box.Show(_target, "", LongText, posAnchor: wanted);

        // Centres lie half the sum of both sizes apart: side (0, -1) puts the box below the target
        // by half its own height plus 30.
        var expected = new Vector2(x, y) + new Vector2(sideX, sideY) * (_box.BGRect.Size + _target.Size) / 2;
        // The centre may move only this far if the whole box is to stay on the 1920 by 1080
        // canvas.
        var room = (new Vector2(1920, 1080) - _box.BGRect.Size) / 2;
        Assert.InRange(Vector2.Distance(Vector2.Clamp(expected, -room, room), _box.Transform.LocalPosition.XY), 0, 0.1f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_box_goes_with_the_control_that_it_explains(bool isDestroyed)
    {
        _box.Show(_target, "", "Short");
        _pilot.Frames(2);
        // Two frames with a living target show that the box does not vanish by itself, so the
        // later loss is due to the target.
        Assert.False(_box.IsDestroyed);

        if (isDestroyed)
            _target.SceneObject.Destroy();
        else
            _target.SceneObject.Active = false;
        _pilot.Frames(2);

        Assert.True(_box.IsDestroyed);
    }

    [Theory]
    [InlineData(true, false, true, true, 1)]
    [InlineData(false, true, false, true, 0)]
    [InlineData(false, false, false, false, 0)]
    public void A_click_on_it_or_beside_it_closes_it_as_asked(
        bool canClick, bool selects, bool goneFirst, bool goneThen, int calls)
    {
        _box.ShowByInputPosition(Vector3.Zero, "", "Short", () => _callbacks++, canClick: canClick, useSelectable: selects);

        _pilot.Click(new Vector2(960, 540));
        // The field is never reassigned, so this can be true only because the type's own
        // comparison counts a destroyed box as null.
        Assert.Equal(goneFirst, _box == null);
        _pilot.Click(new Vector2(10, 10));
        Assert.Equal((goneThen, calls), (_box == null, _callbacks));
    }
}
