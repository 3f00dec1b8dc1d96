/*
 * Drives the map page and checks what moves on it: the player's own walk, the walks of others, the
 * robots, and the lists that open from a location. A test acts through Local, Maps and Walkers,
 * then moves the clock on with World.RunSeconds, because arrivals, reports and departures come
 * only as time runs. Walks of other players come in through the Walk helper, which pushes the
 * broadcast as the server would. A page must be opened before walks are pushed or lists read; only
 * the calculation of a walk's present place needs none.
 */
namespace Arvenhold.Client.Tests;

public sealed class WalkerTests : MapTest
{
    private const string PeopleRoute = "main.logic_pve_cityPeople.on_getCityPeople";

    private static PVEMapRobotManager Walkers => Local.RobotManager!;

    [Fact]
    public void A_long_walk_takes_eight_seconds_and_only_one_walk_a_second_is_reported()
    {
        OpenPage("-1");
        var goal = new Vector3(1000, 400, 0);
        Local.PlayerMove(new Vector3(-700, 0, 0), StageData.None, null, null, null);
        Local.PlayerMove(goal, StageData.None, null, null, null);
        // 7.8 and then 0.3 more seconds put the check on both sides of the eight: the goal's icon
        // still stands before and is gone after. The second move replaced the first within the
        // same second, so only the first end point, -700, is in the report.
        World.RunSeconds(7.8);
        Assert.True(Local.EndPointIcon.Active);
        World.RunSeconds(0.3);

        Assert.Equal((goal, false), (OwnPlace, Local.EndPointIcon.Active));
        Assert.Equal("(-700.0, 0.0, 0.0)", Received(MapRoutes + "on_updatePlayerMove").Single().Text("endPos"));
    }

    /// <summary>
    /// Three seconds along a way of 500 give 300, so 100 units a second. A start that lies five
    /// seconds ahead stays at the beginning, and one long past stops at the end instead of running
    /// beyond it.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(3, 300)]
    [InlineData(100_000, 500)]
    public void Another_player_appears_where_the_walk_has_come_to(int secondsAgo, int along) => AssertNear(
        new Vector3(along, 0, 0),
        PVEMapRobotManager.CalculateRelStartPosWithDeltaTime(Vector3.Zero, new(500, 0, 0),
            RpcClient.inst.MainServerTime - secondsAgo));

    [Fact]
    public void Walks_are_shown_if_they_are_somebody_else_s_come_near_and_the_map_is_not_full()
    {
        OpenPage("-1");
        Walk(Me.PlayerID, OwnPlace, Vector3.Zero);
        // This walk and those below both set out from 9, so it is the end at 2 that brings them
        // near enough to be shown.
        Walk("far", PlaceOf("9"), PlaceOf("7"));
        Assert.Equal(0, Walkers.TagCount);

        // Five walks more than the map takes: the surplus is dropped and the count stays at 20.
        for (int i = 0; i < 25; i++)
            Walk($"p{i}", PlaceOf("9"), PlaceOf("2"));
        Assert.Equal(20, Walkers.TagCount);
        // Leaving the page removes the tags, and a walk that comes in afterwards adds none.
        Maps.GotoWhorldMap();
        Walk("late", OwnPlace, Vector3.Zero);
        Assert.Equal(0, Walkers.TagCount);
    }

    [Fact]
    public void A_tag_goes_inside_at_its_location_or_after_standing_about_and_names_show_their_tags()
    {
        OpenPage("-1");
        // The guest names location 3 as its target and so vanishes on arrival; the idler names
        // none and remains standing at its end point.
        Walk("guest", PlaceOf("3") + new Vector3(300, 0, 0), PlaceOf("3"), "3");
        Walk("<b>idler", OwnPlace, OwnPlace + new Vector3(0, 200, 0));
        World.RunSeconds(20);
        Assert.Equal(1, Walkers.TagCount);
        // The name holds markup on purpose: it has to appear letter for letter.
        AssertShown("<b>idler");

        // A new walk of the same player keeps the one tag and starts its waiting time afresh. The
        // tag is still there after 25 seconds, 45 after the first walk, and gone after 32.
        Walk("<b>idler", OwnPlace, OwnPlace + new Vector3(0, 300, 0));
        World.RunSeconds(25);
        Assert.Equal(1, Walkers.TagCount);
        World.RunSeconds(7);
        Assert.Equal(0, Walkers.TagCount);
    }

    [Fact]
    public void Robots_set_out_one_a_second_have_names_of_their_own_and_rest_where_they_arrive()
    {
        OpenPage("-1", withRobots: true);
        for (int second = 0; second < 60; second++)
        {
            int before = Walkers.TagCount;
            // Each step is just under a second, so at most one robot can set out between two
            // counts. The lower bound is 0 because robots may also arrive meanwhile.
            World.RunSeconds(0.99);
            Assert.InRange(Walkers.TagCount, 0, Math.Min(before + 1, 10));
        }

        var resting = Maps.RobotInStage.Values.SelectMany(robots => robots).ToList();
        Assert.NotEmpty(resting);
        // Resting and walking robots are checked together, so a robot listed in both places would
        // fail here too.
        Assert.Distinct(resting.Concat(Walkers.RobotInMap.Values).Select(robot => robot.NickName));
        Assert.Equal(Walkers.TagCount, Walkers.RobotInMap.Count);
    }

    [Fact]
    public void The_people_of_a_location_are_its_players_page_by_page_and_then_its_robots()
    {
        // Page 2 is marked as the last but still carries its 20 people, who must be counted. Only
        // player 1-0 has a rank entry, hence "Unranked" in the first row and the plain score in
        // the second.
        AnswerWith(PeopleRoute, call => new MessageMap
        {
            ["isNoneData"] = call.Data.Int("curReqPage") == 2,
            ["rankLevel"] = Json("{'1-0': '-1'}"),
            ["peopleData"] = Enumerable.Range(0, 20).Select(i => $"{call.Data.Int("curReqPage")}-{i}").Select(id => Json(
                $"{{'playerId': '{id}', 'playerNickName': 'P{id}', 'playerLv': 7, 'FaceId': 1, 'FaceFrameId': 1, 'rankScore': 50}}"))
                .ToList(),
        });
        OpenPage("2");
        Maps.RobotInStage["2"] = [new RobotPlayerData { NickName = "Clockwork", FaceId = 2 }];
        OpenInfoPage("Nearby");
        var window = Page.StageCtrl!.CityPeopleWindowCtrl;
        var rows = window.SceneObject.GetAllInChildren<CityPeopleItemCtrl>();
        Assert.Equal(("LV.7", "Unranked", "50"), (rows[0].PlayerLv.Value, rows[0].RankScore.Value, rows[1].RankScore.Value));

        // The first pull fetches page 2 and the others must ask for nothing: 2 requests, 40
        // people, and 41 entries with the robot at the end.
        for (int pull = 0; pull < 3; pull++)
        {
            window.PeopleDragPanel.scrollRect.NormalizedPosition = Vector2.Zero;
            World.RunSeconds(0.5);
        }
        Assert.Equal((40, 41, 2), (window.PeopleCount, window.PeopleDragPanel.dataCount, Received(PeopleRoute).Count));
        AssertShown("P2-19");
        AssertShown("Clockwork");
        // The rows are reused while scrolling, so 41 entries need no more row objects than the
        // first page did.
        Assert.Equal(rows.Count, window.SceneObject.GetAllInChildren<CityPeopleItemCtrl>(includeInactive: true).Count);
    }

    [Fact]
    public void A_passed_battle_can_be_fought_again_and_a_late_list_is_dropped()
    {
        const string Route = MapRoutes + "on_getPassedStageBattleInfoEx";
        AnswerWith(Route, call => call.Data.Text("stageLocationId") == "2"
            ? Json("[{'stageBattleId': '30101001', 'missionId': '10101001', 'state': '1', 'useTime': 6005,"
                + " 'hasRobber': true, 'missionIcon': 'maren'}, {'state': '0', 'missionIcon': 'pip'}]")
            : Json("[]"));
        OpenPage("2");
        OpenInfoPage("Battles Here");
        var page = Page.StageCtrl!.PassedBattlePageCtrl;
        var rows = page.SceneObject.GetAllInChildren<PassedStageBattleItemCtrl>();
        // 6005 seconds are 100 minutes and 5 seconds; the minutes run on past the hour. The entry
        // with state 0 shows neither a time nor the fight button.
        Assert.Equal([("100:05", true, true), ("", false, false)],
            rows.Select(row => (row.UseTime.Value, row.FightObj.Active, row.RobberObj.Active)));
        AssertShown("Rout the Robbers");

        // The list of 2 is held for a second while that of 0 is answered at once, so it arrives
        // after the page has moved on and must not fill it.
        Delay(Route, 1);
        page.Show("2");
        Restore(Route);
        page.Show("0");
        World.RunSeconds(2);
        Assert.Equal((0, true), (page.DragPanel.dataCount, page.NoBattleTip.SceneObject.Active));

        // The first Escape closes only the info page and leaves the location open; the second
        // closes the location.
        Press(KeyCode.Escape);
        Assert.Equal(("2", null), (OpenStage, Page.StageCtrl.ShowInfoCtrl.OpenPage));
        Press(KeyCode.Escape);
        Assert.Null(OpenStage);
    }

    private void OpenInfoPage(string name)
    {
        Pilot.Click(Panel.GetAllInChildren<StageInfoBtnCtrl>().Single(button => button.BtnName.Value == name).SceneObject);
        World.RunSeconds(1);
    }

    /// <summary>
    /// The walk starts at the present server time, so its tag begins at the from place. The id also
    /// serves as the nickname, which lets a test look for it on the screen.
    /// </summary>
    private void Walk(string pid, Vector3 from, Vector3 to, string stageId = StageData.None) =>
        Push("BROADCAST_PLAYER_MOVE", new MessageMap
    {
        ["pid"] = pid, ["nickName"] = pid, ["startPos"] = ValueText.Of(from), ["endPos"] = ValueText.Of(to),
        ["targetStageId"] = stageId,
        ["startTime"] = RpcClient.inst.MainServerTime, ["faceId"] = 1, ["faceFrameId"] = 1, ["topCount"] = "",
    });
}
