namespace BattleLogic;

/// <summary>What a player's two timers have brought, and how they stand, in a fight that this client has not followed.</summary>
/// <param name="Cost">What the player has, and <paramref name="MaxCost"/> its cap as far as it has grown.</param>
public record struct TimerReading(
    float Cost, float MaxCost, int Draws, float CostCycle, float DrawCycle, float SinceRefill, float SinceDraw)
{
    private const long LongestFight = 6 * 3600 * 1000;

    /// <summary>Runs the ticks of so many milliseconds, as the clients that were there have.</summary>
    /// <param name="changes">What was gained and, below 0, paid besides, by the fight's milliseconds.</param>
    public static TimerReading After(BattleRules rules, long milliseconds, IEnumerable<(long Time, float Cost)>? changes = null)
    {
        var timers = new TimerReading
        {
            Cost = rules.InitCost, MaxCost = rules.InitCost, CostCycle = rules.CostCycle.Start, DrawCycle = rules.DrawCycle.Start,
        };
        var ahead = new Queue<(long Time, float Cost)>(changes ?? []);
        float seconds = Math.Clamp(milliseconds, 0, LongestFight) / 1000f, refilledAt = 0, drawnAt = 0;
        for (int tick = 1; tick <= seconds * BattlePlayerCtrl.TicksPerSecond; tick++)
        {
            float now = (float)tick / BattlePlayerCtrl.TicksPerSecond;
            ChangeUntil(now);
            if (rules.CostRecoverRule == "0")
            {
                timers.MaxCost = rules.MaxCost;
                Gain(rules.CostPerSecond / BattlePlayerCtrl.TicksPerSecond);
            }
            else if (BattlePlayerCtrl.HasRunOut(now - refilledAt, timers.CostCycle))
            {
                timers.CostCycle = rules.CostCycle.After(timers.CostCycle);
                refilledAt = now;
                drawnAt = now;
                timers.Cost = timers.MaxCost = Math.Min(timers.MaxCost + 1, rules.MaxCost);
            }
            if (BattlePlayerCtrl.HasRunOut(now - drawnAt, timers.DrawCycle))
            {
                timers.Draws++;
                timers.DrawCycle = rules.DrawCycle.After(timers.DrawCycle);
                drawnAt = now;
            }
        }

        ChangeUntil(seconds);
        return timers with { SinceRefill = seconds - refilledAt, SinceDraw = seconds - drawnAt };

        void ChangeUntil(float now)
        {
            while (ahead.TryPeek(out var next) && next.Time <= now * 1000)
                Gain(ahead.Dequeue().Cost);
        }

        void Gain(float cost) => timers.Cost = Math.Clamp(timers.Cost + cost, 0, timers.MaxCost);
    }
}
