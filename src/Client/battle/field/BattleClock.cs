namespace BattleLogic;

/// <summary>
/// The fight's time, which stands still while the fight does: in a pause, and when a machine for which nobody else waits has
/// slept or was stuck. Statuses, marches, steadily growing energy and the time on screen are made from it. What waits for a card,
/// for a refill or for a skill goes by <see cref="Seconds"/>, which loses what a short hitch has missed where nobody else waits.
/// </summary>
public sealed class BattleClock
{
    // A frame that took longer is played as if it had taken the first.
    private const int LongestFrame = 330, LongestHitch = 8000;

    /// <summary>Beside others, who go on. More than that cannot be made up for, except by a spectator.</summary>
    private const int LongestLag = 3000;

    private int _lastFrame = ZrUtils.Tick;

    /// <summary>
    /// What long frames have missed: all of them together, and the present one alone, whose first fixed step makes up for it.
    /// </summary>
    private float _missed, _justMissed;
    private int _firstStep;

    // Before anything else in a frame, or a message that has waited for it would still find the old time.
    private BattleClock() => World.Current.On(FrameStage.Loads, Advance);

    public static BattleClock inst => World.Single<BattleClock>();

    /// <summary>
    /// The scene's seconds and, beside others, those that frames of more than 0.33 s have missed: there a card or a skill comes
    /// as soon on a machine that stutters. Only differences mean anything.
    /// </summary>
    public static float Seconds => Clock.SceneTime + inst._missed;

    /// <summary>How far <see cref="Seconds"/> have gone on by this fixed step.</summary>
    public static float Step => Clock.StepCount == inst._firstStep ? Clock.Step + inst._justMissed : Clock.Step;

    /// <summary>In milliseconds. Only differences mean anything.</summary>
    public int Now { get; private set; }

    /// <summary>
    /// Milliseconds for which the present fight has stood still, while the server's clock and its records went on. Those of a
    /// recording stop with it.
    /// </summary>
    public int StoodStill { get; set; }

    /// <summary>The server's time without the halts, by which every client sees a unit at about the same place.</summary>
    public long MarchTime => BattleNet.inst.ServerTime - StoodStill;

    private void Advance()
    {
        int passed = ZrUtils.Tick - _lastFrame;
        _lastFrame += passed;
        bool isAlone = BattlePlayerManager.inst.IsViewerAlone;
        int fought = (int)((isAlone && passed > LongestHitch ? LongestFrame : passed) * Clock.Scale);
        Now += fought;
        if (BattleFieldController.inst is not { IsFighting: true, IsVideo: false } field)
            return;
        if (!field.IsLive)
            StoodStill += passed - fought;
        if (isAlone)
            return;

        if (!field.IsLive && passed > LongestLag)
        {
            ReEnterBattleHelper.TakeUpAgain();
            return;
        }
        _justMissed = Clock.CutOff;
        _missed += _justMissed;
        _firstStep = Clock.StepCount + 1;
    }
}
