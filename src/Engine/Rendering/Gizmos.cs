namespace Arvenhold.Engine;

/// <summary>Shapes for developers, drawn into the scene for this frame only. Call it from a late update.</summary>
public static class Gizmos
{
    private const float LineWidth = 0.04f;

    private static readonly Dictionary<Color, Material> Paints = [];

    static Gizmos() => World.Ended += () =>
    {
        Paints.Clear();
        Color = Color.White;
    };

    /// <summary>Of the shapes drawn from now on.</summary>
    public static Color Color { get; set; } = Color.White;

    private static Material Paint => Paints.GetValueOrDefault(Color).OrNull()
        ?? (Paints[Color] = new Material("Unlit/Transparent Colored") { Color = Color });

    public static void DrawLine(Vector3 from, Vector3 to)
    {
        if (from == to)
            return;
        var size = new Vector3(LineWidth, LineWidth, Vector3.Distance(from, to));
        DrawMesh(Shapes.Get(Shape.Cube)!, (from + to) / 2, Quaternion.LookRotation(to - from), size);
    }

    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale) => Graphics.DrawMesh(
        mesh, Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position),
        Paint);
}
