namespace BattleLogic;

/// <summary>
/// What the player sees and hears of one unit. It decides nothing: the controller and the statuses call it on every client,
/// and it places, turns, shades and decorates the figure.
/// </summary>
public partial class ArmyBaseView : Component
{
    /// <summary>Half the width of a foot soldier's base.</summary>
    public const float SoldierRadius = 4.8f;

    private const string Indicators = "BuildOut/BattlePrefabs/Indicator/";

    /// <summary>Rings and shadows lie this far above the ground, so that it does not show through them.</summary>
    private static readonly Vector3 AboveGround = new(0, 0.1f, 0);

    protected ArmyBaseModel _model = null!;
    private ArmyBaseController _ctrl = null!;
    private ArmyAnimator _animationCtrl = null!;
    private SceneObject? _shadow;
    private SceneObject? _indicator;
    private bool _isAdmission;
    private Footing _footing = null!;

    /// <summary>Half the width of the figure's base, by which rings and shadow are sized.</summary>
    private float BaseRadius => _model.BodyRange / 2;

    /// <summary>
    /// How much larger than the rules have it a figure is drawn. Soldiers gain most, or giants would hide the towers.
    /// </summary>
    public float Size => 1;

    /// <summary>So many stand around it that only the figures may show.</summary>
    public bool IsInThrong => _footing.Throng > 0.4f;

    /// <summary>More than a handful stand around it.</summary>
    private bool IsInCrowd => _footing.Throng > 0;

    private float Height => _panelAnchor == null ? _model.BodyRange * 2 : _panelAnchor.Position.Y - Transform.Position.Y;

    /// <summary>Of the figure as it is made, which looks along the field.</summary>
    private float Span => Parts.Count == 0 ? 0 : Parts.Max(part => part.Bounds.Max.X) - Parts.Min(part => part.Bounds.Min.X);

    private static StandingRoom StandingRoom => World.Single<StandingRoom>();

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
        AddShadow();
        _footing = new Footing(
            Transform, model.BodyRange, Span, Height, Size, KindOfFooting(isPreview), -(int)GetFowardVector().Z,
            model.CardModel.CardId, flies: model.armyServices == ArmyServices.Airman);
        StandingRoom.Add(_footing);
        Base?.Transform.IsSeenLevel = true;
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
        StandingRoom.Remove(_footing);
        SetDeathwhisperShow();
        DestroyAdditions();
        if (_model.SignType == ArmySignType.Fixed)
            ShakeCameraHard();

        // Without its side's colour below it nobody counts it among the living.
        ShowBase(_model.SignType != ArmySignType.Nomal);
        if (_model.SignType == ArmySignType.Nomal && !ArmyHelper.IsAbleToPassiveRevive(_model))
            ShowGrave();
        StartTask(ShowDeadEffect());
    }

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
        StandingRoom.Add(_footing);
        _seeker?.Enabled = true;
        (_look.Spirit, _look.HasFallen) = (null, false);
        ArmyFactory.InitShader(SceneObject, _model.CardModel);
        ShowBase(true);
        _animationCtrl.OnRevive();
        CreateBloodBar();
        bloodBar?.SetFactionAndRarity(_model);
        Transform.LocalScale = new Vector3(_model.ScaleFactor);
        SceneObject.Get<CapsuleCollider>()?.Enabled = true;
        ShowIndicator(true);
        if (_shadow == null)
            AddShadow();
    }

    public void DestroyThis()
    {
        HideBloodBar(true);
        _anchor.OrNull()?.SceneObject.DestroyNow();
        SceneObject.DestroyNow();
    }

    protected override void OnStart() => StandingRoom.Welcome();

    protected override void OnFixedStep()
    {
        StandingRoom.Advance();
        UpdateAnchor();
        if (_isAdmission)
            ProcessUpdate();
    }

    // A preview is put out of sight a moment before it goes, and those who come in its place need its room.
    protected override void OnDisabled() => StandingRoom.Remove(_footing);

    protected override void OnDestroyed() => _anchor.OrNull()?.SceneObject.Destroy();

    protected static void ShakeCameraHard() => ShakeCamera(strength: 4, vibrato: 30);

    private static void ShakeCamera(float strength, int vibrato) =>
        BattleFieldController.inst?.CameraCtrl.OrNull()?.DOShakePosition(1, strength, vibrato, 90, false, true);

    private FootingKind KindOfFooting(bool isPreview) =>
        _model.SignType != ArmySignType.Nomal ? FootingKind.Camp
        : _model.IsStructure ? FootingKind.Building
        : isPreview ? FootingKind.Preview
        : _model.IsGiant ? FootingKind.Giant
        : FootingKind.Soldier;

    private void ProcessUpdate()
    {
        UpdateRotation();
        UpdateNormalMove();
        UpdateAmendMove();
        UpdateEffectMove();
        UpdateFlash();
        if (_look.Spirit != null && _model.IsDead)
            UpdateDeathwhisperPosition();
    }

    private void AddShadow()
    {
        const float widthPerRadius = 2.8f;
        _shadow = ArmyFactory.AddShadow(SceneObject);
        if (_shadow == null || _model.ScaleFactor <= 0)
            return;
        _shadow.Transform.IsSeenLevel = true;
        _shadow.Transform.LocalPosition = AboveGround / _model.ScaleFactor;
        _shadow.Transform.LocalScale = new Vector3(BaseRadius * widthPerRadius / _model.ScaleFactor);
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
        ring.Transform.LocalScale = new Vector3(BaseRadius * Size);
    }

    private void ShowIndicator(bool isShow) => _indicator.OrNull()?.Active = isShow && !IsHidden;
}
