namespace Arvenhold.Client.Core;

/// <summary>For scripts only.</summary>
public static class ZrRandom
{
    public static Vector3 RandomVector3(Vector3 min, Vector3 max) =>
        new(Chance.Range(min.X, max.X), Chance.Range(min.Y, max.Y), Chance.Range(min.Z, max.Z));
}
