/*
 * Checks the story's page as the player moves about it: which map opens, zooming and dragging,
 * walking to a location, the marks and edge icons, and the book that lies over the map. `OpenPage`
 * takes the place to start from, where "-2" stands for the world map, "-1" for the local map with
 * no location open, and any other value for a location's id. Most tests then act with pointer,
 * wheel or keys, let game time pass and compare `Maps`, `Local` and `OpenStage`. The waits matter,
 * because walking, gliding and changing maps all take time.
 */
namespace Arvenhold.Client.Tests;

public sealed class MapViewTests : MapTest
{
    /// <summary>
    /// With nothing remembered the page opens on the world map, and an unknown location falls back
    /// to the local map with none open.
    /// </summary>
    [Theory]
    [InlineData(null, false, null)]
    [InlineData("-2", false, null)]
    [InlineData("-1", true, null)]
    [InlineData("4", true, "4")]
    [InlineData("nowhere", true, null)]
    public void The_page_opens_where_it_was_left(string? last, bool isLocal, string? stage)
    {
        OpenPage(last);

        Assert.Equal((isLocal, stage), (Maps.IsInLocalMap, OpenStage));
        // The page buttons and the return button exclude each other: the first belong to the world
        // map, the second to the local one.
        Assert.Equal((!isLocal, isLocal), (Lobby.ChangeBtnParent.Active, Bar.IsReturnShown));
        // If no location is open, the tag must stand at the first one.
        if (isLocal)
            AssertNear(PlaceOf(stage ?? StageData.First), OwnPlace);
    }

    [Fact]
    public void The_bars_left_buttons_stay_off_the_world_map_when_the_lobby_is_entered_anew()
    {
        OpenPage("-2");
        Scenes.Open(Scenes.MainScene);
        World.RunSeconds(3);
        Assert.False(Maps.IsInLocalMap);
        Assert.False(Bar.goMainHeadPart.LeftBtnGroup.SceneObject.Active);
    }

    [Fact]
    public void Locations_are_fetched_once_and_a_late_answer_leaves_another_page_alone()
    {
        // The answer needs 4 seconds and the player has turned the page by then. When it comes it
        // must not put the return button onto the other page.
        Delay(MapRoutes + "on_pveEnter", 4);
        OpenPage("-1");
        Click("Turn/Next");
        World.RunSeconds(4);
        Assert.False(Bar.IsReturnShown);

        Click("Turn/Last");
        Assert.True(Maps.IsInLocalMap);
        // Coming back uses what the late answer brought, so there is still only one request.
        Assert.Single(Received(MapRoutes + "on_pveEnter"));
    }

    [Fact]
    public void The_wheel_leads_into_the_land_zooms_about_the_pointer_and_leads_out_again()
    {
        OpenPage("-2");
        var pointer = new Vector2(1100, 620);
        Pilot.Hover(pointer);
        Pilot.Wheel(1);
        Pilot.Wheel(1);
        World.RunSeconds(0.6);
        Assert.Equal((true, 0.6f), (Maps.IsInLocalMap, Local.Scale));

        // The map is still centred, so taking off the screen's centre and dividing by the scale
        // gives the map point under the pointer.
        var under = ((pointer - Screen.Size / 2) / 0.6f).WithZ(0);
        for (int notch = 0; notch < 5; notch++)
            Pilot.Wheel(1);
        // Five notches are more than the zoom allows, and the scale stops at 1. The point found
        // before must still lie under the pointer.
        Assert.Equal(1, Local.Scale);
        AssertNear(pointer.WithZ(0), OnScreen(under).WithZ(0));

        // Four notches out still leave the player on the local map; the two after them lead to the
        // world map.
        for (int notch = 0; notch < 4; notch++)
            Pilot.Wheel(-1);
        Assert.True(Maps.IsInLocalMap);
        Pilot.Wheel(-1);
        Pilot.Wheel(-1);
        World.RunSeconds(1);
        Assert.Equal(
            (false, "-2", "Adventure"), (Maps.IsInLocalMap, Cookie.GetPrivate(PVEMap.LastStageKey), Lobby.PageName.Value));
        // Changing maps fades and scales the world map, so both values must be back at 1
        // afterwards.
        Assert.Equal((1, Vector3.One), (Maps.WorldMap.Alpha, Maps.WorldMap.Transform.LocalScale));
    }

    [Fact]
    public void A_released_drag_glides_for_a_quarter_of_a_second_s_way_and_stops_at_the_edge()
    {
        OpenPage("-1");
        // From the centre there is room on both sides, so the first glide is not cut short.
        Local.CentreOn(Vector3.Zero);
        var surface = Local.SceneObject.Get<EventTriggerListener>()!;
        void Fling(float speed)
        {
            // The event carries the movement of one frame, so the speed per second is multiplied
            // by the frame's length.
            surface.OnEndDrag(new PointerEventData { delta = new Vector2(speed * Clock.Delta, 0) });
            World.RunSeconds(0.6);
        }

        // A quarter of a second's way at 800 is 200. At 80,000 it would be 20,000, so the map
        // stops at its edge, half of what it is wider than the screen. The last glide goes 200
        // back from there.
        Fling(800);
        AssertNear(new Vector3(200, 0, 0), Local.Transform.LocalPosition);
        Fling(80_000);
        AssertNear(new Vector3((Local.Rect.Width - Screen.Width) / 2, 0, 0), Local.Transform.LocalPosition);
        Fling(-800);
        Assert.Equal((Local.Rect.Width - Screen.Width) / 2 - 200, Local.Transform.LocalPosition.X, 1f);
    }

    [Fact]
    public void A_click_walks_the_tag_to_a_location_which_opens_and_the_back_key_leads_out_step_by_step()
    {
        OpenPage("-1");
        var view = Local.Transform.LocalPosition;
        Pilot.Click("Stage2");
        // After one second the tag is still on its way: nothing is open, and a few points of the
        // path are left to see.
        World.RunSeconds(1);
        Assert.Null(OpenStage);
        Assert.InRange(Local.PathPiontShow.Transform.Children.Count, 3, 5);

        World.RunSeconds(8);
        Assert.Equal(("2", 1), (OpenStage, Local.Scale));
        // The view must be back where it was before the walk.
        AssertNear(view, Local.Transform.LocalPosition);
        Assert.Equal("2", Received(MapRoutes + "on_updatePlayerMove").Single().Text("targetStageId"));
        Pilot.Hover(new Vector2(960, 700));
        // The wheel over an open location must not zoom out or leave it.
        Pilot.Wheel(-1);
        World.RunSeconds(1);
        Assert.Equal("2", OpenStage);

        Press(KeyCode.Escape);
        Assert.Equal((null, true), (OpenStage, Maps.IsInLocalMap));
        Press(KeyCode.Escape);
        Assert.False(Maps.IsInLocalMap);
        OpenPage("-1");
        AssertNear(PlaceOf("2"), OwnPlace);
    }

    [Fact]
    public void An_open_location_is_open_again_when_its_page_comes_back_and_gives_way_to_another()
    {
        OpenPage("2");
        // The number of buttons is taken before leaving, so a location that is filled a second
        // time on return would show by its doubled buttons.
        int buttons = Buttons();
        foreach (string last in (string[])["2", "3", "-1"])
        {
            Lobby.ChangeToTargetPage(MainScenePage.Challenge);
            World.RunSeconds(3);
            // The first round leaves the remembered location alone and so checks that the page
            // restores it itself. The later rounds overwrite it while the page is away, and the
            // open location has to give way.
            if (last != "2")
                Cookie.SetPrivate(PVEMap.LastStageKey, last);
            Lobby.ChangeToTargetPage(MainScenePage.PVE);
            World.RunSeconds(4);
            Assert.Equal(last == "-1" ? null : last, OpenStage);
            if (last == "2")
                Assert.Equal(buttons, Buttons());
        }

        static int Buttons() => Panel.GetAllInChildren<StageInfoBtnCtrl>().Count;
    }

    [Fact]
    public void A_location_that_the_tag_is_passing_through_opens_when_it_is_clicked()
    {
        OpenPage("-1");
        Pilot.Click("Stage2");
        World.RunSeconds(0.3);
        // On its way to 2 the tag passes 3, which is not clickable at that moment. The call goes
        // straight to the item and must open 3 all the same, instead of letting the walk go on to
        // 2.
        Maps.StageItemDic["3"].SetIsCanClick(false);
        Maps.StageItemDic["3"].ItemClick();
        World.RunSeconds(2);

        Assert.Equal("3", OpenStage);
    }

    [Fact]
    public void Heading_for_a_location_from_the_world_map_opens_it_the_first_time_and_walks_after_that()
    {
        OpenPage("-2");
        Page.ChangeToStageWithAutoMove("nowhere");
        AssertLogged("no location nowhere");
        // On this first visit the location is open within two seconds, with no walk to wait for.
        Page.ChangeToStageWithAutoMove("0");
        World.RunSeconds(2);
        Assert.Equal(("0", true), (OpenStage, Maps.IsInLocalMap));

        Press(KeyCode.Escape);
        Press(KeyCode.Escape);
        Page.ChangeToStageWithAutoMove("9");
        World.RunSeconds(2);
        // The second time the tag walks. The view goes along with it, so the icon that would point
        // to a tag off screen stays hidden, and the location opens only on arrival.
        Assert.True(Maps.IsLocalMapFollowPlayerTag);
        Assert.False(Maps.PlayerHeadIconAtBoundary.SceneObject.Active);
        World.RunSeconds(7);
        Assert.Equal("9", OpenStage);
    }

    /// <summary>
    /// The extra icon wins only in the last case: it is named there and the state is 1. With the
    /// same icon at state 2, with "0" or with an empty name, the icon follows type and state.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "", "mapicon_kjq", "mapicon_bg_kjq")]
    [InlineData(1, 2, "mapicon_boss", "mapicon_jxz", "mapicon_bg_jxz")]
    [InlineData(2, 3, "0", "mapicon_zx_ywc", "mapicon_zx_bg_ywc")]
    [InlineData(1, 1, "mapicon_boss", "mapicon_boss", "mapicon_bg_extra")]
    public void A_mark_is_the_ordinary_or_the_extra_one_and_its_edge_icon_goes_with_it(
        int type, int state, string extra, string icon, string background)
    {
        const string Marks = "main.logic_mission.on_getStageLocationMissionInfo";
        Answer(Marks, Json(
            $"{{'stageInfos': [{{'locationId': '9', 'missionType': {type}, 'missionState': {state},"
            + $" 'missionExtraTriggerTipIcon': '{extra}'}}]}}"));
        OpenPage("-1");
        var item = Maps.StageItemDic["9"];
        Assert.Equal((icon, background), (item.GetMissionIconName(), item.GetMissionIconBgName()));
        Assert.Equal((icon != extra, icon == extra),
            (item.MissionIcon.SceneObject.Active, item.MissionExtraStateIcon.SceneObject.Active));
        Pilot.Expect("Toward9");

        // An empty list must take away both the mark at the location and its icon at the screen's
        // edge.
        Answer(Marks, Json("{'stageInfos': []}"));
        MissionManager.GetInstance().GetStageMissionInfoInMap(Maps.UpdateShowIcon);
        Settle();
        Assert.False(Pilot.Sees("Toward9") || item.MissionTipEff.Active);
    }

    [Fact]
    public void Edge_icons_lead_back_to_the_tag_and_to_a_mission()
    {
        OpenPage("-1");
        // Centring on 9 puts the tag and location 3 off screen, which is what brings their edge
        // icons up.
        Local.CentreOn(PlaceOf("9"));
        Click("Edges/Head");
        Assert.False(Pilot.Sees("Edges/Head") || Pilot.Sees("Toward3"));

        Local.CentreOn(PlaceOf("9"));
        Pilot.Click("Toward3");
        World.RunSeconds(3);
        Assert.Equal("3", OpenStage);
    }

    /// <summary>
    /// The line from the centre is shortened until it meets the nearer edge. For (1000, 4000) the
    /// right edge allows 900 / 1000 and the top 400 / 4000, so 0.1 applies and gives (100, 400). An
    /// arrow at 0 points down and 90 points right, so this one stands at 180 - 14 = 166.
    /// </summary>
    [Theory]
    [InlineData(0, 2000, 0, 400, 180)]
    [InlineData(3000, 0, 900, 0, 90)]
    [InlineData(-3000, 0, -900, 0, -90)]
    [InlineData(1000, 4000, 100, 400, 166)]
    [InlineData(-1000, -1000, -500, -500, -45)]
    public void An_edge_icon_sits_where_the_line_to_its_mark_leaves_the_screen_and_points_at_it(
        int x, int y, int edgeX, int edgeY, int angle)
    {
        OpenPage("-2");
        var place = PVEMapCtrl.GetIntersectionOnBoundary(Rect.FromMinMax(new(-900, -500), new(900, 400)), new(x, y)).WithZ(0);
        Maps.OriginMissionIconAtBoundary.SetBGArrowAngle(Vector3.Zero, place);

        AssertNear(new Vector3(edgeX, edgeY, 0), place);
        // Angles are compared the short way round, since -45 and 315 are the same direction.
        Assert.Equal(0, Maths.ShortestAngle(angle, Maps.OriginMissionIconAtBoundary.ImgIconBG.Transform.LocalEulerAngles.Z), 1f);
    }

    [Fact]
    public void Whatever_reaches_into_the_screen_is_drawn_and_most_of_the_rest_is_not()
    {
        OpenPage("-1");
        var culling = Local.SceneObject.Get<Zr2DMapCulling>()!;
        Zr2DMapNode[] nodes =
            [.. Local.Map2D.GetLayer(Zr2DMapLayerLevel.Surface)!.nodes, .. Local.Map2D.GetLayer(Zr2DMapLayerLevel.Sky)!.nodes];
        // A fixed seed gives the same views each time, so a failure can be repeated.
        var dice = new Random(1);
        for (int view = 0; view < 60; view++)
        {
            // The method takes a change of scale and not a new scale, so the current one is
            // subtracted. Every third view is zoomed out to 0.6.
            Local.SetLocalMapScale((view % 3 == 0 ? 0.6f : 1) - Local.Scale);
            Local.CentreOn(new Vector3(dice.Next(-2000, 2000), dice.Next(-1300, 1300), 0));
            World.RunFrames();
            // Only one direction is demanded: what overlaps the screen must be active, while a
            // node outside may be active too. The count after the loop shows that most are in fact
            // switched off.
            Assert.All(
                nodes.Where(node => node.worldRect.Overlaps(culling.screenRect)), node => Assert.True(node.SceneObject.Active));
        }
        Assert.True(nodes.Count(node => node.SceneObject.Active) < nodes.Length / 2);
    }

    [Fact]
    public void Every_location_has_its_town_where_the_server_says_that_it_is()
    {
        OpenPage("-1");
        var towns = Local.Map2D.GetLayer(Zr2DMapLayerLevel.Artifact)!.nodes;

        // `is var town` always matches and merely names the bounds. The picture must contain the
        // location's point and be centred on it sideways to within 1; its height may differ. A
        // missing or doubled town makes `Single` throw.
        Assert.All(Server.Get<LocalServer.Campaign>().Locations, location => Assert.True(
            towns.Single(town => town.SceneObject.Name == location.Picture).Rect.BoundsIn(Local.Transform) is var town
            && town.Contains(new(location.X, location.Y)) && Math.Abs(town.Center.X - location.X) < 1,
            $"{location.Picture} has moved: run the workshop \"map\"."));
    }

    [Fact]
    public void The_sage_book_lies_over_the_map_and_gives_the_top_bar_back()
    {
        OpenPage("-1");
        Click("PVEProcessInfo/Book");
        Assert.NotNull(OnScreen<SageBookCatalogCtrl>());
        Assert.Equal("Chronicle", Bar.labelTitle.Value);
        Click("Tabs/Cards");
        Click("ChapterTab1");
        Assert.NotNull(OnScreen<SageBookChapterInfoCtrl>());
        Assert.Equal("Chronicle", Bar.labelTitle.Value);
        Click("Tabs/Contents");
        Assert.Equal((true, null), (OnScreen<SageBookCatalogCtrl>() != null, OnScreen<SageBookChapterInfoCtrl>()));

        var book = PVESageBookCtrl.Show();
        Assert.NotNull(OnScreen<SageBookHandBookCtrl>());
        book.ClosePage(isShowForReturn: true);
        // The map loads its data again underneath the open book, and this must not put the map's
        // title back on the bar.
        Page.GetDataAndInit();
        Assert.Equal((true, "Chronicle"), (book.IsOpen, Bar.labelTitle.Value));

        // Escape is pressed only once the book's request has ended, so that the key reaches the
        // book and not the waiting box.
        Pilot.Until("the book's contents", () => !AlertManager.IsWaiting);
        Press(KeyCode.Escape);
        Assert.Equal((true, true, "Arvenhold"), (book == null, Maps.IsInLocalMap, Bar.labelTitle.Value));
    }
}
