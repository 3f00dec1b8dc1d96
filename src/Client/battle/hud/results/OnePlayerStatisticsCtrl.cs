/*
 * Fills one player's side of the battle statistics. Show writes the header, sorts the cards and
 * marks the best one, then gives the scroll list a row count and CreateCallBack, which turns an
 * index into a filled row. The sorted list is the state they share, so it must be in place before
 * the list is initialised.
 */
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>One side of the statistics: the player, and a row for each card.</summary>
public sealed class OnePlayerStatisticsCtrl : UIComponent
{
    public Image BgBanner = null!;
    public SceneObject HeadParent = null!;
    public Text PlayerNickName = null!;
    public ScrollListCtrl ItemParent = null!;

    private List<StatisticsData> _statisticsDataList = [];

    public static OnePlayerStatisticsCtrl GetOnePlayerStatistics(SceneObject parent) =>
        LogicUtils.AddChild<OnePlayerStatisticsCtrl>(
        parent, FinallyShowStatisticsCtrl.Folder + "PlayerStatistics.template", goName: "PlayerStatistics", isSetSizeZero: true)!;

    public void Show(PlayerSimpleData playerData, IEnumerable<StatisticsData> rows, bool isLocal, BattleResult result)
    {
        PlayerHeadshotCtrl.GetHeadshotAndShow(HeadParent, playerData.Head);
        PlayerNickName.SetText(playerData.NickName);
        BgBanner.Color = Theme.Color(isLocal ? "own" : "other");
        _statisticsDataList = [.. rows.Order(new StatisticsDataCompare())];
        // Only the winning side gets an MVP: the local side on Victory, the other on Fail. A draw
        // matches neither, and an empty list has no first row to mark.
        if (result == (isLocal ? BattleResult.Victory : BattleResult.Fail) && _statisticsDataList is [var best, ..])
            best.IsMVP = true;
        ItemParent.Init(_statisticsDataList.Count, CreateCallBack);
    }

    /// <summary>
    /// Called without a reusable row, this only creates one and leaves it unfilled. Data goes in
    /// when an existing row is passed, and an index outside the list gives null.
    /// </summary>
    private ScrollBaseItem? CreateCallBack(ScrollBaseItem? item, Transform parent, int index)
    {
        if (item is not StatisticsItemCtrl row)
            return StatisticsItemCtrl.GetItem(parent.SceneObject);
        if (index < 0 || index >= _statisticsDataList.Count)
            return null;
        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.Show(_statisticsDataList[index]);
        row.Idx = index;
        return row;
    }
}
