namespace Arvenhold.Client.Net;

/// <summary>Chooses the connector line that answers fastest, by pinging all lines side by side over HTTP.</summary>
public sealed partial class RpcHttpPing : Component
{
    private const int MaxWaitSeconds = 16;

    /// <summary>By line: "true" once all its pings have been sent, "false" before.</summary>
    public static readonly OrderedDictionary<string, string> dicPingStates = [];

    /// <summary>By line: the milliseconds of the replies that count.</summary>
    public static readonly OrderedDictionary<string, List<long>> dicListPingHttps = [];

    private static int TotalPingTimes, TimeOut, frontDeleteCount, tailDeleteCount;
    private static float IntervalTimes;
    private static OrderedDictionary<string, RpcCommon.ConnectorAddress> _dicCon = [];
    private static RpcCommon.callBackSetNetProgress? _setNetProgress;
    private static RpcCommon.CallBackConnect? _cbSuccess;
    private static ZrCallBackString? _cbError;
    private static RpcHttpPing? _inst;

    static RpcHttpPing()
    {
        Forget();
        World.Ended += Forget;
    }

    /// <summary>Its object ends with the scene; the settings and tables stay.</summary>
    public static RpcHttpPing inst => _inst = _inst.OrNull() ?? new SceneObject(nameof(RpcHttpPing)).Add<RpcHttpPing>();

    public int _TotalPingTimes { set => TotalPingTimes = value; }

    /// <summary>Seconds between a line's pings. A sample that long is dropped as well.</summary>
    public float _IntervalTimes { set => IntervalTimes = value; }

    /// <summary>Milliseconds within which a reply must come to count.</summary>
    public int _TimeOut { set => TimeOut = value; }

    /// <summary>How many of a line's largest samples are dropped.</summary>
    public int _frontDeleteCount { set => frontDeleteCount = value; }

    /// <summary>How many of a line's smallest samples are dropped.</summary>
    public int _tailDeleteCount { set => tailDeleteCount = value; }

    /// <summary>Ends in exactly one callback within 16 seconds; a single line is chosen at once, without a ping.</summary>
    public void PingHttpWay(OrderedDictionary<string, RpcCommon.ConnectorAddress> dicCon,
        RpcCommon.callBackSetNetProgress? setNetProgress, RpcCommon.CallBackConnect? cbSuccess, ZrCallBackString? cbError)
    {
        StopTasks();
        dicPingStates.Clear();
        dicListPingHttps.Clear();
        _dicCon = dicCon;
        _setNetProgress = setNetProgress;
        _cbSuccess = cbSuccess;
        _cbError = cbError;
        Report(0.51f, "START_CHECKING_ALL_LINE");
        if (dicCon.Count == 1)
        {
            var only = dicCon.GetAt(0).Value;
            Log.Info("只有一条线路， 不PING直接返回:" + only.host);
            cbSuccess?.Invoke(only.host, only.tcpPort, only.webPort, only.sslPort);
            return;
        }

        foreach (var (key, line) in dicCon)
        {
            Log.Info("httpPing Con:" + line.host);
            dicPingStates[key] = "false";
            StartTask(PingHttpLine(line.host, line.webPort, key));
        }
        StartTask(watch());
    }

    /// <param name="device">The line's key.</param>
    public IEnumerator PingHttpLine(string httpHost, int httpPort, string device)
    {
        Report(0.52f, "START_CHECKING_EACH_LINE");
        dicListPingHttps[device] = [];
        for (var sent = 0; sent < TotalPingTimes; sent++)
        {
            httPing(ZrUtils.GetTimeStamp(false), httpHost, httpPort, device);
            yield return Wait.RealSeconds(IntervalTimes);
        }
        dicPingStates[device] = "true";
        Report(0.55f, "THIS_LINE_CHECKED");
    }

    public static void httPing(long begainTimeStamp, string httpHost, int httpPort, string device)
    {
        // Taken now, so that a late reply cannot end up in a later choice.
        var samples = dicListPingHttps.GetValueOrDefault(device);
        Report(0.53f, "CHECKING_LINE");
        RpcClient.inst.RpcHttpWithOutInit(httpHost, httpPort, RpcCommon.RPC_PING_HTTP, null, needBack: true, needWait: true,
            _ =>
            {
                var took = ZrUtils.GetTimeStamp(false) - begainTimeStamp;
                if (took < TimeOut)
                    samples?.Add(took);
                Log.Info($"httpPing({device}) ({httpHost}) {(took < TimeOut ? "成功" : "成功,但是超时")}");
            },
            errmsg =>
            {
                Report(0.53f, "A_LINE_WITH_SOME_PROBLEM");
                Log.Error($"httpPing({device}) ({httpHost}) ({httpPort})失败err:{MessageJson.Write(errmsg)}");
            });
    }

    /// <summary>Waits for the lines, a second longer for their last replies, and chooses.</summary>
    public IEnumerator watch()
    {
        for (var waits = 1; ; waits++)
        {
            var areAllSent = !dicPingStates.ContainsValue("false");
            yield return Wait.RealSeconds(1);
            if (waits == MaxWaitSeconds)
                Log.Error("watchPingHttpIsOver 超时");
            else if (areAllSent)
                Log.Info("所有线路ping完毕");
            else
                continue;
            Choose();
            yield break;
        }
    }

    private static void Report(float progress, string key) => _setNetProgress?.Invoke(progress, RpcCommon.BuiltinText(key));

    private static void Forget()
    {
        TotalPingTimes = 6;
        IntervalTimes = 1;
        TimeOut = 1000;
        frontDeleteCount = 1;
        tailDeleteCount = 1;
        _dicCon = [];
        _setNetProgress = null;
        _cbSuccess = null;
        _cbError = null;
        _inst = null;
        dicPingStates.Clear();
        dicListPingHttps.Clear();
    }
}
