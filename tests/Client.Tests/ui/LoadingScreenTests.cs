/*
 * Checks the screens that cover a change of scene, namely the loading screen with its bar, the
 * plain loading picture and the film players. Each test starts one, lets the world run for a
 * counted time and checks when the callback comes, when the object goes and what it leaves behind.
 * Scenes to go to are written as small assets first, because the scene manager loads them by path.
 * A destroyed object compares equal to null, so "screen == null" on a variable that was set means
 * that the screen is gone.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class LoadingScreenTests : WorldTest
{
    /// <summary>
    /// The path has no extension: WriteAsset needs ".xml" added, while the scene manager takes the
    /// bare path and keeps it as cmd.
    /// </summary>
    private const string Target = "BuildOut/Test/Target";

    public LoadingScreenTests() => GameScene.Open();

    [Fact]
    public void The_loading_screen_fills_its_bar_goes_forward_calls_back_and_is_gone_half_a_second_later()
    {
        WriteAsset(Target + ".xml", """<object name="Target"><ZrBaseScene/></object>""");
        var screen = AlertLoadingFullWithProgressBar.GetDialog();
        SceneData? entryAtFinish = null;
        // The current scene is noted inside the callback, which proves that the change has
        // happened by the time the caller is told.
        screen.Show(Target, "FromLogOn", () => entryAtFinish = ZrSceneManager.inst.CurSceneData);
        Assert.NotNull(screen.LoadingTex.Texture);
        Assert.True(HitTest.At(Screen.Size / 2)?.Transform.IsWithin(screen.Transform), "A click must not reach the old screen.");

        RunUntil(() => entryAtFinish != null);
        Assert.Equal((Target, "FromLogOn"), (entryAtFinish!.cmd, entryAtFinish.objParam));

        // The two waits lie on either side of the half second: at 0.4 s the full bar still stands,
        // at 0.6 s the screen is gone.
        World.RunSeconds(0.4);
        Assert.Equal("100%", screen.LoadingSceneProgressValue.Value);
        World.RunSeconds(0.2);
        Assert.True(screen == null);
    }

    [Fact]
    public void A_picture_that_another_screen_shows_as_well_outlives_the_loading_screen()
    {
        var screen = AlertLoadingFullWithProgressBar.GetDialog();
        screen.Show(null);
        // The backdrop borrows the very texture of the loading screen, which must therefore look
        // for other users before it lets go of its picture. Two more frames leave time for a late
        // release.
        var backdrop = new SceneObject("Backdrop").Add<RawImage>();
        backdrop.Texture = screen.LoadingTex.Texture;

        RunUntil(() => screen == null);
        World.RunFrames(2);
        Assert.False(backdrop.Texture.OrNull() == null, "The other screen would turn white.");
    }

    /// <summary>
    /// Assert.All goes through the whole list before it fails, and the path is the message, so one
    /// run names all that is missing.
    /// </summary>
    [Fact]
    public void Whatever_is_loaded_ahead_exists() =>
        Assert.All(
            new PreloadUIResInfo().GetPreloadResInfo(), path => Assert.True(Assets.Exists(path, countStandIns: true), path));

    [Fact]
    public void Loads_that_others_start_hold_the_loading_screen_back_and_without_a_target_it_only_calls_back()
    {
        int finished = 0;
        AlertLoadingFullWithProgressBar.GetDialog().Show(null, null, () => finished++);
        // One asset per batch stretches the loading of the icons over several frames. The screen,
        // already shown by then, has to wait until the count of loading resources is back at 0.
        ZrResources.maxAssetCountPerBatch = 1;
        foreach (var icon in Assets.ListFiles("BuildIn/Sprite/Icons", "*.png"))
            ZrResources.LoadBatched<Sprite>(icon.Path, async: false);

        RunUntil(() => finished > 0);
        Assert.Equal(0, ZrResources.loadingResourcesCount);
        World.RunSeconds(1);
        // Another second shows that the callback does not come again and that, for want of a
        // target, no scene has been entered.
        Assert.Equal((1, null), (finished, ZrSceneManager.inst.CurSceneData));
    }

    [Fact]
    public void The_way_out_of_a_battle_leads_through_the_loading_screen()
    {
        WriteAsset(Target + ".xml", """<object name="Target"><ZrBaseScene/></object>""");
        WriteAsset("Scenes/Map_Test.xml", """<object name="Map"><object name="Field"/></object>""");
        ZrSceneManager.inst.Forward("Map_Test", null, SceneAnimType.None);
        World.RunFrames(2);

        // The test asks only for the target. The loading screen has to come from the scene manager
        // itself, and while it comes up no scene is current.
        ZrSceneManager.inst.Forward(Target, null, SceneAnimType.None);
        RunUntil(() => SceneObject.FindAll<AlertLoadingFullWithProgressBar>().Any());
        Assert.Null(ZrSceneManager.inst.CurScene);
        RunUntil(() => ZrSceneManager.inst.CurScene?.sceneData.cmd == Target);
    }

    [Fact]
    public void The_loading_screen_stays_over_a_screen_that_has_nothing_to_show_yet()
    {
        WriteAsset(Target + ".xml", """<object name="Target"><LateScreen/></object>""");
        var screen = AlertLoadingFullWithProgressBar.GetDialog();
        screen.Show(Target);
        RunUntil(() => ZrSceneManager.inst.CurScene is LateScreen);
        // Two seconds are well past the half second after which the screen would leave, so only
        // HasPicture can be holding it. Once that turns true, 0.3 s are enough: no new half second
        // begins.
        World.RunSeconds(2);
        Assert.False(screen == null);

        ((LateScreen)ZrSceneManager.inst.CurScene!).IsFilled = true;
        World.RunSeconds(0.3);
        Assert.True(screen == null);
    }

    [Theory]
    [InlineData(12.6f, "13%")]
    [InlineData(-40, "0%")]
    public void The_percentage_is_rounded_and_never_below_zero(float progress, string expected)
    {
        var screen = AlertLoadingFullWithProgressBar.GetDialog();
        screen.SetLoadingProgress(progress);
        World.RunSeconds(0.1);

        Assert.Equal(expected, screen.LoadingSceneProgressValue.Value);
    }

    [Fact]
    public void The_loading_picture_calls_back_a_frame_later_and_lingers_for_half_a_second()
    {
        bool isCalled = false;
        Assert.False(AlertLoadingFull.isLoading);
        var picture = AlertLoadingFull.inst;
        picture.Show(() => isCalled = true);
        // The callback must not run inside Show, so that the caller can finish its own work first.
        // isLoading is true in between and ends with the callback, while the picture itself stays
        // a little longer.
        Assert.Equal((false, true), (isCalled, AlertLoadingFull.isLoading));

        World.RunFrames(2);
        Assert.Equal((true, false, false), (isCalled, AlertLoadingFull.isLoading, picture == null));
        World.RunSeconds(0.6);
        Assert.True(picture == null);
    }

    [Fact]
    public void A_missing_film_counts_as_watched_at_once()
    {
        int finished = 0;
        // No frame passes between the call and the check, so the callback has to run within
        // LoadAndAutoPlay. Whoever waits for the film would otherwise hang.
        PlayVideoCtrl.GetVideoPlayer(App.inst.defaultPanel).LoadAndAutoPlay("missing.mp4", () => finished++);

        Assert.Equal(1, finished);
    }

    [Fact]
    public void A_full_screen_film_removes_itself_at_a_click()
    {
        int finished = 0;
        VedioCtrl.Show("q38_CG.mp4", () => finished++);
        // The click calls back at once, but the object takes a few frames to go.
        Assert.Single(SceneObject.FindAll<VedioCtrl>()).CGPanel.Click();
        Assert.Equal(1, finished);

        World.RunFrames(3);
        Assert.Empty(SceneObject.FindAll<VedioCtrl>());
    }

    [Fact]
    public void A_film_calls_back_once_however_it_ends_and_its_textures_go_with_the_panel()
    {
        // The player is given a bare file name, so the film is put under BuildOut/VideoRes in a
        // folder of its own, which is then mounted among the assets.
        string films = Directory.CreateDirectory(Path.Combine(DataPath, "films/BuildOut/VideoRes")).FullName;
        File.Copy(Path.Combine(World.Options.AssetFolder, "Gallery/Drawing/Film.mp4"), Path.Combine(films, "film.mp4"));
        Assets.Mount(Path.Combine(DataPath, "films"));
        int finished = 0, texturesBefore = RenderTexture.LiveCount;
        var panel = PlayVideoCtrl.GetVideoPlayer(App.inst.defaultPanel);

        panel.LoadAndAutoPlay("film.mp4", () => finished++);
        // Without CanClick a click does not end the film, hence 0. The picture, 640 wide, is there
        // before the first frame has passed.
        panel.Click();
        Assert.Equal((0, 640), (finished, panel.RenderTarget.Texture!.Width));
        World.RunFrames(3);
        panel.CanClick = true;
        panel.Click();
        Assert.Equal(1, finished);

        // The panel can be used again, and CanClick still holds. The second film adds one call of
        // its own, which makes 2.
        panel.LoadAndAutoPlay("film.mp4", () => finished++);
        panel.Click();
        Assert.Equal(2, finished);
        // Textures are counted from before the panel was made, so those of both films have to be
        // freed along with it.
        panel.SceneObject.DestroyNow();
        Assert.Equal(texturesBefore, RenderTexture.LiveCount);
    }

    /// <summary>
    /// A scene that is entered at once but has nothing to show until the test sets IsFilled.
    /// </summary>
    private sealed class LateScreen : ZrBaseScene
    {
        public bool IsFilled { get; set; }

        public override bool HasPicture => IsFilled;
    }
}
