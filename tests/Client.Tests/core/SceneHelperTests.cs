/*
 * Checks helpers that add, clear, find and replace scene objects. Templates are written as assets
 * or built inline, a helper is run on them, and the resulting hierarchy, transform or component
 * list is compared. Interface objects and other objects follow different placement rules, so each
 * kind has its own test. Removal through ClearAllOldContents is deferred, and its test looks both
 * before and after a frame.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class SceneHelperTests : WorldTest
{
    public SceneHelperTests() => ZrResources.InitHandler();

    /// <summary>
    /// All three paths must lead to the asset Test/Row.xml, so the extension given by the caller
    /// does not matter.
    /// </summary>
    [Theory]
    [InlineData("Test/Row")]
    [InlineData("Test/Row.prefab")]
    [InlineData("Test/Row.template")]
    public void A_ui_copy_is_centred_but_keeps_its_rotation_and_size(string path)
    {
        // Position, size, rotation and scale all differ from the defaults, so the test can tell
        // which ones are kept and which are reset.
        WriteAsset("Test/Row.xml", """<object anchor="center" at="5,5" size="40,20" rotation="0,0,30" scale="2,2,2" />""");
        var list = Instantiate("""<object anchor="center" size="100,100"><object name="Header" /></object>""");

        // The template has no KeyDownHelper, so the helper adds one to the copy in order to return
        // it.
        var last = LogicUtils.AddChild<KeyDownHelper>(list, path)!.SceneObject;
        // Index 0 places this copy ahead of Header, while the copy without an index went to the
        // end. Only this one gives up its 40 by 20 size.
        var first = LogicUtils.AddSceneObjectChild(list, path, 0, "First", isSetSizeZero: true)!;

        Assert.Equal(["First", "Header", "Row(Clone)"], list.Transform.Children.Select(child => child.SceneObject.Name));
        Assert.Equal((Vector3.Zero, Vector3.One), (last.Transform.LocalPosition, last.Transform.LocalScale));
        Assert.Equal(30, last.Transform.EulerAngles.Z, 3);
        Assert.Equal((new Vector2(40, 20), Vector2.Zero), (last.Rect!.SizeDelta, first.Rect!.SizeDelta));
    }

    [Fact]
    public void Any_other_copy_stands_upright_in_the_world()
    {
        WriteAsset("Test/Rock.xml", """<object position="1,2,3" rotation="0,45,0" />""");
        var parent = Instantiate("""<object position="7,0,0" rotation="0,90,0" />""");
        var rock = LogicUtils.AddSceneObjectChild(parent, "Test/Rock")!.Transform;
        // The template's own position is dropped in favour of the parent's place. The copy faces
        // the world's z axis although the template is turned by 45 degrees and the parent by 90.
        Assert.True(rock.Position.NearlyEquals(new(7, 0, 0)) && rock.Forward.NearlyEquals(Vector3.UnitZ));
    }

    [Fact]
    public void A_missing_template_gives_null()
    {
        Assert.Null(LogicUtils.AddChild<KeyDownHelper>(null, "Test/Nothing"));
        AssertLogged("没有找到此预置：Test/Nothing.prefab");
    }

    [Fact]
    public void Old_contents_are_counted_until_the_end_of_the_frame()
    {
        var list = Instantiate("""<object><object name="Old" /><object name="Keep" /></object>""").Transform;
        LogicUtils.ClearAllOldContents(list, false, "Keep");
        _ = new SceneObject("New", list);
        // Old is still a child here, next to Keep and New. Code that counts or indexes children
        // right after clearing has to allow for that.
        Assert.Equal(3, list.Children.Count);
        World.RunFrames(1);
        Assert.Equal(["Keep", "New"], list.Children.Select(child => child.SceneObject.Name));
    }

    [Fact]
    public void Exact_names_prefer_direct_children_and_partial_names_go_depth_first()
    {
        var root = Instantiate("""
            <object>
              <object name="A"><object name="OkBtn" /></object>
              <object name="OkBtn" tag="MarkObject" active="false" />
            </object>
            """).Transform;
        // A depth-first search would meet the button under A first. The exact search returns the
        // direct child, even though it is inactive.
        Assert.Same(root, root.FindChildRecursive("OkBtn")!.Parent);
        Assert.Same(root.Find("A/OkBtn"), root.FindChildContainsNameRecursive("Btn"));
        // The tagged object exists but is inactive, and the lookup by mark does not return it.
        Assert.Null(ZrObjectFinder.FindMarkObject("OkBtn"));
    }

    [Fact]
    public void Swapping_scripts_leaves_the_engines_components()
    {
        var effect = Instantiate("<object><BoxCollider /><KeyDownHelper /><PooledProbe /></object>");
        var old = effect.Get<KeyDownHelper>();
        Assert.NotSame(old, LogicUtils.DestroyOldScriptsAndAddNew<KeyDownHelper>(effect));
        // The old helper and the probe are gone without a frame being run, and the new helper
        // comes after the collider that stayed.
        Assert.Equal([typeof(BoxCollider), typeof(KeyDownHelper)], effect.Components.Select(component => component.GetType()));
    }
}
