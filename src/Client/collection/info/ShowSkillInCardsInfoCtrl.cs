/*
 * Builds the scroll from its template, places it, and starts two separate texture loads, one for
 * the spell's icon and one for the paper of its race. ShowSkillMode does not wait for them: Load
 * shows each part as its texture arrives.
 */
namespace Arvenhold.Client.Collection;

/// <summary>The scroll that stands for a spell, which has no figure.</summary>
public sealed class ShowSkillInCardsInfoCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CardsInfo/JuanZhou";

    public SceneObject Skill = null!;
    public MeshRenderer SkillIconMaterial = null!;
    public MeshRenderer JuanZhouRaceTexture = null!;

    /// <summary>The scroll shows itself when its paper has been loaded.</summary>
    public static SceneObject ShowSkillMode(Transform parent, string skillIconPath, CardRace skillRace)
    {
        var scroll = LogicUtils.AddChild<ShowSkillInCardsInfoCtrl>(parent.SceneObject, TemplatePath)!;
        // Hiding must come before the loads, whose callbacks do the showing.
        scroll.SceneObject.Active = scroll.Skill.Active = false;
        scroll.Transform.LocalPosition = new Vector3(-104, -220, 409);
        scroll.Transform.LocalRotation = Quaternion.Euler(new Vector3(0, 180, 0));
        scroll.Transform.LocalScale = new Vector3(350);
        scroll.SetSkillIcon(skillIconPath);
        scroll.SetTexture(skillRace);
        return scroll.SceneObject;
    }

    public void SetSkillIcon(string skillIconPath) => Load(skillIconPath, SkillIconMaterial, Skill);

    /// <summary>
    /// The number of the race picks the paper: a race of value 2 loads juanz2.png.
    /// </summary>
    public void SetTexture(CardRace skillRace) =>
        Load($"CardInfoScengBG/JuanZhou/juanz{(int)skillRace}.png", JuanZhouRaceTexture, SceneObject);

    private static void Load(string path, MeshRenderer target, SceneObject thenShown) =>
        ZrResourcesHelper.LoadTextureFromContainerAsync(path, texture =>
        {
            // The texture may come after the scroll is gone; then there is nothing left to dress
            // or show.
            if (thenShown == null)
                return;
            target.SharedMaterial.MainTexture = texture;
            thenShown.Active = true;
        });
}
