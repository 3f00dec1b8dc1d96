namespace Arvenhold.Engine;

/// <summary>Where an object stands: in space (this file) and in the tree (Transform.Tree.cs).</summary>
public sealed partial class Transform : EngineObject
{
    private Vector3 _position;
    private Matrix4x4 _localToWorld;
    private Rect _area;
    private int _version;
    private int _versionLastSeen;

    // When a transform is stale, so are all below it; that lets Invalidate stop early.
    private bool _isStale = true;

    internal Transform(SceneObject owner) => SceneObject = owner;

    public SceneObject SceneObject { get; }

    /// <summary>Kept here, because every reading of a place asks for it.</summary>
    internal UIRect? Rect { get; set; }

    public Vector3 LocalPosition
    {
        get => Rect is { } rect ? new Vector3(rect.AnchorPoint + rect.AnchoredPosition, _position.Z) : _position;
        set
        {
            if (Rect is { } rect)
            {
                rect.AnchoredPosition = value.XY - rect.AnchorPoint;
                value = new Vector3(0, 0, value.Z);
            }
            Change(ref _position, value);
        }
    }

    public Quaternion LocalRotation { get; set => Change(ref field, value); } = Quaternion.Identity;

    public Vector3 LocalScale { get; set => Change(ref field, value); } = Vector3.One;

    public Vector3 LocalEulerAngles
    {
        get => LocalRotation.EulerAngles;
        set => LocalRotation = Quaternion.Euler(value);
    }

    public Vector3 Position
    {
        get => Parent is null ? LocalPosition : LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? LocalRotation : Parent.Rotation * LocalRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Rotation.EulerAngles;
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>All scales from the root down, multiplied; exact unless a turned object hangs under an uneven scale.</summary>
    public Vector3 WorldScale => Parent is null ? LocalScale : Parent.WorldScale * LocalScale;

    public Vector3 Right => Rotation.Rotate(Vector3.UnitX);
    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);
    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);

    public Matrix4x4 LocalToWorld => Fresh()._localToWorld;

    /// <summary>The identity while a scale of zero leaves no way back.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Differs from its last reading when the place in the world or the rectangle may have changed.</summary>
    public int Version => Fresh()._version;

    /// <summary>Raised by every move, turn and scaling, a parent's too; whoever reads it sets it back.</summary>
    public bool HasChanged
    {
        get => Version != _versionLastSeen;
        set => _versionLastSeen = value ? -1 : Version;
    }

    /// <summary>The object's rectangle in its own space; empty without one.</summary>
    internal Rect Area => Fresh()._area;

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    public void LookAt(Vector3 point)
    {
        if (!point.NearlyEquals(Position))
            Rotation = Quaternion.LookRotation(point - Position);
    }

    /// <summary>Turns about the object's own axes.</summary>
    public void Rotate(Vector3 eulerAngles) =>
        LocalRotation = Quaternion.Normalize(LocalRotation * Quaternion.Euler(eulerAngles));

    public override string ToString() => SceneObject.ToString();

    internal void Invalidate()
    {
        if (_isStale)
            return;
        _isStale = true;
        foreach (var child in _children)
            child.Invalidate();
    }

    private void Change<T>(ref T setting, T value) where T : IEquatable<T>
    {
        if (setting.Equals(value))
            return;
        setting = value;
        Invalidate();
    }

    private Transform Fresh()
    {
        if (!_isStale)
            return this;

        var local = Matrix4x4.CreateScale(LocalScale);
        if (!LocalRotation.IsIdentity)
            local *= Matrix4x4.CreateFromQuaternion(LocalRotation);
        local.Translation = LocalPosition;

        _localToWorld = Parent is null ? local : local * Parent.LocalToWorld;
        _area = Rect?.Measure() ?? default;
        _version++;
        _isStale = false;
        return this;
    }
}
