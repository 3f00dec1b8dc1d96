/*
 * Asks the server for the player's own reports and adds a row to Grid for each one in the reply.
 * Show sends the request and ShowRows takes the answer.
 */
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>The page of the player's own battles. It loads once.</summary>
public sealed class SelfReportCtrl : Component
{
    public SceneObject Grid = null!;
    public ScrollGridAutoSetup ScrollSetup = null!;
    public Text TipInfo = null!;

    private bool _isAsked;

    public void Show()
    {
        if (_isAsked)
            return;
        // Set before the reply comes, so a second Show while waiting adds no second set of rows.
        _isAsked = true;
        TipInfo.SetText(ZrLanguageBuiltin.loading);
        RpcClient.For(this).Rpc(ReportScene.Routes + "on_get_self_report", null, ShowRows, AlertManager.Show);
    }

    private void ShowRows(object? reply)
    {
        foreach (var report in ReportItemData.ListOf(reply, "arrDatas"))
            ReportItem.Show(Grid, ReportItemData.Parse(Player.ForceGetLocalPlayer().PlayerID, report));
        // The player may have changed tabs before the reply; a hidden grid is only marked for a
        // later refresh.
        if (SceneObject.IsActiveInTree)
            ScrollSetup.RefreshGrid();
        else
            ScrollSetup.refreshGrid = true;
        TipInfo.SetText(LangDicReport.noneSelfReport);
        TipInfo.SceneObject.Active = Grid.Transform.Children.Count == 0;
    }
}
