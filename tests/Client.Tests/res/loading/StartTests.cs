/*
 * Follows the client from launch to the game scene, and through what can hold it up: another
 * server on its data, no server, maintenance, a wrong version or switches that do not arrive.
 * After Launch a test can watch the loading screen, while StartGame, RestartGame and
 * WaitForGameScene go on into the game. Conditions for the start, such as an Operate command or
 * the list of addresses, are set before Launch. The tests of the build file read it directly,
 * without starting the client.
 */
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class StartTests : LoadingTest
{
    [Fact]
    public void The_game_starts_with_the_assets_it_came_with_and_again_on_the_same_data()
    {
        StartGame();
        Assert.Equal(ZrBundleType.Full, BundleLoadManager.inst!.BundleType);
        Assert.Equal(838860800, BundleCache.Current.Limit);
        Assert.True(ConfigSystem.GetInstance().loaded);
        Assert.False(Pilot.Sees("LoadingClientScene"));
        Assert.False(AppBuildInfo.isHotFixed);

        RestartGame();
        Assert.NotEmpty(LangDicCommon.btnConfirm.value);
    }

    [Fact]
    public void The_game_scene_opened_first_goes_through_the_start_up_scene()
    {
        SceneManager.Load(ZrSceneManager.GameScene);
        World.RunFrames();
        // The game scene alone does not bring up the app; that happens only after the way through
        // start-up.
        Assert.Null(ZrBaseApp.inst);

        WaitForGameScene();
        Assert.True(ConfigSystem.GetInstance().loaded);
    }

    [Fact]
    public void A_second_start_up_object_removes_itself()
    {
        StartGame();
        var (first, environment) = (Startup.inst!, Startup.inst!.Luaenv);

        // The newcomer must go without replacing the Lua environment that the running game holds.
        new SceneObject().Add<Startup>();

        Assert.Same(first, Assert.Single(SceneObject.FindAll<Startup>()));
        Assert.Same(environment, Startup.inst.Luaenv);
    }

    [Fact]
    public void The_first_screen_speaks_the_system_s_language()
    {
        // Set before Launch, because the first screen already chooses its texts by it.
        Application.SystemLanguage = "ChineseTraditional";
        Launch();

        World.RunFrame(World.FrameLength);

        Assert.Contains("適度", Screen.BanHaoText.Value);
    }

    [Fact]
    public void A_window_that_has_waited_for_another_goes_on_with_what_that_one_has_stored()
    {
        StartGame();
        Store("late");
        // Keeps the bytes of both files as they are with "late" stored; "early" then overwrites
        // them, and is what the next launch finds.
        var late = ((string[])[Preferences.FileName, ProtectedValues.FileName])
            .Select(name => Path.Combine(DataPath, name)).ToDictionary(file => file, File.ReadAllBytes);
        Store("early");
        CloseGame();
        // A second server on the same data folder stands for the other window and makes the client
        // stop at an alert.
        using (GameServer.Start(new ServerOptions { DataFolder = EmbeddedServer.FolderIn(DataPath) }))
        {
            Launch();
            WaitForAlert();
            // Written while the client waits, as the other window would do. The client has to read
            // the files again after OK, or it would go on with "early".
            foreach (var (file, content) in late)
                File.WriteAllBytes(file, content);
        }

        ConfirmAlert();
        WaitForGameScene();

        Assert.Equal(("late", "late"), (Cookie.GetPublic("word"), Cookie.GetPublic(CredentialKeys.GuestPassword)));
        AllowError("Another server is running");

        static void Store(string value)
        {
            Cookie.SetPublic("word", value);
            Cookie.SetPublic(CredentialKeys.GuestPassword, value);
        }
    }

    [Fact]
    public void Without_a_server_it_tries_every_two_seconds_until_one_is_there()
    {
        // The list stays in a variable so that its entry can be exchanged below while the client
        // is running.
        List<string> addresses = ["127.0.0.1:1"];
        NetSettings.inst.Addresses = addresses;
        Launch();

        Pilot.Wait(5);
        // Tries at about 0, 2 and 4 seconds make three within the five waited.
        Assert.Equal(3, TimesLogged("开始请求version"));
        Assert.Equal(ZrLanguageBuiltin.tryingToReconnectServer.value, Screen.textDownloadInfo.Value);
        Assert.Equal("30.00%", Screen.textProgress.Value);

        addresses[0] = Server.Address;
        WaitForGameScene();
        AssertLogged("开始重试");
        AllowError("WWW请求失败");
    }

    [Fact]
    public void Maintenance_leaves_its_notice_over_a_full_bar()
    {
        Operate("maintenance Back at noon.");
        Launch();

        Pilot.Wait(10);

        Assert.Equal(("Back at noon.", 1, "100.0%"),
            (Screen.textDownloadInfo.Value, Screen.progressBar.Value, Screen.textProgress.Value));
        // Ten seconds would be enough for several tries, so a single request shows that
        // maintenance is not retried.
        Assert.Equal(1, TimesLogged("开始请求version"));
    }

    [Theory]
    [InlineData("https://example.org/get Get #2 now.", "Get #2 now.", 2)]
    [InlineData("file:///bin/sh", "A newer version", 0)]
    public void A_wrong_version_is_sent_to_the_download_page_at_every_OK(string addressAndTip, string shown, int pagesOpened)
    {
        List<string> opened = [];
        Application.AddressOpened += opened.Add;
        Operate($"require 99.0 {addressAndTip}");
        Launch();

        ConfirmAlert();
        ConfirmAlert();
        Pilot.Wait(5);

        Assert.StartsWith(shown, WaitForAlert());
        // OK was clicked twice, so the page is opened twice; the alert stays and the game does not
        // start.
        Assert.Equal(Enumerable.Repeat("https://example.org/get", pagesOpened), opened);
        Assert.Null(ZrBaseApp.inst);
    }

    [Fact]
    public void Switches_that_do_not_arrive_are_asked_for_again_behind_a_wait_box()
    {
        int requests = 0;
        // The first request for the switches gets a task that does not complete. The route is
        // compared first, so other calls neither count nor wait.
        Server.Get<Switches>().ReplyGate = call =>
            call.Route == ZrNetDefine.RPC_GET_CONFIG && ++requests == 1 ? new TaskCompletionSource().Task : Task.CompletedTask;
        Launch();
        RunUntil(() => requests > 0);

        // Frames of a given length: virtual ones would stand still for the reply that never comes.
        for (int frame = 0; frame < 200 && !Pilot.Texts.Contains(ZrLanguageBuiltin.tryToGetConfigAgain.value); frame++)
            World.RunFrame(0.1);
        Assert.Contains(ZrLanguageBuiltin.tryToGetConfigAgain.value, Pilot.Texts);

        WaitForGameScene();
        Assert.Equal(2, requests);
        AssertLogged("Client Time Out");
        AllowError(ZrNetDefine.RPC_GET_CONFIG);
    }

    [Fact]
    public void Only_the_last_alert_s_callback_is_called_and_in_the_game_it_lies_on_the_default_panel()
    {
        List<string> calls = [];
        StartGame();

        LoadingAlert.ShowModalWithOnlyOk("one", () => calls.Add("one"));
        LoadingAlert.ShowModalWithOnlyOk("two", () => calls.Add("two"));
        Assert.Equal("two", WaitForAlert());
        // Once the game is running, the alert hangs on the app's default panel and not on the
        // loading screen.
        Assert.Same(App.inst.defaultPanel.Transform, LoadingAlert.GetInstance().Transform.Parent);
        LoadingAlert.GetInstance().OnClickOk();

        Assert.Equal(["two"], calls);
        Assert.False(Pilot.Sees("LoadingAlert"));
    }

    [Fact]
    public void A_tip_s_dots_begin_at_two_and_start_over_after_the_fourth()
    {
        var label = Instantiate("""<object><Text /><LoadingTipAni contentLabel="@." timeDuration="2" /></object>""").Get<Text>()!;

        // The query is lazy: each frame runs only when Assert.Equal asks for the next length, so
        // it must not be walked through beforehand.
        var dots = Enumerable.Range(0, 8).Select(_ =>
        {
            World.RunFrame(Clock.Step);
            return label.Value.Length;
        });

        // The text grows from two to four dots, then is empty for two steps before the first dot
        // returns.
        Assert.Equal([2, 2, 3, 3, 4, 0, 0, 1], dots);
    }

    /// <summary>
    /// Version and releaseType are accepted as text or number, spaces around the JSON are allowed,
    /// and an empty address list stays an empty array.
    /// </summary>
    [Theory]
    [InlineData("""{"versionAddress":[],"productId":"p","version":"1.2","releaseType":0}""", ZrBuildType.Debug, 0)]
    [InlineData(""" {"versionAddress":["a:1","b:2"],"productId":"p","version":1.2,"releaseType":"1"} """, ZrBuildType.Release, 2)]
    public void The_build_file_is_enciphered_JSON(string json, ZrBuildType type, int addresses)
    {
        string path = DataFolder.PathOf("build.ini");
        ZrUtilFile.IOWriteUTF8(path, json, needEncrypt: true);

        var config = ZrBuildConfig.Read(path)!.Value;

        Assert.Equal(("1.2", type, addresses), (config.version, config.buildType, config.versionAddresses!.Length));
    }

    /// <summary>
    /// The cases are an empty text, a missing version, a releaseType that is no number, and sound
    /// JSON that was not enciphered.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("""{"versionAddress":[],"productId":"p","releaseType":1}""", true)]
    [InlineData("""{"versionAddress":[],"productId":"p","version":"1","releaseType":"yes"}""", true)]
    [InlineData("""{"versionAddress":[],"productId":"p","version":"1","releaseType":1}""", false)]
    public void A_defective_build_file_is_reported(string json, bool isEnciphered)
    {
        string path = DataFolder.PathOf("build.ini");
        ZrUtilFile.IOWriteUTF8(path, json, isEnciphered);

        Assert.Null(ZrBuildConfig.Read(path));
        AssertLogged("获取产品ID失败！");
        AllowError("is damaged");
    }
}
