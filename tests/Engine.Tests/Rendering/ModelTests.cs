/*
 * Writes small glTF models with SharpGLTF, loads them through Assets and checks parts, colours,
 * clips and skinning; it also checks how meshes are combined. WriteFigure builds the arm used by
 * the first two tests, saves it as Figure.glb and mounts the data path, so it has to run before
 * Assets.Load. Loading mirrors X, which is why a model's +2 is expected as -2. WritePoster makes a
 * textured model for other tests. Both writers fill their vertex data through SetCorners.
 */
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace Arvenhold.Engine.Tests;

public sealed class ModelTests : WorldTest
{
    [Fact]
    public void AModelComesInMirroredWithItsPartsTeamFacesAndClips()
    {
        WriteFigure();
        var figure = Assets.Load<Template>("Figure.prefab")!.Instantiate();
        var arm = figure.Child("Arm")!.Get<BodyRenderer>()!;
        var vertices = arm.Mesh!.Vertices.ToArray();

        Assert.Equal(new Vector3(-2, 0, 0), arm.Transform.LocalPosition);
        Assert.IsType<MeshRenderer>(figure.Child("Arm/Weapon")!.Get<Renderer>());
        // The file holds no normals, so they must come from the triangle itself. Team is 1 for the
        // material named Team.
        Assert.All(vertices, vertex => Assert.Equal((Vector3.UnitZ, 1f), (vertex.Normal, vertex.Team)));
        // The file's colours are linear, and a linear 0.5 is about 0.735 in sRGB.
        Assert.Equal(0.735f, vertices[0].Color.R, 2);

        figure.Get<ClipPlayer>()!.Play("raise");
        World.RunSeconds(1.1);
        // The clip lasts 1 second. The weapon sits 1 along the arm, and a quarter turn puts it 1
        // above the shoulder: (2, 1, 0), mirrored to (-2, 1, 0).
        Assert.True(Vector3.Distance(new Vector3(-2, 1, 0), figure.Child("Arm/Weapon")!.Transform.Position) < 0.001f);
    }

    [Fact]
    public void BonesBendASkinnedMesh()
    {
        WriteFigure(hasSkin: true);
        var figure = Assets.Load<Template>("Figure")!.Instantiate();
        var sleeve = figure.Child("Sleeve")!.Get<BodyRenderer>()!;
        Assert.True(Vector3.Distance(Vector3.Zero, sleeve.Mesh!.Vertices[0].Position) < 0.001f);

        figure.Get<ClipPlayer>()!.Play("raise");
        World.RunSeconds(1.1);

        // The vertex at the origin is 2 to the left of the arm's joint. A quarter turn brings it 2
        // below the joint, to (2, -2, 0), which is mirrored to (-2, -2, 0).
        Assert.True(Vector3.Distance(new Vector3(-2, -2, 0), sleeve.Mesh!.Vertices[0].Position) < 0.001f);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void CombinedMeshesKeepTheirFrontsAlsoWhenMirrored(bool merge, int subMeshes)
    {
        var (cube, combined) = (Shapes.Get(Shape.Cube)!, new Mesh());

        combined.Combine(
            [new MeshPart(cube, 0, Matrix4x4.CreateTranslation(4, 0, 0)), new MeshPart(cube, 0, Matrix4x4.CreateScale(-1, 2, 1))],
            merge);

        Assert.Equal(subMeshes, combined.SubMeshCount);
        // The moved cube ends at 4 + 0.5 = 4.5, and the stretched one reaches from -1 to 1 in
        // height.
        Assert.Equal(Box.FromMinMax(new Vector3(-0.5f, -1, -0.5f), new Vector3(4.5f, 1, 0.5f)), combined.Bounds);
        foreach (int[] triangle in combined.IndicesOf(subMeshes - 1).ToArray().Chunk(3))
        {
            var (a, b, c) = (combined.Vertices[triangle[0]], combined.Vertices[triangle[1]], combined.Vertices[triangle[2]]);
            // The cross product of two edges must point the same way as the normal, otherwise the
            // front has become the back.
            Assert.True(Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal) > 0);
        }
    }

    /// <summary>An unlit triangle that faces +Z and shows the picture between -1 and 1.</summary>
    internal static void WritePoster(string path, byte[] png)
    {
        var root = ModelRoot.CreateModel();
        var primitive = (root.UseScene(0).CreateNode("Poster").Mesh = root.CreateMesh()).CreatePrimitive();
        // The long edge runs from (-1, -3) to (3, 1) through (1, -1), so this one triangle just
        // covers the square from -1 to 1. Texture coordinates of 2 at the far corners make the
        // square show exactly 0 to 1.
        SetCorners<Vector3>(primitive, "POSITION", AttributeFormat.Float3, new(-1, 1, 0), new(-1, -3, 0), new(3, 1, 0));
        SetCorners<Vector2>(primitive, "TEXCOORD_0", AttributeFormat.Float2, new(0, 0), new(0, 2), new(2, 0));
        primitive.Material = root.CreateMaterial();
        primitive.Material.InitializeUnlit();
        primitive.Material.FindChannel("BaseColor")!.Value.SetTexture(0, root.UseImage(new MemoryImage(png)));
        root.SaveGLB(path);
    }

    private static void SetCorners<T>(MeshPrimitive primitive, string attribute, AttributeFormat format, params T[] values)
        where T : struct
    {
        // A primitive belongs to a mesh and the mesh to the model root, which has to own the new
        // accessor and buffer view.
        var root = primitive.LogicalParent.LogicalParent;
        var accessor = root.CreateAccessor();
        var view = root.UseBufferView(MemoryMarshal.AsBytes(values.AsSpan()).ToArray(), target: BufferMode.ARRAY_BUFFER);
        accessor.SetVertexData(view, 0, values.Length, format);
        primitive.SetVertexAccessor(attribute, accessor);
    }

    /// <summary>One triangle facing +Z, as an arm at +X that turns a quarter upwards with a weapon at its end.</summary>
    private void WriteFigure(bool hasSkin = false)
    {
        var root = ModelRoot.CreateModel();
        var mesh = root.CreateMesh();
        var primitive = mesh.CreatePrimitive();
        SetCorners(primitive, "POSITION", AttributeFormat.Float3, Vector3.Zero, Vector3.UnitX, Vector3.UnitY);
        primitive.Material = root.CreateMaterial("Team");
        primitive.Material.InitializePBRMetallicRoughness();
        // The channel is a struct, so C# allows its property to be set only through a variable.
        // The colour still ends up in the material.
        var baseColor = primitive.Material.FindChannel("BaseColor")!.Value;
        baseColor.Color = new Vector4(0.5f, 0.5f, 0.5f, 1);

        var arm = root.UseScene(0).CreateNode("Arm");
        var weapon = arm.CreateNode("Weapon");
        arm.LocalTransform = new AffineTransform(Quaternion.Identity, new Vector3(2, 0, 0));
        weapon.LocalMatrix = Matrix4x4.CreateTranslation(1, 0, 0);
        if (hasSkin)
        {
            // Each int is four zero bytes, read as four joint numbers of 0. The weights below give
            // the first of them the whole influence.
            SetCorners(primitive, "JOINTS_0", new AttributeFormat(DimensionType.VEC4, EncodingType.UNSIGNED_BYTE), 0, 0, 0);
            SetCorners(primitive, "WEIGHTS_0", AttributeFormat.Float4, Vector4.UnitX, Vector4.UnitX, Vector4.UnitX);
            var sleeve = root.UseScene(0).CreateNode("Sleeve");
            sleeve.Mesh = mesh;
            sleeve.Skin = root.CreateSkin();
            // Binding takes the arm's position at this moment as the rest pose, so the arm must
            // have been placed before.
            sleeve.Skin.BindJoints(Matrix4x4.Identity, arm);
        }
        else
        {
            arm.Mesh = weapon.Mesh = mesh;
        }
        root.CreateAnimation("raise").CreateRotationChannel(arm, new Dictionary<float, Quaternion>
        {
            [0] = Quaternion.Identity,
            [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2),
        });
        root.SaveGLB(Path.Combine(DataPath, "Figure.glb"));
        Assets.Mount(DataPath);
    }
}
