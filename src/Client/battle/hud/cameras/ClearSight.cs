namespace BattleLogic;

/// <summary>From where a speaker can be seen, with nobody before his face and nobody's back filling the picture.</summary>
internal static class ClearSight
{
    private const float Overhead = 45, FaceWidth = 5;

    /// <summary>How high a figure is for its girth, and how much higher one that flies.</summary>
    private const float Slimness = 3.4f, FlightHeight = 14;

    /// <summary>Half of the picture's width at a distance of 1, and how far below its middle, in degrees, the talk begins.</summary>
    private const float HalfWidth = 0.32f, WindowBelow = 3;

    /// <summary>Whoever is nearer to the camera than this share of the way fills much of the picture.</summary>
    private const float Near = 0.5f;

    private static readonly float[] Pitches = [10, 20, 32], Turns = [0, 25, -25, 50, -50, 75, -75];

    /// <summary>The first angles, from the lowest and straightest on, from which the face is free.</summary>
    /// <param name="placeFor">Where the camera stands to see that point at those angles.</param>
    public static Vector3 Choose(Vector3 face, float yaw, Func<Vector3, Vector3, Vector3> placeFor)
    {
        foreach (float pitch in Pitches)
        {
            foreach (float turn in Turns)
            {
                var angles = new Vector3(pitch, yaw + turn, 0);
                if (IsFree(face, angles, placeFor(face, angles)))
                    return angles;
            }
        }
        return new Vector3(Overhead, yaw, 0);
    }

    private static bool IsFree(Vector3 face, Vector3 angles, Vector3 camera)
    {
        var (sin, cos) = MathF.SinCos(angles.Y * Maths.DegreesToRadians);
        Vector2 forward = new(sin, cos), toFace = (face - camera).XZ;
        float way = Vector2.Dot(toFace, forward);
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            var offset = (unit.Position - camera).XZ;
            float ahead = Vector2.Dot(offset, forward), aside = MathF.Abs(offset.X * forward.Y - offset.Y * forward.X);
            if (ahead <= 0 || ahead > way - unit.BodyRadius)
                continue;

            float top = unit.BodyRadius * Slimness + (unit.armyServices == ArmyServices.Airman ? FlightHeight : 0);
            bool hidesFace = aside < unit.BodyRadius + FaceWidth && top > float.Lerp(camera.Y, face.Y, ahead / way);
            float below = MathF.Atan2(camera.Y - top, ahead) * Maths.RadiansToDegrees - angles.X;
            bool fillsPicture = ahead < way * Near && aside < unit.BodyRadius + ahead * HalfWidth && below < WindowBelow;
            if (hidesFace || fillsPicture)
                return false;
        }
        return true;
    }
}
