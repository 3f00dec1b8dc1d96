/*
 * Checks UI animations from single types up to whole dialogs and screen changes. Elements are
 * built from short XML under the default panel, and the world is then run for exact times, so that
 * positions, alphas and callbacks can be checked just before and just after a moment. Finish
 * callbacks add to one counter, which shows a missing call as well as a repeated one. Dialogs and
 * screens go through the same animations, so their tests look at what is clickable or destroyed
 * while these still run.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class AnimationTests : WorldTest
{
    private int _ends;

    public AnimationTests() => GameScene.Open();

    /// <summary>
    /// Taken from the enum itself, so a newly added type is tested without a change here.
    /// </summary>
    public static TheoryData<AnimationType> Types => [.. Enum.GetValues<AnimationType>()];

    [Theory]
    [MemberData(nameof(Types))]
    public void Exactly_the_types_that_promise_it_call_back_and_only_some_of_them_wait_for_the_delay(AnimationType type)
    {
        var animation = Play(type, """Delay="2" """);
        // Relies on the order of the enum: a type inserted between these two counts as an out
        // type. Out types must have called back by 2.4 seconds in spite of the delay of 2, the
        // others only between 2.4 and 2.6.
        bool isOut = type is >= AnimationType.PopOut and <= AnimationType.DownOut;

        World.RunSeconds(2.4);
        Assert.Equal(isOut ? 1 : 0, _ends);
        World.RunSeconds(0.2);
        Assert.Equal(animation.CallsBack ? 1 : 0, _ends);
        // Ten more seconds would expose an animation that repeats and calls back at each round.
        World.RunSeconds(10);
        Assert.Equal(animation.CallsBack ? 1 : 0, _ends);
    }

    /// <summary>
    /// The element is 200 by 100, so a plain move covers its own width or height. Out of the screen
    /// it must clear half the screen and half of itself: 540 + 50 = 590 downwards and 960 + 100 =
    /// 1060 to the left.
    /// </summary>
    [Theory]
    [InlineData(AnimationType.LeftIn, "", -200, 0, 0, 0)]
    [InlineData(AnimationType.RightIn, """IsWordSpace="false" """, 200, 0, 0, 0)]
    [InlineData(AnimationType.TopIn, "", 0, 100, 0, 0)]
    [InlineData(AnimationType.DownIn, """IsOutOfScreen="true" """, 0, -590, 0, 0)]
    [InlineData(AnimationType.LeftOut, """IsOutOfScreen="true" """, 0, 0, -1060, 0)]
    [InlineData(AnimationType.RightOut, "", 0, 0, 200, 0)]
    [InlineData(AnimationType.TopOut, "", 0, 0, 0, 100)]
    [InlineData(AnimationType.DownOut, "", 0, 0, 0, -100)]
    [InlineData(AnimationType.Move, """TargetValue="30,40,0" """, 0, 0, 30, 40)]
    [InlineData(AnimationType.Move, """TargetValue="-5,6,0" IsSnapping="true" """, 0, 0, -5, 6)]
    [InlineData(AnimationType.Floating, "", 0, -20, 0, 20)]
    [InlineData(AnimationType.FloatingLeftRight, "", -20, 0, 20, 0)]
    [InlineData(AnimationType.FloatingRightLeft, "", 20, 0, -20, 0)]
    public void A_move_starts_at_once_where_its_type_says_and_arrives(
        AnimationType type, string settings, float startX, float startY, float endX, float endY)
    {
        var element = Play(type, $"""Delay="1" {settings}""").Transform;
        // Checked before any time has passed: the start position applies at once and does not wait
        // for the delay of one second.
        AssertAt(element, startX, startY);

        World.RunSeconds(2);
        AssertAt(element, endX, endY);
    }

    /// <summary>
    /// The element spans -100 to 100 and its wing 100 to 200. Together they are 300 wide, so the
    /// move starts at -300 instead of -200.
    /// </summary>
    [Fact]
    public void An_element_is_as_large_as_all_that_it_holds() =>
        AssertAt(Play(AnimationType.LeftIn, "", """<object name="Wing" at="150,0" size="100,10"/>""").Transform, -300, 0);

    [Fact]
    public void A_stopped_animation_stays_half_way_and_never_calls_back()
    {
        var animation = Play(AnimationType.Move, """TargetValue="100,0,0" MotionEase="Linear" """);
        World.RunSeconds(0.25);
        animation.StopAnimation();
        World.RunSeconds(1);

        // A linear move of 100 is half way after 0.25 seconds. It covers 200 a second, so the
        // tolerance of 4 allows for 0.02 seconds, about one frame.
        Assert.Equal(50, animation.Transform.LocalPosition.X, 4.0);
        Assert.Equal(0, _ends);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void An_automatic_animation_plays_at_each_enabling_unless_it_is_kept(bool isKilled, float scaleWhenEnabledAgain)
    {
        var element = Add($"""<object><ZrUIAnimation ChoseAnimationType="PopIn" AutoKillOnDisable="{isKilled}"/></object>""");
        World.RunSeconds(1);
        element.Active = false;
        element.Active = true;

        // No frame runs after the enabling. A scale of 0 is the first moment of a new PopIn, while
        // 1 is the finished state of an animation that was kept.
        Assert.Equal(scaleWhenEnabledAgain, element.Transform.LocalScale.X);
    }

    [Fact]
    public void The_effect_is_made_once_behind_the_children()
    {
        var animation = Play(AnimationType.Shake, """Effect="BuildIn/Effects/Twinkle" """, """<object name="Label"/>""");
        animation.PlayAnimation();

        // Play has already started the animation once, so a second effect would make three
        // children. The effect must come first because later siblings are drawn over earlier ones.
        Assert.Equal((2, "Label"), (animation.Transform.Children.Count, animation.Transform.Children[1].SceneObject.Name));
    }

    [Fact]
    public void A_root_calls_back_once_after_the_last_of_its_visible_animations_or_at_once_without_any()
    {
        var root = Add("""
            <object>
              <ZrUIAnimation ChoseAnimationType="FadeIn" PlayType="PlayOnShow"/>
              <object><ZrUIAnimation ChoseAnimationType="PopIn" PlayType="PlayOnShow" AnimationDuration="1"/></object>
              <object active="false"><ZrUIAnimation ChoseAnimationType="Flash" PlayType="PlayOnShow"/></object>
            </object>
            """);
        // The slowest visible animation lasts one second, so the callback is due between 0.9 and
        // 1.1. The Flash on the inactive child must not be waited for.
        ZrUIAnimationUtil.GetInstance().PlayDialogShowAnimation(root, () => _ends++);
        World.RunSeconds(0.9);
        Assert.Equal(0, _ends);
        World.RunSeconds(0.2);
        Assert.Equal(1, _ends);

        // Nothing under this root plays on hiding, so the callback has to run inside the call,
        // before any time passes.
        ZrUIAnimationUtil.GetInstance().PlaySceneHideAnimation(root, () => _ends++);
        Assert.Equal(2, _ends);
    }

    [Fact]
    public void A_dialog_lets_clicks_through_while_it_hides_and_closes_in_a_paused_battle_too()
    {
        // With game time standing still, the dialog can open and close only if its animations do
        // not depend on the scale.
        Clock.Scale = 0;
        var below = HitTest.At(Screen.Size / 2);
        var dialog = AddDialog();
        World.RunSeconds(0.5);
        Assert.NotEqual(below, HitTest.At(Screen.Size / 2));

        dialog.HideDialog();
        Assert.Equal(below, HitTest.At(Screen.Size / 2));
        // While it fades the dialog still exists, but it no longer counts as open and no longer
        // catches the pointer.
        Assert.Equal((false, false), (dialog == null, ZrBaseDialog.IsAnyOpen));
        World.RunSeconds(0.2);
        Assert.True(dialog == null);
    }

    [Fact]
    public void A_dialog_that_is_covered_while_it_opens_comes_back_bright_and_one_that_was_closing_does_not_come_back()
    {
        var dialog = AddDialog();
        var box = dialog.Transform.Children[^1].SceneObject;
        Cover();
        // Covering must take the opening to its end; a box left half way would come back dim and
        // small.
        Assert.Equal((1, 1), (box.Get<AlphaGroup>()!.Alpha, box.Transform.LocalScale.X));

        dialog.HideDialog();
        Cover();
        Assert.True(dialog == null);

        void Cover()
        {
            // A tenth of a second leaves the opening or closing under way when the panel is
            // switched off.
            World.RunSeconds(0.1);
            App.inst.defaultPanel.Active = false;
            World.RunSeconds(0.5);
            App.inst.defaultPanel.Active = true;
        }
    }

    [Fact]
    public void A_change_of_screen_takes_settled_dialogs_along_but_leaves_opening_ones_and_the_alert_in_front()
    {
        var settled = AddDialog();
        World.RunSeconds(0.5);
        // Added just before the change of screen, with no time to settle, so this dialog belongs
        // to what comes next and must survive.
        var opening = AddDialog();
        AlertManager.ShowPush("news");
        AlertManager.Show("Your version is too old.");
        var screen = GoTo("First");

        Assert.Equal((true, false), (settled == null, opening == null));
        Assert.True(AlertPush.inst!.Transform.SiblingIndex > screen.Transform.SiblingIndex);
        Assert.True(AlertBox.GetInstance()!.IsOpen);
    }

    [Fact]
    public void A_screen_begins_to_show_before_it_is_announced_and_the_old_one_goes_when_it_has_hidden()
    {
        var first = GoTo("First");
        World.RunSeconds(1);
        // Stays null if the event is not raised or the screen has no AlphaGroup, and either would
        // fail the comparison with 0 below.
        float? alphaWhenAnnounced = null;
        ZrSceneManager.onEventSceneForworded += (_, screen) => alphaWhenAnnounced = screen.SceneObject.Get<AlphaGroup>()?.Alpha;

        GoTo("Second");
        Assert.Equal((0, false), (alphaWhenAnnounced, first == null));
        World.RunSeconds(0.3);
        Assert.True(first == null);
    }

    [Fact]
    public void A_new_fade_completes_the_one_before_and_a_fade_without_duration_never_calls_back()
    {
        var element = Add("<object/>");
        ZrAnimFade.ShowFadeOut(element, () => _ends++);
        World.RunSeconds(0.1);
        ZrAnimFade.ShowFadeIn(element, () => _ends += 10);
        // Each callback adds its own amount, so the sum tells which ones ran. Here 1 means that
        // the interrupted fade-out was completed, and the alpha of 0 is where the fade-in starts.
        Assert.Equal((1, 0), (_ends, element.Get<AlphaGroup>()!.Alpha));

        ZrAnimFade.ShowFadeOut(element, () => _ends += 100, duration: 0);
        World.RunSeconds(1);
        // 11 is 1 + 10: the fade-in was completed by its successor, while the 100 of the fade
        // without duration is missing.
        Assert.Equal((11, 0), (_ends, element.Get<AlphaGroup>()!.Alpha));
    }

    private SceneObject Add(string xml) => Instantiate(xml, App.inst.defaultPanel.Transform);

    private ZrUIAnimation Play(AnimationType type, string settings, string children = "")
    {
        var animation = Add($"""
            <object size="200,100"><ZrUIAnimation ChoseAnimationType="{type}" PlayType="Custom" {settings}/>{children}</object>
            """).Get<ZrUIAnimation>()!;
        // Registered before playing, so that an animation that ends at once is counted too.
        animation.SetAnimationFinishCallBack(() => _ends++);
        animation.PlayAnimation();
        return animation;
    }

    private ZrBaseDialog AddDialog()
    {
        var dialog = Add("""<object style="modal"><ZrBaseDialog/><object style="dialog pop"/></object>""").Get<ZrBaseDialog>()!;
        dialog.ShowDialog();
        return dialog;
    }

    private ZrBaseScene GoTo(string name)
    {
        WriteAsset($"BuildOut/Test/{name}.xml", """<object style="screen-fade"><ZrBaseScene/></object>""");
        ZrSceneManager.inst.Forward($"BuildOut/Test/{name}", null, SceneAnimType.None);
        // Returns when loading is over, which can be while the new screen still fades in and the
        // old one still exists. Tests that need a settled screen run on for a while.
        RunUntil(() => !ZrSceneManager.inst.isLoading);
        return ZrSceneManager.inst.CurScene!;
    }

    /// <summary>
    /// Half a pixel of tolerance absorbs rounding; depth is ignored.
    /// </summary>
    private static void AssertAt(Transform element, float x, float y) =>
        Assert.True(Vector2.Distance(new Vector2(x, y), element.LocalPosition.XY) < 0.5f, $"It is at {element.LocalPosition}.");
}
