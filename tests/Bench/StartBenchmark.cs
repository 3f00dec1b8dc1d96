/*
 * Times the way from launch to the game scene, each time in a new world on the same data folder.
 * Run starts twice with the shipped assets, then publishes a version with a large and a small
 * extra asset, starts with and without a cache, and at last publishes a change to the small one
 * alone. What one start stores is there for the next, so the order of the calls decides what each
 * measures.
 */
using System.Diagnostics;
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class StartBenchmark : Benchmark
{
    /// <summary>
    /// 100 * 1,048,576 = 104,857,600 bytes.
    /// </summary>
    private const int LargeFileBytes = 100 << 20;

    public override string Summary =>
        "From the start to the game scene: with the shipped assets, a large download, a small update.";

    protected override bool NeedsWorld => false;

    protected override bool BeginsCold => true;

    private string Extras => Path.Combine(DataPath, "extras");

    protected override void Run()
    {
        Start("first start");
        Start("second start");

        var large = new byte[LargeFileBytes];
        // Random bytes hardly compress, so the download keeps its full size. The fixed seed gives
        // the same file in each run.
        new Random(1).NextBytes(large);
        AddAsset("BuildOut/Large/Noise.bytes", large);
        AddAsset("BuildOut/News/Note.txt", "one"u8.ToArray());
        Publish("split-1");
        Start("download of all bundles and 100 MB more");
        Start("start from the cache");

        AddAsset("BuildOut/News/Note.txt", "two"u8.ToArray());
        Publish("split-2");
        Start("update of one small bundle");
    }

    private void AddAsset(string path, byte[] bytes) => ZrUtilFile.IOWriteBytes(Path.Combine(Extras, path), bytes);

    private void Publish(string version)
    {
        // The world is disposed on return, so the next Start begins with one of its own.
        using var world = StartWorld();
        Assets.Mount(Extras);
        new ReleasePacker(EmbeddedServer.Server.Get<Releases>()).PublishBundles(version);
    }

    // On the wall clock at 60 frames a second, as a player would wait.
    private void Start(string what)
    {
        var watch = Stopwatch.StartNew();
        using var world = StartWorld();
        EmbeddedServer.Offer(new Arguments());
        SceneManager.Load(Startup.SceneName);

        double worstFrame = 0;
        while (ZrBaseApp.inst == null)
        {
            // While the manager does not exist yet, the comparison is with null and gives false,
            // so those early frames are not counted as downloading.
            bool isDownloading = BundleLoadManager.inst?.BundleType == ZrBundleType.None && AppBuildInfo.bundleVersion != "";
            // The frame gets the time by which the game's clock is behind the stopwatch, so a slow
            // frame is followed by a longer step.
            double frame = Milliseconds(() => world.RunFrame(watch.Elapsed.TotalSeconds - Clock.RealTime));
            worstFrame = isDownloading ? Math.Max(worstFrame, frame) : worstFrame;
            // Only the rest of the 16.7 ms is slept: about 11.7 after a frame of 5, none after one
            // of 40. Max is needed because a negative time would throw.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, 1000.0 / 60 - frame)));
        }

        Report(what, watch.Elapsed.TotalMilliseconds, "ms");
        if (AppBuildInfo.bundleVersion != "")
            Report($"{what}, fetched", EmbeddedServer.Server.Get<ResourceFiles>().BytesServed, "bytes");
        if (worstFrame > 0)
            Report($"{what}, worst frame meanwhile", worstFrame, "ms");
    }
}
