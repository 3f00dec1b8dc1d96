namespace BattleLogic;

/// <summary>
/// What the player sees and hears of one unit. It decides nothing: the controller and the statuses call it on every client,
/// and it places, turns, shades and decorates the figure.
/// </summary>
public partial class ArmyBaseView : Component
{
    private const string Indicators = "BuildOut/BattlePrefabs/Indicator/";

    /// <summary>Rings and shadows lie this far above the ground, so that it does not show through them.</summary>
    private static readonly Vector3 AboveGround = new(0, 0.1f, 0);

    protected ArmyBaseModel _model = null!;
    private ArmyBaseController _ctrl = null!;
    private ArmyAnimator _animationCtrl = null!;
    private SceneObject? _shadow;
    private SceneObject? _indicator;
    private bool _isAdmission;

    public void SetupCtrl(ArmyBaseController ctrl) => _ctrl = ctrl;

    public virtual void initWithModel(ArmyBaseModel model, bool isPreview)
    {
        _model = model;
        LoadAssets();
        _animationCtrl = SceneObject.Get<ArmyAnimator>()!;
        RotateToTargetImmediately(model.Position + GetFowardVector());
        FindAnchors();
        InitAnimationParams(model.ScaleFactor, model.MoveAmendRatio);
        MeshRenderer.SetTeamColor(SceneObject, SideColors.Of(model.Faction));
        _shadow = ArmyFactory.AddShadow(SceneObject);
        SceneObject.Name += $"(bid:{model.Bid})";
        if (!isPreview)
            InitAstar();
    }

    public void InitAnimationParams(float factor, float MoveAmendRatio)
    {
        Transform.LocalScale = new Vector3(factor);
        _animationCtrl.MoveAmendRatio = MoveAmendRatio;
        _animationCtrl.SetAnimMoveSpeed();
    }

    public Vector3 GetFowardVector() =>
        _model.Faction is CardFaction.Local or CardFaction.Teammate ? -Vector3.UnitZ : Vector3.UnitZ;

    public virtual void OnArmyAdmission()
    {
        _isAdmission = true;
        if (_model.TypeOfArmy == CardType.Hero || (_model.SignType == ArmySignType.Boss && _model.TypeOfArmy != CardType.Crystal))
            CreateIndicator();
    }

    public virtual void Show(bool isShow)
    {
        // The shadow's own renderer must stay off while the shadow is merged with the others.
        _shadow.OrNull()?.Active = false;
        foreach (var part in SceneObject.GetAllInChildren<Renderer>())
            part.Enabled = isShow;
        foreach (var element in SceneObject.GetAllInChildren<Graphic>(includeInactive: true))
            element.SceneObject.Active = isShow;
        _shadow.OrNull()?.Active = isShow;
        ShowIndicator(isShow && _isAdmission);
    }

    public void SetArmyLayer(int layer) => SceneObject.SetLayerOfTree(layer);

    public bool IsPlayingForState(ActionState state) => _animationCtrl.IsPlayingForState(state);

    public void OnFactionChanged()
    {
        MeshRenderer.SetTeamColor(SceneObject, SideColors.Of(_model.Faction));
        bloodBar?.SetFactionAndRarity(_model);
        if (_indicator != null)
            CreateIndicator();
        RefreshLook();
        ShowTraces();
    }

    public void OnDead()
    {
        SetDeathwhisperShow();
        DestroyAdditions();
        if (_model.SignType == ArmySignType.Fixed)
            ShakeCameraHard();
        StartTask(ShowDeadEffect());
    }

    /// <summary>What a death shows besides the figure, which lies there until the unit is removed.</summary>
    protected virtual IEnumerator ShowDeadEffect()
    {
        yield break;
    }

    /// <summary>It fell before this client came into the battle.</summary>
    public virtual void StandAsRuin() => DestroyAdditions();

    /// <summary>Takes away all that marks the unit as one that still fights.</summary>
    public void DestroyAdditions()
    {
        ShowSelectIndicator(false);
        HideBloodBar(true);
        ShowIndicator(false);
        _shadow.OrNull()?.Destroy();
        _shadow = null;
        SceneObject.Get<CapsuleCollider>()?.Enabled = false;
        StopAstar();
        _seeker?.Enabled = false;
        ShowEffect(DeathwhisperMark, false, BuffAnchor.Foot);
    }

    public virtual void Revive()
    {
        StopTasks();
        _seeker?.Enabled = true;
        _look.Spirit = null;
        ArmyFactory.InitShader(SceneObject, _model.CardModel);
        _animationCtrl.OnRevive();
        CreateBloodBar();
        bloodBar?.SetFactionAndRarity(_model);
        Transform.LocalScale = new Vector3(_model.ScaleFactor);
        SceneObject.Get<CapsuleCollider>()?.Enabled = true;
        ShowIndicator(true);
        _shadow ??= ArmyFactory.AddShadow(SceneObject);
    }

    public void DestroyThis()
    {
        HideBloodBar(true);
        _anchor.OrNull()?.SceneObject.DestroyNow();
        SceneObject.DestroyNow();
    }

    protected override void OnFixedStep()
    {
        UpdateAnchor();
        if (_isAdmission)
            ProcessUpdate();
    }

    protected override void OnDestroyed() => _anchor.OrNull()?.SceneObject.Destroy();

    protected static void ShakeCameraHard() => ShakeCamera(strength: 4, vibrato: 30);

    private static void ShakeCamera(float strength, int vibrato) =>
        BattleFieldController.inst?.CameraCtrl.OrNull()?.DOShakePosition(1, strength, vibrato);

    private void ProcessUpdate()
    {
        UpdateRotation();
        UpdateNormalMove();
        UpdateAmendMove();
        UpdateEffectMove();
        if (_look.Spirit != null && _model.IsDead)
            UpdateDeathwhisperPosition();
    }

    /// <summary>
    /// The ring on the ground that sets heroes and bosses apart from the troops, in their side's colour: own blue, other red. The
    /// templates' names have it the other way round.
    /// </summary>
    private void CreateIndicator()
    {
        _indicator.OrNull()?.Destroy();
        string name = _model.SignType == ArmySignType.Boss ? "BossIndicator"
            : _model.Faction == CardFaction.Local ? "RedIndicator"
            : "BlueIndicator";
        _indicator = ZrResources.Load<Template>($"{Indicators}{name}.prefab")?.Instantiate(Anchor);
        if (_indicator == null)
            return;
        LayRing(_indicator);
        _indicator.GetInChildren<Renderer>()?.Overrides.SetColor("_Color", SideColors.Of(_model.Faction));
    }

    private void LayRing(SceneObject ring)
    {
        ring.Transform.SetParent(Anchor, keepWorldPlacement: false);
        ring.Transform.LocalPosition = AboveGround;
        ring.Transform.LocalScale = new Vector3(_model.BodyRadius);
    }

    private void ShowIndicator(bool isShow) => _indicator.OrNull()?.Active = isShow && !IsHidden;
}
