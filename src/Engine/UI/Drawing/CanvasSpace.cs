namespace Arvenhold.Engine;

/// <summary>How the canvas being drawn relates to the screen and to the window's true pixels.</summary>
internal readonly struct CanvasSpace
{
    /// <summary>Room for outlines, shadows and hopping letters around a graphic's rectangle.</summary>
    private const float CullingMargin = 48;

    private readonly Matrix4x4 _worldToScreen;
    private readonly Camera? _worldCamera;

    private CanvasSpace(Matrix4x4 worldToScreen, Camera? worldCamera, float screenUnitsPerWorldUnit, bool isWorld)
    {
        _worldToScreen = worldToScreen;
        _worldCamera = worldCamera;
        IsWorld = isWorld;
        PixelScale = Screen.PixelScale;
        PixelsPerWorldUnit = screenUnitsPerWorldUnit * PixelScale;
    }

    public bool IsWorld { get; }

    public float PixelScale { get; }

    private float PixelsPerWorldUnit { get; }

    public static CanvasSpace Of(CanvasDrawing drawing)
    {
        var root = drawing.Canvas.Root.Transform;
        if (drawing.Mode == CanvasMode.World)
        {
            var camera = drawing.Camera;
            float depth = camera == null ? 0 : Math.Max(camera.WorldToScreen(root.Position).Z, camera.Near);
            float seen = camera?.HalfExtentAt(depth).Y * 2 ?? Screen.Height;
            return new CanvasSpace(Matrix4x4.Identity, camera, Screen.Height / seen, isWorld: true);
        }

        Matrix4x4.Invert(root.LocalToWorld, out var toScreen);
        toScreen.Translation += new Vector3(Screen.Size / 2, 0);
        return new CanvasSpace(toScreen, null, AxisLength(toScreen), isWorld: false);
    }

    public Rect ScreenBounds(Rect area, in Matrix4x4 toWorld) =>
        RectTools.ScreenBounds(area, toWorld * _worldToScreen, _worldCamera);

    public bool IsFarOutside(Rect area, in Matrix4x4 toWorld, Rect clip)
    {
        var bounds = ScreenBounds(area, toWorld);
        var gap = Vector2.Max(clip.Min - bounds.Max, bounds.Min - clip.Max);
        return gap.X > CullingMargin || gap.Y > CullingMargin;
    }

    /// <summary>
    /// True pixels to one unit of a graphic. In the world it changes all the time, so it is rounded up in coarse steps.
    /// </summary>
    public float PixelsPerUnit(in Matrix4x4 toWorld)
    {
        float exact = AxisLength(toWorld) * PixelsPerWorldUnit;
        return IsWorld ? MathF.Pow(2, MathF.Ceiling(MathF.Log2(exact) * 2) / 2) : MathF.Round(exact, 4);
    }

    /// <summary>
    /// Shifts an upright graphic by less than a pixel, so that its origin lies on a corner of the window's pixels.
    /// </summary>
    public Matrix4x4 SnapToPixels(Matrix4x4 toWorld)
    {
        var toScreen = toWorld * _worldToScreen;
        if (IsWorld || Math.Abs(toScreen.M12) > 1e-3f || Math.Abs(toScreen.M11 * toScreen.M22) < 1e-3f)
            return toWorld;

        var origin = toScreen.Translation.XY * PixelScale;
        var shift = (Vector2.Round(origin) - origin) / PixelScale / new Vector2(toScreen.M11, toScreen.M22);
        toWorld.Translation += Vector3.TransformNormal(new Vector3(shift, 0), toWorld);
        return toWorld;
    }

    private static float AxisLength(in Matrix4x4 matrix) => new Vector3(matrix.M21, matrix.M22, matrix.M23).Length();
}
