namespace Arvenhold.Engine;

/// <param name="Team">1 where the renderer's team colour multiplies the vertex colour.</param>
/// <param name="Glow">1 where the surface shines by itself, whatever the light.</param>
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Color Color, float Team = 0, float Glow = 0);

/// <summary>One sub-mesh placed by a matrix, as an ingredient of <see cref="Mesh.Combine"/>.</summary>
public readonly record struct MeshPart(Mesh Mesh, int SubMesh, Matrix4x4 Matrix);

/// <summary>Triangles in one or more sub-meshes, each drawn with its own material. Front faces run clockwise.</summary>
public sealed class Mesh : Asset
{
    private MeshVertex[] _vertices = [];
    private int[][] _subMeshes = [];

    public Mesh()
    {
    }

    public Mesh(MeshVertex[] vertices, params int[][] subMeshes) => SetGeometry(vertices, subMeshes);

    public ReadOnlySpan<MeshVertex> Vertices => _vertices;
    public int SubMeshCount => _subMeshes.Length;

    /// <summary>The box around the vertices.</summary>
    public Box Bounds { get; private set; }

    /// <summary>Call <see cref="GeometryChanged"/> after writing.</summary>
    internal Span<MeshVertex> WritableVertices => _vertices;

    internal int Version { get; private set; }

    /// <summary>What the graphics card holds of this mesh.</summary>
    internal IDisposable? DeviceCopy { get; set; }

    /// <summary>Three vertex numbers for each triangle.</summary>
    public ReadOnlySpan<int> IndicesOf(int subMesh) => _subMeshes[subMesh];

    /// <summary>Takes the arrays over; the caller must not change them afterwards.</summary>
    public void SetGeometry(MeshVertex[] vertices, params int[][] subMeshes)
    {
        foreach (var indices in subMeshes)
        {
            if (indices.AsSpan().ContainsAnyExceptInRange(0, vertices.Length - 1))
                throw new ArgumentException("A triangle names a vertex that is not there.", nameof(subMeshes));
        }
        _vertices = vertices;
        _subMeshes = subMeshes;
        GeometryChanged();
    }

    /// <summary>
    /// Becomes the sum of the parts: one sub-mesh when merged, otherwise one for each part. Combining parts of the same
    /// sizes again allocates nothing.
    /// </summary>
    public void Combine(ReadOnlySpan<MeshPart> parts, bool mergeSubMeshes = true)
    {
        int vertexCount = 0, indexCount = 0;
        foreach (var (mesh, subMesh, _) in parts)
        {
            if (ReferenceEquals(mesh, this))
                throw new ArgumentException("A mesh cannot be a part of itself.", nameof(parts));
            vertexCount += mesh._vertices.Length;
            indexCount += mesh._subMeshes[subMesh].Length;
        }
        Array.Resize(ref _vertices, vertexCount);
        Array.Resize(ref _subMeshes, mergeSubMeshes ? 1 : parts.Length);
        if (mergeSubMeshes)
            Array.Resize(ref _subMeshes[0], indexCount);

        int firstVertex = 0, firstIndex = 0;
        for (var i = 0; i < parts.Length; i++)
        {
            var length = parts[i].Mesh.IndicesOf(parts[i].SubMesh).Length;
            if (!mergeSubMeshes)
                Array.Resize(ref _subMeshes[i], length);
            Place(parts[i], firstVertex, mergeSubMeshes ? _subMeshes[0].AsSpan(firstIndex, length) : _subMeshes[i]);
            firstVertex += parts[i].Mesh._vertices.Length;
            firstIndex += length;
        }
        GeometryChanged();
    }

    public Mesh Copy() => new([.. _vertices], [.. _subMeshes.Select(indices => indices.ToArray())]) { Name = Name };

    protected override void OnDestroyed()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }

    private void Place(in MeshPart part, int firstVertex, Span<int> indices)
    {
        Matrix4x4.Invert(part.Matrix, out var inverse);
        var forNormals = Matrix4x4.Transpose(inverse);
        var next = firstVertex;
        foreach (var vertex in part.Mesh._vertices)
        {
            _vertices[next++] = vertex with
            {
                Position = Vector3.Transform(vertex.Position, part.Matrix),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, forNormals)),
            };
        }

        var source = part.Mesh.IndicesOf(part.SubMesh);
        for (var i = 0; i < source.Length; i++)
            indices[i] = source[i] + firstVertex;
        if (part.Matrix.GetDeterminant() < 0)
            indices.Reverse();
    }

    internal void GeometryChanged()
    {
        var min = _vertices.Length > 0 ? _vertices[0].Position : Vector3.Zero;
        var max = min;
        foreach (var vertex in _vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = Box.FromMinMax(min, max);
        Version++;
    }
}
