/*
 * Checks the helpers that load a picture into a control, instantiate a template or tie a render
 * texture to an object. Most tests take a control from Hidden, start a load, run the frame in
 * which it is delivered and compare the control's flags with the answers gathered by the callback.
 * The handler is set up in the constructor, before any load.
 */
namespace Arvenhold.Client.Tests.Res;

public class ZrResourcesHelperTests : WorldTest
{
    private const string Picture = "RankIcons/RankIconS_01.png";

    private readonly List<Asset?> _answers = [];

    public ZrResourcesHelperTests() => ZrResources.InitHandler();

    [Fact]
    public void ControlsAreFilledAtTheNextTick()
    {
        var (raw, image) = (Hidden<RawImage>(), Hidden<Image>());

        // With active false the raw image is enabled but its object stays inactive. The sprite
        // load below leaves the argument out and shows its object as well.
        ZrResourcesHelper.LoadTextureToRawImage(raw, "BuildOut/Textures/" + Picture, _answers.Add, active: false);
        ZrResourcesHelper.LoadSpriteToImage(image, "ResIcon", "CardGroup_0", _answers.Add);
        Assert.Empty(_answers);
        World.RunFrames();

        Assert.Equal([raw.Texture, image.Sprite], _answers);
        Assert.Same(ZrResourcesHelper.LoadTextureFromContainer(Picture), raw.Texture);
        Assert.Equal("CardGroup_0", image.Sprite!.Name);
        Assert.Equal((true, false, true), (raw.Enabled, raw.SceneObject.Active, image.IsActiveAndEnabled));
    }

    [Theory]
    [InlineData("0")]
    [InlineData("missing")]
    public void AFailedFillShowsTheOldSprite(string name)
    {
        var image = Hidden<Image>();
        var old = image.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("ResIcon", "CardGroup_0");

        ZrResourcesHelper.LoadSpriteToImage(image, "NoSuchAtlas", name, _answers.Add);
        World.RunFrames();

        // A failed load answers null, but the control keeps its earlier sprite and is shown all
        // the same.
        Assert.Equal((old, true), (image.Sprite, image.IsActiveAndEnabled));
        Assert.Equal([null], _answers);
        AssertLogged("load sprite failed");
    }

    [Fact]
    public void ARefusedTexturePathTouchesTheControlOnlyWithoutACallback()
    {
        var raw = Hidden<RawImage>();

        // The name "0" is refused at once, without waiting for a frame. Given a callback, the
        // helper only answers it and leaves the control disabled; without one it shows the control
        // itself.
        ZrResourcesHelper.LoadTextureToRawImage(raw, "0.png", _answers.Add);
        Assert.Equal((1, false), (_answers.Count, raw.Enabled));
        ZrResourcesHelper.LoadTextureToRawImage(raw, "0.png");

        Assert.True(raw.IsActiveAndEnabled);
        AssertLogged("load texture failed, path:0.png");
    }

    [Fact]
    public void AnEmptyControlIsUnseenUntilItsPictureArrives()
    {
        var raw = new SceneObject().Add<RawImage>();

        ZrResourcesHelper.LoadTextureToRawImage(raw, Picture);
        // An enabled control without a texture would be drawn blank, so it is switched off until
        // its picture comes.
        Assert.False(raw.Enabled);
        World.RunFrames();

        Assert.True(raw.Enabled);
    }

    [Fact]
    public void AControlDestroyedBeforeItsTurnGetsNoCallback()
    {
        var raw = Hidden<RawImage>();
        ZrResourcesHelper.LoadTextureToRawImage(raw, Picture, _answers.Add);

        // The load is already waiting when the control goes, so delivery must notice the loss and
        // leave the callback alone.
        raw.SceneObject.DestroyNow();
        World.RunFrames(2);

        Assert.Empty(_answers);
    }

    [Fact]
    public void AMissingTemplateIsReportedOnlyOnRequest()
    {
        WriteAsset("BuildOut/Thing.xml", """<object name="Thing" />""");

        Assert.Equal("Thing(Clone)", ZrResourcesHelper.LoadAndInstantiate("BuildOut/Thing.prefab", false)!.Name);
        Assert.Null(ZrResourcesHelper.LoadAndInstantiate("BuildOut/Quiet.prefab", false, logFail: false));
        Assert.Null(ZrResourcesHelper.LoadAndInstantiate("BuildOut/Loud.prefab", true));

        AssertLogged("load resource failed, path:BuildOut/Loud.prefab type:Template");
        // Reporting the loud failure must not leave the shared logging switch on for later loads.
        Assert.False(ZrResources.logLoadingFail);
    }

    [Fact]
    public void DepositedRenderTexturesEndWithTheirHolder()
    {
        var (holder, texture) = (new SceneObject("Holder"), new RenderTexture(4, 4));
        ZrRenderTextureDepositor.Deposit(holder, texture);

        holder.DestroyNow();

        Assert.True(texture.IsDestroyed);
    }

    /// <summary>
    /// The object starts inactive and the control disabled, so a test can tell which of the two a
    /// helper has switched on.
    /// </summary>
    private static T Hidden<T>() where T : Component, new()
    {
        var control = new SceneObject("Control") { Active = false }.Add<T>();
        control.Enabled = false;
        return control;
    }
}
