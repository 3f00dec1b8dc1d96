namespace BattleLogic;

/// <summary>The battle's pace. It stands still while any tag pauses it, and then goes on as fast as it went before.</summary>
public sealed class BattleTimeScaleManager
{
    // A frame that took longer is played as if it had taken the first. What a short hitch has missed is made up for.
    private const int LongestFrame = 330, LongestHitch = 8000;

    /// <summary>Beside others, who go on. More than that cannot be made up for.</summary>
    private const int LongestLag = 3000;

    private readonly HashSet<string> _pauseTags = [];
    private float _originTimeScale = 1;
    private int _earlierPauses;
    private int? _pausedSince, _lastStep;

    private BattleTimeScaleManager()
    {
    }

    public static BattleTimeScaleManager inst => World.Single<BattleTimeScaleManager>();

    public bool IsPause => _pauseTags.Count > 0;

    /// <summary>How much of <see cref="ZrUtils.Tick"/> has passed in pauses, the present one included.</summary>
    public int PausedMilliseconds => _earlierPauses + (ZrUtils.Tick - _pausedSince ?? 0);

    /// <summary>Lifts every pause and returns to the usual pace.</summary>
    public void Init()
    {
        _pauseTags.Clear();
        _originTimeScale = 1;
        _lastStep = null;
        PauseBattle(false);
    }

    /// <summary>Called several times a second, it counts as a pause for how long the machine has slept or was stuck.</summary>
    public void PauseWhileStuck()
    {
        int now = ZrUtils.Tick - PausedMilliseconds;
        int missed = _lastStep is { } last && now - last > LongestHitch ? now - last - LongestFrame : 0;
        _earlierPauses += missed;
        _lastStep = now - missed;
    }

    /// <summary>Called several times a second, it tells whether the machine has slept or was stuck in this battle.</summary>
    public bool HasBeenStuck()
    {
        int now = ZrUtils.Tick;
        if (now - _lastStep > LongestLag)
            return true;
        _lastStep = now;
        return false;
    }

    public float GetTimeScale() => Clock.Scale;

    public void SetTimeScale(float timeScale) => Clock.Scale = timeScale;

    public void PauseByTag(string pauseTag, bool isPause)
    {
        if (isPause && !_pauseTags.Add(pauseTag))
            Log.Error("ERROR, 已经暂停了但是还在调用暂停，请检查代码！暂停类型:" + pauseTag);
        if (!isPause && !_pauseTags.Remove(pauseTag))
            Log.Error("ERROR, 没有暂停但是却在取消暂停，请检查代码！暂停类型:" + pauseTag);
        PauseBattle(IsPause);
    }

    public void PauseBattle(bool isPause)
    {
        if (!isPause)
        {
            Clock.Scale = _originTimeScale;
            _earlierPauses = PausedMilliseconds;
            _pausedSince = null;
            return;
        }
        if (Clock.Scale > 0)
            _originTimeScale = Clock.Scale;
        Clock.Scale = 0;
        _pausedSince ??= ZrUtils.Tick;
        BattleNet.inst?.OnBattlePause();
    }
}
