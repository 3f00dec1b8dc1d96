using Arvenhold.Client.Progress;

namespace BattleLogic;

/// <summary>
/// The battle's camera. It looks at a point of the field from the side or from behind the own camp, from afar or from close
/// by (the "scroll" view). A drag moves the point and the wheel goes near and back.
/// </summary>
public sealed partial class FreeGameCamera : BaseCameraController
{
    private const float TwoAgainstOneFov = 25, WatchingSpeed = 6;

    /// <summary>From behind the own camp, the field is longer than high in the picture: so much wider is that view.</summary>
    private const float FrontWidening = 1.46f;

    /// <summary>Where the front view looks, between the field's middle and its own end.</summary>
    private const float FrontFocus = 0.18f;

    public Vector3 InitFocuePos = new(0, 0, 150), InitSideFocuePos = new(0, -10, 0);

    /// <summary>How many times as far as the finger the focus moves.</summary>
    public float MoveSpeedParam = 2;

    public float CameraFovOfInScroll = 30, CameraAnleOfInScroll = 30, CameraHeightOfSideView = 90;
    public float CameraFovOfNoInScroll = 20, CameraAngleOfNoInScroll = 45, CameraGeightOfPositiveView = 415;

    /// <summary>How far a dragged focus keeps from the field's ends, in the front view and the side view.</summary>
    public float CarmeraOffectZ = 85, CarmeraOffectZSide = 50;

    private float _pitch, _frontYaw, _sideYaw;
    private bool _isReady, _isSide = true, _isInScroll, _sideOfReverse, _jumpsNext, _watchesFocus;

    // Kept here, since angles read back from the transform may come out a hair below 360 instead of 0.
    private Vector3 _angles;

    /// <summary>The ground under the finger at the last event; none while no drag on the ground is going on.</summary>
    private Vector3? _hisPos;

    /// <summary>The opening is over.</summary>
    public static event Action? CameraReached;

    public Vector3 FoucusePos { get; private set; }

    public bool GetCameraSide() => _isSide;

    public void SetCameraSide(bool isSide) => _isSide = isSide;

    public bool GetCameraInScroll() => _isInScroll;

    public void StartMoveCameraByAnim() => PlayAnimation("AccMode");

    /// <summary>Takes the overview at once, and is ready.</summary>
    public void StopAndInitCameraPosAtCenter()
    {
        StopAnimation();
        LookAtBattleCenter();
        JumpToFocus();
        _isReady = true;
        RaiseOnStartBattle();
    }

    public static void RaiseOnStartBattle() => Listeners.Raise(CameraReached);

    /// <summary>Jumps to the overview of that view with the next frame, or at once in a pause, in which it stands.</summary>
    public void InitCameraPos(bool isSide)
    {
        _isSide = isSide;
        _sideOfReverse = false;
        _jumpsNext = true;
        Aim(Overview, isInScroll: false);
        if (_isReady && Clock.Scale == 0)
            JumpToFocus();
    }

    public void LookAtBattleCenter() => InitCameraPos(_isSide);

    private void JumpToFocus()
    {
        SetTargetPosition(FoucusePos, isImmediately: true, sideOfReverse: false);
        _camera.FieldOfView = _originalFov;
    }

    /// <summary>Glides there. The two speeds stay in force for every later glide.</summary>
    public void LookAtFocusePos(Vector3 focusePos, bool isInscroll, bool sideOfReverse, float cameraMoveSpeed,
        float cameraRotationSpeed)
    {
        Aim(focusePos, isInscroll);
        _sideOfReverse = sideOfReverse;
        CameraMoveSpeedFactor = cameraMoveSpeed;
        CameraRotationSpeedFactor = cameraRotationSpeed;
    }

    /// <summary>Until it is aimed anew, the camera turns as fast as it must to keep the focus in the middle.</summary>
    public void WatchFocus() => _watchesFocus = true;

    /// <summary>Cuts to a speaker of the story.</summary>
    public void SetTargetPositionForChapterImmediately(Vector3 focusePos, bool isReverseForward)
    {
        FoucusePos = focusePos;
        _sideOfReverse = false;
        _isInScroll = true;
        var angles = new Vector3(10, isReverseForward ? 155 : 45, 0);
        SetInitPosition(PlaceFor(focusePos, angles) + new Vector3(0, 10, 0), angles);
    }

    public void SetInitPosition(Vector3 pos, Vector3 euler)
    {
        MoveToTarget(pos, isImmediately: true);
        RotateToTargetRotation(isImmediately: true, euler);
    }

    /// <summary>Shakes the camera's parent, so that the camera goes on gliding within it.</summary>
    public void DOShakePosition(
        float duration, float strength, int vibrato = 10, float randomness = 90, bool snapping = false, bool fadeOut = true) =>
        Transform.Parent?.ShakePosition(duration, strength, vibrato, randomness, snapping, fadeOut);

    /// <summary>A fixed step's length enters as well: the camera turns far more slowly than it moves.</summary>
    public void RotateToTargetRotation(bool isImmediately, Vector3 targetRotation)
    {
        _angles = isImmediately ? targetRotation
            : Vector3.Lerp(_angles, targetRotation, CameraRotationSpeedFactor * Clock.Step * Clock.Delta);
        Transform.EulerAngles = _angles;
    }

    /// <summary>For scripts only.</summary>
    public static float ClampAngle(float angle, float min, float max) =>
        Math.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);

    public override void SetToPositionIndicator()
    {
    }

    public override Vector3 boundsPosition(Vector3 pos)
    {
        var (near, far) = _isSide ? (CarmeraOffectZSide, CarmeraOffectZSide) : (CarmeraOffectZ, 0);
        float z = Math.Min(Math.Max(pos.Z, BattleFieldModel.kFieldMinZ + near), BattleFieldModel.kFieldMaxZ - far);
        return base.boundsPosition(pos).WithZ(z);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _pitch = FieldSwitches.Number("BattleViewAngleY") ?? 45;
        _frontYaw = FieldSwitches.Number("BattlePositiveViewAngleX") ?? 180;
        _sideYaw = FieldSwitches.Number("BattleSideViewAngleX") ?? 90;
        if (BattlePlayerManager.inst.CurBattleMode == BattleMode.FB2V1)
            _originalFov = CameraFovOfNoInScroll = TwoAgainstOneFov;
        _isSide = Cookie.GetPublic("ViewMode") is null or "" or "side"
            || GuideSystem.GetInstance().CurrentGuideId == Lessons.FirstGuide;
    }

    // The opening clip's first pose stands until the clip plays; the base would put the camera elsewhere.
    protected override void OnStart()
    {
    }

    protected override void OnCameraEventRaiseOnCameraReached()
    {
        if (BattleFieldController.inst?.IsFighting != true)
            StopAndInitCameraPosAtCenter();
    }

    protected override void ProcessUpdate()
    {
        if (!_isReady)
            return;
        bool jumps = _jumpsNext && !_isInScroll;
        SetTargetPosition(FoucusePos, jumps, _sideOfReverse);
        if (jumps)
            _camera.FieldOfView = _originalFov;

        // The end of the near view is a jump too.
        _jumpsNext = _isInScroll;
    }

    protected override void HandleOnFingerDragBegin(PointerEventData eventData) =>
        _hisPos = _isReady ? GetRayPosFromFingerToGround(eventData) : null;

    protected override void HandleOnFingerDragMove(PointerEventData eventData)
    {
        if (_hisPos is not { } before || GetRayPosFromFingerToGround(eventData) is not { } now)
            return;
        var pull = _isInScroll ? before - now : new Vector3(0, 0, before.Z - now.Z);
        FoucusePos = boundsPosition(FoucusePos + pull * MoveSpeedParam);
        _hisPos = now;
    }

    protected override void HandleOnFingerIScroll(PointerEventData eventData)
    {
        if (!_isReady)
            return;
        if (eventData.scrollDelta.Y <= 0)
            Aim(Overview, isInScroll: false);
        else if (!_isInScroll && GetRayPosFromFingerToGround(eventData) is { } ground)
            Aim(ground, isInScroll: true);
    }

    // The front view has both camps between the players' plates and the hand, whatever the field's length.
    private Vector3 Overview => _isSide
        ? InitSideFocuePos
        : InitFocuePos.WithZ(Math.Min(InitFocuePos.Z, BattleFieldModel.kFieldMaxZ * FrontFocus));

    private void Aim(Vector3 focus, bool isInScroll)
    {
        FoucusePos = focus;
        _isInScroll = isInScroll;
        _watchesFocus = false;
        _originalFov = isInScroll ? CameraFovOfInScroll : CameraFovOfNoInScroll * (_isSide ? 1 : FrontWidening);
    }

    private Vector3? GetRayPosFromFingerToGround(PointerEventData eventData) =>
        Physics.Raycast(_camera.ScreenPointToRay(eventData.position), out var hit, layerMask: Layers.Mask(Layers.Default))
            ? hit.Point.WithY(0)
            : null;

    private Vector3 AnglesOf(bool sideOfReverse) =>
        new(_isInScroll ? CameraAnleOfInScroll : _pitch, sideOfReverse ? 0 : _isSide ? _sideYaw : _frontYaw, 0);

    private Vector3 PlaceFor(Vector3 focus, Vector3 angles)
    {
        var (angle, height) = _isInScroll
            ? (CameraAnleOfInScroll, CameraHeightOfSideView)
            : (CameraAngleOfNoInScroll, CameraGeightOfPositiveView);
        float distance = height / MathF.Sin(angle * Maths.DegreesToRadians);
        return focus + Quaternion.Euler(angles).Rotate(new Vector3(0, 0, -distance));
    }

    public void SetTargetPosition(Vector3 focusePos, bool isImmediately, bool sideOfReverse)
    {
        var angles = AnglesOf(sideOfReverse);
        MoveToTarget(PlaceFor(focusePos, angles), isImmediately);
        if (_watchesFocus && !isImmediately)
        {
            var toFocus = Quaternion.LookRotation(focusePos - Transform.Position);
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, toFocus, Math.Min(1, WatchingSpeed * Clock.Delta));
            return;
        }

        RotateToTargetRotation(isImmediately, angles);
    }
}
