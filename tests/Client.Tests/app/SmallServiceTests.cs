/*
 * Checks two small services: the tint that pictures get while the app's version is under store
 * review, and the wait that calls back after a scene load.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class SmallServiceTests : WorldTest
{
    [Fact]
    public void A_store_review_tints_each_picture_once_and_spares_the_loading_picture()
    {
        AppBuildInfo.version = "1.0";
        // The running version, 1.0, is one of the two listed, which switches the tint on.
        ConfigSystem.GetInstance().InitConfig(new MessageMap { ["IOSVerifying"] = "0.9;1.0" });
        var root = Instantiate("""
            <object>
              <object name="Plate"><Image /></object>
              <object name="AlertLoading"><object><RawImage /></object></object>
            </object>
            """);
        root.Transform.SetParent(GameScene.Open().defaultPanel.Transform);
        var plate = root.GetInChildren<Image>()!;

        // Showing the picture again must not tint it again.
        foreach (bool isActive in new[] { true, false, true })
        {
            plate.SceneObject.Active = isActive;
            World.RunFrames(3);
        }

        // Red and green lose 50 of 255 once, leaving 205; a second tint would make them darker
        // still.
        Assert.Equal(new Color(1 - 50 / 255f, 1 - 50 / 255f, 1, 1), plate.Color);
        Assert.Equal(Color.White, root.GetInChildren<RawImage>()!.Color);
    }

    [Fact]
    public void A_wait_for_a_scene_outlives_the_load_and_calls_back_once()
    {
        WriteAsset("Scenes/Other.xml", """<object><object name="Field" /></object>""");
        List<bool> wasLoaded = [];

        // Looking for Field inside the callback shows that the scene was there when the call came.
        WaitObj.inst.Wait(SceneManager.Load("Other"), () => wasLoaded.Add(SceneObject.Find("Field") != null));
        World.RunSeconds(0.3);

        Assert.Equal([true], wasLoaded);
    }
}
