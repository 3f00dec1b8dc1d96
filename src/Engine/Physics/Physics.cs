namespace Arvenhold.Engine;

public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance)
{
    public SceneObject SceneObject => Collider.SceneObject;
}

public static class Physics
{
    static Physics() => World.Ended += Colliders.Clear;

    /// <summary>Those that are enabled, on active objects.</summary>
    internal static List<Collider> Colliders { get; } = [];

    /// <summary>Finds the nearest collider on the ray. Disabled ones and those around the ray's start don't count.</summary>
    public static bool Raycast(Ray ray, out RayHit hit, float length = float.PositiveInfinity, int layerMask = Layers.All)
    {
        Collider? nearest = null;
        float least = float.PositiveInfinity;
        foreach (Collider collider in Colliders)
        {
            if ((layerMask & Layers.Mask(collider.SceneObject.Layer)) == 0)
                continue;

            float distance = collider.DistanceAlong(ray);
            if (distance < least && distance <= length)
            {
                nearest = collider;
                least = distance;
            }
        }

        hit = nearest is null ? default : new RayHit(nearest, ray.PointAt(least), least);
        return nearest is not null;
    }
}
