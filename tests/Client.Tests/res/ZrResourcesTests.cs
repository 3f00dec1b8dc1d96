/*
 * Checks the loading core: refusal of bad paths, caching, language versions, batching and
 * unloading. The constructor installs a Shelf as handler, which notes the paths it is asked for
 * before passing them to Assets, so a test can tell a cached answer from a new load. Callbacks
 * gather in _answers, and frames must be run before a first asynchronous or batched load is
 * delivered. ResourceCache and ZrResourcesSource are also tried directly.
 */
using ZrResourcesInternal;

namespace Arvenhold.Client.Tests.Res;

public class ZrResourcesTests : WorldTest
{
    private const string Note = "BuildOut/Notes/note.txt";

    private readonly Shelf _shelf = new();
    private readonly List<Asset?> _answers = [];

    public ZrResourcesTests()
    {
        WriteAsset(Note, "note");
        ZrResources.InitHandler(_shelf);
    }

    /// <summary>
    /// Refused are a missing path, a file named "0", a file with only an extension, and paths that
    /// climb out of the folder or start at a root or drive. The answer is null within the call
    /// itself, and nothing is queued.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("BuildOut/Textures/0.png")]
    [InlineData("BuildOut/Sprite/Title/.asset")]
    [InlineData("BuildOut/../../secret.txt")]
    [InlineData(@"BuildOut\..\..\secret.txt")]
    [InlineData("/etc/secret.txt")]
    [InlineData("C:secret.txt")]
    public void ARefusedPathIsAnsweredAtOnceAndReachesNoHandler(string? path)
    {
        ZrResources.LoadAsync(path, _answers.Add);
        ZrResources.LoadBatched(path, false, _answers.Add);

        Assert.Null(ZrResources.Load(path));
        Assert.True(ZrResources.LoadAsync(path).isDone && ZrResources.LoadBatched(path, true).isDone);
        Assert.Equal([null, null], _answers);
        Assert.Equal((0, 0), (_shelf.Asked.Count, ZrResources.currentBatchAssetCount));
    }

    [Fact]
    public void ACallbackComesInALaterFrameAtFirstAndAtOnceFromTheCache()
    {
        // The first listener throws. Its exception is logged and must not keep the second request
        // for the same path from its answer.
        ZrResources.LoadAsync(Note, _ => throw new InvalidOperationException("broken listener"));
        ZrResources.LoadAsync(Note, _answers.Add);
        Assert.Equal((0, 2), (_answers.Count, ZrResources.loadingResourcesCount));
        World.RunFrames(5);

        // No frame runs after this call, so its answer can only have come straight from the cache.
        ZrResources.LoadAsync<TextAsset>(Note, _answers.Add);

        Assert.Equal(["note", "note"], _answers.Select(asset => ((TextAsset)asset!).Text));
        AssertLogged("broken listener");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLanguagesOwnVersionIsTriedOnceAndCachedUnderTheCallersPath(bool later)
    {
        Asset? Load(string path)
        {
            if (!later)
                return ZrResources.Load(path);
            var request = ZrResources.LoadAsync(path);
            RunUntil(() => !request.keepWaiting);
            return request.asset;
        }
        WriteAsset("BuildOut/Language/en/a.txt", "English");
        ZrLanguage.language = ZrLanguage.Language.en;

        Assert.Same(Assert.IsType<TextAsset>(Load("BuildOut/a.txt")), Load("BuildOut/a.txt"));
        Assert.Null(Load("BuildOut/b.txt"));

        // The second load of a.txt asks for nothing, because the English file was cached under the
        // path the caller used. For b.txt both places are tried once before null is given.
        Assert.Equal(
            ["BuildOut/a.txt", "BuildOut/Language/en/a.txt", "BuildOut/b.txt", "BuildOut/Language/en/b.txt"], _shelf.Asked);
    }

    [Fact]
    public void TheLanguagesOwnPictureGoesBeforeAStandIn()
    {
        var folder = Path.Combine(DataPath, "pictures");
        Directory.CreateDirectory(Path.Combine(folder, "BuildOut/Language/cn/Textures/Guide"));
        new Texture(3, 5).SavePng(Path.Combine(folder, "BuildOut/Language/cn/Textures/Guide/sign.png"));
        Assets.Mount(folder);
        ZrResources.InitHandler();

        Assert.Equal(new Vector2(3, 5), ZrResourcesHelper.LoadTextureFromContainer("Guide/sign.png")!.Size);
    }

    [Fact]
    public void AHandlerThatStartsNothingLeavesNobodyWaiting()
    {
        // A closed shelf hands back no request at all. The waiting callback must then get null at
        // once, as no later frame would bring an answer.
        _shelf.IsClosed = true;

        ZrResources.LoadAsync(Note, _answers.Add);

        Assert.Equal([null], _answers);
        Assert.True(ZrResources.LoadAsync(Note).isDone);
        AssertLogged("can't be both null! asset path:" + Note);
    }

    [Fact]
    public void ADestroyedAssetIsLoadedAgainOnce()
    {
        ZrResources.Load(Note)!.Destroy();

        // The destroyed asset is still cached but no longer counts. The first load here replaces
        // it and the second uses the replacement, which makes two requests in all, counting the
        // one before the destruction.
        Assert.True(ZrResources.Load(Note) != null && ZrResources.Load(Note) != null);
        Assert.Equal(2, _shelf.Asked.Count);
    }

    [Fact]
    public void UnloadingForgetsAnAssetAndFreesAllButTemplates()
    {
        WriteAsset("BuildOut/Thing.xml", """<object name="Thing" />""");
        var (note, template) = (ZrResources.Load(Note)!, ZrResources.Load<Template>("BuildOut/Thing.prefab")!);

        ZrResources.Unload(Note);
        ZrResources.Unload(template);
        ZrResources.Load<Template>("BuildOut/Thing.prefab");

        // The template is forgotten like the note but not destroyed, as copies may still depend on
        // it. The three requests are the note, the template and the template once more.
        Assert.Equal((true, false, 3), (note.IsDestroyed, template.IsDestroyed, _shelf.Asked.Count));
    }

    [Fact]
    public void TheCacheTellsTypesApartByIdentity()
    {
        var cache = new ResourceCache();
        Asset first = new TextAsset([]), second = new TextAsset([]);
        // A null type files the asset under its own type, TextAsset here, so the second entry on
        // the same path does not replace it. Removing with null takes out the first only, and the
        // second still knows its path.
        cache.AddResource("p", first, null);
        cache.AddResource("p", second, typeof(Asset));
        Assert.Equal((first, second), (cache.GetResource("p", typeof(TextAsset)), cache.GetResource("p", typeof(Asset))));

        Assert.Same(first, cache.RemoveResource("p", null));

        Assert.Equal((null, "", "p"),
            (cache.GetResource("p", null), cache.GetResourcePath(first), cache.GetResourcePath(second)));
    }

    [Fact]
    public void BatchedLoadsRunFiveAFrameInOrderEvenFromTheCache()
    {
        ZrResources.Load(Note);
        var order = new List<int>();
        foreach (var i in Enumerable.Range(0, 12))
            ZrResources.LoadBatched(Note, false, _ => order.Add(i));
        // Twelve requests make two full batches of five, which account for the 10 being loaded,
        // and leave 2 in the batch still being filled.
        Assert.Equal((2, 2, 10),
            (ZrResources.currentBatchCount, ZrResources.currentBatchAssetCount, ZrResources.loadingResourcesCount));

        // The count is checked before each frame: 0, then 5, 10 and 12. The note is cached
        // already, but batched loads still wait their turn and keep their order.
        foreach (var done in new[] { 0, 5, 10, 12 })
        {
            Assert.Equal(Enumerable.Range(0, done), order);
            World.RunFrames();
        }
    }

    [Fact]
    public void ARequestMadeByABatchsCallbackWaitsForALaterTick()
    {
        ZrResourceRequest? request = null;
        // The inner request is made while its batch is being delivered. It must join a later
        // batch, or callbacks that ask again could keep one tick going without end.
        ZrResources.LoadBatched(Note, false, _ => request = ZrResources.LoadBatched(Note, true));

        World.RunFrames();
        Assert.False(request!.isDone);
        World.RunFrames();

        Assert.IsType<TextAsset>(request.asset);
    }

    [Fact]
    public void ASourceLoadsOnlyOnceItHasADelegator()
    {
        // Without a delegator the load is answered with null and logged. Once one is set, the same
        // source gives the asset that ZrResources itself holds.
        ZrResourcesSource<Shelf>.LoadAsync(Note, _answers.Add);
        AssertLogged("delegator is null");

        ZrResourcesSource<Shelf>.SetDelegator(new ZrResourcesDefaultDelegator());
        ZrResourcesSource<Shelf>.LoadBatched<TextAsset>(Note, true, _answers.Add);
        World.RunFrames(5);

        Assert.Equal([null, ZrResources.Load(Note)], _answers);
    }

    private sealed class Shelf : ResourceLoadingHandler
    {
        public List<string> Asked { get; } = [];
        public bool IsClosed { get; set; }

        public override Asset? DoLoadResource(string path, Type? type)
        {
            Asked.Add(path);
            return Assets.Load(path, type);
        }

        /// <summary>
        /// Both results are null when the shelf is closed, which stands for a handler that starts
        /// nothing. Otherwise the request is returned as bundleReq, and resReq stays null.
        /// </summary>
        public override void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq)
        {
            Asked.Add(path);
            resReq = null;
            bundleReq = IsClosed ? null : Assets.LoadAsync(path, type);
        }
    }
}
