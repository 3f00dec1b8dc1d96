/*
 * Checks which keys and right clicks reach the game and what stops them: the server's switch,
 * logging out, dialogs, alerts, waits, typing and a guide. The constructor enables keys, logs a
 * player in and makes every outcome write a word to Heard, so that silence can be asserted too.
 * Press feeds keys and runs frames, and AssertHeard compares the words and starts afresh.
 * EscapeBox stands for any dialog that can be closed.
 */
namespace Arvenhold.Client.Tests;

public class ShortcutTests : CanvasTest
{
    private readonly SceneObject _back;

    public ShortcutTests()
    {
        // Keys need both the switch and a logged-in player, so every test starts with the two in
        // place and takes away what it examines.
        Switch("1");
        RpcClient.inst.SetupUid("ann", "token", checkInterval: 60, checkTimeout: 60, timeZoneOffset: 0);
        InputManager.ClickMainSceneItemEvent += item => Heard.Add($"{item}");
        InputManager.ClickRightMenuBtnEvent += key => Heard.Add($"{key}");
        InputManager.ClickInMainSceneEvent += key => Heard.Add($"{key}");
        InputManager.UnclaimedEscape += () => Heard.Add("exit");
        _back = Show("""<object name="Back" style="back" active="false"/>""");
        _back.Get<Button>()!.Click.AddListener(() => Heard.Add("back"));
    }

    [Theory]
    [InlineData("1", "Return ChengJiu TuJian G")]
    [InlineData("2", "")]
    [InlineData("", "")]
    [InlineData("on", "")]
    public void Keys_of_one_frame_are_told_once_and_in_order_if_the_server_allows(string value, string expected)
    {
        Switch(value);

        // G is tapped first but told last: the order is the manager's own, not that of tapping.
        // The keypad's Enter is told as Return.
        Press(KeyCode.G, KeyCode.C, KeyCode.A, KeyCode.KeypadEnter);

        AssertHeard(expected);
    }

    [Fact]
    public void No_key_opens_a_screen_once_the_player_has_logged_out()
    {
        // The switch is still "1" here, so the silence comes from logging out alone.
        RpcClient.inst.LogOut();
        Press(KeyCode.G, KeyCode.A);

        AssertHeard("");
    }

    [Fact]
    public void Each_press_of_Escape_does_one_thing_from_the_top_down()
    {
        _back.Active = true;
        var lifted = Show("""<object name="Lifted"><Canvas OverrideOrder="true" Order="100"/><EscapeBox/></object>""");
        var older = Show("""<object name="Older"><EscapeBox/></object>""");
        var newer = Show("""<object name="Newer"><EscapeBox/></object>""");

        // The lifted box goes first although it was opened first, because its canvas has order
        // 100; the other two go newest first.
        foreach (var box in (SceneObject[])[lifted, newer, older])
        {
            Assert.False(box.IsDestroyed);
            // G is pressed along with Escape to show that an open box silences other keys, even in
            // the frames in which the last box closes.
            Press(KeyCode.Escape, KeyCode.G);
            Assert.True(box.IsDestroyed);
        }
        AssertHeard("");

        Press(KeyCode.Escape);
        AssertHeard("back");
        _back.Active = false;
        // With no box and no active back button left, Escape goes unclaimed, which is heard as
        // "exit".
        Press(KeyCode.Escape);
        AssertHeard("exit");
    }

    [Fact]
    public void An_open_list_folds_before_the_dialog_closes_that_it_belongs_to()
    {
        var box = Show("""<object name="Box"><EscapeBox/><object name="List" style="drop-down-list"/></object>""");
        var list = box.GetInChildren<DropDownListCtrl>()!;
        list.InitDropDownList([new("One"), new("Two")], 0, null);
        list.OnClickBtnDropDown();

        // The first step back is spent on folding the list; the right button then takes the second
        // and closes the box.
        Press(KeyCode.Escape);
        Assert.Equal((false, false), (list.IsOpen, box.IsDestroyed));
        InputFeed.Current.Click(Centre, PointerButton.Right);
        Pilot.Frames(2);
        Assert.True(box.IsDestroyed);
    }

    [Fact]
    public void The_right_button_goes_back_but_never_asks_to_leave()
    {
        foreach (bool hasButton in (bool[])[true, false])
        {
            // Without a back button the right click must stay silent, where Escape would have been
            // heard as "exit".
            _back.Active = hasButton;
            InputFeed.Current.Click(Centre, PointerButton.Right);
            Pilot.Frames();
        }

        AssertHeard("back");
    }

    [Fact]
    public void No_key_answers_an_alert_or_passes_it_and_neither_the_hidden_box_nor_a_tip_silences_the_keys()
    {
        _back.Active = true;
        AlertManager.ShowModal("Sure?", () => Heard.Add("ok"), () => Heard.Add("cancel"));
        Pilot.Wait(0.5);
        // An answer to the alert, a told Return or a press of the active back button would each
        // leave a word in Heard.
        Press(KeyCode.Escape, KeyCode.Return);
        AssertHeard("");

        Pilot.Click("Box/Cancel");
        AssertHeard("cancel");
        AlertManager.ShowMini("A tip");
        Press(KeyCode.G);

        AssertHeard("G");
    }

    [Fact]
    public void Keys_are_silent_while_the_player_types_and_during_a_guide()
    {
        _back.Active = true;
        Show("""<object name="Name" style="input"/>""").Get<InputField>()!.Focus();
        Press(KeyCode.G);
        Press(KeyCode.Escape);
        // The guide has to silence keys by itself, so the same kinds of key are tried again after
        // it is switched on.
        GuideSystem.GetInstance().IsInGuide = true;
        Press(KeyCode.G, KeyCode.Return, KeyCode.Escape);

        AssertHeard("");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Keys_do_not_reach_the_screen_behind_a_wait(bool hasText)
    {
        _back.Active = true;
        _ = hasText ? AlertManager.ShowWaitBox("Saving") : AlertManager.ShowLoading();
        Press(KeyCode.G, KeyCode.Escape);
        AssertHeard("");

        AlertManager.EndAllWaits();
        // The same two keys work once the waits are over, which shows that the wait alone held
        // them back.
        Press(KeyCode.G, KeyCode.Escape);
        AssertHeard("G back");
    }

    private static void Switch(string value)
    {
        // The new value goes in before Init so that the manager starts with it. Tests that call
        // this again initialise the same manager twice and must still hear each key once.
        ConfigSystem.GetInstance().InitConfig(new MessageMap { ["IsOpenKeyBoard"] = value });
        InputManager.GetInstance().Init();
    }

    private void Press(params KeyCode[] keys)
    {
        // All keys are tapped before a frame runs, so they arrive together. Three frames follow,
        // in which a key told more than once would show up.
        Array.ForEach(keys, InputFeed.Current.Tap);
        Pilot.Frames(3);
    }
}

/// <summary>
/// Destroys itself at once in GoBack, so a test can read IsDestroyed straight after the press and
/// see which box took it.
/// </summary>
public sealed class EscapeBox : ZrBaseDialog
{
    public override void GoBack() => SceneObject.DestroyNow();
}
