namespace BattleLogic;

/// <summary>A side's crystal: it never turns, and its life is shown on its player's panel instead of a bar.</summary>
public sealed class CrystalView : PropView
{
    /// <summary>
    /// Seconds after its death at which the stone bursts, in time with its effect and sound, and the ground shakes.
    /// </summary>
    private const float BurstTime = 0.5f, ShakeTime = 3;

    public const string CrackedEffect = "BuildOut/Art/Effect/Crystal/Cracked", FailingEffect = "BuildOut/Art/Effect/Crystal/Failing";

    /// <summary>With less life than these a crystal cracks, and smokes.</summary>
    private const float Cracked = 0.65f, Failing = 0.2f;

    private const float LifeSeconds = 5;

    private SceneObject? _crystalEffect;
    private BloodBarCrystal? _life;
    private float _lastShare = 1;

    private CrystalModel Crystal => (CrystalModel)_model;

    /// <summary>Above what is left of its life, which is shown with each blow.</summary>
    public override Vector3? TipOrigin => base.TipOrigin + new Vector3(0, 6, 0);

    private Transform LifePlace => _panelAnchor ?? Transform;

    // Its pool may have lent the bar to another crystal since.
    private bool IsLifeShown => _life is { SceneObject.Active: true } && _life.ParentTrans == LifePlace;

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
        ShowStone(true);
        _crystalEffect.OrNull()?.Active = true;
    }

    public override void CreateBloodBar() => ReportBossHealth();

    /// <summary>Where one looks when it is attacked, it says what is left of it.</summary>
    public override void RefreshHp()
    {
        base.RefreshHp();
        float share = _model.IsDead ? 0 : (float)_model.Hp / _model.MaxHp;
        ShowEffect(CrackedEffect, share is > 0 and < Cracked, BuffAnchor.Foot);
        ShowEffect(FailingEffect, share is > 0 and <= Failing, BuffAnchor.Foot);
        if (share > 0 && (share < _lastShare || IsLifeShown))
            ShowLife(share);
        _lastShare = share;
    }

    public override void RotateToTargetImmediately(Vector3 targetPos)
    {
    }

    protected override void ShowRuin()
    {
        ShowStone(false);
        _crystalEffect.OrNull()?.Active = false;
    }

    /// <summary>The battle's loudest moment is shown even when effects are off.</summary>
    protected override IEnumerator ShowDeadEffect()
    {
        HideLife();
        if (CreateSideEffect(Crystal.DeadEffectPath) is { } effect)
        {
            effect.Name = "deadEffect";
            Hang(effect, Transform, Vector3.Zero);
        }
        yield return Wait.Seconds(BurstTime);
        ShowStone(false);
        yield return Wait.Seconds(ShakeTime - BurstTime);
        ShakeCameraHard();
        _crystalEffect.OrNull()?.Active = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _crystalEffect.OrNull()?.Destroy();
    }

    /// <summary>For some seconds after each blow.</summary>
    private void ShowLife(float share)
    {
        HideLife();
        _life = BloodBarCrystal.ShowBar(_model.Faction, share, LifePlace);
        _life.hpFactionObj.Color = SideColors.Of(_model.Faction);
        _life.TxtHp.Show(_model.Hp, Color.White);
        ObjectPoolManager.DestroyPooled(_life.SceneObject, LifeSeconds);
    }

    private void HideLife()
    {
        if (IsLifeShown)
            _life!.Release();
    }

    private void ShowStone(bool isShown) => Transform.FindChildRecursive("crystal02")?.SceneObject.Active = isShown;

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
