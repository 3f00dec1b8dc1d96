namespace Arvenhold.Client.Modes;

// Makes the rows from a reply, and works out their marks.
public sealed partial class PVPRankingListCtrl
{
    /// <summary>The index that a player is taken to have had who was not on the list.</summary>
    private const int NewcomersIndex = 100;

    /// <summary>Pairs the two lists by player and puts them in order. A battle entry without its player is left out.</summary>
    public static List<RankItemData> GetItemData(object? battle, object? player)
    {
        var players = (player as List<object?> ?? [])
            .Select(entry => new RecordReader(entry)).ToLookup(entry => ValueText.Of(entry["playerId"]));
        var rows = RecordList.Read(
            battle, "row of a ranking", entry => RankItemData.Read(entry, players[entry.Text("playerId")].FirstOrDefault()));
        return [.. rows.Order<RankItemData>(ItemDataCompare.Instance)];
    }

    /// <summary>Marks the kings who are not among the best of kings and masters together.</summary>
    public static void CheckChallenger(List<RankItemData> masters, List<RankItemData> challengers, int seats)
    {
        var coming = challengers.Concat(masters).Order<RankItemData>(ItemDataCompare.Instance).Take(seats).ToList();
        challengers.ForEach(king => king.IsReplaceChallenger = !coming.Contains(king));
    }

    /// <summary>Marks as many of the first masters as there are empty thrones.</summary>
    public static void CheckMaster(List<RankItemData> masters, List<RankItemData> challengers, int seats)
    {
        foreach (var master in masters.Take(seats - challengers.Count))
            master.IsReplaceMaster = true;
    }

    /// <param name="oldData">The players' ids in the order of the last update.</param>
    public static void CheckPlaceChange(List<RankItemData> newPlace, object? oldData)
    {
        var before = (oldData as List<object?> ?? []).ConvertAll(id => ValueText.Of(id));
        foreach (var (index, row) in newPlace.Index())
            row.UpCount = index - (before.IndexOf(row.PlayerId) is >= 0 and var old ? old : NewcomersIndex);
    }

    /// <summary>The month before "2019#1" is (2018, 12). Null for a text of another form.</summary>
    public static (int Year, int Month)? SeasonBefore(string season) =>
        season.Split('#') is [var first, var second] && int.TryParse(first, out int year) && int.TryParse(second, out int month)
            ? month == 1 ? (year - 1, 12) : (year, month - 1)
            : null;
}
