/*
 * Plays the recorded "give-up" steps from a fresh start and checks that the lobby is the current
 * scene and no battle field is left.
 */
namespace Arvenhold.Client.Tests;

public sealed class GivingUpTests : GameTest
{
    [Fact]
    public void A_new_player_gives_up_two_battles_and_stands_in_the_lobby()
    {
        StartGame();
        PlaySteps("give-up");

        Assert.Equal(Scenes.MainScene, ZrSceneManager.inst.CurSceneData!.cmd);
        Assert.Null(BattleFieldController.inst);
    }
}
