/*
 * Turns a path and a type into a Source, which is a reader with its file, and keeps one asset for
 * each source. Load resolves the path, then looks among the loaded assets, then among the loosened
 * ones, and only then reads. Requests queue up and are completed in order at the Loads stage; on
 * screen, side threads read ahead for them. Unloading swaps the strong references in _loaded for
 * weak ones in _loosened, collects garbage, and takes back what survived.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Arvenhold.Engine;

/// <summary>Finds the file behind a path, reads it once and keeps the result.</summary>
internal sealed class AssetStore : IDisposable
{
    /// <summary>
    /// Looked at between steps only, so a single long load can exceed it.
    /// </summary>
    private static readonly TimeSpan LoadTimePerFrame = TimeSpan.FromMilliseconds(6);

    /// <summary>Enough for the collector, which works beside the frames.</summary>
    private const double SecondsForCollecting = 1;

    private readonly AssetReader[] _readers =
        [.. GameTypes.DerivedFrom<AssetReader>().Select(type => (AssetReader)Activator.CreateInstance(type, nonPublic: true)!)];

    private readonly Dictionary<(string Path, Type Type), Source?> _sources = [];
    private readonly Dictionary<(string Path, Type Type), Source?> _ownSources = [];
    private readonly Dictionary<Source, Asset> _loaded = [];

    /// <summary>Those of which the collector is finding out whether anybody else refers to them.</summary>
    private readonly Dictionary<Source, WeakReference<Asset>> _loosened = [];
    /// <summary>
    /// Sources whose Read is still on the call stack, by which a file that contains itself is
    /// noticed.
    /// </summary>
    private readonly HashSet<Source> _beingRead = [];
    private readonly Queue<AssetRequest> _requests = [];

    /// <summary>Those of the requests that nobody has looked at yet.</summary>
    private readonly Queue<AssetRequest> _newRequests = [];

    /// <summary>What other threads read for requests that wait their turn.</summary>
    private readonly Dictionary<Source, Task<Asset>> _readBeside = [];

    /// <summary>The parts of the files that those requests will have read on this thread.</summary>
    private readonly Dictionary<Source, Source[]> _parts = [];

    private bool _isUnloadDue;
    private double _collectedBy;

    /// <summary>
    /// Survivors are taken back before a new unload moves the deadline on. Requests come last, so
    /// that what they load is not let go in the same frame.
    /// </summary>
    private AssetStore() => World.Current.On(FrameStage.Loads, () =>
    {
        if (_loosened.Count > 0 && Clock.RealTime >= _collectedBy)
            TakeSurvivorsBack();
        if (_isUnloadDue)
            UnloadNow();
        CompleteRequests();
    });

    public SortedSet<string> StoodIn { get; } = new(StringComparer.Ordinal);

    public Asset? Load(string? path, Type type)
    {
        if (path == null || Resolve(path, type) is not { } source)
            return null;
        // A destroyed asset counts as missing here and is read again; the new one then takes its
        // place in _loaded.
        return _loaded.GetValueOrDefault(source).OrNull() ?? TakeBack(source) ?? Read(source);
    }

    /// <summary>
    /// Resolve checks the path itself and warns; FindOwn does not, so the check stands here,
    /// without a warning.
    /// </summary>
    public bool Exists(string path, Type type, bool countStandIns) => countStandIns
        ? Resolve(path, type) != null
        : AssetPath.StaysInside(path) && FindOwn(path, type) != null;

    public AssetRequest Request(string path, Type type)
    {
        var request = new AssetRequest(path, type);
        _requests.Enqueue(request);
        if (!World.Current.Options.IsHeadless)
            _newRequests.Enqueue(request);
        return request;
    }

    /// <summary>
    /// Loaded assets stay. After a mount the same path may lead to another file and so to another
    /// asset, while earlier holders keep theirs.
    /// </summary>
    public void ForgetPaths()
    {
        _sources.Clear();
        _ownSources.Clear();
    }

    public void DestroyAllFrom(string folder)
    {
        ForgetPaths();
        // Loosened assets that are still in use must be back in _loaded, or the loop below would
        // miss them.
        TakeSurvivorsBack();
        // The closing separator keeps "Mods/A" from also matching files in "Mods/AB".
        string prefix = Path.TrimEndingDirectorySeparator(folder) + Path.DirectorySeparatorChar;
        foreach (var source in _readBeside.Keys.Where(source => source.File.FullPath.StartsWith(prefix)).ToList())
            _readBeside.Remove(source);
        foreach (var (source, asset) in _loaded.Where(entry => entry.Key.File.FullPath.StartsWith(prefix)).ToList())
        {
            _loaded.Remove(source);
            asset.Destroy();
        }
    }

    public void UnloadUnused() => _isUnloadDue = true;

    public bool IsLoading => _requests.Count > 0;

    public void Dispose()
    {
        TakeSurvivorsBack();
        foreach (var asset in _loaded.Values.ToList())
        {
            (asset as Sprite)?.Atlas?.DestroyPages();
            asset.Destroy();
        }
    }

    private void UnloadNow()
    {
        _isUnloadDue = false;
        RenderTexture.FreeSpares();
        LetGoOfAll();
        bool isWatched = Graphics.Device != null;
        // With a graphics device the collection runs on beside the frames, and survivors are taken
        // back once _collectedBy has passed. Without one it blocks, so they can be taken back at
        // once.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: !isWatched);
        _collectedBy = Clock.RealTime + SecondsForCollecting;
        if (!isWatched)
            TakeSurvivorsBack();
    }

    // A method of its own, so that no local variable keeps an asset alive through the collection.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void LetGoOfAll()
    {
        foreach (var (source, asset) in _loaded)
            _loosened[source] = new WeakReference<Asset>(asset);
        _loaded.Clear();
    }

    private void TakeSurvivorsBack()
    {
        foreach (var source in _loosened.Keys.ToList())
            TakeBack(source);
    }

    /// <summary>
    /// The entry goes whatever the outcome. Null means that the asset was collected, destroyed or
    /// never loosened, and the caller has to read it.
    /// </summary>
    private Asset? TakeBack(Source source)
    {
        if (!_loosened.Remove(source, out var reference) || !reference.TryGetTarget(out var asset) || asset.IsDestroyed)
            return null;
        return _loaded[source] = asset;
    }

    // On screen a flood of requests is spread over frames; headless, real time must play no part.
    private void CompleteRequests()
    {
        long start = Stopwatch.GetTimestamp();
        bool isSpread = !World.Current.Options.IsHeadless;
        while (!IsTimeUp() && _newRequests.TryDequeue(out var request))
            ReadBeside(request.Path, request.Type);
        // Only as many as were waiting at the start, so requests added by a Completed listener
        // cannot prolong the loop. One that is not ready holds up those behind it, which keeps the
        // order.
        for (int waiting = _requests.Count; waiting > 0 && !IsTimeUp() && IsReady(_requests.Peek()); waiting--)
            _requests.Dequeue().Complete();

        bool IsTimeUp() => isSpread && Stopwatch.GetElapsedTime(start) > LoadTimePerFrame;
    }

    /// <summary>Clips are left out: to find one, its model has to be there.</summary>
    /// <returns>What there is to wait for.</returns>
    private Source? ReadBeside(string path, Type type)
    {
        // Null means nothing to wait for. A source already in _parts also ends here, which stops
        // files that name each other from recursing forever.
        if (type == typeof(AnimationClip) || Resolve(path, type) is not { } source
            || _loaded.ContainsKey(source) || _loosened.ContainsKey(source) || _parts.ContainsKey(source))
            return null;
        if (_readBeside.ContainsKey(source))
            return source;

        if (!source.Reader.ReadsAnywhere)
        {
            // Entered before its parts are looked at, as a file may name itself.
            _parts[source] = [];
            // For a model with two pictures that can be read anywhere, both are started on side
            // threads and listed here; the model itself is read on this thread once they are done.
            _parts[source] = [.. PartsOf(source).Select(part => ReadBeside(part.Path, part.Type)).OfType<Source>()];
            return source;
        }
        var reading = _readBeside[source] = SideThreads.Run(() => source.Reader.Read(source.File));
        var hold = World.Current.Hold();
        // Runs after failure too, so the hold is released either way. The exception stays in the
        // task until Read asks for its result.
        reading.ContinueWith(_ => hold.Dispose(), TaskContinuationOptions.ExecuteSynchronously);
        return source;
    }

    private static (string Path, Type Type)[] PartsOf(Source source)
    {
        try
        {
            // Spread into an array inside the try, because a lazy sequence would otherwise throw
            // only at the caller.
            return [.. source.Reader.PartsOf(source.File)];
        }
        catch (Exception)
        {
            // Reading the file will say what is wrong with it.
            return [];
        }
    }

    /// <summary>
    /// An unknown path or a remembered miss counts as ready: completing the request then resolves
    /// it or gives null.
    /// </summary>
    private bool IsReady(AssetRequest request) =>
        !_sources.TryGetValue((request.Path, request.Type), out var source) || source == null || IsReady(source);

    private bool IsReady(Source source) =>
        (!_readBeside.TryGetValue(source, out var reading) || reading.IsCompleted)
        && (!_parts.TryGetValue(source, out var parts) || Array.TrueForAll(parts, IsReady));

    private Source? Resolve(string path, Type type)
    {
        // True for a remembered null as well, so a miss is not searched for again until
        // ForgetPaths. Refused paths are not remembered and warn each time.
        if (_sources.TryGetValue((path, type), out var known))
            return known;
        if (!AssetPath.StaysInside(path))
        {
            Log.Warning($"The asset path \"{path}\" was refused: it must stay inside the asset folder.");
            return null;
        }

        return _sources[(path, type)] = FindOwn(path, type) ?? FindStandIn(AssetPath.Readings(path, type), type);
    }

    // Looking in vain tries every ending in every mounted folder, and each load first asks for a variant in its language.
    private Source? FindOwn(string path, Type type) => _ownSources.TryGetValue((path, type), out var known)
        ? known
        : _ownSources[(path, type)] = FindFirst(AssetPath.Readings(path, type), type);

    private Source? FindStandIn(string[] readings, Type type)
    {
        foreach (var (path, isAlias) in readings.SelectMany(World.Single<StandIns>().For))
        {
            if (Find(path, type) is not { } source)
                continue;
            // Add is false for a path already noted, so each is warned about once, even after
            // ForgetPaths. Aliases are neither noted nor logged.
            if (!isAlias && StoodIn.Add(readings[0]))
                Log.Warning($"{readings[0]} {Assets.StandInWarning} {path}.");
            return source;
        }
        return null;
    }

    private Source? FindFirst(IEnumerable<string> paths, Type type) =>
        paths.Select(path => Find(path, type)).FirstOrDefault(found => found != null);

    private Source? Find(string path, Type type)
    {
        string asked = Path.GetExtension(path);
        var readers = _readers.Where(reader => reader.AssetType.IsAssignableTo(type) && reader.Accepts(path));

        // A sprite and a plain picture can be one file: the reader that names the ending outright goes first.
        foreach (var reader in readers.OrderByDescending(reader => reader.Aliases.Contains(asked)))
        {
            bool hasKnownEnding = reader.Endings.Contains(asked) || reader.Aliases.Contains(asked);
            // If a reader has the endings .png and .jpg, "UI/icon.png" tries UI/icon.png,
            // UI/icon.jpg, UI/icon.png.png and UI/icon.png.jpg. An ending the reader does not know
            // is taken as part of the name.
            string[] stems = hasKnownEnding ? [path[..^asked.Length], path] : [path];
            var file = stems.SelectMany(_ => reader.Endings, (stem, ending) => Assets.FindFile(stem + ending))
                .FirstOrDefault(found => found != null) ?? reader.FindInside(path);
            if (file != null)
                return new Source(reader, file);
        }
        return null;
    }

    private Asset? Read(Source source)
    {
        if (!_beingRead.Add(source))
        {
            Log.Error($"{source.File.Path} cannot be loaded, because it contains itself.");
            return null;
        }

        try
        {
            // Waits if the side thread is not done yet, and rethrows its exception as it was, to
            // be logged below.
            var asset = _readBeside.Remove(source, out var reading)
                ? reading.GetAwaiter().GetResult()
                : source.Reader.Read(source.File);
            _parts.Remove(source);
            // Runs before Name and File are set, so a reader's Welcome cannot rely on them. If it
            // throws, the asset is not kept.
            source.Reader.Welcome(asset);
            asset.Name = Path.GetFileNameWithoutExtension(source.File.Path);
            asset.File = source.File;
            return _loaded[source] = asset;
        }
        catch (Exception exception)
        {
            // The failure is not remembered: the next Load tries the file again.
            Log.Error($"{source.File.Path} cannot be read", exception);
            return null;
        }
        finally
        {
            // Also after a failure, or the next attempt would be reported as a file that contains
            // itself.
            _beingRead.Remove(source);
        }
    }

    /// <summary>
    /// Equal by reader, path and full path, so different spellings that find one file share its
    /// asset, while a mounted file of the same path has its own.
    /// </summary>
    private sealed record Source(AssetReader Reader, AssetFile File);
}
