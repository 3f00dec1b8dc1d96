namespace Arvenhold.Client.Core;

public sealed record TestSortData(int value);

public sealed record TestSortDataForIndex(int index, TestSortData data);

/// <summary>
/// Logs what sorting with a comparison does: numbers upward, then records downward by their place among them.
/// For scripts only.
/// </summary>
public sealed class TestSort : Component
{
    public static int delegateSortNomral(int a, int b) => a.CompareTo(b);

    public static int delegateSortIndex(TestSortDataForIndex a, TestSortDataForIndex b) => b.index.CompareTo(a.index);

    protected override void OnStart()
    {
        List<int> numbers = [5, 4, 3, 2, 1];
        numbers.Sort(delegateSortNomral);
        Log.Error($"[{string.Join(',', numbers)}]");

        int[] values = [3, 4, 5, 2, 1];
        var records = values.Select(value => new TestSortDataForIndex(numbers.IndexOf(value), new TestSortData(value))).ToList();
        records.Sort(delegateSortIndex);
        records.ForEach(record => Log.Error($"{record.data.value}"));
    }
}
