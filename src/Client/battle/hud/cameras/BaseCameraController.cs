namespace BattleLogic;

public enum LevelCameraType { Normal, Boss, BirdView, MengTaiQi }

/// <summary>
/// What every battle camera shares: it hears the field's gestures, is flown by its animator's clips, and from the start of
/// the fight on comes nearer to where it should be in each frame. By itself it frames units (see the other part).
/// </summary>
public partial class BaseCameraController : Component
{
    protected static readonly Vector3 _kInitRotation = new(17, 178, 0), _kInitPosition = new(-1.3f, 44.4f, -163.5f);

    /// <summary>Speed for each unit of the distance that is left.</summary>
    public float CameraMoveSpeedFactor = 5;

    public float CameraRotationSpeedFactor = 40;
    public float CameraFovSpeed = 1.5f;
    public LevelCameraType TypeForLevel;

    /// <summary>Takes the side view's style whatever the stored setting says.</summary>
    public bool TestNewStyle;

    public bool IsInAnimation;

    protected Camera _camera = null!;
    protected Animator _aniCtrl = null!;

    /// <summary>The field of view towards which every glide eases.</summary>
    protected float _originalFov;

    protected bool _isLocked;

    private bool _isBattleSart, _battleStoped, _hasHandleOverCtrl;

    static BaseCameraController() => World.Ended += () => IsOldStyle = false;

    /// <summary>The style of the view from above.</summary>
    public static bool IsOldStyle { get; set; }

    public bool IsMovingByGesture { get; set; } = true;

    /// <summary>Lets every clip but the battle's last report its end, and holds the animator until one is asked for.</summary>
    public void InitAnimation()
    {
        _aniCtrl = SceneObject.Get<Animator>()!;
        _aniCtrl.Enabled = false;
        _aniCtrl.Graph = _aniCtrl.Graph!.Copy();
        foreach (var clip in _aniCtrl.Clips.Where(clip => clip.Name != "BattleEnd"))
            clip.AddEvent(clip.Length, nameof(RaiseOnCameraReached));
    }

    public void Init()
    {
        ReleaseCamera();
        StopAnimation();
        _isBattleSart = true;
        _battleStoped = false;
    }

    public void OnBattleStart()
    {
        Init();
        StartTask(delayHandleOverCtrl(0));
        IsOldStyle = !TestNewStyle && BattleSetting.viewPoint == BattleSetting.ViewPoint.FuShi;
    }

    /// <summary>For scripts only.</summary>
    public void OnBattleStop() => _battleStoped = true;

    /// <summary>While something else has the control, the camera neither steps nor is dragged. For scripts only.</summary>
    public void HandleOverCtrl(bool isHandOver)
    {
        InterruptMoveingCameraByGesture();
        _hasHandleOverCtrl = isHandOver;
    }

    public void InterruptMoveingCameraByGesture() => IsMovingByGesture = false;

    /// <summary>For a level in which the own gate can fall. For scripts only.</summary>
    public void OnMyCityGateDestroied() => PlayAnimation("GateDestroied");

    /// <summary>For a level whose enemies come in waves without an end. For scripts only.</summary>
    public void OnEndlessNextWave() => PlayAnimation("EndlessNextWave");

    /// <summary>Leaves the picture empty. For scripts only.</summary>
    public void ShutDownCamera()
    {
        _camera.Clear = CameraClear.Color;
        _camera.LayerMask = 0;
    }

    /// <summary>For scripts only.</summary>
    public void StartUpCamera()
    {
        _camera.Clear = CameraClear.Sky;
        _camera.LayerMask = Layers.All;
    }

    /// <summary>A bird's cry, for a clip of a level that is seen from the air. For scripts only.</summary>
    public void HawnBurst()
    {
        if (TypeForLevel == LevelCameraType.BirdView && AudioManager.enableEffect)
            AudioManager.PlayClip("BuildOut/Sounds/UI/HawnSound.asset");
    }

    /// <summary>
    /// Jumps there, or covers a share of the way that is left; the last fifth of a unit or so is never covered.
    /// </summary>
    public void MoveToTarget(Vector3 targetPosition, bool isImmediately)
    {
        if (isImmediately)
        {
            Transform.Position = targetPosition;
            return;
        }

        // Divided by the time scale, so that the camera is no faster in a replay at double speed.
        float timeScale = BattleTimeScaleManager.inst.GetTimeScale();
        if (timeScale <= 0)
            return;
        var way = targetPosition - Transform.Position;
        if (way.Length() * CameraMoveSpeedFactor <= 1)
        {
            _camera.FieldOfView = _originalFov;
            return;
        }
        _camera.FieldOfView += (_originalFov - _camera.FieldOfView) * CameraFovSpeed * Clock.Delta;
        Transform.Position += way * Math.Min(1, CameraMoveSpeedFactor * Clock.Delta / timeScale);
    }

    public virtual Vector3 boundsPosition(Vector3 pos) => BattleFieldModel.Clamp(pos);

    protected override void OnAwake()
    {
        _camera = SceneObject.Get<Camera>()!;
        _originalFov = _camera.FieldOfView;
    }

    protected override void OnStart()
    {
        IsOldStyle = true;
        Transform.Position = _kInitPosition;
        Transform.EulerAngles = _kInitRotation;
    }

    protected override void OnUpdate()
    {
        if (Clock.Scale > 0 && _isBattleSart && !_battleStoped && !_hasHandleOverCtrl && !_isLocked && !IsInAnimation)
            ProcessUpdate();
    }

    /// <summary>A state that this level's camera does not have leaves the view as it is.</summary>
    protected void PlayAnimation(string state)
    {
        _aniCtrl.Play(state);
        if (_aniCtrl.State == state)
            _aniCtrl.Enabled = IsInAnimation = true;
    }

    protected void StopAnimation()
    {
        _aniCtrl.Enabled = false;
        IsInAnimation = false;
    }

    protected virtual void OnCameraEventRaiseOnCameraReached()
    {
    }

    /// <summary>A clip has come to its end.</summary>
    private void RaiseOnCameraReached()
    {
        StopAnimation();
        OnCameraEventRaiseOnCameraReached();
    }

    private IEnumerator delayHandleOverCtrl(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        InterruptMoveingCameraByGesture();
    }
}
