/*
 * Checks the views that show a 3D model inside a RawImage, each with a place in the world and a
 * texture of its own. Show puts a new model into a view, and the counts of cameras and textures at
 * the end prove that nothing stays behind.
 */
namespace Arvenhold.Client.Tests;

public sealed class ModelViewTests : WorldTest
{
    [Fact]
    public void Views_stand_apart_use_free_places_again_and_leave_nothing_behind()
    {
        int textures = RenderTexture.LiveCount;
        var (first, second) = (NewView(), NewView());
        var (old, other) = (Show(first), Show(second));
        // Places lie 10000 apart, so that no view shows another's model. The width of 200.9 is cut
        // to 200 whole pixels.
        Assert.Equal((0, 10000), (old.Transform.Position.X, other.Transform.Position.X));
        Assert.Equal(new Vector2(200, 100), first.SceneObject.Get<RawImage>()!.Texture!.Size);

        // A second model in the same view takes over its place at 0, and the old one is destroyed.
        var fresh = Show(first);
        World.RunFrames();
        Assert.True(old == null);
        Assert.Equal(0, fresh.Transform.Position.X);

        // Both ways out have to clean up: ending the view alone and destroying its object.
        first.DestroyThis();
        second.SceneObject.Destroy();
        World.RunFrames(2);
        Assert.True(fresh == null && other == null && !first.SceneObject.Get<RawImage>()!.Enabled);
        Assert.Equal((0, textures), (Camera.All.Count, RenderTexture.LiveCount));
    }

    private static SceneObject Show(ZrUI3DEffectManager view)
    {
        var model = new SceneObject("Model");
        view.ShowModel(model, new Vector3(0, 0, 50), Vector3.One, view.SceneObject.Get<RawImage>()!);
        return model;
    }

    private ZrUI3DEffectManager NewView() =>
        Instantiate("""<object name="View" size="200.9,100"><RawImage/><ZrUI3DEffectManager/></object>""")
            .Get<ZrUI3DEffectManager>()!;
}
