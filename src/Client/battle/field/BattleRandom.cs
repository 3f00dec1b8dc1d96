namespace BattleLogic;

/// <summary>
/// Rolls against a rate. Each rate has a shuffled table of a hundred outcomes, so any hundred rolls in a row hit exactly as
/// often as the rate says. Only the client that issues a request rolls; the others never need the same tables.
/// </summary>
public sealed class BattleRandom
{
    private const int Outcomes = 100;

    private readonly bool[,] _tables = new bool[Outcomes, Outcomes];
    private int[]? _counts;

    private BattleRandom()
    {
    }

    private static BattleRandom Current => World.Single<BattleRandom>();

    /// <summary>Deals the tables anew.</summary>
    public static void Initialize()
    {
        var tables = Current._tables;
        for (int rate = 1; rate < Outcomes; rate++)
        {
            for (int entry = 0, hitsLeft = rate; entry < Outcomes; entry++)
            {
                tables[rate, entry] = Chance.Range(0, Outcomes - entry) < hitsLeft;
                hitsLeft -= tables[rate, entry] ? 1 : 0;
            }
        }
    }

    public static void ClearRandomCount() => Current._counts = new int[Outcomes];

    /// <param name="hitRate">Cut to a whole number.</param>
    /// <param name="range">The rate from which every roll hits; 100 at most.</param>
    public static bool IsHitByRate(float hitRate, int range = Outcomes)
    {
        int rate = (int)hitRate;
        if (rate <= 0 || rate >= Math.Min(range, Outcomes))
            return rate > 0;
        if (Current._counts is { } counts)
            return Current._tables[rate, ++counts[rate] % Outcomes];

        Log.Error("ERROR！还未设置_dicRandomCount！");
        return false;
    }
}
