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

    public Text TxtSkillAtk = null!;

    private Camera? _worldCamera;

    /// <summary>What the present placement was made for. Most units stand, and so does the camera.</summary>
    private (Vector3 Position, int? CameraVersion) _placedFor;
    private ArmyBaseModel? _model;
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
        ShowEventTimer(false);
        ShowPreTime(false);
        SkillCD.SceneObject.Active = TxtSkillAtk.SceneObject.Active = false;
        SetBackGround();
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
        _model = null;
        ParentTrans = null;
        ObjectPoolManager.DestroyPooled(SceneObject);
    }

    public void SetBackGround() => Background.Sprite =
        ZrResourcesHelper.LoadSpriteFromContainer("UIBattleBloodBar", _model!.IsFlash ? "heroblood_2" : "heroblood_1");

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
        _trailFrom = shadowBar.Value;
        _trailTime = 0;
        TxtHp.Show(_model.Hp, ColorOf(_model.Hp - _model.OriginMaxHp));
    }

    public void RefreshAttack()
    {
        TxtAtk.Show((int)MathF.Floor(_model!.Strength), ColorOf(_model.Strength - _model.OriginStrength));
        skillAtkPara = 0;
        controlSkillCD = false;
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
        taken._placedFor = (Vector3.NaN, null);
        return taken;
    }

    protected void PlaceInWorld(Vector3 position)
    {
        var view = (position, _worldCamera?.Transform.Version);
        if (view == _placedFor)
            return;
        _placedFor = view;
        Transform.LocalPosition = position;
        if (_worldCamera != null)
            Transform.LocalRotation = _worldCamera.Transform.Rotation;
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
        TxtHp.Advance();
        TxtAtk.Advance();
        if (_trailTime >= TrailSeconds)
            return;
        _trailTime = Math.Min(_trailTime + Clock.Delta, TrailSeconds);
        shadowBar.Value = float.Lerp(_trailFrom, hpBar.Value, Ease.InQuad.Evaluate(_trailTime / TrailSeconds));
    }

    /// <summary>Of a number that is above, below or at what the card says.</summary>
    private static Color ColorOf(float change) => change == 0 ? Color.White : change > 0 ? Color.Green : Color.Red;

    /// <summary>A reused bar must not play out the difference to its last unit.</summary>
    private void Settle()
    {
        shadowBar.Value = hpBar.Value;
        _trailTime = TrailSeconds;
        TxtHp.Settle();
        TxtAtk.Settle();
    }

    private void Follow()
    {
        if (_worldCamera == null || ParentTrans == null)
            return;
        if (!IsFlat)
        {
            PlaceInWorld(ParentTrans.Position);
            return;
        }

        var onScreen = _worldCamera.WorldToScreen(ParentTrans.Position).XY;
        if (BattleFieldController.inst!.BattleFieldUIAnchor.ScreenToWorld(onScreen, App.inst.defaultCamera, out var point))
            Transform.Position = point;
    }
}
