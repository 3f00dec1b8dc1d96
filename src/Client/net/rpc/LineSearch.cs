/*
 * Finds the connector line that the client connects to at start. AskVersionServer posts to a
 * version server, ReadReply takes the lines from the answer, HandOverScript lets the script
 * handler run and then starts the pings, and Choose passes one line to onChosen. Failures come
 * back to AskVersionServer after a pause, through TryAgain or ChooseAny, which share one request
 * counter. The client calls TryAgain too when a chosen line is lost before it has answered, and
 * End when the search is over.
 */
using System.Text;

namespace Arvenhold.Client.Net;

/// <summary>What an <see cref="RpcClient.Init"/> was given.</summary>
internal sealed record StartOrder(
    IReadOnlyList<string> VersionAddresses, string Version, string Language, int MaxRetries,
    RpcCommon.callBackSetNetProgress? Progress, RpcCommon.callBackLua? OnScript, ZrCallBackVoid? OnSuccess,
    ZrCallBackString? OnError)
{
    /// <summary>
    /// Without a Progress callback the text is not even looked up; a move to another line uses that
    /// to stay silent.
    /// </summary>
    public void Report(float progress, string key) => Progress?.Invoke(progress, RpcCommon.BuiltinText(key));
}

/// <summary>
/// From nothing to a chosen line: version server, start-up script, choice by ping. Every step is tried again after a failure.
/// Under maintenance the notice is shown as its progress, and it stops there for good.
/// </summary>
/// <param name="onChosen">Connects to the line.</param>
internal sealed class LineSearch(RpcClient client, StartOrder order, Action<ConnData> onChosen)
{
    /// <summary>
    /// Also paces the client's repeated attempts to connect over TCP.
    /// </summary>
    public const float RetrySeconds = 2;
    private const int VersionRequestsBeforeGuessing = 5;

    /// <summary>
    /// Counts over the whole search and is not reset. It also picks the address: with three
    /// addresses the fourth request goes to the first again.
    /// </summary>
    private int _versionRequests;

    /// <summary>It has neither found a line that answers nor given up.</summary>
    public bool IsUnderWay { get; private set; } = true;

    /// <summary>
    /// Stays true once a line was chosen, even while a later request looks for another one.
    /// </summary>
    public bool HasChosen { get; private set; }

    public OrderedDictionary<string, RpcCommon.ConnectorAddress> Lines { get; private set; } = [];

    public void End() => IsUnderWay = false;

    public void AskVersionServer()
    {
        order.Report(0.2f, "GET_VERSION_INFO");
        var address = order.VersionAddresses[_versionRequests++ % order.VersionAddresses.Count];
        Log.Info("从版本version服务器上获取Connector服务器信息，version地址：" + address);

        // Splits at the last colon, so "::1:8080" gives host "::1" and port 8080. An address that
        // does not fit has already been counted, so the retry moves on to the next one.
        var colon = address.LastIndexOf(':');
        if (colon < 0 || !int.TryParse(address.AsSpan(colon + 1), out var port))
        {
            TryAgain($"\"{address}\" is not host:port");
            return;
        }
        Log.Info("开始请求version，地址：" + address);
        order.Report(0.3f, "WAIT_FOR_CONINFO_RESPONSE");
        client.BeginRpcHttp(address[..colon], port, order.Language, "", "", needBack: true, RpcCommon.RPC_GET_DIC_CONNECTORS,
            new MessageMap { ["version"] = order.Version }, needWait: true, ReadReply, TryAgain);
    }

    /// <summary>For a line that has never answered too: it may be a wrong one.</summary>
    public void TryAgain(string errmsg)
    {
        // MaxRetries limits the requests in total, the first included: with 3, the failure of the
        // third request gives up.
        if (_versionRequests < order.MaxRetries)
        {
            Log.Error("从Version获取Connector服务器信息失败，开始重试！错误信息：" + errmsg);
            order.Report(0.3f, "TRYING_TO_RECONNECT_SERVER");
            client.After(RetrySeconds, AskVersionServer);
            return;
        }
        End();
        Log.Error("连接失败，重试超过最大次数！");
        order.OnError?.Invoke(RpcCommon.BuiltinText("CONNECT_FAIL_OUT_OF_RETRY_TIMES"));
    }

    private void ReadReply(object? data)
    {
        if (data is not MessageMap map)
        {
            TryAgain("the reply's data is no object");
            return;
        }
        var reply = new VersionReply(map);
        Log.Info($"RPC_BERSION_BackData:[status {reply.Status}]");
        if (reply.Status == "fixing")
        {
            Log.Info(reply.Notice);
            Log.Info("当前服务器正在维护");
            order.Progress?.Invoke(1, reply.Notice);
            // No request is scheduled and End is not called, so IsUnderWay stays true during
            // maintenance.
            return;
        }

        if (reply.Status != "ok")
            Log.Error("从version获取dicConnectorInfo失败");
        order.Report(0.4f, "WAIT_CONINFO_SUCCESSFUL");
        try
        {
            // When the lines cannot be read, Lines keeps its former value, but the ping settings
            // have been applied by then.
            reply.ApplyPingSettings(RpcHttpPing.inst);
            Lines = reply.ReadLines();
        }
        catch (FormatException unfit)
        {
            TryAgain(unfit.Message);
            return;
        }
        HandOverScript(Encoding.UTF8.GetString(reply.ReadScript()), reply.ScriptSignature);
    }

    private void HandOverScript(string script, string signature)
    {
        // A script handler may call Continue more than once; a second call would start a second
        // round of pings and could choose twice.
        var hasContinued = false;
        if (order.OnScript == null)
            Continue();
        else
            order.OnScript(script, signature, Continue);

        void Continue()
        {
            if (hasContinued)
                return;
            hasContinued = true;
            order.Report(0.45f, "FIX_SUCCESS_START_SCREENING");
            RpcHttpPing.inst.PingHttpWay(Lines, order.Progress, ChooseFastest, ChooseAny);
        }

        void ChooseFastest(string host, int tcpPort, int webPort, int sslPort)
        {
            order.Report(0.6f, "SCREENING_SUCCESSFUL");
            Choose(new RpcCommon.ConnectorAddress(host, tcpPort, webPort, sslPort));
        }
    }

    private void ChooseAny(string errmsg)
    {
        Log.Error("Connector选择失败，开始重试！错误信息：" + errmsg);
        // Pings that fail lead to a new request until the fifth, after which a random line is
        // taken. An empty list always asks again; MaxRetries is not consulted here.
        if (_versionRequests < VersionRequestsBeforeGuessing || Lines.Count == 0)
        {
            client.After(RetrySeconds, AskVersionServer);
            return;
        }
        Log.Error("最优Connector选择失败，重试超过最大次数！");
        Choose(Lines.GetAt(Chance.Range(0, Lines.Count)).Value);
    }

    private void Choose(RpcCommon.ConnectorAddress line)
    {
        Log.Info($"the best connector info is :host - {line.host} ,port - {line.tcpPort}");
        // Set before onChosen, because Disconnected reads it to tell whether a lost connection
        // should resume the search.
        HasChosen = true;
        onChosen(new ConnData(line.host, line.tcpPort, line.webPort, line.sslPort));
    }
}
