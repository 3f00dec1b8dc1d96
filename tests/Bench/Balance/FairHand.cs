using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Lets our robot play by the cards' rules while the other side's plays by the statistics.</summary>
internal sealed class FairHand
{
    private float _nextTurn = Clock.Time + 3;

    public void Look()
    {
        if (Clock.Time < _nextTurn || Sparring.Us.SceneObject.Get<RobotCardsPlayCtrl>() is not { } robot)
            return;

        _nextTurn = Clock.Time + 1;
        var pools = BattleCardManager.inst;
        bool hasStatistics = pools.isInitedCardDataForAI;
        pools.isInitedCardDataForAI = false;
        robot.PausePlay = false;
        robot.AutoPlay();
        pools.isInitedCardDataForAI = hasStatistics;
        robot.PausePlay = true;
    }
}
