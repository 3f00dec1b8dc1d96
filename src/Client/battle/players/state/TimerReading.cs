namespace BattleLogic;

/// <summary>What a player's two timers have brought, and how they stand, in a fight that this client has not followed.</summary>
public record struct TimerReading(int Refills, int Draws, float CostCycle, float DrawCycle, float SinceRefill, float SinceDraw)
{
    private const long LongestFight = 6 * 3600 * 1000;

    /// <summary>Runs the ticks of so many milliseconds, as the clients that were there have.</summary>
    public static TimerReading After(BattleRules rules, long milliseconds)
    {
        var timers = new TimerReading { CostCycle = rules.CostCycle.Start, DrawCycle = rules.DrawCycle.Start };
        float seconds = Math.Clamp(milliseconds, 0, LongestFight) / 1000f, refilledAt = 0, drawnAt = 0;
        for (int tick = 1; tick <= seconds * BattlePlayerCtrl.TicksPerSecond; tick++)
        {
            float now = (float)tick / BattlePlayerCtrl.TicksPerSecond;
            if (BattlePlayerCtrl.HasRunOut(now - refilledAt, timers.CostCycle))
            {
                (timers.Refills, timers.CostCycle, refilledAt) = (timers.Refills + 1, rules.CostCycle.After(timers.CostCycle), now);
                drawnAt = rules.CostRecoverRule == "1" ? now : drawnAt;
            }
            if (BattlePlayerCtrl.HasRunOut(now - drawnAt, timers.DrawCycle))
                (timers.Draws, timers.DrawCycle, drawnAt) = (timers.Draws + 1, rules.DrawCycle.After(timers.DrawCycle), now);
        }
        return timers with { SinceRefill = seconds - refilledAt, SinceDraw = seconds - drawnAt };
    }
}
