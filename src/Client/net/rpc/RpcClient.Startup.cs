using System.Text;

namespace Arvenhold.Client.Net;

// From nothing to a chosen line: version server, start-up script, line choice.
public sealed partial class RpcClient
{
    private sealed record Start(IReadOnlyList<string> VersionAddresses, string Version, RpcCommon.callBackLua? OnScript,
        ZrCallBackVoid? OnSuccess, ZrCallBackString? OnError);

    private const float RetrySeconds = 2;
    private const int VersionRequestsBeforeGuessing = 5;

    private OrderedDictionary<string, RpcCommon.ConnectorAddress> _dicCon = [];
    private RpcCommon.callBackSetNetProgress? _setNetProgress;
    private Start? _start;
    private bool _isIniting;
    private int _connVersionRetryCount;
    private int _maxRetryCount = int.MaxValue;

    // Those of the last Init, for reInit.
    private string test_language = "";
    private int test_maxRetryCount;
    private ZrCallBackString? test_cbError;

    /// <summary>
    /// Finds a connector and connects to it, trying every step again after a failure. Under maintenance it shows the notice
    /// as its progress and stops there for good, without a callback.
    /// </summary>
    /// <param name="versionAddresses">At least one host:port, asked in turn.</param>
    public void Init(IReadOnlyList<string> versionAddresses, string version, string language, int maxRetryCount,
        RpcCommon.callBackSetNetProgress? SetNetProgress, RpcCommon.callBackLua? luaSuccess,
        ZrCallBackVoid? cbSuccess, ZrCallBackString? cbError)
    {
        ArgumentOutOfRangeException.ThrowIfZero(versionAddresses.Count);
        (test_language, test_maxRetryCount, test_cbError) = (language, maxRetryCount, cbError);
        if (_isIniting)
        {
            cbError?.Invoke(RpcCommon.BuiltinText("INITING_NOT_INIT_AGAIN"));
            return;
        }

        _isIniting = true;
        Reset();
        (_setNetProgress, _language, _maxRetryCount) = (SetNetProgress, language, maxRetryCount);
        Report(0.1f, "INIT_AND_RESET_NET");
        TryGetConnectorInfoFromVersion(new Start(versionAddresses, version, luaSuccess, cbSuccess, cbError));
    }

    private void Report(float progress, string key) => _setNetProgress?.Invoke(progress, RpcCommon.BuiltinText(key));

    private void TryGetConnectorInfoFromVersion(Start start)
    {
        Report(0.2f, "GET_VERSION_INFO");
        var address = start.VersionAddresses[_connVersionRetryCount++ % start.VersionAddresses.Count];
        Log.Info("从版本version服务器上获取Connector服务器信息，version地址：" + address);

        var colon = address.LastIndexOf(':');
        if (colon < 0 || !int.TryParse(address.AsSpan(colon + 1), out var port))
        {
            RetryVersion(start, $"\"{address}\" is not host:port");
            return;
        }
        Log.Info("开始请求version，地址：" + address);
        Report(0.3f, "WAIT_FOR_CONINFO_RESPONSE");
        BeginRpcHttp(address[..colon], port, _language, "", "", needBack: true, RpcCommon.RPC_GET_DIC_CONNECTORS,
            new MessageMap { ["version"] = start.Version }, needWait: true,
            data => ReadVersionReply(start, data), errmsg => RetryVersion(start, errmsg));
    }

    private void RetryVersion(Start start, string errmsg)
    {
        if (_connVersionRetryCount < _maxRetryCount)
        {
            Log.Error("从Version获取Connector服务器信息失败，开始重试！错误信息：" + errmsg);
            Report(0.3f, "TRYING_TO_RECONNECT_SERVER");
            After(RetrySeconds, TryGetConnectorInfoFromVersion, start);
            return;
        }
        _isIniting = false;
        Log.Error("连接失败，重试超过最大次数！");
        start.OnError?.Invoke(RpcCommon.BuiltinText("CONNECT_FAIL_OUT_OF_RETRY_TIMES"));
    }

    private void ReadVersionReply(Start start, object? data)
    {
        if (data is not MessageMap map)
        {
            RetryVersion(start, "the reply's data is no object");
            return;
        }
        var reply = new VersionReply(map);
        Log.Info($"RPC_BERSION_BackData:[status {reply.Status}]");
        if (reply.Status == "fixing")
        {
            Log.Info(reply.Notice);
            Log.Info("当前服务器正在维护");
            _setNetProgress?.Invoke(1, reply.Notice);
            return;
        }

        if (reply.Status != "ok")
            Log.Error("从version获取dicConnectorInfo失败");
        Report(0.4f, "WAIT_CONINFO_SUCCESSFUL");
        reply.ApplyPingSettings(RpcHttpPing.inst);
        _dicCon = reply.ReadLines();
        HandOverScript(start, Encoding.UTF8.GetString(reply.ReadVerifiedScript()));
    }

    private void HandOverScript(Start start, string script)
    {
        var hasContinued = false;
        if (start.OnScript == null)
            Continue();
        else
            start.OnScript(script, Continue);

        void Continue()
        {
            if (hasContinued)
                return;
            hasContinued = true;
            Report(0.45f, "FIX_SUCCESS_START_SCREENING");
            RpcHttpPing.inst.PingHttpWay(_dicCon, _setNetProgress, LineChosen, errmsg => RetryLineChoice(start, errmsg));
        }

        void LineChosen(string host, int tcpPort, int webPort, int sslPort)
        {
            Report(0.6f, "SCREENING_SUCCESSFUL");
            ConnectToChosen(start, new RpcCommon.ConnectorAddress(host, tcpPort, webPort, sslPort));
        }
    }

    private void RetryLineChoice(Start start, string errmsg)
    {
        Log.Error("Connector选择失败，开始重试！错误信息：" + errmsg);
        if (_connVersionRetryCount < VersionRequestsBeforeGuessing || _dicCon.Count == 0)
        {
            After(RetrySeconds, TryGetConnectorInfoFromVersion, start);
            return;
        }
        Log.Error("最优Connector选择失败，重试超过最大次数！");
        ConnectToChosen(start, _dicCon.GetAt(Chance.Range(0, _dicCon.Count)).Value);
    }

    private void ConnectToChosen(Start start, RpcCommon.ConnectorAddress line)
    {
        Log.Info($"the best connector info is :host - {line.host} ,port - {line.tcpPort}");
        _start = start;
        TryConnectToConnector(new ConnData(line.host, line.tcpPort, line.webPort, line.sslPort), start.OnSuccess, start.OnError);
    }

    /// <summary>A line that has never answered may be a wrong one, so the version server is asked again.</summary>
    private void GiveUpLine(Start start)
    {
        _tcpM?.DestroyThis();
        _tcpM = null;
        HideConnectionWait();
        RetryVersion(start, "the connector cannot be reached");
    }
}
