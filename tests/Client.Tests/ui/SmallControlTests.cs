/*
 * Checks small controls one by one: tab, switch, page dots, digits, count-down, effect player,
 * polygon hit area, name effects, captions and components that work from the template alone. Each
 * test shows a short template, sets the control going by a call, a click or shared state such as
 * the local player or the server time, and reads what the scene then holds. Where a callback
 * matters it writes to Heard, so that both missing and surplus calls are noticed.
 */
namespace Arvenhold.Client.Tests;

public class SmallControlTests : CanvasTest
{
    [Fact]
    public void A_tab_calls_back_only_when_clicked_and_then_loses_its_badge()
    {
        var tab = TagBtnCtrl.GetTagBtn(Show("""<object name="Tabs"><GridLayout cellSize="300,88"/></object>"""));

        // The text "1_3" carries the badge's two numbers, show type 1 and info type 3. Selecting
        // the tab here must not call back, which is why "decks" is expected only once.
        tab.Init("decks", "Decks", "card_icon", isSelect: true, Heard.Add, "1_3");
        var badge = tab.SceneObject.GetInChildren<RedPointCtrl>()!;
        Assert.Equal((1, 3, true), ((int)badge.ShowType, (int)badge.InfoType, tab.FrontEff.Active));
        // The tab is deselected first, so that the selected colour seen at the end can only come
        // from the click.
        tab.Deselect();
        Pilot.Click("\"Decks\"");

        AssertHeard("decks");
        Assert.Equal((tab.SelectedColor, false), (tab.BtnImage.Color, badge.IsActiveAndEnabled));
    }

    [Fact]
    public void A_switch_reports_clicks_but_not_what_code_sets()
    {
        var control = Show("""<object name="Music" style="titled-switch"/>""").Get<SwitchController>()!;
        control.OnSwitchChange.AddListener(isOn => Heard.Add($"{isOn}"));

        // Setting the value from code turns the switch on without a report. Clicking the visible
        // On then reports False, and clicking Off reports True.
        control.IsON = true;
        Pilot.Click("On");
        Pilot.Click("Off");

        AssertHeard("False True");
    }

    [Fact]
    public void Page_dots_mark_the_current_page()
    {
        var dots = Show("""<object name="Dots" style="page-dots"/>""").Get<MiniIconCtrl>()!;
        // The children are read anew at each call, so one function serves for every state of the
        // dots.
        IEnumerable<float> Scales() => dots.Transform.Children.ToArray().Select(dot => dot.LocalScale.X);

        dots.ShowMiniIcon(3);
        Assert.Equal([1.4f, 1, 1], Scales());
        dots.SetMiniIconShow(0, 2);
        Assert.Equal([1, 1, 1.4f], Scales());
        // The arguments are the page left and the page entered. There is no dot 3, so dot 2
        // shrinks and no other grows.
        dots.SetMiniIconShow(2, 3);
        Assert.Equal([1, 1, 1], Scales());
        dots.Clear();
        // The dots are gone only after a frame has passed.
        Pilot.Frames();
        Assert.Empty(Scales());
    }

    [Theory]
    [InlineData("12", DigitContent.PivotType.Left, new float[] { 0, 30 })]
    [InlineData("123", DigitContent.PivotType.Right, new float[] { -60, -30, 0 })]
    [InlineData("123", DigitContent.PivotType.Center, new float[] { -45, -15, 15 })]
    [InlineData("3.5", DigitContent.PivotType.Left, new float[] { 0, 21, 60 })]
    [InlineData("c7", DigitContent.PivotType.Left, new float[] { -39, 30 })]
    [InlineData("", DigitContent.PivotType.Left, new float[] { })]
    public void Digits_are_placed_with_the_glyphs_of_the_text_before(string text, DigitContent.PivotType pivot, float[] places)
    {
        var digits = Show("""<object name="Digits" style="digits"/>""").Get<DigitContent>()!;
        // Five glyphs are created first, so the later text has to reuse them.
        digits.DigitString = "+/%m-";

        digits.SetText(TextType.Battle, 40, 0, pivot, Color.Yellow, text);

        var glyphs = digits.SceneObject.GetAllInChildren<Image>();
        // Digits stand 30 apart: from 0 on the left, up to 0 on the right, or from -(3 * 30) / 2 =
        // -45 when three are centred. The point in "3.5" is drawn 9 to the left of its place at
        // 30, yet the 5 still starts at 60.
        Assert.Equal(places, glyphs.Select(glyph => MathF.Round(glyph.Transform.LocalPosition.X)));
        // Unused glyphs stay as children but are not among the images found above, so a shorter
        // text shows no leftovers.
        Assert.Equal(5, digits.Transform.Children.Count);
    }

    [Fact]
    public void A_count_down_follows_the_server_stops_at_zero_and_calls_back_once()
    {
        var clock = Show("""<object name="Clock"><Text/><CountDownCtrl ShowText="@."/></object>""").Get<CountDownCtrl>()!;
        clock.Init(9000, () => Heard.Add("old"));
        // A second Init replaces the first, so "old" must never be heard.
        clock.Init(3725, () => Heard.Add("end"));
        Pilot.Wait(0.5);

        foreach (int serverTime in (int[])[3724, 3729, 3730])
        {
            // The text is noted before the time is changed, so it belongs to the previous step.
            // 3725 seconds read 01:02:05; at server time 3724 one second is left. At 3729 the end
            // is called, and at 3730 it is not called again.
            Heard.Add(clock.ShowText.Value);
            RpcClient.inst.MainServerTimeMS = serverTime * 1000L;
            Pilot.Wait(1);
        }

        AssertHeard("01:02:05 00:00:01 end 00:00:00");
    }

    [Fact]
    public void Counted_plays_of_an_effect_follow_each_other_and_playing_once_drops_the_rest()
    {
        var effect = Show("""
            <object name="Effect">
              <ParticleEffectPlayCtrl ParticleParent="@Parts"/>
              <object name="Parts">
                <ParticleSystem Duration="0.2"/>
                <object name="Long"><ParticleSystem Duration="0.5"/></object>
              </object>
            </object>
            """).Get<ParticleEffectPlayCtrl>()!;
        effect.Init();

        for (int i = 0; i < 3; i++)
            effect.PlayEffByAddCount();
        for (int play = 0; play < 2; play++)
        {
            // A play lasts as long as its longest system, 0.5 seconds, not the 0.2 of the outer
            // one. It must still be visible at 0.45 and be hidden within the next 0.1.
            Pilot.Wait(0.45);
            Assert.True(effect.ParticleParent.Active);
            RunUntil(() => !effect.ParticleParent.Active, 0.1);
        }
        effect.PlayOnce();
        // One play is over after 0.5 seconds. If the third counted play were still waiting, the
        // parent would be active again at 0.7.
        Pilot.Wait(0.7);
        Assert.False(effect.ParticleParent.Active);
    }

    [Theory]
    [InlineData(5, 5, true)]
    [InlineData(45, 45, false)]
    public void A_polygon_catches_the_pointer_only_inside(int x, int y, bool isHit)
    {
        Show("""<object name="Land" size="200,200"><UIPolygon/><PolygonCollider2D Points="0,0;60,0;0,60"/></object>""");

        // A point is inside the triangle while x + y is at most 60. 45,45 lies within the object
        // and within the triangle's bounding box, but its sum of 90 puts it outside.
        Assert.Equal(isHit, HitTest.At(Centre + new Vector2(x, y)) != null);
    }

    [Fact]
    public void The_own_name_is_plain_again_once_the_player_gives_the_effect_up()
    {
        var name = Show("""<object name="Name"><Text value="Ada"/><SelfTextEffectCtrl/></object>""");
        var plain = name.Get<Text>()!.Color;
        foreach (int effect in (int[])[2, 0])
        {
            Player.ForceGetLocalPlayer().NameEffectId = effect;
            // The effect is taken from the player when the name becomes active, so it has to be
            // switched off and on after each change.
            name.Active = false;
            name.Active = true;

            Assert.Equal((effect > 0, effect == 0), (name.Get<MagicText>()!.IsStart, name.Get<Text>()!.Color == plain));
        }
    }

    [Fact]
    public void The_own_name_hops_character_by_character_once_the_player_has_that_effect()
    {
        var name = Show("""<object name="Name"><Text value="Ada"/><SelfTextEffectCtrl/></object>""");
        Assert.Null(name.Get<MagicText>());
        Player.ForceGetLocalPlayer().NameEffectId = 1;
        // The name is activated twice, and still only one MagicText may be attached.
        foreach (bool isActive in (bool[])[false, true, false, true])
            name.Active = isActive;

        Pilot.Frames(12);
        // Four corners belong to each character, so this is room for two. They all start at zero,
        // which makes the heights read below the hop itself: 30 for the first character and 21 for
        // the second.
        var corners = new UIVertex[8];
        Assert.Single(name.GetAll<MagicText>()).ModifyMesh(corners);

        Assert.Equal((30, 21), (MathF.Round(corners[3].Position.Y), MathF.Round(corners[4].Position.Y)));
    }

    [Theory]
    [InlineData(ZrLanguage.Language.fa, "Lying")]
    [InlineData(ZrLanguage.Language.ar, "Upright")]
    public void A_caption_takes_the_form_of_its_language(ZrLanguage.Language language, string form)
    {
        ZrLanguage.language = language;
        var button = Show("""
            <object name="Start">
              <VerticalBtnCtrl CnText="@Upright" EnText="@Lying"/>
              <object name="Upright"><Text/></object>
              <object name="Lying"><Text/></object>
            </object>
            """);

        button.Get<VerticalBtnCtrl>()!.Show("Go");

        // Both forms hold a Text, but only an active one is found, so Single also proves that the
        // other form is hidden.
        var label = Assert.Single(button.GetAllInChildren<Text>());
        Assert.Equal((form, "Go"), (label.SceneObject.Name, label.Value));
    }

    [Fact]
    public void What_a_template_declares_takes_effect_without_any_code()
    {
        var page = Show("""
            <object name="Page">
              <object name="Sky"><RawImage/><BGScale/><ios_replace_bg bgImage="@." replacePath="Textures/Night.jpg"/></object>
              <object name="Hint"><FingerClick Finger="@."/></object>
              <object name="Later"><Inactive/></object>
            </object>
            """);
        Pilot.Wait(1.4);

        // The expected scale is the 16:9 screen ratio divided by 1.7, about 1.046.
        Assert.Equal(16f / 9 / 1.7f, page.Child("Sky")!.Transform.LocalScale.Y, 0.001f);
        Assert.NotNull(page.GetInChildren<RawImage>()!.Texture);
        Assert.InRange(page.Child("Hint")!.Transform.LocalPosition.Z, 5, 14);
        Assert.False(page.Child("Later")!.Active);
    }
}
