/*
 * Checks that ads and shares report their result to the game once and only when it is earned.
 * RecordingBridge stands in for the native side: it records the calls, and the tests take the
 * callbacks out of them to play the platform's answers. The callbacks given to the game write into
 * one shared list, so its content shows both which ones ran and in what order. Without a bridge,
 * the same calls must end in a notice or a saved picture.
 */
namespace Arvenhold.Client.Tests;

public sealed class AdsAndSharingTests : PlayerTest
{
    private readonly List<string> _answers = [];

    [Fact]
    public void An_ad_pays_only_when_it_was_watched_to_its_end_and_the_server_can_be_told()
    {
        // Without a service the callback must not run; its entry would break the empty check
        // further down.
        RewardAds.inst!.ShowAd(() => _answers.Add("without a service"));
        Pilot.WaitFor($"\"{LangDicAds.notStarted.value}\"");

        var native = RecordingBridge.Install();
        var ads = Started<RewardAds>();
        ads.ShowAd(() => _answers.Add($"connected: {RpcClient.inst.isConnected}"));
        native.Argument<Action<AdResult>>()(AdResult.Skipped);
        World.RunSeconds(2);
        // The ad ends while the client is offline, so the reward has to wait until the server can
        // be reached.
        DropConnection();
        native.Argument<Action<AdResult>>()(AdResult.Finished);
        // After 0.7 seconds there is still no answer. Within the next four the callback runs, and
        // it notes that the connection is back.
        World.RunSeconds(0.7);
        Assert.Empty(_answers);

        World.RunSeconds(4);
        Assert.Equal(["connected: True"], _answers);
    }

    [Fact]
    public void Without_a_kit_a_screenshot_is_saved_and_the_player_is_told_where()
    {
        App.inst.zrShareSDK.ShareToWeChatByScreenShot(isShared => _answers.Add($"{isShared}"), () => _answers.Add("taken"));
        World.RunFrames(3);

        string picture = Assert.Single(Directory.GetFiles(Path.Combine(DataPath, "screenshots"), "*.png"));
        Pilot.WaitFor($"\"{LangDicChannels.pictureSaved.Format(Path.GetDirectoryName(picture))}\"");
        // The picture is taken first; then the share reports False, since without a kit nothing
        // was shared.
        Assert.Equal(["taken", "False"], _answers);
    }

    [Fact]
    public void A_screenshot_that_cannot_be_written_ends_its_share_and_a_script_s_own_is_still_saved()
    {
        // A file with the folder's name keeps the folder from being created, so the share's
        // picture can't be written. ScreenShot writes to the data folder itself and is not
        // affected.
        File.WriteAllText(Path.Combine(DataPath, "screenshots"), "in the folder's way");
        App.inst.zrShareSDK.ShareToWeChatByScreenShot(isShared => _answers.Add($"{isShared}"), () => _answers.Add("taken"));
        string name = App.inst.zrShareSDK.ScreenShot();

        Pilot.WaitFor($"\"{LangDicChannels.pictureNotSaved.value}\"");
        Assert.Equal(["taken", "False"], _answers);
        Assert.True(File.Exists(Path.Combine(DataPath, name)));
        AssertLogged("could not be saved");
    }

    [Theory]
    [InlineData("1", ShareState.Success, "True"), InlineData("1", ShareState.Cancel, "False")]
    [InlineData("many", ShareState.Success, "False")]
    public void A_share_answers_once(string pictureCount, ShareState state, string answer)
    {
        var native = RecordingBridge.Install();
        var sharing = Started<ZrShareSDK>();
        ConfigSystem.GetInstance().InitConfig(new MessageMap { ["ShareTextureCount"] = pictureCount });

        sharing.ShareToWeChat(isShared => _answers.Add($"{isShared}"));
        var onShared = (ShareKitHandler)native.Calls.Find(call => call.Method == "shareHandler").Args[0]!;
        onShared(1, state, 22, null);
        // The platform may report the same share twice; the second report must not reach the
        // callback.
        onShared(1, state, 22, null);

        Assert.Equal([answer], _answers);
        Assert.Equal(pictureCount == "1", native.Last.Contains("/NetPicture/DLC_0.jpg"));
    }

    [Fact]
    public void The_ad_network_starts_once_as_soon_as_its_plug_in_is_there()
    {
        // Called before the bridge exists, so it must leave no trace in the calls and must not
        // prevent the later start.
        AdadPlugin.inst.ShowVideo();
        var native = RecordingBridge.Install();
        native.Results["getInstance"] = "network";
        AdadPlugin.inst.ShowVideo();
        AdadPlugin.inst.DisableBannerAds();
        // getInstance and initializeAdad appear once, before the first video, although two more
        // calls follow the installation.
        Assert.Equal(["getInstance", "network.initializeAdad", "network.showVideo", "network.disableBannerAds"],
            native.Calls.Select(call => call.Method));
    }

    private T Started<T>() where T : Component
    {
        var front = new SceneObject(typeof(T).Name).Add<T>();
        // Lets the new component go through its first frame before the test uses it.
        World.RunFrames();
        return front;
    }
}
