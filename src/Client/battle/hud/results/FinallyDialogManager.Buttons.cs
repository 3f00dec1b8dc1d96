using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// The ways on from the result.
public sealed partial class FinallyDialogManager
{
    private bool canReturn = true;

    public void OnBack()
    {
        if (!canReturn)
            return;
        canReturn = false;

        var screens = ZrSceneManager.inst;
        if (_cuBattleMode is BattleMode.GuideTrain or BattleMode.ExhibitionMatch)
        {
            screens.Forward(_cuBattleMode == BattleMode.GuideTrain ? Scenes.GuideTrainScene : Scenes.MainScene);
            return;
        }

        if (_cuBattleMode != BattleMode.ConstructionOneToOne && StoryLineSystem.GetInstance() is { isStoryBattle: true } story)
        {
            story.isStoryBattle = false;
            screens.Forward(Scenes.MainScene);
            FetchEarnings();
            return;
        }

        if (_cuBattleMode == BattleMode.ConstructionOneToOne)
            screens.Forward(Scenes.ConstructionMatchScene, _result == BattleResult.Victory ? "1" : "0");
        else
            screens.ReturnScene();
        StateSaveManager.GetInstance().UpdatePlayerStageID("", "-1", "-1", false);
        FetchEarnings();
    }

    public void OnClickSkipWait()
    {
        StopTasks();
        OnBack();
    }

    public void ShowStatistics() => FinallyShowStatisticsCtrl.GetStatisticsDialog(App.inst.defaultPanel)
        .Show(_result, _cuBattleMode, (int)BattleFieldController.DurationTime);

    public void StageOnceMore()
    {
        if (SettlementEntries.FirstOrDefault() is not { } entry)
            return;
        MatchScene.CreateMatchScene(new MatchSceneData(_field.StageBattleId, _cuBattleMode, Player.ForceGetLocalPlayer().PlayerID,
            selectedCorpsId: BattlePlayerManager.inst.GetLocalPlayerModel()?.CorpsId ?? 0,
            battleEntrance: LogicUtils.TryGetValue<int>(entry, "battleEntrance")), false);
        ClearData();
        FetchEarnings();
    }

    public void OnClickShare() => WithReport(ReportShareBox.Show);

    /// <summary>The result stays until the replay is really entered, so a failed download leaves the way out in place.</summary>
    public void Replay() => WithReport(report =>
        BattleVideoManager.inst.EnterBattleVideo(report.viewPlayerId, isShare: false, report, MakeWay));

    public void StageBattleVdeo() => StagePassInfoPageCtrl.GetInfoDialog()
        .ShowPage(_field.StageBattleId, LangDicStageBattleInfo.passvdeo.value, null, MakeWay);

    /// <summary>The next screen, and the next battle's result, start from what this battle has brought.</summary>
    private static void FetchEarnings() => Player.ForceGetLocalPlayer().UpdatePlayerData();

    /// <summary>A recording takes the screen. It leads back by itself, so nothing of this battle may be left for the next.</summary>
    private void MakeWay()
    {
        this.OrNull()?.SceneObject.Active = false;
        StoryLineSystem.GetInstance().isStoryBattle = false;
        FetchEarnings();
    }

    private void WithReport(Action<ReportItemData> use) => RpcClient.For(this).Once().Rpc(
        "main.logic_battle_report.on_get_by_battleId", new MessageMap { ["battleId"] = _field.battleId },
        reply => use(ReportItemData.Parse(Player.ForceGetLocalPlayer().PlayerID, reply)), AlertManager.Show);
}
