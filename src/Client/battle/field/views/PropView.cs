/*
 * Adds a building's own effects to what the base view does on admission, on a hit and on death.
 */
namespace BattleLogic;

/// <summary>A building. Its effects hang on the figure itself, so they grow with it.</summary>
public class PropView : ArmyBaseView
{
    private PropModel Prop => (PropModel)_model;

    public override void OnArmyAdmission()
    {
        base.OnArmyAdmission();
        PlayBuildEffect();
    }

    public void PlayBuildEffect() => ShowForAWhile(Prop.BuildEffectPath, Transform, Vector3.Zero, Prop.BuildTime);

    public override void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        base.OnAttacked(attacker, hitPoint);
        PlayRepelSound(hitPoint);
        // The test is strict: with MaxHp 1000, Hp 500 shows nothing and 499 does.
        if (Prop.Hp < Prop.MaxHp * 0.5f)
            ShowForAWhile(Prop.HitedEffectPath, Transform, Vector3.Zero, 1);
    }

    /// <summary>
    /// Nothing is waited for, but as an iterator it shows the effect only once its caller first
    /// advances it.
    /// </summary>
    protected override IEnumerator ShowDeadEffect()
    {
        ShowForAWhile(Prop.DeadEffectPath, Transform, Vector3.Zero, EffectSeconds);
        yield break;
    }
}
