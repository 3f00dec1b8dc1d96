/*
 * Draws circles and rectangles through Gizmos: outlines as a run of lines, the filled disc as one
 * scaled mesh. Both circle forms take their rim points from OnRim. The disc's mesh is built on
 * first use, kept in MeshCache and dropped when the world ends.
 */
namespace Arvenhold.Client.Core;

/// <summary>More shapes for <see cref="Gizmos"/>, in its current colour. For scripts only.</summary>
public static class GizmosHelper
{
    private const int WireEdges = 64;

    /// <summary>Lying flat.</summary>
    public static void DrawWireCircle(Vector3 center, float radius)
    {
        for (int i = 0; i < WireEdges; i++)
            Gizmos.DrawLine(center + OnRim(i, WireEdges) * radius, center + OnRim(i + 1, WireEdges) * radius);
    }

    public static void DrawCircle(Vector3 position, Quaternion rotation, float radius) =>
        Gizmos.DrawMesh(MeshCache.circle, position, rotation, new Vector3(radius, 1, radius));

    /// <summary>Standing upright at that depth.</summary>
    public static void DrawWireRect(Rect rect, float z)
    {
        // The corners must follow the outline round, since each is joined to the next; the modulo
        // joins the fourth back to the first.
        Span<Vector2> corners = [rect.Min, new(rect.X, rect.Max.Y), rect.Max, new(rect.Max.X, rect.Y)];
        for (int i = 0; i < corners.Length; i++)
            Gizmos.DrawLine(corners[i].WithZ(z), corners[(i + 1) % corners.Length].WithZ(z));
    }

    private static Vector3 OnRim(int corner, int corners)
    {
        // Corner 0 lies on +Z and the turn goes towards +X: corner 16 of 64 is about (1, 0, 0).
        var (sin, cos) = MathF.SinCos(MathF.Tau / corners * corner);
        return new Vector3(sin, 0, cos);
    }

    public static class MeshCache
    {
        private static Mesh? _circle;

        static MeshCache() => World.Ended += () => _circle = null;

        public static Mesh circle => _circle.OrNull() ?? (_circle = CreateCircleMesh(128));

        /// <summary>A flat disc of radius 1: its centre, then its rim, whose last vertex repeats the first.</summary>
        public static Mesh CreateCircleMesh(int edgeCount)
        {
            var points = Enumerable.Range(0, edgeCount + 1).Select(corner => OnRim(corner, edgeCount)).Prepend(Vector3.Zero);
            // The centre is vertex 0 and the rim starts at 1, so with 128 edges the last triangle
            // is 0, 128, 129.
            return new Mesh(
                [.. points.Select(point => new MeshVertex(point, Vector3.UnitY, Vector2.Zero, Color.White))],
                [.. Enumerable.Range(1, edgeCount).SelectMany(i => new[] { 0, i, i + 1 })]);
        }
    }
}
