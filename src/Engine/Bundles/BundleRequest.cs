/*
 * Follows one bundle from its source to an open AssetBundle. A cached folder goes straight to
 * Finish by way of World.Post; a download is first hashed and unpacked by Store on a worker
 * thread, which then posts Finish back to the world. Failures on the way end up in Error rather
 * than being thrown at the waiting code.
 */
namespace Arvenhold.Engine;

/// <summary>A bundle being fetched, checked and unpacked on other threads, without a time-out; done in a later frame.</summary>
public sealed class BundleRequest : Waitable
{
    private readonly BundleCache _cache = BundleCache.Current;
    private readonly string _name;
    private readonly WebRequest? _download;

    internal BundleRequest(string name, string cachedFolder)
    {
        _name = name;
        World.Current.Post(() => Finish(() => cachedFolder));
    }

    internal BundleRequest(string name, WebRequest download, string? expectedHash)
    {
        _name = name;
        _download = download;
        download.Completed += () =>
        {
            if (download.Error != null)
            {
                Error = download.Error;
                IsDone = true;
            }
            else
                Store(download.Bytes, expectedHash);
        };
    }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : _download?.Progress ?? 0;

    public string? Error { get; private set; }

    /// <summary>Null until done, and after an error.</summary>
    public AssetBundle? Bundle { get; private set; }

    public override bool keepWaiting => !IsDone;

    private void Store(byte[] bytes, string? expectedHash)
    {
        var world = World.Current;
        var hold = world.Hold();
        var storing = Task.Run(() =>
        {
            string hash = BundleFile.HashOf(bytes);
            // Without an expected hash the computed one is compared with itself and passes. Case
            // is ignored because HashOf gives lower-case digits and the caller's may be
            // upper-case.
            return hash.Equals(expectedHash ?? hash, StringComparison.OrdinalIgnoreCase)
                ? _cache.Store(_name, hash, bytes)
                : throw new InvalidDataException($"The bytes of {_name} do not match its hash.");
        });
        // Runs after a failed task too, so the hold is released and the request finishes either
        // way.
        storing.ContinueWith(_ => world.Post(() =>
        {
            hold.Dispose();
            Finish(() =>
            {
                // The task has ended, so this does not block. It rethrows the task's own exception
                // inside the try of Finish, whose message then becomes Error.
                var (folder, size) = storing.GetAwaiter().GetResult();
                _cache.Enter(folder, size);
                return folder;
            });
        }));
    }

    private void Finish(Func<string> folder)
    {
        try
        {
            Bundle = _cache.Open(_name, folder());
        }
        catch (Exception failure)
        {
            Error = failure.Message;
        }
        IsDone = true;
    }
}
