/*
 * Checks text from its markup to its vertices: measuring, tags, line breaking, fitting, and how
 * the glyphs are drawn. The tests change one label of 200 by 36 and then read its measures, its
 * arranged lines through LinesOf, or its vertices through Drawn. They run no frames, so a change
 * must show in the very next read. Most numbers follow from a line height of 34, of which the
 * label holds one.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class TextTests : ScreenTest
{
    private readonly Text _label;

    public TextTests()
    {
        Show("""<object name="Label" size="200,36"> <Text /> </object>""");
        _label = Find<Text>("Label");
    }

    /// <summary>
    /// Builds the draw list anew at each read and copies the vertices, so keep the result in a
    /// variable to compare states. Four vertices in a row belong to one character.
    /// </summary>
    private static UIVertex[] Drawn => UIDrawList.Current.Build()[0].Vertices.ToArray();

    [Fact]
    public void Preferred_sizes_are_right_in_the_line_after_the_change()
    {
        _label.Value = "Gold";
        var (width, height) = (_label.PreferredWidth, _label.PreferredHeight);
        Assert.InRange(width, 45, 75);
        Assert.Equal(34, height);

        _label.Value = "Gold Gold Gold Gold Gold";
        // Five words of at least 45 are wider than the 200 of the label, so they take two lines,
        // 2*34=68. PreferredWidth ignores that wrapping, and once the label is that wide, one line
        // is enough.
        Assert.True(_label.PreferredWidth > 5 * width);
        Assert.Equal(68, _label.PreferredHeight);

        _label.Rect.Width = _label.PreferredWidth;
        Assert.Equal(34, _label.PreferredHeight);
    }

    /// <summary>
    /// A tag that cannot be read, such as a colour of two digits, stays as text, and here so do the
    /// tags around it. Closing tags that cross or have no opening vanish, and an opening tag needs
    /// no closing one.
    /// </summary>
    [Theory]
    [InlineData("<b>a</b><size=25>b</size><color=#FF000080>c</color><color=red>d</color>", "abcd")]
    [InlineData("1 < 2 <3 > 0", "1 < 2 <3 > 0")]
    [InlineData("<<b>a</b>>", "<a>")]
    [InlineData("<color=#12>a<i>b</i><size=x>", "<color=#12>a<i>b</i><size=x>")]
    [InlineData("<b><color=red>a</b></color>b</size>", "ab")]
    [InlineData("<b>open", "open")]
    public void Tags_are_read_and_everything_else_is_text(string written, string seen) =>
        Assert.Equal(seen, RichText.Plain(written));

    [Fact]
    public void Tags_colour_their_own_letters_unless_they_are_switched_off()
    {
        _label.Value = "a<color=#FF0000>b</color>c";
        _label.Alpha = 0.5f;
        // White has a green part of 1 and red has 0, so only the middle letter is coloured. Alpha
        // applies to tagged letters too.
        Assert.Equal([1, 0, 1], Drawn.Chunk(4).Select(quad => quad[0].Color.G));
        Assert.All(Drawn, vertex => Assert.Equal(0.5f, vertex.Color.A));

        _label.Tags = false;
        // With tags off, all 26 characters of the value are drawn, which makes 104 vertices.
        Assert.Equal(_label.Value.Length * 4, Drawn.Length);
    }

    /// <summary>
    /// A space at a break stays on the upper line and needs no room, and a written line break
    /// belongs to neither line. A number keeps a single letter after it, but not a longer word.
    /// Closing marks do not begin a line and opening brackets do not end one. A last line of one
    /// character is avoided: "一二三四。" could break after 三, but 三 goes down as well.
    /// </summary>
    [Theory]
    [InlineData("aaa bbb ccc", "aaa bbb", "aaa bbb |ccc")]
    [InlineData("aaaaaaa", "aaa", "aaa|aaa|a")]
    [InlineData("for 8 s", "for 8", "for |8 s")]
    [InlineData("for 8 so", "for 8", "for 8 |so")]
    [InlineData("a\n\nb\n", "aaa", "a||b|")]
    [InlineData("一二三四五", "一二三", "一二三|四五")]
    [InlineData("一二三。四", "一二三", "一二|三。四")]
    [InlineData("一二（三）", "一二三", "一二|（三）")]
    [InlineData("一二三四。", "一二三", "一二|三四。")]
    [InlineData("一二12三。", "一二12", "一二|12三。")]
    [InlineData("一二。", "一二", "一|二。")]
    [InlineData("一二三，四五六", "一二三，四五", "一二三，|四五六")]
    [InlineData("一，二三四五", "一，二", "一，二|三四五")]
    public void Lines_break_where_a_reader_expects(string text, string room, string lines)
    {
        // One unit more than the sample needs, so that rounding cannot push its last character
        // out.
        _label.Rect.Width = _label.WidthOf(room) + 1;
        _label.Value = text;

        Assert.Equal(lines, LinesOf(_label));
    }

    [Theory]
    [InlineData("HE")]
    [InlineData("国")]
    public void A_line_stands_in_the_middle_of_its_rectangle(string text)
    {
        _label.Value = text;

        var heights = Drawn.Select(vertex => vertex.Position.Y).ToArray();
        // The label stands in the middle of a canvas 1080 high, so the drawn corners must centre
        // on 540.
        Assert.Equal(540, (heights.Min() + heights.Max()) / 2, tolerance: 1.5f);
    }

    [Fact]
    public void Text_that_does_not_fit_runs_over_shrinks_or_is_shortened()
    {
        _label.Value = "Rather many words";
        // Two lines need 68 and the label has 36, so the text overflows.
        Assert.Equal((true, "Rather many |words"), (_label.Overflows, LinesOf(_label)));

        _label.Shrink = true;
        Assert.Equal((false, "Rather many words"), (_label.Overflows, LinesOf(_label)));

        // Shrink goes off first, so that the next result comes from Ellipsis alone.
        _label.Shrink = false;
        _label.Ellipsis = true;
        Assert.Equal((false, "Rather many…"), (_label.Overflows, LinesOf(_label)));
        // Shortening leaves the preferred height at both lines, so the full text can still be
        // given its room.
        Assert.Equal(68, _label.PreferredHeight);
    }

    [Fact]
    public void A_word_that_no_size_keeps_whole_breaks_at_the_usual_size()
    {
        _label.Shrink = true;
        _label.Value = new string('a', 100);
        // WidthOf measures at the usual size, so 50 letters fill a line, and 300 is high enough
        // for both lines. Shrinking would gain nothing here, so the size stays.
        _label.Rect.Size = new(_label.WidthOf(new string('a', 50)) + 1, 300);

        Assert.Equal($"{new string('a', 50)}|{new string('a', 50)}", LinesOf(_label));
    }

    [Theory]
    [InlineData("Guard it well, or you lose", "Guard it well, |or you lose")]
    [InlineData("胜利就是你们大家的了", "胜利就是你|们大家的了")]
    [InlineData("水晶碎了就算输，守好它", "水晶碎了就算输，|守好它")]
    [InlineData("骷髅来了，一个法术就能打中一整群", "骷髅来了，|一个法术就能打中一整群")]
    public void Even_lines_leave_no_word_alone(string text, string lines)
    {
        _label.EvenLines = true;
        // Just too narrow for one line, so plain filling would leave only the end of the text
        // below. A comma wins over equal halves: the last case splits into 5 and 11 characters.
        _label.Rect.Width = _label.WidthOf(text) - 10;
        _label.Value = text;

        Assert.Equal(lines, LinesOf(_label));
    }

    [Theory]
    [InlineData("\u202DOne\ntwo", true)]
    [InlineData("One\ntwo", false)]
    public void Lines_that_no_column_bounds_are_not_evened_out(string text, bool wraps)
    {
        _label.EvenLines = true;
        _label.Wrap = wraps;
        _label.Value = text;

        Assert.Equal(text.Replace('\n', '|'), LinesOf(_label));
    }

    [Theory]
    [InlineData("\uFEF3\u064F")] // a narrow letter
    [InlineData("\uFEFB\u064B")] // a tall one
    public void A_vowel_sign_lies_over_the_middle_of_its_letter(string text)
    {
        _label.Value = text;

        // Takes the bounds of each quad, so the order of its corners does not matter. The letter
        // is drawn before its sign.
        var places = Drawn.Chunk(4).Select(quad => Rect.FromMinMax(
            new(quad.Min(corner => corner.Position.X), quad.Min(corner => corner.Position.Y)),
            new(quad.Max(corner => corner.Position.X), quad.Max(corner => corner.Position.Y)))).ToArray();

        var (letter, sign) = (places[0], places[1]);
        Assert.Equal(letter.Center.X, sign.Center.X, 1f);
        Assert.InRange(sign.Min.Y, letter.Max.Y - 1, letter.Max.Y + 10);
    }

    [Fact]
    public void Glyphs_lie_pixel_for_pixel_on_a_4K_window()
    {
        Screen.Resolution = new Resolution(3840, 2160);
        _label.Value = "g";
        // An offset that falls between pixels, so the glyph has to be moved onto the grid for the
        // last check to hold.
        _label.Rect.AnchoredPosition = new Vector2(0.3f, 0.1f);

        var quad = Drawn;

        // Corners 1 and 3 lie on a diagonal. One canvas unit is two pixels here, so its length in
        // pixels must equal its length in texels.
        var texels = (quad[1].UV - quad[3].UV) * UIDrawList.Current.Build()[0].Batches[0].Texture!.Size;
        AssertNear((quad[1].Position - quad[3].Position).XY * 2, texels);
        AssertNear(Vector2.Round(quad[0].Position.XY * 2), quad[0].Position.XY * 2);
    }

    [Fact]
    public void Letters_are_painted_again_once_a_long_evening_has_filled_their_pages()
    {
        _label.Value = "g";
        var page = UIDrawList.Current.Build()[0].Batches[0].Texture;
        var poster = Instantiate("""<object size="1900,1000"> <Text Size="400" /> </object>""", Root.Transform).Get<Text>()!;
        // 150 different characters, so that no glyph can be used twice and each takes its own room
        // on the pages.
        poster.Value = string.Concat(Enumerable.Range('一', 150).Select(character => (char)character));
        // This build makes the poster's glyphs need their room. The poster is emptied only
        // afterwards, so that the last build holds just the label's one quad.
        UIDrawList.Current.Build();
        poster.Value = "";

        var batch = UIDrawList.Current.Build()[0].Batches[0];

        Assert.True(page == null && batch.Texture != null);
        Assert.Equal(1, batch.QuadCount);
    }

    [Fact]
    public void An_effect_gets_four_vertices_a_character_and_is_gone_when_removed()
    {
        _label.Value = "a b";
        // Draws once without the effect, so that adding it must replace a result that already
        // exists.
        UIDrawList.Current.Build();

        var gradient = _label.SceneObject.Add<VerticalGradient>();
        var shaded = Drawn;
        // The space counts as well: three characters, twelve vertices.
        Assert.Equal(12, shaded.Length);
        Assert.True(shaded[0].Position.Y == shaded[1].Position.Y && shaded[0].Color.R > shaded[2].Color.R);

        gradient.Remove();
        Assert.All(Drawn, vertex => Assert.Equal(Color.White, vertex.Color));
    }

    [Fact]
    public void A_picture_font_draws_its_characters_as_sprites()
    {
        _label.Pictures = PictureFont.Parse("c=BuildIn/Sprite/Controls/star");
        _label.Value = "c12";

        var batches = UIDrawList.Current.Build()[0].Batches.ToArray();

        // The c becomes one quad with the sprite's texture. The digits are not in the picture font
        // and follow in a batch of their own.
        Assert.Equal([1, 2], batches.Select(batch => batch.QuadCount));
        Assert.Same(Assets.Load<Sprite>("BuildIn/Sprite/Controls/star")!.Texture, batches[0].Texture);
    }

    /// <summary>
    /// Joins the arranged lines with a bar. End lies one past the last letter, and an empty line
    /// gives an empty piece, as in "a||b|". The cast to char holds only for characters of one
    /// UTF-16 unit, so keep test texts to those.
    /// </summary>
    private static string LinesOf(Text label)
    {
        var block = label.Arranged();
        var letters = block.Letters.ToArray().Select(letter => (char)letter.CodePoint).ToArray();
        return string.Join('|', block.Lines.ToArray().Select(line => new string(letters[line.First..line.End])));
    }
}
