/*
 * Tests the card information screen, from its layout in four languages to paging, late or refused
 * replies, and the turning figure. Tests open it through the base class with a list of cards, page
 * with the arrows and read the result off the live scene objects. Server replies can be delayed or
 * refused per route, which is how the order of events is forced. The last test needs no screen and
 * calls the property builder directly.
 */
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Tests;

public class CardInfoScreenTests : CardInfoTest
{
    /// <summary>
    /// A screen point that lies on the figure, used for taps and as the start of a drag.
    /// </summary>
    private static readonly Vector2 OnFigure = new(880, 620);

    /// <summary>
    /// Single makes this throw if a former card's figure were still there.
    /// </summary>
    private static SceneObject Shown => Info.modelParent.Find("Parent")!.Children.Single().SceneObject;

    private static IReadOnlyList<CardsSkillItemCtrl> Skills =>
        [.. Info.SkillItemManager.ItemParent.GetAllInChildren<CardsSkillItemCtrl>()];

    /// <summary>
    /// Joins the property rows into one line, so that a comparison covers their order and number
    /// too.
    /// </summary>
    private static string Rows => string.Join(", ", Info.propertyItemContainer.GetAllInChildren<CardsPropertyItemCtrl>()
        .Select(row => $"{row.propertyNameText.Value} {row.dataText.Value}"));

    [Theory]
    [InlineData(Language.en)]
    [InlineData(Language.cn)]
    [InlineData(Language.fa)]
    [InlineData(Language.ar)]
    public void Every_card_is_shown_whole_and_without_an_error(Language language)
    {
        ZrLanguage.language = language;
        var cards = Catalogue.Where(card => card.IsCollectible || card.Type == CardType.Crystal).ToList();
        // Both sides need the language: the client for its own labels, the server for the texts in
        // its replies.
        RpcClient.inst.SetLanguage(language);
        Open([.. cards.Select(card => card.Id)]);

        foreach (var card in cards)
        {
            // A skill without an English name gets no item on the screen, so it is left out of the
            // count.
            int named = card.Skills.Count(skill => skill.Name[LocalServer.Language.en] != "");
            Assert.Equal((card.Id, named), (Info.CardIcon.Model!.CardId, Skills.Count));
            Assert.True(Shown.Active);
            Assert.Equal(card.Type != CardType.Skill, Info.dragModel.SceneObject.Active);
            // Listing the overflowing labels by their text makes a failure show which ones they
            // are.
            Assert.Empty(Info.SceneObject.GetAllInChildren<Text>().Where(label => label.Overflows).Select(label => label.Value));
            Assert.InRange(Info.CardInfo.Rect!.Height, 300, 860);
            Assert.All(Skills, item => Assert.True(item.SkillDesc.PreferredHeight <= item.DescScroll.Rect.Height, $"{card.Id}"));
            Info.OnBtnClickStory();
            Assert.True(Info.StroyRect.Height <= Info.StroyRect.Transform.Parent!.SceneObject.Rect!.Height, $"{card.Id}");
            Info.HideStory();
            PageOn();
        }
    }

    /// <summary>
    /// The first card's details are refused and the second's are not; paging must not stay blocked
    /// by the failure.
    /// </summary>
    [Fact]
    public void After_a_lost_reply_the_arrows_still_work()
    {
        Refuse(DetailRoute, "lost");
        AllowError("ERROR_NULL_DATA");
        Open(101, 103);
        Restore(DetailRoute);

        PageOn();

        Assert.Equal(103, Info.CardIcon.Model!.CardId);
        Assert.NotEmpty(Skills);
    }

    [Fact]
    public void Every_figure_fits_between_the_card_and_its_numbers()
    {
        var units = Catalogue.Where(card => card is { IsCollectible: true, IsFoil: false, Type: not CardType.Skill }).ToList();
        Open([.. units.Select(card => card.Id)]);
        var camera = Info.modelParent.SceneObject.GetInChildren<Camera>()!;
        // Misfits are gathered, not asserted one by one, so that a single run reports them all.
        List<string> misfits = [];

        foreach (var card in units)
        {
            // The figure is measured at rest, because opening a card starts its birth action.
            Shown.Get<ArmyAnimator>()!.Play(ActionState.Idle);
            // Takes each vertex from model to world to screen space and divides by the screen
            // size, which gives 0 to 1 across the view.
            var seen = Shown.GetAllInChildren<MeshRenderer>().SelectMany(part => part.Mesh!.Vertices.ToArray()
                .Select(vertex => Vector3.Transform(vertex.Position, part.Transform.LocalToWorld))
                .Select(point => camera.WorldToScreen(point).XY / camera.ScreenSize)).ToList();
            // The reach is the greatest distance from the middle at 0.5. A vertex at x = 0.05
            // gives 0.45, beyond the limit of 0.41; the top must lie between 0.5 and 0.98.
            var (reach, top) = (seen.Max(point => Math.Abs(point.X - 0.5f)), seen.Max(point => point.Y));
            if (reach > 0.41f || top is < 0.5f or > 0.98f)
                misfits.Add($"{card.Id}: {reach:0.00} {top:0.00}");
            PageOn();
        }

        Assert.True(misfits.Count == 0, string.Join(", ", misfits));
    }

    [Fact]
    public void Twenty_openings_leave_nothing_behind()
    {
        // The counts are taken before the first opening and compared as one value, so a single
        // leaked object, texture, camera or dialog fails the test.
        var before = Census();

        for (int i = 0; i < 20; i++)
        {
            Open(i % 2 == 0 ? 107 : 410, 8000302);
            Info.OnBtnClickNext();

            // Some are closed while replies and pictures are still on their way.
            if (i % 3 > 0)
                World.RunFrames(10);
            Close();
        }

        Assert.Equal(before, Census());

        static object Census() => (SceneObject.FindAll<ArmyAnimator>().Count(), Panel.GetAllInChildren<UIRect>(true).Count(),
            RenderTexture.LiveCount, Camera.All.Count, ZrBaseDialog.GetAllDialogs().Count, Lighting.Current.ShadowDistance);
    }

    [Fact]
    public void It_opens_once_hides_what_asked_for_it_and_brings_that_back()
    {
        var (screen, dialog) = (new SceneObject("Screen", Panel.Transform), new SceneObject("Dialog", Panel.Transform));
        CardsInfoScene.CreateScene(new DataToCardInfoScene(Card(101), CorpsType.Default, screen, null, dialog));
        // The second request comes while the screen is open and is ignored, so card 101 stays.
        CardsInfoScene.CreateScene(new DataToCardInfoScene(Card(102), CorpsType.Default, null, null, null));

        Pilot.Click("Find");
        Assert.Equal(("Shieldwall Footmen", false, false, false),
            (Info.cardName.Value, screen.Active, dialog.Active, Pilot.Sees("Next")));
        Assert.Equal(["In", "Crafted"], Info.GetMethodsTxt.Value.Split('\n').Select(line => line.Split(' ')[0]));
        // Escape closes the innermost thing first: the panel with the ways to get the card, then
        // the screen itself.
        Pilot.Press(KeyCode.Escape);
        Assert.False(Info.GetMethodsPanel.Active);
        Pilot.Press(KeyCode.Escape);

        Assert.Equal((null, true, true), (CardsInfoScene.instance, screen.Active, dialog.Active));
    }

    [Fact]
    public void Paging_wraps_fetches_a_card_once_and_swaps_rows_and_country()
    {
        Open(102, 208, 410);
        var country = Info.SceneBG.Texture;
        var archers = Info.CardIcon.Model!;
        Assert.Equal(
            $"Life {archers.MaxHp}, Attack {archers.Attack}, Range 50, Strikes Every 1.0s, Targets Ground Air, Speed Slow",
            Rows);

        // The list wraps from 102 over 208 and 410 back to 102, and a step back from there lands
        // on 410.
        PageOn();
        Assert.Matches(@"^Life \d+$", Rows);
        Assert.NotSame(country, Info.SceneBG.Texture);
        PageOn();
        Assert.Matches(@"^Area \d+$", Rows);
        PageOn();
        Assert.Same(country, Info.SceneBG.Texture);
        Info.OnBtnClickLast();

        Assert.Equal(410, Info.CardIcon.Model!.CardId);
        // Five views caused three requests, as a card seen before is shown from memory.
        Assert.Equal([102, 208, 410], Received(DetailRoute).Select(call => call.Int("cardId")));
        Assert.Single(Info.BGEffParent.Children, effect => effect.SceneObject.Active);
    }

    [Fact]
    public void A_reply_that_comes_after_the_player_has_paged_on_is_not_shown()
    {
        Open(104, 103);
        Delay(DetailRoute, 1);

        // The two steps lead to 103 and round to 104 again. The details of 103 arrive during the
        // next two seconds and must not replace those of 104.
        Info.OnBtnClickNext();
        Info.OnBtnClickNext();
        World.RunSeconds(2);

        Assert.Equal((104, 1), (Info.CardIcon.Model!.CardId, Skills.Count));
    }

    [Fact]
    public void Without_details_it_shows_what_the_icon_knew_and_can_be_left()
    {
        AllowError("cardid:101,err:ERROR_NULL_DATA");
        // With the details refused, only the model handed over by the icon is left to show.
        Refuse(DetailRoute, "ERROR");

        Open(101);

        Assert.Equal("Shieldwall Footmen", Info.cardName.Value);
        Pilot.Click("Back");
        Assert.Null(CardsInfoScene.instance);
    }

    [Fact]
    public void Taps_cycle_through_the_actions_without_cutting_one_short()
    {
        Open(107);
        var animator = Shown.Get<ArmyAnimator>()!;
        // The tap falls into the birth action, which has to play on.
        Pilot.Click(OnFigure);
        Assert.True(animator.IsPlayingForState(ActionState.Birth));

        foreach (string action in "Attack Issue Win Move Idle Attack".Split(' '))
        {
            // The pause lets the running action end, since a tap before that would not start the
            // next one. After Idle the cycle begins again with Attack.
            World.RunSeconds(2.5);
            Pilot.Click(OnFigure);
            Assert.Equal(action, Shown.Get<Animator>()!.State);
        }
    }

    [Fact]
    public void A_drag_turns_figure_and_plate_alike_and_is_no_tap()
    {
        Open(107);
        // Gives the birth action time to end, so that Idle at the close shows that the drag set
        // off no action.
        World.RunSeconds(2);
        Transform[] turned = [Shown.Transform, Info.dragModel.BottomPlate!.Transform];
        // Notes where each part's own x axis points, which can be compared more simply than two
        // rotations.
        var before = turned.Select(part => Vector3.Transform(Vector3.UnitX, part.Rotation)).ToList();

        Pilot.Drag(OnFigure, OnFigure + new Vector2(100, 0));

        // A drag of 100 to the right turns by -30 degrees about the vertical axis, 0.3 degrees for
        // each unit.
        var turn = Quaternion.Euler(new Vector3(0, -30, 0));
        foreach (var (part, was) in turned.Zip(before))
            Assert.True(Vector3.Distance(Vector3.Transform(was, turn), Vector3.Transform(Vector3.UnitX, part.Rotation)) < 0.01);
        Assert.Equal("Idle", Shown.Get<Animator>()!.State);
    }

    [Fact]
    public void A_click_or_a_swipe_brings_another_skill_to_the_middle_and_one_only_is_marked()
    {
        Open(103, 104);
        var middle = Skills[0].ItemRect.ScreenBounds().Center;

        Pilot.Click(Skills[1].SceneObject);
        // This click comes while the strip is still sliding and has no effect: the second skill
        // ends in the middle.
        Skills[0].OnClick();
        World.RunSeconds(1);
        Assert.Equal([(-452, 136, false), (0, 744, true)], Strip());

        // Dragging to the right brings back the skill on the left.
        Pilot.Drag(middle, middle + new Vector2(120, 0));
        World.RunSeconds(1);
        Assert.Equal([(0, 744, true), (452, 136, false)], Strip());

        Skills[1].OnClick();
        // Paging in the middle of a slide must not carry its offset over to the next card's single
        // skill.
        PageOn();
        World.RunSeconds(1);
        Assert.Equal([(0, 744, true)], Strip());

        // Gives each skill's position, width and mark: the middle one stands at 0, wide and
        // marked, its neighbours 452 away and narrow.
        static (float, float, bool)[] Strip() =>
            [.. Skills.Select(item => (MathF.Round(item.X), MathF.Round(item.ItemRect.Width), item.BG.Active))];
    }

    /// <summary>
    /// Limits are tested on both sides: range 15 is still melee and 15.5 a number, speed 16 is fast
    /// and 26 very fast. An agile of 0.5 means a strike every 1 / 0.5 = 2.0 seconds, and 0 drops
    /// that row. Target 4 reads as structures when alone but is not named beside 3.
    /// </summary>
    [Theory]
    [InlineData(15, 0.5f, 15.9f, "1", "Melee|2.0|Ground|Slow")]
    [InlineData(15.5f, 1, 16, "1,3", "15.5|1.0|Ground Air|Fast")]
    [InlineData(50, 0, 25, "4", "50|Structures|Fast")]
    [InlineData(50, 3, 26, "3,4", "50|0.3|Air|Very fast")]
    public void A_units_numbers_are_put_into_words(float range, float agile, float speed, string targets, string expected)
    {
        var hero = new HeroCardModel { Type = CardType.Hero, AttackRange = range, Agile = agile, Velocity = speed };
        hero.AttackTargetService = [.. targets.Split(',').Select(int.Parse)];

        var rows = new CardsInfoPropertyDataCtrl().GetPropertyData(hero, null);

        // The first two rows, life and attack, are skipped, as the cases do not set them.
        Assert.Equal(expected, string.Join('|', rows.Skip(2).Select(row => row[1])));
    }
}
