/*
 * Plays the "gift-codes" steps after a real login, then checks that the mail badge follows the
 * server.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The whole game, from its start through the real login.</summary>
public sealed class GiftCodeTests : GameTest
{
    [Fact]
    public void Codes_bring_their_rewards_and_an_achievement_and_the_next_refresh_shows_the_mail_that_came_meanwhile()
    {
        StartGame();
        PlaySteps("gift-codes");
        var badge = RedPointManager.Inst.GetRedPointByType(RedPointinfoType.MailTip)!;
        Assert.Equal("2", badge.NumText.Value);

        // Three mails on top of two; the client learns of them through the refresh below.
        Server.Get<ServerConsole>().Execute($"mail {Player.LocalPlayer.PlayerID} 3");
        Player.LocalPlayer.UpdatePlayerData();

        RunUntil(() => badge.NumText.Value == "5");
    }
}
