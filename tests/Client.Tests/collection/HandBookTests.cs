/*
 * Tests the card book of the collection: paging by race, marks for new cards, making and splitting
 * copies, and the windows opened from a card. Open grants gifts on the server and then enters the
 * scene; Click works through a list of targets with a pause after each. Results are read from the
 * icons in Slots, the player's balances and the requests received. Amounts follow from the
 * starting state, in which the player has 100 essence and three copies of card 103.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class HandBookTests : PlayerTest
{
    private const string CardsRoute = "main.logic_collection.on_getSageHandBookCardInfo";
    private const string DealRoute = "main.logic_sageBook.on_splitOrMakeCard";

    private static SageBookHandBookCtrl Book => OnScreen<SageBookHandBookCtrl>()!;

    /// <summary>
    /// Sorting by name makes the index match the number in cardIcon0 and so on. It holds for single
    /// digits, enough for the eight slots of a page.
    /// </summary>
    private static CardIconPieceCtrl[] Slots => [.. Book.SceneObject.GetAllInChildren<CardIconPieceCtrl>()
        .OrderBy(icon => icon.SceneObject.Name)];

    private static int[] ShownIds => [.. Slots.Select(icon => icon.Model!.CardId)];

    [Fact]
    public void Cards_lie_by_cost_with_the_foil_behind_each_and_the_pages_end_with_the_race()
    {
        Open();
        // A foil's id is the plain id plus 8000000. Card 101 comes last because cost, not id, sets
        // the order.
        Assert.Equal([103, 8000103, 127, 8000127, 128, 8000128, 101, 8000101], ShownIds);
        Assert.Equal([false, true], Slots[..2].Select(icon => icon.IsGray));
        Assert.False(Book.PrePageBtn.Active);

        // Counts the open page as 1 and adds one per turn until the arrow disappears.
        int pages = 1;
        for (; Book.NextPageBtn.Active; pages++)
            Click("SageBookHandBookPage/Next");

        Assert.Equal((7, 8, 8000122), (pages, ShownIds.Length, ShownIds[^1]));
    }

    [Fact]
    public void A_race_chosen_during_a_turn_opens_at_its_first_page()
    {
        Open();
        Book.OnClickNextBtn();
        // Five frames leave the turn unfinished when the race is changed.
        World.RunFrames(5);

        Book.OnClickRaceBtn(CardRace.Demons, RedPointinfoType.DemonsNewCardsTip, "Demons");
        World.RunSeconds(1);

        Assert.Equal((401, false), (ShownIds[0], Book.PrePageBtn.Active));
    }

    [Fact]
    public void A_slow_race_does_not_replace_the_one_chosen_after_it()
    {
        Open();
        Delay(CardsRoute, 3);
        // Humans is chosen about a second later, while the reply for Demons is still on its way.
        Click("\"Demons\"", "\"Humans\"");
        World.RunSeconds(4);
        // Turning the page makes the book draw from its current data, which would reveal a list
        // replaced behind the visible page.
        Click("SageBookHandBookPage/Next");

        Assert.All(Slots, icon => Assert.Equal(CardRace.Terrans, icon.Model!.Race));
        // Two requests cover the first race and Demons. Going back to the first race needs none,
        // and only the first request asks for the split and make data.
        Assert.Equal([true, false], Received(CardsRoute).Select(call => call.Bool("isNeedSplitAndMakeData")));
    }

    [Fact]
    public void New_cards_are_reported_once_by_a_click_or_by_leaving_their_page()
    {
        Open();
        Pilot.Expect("\"29\"");
        // The click reports 103, leaving the first page reports 101, and switching to the shards
        // reports the two on the second page. The second switch has nothing left to report.
        Click("cardIcon0", "SageBookSplitMakeDialog/Close", "SageBookHandBookPage/Next", "\"Shards\"", "\"Cards\"", "\"Shards\"");
        Settle();

        Assert.Equal(
            ["103", "101", "111,102"], Received("main.logic_card.on_setCardNewTag").Select(call => call.Text("cardIds")));
        // The number is fetched afresh from the server: 29 less the four reported cards is 25.
        Me.UpdatePlayerData();
        World.RunSeconds(1);
        Assert.Equal("25", Pilot.WaitFor("Modes/RaceBtnParent/Badge/Number/Count").Get<Text>()!.Value);
    }

    [Fact]
    public void A_missing_card_glows_while_its_own_edition_can_be_afforded()
    {
        Open();
        Click("\"Demons\"");
        // Only the third icon is both missing and affordable with 100 essence.
        Assert.Equal([false, false, true, false], Slots[..4].Select(Glows));

        Click("cardIcon0", "Make", "Ok");

        // Making a copy costs 40. The remaining 60 no longer pay for the card that glowed before,
        // so its glow goes out.
        Assert.Equal((3, 60), (Slots[0].Model!.Count, Me.UserCrystalEssence));
        Assert.DoesNotContain(Slots[..4], Glows);
    }

    [Fact]
    public void Only_the_first_split_asks_and_a_deck_warns_once()
    {
        // Tells the client that a deck holds two copies of 103. Of three, the first can go without
        // harm, while the second split would break the deck.
        Answer("main.logic_sageBook.on_getSplitMakeExtraData", Json("{'103': 2}"));
        Open();
        Click("cardIcon0", "Split", "Ok", "Split");
        Pilot.Expect("\"A deck is using this card\"");
        Click("Ok", "Split", "Split");

        // Three splits at 10 essence each lead from 100 to 130; the fourth finds no copy and sends
        // no request.
        Pilot.Expect("\"You have no copy to dismantle.\"");
        Assert.Equal((3, 130, true), (Received(DealRoute).Count, Me.UserCrystalEssence, Slots[0].IsGray));
    }

    [Fact]
    public void Two_cards_clicked_in_quick_succession_open_one_window()
    {
        Open();
        // Both icons are found beforehand, so no waiting comes between the clicks.
        var (first, second) = (Pilot.Reach("cardIcon0"), Pilot.Reach("cardIcon2"));
        Pilot.Click(first);
        Pilot.Click(second);
        Pilot.Wait(1);

        Assert.Single(Panel.GetAllInChildren<CollectionSplitMakeManagerCtrl>());
    }

    [Fact]
    public void A_copy_that_was_made_is_new_and_a_double_click_on_shards_knows_the_copies()
    {
        Cookie.InitCookiesPrivate("ann");
        Open();
        Click("cardIcon0", "Make", "Ok", "SageBookSplitMakeDialog/Close");
        Assert.True(Slots[0].Transform.Find("content/NewCard")!.SceneObject.Active);

        Click("\"Shards\"");
        // The plain card is owned and opens the information screen. The foil beside it is not, and
        // brings only a hint, without the window for making it from pieces.
        DoubleClick("cardIcon0");
        Click("CardsInfoScene/View/Back");
        DoubleClick("cardIcon1");
        Assert.Null(OnScreen<CollectionMakeByPieceCtrl>());
        Assert.True(Pilot.Sees($"\"{LangDicSage.handbookNoCard.value}\""));

        // Click would pause between the two clicks, so they are made directly here.
        void DoubleClick(string target)
        {
            var card = Pilot.Reach(target);
            Pilot.Click(card);
            Pilot.Click(card);
            Pilot.Wait(1);
        }
    }

    [Fact]
    public void A_window_that_was_asked_for_on_another_page_does_not_open()
    {
        Open();
        // The reply needs 3 seconds, by which time the book shows another race.
        Delay("main.logic_collection.on_getSageHandBookCardPieceInfo", 3);
        Pilot.Click("cardIcon0");
        Pilot.Wait(1);
        Click("\"Demons\"");
        World.RunSeconds(4);

        Assert.Empty(Panel.GetAllInChildren<CollectionSplitMakeManagerCtrl>());
    }

    [Fact]
    public void Unowned_foils_and_cards_owned_only_as_foils_can_be_filtered_out()
    {
        // The player now owns 107 only as a foil, and 101 only as a plain card.
        TypeOnServer("grant Ann Card 1 8000107");
        var data = new CollectionCardDataManager();
        data.GetDataByRace(CardRace.Terrans, null);
        World.RunSeconds(1);

        // The first two calls drop the foil of 101, the second sorting as well. The third drops
        // the plain 107, of which there is a foil but no copy.
        Assert.Equal([101, 107, 8000107], data.RemoveNotHadFlashCard([101, 8000101, 107, 8000107]));
        Assert.Equal([101, 107, 8000107], data.HandleCardData([8000107, 107, 8000101, 101]));
        Assert.Equal([101, 8000107], data.RemoveNormalCardThatHadFlashCardNotHadNormal([101, 107, 8000107]));
    }

    [Fact]
    public void A_refused_make_changes_nothing()
    {
        Refuse(DealRoute, "ERROR_NO_ENOUGH_RES");
        Open();
        Click("cardIcon0", "Make", "Ok");

        Pilot.Expect("\"Not enough essence.\"");
        // Besides the balance and the copies, the waiting state has to be cleared, or the player
        // would remain blocked.
        Assert.Equal((3, 100, false), (Slots[0].Model!.Count, Me.UserCrystalEssence, AlertManager.IsWaiting));
    }

    [Fact]
    public void A_copy_made_of_pieces_costs_gold_and_can_be_split_in_the_same_window()
    {
        Open("CardPiece 14 8000103");
        Click("cardIcon1", "\"Shards\"", "Make", "Ok");
        // Making took 10 of the 14 pieces.
        Pilot.Expect("\"4/10\"");
        Click("\"Essence\"", "Split", "Ok");

        // The copy just made is split again, which leaves none and adds 50 essence to the 100.
        Assert.Equal((450, 150, 0), (Me.UserGoldCoin, Me.UserCrystalEssence, Slots[1].Model!.Count));
    }

    [Fact]
    public void Spares_of_the_marked_rarities_and_the_chosen_edition_are_split()
    {
        Open("Card 3 103", "Card 6 8000103", "Card 9 8000106");
        Click("Spares", "OneKeySplitInfoItem", "OneKeySplitInfoItem");
        var dialog = OnScreen<SageBookOneKeySplitMakeDialogCtrl>()!;
        Assert.Equal("30", dialog.TotalSplitGetResCount.Value);

        Click("\"Foil\"", "More", "Confirm");
        Pilot.Expect("\"+100\"");
        Click("Result", "Box/Close");

        // The plain copies stay at 3 + 3 = 6, as the foil edition was chosen. Two of the six foils
        // are split at 50 each, hence the 100 gained; the foils of 106 add nothing.
        Assert.Equal((6, 4, 200), (Slots[0].Model!.Count, Slots[1].Model!.Count, Me.UserCrystalEssence));
    }

    [Fact]
    public void The_overview_counts_each_people_and_either_bookmark_leads_back()
    {
        // Opens one people's deck, without which its bar would read as locked like its neighbours.
        Server.Run(() => Server.Get<Decks>().Unlock(Me.PlayerID, CardRace.Terrans));
        Open();
        // Leaves the overview by the first bookmark and enters it again, so that the second can be
        // tried further down.
        Click("SageBookHandBookPage/Progress", "\"Cards\"", "SageBookHandBookPage/Progress");
        Assert.Empty(Slots);
        Assert.False(Pilot.Sees("SageBookHandBookPage/Hint"));
        Assert.Equal(["15/28", "Locked", "Locked", "Locked", "Locked", "9/20"],
            Book.SceneObject.GetAllInChildren<SageBookHandBookCollectionBarCtrl>().Select(bar => bar.Progress.Value));

        Click("\"Shards\"");

        Assert.Equal(103, ShownIds[0]);
        Pilot.Expect("\"0/10\"");
    }

    [Fact]
    public void The_information_screen_returns_to_the_book_or_the_window_that_opened_it()
    {
        Cookie.InitCookiesPrivate("ann");
        Open();
        var card = Pilot.Reach("cardIcon0");
        Pilot.Click(card);
        Pilot.Click(card);
        Click("CardsInfoScene/View/Back");
        // A single click opens a window, so this makes sure the double click left none behind the
        // screen.
        Assert.False(ZrBaseDialog.IsAnyOpen);

        // From the window the way back leads to the window, where Make must still work and raise
        // the copies from 3 to 4.
        Click("cardIcon0", "Details", "CardsInfoScene/View/Back", "Make", "Ok", "SageBookSplitMakeDialog/Close");

        Assert.Equal((4, false), (Slots[0].Model!.Count, ZrBaseDialog.IsAnyOpen));
    }

    private static bool Glows(CardIconPieceCtrl icon) => icon.Transform.Find("content/BuffEffect")!.SceneObject.Active;

    private void Open(params string[] gifts)
    {
        // A gift gives kind, amount and id, as in 'Card 3 103'. It is granted before the scene
        // opens, so that the book loads it with everything else.
        foreach (string gift in gifts)
            TypeOnServer("grant Ann " + gift);
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        Pilot.Reach("cardIcon0");
    }

    private void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            // The pause lets replies and animations finish, and keeps two clicks on the same card
            // from counting as a double click.
            Pilot.Click(target);
            Pilot.Wait(1);
        }
    }
}
