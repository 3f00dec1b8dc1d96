/*
 * Checks two components that fetch their content after an object is made: one fills pictures into
 * controls, the other adds a template beside itself. The tests build small objects from XML, run
 * frames until the content has come and look at the result. The constructor prepares ZrResources
 * first, because both loaders depend on its handler.
 */
using Korvane;

namespace Arvenhold.Client.Tests;

public sealed class DetachedAssetTests : WorldTest
{
    public DetachedAssetTests()
    {
        ZrResources.InitHandler();
        Startup.Skip();
    }

    /// <summary>
    /// With neither flag the coin's control is on as soon as the object is made. With async or
    /// batched it stays off until the picture arrives.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("async='true'", false)]
    [InlineData("batched='true'", false)]
    public void Pictures_come_back_and_switch_their_controls_on(string how, bool isAtOnce)
    {
        // The middle entry has a hash that no processor answers to. It is logged and must not keep
        // the entries around it from loading.
        var made = Instantiate($"""
            <object>
              <KorvaneDetachedAssetLoader><_serializedAssets>
                <A resourcesPath="ResIcon;Gold_0" component="@Coin" custom="1" {how}
                   processorHash="{KorvaneAssetProcessor.HashOf("KorvaneImageProcessor")}" />
                <A assetsPath="lost.png" component="@Coin" processorHash="5" />
                <A resourcesPath="ResIcon/Res_256/Box_3" component="@Chest" processorHash="687022856" {how} />
              </_serializedAssets></KorvaneDetachedAssetLoader>
              <object name="Coin"> <Image Enabled="false" /> </object>
              <object name="Chest"> <RawImage Enabled="false" /> </object>
            </object>
            """);
        var (coin, chest) = (made.GetInChildren<Image>()!, made.GetInChildren<RawImage>()!);

        Assert.Equal(isAtOnce, coin.Enabled);
        RunUntil(() => coin.Sprite != null && chest.Texture != null);
        // Both pictures have arrived, but only the coin, whose entry has custom="1", is switched
        // on. The chest gets its texture and stays disabled.
        Assert.Equal((true, false), (coin.Enabled, chest.Enabled));
        AssertLogged("Not find processor with hash:5");

        // Switching the object off and on must not load the picture again, so a sprite cleared by
        // hand stays cleared.
        coin.Sprite = null;
        made.Active = false;
        made.Active = true;
        World.RunFrames(5);
        Assert.Null(coin.Sprite);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_template_takes_its_loader_s_place(bool async, bool batched)
    {
        var list = Instantiate($"""
            <object>
              <object name="First" />
              <object name="Loader">
                <KorvaneTemplateLoader templatePath="BuildIn/Debug/OptionToggle" async="{async}" batched="{batched}" />
              </object>
            </object>
            """);
        SceneObject? loaded = null;
        // The listener is added only after Instantiate has returned, so even the case without
        // flags must report its template later than that.
        list.GetInChildren<KorvaneTemplateLoader>()!.onLoaded.AddListener(instance => loaded = instance);

        RunUntil(() => loaded != null);

        // The new object goes directly before the loader, between it and First, and the loader
        // itself stays in the list.
        Assert.Equal(
            [list.Child("First"), loaded, list.Child("Loader")], list.Transform.Children.Select(child => child.SceneObject));
    }
}
