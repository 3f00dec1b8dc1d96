using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class DailyRoundTests : LobbyTest
{
    private const string SignInRoute = "main.logic_activity_7days.on_playerSignin";

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 10)]
    [InlineData(2, 15)]
    [InlineData(3, 22)]
    [InlineData(4, 34)]
    [InlineData(60, 100)]
    [InlineData(int.MaxValue, 100)]
    public void A_swap_gets_dearer_up_to_its_ceiling(int swaps, int price) =>
        Assert.Equal(price, new DailyMissionConfig(3, 1, 10, 0.5f, 100, "").GetRefreshCost(swaps));

    [Fact]
    public void A_paid_swap_takes_what_the_server_takes()
    {
        DailyMissionCtrl.GetDailyMission().Init(null);
        foreach (string row in (string[])["Quest1", "Quest2", "Quest3"])
        {
            Pilot.Click($"{row}/Swap");
            Pilot.Wait(1);
        }

        string pid = Me.PlayerID;
        Assert.Equal(
            (75, 75), (Me.UserCrystalEssence, Server.Run(() => Server.Get<Wallet>().Total(pid, ResType.CrystalEssence))));
        Assert.DoesNotContain("Sound the Muster", Pilot.Texts);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lobby_counts_new_stars_when_the_board_has_closed_over_whichever_page(bool isAnotherPage)
    {
        EnterLobby();
        if (isAnotherPage)
            Click("Turn/Next");
        Server.Run(() => Server.Get<Achievements>().Note(Me.PlayerID, Deed.Battle, 2));

        DailyMissionCtrl.GetDailyMission().Init(null);
        Click("DailyMissionDialog/Box/Close");
        if (isAnotherPage)
            Click("Turn/Last");

        AssertShown("2/5");
    }

    [Fact]
    public void Finished_quests_are_claimed_one_at_a_time_and_told_of_after_the_board_has_closed()
    {
        const string Board = "main.logic_daily_mission.on_getPlayerHad", Claim = "main.logic_daily_mission.on_playerGetMissionAward";
        var state = (MessageMap)Ask(Board)!;
        foreach (var progress in ((MessageMap)state["progressDic"]!).Values.Cast<MessageMap>())
            progress["IsFinish"] = progress["isGot"] = true;
        Answer(Board, state);
        Answer(Claim, Json("{'dailyMission': [{'name': 'Quest', 'desc': 'Done', 'awardInfo':"
            + " [{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]}]}"));
        Delay(Claim, 1);
        DailyMissionCtrl.GetDailyMission().Init(null);

        Pilot.Click("Quest1/Claim");
        Pilot.Click("Quest2/Claim");
        Pilot.Wait(1);
        Assert.Equal("Gold X5", TakeReward());
        Pilot.Click("Quest2/Claim");
        Pilot.Click("DailyMissionDialog/Box/Close");
        Pilot.WaitFor("ShowResDialog");

        Assert.Equal(("Gold X5", 2), (TakeReward(), Received(Claim).Count));
    }

    [Fact]
    public void A_board_that_cannot_be_fetched_closes_and_lets_the_lobby_go_on()
    {
        int finished = 0;
        Refuse("main.logic_daily_mission.on_getPlayerHad", "no board");

        DailyMissionCtrl.GetDailyMission().Init(() => finished++);
        Pilot.Wait(1);

        Assert.Equal((1, null), (finished, OnScreen<DailyMissionCtrl>()));
        AssertLogged("no board");
    }

    [Theory]
    [InlineData("Day1", 0.3, 1)]
    [InlineData("Day1", 0.7, 0)]
    [InlineData("Day2", 0.3, 0)]
    public void Only_a_short_press_on_today_signs_in(string day, double seconds, int requests)
    {
        Activity7DayCtrl.Open();
        Pilot.Wait(1);

        Pilot.Hold(Pilot.Reach(day), seconds);

        Assert.Equal(requests, Received(SignInRoute).Count);
    }

    [Fact]
    public void A_right_click_takes_no_gift_and_opens_no_activity()
    {
        Activity7DayCtrl.Open();
        Pilot.Wait(1);
        RightClick("Day1");
        Assert.Empty(Received(SignInRoute));
        OnScreen<Activity7DayCtrl>()!.SceneObject.DestroyNow();

        RightClick(ZrActivitySmallPannel.Show(Panel).SceneObject.Name);
        Assert.Null(OnScreen<ZrActivityPannel>());

        void RightClick(string target)
        {
            Pilot.Hover(Pilot.Reach(target));
            foreach (bool down in (bool[])[true, false])
            {
                InputFeed.Current.SetButton(PointerButton.Right, down);
                Pilot.Frames();
            }
        }
    }

    [Fact]
    public void The_glow_lies_behind_today_and_a_missed_day_is_veiled()
    {
        TypeOnServer("clock +2d");
        Activity7DayCtrl.Open();
        Pilot.Wait(1);

        var glow = OnScreen<Activity7DayCtrl>()!.EffParent.Transform.Children[0];
        var missed = Pilot.WaitFor("Day1").Get<SigninSmallItemCtrl>()!;
        Assert.InRange(Vector3.Distance(glow.Position, Pilot.WaitFor("Day3").Transform.Position), 0, 0.01f);
        Assert.Equal((true, missed.CurrentRect.Size), (missed.Mask.SceneObject.Active, missed.Mask.Rect.Size));
    }

    [Fact]
    public void The_banner_slides_unless_it_is_pointed_at_and_only_its_page_marks_it_as_seen()
    {
        var banner = ZrActivitySmallPannel.Show(Panel);
        Pilot.Wait(4);
        string? first = banner.Content.Texture?.Name;
        banner.OnCLickRight();
        Pilot.Wait(0.2);
        string? second = banner.Content.Texture?.Name;
        Pilot.Wait(4.3);
        Assert.Equal(second, banner.Content.Texture?.Name);

        banner.OnPoninterEnterActivity();
        Pilot.Wait(20);
        Assert.Equal(second, banner.Content.Texture?.Name);
        banner.OnPoninterExitActivity();
        Pilot.Wait(10.1);
        Assert.Equal((first, null), (banner.Content.Texture?.Name, Cookie.GetPrivate("Activitygifts", null)));

        Pilot.Click(banner.SceneObject);
        Pilot.Wait(1);
        Assert.Equal(("1", null), (Cookie.GetPrivate("Activitygifts", null), Cookie.GetPrivate("Activitypass", null)));
    }

    [Fact]
    public void A_friends_code_reaches_the_first_goal_whose_award_is_taken_once()
    {
        Server.Run(() =>
        {
            string bo = Server.Get<LocalServer.Players>().Create("bo", "7", "Bo", faceId: 1).Id;
            Server.Get<Database>().Execute($"INSERT INTO invitation_codes VALUES ({bo}, 'BOSCODE2')");
        });
        InviteDialogCtrl.Open();
        Pilot.Click("Theirs");
        Pilot.Type("boscode2");
        Pilot.Click("Codes/Confirm");

        Pilot.Click("Waiting/Claim");

        Assert.Equal("Scout's chest X1", TakeReward());
        Assert.False(Pilot.Sees("Waiting/Claim") || Pilot.Sees("Codes/Confirm"));
    }
}
