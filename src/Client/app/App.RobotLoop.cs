using Arvenhold.Client.Modes;
using BattleLogic;

namespace Arvenhold.Client.Shell;

// A debug switch lets the game play ranked battles for ever: a robot has the hand, and this presses the buttons in between.
public sealed partial class App
{
    private static readonly Wait BetweenLooks = Wait.Seconds(1);

    private static IEnumerator RobotLoop()
    {
        while (true)
        {
            yield return BetweenLooks;
            if (!BattleTestOptions.instance.IsAutoRobot)
                continue;

            Log.Info("正在执行机器人loop");
            if (PressNextGuarded() is { } pause)
                yield return pause;
        }
    }

    // Apart from the loop, which would make a new closure each second even while it is off.
    private static Wait? PressNextGuarded()
    {
        Wait? pause = null;
        Listeners.Raise(() => pause = PressNext());
        return pause;
    }

    /// <returns>How long the game needs to react; null when there was nothing to press.</returns>
    private static Wait? PressNext()
    {
        if (FinallyDialogManager.GetInstance() is { } result)
        {
            result.ContinueCallBack();
            return Wait.Seconds(2);
        }
        if (ZrSceneManager.inst.CurSceneData?.cmd != Scenes.PVPScene || MatchScene.inst != null)
            return null;
        PVPScene.GetInstance()?.OnBtnBeginMatchClick();
        return Wait.Seconds(5);
    }
}
