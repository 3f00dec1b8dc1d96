/*
 * Runs the bundle cache on real files: Publish packs one text into a bundle file and returns its
 * path and hash, and Fetch asks the current cache for it and runs the world until the request is
 * done. The tests then look at the loaded assets, the bytes counted and the folders under
 * BundleCache. Unload takes the assets out of memory but leaves the bundle cached.
 */
namespace Arvenhold.Engine.Tests;

public sealed class BundleCacheTests : WorldTest
{
    private static BundleCache Cache => BundleCache.Current;

    [Fact]
    public void A_bundle_is_cached_across_runs_and_unloads_with_its_assets()
    {
        var (url, hash) = Publish("Notes/A.txt", "hello");
        Fetch(url, "a", hash);
        Restart();

        // Nothing has to answer at this address: name and hash find the cached copy, and the hash
        // matches in capitals too.
        var bundle = Fetch("http://127.0.0.1:1/elsewhere", "a", hash.ToUpperInvariant()).Bundle!;
        var note = (TextAsset)bundle.LoadAsset("Assets/Resources/Notes/A.txt")!;
        Assert.Equal(("hello", 5), (note.Text, Cache.UsedBytes));

        bundle.Unload();
        // The variable still refers to an object; it equals null because the asset was destroyed.
        Assert.True(note == null && !Assets.Exists("Notes/A.txt"));
    }

    [Fact]
    public void Beyond_the_limit_the_bundle_unused_for_longest_goes_but_never_a_loaded_one()
    {
        Cache.Limit = 35;
        var (url, hash) = Publish("Notes/A.txt", "ten bytes!");
        // Each bundle takes 10 bytes. The first three fill 30 of 35, the repeats only renew the
        // last use, and "new" would make 40. "loaded" is older but in use, so "old" goes, which
        // leaves 5 free.
        foreach (string name in (string[])["loaded", "old", "used", "old", "used", "new"])
        {
            World.RunSeconds(3);
            var bundle = Fetch(url, name, hash).Bundle!;
            if (name != "loaded")
                bundle.Unload();
        }

        Assert.Equal([true, false, true, true],
            ((string[])["loaded", "old", "used", "new"]).Select(name => Cache.IsCached(name, hash)));
        Assert.Equal(5, Cache.FreeBytes);
    }

    [Fact]
    public void A_bundle_whose_folder_was_deleted_meanwhile_is_fetched_again_or_forgotten()
    {
        var (url, hash) = Publish("Notes/A.txt", "ten bytes!");
        foreach (string name in (string[])["a", "b"])
        {
            Fetch(url, name, hash).Bundle!.Unload();
            Directory.Delete(DataFolder.PathOf($"BundleCache/{name}.{hash}"), recursive: true);
        }
        // There is room for one bundle of 10 bytes, so b must drop out of the count while a is
        // fetched anew.
        Cache.Limit = 15;

        Assert.Null(Fetch(url, "a", hash).Error);

        Assert.True(Cache.IsCached("a", hash));
        Assert.Equal(10, Cache.UsedBytes);
    }

    [Theory]
    [InlineData("../Out.txt")]
    [InlineData("a\\..\\..\\Out.txt")]
    [InlineData("/tmp/Out.txt")]
    [InlineData("C:/Out.txt")]
    public void A_bundle_with_an_entry_that_leaves_its_folder_is_refused(string entry)
    {
        var (url, hash) = Publish(entry, "out");

        Assert.Contains("would leave its folder", Fetch(url, "a", hash).Error);
        // A refusal must leave no half-written folder behind.
        Assert.Empty(Directory.GetFileSystemEntries(DataFolder.PathOf("BundleCache")));
    }

    [Fact]
    public void A_bundle_file_is_loaded_without_a_known_hash()
    {
        var request = Cache.LoadFile(Publish("Notes/A.txt", "hello").Url);
        RunUntil(() => request.IsDone);

        Assert.NotNull(request.Bundle!.LoadAsset("Assets/Resources/Notes/A"));
    }

    private static (string Url, string Hash) Publish(string path, string text)
    {
        var (source, file) = (DataFolder.PathOf("source"), DataFolder.PathOf("bundle"));
        File.WriteAllText(source, text);
        File.WriteAllBytes(file, BundleFile.Pack([new AssetFile(path, source)]));
        return (file, BundleFile.HashOf(File.ReadAllBytes(file)));
    }

    private BundleRequest Fetch(string url, string name, string hash)
    {
        var request = Cache.LoadOrDownload(url, name, hash);
        // Even a cached bundle is not ready within the call itself.
        Assert.False(request.IsDone);
        RunUntil(() => request.IsDone);
        return request;
    }
}
