/*
 * Holds what the buttons of the result screen do. Home decides where the result leads, and both
 * ways out use it: OnBack goes there at once, while MakeWay sets it as the way back from a
 * recording. Sharing and replaying first fetch the battle's report through WithReport. Each way
 * out refreshes the player's data, since the pages before it only displayed the gains.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// The ways on from the result.
public sealed partial class FinallyDialogManager
{
    /// <summary>
    /// Lets OnBack act only once, as the last tap and the skip button both end there.
    /// </summary>
    private bool canReturn = true;

    /// <summary>Where the result leads. None is the screen on which the battle was begun.</summary>
    private (string Screen, string? Param)? Home => _cuBattleMode switch
    {
        BattleMode.GuideTrain => (Scenes.GuideTrainScene, null),
        BattleMode.ExhibitionMatch => (Scenes.MainScene, null),
        BattleMode.ConstructionOneToOne => (Scenes.ConstructionMatchScene, _result == BattleResult.Victory ? "1" : "0"),
        _ => StoryLineSystem.GetInstance().isStoryBattle ? (Scenes.MainScene, null) : null,
    };

    public void OnBack()
    {
        if (!canReturn)
            return;
        canReturn = false;

        // Home reads isStoryBattle, so it must be asked before the flag is cleared below.
        if (Home is var (screen, param))
            ZrSceneManager.inst.Forward(screen, param);
        else
            ZrSceneManager.inst.ReturnScene();
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        if (_cuBattleMode is BattleMode.GuideTrain or BattleMode.ExhibitionMatch)
            return;
        StateSaveManager.GetInstance().UpdatePlayerStageID("", "-1", "-1", false);
        StoryLineSystem.GetInstance().isStoryBattle = false;
    }

    public void OnClickSkipWait()
    {
        // Ends the wait for the settlement, which could otherwise still open pages while the
        // screen is being left.
        StopTasks();
        OnBack();
    }

    public void ShowStatistics() => FinallyShowStatisticsCtrl.GetStatisticsDialog(App.inst.defaultPanel)
        .Show(_result, _cuBattleMode, (int)BattleFieldController.DurationTime);

    public void StageOnceMore()
    {
        // The entrance to the stage is read from the settlement's first entry, so without one the
        // button does nothing.
        if (SettlementEntries.FirstOrDefault() is not { } entry)
            return;
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        MatchScene.CreateMatchScene(new MatchSceneData(_field.StageBattleId, _cuBattleMode, Player.ForceGetLocalPlayer().PlayerID,
            selectedCorpsId: BattlePlayerManager.inst.GetLocalPlayerModel()?.CorpsId ?? 0,
            battleEntrance: entry.TryGetValue<int>("battleEntrance")), false);
        // Comes last, after the stage and the player's corps have been read from the battle.
        ClearData();
    }

    public void OnClickShare() => WithReport(ReportShareBox.Show);

    /// <summary>The result stays until the replay is really entered, so a failed download leaves the way out in place.</summary>
    public void Replay() => WithReport(report =>
        BattleVideoManager.inst.EnterBattleVideo(report.viewPlayerId, isShare: false, report, MakeWay));

    public void StageBattleVdeo() => StagePassInfoPageCtrl.GetInfoDialog()
        .ShowPage(_field.StageBattleId, LangDicStageBattleInfo.passvdeo.value, null, MakeWay);

    /// <summary>A recording takes the battle's place, and leads on from there as this screen would have.</summary>
    private void MakeWay()
    {
        // The recording may be ready only after this screen has been destroyed, and then there is
        // nothing left to hide or lead on from.
        if (this == null)
            return;
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        if (Home is var (screen, param))
            ZrSceneManager.inst.SetWayBack(screen, param);
        StoryLineSystem.GetInstance().isStoryBattle = false;
        SceneObject.Active = false;
    }

    /// <summary>
    /// The report is parsed from the local player's point of view and handed on only when a reply
    /// comes; an error goes to the alert and the screen stays as it is.
    /// </summary>
    private void WithReport(Action<ReportItemData> use) => RpcClient.For(this).Once().Rpc(
        "main.logic_battle_report.on_get_by_battleId", new MessageMap { ["battleId"] = _field.battleId },
        reply => use(ReportItemData.Parse(Player.ForceGetLocalPlayer().PlayerID, reply)), AlertManager.Show);
}
