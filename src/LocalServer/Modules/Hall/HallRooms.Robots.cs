namespace Arvenhold.LocalServer;

// Robots keep a few rooms, take a seat that no person comes for, get ready, and start a battle in a room that they own.
public sealed partial class HallRooms
{
    private Node RobotsManners => legends.File["robots"];

    /// <summary>Those in no room. All are of one grade, since a sharp robot's way of playing would be the legend's too.</summary>
    public List<Robot> FreeRobots() => [.. robots.All.Where(robot => robot.Grade == RobotGrade.Fair && Of(robot.Id) == null)];

    /// <summary>The host is looking for a person, so the robots hold back for longer.</summary>
    public void KeepSeatForPeople(HallRoom room) => PlanRobotsMove(room, "afterInvitation");

    public void InviteRobot(HallRoom room, string robotId) => Later(room, "toAnswer", () =>
    {
        if (Of(robotId) == null)
            Join(room, robotId);
        else
            PlanRobotsMove(room);
    });

    private int RobotsRoomsLacking(Legend legend) =>
        RobotsManners.Int("rooms") - _rooms.Count(room =>
            room.Legend == legend && room.Friend == null && presence.IsRobot(room.Owner));

    private bool RobotWouldKeep(HallRoom room) =>
        presence.IsRobot(room.Owner) && room.Password == "" && RobotsRoomsLacking(room.Legend) > 0;

    private void OpenRobotsRooms(Legend legend)
    {
        foreach (var robot in dice.Shuffled(FreeRobots()).Take(RobotsRoomsLacking(legend)))
            _rooms.Add(new HallRoom(NextId(), legend, robot.Id));
    }

    private void PlanRobotsMove(HallRoom room, string? waitForSeat = null)
    {
        room.RobotsMove?.Dispose();
        if (room is { Friend: null, Password: "" } && !presence.IsRobot(room.Owner))
            Later(room, waitForSeat ?? (sessions.Online.Count() > 1 ? "amongOthers" : "alone"), () => TakeSeat(room));
        else if (room is { Friend: { } friend, IsFriendReady: false } && presence.IsRobot(friend))
            Later(room, "toAnswer", () => SetReady(room, true));
        else if (room.IsFriendReady && presence.IsRobot(room.Owner))
            Later(room, "toStart", () => StartAsRobot(room));
    }

    private void Later(HallRoom room, string wait, Action move)
    {
        room.RobotsMove?.Dispose();
        room.RobotsMove = timers.After(TimeSpan.FromSeconds(RobotsManners.Number(wait)), move);
    }

    private void TakeSeat(HallRoom room)
    {
        if (FreeRobots() is [_, ..] free)
            Join(room, dice.OneOf(free).Id);
    }

    // The person may have spoilt the deck since getting ready; the next "Ready" then says what is wrong.
    private void StartAsRobot(HallRoom room)
    {
        try
        {
            StartBattle(room, Language.en);
        }
        catch (Refusal)
        {
            room.IsFriendReady = false;
            Tell(room.Friend, "FRIEND_READY", false);
        }
    }
}
