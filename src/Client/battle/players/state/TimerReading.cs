namespace BattleLogic;

/// <summary>How a player's two timers stand, and what they have brought.</summary>
/// <param name="Cost">What the player has, and <paramref name="MaxCost"/> its cap as far as it has grown.</param>
public readonly record struct TimerReading(
    float Cost, float MaxCost, float CostCycle, float DrawCycle, float SinceRefill, float SinceDraw)
{
    private const long LongestFight = 6 * 3600 * 1000;

    /// <summary>The timed draws since an earlier reading.</summary>
    public int Draws { get; init; }

    public static TimerReading AtStart(BattleRules rules) =>
        new(rules.InitCost, rules.InitCost, rules.CostCycle.Start, rules.DrawCycle.Start, 0, 0);

    /// <summary>Runs the ticks of so many milliseconds more, as the clients that were there have.</summary>
    public TimerReading Later(BattleRules rules, long milliseconds)
    {
        var (cost, maxCost, costCycle, drawCycle, draws) = (Cost, MaxCost, CostCycle, DrawCycle, 0);
        float seconds = Math.Clamp(milliseconds, 0, LongestFight) / 1000f, refilledAt = -SinceRefill, drawnAt = -SinceDraw;
        for (int tick = 1; tick <= seconds * BattlePlayerCtrl.TicksPerSecond; tick++)
        {
            float now = (float)tick / BattlePlayerCtrl.TicksPerSecond;
            if (rules.CostRecoverRule == "0")
            {
                maxCost = rules.MaxCost;
                cost = Math.Min(cost + rules.CostPerSecond / BattlePlayerCtrl.TicksPerSecond, maxCost);
            }
            else if (BattlePlayerCtrl.HasRunOut(now - refilledAt, costCycle))
            {
                refilledAt = drawnAt = BattlePlayerCtrl.TurnOf(refilledAt, costCycle, now);
                costCycle = rules.CostCycle.After(costCycle);
                cost = maxCost = Math.Min(maxCost + 1, rules.MaxCost);
            }
            if (BattlePlayerCtrl.HasRunOut(now - drawnAt, drawCycle))
            {
                drawnAt = BattlePlayerCtrl.TurnOf(drawnAt, drawCycle, now);
                drawCycle = rules.DrawCycle.After(drawCycle);
                draws++;
            }
        }

        return new(cost, maxCost, costCycle, drawCycle, seconds - refilledAt, seconds - drawnAt) { Draws = draws };
    }
}
