namespace Arvenhold.Engine;

/// <summary>A point of view at one moment: the matrix into clip space, and what is needed to turn things towards it.</summary>
internal readonly record struct View(Vector3 Position, Quaternion Rotation, Matrix4x4 ViewProjection, bool IsOrthographic)
{
    private const float OverlayDepth = 4000;

    /// <summary>The view in which world positions are logical screen units.</summary>
    public static View Overlay { get; } =
        Orthographic(new Vector3(Screen.Size / 2, -OverlayDepth), Quaternion.Identity, Screen.Size / 2, 0, 2 * OverlayDepth);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The view in which a screen canvas is drawn.</summary>
    public static View Of(CanvasDrawing drawing) => drawing.Camera == null ? Overlay : Of(drawing.Camera);

    public static View Of(Camera camera)
    {
        var (position, rotation) = (camera.Transform.Position, camera.Transform.Rotation);
        var (extent, near, far) = (camera.HalfExtentAt(1), camera.Near, camera.Far);
        if (camera.IsOrthographic)
            return Orthographic(position, rotation, extent, near, far);

        var projection = new Matrix4x4(
            1 / extent.X, 0, 0, 0,
            0, 1 / extent.Y, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
        return new View(position, rotation, WorldToView(position, rotation) * projection, false);
    }

    public static View Orthographic(Vector3 position, Quaternion rotation, Vector2 halfExtent, float near, float far)
    {
        var projection = Matrix4x4.CreateTranslation(0, 0, -(far + near) / 2)
            * Matrix4x4.CreateScale(1 / halfExtent.X, 1 / halfExtent.Y, 2 / (far - near));
        return new View(position, rotation, WorldToView(position, rotation) * projection, true);
    }

    /// <summary>The direction in which a point is seen; not of unit length.</summary>
    public Vector3 Towards(Vector3 point) => IsOrthographic ? Forward : point - Position;

    public float DepthOf(Vector3 point) => Vector3.Dot(point - Position, Forward);

    /// <summary>False only when the box lies wholly beyond one side of the view.</summary>
    public bool MaySee(Vector3 centre, Vector3 extents)
    {
        var m = ViewProjection;
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        return Within(new Vector4(m.M11, m.M21, m.M31, m.M41))
            && Within(new Vector4(m.M12, m.M22, m.M32, m.M42))
            && Within(new Vector4(m.M13, m.M23, m.M33, m.M43));

        bool Within(Vector4 axis) => Reaches(w + axis) && Reaches(w - axis);

        bool Reaches(Vector4 plane) =>
            Vector4.Dot(plane, new Vector4(centre, 1)) + Vector3.Dot(Vector3.Abs(plane.AsVector3()), extents) >= 0;
    }

    private static Matrix4x4 WorldToView(Vector3 position, Quaternion rotation) =>
        Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));
}
