namespace BattleLogic;

/// <summary>How a player's two timers stand, and what they have brought.</summary>
/// <param name="Cost">What the player has, and <paramref name="MaxCost"/> its cap as far as it has grown.</param>
public readonly record struct TimerReading(
    float Cost, float MaxCost, float CostCycle, float DrawCycle, float SinceRefill, float SinceDraw)
{
    public bool IsDrawDue => BattlePlayerCtrl.HasRunOut(SinceDraw, DrawCycle);

    public static TimerReading AtStart(BattleRules rules) =>
        new(rules.InitCost, rules.InitCost, rules.CostCycle.Start, rules.DrawCycle.Start, 0, 0);

    public TimerReading After(float seconds) => this with { SinceRefill = SinceRefill + seconds, SinceDraw = SinceDraw + seconds };

    /// <summary>One tick later. Whether a due draw can come is for the hand to say.</summary>
    public TimerReading AfterTick(BattleRules rules)
    {
        var next = After(BattlePlayerCtrl.Tick);
        if (rules.CostRecoverRule == "0")
            return next with { MaxCost = rules.MaxCost, Cost = Math.Min(Cost + rules.CostPerSecond * BattlePlayerCtrl.Tick, rules.MaxCost) };
        if (!BattlePlayerCtrl.HasRunOut(next.SinceRefill, CostCycle))
            return next;

        float full = Math.Min(MaxCost + 1, rules.MaxCost), since = SinceTurn(next.SinceRefill, CostCycle);
        return new(full, full, rules.CostCycle.After(CostCycle), DrawCycle, since, since);
    }

    public TimerReading AfterDraw(BattleRules rules) =>
        this with { SinceDraw = SinceTurn(SinceDraw, DrawCycle), DrawCycle = rules.DrawCycle.After(DrawCycle) };

    private static float SinceTurn(float since, float cycle) => -BattlePlayerCtrl.TurnOf(-since, cycle, 0);
}
