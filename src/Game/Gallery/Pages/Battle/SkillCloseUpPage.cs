namespace Arvenhold.Game.Gallery;

/// <summary>The camera that leaves the battle to look a hero in the face. No card's skill asks for it yet.</summary>
public sealed class SkillCloseUpPage : GalleryPage
{
    private const int Aurex = 206, Aldith = 107;

    private ArmyBaseModel _hero = null!;

    /// <summary>A close-up that is ready to begin at that unit.</summary>
    public static GameCameraForSkill Place(ArmyBaseModel caster) =>
        Instantiate("BuildOut/BattlePrefabs/Camera/SkillCamera", caster.Transform).Get<GameCameraForSkill>()!;

    protected override void Build()
    {
        OpenBattle(new Sparring { Ours = [Aurex, Aldith] });
        _hero = Sparring.Put(Sparring.Us, Aurex, new Vector3(0, 0, 60), Pilot)[0];
        Sparring.Put(Sparring.Us, Aldith, new Vector3(20, 0, 55), Pilot);
        Step("from the front", () => Begin(SkillCameraType.NormalFocuse));
        Step("around", () => Begin(SkillCameraType.Rotate));
        Step("from below", () => Begin(SkillCameraType.LookUpTo));
        Step("with the others", () => Begin(SkillCameraType.GlobalToFriend));
        Step("back to the battle", () => Pilot.Wait(2));
    }

    private void Begin(SkillCameraType type)
    {
        Pilot.Wait(2);
        var closeUp = Place(_hero);
        closeUp.BeginMove(_hero, BattleFieldController.inst!.MainCamera.SceneObject, type);
        closeUp.AfterIssueSkill();
        Pilot.Wait(0.6);
    }
}
