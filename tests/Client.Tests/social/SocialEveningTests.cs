/*
 * Plays the scripted steps called social through the client, then asks the local server for their
 * lasting effects: one report on the player's own shelf, its second side befriended, and two mail
 * tips.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class SocialEveningTests : GameTest
{
    [Fact]
    public void A_new_player_chats_claims_a_letter_befriends_a_robot_and_duels_it()
    {
        StartGame();
        PlaySteps("social");

        string pid = Player.ForceGetLocalPlayer().PlayerID;
        var fought = Server.Run(() => Server.Get<Reports>().On(Reports.OwnShelf(pid)).Single());
        Assert.Equal([fought.Sides[1].Text("pid")], Server.Run(() => Server.Get<Ties>().From(pid, Tie.Friend)));
        Assert.Equal(2, Server.Run(() => Server.Get<RedPoints>().Count(pid, RedPointinfoType.MailTip)));
    }
}
