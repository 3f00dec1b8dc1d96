namespace Arvenhold.LocalServer;

/// <summary>The ways into a room: by opening one, from the list or the chat, by chance, and by invitation.</summary>
[Module(HallRoomModule.Name)]
public sealed class HallDoorModule(
    Players players, Legends legends, HallRooms rooms, HallRoomRecords records, Peoples peoples, Presence presence, Bouts bouts,
    Ties ties, Acquaintances acquaintances, Refusals refusals, TimeProvider time, Dice dice)
{
    private const string NoRoom = "No Room", Fighting = "-3";
    private const int MostSuggested = 8;

    private static readonly TimeSpan InvitationLasts = TimeSpan.FromSeconds(30);

    /// <summary>For so long it is on the screen. Whoever declines says nothing, and so can be asked again after that.</summary>
    private static readonly TimeSpan InvitationRings = TimeSpan.FromSeconds(5);

    [Route("on_createLegendHallRoom")]
    public List<object?> Create(Call call)
    {
        var (legend, password) = (LegendIn(call), HallRoomModule.PasswordIn(call, refusals));
        var room = rooms.Open(legend, Admitted(call, legend).Id, password);
        return [records.Of(room), records.Members(room.Members, call.Language)];
    }

    [Route("on_get2V1RoomListByBattleId")]
    public MessageMap List(Call call)
    {
        var listed = RoomsFor(players.Of(call), LegendIn(call));
        return new()
        {
            ["roomInfoArr"] = listed.ConvertAll<object?>(records.ForOutsiders),
            ["playerDic"] = HallRoomRecords.ByPid(listed.SelectMany(room => room.Members),
                pid => records.Head(pid, call.Language)),
        };
    }

    [Route("on_fastJoinLegendHallRoom")]
    public object JoinAny(Call call)
    {
        var legend = LegendIn(call);
        var me = Admitted(call, legend);
        if (RoomsFor(me, legend).Find(room => room is { Friend: null, Password: "" }) is not { } open)
            return NoRoom;
        rooms.Join(open, me.Id);
        return records.Of(open);
    }

    [Route("on_joinLegendHallRoom")]
    public MessageMap Join(Call call)
    {
        var me = players.Of(call);
        if (rooms.Find(call.Data.Text("roomId")) is not { } room || ties.Barrier(me.Id, room.Owner) != null)
            return new() { ["rst"] = NoRoom };
        if (room.Members.Contains(me.Id))
            throw refusals.Refuse(call, "hallOwnRoom");
        if (room.Friend != null)
            return new() { ["rst"] = "Player Enough" };
        if (room.Password != "" && room.Password != call.Data.Text("password", ""))
            return new() { ["rst"] = "Wrong Password" };

        rooms.Join(room, Admitted(call, room.Legend).Id);
        return new()
        {
            ["rst"] = "Success",
            ["raceInfo"] = call.Data.Bool("needRaceInfo", false) ? peoples.ToMessage(me, call.Language) : null,
            ["battleName"] = room.Legend.Encounter.Name[call.Language],
        };
    }

    /// <summary>Friends, and as others whoever is online and then some robots.</summary>
    [Route("on_getInviteItems")]
    public MessageMap Candidates(Call call)
    {
        string me = players.Of(call).Id;
        if (rooms.Of(me) is { Friend: null } room)
            rooms.KeepSeatForPeople(room);

        var friends = ties.From(me, Tie.Friend);
        var others = players.All().Select(player => player.Id)
            .Where(pid => pid != me && presence.IsOnline(pid) && ties.Barrier(me, pid) == null)
            .Concat(dice.Shuffled(rooms.FreeRobots()).Select(robot => robot.Id)).Except(friends).Take(MostSuggested);
        return new() { ["friendList"] = Rows(friends.OrderByDescending(presence.IsOnline)), ["recomdList"] = Rows(others) };

        List<object?> Rows(IEnumerable<string> pids) => [.. pids.Select(pid => acquaintances.Row(pid, call.Language))];
    }

    [Route("on_Invite2V1Mate")]
    public MessageMap Invite(Call call)
    {
        var (me, other) = (players.Of(call), call.Data.Text("friendId"));
        var room = RoomWithFreeSeat(call);
        if (other == me.Id || !presence.IsOnline(other) || ties.Barrier(me.Id, other) != null)
            return new() { ["state"] = false };
        if (presence.IsFighting(other) || bouts.IsSeated(other))
            return new() { ["state"] = true, ["stage"] = Fighting };

        // Asking again while it rings does not ring again.
        if (!IsInvited(room, other, InvitationRings))
        {
            room.InvitedAt[other] = time.GetUtcNow();
            rooms.Tell(other, "BROADCAST_INVITE_2V1_MATE", new MessageMap
            {
                ["friendId"] = me.Id, ["otherNickName"] = me.NickName, ["endTime"] = EndOf(InvitationLasts),
            });
        }
        if (presence.IsRobot(other))
            rooms.InviteRobot(room, other);
        else
            rooms.KeepSeatForPeople(room);
        return new() { ["state"] = true, ["stage"] = "", ["endTime"] = EndOf(InvitationRings) };

        long EndOf(TimeSpan span) => (room.InvitedAt[other] + span).ToUnixTimeSeconds();
    }

    [Route("on_Confirm2V1Invite")]
    public object Accept(Call call)
    {
        var me = players.Of(call);
        if (rooms.Of(call.Data.Text("playerId")) is not { Friend: null } room || !IsInvited(room, me.Id, InvitationLasts))
            return NoRoom;
        rooms.Join(room, Admitted(call, room.Legend).Id);
        return new MessageMap { ["roomData"] = records.Of(room), ["raceInfo"] = peoples.ToMessage(me, call.Language) };
    }

    /// <summary>
    /// The record for the caller's invitation in the chat: always that of their own room, whatever they have sent.
    /// </summary>
    public MessageMap Advertise(Call call)
    {
        var room = RoomWithFreeSeat(call);
        rooms.KeepSeatForPeople(room);
        return records.Of(room);
    }

    private HallRoom RoomWithFreeSeat(Call call) => rooms.Of(players.Of(call).Id) switch
    {
        null => throw refusals.Refuse(call, "hallRoomClosed"),
        { Friend: not null } => throw refusals.Refuse(call, "hallRoomFull"),
        var room => room,
    };

    private bool IsInvited(HallRoom room, string pid, TimeSpan within) =>
        room.InvitedAt.GetValueOrDefault(pid) + within > time.GetUtcNow();

    private Legend LegendIn(Call call) =>
        legends.Find(call.Data.Text("battleId")) is { IsForTwo: true } legend
            ? legend : throw refusals.Refuse(call, "battleClosed");

    private PlayerRecord Admitted(Call call, Legend legend)
    {
        var player = players.Of(call);
        legends.Admit(player, legend, call.Language);
        return player;
    }

    private List<HallRoom> RoomsFor(PlayerRecord player, Legend legend) =>
        rooms.For(legend).FindAll(room => !room.Members.Contains(player.Id) && ties.Barrier(player.Id, room.Owner) == null);
}
