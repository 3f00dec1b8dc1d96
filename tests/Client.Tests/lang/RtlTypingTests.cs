/*
 * Checks right-to-left text in input fields and labels by what is painted and where the caret
 * stands. The constructor builds one screen with a field and a label of equal size; the tests type
 * through InputFeed or set values directly, and Ink reads the painted glyphs back as sorted
 * positions. Because Ink covers the whole first draw list, a test that compares two texts must
 * show them one after the other.
 */
namespace Arvenhold.Client.Tests.Lang;

public sealed class RtlTypingTests : WorldTest
{
    private const string Salaam = "\u0633\u0644\u0627\u0645";

    private readonly InputField _field;

    public RtlTypingTests()
    {
        _field = Instantiate("""
            <object name="Screen">
              <Canvas />
              <object name="Name" size="400,200"> <InputField Label="@Label" /> <object name="Label"> <Text /> </object> </object>
              <object name="Prepared" size="400,200"> <Text Align="Right" /> </object>
            </object>
            """).GetInChildren<InputField>()!;
    }

    private static InputFeed Feed => InputFeed.Current;

    [Theory]
    [InlineData(Salaam)]
    [InlineData(Salaam + " (Odo) 12 \u0628\u200C\u0628 {0} 😀")]
    [InlineData(Salaam + "\n\u0628\u0628")]
    public void A_field_draws_what_was_typed_as_a_label_draws_the_prepared_string(string typed)
    {
        var prepared = SceneObject.Find("Prepared")!.Get<Text>()!;
        _field.MultiLine = true;
        _field.Value = typed;
        var inField = Ink();

        // The field is emptied before the label is filled, or both texts would be in the second
        // reading. The label gets a string already shaped, with the mark in front that says so.
        _field.Value = "";
        prepared.Value = Text.PreparedMark + RtlShaper.Shape(typed);

        Assert.NotEmpty(inField);
        Assert.Equal(Ink(), inField);
    }

    [Fact]
    public void A_label_shortens_a_Persian_line_at_its_left()
    {
        var label = SceneObject.Find("Prepared")!.Get<Text>()!;
        label.Wrap = false;
        label.Value = "\u06F1\u06F2 " + string.Join(' ', Enumerable.Repeat(Salaam, 30));
        // Ink is sorted by X, so its last nine glyphs are the rightmost ones, which in a Persian
        // line are its beginning. They must stay in place when the ellipsis cuts the other end.
        var beginning = Ink()[^9..];

        label.Ellipsis = true;

        Assert.False(label.Overflows);
        Assert.Equal(beginning, Ink()[^9..]);
    }

    [Fact]
    public void The_caret_moves_to_the_left_and_arrows_and_clicks_go_where_they_point()
    {
        var box = _field.Rect.ScreenBounds();
        Feed.Click(box.Center);
        Feed.Type(Salaam);
        World.RunSeconds(1);
        // The box is 400 wide, so a caret 30 to 70 from its right edge has moved left by the width
        // of the word.
        Assert.InRange(Feed.TextArea.X, box.Max.X - 70, box.Max.X - 30);

        // Right goes back over the last letter, so beh lands before the final meem. The click at
        // the right edge then puts the caret before the first letter, and dal becomes the first of
        // the value.
        Feed.Tap(KeyCode.Right);
        Feed.Type("\u0628");
        Feed.Click(box.Center with { X = box.Max.X - 1 });
        Feed.Type("\u062F");
        World.RunFrames();

        Assert.Equal("\u062F\u0633\u0644\u0627\u0628\u0645", _field.Value);
    }

    [Theory]
    [InlineData(ZrLanguage.Language.ar, 1)]
    [InlineData(ZrLanguage.Language.en, 0)]
    public void An_empty_field_awaits_the_languages_own_letters(ZrLanguage.Language language, float side)
    {
        ZrLanguage.language = language;
        var box = _field.Rect.ScreenBounds();

        Feed.Click(box.Center);
        World.RunFrames();

        // Side 1 gives the right edge of the box and side 0 the left one, with 5 units allowed for
        // the margin.
        Assert.Equal(box.Min.X + side * box.Size.X, Feed.TextArea.X, 5f);
    }

    /// <summary>Which painted glyph is drawn where.</summary>
    private static List<(float X, float Y, Vector2 Glyph)> Ink() =>
    [
        .. UIDrawList.Current.Build()[0].Vertices.ToArray().Chunk(4)
            .Where(quad => quad[0].Position.X < quad[2].Position.X)
            .Select(quad => (X: MathF.Round(quad[0].Position.X), Y: MathF.Round(quad[0].Position.Y), quad[0].UV))
            .OrderBy(ink => (ink.X, ink.Y)),
    ];
}
