namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Orders welded triangles by the size of the piece they belong to, the largest first. An outline seen from afar then
/// draws only the start of them: around a buckle of three pixels it would be a blot, and costs as much as around a cloak.
/// </summary>
internal static class WeldedShape
{
    /// <returns>For each triangle, in the new order, the longest side of its piece's box.</returns>
    public static float[] SortByPieceSize(ReadOnlySpan<MeshVertex> vertices, Span<int> indices)
    {
        var pieces = FindPieces(vertices.Length, indices);
        var boxes = new Dictionary<int, Box>();
        foreach (var index in indices)
        {
            var point = Box.FromMinMax(vertices[index].Position, vertices[index].Position);
            boxes[pieces[index]] = boxes.TryGetValue(pieces[index], out var box) ? box.Including(point) : point;
        }

        var triangles = new (float Size, int A, int B, int C)[indices.Length / 3];
        for (var i = 0; i < triangles.Length; i++)
        {
            var size = boxes[pieces[indices[3 * i]]].Size;
            triangles[i] = (Math.Max(size.X, Math.Max(size.Y, size.Z)), indices[3 * i], indices[3 * i + 1], indices[3 * i + 2]);
        }
        var sorted = triangles.OrderByDescending(triangle => triangle.Size).ToArray();
        for (var i = 0; i < sorted.Length; i++)
            (_, indices[3 * i], indices[3 * i + 1], indices[3 * i + 2]) = sorted[i];
        return [.. sorted.Select(triangle => triangle.Size)];
    }

    /// <summary>Gives each vertex the number of one vertex that stands for all those joined to it.</summary>
    private static int[] FindPieces(int vertexCount, ReadOnlySpan<int> indices)
    {
        var pieces = Enumerable.Range(0, vertexCount).ToArray();
        for (var i = 0; i < indices.Length; i++)
            pieces[Find(indices[i])] = Find(indices[i - i % 3]);
        for (var i = 0; i < vertexCount; i++)
            pieces[i] = Find(i);
        return pieces;

        int Find(int vertex)
        {
            while (pieces[vertex] != vertex)
                vertex = pieces[vertex] = pieces[pieces[vertex]];
            return vertex;
        }
    }
}
