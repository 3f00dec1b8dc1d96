/*
 * Drives the tournament room and its rows against a server that is held in a wait, and checks what
 * the client shows and which requests it sends. The constructor moves the tournament there and
 * opens the awards page; a test then enters its own room or builds a row from its own record. Tell
 * pushes room messages by hand, while Answer, Refuse and Delay shape the replies to requests.
 * Times in messages are offsets from Now, so running the world forward is what ends turns. In a
 * room, Friend is the player's own side and Main the opponent's.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Protocol.KGChatMsgType;

namespace Arvenhold.Client.Tests;

/// <summary>The rooms and their rows. The tournament stays in its first wait, so the server says nothing by itself.</summary>
public sealed class RoomScreenTests : PlayerTest
{
    private const string Routes = KnockoutGameSceneCtrl.Routes;

    private readonly DemoRounds _rounds;

    public RoomScreenTests()
    {
        _rounds = new DemoRounds(Server, Pilot);
        _rounds.AdvanceTo(SeasonStage.Wait_N1);
        _rounds.Show(DemoRounds.Awards);
    }

    private static long Now => RpcClient.inst.MainServerTime;

    /// <summary>
    /// Filters the message box anew at each reading, so an assertion sees the invitations as they
    /// stand at that moment.
    /// </summary>
    private static IEnumerable<PKMsgData> Invitations =>
        MsgBoxDataManager.GetInstance().GetAllData().Where(invitation => invitation.MsgType == PKMsgData.Tournament);

    [Theory]
    [InlineData(1, "Main")]
    [InlineData(2, "Friend")]
    [InlineData(3, "Main")]
    public void The_turns_alternate_and_the_shown_deck_is_sent_unconfirmed(int battle, string first)
    {
        Answer(Routes + "on_selectedCorp", null);
        var room = EnterOwnRoom();
        // The three times end the first turn, the second turn and the countdown, which makes them
        // 6, 6 and 3 seconds long.
        Tell(WaitingBattle, battle, Now + 6, Now + 12, Now + 15);
        Assert.Equal(first, Turn(room));
        PickIfAllowed();
        Pilot.Until("the second turn", () => Turn(room) != first);
        PickIfAllowed();
        Pilot.Until("the countdown", () => room.BattleCountText.Value == "0");

        // The third row carries deck 3. Confirm is never pressed, so on_readyBattle shows that the
        // deck on display goes out when the time is up.
        Assert.Equal("3", Received(Routes + "on_selectedCorp").Single().Text("selectCorpId"));
        Assert.Equal("3", Received(Routes + "on_readyBattle").Single().Text("corpsId"));

        // Runs once in each turn, so the test need not know which one is the player's. In the
        // opponent's turn it only checks that the list is locked.
        void PickIfAllowed()
        {
            var list = room.Friend.Seat.Corp!.CorpList;
            Assert.Equal(Turn(room) == "Friend", list.CanClick);
            if (!list.CanClick)
                return;
            Pilot.Click(list.DropDownBtn.SceneObject);
            Pilot.Click(list.itemContainer.Children[2].SceneObject);
        }
    }

    [Fact]
    public void A_deck_that_the_server_refuses_gives_way_to_the_last_one_that_it_took()
    {
        var room = EnterOwnRoom();
        // In an even battle the player's own side begins, so both picks fall within its 60
        // seconds.
        Tell(WaitingBattle, 2, Now + 60, Now + 120, Now + 124);
        var seat = room.Friend.Seat.Corp!;
        // The row at index 1 holds deck 2 and is accepted; the one at index 2 is refused. The seat
        // must then return to deck 2, not to the deck it showed at first.
        Answer(Routes + "on_selectedCorp", null);
        Choose(1);
        Refuse(Routes + "on_selectedCorp", "Too few cards.");
        Choose(2);

        Pilot.WaitFor("\"Too few cards.\"");
        Assert.Equal("2", seat.GetCurrentCorpData().CorpId);

        void Choose(int row)
        {
            Pilot.Click(seat.CorpList.DropDownBtn.SceneObject);
            Pilot.Click(seat.CorpList.itemContainer.Children[row].SceneObject);
            // Lets the reply to this pick arrive before the test changes how the next one is
            // answered.
            World.RunSeconds(1);
        }
    }

    [Fact]
    public void A_confirmation_ends_the_running_turn_and_is_sent_once()
    {
        var room = EnterOwnRoom();
        Tell(WaitingBattle, 1, Now + 60, Now + 120, Now + 124);
        // The opponent's confirmation brings new times: its turn ends now instead of in 60
        // seconds, and the player's runs from here to Now + 60. The 1.1 seconds below carry the
        // clock past the new end.
        Tell(ComfirmCorp, room.Main.Pid, Now, Now + 60, Now + 64);
        World.RunSeconds(1.1);
        Assert.Equal(("Friend", "Deck confirmed"), (Turn(room), room.Main.Seat.Corp!.CorpStateText.Value));

        room.Friend.Seat.Corp!.ClickConfirmCorp();
        room.Friend.Seat.Corp.ClickConfirmCorp();
        // Two clicks, one request. The step is 2 because in battle 1 the player chooses second.
        Assert.Equal(2, Received(Routes + "on_comfirmSelectedCorp").Single().Int("step"));
    }

    [Fact]
    public void Messages_that_overtake_the_reply_are_applied_and_leaving_then_asks_first()
    {
        // The reply comes after 2 seconds and both messages are pushed before it. They must be
        // kept and still hold once the reply has filled the room, which the 2.5 seconds below
        // allow for.
        Delay(Routes + "on_enterRoom", 2);
        ZrSceneManager.inst.Forward(Scenes.KnockoutGameRoomScene, OwnRecord());
        var room = _rounds.Await<KGRoomCtrl>();
        Tell(SelectedCorp, "2", room.Main.Pid);
        Tell(WaitingBattle, 1, Now + 60, Now + 120, Now + 124);
        World.RunSeconds(2.5);
        Assert.Equal(("Main", "2"), (Turn(room), room.Main.Seat.Corp!.GetCurrentCorpData().CorpId));
        // With a battle under way the ready button only explains itself and sends nothing.
        Pilot.Click(room.ReadyBtn);
        Pilot.Expect($"\"{LangDicKnockoutGame.cantCancelReady.value}\"");
        Assert.Empty(Received(Routes + "on_readyStartBanSelect"));

        // Back alone must send nothing, since the player may still decline. Only after OK do the
        // leave and the exit from the channel go out, once each.
        Pilot.Click("KGRoom/Back");
        Assert.Empty(Received(Routes + "on_leaveRoom"));
        Pilot.Click("\"OK\"");
        _rounds.Await<KnockoutGameSceneCtrl>();
        World.RunSeconds(1);
        Assert.Single(Received(Routes + "on_leaveRoom"));
        Assert.Single(Received(Routes + "on_exitRoomChannel"));
    }

    [Fact]
    public void Alone_in_the_room_lines_stay_local_and_invitations_keep_their_distance()
    {
        var room = EnterOwnRoom();
        room.SendNormalMsg("Hail");
        Pilot.WaitFor("\"Ann:Hail\"");
        // Once the opponent is out, a line is shown without the speaker's name and is not sent, so
        // two lines make one request.
        Tell(FriendOut, room.Main.Pid);
        room.SendNormalMsg("Gone?");
        Pilot.Click("KGRoom/Chat");
        Pilot.WaitFor("\"Gone?\"");
        Assert.Single(Received(Routes + "on_sendMsg"));

        // A refused invitation does not start the waiting time, so the second click is sent as
        // well. That one succeeds, and the third, a second later, is held back: two requests for
        // three clicks.
        foreach (string? answer in new[] { "ERROR_PLAYER_OFFLINE", null, null })
        {
            Answer(Routes + "on_InviteOther", answer);
            room.Main.Seat.OnClickInvite();
            World.RunSeconds(1);
        }
        Assert.Equal(2, Received(Routes + "on_InviteOther").Count);
    }

    [Fact]
    public void A_seat_opens_its_deck_in_the_editor_and_takes_its_place_again_after_a_lost_connection()
    {
        var room = EnterOwnRoom();
        DropConnection();
        // The second on_enterRoom is the sign that the client took its seat again by itself after
        // the connection came back.
        Pilot.Until("the seat", () => Received(Routes + "on_enterRoom").Count == 2);
        Pilot.Click(room.Friend.Seat.Corp!.EditBtn);
        Pilot.Click("KGRecommendCardsDialog/Box/Close");
        Pilot.Click("KGTeamEditUI/Done");
        Pilot.WaitUntilGone("KGTeamEditUI");
        Assert.False(HeadBannerCtrl.GetInstance()!.SceneObject.Active);
    }

    [Fact]
    public void The_editor_gives_way_to_the_players_own_turn()
    {
        var room = EnterOwnRoom();
        Pilot.Click(room.Friend.Seat.Corp!.EditBtn);
        Pilot.Click("KGRecommendCardsDialog/Box/Close");
        // Battle 2 begins with the player's own turn, so this message alone has to close the
        // editor.
        Tell(WaitingBattle, 2, Now + 60, Now + 120, Now + 124);

        Pilot.WaitFor($"\"{LangDicKnockoutGame.yourTurnTip.value}\"");
        Assert.Null(OnScreen<KGTeamEditCtrl>());
        Assert.True(room.Friend.Seat.Corp.CorpList.CanClick);
    }

    [Fact]
    public void A_turn_that_began_while_a_card_of_the_opponent_was_read_is_taken_up()
    {
        Cookie.InitCookiesPrivate("ann");
        var room = EnterOwnRoom();
        Pilot.Click("Main/Seat/KGRoomPlayer/Deck/KGCorpInfo/Look");
        Pilot.Click("CorpDetail/Box/Cards/View/Content/cardIcon0");
        Pilot.WaitUntilGone("KGRoom");
        // Here the server itself starts the battle, while the room is hidden behind the card. The
        // 8 seconds let the turn begin unseen, so the room has to catch up when Escape brings it
        // back.
        _rounds.AdvanceTo(SeasonStage.Fight_N1);
        World.RunSeconds(8);
        Pilot.Press(KeyCode.Escape);

        Pilot.WaitFor("\"Choosing a deck\"");
        Assert.True(room.Friend.Seat.Corp!.CorpList.CanClick);
    }

    [Fact]
    public void An_accepted_invitation_leads_into_the_room()
    {
        Push("BROADCAST_KG_INVITE", new MessageMap { ["invitorNickName"] = "Bo", ["roomId"] = _rounds.OwnRoom.Id });
        Pilot.Click("MsgTip/Accept");
        _rounds.Await<KGRoomCtrl>();
    }

    [Fact]
    public void An_invitation_holds_for_as_long_as_the_server_says_and_goes_with_the_match()
    {
        var record = OwnRecord();
        Push("BROADCAST_KG_INVITE",
            new MessageMap { ["invitorNickName"] = "Bo", ["roomId"] = _rounds.OwnRoom.Id, ["endTime"] = Now + 300 });
        // The clock may move on between the push and this reading, hence the tolerance of one
        // second.
        Assert.Equal(Now + 300, Invitations.Single().EndTime, 1.0);

        // Moving on ends the match that the invitation was for. Entering with the record from
        // before makes the client meet the closed room, and the invitation has to go.
        _rounds.AdvanceTo(SeasonStage.Wait_N2);
        ZrSceneManager.inst.Forward(Scenes.KnockoutGameRoomScene, record);
        World.RunSeconds(3);
        Assert.DoesNotContain(Invitations, invitation => invitation.PKId == record.RoomId);
    }

    [Fact]
    public void A_room_that_is_over_says_who_won_and_closes()
    {
        // Taken before the stage moves on, so the client still believes in the room and learns of
        // its end only on entering.
        var record = OwnRecord();
        _rounds.AdvanceTo(SeasonStage.Wait_N2);
        ZrSceneManager.inst.Forward(Scenes.KnockoutGameRoomScene, record);
        _rounds.Await<KnockoutGameSceneCtrl>();
        World.RunSeconds(2);
        Pilot.Expect("\"The match is yours!\"");
    }

    /// <summary>
    /// The doors stand open from 300 seconds before OpenTime until 90 seconds after it: 302 is too
    /// early and -91 too late. A single win keeps them open beyond that.
    /// </summary>
    [Theory]
    [InlineData(302, 0, "The room is not open yet.")]
    [InlineData(300, 0, null)]
    [InlineData(-89, 0, null)]
    [InlineData(-91, 0, "The room has closed.")]
    [InlineData(-91, 1, null)]
    public void The_doors_open_five_minutes_before_and_close_unless_a_battle_was_won(int opensIn, int wins, string? tip)
    {
        var record = OwnRecord();
        // Only the client's copy is changed. The server's room still waits, so a row that lets the
        // player through does lead into it.
        record.OpenTime = (int)Now + opensIn;
        record.PlayerOne = record.PlayerOne with { WinCount = wins };
        RowOf(record).ClickKJoinIn();
        Pilot.WaitFor(tip == null ? "KGRoom" : $"\"{tip}\"");
    }

    [Fact]
    public void A_row_counts_to_the_opening_and_on_to_the_closing()
    {
        var record = OwnRecord();
        record.OpenTime = (int)Now + 302;
        var row = RowOf(record);
        // The doors open 300 seconds ahead of OpenTime, so 302 leaves 2 to count. Three seconds
        // later the row counts to 90 seconds after OpenTime: 302 + 90 - 3 = 389, which is about
        // 00:06:29.
        Assert.Equal(("Upcoming", "Opens in 00:00:02"), (row.RoomState.Value, row.CountTip.Value));
        World.RunSeconds(3);
        Assert.Equal("Live", row.RoomState.Value);
        Assert.StartsWith("Doors close in 00:06:", row.CountTip.Value);
    }

    [Fact]
    public void A_row_that_ended_without_a_win_has_two_who_gave_up_and_nothing_to_replay()
    {
        var record = OwnRecord();
        record.IsEnd = true;
        record.PlayerOne = record.PlayerOne with { GiveUp = -1 };
        record.PlayerTwo = record.PlayerTwo with { GiveUp = -1 };
        var row = RowOf(record);
        Assert.All(row.GiveUpTags, tag => Assert.True(tag.Active));
        Assert.False(row.JoinBtn.Active);
        row.ClickBattle(0);
        Pilot.Expect("\"There is no record of this game. Only those that a player has fought are kept.\"");
    }

    [Theory]
    [InlineData("BATTLE_FINISH:1", "That battle is over.")]
    [InlineData(null, "No battle is being fought.")]
    public void A_spectator_who_comes_too_late_for_a_battle_stays_in_the_room(string? refusal, string tip)
    {
        // A room in which the player has no seat is entered as a spectator.
        _rounds.Enter(_rounds.Rooms.First(room => !room.Seats(Me.PlayerID)));
        Pilot.WaitFor("\"Spectators: 1\"");
        // Must be in place before LiveBegin makes the client ask. Without a refusal the server
        // answers for itself, and in its wait no battle is being fought.
        if (refusal != null)
            Refuse(Routes + "on_enterLiveBattle", refusal);
        Tell(LiveBegin);
        Pilot.Click("\"OK\"");
        Pilot.WaitFor($"\"{tip}\"");
        Pilot.Expect("KGRoomForAudience/Live");
        // A score ends the live battle, so the way to it disappears.
        Tell(Score, 0);
        Assert.False(Pilot.Sees("KGRoomForAudience/Live"));
    }

    /// <summary>
    /// Single throws unless exactly one light is on, so each call also checks that the turn belongs
    /// to one side only.
    /// </summary>
    private static string Turn(KGRoomCtrl room) =>
        new[] { room.Main, room.Friend }.Single(side => side.Light.Active).SceneObject.Name;

    private static KGRoomItemCtrl RowOf(KGRoomData record)
    {
        var row = KGRoomItemCtrl.GetKGRoomItem(Panel);
        row.Init(record, isSelf: false);
        return row;
    }

    /// <summary>
    /// Asks the server each time. A test can therefore alter its record, or keep it while the
    /// tournament moves on.
    /// </summary>
    private KGRoomData OwnRecord() => KGRoomData.ListOf(Ask(Routes + "on_selfBattleRooms")).Single();

    private KGRoomCtrl EnterOwnRoom()
    {
        _rounds.Enter(_rounds.OwnRoom);
        return _rounds.Await<KGRoomCtrl>();
    }

    /// <summary>
    /// The values travel as one list, which is empty for a message such as LiveBegin.
    /// </summary>
    private void Tell(KGChatMsgType type, params List<object?> payload) =>
        Push("KG_ROOM_CHAT_MSG", new MessageMap { ["type"] = (int)type, ["msg"] = payload });
}
