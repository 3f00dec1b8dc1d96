/*
 * Picks the connector line once the pinging is over. Choose trims each line's extreme samples,
 * drops those that took too long and takes the line with the least average of what is left. It
 * then stops the remaining tasks and reports through one of the two callbacks that PingHttpWay
 * stored.
 */
namespace Arvenhold.Client.Net;

public sealed partial class RpcHttpPing
{
    private static string SamplesText => MessageJson.Write(dicListPingHttps);

    /// <summary>Drops each line's largest and smallest samples, where some would be left.</summary>
    public static void SortToDeleteMaxAndMin(int MaxNumber, int MiniNumber)
    {
        // Added as long so that two huge counts cannot wrap. With 6 pings, 1 and 1 pass, while 3
        // and 3 are refused.
        if (MaxNumber < 0 || MiniNumber < 0 || (long)MaxNumber + MiniNumber >= TotalPingTimes)
        {
            Log.Error("获取最优线路，筛选ping值时，去除极值出错。去除个数超过总个数半数。无效 MaxNumber 参数传入");
            return;
        }
        foreach (var samples in dicListPingHttps.Values.Where(samples => samples.Count > MaxNumber + MiniNumber))
        {
            // Ascending, so the largest are at the end: with 1 and 1, the samples 300, 40, 60, 55
            // leave 55 and 60.
            samples.Sort();
            samples.RemoveRange(samples.Count - MaxNumber, MaxNumber);
            samples.RemoveRange(0, MiniNumber);
        }
        Log.Info($"去除({MaxNumber})个极大值 和 ({MiniNumber})个极小值的条线路ping值为:{SamplesText}");
    }

    public static void deleteOverTimePing()
    {
        foreach (var samples in dicListPingHttps.Values)
            samples.RemoveAll(took => took >= IntervalTimes * 1000);
        Log.Info("删除过期ping值之后:" + SamplesText);
    }

    private void Choose()
    {
        Report(0.56f, "ALL_LINE_CHECKED");
        Log.Info("获取最佳connector : 筛选线路：" + SamplesText);
        Report(0.57f, "START_LINE_SCREENING");
        SortToDeleteMaxAndMin(frontDeleteCount, tailDeleteCount);
        // Runs after the trimming, so a slow sample can use up a place among the largest. At an
        // interval of 0.5 s, 100, 200, 300, 600 leave 200 and 300; the other way round only 200
        // would remain.
        deleteOverTimePing();
        var key = FindFastest();

        // A ping that fails from now on must not pull the loading bar back.
        StopTasks();
        _setNetProgress = null;
        if (string.IsNullOrEmpty(key))
        {
            _cbError?.Invoke(RpcCommon.BuiltinText("NO_RIGHT_GATE"));
            return;
        }
        var line = _dicCon[key];
        _cbSuccess?.Invoke(line.host, line.tcpPort, line.webPort, line.sslPort);
        Log.Info($"HttpPing获得最优线路 host:{line.host} tcp:{line.tcpPort} web:{line.webPort} ssl{line.sslPort}");
    }

    /// <summary>The key of the line with the least average, the later one of equals; null when no line has a sample.</summary>
    private static string? FindFastest()
    {
        var averages = new OrderedDictionary<string, long>(
            from line in dicListPingHttps
            where line.Value.Count > 0 && _dicCon.ContainsKey(line.Key)
            select KeyValuePair.Create(line.Key, line.Value.Sum() / line.Value.Count));
        if (averages.Count == 0)
        {
            Log.Info("当前无可用线路，重启httpPing");
            return null;
        }

        Log.Info("线路avg ping 值为: " + MessageJson.Write(averages));
        // MinBy keeps the first of equals, hence the reversal: averages of A 40, B 55, C 40 give
        // C.
        var key = averages.Reverse().MinBy(line => line.Value).Key;
        Log.Info("获取最佳connector :选出最小 avg ping 线路key :" + key);
        Report(0.6f, "LINE_SCREEN_COMPLETED");
        if (key == "")
            Log.Error("miniAvgKey 为空");
        return key;
    }
}
