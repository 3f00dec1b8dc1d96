/*
 * Runs the client against releases published on the test server and checks which bundles it
 * fetches, caches, stores and refuses. In most tests Publish writes small bundles with a signed
 * configuration and announces the version, Load starts the client and waits for the loader to
 * finish, and Note reads a text back to show which bundle is in use. CloseGame comes between two
 * loads, so that the second starts from what the first left in the data folder.
 */
using System.Text;
using Arvenhold.Game;

namespace Arvenhold.Client.Tests;

public sealed class BundleTests : LoadingTest
{
    private static string VersionFile => ZrUtilPath.GetLocalBundleDir() + "/version.txt";

    private static string ConfigFile => ZrUtilPath.GetLocalBundleDir() + "/bundle_config.json";

    [Fact]
    public void The_game_runs_on_its_own_assets_packed_into_bundles()
    {
        WriteAsset("BuildOut/Language/en/Notes/Only.txt", "in English");
        var bundles = new ReleasePacker(Releases).PublishBundles("split-1");

        StartGame();

        Assert.Contains(bundles, bundle => bundle.bundleName == "buildout@language");
        Assert.Equal("split-1", AppBuildInfo.bundleVersion);
        Assert.Contains("BundleCache", ZrResources.Load<Sprite>("BuildOut/Sprite/ResIcon/Gold_0.asset")!.File!.FullPath);
        // The path names no language: BuildOut/Notes/Only.txt is found in the file written under
        // BuildOut/Language/en.
        Assert.Equal("in English", Note("Notes/Only"));
        Assert.Equal("OK", LangDicCommon.btnConfirm.value);

        var request = ZrResources.LoadAsync<Texture>("BuildOut/Textures/RankIcons/RankIconS_00.png");
        RunUntil(() => request.isDone);
        Assert.Contains("BundleCache", request.asset!.File!.FullPath);
    }

    [Fact]
    public void A_client_that_ships_nothing_of_BuildOut_plays_from_the_film_through_the_lobby()
    {
        new ReleasePacker(Releases).PublishBundles("split-1");
        ShippedAssets = DataFolder.PathOf("shipped");
        // Whatever lies under BuildOut is left out, so the film, the lobby and the main scene can
        // get it only from the bundles.
        foreach (var file in Assets.ListFiles("", recursive: true).Where(file => !file.Path.StartsWith("BuildOut/")))
            File.Copy(file.FullPath, DataFolder.PathOf($"shipped/{file.Path}"));

        RestartGame();
        Assert.NotNull(Assert.Single(SceneObject.FindAll<PlayVideoCtrl>()).Player.Clip);
        PlaySteps("lobby");

        RestartGame();
        Pilot.WaitFor("MainScene");
    }

    [Fact]
    public void An_update_fetches_only_the_bundle_that_changed()
    {
        Publish("split-1", ("Old", "same"), ("News", "one"));
        Load();
        CloseGame();

        Publish("split-2", ("Old", "same"), ("News", "two"));
        // buildout@old has the same hash in both versions, so it must come from the cache; asking
        // for it would now give a 404 and keep Load from finishing.
        File.Delete(Releases.PathOf("split-2/buildout@old"));
        Load();

        Assert.Equal(("same", "two"), (Note("Old/Note"), Note("News/Note")));
        Assert.Equal("split-2", File.ReadAllText(VersionFile));
    }

    [Fact]
    public void A_current_client_downloads_nothing_and_an_update_that_only_withdraws_is_stored()
    {
        Publish("split-1", ("Kept", "yes"), ("Gone", "no"));
        Load();
        CloseGame();
        Publish("split-2", ("Kept", "yes"));
        Load();
        CloseGame();

        // Without the release's folder the configuration cannot be fetched either. The third load
        // can finish only because the second stored split-2's configuration, though it had no
        // bundle to download.
        Directory.Delete(Releases.PathOf("split-2"), recursive: true);
        Load();

        Assert.Equal("yes", Note("Kept/Note"));
        Assert.Null(BundleLoadManager.inst!.GetBundleByName("buildout@gone"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("not enciphered")]
    public void A_lost_local_configuration_is_fetched_again(string? content)
    {
        Publish("split-1", ("News", "one"));
        Load();
        CloseGame();

        // The version file stays and still matches the announced version, so only the missing or
        // unreadable configuration can cause the new fetch.
        File.Delete(ConfigFile);
        if (content != null)
            File.WriteAllText(ConfigFile, content);
        Load();

        Assert.Equal("one", Note("News/Note"));
    }

    [Fact]
    public void A_tampered_bundle_is_not_cached_and_nothing_is_stored_until_the_true_one_arrives()
    {
        Publish("split-1", ("First", "fine"), ("News", "honest"));
        Releases.Write("split-1/buildout@news", Bundle("News", "forged"));
        Launch();

        Assert.EndsWith("\ncode:1002", WaitForAlert());
        Assert.Equal("File: buildout@news", Screen.textFileInfo.Value);
        // The one folder belongs to buildout@first: a bundle that passed its check is kept, while
        // the version and configuration files wait until the whole load succeeds.
        Assert.Single(Directory.GetDirectories(DataFolder.PathOf("BundleCache")));
        Assert.False(File.Exists(VersionFile) || File.Exists(ConfigFile));
        AssertLogged("do not match its hash");

        // Packing the same text again gives the published bytes, because Zip fixes the entry's
        // time. The first bundle is then removed to show that the retry takes it from the cache.
        Releases.Write("split-1/buildout@news", Bundle("News", "honest"));
        File.Delete(Releases.PathOf("split-1/buildout@first"));
        ConfirmAndLoad();
        Assert.Equal(("fine", "honest"), (Note("First/Note"), Note("News/Note")));
    }

    [Fact]
    public void A_load_that_starts_over_hands_out_no_unloaded_bundle()
    {
        Publish("split-1", ("News", "one"), ("Old", "same"));
        Load();
        CloseGame();
        // The local configuration survives and lists buildout@old with an unchanged hash, but its
        // cached content is gone. The load therefore has to fetch it as well, and fails until the
        // bundle is written back.
        Directory.Delete(DataFolder.PathOf("BundleCache"), recursive: true);
        Publish("split-2", ("News", "two"), ("Old", "same"));
        File.Delete(Releases.PathOf("split-2/buildout@old"));
        Launch();

        Assert.EndsWith("\ncode:1002", WaitForAlert());
        Releases.Write("split-2/buildout@old", Bundle("Old", "same"));
        ConfirmAndLoad();

        Assert.Equal(("two", "same"), (Note("News/Note"), Note("Old/Note")));
        AssertLogged("buildout@old: 404");
        AssertLogged("更新判断错误");
    }

    [Theory]
    [InlineData("Split-1", "{}", true, 123, "服务器配置错误")]
    [InlineData("split-1", null, true, 1001, "404")]
    [InlineData("split-1", "{}", false, 1001, "signature")]
    [InlineData("split-1", "[]", true, 1001, "JSON解析失败：[]")]
    [InlineData("split-1", """{"../up":["00000000000000000000000000000000",1]}""", true, 1001, "JSON解析失败")]
    [InlineData("split-1", """{"buildout@a":["../../up",1]}""", true, 2001, "no bundle's name and hash")]
    public void A_wrong_release_is_shown_with_its_code_after_every_OK(
        string version, string? config, bool isSigned, int code, string logged)
    {
        Releases.Announce(version);
        if (config != null)
        {
            // The signature is made first and the plain write then replaces the content, so the
            // unsigned case carries a signature over "other".
            Releases.WriteSigned($"{version}/bundle_config.json", Encoding.UTF8.GetBytes(isSigned ? config : "other"));
            Releases.Write($"{version}/bundle_config.json", Encoding.UTF8.GetBytes(config));
        }
        Launch();

        Assert.Contains($"\ncode:{code}", WaitForAlert());
        ConfirmAlert();
        Assert.Contains($"\ncode:{code}", WaitForAlert());
        AssertLogged(logged);
    }

    [Fact]
    public void A_load_without_a_local_configuration_is_fatal()
    {
        Startup.Skip();
        new SceneObject("Canvas").Add<Canvas>();
        var manager = Startup.inst!.SceneObject.Add<BundleLoadManager>();

        manager.BeginLoad(ZrBundleType.Split, "", []);

        Assert.EndsWith("\ncode:1000\n本地分包加载失败！", WaitForAlert());
        // Asking before a load has finished gives null and logs the last message checked below.
        Assert.Null(manager.GetBundleByName("buildout@news"));
        AssertLogged("本地分包加载失败！");
        AssertLogged("还未加载完成");
    }

    [Fact]
    public void The_mini_mode_is_reported_instead_of_loaded()
    {
        Publish("mini-1/", ("News", "one"));
        Launch();

        Assert.Contains("\ncode:2001", WaitForAlert());
        AssertLogged("Mini bundles are not supported");
        Assert.Equal("mini-1", AppBuildInfo.bundleVersion);
        Assert.Null(Note("News/Note"));
        AssertLogged("does not read mini bundles");
    }

    [Fact]
    public void A_configuration_keeps_its_order_and_reads_sizes_in_both_forms()
    {
        var bundles = BundleDataConfig.FromJson("""{"z":["h1","12"],"a":["h2",12,"z","y"]}""").ToList();

        // The first entry has no dependencies, which leaves its text ending in a space; neither
        // the names nor the dependencies are sorted.
        Assert.Equal(["z 12 ", "a 12 z,y"],
            bundles.Select(b => $"{b.bundleName} {b.bundleSize} {string.Join(',', b.dependencies)}"));
    }

    [Theory]
    [InlineData(2048, "1024.0 KB/S")]
    [InlineData(5120, "2.5 MB/S")]
    public void The_speed_is_shown_from_the_second_second_on(int kilobytes, string shown)
    {
        var speed = new DownloadSpeed();
        // The first and last calls each add half the bytes: for 2048 that makes 2048 KB over two
        // seconds, shown as 1024.0 KB/S. For 5120 it is 2560 KB per second, shown as 2.5 MB/S.
        Assert.Equal("", speed.Add(kilobytes * 512));
        World.RunFrame(1);
        Assert.Equal("", speed.Add(0));

        World.RunFrame(1);
        Assert.Equal(shown, speed.Add(kilobytes * 512));
    }

    private static string? Note(string path) => ZrResources.Load<TextAsset>($"BuildOut/{path}.txt")?.Text;

    private static byte[] Bundle(string folder, string note) => Zip(($"BuildOut/{folder}/Note.txt", note));

    /// <summary>
    /// Writes one bundle per folder: ("News", "one") becomes buildout@news, holding
    /// BuildOut/News/Note.txt, and is listed with its hash and size. Equal notes give equal hashes
    /// across versions, which is how a test marks a bundle as unchanged.
    /// </summary>
    private static void Publish(string version, params (string Folder, string Note)[] folders)
    {
        var config = new MessageMap();
        foreach (var (folder, note) in folders)
        {
            var (name, bytes) = ("buildout@" + folder.ToLowerInvariant(), Bundle(folder, note));
            Releases.Write($"{version}/{name}", bytes);
            config[name] = new List<object?> { BundleFile.HashOf(bytes), bytes.Length };
        }
        Releases.WriteSigned($"{version}/bundle_config.json", Encoding.UTF8.GetBytes(MessageJson.Write(config)));
        Releases.Announce(version);
    }

    private void Load()
    {
        Launch();
        RunUntilLoaded(() => { });
    }

    private void ConfirmAndLoad() => RunUntilLoaded(LoadingAlert.GetInstance().OnClickOk);

    // These few bundles are not enough for the game, so the screen is kept from going on to it.
    private void RunUntilLoaded(Action begin)
    {
        bool isLoaded = false;
        // After a launch, one frame lets the scene create the manager and subscribe the screen;
        // before that there is no handler to take off.
        World.RunFrame(World.FrameLength);
        BundleLoadManager.inst!.onLoadFinish -= Screen.OnLoadFinish;
        BundleLoadManager.inst.onLoadFinish += () => isLoaded = true;
        // Runs after the subscription, so that a load it starts cannot finish unnoticed.
        begin();
        RunUntil(() => isLoaded);
        ZrResources.InitHandler();
    }
}
