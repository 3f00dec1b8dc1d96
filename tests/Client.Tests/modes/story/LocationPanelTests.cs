namespace Arvenhold.Client.Tests;

public sealed class LocationPanelTests : PlaceTest
{
    private const string Detail = Places + "on_pveStageEnter", Later = "10105001";

    private static StageInfoBtnCtrl Near =>
        Panel.GetAllInChildren<StageInfoBtnCtrl>().Single(button => button.CurrentType == StageInfoBtnCtrl.BtnType.Near);

    [Fact]
    public void While_it_fades_in_the_panel_neither_closes_nor_changes_place()
    {
        Visit("3", Later);
        var millford = Place.CurrentStageData!;
        Place.HideStage("");
        Assert.Equal(("-1", "Arvenhold"), (Cookie.GetPrivate("lastStageId", ""), Bar.labelTitle.Value));

        Place.ShowStage(millford);
        Place.HideStage("");
        World.RunSeconds(1.2);
        Assert.Equal(("3", "Millford"), (Cookie.GetPrivate("lastStageId", ""), Bar.labelTitle.Value));
    }

    [Fact]
    public void A_button_opens_its_page_and_a_second_click_closes_it()
    {
        Visit("3", Later);
        Click("Centre/History");
        Click("Centre/Near");
        Click("Centre/History");
        Assert.StartsWith("A mill, a ford", Place.HistoryInfo.Value);
        Assert.Equal(["History"], Marked());

        Click("Centre/History");
        Assert.Empty(Marked());
        Assert.False(Pilot.Sees("Pages/BG"));

        static IEnumerable<string> Marked() =>
            Panel.GetAllInChildren<StageInfoBtnCtrl>().Where(button => button.SelectEff.Active)
                .Select(button => button.SceneObject.Name);
    }

    [Fact]
    public void News_of_others_is_shown_literally_and_counted_with_the_robots()
    {
        Visit("3", Later);
        Push("BROADCAST_PLAYER_STATE_IN_STAGE", Json("{'playerCount': '4', 'info': '<b>Bob</b> is here'}"));
        Place.ShowTips("too soon", "3");
        World.RunSeconds(0.2);

        int robots = PVEMainScene.GetInstance()!.MapCtrl.RobotInStage.GetValueOrDefault("3")?.Count ?? 0;
        Assert.Equal(($"{4 + robots}", "<b>Bob</b> is here"), (Near.Tip.Info.Value, Near.PlayerTip.Info.PlainValue));
    }

    [Fact]
    public void News_of_others_stays_behind_in_a_place_that_is_left_and_their_count_does_not()
    {
        Visit("3", Later);
        Place.ShowTips("Bob has left Millford", "3");
        World.RunSeconds(0.2);
        Assert.True(Near.PlayerTip.SceneObject.IsActiveInTree);

        Reopen();
        Assert.Equal((false, true), (Near.PlayerTip.SceneObject.IsActiveInTree, Near.Tip.SceneObject.IsActiveInTree));
    }

    [Fact]
    public void The_smuggler_has_one_icon_is_gone_once_clicked_and_does_not_follow_to_the_next_visit()
    {
        Answer(Detail, Json("{'hadBlack': true}"));
        Answer("main.logic_mystery_shop.on_clickBlackmarketeer", "success");
        Visit("3", Later);
        Reload();
        Assert.Single(Panel.GetAllInChildren<MissionItemCtrl>());
        Click("MissionItem");
        Click("\"Later\"");
        Reload();
        Assert.Null(OnScreen<MissionItemCtrl>());

        Reopen();
        Assert.NotNull(OnScreen<MissionItemCtrl>());
        Answer(Detail, Json("{}"));
        Reopen();
        Assert.Null(OnScreen<MissionItemCtrl>());

        void Reload()
        {
            Place.NPCPanelCtrl.RefreshLocalStageNPCInfo();
            Settle();
        }
    }

    [Theory]
    [InlineData(Detail)]
    [InlineData(Places + "on_getNPCInfos")]
    public void A_late_reply_about_the_last_place_is_not_drawn_in_this_one(string route)
    {
        Visit("3", Later);
        Delay(route, 3);
        Reopen();
        Restore(route);
        Place.HideStage("");
        Place.ShowStage(RecordList.Read(new RecordReader(Ask(Places + "on_pveEnter"))["simpleStageInfo"], "", StageData.Read)
            .Find(each => each.StageId == "1")!);
        World.RunSeconds(5);

        Assert.Equal(
            ["60151001", "60103001"], Panel.GetAllInChildren<NPCItemCtrl>().Select(icon => icon.NPCId).OrderDescending());
    }

    [Fact]
    public void Ten_minutes_of_coming_talking_and_going_leave_nothing_behind()
    {
        Visit("3", Later);
        Round();
        var (objects, dialogs) = (Place.SceneObject.GetAllInChildren<Component>(includeInactive: true).Count,
            ZrBaseDialog.GetAllDialogs().Count);
        for (double end = Clock.RealTime + 600; Clock.RealTime < end;)
            Round();
        Assert.Equal((objects, dialogs),
            (Place.SceneObject.GetAllInChildren<Component>(includeInactive: true).Count, ZrBaseDialog.GetAllDialogs().Count));

        // Whoever still listened for a finished mission would be among these.
        Place.HideStage("");
        Assert.All(
            typeof(MissionManager).GetFields(System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.NonPublic)
            .Where(field => field.FieldType.IsAssignableTo(typeof(Delegate))), field => Assert.Null(field.GetValue(null)));

        void Round()
        {
            Reopen();
            Click("NPC60101001");
            Click("Stage/Skip");
        }
    }

    private void Reopen()
    {
        var stage = Place.CurrentStageData!;
        Place.HideStage("");
        Place.ShowStage(stage);
        World.RunSeconds(1.5);
    }
}

public sealed class FirstMissionTests : GameTest
{
    [Fact]
    public void A_new_player_wins_the_first_mission_hands_it_in_and_recalls_it()
    {
        StartGame();
        PlaySteps("story");
    }
}
