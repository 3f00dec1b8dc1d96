/*
 * Feeds choices and drag events straight into the card picker and its wheels, with no real
 * pointer, and reads the outcome from the result callback or from the items' positions, scales and
 * angles. Wheels go on moving after a drag ends, so a test that checks a resting place must run
 * World time between OnEndDrag and the assertion.
 */
namespace Arvenhold.Client.Tests;

public sealed class PickerTests : PlayerTest
{
    [Theory]
    [InlineData("Cost", 2, new[] { 1 })]
    [InlineData("Cost", 3, new[] { 2 })]
    [InlineData("Race", 1, new[] { 1, 2 })]
    [InlineData("IsHad", 2, new[] { 1, 3 })]
    [InlineData("CardType", 0, new[] { 1, 2, 3 })]
    public void A_wheel_keeps_the_cards_that_pass(string wheel, int picked, int[] expected)
    {
        // The cards differ so that each wheel can part them: costs 7 and 7.5 need separate picks,
        // the third card alone is a Skill, and only id 2 is in the list given to Show. IsHad with
        // pick 2 therefore keeps 1 and 3.
        List<CardBaseModel> cards = [new() { CardId = 1, Cost = 7 }, new() { CardId = 2, Cost = 7.5f },
            new() { CardId = 3, Type = CardType.Skill }];
        List<CardBaseModel>? kept = null;
        var picker = LogicUtils.AddChild<PickCardCtrl>(Panel, PickCardCtrl.TemplatePath)!;
        picker.Show(cards, result => kept = (List<CardBaseModel>?)result, null, ["2"]);
        Assert.Null(kept);

        picker.ChooseEndCallBack(wheel, picked);

        Assert.Equal(expected, kept!.Select(card => card.CardId));
    }

    [Fact]
    public void A_wheel_goes_on_past_its_first_name_settles_and_is_found_there_again()
    {
        var picker = LogicUtils.AddChild<PickCardCtrl>(Panel, PickCardCtrl.TemplatePath)!;
        picker.Show([], null, null, null);
        var wheel = picker.IsHadPickScrollCtrl!;
        // Six items share three names, so the indices wrap after 2.
        Assert.Equal([1, 2, 0, 1, 2, 0], wheel.Items.Select(item => item.NameIdx));

        wheel.OnDrag(new PointerEventData { delta = new Vector2(0, -200) });
        wheel.OnEndDrag(new PointerEventData());
        World.RunSeconds(0.5);
        Assert.Equal([130, 100, 50, 0, -30, -60], wheel.Items.Select(item => item.Transform.LocalPosition.Y));
        picker.Show([], null, null, null);

        // A second Show must not rewind the wheel: the first index is now 0, where it was 1 before
        // the drag.
        Assert.Equal([0, 1, 2, 0, 1, 2], wheel.Items.Select(item => item.NameIdx));
    }

    [Fact]
    public void The_carousel_resists_at_its_first_item_and_passes_on_at_half_a_slot()
    {
        var carousel = Wheels().GetInChildren<CardsInfoSkillItemScrollCtrl>()!;
        List<SceneObject> items = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject())];
        carousel.Init(items);
        Assert.False(items[3].IsActiveInTree);

        carousel.OnDrag(new PointerEventData { delta = new Vector2(500, 0) });
        // Nothing lies before the first item, so a drag of 500 moves it by only 80.
        Assert.Equal(80, items[0].Transform.LocalPosition.X);
        carousel.OnDrag(new PointerEventData { delta = new Vector2(-200, 0) });

        // Item 3 is hidden three places from the centre and shown at two.
        Assert.Equal((1, true), (carousel.CentreIndex, items[3].IsActiveInTree));
        Assert.Equal([0.9f, 0.9f, 0.8f], items[..3].Select(item => MathF.Round(item.Transform.LocalScale.X, 2)));
    }

    [Fact]
    public void The_card_wheel_keeps_few_icons_stops_at_its_last_card_and_springs_back()
    {
        var wheel = Wheels().GetInChildren<CardCircleList>()!;
        CorpsSystem.GetInstance().LoadOwnedCards(null, null);
        World.RunSeconds(0.5);
        wheel.ShowCard([.. CorpsSystem.GetInstance().ownedCardList.Take(12).Select(card => new CorpsCardModel { CM = card })], 1,
            false, null);
        Assert.Equal((8, 35), (wheel.Icons.Count(), wheel.AngleOf(0)));

        wheel.OnDrag(new PointerEventData { delta = new Vector2(-9000, 0) });
        // The drag is far longer than the wheel, yet the last card is held at -10 and swings back
        // to its resting angle of -18 after release.
        Assert.Equal((5, -10), (wheel.Icons.Count(), wheel.AngleOf(11)));
        wheel.OnEndDrag(new PointerEventData());
        World.RunSeconds(1);

        Assert.Equal(-18, wheel.AngleOf(11));
    }

    private static SceneObject Wheels() => Assets.Load<Template>("Gallery/Decks/Wheels")!.Instantiate(Panel.Transform);
}
