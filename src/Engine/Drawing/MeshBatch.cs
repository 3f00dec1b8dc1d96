using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// All that may differ between meshes drawn in one call. The shader reads it as eight attributes, in this order.
/// </summary>
internal readonly record struct MeshInstance(
    Vector4 WorldX, Vector4 WorldY, Vector4 WorldZ,
    Vector4 Tint, Vector4 TeamAndUnlit, Vector4 Rim, Vector4 Outline, Vector4 Tiling);

/// <summary>What meshes must have in common to be drawn in one call.</summary>
internal readonly record struct MeshLook(
    GpuMesh Mesh, int SubMesh, Texture? Texture, Blending Blending, Culling Culling,
    bool IsMirrored, bool IsGray, bool HasOutline, bool IsGhost, bool IsBaked);

/// <summary>Meshes waiting to be drawn. The same part of sixty soldiers becomes one call, whatever their colours.</summary>
internal sealed class MeshBatch(Gpu gpu)
{
    private readonly List<MeshLook> _looks = [];
    private readonly List<MeshInstance> _instances = [];
    private readonly List<int> _keys = [];

    public int Count => _looks.Count;
    public ReadOnlySpan<MeshLook> Looks => CollectionsMarshal.AsSpan(_looks);
    public ReadOnlySpan<MeshInstance> Instances => CollectionsMarshal.AsSpan(_instances);

    /// <summary>A solid mesh that fades is drawn like a ghost: translucent, its outer faces only, without outline.</summary>
    public void Add(MeshRenderer renderer, int subMesh, float alpha = 1)
    {
        var (team, isBody) = (renderer.TeamColor.ToVector().AsVector3(), renderer is BodyRenderer);
        Add(renderer.Mesh!, subMesh, renderer.Transform.LocalToWorld, renderer.SurfaceOf(subMesh), team, isBody, alpha);
    }

    public void Add(
        Mesh mesh, int subMesh, in Matrix4x4 toWorld, in Surface surface, Vector3 team, bool isBody = false, float alpha = 1)
    {
        var shader = surface.Shader;
        if (!shader.IsSolid && surface.Tint.W <= 0)
            return;

        var isFading = shader.IsSolid && alpha < 1;
        var tint = surface.Tint with { W = isFading ? alpha : surface.Tint.W * alpha };
        if (shader.TintsTeamFacesOnly)
        {
            team = tint.AsVector3();
            tint = new Vector4(Vector3.One, tint.W);
        }
        var columns = Matrix4x4.Transpose(toWorld);
        _looks.Add(new MeshLook(
            gpu.CopyOf(mesh), subMesh, surface.Texture, isFading ? Blending.Translucent : shader.Blending, surface.Culling,
            IsMirrored: toWorld.GetDeterminant() < 0, shader.IsGray,
            HasOutline: surface.Outline.W > 0 && !isFading,
            IsGhost: isFading || (isBody && !shader.IsSolid),
            IsBaked: shader.IsBaked && !isFading));
        _instances.Add(new MeshInstance(
            columns.X, columns.Y, columns.Z,
            tint, new Vector4(team, shader.IsLit || isBody ? 0 : 1), surface.Rim, surface.Outline, surface.Tiling));
    }

    /// <summary>Brings equal looks together; only for solid meshes, whose order does not show.</summary>
    public void Group()
    {
        SortByLook(CollectionsMarshal.AsSpan(_instances));
        SortByLook(CollectionsMarshal.AsSpan(_looks));
    }

    public bool Equals(List<MeshLook> looks, List<MeshInstance> instances) =>
        Looks.SequenceEqual(CollectionsMarshal.AsSpan(looks)) && Instances.SequenceEqual(CollectionsMarshal.AsSpan(instances));

    public void CopyTo(List<MeshLook> looks, List<MeshInstance> instances)
    {
        looks.Clear();
        looks.AddRange(Looks);
        instances.Clear();
        instances.AddRange(Instances);
    }

    public void Clear()
    {
        _looks.Clear();
        _instances.Clear();
    }

    private void SortByLook<T>(Span<T> items)
    {
        _keys.Clear();
        foreach (var look in Looks)
            _keys.Add(look.GetHashCode());
        CollectionsMarshal.AsSpan(_keys).Sort(items);
    }
}
