using System.Text;

namespace Arvenhold.Client.Net;

public delegate void OnFinishedDownloadText(string stringDownloaded, int size);

public delegate void OnFinishedDownloadTextError(string err);

/// <param name="process">From 0 to 1.</param>
public delegate void OnDownloadProcess(float process);

/// <summary>The polling that both HTTP clients share. It ends in exactly one of its two outcome callbacks.</summary>
internal sealed class TextDownload(WebRequest request, OnFinishedDownloadText? onFinished, OnFinishedDownloadTextError? onError)
{
    public const float DefaultTimeout = 10;

    private const int BomLength = 3;

    public bool WithBom { get; init; }

    public OnDownloadProcess? OnProcess { get; init; }

    /// <summary>Keeps the reply's bytes somewhere; returns the error to report, or null.</summary>
    public Func<byte[], string?>? Store { get; init; }

    public static WebRequest PostForm(string url, MessageMap dic)
    {
        Log.Info("发送http消息：url:" + url);
        return WebRequest.PostForm(url, dic.Select(field => KeyValuePair.Create(field.Key, ValueText.Of(field.Value))));
    }

    /// <param name="timeoutSeconds">0 or less waits for ever.</param>
    public IEnumerator Run(float timeoutSeconds)
    {
        var start = ZrUtils.Tick;
        while (timeoutSeconds <= 0 || ZrUtils.Tick - start <= timeoutSeconds * 1000)
        {
            if (request.IsDone)
            {
                Finish();
                yield break;
            }
            OnProcess?.Invoke(request.Progress);
            yield return null;
        }

        // What was on its way to the server still gets there, as a replay does over a slow line.
        request.LetRunOn();
        onError?.Invoke($"www超时，>{ValueText.Of(timeoutSeconds)}秒");
    }

    private void Finish()
    {
        var bytes = request.Bytes;
        var skipped = WithBom ? Math.Min(BomLength, bytes.Length) : 0;
        var error = request.Error != null ? $"WWW请求失败！{request.Url}, error: {request.Error}" : Store?.Invoke(bytes);
        if (error != null)
            onError?.Invoke(error);
        else
            onFinished?.Invoke(Encoding.UTF8.GetString(bytes.AsSpan(skipped)), bytes.Length);
    }
}
