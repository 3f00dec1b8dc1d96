using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The graphics card's copy of a mesh, sent again only when the mesh has changed.</summary>
internal sealed unsafe class GpuMesh : GpuResource
{
    private const uint FirstInstanceAttribute = 6, InstanceAttributes = 8;

    private static readonly Dictionary<Vector3, (int FirstVertex, Vector3 NormalSum)> Points = [];

    private readonly uint _vertices;
    private readonly uint _indices;
    private readonly List<SubMesh> _subMeshes = [];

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
        if (Version == mesh.Version) return;
        var isFirstUpload = Version < 0;
        Version = mesh.Version;
        Gl.BindVertexArray(Handle);
        UploadVertices(mesh.Vertices);
        UploadIndices(mesh, sortsPieces: isFirstUpload);
        Points.Clear();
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
        while (triangles > 0 && triangles <= sizes.Length && sizes[triangles - 1] < smallestPiece) triangles--;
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

    private void UploadVertices(ReadOnlySpan<MeshVertex> vertices)
    {
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var point = ref CollectionsMarshal.GetValueRefOrAddDefault(Points, vertices[i].Position, out var isKnown);
            point = (isKnown ? point.FirstVertex : i, point.NormalSum + vertices[i].Normal);
        }

        var extended = ArrayPool<Vertex>.Shared.Rent(vertices.Length);
        for (var i = 0; i < vertices.Length; i++) extended[i] = new Vertex(vertices[i], Points[vertices[i].Position].NormalSum);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, extended.AsSpan(0, vertices.Length), BufferUsageARB.StaticDraw);
        ArrayPool<Vertex>.Shared.Return(extended);
    }

    /// <summary>Each sub-mesh three times: as it is, welded, and with shared corners. A mesh that keeps changing is not worth sorting.</summary>
    private void UploadIndices(Mesh mesh, bool sortsPieces)
    {
        _subMeshes.Clear();
        var total = 0;
        for (var i = 0; i < mesh.SubMeshCount; total += 3 * _subMeshes[i++].Count)
            _subMeshes.Add(new SubMesh(total, mesh.IndicesOf(i).Length, [], IsFlat: false));

        var all = ArrayPool<int>.Shared.Rent(total);
        for (var i = 0; i < mesh.SubMeshCount; i++)
        {
            var (first, count, _, _) = _subMeshes[i];
            var own = mesh.IndicesOf(i);
            own.CopyTo(all.AsSpan(first));
            var welded = all.AsSpan(first + count, count);
            for (var at = 0; at < count; at++) welded[at] = Points[mesh.Vertices[own[at]].Position].FirstVertex;
            var flat = all.AsSpan(first + 2 * count, count);
            own.CopyTo(flat);
            if (sortsPieces)
            {
                _subMeshes[i] = new SubMesh(first, count, WeldedShape.SortByPieceSize(mesh.Vertices, welded),
                    FlatShape.TryShareCorners(mesh.Vertices, flat));
            }
        }
        Gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, all.AsSpan(0, total), BufferUsageARB.StaticDraw);
        ArrayPool<int>.Shared.Return(all);
    }

    private readonly record struct SubMesh(int First, int Count, float[] PieceSizes, bool IsFlat);

    /// <param name="Outward">The same for all faces that meet in a point, so that a flat-shaded outline has no gaps.</param>
    private readonly record struct Vertex(MeshVertex Own, Vector3 Outward);
}
