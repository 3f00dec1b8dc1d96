/*
 * Checks how a chest is dealt, turned, swapped and closed in the OpenBoxEffectCtrl. Roll grants a
 * chest on the server and has it opened there; Open turns the reply into items and shows them,
 * with a callback that counts in _finished. The tests then let exact stretches of time pass,
 * because most rules here concern what a click does at a certain moment of the animation.
 */
namespace Arvenhold.Client.Tests;

public sealed class ChestOpeningTests : PlayerTest
{
    private const string SwapRoute = "main.logic_lord_token.on_refreshCard";

    private OpenBoxEffectCtrl _opening = null!;
    private int _finished;

    /// <summary>
    /// Sorted by name as text, so Card10 comes between Card1 and Card2. Index 0 is Card1, but a
    /// higher index need not match the number in the name.
    /// </summary>
    private List<OpenBoxCardCtrl> Cards =>
        [.. _opening.SceneObject.GetAllInChildren<OpenBoxCardCtrl>().OrderBy(card => card.SceneObject.Name)];

    [Fact]
    public void A_click_during_the_deal_does_nothing_and_each_card_turns_once()
    {
        Open(boxId: 1);
        World.RunSeconds(1.9);
        Assert.Empty(Cards);
        // The callback has run by the next statement only if the picture is loaded already, so
        // this shows that the card back is fetched before the cards appear.
        bool isBackRead = false;
        ZrResourcesHelper.LoadTextureFromContainerAsync("ResIcon/Res_256/CardBack_1.png", _ => isBackRead = true);
        Assert.True(isBackRead);
        World.RunSeconds(1.2);
        // At 3.1 seconds the five cards are there but still being dealt, so the click is dropped.
        // It is not kept for later either: 0.4 seconds on, no card has turned.
        Cards[0].OnClick();
        Assert.Equal((5, false), (Cards.Count, Cards[0].IsTurned));

        World.RunSeconds(0.4);
        Assert.All(Cards, card => Assert.False(card.IsTurned));
        foreach (var card in Cards.SkipLast(1))
        {
            _opening.CardClickCallBack(card);
            World.RunSeconds(1.4);
            // The second call hits a card that is already turned. Four cards get eight calls in
            // all, so counting calls instead of cards would bring up Finish too early.
            _opening.CardClickCallBack(card);
        }
        Assert.False(Pilot.Sees("TurnAll") || Pilot.Sees("Finish"));

        Cards[^1].OnClick();
        Pilot.Click("Finish");
        Pilot.WaitUntilGone("OpenBoxEffect");
        Assert.Equal(1, _finished);
    }

    [Fact]
    public void A_chest_has_room_for_the_prize_of_the_longest_run()
    {
        var layouts = OpenBoxEffectCtrl.GetOpenBoxEffect().ResPosTransform.Children;

        // Layout n, counted from 0, holds n + 1 places, so 17 layouts cover hauls of 1 to 17
        // cards.
        Assert.Equal(17, layouts.Count);
        foreach (var (index, layout) in layouts.Index())
        {
            var places = layout.Children.Select(place => place.LocalPosition).ToList();
            Assert.Equal(index + 1, places.Count);
            // The limit applies after the layout's own scale, while the spacing below is measured
            // before it.
            Assert.All(places, place => Assert.InRange(place.X * layout.LocalScale.X, -840, 840));
            // Each place matches itself, so a single match means that no other place lies within
            // 240 across and 340 down, and no cards overlap.
            Assert.All(places, place => Assert.Single(
                places, other => Math.Abs(other.X - place.X) < 240 && Math.Abs(other.Y - place.Y) < 340));
        }
    }

    [Fact]
    public void A_legend_holds_the_centre_and_blocks_the_others_until_it_is_home()
    {
        Open(boxId: 5);
        Pilot.WaitFor("TurnAll");
        var (legend, other) = (Cards.Single(card => card.SceneObject.Name == "Card10"), Cards[0]);
        var home = legend.Transform.LocalPosition;

        legend.OnClick();
        // After 0.9 seconds the legend stands at the centre and the click on the other card is
        // ignored. At 1.4 seconds it is back home, and the same click turns the other card at
        // once.
        World.RunSeconds(0.9);
        other.OnClick();
        Assert.Equal((Vector3.Zero, false), (legend.Transform.LocalPosition, other.IsTurned));

        World.RunSeconds(0.5);
        other.OnClick();
        Assert.Equal((home, true), (legend.Transform.LocalPosition, other.IsTurned));
    }

    [Fact]
    public void Swaps_end_with_the_players_refresh_cards_and_the_second_press_closes()
    {
        // One refresh card against a limit of 3, so the cards run out first. The second swap
        // brings the tip and sends no request.
        TypeOnServer($"grant {Me.PlayerID} RefreshCard 1");
        Open(boxId: 5, limit: 3);
        Pilot.Click("TurnAll");
        Pilot.Click("Extras/Swap");
        string before = Cards[0].GetResData.Id;

        Pilot.Click("Card1/Body/Swap");
        Pilot.Wait(1);
        Pilot.Click("Card2/Body/Swap");
        Pilot.WaitFor($"\"{LangDicOpenBox.cantChangeTip.value}\"");
        Assert.NotEqual(before, Cards[0].GetResData.Id);
        Assert.Equal((1, 0), (Received(SwapRoute).Count, Me.UserRefreshCount));

        Pilot.Click("Extras/Swap");
        Pilot.WaitUntilGone("OpenBoxEffect");
        Assert.Equal(1, _finished);
    }

    [Fact]
    public void A_card_that_has_just_been_swapped_is_seen_before_it_can_be_swapped_again()
    {
        TypeOnServer($"grant {Me.PlayerID} RefreshCard 3");
        Open(boxId: 5, limit: 3);
        Pilot.Click("TurnAll");
        Pilot.Click("Extras/Swap");
        var button = Pilot.Reach("Card1/Body/Swap");

        // The presses fall at 0, 0.2 and 1.2 seconds. The one at 0.2 is ignored, so two of the
        // three refresh cards are spent and one is left.
        foreach (double pause in (double[])[0.2, 1, 1])
        {
            Pilot.Click(button);
            Pilot.Wait(pause);
        }

        Assert.Equal((2, 1), (Received(SwapRoute).Count, Me.UserRefreshCount));
    }

    [Fact]
    public void A_shared_haul_turns_by_itself_up_to_its_luck_and_offers_nothing()
    {
        // Nothing is clicked here: Finish has to appear by itself, and the luck shown must end at
        // 77.
        var reply = Roll(boxId: 2);
        _opening = OpenBoxEffectCtrl.GetOpenBoxEffect();
        _opening.ShareShow(ResBoxSystem.GetInstance().getBoxResData(reply.List("boxRes")), luckValue: 77, "Bo", "noon");

        Pilot.WaitFor("Finish");
        Pilot.WaitFor("\"77\"");
        Assert.Equal((true, false, false), (Pilot.Sees("\"Bo\""), Pilot.Sees("Extras/Swap"), Pilot.Sees("Extras/Boast")));
    }

    [Fact]
    public void An_empty_chest_can_be_closed_at_once()
    {
        // With no items there is no card to turn, so Escape alone must close the chest and call
        // back once.
        OpenBoxEffectCtrl.GetOpenBoxEffect().Show(1, [], 0, 0, 0, () => _finished++);
        Pilot.Wait(0.5);
        Pilot.Press(KeyCode.Escape);
        Pilot.Frames(2);

        Assert.Equal(1, _finished);
    }

    [Fact]
    public void A_chest_that_is_dragged_to_the_table_opens()
    {
        TypeOnServer($"grant {Me.PlayerID} Box 1 1");
        ZrSceneManager.inst.Forward(Scenes.OpenBoxScene);
        Pilot.Wait(1);

        Pilot.Drag(Pilot.Reach("Box1"), new Vector2(1280, 540));

        Pilot.WaitFor("TurnAll");
    }

    /// <summary>
    /// The chest must be granted before it is opened, and the player data refreshed so that the
    /// client knows of it. The returned reader wraps the server's reply.
    /// </summary>
    private RecordReader Roll(int boxId)
    {
        TypeOnServer($"grant {Me.PlayerID} Box 1 {boxId}");
        Me.UpdatePlayerData();
        return new(Ask("main.logic_res_box.on_openBox", new MessageMap { ["boxId"] = boxId }));
    }

    /// <summary>
    /// Shows the haul directly, without going through the chest scene.
    /// </summary>
    private void Open(int boxId, int limit = 0)
    {
        var items = ResBoxSystem.GetInstance().getBoxResData(Roll(boxId).List("boxRes"));
        _opening = OpenBoxEffectCtrl.GetOpenBoxEffect();
        _opening.Show(boxId, items, 0, limit, 0, () => _finished++);
    }
}
