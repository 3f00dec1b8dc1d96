using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The pooled panel over a unit: its life, attack and timers. It follows the unit, faces the camera, and goes back to its pool
/// when the unit is dead. Hits come many times a second, so it animates by itself and makes no tweens.
/// </summary>
public class BaseBloodBar : Component
{
    private const string Templates = "BuildOut/BattlePrefabs/Phalanx/";
    private const float TrailSeconds = 1;

    /// <summary>So long a guard has stood when it shows that it means to. Between two blows it stands for less.</summary>
    private const float SecondsOnGuard = 2.5f;

    /// <summary>In a throng, only who has less than this share of life left shows it.</summary>
    private const float BadlyHurt = 0.5f;

    /// <summary>A troop's gauges are smaller than a hero's or a building's.</summary>
    private static readonly Vector3 TroopGauges = new(0.62f, 0.75f, 1);

    public Transform Gauges = null!;
    public SceneObject Warning = null!;
    public Slider preTimer = null!;
    public Slider eventTimer = null!;
    public Slider hpBar = null!;

    /// <summary>Trails behind the life, to show how much was just lost.</summary>
    public Slider shadowBar = null!;

    public Image hpFactionObj = null!;
    public Image SkillCD = null!;
    public Image Background = null!;
    public BarNumber TxtHp = null!;
    public BarNumber TxtAtk = null!;

    /// <summary>To the right of the gauges; to their left the attack with its sword, or a healer's sign.</summary>
    public SceneObject LifeLabel = null!, AttackLabel = null!, HealerBadge = null!;

    /// <summary>The shield above one who stands at a post, and has not been forgotten there.</summary>
    public SceneObject GuardBadge = null!;

    public Text TxtSkillAtk = null!;

    private Camera? _worldCamera;
    private float _worldScale;

    /// <summary>What the present placement was made for. Most units stand, and so does the camera.</summary>
    private (Vector3 Position, int? CameraVersion, float? FieldOfView) _placedFor;
    private ArmyBaseModel? _model;
    private bool _isTroop;
    private float _standingTime;
    private float skillAtkPara;

    /// <summary>An exclusive source holds the cooldown's fill.</summary>
    private bool controlSkillCD;

    private float _trailFrom, _trailTime = TrailSeconds;

    public Transform? ParentTrans { get; set; }

    private static bool IsFlat => BattleOptions.instance.IsShow2DBloodBar;

    public bool Shows(ArmyBaseModel model) => ReferenceEquals(_model, model);

    /// <param name="preVal">The share of life that the bar comes from, for the kinds that show it.</param>
    public virtual void init(ArmyBaseModel model, Transform parent, float preVal)
    {
        _model = model;
        ParentTrans = parent;
        _isTroop = model.TypeOfArmy == CardType.Pawn;
        _standingTime = 0;
        Gauges.LocalScale = _isTroop ? TroopGauges : Vector3.One;
        var end = new Vector3(Background.Rect.Width / 2 * Gauges.LocalScale.X, 0, 0);
        LifeLabel.Transform.LocalPosition = end;
        AttackLabel.Transform.LocalPosition = HealerBadge.Transform.LocalPosition = -end;
        ShowEventTimer(false);
        ShowPreTime(false);
        SkillCD.SceneObject.Active = TxtSkillAtk.SceneObject.Active = false;
        Background.Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer("UIBattleBloodBar", model.IsFlash ? "heroblood_2" : "heroblood_1");
        RefreshHp();
        RefreshAttack();
        Settle();
        Follow();
    }

    public virtual void SetFactionAndRarity(ArmyBaseModel model)
    {
    }

    public void Release()
    {
        (_model, ParentTrans) = (null, null);
        ObjectPoolManager.DestroyPooled(SceneObject);
    }

    public void SetBloodBarInVisible(bool isInvisible) => SceneObject.Active = !isInvisible;

    public void ShowEventTimer(bool isShow) => eventTimer.SceneObject.Active = isShow;

    public void RefreshEventTimer(float timeRatio)
    {
        if (eventTimer.SceneObject.Active)
            eventTimer.Value = timeRatio;
    }

    public void ShowPreTime(bool isShow) => preTimer.SceneObject.Active = isShow;

    public void RefreshPreTime(float preTime)
    {
        if (preTime < 0)
            return;
        ShowPreTime(true);
        preTimer.Value = preTime / _model!.DeployTime;
    }

    public void RefreshHp()
    {
        hpBar.Value = (float)_model!.Hp / _model.MaxHp;
        (_trailFrom, _trailTime) = (shadowBar.Value, 0);
        TxtHp.Show(_model.Hp, Color.White);
    }

    public void RefreshAttack()
    {
        float change = _model!.Strength - _model.OriginStrength;
        TxtAtk.Show((int)MathF.Floor(_model.Strength),
            change == 0 ? Color.White : Theme.Color(change > 0 ? "good" : "warning"));
        (skillAtkPara, controlSkillCD) = (0, false);
    }

    public void RefreshSkillAttack(float addPara)
    {
        skillAtkPara = Math.Max(skillAtkPara, addPara) + addPara;
        TxtSkillAtk.SetText(ValueText.Of(skillAtkPara));
        TxtSkillAtk.SceneObject.Active = true;
        var label = TxtSkillAtk.Transform;
        label.KillTweens();
        label.TweenScale(2, 0.3f).OnComplete(() => label.TweenScale(1, 0.3f).WithEase(Ease.InBounce));
    }

    /// <param name="ex">Takes the fill for this source alone, until the attack is next refreshed.</param>
    public void RefreshSkillCD(float cur, float max, bool ex)
    {
        SkillCD.SceneObject.Active = true;
        controlSkillCD |= ex;
        if (ex || !controlSkillCD)
            SkillCD.FillAmount = (max - cur) / max;
    }

    public void ShowWarning()
    {
        ShowPreTime(false);
        Warning.Active = true;
        Warning.Transform.KillTweens();
        Warning.Transform.TweenScale(1.2f, 1).OnComplete(() =>
            Warning.Transform.TweenScale(1, 0.5f).OnComplete(() => Warning.Active = false));
    }

    /// <summary>
    /// Takes a bar from its pool and puts it into the world, or onto the screen when the debug switch asks for that.
    /// </summary>
    protected static T Take<T>(string name, SceneObject panel, float worldScale, float? flatScale) where T : BaseBloodBar
    {
        var bar = ZrResourcesHelper.LoadAndInstantiate($"{Templates}{typeof(T).Name}.prefab", pooled: true, logFail: false)!;
        bool isFlat = IsFlat && flatScale != null;
        bar.Name = name;
        bar.Transform.SetParent(isFlat ? BattleFieldController.inst!.BattleFieldUIAnchor.Transform : panel.Transform, false);
        bar.Transform.LocalScale = new Vector3(isFlat ? flatScale!.Value : worldScale);
        bar.Transform.LocalRotation = Quaternion.Identity;
        if (isFlat)
            bar.Transform.SetAsFirstSibling();
        var taken = bar.Get<T>()!;
        (taken._worldScale, taken._placedFor) = (worldScale, (Vector3.NaN, null, null));
        return taken;
    }

    protected void PlaceInWorld(Vector3 position)
    {
        var view = (position, _worldCamera?.Transform.Version, _worldCamera?.FieldOfView);
        if (view == _placedFor)
            return;
        _placedFor = view;
        Transform.LocalPosition = position;
        if (_worldCamera == null)
            return;
        Transform.LocalRotation = _worldCamera.Transform.Rotation;
        Transform.LocalScale = new Vector3(_worldScale * LabelSize.At(position, _worldCamera));
    }

    protected override void OnEnabled()
    {
        Warning.Active = false;
        _worldCamera = BattleSpace.FieldCamera;
    }

    protected override void OnFixedStep()
    {
        if (_model == null || _model.IsDead)
            Release();
        else
            Follow();
    }

    protected override void OnUpdate()
    {
        if (_model is null)
            return;

        // A paused battle has no fixed steps, but a dialogue or the wheel still turns its camera.
        if (Clock.Delta == 0)
            Follow();
        _standingTime = _model.GetAction() == ActionState.Idle ? _standingTime + Clock.Delta : 0;
        ShowWhatMatters();
        TxtHp.Advance();
        TxtAtk.Advance();
        if (_trailTime >= TrailSeconds)
            return;
        _trailTime = Math.Min(_trailTime + Clock.Delta, TrailSeconds);
        shadowBar.Value = float.Lerp(_trailFrom, hpBar.Value, Ease.InQuad.Evaluate(_trailTime / TrailSeconds));
    }

    /// <summary>
    /// Figures come first: soldiers stand so close that their numbers would hide them, and a full bar tells nothing. From afar
    /// only a wounded hero or building has a number, that of its life.
    /// </summary>
    private void ShowWhatMatters()
    {
        bool isNear = BattleFieldController.inst?.CameraCtrl.GetCameraInScroll() != false;
        bool isWounded = _model!.Hp < _model.MaxHp;
        bool hasBar = !_isTroop || _model.Hp < _model.MaxHp * (_model.view.IsInThrong ? BadlyHurt : 1) || eventTimer.SceneObject.Active;
        bool isHealer = _model.ModeOfAttack is AttackMode.Recover or AttackMode.RecoverRange;
        Gauges.SceneObject.Active = hasBar;
        LifeLabel.Active = hasBar && (isNear || isWounded && !_isTroop);
        AttackLabel.Active = hasBar && isNear && !isHealer && _model.ModeOfAttack != AttackMode.NoAtk
            && (!_isTroop || _model.Strength != _model.OriginStrength);
        HealerBadge.Active = isHealer;
        GuardBadge.Active = _model.IsGuard && _standingTime >= SecondsOnGuard && !_model.view.IsInThrong;
    }

    /// <summary>A reused bar must not play out the difference to its last unit.</summary>
    private void Settle()
    {
        (shadowBar.Value, _trailTime) = (hpBar.Value, TrailSeconds);
        TxtHp.Settle();
        TxtAtk.Settle();
        ShowWhatMatters();
    }

    private void Follow()
    {
        if (_worldCamera == null || ParentTrans == null)
            return;
        if (!IsFlat)
        {
            PlaceInWorld(ParentTrans.SeenPosition);
            return;
        }

        var onScreen = _worldCamera.WorldToScreen(ParentTrans.SeenPosition).XY;
        if (BattleFieldController.inst!.BattleFieldUIAnchor.ScreenToWorld(onScreen, App.inst.defaultCamera, out var point))
            Transform.Position = point;
    }
}
