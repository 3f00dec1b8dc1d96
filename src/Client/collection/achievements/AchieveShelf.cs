using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Collection;

public enum AchieveSortType { Story, Collection, Battle }

/// <summary>
/// What the achievement book has learnt from the server: which series there are, and the levels of those it has shown.
/// </summary>
internal sealed class AchieveShelf
{
    public const int PageItemCount = 8;

    private readonly Dictionary<string, List<AchieveData>> _levelsBySeries = [];
    private readonly HashSet<(AchieveSortType, int)> _hadDataPage = [];
    private ILookup<AchieveSortType, string>? _seriesBySort;

    public bool HasSummary => _seriesBySort != null;

    /// <summary>Each entry is a level's id, the id of its series, and its sort.</summary>
    public void ReadSummary(List<object?> entries) => _seriesBySort = entries
        .Select(entry => entry is List<object?> and [_, var series, var sort, ..]
            ? (Sort: (AchieveSortType)RecordReader.ParseInt(sort, "sort"), Series: ValueText.Of(series))
            : throw new FormatException("An achievement's summary must have three values."))
        .Distinct().OrderBy(entry => entry.Series, StringComparer.Ordinal).ToLookup(entry => entry.Sort, entry => entry.Series);

    public int PagesOf(AchieveSortType sort) => ((_seriesBySort?[sort].Count() ?? 0) + PageItemCount - 1) / PageItemCount;

    public List<string> SeriesOn(AchieveSortType sort, int page) =>
        [.. _seriesBySort?[sort].Skip(page * PageItemCount).Take(PageItemCount) ?? []];

    public bool Has(AchieveSortType sort, int page) => _hadDataPage.Contains((sort, page));

    public void ReadPage(AchieveSortType sort, int page, RecordReader reply)
    {
        var levels = reply.List("dataList").ConvertAll(AchieveData.Of);
        levels.ForEach(level => level.AwardResData = AwardsOf(level.AwardDesc, new RecordReader(reply["dataDic"])));
        foreach (var series in levels.GroupBy(level => level.AchieveId))
            _levelsBySeries[series.Key] = [.. series.OrderBy(level => level.IsAttained ? -level.Level : level.Level)];
        _hadDataPage.Add((sort, page));
    }

    /// <summary>For each series of the page: its levels that are earned, highest first, then the others, lowest first.</summary>
    public List<List<AchieveData>> LevelsOn(AchieveSortType sort, int page) =>
        [.. SeriesOn(sort, page).Select(_levelsBySeries.GetValueOrDefault).OfType<List<AchieveData>>()];

    /// <summary>Reads "kind_id_count" joined by ';'. A part that is malformed or not described is left out.</summary>
    private static List<ResData> AwardsOf(string text, RecordReader described)
    {
        var awards = new List<ResData>();
        foreach (string part in text.Split(';'))
        {
            if (part.Split('_') is not [var kind, var id, var amount] || !int.TryParse(amount, out int count)
                || new RecordReader(described[kind])[id] is not MessageMap description)
                continue;
            awards.Add(ResBoxSystem.GetInstance().getBoxResData([description])[0]);
            awards[^1].count = count;
        }
        return awards;
    }
}
