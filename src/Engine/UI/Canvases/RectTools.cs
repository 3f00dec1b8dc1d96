namespace Arvenhold.Engine;

/// <summary>
/// Between rectangles, the world and the screen. Where a camera is asked for, none means that the world is in pixels.
/// </summary>
public static class RectTools
{
    /// <summary>The smallest box around a rectangle and all active rectangles below it, in the space of another object.</summary>
    public static Rect BoundsIn(this UIRect rect, Transform space)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        Enclose(rect.Transform, space.WorldToLocal, ref min, ref max);
        return Rect.FromMinMax(min, max);
    }

    /// <summary>The smallest box around the rectangle on the logical screen, seen through its canvas's camera.</summary>
    public static Rect ScreenBounds(this UIRect rect) =>
        ScreenBounds(rect.Area, rect.Transform.LocalToWorld, Canvas.CameraOf(rect.SceneObject));

    /// <summary>Where a screen point meets the rectangle's plane, in the rectangle's own space.</summary>
    public static bool ScreenToLocal(this UIRect rect, Vector2 screenPoint, Camera? camera, out Vector2 local) =>
        MeetPlane(rect.Transform.LocalToWorld, RayThrough(screenPoint, camera), out local);

    /// <summary>Where a screen point meets the rectangle's plane, in the world.</summary>
    public static bool ScreenToWorld(this UIRect rect, Vector2 screenPoint, Camera? camera, out Vector3 world)
    {
        bool meets = rect.ScreenToLocal(screenPoint, camera, out var local);
        world = Vector3.Transform(new Vector3(local, 0), rect.Transform.LocalToWorld);
        return meets;
    }

    public static bool ContainsScreenPoint(this UIRect rect, Vector2 screenPoint, Camera? camera) =>
        rect.IsHitBy(RayThrough(screenPoint, camera));

    public static Vector2 WorldToScreen(Vector3 world, Camera? camera) =>
        camera == null ? world.XY : camera.WorldToScreen(world).XY;

    internal static Ray RayThrough(Vector2 screenPoint, Camera? camera) =>
        camera == null ? new Ray(new Vector3(screenPoint, -10000), Vector3.UnitZ) : camera.ScreenPointToRay(screenPoint);

    internal static bool IsHitBy(this UIRect rect, Ray ray) =>
        MeetPlane(rect.Transform.LocalToWorld, ray, out var local) && rect.Area.Contains(local);

    internal static Rect ScreenBounds(Rect area, in Matrix4x4 toWorld, Camera? camera)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int i = 0; i < 4; i++)
        {
            var point = WorldToScreen(Vector3.Transform(Corner(area, i), toWorld), camera);
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        return Rect.FromMinMax(min, max);
    }

    /// <summary>The largest rectangle of a shape's proportions in the middle of an area.</summary>
    internal static Rect FitInto(Rect area, Vector2 shape)
    {
        var half = shape * Math.Min(area.Width / shape.X, area.Height / shape.Y) / 2;
        return Rect.FromMinMax(area.Center - half, area.Center + half);
    }

    private static Vector3 Corner(Rect area, int index) =>
        new(index < 2 ? area.Min.X : area.Max.X, index is 0 or 3 ? area.Min.Y : area.Max.Y, 0);

    /// <summary>Works from the plane's two axes, so a scale of zero along z does no harm.</summary>
    private static bool MeetPlane(in Matrix4x4 toWorld, Ray ray, out Vector2 local)
    {
        var right = new Vector3(toWorld.M11, toWorld.M12, toWorld.M13);
        var up = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23);
        var normal = Vector3.Cross(right, up);
        var offset = ray.Origin - toWorld.Translation;
        float facing = Vector3.Dot(normal, ray.Direction);
        local = Vector2.Zero;
        if (facing == 0 || Vector3.Dot(normal, offset) / facing > 0)
            return false;

        local = new Vector2(
            Vector3.Dot(Vector3.Cross(offset, up), ray.Direction),
            Vector3.Dot(Vector3.Cross(right, offset), ray.Direction)) / facing;
        return true;
    }

    private static void Enclose(Transform transform, in Matrix4x4 worldToSpace, ref Vector2 min, ref Vector2 max)
    {
        if (transform.SceneObject.Rect is { } rect)
        {
            var box = ScreenBounds(rect.Area, transform.LocalToWorld * worldToSpace, null);
            min = Vector2.Min(min, box.Min);
            max = Vector2.Max(max, box.Max);
        }
        for (int i = 0; i < transform.Children.Count; i++)
        {
            if (transform.Children[i].SceneObject.Active)
                Enclose(transform.Children[i], worldToSpace, ref min, ref max);
        }
    }
}
