using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class MissionTests : PlaceTest
{
    private const string Granary = "10102001", Maren = "NPC60101001", Accept = Missions + "on_changeMissionToProgressState";

    [Fact]
    public void Putting_a_battle_off_leaves_the_mission_under_way_and_no_story_battle_pending()
    {
        Visit("3", Granary);
        Click(Maren);
        SkipAndAnswer("I'll guard the grain.");
        Assert.True(StoryLineSystem.GetInstance().isStoryBattle);
        Click("Later");

        Assert.False(StoryLineSystem.GetInstance().isStoryBattle);
        Assert.Same(ZrResourcesHelper.LoadSpriteFromContainer("PVEMap", "ing"), OnScreen<NPCItemCtrl>()!.MissionStateIcon.Sprite);
        Click(Maren);
        SkipAndAnswer("They may only be browsing.");
        Assert.Equal((1, 1), (Received(Missions + "on_getMissionInfo").Count, Received(Accept).Count));
    }

    [Theory]
    [InlineData("3", Granary, 11)]
    [InlineData("1", "10103001", 13)]
    public void A_newcomer_is_guided_from_the_mark_into_the_battle_and_only_once(string location, string mission, int guide)
    {
        GiveGuides(guide);
        Visit(location, mission);
        Pilot.Obey();
        Click("Stage/Skip");
        Click("Content/StoryLineOption");
        Assert.Equal((guide, 1), (GuideSystem.GetInstance().CurrentGuideId, GuideSystem.GetInstance().CurrentGuideStep));
        Pilot.Obey();

        Pilot.Until("the guide to be over", () => GuideSystem.GetInstance().DicGuideData?.ContainsKey(guide) == false);
    }

    [Fact]
    public void After_a_defeat_the_player_is_told_and_free_to_leave()
    {
        Visit("3", Granary);
        Click(Maren);
        SkipAndAnswer("I'll guard the grain.");
        Click("Later");
        Place.HideStage("");
        GiveGuides(12);
        GuideSystem.GetInstance().DicGuideData = null;

        Visit("3", Granary);
        Pilot.Until(
            "Sister Maren", () => GuideSystem.GetInstance().guideDialogCtrl.OrNull()?.ContinueHint.IsActiveInTree == true);
        Pilot.Obey();
        Click("People/Leave");

        Pilot.Until("the map", () => Place.CurrentStageData == null);
        Assert.False(GuideSystem.GetInstance().IsInGuideProcess);
    }

    [Fact]
    public void After_the_bear_and_the_news_a_guide_points_to_the_capital()
    {
        GiveGuides(16);
        Visit("1", "10103001");
        DialogManager.ShowStoryBox("Long live the badgers!", "News");
        Place.HideStage("10103001");
        World.RunSeconds(1);
        Assert.False(GuideSystem.GetInstance().IsInGuide);

        Click("Box/Close");
        World.RunSeconds(1);
        Assert.DoesNotContain("0", Place.MainSceneCtrl.MapCtrl.GetStageOutOfScreen());
        Pilot.Obey();

        Pilot.Until("Arvenhold", () => Place.CurrentStageData?.StageId == "0");
    }

    [Fact]
    public void A_battle_stays_one_of_the_story_on_the_decks_screen_until_the_player_leaves_that_for_the_lobby()
    {
        Visit("3", Granary);
        Click(Maren);
        SkipAndAnswer("I'll guard the grain.");
        OnScreen<StageBattleInfoSceneCtrl>()!.ToCorpEdit();
        World.RunSeconds(3);
        Assert.True(StoryLineSystem.GetInstance().isStoryBattle);

        ZrSceneManager.inst.ReturnScene();
        World.RunSeconds(3);
        Assert.False(StoryLineSystem.GetInstance().isStoryBattle);
    }

    [Fact]
    public void A_battle_that_cannot_be_entered_is_no_story_battle()
    {
        Visit("3", Granary);
        Refuse("main.logic_stage_battle.on_getStageBattleById", "no");
        Click(Maren);
        SkipAndAnswer("I'll guard the grain.");

        Assert.False(StoryLineSystem.GetInstance().isStoryBattle || AlertManager.IsWaiting || Window != null);
    }

    [Fact]
    public void Impatient_clicks_fetch_a_mission_once_and_open_one_dialogue()
    {
        Visit("3", Granary);
        Delay(Missions + "on_getMissionInfo", 1);
        for (int frame = 0; frame < 120; frame++, World.RunFrames())
            OnScreen<NPCItemCtrl>()!.OnClickNPCIcon();

        Assert.Single(Received(Missions + "on_getMissionInfo"));
        Assert.Single(Panel.GetAllInChildren<PVEStoryCtrl>());
    }

    [Theory]
    [InlineData(MissionEventType.OpenBox, "ok")]
    [InlineData(MissionEventType.ToCity, "ok")]
    [InlineData(MissionEventType.MultiLine, "ok")]
    [InlineData(MissionEventType.SubmitRes, "ok")]
    [InlineData(MissionEventType.BuyCard, null)]
    [InlineData(MissionEventType.WinBattle, "later")]
    [InlineData(MissionEventType.Talk, null)]
    public void No_step_leaves_the_player_shut_in_a_dialogue(MissionEventType step, string? answer)
    {
        AnswerWith(Accept, _ => answer ?? throw new Refusal("no"));
        MissionManager.GetInstance().showDialogWithMissionState(new MissionData
        {
            MissionId = "10101001", MissionState = MissionState.Triggered, IsCanBeginDo = true,
                MissionEventList = [new(0, default, step, "", "")],
        });
        Settle();

        Assert.Null(Window);
    }

    [Fact]
    public void A_mission_that_cannot_begin_says_why_in_the_same_window()
    {
        MissionManager.GetInstance().showDialogWithMissionState(
            new MissionData { MissionId = "10101001", MissionState = MissionState.Triggered, TipDialogueId = "10102001.again" });
        World.RunSeconds(1);
        AssertShown("They have two ladders now.");
        Click("Stage/Next");

        Assert.Null(Window);
        Assert.Empty(Received(Accept));
    }

    [Fact]
    public void Someone_with_two_missions_offers_a_choice_and_sends_the_player_on()
    {
        Visit("0", "10104001");
        Click("NPC60104001");
        Click("\"Greetings from Millford.\"");
        SkipAndAnswer("Honey from nobody. Very well.");
        Click("NPC60104001");
        SkipAndAnswer("Give me the lamp. I'll go to the queen.");

        Assert.Null(Place.CurrentStageData);
        Assert.Equal(MissionState.Achieve, MissionManager.GetInstance().StageMissionDic["2"].MissionState);
    }

    [Fact]
    public void A_chapter_ends_with_its_awards_its_people_the_world_map_and_a_farewell()
    {
        EndChapterOne();
        Pilot.Click("\"Later\"");
        Pilot.Until("the farewell", () =>
        {
            Pilot.Click(new Vector2(300, 900));
            ZrBaseDialog.Topmost()?.HandleInputOnEnterEvent(0);
            return OnScreen<TipAfterFinishMissionCtrl>() != null;
        });
        World.RunSeconds(1);

        AssertShown("End of Chapter One");
        Assert.False(PVEMainScene.GetInstance()!.MapCtrl.IsInLocalMap);
    }

    [Theory]
    [InlineData("{'submitResResult': {'isEnoughRes': false}}")]
    [InlineData("{'submitResResult': {'isEnoughRes': true}, 'finishMissionSuccess': false}")]
    public void A_refused_hand_in_closes_the_window_and_can_be_tried_again(string reply)
    {
        Answer(Missions + "on_finishMission", Json(reply));
        var mission = new MissionData { MissionId = Granary, MissionState = MissionState.Achieve };
        MissionManager.GetInstance().showDialogWithMissionState(mission);
        Settle();

        Assert.Equal((null, MissionState.Achieve), (Window, mission.MissionState));
    }

    [Fact]
    public void Of_a_locations_marks_the_lowest_type_wins_and_then_the_first()
    {
        Answer(Missions + "on_getStageLocationMissionInfo", Json("""
            {'stageInfos': [{'locationId': 1, 'missionId': 'a', 'missionType': 2},
                            {'locationId': 1, 'missionId': 'b', 'missionType': 1},
                            {'locationId': 1, 'missionId': 'c', 'missionType': 1}]}
            """));
        MissionManager.GetInstance().GetStageMissionInfoInMap(null);
        Settle();

        Assert.Equal("b", MissionManager.GetInstance().StageMissionDic["1"].MissionId);
    }

    [Theory]
    [InlineData("2,3 1,1", "1")]
    [InlineData("1,3 1,1", "0")]
    [InlineData("1,3 1,3", "1")]
    [InlineData("0,1 1,2", null)]
    public void Of_missions_that_open_by_themselves_the_lowest_type_wins_then_the_highest_state_then_the_later(string missions,
        string? chosen)
    {
        var records = missions.Split(' ').Select((each, id) =>
            $"{{'missionId': {id}, 'missionType': {each[0]}, 'missionState': {each[2]},"
            + " 'autoBeginStateInTrigger': 2, 'autoBeginStateInAchieve': 1}");

        Assert.Equal(chosen, NPCInfo.Parse((MessageMap)Json($"{{'npcMissionInfos': [{string.Join(',', records)}]}}")!)
            .getCurAutoShowNPCMissionInfo()?.MissionId);
    }

    [Fact]
    public void The_tracker_shows_the_newest_tab_reloads_when_reopened_and_leads_to_the_mission()
    {
        const string route = "main.logic_missionTrack.on_getRunningMissionInfo";
        Visit("3", "10104001");
        Place.HideStage("");
        Delay(route, 1);
        var tracker = MissionTrackUICtrl.Show();
        Restore(route);
        tracker.SubLineMissionOption.IsOn = true;
        World.RunSeconds(2);
        Assert.Equal(
            "The Wrong War", Assert.Single(tracker.SceneObject.GetAllInChildren<MissionTrackItemCtrl>()).MissionTitle.Value);

        Assert.Same(tracker, MissionTrackUICtrl.Show());
        Pilot.WaitFor("\"Three Fires\"");
        Pilot.Click("00/Go");
        Pilot.Until("Arvenhold", () => Place.CurrentStageData?.StageId == "0");
        Assert.True(tracker == null);
    }

    [Fact]
    public void The_star_overview_goes_round_the_robbed_places_and_fights_the_robber()
    {
        var places = Enumerable.Range(0, 7).Select(index => $$"""
            {'locationId': {{index}}, 'locationName': 'P{{index}}', 'locationHasRobber': '{{index is 1 or 4}}', 'stageBattleInfo': [
              {'missionId': 10101001, 'missionIcon': 'magpie', 'stageBattleId': 30101001, 'paragraphTitle': 'At',
               'battleName': 'P{{index}}', 'userTime': 65, 'starNum': 2, 'finishTime': 0,
               'hasRobber': '{{index is 1 or 4}}', 'robberId': 1}]}
            """);
        Answer(Places + "on_getPassedStarsInfo",
            Json($"{{'rankPos': 0, 'isRobber': true, 'golds': 9, 'dataArr': [{string.Join(',', places)}]}}"));
        MissionPassedUICtrl.Show("2", "54");
        var overview = MissionPassedUICtrl.Show("2", "54");
        Settle();
        Assert.Equal((7, "Unplaced"), (overview.ButtonsRect.Transform.Children.Count, overview.RankPos.Value));

        foreach (int place in new[] { 1, 4, 1 })
        {
            overview.OnclickRobber();
            Assert.Equal(($"At P{place}", 130f * place),
                (OnScreen<MissionPassedItemCtrl>()!.StageTitle.Value, overview.ButtonsRect.AnchoredPosition.Y));
        }
        Pilot.WaitFor("\"01:05\"");
        new StoryFight(Server, Pilot).Accept("30101001");
        Click("\"Rout the Robbers\"");
        Pilot.Expect("StartBattleBtn");
    }

    [Fact]
    public void The_developers_tool_asks_before_it_wipes_the_story()
    {
        Visit("3", Granary);
        var tool = MissionTestToolUICtrl.Show();
        Click("Wipe");
        Assert.Empty(Received(Missions + "on_cleanAllMission"));
        Click("\"OK\"");
        tool.OnClickClosePage();
        Assert.False(ZrBaseDialog.IsAnyOpen);

        Assert.Same(tool, MissionTestToolUICtrl.Show());
        Settle();
        Assert.Equal(1, tool.MissionDragPanel.dataCount);
    }

    [Fact]
    public void A_script_can_take_an_errand_as_a_story_line_from_its_mark_to_its_end()
    {
        const string errand = "10104001";
        Visit("0", errand);
        var lines = StoryLineSystem.GetInstance();
        var marks = lines.StoryMissonCtrl = Place.StoryMissionCtrl = new SceneObject("Lines").Add<StoryMissionCtrl>();
        marks.SetItemParent(Place.NPCPanelCtrl.NPCItemContainer.Transform);
        Place.RefreshStoryMission();
        World.RunSeconds(1);
        Assert.Equal(2, marks.IconItemList.Count);
        Assert.NotEmpty(lines.DicAvailableStoryLines[errand].TalkStoryInBeginList);

        PVEStoryCtrl.InstanceStoryUI(
            "", "0", null, (window, param) => lines.switchStorylineStateForTalking(errand, window, param),
            null, 0, false, null);
        World.RunSeconds(1);
        Assert.True(Window == null && marks == null && Place.CurrentStageData == null);

        MessageMap? result = null;
        lines.FinishStoryLine(errand, "2", finished => result = (MessageMap?)finished, Assert.Fail);
        Settle();
        Assert.NotEmpty((List<object?>)result!["Award"]!);
        Assert.DoesNotContain(errand, lines.DicAvailableStoryLines.Keys);
    }

    private void EndChapterOne()
    {
        Visit("4", "10107001");
        SkipAndAnswer("Open the lamp.");
        Click("Stage/Skip");
        Pilot.Until("the awards", () => OnScreen<ShowResDialogCtrl>() != null);
        Assert.Equal(["Scout's chest X1", "Diamonds X20"], new[] { TakeReward(), TakeReward() });
    }

    private void GiveGuides(int number) => Server.Run(() => Server.Get<Guides>().Give(
        Me.PlayerID,
        Server.Get<Guides>().All.Where(guide => guide.Number == number && guide.Occasion == GuideOccasion.Graduation)));
}
