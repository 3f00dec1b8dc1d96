/*
 * Keeps the notices from the first request and from later pushes, and hands them to RollNoticeCtrl
 * one at a time. _rollingId marks the strip as taken: ShowInfo sets it, and RollFinishCallBack
 * clears it, reschedules or drops the rolled notice and picks the next. When none is overdue,
 * WaitForNext sets a single timer for the earliest one. With no notices left the cycle rests until
 * a push starts it again.
 */
namespace Arvenhold.Client.Shell;

/// <summary>Rolls the server's announcements one at a time, from login to logout. The longest waiting goes first.</summary>
public sealed class AnnounceSystem : Component
{
    private const string Push = "BROADCAST_ROLL_NOTICE_EX";

    private readonly OrderedDictionary<string, RollNoticeData> _rollDataDic = [];
    private string? _rollingId;
    private TaskHandle? _nextRoll;

    private static long Now => RpcClient.inst.MainServerTime;

    /// <summary>Starts the system unless it is running.</summary>
    public static AnnounceSystem GetInstance() => Resident.Of<AnnounceSystem>();

    /// <summary>Ends it, with all notices.</summary>
    public static void Clear() => Resident.Existing<AnnounceSystem>()?.SceneObject.DestroyNow();

    protected override void OnAwake()
    {
        RpcClient.For(this).On(Push, ReceiveInfo);
        RpcClient.For(this).Rpc("logon.logic_notice.on_getRollNotice", null, loadRollNotices,
            error => Log.Error($"ROLLNOTICE ERROR: {error}"));
    }

    protected override void OnDestroyed() => RollNoticeCtrl.destroyRollNotice();

    private void loadRollNotices(object? rst)
    {
        // A reply that is no list counts as empty, and entries that are no maps are skipped. A
        // repeated id replaces the earlier notice.
        foreach (var notice in (rst as List<object?> ?? []).OfType<MessageMap>().Select(RollNoticeData.Parse))
            _rollDataDic[notice.UUid] = notice;
        if (_rollDataDic.Values.FirstOrDefault() is not { } first)
            return;
        Log.Info("开始");
        ShowInfo(first);
    }

    private void ReceiveInfo(object? data)
    {
        var notice = RollNoticeData.Parse(data as MessageMap);
        switch (notice.State)
        {
            case RollNoticeData.Running:
                // Stored before ShowInfo, because that returns at once when the strip is busy and
                // RollFinishCallBack finds waiting notices only here.
                _rollDataDic[notice.UUid] = notice;
                ShowInfo(notice);
                break;
            case RollNoticeData.Stopped:
                Stop(notice.UUid);
                break;
            default:
                Log.Error("跑马灯配置错误");
                break;
        }
    }

    /// <summary>
    /// The rolling notice is only marked, because RollFinishCallBack still looks it up by id;
    /// setNextPlayTime removes it then. Removing a waiting one resets the timer, which may have
    /// been set for it.
    /// </summary>
    private void Stop(string id)
    {
        // The one on the strip finishes its way first.
        if (id == _rollingId)
            _rollDataDic[id].State = RollNoticeData.Stopped;
        else if (_rollDataDic.Remove(id) && _rollingId == null)
            WaitForNext();
    }

    /// <summary>Rolls the notice, unless another has the strip: then it waits its turn.</summary>
    private void ShowInfo(RollNoticeData notice)
    {
        if (_rollingId != null)
            return;

        // A push can take the strip while the timer runs, so the timer is dropped here and set
        // anew after the roll.
        StopTask(_nextRoll);
        _rollingId = notice.UUid;
        notice.WaitCount = 0;
        RollNoticeCtrl.Instance.JudgeShow(notice.NoticeContent, RollFinishCallBack);
    }

    private void RollFinishCallBack()
    {
        RollNoticeCtrl.Instance.closeRollNotice();
        var rolled = _rollDataDic[_rollingId!];
        _rollingId = null;
        setNextPlayTime(rolled);

        var others = _rollDataDic.Values.Where(notice => notice != rolled).ToList();
        foreach (var due in others.Where(notice => notice.nextPlayTime < Now))
            due.WaitCount++;
        // Ties go to the notice stored first. If A rolls while B and C are overdue, both reach 1
        // and B goes next; after B, C stands at 2 and goes before A.
        if (others.MaxBy(notice => notice.WaitCount) is { WaitCount: > 0 } next)
            ShowInfo(next);
        else
            WaitForNext();
    }

    private void setNextPlayTime(RollNoticeData data)
    {
        data.nextPlayTime = Now + data.Interval;
        // With Now 1000, an interval of 60 and a StopTime of 1050, the next start would be 1060,
        // so the notice is dropped. A start exactly at StopTime is still allowed.
        if (data.nextPlayTime > data.StopTime || data.State == RollNoticeData.Stopped)
            _rollDataDic.Remove(data.UUid);
    }

    private void WaitForNext()
    {
        StopTask(_nextRoll);
        if (_rollDataDic.Values.MinBy(notice => notice.nextPlayTime) is { } next)
            _nextRoll = StartTask(ShowWhenDue(next));
    }

    // In real time, as on the strip: the server's clock goes on while a battle stands still.
    private IEnumerator ShowWhenDue(RollNoticeData notice)
    {
        yield return Wait.RealSeconds(Math.Max(0, notice.nextPlayTime - Now));
        ShowInfo(notice);
    }
}
