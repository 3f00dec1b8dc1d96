namespace BattleLogic;

/// <summary>
/// The fight's time, which stands still while the fight does: in a pause, and when a machine for which nobody else waits has
/// slept or was stuck. Statuses, marches, steadily growing energy and the time on screen are made from it. What waits for a card,
/// for a refill or for a skill goes by <see cref="Clock.SceneTime"/> instead, which also loses what a short hitch has missed.
/// </summary>
public sealed class BattleClock
{
    // A frame that took longer is played as if it had taken the first.
    private const int LongestFrame = 330, LongestHitch = 8000;

    /// <summary>Beside others, who go on. More than that cannot be made up for.</summary>
    private const int LongestLag = 3000;

    private int _lastFrame = ZrUtils.Tick;

    // Before anything else in a frame, or a message that has waited for it would still find the old time.
    private BattleClock() => World.Current.On(FrameStage.Loads, Step);

    public static BattleClock inst => World.Single<BattleClock>();

    /// <summary>In milliseconds. Only differences mean anything.</summary>
    public int Now { get; private set; }

    /// <summary>
    /// Milliseconds for which the present fight has stood still, while the server's clock and its records went on. Those of a
    /// recording stop with it.
    /// </summary>
    public int StoodStill { get; set; }

    /// <summary>The server's time without the halts, by which every client sees a unit at about the same place.</summary>
    public long MarchTime => BattleNet.inst.ServerTime - StoodStill;

    private void Step()
    {
        int passed = ZrUtils.Tick - _lastFrame;
        _lastFrame += passed;
        bool isAlone = BattlePlayerManager.inst.IsViewerAlone;
        int fought = (int)((isAlone && passed > LongestHitch ? LongestFrame : passed) * Clock.Scale);
        Now += fought;
        if (BattleFieldController.inst is not { IsFighting: true, IsWatched: false })
            return;
        StoodStill += passed - fought;
        if (!isAlone && passed > LongestLag)
            ReEnterBattleHelper.TakeUpAgain();
    }
}
