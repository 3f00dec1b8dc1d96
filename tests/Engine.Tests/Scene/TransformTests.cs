/*
 * Checks transform arithmetic, rectangle layout and scene look-ups on small scenes built inside
 * each test. Some objects are made directly and others from markup passed to Instantiate. Expected
 * places are compared in world space, so each case covers the whole chain from local values
 * through the parent.
 */
namespace Arvenhold.Engine.Tests;

public class TransformTests : WorldTest
{
    [Theory]
    [InlineData(true, 1, 2, 3)]
    [InlineData(false, 16, 4, -2)]
    public void Reparenting_keeps_the_world_placement_or_the_local_values(bool keepWorld, float x, float y, float z)
    {
        var parent = new SceneObject().Transform;
        parent.Position = new Vector3(10, 0, 0);
        parent.EulerAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject().Transform;
        child.Position = new Vector3(1, 2, 3);

        // With keepWorld false the local (1, 2, 3) is scaled to (2, 4, 6), turned by 90 degrees
        // about Y to (6, 4, -2) and moved by 10 to (16, 4, -2).
        child.SetParent(parent, keepWorld);

        Assert.True(Vector3.Distance(new Vector3(x, y, z), child.Position) < 1e-4, child.Position.ToString());
        Assert.Equal(keepWorld ? 0 : 90, Maths.ShortestAngle(0, child.EulerAngles.Y), 0.01);
        Assert.Equal(keepWorld ? 1 : 2, child.WorldScale.X);
    }

    /// <summary>
    /// Margins run left, top, right, bottom with Y upwards: "1,2,3,4" in 800 by 600 gives x 1, y 4,
    /// width 800 - 1 - 3 and height 600 - 2 - 4.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0, 800, 600)]
    [InlineData("""size="100,50" """, 350, 275, 100, 50)]
    [InlineData("""anchor="top-left" at="10,-20" size="100,50" """, 10, 530, 100, 50)]
    [InlineData("""anchor="bottom-stretch" size="0,50" margin="10,0,30,0" """, 10, 0, 760, 50)]
    [InlineData("""margin="1,2,3,4" """, 1, 4, 796, 594)]
    public void A_rectangle_follows_its_parents_size_without_a_layout_pass(string attributes, float x, float y, float w, float h)
    {
        var parent = Instantiate($"""<object size="10,10" pivot="0,0"><object name="Child" {attributes} /></object>""");
        var child = parent.Child("Child")!.Rect!;
        // Reading the size while the parent is still 10 by 10 makes a value remembered from then
        // fail the asserts below.
        _ = child.Size;

        parent.Rect!.SizeDelta = new Vector2(800, 600);

        Assert.Equal(new Vector3(x, y, 0), child.Transform.PointToWorld(child.Area.Min.WithZ(0)));
        Assert.Equal(new Vector2(w, h), child.Size);
    }

    [Fact]
    public void Look_ups_by_path_see_inactive_children_but_global_ones_do_not()
    {
        var root = Instantiate(
            """<object><object name="A" active="false"><object name="b" tag="Mark"><Probe /></object></object></object>""");

        Assert.NotNull(root.Child("A/b"));
        Assert.NotNull(root.GetInChildren<Probe>(includeInactive: true));
        Assert.Null(root.GetInChildren<Probe>());
        Assert.Null(SceneObject.Find("A/b") ?? SceneObject.FindWithTag("Mark"));

        root.Child("A")!.Active = true;
        Assert.Same(SceneObject.Find("A/b"), SceneObject.FindWithTag("Mark", "b"));
        Assert.Single(SceneObject.FindAll<Probe>());
    }
}
