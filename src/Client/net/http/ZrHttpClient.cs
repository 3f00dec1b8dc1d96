using System.Text;

namespace Arvenhold.Client.Net;

/// <summary>The HTTP client of uploads. It reports on the main thread, after 10 seconds at the latest.</summary>
public sealed class ZrHttpClient : Component
{
    private readonly int _start = ZrUtils.Tick;

    public static ZrHttpClient GetInstance() => Resident.Of<ZrHttpClient>();

    /// <summary>Milliseconds since this client was first used. For scripts only.</summary>
    public int GetTick() => ZrUtils.Tick - _start;

    /// <summary>A GET when the text is empty.</summary>
    public void wwwPost(string url, string? msg, OnFinishedDownloadText? onFinishedDownload, OnFinishedDownloadTextError? onError)
    {
        Log.Info("发送http消息, url:" + url);
        StartTask(CorDownloadText(
            url, null, msg, withBom: false, encrypt: false, null, TextDownload.DefaultTimeout, onFinishedDownload, null, onError));
    }

    public void wwwPostForm(string url, MessageMap dic,
        OnFinishedDownloadText? onFinishedDownload = null, OnFinishedDownloadTextError? onError = null) =>
        StartTask(CorDownloadText(
            url, dic, null, withBom: false, encrypt: false, null, TextDownload.DefaultTimeout, onFinishedDownload, null, onError));

    /// <summary>Posts the form, or else the text. With a path, the reply also goes to that file, enciphered if asked.</summary>
    public IEnumerator CorDownloadText(string url, MessageMap? form, string? msg, bool withBom, bool encrypt, string? toLocalPath,
        float timeoutSeconds, OnFinishedDownloadText? onFinishedDownload, OnDownloadProcess? onDownloadProcess,
        OnFinishedDownloadTextError? onError)
    {
        var request = form != null ? TextDownload.PostForm(url, form)
            : string.IsNullOrEmpty(msg) ? WebRequest.Get(url)
            : WebRequest.Post(url, Encoding.UTF8.GetBytes(msg));
        var download = new TextDownload(request, onFinishedDownload, onError)
        {
            WithBom = withBom,
            OnProcess = onDownloadProcess,
            Store = string.IsNullOrEmpty(toLocalPath) ? null : Store,
        };
        yield return download.Run(timeoutSeconds);

        string? Store(byte[] bytes) =>
            ZrUtilFile.IOWriteBytes(toLocalPath, encrypt ? ZrUtilEncrypt.DESEncrypt(bytes) : bytes) ? null : "下载此文件失败！";
    }
}
