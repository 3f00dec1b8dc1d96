/*
 * Checks the bar at the top of the lobby and of the screens opened from it: title and way back,
 * player details, buttons with their keys, and invitations pushed by the server. Most tests
 * prepare server data, enter the lobby, then act by click, key or push and read the result from
 * `Bar`, the screen or the received requests. One bar lives on across screen changes, so what one
 * screen leaves on it can reach the next; several tests guard just that. Invitations are kept in
 * `MsgBoxDataManager`, apart from the bar that announces them.
 */
namespace Arvenhold.Client.Tests;

public sealed class TopBarTests : LobbyTest
{
    /// <summary>
    /// Asks the manager anew at each use, so an assertion sees the list as it is after the latest
    /// push.
    /// </summary>
    private static IReadOnlyList<PKMsgData> Invitations => MsgBoxDataManager.GetInstance().GetAllData();

    [Fact]
    public void One_bar_follows_the_player_into_the_shop_and_back()
    {
        Build(Scenes.MallScene);
        EnterLobby();
        var bar = Bar;
        AssertShown("Ann");
        AssertShown("0/100");
        Assert.True(!bar.IsReturnShown && Pilot.Sees("Refreshes") && !Pilot.Sees("Essence"));

        Click("Bar/Shop");
        Assert.Equal((Scenes.MallScene, "Shop"), (Top.cmd, bar.labelTitle.Value));
        Assert.True(bar.IsReturnShown && Pilot.Sees("Essence") && !Pilot.Sees("RightButtons") && !Pilot.Sees("\"Ann\""));
        var shop = ZrSceneManager.inst.CurScene;
        // The shop's own key is pressed inside the shop; the scene object must stay the same
        // rather than be built again.
        Press(KeyCode.S);
        Assert.Same(shop, ZrSceneManager.inst.CurScene);

        Click("Title/Return");
        Assert.Equal(Scenes.MainScene, Top.cmd);
        // Finding a single bar, and the same object as before, shows that screen changes neither
        // add nor replace one.
        Assert.Same(bar, Assert.Single(Panel.GetAllInChildren<HeadBannerCtrl>()));
    }

    [Fact]
    public void A_custom_return_applies_once_and_the_key_needs_a_title_and_no_dialog()
    {
        Build(Scenes.MallScene);
        EnterLobby();
        Go(Scenes.MallScene);
        int returns = 0;
        Bar.SetCustomReturn(() => returns++);

        // An open dialog takes the first key press, and an empty title blocks the second, so the
        // custom return has not run by then.
        MysteryTipCtrl.Show("Hello", false, false, false, null, null);
        Press(KeyCode.Escape);
        Bar.ShowTitle("");
        Press(KeyCode.Return);
        Assert.Equal(0, returns);

        Bar.ShowTitle("Wares");
        Press(KeyCode.Escape);
        // The callback takes the place of the normal way back, so the shop is still on top. It is
        // used up by this, and the next press leads to the lobby.
        Assert.Equal((1, Scenes.MallScene, false), (returns, Top.cmd, ZrBaseDialog.IsAnyOpen));
        Press(KeyCode.Escape);
        Assert.Equal((1, Scenes.MainScene), (returns, Top.cmd));
    }

    [Fact]
    public void What_the_lobby_has_opened_has_no_say_on_the_next_screen()
    {
        Build(Scenes.MallScene);
        EnterLobby();
        int returns = 0;
        // A return set in the lobby must be dropped when the screen changes. If it lived on,
        // Escape in the shop would call it and `returns` would be 1.
        Bar.SetCustomReturn(() => returns++);

        Go(Scenes.MallScene);
        Assert.Null(MainScene.GetInstance());
        Press(KeyCode.Escape);

        Assert.Equal((0, Scenes.MainScene), (returns, Top.cmd));
    }

    [Fact]
    public void Gold_counts_up_for_half_a_second_and_essence_jumps()
    {
        EnterLobby();
        // The player starts with 500 gold, so the count has to end at 100000501. A
        // single-precision float cannot hold that number, its nearest value being 100000504, so
        // counting in floats up to the end would show.
        TypeOnServer($"grant {Me.PlayerID} Gold 100000001");
        TypeOnServer($"grant {Me.PlayerID} CrystalEssence 5");
        Me.UpdatePlayerData();
        World.RunSeconds(0.2);
        // At 0.2 seconds the text must have left 500 without having reached the total, while
        // essence already stands at its final 105. Another 0.4 seconds carry the count past its
        // half second.
        Assert.InRange(int.Parse(Bar.cionText.Value), 501, 100_000_500);
        Assert.Equal("105", Bar.crystalEssence.Value);
        World.RunSeconds(0.4);
        Assert.Equal("100000501", Bar.cionText.Value);
    }

    [Fact]
    public void The_highest_level_shows_a_full_bar()
    {
        int top = Me.model.MAXLV;
        ChangePlayer(player => player with { Level = top });
        EnterLobby();
        Assert.Equal(("LV.MAX", 1), (Bar.goMainHeadPart.TxtExperience.Value, Bar.goMainHeadPart.SliderExperience!.Value));
    }

    [Theory]
    [InlineData(ZrLanguage.Language.en)]
    [InlineData(ZrLanguage.Language.fa)]
    public void Every_new_name_begins_beside_the_portrait(ZrLanguage.Language language)
    {
        Build(Scenes.GuideTrainScene);
        EnterLobby();
        Go(Scenes.GuideTrainScene);
        ZrLanguage.language = language;
        // Long, short and long again makes the name's box both shrink and grow, so a width left
        // over from the name before would be caught.
        Rename("WilhelminaMaud");
        EnterLobby();
        AssertNameInPlace();

        Rename("Al");
        AssertNameInPlace();
        Rename("WilhelminaMaud");
        AssertNameInPlace();

        void Rename(string name) => ChangePlayer(player => player with { NickName = name });

        void AssertNameInPlace()
        {
            var head = Bar.goMainHeadPart;
            var (face, name) = (head.FaceParent.Rect!.ScreenBounds(), head.PlayerName.Rect.ScreenBounds());
            // Persian runs from right to left, so the name lies left of the portrait there and the
            // gap is measured between the opposite edges. It is 18 in both languages.
            Assert.Equal(18, language == ZrLanguage.Language.fa ? face.Min.X - name.Max.X : name.Min.X - face.Max.X, tolerance: 1);
            Assert.True(head.PlayerName.Rect.Width >= head.PlayerName.PreferredWidth);
        }
    }

    [Theory]
    [InlineData("HeadBannerBtn4", KeyCode.B, Scenes.OpenBoxScene)]
    [InlineData("HeadBannerBtn5", KeyCode.G, Scenes.CorpsNewScene)]
    [InlineData("HeadBannerBtn6", KeyCode.R, Scenes.ReportScene)]
    [InlineData("HeadBannerBtn7", KeyCode.M, Scenes.MailBoxScene)]
    public void A_button_and_its_key_lead_to_the_same_screen(string button, KeyCode key, string screen)
    {
        Build(screen);
        EnterLobby();
        Click(button);
        Assert.Equal(screen, Top.cmd);
        // The lobby is entered again so that the key starts from the same place as the click did.
        EnterLobby();
        Press(key);
        Assert.Equal(screen, Top.cmd);
    }

    [Fact]
    public void A_key_acts_once_although_two_groups_are_shown()
    {
        EnterLobby();
        // Requests from entering the lobby may be counted already, so only the difference matters.
        // Two groups both acting on the key would make it 2.
        int before = Received(RecordRoute).Count;
        Press(KeyCode.B);
        Assert.Equal(1, Received(RecordRoute).Count - before);
    }

    [Fact]
    public void Buttons_are_dealt_out_by_position_and_a_locked_one_only_says_why()
    {
        Build(Scenes.LuckyPool);
        // The entries must be changed before the lobby is entered, as the buttons are dealt out
        // from them then. One `pos` is text and one a number, and both have to be read.
        Entry(Info, "headBanneritemInfo", 2)["pos"] = "3";
        Entry(Info, "headBanneritemInfo", 10)["pos"] = 0;
        Entry(Info, "headBanneritemInfo", 6)["id"] = 9;
        EnterLobby();

        Assert.Equal(["HeadBannerBtn5", "HeadBannerBtn4", "HeadBannerBtn7", "HeadBannerBtn1"],
            Bar.SceneObject.GetAllInChildren<HeadBannerBtnCtrl>().Select(button => button.SceneObject.Name));
        // A position of 0 puts the button into `OtherButtons` instead of a group.
        Assert.Equal(["10"], Bar.OtherButtons.Keys);
        Click("HeadBannerBtn1");
        AssertShown("Opens at level 5");
        Assert.Equal(Scenes.MainScene, Top.cmd);
    }

    [Fact]
    public void A_folded_group_shows_its_mail_on_the_control_and_stays_folded()
    {
        Answer("main.logic_redPoint.on_updateRedPointDataWithType", Json("{'4': 2}"));
        EnterLobby();
        var group = Bar.goMainHeadPart.LeftBtnGroup;
        // Four buttons of 112 with 4 between them, plus 40, make 116 * 4 + 40 = 504, the height
        // that comes back after unfolding.
        Assert.Equal((112 + 4) * 4 + 40, group.BtnList.Size.Y);

        Click("LeftButtons/Fold");
        // Entering the lobby again must not unfold the group. While its height is 0 the mail's
        // badge moves to the fold control, since its own button cannot be seen.
        EnterLobby();
        Assert.Equal((0, true), (group.BtnList.Size.Y, group.RedPoint.IsInShow));
        Click("LeftButtons/Fold");
        Assert.Equal((504, false), (group.BtnList.Size.Y, group.RedPoint.IsInShow));
    }

    [Fact]
    public void The_ads_button_is_hidden_without_an_ads_service_and_says_when_none_is_left()
    {
        EnterLobby();
        Assert.False(Pilot.Sees("HeadBannerBtn11"));
        // The handler is called directly because the hidden button cannot be clicked.
        HeadBannerBtnGroupCtrl.OnClickAds();
        Settle();
        AssertShown(LangDicAds.cantShowTip.value);
    }

    /// <summary>
    /// Ids and end times arrive as text or as numbers, and each id must end as "7". The tournament
    /// invitation brings no end time, so it gets the server's time plus 15 seconds.
    /// </summary>
    [Theory]
    [InlineData("BROADCAST_PLAYER_PK", "{'pkId': 7, 'otherNickName': 'Bo', 'endTime': '99'}", 0)]
    [InlineData("BROADCAST_MAKE_FRIEND", "{'friendId': '7', 'otherNickName': 'Bo', 'endTime': 99}", 1)]
    [InlineData("BROADCAST_INVITE_2V1_MATE", "{'friendId': '7', 'otherNickName': 'Bo', 'endTime': 99}", 2)]
    [InlineData("BROADCAST_KG_INVITE", "{'roomId': '7', 'invitorNickName': 'Bo'}", 3)]
    public void An_invitation_is_kept_and_announced_only_while_the_bar_is_shown(string push, string data, int type)
    {
        EnterLobby();
        // The same push is sent twice, first with the bar hidden. The empty list shows that it was
        // dropped then and not stored for later.
        Bar.SceneObject.Active = false;
        Push(push, Json(data));
        Assert.Empty(Invitations);

        Bar.SceneObject.Active = true;
        Push(push, Json(data));
        var invitation = Assert.Single(Invitations);
        Assert.Equal(("7", type), (invitation.PKId, invitation.MsgType));
        Assert.Equal(type == PKMsgData.Tournament ? RpcClient.inst.MainServerTime + 15 : 99, invitation.EndTime, 1.0);
        Assert.StartsWith("Bo ", invitation.Info);
        Pilot.WaitFor($"\"{invitation.Info}\"");
        Assert.True(RedPointManager.Inst.GetRedPointByType(RedPointinfoType.MsgCount)!.IsInShow);
    }

    [Fact]
    public void Answering_an_invitation_clears_their_badge()
    {
        EnterLobby();
        // The name holds an opening tag; it must appear letter for letter and not be taken as
        // markup.
        Push("BROADCAST_MAKE_FRIEND", Json("{'friendId': 7, 'otherNickName': '<b>Bo', 'endTime': 99}"));
        Press(KeyCode.T);
        AssertShown("<b>Bo wants to be your friend.");

        Answer("main.logic_friend.on_handleFriend", "ok");
        Click("MsgBoxItem/Accept");
        Assert.Equal("accept", Received("main.logic_friend.on_handleFriend").Single().Text("handle"));
        Press(KeyCode.Escape);
        // The badge is read after the box has been closed, and opening the box once more shows
        // that the answered invitation is gone from the list too.
        Assert.False(RedPointManager.Inst.GetRedPointByType(RedPointinfoType.MsgCount)!.IsInShow);
        Click("Bar/Messages");
        AssertShown(LangDicGameTipMsg.noneMsgTip.value);
    }

    [Fact]
    public void Leaving_as_a_page_comes_to_rest_keeps_the_way_back()
    {
        Build(Scenes.MallScene);
        EnterLobby();
        Lobby.ClickLast();
        // This wait brings the page's movement to its end at about the moment the shop is opened.
        // What the lobby does when a page comes to rest must not hide the shop's return button.
        World.RunSeconds(0.6);
        Press(KeyCode.S);
        Assert.True(Bar.IsReturnShown);
    }

    [Fact]
    public void A_dialog_that_opens_as_the_screen_changes_stays_in_front()
    {
        Build(Scenes.MallScene);
        EnterLobby();
        // The dialog opens just before the new screen does. If that screen were laid over it, the
        // click on its close button could not get through.
        Bar.OnClickSetting();
        Go(Scenes.MallScene);
        Pilot.Click("SettingBox/Content/Close");
    }

    [Fact]
    public void A_friend_may_ask_again_once_the_first_invitation_has_run_out()
    {
        EnterLobby();
        Invite(endsIn: 5);
        // The same friend asks again while the first invitation still runs, so this one is dropped
        // and the end time stays at that of the first, at most 5 seconds ahead.
        Invite(endsIn: 20);
        Assert.True(Assert.Single(Invitations).EndTime <= RpcClient.inst.MainServerTime + 5);

        // Seven seconds outlast the first invitation's five, so the next one is accepted with its
        // own end time.
        World.RunSeconds(7);
        Invite(endsIn: 30);
        Assert.True(Assert.Single(Invitations).EndTime > RpcClient.inst.MainServerTime + 20);

        // The end time is worked out at the moment of the push, so `endsIn` counts from then and
        // not from the start of the test.
        void Invite(int endsIn) => Push("BROADCAST_INVITE_2V1_MATE", new MessageMap
        {
            ["friendId"] = 8, ["otherNickName"] = "Bob", ["endTime"] = RpcClient.inst.MainServerTime + endsIn,
        });
    }

    [Fact]
    public void A_player_may_ask_for_friendship_and_for_company_at_once()
    {
        EnterLobby();
        // Both pushes come from friend 7, so an invitation counts as a repeat only if its type
        // matches too.
        foreach (string push in new[] { "BROADCAST_MAKE_FRIEND", "BROADCAST_INVITE_2V1_MATE" })
            Push(push, Json("{'friendId': 7, 'otherNickName': 'Bo', 'endTime': 9999999999}"));
        Assert.Equal([PKMsgData.Friend, PKMsgData.Mate], Invitations.Select(invitation => invitation.MsgType));

        // The tip on screen belongs to the later push, so declining removes the `Mate` invitation
        // and leaves the other.
        Click("MsgTip/Decline");
        Assert.Equal(PKMsgData.Friend, Assert.Single(Invitations).MsgType);
    }

    [Fact]
    public void A_refusal_only_marks_the_challenge_and_a_broken_push_adds_nothing()
    {
        EnterLobby();
        MsgBoxDataManager.GetInstance().AddData(new PKMsgData("Sent", "7", 0, PKMsgData.Duel, true));
        // This push has `isRefuse` as false, yet the entry already in the list must end up with
        // `IsRefuse` true, and no second entry may appear.
        Push("BROADCAST_PLAYER_PK", Json("{'pkId': 7, 'isRefuse': false}"));
        // Name and end time are missing, so this push must be logged and add neither an entry nor
        // a tip.
        Push("BROADCAST_MAKE_FRIEND", Json("{'friendId': 8}"));

        AssertLogged("BROADCAST_MAKE_FRIEND");
        Assert.True(Assert.Single(Invitations).IsRefuse);
        Assert.False(Pilot.Sees("MsgTip"));
    }
}
