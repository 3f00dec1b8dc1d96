using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class CountdownPanelTests : WorldTest
{
    public CountdownPanelTests() => GameScene.Open();

    [Fact]
    public void Three_exchanges_are_granted_and_the_end_of_the_time_confirms()
    {
        var panel = Instantiate("""
            <object name="Panel">
              <BattleChangeCardCtrl txtTime="@Time" txtInfo="@Info"/>
              <object name="Time"><Text/></object>
              <object name="Info"><Text/></object>
            </object>
            """).Get<BattleChangeCardCtrl>()!;
        var (exchanges, confirmations) = (0, 0);
        panel.Exchanged += () => exchanges++;
        panel.Confirmed += () => confirmations++;
        panel.StartTask(panel.countDown());

        foreach (string words in (string[])["left: 2", "left: 1", "last swap!", "no swaps left!"])
        {
            panel.OnClickChangeCard();
            Assert.EndsWith(words, panel.txtInfo.PlainValue);
        }
        World.RunSeconds(15.5);

        Assert.Equal((3, 1, "0"), (exchanges, confirmations, panel.txtTime.Value));
    }

    [Fact]
    public void The_formation_shows_its_seconds_rounded_up_until_it_is_ended()
    {
        var panel = Instantiate("""<object name="Panel" style="digits"><FormationUICtrl Digits="@."/></object>""")
            .Get<FormationUICtrl>()!;
        World.RunFrames();

        panel.StartCountTimer(10);
        World.RunSeconds(1.1);
        panel.OnClickFinishForm();
        World.RunSeconds(2);

        Assert.Equal("9", panel.Digits.DigitString);
    }
}
