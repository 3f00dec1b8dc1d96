namespace Arvenhold.Client.Net;

public sealed partial class RpcClient
{
    /// <summary>All that the version server offered.</summary>
    public OrderedDictionary<string, RpcCommon.ConnectorAddress> Lines => _search?.Lines ?? [];

    public void startCountPingTime(OrderedDictionary<string, RpcCommon.ConnectorAddress> dicCon)
    {
        Log.Info("开始 startCountPingTime");
        CountPing.inst.init(dicCon, maxQueueCount: 10, intervalTime: 5, timeOut: 2);
    }

    /// <summary>A task that looks into a slow connection. For scripts only.</summary>
    public IEnumerator printAvgTime()
    {
        while (true)
        {
            yield return Wait.Seconds(4);
            Log.Info("cn: " + CountPing.inst.getAvgPingTime("cn"));
            Log.Info("am: " + CountPing.inst.getAvgPingTime("am"));
        }
    }
}
