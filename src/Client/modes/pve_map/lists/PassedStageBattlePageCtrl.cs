namespace Arvenhold.Client.Modes;

/// <summary>The page of a location's panel that lists its battles, to be fought again.</summary>
public sealed class PassedStageBattlePageCtrl : Component
{
    public UIWarpContent_V2 DragPanel = null!;
    public Text NoBattleTip = null!;

    private List<PassedStageBattleData> curPassedStageBattleList = [];

    public void Show(string stageLocationId)
    {
        curPassedStageBattleList = [];
        NoBattleTip.SceneObject.Active = false;
        DragPanel.MakeRows(parent => PassedStageBattleItemCtrl.Show(parent, this),
            (row, index) => row.Get<PassedStageBattleItemCtrl>()!.RefreshData(curPassedStageBattleList[index]));
        RpcClient.For(this).Newest().Rpc(
            "main.logic_pve_mainscene.on_getPassedStageBattleInfoEx", new MessageMap { ["stageLocationId"] = stageLocationId },
            ShowBattles, error => AlertManager.Show(error));
    }

    /// <summary>A click anywhere on a battle that has been won enters it as its button does, but names no robber.</summary>
    public void OnClickPassedBattleItem(PassedStageBattleData? data)
    {
        if (data is { StageBattleId: not "" })
            WonBattleRow.Fight(data.StageBattleId, data.MissionId, meetsRobber: false);
    }

    private void ShowBattles(object? reply)
    {
        curPassedStageBattleList = LogicUtils.ParseEach(reply, PassedStageBattleData.Parse);
        NoBattleTip.SceneObject.Active = curPassedStageBattleList.Count == 0;
        DragPanel.SetDataCount(curPassedStageBattleList.Count);
    }
}
