/*
 * Checks the story's chapters on the world map: when one may be unlocked, what its dialog shows,
 * how awards are collected and how the guide leads a new player in. A test usually moves the story
 * on with `SkipTo`, opens the world map with `OpenPage("-2")` and clicks a chapter; that order
 * matters, because the page shows the progress it finds on opening. Several tests delay an answer
 * so as to click again, or turn away, while it is under way. The last class instead starts the
 * game from its beginning and restarts it.
 */
namespace Arvenhold.Client.Tests;

public sealed class ChapterTests : MapTest
{
    /// <summary>
    /// Null once the dialog has closed, whatever the `!` says, so it is only good while a chapter
    /// is open.
    /// </summary>
    private static ParagraphInfoDialogCtrl Dialog => OnScreen<ParagraphInfoDialogCtrl>()!;

    /// <summary>
    /// Kind 2 needs the named chapter at state 3, so 'begun' at 2 and a chapter that is not listed
    /// both fail. Kind 4 includes its limit: 500 holds, 501 does not, and text that is no number
    /// fails. Kind 5 never holds here. The bare 7 in the list must be passed over without harm.
    /// </summary>
    [Theory]
    [InlineData(0, "", true)]
    [InlineData(1, "9999", true)]
    [InlineData(2, "done", true)]
    [InlineData(2, "begun", false)]
    [InlineData(2, "unknown", false)]
    [InlineData(3, "1", true)]
    [InlineData(3, "2", false)]
    [InlineData(4, "500", true)]
    [InlineData(4, "501", false)]
    [InlineData(4, "a lot", false)]
    [InlineData(5, "", false)]
    public void A_condition_holds_by_its_kind(int kind, string parameter, bool holds) =>
        Assert.Equal(holds, ParagraphUnlockInfo.CheckCanUnlock(
        [new((ParagraphUnlockType)kind, parameter, "")],
        ParagraphMapData.ParseArray(Json("[{'paragraphId': 'done', 'state': 3}, 7, {'paragraphId': 'begun', 'state': '2'}]"))));

    [Fact]
    public void A_barred_chapter_does_nothing_and_an_open_one_leads_to_where_it_goes_on()
    {
        SkipTo("10103001");
        OpenPage("-2");
        Click("Chapter2");
        Click("Box/Go");
        // A chapter that is barred shows its sign and sends no request.
        Assert.True(Dialog.UnlockBtnSign.Active);
        Assert.Empty(Received(ChapterRoutes + "on_unlockParagraph"));

        Click("Box/Previous");
        Assert.False(Dialog.PrePageBtn.Active);
        Click("Box/Go");
        Assert.Equal((true, 1, null), (Maps.IsInLocalMap, Local.Scale, OnScreen<ParagraphInfoDialogCtrl>()));
        // The location where the story goes on must be at mid-height of the screen; only the
        // height is compared.
        Assert.Equal(Screen.Height / 2f, OnScreen(PlaceOf("1")).Y, 1f);
    }

    [Fact]
    public void Unlocking_for_gold_asks_first_and_pays_once()
    {
        SkipTo("10107001");
        var campaign = Server.Get<LocalServer.Campaign>();
        // Finishing the mission on the server is what makes the chapter ready. It must happen
        // before the page opens, or the "Ready to unlock" text would not be there.
        Server.Run(() => Server.Get<LocalServer.StoryProgress>()
            .Move(Me.PlayerID, campaign.FindMission("10107001")!, MissionState.Finish));
        OpenPage("-2");
        int gold = Me.UserGoldCoin;
        AssertShown("(Ready to unlock)");

        Delay(ChapterRoutes + "on_unlockParagraph", 3);
        Click("Chapter2");
        // The answer takes 3 seconds, so the second round of asking and confirming falls while the
        // first payment is still under way. Only one request may go out.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Pilot.Click("Box/Go");
            World.RunSeconds(0.4);
            AssertShown("for 100 gold?");
            Pilot.Click("AlertBox/Box/Ok");
        }
        World.RunSeconds(4);

        var request = Received(ChapterRoutes + "on_unlockParagraph").Single();
        // Gold falls by 100 and not by 200, although the question was confirmed twice.
        Assert.Equal((4, "100", gold - 100), (request.Int("payType"), request.Text("payParam"), Me.UserGoldCoin));
        Assert.Equal("Enter", Dialog.UnlockBtnText.Value);
        Assert.False(Pilot.Sees("\"(Ready to unlock)\""));
    }

    [Fact]
    public void Awards_stand_along_the_bar_and_collecting_the_last_turns_the_chapter_s_sign_off()
    {
        SkipTo("10102001");
        OpenPage("-2");
        Pilot.Expect("Chapter1/Award");
        Click("Chapter1");
        // Each mark's distance from the bar's start is divided by the bar's width, which gives
        // shares of the whole: the first award stands at 0, the last at the end.
        Assert.Equal(
            [0, 3 / 8f, 6 / 8f, 1], Dialog.ProgressPointContainer.Transform.Children.Select(mark =>
                mark.LocalPosition.X / Dialog.ProgressSlider.Rect.Width));

        Click("Award1");
        AssertShown("to claim this");
        Press(KeyCode.Escape);
        Delay(ChapterRoutes + "on_getParagraphPointAward", 1.5f);
        // Both clicks come within the 1.5 seconds before the answer, and the second must not ask
        // again.
        Pilot.Click("Award0");
        Pilot.Click("Award0");
        World.RunSeconds(2);

        Assert.Single(Received(ChapterRoutes + "on_getParagraphPointAward"));
        Assert.Contains("Gold", TakeReward());
        AssertShown("Claimed");
        Assert.False(Pilot.Sees("Chapter1/Award"));
    }

    [Theory]
    [InlineData(ZrLanguage.Language.en)]
    [InlineData(ZrLanguage.Language.fa)]
    public void The_awards_begin_where_the_bar_begins_to_fill(ZrLanguage.Language language)
    {
        ZrLanguage.language = language;
        SkipTo("10102001");
        OpenPage("-2");
        Click("Chapter1");

        var (bar, marks) = (Dialog.ProgressSlider, Dialog.ProgressPointContainer.Transform.Children);
        var (all, filled) = (bar.Rect.ScreenBounds(), bar.Fill!.ScreenBounds());
        // The first mark is compared with the filled part's own bounds on screen, so the check
        // holds whichever side the language fills from. The last mark must stay clear of it, as
        // the chapter is not complete.
        Assert.InRange(marks[0].SceneObject.Rect!.ScreenBounds().Center.X, filled.Min.X - 5, filled.Max.X + 5);
        Assert.All(marks, mark => Assert.InRange(mark.SceneObject.Rect!.ScreenBounds().Center.X, all.Min.X - 1, all.Max.X + 1));
        Assert.False(marks[^1].SceneObject.Rect!.ScreenBounds().Overlaps(filled));
    }

    [Fact]
    public void The_progress_of_a_chapter_that_was_turned_away_from_is_not_drawn()
    {
        OpenPage("-2");
        Delay(ChapterRoutes + "on_getParagraphProgressInfos", 3);
        Click("Chapter1");
        // Only the first chapter's answer is to be late. With the delay lifted, the next chapter
        // is drawn at once, and the late answer then arrives while it is on show. Its three points
        // must stay as they are.
        Restore(ChapterRoutes + "on_getParagraphProgressInfos");
        Click("Box/Next");
        World.RunSeconds(3);

        Assert.Equal(3, Dialog.PointItemContainer.Transform.Children.Count);
    }

    /// <summary>
    /// In this mode the first chapter is entered straight away and the second does nothing. The
    /// search covers inactive objects too, as a dialog that is merely hidden would count as left
    /// behind.
    /// </summary>
    [Theory]
    [InlineData("Chapter1", true)]
    [InlineData("Chapter2", false)]
    public void Under_review_a_chapter_acts_at_once_and_leaves_nothing_behind(string chapter, bool isEntered)
    {
        EnterStoreReview();
        OpenPage("-2");
        Click(chapter);

        Assert.Equal((isEntered, false), (Maps.IsInLocalMap, AlertManager.IsWaiting));
        Assert.Empty(Panel.GetAllInChildren<ParagraphInfoDialogCtrl>(includeInactive: true));
        Assert.False(Pilot.Sees("PVEProcessInfo"));
    }

    [Fact]
    public void The_guide_leads_from_the_lobby_into_the_first_location()
    {
        var guides = Server.Get<LocalServer.Guides>();
        Server.Run(() => guides.Give(Me.PlayerID, [guides.Find(PVEMap.GuideId)!]));
        // Without other players on the map, no tag can stand in the way of the guide's clicks.
        Answer(CastRoute, new MessageMap());
        EnterLobby();
        foreach (int step in (int[])[1, 2, 3, 4])
        {
            Assert.Equal((true, step), (GuideSystem.GetInstance().IsInGuide, GuideSystem.GetInstance().CurrentGuideStep));
            // Steps count from 1 and the array from 0, hence `step - 1`. At each step the object
            // with that tag is the one to click.
            Pilot.Click(SceneObject.FindWithTag("MarkObject", new[] { "Next", "GuideItem", "Go", "GuideStageItem" }[step - 1])!);
            World.RunSeconds(2);
        }

        Assert.Equal(StageData.First, OpenStage);
        Assert.False(GuideSystem.GetInstance().JudgeIsNeedGuide(PVEMap.GuideId, 4));
    }
}

/// <summary>
/// Plays the prepared "map" steps as a new player, then restarts the game, so the position found
/// afterwards can only come from what was kept between the two starts. The tag must stand within
/// 0.01 of location "0".
/// </summary>
public sealed class MapStepsTests : GameTest
{
    [Fact]
    public void A_new_player_walks_to_the_capital_and_stands_there_after_the_next_start()
    {
        StartGame();
        PlaySteps("map");

        RestartGame();
        Pilot.Click("Turn/Next");
        Pilot.Click("Chapter1");
        Pilot.Click("Box/Go");
        Pilot.WaitUntilGone("Maps/World");
        var maps = PVEMainScene.GetInstance()!.MapCtrl;
        var player = maps.CurrentLocalMap!.LocalPlayer!.Transform;
        Assert.Equal(0, Vector3.Distance(maps.StageItemDic["0"].Transform.LocalPosition, player.LocalPosition), tolerance: 0.01f);
    }
}
