using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class SocialEveningTests : GameTest
{
    [Fact]
    public void A_new_player_chats_claims_a_letter_befriends_a_robot_and_duels_it()
    {
        StartGame();
        PlaySteps("social");

        var (pid, fought) = (Player.ForceGetLocalPlayer().PlayerID, Server.Run(() => Server.Get<Battles>().All.Single().Plan));
        Assert.Equal(BattleMode.Vs, fought.Mode);
        Assert.Equal([fought.Seats[1].Pid], Server.Run(() => Server.Get<Ties>().From(pid, Tie.Friend)));
        Assert.Equal(1, Server.Run(() => Server.Get<RedPoints>().Count(pid, RedPointinfoType.MailTip)));
    }
}
