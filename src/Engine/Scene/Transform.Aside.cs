namespace Arvenhold.Engine;

// A picture may stand a little aside from its object. Only what draws models knows of that.
public sealed partial class Transform
{
    private Vector3 _ownAside, _aside;

    /// <summary>How far from its place the object is drawn, with all below it. The rest of the world notices nothing.</summary>
    public Vector3 Aside
    {
        get => _ownAside;
        set => Change(ref _ownAside, value);
    }

    public Vector3 SeenPosition => Position + Fresh()._aside;

    /// <summary>Like <see cref="LocalToWorld"/>, for pictures.</summary>
    public Matrix4x4 SeenToWorld
    {
        get
        {
            var place = LocalToWorld;
            place.Translation += _aside;
            return place;
        }
    }
}
