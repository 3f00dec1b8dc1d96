using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

public sealed class TournamentMeetingTests
{
    [Fact]
    public void Two_people_meet_in_their_room_and_a_third_watches_their_battle()
    {
        using var table = new Table();
        var (ann, bo, cy) = (table.Invite("Ann"), table.Invite("Bo"), table.Invite("Cy"));
        var (server, console) = (table.Server, table.Server.Get<ServerConsole>());
        console.Execute("tournament join Ann");
        console.Execute("tournament join Bo");
        while (RoomOf(ann) == "" || RoomOf(ann) != RoomOf(bo))
            console.Execute("tournament next");
        int roomId = int.Parse(RoomOf(ann));

        table.Start(ann, bo, cy);
        table.EnterTournamentRoom(roomId, cy, ann, bo);
        table.WaitFor(cy, "\"Spectators: 1\"");
        table.Press(ann, "KGRoom/Ready");
        table.Press(bo, "KGRoom/Ready");
        table.Press(ann, "KGCorpInfo/Confirm");
        table.Press(bo, "KGCorpInfo/Confirm");
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 90);
        table.Press(cy, "AlertBox/Box/Ok");
        table.RunUntil(() => cy.IsFighting, 60);
        table.Run(35);
        table.Press(cy, "Writing/Input", "Hold the bridge!");
        table.Press(cy, "Writing/Send");
        table.WaitFor(cy, "\"Hold the bridge!\"");

        table.Press(bo, "FunBtns/Fold");
        table.Press(bo, "Column/Return");
        table.Press(bo, "AlertBox/Box/Ok");
        table.RunUntil(() => ann.HasCompleted && bo.HasCompleted && cy.HasCompleted, 60);
        table.Run(2);
        var room = server.Run(() => server.Get<Pairings>().Find(roomId))!;
        Assert.Equal((1, 0), (room.WinsOf(ann.Player.Id), room.WinsOf(bo.Player.Id)));
        Assert.Empty(table.Errors);

        string RoomOf(Puppet puppet) => server.Run(() => server.Get<TournamentModule>().RoomAwaiting(puppet.Player.Id));
    }
}
