using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The graphics card's copy of a mesh, sent again only when the mesh has changed.</summary>
internal sealed unsafe class GpuMesh : GpuResource
{
    private static readonly Dictionary<Vector3, Vector3> NormalSums = [];

    private readonly uint _vertices;
    private readonly uint _indices;
    private readonly List<(int First, int Count)> _subMeshes = [];
    private int _version = -1;

    public GpuMesh(Gpu gpu) : base(gpu)
    {
        (Handle, _vertices, _indices) = (Gl.GenVertexArray(), Gl.GenBuffer(), Gl.GenBuffer());
        Gl.BindVertexArray(Handle);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        Gpu.DescribeVertex(Gl, 3, 3, 2, 4, 2, 3);
    }

    public uint Handle { get; }

    public void Refresh(Mesh mesh)
    {
        if (_version == mesh.Version) return;
        _version = mesh.Version;
        Gl.BindVertexArray(Handle);
        UploadVertices(mesh.Vertices);
        UploadIndices(mesh);
    }

    /// <summary>Returns the number of triangles drawn.</summary>
    public int Draw(int subMesh, int instances)
    {
        var (first, count) = _subMeshes[subMesh];
        Gl.BindVertexArray(Handle);
        Gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)), (uint)instances);
        return count / 3 * instances;
    }

    public override void Free()
    {
        Gl.DeleteVertexArray(Handle);
        Gl.DeleteBuffer(_vertices);
        Gl.DeleteBuffer(_indices);
    }

    private void UploadVertices(ReadOnlySpan<MeshVertex> vertices)
    {
        foreach (var vertex in vertices)
            CollectionsMarshal.GetValueRefOrAddDefault(NormalSums, vertex.Position, out _) += vertex.Normal;

        var extended = ArrayPool<Vertex>.Shared.Rent(vertices.Length);
        for (var i = 0; i < vertices.Length; i++) extended[i] = new Vertex(vertices[i], NormalSums[vertices[i].Position]);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, extended.AsSpan(0, vertices.Length), BufferUsageARB.StaticDraw);
        ArrayPool<Vertex>.Shared.Return(extended);
        NormalSums.Clear();
    }

    private void UploadIndices(Mesh mesh)
    {
        _subMeshes.Clear();
        var total = 0;
        for (var i = 0; i < mesh.SubMeshCount; total += _subMeshes[i++].Count) _subMeshes.Add((total, mesh.IndicesOf(i).Length));
        Gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(total * sizeof(int)), null, BufferUsageARB.StaticDraw);
        for (var i = 0; i < mesh.SubMeshCount; i++)
            Gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, _subMeshes[i].First * sizeof(int), mesh.IndicesOf(i));
    }

    /// <param name="Outward">The same for all faces that meet in a point, so that a flat-shaded outline has no gaps.</param>
    private readonly record struct Vertex(MeshVertex Own, Vector3 Outward);
}
