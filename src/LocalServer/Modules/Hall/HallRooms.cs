namespace Arvenhold.LocalServer;

/// <summary>
/// The rooms, which live in memory, and every change of them. Each is told to the member who did not make it. Nothing here
/// is rolled back, so a caller checks the right to a change before it asks for it.
/// </summary>
[Module]
public sealed partial class HallRooms(
    GameServer server, Legends legends, HallBattles plans, HallRoomRecords records, Battles battles, MatchMaking matches,
    Players players, Robots robots, Presence presence, Sessions sessions, Timers timers, Dice dice)
{
    private readonly List<HallRoom> _rooms = [];

    public HallRoom? Find(string id) => _rooms.Find(room => room.Id == id);

    /// <summary>Nobody is in two rooms.</summary>
    public HallRoom? Of(string pid) => _rooms.Find(room => room.Members.Contains(pid));

    /// <summary>Those with a free seat first, and of these the people's.</summary>
    public List<HallRoom> For(Legend legend)
    {
        OpenRobotsRooms(legend);
        return [.. _rooms.Where(room => room.Legend == legend)
            .OrderBy(room => (room.Friend != null, presence.IsRobot(room.Owner)))];
    }

    public HallRoom Open(Legend legend, string owner, string password)
    {
        Leave(owner);
        var room = new HallRoom(NextId(), legend, owner) { Password = password };
        _rooms.Add(room);
        PlanRobotsMove(room);
        return room;
    }

    public void Join(HallRoom room, string pid)
    {
        Leave(pid);
        room.Friend = pid;
        room.InvitedAt.Clear();
        if (presence.SessionOf(room.Owner) is { } owner)
            owner.Push("FRIEND_ENTER", new List<object?> { records.Entry(pid), records.Members([pid], owner.Language) });
        PlanRobotsMove(room);
    }

    /// <summary>Whoever stays owns the room; a robot keeps only one that was its own.</summary>
    public void Leave(string pid)
    {
        if (Of(pid) is not { } room)
            return;
        if (room.OtherThan(pid) is not { } other || (presence.IsRobot(other) && !RobotWouldKeep(room)))
        {
            Close(room);
            return;
        }

        if (room.Owner == pid)
            Tell(other, "SET_OWNER", other);
        Tell(other, "FRIEND_LEAVE", pid);
        LeaveTo(room, other);
    }

    public void ClearOut(HallRoom room)
    {
        Tell(room.Friend, "CLEAR_OUT", room.Friend);
        LeaveTo(room, room.Owner);
    }

    public void HandOver(HallRoom room)
    {
        (room.Owner, room.Friend) = (room.Friend!, room.Owner);
        Tell(room.Owner, "SET_OWNER", room.Owner);
        PlanRobotsMove(room);
    }

    public void SetReady(HallRoom room, bool isReady)
    {
        room.IsFriendReady = isReady;
        Tell(room.Owner, "FRIEND_READY", isReady);
        PlanRobotsMove(room);
    }

    public void SetPassword(HallRoom room, string password)
    {
        room.Password = password;
        Tell(room.Friend, "UPDATE_PASSWORD", password);
        PlanRobotsMove(room);
    }

    /// <summary>The room ends with it, unless one of the two is refused.</summary>
    public void StartBattle(HallRoom room, Language language)
    {
        var plan = plans.Plan(room.Legend, room.Members, language);
        foreach (string uid in plan.Seats.Select(seat => seat.Uid).OfType<string>())
            matches.StopWaiting(uid);
        battles.Open(plan);
        server.AfterCommit(() => Close(room));
    }

    /// <param name="pid">Null, like a robot, hears nothing.</param>
    public void Tell(string? pid, string push, object? data)
    {
        if (pid != null)
            presence.SessionOf(pid)?.Push(push, data);
    }

    // Invitations stay in the chat over a restart, and must not lead into a later room.
    private static string NextId() => Guid.NewGuid().ToString("N");

    private void LeaveTo(HallRoom room, string owner)
    {
        room.Owner = owner;
        room.Friend = null;
        room.IsFriendReady = false;
        PlanRobotsMove(room);
    }

    private void Close(HallRoom room)
    {
        room.RobotsMove?.Dispose();
        _rooms.Remove(room);
    }

    [On]
    private void Hear(UserLeft left)
    {
        foreach (string pid in _rooms.SelectMany(room => room.Members).Where(pid => players.Find(pid)?.Uid == left.Uid)
            .ToList())
            Leave(pid);
    }
}
