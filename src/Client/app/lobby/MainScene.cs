namespace Arvenhold.Client.Shell;

/// <summary>The lobby: the screen that login leads to, and that the player comes back to between activities.</summary>
public sealed class MainScene : ZrBaseScene
{
    public const string FromLogOn = "FromLogOn";

    public override void OnSceneWillReturn(ZrCallBackBool allow) { }
}
