namespace BattleLogic;

/// <summary>A hero is heard when it is hit; a troop only when it is thrown back.</summary>
public sealed class HeroView : ArmyBaseView
{
    public override void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        base.OnAttacked(attacker, hitPoint);
        PlayRepelSound(hitPoint);
    }
}
