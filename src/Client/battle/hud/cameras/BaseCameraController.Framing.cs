namespace BattleLogic;

// A camera without a mind of its own frames a group of objects from the side (focus), follows one closely (trace), or rests.
public partial class BaseCameraController
{
    private const float TargetMargin = 10;

    /// <summary>Where the camera stands when it frames something: beside its centre, and at this height.</summary>
    public float X_Adjust = 80, Y_Adjust = 2, Z_Adjust;

    public float MinFOV = 20, MaxFOV = 30;
    public float MoveCamaraRatio = 0.14f;

    private readonly List<SceneObject> _targets = [];
    private bool _isFocus, _isFocusImmediately, _isTrace;
    private SceneObject? _dummyTarget;

    public bool CanDragMove { get; set; }

    /// <summary>
    /// The box around the first target and all that are not dead units, with a margin; null when every one is dead.
    /// </summary>
    public static Box? GetTargetsBounds(IReadOnlyList<SceneObject> targets)
    {
        var present = targets.Where(target => target != null).ToList();
        var standing = present.FindAll(target => target.Get<ArmyBaseModel>() is not { IsDead: true });
        if (standing.Count == 0)
            return null;
        var box = new Box(present[0].Transform.Position, Vector3.Zero);
        foreach (var target in standing)
            box = box.Including(target.Transform.Position);
        return box with { Size = box.Size + new Vector3(TargetMargin) };
    }

    public static float GetCameraFov(Box bbox, float height) => MathF.Atan(bbox.Size.Length() / height) * 160 / MathF.PI;

    /// <summary>Lets go of every target and of the lock.</summary>
    public void ReleaseCamera()
    {
        _isTrace = _isFocus = _isFocusImmediately = _isLocked = false;
        _camera.FieldOfView = _originalFov;
        _targets.Clear();
    }

    /// <summary>Holds the camera over the own camp until it is released.</summary>
    public virtual void SetToPositionIndicator()
    {
        Transform.Position = new Vector3(0, 60, 170);
        Transform.EulerAngles = _kInitRotation;
        _isLocked = true;
    }

    public void OnFocuseTarget(IEnumerable<SceneObject> targets, bool isImmediately = false)
    {
        ReleaseCamera();
        _targets.AddRange(targets);
        _isFocus = true;
        _isFocusImmediately = isImmediately;
    }

    public void OnFocusePosition(Vector3 position)
    {
        _dummyTarget = _dummyTarget.OrNull() ?? new SceneObject("DummyFocusePosition");
        _dummyTarget.Transform.Position = position;
        OnFocuseTarget([_dummyTarget]);
    }

    public void OnTraceTarget(SceneObject target)
    {
        ReleaseCamera();
        _targets.Add(target);
        _isTrace = true;
    }

    protected virtual void ProcessUpdate()
    {
        if (!_isFocus && !_isTrace)
            return;
        if (GetTargetsBounds(_targets) is not { } box)
            ReleaseCamera();
        else if (_isTrace)
            TraceTargetBounds(box);
        else
            FocuseTarget(box, _isFocusImmediately);
    }

    protected virtual void HandleOnFingerIScroll(PointerEventData eventData)
    {
        _originalFov = _camera.FieldOfView = Math.Clamp(_camera.FieldOfView + eventData.scrollDelta.Y, MinFOV, MaxFOV);
        _isFocusImmediately = true;
    }

    protected virtual void HandleOnFingerDragBegin(PointerEventData eventData) => IsMovingByGesture = true;

    protected virtual void HandleOnFingerDragMove(PointerEventData eventData)
    {
        if (!CanDragMove || _isFocus || _hasHandleOverCtrl)
            return;
        var pull = -MoveCamaraRatio * new Vector3(eventData.delta.X, 0, eventData.delta.Y * Screen.Width / Screen.Height);
        Transform.Position = boundsPosition(Transform.Position + Quaternion.Euler(Transform.EulerAngles.WithX(0)).Rotate(pull));
    }

    /// <summary>From where the box is framed. A glide there also eases the field of view to its size.</summary>
    public Vector3 GetCameraPosition(Box bbox, bool isImmediately)
    {
        if (!isImmediately)
            _camera.FieldOfView = Math.Clamp(GetCameraFov(bbox, Y_Adjust), MinFOV, MaxFOV);
        return boundsPosition(new Vector3(bbox.Center.X + X_Adjust, Y_Adjust, bbox.Center.Z + Z_Adjust));
    }

    /// <summary>Beside the target, on its right.</summary>
    public static Vector3 GetTraceCameraPosition(SceneObject target) =>
        target.Transform.Position + 15 * target.Transform.Right + 4 * Vector3.UnitY;

    public void FocuseTarget(Box bbox, bool isImmediately)
    {
        MoveToTarget(GetCameraPosition(bbox, isImmediately), isImmediately);
        Transform.EulerAngles = _kInitRotation;
    }

    public void TraceTargetBounds(Box bbox)
    {
        Transform.Position = GetTraceCameraPosition(_targets[0]);
        Transform.LookAt(bbox.Center - 10 * Vector3.UnitZ);
    }
}
