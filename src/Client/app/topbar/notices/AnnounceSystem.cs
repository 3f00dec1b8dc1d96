namespace Arvenhold.Client.Shell;

/// <summary>Rolls the server's announcements one at a time, from login to logout. The longest waiting goes first.</summary>
public sealed class AnnounceSystem : Component
{
    private const string Push = "BROADCAST_ROLL_NOTICE_EX";

    private readonly OrderedDictionary<string, RollNoticeData> _rollDataDic = [];
    private bool _isInShow;
    private bool _isOpenTask;
    private int _index;

    private static long Now => RpcClient.inst.MainServerTime;

    /// <summary>Starts the system unless it is running.</summary>
    public static AnnounceSystem GetInstance() => Resident.Of<AnnounceSystem>();

    /// <summary>Stops the system if it is running, and forgets its notices.</summary>
    public static void Clear()
    {
        if (Resident.Existing<AnnounceSystem>() is not { } running)
            return;
        RollNoticeCtrl.destroyRollNotice();
        running.SceneObject.DestroyNow();
    }

    protected override void OnAwake()
    {
        RpcClient.For(this).On(Push, ReceiveInfo);
        RpcClient.For(this).Rpc("logon.logic_notice.on_getRollNotice", null, loadRollNotices,
            error => Log.Error($"ROLLNOTICE ERROR: {error}"));
    }

    private void loadRollNotices(object? rst)
    {
        if (rst is not List<object?> { Count: > 0 } entries)
            return;

        foreach (var notice in entries.OfType<MessageMap>().Select(RollNoticeData.Parse))
            _rollDataDic[notice.UUid] = notice;
        Log.Info("开始");
        ShowInfo();
    }

    private void ReceiveInfo(object? data)
    {
        var notice = RollNoticeData.Parse(data as MessageMap);
        switch (notice.State)
        {
            case RollNoticeData.Running:
                _rollDataDic[notice.UUid] = notice;
                ShowInfo();
                break;
            case RollNoticeData.Stopped:
                _rollDataDic.GetValueOrDefault(notice.UUid)?.State = RollNoticeData.Stopped;
                break;
            default:
                Log.Error("跑马灯配置错误");
                break;
        }
    }

    private void ShowInfo()
    {
        if (_isInShow || _rollDataDic.Count == 0)
            return;

        _isInShow = true;
        var notice = _rollDataDic.GetAt(_index).Value;
        notice.WaitCount = 0;
        RollNoticeCtrl.Instance.JudgeShow(notice.NoticeContent, RollFinishCallBack);
    }

    private void RollFinishCallBack()
    {
        RollNoticeCtrl.Instance.closeRollNotice();
        var rolled = _rollDataDic.GetAt(_index).Value;
        setNextPlayTime(rolled);
        _isInShow = false;
        if (_rollDataDic.Count == 0)
            return;

        var others = _rollDataDic.Values.Where(notice => notice != rolled).ToList();
        foreach (var due in others.Where(notice => notice.nextPlayTime < Now))
            due.WaitCount++;

        if (others.MaxBy(notice => notice.WaitCount) is { WaitCount: > 0 } next)
        {
            _index = _rollDataDic.IndexOf(next.UUid);
            ShowInfo();
        }
        else if (!_isOpenTask)
        {
            StartTask(ShowAfter(_rollDataDic.Values.Min(notice => notice.Interval)));
        }
    }

    private void setNextPlayTime(RollNoticeData data)
    {
        data.nextPlayTime = Now + data.Interval;
        if (data.nextPlayTime <= data.StopTime && data.State != RollNoticeData.Stopped)
            return;

        _rollDataDic.Remove(data.UUid);
        if (_index >= _rollDataDic.Count)
            _index = 0;
    }

    private IEnumerator ShowAfter(int seconds)
    {
        _isOpenTask = true;
        yield return Wait.Seconds(seconds);
        _isOpenTask = false;
        ShowInfo();
    }
}
