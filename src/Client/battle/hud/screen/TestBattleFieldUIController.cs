using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// For testing the way into a battle: a screen that goes back to the lobby as soon as it starts.
/// For scripts only.
/// </summary>
public sealed class TestBattleFieldUIController : BattleFieldUIController
{
    protected override void OnChangeCameraAngle(bool isOn) => ZrSceneManager.inst.Forward(Scenes.MainScene);
}
