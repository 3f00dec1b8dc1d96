namespace Arvenhold.LocalServer;

/// <summary>
/// What members do in their room. The room is always the caller's own and the other member is whoever sits there:
/// "anotherPlayer" in a request is never read.
/// </summary>
[Module(Name)]
public sealed class HallRoomModule(
    Players players, HallRooms rooms, HallRoomRecords records, HallBattles battles, Decks decks, DeckEditingModule editing,
    Manners manners, Refusals refusals)
{
    public const string Name = "main.logic_legendHall_2V1Room";

    private const int LongestPassword = 6, FastLines = 3;

    [Route("on_getLegendHallRoomPlayerInfo")]
    public List<object?> Describe(Call call)
    {
        var room = RoomOf(call);
        return [records.Of(room), records.Members(room.Members, call.Language)];
    }

    /// <summary>
    /// A client that leaves before it has learnt its room's id names none. One that names an earlier room is late.
    /// </summary>
    [Route("on_clearLegendHallRoom")]
    public void Leave(Call call)
    {
        if (call.Data.Text("roomId", "") is var id && (id == "" || rooms.Of(Me(call))?.Id == id))
            rooms.Leave(Me(call));
    }

    [Route("on_friendLeaveRoom")]
    public void LeaveAsFriend(Call call) => Leave(call);

    [Route("on_mainPlayerLeaveRoom")]
    public void LeaveAsOwner(Call call) => Leave(call);

    [Route("on_setTeammateAsMainPlayer")]
    public void HandOver(Call call) => rooms.HandOver(FullRoomOwnedBy(call));

    [Route("on_friendClearOutRoom")]
    public void ClearOut(Call call) => rooms.ClearOut(FullRoomOwnedBy(call));

    [Route("on_updateRoomPassword")]
    public void SetPassword(Call call) => rooms.SetPassword(RoomOwnedBy(call), PasswordIn(call, refusals));

    [Route("on_sendReadyToMainPlayer")]
    public void SetReady(Call call)
    {
        var (room, isReady) = (RoomOf(call), call.Data.Bool("isReady"));
        if (room.Friend != Me(call))
            throw refusals.Refuse(call, "hallSeatsChanged");
        if (isReady)
            battles.SeatOf(room.Friend, room.Legend, call.Language);
        rooms.SetReady(room, isReady);
    }

    [Route("on_updateCorp")]
    public void ChooseDeck(Call call)
    {
        var deck = decks.Get(Me(call), call.Data.Int("corpsId"));
        decks.Select(Me(call), deck);
        Relay(call, "UPDATE_CORP", new List<object?> { Me(call), ValueText.Of(deck.Id) });
    }

    [Route("on_updateSkill")]
    public void ChooseSkill(Call call)
    {
        editing.ChooseSkill(call);
        var deck = decks.Get(Me(call), call.Data.Int("corpsId"));
        Relay(call, "UPDATE_SKILL",
            new List<object?> { Me(call), ValueText.Of(deck.Id), ValueText.Of(deck.SkillId),
                RaceSkills.IdAndLevel(deck.SkillId) });
    }

    [Route("on_sendChatMsg")]
    public void Say(Call call)
    {
        var type = call.Data["type"].AsEnum<ChatMsgType>();
        if (type == ChatMsgType.Fast)
            call.Data["msg"].AsInt(0, FastLines - 1);
        string line = manners.Admit(call, mayBeEmpty: false, key: "msg");
        Relay(call, "CHAT_MSG_2V1", new MessageMap { ["type"] = (int)type, ["msg"] = new List<object?> { Me(call), line } });
    }

    internal static string PasswordIn(Call call, Refusals refusals) =>
        call.Data.Text("password", "") is { Length: <= LongestPassword } password && password.All(char.IsAsciiDigit)
            ? password
            : throw refusals.Refuse(call, "hallPassword");

    private string Me(Call call) => players.Of(call).Id;

    private HallRoom RoomOf(Call call) => rooms.Of(Me(call)) ?? throw refusals.Refuse(call, "hallRoomClosed");

    private HallRoom RoomOwnedBy(Call call) =>
        RoomOf(call) is var room && room.Owner == Me(call) ? room : throw refusals.Refuse(call, "hallNotTheHost");

    private HallRoom FullRoomOwnedBy(Call call) =>
        RoomOwnedBy(call) is { Friend: not null } room ? room : throw refusals.Refuse(call, "hallSeatsChanged");

    private void Relay(Call call, string push, object data) => rooms.Tell(RoomOf(call).OtherThan(Me(call)), push, data);
}

[Module("main.logic_match")]
public sealed class HallMatchModule(Players players, HallRooms rooms, Refusals refusals)
{
    private const string RoomIsGone = "0", FriendIsGone = "1";

    /// <summary>Each fights with the deck that they have selected themselves, whatever the owner's request says of it.</summary>
    [Route("on_beginStage2V1Mode")]
    public void Begin(Call call)
    {
        string me = players.Of(call).Id;
        var room = rooms.Of(me) ?? throw new Refusal(RoomIsGone);
        if (room.Owner != me)
            throw refusals.Refuse(call, "hallNotTheHost");
        if (room.Friend == null)
            throw new Refusal(FriendIsGone);
        if (!room.IsFriendReady)
            throw refusals.Refuse(call, "allyNotReady");
        rooms.StartBattle(room, call.Language);
    }
}
