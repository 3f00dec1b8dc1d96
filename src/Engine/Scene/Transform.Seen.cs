namespace Arvenhold.Engine;

// Where things are drawn, when that is not where they are. Only pictures, rays and whoever asks for it know of it.
public sealed partial class Transform
{
    private Appearance? _appearance;

    /// <summary>Takes a point of the world to where it is drawn: its shift, and in W what it grows by. Inherited.</summary>
    private Vector4 _seen;

    /// <summary>Like <see cref="LocalToWorld"/>, for all that draws.</summary>
    public Matrix4x4 SeenToWorld
    {
        get
        {
            var place = LocalToWorld;
            if (_seen == Vector4.Zero)
                return place;
            var at = Seen(place.Translation);
            place *= 1 + _seen.W;
            (place.Translation, place.M44) = (at, 1);
            return place;
        }
    }

    public Vector3 SeenPosition => Seen(Position);

    /// <summary>
    /// Draws the object, and all below it, aside from its place and larger than it is. The rest of the world notices nothing.
    /// </summary>
    public void ShowAside(Vector3 aside, float size)
    {
        _appearance ??= new Appearance();
        if ((_appearance.Aside, _appearance.Size) == (aside, size))
            return;
        (_appearance.Aside, _appearance.Size) = (aside, size);
        Invalidate();
    }

    /// <summary>Where a point on this object, given in world space, is drawn.</summary>
    public Vector3 Seen(Vector3 point) => point + Fresh()._seen.AsVector3() + point * _seen.W;

    /// <summary>The ray that meets the object's true place where the given one meets its picture.</summary>
    internal Ray Unseen(Ray ray) => Fresh()._seen == Vector4.Zero
        ? ray
        : new Ray((ray.Origin - _seen.AsVector3()) / (1 + _seen.W), ray.Direction);

    /// <summary>From a distance along such a ray to that along the given one.</summary>
    internal float SeenLength(float length) => length * (1 + _seen.W);

    private Vector4 FindSeen()
    {
        var inherited = Parent?._seen ?? Vector4.Zero;
        if (_appearance is not { } own)
            return inherited;
        float growth = own.Size - 1;
        var shift = own.Aside - _localToWorld.Translation * growth;
        return new Vector4(
            shift * (1 + inherited.W) + inherited.AsVector3(), growth + inherited.W + growth * inherited.W);
    }

    private sealed class Appearance
    {
        public Vector3 Aside;
        public float Size = 1;
    }
}
