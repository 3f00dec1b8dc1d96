/*
 * Takes a player through the sign-up, the building of decks, the bidding and the debug buttons by
 * clicking, and checks the requests sent, the texts shown and the decks stored. Open brings the
 * server into a state by console command, "equip" before a sign-up and "join" for one who is
 * already registered, and then enters the page. ChooseAndPay goes on from there to the deck
 * editor. Answer and Refuse replace the server's reply on one route until Restore. The last class
 * plays a whole season from a list of steps.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class TournamentSignUpTests : LobbyTest
{
    private const string Routes = KnockoutGameSceneCtrl.Routes;
    private const string Index = Routes + "on_getIndexData", Pay = Routes + "on_signUpUseGolds";
    private const string Bids = Routes + "on_getPayRankData";
    private const string Create = Routes + "on_createKnockoutgameCorps", Register = Routes + "on_saveMasterKnockoutgameCorps";
    private const string CloseOffers = "KGRecommendCardsDialog/Box/Close", Done = "KGTeamEditUI/Done";

    private static KnockoutGameIndexCtrl Page => OnScreen<KnockoutGameIndexCtrl>()!;

    private static KGTeamEditCtrl Editor => OnScreen<KGTeamEditCtrl>()!;

    /// <summary>
    /// Names only the buttons that show, in their order on the page, so a comparison also proves
    /// that the others are hidden.
    /// </summary>
    private static string[] Actions =>
        [.. Page.SceneObject.Child("Actions")!.Transform.Children.Select(each => each.SceneObject)
            .Where(each => each.Active).Select(each => each.Name)];

    /// <summary>
    /// Reads the server's decks for the current season, so it shows what was saved and not what the
    /// client displays.
    /// </summary>
    private List<Deck> StoredDecks =>
        Server.Run(() => Server.Get<Entrants>().DecksOf(Server.Get<TournamentSeasons>().Current.Id, Me.PlayerID));

    [Fact]
    public void Three_peoples_are_chosen_by_their_plates_or_skills_and_the_fee_is_paid_once_however_often_the_creation_fails()
    {
        Open("equip");
        string Skill(CardRace race, int place) => $"{new RaceSkills().Of(race)[place].Id}";
        Clicks("Actions/SignUp", "People3/Plate", $"People2/Skills/{Skill(CardRace.Undeads, 1)}", "Sheet/Confirm");
        AssertShown(LangDicKnockoutGame.chooseRacesTip.value);
        // People0 is first taken by its skill at place 1. Pressing the plate twice drops it and
        // takes it again, now with the skill at place 0, as the request below shows.
        Clicks($"People0/Skills/{Skill(CardRace.Terrans, 1)}", "People0/Plate", "People0/Plate", "People1/Plate");
        Clicks($"People4/Skills/{Skill(CardRace.Thousands, 0)}");

        Refuse(Create, "Not now.");
        Clicks("Sheet/Confirm", "AlertBox/Box/Ok");
        AssertShown("Not now.");
        Restore(Create);
        // The fee went through before the creation failed. This confirmation must therefore lead
        // straight to the creation, without the question about the fee.
        Clicks("Sheet/Confirm");

        Assert.Single(Received(Pay));
        Assert.Equal(("0,1,2", $"{Skill(CardRace.Terrans, 0)}_1;{Skill(CardRace.Protoss, 0)}_1;{Skill(CardRace.Undeads, 1)}_1"),
            (Received(Create).Last().Text("races"), Received(Create).Last().Text("skills")));

        // Leaving the editor keeps the sign-up open: its button leads back to the editor, not to
        // the choice of peoples.
        Clicks(CloseOffers, "Exit/Later");
        AssertShown(LangDicKnockoutGame.signupDeskContinue.value);
        Clicks("Actions/SignUp");
        Assert.NotNull(Editor);
    }

    [Theory]
    [InlineData(999, 0)]
    [InlineData(1000, 1)]
    public void The_fee_is_asked_for_only_with_enough_gold(int gold, int requests)
    {
        Open("equip");
        // Spends all but the wanted amount, which leaves exactly 999 or 1000. The fee of 1000 is
        // asked for only in the second case.
        Server.Run(() => Server.Get<Rewards>().Spend(Me.PlayerID, new Reward(ResType.Gold, Me.UserGoldCoin - gold)));
        ChooseAndPay();
        Assert.Equal(requests, Received(Pay).Count());
    }

    [Fact]
    public void A_short_sign_up_can_be_left_alone_sent_as_it_is_or_filled()
    {
        Open("equip");
        ChooseAndPay();
        // The recommended deck brings 30 cards. OK answers the question about the short sign-up by
        // sending it as it is.
        Clicks("List/Decks/Content/KGRecommendItem", "Detail/Use", Done, "AlertBox/Box/Ok");
        Assert.Equal(("30", "0,1,2", false),
            Received(Register).Select(sent => (sent.Text("totalCount"), sent.Text("baseRace"), sent.Has("corpsType"))).Single());
        AssertShown("Golden: 7 cards, neutral ones included. A deck needs 30.");

        Clicks("Exit/Later");
        AssertShown(LangDicKnockoutGame.signupLaterTip.Format(30));
        // The first Cancel stays in the editor. The second, after Done, fills the sign-up to 80
        // cards but sends nothing, so there is still one request.
        Clicks("AlertBox/Box/Cancel", Done, "AlertBox/Box/Cancel");
        Assert.Equal(("80", 1), (Editor.TxtCardCount.Value, Received(Register).Count()));
        // At 80 cards nothing is left to ask, so Done sends the sign-up and the list of bids
        // opens.
        Clicks(Done);
        Assert.NotNull(OnScreen<KGPayListCtrl>());
        Assert.All(StoredDecks, deck => Assert.True(deck.IsComplete));
    }

    [Fact]
    public void The_picks_of_a_sign_up_outlast_a_battle_that_comes_between()
    {
        Open("equip");
        ChooseAndPay();
        Clicks("List/Decks/Content/KGRecommendItem", "Detail/Use");
        // Leaves the page for another scene, as a battle would. Nothing has been sent by then, so
        // the 30 picks can come back only if the client keeps them.
        Go(Scenes.SageBookCollection);
        Assert.Empty(Received(Register));

        Go(Scenes.KnockoutGameScene);
        Clicks("Actions/SignUp");
        Assert.Equal("30", Editor.TxtCardCount.Value);
    }

    [Fact]
    public void The_picks_of_a_sign_up_do_not_come_up_for_the_next_player_at_the_machine()
    {
        Open("equip");
        ChooseAndPay();
        Clicks("List/Decks/Content/KGRecommendItem", "Detail/Use");
        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Clicks("\"I agree\"", "\"I agree\"");

        // Bob signs up on the same running client, with a player created for him on the server. If
        // the kept picks were not tied to their player, his editor would open with Ann's 30 cards.
        LogIn("bob");
        string pid = Server.Run(() => Server.Get<LocalServer.Players>().Create("bob", "7", "Bob", faceId: 1).Id);
        Player.InitLocalPlayer(new PlayerModel(Ask(RecordRoute, new MessageMap { ["pid"] = pid })));
        Open("equip");
        ChooseAndPay();

        Assert.Equal("0", Editor.TxtCardCount.Value);
    }

    [Theory]
    [InlineData(10, 80)]
    [InlineData(11, 70)]
    public void Merging_stops_at_eighty_and_skips_other_editions_of_what_is_there(int added, int total)
    {
        Open("equip");
        ChooseAndPay();
        var owned = CorpsSystem.GetInstance().ownedCardList;
        // Fills 70 of the 80 places, and makes the first owned card one that is already there.
        Editor.AddDeskCardsToSignCorp([DeckSummary.WithCount(owned[0], 70)]);
        var foil = DeckSummary.WithCount(owned[0], 3);
        foil.CardId = CorpsSystem.OtherEditionOf(owned[0]);
        // The foil and the plain copy are both skipped, as the card is in already. The second card
        // fits with 10 copies, 70 + 10 = 80. With 11 it would make 81, so it is left out whole and
        // the total stays 70.
        Editor.AddDeskCardsToSignCorp([foil, DeckSummary.WithCount(owned[0], 1), DeckSummary.WithCount(owned[1], added)]);

        Assert.Equal($"{total}", Editor.TxtCardCount.Value);
    }

    [Fact]
    public void A_full_sign_up_in_which_a_people_has_29_cards_is_not_sent()
    {
        Open("equip");
        ChooseAndPay();
        CardBaseModel Some(CardRace race, int copies) =>
            DeckSummary.WithCount(CorpsSystem.GetInstance().ownedCardList.Find(card => card.Race == race)!, copies);
        // Neutral cards count for every people. Terrans have 30 + 9 and Protoss 21 + 9 = 30, but
        // Undeads only 20 + 9 = 29, one short of 30, although the total is a full 80.
        Editor.AddDeskCardsToSignCorp(
            [Some(CardRace.Terrans, 30), Some(CardRace.Protoss, 21), Some(CardRace.Undeads, 20), Some(CardRace.Neutral, 9)]);
        Clicks(CloseOffers, Done);

        AssertShown(LangDicKnockoutGame.raceCardsCountTip.value);
        Assert.Empty(Received(Register));
    }

    [Fact]
    public void A_deck_for_battle_is_built_of_the_registered_cards_of_its_people_and_keeps_its_settings()
    {
        Open("join");
        Clicks("Actions/Decks", "\"Golden\"", "Detail/Settings", "Rows/Clear/Go", "Question/Ok");
        Assert.Empty(StoredDecks[1].Cards);

        Clicks("KGCorpEditScene/Edit", "List/Decks/Content/KGRecommendItem", "Detail/Use");
        // The recommended deck holds other peoples too. Only cards of this deck's people and
        // neutral ones may enter it.
        Assert.Equal([CardRace.Protoss, CardRace.Neutral],
            Editor.HeadcardList.CardList.Select(entry => entry.CM.Race).Distinct().Order());
        // The second round through the editor changes nothing and saves again, which must leave
        // the 30 cards as they are.
        Clicks(Done, "KGCorpEditScene/Edit", CloseOffers, Done);
        Assert.Equal((2, 30), (Received(Routes + "on_saveOneKnockoutgameCorp").Count(), StoredDecks[1].Cards.Count));

        Clicks("Detail/Settings", "Rows/Name/Go");
        Pilot.Type("Sun");
        Clicks("Rename/Ok", "Detail/Settings", "Rows/Flag/Go");
        Pilot.Click(Pilot.WaitFor("Flags/Row/Content").Transform.Children[0].SceneObject);
        var skill = new RaceSkills().Of(CardRace.Protoss)[1];
        Clicks("Flags/Ok", "Detail/TeamItemSkillGuide", $"Skills/Content/{skill.Id}", "CorpsRaceSkillSetting/Box/Ok");
        // Name, flag and skill are read from the server, which proves that each change was sent
        // and stored with the deck.
        Assert.Equal(("Sun", 80001, skill.Id),
            (StoredDecks[1].Name[LocalServer.Language.en], StoredDecks[1].FlagId, StoredDecks[1].SkillId));
    }

    [Fact]
    public void A_deck_that_the_server_refuses_to_empty_keeps_its_cards()
    {
        Open("join");
        Refuse(Routes + "on_removeCardInCorp", "Not now.");

        Clicks("Actions/Decks", "Detail/Settings", "Rows/Clear/Go", "Question/Ok");

        AssertShown("Not now.");
        // The cards may leave the screen only after the server agrees, so the deck still shows all
        // of them.
        Pilot.Expect("\"30/30\"");
    }

    /// <summary>
    /// A raise takes the bid from 1000 to 2000. Against 31 bids of 2000 it only draws level and
    /// stays at place 32; against 1999 it goes to place 1. With 32 bids above, the player starts at
    /// place 33, outside the 32 seats, so this raise leaves the pool at 50000 instead of adding
    /// 1000.
    /// </summary>
    [Theory]
    [InlineData(31, 2000, 32, 51000)]
    [InlineData(31, 1999, 1, 51000)]
    [InlineData(32, 1000, 1, 50000)]
    public void A_raise_passes_only_lower_bids_and_feeds_the_pool_only_from_a_seat(int above, int theirBid, int place, int pool)
    {
        Open("join");
        object? Bid(string pid, int price) =>
            new MessageMap { ["playerId"] = pid, ["nickName"] = pid, ["faceId"] = 1, ["faceFrameId"] = 1, ["price"] = price };
        Answer(Bids, new MessageMap
        {
            ["endTime"] = RpcClient.inst.MainServerTime + 5, ["poolTotal"] = 50000,
            ["rankData"] = Enumerable.Range(0, above).Select(i => Bid($"robot{i}", theirBid))
                .Append(Bid(Me.PlayerID, 1000)).ToList(),
        });
        Clicks("Actions/Bid");

        // The list is asked for anew; until it answers, the raise is worked out here.
        Refuse(Bids, "Not now.");
        Clicks("Side/Raise");

        AssertShown(LangDicKnockoutGame.priceMyRank.Format(place));
        AssertShown(LangDicKnockoutGame.poolPriceText.Format(pool));
        AssertShown(LangDicKnockoutGame.priceSeatsTip.Format(0));
        // The bidding ends 5 seconds after the reply was made, so the second raise comes too late
        // and is not sent.
        World.RunSeconds(5);
        Clicks("Side/Raise");
        Assert.Single(Received(Routes + "on_addPrice"));
    }

    [Fact]
    public void The_bids_stay_where_they_are_read_while_others_raise()
    {
        Open("join");
        // Counts the replies and also goes into the pool and the prices, so each refresh brings
        // visibly new numbers.
        int raises = 0;
        AnswerWith(Bids, _ => new MessageMap
        {
            ["endTime"] = int.MaxValue, ["poolTotal"] = 1000 * ++raises,
            ["rankData"] = Enumerable.Range(0, 60).Select(i => (object?)new MessageMap
            {
                ["playerId"] = i == 30 ? Me.PlayerID : $"robot{i}", ["nickName"] = $"{i}", ["faceId"] = 1, ["faceFrameId"] = 1,
                ["price"] = 1000 * raises,
            }).ToList(),
        });
        Clicks("Actions/Bid");
        var list = OnScreen<KGPayListCtrl>()!.RankListScrollCtrl;
        // The middle is the telling place, since a list that jumped to an end on refresh would be
        // noticed there.
        list.ScrollCtrl.VerticalPosition = 0.5f;
        Pilot.Frames();
        Pilot.Expect("KGPayRankItem/Own");

        int read = MiddleRow();
        // Long enough for exactly one refresh. The same row must stay in the middle, and 2000
        // shows that the new prices did arrive.
        World.RunSeconds(11);
        Assert.Equal((2, read), (raises, MiddleRow()));
        AssertShown("2000");

        // Takes the row nearest the middle, but not the player's own, which stands at index 30 of
        // 60. Its name is the number in its id, so the request below proves that the row still
        // opens the right person.
        var row = list.SceneObject.GetAllInChildren<KGPayRankItemCtrl>().Where(each => !each.OwnMark.Active)
            .MinBy(each => Math.Abs(each.Transform.Position.Y - list.ScrollCtrlRect.Transform.Position.Y))!;
        Pilot.Click(row.PlayerHeadParent);
        Assert.Equal(
            "robot" + row.PlayerNickName.Value, Received("main.logic_friend.on_CheckPlayerHeadBox")[^1].Text("friendId"));

        // Gives the index of the cell whose height is closest to that of the visible area.
        int MiddleRow() => list.ItemContainer.Transform.Children.Index()
            .MinBy(cell => Math.Abs(cell.Item.Position.Y - list.ScrollCtrlRect.Transform.Position.Y)).Index;
    }

    [Fact]
    public void A_raise_that_the_player_cannot_pay_is_refused_in_words()
    {
        Open("join");
        Server.Run(() => Server.Get<Rewards>().Spend(Me.PlayerID, new Reward(ResType.Gold, Me.UserGoldCoin)));
        Clicks("Actions/Bid", "Side/Raise");
        AssertShown("You cannot afford that yet.");
    }

    [Fact]
    public void The_page_follows_the_stages_by_itself_and_asks_again_after_a_failure()
    {
        Open("join");
        Assert.Equal(["Decks", "Bid"], Actions);
        // The page counts 5 seconds beyond the stage's end, so 3 seconds show as 8.
        Answer(Index, IndexIn(SeasonStage.SignUp, PlyerBattleStatus.SignUped, seconds: 3));
        Page.GetData(null);
        Settle();
        Assert.Equal("00:00:08", Page.CountDownText.Value);

        Refuse(Index, "Not now.");
        // Runs past those 8 seconds, so the page asks by itself and meets the refusal. Without an
        // answer it offers no action.
        World.RunSeconds(9);
        CloseAlert();
        Assert.Empty(Actions);

        Answer(Index, IndexIn(SeasonStage.Wait_N1, PlyerBattleStatus.PeriodOne, seconds: 15));
        // No click comes in between: the page has to ask again on its own after the failure.
        World.RunSeconds(11);
        Assert.Equal(["Decks", "Matches"], Actions);
        AssertShown(LangDicKnockoutGame.myBattleBtnTxt.value);

        Answer(Index, IndexIn(SeasonStage.Fight_N2, PlyerBattleStatus.SignUped, seconds: 500));
        // The 15 seconds and the 5 added to them lie within the two runs of 11, so the page asks
        // once more. Someone who is only signed up can now just watch.
        World.RunSeconds(11);
        Assert.Equal(["Watch"], Actions);
    }

    [Fact]
    public void The_box_takes_a_word_of_twenty_characters_and_names_the_pages_of_the_rules()
    {
        string? word = null;
        DialogManager.ShowKGCommonBox(KGBoxType.Signature, confirmCallback: text => word = text);
        foreach (int length in (int[])[21, 20])
        {
            // On the second pass this proves that 21 characters did not reach the callback.
            Assert.Null(word);
            OnScreen<KGCommonBoxCtrl>()!.inputWord.Value = new string('a', length);
            Clicks("Signature/Ok");
        }
        Assert.Equal(20, word?.Length);

        DialogManager.ShowKGCommonBox(KGBoxType.Rule, new MessageMap { ["1"] = "One", ["3"] = "Three" });
        // The keys choose the headings. With "2" missing, the third page keeps its own number and
        // title.
        Assert.Equal("1.Overview\nOne\n3.Prizes\nThree\n", OnScreen<KGCommonBoxCtrl>()!.RuleText.Value);
    }

    [Fact]
    public void The_buttons_of_a_debug_build_drive_the_tournament()
    {
        // Set before the lobby is entered, since the test buttons belong to a debug build.
        AppBuildInfo.buildType = ZrBuildType.Debug;
        TypeOnServer("tournament join");
        EnterLobby();
        var seasons = Server.Get<TournamentSeasons>();
        void Press(string button)
        {
            Click($"TournamentTests/{button}");
            CloseAlert();
        }

        Press("NextRound");
        Press("OpenRooms");
        Assert.Equal(SeasonStage.Wait_N1, Server.Run(() => seasons.Current.Stage));
        // The rooms are set to open 600 seconds ahead; the lower bound allows for the time spent
        // closing alerts.
        Assert.InRange(Server.Run(() => Server.Get<Pairings>().Of(seasons.Current.Id)[0].OpensAt - seasons.Now), 590, 600);

        // Reset leaves the current season without decks, and LastSeason then supplies three full
        // ones.
        Press("Reset");
        Assert.Empty(StoredDecks);
        Press("LastSeason");
        Assert.Equal([30, 30, 30], StoredDecks.Select(deck => deck.Cards.Count));
    }

    private MessageMap IndexIn(SeasonStage stage, PlyerBattleStatus status, int seconds)
    {
        // An earlier Answer or Refuse on this route would otherwise come back from Ask. With the
        // real reply restored, only the stage, its end and the status are changed, and the end
        // counts from this call.
        Restore(Index);
        var reply = (MessageMap)Ask(Index)!;
        var data = (MessageMap)reply["stageData"]!;
        data["stageId"] = (int)stage;
        data["next_time"] = RpcClient.inst.MainServerTime + seconds;
        reply["playerStatus"] = (int)status;
        return reply;
    }

    private void Open(string command)
    {
        TypeOnServer($"tournament {command}");
        // The command acts on the server alone, so the client has to fetch the player anew before
        // it shows the page.
        Me.UpdatePlayerData();
        Go(Scenes.KnockoutGameScene);
    }

    private void CloseAlert()
    {
        Pilot.WaitFor("AlertBox/Box/Message");
        // A click outside the box closes it, whichever buttons it has.
        Pilot.Click(new Vector2(100, 100));
        World.RunSeconds(1);
    }

    private void Clicks(params string[] targets) => Array.ForEach(targets, Click);

    /// <summary>
    /// Ends in the deck editor with the recommendations open, so a test goes on by using one of
    /// them or by closing them.
    /// </summary>
    private void ChooseAndPay() =>
        Clicks("Actions/SignUp", "People0/Plate", "People1/Plate", "People2/Plate", "Sheet/Confirm", "AlertBox/Box/Ok");
}

/// <summary>
/// Starts a new game, plays the steps named tournament-title and then asks the server for the
/// entrant, so the title is checked where it is stored: a bid of 2000 and place 1.
/// </summary>
public sealed class TournamentTitleTests : GameTest
{
    [Fact]
    public void One_person_plays_from_the_sign_up_to_the_title()
    {
        StartGame();
        PlaySteps("tournament-title");

        var season = Server.Run(() => Server.Get<TournamentSeasons>().Current.Id);
        var entrant = Server.Run(() => Server.Get<Entrants>().Find(season, Player.LocalPlayer.PlayerID)!);
        Assert.Equal((2000, 1), (entrant.Bid, entrant.Place));
    }
}
