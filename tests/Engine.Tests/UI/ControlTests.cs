/*
 * Shows small screens built from templates and drives toggles, buttons, sliders and drop-downs by
 * simulated pointer input or by assignment. Listeners write what they hear into _heard, and the
 * tests compare its content and order with the state of the controls. Clicks and presses are
 * placed by screen position, so sizes and tree order in the templates decide what is hit.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class ControlTests : ScreenTest
{
    /// <summary>
    /// A starts on. Page is linked from B by climbing to Tabs, then to the screen, and down again.
    /// </summary>
    private const string Tabs = """
        <object name="Tabs" size="600,72"> <ToggleGroup /> <HorizontalLayout Share="true" Stretch="true" />
          <object name="A"> <Toggle IsOn="true" /> </object>
          <object name="B"> <Toggle Page="@../../Page" /> </object>
        </object>
        <object name="Page" />
        """;

    /// <summary>
    /// List starts inactive, and its Row is the pattern for the options. Cover follows Pick in the
    /// tree and lies where the list opens, so by tree order alone it would catch the click on an
    /// option.
    /// </summary>
    private const string Languages = """
        <object name="Pick" size="300,72">
          <Dropdown Caption="@Caption" List="@List" Row="@List/Row" Options="one;two;three" />
          <object name="Caption"> <Text /> </object>
          <object name="List" active="false"> <Image />
            <object name="Row" anchor="top-stretch" size="0,60"> <Button /> <object name="Label"> <Text /> </object> </object>
          </object>
        </object>
        <object name="Cover" size="900,300" at="0,-200"> <Image /> </object>
        """;

    private readonly List<string> _heard = [];

    [Fact]
    public void In_a_group_the_old_toggle_goes_off_before_the_new_one_goes_on_within_the_assignment()
    {
        ListenToTabs();

        Find<Toggle>("B").IsOn = true;

        // No frame runs after the assignment, so both events must have been raised inside it.
        Assert.Equal(["A False", "B True"], _heard);
        Assert.NotNull(Find("Page"));
    }

    [Fact]
    public void Nothing_is_raised_without_a_real_change_or_by_the_silent_setter()
    {
        ListenToTabs();

        Find<Toggle>("A").IsOn = true;
        // Clicking the toggle that is on must not switch it off, or the group would have none on.
        Click("A");
        Assert.True(Find<Toggle>("A").IsOn);
        // The silent setter still keeps the group to one toggle: A goes off, but neither of them
        // raises anything.
        Find<Toggle>("B").SetSilently(true);

        Assert.Empty(_heard);
        Assert.False(Find<Toggle>("A").IsOn);
    }

    [Fact]
    public void Values_in_a_template_or_a_copy_raise_nothing()
    {
        var screen = Show("""
            <Diary />
            <object name="Check"> <Toggle valueChanged="Note(toggle)" IsOn="true" /> </object>
            <object name="Volume"> <Slider valueChanged="Note(slider)" Value="0.4" /> </object>
            """);

        var copy = screen.Copy(Root.Transform);

        Assert.Empty(screen.Get<Diary>()!.Lines.Concat(copy.Get<Diary>()!.Lines));
        Assert.Equal((true, 0.4f), (copy.GetInChildren<Toggle>()!.IsOn, copy.GetInChildren<Slider>()!.Value));
    }

    [Theory]
    [InlineData("<Button />", 1)]
    [InlineData("""<Button Interactable="false" />""", 0)]
    [InlineData("""<Button /> <AlphaGroup Interactable="false" />""", 0)]
    public void Only_a_usable_button_clicks_and_only_for_the_left_button(string components, int clicks)
    {
        Show($"""<object name="Ok" size="200,72">{components}</object>""");
        int sounds = 0;
        Find<Button>("Ok").Click.AddListener(() => _heard.Add("click"));
        Control.Clicked += _ => sounds++;

        // The right click comes first and must add nothing, so the usable button ends with exactly
        // one click. The static Clicked event is held to the same count.
        Feed.Click(Middle, PointerButton.Right);
        Click("Ok");

        Assert.Equal((clicks, clicks), (_heard.Count, sounds));
    }

    [Fact]
    public void A_pressed_button_is_drawn_lower_and_darker_while_the_game_is_paused_and_its_rectangle_stays()
    {
        Show("""<object name="Ok" size="200,72"> <Image /> <Button /> </object>""");
        Clock.Scale = 0;
        var rest = FirstVertex();

        Press(Middle);
        // Taken before the fade is over, so its colour must lie between rest and pressed. The
        // clock's scale is 0, so the fade can't depend on scaled time.
        var early = FirstVertex();
        World.RunSeconds(0.15);
        var pressed = FirstVertex();

        Assert.Equal(rest.Position.Y - 3, pressed.Position.Y);
        Assert.True(pressed.Color.R < early.Color.R && early.Color.R < rest.Color.R);
        // The shift of 3 is in the drawn vertices only, and the layout is left alone.
        Assert.Equal(Vector2.Zero, Find("Ok").Rect!.AnchoredPosition);

        static UIVertex FirstVertex() => UIDrawList.Current.Build()[0].Vertices[0];
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_stops_at_its_end()
    {
        Show("""
            <object name="Volume" size="400,40"> <Slider Fill="@Fill" Handle="@Knob" />
              <object name="Fill"> <Image /> </object>
              <object name="Knob" anchor="left" size="40,40" pivot="0.5,0.5"> <Image /> </object>
            </object>
            """);
        Find<Slider>("Volume").ValueChanged.AddListener(value => _heard.Add($"{value}"));

        // The slider is 400 wide around the middle. This point is 100 from its left end, which
        // gives 0.25 and a fill 100 wide.
        Press(Middle - new Vector2(100, 0));
        Assert.Equal(100, Find("Fill").Rect!.Width);
        Move(Middle + new Vector2(300, 0));
        // Both moves lie beyond the end at 200. The first is held to 1 and the second changes
        // nothing, so "1" is heard once.
        Move(Middle + new Vector2(400, 0));

        Assert.Equal(["0.25", "1"], _heard);
        AssertNear(Middle + new Vector2(200, 0), CentreOf("Knob"));
    }

    [Fact]
    public void A_drop_down_opens_above_its_neighbours_and_closes_at_a_choice()
    {
        Show(Languages);
        var dropdown = Find<Dropdown>("Pick");
        dropdown.ValueChanged.AddListener(index => _heard.Add($"{index}"));

        Click("Pick");
        // Options are counted from 0, so Option2 is "three".
        Click("Option2");

        Assert.Equal(["2"], _heard);
        Assert.Equal(("three", false), (dropdown.Caption!.Value, dropdown.IsOpen));
    }

    [Fact]
    public void A_drop_down_at_the_screens_bottom_opens_upward_and_closes_at_a_click_elsewhere()
    {
        Show(Languages);
        // The middle of the screen is at height 540, so the lower edge of Pick comes to 540 - 480
        // - 36 = 24. Three rows of 60 have no room below it.
        Find("Pick").Rect!.AnchoredPosition = new Vector2(0, -480);

        Click("Pick");
        Assert.True(CentreOf("Option2").Y > CentreOf("Pick").Y);
        Click(Vector2.One);

        Assert.False(Find<Dropdown>("Pick").IsOpen);
    }

    private void ListenToTabs()
    {
        Show(Tabs);
        // The listeners are attached only after the tabs have been shown and a frame has run, so
        // _heard starts without anything from the set-up.
        World.RunFrames();
        foreach (string name in new[] { "A", "B" })
            Find<Toggle>(name).ValueChanged.AddListener(isOn => _heard.Add($"{name} {isOn}"));
    }
}
