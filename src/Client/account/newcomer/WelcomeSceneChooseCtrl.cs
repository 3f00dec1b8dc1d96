namespace Arvenhold.Client.Account;

/// <summary>Asks whether the player is new to the game.</summary>
public sealed class WelcomeSceneChooseCtrl : ZrBaseDialog
{
    public static WelcomeSceneChooseCtrl GetDialog(SceneObject parent) => LogicUtils.AddChild<WelcomeSceneChooseCtrl>(
        parent, "BuildOut/SceneTemplates/GuideTrain/ChoosePage.template", isSetSizeZero: true)!;

    public void ClickNew() =>
        CreateCharacter(LogicUtils.IsOpenIOSVerifying() ? CreateCharacterScene.OldPlayer : CreateCharacterScene.NewPlayer);

    /// <summary>A returning player would take a quiz first, which this version does not have.</summary>
    public void ClickOld()
    {
        if (LogicUtils.IsOpenIOSVerifying())
            CreateCharacter(CreateCharacterScene.OldPlayer);
        else
            AlertManager.ShowNotOpenYet();
    }

    private static void CreateCharacter(string kind)
    {
        if (!ZrSceneManager.inst.isLoading)
            ZrSceneManager.inst.Forward(Scenes.CreateCharacter, kind);
    }
}
