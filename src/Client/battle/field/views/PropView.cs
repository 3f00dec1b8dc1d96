namespace BattleLogic;

/// <summary>A building. Its effects hang on the figure itself, so they grow with it.</summary>
public class PropView : ArmyBaseView
{
    public const string RuinModel = "BuildOut/ModelPrefabs/Ruin", SmoulderEffect = "BuildOut/Art/Effect/Building/Smoulder";

    private const float NumbersHeight = 0.25f;

    private SceneObject? _ruin;

    private PropModel Prop => (PropModel)_model;

    /// <summary>
    /// On a played building itself, for above its roof a number would seem to be the neighbour's. A building has no face to hide.
    /// </summary>
    public override Vector3? TipOrigin =>
        _model.SignType == ArmySignType.Nomal ? Vector3.Lerp(Transform.SeenPosition, HatTop, NumbersHeight) : base.TipOrigin;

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

    public override void Revive()
    {
        base.Revive();
        _ruin.OrNull()?.Destroy();
    }

    protected override IEnumerator ShowDeadEffect()
    {
        ShowFallen();
        ShowForAWhile(Prop.DeadEffectPath, Transform, Vector3.Zero, EffectSeconds);
        yield return Wait.Seconds(1.1f);

        // What the story has put there is a deed when it falls, and stays to be seen.
        if (Prop.CardModel.MonsterType == MonsterCardType.Npc)
        {
            LeaveRuin();
            if (_ruin != null && BattleSetting.NeedShowEffect)
                ZrResources.Load<Template>(SmoulderEffect + ".prefab")?.Instantiate(_ruin.Transform);
        }
        yield return Vanish(0.3f);
    }

    /// <summary>It belongs to the field, for the unit is soon taken off the board.</summary>
    private void LeaveRuin()
    {
        if (BattleFieldController.inst is not { } field)
            return;
        _ruin = ZrResources.Load<Template>(RuinModel + ".prefab")!.Instantiate(field.Transform);
        _ruin.Transform.Position = _model.Position;
        MeshRenderer.SetTeamColor(_ruin, SideColors.Of(_model.Faction));
    }
}
