namespace BattleLogic;

/// <summary>Hides the icons of six passive skills, "psIcon1" to "psIcon6", below it. For scripts only.</summary>
public sealed class PassiveSkillIconsBehaviour : Component
{
    protected override void OnAwake()
    {
        for (int slot = 1; slot <= 6; slot++)
            SceneObject.Child($"psIcon{slot}")?.Active = false;
    }
}
