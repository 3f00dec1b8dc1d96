/*
 * Looks up one battle by a typed id and shows it in a single row of the kind that the featured
 * lists use.
 */
namespace BattleLogic;

/// <summary>The developers' page that looks a battle up by its id.</summary>
public sealed class FindBattleCtrl : Component
{
    public InputField InputBattleId = null!;
    public SceneObject ItemParent = null!;

    /// <summary>
    /// Made by the first find and refilled by later ones.
    /// </summary>
    private WonderfulReportItemCtrl? _item;

    public void Show() => InputBattleId.Value = "";

    public void OnClickFind()
    {
        if (InputBattleId.Value == "")
        {
            AlertManager.ShowMini(LangDicReport.battleIdMissing.value);
            return;
        }
        RpcClient.For(this).Newest().Rpc(
            ReportScene.Routes + "on_get_by_battleId", new MessageMap { ["battleId"] = InputBattleId.Value }, ShowFound,
            AlertManager.Show);
    }

    private void ShowFound(object? reply)
    {
        var report = ReportItemData.Parse("", reply);
        // The reply was parsed without a viewer, so the first player listed becomes it; with no
        // players it stays empty.
        report.viewPlayerId = report.playerDatas.FirstOrDefault()?.pid ?? "";
        (_item ??= WonderfulReportItemCtrl.Show(ItemParent))
            .RefreshUIPage(new WonderfulReportData(report.viewPlayerId, IsViewed: false, IsNew: false, report, []), null);
    }
}
