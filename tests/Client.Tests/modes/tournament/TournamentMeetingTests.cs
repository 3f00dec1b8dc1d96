/*
 * Seats several people at one server, each with a client of their own, and takes them through a
 * tournament match, fought or forfeited. People are invited first, then RoomOfBoth moves the
 * tournament on until two of them share a room, and only then are the clients started and led in.
 * The screens are driven through Table, while the outcome is read from the server's own pairings.
 */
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
        var (server, roomId) = (table.Server, RoomOfBoth(table.Server, ann, bo));

        table.Start(ann, bo, cy);
        table.EnterTournamentRoom(roomId, cy, ann, bo);
        table.WaitFor(cy, "\"Spectators: 1\"");
        table.Press(ann, "KGRoom/Ready");
        table.Press(bo, "KGRoom/Ready");
        table.Press(ann, "KGCorpInfo/Confirm");
        table.Press(bo, "KGCorpInfo/Confirm");
        // Both decks are confirmed, so the battle starts by itself. Cy's alert, answered next, is
        // the way in for a spectator.
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 90);
        table.Press(cy, "AlertBox/Box/Ok");
        table.RunUntil(() => cy.IsFighting, 60);
        table.Run(35);
        table.Press(cy, "Writing/Input", "Hold the bridge!");
        table.Press(cy, "Writing/Send");
        table.WaitFor(cy, "\"Hold the bridge!\"");

        // Bo gives up the battle, which settles the score of 1 to 0 checked below, whatever was
        // played before.
        table.Press(bo, "FunBtns/Fold");
        table.Press(bo, "Column/Return");
        table.Press(bo, "AlertBox/Box/Ok");
        table.RunUntil(() => ann.HasCompleted && bo.HasCompleted && cy.HasCompleted, 60);
        table.Run(2);
        var room = server.Run(() => server.Get<Pairings>().Find(roomId))!;
        Assert.Equal((1, 0), (room.WinsOf(ann.Player.Id), room.WinsOf(bo.Player.Id)));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Who_walks_out_on_a_person_and_stays_away_has_forfeited()
    {
        using var table = new Table();
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        var (server, roomId) = (table.Server, RoomOfBoth(table.Server, ann, bo));
        table.Start(ann, bo);
        table.EnterTournamentRoom(roomId, ann, bo);
        table.Press(ann, "KGRoom/Ready");
        table.Press(bo, "KGRoom/Ready");
        table.WaitFor(bo, "\"Choosing a deck\"");

        table.Press(bo, "KGRoom/Back");
        table.Press(bo, "AlertBox/Box/Ok");
        table.WaitFor(bo, "Actions/Matches");
        double seconds = table.RunUntil(() => Room().IsDecided, 180);

        // The lower bound matters as much as the upper: leaving is no forfeit at once, and the
        // absent player gets at least 90 seconds to return.
        Assert.InRange(seconds, 90, 140);
        Assert.Equal((ann.Player.Id, true), (Room().Winner, Room().IsForfeited));
        table.WaitFor(ann, "\"Your opponent has forfeited. You win!\"");
        Assert.False(ann.IsFighting);
        Assert.Empty(table.Errors);

        // Looks the pairing up again on each call, since it is decided while the test runs.
        Pairing Room() => server.Run(() => server.Get<Pairings>().Find(roomId))!;
    }

    /// <summary>People beat robots when a stage is ended for them, so the two meet sooner or later.</summary>
    private static int RoomOfBoth(GameServer server, Puppet one, Puppet two)
    {
        var console = server.Get<ServerConsole>();
        console.Execute($"tournament join {one.Player.Id}");
        console.Execute($"tournament join {two.Player.Id}");
        // An empty string means that no room awaits the player. Without the first check, two
        // players who both have none would count as a pair, and the parsing below would fail.
        while (RoomOf(one) == "" || RoomOf(one) != RoomOf(two))
            console.Execute("tournament next");
        return int.Parse(RoomOf(one));

        string RoomOf(Puppet puppet) => server.Run(() => server.Get<TournamentModule>().RoomAwaiting(puppet.Player.Id));
    }
}
