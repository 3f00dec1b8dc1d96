/*
 * Collects up to 30 pings of at least 1 and sends a summary of them to the server. Init has to
 * come before the sending, since it notes the kind of network; once a summary has gone out,
 * UpdatePing takes no more samples.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Sums up a battle's first pings, for those who watch over the lines.</summary>
public sealed class BattlePingStatistics
{
    private const int MostSamples = 30, LongestPing = 9999;

    private readonly List<int> _samples = [];
    private string _net = "";
    private bool _inSend;

    public static string GetNetInfo() => Application.Network switch
    {
        NetworkKind.Mobile => "移动网络",
        NetworkKind.Local => "WIFI",
        _ => "PC网络",
    };

    public void Init() => _net = GetNetInfo();

    public void UpdatePing(int ping)
    {
        if (!_inSend && ping >= 1 && _samples.Count < MostSamples)
            _samples.Add(Math.Min(ping, LongestPing));
    }

    public void SendDataToServer(BattleMode mode, string battleId)
    {
        // Without samples Min and Max would throw and the average would divide by zero.
        if (_samples.Count == 0)
            return;
        _inSend = true;
        int average = _samples.Sum() / _samples.Count;
        // The variance is the mean of the squares less the square of the mean, in whole numbers:
        // 10, 20 and 30 give 1400 / 3 = 466, less 20 * 20, so 66. The squares are summed as long
        // because 30 times 9999 * 9999 exceeds an int.
        RpcClient.inst.RpcWithoutBack("main.logic_battle_ping_Statistics.on_battlePingStatistics", new MessageMap
        {
            ["min"] = ValueText.Of(_samples.Min()),
            ["max"] = ValueText.Of(_samples.Max()),
            ["avg"] = ValueText.Of(average),
            ["variance"] = ValueText.Of(_samples.Sum(ping => (long)ping * ping) / _samples.Count - average * average),
            ["count"] = ValueText.Of(_samples.Count),
            ["net"] = _net,
            ["product"] = ValueText.Of(AppBuildInfo.productId),
            ["battleMode"] = mode.ToString(),
            ["battleId"] = battleId,
            ["device"] = ZrUtils.DeviceInfo.deviceModel,
        });
    }
}
