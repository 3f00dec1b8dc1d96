using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class RankedEveningTests : GameTest
{
    [Fact]
    public void A_new_player_is_placed_opens_a_chest_and_is_found_in_the_ranking()
    {
        StartGame();
        PlaySteps("ranked");

        Assert.Equal((int)PlayerRankLevel.Bronze, Player.LocalPlayer.RankLevel);
        Assert.Single(Server.Run(() => Server.Get<ChestSlots>().Of(Player.LocalPlayer.PlayerID)));
    }
}
