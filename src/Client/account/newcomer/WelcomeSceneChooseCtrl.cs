using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Asks whether the player is new to the game.</summary>
public sealed class WelcomeSceneChooseCtrl : ZrBaseDialog
{
    /// <summary>It is the screen's last page and cannot be closed, so Escape does what it does on the others.</summary>
    public override bool IsOpen => false;

    public static WelcomeSceneChooseCtrl GetDialog(SceneObject parent) => LogicUtils.AddChild<WelcomeSceneChooseCtrl>(
        parent, "BuildOut/SceneTemplates/GuideTrain/ChoosePage.template", isSetSizeZero: true)!;

    public void ClickNew() =>
        CreateCharacter(LogicUtils.IsOpenIOSVerifying() ? CreateCharacterScene.OldPlayer : CreateCharacterScene.NewPlayer);

    public void ClickOld()
    {
        if (LogicUtils.IsOpenIOSVerifying())
            CreateCharacter(CreateCharacterScene.OldPlayer);
        else if (!ZrSceneManager.inst.isLoading)
            OldPlayerTestDialogCtrl.GetDialog(App.inst.defaultPanel).Init();
    }

    private static void CreateCharacter(string kind)
    {
        if (!ZrSceneManager.inst.isLoading)
            ZrSceneManager.inst.Forward(Scenes.CreateCharacter, kind);
    }
}
