using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public class RepeatedBattleTests : WorldTest
{
    [Fact]
    public void The_same_seed_gives_the_same_battle_twice_and_it_keeps_the_pace()
    {
        var first = Fight();
        Restart();
        var second = Fight();

        Assert.Equal(first.Plays, second.Plays);
        Assert.Equal((first.IsWon, first.Seconds), (second.IsWon, second.Seconds));
        Assert.InRange(first.FirstClash, 0, 25);
        Assert.InRange(first.Seconds, 60, 480);
    }

    private static RobotBattle Fight()
    {
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        return RobotBattle.Fight(RobotGrade.Sharp, DemoPlayer.Server, pilot);
    }
}
