namespace BattleLogic;

// The battle clock: the server's time from the quickest ping so far, run on by local ticks. A recording steps it instead.
public sealed partial class BattleNet
{
    private const string StayInBattle = "0";

    private float _pingInterval;
    private bool _hasStartPing, _isPing;
    private int _minPingDelay = -1, _minPingTick = -1;
    private long _minPingServerTime = -1, _serverTime;
    private TaskHandle? _pingWarning;

    /// <summary>Every ping's round trip in milliseconds; <see cref="int.MaxValue"/> for one that failed.</summary>
    public static event ZrCallBackInt? OnPingChanged;

    /// <summary>In the battle server's milliseconds.</summary>
    public long ServerTime
    {
        get
        {
            if (_serverTime == 0)
                Log.Error("ERROR！还未初始化服务器时间，请检查代码调用！");
            return _serverTime;
        }
    }

    public bool HasServerTime => _serverTime != 0;

    public void InitServerTime(long serverTime) => _serverTime = serverTime;

    /// <param name="callback">Gets no error text once the clock is ready.</param>
    public void StartPing(ZrCallBackCommon callback)
    {
        if (_hasStartPing)
        {
            Log.Error("重复调用StartPing，忽略此次调用！");
            return;
        }
        _hasStartPing = true;
        if (IsWatching)
        {
            callback(null, null);
            return;
        }

        int sent = ZrUtils.Tick;
        RpcClient.For(this).Rpc("battle.logic_ping.on_init_ping", null, data =>
        {
            var reply = new RecordReader(data);
            _pingInterval = Math.Max(reply.Int("pingInterval"), 1);
            RefreshPingTime(reply.Long("time"), ZrUtils.Tick - sent);
            requestPing();
            callback(null, null);
        }, error =>
        {
            Log.Error("PING初始化错误！错误信息：" + error);
            callback(error, null);
        });
    }

    /// <summary>A ping that spans a pause would measure the pause.</summary>
    public void OnBattlePause()
    {
        if (_isPing)
            Log.Info("正常打印：中断此次ping");
        _isPing = false;
    }

    private static void ShowWifiWarning(bool isShown) => BattleFieldUIController.inst.OrNull()?.ShowWifiWarning(isShown);

    private static IEnumerator delayPingWaring()
    {
        yield return Wait.Seconds(1);
        ShowWifiWarning(true);
    }

    private void StepClock()
    {
        if (_serverTime == 0)
            return;
        if (IsWatching)
            _serverTime += (int)MathF.Round(BattleClock.Step * 1000);
        else if (_minPingDelay >= 0)
            _serverTime = _minPingServerTime + (ZrUtils.Tick - _minPingTick);
    }

    private void RefreshPingTime(long serverTime, int pingDelay)
    {
        _serverTime = serverTime;
        _minPingServerTime = serverTime;
        _minPingDelay = pingDelay;
        _minPingTick = ZrUtils.Tick;
    }

    private void requestPing()
    {
        if (BattleFieldController.inst is not { IsBattleCompleted: false } || _disconnected)
            return;
        _isPing = true;
        ShowWifiWarning(false);
        _pingWarning = StartTask(delayPingWaring());

        int sent = ZrUtils.Tick;
        RpcClient.For(this)
            .Rpc("battle.logic_ping.on_ping", null, data => OnPing(new RecordReader(data), ZrUtils.Tick - sent), _ =>
        {
            _isPing = false;
            Listeners.Each(OnPingChanged, int.MaxValue, static (listener, ping) => listener(ping));
            StartTask(delayPing());
        });
    }

    private void OnPing(RecordReader reply, int roundTrip)
    {
        StopTask(_pingWarning);
        if (_isPing)
        {
            var (time, code) = (reply.Long("time"), reply.Text("codeExitBattle"));
            _isPing = false;
            if (_minPingDelay < 0 || roundTrip <= _minPingDelay)
                RefreshPingTime(time, roundTrip);
            Listeners.Each(OnPingChanged, roundTrip, static (listener, ping) => listener(ping));
            if (judgeTimoutPing(code))
                return;
        }
        StartTask(delayPing());
    }

    private bool judgeTimoutPing(string codeExitBattle)
    {
        if (codeExitBattle == StayInBattle || BattleFieldController.inst is not { IsFighting: true })
            return false;
        Log.Error($"服务器判定离开战场(code:{codeExitBattle})!");
        ProcessExit("SERVER_DICISION, CODE" + codeExitBattle);
        return true;
    }

    private IEnumerator delayPing()
    {
        yield return Wait.Seconds(_pingInterval);
        requestPing();
    }
}
