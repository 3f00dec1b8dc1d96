namespace Arvenhold.Server.Tests;

public sealed class HallTests : ServerTest
{
    private const string Rooms = HallRoomModule.Name + ".", Begin = "main.logic_match.on_beginStage2V1Mode";
    private const string Vesper = "40001", Kiri = "40002", Cinder = "40004";

    private readonly TestClient _ann, _bo, _cy;
    private readonly Dictionary<TestClient, string> _ids = [];

    public HallTests()
    {
        _ann = Arrive("Ann");
        _bo = Arrive("Bo");
        _cy = Arrive("Cy");
    }

    [Fact]
    public void A_password_keeps_strangers_and_robots_out_and_is_not_listed()
    {
        string room = Create(_ann, password: "4711");
        Pass(120);

        var listed = _bo.Call(Rooms + "on_get2V1RoomListByBattleId", new() { ["battleId"] = Vesper })["roomInfoArr"].Items;
        Assert.Equal((room, "*"), (listed[0].Text("_id"), listed[0].Text("Password")));
        Assert.NotEqual(room, _cy.Call(Rooms + "on_fastJoinLegendHallRoom", new() { ["battleId"] = Vesper }).Text("_id"));
        Assert.Contains("closed", _bo.Refused(Rooms + "on_getLegendHallRoomPlayerInfo", new() { ["roomId"] = room }));
        Assert.Equal(["Wrong Password", "Success", "Player Enough"],
            [Join(_bo, room, "*"), Join(_bo, room, "4711"), Join(_cy, room, "4711")]);
        Assert.Equal(["FRIEND_ENTER"], Heard(_ann));
    }

    [Theory]
    [InlineData("on_friendClearOutRoom")]
    [InlineData("on_setTeammateAsMainPlayer")]
    [InlineData("on_updateRoomPassword")]
    public void Only_the_host_rules_the_room(string route)
    {
        string room = FullRoom();

        Assert.Contains("host", _bo.Refused(Rooms + route, new() { ["roomId"] = room, ["password"] = "1" }));
        Assert.Contains("closed", _cy.Refused(Rooms + route, new() { ["roomId"] = room, ["password"] = "1" }));
        Assert.Contains("host", _bo.Refused(Begin, new() { ["roomId"] = room }));
    }

    [Fact]
    public void What_a_member_says_reaches_the_other_under_the_senders_own_id()
    {
        FullRoom();
        _bo.Call(Rooms + "on_sendChatMsg", new()
        {
            ["type"] = 1, ["msg"] = "Hail", ["pid"] = _ids[_ann], ["anotherPlayer"] = new MessageMap { ["pid"] = _ids[_cy] },
        });

        Assert.Equal([_ids[_bo], "Hail"], _ann.Pushes[^1].Data["msg"].Items.Select(part => part.AsText()));
        Assert.Empty(_cy.Pushes.Concat(_bo.Pushes));
    }

    [Fact]
    public void Whoever_stays_when_the_host_is_cut_off_owns_the_room_and_a_robot_comes()
    {
        FullRoom();
        _ann.HangUp();
        Pass(9);
        Assert.Empty(Heard(_bo));
        Pass(24);

        Assert.Equal(["SET_OWNER", "FRIEND_LEAVE", "FRIEND_ENTER", "FRIEND_READY"], Heard(_bo));
        _bo.Call(Begin, []);
        Assert.Equal(BattleMode.FB2V1, BattleOf(_bo).Plan.Mode);
    }

    [Fact]
    public void A_robot_host_starts_once_its_guest_has_stayed_ready_and_the_guest_leads_the_side()
    {
        _ann.Call(Rooms + "on_fastJoinLegendHallRoom", new() { ["battleId"] = Vesper });
        SetReady(_ann, true);
        SetReady(_ann, false);
        Pass(10);
        Assert.Empty(_ann.Pushes);

        SetReady(_ann, true);
        Pass(4);
        Assert.Equal((_ids[_ann], true), (BattleOf(_ann).Plan.Seats[0].Pid, BattleOf(_ann).Plan.Seats[0].IsTeamMain));
    }

    [Fact]
    public void Only_the_invited_come_in_by_invitation_and_only_in_time()
    {
        var fromAnn = new MessageMap { ["playerId"] = _ids[_ann] };
        Create(_ann, password: "1");
        Invite();
        Assert.Equal("No Room", _cy.Call(Rooms + "on_Confirm2V1Invite", fromAnn).AsText());
        Pass(31);
        Assert.Equal("No Room", _bo.Call(Rooms + "on_Confirm2V1Invite", fromAnn).AsText());

        Invite();
        Invite();
        Assert.Equal(2, _bo.Pushes.Count);
        Pass(6);
        Invite();
        Assert.Equal(3, _bo.Pushes.Count);
        Assert.Equal(2, _bo.Call(Rooms + "on_Confirm2V1Invite", fromAnn)["roomData"]["PlayerInfoArr"].Items.Count);

        void Invite() => _ann.Call(Rooms + "on_Invite2V1Mate", new() { ["friendId"] = _ids[_bo] });
    }

    [Fact]
    public void Three_battles_a_day_are_free_and_a_member_who_cannot_pay_costs_the_other_nothing()
    {
        for (int i = 0; i < 4; i++)
            FightTogether(BattleTeam.Two);
        Assert.Equal((440, 440), (Gold(_ann), Gold(_bo)));

        FullRoom();
        SetReady(_bo, true);
        Server.Run(() => Server.Get<Rewards>().Spend(_ids[_bo], new Reward(ResType.Gold, 400)));
        Assert.Contains("Bo has no free battle", _ann.Refused(Begin, []));
        Assert.Equal(440, Gold(_ann));

        Pass(24 * 3600);
        Assert.Equal(3, _bo.Call("main.logic_legendHall.on_getLegendHallInfo").Int("legendHallBattleCount"));
    }

    [Fact]
    public void A_room_whose_battle_a_full_disk_did_not_take_stays_open_and_can_begin_again()
    {
        FullRoom();
        SetReady(_bo, true);
        CallOnFullDisk(_ann, Begin, Server.Get<HallMatchModule>().Begin, []);
        _ann.Call(Begin, []);
        Assert.Equal(BattleMode.FB2V1, BattleOf(_bo).Plan.Mode);
        Assert.Contains("closed", _ann.Refused(Rooms + "on_getLegendHallRoomPlayerInfo"));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void A_battle_that_is_called_off_or_lost_with_the_server_costs_nothing(int foughtBefore, bool serverStops)
    {
        for (int i = 0; i < foughtBefore; i++)
            FightTogether(BattleTeam.Two);
        var before = Means();
        StartTogether();
        Assert.NotEqual(before, Means());

        if (!serverStops)
            Server.Run(() => _ids.Keys.ToList().ForEach(client => Server.Get<Battles>().Leave(client.Uid, forGood: true)));
        for (int restarts = 0; restarts < 2; restarts++)
        {
            if (serverStops || restarts > 0)
                Restart();
            Pass(1);
            Assert.Equal(before, Means());
        }

        (int, int) Means() => (Gold(_bo), Server.Run(() => Server.Get<Legends>().FreeBattlesOf(_ids[_bo])));
    }

    [Fact]
    public void A_legend_above_the_players_level_is_refused_on_every_way()
    {
        Assert.Contains("level 8", _ann.Refused(Rooms + "on_createLegendHallRoom", new() { ["battleId"] = Cinder }));
        Assert.Contains("level 8", _ann.Refused(Rooms + "on_fastJoinLegendHallRoom", new() { ["battleId"] = Cinder }));
        Assert.Contains("level 3",
            _ann.Refused("main.logic_match.on_beginStageMode", new() { ["mode"] = 9, ["stagebattleId"] = Kiri }));
    }

    [Fact]
    public void Each_winner_is_paid_and_learns_what_the_other_has_won()
    {
        int essence = Total(_bo, ResType.CrystalEssence);
        FightTogether(BattleTeam.One);

        var (anns, bos) = (SettlementOf(_ann), SettlementOf(_bo));
        Assert.Equal([_ids[_ann], _ids[_bo]], anns.Select(entry => entry.Text("pid")));
        Assert.Equal(bos[0]["otherRes"].Items[^1].Text("id"), anns[1]["otherRes"].Items[^1].Text("id"));
        Assert.Equal(essence + 40, Total(_bo, ResType.CrystalEssence));

        static IReadOnlyList<Node> SettlementOf(TestClient client) =>
            client.Pushes.Single(push => push.Name == "BROADCAST_SETTLEMENT").Data.Items;
    }

    [Fact]
    public void A_legend_who_is_beaten_alone_pays_like_the_others_and_is_a_win_of_the_hall_not_of_the_story()
    {
        Server.Run(() => Server.Get<Levels>().RaiseTo(_ids[_ann], 3));
        int gold = Gold(_ann);
        _ann.Call("main.logic_match.on_beginStageMode", new() { ["mode"] = (int)BattleMode.Stage, ["stagebattleId"] = Kiri });
        _ann.Call("battle.logic_before_battle.on_confirmOk");
        Server.Run(() => Server.Get<Battles>().Complete(BattleOf(_ann), BattleTeam.One, 0));

        Assert.Equal((gold + 60, 1, 0), (Gold(_ann), TimesDone(Deed.HallWin), TimesDone(Deed.StoryWin)));

        int TimesDone(Deed deed) => Server.Run(() => Server.Get<Achievements>().TimesDone(_ids[_ann], deed));
    }

    private static IEnumerable<string> Heard(TestClient client) => client.Pushes.Select(push => push.Name);

    private static string Create(TestClient host, string password = "") =>
        host.Call(Rooms + "on_createLegendHallRoom", new() { ["battleId"] = Vesper, ["password"] = password })
            .Items[0].Text("_id");

    private static string Join(TestClient guest, string room, string password = "") =>
        guest.Call(Rooms + "on_joinLegendHallRoom", new() { ["roomId"] = room, ["password"] = password }).Text("rst");

    private static void SetReady(TestClient guest, bool isReady) =>
        guest.Call(Rooms + "on_sendReadyToMainPlayer", new() { ["isReady"] = isReady });

    private string FullRoom()
    {
        string room = Create(_ann);
        Join(_bo, room);
        return room;
    }

    private void StartTogether()
    {
        FullRoom();
        Assert.Contains("not ready", _ann.Refused(Begin, []));
        SetReady(_bo, true);
        _ann.Call(Begin, []);
    }

    private void FightTogether(BattleTeam winner)
    {
        StartTogether();
        _ann.Call("battle.logic_before_battle.on_confirmOk");
        _bo.Call("battle.logic_before_battle.on_confirmOk");
        Server.Run(() => Server.Get<Battles>().Complete(BattleOf(_ann), winner, 0));
    }

    private BattleRoom BattleOf(TestClient client) => Server.Get<Battles>().Find(client.Uid)!.Value.Room;

    private int Gold(TestClient client) => Total(client, ResType.Gold);

    private int Total(TestClient client, ResType type) => Server.Run(() => Server.Get<Wallet>().Total(_ids[client], type));

    private TestClient Arrive(string name)
    {
        var client = LogIn(name);
        _ids[client] = Server.Run(() => Server.Get<Players>().Create(name, name, name, faceId: 1).Id);
        return client;
    }
}
