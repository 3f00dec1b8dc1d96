namespace Arvenhold.Client.Net;

/// <param name="time">Milliseconds there and back; -1 when the echo timed out.</param>
/// <param name="pingTime">The server's time when it was sent, in seconds.</param>
/// <param name="isTimeOut">No answer came in time.</param>
public sealed record PingData(int time, long pingTime, bool isTimeOut);

/// <summary>Keeps measuring every connector line, and tells one listener of each new sample.</summary>
public sealed class CountPing : Component
{
    private const float PollSeconds = 0.1f;

    /// <summary>Gets the latest sample of every line that has one.</summary>
    public ZrCallBackT<Dictionary<string, PingData>>? callback_getNowPingData;

    private readonly Dictionary<string, Queue<PingData>> m_areaData = [];
    private readonly Dictionary<string, PingData> m_nowPingData = [];
    private float m_timeOut;
    private float m_IntervalTime;
    private int m_maxQueueCount;

    public static CountPing inst => Resident.Of<CountPing>();

    /// <summary>The lines being counted; none before <see cref="init"/>.</summary>
    public OrderedDictionary<string, RpcCommon.ConnectorAddress> getDicCon { get; private set; } = [];

    /// <summary>Starts anew with these lines. The times are in seconds.</summary>
    public void init(
        OrderedDictionary<string, RpcCommon.ConnectorAddress> dicCon, int maxQueueCount, int intervalTime, int timeOut)
    {
        StopTasks();
        getDicCon = dicCon;
        m_maxQueueCount = maxQueueCount;
        m_IntervalTime = intervalTime;
        m_timeOut = timeOut;
        m_areaData.Clear();
        m_nowPingData.Clear();
        foreach (var (area, line) in dicCon)
        {
            m_areaData[area] = [];
            StartTask(Resolve(area, line.host));
        }
    }

    /// <summary>Milliseconds. A sample that timed out counts as -1; a line without samples has no number.</summary>
    public float getAvgPingTime(string area)
    {
        if (m_areaData.TryGetValue(area, out var samples))
            return (float)samples.Sum(sample => sample.time) / samples.Count;
        Log.Error($"不存在地区 ({area})的数据");
        return -1;
    }

    private IEnumerator Resolve(string area, string host)
    {
        var address = Echo.Resolve(host);
        while (!address.IsCompleted)
            yield return null;

        if (address.Result is { } ip)
            StartTask(StartPing(area, ip));
        else
            Log.Warning("dns解析失败，host：" + host);
    }

    private IEnumerator StartPing(string area, string ip)
    {
        while (true)
        {
            StartTask(countPing(area, ip));
            yield return Wait.Seconds(m_IntervalTime);
        }
    }

    private IEnumerator countPing(string area, string ip)
    {
        var echo = new Echo(ip, m_timeOut);
        long sent = RpcClient.inst.ServerTime;
        float remaining = m_timeOut;
        do
        {
            yield return Wait.Seconds(PollSeconds);
            remaining -= PollSeconds;
        }
        while (echo.Milliseconds == null && remaining >= 0);

        int? time = echo.Milliseconds;
        var samples = m_areaData[area];
        samples.Enqueue(m_nowPingData[area] = new PingData(time ?? -1, sent, isTimeOut: time == null));
        if (samples.Count > m_maxQueueCount)
            samples.Dequeue();
        callback_getNowPingData?.Invoke(m_nowPingData);
    }
}
