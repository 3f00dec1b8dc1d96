/*
 * Converts glTF meshes into engine meshes with materials and bone weights to match. Read groups a
 * mesh's primitives by Look, and Append turns each group into one sub-mesh while adding to a
 * vertex list that the groups share. MaterialFor then supplies one material for each group, in the
 * same order. Meshes and materials are cached as long as the object lives, so nodes that reuse a
 * mesh share one Mesh, and equal looks share one Material.
 */
using Gltf = SharpGLTF.Schema2;

namespace Arvenhold.Engine;

/// <summary>
/// Materials[i] draws sub-mesh i, and Weights[i] belongs to vertex i of the mesh.
/// </summary>
internal sealed record GltfMesh(Mesh Mesh, Material[] Materials, (Vector4 Bones, Vector4 Shares)[] Weights);

/// <summary>
/// Turns the meshes of one glTF file into ours. Colour, glow and the mark of the material "Team" go into the vertices, so
/// that an untextured part is one sub-mesh and keeps its looks when the game gives it another material.
/// </summary>
internal sealed class GltfMeshes
{
    private const string TeamMaterial = "Team";
    private const float NormalSteps = 32;

    private readonly Dictionary<Gltf.Mesh, GltfMesh> _meshes = [];
    private readonly Dictionary<Look, Material> _materials = [];

    public GltfMesh Read(Gltf.Mesh source)
    {
        if (_meshes.TryGetValue(source, out var known))
            return known;

        var vertices = new List<Vertex>();
        // Colour, glow and name are not in a Look, so a red and a blue part without pictures can
        // fall into one group. GroupBy keeps the order of first appearance, which lines sub-meshes
        // up with materials.
        var groups = source.Primitives.GroupBy(primitive => LookOf(primitive.Material)).ToList();
        // Building these arrays runs Append, which fills the vertex list, so the mesh and the
        // weights must be made after it.
        int[][] subMeshes = [.. groups.Select(group => group.SelectMany(primitive => Append(primitive, vertices)).ToArray())];
        var mesh = new Mesh([.. vertices.Select(vertex => vertex.Own)], subMeshes) { Name = source.Name ?? "" };
        Material[] materials = [.. groups.Select(group => MaterialFor(group.Key))];
        return _meshes[source] = new GltfMesh(mesh, materials, [.. vertices.Select(vertex => (vertex.Bones, vertex.Shares))]);
    }

    private static Look LookOf(Gltf.Material? material) => new(
        material?.FindChannel("BaseColor")?.Texture?.PrimaryImage,
        material?.Alpha ?? Gltf.AlphaMode.OPAQUE,
        material?.DoubleSided ?? false,
        material?.Unlit ?? false);

    /// <summary>Adds the primitive's vertices and returns its triangles.</summary>
    private static List<int> Append(Gltf.MeshPrimitive primitive, List<Vertex> vertices)
    {
        var bones = primitive.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
        var shares = primitive.GetVertexAccessor("WEIGHTS_0")?.AsVector4Array();
        var own = ReadVertices(primitive);
        var hasNormals = primitive.GetVertexAccessor("NORMAL") != null;
        // Taken before anything is added: a primitive numbers its vertices from 0, the mesh from
        // first.
        var (first, indices) = (vertices.Count, new List<int>());
        var corners = new Dictionary<(int Vertex, Vector3 Normal), int>();
        if (hasNormals)
            vertices.AddRange(own.Select(Weighted));

        // Our front faces run the other way round.
        foreach (var (a, c, b) in primitive.GetTriangleIndices())
        {
            if (hasNormals)
            {
                indices.AddRange([first + a, first + b, first + c]);
                continue;
            }
            // With x mirrored and b and c swapped, the product points out of the front: (0,0,0),
            // (1,0,0), (0,1,0) in the file gives +Z.
            var normal = Vector3.Cross(own[b].Position - own[a].Position, own[c].Position - own[a].Position).Normalized;
            // Rounding to steps of 1/32 gives nearly equal normals the same key: parts of 0.68 and
            // 0.70 both become 22/32 before the length returns to 1.
            normal = Vector3.Round(normal * NormalSteps).Normalized;
            indices.AddRange([Corner(a, normal), Corner(b, normal), Corner(c, normal)]);
        }
        return indices;

        // The triangles of one nearly flat face share their corners, which spares a third of the vertices.
        int Corner(int i, Vector3 normal)
        {
            // A vertex is doubled for each different normal it needs: a cube with 8 shared
            // positions ends with 24 vertices. The count before adding is already the number in
            // the whole mesh, so first is not added.
            var key = (i, normal);
            if (corners.TryAdd(key, vertices.Count))
                vertices.Add(Weighted(own[i] with { Normal = normal }, i));
            return corners[key];
        }

        // Without bone data a vertex hangs wholly on bone 0, with shares (1, 0, 0, 0).
        Vertex Weighted(MeshVertex vertex, int i) => new(vertex, bones?[i] ?? Vector4.Zero, shares?[i] ?? Vector4.UnitX);
    }

    /// <summary>
    /// Missing normals stay zero here, and Append works them out from the triangles. Vertex colour
    /// and base colour are multiplied while still linear, before AsShown encodes the product.
    /// </summary>
    private static MeshVertex[] ReadVertices(Gltf.MeshPrimitive primitive)
    {
        var positions = primitive.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = primitive.GetVertexAccessor("NORMAL")?.AsVector3Array();
        var uvs = primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colors = primitive.GetVertexAccessor("COLOR_0")?.AsColorArray();

        var material = primitive.Material;
        var tint = material?.FindChannel("BaseColor")?.Color ?? Vector4.One;
        var emission = material?.FindChannel("Emissive")?.Color ?? Vector4.Zero;
        // Keeps the strength of the emission but not its hue: (0.2, 0.8, 0.1) glows with 0.8.
        var glow = material is { Unlit: true } ? 1 : Math.Max(emission.X, Math.Max(emission.Y, emission.Z));
        var team = material?.Name == TeamMaterial ? 1 : 0;
        return
        [
            .. positions.Select((position, i) => new MeshVertex(
                ModelReader.Mirror(position),
                ModelReader.Mirror(normals?[i] ?? Vector3.Zero),
                uvs == null ? Vector2.Zero : new Vector2(uvs[i].X, 1 - uvs[i].Y),
                AsShown((colors?[i] ?? Vector4.One) * tint),
                team,
                glow)),
        ];
    }

    /// <summary>glTF's colours are linear; ours are sRGB, as in the theme and in pictures.</summary>
    private static Color AsShown(Vector4 linear)
    {
        return new Color(Encode(linear.X), Encode(linear.Y), Encode(linear.Z), linear.W);

        // Linear 0.5 becomes about 0.735, while 0 and 1 stay as they are.
        static float Encode(float value) => value <= 0.0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - 0.055f;
    }

    private Material MaterialFor(Look look)
    {
        if (_materials.TryGetValue(look, out var material))
            return material;
        // Alpha is decided first, so a blended unlit material takes the transparent shader and
        // keeps only its vertices' glow of 1.
        material = new Material(look.Alpha switch
        {
            Gltf.AlphaMode.BLEND => "Legacy Shaders/Transparent/Diffuse",
            Gltf.AlphaMode.MASK => "Legacy Shaders/Transparent/Cutout/Diffuse",
            _ when look.IsUnlit => "Unlit/Baked",
            _ => "Q38/BattleUnitStandard",
        });
        if (look.IsTwoSided)
            material.SetFloat("_Cull", (int)Culling.None);
        // When FromBytes returns null, the material is kept without a picture.
        if (look.Picture != null && Texture.FromBytes(look.Picture.Content.Content.ToArray()) is { } texture)
        {
            texture.Repeats = true;
            material.Properties.SetTexture(Material.MainTextureProperty, texture, isSeenSoon: false);
        }
        return _materials[look] = material;
    }

    private readonly record struct Vertex(MeshVertex Own, Vector4 Bones, Vector4 Shares);

    /// <summary>
    /// Compared by value as the key for sub-meshes and materials; another field here would split
    /// both further.
    /// </summary>
    private readonly record struct Look(Gltf.Image? Picture, Gltf.AlphaMode Alpha, bool IsTwoSided, bool IsUnlit);
}
