namespace BattleLogic;

/// <summary>A side's crystal: it never turns, and its life is shown on its player's panel instead of a bar.</summary>
public sealed class CrystalView : PropView
{
    private const float SecondsToShake = 3;

    private SceneObject? _crystalEffect;

    private CrystalModel Crystal => (CrystalModel)_model;

    public override void initWithModel(ArmyBaseModel model, bool isPreview)
    {
        base.initWithModel(model, isPreview);
        CreateEffect();
    }

    public override void Show(bool isShow)
    {
        base.Show(isShow);
        _crystalEffect.OrNull()?.Active = isShow;
    }

    public override void Revive()
    {
        base.Revive();
        _crystalEffect.OrNull()?.Active = true;
    }

    public override void CreateBloodBar() => ReportBossHealth();

    public override void RotateToTargetImmediately(Vector3 targetPos)
    {
    }

    public override void StandAsRuin()
    {
        base.StandAsRuin();
        _crystalEffect.OrNull()?.Active = false;
    }

    /// <summary>The battle's loudest moment is shown even when effects are off. The stone stays.</summary>
    protected override IEnumerator ShowDeadEffect()
    {
        if (CreateSideEffect(Crystal.DeadEffectPath) is { } effect)
        {
            effect.Name = "deadEffect";
            Hang(effect, Transform, Vector3.Zero);
        }
        yield return Wait.Seconds(SecondsToShake);
        ShakeCameraHard();
        _crystalEffect.OrNull()?.Active = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _crystalEffect.OrNull()?.Destroy();
    }

    private SceneObject? CreateSideEffect(string path) =>
        path is "" or "0" ? null : ArmyFactory.CreateFactionEffect(path, Crystal.Faction);

    private void CreateEffect()
    {
        _crystalEffect = CreateSideEffect(Crystal.IdleEffect);
        _crystalEffect?.Transform.Position = IdleEffectPosition();
        if (!BattleSetting.NeedShowEffect)
            SceneObject.Child("ef_crystal_shadow")?.Active = false;
    }

    /// <summary>
    /// The card says "0" for the crystal's own place, or lists one for the own, the other and the teammate's side.
    /// </summary>
    private Vector3 IdleEffectPosition()
    {
        if (Crystal.IdleEffectPos == "0")
            return Crystal.BornPosition;

        int side = Array.IndexOf([CardFaction.Local, CardFaction.Opponent, CardFaction.Teammate], Crystal.Faction);
        var position = LogicUtils.StringToVector3(Crystal.IdleEffectPos.Split(';').ElementAtOrDefault(side), ",");
        bool sharesItsCamp = BattlePlayerManager.inst.CurBattleMode == BattleMode.FB2V1
            && Crystal.Faction is CardFaction.Local or CardFaction.Teammate;
        return sharesItsCamp ? position + Vector3.UnitX * Crystal.BornPosition.X : position;
    }
}
