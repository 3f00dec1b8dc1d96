/*
 * Takes a room for two from its opening to its start, with Ann at the client's buttons and the
 * other seat filled, readied and emptied through the server's HallRooms. Create opens a room by
 * way of the briefing, and OnServer makes a change and lets the client catch up before the test
 * goes on. The tests compare two views: Seats is what the client shows, _hall.Room what the server
 * holds. Answers are replaced or delayed only where the server would not give the wanted case by
 * itself.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The hall's screens against the real server. The other member is Bo, who is moved on the server.</summary>
public sealed class HallRoomTests : PlayerTest
{
    private const string Routes = LegendHall2V1RoomCtrl.Routes, Begin = "main.logic_match.on_beginStage2V1Mode";

    private readonly DemoHall _hall;
    private readonly string _bo;

    public HallRoomTests()
    {
        Cookie.InitCookiesPrivate("ann");
        _bo = Server.Run(() => Server.Get<LocalServer.Players>().Create("bo", "7", "Bo", faceId: 2).Id);
        (_hall = new DemoHall(Server, Pilot)).Open();
    }

    private static LegendHall2V1RoomCtrl? Room => OnScreen<LegendHall2V1RoomCtrl>();

    /// <summary>
    /// The nicknames in the order of the seats, with null for an empty one. The room has to be on
    /// the screen when this is read.
    /// </summary>
    private static IEnumerable<string?> Seats =>
        Room!.SceneObject.GetAllInChildren<LegendHall2V1RoomPlayerCtrl>()
            .Select(seat => seat.GetCurrentPlayerData().PlayerData?.NickName);

    [Fact]
    public void Without_a_free_battle_or_the_gold_a_legend_only_names_its_price()
    {
        Answer("main.logic_legendHall.on_getLegendHallInfo", Json(
            "{'legendInfos': [{'id': '1', 'battleId': '40001', 'name': 'Dear', "
            + "'icon': 'legend_vesper', 'costCoin': 9000, 'isUnlocked': true}]}"));
        // Runs the scene's entry again, so that the list is fetched anew with the answer set
        // above.
        OnScreen<LegendHallSceneCtrl>()!.OnSceneForwarded();

        Pilot.Click("\"Dear\"");

        Pilot.WaitFor("\"This battle costs 9000 gold.\"");
        Assert.Null(OnScreen<StageBattleInfoSceneCtrl>());
    }

    [Fact]
    public void A_player_without_gold_still_has_the_free_battles()
    {
        // The gold is spent on the server, so the client's own data has to be refreshed before it
        // knows.
        Server.Run(() => Server.Get<Rewards>().Spend(Me.PlayerID, new Reward(ResType.Gold, Me.UserGoldCoin)));
        Me.UpdatePlayerData();
        Create();
        Pilot.Expect("LegendHallRoom/Start");
    }

    [Fact]
    public void The_room_of_a_locked_legend_closes_with_the_reason()
    {
        // The briefing of the locked legend still opens; the refusal comes only when the room is
        // to be created.
        _hall.Brief(DemoHall.Cinder);
        Pilot.Click("StartBattleBtn");

        Pilot.WaitFor("AlertBoxMini");
        Pilot.WaitUntilGone("LegendHallRoom");
    }

    [Fact]
    public void The_start_needs_a_ready_friend_and_a_handing_over_keeps_the_seat_ready()
    {
        Create();
        // The first start fails for want of a friend, the second because the friend is not ready;
        // neither may send a request.
        Pilot.Click("LegendHallRoom/Start");
        OnServer(rooms => rooms.Join(rooms.Of(Me.PlayerID)!, _bo));
        Pilot.Click("LegendHallRoom/Start");
        Assert.Empty(Received(Begin));

        OnServer(rooms => rooms.SetReady(rooms.Of(_bo)!, true));
        // Bo becomes the owner and Ann takes over the ready state, while both keep their seats.
        // Her start button now reads "Not Ready", so the next click on it takes the readiness back
        // instead of starting.
        Pilot.Click("Access/HandOver");
        Pilot.WaitFor("\"Not Ready\"");
        Assert.Equal(["Ann", "Bo"], Seats);

        Pilot.Click("LegendHallRoom/Start");
        Pilot.WaitUntilGone("RoomPlayer/Ready");
        Assert.False(_hall.Room!.IsFriendReady);

        // With the new owner gone Ann owns the room again, which shows in the password button
        // being back.
        OnServer(rooms => rooms.Leave(_bo));
        Assert.Equal(["Ann", null], Seats);
        Pilot.Expect("Password/InputPasswordBtn");
    }

    [Fact]
    public void A_password_is_one_to_six_digits_and_comes_back_with_its_switch_also_in_the_dialog()
    {
        Create();
        FlipSwitch();
        TypePassword("12a");
        Pilot.WaitFor("\"A room password is 1 to 6 digits.\"");
        TypePassword("4711");
        Assert.Equal("4711", _hall.Room!.Password);
        Pilot.WaitUntilGone("\"A room password is 1 to 6 digits.\"");
        // An empty text is refused like a wrong one while the switch is on, and the server keeps
        // the old password.
        TypePassword("");
        Pilot.WaitFor("\"A room password is 1 to 6 digits.\"");
        Assert.Equal("4711", _hall.Room!.Password);
        // Switching off clears the password on the server, but the client remembers it and sends
        // it again when switched on.
        FlipSwitch();
        Assert.Equal("", _hall.Room.Password);
        FlipSwitch();
        Assert.Equal("4711", _hall.Room.Password);

        // The room is gone from the server, so the 4711 of the next one comes from what was
        // remembered and not from the old room.
        Pilot.Click("LegendHallRoom/Back");
        Settle();
        Assert.Null(_hall.Room);
        Pilot.Click("StartBattleBtn");
        Pilot.WaitFor("RoomPlayer");
        Assert.Equal("4711", _hall.Room!.Password);

        void FlipSwitch()
        {
            Pilot.Click("LegendHallRoom/Password/InputPasswordBtn/Switch");
            Settle();
        }

        void TypePassword(string text)
        {
            var field = Room!.SceneObject.GetInChildren<LegendHallInputPasswordBtnCtrl>()!.InputPassword;
            // Emptied first so that the typed text is the whole password; Return then submits it.
            field.Value = "";
            field.Focus();
            Pilot.Type(text);
            Pilot.Press(KeyCode.Return);
            Settle();
        }
    }

    [Fact]
    public void A_locked_room_of_the_list_asks_for_its_password_and_whoever_is_cleared_out_is_back_at_the_list()
    {
        OnServer(rooms => rooms.Open(Server.Get<Legends>().Find(DemoHall.Vesper)!, _bo, "42"));
        _hall.Brief(DemoHall.Vesper);
        Pilot.Click("Rooms/Join");
        // A wrong password leaves the player at the list, so the same room can be tried again.
        JoinWith("41");
        Pilot.WaitFor("\"Wrong password.\"");
        JoinWith("42");
        Pilot.WaitFor("RoomPlayer");
        Assert.Equal(["Bo", "Ann"], Seats);

        OnServer(rooms => rooms.ClearOut(rooms.Of(_bo)!));
        Pilot.WaitUntilGone("LegendHallRoom");
        Pilot.Expect("LegendHallRoomList");

        void JoinWith(string password)
        {
            Pilot.WaitFor("LegendHallRoomItem");
            Pilot.Click(Panel.GetInChildren<LegendHall2V1RoomListItemCtrl>()!.Btn.SceneObject);
            // The click opens the password box, which needs a moment before it takes the typing.
            Pilot.Wait(0.5);
            Pilot.Type(password);
            OnScreen<InputBoxCtrl>()!.ClickConfirmCallBack();
        }
    }

    [Fact]
    public void An_invitation_leads_into_the_room_and_one_that_has_lapsed_says_so()
    {
        OnServer(rooms => rooms.Open(Server.Get<Legends>().Find(DemoHall.Vesper)!, _bo, "42"));
        // The push looks valid, with 30 seconds left, but the server has no record of an
        // invitation and refuses. Once InvitedAt is set below, the same push leads in, and without
        // asking for the password 42.
        AcceptInvitation();
        Pilot.WaitFor("\"That room is gone.\"");

        OnServer(rooms => rooms.Of(_bo)!.InvitedAt[Me.PlayerID] = Server.Get<TimeProvider>().GetUtcNow());
        AcceptInvitation();
        Pilot.WaitFor("RoomPlayer");
        Assert.Equal("Mother Vesper", Room!.StageName.Value);

        void AcceptInvitation()
        {
            Push("BROADCAST_INVITE_2V1_MATE",
                new MessageMap { ["friendId"] = _bo, ["otherNickName"] = "Bo",
                    ["endTime"] = RpcClient.inst.MainServerTime + 30 });
            Pilot.Click("\"Accept\"");
        }
    }

    [Fact]
    public void Pushes_that_come_before_the_record_do_no_harm_and_leaving_that_early_frees_the_seat()
    {
        // The room's record is held for three seconds, so the pushes meet a screen that has no
        // room data yet.
        Delay(Routes + "on_createLegendHallRoom", 3);
        _hall.Brief(DemoHall.Vesper);
        Pilot.Click("StartBattleBtn");
        foreach (string push in (string[])["FRIEND_ENTER", "FRIEND_LEAVE", "SET_OWNER", "FRIEND_READY", "UPDATE_PASSWORD",
            "CHAT_MSG_2V1"])
            Push(push, "true");

        Pilot.Click("LegendHallRoom/Back");
        // Runs past the delayed answer, because a room created late must not stay behind with Ann
        // in it.
        World.RunSeconds(4);
        Assert.Null(_hall.Room);
    }

    [Fact]
    public void The_chat_keeps_twenty_lines_and_shows_them_once_when_it_is_opened_again()
    {
        Create();
        OnServer(rooms => rooms.Join(rooms.Of(Me.PlayerID)!, _bo));
        Pilot.Click("LegendHallRoom/Chat");
        for (int i = 1; i <= 22; i++)
            Push("CHAT_MSG_2V1", Json($"{{'type': 1, 'msg': ['{_bo}', '{i}']}}"));
        Pilot.Click("LegendHallRoomChatDialog/Box/Close");
        Pilot.Click("LegendHallRoom/Chat");

        var list = OnScreen<LegendHallRoomChatDialogCtrl>()!.ScrollList;
        // Indexes count from zero, so 19 is the twentieth line: of 22 messages the two oldest are
        // gone. The newest must stand there once, although the dialog was opened twice.
        Assert.Equal(19, list.GetCurrentShowItemIdxList()[^1]);
        Assert.Single(Pilot.Texts, "Bo:22");
    }

    [Fact]
    public void Calls_for_an_ally_pause_and_a_deck_chosen_alone_is_stored()
    {
        // The deck picked below belongs to the Demons, which have to be unlocked before it can be
        // chosen.
        TypeOnServer("unlock Ann Demons");
        Create();
        Pilot.Click("Decks/Current");
        Pilot.Click("\"Wildfire\"");
        Pilot.Click("FindAlly");
        Pilot.Click("Invite/InChat");
        Pilot.WaitFor("\"Invitation sent.\"");
        // The second click falls within the pause after the first call, so no second message is
        // sent.
        Pilot.Click("Invite/InChat");
        Assert.Single(Received("main.logic_chat.on_addChatInfo"));

        Answer(Routes + "on_Invite2V1Mate",
            new MessageMap { ["state"] = true, ["endTime"] = RpcClient.inst.MainServerTime + 30 });
        Pilot.Click("Invite/Tabs/Others");
        var row = Panel.GetInChildren<LegendHallInviteItemCtrl>()!;
        row.OnClickInvite();
        // Lets the answer with its end time arrive, since that is what holds back the second
        // invitation for 30 seconds.
        Settle();
        row.OnClickInvite();
        Assert.Single(Received(Routes + "on_Invite2V1Mate"));
        // Asked of the server, because the choice must be stored there and not just shown in the
        // room.
        Assert.Equal(CardRace.Demons, Server.Run(() => Server.Get<Commanders>().SelectedDeckOf(Me.PlayerID).Race));
    }

    /// <summary>
    /// Waits for the seats to appear before the server is asked for Ann's room, which must exist by
    /// then.
    /// </summary>
    private void Create()
    {
        _hall.Brief(DemoHall.Vesper);
        Pilot.Click("StartBattleBtn");
        Pilot.WaitFor("RoomPlayer");
        OnServer(rooms => rooms.KeepSeatForPeople(rooms.Of(Me.PlayerID)!));
    }

    /// <summary>
    /// Runs the change on the server, then lets the pushes it causes reach the client, so a test
    /// can assert right after.
    /// </summary>
    private void OnServer(Action<HallRooms> change)
    {
        Server.Run(() => change(Server.Get<HallRooms>()));
        Settle();
    }
}
