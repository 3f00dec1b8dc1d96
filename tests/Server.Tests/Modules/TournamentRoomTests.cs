using static Arvenhold.Protocol.KGChatMsgType;

namespace Arvenhold.Server.Tests;

/// <summary>Ann and Bo have signed up, and Cy has not. Each meets a robot, until they are made to meet each other.</summary>
public sealed class TournamentRoomTests : ServerTest
{
    private const string Routes = "main.logic_knockoutGame.";

    private readonly TestClient _ann, _bo, _cy;

    public TournamentRoomTests()
    {
        _ann = Person("ann");
        _bo = Person("bo");
        _cy = Person("cy");
        Pass(1);
        Command("join ann");
        Command("join bo");
        Command("equip cy");

        TestClient Person(string name)
        {
            Server.Run(() => Server.Get<Players>().Create(name, name, name, faceId: 1));
            return LogIn(name);
        }
    }

    private TournamentSeason Season => Server.Run(() => Server.Get<TournamentSeasons>().Current);

    private long Now => Time.Now.ToUnixTimeSeconds();

    [Fact]
    public void A_robot_gets_ready_picks_in_turn_and_is_fought_until_one_has_two_wins()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        var room = RoomOf(_ann);
        Assert.Equal(Now + 30, In(_ann, room, "on_getOneRoomData").Long("open_time"));
        In(_ann, room, "on_enterRoom");
        Pass(2);
        Assert.Equal([room.Main, "1"], Last(_ann, ClickReady));
        Assert.Empty(Heard(_ann, WaitingBattle));
        In(_ann, room, "on_readyStartBanSelect", ("status", 1));

        foreach (var (number, wins) in new[] { (1, true), (2, false), (3, true) })
        {
            Pass(1);
            Assert.Equal($"{number}", Last(_ann, WaitingBattle)[0]);
            bool isFirst = number == 2;
            if (!isFirst)
            {
                Assert.Contains("not your turn", Refused(_ann, room, "on_selectedCorp", ("selectCorpId", 3)));
                Pass(4);
                Assert.Equal([room.Main, $"{Now}"], Last(_ann, ComfirmCorp)[..2]);
            }
            In(_ann, room, "on_selectedCorp", ("selectCorpId", number));
            In(_ann, room, "on_comfirmSelectedCorp", ("step", isFirst ? 1 : 2));
            Pass(12);

            var seats = Server.Get<Battles>().Find("ann")!.Value.Room.Plan.Seats;
            Assert.Equal([$"{number}", Last(_ann, SelectedCorp)[0]], seats.Select(seat => $"{seat.Deck.Id}"));
            In(_ann, room, "on_exitRoomChannel");
            Fight(_ann, wins);
            In(_ann, room, "on_enterRoom");
        }

        var record = In(_ann, room, "on_getOneRoomData");
        Assert.Equal([1, 2], record["battleInfoArr"].Items.Select(seat => seat.Int("winCount")));
        Assert.Equal(PidOf(_ann), In(_ann, room, "on_enterRoom").Text("winPid"));
        Assert.Equal(3, record["battleId"].Items.Count(id =>
            _cy.Call("main.logic_battle_report.on_get_by_battleId", new() { ["battleId"] = id.Value }).Int("mode") == 14));
    }

    [Fact]
    public void Whoever_sits_in_a_room_or_watches_there_cannot_be_called_to_a_duel_or_the_hall()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        var room = RoomOf(_ann);
        _cy.Call(HallRoomModule.Name + ".on_createLegendHallRoom", new() { ["battleId"] = "40001" });

        foreach (var (guest, pid) in new[] { (_ann, PidOf(_ann)), (_bo, PidOf(_bo)) })
        {
            In(guest, room, "on_enterRoom");
            Assert.Equal("ERROR_PLAYER_FIGHTING", Challenge(pid).AsText());
            Assert.Equal("-3", Invite(pid).Text("stage"));

            In(guest, room, "on_exitRoomChannel");
            Assert.True(Challenge(pid).Has("pkId"));
            Assert.Equal("", Invite(pid).Text("stage"));
        }

        Node Challenge(string pid) => _cy.Call("main.logic_player_pk.on_sendPKInvitation", new() { ["otherPid"] = pid });

        Node Invite(string pid) => _cy.Call(HallRoomModule.Name + ".on_Invite2V1Mate", new() { ["friendId"] = pid });
    }

    [Fact]
    public void A_match_against_a_robot_waits_through_days_and_a_restart_in_mid_battle()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        var room = RoomOf(_ann);
        Leap(3 * 86400);
        In(_ann, room, "on_enterRoom");
        Pass(40);
        Assert.NotNull(Server.Get<Battles>().Find("ann"));
        Restart();
        Leap(86400);

        var record = _ann.Call(Routes + "on_selfBattleRooms").Items.Single();
        Assert.Equal((0, Now + 30), (record.Int("isEnd"), record.Long("open_time")));
        Assert.Equal($"{room.Id}", _ann.Call("main.logic_main_scene.on_mainSceneCheck", new() { ["isShowNotice"] = false })
            .Text("hadKG"));
    }

    [Fact]
    public void A_seat_whose_first_deck_was_emptied_shows_the_one_that_fights_in_its_place()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        _ann.Call(Routes + "on_removeCardInCorp", new() { ["corpsId"] = "1" });
        var own = In(_ann, RoomOf(_ann), "on_enterRoom")["corpsRst"].Items.First(deck => deck.Text("playerId") == PidOf(_ann));
        Pass(40);
        Assert.Equal(("2", 2), (own.Text("corpsId"), Server.Get<Battles>().Find("ann")!.Value.Room.Plan.Seats[0].Deck.Id));
    }

    [Fact]
    public void A_battle_that_the_client_could_not_build_is_picked_for_again()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        In(_ann, RoomOf(_ann), "on_enterRoom");
        Pass(40);
        _ann.Call("battle.logic_before_battle.on_beginError");
        Pass(1);
        Assert.Equal(["1", "1"], Heard(_ann, WaitingBattle).Select(message => $"{message.Items[0].Value}"));
    }

    [Fact]
    public void A_battle_that_a_full_disk_did_not_take_is_picked_for_again()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        var room = RoomOf(_ann);
        In(_ann, room, "on_enterRoom");
        PassUntilBattleIsDue(room);
        CallOnFullDisk(_ann, Routes + "on_readyBattle", Server.Get<TournamentRoomModule>().WantBattle, Request(room, []));
        Pass(1);
        Assert.Equal(2, Heard(_ann, WaitingBattle).Count);

        Pass(40);
        Fight(_ann, wins: true);
        Assert.Equal(1, RoomOf(_ann).WinsOf(PidOf(_ann)));
    }

    [Fact]
    public void A_battle_does_not_begin_on_top_of_another_that_a_player_has_just_gone_into()
    {
        var room = Meeting();
        Array.ForEach([_ann, _bo], client => In(client, room, "on_enterRoom"));
        PassUntilBattleIsDue(room);
        _bo.Call("main.logic_match.on_beginMatch", new() { ["mode"] = 1, ["stageBattleId"] = "1" });
        Pass(7);
        Assert.Null(Server.Get<Battles>().Find("ann"));
        Assert.Equal(2, Heard(_ann, WaitingBattle).Count);

        Fight(_bo, wins: true);
        Assert.Equal(0, RoomOf(_bo).WinsOf(PidOf(_bo)));
        Pass(60);
        Assert.Equal(BattleMode.KnockoutGame, Server.Get<Battles>().Find("bo")!.Value.Room.Plan.Mode);
    }

    [Fact]
    public void An_empty_room_is_forfeited_only_when_it_has_long_kept_another_person_waiting()
    {
        AdvanceTo(SeasonStage.Fight_N1);
        var (anns, bos) = (RoomOf(_ann), RoomOf(_bo));
        Server.Run(() => Server.Get<Bracket>().GiveUp(anns.Id, anns.OpponentOf(PidOf(_ann))));
        Leap(30);
        Leap(570);
        Assert.False(RoomOf(_bo).IsDecided);
        Leap(30);
        Assert.Equal((bos.OpponentOf(PidOf(_bo)), true), (RoomOf(_bo).Winner, RoomOf(_bo).IsForfeited));
    }

    [Fact]
    public void A_waiting_robot_calls_the_player_until_the_doors_may_close_but_not_out_of_another_battle()
    {
        _bo.Call("main.logic_match.on_beginMatch", new() { ["mode"] = 1, ["stageBattleId"] = "1" });
        Pass(5);
        AdvanceTo(SeasonStage.Fight_N1);
        Assert.Equal($"{RoomOf(_ann).Id}", Calls(_ann).Single().Text("roomId"));
        Assert.Empty(Calls(_bo));

        Fight(_bo, wins: true);
        Pass(30);
        Assert.Equal([1, 1], [Calls(_ann).Count, Calls(_bo).Count]);

        long end = Calls(_bo)[0].Long("endTime");
        Assert.InRange(end - Now, 570, 600);
        Leap((int)(end - Now));
        Assert.Single(Calls(_bo));
        Leap(60);
        Assert.Equal((2, false), (Calls(_bo).Count, RoomOf(_bo).IsDecided));
    }

    [Fact]
    public void Who_does_not_follow_an_invitation_within_the_wait_has_forfeited()
    {
        var room = Meeting();
        In(_ann, room, "on_enterRoom");
        Pass(1);
        Assert.Equal([$"{Now + 90}"], Last(_ann, WaitingOther));
        Assert.Null(In(_ann, room, "on_InviteOther", ("invitorNickName", "The King")).Value);
        Assert.Equal(("ann", Now + 90), (Calls(_bo)[^1].Text("invitorNickName"), Calls(_bo)[^1].Long("endTime")));
        Pass(90);
        Assert.Equal("ok", In(_bo, room, "on_checkBeforeEnterRoom").Value);
        Pass(1);

        Assert.Equal([PidOf(_ann)], Last(_ann, CheckWin));
        Assert.Equal("over", In(_bo, room, "on_checkBeforeEnterRoom").Value);
        Assert.Equal([0, 1], In(_bo, room, "on_getOneRoomData")["battleInfoArr"].Items.Select(seat => seat.Int("giveUp")));
    }

    [Fact]
    public void Who_was_away_as_a_battle_ended_is_told_of_the_next_and_called_until_the_wait_is_over()
    {
        var room = Meeting();
        string first = Reminder();
        Array.ForEach([_ann, _bo], client => In(client, room, "on_enterRoom"));
        Pass(50);
        Array.ForEach([_ann, _bo], client => In(client, room, "on_exitRoomChannel"));
        foreach (string step in new[] { "on_confirmEnter", "on_confirmOk" })
            Array.ForEach([_ann, _bo], client => client.Call("battle.logic_before_battle." + step));
        _bo.HangUp();
        Assert.Empty(Reminder());
        Server.Run(() => Server.Get<Battles>().Complete(Server.Get<Battles>().Find("ann")!.Value.Room, BattleTeam.One, 0));
        Assert.StartsWith($"{room.Id}", Reminder());
        Assert.NotEqual(first, Reminder());

        In(_ann, room, "on_enterRoom");
        _bo.Pushes.Clear();
        List<int> calls = [];
        for (int second = 0; second <= 100 && !RoomOf(_bo).IsDecided; second++)
        {
            Pass(1);
            if (Calls(_bo).Count > calls.Count)
                calls.Add(second);
        }
        Assert.Equal([0, 30, 60, 90], calls);
        Assert.Equal(PidOf(_ann), RoomOf(_bo).Winner);

        string Reminder() =>
            _bo.Call("main.logic_main_scene.on_mainSceneCheck", new() { ["isShowNotice"] = false }).Text("hadKG");
    }

    [Fact]
    public void A_pick_stands_against_leaving_a_late_change_and_a_spectator()
    {
        var room = Meeting();
        Array.ForEach([_ann, _bo, _cy], client => In(client, room, "on_enterRoom"));
        Pass(1);
        In(_ann, room, "on_selectedCorp", ("selectCorpId", 2));
        In(_ann, room, "on_comfirmSelectedCorp", ("step", 1));
        In(_bo, room, "on_selectedCorp", ("selectCorpId", 3));
        In(_bo, room, "on_sendMsg", ("msg", "Good luck"));
        Assert.Equal([PidOf(_bo), "Good luck"], Last(_ann, Text));
        Assert.Empty(Heard(_cy, Text));
        Assert.Equal(["3", PidOf(_bo)], Last(_cy, SelectedCorp));
        Assert.Equal(3, _cy.Call("main.logic_corps.on_getPlayerSelectedCorps",
            new() { ["pid"] = PidOf(_bo) })["corpsList"].Int("corpsId"));

        In(_ann, room, "on_leaveRoom");
        Assert.Equal("2", In(_ann, room, "on_enterRoom")["corpsRst"].Items[0].Text("corpsId"));
        Assert.Contains("not your turn", Refused(_ann, room, "on_selectedCorp", ("selectCorpId", 1)));
        Assert.Contains("no longer in", Refused(_cy, room, "on_selectedCorp", ("selectCorpId", 1)));
        Assert.Null(In(_cy, room, "on_enterLiveBattle").Value);
        Pass(24);
        Array.ForEach([_ann, _bo], client => In(client, room, "on_readyBattle", ("corpsId", 1)));

        Assert.Equal([2, 3], Server.Get<Battles>().Find("ann")!.Value.Room.Plan.Seats.Select(seat => seat.Deck.Id));
        Assert.Single(Heard(_cy, LiveBegin));
        Assert.Equal("BATTLE_NOT_READY", Refused(_cy, room, "on_enterLiveBattle"));
    }

    [Fact]
    public void Bets_are_taken_once_a_group_during_the_wait_and_all_stakes_are_paid_out_again()
    {
        AdvanceTo(SeasonStage.Wait_N1);
        var groups = Rooms().GroupBy(room => room.Group).Select(group => group.ToList()).ToList();
        var own = groups.Single(group => group.Contains(RoomOf(_ann)));
        int gold = Gold();
        Assert.Contains("never your own", _ann.Refused(Routes + "on_guessOneGroup", Bet(own)));
        Assert.Contains("one of each", _cy.Refused(Routes + "on_guessOneGroup", new(Bet(own)) { ["pidTwo"] = own[0].Friend }));
        Assert.Contains("one of each", _cy.Refused(Routes + "on_guessOneGroup", new(Bet(own)) { ["pidTwo"] = "-" }));
        groups.ForEach(group => _cy.Call(Routes + "on_guessOneGroup", Bet(group)));
        Assert.Contains("once", _cy.Refused(Routes + "on_guessOneGroup", Bet(own)));
        Assert.Equal((gold - 8 * 100, 8 * 10 * 20), (Gold(), _cy.Call(Routes + "on_getGuessData").Int("pool")));

        AdvanceTo(SeasonStage.Fight_N1);
        Assert.Contains("closed", _ann.Refused(Routes + "on_guessOneGroup", Bet(groups.First(group => group != own))));
        Restart();
        AdvanceTo(SeasonStage.SeasonWaiting);

        var (all, winners) = (Server.Run(() => Server.Get<Bets>().Of(Season.Id)), Rooms().Take(16).Select(room => room.Winner));
        var cys = all.FindAll(bet => bet.Pid == PidOf(_cy));
        Assert.Equal(all.Sum(bet => bet.Stake), all.Sum(bet => bet.Winnings + bet.Prize));
        Assert.All(cys, bet => Assert.Equal(bet.Picks.All(winners.Contains), bet.Winnings >= bet.Stake));
        Assert.Equal(5, _cy.Call(Routes + "on_getGuessData")["shotCodes"].Items.Count);
        Assert.Equal(cys.Sum(bet => bet.Winnings + bet.Prize),
            Server.Run(() => Server.Get<Database>().Scalar<int>($"SELECT TOTAL(gold) FROM mails WHERE pid = {PidOf(_cy)}")));

        int Gold() => Server.Run(() => Server.Get<Wallet>().Total(PidOf(_cy), ResType.Gold));

        static MessageMap Bet(List<Pairing> group) =>
            new() { ["stageId"] = 1, ["group"] = group[0].Group, ["pidOne"] = group[0].Main, ["pidTwo"] = group[1].Main };
    }

    [Fact]
    public void Only_the_champion_writes_in_the_book_and_only_once()
    {
        AdvanceTo(SeasonStage.SeasonWaiting);
        var (champion, other) = Rooms()[^1].Winner == PidOf(_ann) ? (_ann, _bo) : (_bo, _ann);
        Assert.NotEmpty(other.Refused(Routes + "on_editChampionWord", Word("Mine")));
        Assert.NotEmpty(champion.Refused(Routes + "on_editChampionWord", Word(new string('a', 21))));
        champion.Call(Routes + "on_editChampionWord", Word("At last"));
        Assert.NotEmpty(champion.Refused(Routes + "on_editChampionWord", Word("Again")));

        var book = _cy.Call(Routes + "on_getChampionList").Items;
        Assert.Equal([1, 2, 3, 4, 5, 6], book.Select(page => page.Int("seasonId")));
        Assert.Equal("At last", book[^1].Text("signature"));
        Assert.All(book, page => Assert.Equal(3, _cy.Call(Routes + "on_getPlayerCorpsInfo",
            new() { ["playerId"] = page.Text("playerId"), ["seasonId"] = page.Int("seasonId") })["raceData"].Entries.Count()));

        static MessageMap Word(string word) => new() { ["seasonId"] = "6", ["word"] = word };
    }

    private static MessageMap Request(Pairing room, (string Key, object Value)[] more) =>
        new(more.Select(entry => KeyValuePair.Create(entry.Key, (object?)entry.Value))) { ["roomId"] = $"{room.Id}" };

    private static Node In(TestClient client, Pairing room, string route, params (string, object)[] more) =>
        client.Call(Routes + route, Request(room, more));

    private static string Refused(TestClient client, Pairing room, string route, params (string, object)[] more) =>
        client.Refused(Routes + route, Request(room, more));

    private static List<Node> Heard(TestClient client, KGChatMsgType type) =>
        client.Pushes.FindAll(push => push.Name == "KG_ROOM_CHAT_MSG" && push.Data.Int("type") == (int)type)
            .ConvertAll(push => push.Data["msg"]);

    private static List<Node> Calls(TestClient client) =>
        client.Pushes.FindAll(push => push.Name == "BROADCAST_KG_INVITE").ConvertAll(push => push.Data);

    private static string[] Last(TestClient client, KGChatMsgType type) =>
        [.. Heard(client, type)[^1].Items.Select(item => $"{item.Value}")];

    private void Fight(TestClient client, bool wins)
    {
        client.Call("battle.logic_before_battle.on_confirmEnter");
        client.Call("battle.logic_before_battle.on_confirmOk");
        EndBattle(client, $"1,{(wins ? 1 : 0)}*10");
    }

    /// <summary>From the first picking on, until the clients may ask for the battle.</summary>
    private void PassUntilBattleIsDue(Pairing room)
    {
        do
            Pass(1);
        while (Server.Get<Bouts>().Find(room.Id)!.Turns!.BattleBegins - Picking.Slack > Now);
    }

    private void Command(string line) => Server.Get<ServerConsole>().Execute($"tournament {line}");

    private string PidOf(TestClient client) => Server.Run(() => Server.Get<Players>().FindByName(client.Uid)!.Id);

    private List<Pairing> Rooms() => Server.Run(() => Server.Get<Pairings>().Of(Season.Id));

    private Pairing RoomOf(TestClient client) => Rooms().Last(room => room.Seats(PidOf(client)));

    private void AdvanceTo(SeasonStage stage)
    {
        while (Season.Stage != stage)
            Command("next");
    }

    /// <summary>
    /// People beat robots when a stage is ended for them, so the two meet sooner or later. Ann is the main player.
    /// </summary>
    private Pairing Meeting()
    {
        while (!Season.Stage.IsFight() || !RoomOf(_ann).Seats(PidOf(_bo)))
            Command("next");
        return RoomOf(_ann);
    }

    private void Leap(int seconds)
    {
        Time.Now += TimeSpan.FromSeconds(seconds);
        Server.RunDue();
    }
}
