/*
 * Checks the pages of the lobby map: turning them by button, wheel and swipe, the moving
 * background layers, locks, malformed entries and where each item leads. A test edits pageInfo,
 * itemInfo or battleInfo in the server's reply, or the stored lastPage, and only then enters,
 * because the lobby is built from them on entry. The three pages form a ring of Battle, Adventure
 * and Collection. A change of page takes well under a second, so the tests stop inside it by
 * running the world for tenths of a second.
 */
namespace Arvenhold.Client.Tests;

public sealed class LobbyPageTests : LobbyTest
{
    private static string PageName => Lobby.PageName.Value;

    /// <summary>As a card's screen does, which may be opened from the chat at any time.</summary>
    [Fact]
    public void A_lobby_that_is_hidden_in_the_middle_of_a_turn_ends_it_when_it_comes_back()
    {
        EnterLobby();
        Lobby.ClickLast();
        // A tenth of a second is still in the darkening, before the pages are swapped. The lobby
        // then stays hidden for longer than a whole change takes, so the change can only end after
        // the return.
        World.RunSeconds(0.1);
        Lobby.SceneObject.Active = false;
        World.RunSeconds(1);
        Lobby.SceneObject.Active = true;
        World.RunSeconds(1);

        AssertShown("Card Book");
        Assert.False(Lobby.ChangePageMask.SceneObject.Active);
    }

    [Fact]
    public void Buttons_wheel_and_swipe_turn_the_pages_round_and_the_next_visit_opens_on_the_last()
    {
        EnterLobby();
        // From Battle, the ring leads back to Collection and on to Adventure.
        Assert.Equal(("Collection", "Battle", "Adventure"), (Lobby.LastBtnText.Value, PageName, Lobby.NextBtnText.Value));

        Click("Turn/Last");
        Assert.Equal("Collection", PageName);
        Pilot.Hover(new Vector2(960, 700));
        Pilot.Wheel(-1);
        World.RunSeconds(2);
        Assert.Equal("Battle", PageName);
        // Four quarter steps of the wheel add up to one whole step and must turn one page, not
        // four. Upward leads to the last page, downward to the next.
        for (int part = 0; part < 4; part++)
            Pilot.Wheel(0.25f);
        World.RunSeconds(2);
        Assert.Equal("Collection", PageName);
        Pilot.Wheel(-1);
        World.RunSeconds(2);
        Swipe(-300);
        Assert.Equal("Adventure", PageName);

        // This second entry is not from the login. It opens on the stored page, and the two
        // requests checked below have been sent once for both visits together.
        EnterLobby(null);
        Assert.Equal("Adventure", PageName);
        Assert.Single(Received("main.logic_lord_token.on_lord_token_data"));
        Assert.Single(Received("main.logic_stage_battle.on_getMainSceneBattleInfo"));
    }

    [Fact]
    public void A_change_darkens_swaps_and_clears_and_takes_no_second_one_meanwhile()
    {
        EnterLobby();
        var first = Lobby.CurrentPage!;
        Lobby.ClickNext();
        World.RunSeconds(0.2);
        // This click falls into the running change. Were it taken, the test would not end on
        // Adventure, one page after Battle.
        Lobby.ClickNext();
        Assert.Same(first, Lobby.CurrentPage);
        // The near layer has gone further left than the middle one, as both move by their depth.
        Assert.True(first.BGCtrl.BG_Near!.Transform.LocalPosition.X < first.BGCtrl.BG_Mid!.Transform.LocalPosition.X);

        // At 0.35 seconds the screen is at its darkest and the pages have been swapped: the old
        // page's near layer is back at 0 for its next use, and the new one's starts 400 to the
        // right, from where it slides in.
        World.RunSeconds(0.15);
        Assert.Equal(0.9f, Lobby.ChangePageMask.Alpha, 0.01f);
        Assert.Equal(0, first.BGCtrl.BG_Near.Transform.LocalPosition.X);
        Assert.Equal(400, Lobby.CurrentPage!.BGCtrl.BG_Near!.Transform.LocalPosition.X);

        World.RunSeconds(0.45);
        Assert.False(Lobby.ChangePageMask.SceneObject.Active);
        Assert.Equal("Adventure", PageName);
    }

    [Fact]
    public void The_layers_follow_a_swipe_by_their_depth_and_only_so_far()
    {
        EnterLobby();
        var layers = Lobby.CurrentPage!.BGCtrl;
        layers.DeltaMove(100);
        layers.DeltaMove(21);

        // The two moves ask for 121, but the near layer stands at 100. The middle one follows at a
        // fifth of that, 20, and the far one at a fifth again, 4.
        Assert.Equal([100, 20, 4],
            new[] { layers.BG_Near!, layers.BG_Mid!, layers.BG_Far! }
                .Select(layer => Math.Round(layer.Transform.LocalPosition.X)));
    }

    [Fact]
    public void A_locked_page_tells_the_button_why_but_not_the_swipe()
    {
        var page = Entry(Reply, "pageInfo", 1);
        // The level is given as text here and as a number in another test; both forms must be
        // understood.
        page["unlock_level"] = "9";
        page["unlock_tip"] = "Not before level 9";
        EnterLobby();

        Swipe(-300);
        Assert.False(Pilot.Sees("\"Not before level 9\""));
        // After the refused swipe the layers have slid back to their place.
        Assert.Equal(0, Lobby.CurrentPage!.BGCtrl.BG_Near!.Transform.LocalPosition.X, 0.01f);
        Click("Turn/Next");
        AssertShown("Not before level 9");
        Assert.Equal("Battle", PageName);
    }

    [Theory]
    [InlineData("1", -4, "Battle")]
    [InlineData("1", 5, "Collection")]
    [InlineData("0", -300, "Battle")]
    public void A_swipe_needs_five_units_and_a_page_that_allows_it(string canDrag, float distance, string page)
    {
        Entry(Reply, "pageInfo", 0)["can_drag"] = canDrag;
        EnterLobby();
        // The drag starts at 500, not 0, so the distance must be taken from the start and not from
        // the end position. Four units do nothing and five turn to the last page; with can_drag at
        // 0 even 300 do nothing.
        Lobby.OnBeginDrag(new PointerEventData { position = new Vector2(500, 0) });
        Lobby.OnEndDrag(new PointerEventData { position = new Vector2(500 + distance, 0) });
        World.RunSeconds(1);
        Assert.Equal(page, PageName);
    }

    [Fact]
    public void A_lone_page_has_no_page_buttons_and_stands_in_for_a_stored_page_that_is_gone()
    {
        // Only Battle remains, while the cookie still names page 2, so the lobby has to fall back
        // to a page that exists.
        ListIn(Reply, "pageInfo").RemoveRange(1, 2);
        Cookie.SetPrivate("lastPage", "2");
        EnterLobby();
        Assert.Equal("Battle", PageName);
        Assert.False(Pilot.Sees("Turn/Next"));
    }

    [Fact]
    public void A_malformed_item_or_button_is_left_out_and_the_rest_is_shown()
    {
        Entry(Info, "itemInfo", 2)["pos"] = "left";
        Entry(Info, "itemInfo", 3).Remove("name");
        Entry(Info, "itemInfo", 1)["euler"] = "flat";
        Entry(Info, "itemInfo", 4).Remove("scale");
        Entry(Info, "headBanneritemInfo", 7)["red_point_type"] = "dot";
        EnterLobby();

        // Items 2 and 3 are dropped for an unreadable pos and a missing name. A bad euler or a
        // missing scale costs an item nothing but that setting, so 1 and 4 stay, next to the
        // untouched 14.
        Assert.Equal([14, 1, 4], Lobby.CurrentPage!.Items.Select(item => item.CurrentData.Id));
        Assert.True(Pilot.Sees("HeadBannerBtn2") && !Pilot.Sees("HeadBannerBtn7"));
        AssertLogged("malformed top bar button");
        AllowError("left out");
    }

    [Fact]
    public void A_locked_item_is_grey_has_a_taller_plate_and_does_not_enter()
    {
        // The target screen exists, so if the player stays in the lobby, that is due to the lock
        // and not to a missing screen.
        Build(Scenes.CorpsNewScene);
        ListIn(Info["battleInfo"], "isBattleUnlock").Add(Json("[1, 'False', 'Finish the lessons']"));
        EnterLobby();
        var (locked, open) = (Item(1), Item(2));

        Assert.True(locked.BgRect.SceneObject.Get<Image>()!.IsGrey);
        // A locked plate holds the name and the reason below it plus 40, an open one only the name
        // plus 50.
        Assert.Equal(locked.Name.PreferredHeight + locked.Tip.PreferredHeight + 40, locked.BgRect.Size.Y, 0.01f);
        Assert.Equal(open.Name.PreferredHeight + 50, open.BgRect.Size.Y, 0.01f);
        Click("Items/1/Plate");
        AssertShown("Training: Locked");
        Assert.Equal(Scenes.MainScene, Top.cmd);
    }

    [Theory]
    [InlineData(0, 1, Scenes.CorpsNewScene)]
    [InlineData(0, 2, Scenes.PVPScene)]
    [InlineData(0, 4, Scenes.ConstructionMatchScene)]
    [InlineData(0, 14, Scenes.KnockoutGameScene)]
    [InlineData(1, 11, Scenes.LegendHallScene)]
    [InlineData(2, 8, Scenes.PlayerRank)]
    [InlineData(2, 9, Scenes.SageBookCollection)]
    public void An_item_leads_to_its_screen(int page, int item, string screen)
    {
        Build(screen);
        // Level 10 is what the tournament, item 14, asks for.
        ChangePlayer(player => player with { Level = 10 });
        Answer("main.logic_main_scene.on_mainSceneCheck", null);
        // The lobby opens on the stored page, which spares the test the turning.
        Cookie.SetPrivate("lastPage", $"{page}");
        EnterLobby();
        Click($"Items/{item}/Plate");
        Assert.Equal(screen, Top.cmd);
        Assert.Null(MainScene.GetInstance());
    }

    [Theory]
    [InlineData(ZrLanguage.Language.en)]
    [InlineData(ZrLanguage.Language.fa)]
    public void No_column_of_buttons_covers_what_stands_beside_the_map(ZrLanguage.Language language)
    {
        ZrLanguage.language = language;
        Cookie.SetPrivate("lastPage", "1");
        EnterLobby();
        // Each item's plate must be within reach in a language written from the left and in one
        // written from the right.
        Assert.All(Lobby.CurrentPage!.Items, item => Pilot.Reach($"Items/{item.CurrentData.Id}/Plate"));
    }

    [Fact]
    public void Ignoring_locks_opens_pages_items_and_buttons()
    {
        LogicOptions.instance.ignoreLock = true;
        // Without the option this level would lock the page, as it does for the same player in the
        // test of the locked page.
        Entry(Reply, "pageInfo", 1)["unlock_level"] = 9;
        EnterLobby();
        Assert.False(Pilot.Sees("Padlock") || Pilot.Sees("HeadBannerBtn1/Lock"));
        Click("Turn/Next");
        Assert.Equal("Adventure", PageName);
    }

    [Fact]
    public void A_store_reviewer_sees_only_the_story_page_and_nothing_social()
    {
        EnterStoreReview();
        // The page lists its items as ids joined by semicolons. Item 8, which leads to the player
        // ranking, is listed but must be left out during a review.
        Entry(Reply, "pageInfo", 1)["item"] = "11;8";
        EnterLobby();

        Assert.Equal([11], Lobby.CurrentPage!.Items.Select(item => item.CurrentData.Id));
        Assert.DoesNotContain(["Turn/Next", "Turn/Last", "MiniChatDialog", "HeadBannerBtn1", "HeadBannerBtn6", "HeadBannerBtn10"],
            (string target) => Pilot.Sees(target));
    }

    [Fact]
    public void The_tournament_counts_down_to_the_end_of_its_round()
    {
        Answer("main.logic_knockoutGame.on_getNowStageInfo",
            new MessageMap { ["stageId"] = 3, ["nextTime"] = $"{RpcClient.inst.MainServerTime + 6}" });
        EnterLobby();
        var tag = OnScreen<MainSceneSubItemInfoCtrl>()!;
        Assert.Equal("Predictions:", tag.Name.Value);
        Assert.StartsWith("00:00:0", tag.Tip.Value);
        // Entering took 2 of the 6 seconds, so these 6 run past the end of the round. The tag must
        // then be empty and not count on below zero.
        World.RunSeconds(6);
        Assert.Equal("", tag.Tip.Value);
    }

    private static MainSceneItemClickCtrl Item(int id) => Lobby.CurrentPage!.Items.Single(item => item.CurrentData.Id == id);

    private void Swipe(float distance)
    {
        Pilot.Drag(new Vector2(960, 400), new Vector2(960 + distance, 400));
        // Two seconds cover the whole change of page, so the caller finds it finished.
        World.RunSeconds(2);
    }
}
