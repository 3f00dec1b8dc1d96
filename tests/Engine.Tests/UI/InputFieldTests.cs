/*
 * Drives text fields through simulated keys, typed text and pointer input, and checks value, shown
 * label, focus and events. The constructor shows three fields and clicks First, so each test
 * begins with First focused and its EndEdit and Submit events written to _heard. Type and Tap
 * queue input and then run a frame; tests that need several inputs within one frame use Feed
 * directly.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class InputFieldTests : ScreenTest
{
    private readonly List<string> _heard = [];
    private readonly InputField _field;

    public InputFieldTests()
    {
        // The veil follows Hidden in the tree and covers it, while Second and First come later and
        // stay reachable.
        Show(Field("Hidden", -200) + """<object name="Veil"> <Image /> </object>""" + Field("Second", -100) + Field("First", 0));
        _field = Find<InputField>("First");
        _field.EndEdit.AddListener(text => _heard.Add($"end {text}"));
        _field.Submit.AddListener(text => _heard.Add($"submit {text}"));
        Click("First");
    }

    /// <summary>
    /// In the third case the emoji takes two chars, and 2 + 2 exceeds the limit of 3, so it is left
    /// out whole instead of being halved. A minus counts only at the start, and a second decimal
    /// point is dropped. "&lt;b&gt;" must show as typed, not act as markup.
    /// </summary>
    [Theory]
    [InlineData(InputContent.Standard, 0, "a<b>\tc\n", "a<b>c")]
    [InlineData(InputContent.Standard, 3, "abcdef", "abc")]
    [InlineData(InputContent.Standard, 3, "ab😀", "ab")]
    [InlineData(InputContent.IntegerNumber, 0, "-1a2-.3", "-123")]
    [InlineData(InputContent.DecimalNumber, 0, "1.2.3", "1.23")]
    [InlineData(InputContent.Alphanumeric, 0, "a 1_中", "a1")]
    public void Typed_text_is_filtered_and_cut(InputContent content, int limit, string typed, string expected)
    {
        _field.Content = content;
        _field.MaxLength = limit;

        Type(typed);

        Assert.Equal((expected, expected), (_field.Value, _field.Label.PlainValue));
        Assert.False(_field.Placeholder!.Enabled);
    }

    [Fact]
    public void Enter_ends_the_edit_once_and_is_no_shortcut_in_that_frame()
    {
        Type("hi");

        Tap(KeyCode.Return);
        // The edit is over, but typing is still reported for this frame, so that the same Enter
        // doesn't also trigger a shortcut.
        Assert.True(Keyboard.IsTyping);
        // The click elsewhere must not end the edit a second time.
        Click(Vector2.One);

        Assert.Equal(["end hi", "submit hi"], _heard);
        Assert.False(Keyboard.IsTyping || Feed.WantsText);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_composition_shows_in_the_field_and_the_Enter_that_ends_it_does_not_submit(bool keyComesFirst)
    {
        Type("a");
        Feed.Compose("nihao");
        World.RunFrames();
        // The unfinished composition appears in the label only; Value keeps just what is
        // committed.
        Assert.Equal(("a", "anihao"), (_field.Value, _field.Label.Value));
        Assert.True(Feed.WantsText && _field.Rect.ScreenBounds().Contains(Feed.TextArea.Center));

        // Key and committed text arrive in the same frame in either order, and in both the Enter
        // belongs to the composition.
        if (keyComesFirst)
            Feed.Tap(KeyCode.Return);
        Feed.Type("你好");
        if (!keyComesFirst)
            Feed.Tap(KeyCode.Return);
        World.RunFrames();

        Assert.Equal(("a你好", true), (_field.Label.Value, _field.IsFocused));
        Assert.Empty(_heard);
    }

    [Fact]
    public void Keys_select_cut_paste_and_erase_whole_characters()
    {
        Type("one two😀");

        // Backspace removes the whole emoji. "two" is then selected and cut, leaving "one ", and
        // pasted at the front to give "twoone ". The caret stands after the paste, so Delete takes
        // the next "o".
        Tap(KeyCode.Backspace);
        Tap(KeyCode.Left, KeyCode.LeftShift, KeyCode.LeftControl);
        Tap(KeyCode.X, KeyCode.LeftControl);
        Tap(KeyCode.Home);
        Tap(KeyCode.V, KeyCode.LeftControl);
        Tap(KeyCode.Delete);

        Assert.Equal("twone ", _field.Value);
    }

    [Fact]
    public void A_drag_selects_the_letters_under_it()
    {
        Type("abcdef");
        World.RunSeconds(1);
        // 36 is half the field's height of 72, so the pointer is on the line of text.
        var left = _field.Label.Rect.ScreenBounds().Min + new Vector2(0, 36);

        Press(left + new Vector2(_field.Label.WidthOf("a"), 0));
        // The drag runs from behind "a" to behind "d", so the dash replaces "bcd".
        Move(left + new Vector2(_field.Label.WidthOf("abcd"), 0));
        Release();
        Type("-");

        Assert.Equal("a-ef", _field.Value);
    }

    [Fact]
    public void A_password_is_neither_shown_nor_copied()
    {
        _field.Content = InputContent.Password;
        Type("secret");

        Tap(KeyCode.A, KeyCode.LeftControl);
        Tap(KeyCode.C, KeyCode.LeftControl);

        Assert.Equal(("••••••", ""), (_field.Label.Value, Feed.Clipboard.Text));
    }

    [Fact]
    public void A_read_only_field_changes_only_by_code()
    {
        _field.ReadOnly = true;
        _field.ValueChanged.AddListener(_heard.Add);

        // Assigns the same text twice; the second makes no change and must raise nothing.
        _field.Value = _field.Value = "fixed";
        Type("x");
        Tap(KeyCode.Backspace);

        Assert.Equal(["fixed"], _heard);
    }

    [Fact]
    public void A_field_can_be_given_the_focus_just_before_it_is_shown()
    {
        var second = Find<InputField>("Second");
        second.SceneObject.Active = false;

        // The field is still inactive here, so the request for focus has to last until it is
        // activated.
        second.Focus();
        second.SceneObject.Active = true;
        Type("a");

        Assert.Equal(("a", true), (second.Value, second.IsFocused));
    }

    [Fact]
    public void Tab_goes_round_the_fields_that_are_not_covered()
    {
        Tap(KeyCode.Tab);
        Assert.Equal("Second", Selection.Current!.Name);
        Tap(KeyCode.Tab);

        Assert.True(_field.IsFocused);
        // First loses the focus with no text typed, hence "end " with nothing after it. Second has
        // no listeners.
        Assert.Equal(["end "], _heard);
    }

    [Fact]
    public void A_long_text_scrolls_to_its_caret_and_stays_inside_the_field()
    {
        Type(new string('w', 200));

        var bounds = _field.Rect.ScreenBounds();
        Assert.InRange(Feed.TextArea.Max.X, bounds.Max.X - 30, bounds.Max.X);
        // 200 letters of four vertices make 800. They are taken from the end, since First is last
        // in the tree.
        var drawn = UIDrawList.Current.Build()[0].Vertices.ToArray()[^800..];
        Assert.All(drawn, vertex => Assert.InRange(vertex.Position.X, bounds.Min.X, bounds.Max.X));
    }

    [Fact]
    public void In_a_field_of_several_lines_Enter_breaks_the_line_and_arrows_change_it()
    {
        _field.MultiLine = true;
        Type("ab");
        Tap(KeyCode.Return);
        Type("ab");
        Tap(KeyCode.Up);
        // Up keeps the column, so the caret lands behind the first "ab".
        Type("!");

        Assert.Equal("ab!\nab", _field.Value);
    }

    private static string Field(string name, int y) => $"""
        <object name="{name}" size="400,72" at="0,{y}"> <InputField Label="@Label" Placeholder="@Hint" />
          <object name="Hint"> <Text Value="hint" /> </object>
          <object name="Label" margin="16,0,16,0"> <Text /> </object>
        </object>
        """;

    private void Type(string text)
    {
        Feed.Type(text);
        World.RunFrames();
    }

    private void Tap(KeyCode key, params KeyCode[] held)
    {
        Array.ForEach(held, modifier => Feed.SetKey(modifier, true));
        Feed.Tap(key);
        // The modifiers are released before the frame runs, so a shortcut works only if the queued
        // events are handled in order.
        Array.ForEach(held, modifier => Feed.SetKey(modifier, false));
        World.RunFrames();
    }
}
