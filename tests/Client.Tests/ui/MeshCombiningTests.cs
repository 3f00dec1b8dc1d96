/*
 * Checks that renderers that look alike are merged into one mesh and that the mesh follows them.
 * Register makes a plane and hands it to ZrMeshCombineManager, after which the two lookups lead
 * from the renderer through its ZrMeshCombineTarget to the group and its mesh. Merging happens as
 * the world runs, so a test lets 0.1 s pass before it looks at the vertices.
 */
namespace Arvenhold.Client.Tests;

public sealed class MeshCombiningTests : WorldTest
{
    /// <summary>
    /// Works only for a renderer that has been registered, since the target component is looked up
    /// on its object.
    /// </summary>
    private static ZrMeshCombined CombinedOf(MeshRenderer renderer) =>
        renderer.SceneObject.Get<ZrMeshCombineTarget>()!.meshCombined!;

    private static Mesh MeshOf(ZrMeshCombined combined) => combined.SceneObject.Get<MeshRenderer>()!.Mesh!;

    private static MeshRenderer Register(float x)
    {
        var renderer = new SceneObject("Shadow").Add<MeshRenderer>();
        renderer.Shape = Shape.Plane;
        renderer.Transform.Position = new Vector3(x, 0, 0);
        ZrMeshCombineManager.CombineRenderer(renderer, renderer.Transform);
        return renderer;
    }

    [Fact]
    public void Copies_are_merged_where_they_stand_and_follow_moves_and_departures()
    {
        MeshRenderer[] shadows = [Register(0), Register(10), Register(20), Register(30)];
        var mesh = MeshOf(CombinedOf(shadows[0]));
        World.RunSeconds(0.1);
        // Four planes of 4 vertices make 16, and the last, at 30, reaches half a unit further. The
        // renderers themselves are switched off, or they would be drawn twice.
        Assert.Equal((1, 16, 30.5f), (mesh.SubMeshCount, mesh.Vertices.Length, mesh.Bounds.Max.X));
        Assert.All(shadows, shadow => Assert.False(shadow.Enabled));

        // What is left stands at -40 and 10, hence edges at -40.5 and 10.5. The removed renderer
        // has to draw itself again.
        shadows[0].Transform.Position = new Vector3(-40, 0, 0);
        ZrMeshCombineManager.RemoveRenderer(shadows[3]);
        shadows[2].SceneObject.Destroy();
        World.RunSeconds(0.1);
        Assert.Equal((-40.5f, 10.5f), (mesh.Bounds.Min.X, mesh.Bounds.Max.X));
        Assert.True(shadows[3].Enabled);
    }

    [Fact]
    public void Nothing_is_merged_again_until_something_has_moved()
    {
        var shadow = Register(0);
        var mesh = MeshOf(CombinedOf(shadow));
        World.RunSeconds(0.1);

        // The mesh is emptied behind the group's back. Any needless merge would bring the 4
        // vertices back.
        mesh.SetGeometry([]);
        World.RunSeconds(0.2);
        Assert.Equal(0, mesh.Vertices.Length);

        shadow.Transform.Position = Vector3.One;
        World.RunSeconds(0.1);
        Assert.Equal(4, mesh.Vertices.Length);
    }

    [Fact]
    public void An_object_is_never_drawn_twice_and_rejoins_after_it_was_switched_off()
    {
        var shadow = Register(0);
        var first = CombinedOf(shadow);
        ZrMeshCombineManager.CombineRenderer(shadow, shadow.Transform);
        AssertLogged("target has already been combined:Shadow");
        Assert.Equal(1, first.instanceCount);

        // Another colour needs another group, so registering again moves the renderer over instead
        // of being refused as a repeat.
        shadow.Color = Color.Red;
        ZrMeshCombineManager.CombineRenderer(shadow, shadow.Transform);
        var second = CombinedOf(shadow);
        Assert.Equal((0, 1), (first.instanceCount, second.instanceCount));

        // Switching the object on puts it back into its group, but its own renderer has to stay
        // off.
        shadow.SceneObject.Active = false;
        Assert.Equal(0, second.instanceCount);
        shadow.SceneObject.Active = true;
        Assert.Equal((1, false), (second.instanceCount, shadow.IsActiveAndEnabled));
    }
}
