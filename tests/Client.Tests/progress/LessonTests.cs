/*
 * Plays the training lessons through the running client, then tests the training screen by itself.
 * LessonTests drives the interface through Pilot, mostly after Enrol has led a new guest to the
 * training scene, and changes server records inside Server.Run. Such changes are followed by
 * RestartGame, so that the client starts from the new records. TrainingScreenTests skips that
 * road: its constructor writes the same kind of records directly, and its tests open the scene
 * themselves.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The whole game, on the newcomer's road.</summary>
public sealed class LessonTests : GameTest
{
    private static Player Me => Player.ForceGetLocalPlayer();

    [Fact]
    public void A_newcomer_who_only_does_as_told_wins_every_lesson_and_is_not_taught_twice()
    {
        StartGame();
        PlaySteps("lessons");
        Assert.Contains(Server.Run(() => Server.Get<Decks>().Of(Me.PlayerID))[0].Cards, card => card.Id == 107);

        RestartGame();
        Pilot.WaitFor("MainScene");
        // The guides arrive some time after the scene does. Without this wait DicGuideData could
        // still be null when it is read below.
        Pilot.Until("the guides", () => GuideSystem.GetInstance().DicGuideData != null);

        Assert.False(Me.IsNewPlayer);

        // By the steps' own ids: one of the story's guides has the number 13 too.
        var due = GuideSystem.GetInstance().DicGuideData!.Values.SelectMany(steps => steps.Values).Select(step => step.Id / 100);
        Assert.Empty(due.Intersect([1, 13, 17, 20, 23]));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(6)]
    [InlineData(7)]
    public void Closing_the_game_after_any_step_leads_back_to_the_first_lesson(int steps)
    {
        Enrol();
        for (int step = 0; step < steps; step++)
            Pilot.Obey();

        RestartGame();
        Pilot.WaitFor("\"Begin Lesson\"");
        Pilot.Wait(2);
        // A guide may or may not be pointing at something after the restart. If there is none to
        // obey, the first lesson is opened by hand.
        if (!Pilot.TryObey())
            Pilot.Click("GuideTrainItem0");

        // Until returns after one obeyed guide step as well as when the fight starts, so the loop
        // repeats it until a fight is really on. The pattern also covers a controller that does
        // not exist yet.
        while (BattleFieldController.inst is not { IsFighting: true })
            Pilot.Until("the fight or a guide", () => BattleFieldController.inst is { IsFighting: true } || Pilot.TryObey());
        Assert.Equal("1001", BattleFieldController.inst.StageBattleId);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(0, 120)]
    [InlineData(1, 120)]
    [InlineData(2, 120)]
    public void A_lesson_asks_for_one_card_and_is_won_by_a_pupil_who_thinks_about_it_for(int lesson, int seconds)
    {
        Enrol();
        if (lesson > 0)
        {
            // Lesson 2 needs wins 0 and 1 on record, lesson 1 only win 0. Guide 1 is withdrawn as
            // well, and the restart makes the client read all this afresh.
            Server.Run(() =>
            {
                for (int won = 0; won < lesson; won++)
                    Server.Get<Recruits>().NoteWin(Me.PlayerID, won);
                Server.Get<Guides>().Withdraw(Me.PlayerID, 1);
            });
            RestartGame();
            Pilot.WaitFor("\"Begin Lesson\"");
            Pilot.Wait(5);
            // The cookie lists three cards for every lesson already passed: 101 three times before
            // lesson 1, and 102 three times more before lesson 2.
            Cookie.SetPrivate("GuidedCards", lesson == 1 ? "101;101;101;" : "101;101;101;102;102;102;");
            Pilot.Click("GuideTrainItem" + lesson);
        }
        // The "&& false" lets TryObey carry out earlier guide steps while the wait goes on,
        // without its success ending the wait. Only the card's guide ends it.
        Pilot.Until("the card's guide", () => IsAskedForCard() || (Pilot.TryObey() && false));

        Pilot.Wait(seconds);
        // The request for a card must outlast the pupil's thinking, be it 1 second or 120.
        Assert.True(IsAskedForCard());

        Pilot.Obey();
        StoryFight.LetRobotPlay();
        // The run also stops if a card is asked for a second time, which the next line then
        // rejects. A living boss on the local side tells a victory from a battle that merely
        // ended.
        RunUntil(() => BattleFieldController.inst!.IsBattleCompleted || IsAskedForCard(), 120);
        Assert.True(!IsAskedForCard() && ArmyHelper.GetFriendBoss(CardFaction.Local) is { Hp: > 0 });

        static bool IsAskedForCard() =>
            GuideSystem.GetInstance() is { IsInGuide: true, CurrentGuideId: GuideSystem.CardHintGuide };
    }

    [Theory]
    [MemberData(nameof(MonkeyTests.Seeds), MemberType = typeof(MonkeyTests))]
    public void Random_clicking_never_leaves_the_player_behind_a_blocker(int seed)
    {
        Enrol();
        var monkey = new Monkey(Pilot, seed);
        // After 400 random deeds the way home must still be open. The diary goes along to tell
        // what was done before.
        for (int deed = 0; deed < 400; deed++)
            monkey.Act();

        new WayHome(Pilot).Go(after: monkey.Diary);
    }

    [Fact]
    public void A_veteran_who_repeats_a_lesson_is_taught_too_and_finds_the_way_back()
    {
        StartGame();
        PlaySteps("new-player");
        Scenes.Open(Scenes.GuideTrainScene);

        Pilot.Click("GuideTrainItem1");
        Pilot.Obey();
        Assert.Equal(23, GuideSystem.GetInstance().CurrentGuideId);

        new WayHome(Pilot).Go(after: "the lesson");
        // The guides are requested again so that the dictionary shows what the server still holds.
        // It must be empty, or the veteran would be taught again.
        GuideSystem.GetInstance().RequestGuideData(null);
        Pilot.Wait(1);
        Assert.Empty(GuideSystem.GetInstance().DicGuideData!);
    }

    [Fact]
    public void Skipping_the_decks_guide_in_the_editor_leaves_the_deck_whole_and_free_to_edit()
    {
        Enrol();
        // Graduating on the server skips the fights, so that after the restart two obeyed steps
        // are enough to reach the drag marks in the deck editor.
        Server.Run(() => Server.Get<Recruits>().Graduate(Me.PlayerID));
        RestartGame();
        Pilot.Obey();
        Pilot.Obey();
        Pilot.WaitFor("Marks/Drag");

        Pilot.Click("GuideDialog/Skip");
        Pilot.WaitUntilGone("GuideDialog");

        Assert.Equal("30", SceneObject.FindFirst<TeamEditCtrl>()!.TxtCardCount.Value);
        // Skipping has to end guide 20 itself, not just close its dialog: no drop mark remains and
        // step 3 is no longer due.
        Assert.False(Pilot.Sees("DropOnDeck") || GuideSystem.GetInstance().JudgeIsNeedGuide(20, 3));
    }

    /// <summary>
    /// Leads a fresh client through guest entry and the making of a new player. The buttons belong
    /// to successive screens, so their order matters, and the final wait ensures that callers start
    /// in the training scene.
    /// </summary>
    private void Enrol()
    {
        AgreeToTerms();
        StartGame();
        foreach (string button in (string[])["Choice/Guest", "Page/Continue", "Page/Start", "ChoosePage/New", "Box/Dice"])
            Pilot.Click(button);
        Pilot.Wait(1);
        Pilot.Click("Box/Confirm");
        Pilot.WaitFor("GuideTrainScene");
    }
}

public sealed class TrainingScreenTests : PlayerTest
{
    private const string Enter = "main.logic_guideTrain.on_enterGuideTrain";

    /// <summary>
    /// The cookies are opened for this player before any test writes a private one. With win 0
    /// recorded, lesson 1 is the next to open; UpdatePlayerData and Settle bring that to the client
    /// before a test opens the scene.
    /// </summary>
    public TrainingScreenTests()
    {
        Cookie.InitCookiesPrivate(Me.PlayerID);
        Server.Run(() =>
        {
            Server.Get<Recruits>().Enrol(Me.PlayerID);
            Server.Get<Recruits>().NoteWin(Me.PlayerID, 0);
            Server.Get<Guides>().Withdraw(Me.PlayerID, 1);
        });
        Me.UpdatePlayerData();
        Settle();
    }

    /// <summary>
    /// The opening is shown only when the last visit was at 0 and the player now stands at 1. A
    /// stored 1 means nothing has changed, and -1 shows no opening either.
    /// </summary>
    [Theory]
    [InlineData("0", true)]
    [InlineData("1", false)]
    [InlineData("-1", false)]
    public void The_next_lesson_opens_before_the_players_eyes_only_after_a_change(string lastVisit, bool animates)
    {
        Cookie.SetPrivate("LastGuideTrainId", lastVisit);
        ZrSceneManager.inst.Forward(Scenes.GuideTrainScene);
        Pilot.WaitFor("GuideTrainItem2");
        var bar = OnScreen<GuideTrainScene>()!.SliderParent.GetInChildren<Slider>()!;
        Pilot.Wait(1.5);
        // After 1.5 seconds an animated opening is still under way, with the bar at 0 and no
        // button, while an unanimated one already has both. After the further 2.5 seconds below
        // the cases look alike, and the cookie holds 1.
        Assert.Equal((!animates, animates ? 0 : 1), (Pilot.Sees("\"Begin Lesson\""), bar.Value));

        Pilot.Click("GuideTrainItem0");
        Pilot.Click("GuideTrainItem2");
        Pilot.Wait(2.5);

        Assert.Equal((true, 1, "1"), (Pilot.Sees("\"Begin Lesson\""), bar.Value, Cookie.GetPrivate("LastGuideTrainId")));
        // Clicking lesson 0, which is won, and lesson 2, whose turn has not come, must not ask the
        // server for a battle.
        Assert.Empty(Received("main.logic_match.on_beginStageMode"));
    }

    [Fact]
    public void A_failed_request_can_be_tried_again()
    {
        Refuse(Enter, "No lessons today");
        ZrSceneManager.inst.Forward(Scenes.GuideTrainScene);
        Pilot.WaitFor("AlertBox");
        AssertLogged("No lessons today");
        // The route has to work again before the alert is confirmed, because Ok is what sends the
        // request anew.
        Restore(Enter);

        Pilot.Click("AlertBox/Box/Ok");

        Pilot.Reach("GuideTrainItem1");
    }
}
