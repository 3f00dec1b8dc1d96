namespace BattleLogic;

// A camera without a mind of its own frames a group of objects from the side (focus), follows one closely (trace), or rests.
// For scripts only: the battle's own camera looks at a point.
public partial class BaseCameraController
{
    private const float TargetMargin = 10;

    /// <summary>Where the camera stands when it frames something: beside its centre, and at this height.</summary>
    public float X_Adjust = 80, Y_Adjust = 2, Z_Adjust;

    public float MinFOV = 20, MaxFOV = 30;

    private readonly List<SceneObject> _targets = [];
    private bool _isFocus, _isFocusImmediately, _isTrace;
    private SceneObject? _dummyTarget;

    /// <summary>A place that something else has chosen, and that counts for more than any target.</summary>
    public bool _hasDeliverCtrl;
    public Vector3 _destPos;

    /// <summary>Moves the chosen place, or the point of a traced target that is looked at, until the next target.</summary>
    public Vector3 _cameraOffset;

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

    public void RestoreOffset() => _cameraOffset = Vector3.Zero;

    public void OnFocuseTarget(IEnumerable<SceneObject> targets, bool isImmediately = false)
    {
        RestoreOffset();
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
        RestoreOffset();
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

    /// <summary>From where the box is framed. A glide there also eases the field of view to its size.</summary>
    public Vector3 GetCameraPosition(Box bbox, bool isImmediately)
    {
        if (_isTrace)
            return GetTraceCameraPosition(bbox);
        if (!isImmediately)
            _camera.FieldOfView = Math.Clamp(GetCameraFov(bbox, Y_Adjust), MinFOV, MaxFOV);
        return boundsPosition(new Vector3(bbox.Center.X + X_Adjust, Y_Adjust, bbox.Center.Z + Z_Adjust));
    }

    public static Vector3 GetTraceCameraPosition(Box bbox) =>
        new(bbox.Center.X, Math.Clamp(bbox.Center.Y + 15, 5, 15), bbox.Center.Z + 15);

    /// <summary>Low before the box.</summary>
    public Vector3 GetFocusCameraPosition(Box bbox)
    {
        const float height = 10;
        if (IsOldStyle)
            return new Vector3(bbox.Center.X, height, bbox.Max.Z + 10);
        var place = new Vector3(bbox.Center.X - 0.4f * bbox.Size.Z, height, bbox.Max.Z + 5);
        return _isFocus ? place - new Vector3(10, 0, 30) : place;
    }

    /// <summary>Beside the target, on its right.</summary>
    public static Vector3 GetFocusePosition(SceneObject target) =>
        target.Transform.Position + 15 * target.Transform.Right + 4 * Vector3.UnitY;

    public void FocuseTarget(Box bbox, bool isImmediately)
    {
        if (MovesToChosenPlace())
            return;
        MoveToTarget(GetCameraPosition(bbox, isImmediately), isImmediately);
        Transform.EulerAngles = _kInitRotation;
    }

    /// <summary>One step towards the target's side.</summary>
    public void FocuseOnTarget(SceneObject target, bool isImmediately)
    {
        if (MovesToChosenPlace())
            return;
        MoveToTarget(GetFocusePosition(target), isImmediately);
        Transform.LookAt(target.Transform.Position);
    }

    public void TraceTargetBounds(Box bbox)
    {
        Transform.Position = GetFocusePosition(_targets[0]);
        Transform.LookAt(bbox.Center + _cameraOffset - 10 * Vector3.UnitZ);
    }

    /// <summary>One step straight there, at a unit a second.</summary>
    public void TraceTargetPosition(Vector3 targetPosition)
    {
        var way = targetPosition - Transform.Position;
        float speed = Math.Min(way.Length() * 1.2f / Clock.Step, 1);
        if (speed > 0.1f)
            Transform.Position += way.Normalized * speed * Clock.Step;
    }

    /// <summary>One step of a turn to the target: this share of what is left, and a tenth of a degree.</summary>
    public void RotateToTarget(SceneObject target, float speed)
    {
        var current = Quaternion.LookRotation(Transform.Forward);
        var desired = Quaternion.LookRotation(target.Transform.Position - Transform.Position);
        float angle = current.AngleTo(desired);
        if (angle > 0)
            Transform.Rotation = Quaternion.Slerp(current, desired, Math.Min((angle * speed + 0.1f) / angle, 1));
    }

    /// <summary>Keeps a moved camera beside the field.</summary>
    public Vector3 boundsMovePos(Vector3 pos)
    {
        var (right, far) = _isBattleSart ? (2.1f, 80) : (-6.5f, 70);
        return new Vector3(Math.Clamp(pos.X, -60, right), pos.Y, Math.Clamp(pos.Z, -370, far));
    }

    private bool MovesToChosenPlace()
    {
        if (_hasDeliverCtrl)
            MoveToTarget(_destPos + _cameraOffset, true);
        return _hasDeliverCtrl;
    }

    private IEnumerator DelayForSmooth()
    {
        yield return Wait.Seconds(0);
        _isFocus = true;
    }
}
