namespace Arvenhold.Engine;

/// <summary>A box that turns and scales with its object. It may be flat.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Size = Vector3.One;

    public override Box Bounds => new Box(Center, Size).Transformed(Transform.LocalToWorld);

    // The tests work in a space that is turned like the object but not scaled, so a scale of 0 does no harm.
    private Box Unturned => new(Vector3.Zero, Vector3.Abs(Size * Transform.WorldScale));

    public override bool Contains(Vector3 point) => Unturned.Contains(Unturn(point - Transform.PointToWorld(Center)));

    internal override float DistanceAlong(Ray ray)
    {
        var unturned = new Ray(Unturn(ray.Origin - Transform.PointToWorld(Center)), Unturn(ray.Direction));
        return Unturned.Intersects(unturned, out float distance) && distance >= 0 ? distance : float.PositiveInfinity;
    }

    private Vector3 Unturn(Vector3 vector) => Vector3.Transform(vector, Quaternion.Conjugate(Transform.Rotation));
}
