namespace Arvenhold.Client.Net;

// The way in: a search for a line, and the connection to it.
public sealed partial class RpcClient
{
    private LineSearch? _search;

    /// <summary>The latest one, even if it was refused; a change of line goes by it.</summary>
    private StartOrder _order = new([], "", "", 0, null, null, null, null);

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
        _order = new StartOrder(
            versionAddresses, version, language, maxRetryCount, SetNetProgress, luaSuccess, cbSuccess, cbError);
        if (_search is { IsUnderWay: true })
        {
            cbError?.Invoke(RpcCommon.BuiltinText("INITING_NOT_INIT_AGAIN"));
            return;
        }

        Reset();
        _language = language;
        var order = _order;
        _search = new LineSearch(this, order, line => TryConnectToConnector(line, order));
        order.Report(0.1f, "INIT_AND_RESET_NET");
        _search.AskVersionServer();
    }
}
