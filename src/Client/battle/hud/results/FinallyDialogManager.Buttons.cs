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

        if (_cuBattleMode == BattleMode.ConstructionOneToOne)
            screens.Forward(Scenes.ConstructionMatchScene, _result == BattleResult.Victory ? "1" : "0");
        else
            screens.ReturnScene();
        StateSaveManager.GetInstance().UpdatePlayerStageID("", "-1", "-1", false);
        Player.ForceGetLocalPlayer().UpdatePlayerData();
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
    }

    // The game keeps no reports of its battles, which these three need.
    public void OnClickShare() => AlertManager.ShowNotOpenYet();

    public void Replay() => AlertManager.ShowNotOpenYet();

    public void StageBattleVdeo() => AlertManager.ShowNotOpenYet();
}
