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
        DragPanel.MakeRows(PassedStageBattleItemCtrl.Show,
            (row, index) => row.Get<PassedStageBattleItemCtrl>()!.RefreshData(curPassedStageBattleList[index]));
        RpcClient.For(this).Newest().Rpc(
            "main.logic_pve_mainscene.on_getPassedStageBattleInfoEx", new MessageMap { ["stageLocationId"] = stageLocationId },
            ShowBattles, error => AlertManager.Show(error));
    }

    private void ShowBattles(object? reply)
    {
        curPassedStageBattleList = RecordReader.Each(reply, PassedStageBattleData.Parse);
        NoBattleTip.SceneObject.Active = curPassedStageBattleList.Count == 0;
        DragPanel.SetDataCount(curPassedStageBattleList.Count);
    }
}
