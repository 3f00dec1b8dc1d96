using System.Text;

namespace Arvenhold.Client.Res;

/// <summary>Downloads over HTTP, any number at a time. Each ends with one call: either a result or an error.</summary>
public sealed class ZrUtilDownloader : Component
{
    public delegate void OnProgress(float process);

    public delegate void OnCompleteText(string? textDownloaded, string? error);

    public delegate void OnCompleteBytes(byte[]? byteDownloaded, string? error);

    public delegate void CallBackWWWReadBundle(string? err, AssetBundle? obj);

    public delegate void CallBackWWWProgress(float progress);

    private const float BundlePollSeconds = 0.05f;

    public static ZrUtilDownloader inst => Resident.Of<ZrUtilDownloader>();

    /// <summary>
    /// Begins to load a bundle, from the cache if one of its name and hash is there, and gives the task that watches it.
    /// There is no time-out.
    /// </summary>
    /// <exception cref="ArgumentException">The hash, or the name at the end of the address, is malformed.</exception>
    public static IEnumerator LoadFromCacheOrDownload(bool isExpectLoadOrDownload, string remoteURL, string bundleHash,
        CallBackWWWReadBundle callbackFinish, CallBackWWWProgress? callbackProcess)
    {
        string name = remoteURL[(remoteURL.LastIndexOf('/') + 1)..];
        if (isExpectLoadOrDownload && !BundleCache.Current.IsCached(name, bundleHash))
            Log.Error("ERROR：更新判断错误，希望加载，但是本地没有，将从服务器获取！");
        return Watch(BundleCache.Current.LoadOrDownload(remoteURL, name, bundleHash));

        IEnumerator Watch(BundleRequest request)
        {
            while (!request.IsDone)
            {
                callbackProcess?.Invoke(request.Progress);
                yield return Wait.Seconds(BundlePollSeconds);
            }
            callbackProcess?.Invoke(1);
            callbackFinish(request.Error, request.Bundle);
        }
    }

    /// <summary>A task for the caller to run. A time-out of 0 never expires; a failed save is logged, and no error.</summary>
    public IEnumerator WWWDownloadBytes(string url, float timeoutSeconds, string? saveFullPath, bool needSaveEncrypt,
        OnCompleteBytes? onComplete, OnProgress? onProgress, long mostBytes = long.MaxValue)
    {
        // A query may hold a password.
        string page = url.Split('?')[0];
        Log.Info("start download from url: " + page);
        using var request = WebRequest.Get(url, mostBytes: mostBytes);
        int start = ZrUtils.Tick;
        while (!request.IsDone)
        {
            if (timeoutSeconds > 0 && ZrUtils.Tick - start > timeoutSeconds * 1000)
            {
                onComplete?.Invoke(null, "timeout!");
                yield break;
            }
            onProgress?.Invoke(request.Progress);
            yield return null;
        }

        if (request.Error != null)
        {
            Log.Info($"download failed, url: {page}, error: {request.Error}");
            onComplete?.Invoke(null, request.Error);
            yield break;
        }

        if (!string.IsNullOrEmpty(saveFullPath))
            ZrUtilFile.IOWriteBytes(saveFullPath, needSaveEncrypt ? ZrUtilEncrypt.DESEncrypt(request.Bytes) : request.Bytes);
        Log.Info("download succuss from url: " + page);
        onComplete?.Invoke(request.Bytes, null);
    }

    public void WWWDownloadFile(string url, float timeoutSeconds, string? saveFullPath, bool needSaveEncrypt,
        OnCompleteBytes? onComplete, OnProgress? onProgress) =>
        StartTask(WWWDownloadBytes(url, timeoutSeconds, saveFullPath, needSaveEncrypt, onComplete, onProgress));

    /// <summary>The text is read as UTF-8; a byte order mark stays in it. For scripts only.</summary>
    public void WWWDownloadText(string url, float timeoutSeconds, string? localFullPath, bool encrypt,
        OnCompleteText? onComplete, OnProgress? onProgress) =>
        WWWDownloadFile(url, timeoutSeconds, localFullPath, encrypt, AsText(onComplete), onProgress);

    public void WWWGetText(string url, float timeoutSeconds, OnCompleteText? onComplete, long mostBytes = long.MaxValue) =>
        StartTask(WWWDownloadBytes(url, timeoutSeconds, null, false, AsText(onComplete), null, mostBytes));

    protected override void OnAwake() => SceneObject.Name = "ManagerDownload";

    private static OnCompleteBytes AsText(OnCompleteText? onComplete) =>
        (bytes, error) => onComplete?.Invoke(bytes == null ? null : Encoding.UTF8.GetString(bytes), error);
}
