/*
 * Checks a ring of items that come to rest in five slots and turn by one when dragged. Fill adds
 * one item per letter, the ring moves them for about a second, and Slots then reads the letters
 * back from left to right by position. RingItem shows by a capital that the ring has lit it.
 */
namespace Arvenhold.Client.Tests;

public class RingTests : CanvasTest
{
    private readonly ZrGridLayoutGroup _ring;

    public RingTests()
    {
        // AddChild takes a template loaded by path, so the item has to exist as an asset first.
        WriteAsset("Test/Item.xml", """<object name="Item" size="100,100"><RingItem/></object>""");
        _ring = Show("""<object name="Ring" size="700,100"><HitArea/><ZrGridLayoutGroup align="center"/></object>""")
            .Get<ZrGridLayoutGroup>()!;
    }

    /// <summary>What stands in the five slots: a dash for nothing, a capital for the item that is lit.</summary>
    private string Slots => string.Concat(Enumerable.Range(-2, 5).Select(slot =>
        _ring.SceneObject.GetAllInChildren<RingItem>()
            .SingleOrDefault(item => item.Transform.LocalPosition.XY.NearlyEquals(new Vector2(slot * 100, 0)))?.Letter ?? '-'));

    /// <summary>
    /// With slot 2 lit, the first row stands there and the last ones wrap round to its left:
    /// "deAbc". Without a lit slot, rows past the fifth are not seen. The fixed row, marked by a
    /// plus, takes slot 1 and the others flow around it.
    /// </summary>
    [Theory]
    [InlineData("", -1, -1, "-----")]
    [InlineData("ab", -1, -1, "-ab--")]
    [InlineData("abcde", 2, -1, "deAbc")]
    [InlineData("abcdefg", -1, -1, "abcde")]
    [InlineData("abc+d", -1, 1, "a+bcd")]
    public void Rows_come_to_rest_in_their_slots(string rows, int highlight, int fixedSlot, string expected)
    {
        _ring.HiligtIndex = highlight;
        _ring.FixedIndex = fixedSlot;
        Fill(rows);
        Pilot.Wait(1.1);

        Assert.Equal(expected, Slots);
    }

    [Fact]
    public void A_finished_drag_turns_the_ring_in_a_second_and_drags_meanwhile_are_lost()
    {
        _ring.HiligtIndex = 2;
        Fill("abcdefg");
        Pilot.Wait(1.1);

        // The ring stays put until the button is let go. The drag that follows falls into the turn
        // and is lost, or the ring would end one slot further on.
        Pull(Centre, new Vector2(30, 0), new Vector2(30, 0));
        Assert.Equal("deAbc", Slots);
        Pilot.SetButton(down: false);
        Pilot.Drag(Centre, Centre + new Vector2(50, 0));
        Pilot.Wait(0.7);
        // Shortly before the end the items are still between slots, so none is found in its place.
        // A moment later they have moved right by one, and g is lit.
        Assert.Equal("-----", Slots);
        Pilot.Wait(0.1);
        Assert.Equal(("cdGab", 'g'), (Slots, _ring.SelectedData));

        Pilot.Drag(Centre, Centre - new Vector2(50, 0));
        Pilot.Wait(1.1);
        Assert.Equal("deAbc", Slots);
    }

    [Fact]
    public void A_fixed_row_keeps_its_slot_free_but_its_pooled_object_moves_like_any_other()
    {
        _ring.FixedIndex = 2;
        Fill("+abcd");
        // This removes the fixed row itself. The others still leave slot 2 open, although nothing
        // stands there.
        _ring.RemoveChild(0);
        _ring.Reposition();
        Pilot.Wait(1.1);

        Assert.Equal("ab-cd", Slots);
    }

    /// <summary>
    /// Items find their places only through Reposition, which is therefore needed after adding and
    /// after removing.
    /// </summary>
    private void Fill(string rows)
    {
        foreach (char row in rows)
            _ring.AddChild(Assets.Load<Template>("Test/Item")!, row, isFixed: row == '+');
        _ring.Reposition();
    }
}

public sealed class RingItem : UIBaseItemCtrl
{
    private bool _isLit;

    public char Letter => _isLit ? char.ToUpperInvariant((char)Data!) : (char)Data!;

    public override void Hilighted() => _isLit = true;

    public override void DeHilighted() => _isLit = false;
}
