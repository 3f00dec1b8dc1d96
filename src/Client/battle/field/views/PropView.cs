namespace BattleLogic;

/// <summary>A building. Its effects hang on the figure itself, so they grow with it.</summary>
public class PropView : ArmyBaseView
{
    private PropModel Prop => (PropModel)_model;

    /// <summary>The camera looks across the field, and would see a gate or a fence that faces the enemy only by its edge.</summary>
    public override void initWithModel(ArmyBaseModel model, bool isPreview)
    {
        base.initWithModel(model, isPreview);
        if (Prop is { TypeOfArmy: CardType.Prop, Rotatable: false })
            RotateToTargetImmediately(model.Position + GetFowardVector() - Vector3.UnitX);
    }

    public override void OnArmyAdmission()
    {
        base.OnArmyAdmission();
        ShowForAWhile(Prop.BuildEffectPath, Transform, Vector3.Zero, Prop.BuildTime);
    }

    public override void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        base.OnAttacked(attacker, hitPoint);
        PlayRepelSound(hitPoint);
        if (Prop.Hp < Prop.MaxHp * 0.5f)
            ShowForAWhile(Prop.HitedEffectPath, Transform, Vector3.Zero, 1);
    }

    protected override IEnumerator ShowDeadEffect()
    {
        ShowFallen();
        ShowForAWhile(Prop.DeadEffectPath, Transform, Vector3.Zero, EffectSeconds);
        yield return Wait.Seconds(1.1f);
        yield return Vanish(0.3f);
    }
}
