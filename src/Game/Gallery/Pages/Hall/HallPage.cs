/*
 * Walks through the Hall of Legends by clicking its controls as a player would. Both pages log in
 * and open the hall through DemoHall; the first looks at briefings and the list of rooms, the
 * second starts a room and waits for an ally. Each step begins on the screen that the last one
 * left, so they cannot be reordered freely.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The Hall of Legends, and the ways into a room.</summary>
public sealed class HallPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var hall = new DemoHall(DemoPlayer.Server, Pilot);
        hall.Open();

        Step("the help", () => Pilot.Click("Help"));
        Step("a legend for one", () =>
        {
            // Leaves the help that the step before has opened, so that the briefing can be
            // reached.
            Pilot.Press(KeyCode.Escape);
            hall.Brief(DemoHall.Kiri);
        });
        Step("a legend for two", () =>
        {
            Pilot.Click("Later");
            hall.Brief(DemoHall.Vesper);
            Pilot.Click("InputPasswordBtn/Switch");
        });
        Step("the rooms", () => Pilot.Click("Rooms/Join"));
        Step("a robot's room", () => Pilot.Click("LegendHallRoomItem/Join"));
    }
}

/// <summary>A room of one's own, until a robot has come and is ready.</summary>
public sealed class HallRoomPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var hall = new DemoHall(DemoPlayer.Server, Pilot);
        hall.Open();
        hall.Brief(DemoHall.Vesper);
        Pilot.Click("StartBattleBtn");

        Step("whom to invite", () => Pilot.Click("FindAlly"));
        Step("an ally is ready", () =>
        {
            // Invites from the tab of others, and the step ends only when the room marks a player
            // as ready.
            Pilot.Click("Invite/Tabs/Others");
            Pilot.Click("LegenHallInviteItem/Invite");
            Pilot.Click("FastChatBtn");
            Pilot.WaitFor("RoomPlayer/Ready");
        });
        Step("the chat", () =>
        {
            Pilot.Click("LegendHallRoom/Chat");
            Say("I take the far bell.");
            Say("Wait for my archers before you go in, or the near bell will only mend what you did to the other.");
        });

        // The pause before typing gives the chat a moment to take the focus, or to settle after
        // the line before.
        void Say(string line)
        {
            Pilot.Wait(0.5);
            Pilot.Type(line);
            Pilot.Press(KeyCode.Return);
        }
    }
}
