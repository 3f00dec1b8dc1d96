/*
 * Plays mouse and finger input into the UI and checks which gestures come out of it. A test shows
 * a small object from markup, hooks up callbacks that append words to Heard or count, and then
 * moves the pointer through Pilot or the fingers through Touch. AssertHeard compares the words
 * gathered since its last call, so the order of steps and checks within a test matters.
 */
namespace Arvenhold.Client.Tests;

public class GestureTests : CanvasTest
{
    [Fact]
    public void A_press_that_becomes_a_drag_gives_no_release_and_no_click()
    {
        ShowHub();

        Pilot.Click(Centre);
        AssertHeard("down up click");
        Pilot.Drag(Centre, Centre + new Vector2(200, 0));
        AssertHeard("down begin end");
    }

    [Fact]
    public void A_second_finger_ends_the_drag_and_pinches_of_ten_pixels_a_frame_are_told_once()
    {
        ShowHub();
        Show("""<object name="Second" size="1,1"><EventTriggerListener/></object>""");
        Touch(0, 500);
        Touch(0, 520);
        Touch(1, 900);
        AssertHeard("down begin end");

        // The distance falls from 180 to 171, 162 and 152, then grows to 182. The steps of 9 stay
        // silent, the one of 10 gives pinch:10 and the spread of 30 gives pinch:-30. The move to
        // 700 gives nothing either.
        foreach (float x in (float[])[700, 691, 682, 672, 702])
            Touch(1, x);
        AssertHeard("pinch:10 pinch:-30");
    }

    [Fact]
    public void A_long_press_fires_every_frame_after_300_ms_and_takes_the_click()
    {
        var listener = UIEventListener.Get(Show("""<object name="Skill"><Image/></object>"""));
        int held = 0;
        listener.onLongPress = (_, _) => held++;
        listener.onUp = (_, _) => Heard.Add("up");
        listener.onClick = (_, _) => Heard.Add("click");

        // Of the 0.5 s, 0.2 s lie beyond the threshold, about 12 calls at 60 frames a second. The
        // later hold of 0.2 s ends too early to add any, and so keeps its click.
        Pilot.Hold(Centre, 0.5);
        Pilot.Wait(0.2);
        AssertHeard("up");
        Pilot.Hold(Centre, 0.2);
        AssertHeard("up click");
        Assert.InRange(held, 11, 13);
    }

    [Fact]
    public void A_held_control_repeats_until_the_pointer_leaves_it()
    {
        int count = 0;
        Show("""<object name="More" size="100,100"><Image/><LongPress/></object>""")
            .Get<LongPress>()!.m_OnLongpress.AddListener(() => count++);

        // Pull leaves the button down, so it is the pointer's leaving that has to stop the calls.
        // One comes at the press and three more within 0.38 s.
        Pull(Centre);
        Assert.Equal(1, count);
        Pilot.Wait(0.38);
        Pilot.Hover(Vector2.Zero);
        Pilot.Wait(1);
        Assert.Equal(4, count);
    }

    [Fact]
    public void A_mouse_gets_the_trail_for_a_drag_and_the_glint_for_a_click_that_trembles()
    {
        var effects = Show("""<object name="Effects"><ScreenPointerEffCtrl/></object>""").Get<ScreenPointerEffCtrl>()!;

        Pull(Centre, new Vector2(40, 0));
        Assert.True(effects.MoveEff!.Active);
        Pilot.SetButton(down: false);
        Assert.False(effects.MoveEff.Active);
        Assert.Null(effects.ClickEff);

        // A move of 2 pixels still counts as a click, and the glint appears where the button is
        // let go, at 102.
        Pull(new Vector2(100, 200), new Vector2(2, 0));
        Pilot.SetButton(down: false);
        Assert.False(effects.MoveEff.Active);
        Assert.True(effects.ClickEff!.Transform.Position.XY.NearlyEquals(new Vector2(102, 200)));
    }

    private void ShowHub()
    {
        // The events are static, so one subscription hears both Field and Second. Calling this
        // twice in a test would double the words.
        Show("""<object name="Field"><HitArea/><EventTriggerListener/></object>""");
        EventTriggerListener.OnFingerDown += _ => Heard.Add("down");
        EventTriggerListener.OnFingerUp += _ => Heard.Add("up");
        EventTriggerListener.OnFingerClick += _ => Heard.Add("click");
        EventTriggerListener.OnFingerDragBegin += _ => Heard.Add("begin");
        EventTriggerListener.OnFingerDragEnd += _ => Heard.Add("end");
        EventTriggerListener.OnPintchMove += (delta, _, _) => Heard.Add($"pinch:{delta}");
    }

    /// <summary>
    /// The finger stays down, so further calls with the same number move it, and the frames that
    /// follow let the UI take in each position.
    /// </summary>
    private void Touch(int finger, float x)
    {
        InputFeed.Current.SetTouch(finger, new Vector2(x, 100), down: true);
        Pilot.Frames();
    }
}
