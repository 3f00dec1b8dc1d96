/*
 * Sends calls as JSON over HTTP and turns each answer into one of two callbacks. RpcHttpWithInit
 * uses the current line and session, RpcHttpWithOutInit a given host; both go through
 * BeginRpcHttp, which adds the wait box and the debug delay, to BeginRpcHttpWithoutUI, which
 * posts. HandleHttpReply then judges the text. These calls never enter the table of TCP requests,
 * so a lost line neither repeats nor fails them.
 */
namespace Arvenhold.Client.Net;

// Calls as one HTTP post each. They have no sweep: the HTTP client's own time-out ends them.
public sealed partial class RpcClient
{
    /// <summary>For scripts only.</summary>
    public void RpcHttp(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcHttpWithInit(rpcCmd, data, needBack: true, needWait: false, cbSuccuss, cbError);

    /// <summary>For scripts only.</summary>
    public void RpcHttpWait(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcHttpWithInit(rpcCmd, data, needBack: true, needWait: true, cbSuccuss, cbError);

    /// <summary>For scripts only.</summary>
    public void RpcHttpWithoutBack(string rpcCmd, object? data) =>
        RpcHttpWithInit(rpcCmd, data, needBack: false, needWait: false, null, null);

    /// <summary>To the line in use, signed with the session.</summary>
    public void RpcHttpWithInit(
        string rpcCmd, object? data, bool needBack, bool needWait, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        if (RefuseBeforeInit(rpcCmd, cbError))
            return;
        // Covers both having no line at all and a line whose HTTP port is 0.
        if (GateData is not { connHttpPort: not 0 } line)
        {
            Log.Error("没有配置HTTP端口，不能进行HTTP访问！");
            cbError?.Invoke("ERROR: NOT CONFIG HTTP PORT");
            return;
        }
        Log.Info("发送Rpc(HTTP)消息，命令码：" + rpcCmd);
        BeginRpcHttp(line.connHost, line.connHttpPort, _language, _uid, _token, needBack, rpcCmd, data, needWait,
            cbSuccuss, WithSpecialErrors(cbError));
    }

    /// <summary>To any host, at any time, without the session.</summary>
    public void RpcHttpWithOutInit(string httpHost, int httpPort, string rpcCmd, object? data, bool needBack, bool needWait,
        ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        Log.Info("发送Rpc(HTTP)消息，命令码：" + rpcCmd);
        BeginRpcHttp(httpHost, httpPort, _language, "", "", needBack, rpcCmd, data, needWait,
            cbSuccuss, WithSpecialErrors(cbError));
    }

    /// <summary>
    /// Special errors are not processed here; the callers above add that by wrapping cbError. The
    /// version request comes here directly and goes without it.
    /// </summary>
    public void BeginRpcHttp(string ip, int port, string language, string uid, string token, bool needBack, string rpcCmd,
        object? data, bool needWait, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        var waitUUID = needWait ? _onShowInfo?.Invoke(null) : null;
        // Only a success passes through the debug delay; an error is reported at once.
        BeginRpcHttpWithoutUI(ip, port, language, uid, token, needBack, rpcCmd, data,
            result => judgeTestDelay(Succeed, result), errmsg => ProcessResult(rpcCmd, waitUUID, cbError, errmsg));

        void Succeed(object? result)
        {
            // Comes before the callback, so that one that throws cannot leave the wait box open.
            ProcessResult(rpcCmd, waitUUID);
            cbSuccuss?.Invoke(result);
        }
    }

    public void BeginRpcHttpWithoutUI(string ip, int port, string language, string uid, string token, bool needBack,
        string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        // Here needBack only travels in the envelope: the callbacks wait for the HTTP answer
        // either way, while a TCP call without a reply succeeds once it is sent.
        var envelope = new RpcRequest(language, uid, token, needBack, rpcCmd, data).serialize();
        envelope["_post_version"] = "2.0";
        var host = Uri.CheckHostName(ip) == UriHostNameType.IPv6 && !ip.StartsWith('[') ? $"[{ip}]" : ip;
        QvHttpClient.GetInstance().wwwPostJson($"http://{host}:{port}", MessageJson.Write(envelope),
            (text, _) => HandleHttpReply(rpcCmd, text, cbSuccuss, cbError), errmsg => cbError?.Invoke(errmsg));
    }

    /// <summary>
    /// The errmsg field must be present even on success: {"errmsg":"","data":5} succeeds with 5,
    /// while {"data":5} fails with code 2. Text that is no JSON fails with code 1. A success
    /// without data hands over null.
    /// </summary>
    private static void HandleHttpReply(string rpcCmd, string text, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        if (!MessageJson.TryRead(text, out var value))
        {
            Log.Error($"error！ JSON解析失败: {rpcCmd} {MessageSummary.Of(text)}");
            cbError?.Invoke("Decode Error! code:1");
        }
        else if (value is not MessageMap reply || !reply.TryGetValue("errmsg", out var error))
        {
            cbError?.Invoke("Decode Error! code:2");
        }
        else if (ValueText.Of(error) is { Length: > 0 } errmsg)
        {
            cbError?.Invoke(errmsg);
        }
        else
        {
            cbSuccuss?.Invoke(reply.GetValueOrDefault("data"));
        }
    }

    // Over TCP the order is the reverse: first the special error, then the caller's callback.
    private ZrCallBackString WithSpecialErrors(ZrCallBackString? cbError) => errmsg =>
    {
        // The wrapper exists even when the caller gave no callback, so the error is still logged
        // and checked for special cases.
        Log.Error(errmsg);
        cbError?.Invoke(errmsg);
        ProcessSpecialError(errmsg);
    };
}
