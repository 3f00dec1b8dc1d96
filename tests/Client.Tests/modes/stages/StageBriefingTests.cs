/*
 * Tests the dialog that introduces a stage battle: its contents, prices and warnings, the choice
 * of deck and skill, and the comments of other players. StoryFight.Brief reaches the dialog by way
 * of the story, while Enter opens it directly with chosen parameters. The constructor silences the
 * route that begins a battle, so the tests count the requests to start one and stay in the lobby.
 * Replies and cookies that the dialog reads are set before it opens.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class StageBriefingTests : LobbyTest
{
    private const string Bear = "30103001", Reaper = "30205001", Start = "StartBattleBtn";
    private const string Selected = CorpsSystem.Routes + "on_getSelectedCorpsByType",
        Begin = "main.logic_match.on_beginStageMode";
    private const string Comments = StageBattleInfoSceneCtrl.Routes + "on_getStageComments";

    private readonly StoryFight _story;

    public StageBriefingTests()
    {
        // The flag is static and may be left over from elsewhere, so it is set anew for each test.
        ReEnterBattleHelper.needCheckReEnter = false;
        _story = new StoryFight(Server, Pilot);
        Silence(Begin);
    }

    /// <summary>
    /// Looked up anew at each use, since tests close the dialog and open it again. It gives null
    /// when no dialog is open, which one test relies on.
    /// </summary>
    private static StageBattleInfoSceneCtrl Dialog => OnScreen<StageBattleInfoSceneCtrl>()!;

    /// <summary>
    /// Each of the three replies is held back by a second in turn, so the dialog must not depend on
    /// the order in which they come.
    /// </summary>
    [Theory]
    [InlineData(StageBattleInfoSceneCtrl.Routes + "on_getStageInfo")]
    [InlineData("main.logic_stage_battle.on_getCardsByStageBattleId")]
    [InlineData(CorpsSystem.Routes + "on_getInfo")]
    public void Whichever_reply_comes_last_the_dialog_is_whole_and_two_clicks_start_one_battle(string late)
    {
        Delay(late, 1);
        _story.Brief(Bear);
        World.RunSeconds(2);
        AssertShown("Somebody Woke the Bear");
        AssertShown("30/30");
        Assert.Equal((606, -1), (Dialog.StageCorpCardList[0].CM.MonsterId, Dialog.StageCorpCardList[0].Count));

        // The second click comes before any reply to the first, and neither the deck nor the
        // battle may be requested twice.
        Dialog.OnStartBtnClick();
        Dialog.OnStartBtnClick();
        World.RunSeconds(1);
        Assert.Single(Received(Selected));
        Assert.Equal((Bear, 1), (Received(Begin).Single().Text("stagebattleId"), Received(Begin).Single().Int("battleEntrance")));
    }

    [Fact]
    public void Whatever_a_mission_pays_has_a_picture()
    {
        var rewards = new Campaign().Missions.SelectMany(mission => mission.Rewards).ToList();
        // The rewards are written as text and read back, so the client's parser gets them in the
        // form in which they would be sent.
        string sent = MessageJson.Write(Server.Run(() => Server.Get<Rewards>().Describe(Me.PlayerID, rewards, Language.en)));
        // A reward needs either a card, which brings its own picture, or an icon that exists as a
        // texture. The path is the failure message and names the missing one.
        Assert.All(ResBoxSystem.GetInstance().getBoxResData((List<object?>)MessageJson.Read(sent)!), reward => Assert.True(
            reward.cardInfo != null
            || Assets.Exists<Texture>("BuildOut/Textures/" + reward.LargeIconPath), reward.LargeIconPath));
    }

    [Theory]
    [InlineData("30102001")]
    [InlineData("30303001")]
    [InlineData("30305001")]
    public void The_information_screen_shows_every_foe_as_strong_as_it_is_even_those_that_nobody_can_own(string battleId)
    {
        _story.Brief(battleId);
        World.RunSeconds(1);
        // Four icons at most are opened, each closed again with Escape so that the next can be
        // clicked.
        foreach (var icon in Dialog.CardListCtrl.getCardsCtrl().Take(4))
        {
            Pilot.Click(icon.SceneObject);
            Pilot.WaitUntilGone(Start);
            World.RunSeconds(1);
            Assert.NotEqual("", icon.Model!.Name);
            AssertShown(icon.Model.Name);
            // Only army cards have life to show; other kinds are checked by name alone.
            if (icon.Model is ArmyCardModel { HealthPoint: var life })
                AssertShown(ValueText.Of(life));
            Press(KeyCode.Escape);
        }
        Pilot.Expect(Start);
    }

    /// <summary>
    /// A count of -1 shows neither count nor price. With 2 left the count appears beside the label,
    /// and at 0 the price of 30 takes the label's place while the count stays visible.
    /// </summary>
    [Theory]
    [InlineData(-1, 30, false, false)]
    [InlineData(2, 30, true, false)]
    [InlineData(0, 30, true, true)]
    public void The_price_takes_the_labels_place_when_no_free_battle_is_left(
        int free, int price, bool showsCount, bool showsPrice)
    {
        Enter(Bear, new() { ["missionId"] = "-1", ["battleLimitCount"] = free, ["costCoinCount"] = price });

        Assert.Equal((showsCount, showsPrice, !showsPrice, false),
            (Pilot.Sees("FreeBattles"), Pilot.Sees("Price"), Pilot.Sees("\"Fight\""), Dialog.AwardPanel.Active));
    }

    [Fact]
    public void A_locked_hall_a_short_deck_and_no_deck_each_say_so_and_start_nothing()
    {
        Enter(Bear, new() { ["missionId"] = "-1", ["stageBattleEntrance"] = 2, ["unlockTip"] = "Not yet" });
        Click(Start);
        AssertShown("Not yet");
        Click("\"OK\"");
        Dialog.OnLatterBtnClick();

        // Without parameters the stage cannot be set up, and the dialog says so before anything is
        // clicked.
        Enter(Bear, []);
        AssertShown("This stage could not be set up.");
        var decks = Server.Get<Decks>();
        // The deck is emptied on the server, so the client learns of it only through the reply
        // that it fetches on the click.
        Server.Run(() => decks.Save(Me.PlayerID, decks.Of(Me.PlayerID)[0] with { Cards = [] }));
        Click(Start);
        AssertShown("A deck needs 30 cards to go to battle.");
        Answer(Selected, Json("{'corpsList': []}"));
        Click(Start);
        AssertShown("Choose a deck first.");
        // Covers the whole test: none of the attempts above may have sent a start.
        Assert.Empty(Received(Begin));
    }

    [Fact]
    public void Another_deck_and_the_skill_that_it_had_before_both_reach_the_server()
    {
        TypeOnServer($"unlock {Me.PlayerID} Protoss");
        ChangePlayer(player => player with { Level = 3 });
        _story.Brief(Bear);
        Click("DeckButtons/Change");
        Click("Plates/CorpsItemBtn");
        // The skill is changed to 18 and then back to 3, since a return to the earlier skill must
        // be sent like any other change.
        foreach (int skill in (int[])[18, 3])
        {
            Dialog.UpdateSkill($"{skill}_1");
            Settle();
            var deck = Server.Run(() => Server.Get<Decks>().Selected(Me.PlayerID, "2"))!;
            Assert.Equal((CardRace.Protoss, skill), (deck.Race, deck.SkillId));
        }
    }

    /// <summary>
    /// The first try has no defeat behind it, so one click on start is enough and no warning asks
    /// for another.
    /// </summary>
    [Fact]
    public void Nothing_comes_between_a_talk_and_the_first_try_at_its_battle()
    {
        _story.Brief(Reaper);
        Click(Start);
        Assert.Single(Received(Begin));
    }

    [Fact]
    public void The_warning_of_a_lost_battle_can_be_closed_without_a_fight_and_silenced_for_good()
    {
        // A recorded defeat is what makes the warning appear for this battle.
        Server.Run(() => Server.Get<StoryProgress>().NoteDefeat(Me.PlayerID, Reaper));
        _story.Brief(Reaper);
        Click(Start);
        Click("AlertWhenEnterBattle/Box/Close");
        // The warning comes before the deck is requested, so closing it leaves no trace on the
        // server.
        Assert.Empty(Received(Selected));

        Click(Start);
        Click("Ignore");
        Click("\"Continue\"");
        Assert.Single(Received(Begin));
        Assert.Equal(Reaper, Cookie.GetPrivate("battleAlertIgnore", ""));
    }

    /// <summary>
    /// The alert holds a rank and a text, parted by #, and without a text there is nothing to show.
    /// The rank of 9 makes the warning due and 0 does not. Entrance 3 means passed, and the
    /// silenced battles are a list of ids parted by semicolons.
    /// </summary>
    [Theory]
    [InlineData("9#Careful", 1, "", true)]
    [InlineData("0#Careful", 1, "", false)]
    [InlineData("9#Careful", 3, "", false)]
    [InlineData("9#Careful", 1, "7;" + Bear, false)]
    [InlineData("9", 1, "", false)]
    public void The_warning_is_due_below_its_rank_unless_the_battle_is_passed_or_silenced(
        string alert, int entrance, string silenced, bool isDue)
    {
        Cookie.SetPrivate("battleAlertIgnore", silenced);
        Answer(StageBattleInfoSceneCtrl.Routes + "on_getStageInfo",
            Json($"{{'battleName': '', 'battleDesc': '', 'battleAlert': '{alert}'}}"));
        Enter(Bear, new() { ["missionId"] = "-1", ["stageBattleEntrance"] = entrance });
        Click(Start);

        Assert.Equal(isDue, Pilot.Sees("\"Careful\""));
    }

    [Fact]
    public void Fifty_entries_that_are_left_at_once_leave_nothing_behind_and_call_back_once_each()
    {
        int cancelled = 0;
        Enter(Bear, new() { ["missionId"] = "-1" });
        for (int entry = 0; entry < 50; entry++)
        {
            Dialog.OnLatterBtnClick();
            World.RunFrames();
            // EnterBattle is called directly, because Enter would run a whole second between the
            // entries.
            StageBattleSystem.GetInstance().EnterBattle(
                Bear, new MessageMap { ["missionId"] = "-1", ["cancelBattleCallBack"] = (ZrCallBackVoid)(() => cancelled++) });
        }
        Click("Later");

        // There are 51 entries. The first has no callback and is left in the loop; the last is
        // closed by the click after it, which makes exactly 50 calls.
        Assert.Equal((50, null, false), (cancelled, Dialog, Pilot.Sees("Spinner")));
    }

    [Fact]
    public void Comments_are_fetched_as_they_scroll_in_also_after_a_failed_page_and_a_return_does_not_double_them()
    {
        // Each comment gets a player of its own. The tags in the text show later that they appear
        // as written and are not taken as markup.
        for (int n = 1; n <= 45; n++)
            Server.Run(() => Server.Get<StageCommentModule>()
                .Write(Server.Get<LocalServer.Players>().Create($"u{n}", "", $"P{n}", 1).Id, Bear, $"<b>{n}</b>"));
        _story.Brief(Bear);
        Click("Tips");
        foreach (string tab in (string[])["Comments", "How Others Won", "Comments"])
            Click($"\"{tab}\"");
        var page = OnScreen<StagePassInfoPageCtrl>()!;

        // The page that is due at 0.4 fails, and scrolling on after the route is restored must
        // fetch it after all.
        Refuse(Comments, "Busy");
        ScrollTo(0.4f);
        Restore(Comments);
        ScrollTo(0);
        var rows = page.SceneObject.GetAllInChildren<StageCommentItemCtrl>(includeInactive: true);
        // The comment written first stands at the very end, so it is visible only if all pages
        // have arrived.
        Assert.Contains(rows, row => row.SceneObject.IsActiveInTree && row.Content.PlainValue == "<b>1</b>");
        // Few row objects serve all 45 comments, so they must be reused while scrolling.
        Assert.InRange(rows.Count, 4, 9);

        page.InputMsg.Value = " Mine ";
        Click("Comments/Send");
        // The first row is taken, since a comment just sent stands on top.
        var own = page.ItemScrollCtrl.ItemContainer.GetInChildren<StageCommentItemCtrl>()!;
        own.OnClickPraise();
        own.OnClickPraise();
        Settle();
        // The spaces around the text are gone, and praising twice counts once.
        Assert.Equal(("Mine", "1"), (own.Content.Value, own.PraiseCount.Value));

        void ScrollTo(float place)
        {
            page.ItemScrollCtrl.ScrollCtrl.NormalizedPosition = new Vector2(0, place);
            World.RunSeconds(1);
        }
    }

    /// <summary>
    /// The comment must fly across the screen, but the message that confirms sending stays away.
    /// </summary>
    [Fact]
    public void A_comment_that_flies_over_the_dialog_alone_is_not_called_sent()
    {
        _story.Brief(Bear);
        Dialog.SceneObject.GetInChildren<StageCommentsBulletScreenCtrl>()!.NowSetComment("Mind the honey");
        Pilot.Click("Writing/Send");

        Assert.Equal((true, false), (OnScreen<BulletScreenItemCtrl>() != null, Pilot.Sees("\"Comment sent.\"")));
    }

    /// <summary>
    /// Runs a second after the entry, so the dialog has its replies before the caller looks at it.
    /// </summary>
    private void Enter(string battleId, MessageMap parameters)
    {
        StageBattleSystem.GetInstance().EnterBattle(battleId, parameters);
        World.RunSeconds(1);
    }
}
