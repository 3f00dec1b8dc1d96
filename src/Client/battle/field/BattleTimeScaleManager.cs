namespace BattleLogic;

/// <summary>The battle's pace. It stands still while any tag pauses it, and then goes on as fast as it went before.</summary>
public sealed class BattleTimeScaleManager
{
    private readonly HashSet<string> _pauseTags = [];
    private float _originTimeScale = 1;

    private BattleTimeScaleManager()
    {
    }

    public static BattleTimeScaleManager inst => World.Single<BattleTimeScaleManager>();

    public bool IsPause => _pauseTags.Count > 0;

    /// <summary>Lifts every pause and returns to the usual pace.</summary>
    public void Init()
    {
        _pauseTags.Clear();
        _originTimeScale = 1;
        PauseBattle(false);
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
            return;
        }
        if (Clock.Scale > 0)
            _originTimeScale = Clock.Scale;
        Clock.Scale = 0;
        BattleNet.inst?.OnBattlePause();
    }
}
