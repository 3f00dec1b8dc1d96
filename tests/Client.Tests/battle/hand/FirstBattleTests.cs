namespace Arvenhold.Client.Tests;

/// <summary>The whole game, from its start through the real login.</summary>
public sealed class FirstBattleTests : GameTest
{
    [Fact]
    public void A_new_player_fights_from_the_lobby_and_comes_back_to_it_with_more_gold()
    {
        StartGame();

        PlaySteps("first-battle");

        Assert.True(Player.LocalPlayer.UserGoldCoin > 500);
        Pilot.WaitFor($"\"{Player.LocalPlayer.UserGoldCoin}\"");
        Assert.Null(BattleFieldController.inst);
    }
}
