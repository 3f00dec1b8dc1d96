using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>All that may differ between meshes drawn in one call. The shader reads it as eight texels, in this order.</summary>
internal readonly record struct MeshInstance(
    Vector4 WorldX, Vector4 WorldY, Vector4 WorldZ, Vector4 Tint, Vector4 TeamAndUnlit, Vector4 Rim, Vector4 Outline, Vector4 Tiling);

/// <summary>What meshes must have in common to be drawn in one call.</summary>
internal readonly record struct MeshLook(
    GpuMesh Mesh, int SubMesh, Texture? Texture, Blending Blending, Culling Culling, bool IsMirrored, bool IsGray, bool HasOutline);

/// <summary>Meshes waiting to be drawn. The same part of sixty soldiers becomes one call, whatever their colours.</summary>
internal sealed class MeshBatch(Gpu gpu)
{
    private readonly List<MeshLook> _looks = [];
    private readonly List<MeshInstance> _instances = [];
    private readonly List<int> _keys = [];

    public int Count => _looks.Count;
    public ReadOnlySpan<MeshLook> Looks => CollectionsMarshal.AsSpan(_looks);
    public ReadOnlySpan<MeshInstance> Instances => CollectionsMarshal.AsSpan(_instances);

    public void Add(MeshRenderer renderer, int subMesh)
    {
        var team = new Vector3(renderer.TeamColor.R, renderer.TeamColor.G, renderer.TeamColor.B);
        Add(renderer.Mesh!, subMesh, renderer.Transform.LocalToWorld, renderer.SurfaceOf(subMesh), team);
    }

    public void Add(Mesh mesh, int subMesh, in Matrix4x4 m, in Surface surface, Vector3 team)
    {
        var shader = surface.Shader;
        var isMirrored = m.GetDeterminant() < 0;
        _looks.Add(new MeshLook(
            gpu.CopyOf(mesh), subMesh, surface.Texture, shader.Blending, surface.Culling, isMirrored, shader.IsGray, surface.Outline.W > 0));
        _instances.Add(new MeshInstance(
            new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M13, m.M23, m.M33, m.M43),
            surface.Tint, new Vector4(team, shader.IsLit ? 0 : 1), surface.Rim, surface.Outline, surface.Tiling));
    }

    /// <summary>Brings equal looks together; only for solid meshes, whose order does not show.</summary>
    public void Group()
    {
        SortByLook(CollectionsMarshal.AsSpan(_instances));
        SortByLook(CollectionsMarshal.AsSpan(_looks));
    }

    public void Clear()
    {
        _looks.Clear();
        _instances.Clear();
    }

    private void SortByLook<T>(Span<T> items)
    {
        _keys.Clear();
        foreach (var look in Looks) _keys.Add(look.GetHashCode());
        CollectionsMarshal.AsSpan(_keys).Sort(items);
    }
}
