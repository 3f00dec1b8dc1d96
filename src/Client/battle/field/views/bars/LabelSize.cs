namespace BattleLogic;

/// <summary>Bars and numbers are made for the view of the whole field. From close by they would fill the picture.</summary>
internal static class LabelSize
{
    /// <summary>Half the picture's height, in units of the field, below which a label grows no further on the screen.</summary>
    private const float ClosestHalfHeight = 64;

    /// <summary>1 from afar, and less from close by.</summary>
    public static float At(Vector3 position, Camera camera)
    {
        float depth = Vector3.Dot(position - camera.Transform.Position, camera.Transform.Forward);
        return Maths.Clamp01(camera.HalfExtentAt(depth).Y / ClosestHalfHeight);
    }
}
