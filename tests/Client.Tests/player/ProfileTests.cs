/*
 * Tests the profile page together with the local server: names, mottos, decks, banners and the
 * rule that only owned things are worn. ProfileVisitTests plays the recorded steps through a
 * started game and looks at what the server kept. ProfileTests opens the page through OpenOwn or
 * Open, calls its handlers directly and then compares the page, the player's model and the
 * requests the server received.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ProfileVisitTests : GameTest
{
    [Fact]
    public void What_a_player_puts_on_is_kept_by_the_server()
    {
        StartGame();

        PlaySteps("profile");

        // Single also demands that the server knows exactly one player.
        var kept = Server.Run(() => Server.Get<LocalServer.Players>().All().Single());
        Assert.Equal(("Bold Maud", 9, 2), (kept.NickName, kept.FaceId, kept.CardBackId));
    }
}

public sealed class ProfileTests : PlayerTest
{
    private const string Routes = "main.logic_player_information.";

    private static PlayerInfoCommonCtrl Common => SceneObject.FindFirst<PlayerInfoCommonCtrl>()!;

    /// <summary>
    /// Looked up on each read, so it follows whichever grid is there now; a deck page must be open.
    /// </summary>
    private static IReadOnlyList<CardIconForUICtrl> Icons => SceneObject.FindFirst<DeckGrid>()!.Icons;

    [Fact]
    public void A_robot_s_profile_has_the_name_that_the_list_gave_him_two_tabs_and_no_pencils()
    {
        var robot = Server.Get<Robots>().All[0];

        Open(new PlayerSimpleData("-7", "Stranger", isRobot: true, null, "3", "1", 0, 0, 0, robot.Id, "Onward", ""));
        // Called directly, since a robot's page has no pencil to click; even then no dialog may
        // open.
        Common.OnBtnClickChangeName();

        Assert.Equal(("Stranger", "Onward"), (Common.playerNameText.Value, Common.SignatureInfo.Value));
        Assert.Equal(2, SceneObject.FindAll<TagBtnCtrl>().Count);
        Assert.False(Pilot.Sees("Rename") || ZrBaseDialog.IsAnyOpen);
        Pilot.Click("\"Deck\"");
        // The grid has one icon for each entry of the deck, not for each card.
        RunUntil(() => Icons.Count == robot.Deck.Entries.Count());
    }

    /// <summary>
    /// The character takes three bytes in UTF-8: 26 of them make 78 and are sent, 27 make 81 and
    /// are not, so the motto stays empty.
    /// </summary>
    [Theory]
    [InlineData(26, 1)]
    [InlineData(27, 0)]
    public void A_motto_has_eighty_bytes_at_most(int characters, int sent)
    {
        OpenOwn();

        Common.OnSignatureEditEnd(new string('好', characters));
        Settle();

        Assert.Equal(sent, Received(Routes + "on_updateSignature").Count);
        Assert.Equal(sent * characters, Me.PlayerSignature.Length);
    }

    /// <summary>
    /// Ann starts with 500 gold and the second name costs 1000. A gift of 499 leaves her with 999
    /// and the name "First"; a gift of 500 pays for "Second" and leaves nothing.
    /// </summary>
    [Theory]
    [InlineData(499, "First", 999)]
    [InlineData(500, "Second", 0)]
    public void Only_the_first_new_name_is_free(int gift, string name, int goldLeft)
    {
        TypeOnServer($"grant Ann Gold {gift}");
        OpenOwn();

        foreach (string wanted in (string[])["First", "Second"])
        {
            Common.ChangeNameConfimCallBack(wanted);
            // Comes before the first request is answered and must be ignored: it neither changes
            // the name nor costs gold.
            Common.ChangeNameConfimCallBack(wanted + "Twice");
            World.RunSeconds(1);
        }

        Assert.Equal((name, name, goldLeft), (Common.playerNameText.Value, Me.PlayerNickname, Me.UserGoldCoin));
    }

    [Fact]
    public void The_previews_of_name_styles_follow_a_new_name()
    {
        OpenOwn();
        Pilot.Click("\"Name Style\"");

        Common.ChangeNameConfimCallBack("First");
        World.RunSeconds(1);

        Assert.All(SceneObject.FindAll<PlayerInfoNameEffectCtrl>(), sample => Assert.Equal("First", sample.Name.Value));
    }

    [Fact]
    public void Decks_are_fetched_once_share_their_icons_and_can_be_stepped_through_after_a_failure()
    {
        Server.Run(() => Server.Get<Decks>().Unlock(Me.PlayerID, CardRace.Demons));
        OpenOwn();
        Pilot.Click("\"Deck\"");
        RunUntil(() => Icons.Count > 0);
        var (page, first) = (SceneObject.FindFirst<CorpPageCtrl>()!, Icons.ToList());

        AllowError("获取卡组信息失败");
        Refuse(Routes + "on_getCorpCardsById", "ERROR_BUSY");
        // The fetch is refused during these steps, yet the page must still move on and ask again
        // once the route works.
        Step(2);
        Restore(Routes + "on_getCorpCardsById");
        Step(2);
        // Hidden icons are counted too, so the later comparison shows that four more steps made no
        // new ones.
        int made = page.SceneObject.GetAllInChildren<CardIconForUICtrl>(includeInactive: true).Count;
        Step(4);

        Assert.Equal(first.Count, Icons.Count);
        Assert.Equal(made, page.SceneObject.GetAllInChildren<CardIconForUICtrl>(includeInactive: true).Count);
        // Eight steps lead to two requests, so a fetched deck is not asked for again.
        Assert.Equal(2, Received(Routes + "on_getCorpCardsById").Count);

        void Step(int times)
        {
            for (int i = 0; i < times; i++)
            {
                page.OnClickNext();
                World.RunSeconds(0.5);
            }
        }
    }

    [Fact]
    public void Banners_come_fifty_at_a_time_and_a_repeated_one_counts_but_shows_once()
    {
        // Of 120 banners the one at index 3 repeats id 2, which leaves 119 different ones.
        Answer(Routes + "on_getNationalFlagInfo",
            Enumerable.Range(0, 120).Select(object? (i) => new MessageMap { ["id"] = i == 3 ? 2 : i, ["name"] = "Banner" })
            .ToList());
        string? chosen = null;
        var dialog = ChooseNationalFlagDialogCtrl.GetDialog("181", id => chosen = id);
        List<int> counts = [];

        for (int page = 0; page < 4; page++)
        {
            World.RunSeconds(2);
            counts.Add(dialog.FlagParent.Transform.Children.Count);
            // Scrolling to zero asks for the next page.
            dialog.OnvalueChange(Vector2.Zero);
        }
        // The ids shown are 0, 1, 2, 4, 5 and so on, so index 4 is the banner with id 5.
        dialog.FlagParent.GetAllInChildren<NationalFlagItemCtrl>()[4].Click();
        dialog.Close();

        // The repeated banner uses up a place among the first fifty, hence 49 and not 50. The next
        // pages add 50 and 20, and the fourth adds nothing.
        Assert.Equal([49, 99, 119, 119], counts);
        Assert.Equal("5", chosen);
    }

    [Fact]
    public void Nothing_is_worn_that_is_not_owned()
    {
        (string Route, string Json)[] wishes =
        [
            ("on_updateHeadIcon", "{'id':'306','isFace':true}"), ("on_updateHeadIcon", "{'id':'7','isFace':false}"),
            ("on_updatePlayerCardBack", "{'cardBackId':'3'}"), ("on_updateTitles", "{'titleId':'4'}"),
            ("on_updatePlayerNameEffectId", "{'nameEffectId':'1'}"),
        ];
        List<string> errors = [];

        foreach (var (route, json) in wishes)
            RpcClient.inst.Rpc(Routes + route, Json(json), _ => errors.Add(route), errors.Add);
        Settle();

        Assert.Equal(wishes.Select(_ => LooksModule.NotOwned), errors);
    }

    [Fact]
    public void The_cards_of_a_hidden_deck_reach_only_their_owner()
    {
        // Ann's id is taken now, because Me is no longer Ann after bob logs in.
        var request = new MessageMap { ["currentPlayerId"] = Me.PlayerID };
        var page = new RecordReader(Ask(Routes + "on_enterCorpPage", request));
        Ask(Routes + "on_updateCorpHide", new MessageMap { ["corpId"] = page.Int("selectedCorpId"), ["isHide"] = true });
        // Asked after the deck was hidden, so it shows that the owner still gets all her cards.
        int own = KindsOfCard();

        LogIn("bob");

        // For bob the same request yields a single kind of card, which tells him nothing of the
        // deck.
        Assert.Equal((page.List("cardsData").Count, 1), (own, KindsOfCard()));
        CorpsSystem.GetInstance().GetPlayerSelectedCorp((string)request["currentPlayerId"]!, _ => Assert.Fail("It was shown."));
        Settle();
        AssertLogged("keeps the deck hidden");

        int KindsOfCard() => CorpsSystem.ReadCards(new RecordReader(Ask(Routes + "on_enterCorpPage", request))["cardsData"])
            .DistinctBy(card => card.CardId).Count();
    }

    [Fact]
    public void A_robot_s_chosen_deck_can_be_looked_at_like_a_person_s()
    {
        var robot = Server.Run(() => Server.Get<Robots>().All.First());
        object? shown = null;

        CorpsSystem.GetInstance().GetPlayerSelectedCorp(robot.Id, result => shown = ((MessageMap)result!)["corp"]);
        Settle();

        // Each entry holds a card and its count, so the counts must add up to the robot's whole
        // deck.
        Assert.Equal(robot.Deck.Cards.Count, Assert.IsType<CorpsModel>(shown).Cards.Sum(entry => entry.Count));
    }

    /// <summary>
    /// The record is fetched first, so that the page opens with what the server holds now, such as
    /// gold granted just before.
    /// </summary>
    private void OpenOwn()
    {
        Me.UpdatePlayerData();
        Settle();
        Open(PlayerSimpleData.Of(Me.model));
    }

    private void Open(PlayerSimpleData who)
    {
        Scenes.Open(Scenes.PlayerInfoScene, who);
        // The page counts as open once this label can be seen; handlers are called only after
        // that.
        Pilot.WaitFor("\"Battles fought\"");
    }
}
