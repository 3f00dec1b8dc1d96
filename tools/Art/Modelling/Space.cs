global using Xyz = (double X, double Y, double Z);

namespace Arvenhold.Art.Modelling;

/// <summary>Models are written with plain number tuples and degrees; this turns them into vectors.</summary>
public static class Space
{
    public const double Degree = Math.PI / 180;

    public static Vector3 Vector(double x, double y, double z) => new((float)x, (float)y, (float)z);

    public static Vector3 Vector(Xyz point) => Vector(point.X, point.Y, point.Z);

    /// <summary>Rolls about z, then pitches about x, then turns about y.</summary>
    public static Quaternion Rotation(Xyz degrees) =>
        Quaternion.CreateFromYawPitchRoll((float)(degrees.Y * Degree), (float)(degrees.X * Degree), (float)(degrees.Z * Degree));
}
