/*
 * Describes a game server and keeps the fetched ones in one static list, which InitGameSvrInfo
 * refills and the end of the world empties. LogonBase.EnterGame takes one of these models and
 * sends its serverId.
 */
namespace Arvenhold.Client.Account;

public delegate void OnGetGameSvrSuccess(List<ServerInfoModel> servers);

/// <summary>One game server.</summary>
public sealed class ServerInfoModel(
    string serverId, string serverName, string serverOrder, string serverLabel, string serverStatus)
{
    /// <summary>What the last <see cref="InitGameSvrInfo"/> brought.</summary>
    public static readonly List<ServerInfoModel> _allSvrs = [];

    public string serverId = serverId;
    public string serverName = serverName;
    public string serverOrder = serverOrder;
    public string serverLabel = serverLabel;
    public string serverStatus = serverStatus;

    static ServerInfoModel() => World.Ended += _allSvrs.Clear;

    /// <summary>The server that is entered when nobody chose one.</summary>
    public static ServerInfoModel Default => new("1000", "", "", "", "");

    /// <summary>For scripts only.</summary>
    public static void InitGameSvrInfo(OnGetGameSvrSuccess? fSuccess, ZrCallBackString? fFailed)
    {
        _allSvrs.Clear();
        RpcClient.inst.Rpc("main.logic_virtual_servers.on_get_list", null, reply =>
        {
            // Cleared again because two overlapping requests would otherwise both append their
            // servers.
            _allSvrs.Clear();
            _allSvrs.AddRange((reply as List<object?> ?? []).OfType<MessageMap>().Select(Read));
            // The caller gets the shared list itself, so the next fetch changes what it holds. A
            // reply that is no list arrives as an empty one.
            fSuccess?.Invoke(_allSvrs);
        }, fFailed);
    }

    private static ServerInfoModel Read(MessageMap entry) =>
        new(entry.TextOf("vsid"), entry.TextOf("vsName"), "", entry.TextOf("vsLabel"), entry.TextOf("vsStatus"));
}
