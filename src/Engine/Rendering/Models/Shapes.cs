/*
 * Builds the simple meshes on demand and keeps them for reuse. Get looks in the dictionary of the
 * world's single Shapes and calls Build when there is nothing usable. Build describes a shape as
 * one or more sheets, flat grids that a function bends into place, and Combine merges them into
 * one sub-mesh. Renderers of the same shape share one mesh, so a change to its vertices shows on
 * all of them.
 */
namespace Arvenhold.Engine;

/// <summary>The built-in meshes: white, one unit across, centred on the origin.</summary>
public enum Shape
{
    None,

    /// <summary>Upright, seen from -Z.</summary>
    Quad,

    /// <summary>Lying, seen from above.</summary>
    Plane,

    /// <summary>Lying, seen from above.</summary>
    Disc,
    Cube,
    Cylinder,
    Sphere,
}

public sealed class Shapes
{
    private const int Segments = 32;

    private readonly Dictionary<Shape, Mesh> _meshes = [];

    private Shapes()
    {
    }

    public static Mesh? Get(Shape shape)
    {
        if (shape == Shape.None)
            return null;
        var meshes = World.Single<Shapes>()._meshes;
        return meshes.GetValueOrDefault(shape).OrNull() ?? (meshes[shape] = Build(shape));
    }

    private static Mesh Build(Shape shape)
    {
        Vector3 x = Vector3.UnitX, y = Vector3.UnitY, z = Vector3.UnitZ;
        // The cube's top and bottom take z as up, because up must stand at right angles to the
        // normal.
        MeshPart[] parts = shape switch
        {
            Shape.Quad => [Face(-z, y, 0)],
            Shape.Plane => [Face(y, z, 0)],
            Shape.Disc => [Cap(1, 0)],
            Shape.Cube => [.. new[] { x, -x, z, -z }.Select(side => Face(side, y, 0.5f)), Face(y, z, 0.5f), Face(-y, z, 0.5f)],
            Shape.Cylinder => [Cap(1, 0.5f), Cap(-1, 0.5f), Sheet(Segments, 1, uv => (Wall(uv), Around(uv.X), uv))],
            _ => [Sheet(Segments, Segments / 2, uv => (OnSphere(uv) / 2, OnSphere(uv), uv))],
        };
        var mesh = new Mesh { Name = shape.ToString() };
        mesh.Combine(parts);
        return mesh;
    }

    private static Vector3 Around(float turns) => new(MathF.Cos(turns * MathF.Tau), 0, MathF.Sin(turns * MathF.Tau));

    private static Vector3 Wall(Vector2 uv) => Around(uv.X) / 2 + Vector3.UnitY * (uv.Y - 0.5f);

    /// <summary>
    /// Runs from the bottom at v = 0 over the equator at 0.5 to the top at 1. The length is 1, so
    /// it serves as the normal, and half of it as the position.
    /// </summary>
    private static Vector3 OnSphere(Vector2 uv) =>
        Around(uv.X) * MathF.Sin(uv.Y * MathF.PI) - Vector3.UnitY * MathF.Cos(uv.Y * MathF.PI);

    private static MeshPart Face(Vector3 normal, Vector3 up, float distance) =>
        Sheet(1, 1, uv => (normal * distance + Vector3.Cross(normal, up) * (uv.X - 0.5f) + up * (uv.Y - 0.5f), normal, uv));

    private static MeshPart Cap(float side, float distance) => Sheet(Segments, 1, uv =>
    {
        // The rim lies at v = 0 with radius 0.5, and the row at v = 1 shrinks to the centre. A
        // side of -1 reverses the way round, so that the lower cap faces down.
        var point = Around(uv.X * side) * (1 - uv.Y) / 2;
        return (point with { Y = side * distance }, Vector3.UnitY * side, new Vector2(point.X + 0.5f, point.Z + 0.5f));
    });

    /// <summary>A grid of cells bent into shape; its front is the side from which u runs right and v runs up.</summary>
    private static MeshPart Sheet(int columns, int rows, Func<Vector2, (Vector3 Position, Vector3 Normal, Vector2 Uv)> bend)
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                // A row has columns + 1 vertices. One cell gives 0, 2, 3 and 0, 3, 1, both
                // clockwise; numbers may run ahead of the list, as the mesh is made after the
                // loops.
                var (here, above) = (vertices.Count, vertices.Count + columns + 1);
                if (row < rows && column < columns)
                    indices.AddRange([here, above, above + 1, here, above + 1, here + 1]);
                // Both ends are included, so a closed shape repeats its first column at u = 1 and
                // the picture does not run backwards across the seam.
                var (position, normal, uv) = bend(new Vector2((float)column / columns, (float)row / rows));
                vertices.Add(new MeshVertex(position, normal, uv, Color.White));
            }
        }
        return new MeshPart(new Mesh([.. vertices], [.. indices]), 0, Matrix4x4.Identity);
    }
}
