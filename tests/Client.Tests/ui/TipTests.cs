/*
 * Follows notices raised through AlertManager by running the world for set times and reading
 * scale, height, alpha and visible texts in between. The constructor opens the game scene that
 * they appear in. Show returns the tip object by its text, so two living tips in one test must not
 * share a text.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class TipTests : WorldTest
{
    public TipTests() => GameScene.Open();

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_tip_grows_stays_readable_and_is_gone_after_2_7_seconds_even_in_a_pause(float timeScale)
    {
        // With a scale of 0 the game's clock stands still, yet the same times must hold, so a tip
        // has to run on unscaled time.
        Clock.Scale = timeScale;
        var tip = Show("hello");
        Assert.Equal(0.5f, tip.Transform.LocalScale.Y);

        World.RunSeconds(0.35);
        Assert.Equal(Vector3.One, tip.Transform.LocalScale);
        World.RunSeconds(1.15);
        Assert.True(AlphaOf(tip) > 0.95f);
        World.RunSeconds(1.1);
        // 2.6 seconds have passed here and 2.8 at the last check, which brackets the 2.7.
        Assert.False(tip == null);
        World.RunSeconds(0.2);
        Assert.True(tip == null);
    }

    [Fact]
    public void An_older_tip_rises_and_fades_from_where_it_was_and_only_its_latest_fade_ends_it()
    {
        var first = Show("first");
        float home = first.Transform.LocalPosition.Y;
        World.RunSeconds(1);

        var second = Show("second");
        World.RunSeconds(0.1);
        Assert.InRange(AlphaOf(first), 0.3f, 0.9f);
        Assert.Equal(home, second.Transform.LocalPosition.Y);

        Show("third");
        // The first tip began to fade 0.55 seconds ago, but the third tip restarted that fade only
        // 0.45 seconds ago. It must still exist, so the end of the older fade may not remove it;
        // another 0.1 seconds ends both older tips.
        World.RunSeconds(0.45);
        Assert.False(first == null);
        Assert.Equal(home + 55, second.Transform.LocalPosition.Y, 1.0);
        World.RunSeconds(0.1);
        Assert.Equal(["third"], new Pilot().Texts);
    }

    [Fact]
    public void Tips_notices_waits_and_alerts_show_tags_as_they_stand()
    {
        const string name = "<size=900>Mallory</size>";
        AlertManager.ShowBattleTip(name, Color.Red, Color.Yellow);
        AlertManager.ShowMini(name);
        AlertManager.ShowPush(name);
        AlertManager.ShowWaitBox(name);
        AlertManager.Show(name);
        World.RunSeconds(0.25);

        // Texts are compared whole, so a display that took the tag as markup or cut it out would
        // be missing from the five.
        Assert.Equal(5, new Pilot().Texts.Count(text => text == name));
    }

    [Fact]
    public void A_tip_catches_no_click_and_counts_as_no_open_dialog()
    {
        var tip = Show("hello");
        World.RunSeconds(0.5);

        Assert.Equal(HitTest.At(Screen.Size / 2), HitTest.At(tip.Bg.Rect.ScreenBounds().Center));
        Assert.False(ZrBaseDialog.IsAnyOpen);
    }

    [Fact]
    public void The_one_push_notice_shows_the_latest_text_until_it_is_closed()
    {
        var pilot = new Pilot();
        AlertManager.ShowPush("first");
        AlertManager.ShowPush("second");
        // The notice outlasts ten seconds, unlike a tip, and the second text replaces the first
        // instead of opening another notice.
        World.RunSeconds(10);
        Assert.Equal(["second"], pilot.Texts);

        pilot.Click("AlertPush/Plate/Close");
        Assert.Empty(pilot.Texts);
    }

    private static AlertBoxMini Show(string text)
    {
        AlertManager.ShowMini(text);
        return SceneObject.FindAll<AlertBoxMini>().Single(tip => tip.labelText.Value == text);
    }

    private static float AlphaOf(AlertBoxMini tip) => tip.SceneObject.Get<AlphaGroup>()!.Alpha;
}
