using BattleLogic;

namespace Arvenhold.Client.Net;

// From a chosen line to a connection that comes back by itself.
public sealed partial class RpcClient
{
    /// <summary>How long a change of line waits for replies.</summary>
    private const float LongestFarewell = 2;

    private int _getConnectorRetryCount;
    private string? _uuidForWaitConn;

    /// <summary>Goes back to the line before; none once the new one has answered.</summary>
    private Action? _wayBack;

    /// <summary>The line in use.</summary>
    public ConnData? GateData { get; private set; }

    /// <summary>
    /// Moves to another line, or back to this one when that does not answer. The session and the language stay.
    /// </summary>
    /// <param name="callback">Runs when there is a connection again; <see cref="GateData"/> tells to which line.</param>
    public void reInit(string ConHost, int ConTcpPort, int ConHttp, int ConHttps, ZrCallBackVoid? callback)
    {
        GameSession.inst.BeginMove();
        ShowConnectionWait("CONNECTING");
        StartTask(MoveTo(new ConnData(ConHost, ConTcpPort, ConHttp, ConHttps), callback));
    }

    /// <summary>Hangs up and forgets the session. Calls in flight, listeners and the wait-box hooks stay.</summary>
    public void Reset()
    {
        HangUp();
        ClearUid();
        _language = "";
    }

    private IEnumerator MoveTo(ConnData line, ZrCallBackVoid? callback)
    {
        // A reply that is on its way would be lost with the connection, and its call end in a time-out.
        for (double end = Clock.RealTime + LongestFarewell; isConnected && _dicRequest.Count > 0 && Clock.RealTime < end;)
            yield return null;
        HideConnectionWait();

        var before = GateData;
        HangUp();
        if (_language == "")
            _language = _order.Language;
        var order = _order with { Progress = null, OnSuccess = () => GameSession.inst.EndMove(first: callback) };
        if (before != null)
            _wayBack = () => TryConnectToConnector(before, order);
        TryConnectToConnector(line, order);
    }

    private void HangUp()
    {
        IsInitSuccuss = false;
        GateData = null;
        _wayBack = null;
        _getConnectorRetryCount = 0;
        _tcpM?.DestroyThis();
        _tcpM = null;
        ReleaseHolds();
    }

    private void TryConnectToConnector(ConnData line, StartOrder order)
    {
        order.Report(0.63f, "CONSTRUCT_CONINFO");
        _getConnectorRetryCount++;
        GateData = line;
        order.Report(0.7f, "START_CONNECT_TO_CONNECTOR");

        if (line.connTcpPort == 0)
            FinishInit(order);
        else if (_tcpM is null)
            CreateTcpClient(line, order);
        else
            RetryConnection(line, order);
    }

    private void CreateTcpClient(ConnData line, StartOrder order)
    {
        ShowConnectionWait("CONNECTING");
        _tcpM = QvTcpClientManager.CreateTcpClient(SceneObject, "RPC_CLIENT", line.connHost, line.connTcpPort,
            () => Connected(order), Disconnected, Reconnected,
            reply => Receive(HandleReply, reply), push => Receive(HandlePush, push),
            HandleServerRequest);
    }

    private void Receive(Action<TcpReadData> handle, TcpReadData message)
    {
        // The debug delay is game time, which a call that waits for its reply must not hold up.
        if (_testDelay > 0)
            ReleaseHoldOf(message);
        judgeTestDelay(handle, message);
    }

    private void ReleaseHoldOf(TcpReadData message)
    {
        if (MessageJson.TryRead(message.data, out var value) && value is MessageMap reply)
            _dicRequest.GetValueOrDefault(ValueText.Of(reply.GetValueOrDefault("sendId")))?.Hold?.Dispose();
    }

    private void RetryConnection(ConnData line, StartOrder order)
    {
        Log.Error("_tcpM != null");
        if (_getConnectorRetryCount < order.MaxRetries)
        {
            After(LineSearch.RetrySeconds, () =>
            {
                order.Report(0.64f, "TRY_RECONNECT_TO_CONNECTOR");
                TryConnectToConnector(line, order);
            });
            return;
        }
        _search?.End();
        order.OnError?.Invoke(RpcCommon.BuiltinText("CONNECT_FAIL_OUT_OF_RETRY_TIMES"));
        order.Report(0.8f, "MORE_THAN_MAX_NUM_OF_CONNECT");
    }

    private void Connected(StartOrder order)
    {
        HideConnectionWait();
        _sweep ??= StartTask(BeginManageRequest());
        FinishInit(order);
    }

    private void FinishInit(StartOrder order)
    {
        _search?.End();
        IsInitSuccuss = true;
        _wayBack = null;
        order.Report(0.9f, "CONNECT_TO_CONNECTOR_OK");
        order.OnSuccess?.Invoke();
    }

    private void Disconnected()
    {
        ReleaseHolds();
        if (_search is { IsUnderWay: true, HasChosen: true })
        {
            GiveUpLine(_search);
        }
        else if (_wayBack is { } goBack)
        {
            HangUp();
            goBack();
        }
        else if (QvTcpClientManager.canReconnct && !BattleNet.IsFoughtAlone)
        {
            ShowConnectionWait("DISCONNECT_TO_SERVER_AND_CONNECT_AGAIN");
        }
        Listeners.Each(OnDisconnected, 0, static (listener, _) => listener());
    }

    private void GiveUpLine(LineSearch search)
    {
        _tcpM?.DestroyThis();
        _tcpM = null;
        HideConnectionWait();
        search.TryAgain("the connector cannot be reached");
    }

    private void Reconnected()
    {
        GameSession.inst.WhenSettled(HideConnectionWait);
        RestartTimeouts();
        if (OnReconnected != null)
            Log.Info("重连成功");
        Listeners.Each(OnReconnected, 0, static (listener, _) => listener());
    }

    private void ShowConnectionWait(string key)
    {
        HideConnectionWait();
        _uuidForWaitConn = _onShowInfo?.Invoke(RpcCommon.BuiltinText(key));
    }

    private void HideConnectionWait()
    {
        _onHideInfo?.Invoke(_uuidForWaitConn);
        _uuidForWaitConn = null;
    }
}
