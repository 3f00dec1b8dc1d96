namespace Arvenhold.Engine;

/// <summary>A shape that moves with its object and lies on its layer. There are no bodies and no forces.</summary>
public abstract class Collider : Component
{
    /// <summary>In the object's own space.</summary>
    public Vector3 Center;

    /// <summary>A mark for whoever finds the collider; rays hit it all the same.</summary>
    public bool IsTrigger;

    private protected Collider()
    {
    }

    /// <summary>The box along the world's axes around the shape, right at once after a move.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Whether a point of the world lies in the shape or on its surface. Flat shapes ignore its depth.</summary>
    public abstract bool Contains(Vector3 point);

    /// <summary>Where the ray enters the shape; infinity when it misses or starts inside.</summary>
    internal abstract float DistanceAlong(Ray ray);

    protected override void OnEnabled() => Physics.Colliders.Add(this);

    protected override void OnDisabled() => Physics.Colliders.TakeOut(this);
}
