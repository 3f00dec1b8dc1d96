/*
 * Plays short step scripts against a small canvas and checks what they click, wait for, print and
 * report on failure. Play runs its lines under the name test.steps with a new Pilot each time.
 * What outlasts a call is the world, the click count and the collected output. The Cover object
 * starts inactive, and tests switch it on to block clicks or to be waited for.
 */
namespace Arvenhold.Engine.Tests;

public class StepFileTests : WorldTest
{
    private readonly StringWriter _output = new() { NewLine = "\n" };
    private readonly SceneObject _screen;
    private int _clicks;

    public StepFileTests()
    {
        _screen = Instantiate("""
            <object>
              <Canvas />
              <object name="Ok" anchor="top-left" size="200,100">
                <Image /><Button />
                <object name="Label"><Text Value="&lt;b>Go on&lt;/b>" /></object>
              </object>
              <object name="Cover" active="false"><Image /></object>
            </object>
            """);
        _screen.GetInChildren<Button>()!.Click.AddListener(() => _clicks++);
    }

    [Fact]
    public void A_button_is_clicked_by_name_by_its_text_and_by_a_point_from_the_top_left()
    {
        // The button is 200 by 100 in the top left corner, so 20,20 hits it and 20,200 falls below
        // it. Three of the four clicks count.
        Play("# three ways", "click Ok", "click \"Go on\"", "click 20,20", "click 20,200", "expect \"Go\"", "texts");

        Assert.Equal(3, _clicks);
        Assert.Equal("Go on\n", _output.ToString());
    }

    [Fact]
    public void A_click_waits_until_nothing_covers_its_target()
    {
        _screen.Child("Cover")!.Active = true;
        _screen.Child("Cover")!.DestroyAfter(2);

        Play("click Ok/Label");

        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void A_wait_may_name_more_patience_which_holds_for_it_alone()
    {
        var cover = _screen.Child("Cover")!;
        Tween.After(45, () => cover.Active = true);

        Play("wait Cover 60");

        cover.DestroyAfter(45);
        // Cover goes after 45, sooner than the 60 allowed above, so this throws only if the longer
        // patience has not carried over.
        Assert.Throws<PilotException>(() => Play("gone Cover"));
    }

    [Fact]
    public void Clicks_are_repeated_until_their_target_is_there_and_no_longer()
    {
        // The counting listener was added first, so _clicks is already 3 here at the third click.
        // A fourth would hide Cover again.
        _screen.GetInChildren<Button>()!.Click.AddListener(() => _screen.Child("Cover")!.Active = _clicks == 3);

        Play("click 20,20 until Cover");

        Assert.Equal(3, _clicks);
    }

    [Theory]
    [InlineData("expect \"Give up\"")]
    [InlineData("wait Cover")]
    [InlineData("click Ok until Cover")]
    [InlineData("key Anykey")]
    [InlineData("play missing.steps")]
    [InlineData("dance")]
    public void A_failed_step_names_its_line(string step) =>
        Assert.StartsWith($"test.steps:2: {step}", Assert.Throws<PilotException>(() => Play("wait 0.1", step)).Message);

    private void Play(params string[] lines) => new StepFile(new Pilot(), _output, _ => { }).Play("test.steps", lines);
}
