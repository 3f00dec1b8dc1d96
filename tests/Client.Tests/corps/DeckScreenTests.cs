/*
 * Exercises the deck screen and the ways out of it against the local server: choosing, creating,
 * setting up, clearing and deleting decks, copying a shared one and starting a battle. Tests
 * prepare the server first, open the screen, click through it, and then compare the stored deck
 * with the cards laid out on the table. Delayed or refused routes show what happens when answers
 * come late or not at all. Stored is the deck the server has as selected, so it also tells whether
 * a choice has arrived.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class DeckScreenTests : DeckTest
{
    [Fact]
    public void Quick_choices_lay_out_the_last_deck_once_and_store_it()
    {
        Unlock(CardRace.Protoss);
        OpenDecks();
        Assert.False(Pilot.Sees("Battle"));
        // With both answers a second late, replies to earlier choices are still under way when the
        // next deck is clicked. The last click has to win, whatever comes in afterwards.
        Delay(DetailsRoute, 1);
        Delay(Routes + "on_saveSelectedCorps", 1);

        foreach (string deck in (string[])["Long Dawn", "Shieldwall", "Long Dawn", "Shieldwall"])
            Pilot.Click($"\"{deck}\"");
        Pilot.Wait(3);

        Assert.Equal(CardRace.Terrans, Stored.Race);
        // Comparing the whole sequence also catches cards that were laid out twice.
        Assert.Equal(Stored.Entries.Select(entry => (entry.Card.Id, entry.Copies)),
            Table.Select(icon => (icon.Model!.CardId, icon.CorpsCardModel!.Count)));
    }

    [Fact]
    public void A_deck_is_created_once_and_is_the_selected_one_while_still_empty()
    {
        AlertManager.CoverRemoteCalls();
        OpenDecks("match");
        Click("NewDeck");
        Delay(Routes + "on_create", 1);

        // The second call comes while the first is waiting for its delayed answer and must not
        // create another deck.
        OnScreen<AddCorpCtrl>()!.CreateCorp();
        OnScreen<AddCorpCtrl>()!.CreateCorp();
        Pilot.Press(KeyCode.Escape);
        Pilot.Reach("RecommendCardsDialog/Box/Close");
        Click("RecommendCardsDialog/Box/Close", "Done", "AlertBox/Box/Ok", "Battle");

        Assert.Single(Received(Routes + "on_create"));
        Assert.Equal(("Deck2", 0), (Stored.Name[LocalServer.Language.en], Stored.Cards.Count));
        // The new deck is selected although it is empty, so Battle answers with the tip about the
        // 30 cards it needs.
        Pilot.WaitFor($"\"{LangDicCorps.corpsCountLimitTip.Format(30)}\"");
    }

    /// <summary>
    /// While the server refuses the choice, Battle must not start with the deck selected before.
    /// Pressing it again after the route is restored has to get the choice stored and then open the
    /// match.
    /// </summary>
    [Fact]
    public void The_battle_waits_until_the_server_has_the_choice()
    {
        Unlock(CardRace.Protoss);
        OpenDecks("match");
        Refuse(Routes + "on_saveSelectedCorps", "ERROR_SERVER");
        Click("\"Long Dawn\"", "Battle");
        Assert.Null(SceneObject.FindFirst<MatchScene>());

        Restore(Routes + "on_saveSelectedCorps");
        Pilot.Click("Battle");
        Pilot.Until("the match screen", () => SceneObject.FindFirst<MatchScene>() != null);

        Assert.Equal(CardRace.Protoss, Stored.Race);
    }

    [Fact]
    public void Settings_reach_the_server_and_the_row_and_the_last_deck_stays()
    {
        Unlock(CardRace.Protoss);
        // Changes the player on the server before the screen opens, so that the screen loads the
        // new level.
        Server.Run(() => Server.Get<LocalServer.Players>()
            .Save(Server.Get<LocalServer.Players>().Find(Me.PlayerID)! with { Level = 3 }));
        OpenDecks();
        var second = Decks.RaceInfo[CardRace.Terrans].TalentSkill[1];

        Click("Detail/Settings", "Rows/Skill/Go", $"Skills/Content/{second.SkillId}", "CorpsRaceSkillSetting/Box/Ok");
        Click("Detail/Settings", "Rows/Flag/Go");
        // Picks the second flag in the row, which is stored as 80002.
        Pilot.Click(Pilot.WaitFor("Flags/Row/Content").Transform.Children[1].SceneObject);
        Click("Flags/Ok", "Detail/Settings", "Rows/Name/Go");
        Pilot.Type("Guard");
        Click("Rename/Ok");

        Assert.Equal(
            ("Guard", 80002, second.SkillId), (Stored.Name[LocalServer.Language.en], Stored.FlagId, $"{Stored.SkillId}"));
        Pilot.Expect("\"Guard\"");
        Pilot.Expect($"\"{second.SkillName}\"");

        // The first round deletes the selected deck and leaves the Protoss one selected. The
        // second tries to delete the last deck, which must not even reach the server, hence the
        // single request.
        Click("Detail/Settings", "Rows/Delete/Go", "Question/Ok", "Detail/Settings", "Rows/Delete/Go", "Question/Ok");
        Assert.Equal((1, CardRace.Protoss), (Decks.CurrentCorpCount, Stored.Race));
        Assert.Single(Received(Routes + "on_delete"));
    }

    [Fact]
    public void A_screen_that_is_hidden_while_it_fades_in_comes_back_bright()
    {
        ZrSceneManager.inst.Forward(Scenes.CorpsNewScene, new MessageMap { ["to"] = "corps", ["stagebattleid"] = "2" });
        // Waits just until the first deck is there, so that the editor hides the screen before the
        // fade has ended. An interrupted fade that was never completed would leave the alpha below
        // 1.
        Pilot.Until("a deck", () => Decks is { } screen && screen.TeamListCtrl.ScrollCtrl.GetCurrentShowItemByIdx(0) != null);

        Decks.OnTeamEditClick();
        Pilot.Wait(1);
        Click("TeamEditUI/Done");

        Assert.Equal(1, Decks.SceneObject.Get<AlphaGroup>()!.Alpha);
    }

    /// <summary>
    /// The table and the label have to return to 30 after the refusal, because the server still has
    /// the cards.
    /// </summary>
    [Fact]
    public void Cards_come_back_when_the_server_refuses_to_empty_the_deck()
    {
        OpenDecks();
        Refuse(Routes + "on_removeCardInCorps", "ERROR_SERVER");

        Click("Detail/Settings", "Rows/Clear/Go", "Question/Ok");
        Pilot.Wait(1);

        Assert.Equal(30, Table.Sum(icon => icon.CorpsCardModel!.Count));
        Pilot.Expect("\"30/30\"");
    }

    [Fact]
    public void Holding_the_skill_explains_it_and_opens_nothing()
    {
        OpenDecks();
        Pilot.Hover(Pilot.Reach("TeamItemSkillGuide"));
        Pilot.SetButton(down: true);
        // Long enough for the press to count as holding. The release afterwards must hide the tip
        // and must not be taken for a click that opens a dialog.
        Pilot.Wait(0.6);
        Pilot.Expect("TeamItemSkillGuide/Tip");

        Pilot.SetButton(down: false);
        Pilot.Wait(0.5);

        Assert.False(Pilot.Sees("TeamItemSkillGuide/Tip") || ZrBaseDialog.IsAnyOpen);
    }

    [Fact]
    public void The_last_of_many_decks_is_scrolled_to_and_laid_out()
    {
        // Makes the list so long that its last deck has to be scrolled to. That deck is selected
        // on the server beforehand, so the screen has to find it by itself when it opens.
        for (int i = 0; i < 7; i++)
            Ask(Routes + "on_create");
        Unlock(CardRace.Demons);
        var last = Server.Run(() => Server.Get<LocalServer.Decks>().Of(Me.PlayerID)[^1]);
        Ask(Routes + "on_saveSelectedCorps", new MessageMap { ["corpsId"] = last.Id });

        OpenDecks();

        Pilot.Reach("Detail/Settings");
        Assert.Equal(last.Entries.Select(entry => entry.Card.Id), Table.Select(icon => icon.Model!.CardId));
    }

    [Fact]
    public void In_a_deck_of_four_rows_the_copies_of_the_last_row_can_be_read()
    {
        // Nineteen different cards, 101 to 119, are granted first and then stored as one deck,
        // which takes four rows.
        int[] cards = [.. Enumerable.Range(101, 19)];
        Array.ForEach(cards, card => TypeOnServer($"grant {Me.PlayerID} Card 1 {card}"));
        var deck = Stored with { Cards = [.. cards.Select(Server.Get<LocalServer.CardCatalogue>().Get)] };
        Server.Run(() => Server.Get<LocalServer.Decks>().Save(Me.PlayerID, deck));
        OpenDecks();
        var view = Decks.ScrollRectCtrl;

        // Far beyond the end on purpose: the view has to come back to its lowest position, where
        // the bottom edge of the last card's label must not lie below that of the view.
        view.Content!.AnchoredPosition = new Vector2(0, 5000);
        Pilot.Wait(1);

        var copies = Table[^1].SceneObject.Child("content/CardCount")!.Rect!;
        Assert.True(copies.ScreenBounds().Min.Y >= view.Rect.ScreenBounds().Min.Y);
    }

    [Fact]
    public void A_pending_guide_presents_the_new_people_and_a_refused_name_is_not_kept()
    {
        Unlock(CardRace.Undeads);
        Cookie.SetPrivate("SpecialGuideScene", "0_2");
        Me.PlayerSpecialGuideId = "6";
        Answer("main.logic_guide.on_finishSpecialGuide", null);
        Refuse(Routes + "on_updateCorpNameInfo", "ERROR_SERVER");
        ZrSceneManager.inst.Forward(Scenes.CorpsNewScene, new MessageMap { ["to"] = "corps", ["stagebattleid"] = "2" });

        Pilot.Obey();
        Click("NameButton");
        Pilot.Type("Bones");
        Click("Panel/Confirm");

        // The new name was sent once and refused, so the editor has to show the old one again.
        Assert.Equal(("Bone Tide", "30"), (OnScreen<TeamEditCtrl>()!.TxtTeamName.Value,
            OnScreen<TeamEditCtrl>()!.TxtCardCount.Value));
        Assert.Equal("Bones", Assert.Single(Received(Routes + "on_updateCorpNameInfo")).Text("name"));
    }

    /// <summary>
    /// Three copies of 104 are wanted: two come from the plain edition and the third from the
    /// granted 8000104. Cards 107 and 4711 are left out, and 101 still follows in its place.
    /// </summary>
    [Fact]
    public void A_shared_deck_is_copied_as_far_as_either_edition_is_owned()
    {
        TypeOnServer($"grant {Me.PlayerID} Card 3 8000104");
        var deck = new CorpsModel(0, 0) { CorpsName = "a;b" };
        foreach (var (id, copies) in new[] { (104, 3), (107, 1), (4711, 1), (101, 1) })
            deck.Cards.Add(new() { CM = new() { CardId = id }, Count = copies });

        // Sends the deck through its text form and back, as in a chat message. The semicolon in
        // the name checks that such a character does not break the parsing.
        MsgCorpsDetailDialogCtrl.Show(ChatShareCorpsData.Parse(ChatShareCorpsData.ShareTextOf(deck))!);
        Click("Shared/Copy", "List/Decks/Content/KGRecommendItem", "Own/Cover");

        Assert.Equal([104, 104, 8000104, 101], Stored.Cards.Select(card => card.Id));
    }

    [Fact]
    public void The_random_fill_saves_a_lawful_deck_of_its_own_people()
    {
        Unlock(CardRace.Demons);
        int id = new CorpsModel(Ask(Routes + "on_create", new MessageMap { ["corpsRace"] = 3 })).CorpsId;
        OpenDecks();

        ZrSceneManager.inst.Forward(Scenes.CorpsEditScene, id);
        Pilot.Wait(1);
        Click("CorpsEditScene/Fill", "CorpsEditScene/Done");

        // The fill is random, so the test asks the server whether the deck is complete instead of
        // expecting particular cards.
        Assert.True(Server.Run(() => Server.Get<LocalServer.Decks>().Get(Me.PlayerID, id).IsComplete));
    }
}
