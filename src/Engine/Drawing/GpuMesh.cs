using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The graphics card's copy of a mesh, sent again only when the mesh has changed.</summary>
internal sealed unsafe class GpuMesh : GpuResource
{
    private const uint FirstInstanceAttribute = 6, InstanceAttributes = 8;

    private readonly uint _vertices;
    private readonly uint _indices;
    private SubMesh[] _subMeshes = [];

    public GpuMesh(Gpu gpu) : base(gpu)
    {
        Handle = Gl.GenVertexArray();
        _vertices = Gl.GenBuffer();
        _indices = Gl.GenBuffer();
        Gl.BindVertexArray(Handle);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        Gpu.DescribeVertex(Gl, 3, 3, 2, 4, 2, 3);
        for (var i = FirstInstanceAttribute; i < FirstInstanceAttribute + InstanceAttributes; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribDivisor(i, 1);
        }
    }

    public uint Handle { get; }
    public int Version { get; private set; } = -1;

    public void Refresh(Mesh mesh)
    {
        if (Version != mesh.Version)
            Upload(new Sorted(mesh, sortsPieces: Version < 0));
    }

    /// <summary>Takes what another thread has made of the mesh, unless it has changed meanwhile.</summary>
    public void Take(Sorted sorted, Mesh mesh)
    {
        if (sorted.Version == mesh.Version)
            Upload(sorted);
        else
            sorted.Dispose();
    }

    /// <summary>Comes before drawing: says where in a buffer of <see cref="MeshInstance"/>s the instances begin.</summary>
    public void Bind(uint instanceBuffer, int firstInstance)
    {
        Gl.BindVertexArray(Handle);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, instanceBuffer);
        for (var i = 0u; i < InstanceAttributes; i++)
        {
            var field = (Vector4*)((MeshInstance*)null + firstInstance) + i;
            Gl.VertexAttribPointer(
                FirstInstanceAttribute + i, 4, VertexAttribPointerType.Float, false, (uint)sizeof(MeshInstance), field);
        }
    }

    /// <summary>Whether each triangle has one colour, for <see cref="DrawFlat"/>.</summary>
    public bool IsFlat(int subMesh) => _subMeshes[subMesh].IsFlat;

    /// <returns>The number of triangles drawn.</returns>
    public int Draw(int subMesh, int instances) => DrawRange(_subMeshes[subMesh].First, _subMeshes[subMesh].Count, instances);

    /// <summary>Only the last corner of a triangle has its colour.</summary>
    public int DrawFlat(int subMesh, int instances) =>
        DrawRange(_subMeshes[subMesh].First + 2 * _subMeshes[subMesh].Count, _subMeshes[subMesh].Count, instances);

    /// <summary>Faces share their corners, which leaves a third of the vertices: enough for a mere shape.</summary>
    /// <param name="smallestPiece">Loose pieces below this size, in the mesh's own units, are left out.</param>
    public int DrawWelded(int subMesh, int instances, float smallestPiece = 0)
    {
        var (first, count, sizes, _) = _subMeshes[subMesh];
        var triangles = count / 3;
        while (triangles > 0 && triangles <= sizes.Length && sizes[triangles - 1] < smallestPiece)
            triangles--;
        return DrawRange(first + count, triangles * 3, instances);
    }

    public override void Free()
    {
        Gl.DeleteVertexArray(Handle);
        Gl.DeleteBuffer(_vertices);
        Gl.DeleteBuffer(_indices);
    }

    private int DrawRange(int first, int count, int instances)
    {
        Gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)), (uint)instances);
        return count / 3 * instances;
    }

    private void Upload(Sorted sorted)
    {
        Gl.BindVertexArray(Handle);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, sorted.Vertices, BufferUsageARB.StaticDraw);
        Gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, sorted.Indices, BufferUsageARB.StaticDraw);
        Version = sorted.Version;
        _subMeshes = sorted.SubMeshes;
        sorted.Dispose();
    }

    /// <summary>
    /// A mesh as the card takes it, with each sub-mesh three times: as it is, welded, and with shared corners. It can be made on
    /// any thread while the mesh does not change.
    /// </summary>
    public sealed class Sorted : IDisposable
    {
        [ThreadStatic] private static Dictionary<Vector3, (int FirstVertex, Vector3 NormalSum)>? _points;

        private readonly Vertex[] _vertices;
        private readonly int[] _indices;
        private readonly int _vertexCount, _indexCount;

        /// <param name="mesh">The mesh.</param>
        /// <param name="sortsPieces">One that keeps changing is not worth it.</param>
        public Sorted(Mesh mesh, bool sortsPieces)
        {
            var points = _points ??= [];
            points.Clear();
            var vertices = mesh.Vertices;
            Version = mesh.Version;
            for (var i = 0; i < vertices.Length; i++)
            {
                ref var point = ref CollectionsMarshal.GetValueRefOrAddDefault(points, vertices[i].Position, out var isKnown);
                point = (isKnown ? point.FirstVertex : i, point.NormalSum + vertices[i].Normal);
            }
            _vertices = ArrayPool<Vertex>.Shared.Rent(_vertexCount = vertices.Length);
            for (var i = 0; i < vertices.Length; i++)
                _vertices[i] = new Vertex(vertices[i], points[vertices[i].Position].NormalSum);

            SubMeshes = new SubMesh[mesh.SubMeshCount];
            for (var i = 0; i < SubMeshes.Length; _indexCount += 3 * SubMeshes[i++].Count)
                SubMeshes[i] = new SubMesh(_indexCount, mesh.IndicesOf(i).Length, [], IsFlat: false);
            _indices = ArrayPool<int>.Shared.Rent(_indexCount);
            for (var i = 0; i < SubMeshes.Length; i++)
                SubMeshes[i] = WriteForms(SubMeshes[i], mesh.IndicesOf(i), vertices, points, sortsPieces);
        }

        public int Version { get; }
        public SubMesh[] SubMeshes { get; }
        public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);
        public ReadOnlySpan<int> Indices => _indices.AsSpan(0, _indexCount);

        /// <summary>Once only.</summary>
        public void Dispose()
        {
            ArrayPool<Vertex>.Shared.Return(_vertices);
            ArrayPool<int>.Shared.Return(_indices);
        }

        private SubMesh WriteForms(
            SubMesh subMesh, ReadOnlySpan<int> own, ReadOnlySpan<MeshVertex> vertices,
            Dictionary<Vector3, (int FirstVertex, Vector3 NormalSum)> points, bool sortsPieces)
        {
            var forms = _indices.AsSpan(subMesh.First, 3 * own.Length);
            var welded = forms.Slice(own.Length, own.Length);
            var flat = forms[(2 * own.Length)..];
            own.CopyTo(forms);
            for (var i = 0; i < own.Length; i++)
                welded[i] = points[vertices[own[i]].Position].FirstVertex;
            own.CopyTo(flat);
            return !sortsPieces ? subMesh : subMesh with
            {
                PieceSizes = WeldedShape.SortByPieceSize(vertices, welded),
                IsFlat = FlatShape.TryShareCorners(vertices, flat),
            };
        }
    }

    public readonly record struct SubMesh(int First, int Count, float[] PieceSizes, bool IsFlat);

    /// <param name="Outward">The same for all faces that meet in a point, so that a flat-shaded outline has no gaps.</param>
    public readonly record struct Vertex(MeshVertex Own, Vector3 Outward);
}
