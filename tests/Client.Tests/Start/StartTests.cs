/*
 * Starts the game, restarts it on the same data, and checks the loaded configuration and a
 * built-in text.
 */
namespace Arvenhold.Client.Tests;

public sealed class StartTests : GameTest
{
    [Fact]
    public void The_game_starts_and_starts_again_on_the_same_data()
    {
        StartGame();
        Assert.True(ConfigSystem.GetInstance().loaded);
        Assert.False(Pilot.Sees("LoadingClientScene"));

        RestartGame();
        Assert.Equal("OK", ZrLanguageBuiltin.confirm.value);
    }
}
