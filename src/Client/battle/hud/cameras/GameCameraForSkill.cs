namespace BattleLogic;

/// <summary>
/// A close-up of a skill: a pooled camera that shows the heroes alone, flown by the state of its animator that is named like
/// the skill's camera type.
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
        (_caster, _mainCamera, _type, _originFogColor) = (caster, mainCarmera, type, Lighting.Current.FogColor);
        if (SkillSkyBox == null)
            Log.Error("NO SKYBOX!");
        else if ((_skyBox ??= ObjectPoolManager.CreatePooled(SkillSkyBox)) is { Transform: var sky })
            sky.Position = caster.Position.WithY(sky.Position.Y);

        Screen?.ShowBattleUI(BFUIStatues.Skilling, null);
        _mainCamera.Active = false;
        _showTargets.Clear();
        _showTargets.Add(caster);

        var eye = SceneObject.GetOrAdd<Camera>();
        (eye.FieldOfView, eye.Background, eye.Clear) = (CloseUpFov, Color.Black, CameraClear.Color);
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
        Lighting.Current.FogColor = _originFogColor;
    }

    protected override void OnEnabled() => SkillAnimation.AnimationEnd += HandleAnimationEnd;

    protected override void OnDisabled() => SkillAnimation.AnimationEnd -= HandleAnimationEnd;

    private static void SetArmiesLayer(int layer)
    {
        foreach (var army in ArmyFrameBuffer.GetAllArmies())
            army.SceneObject.Get<HeroView>()?.SetArmyLayer(layer);
    }

    private void HandleAnimationEnd() => Log.Error("Skill Animation Ended!");

    private void ShowEnemy() => _showTargets.UnionWith([.. ArmyHelper.GetEnemies(_caster.Faction, includeNeutral: false)]);

    private void ShowFriend() => _showTargets.UnionWith([.. ArmyHelper.GetFriends(_caster.Faction, onlyAlive: true)]);
}
