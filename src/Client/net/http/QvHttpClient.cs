/*
 * Turns each kind of post into a WebRequest and leaves the waiting to a TextDownload. The text and
 * JSON posts meet in _wwwPost, while forms are encoded by TextDownload.PostForm; both then start
 * CorDownloadText as a task without a path, so nothing is written to disk. The client keeps no
 * state per request, so calls may overlap.
 */
using System.Text;

namespace Arvenhold.Client.Net;

/// <summary>Posts texts and forms and reports the reply's text on the main thread. A request gives up after 10 seconds.</summary>
public sealed class QvHttpClient : Component
{
    private static readonly Dictionary<string, string> JsonHeaders = new() { ["Content-Type"] = "application/json" };

    public static QvHttpClient GetInstance() => Resident.Of<QvHttpClient>();

    public void wwwPost(
        string url, string? msg, OnFinishedDownloadText? onFinishedDownload, OnFinishedDownloadTextError? onError) =>
        _wwwPost(url, msg, null, onFinishedDownload, onError);

    public void wwwPostJson(
        string url, string? json, OnFinishedDownloadText? onFinishedDownload, OnFinishedDownloadTextError? onError) =>
        _wwwPost(url, json, JsonHeaders, onFinishedDownload, onError);

    /// <summary>A GET when there is no text.</summary>
    public void _wwwPost(string url, string? msg, IReadOnlyDictionary<string, string>? headers,
        OnFinishedDownloadText? onFinishedDownload, OnFinishedDownloadTextError? onError)
    {
        Log.Info("发送http消息, url:" + url);
        // Only null selects GET: an empty string is still posted, with a body of zero bytes. The
        // headers go along either way.
        var request = msg == null ? WebRequest.Get(url, headers) : WebRequest.Post(url, Encoding.UTF8.GetBytes(msg), headers);
        StartTask(CorDownloadText(
            request, withBom: false, encrypt: false, null, TextDownload.DefaultTimeout, onFinishedDownload, null, onError));
    }

    public void wwwPostForm(
        string url, MessageMap dic, OnFinishedDownloadText? onFinishedDownload, OnFinishedDownloadTextError? onError) =>
        StartTask(CorDownloadText(
            TextDownload.PostForm(url, dic), withBom: false, encrypt: false, null, TextDownload.DefaultTimeout,
            onFinishedDownload, null, onError));

    /// <summary>Polls the request. With a path, the reply is also written to that file, enciphered if asked.</summary>
    public IEnumerator CorDownloadText(WebRequest request, bool withBom, bool encrypt, string? toLocalPath, float timeoutSeconds,
        OnFinishedDownloadText? onFinishedDownload, OnDownloadProcess? onDownloadProcess, OnFinishedDownloadTextError? onError)
    {
        var download = new TextDownload(request, onFinishedDownload, onError)
        {
            WithBom = withBom,
            OnProcess = onDownloadProcess,
            Store = string.IsNullOrEmpty(toLocalPath) ? null : Store,
        };
        // Run is an iterator, so polling and the timeout's clock begin when the returned task is
        // first advanced, not here.
        return download.Run(timeoutSeconds);

        // Runs before the success callback; a returned text goes to onError instead. Only the file
        // is enciphered, and it keeps a BOM that withBom strips from the reported text.
        string? Store(byte[] bytes) =>
            RpcCommon.WriteToFile(toLocalPath, encrypt ? RpcCommon.QvEncrypt(bytes) : bytes) is { Length: > 0 } reason
                ? $"下载此文件失败！{request.Url}, error: {reason}"
                : null;
    }
}
