/*
 * Drives the alert boxes through a pilot that moves the pointer, clicks and reads the texts on
 * screen. The constructor opens the game scene; a test then shows an alert, runs frames or seconds
 * so that it opens, and works it. Callbacks append a word to one shared list, so comparing that
 * list checks which of them ran, how often and in what order. Alerts shown through AlertManager
 * share one box, while titled notices and resource offers are objects of their own that must be
 * gone once answered.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class AlertBoxTests : WorldTest
{
    /// <summary>
    /// Lies outside the box, so while an alert is open a click here meets the mask around it, and
    /// otherwise the world.
    /// </summary>
    private static readonly Vector2 BesideTheBox = new(40, 40);

    private readonly Pilot _pilot = new();
    private readonly List<string> _calls = [];

    public AlertBoxTests() => GameScene.Open();

    private static AlertBox Box => AlertBox.GetInstance()!;

    [Fact]
    public void A_titled_notice_shows_Persian_as_the_alert_box_does()
    {
        ZrLanguage.language = ZrLanguage.Language.fa;
        var notice = AlertBoxWithTitle.GetBox();

        notice.Show("سلام 5", "سلام 5", autoHide: false, null);
        AlertManager.Show("سلام 5");

        // The ASCII digit 5 must come out as U+06F5, the Persian five, while the letters keep
        // their order in the string.
        Assert.Equal("سلام \u06F5", Box.labelContent.Value);
        Assert.Equal((Box.labelContent.Value, Box.labelContent.Value), (notice.Tittle.Value, notice.Content.Value));
    }

    [Fact]
    public void The_pointer_reaches_the_world_wherever_no_box_is()
    {
        _pilot.Hover(BesideTheBox);
        Assert.False(Mouse.IsOverUI);

        AlertManager.Show("Halt");
        // The box opens only at the end of the frame it is shown in, so the pointer state is read
        // after a second frame.
        _pilot.Frames(2);
        Assert.True(Mouse.IsOverUI);

        // The alert is not modal, so this click closes it and the same point belongs to the world
        // again.
        _pilot.Click(BesideTheBox);
        Assert.False(Mouse.IsOverUI);
    }

    [Fact]
    public void A_bare_message_does_not_take_away_the_only_way_on()
    {
        AlertManager.ShowModalWithOnlyOk("first", () => _calls.Add("try again"));
        AlertManager.Show("second");
        World.RunFrames(2);

        // The text is the second alert's, but the button and its callback are still the first's.
        // Without them the player would be left with a closed message and no "try again".
        _pilot.Expect("\"second\"");
        _pilot.Click("Ok");
        Assert.Equal(["try again"], _calls);
    }

    [Fact]
    public void A_second_alert_replaces_text_buttons_and_all_callbacks_even_by_none()
    {
        AlertManager.Show("first", () => _calls.Add("ok 1"), () => _calls.Add("cancel 1"), () => _calls.Add("mask 1"),
            "Yes", "No");
        World.RunFrames(2);
        // The labels fall back from "Yes" and "No" to the defaults, and the omitted cancel and
        // mask callbacks must clear those of the first alert.
        AlertManager.ShowModal("second", () => _calls.Add("ok 2"));
        Assert.Equal(["Notice", "second", "Cancel", "OK"], _pilot.Texts);

        Box.OnBtnClickCancel();
        // An entry "cancel 1" here would mean that a callback had outlived the alert it was given
        // for.
        Assert.Empty(_calls);
        AlertManager.ShowModal("third", () => _calls.Add("ok 3"));
        Box.OnBtnClickOk();
        Assert.Equal(["ok 3"], _calls);
    }

    [Fact]
    public void The_box_closes_before_its_callback_so_that_the_callback_can_show_the_next_alert()
    {
        // If the box closed after running its callback, that close would take away the second
        // alert, which uses the same box.
        AlertManager.ShowModalWithOnlyOk("first", () => AlertManager.ShowModalWithOnlyOk("second", () => _calls.Add("done")));

        _pilot.Click("\"OK\"");
        _pilot.WaitFor("\"second\"");
        _pilot.Click("\"OK\"");

        Assert.Equal(["done"], _calls);
        Assert.False(ZrBaseDialog.IsAnyOpen);
    }

    [Fact]
    public void Ok_stands_in_the_middle_only_without_cancel()
    {
        AlertManager.ShowModalWithOnlyOk("alone", null);
        var alone = Box.BtnOk.Rect!.AnchoredPosition;
        AlertManager.ShowModal("both", null);
        var beside = Box.BtnOk.Rect!.AnchoredPosition;

        // Replacing X by 0 compares both coordinates at once: the lone button is centred and on
        // the same height as in the pair. No frame runs in between, so the position is set by the
        // call itself.
        Assert.Equal(beside with { X = 0 }, alone);
        Assert.True(beside.X > 0);
    }

    [Fact]
    public void The_mask_closes_only_a_box_that_is_not_modal_and_cancel_runs_only_its_own_callback()
    {
        void Ask() => AlertManager.Show("ask", null, () => _calls.Add("cancel"), () => _calls.Add("mask"));

        AlertManager.ShowModal("modal", null);
        // Half a second lets the modal box open first; otherwise the click would prove nothing
        // about its mask.
        World.RunSeconds(0.5);
        _pilot.Click(BesideTheBox);
        Assert.True(Box.IsOpen);

        // Shown over the modal alert that is still open, this one makes the same mask close the
        // box.
        Ask();
        _pilot.Click(BesideTheBox);
        Ask();
        _pilot.Click("\"Cancel\"");
        Ask();
        Box.OnBtnClickCancel();
        Assert.Equal(["mask", "cancel", "mask", "cancel"], _calls);
    }

    [Fact]
    public void A_plain_message_has_no_buttons_and_a_click_on_it_closes_it()
    {
        AlertManager.Show("plain");
        World.RunSeconds(0.5);
        Assert.False(_pilot.Sees("\"OK\""));

        // The centre of the screen is on the message itself, not on the mask around it.
        _pilot.Click(Screen.Size / 2);
        Assert.False(Box.IsOpen);
    }

    [Fact]
    public void A_question_that_is_not_to_be_shown_is_answered_with_ok()
    {
        // With IsShow false the OK callback stands for the answer; the frames that follow would
        // reveal a box that opened late.
        AlertManager.ShowModal("skipped", () => _calls.Add("ok"), IsShow: false);
        World.RunFrames(2);

        Assert.Equal(["ok"], _calls);
        Assert.Empty(_pilot.Texts);
    }

    [Fact]
    public void A_box_appears_at_the_end_of_its_frame_over_a_small_darkened_picture()
    {
        AlertManager.Show("first");
        // Both alerts fall in one frame, so only the later text may appear when the box opens at
        // its end.
        AlertManager.Show("latest");
        Assert.False(Box.SceneObject.Active);

        World.RunFrames();
        Assert.Equal((true, "latest"), (Box.IsOpen, Box.labelContent.Value));
        // 480 by 270 is a quarter of 1920 by 1080 in each direction, and 63 of 255 is about a
        // quarter of full brightness.
        Assert.Equal((new Vector2(480, 270), Color.FromBytes(63, 63, 63)), (Box.BGImage.Texture!.Size, Box.BGImage.Color));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_box_that_is_hidden_or_destroyed_in_the_frame_of_its_opening_stays_away(bool isDestroyed)
    {
        AlertManager.Show("gone");
        if (isDestroyed)
            Box.SceneObject.DestroyNow();
        else
            Box.Hide();

        // The opening is still pending when the box is hidden or destroyed. Running well past that
        // frame shows that it was dropped and not merely late.
        World.RunSeconds(0.5);
        Assert.Empty(_pilot.Texts);
    }

    [Fact]
    public void Alerts_and_dialogs_leave_no_textures_behind()
    {
        int ShowSome()
        {
            AlertManager.Show("again");
            DialogManager.ShowStoryBox("story", "title");
            World.RunFrames(2);
            Box.Hide();
            SceneObject.FindAll<StoryBoxCtrl>().Single().OnClickStroyWindowClose();
            World.RunSeconds(0.5);
            return RenderTexture.LiveCount;
        }

        // Compares the rounds with each other instead of with zero, so textures kept once for
        // reuse do no harm. One texture lost per round would give four different counts.
        Assert.Single(Enumerable.Range(0, 4).Select(_ => ShowSome()).Distinct());
    }

    [Fact]
    public void Without_a_camera_to_blur_with_a_box_shows_at_once_over_black()
    {
        App.inst.defaultCamera.SceneObject.Active = false;
        AlertManager.Show("plain");

        // No frame runs after Show: with no picture to wait for, the box is open at once, over
        // black with an alpha of 200 out of 255.
        Assert.Equal((true, Color.FromBytes(0, 0, 0, 200)), (Box.IsOpen, Box.BGImage.Color));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_notice_with_a_title_finishes_once_whether_closed_or_left_for_45_seconds(bool isClicked)
    {
        var box = AlertBoxWithTitle.GetBox();
        box.Show("Rest", "An hour has passed.", autoHide: true, () => _calls.Add("finished"));
        World.RunSeconds(44);
        Assert.Empty(_calls);

        if (isClicked)
            _pilot.Click("\"OK\"");
        // Both cases run past 45 seconds. After a click, a timer that was still going would add a
        // second "finished" here.
        World.RunSeconds(2);
        Assert.Equal(["finished"], _calls);
        // The variable still holds its reference; comparing equal to null is how a destroyed
        // object shows itself.
        Assert.True(box == null);
    }

    [Fact]
    public void An_offer_lists_its_resources_in_order_and_goes_after_the_answer()
    {
        ResData Res(string name, int count) => new() { resName = name, count = count, ResIconName = "Gold_1" };
        var box = AlertBoxWithResCtrl.GetBox();
        box.Show("offer", [Res("Gold", 5), Res("Gems", 2)], () => _calls.Add("ok"), null, null, isShowBtnOk2: false);
        World.RunSeconds(0.5);
        Assert.Equal(["Notice", "offer", "Gold X5", "Gems X2", "Cancel", "OK"], _pilot.Texts);

        _pilot.Click("\"OK\"");
        World.RunSeconds(0.5);
        Assert.Equal(["ok"], _calls);
        Assert.True(box == null);
    }

    [Fact]
    public void An_unlock_notice_opened_by_the_callback_of_the_one_before_is_not_lost()
    {
        const string icon = "ResIcon/Res_256/Box_1.png";
        AlertManager.ShowUnlockTipBoxWithBtn("first", "Shop", "Unlocked", icon, isLeftTittleMain: true,
            () => AlertManager.ShowUnlockTipBoxWithoutBtn("second", "Decks", "", icon, true), okBtnText: "Go");
        var box = AlertUnlockTipBox.GetInstance()!;
        float distance = box.TittleRight.Transform.LocalPosition.X - box.TittleLeft.Transform.LocalPosition.X;
        // Taking half of both widths from the distance of the centres leaves the gap between the
        // two titles. Widths of 100 and 60 with centres 106 apart would give 106 - 80 = 26.
        Assert.Equal(26, distance - (box.TittleLeft.PreferredWidth + box.TittleRight.PreferredWidth) / 2, 0.01);

        World.RunSeconds(0.5);
        // A click beside the box must not close a notice that has a button, or "Go" could not be
        // clicked next. The notice without a button is closed by the same click below.
        _pilot.Click(BesideTheBox);
        _pilot.Click("\"Go\"");
        World.RunSeconds(0.5);
        _pilot.Expect("\"second\"");

        _pilot.Click(BesideTheBox);
        Assert.Empty(_pilot.Texts);
    }
}
