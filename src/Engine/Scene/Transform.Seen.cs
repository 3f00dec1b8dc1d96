namespace Arvenhold.Engine;

// Where things are drawn, when that is not where they are. Only pictures, rays and whoever asks for it know of it.
public sealed partial class Transform
{
    private Appearance? _appearance;

    /// <summary>Takes a point of the world to where it is drawn: its shift, and in W what it grows by. Inherited.</summary>
    private Vector4 _seen;

    /// <summary>How the picture is turned before that, about the world's origin. Inherited.</summary>
    private Quaternion _seenTurn = Quaternion.Identity;

    private bool IsSeenInPlace => _seen == Vector4.Zero && _seenTurn.IsIdentity;

    /// <summary>Like <see cref="LocalToWorld"/>, for all that draws.</summary>
    public Matrix4x4 SeenToWorld
    {
        get
        {
            var place = LocalToWorld;
            if (IsSeenInPlace)
                return place;
            var at = Seen(place.Translation);
            if (!_seenTurn.IsIdentity)
                place *= Matrix4x4.CreateFromQuaternion(_seenTurn);
            place *= 1 + _seen.W;
            place.Translation = at;
            place.M44 = 1;
            return place;
        }
    }

    public Vector3 SeenPosition => Seen(Position);

    /// <summary>Turns the picture of the object, and of all below it, about the object's place.</summary>
    public Quaternion SeenTurn
    {
        set
        {
            _appearance ??= new Appearance();
            if (_appearance.Turn == value)
                return;
            _appearance.Turn = value;
            Invalidate();
        }
    }

    /// <summary>Lies on the ground as it is, however the picture of what it belongs to is turned.</summary>
    public bool IsSeenLevel
    {
        set
        {
            _appearance ??= new Appearance();
            _appearance.IsLevel = value;
            Invalidate();
        }
    }

    /// <summary>
    /// Draws the object, and all below it, aside from its place and larger than it is. The rest of the world notices nothing.
    /// </summary>
    public void ShowAside(Vector3 aside, float size)
    {
        _appearance ??= new Appearance();
        if ((_appearance.Aside, _appearance.Size) == (aside, size))
            return;
        _appearance.Aside = aside;
        _appearance.Size = size;
        Invalidate();
    }

    /// <summary>Where a point on this object, given in world space, is drawn.</summary>
    public Vector3 Seen(Vector3 point)
    {
        if (Fresh().IsSeenInPlace)
            return point;
        return _seen.AsVector3() + (_seenTurn.IsIdentity ? point : _seenTurn.Rotate(point)) * (1 + _seen.W);
    }

    /// <summary>The ray that meets the object's true place where the given one meets its picture.</summary>
    internal Ray Unseen(Ray ray)
    {
        if (Fresh().IsSeenInPlace)
            return ray;
        var back = Quaternion.Conjugate(_seenTurn);
        return new Ray(back.Rotate((ray.Origin - _seen.AsVector3()) / (1 + _seen.W)), back.Rotate(ray.Direction));
    }

    /// <summary>From a distance along such a ray to that along the given one.</summary>
    internal float SeenLength(float length) => length * (1 + _seen.W);

    private void FindSeen()
    {
        (_seen, _seenTurn) = Parent is null ? (Vector4.Zero, Quaternion.Identity) : (Parent._seen, Parent._seenTurn);
        if (_appearance is not { } own)
            return;
        var (outer, outerTurn, place) = (_seen, _seenTurn, _localToWorld.Translation);
        var turn = own.IsLevel ? Quaternion.Conjugate(outerTurn) : own.Turn;
        var shift = own.Aside + place - turn.Rotate(place) * own.Size;
        _seenTurn = outerTurn * turn;
        _seen = new Vector4(
            outerTurn.Rotate(shift) * (1 + outer.W) + outer.AsVector3(), (1 + outer.W) * own.Size - 1);
    }

    private sealed class Appearance
    {
        public Vector3 Aside;
        public float Size = 1;
        public Quaternion Turn = Quaternion.Identity;
        public bool IsLevel;
    }
}
