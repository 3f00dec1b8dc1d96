namespace Arvenhold.Client.Shell;

/// <summary>One announcement of the server. Times are whole seconds of the server's clock.</summary>
public sealed class RollNoticeData
{
    public const int Stopped = 0;
    public const int Running = 1;

    public string NoticeContent = "";
    public long nextPlayTime;
    public long StopTime;

    /// <summary>From the end of one roll until the notice is due again.</summary>
    public int Interval;

    public string UUid = "";
    public int State = Running;

    /// <summary>How often it was found due when another notice had rolled.</summary>
    public int WaitCount;

    public static RollNoticeData Parse(MessageMap? notice) => new()
    {
        NoticeContent = notice.TryGetValue<string>("content", ""),
        StopTime = notice.TryGetValue<long>("stopTime", 0L),
        Interval = notice.TryGetValue<int>("interval", 0),
        UUid = notice.TryGetValue<string>("uuid", ZrUtils.UUID()),
        State = notice.TryGetValue<int>("state", Running),
        nextPlayTime = RpcClient.inst.MainServerTime,
    };
}
