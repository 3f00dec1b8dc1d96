namespace Arvenhold.Client.Corps;

/// <summary>A row of bars that shows how many cards of each cost a deck has. The last bar takes all higher costs.</summary>
public sealed class CostCurve : Component
{
    public const int BarCount = 8;

    private const int BarHeight = 60;

    private readonly List<NumberProgressBarCtrl> _bars = [];

    public IReadOnlyList<NumberProgressBarCtrl> Bars => _bars;

    /// <summary>The copies on each bar.</summary>
    public static int[] Count(IEnumerable<(float Cost, int Copies)> cards)
    {
        var counts = new int[BarCount];
        foreach (var (cost, copies) in cards)
            counts[Math.Clamp((int)cost, 0, BarCount - 1)] += copies;
        return counts;
    }

    public void Show(IEnumerable<CorpsCardModel> entries) => Show(Count(entries.Select(entry => (entry.CM.Cost, entry.Count))));

    public void Show(int[] counts)
    {
        while (_bars.Count < BarCount)
            _bars.Add(NumberProgressBarCtrl.Show(SceneObject));
        for (int cost = 0; cost < BarCount; cost++)
            _bars[cost].Init(cost, counts[cost], counts.Max(), maxShownCost: BarCount - 2, BarHeight);
    }
}
