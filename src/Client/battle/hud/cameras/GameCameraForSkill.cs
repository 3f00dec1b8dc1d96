namespace BattleLogic;

/// <summary>
/// A close-up of a skill: a pooled camera that shows the heroes alone, flown by the state of its animator that is named like
/// the skill's camera type. It gives the view back when that state is over. For scripts only.
/// </summary>
public sealed class GameCameraForSkill : Component
{
    private const float CloseUpFov = 60;

    public Template? SkillSkyBox;

    private readonly HashSet<ArmyBaseModel> _showTargets = [];
    private SceneObject? _skyBox, _mainCamera;
    private ArmyBaseModel _caster = null!;
    private SkillCameraType _type;
    private Color _originFogColor;

    /// <summary>The caster and, once the skill is issued, the side that it is meant for.</summary>
    public IReadOnlySet<ArmyBaseModel> ShowTargets => _showTargets;

    private static BattleFieldUIController? Screen =>
        BattleFieldController.inst?.BattleFieldUIAnchor.SceneObject.GetInChildren<BattleFieldUIController>();

    public void BeginMove(ArmyBaseModel caster, SceneObject mainCarmera, SkillCameraType type)
    {
        _caster = caster;
        _mainCamera = mainCarmera;
        _type = type;
        _originFogColor = Lighting.Current.FogColor;
        if (SkillSkyBox == null)
            Log.Error("NO SKYBOX!");
        else
            _skyBox ??= ObjectPoolManager.CreatePooled(SkillSkyBox, caster.Position.WithY(0), Quaternion.Identity);

        Screen?.ShowBattleUI(BFUIStatues.Skilling, null);
        _mainCamera.Active = false;
        _showTargets.Clear();
        _showTargets.Add(caster);

        var eye = SceneObject.GetOrAdd<Camera>();
        eye.FieldOfView = CloseUpFov;
        eye.Background = Color.Black;
        eye.Clear = CameraClear.Color;
        eye.LayerMask = Layers.Mask(SceneObject.Layer);
        SetArmiesLayer(SceneObject.Layer);
        SceneObject.Get<Animator>()?.Play(type.ToString());
    }

    public void AfterIssueSkill()
    {
        if (_type.ToString().Contains("enemy", StringComparison.OrdinalIgnoreCase))
            ShowEnemy();
        else if (_type.ToString().Contains("friend", StringComparison.OrdinalIgnoreCase))
            ShowFriend();
    }

    public void EndMove()
    {
        if (_mainCamera.OrNull() is { } main)
        {
            main.Active = true;
            main.Get<BaseCameraController>()?.IsMovingByGesture = false;
            main.Get<BaseCameraController>()?.ReleaseCamera();
        }
        if (_type != SkillCameraType.KilledBoss)
            Screen?.ShowBattleUI(BFUIStatues.Battling, null);

        if (_skyBox != null)
            ObjectPoolManager.DestroyPooled(_skyBox);
        _skyBox = null;
        ObjectPoolManager.DestroyPooled(SceneObject);
        SetArmiesLayer(Layers.Default);
        Lighting.Current.FogColor = _originFogColor;
    }

    protected override void OnEnabled() => SkillAnimation.AnimationEnd += HandleAnimationEnd;

    protected override void OnDisabled() => SkillAnimation.AnimationEnd -= HandleAnimationEnd;

    private static void SetArmiesLayer(int layer)
    {
        foreach (var army in ArmyFrameBuffer.GetAllArmies())
            SetArmyLayer(army, layer);
    }

    private static void SetArmyLayer(ArmyBaseModel army, int layer) => army.SceneObject.Get<HeroView>()?.SetArmyLayer(layer);

    private void HandleAnimationEnd()
    {
        Log.Info("Skill Animation Ended!");
        EndMove();
    }

    private void ShowEnemy() => _showTargets.UnionWith([.. ArmyHelper.GetEnemies(_caster.Faction, includeNeutral: false)]);

    private void ShowFriend() => _showTargets.UnionWith([.. ArmyHelper.GetFriends(_caster.Faction, onlyAlive: true)]);
}
