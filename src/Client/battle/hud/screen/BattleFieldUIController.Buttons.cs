/*
 * Runs the column of buttons on the battle screen, for players as well as for those who watch a
 * replay or a live battle. InitButtons chooses which buttons exist at the start and hides the
 * column, and SlideButtonsIn brings it into view. Leaving goes through OnClickReturn, which asks
 * first and then ends in Surrender or StopWatching. The replay buttons change the shared time
 * scale, and RefreshReplayButtons reads it back to set their faces.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>The buttons of the battle screen's column, from the top.</summary>
public enum FuncType { Camera, Return, Share, ReplaySpeed, ReplayPause, Voice }

public partial class BattleFieldUIController
{
    /// <summary>
    /// Pausing and resuming must use the same tag, as both replay buttons do.
    /// </summary>
    private const string PauseTag = "PAUSE_BY_UI";
    private const float ButtonPitch = 120;
    /// <summary>
    /// Horizontal places of the column: 150 before it slides in, 85 when folded, and 0 when fully
    /// out.
    /// </summary>
    private const float FoldedX = 85, HiddenX = 150;

    /// <summary>By <see cref="FuncType"/>.</summary>
    public SceneObject[] FuncButtons = [];

    public UIRect BackgroundForFunc = null!;
    public Transform FunBtns = null!;
    public Toggle ToggleFunctionBtns = null!;
    public Toggle ToggleCameraAngle = null!;

    /// <summary>The faces of the replay's buttons. Each shows the state that the replay is in.</summary>
    public SceneObject ReplaySpeedX1 = null!, ReplaySpeedX2 = null!, ReplayPause = null!, ReplayPlay = null!;

    public ZrLanguageTextController ReplayPauseLabel = null!;

    /// <summary>
    /// Blocks a second surrender. It stays false in FB2V1, where giving up may be needed again.
    /// </summary>
    private bool _hasSendSurrender;

    public void SetFunctionButtonActive(FuncType type, bool isActive)
    {
        // A type beyond the end of the array, or an empty slot in it, gives null and is logged
        // instead of throwing.
        if (FuncButtons.ElementAtOrDefault((int)type) is not { } button)
        {
            Log.Error("没有此功能按钮类型：" + type);
            return;
        }
        button.Active = isActive;
        // Counts the buttons after the change and adds one pitch to spare: two active buttons give
        // (2 + 1) * 120 = 360.
        BackgroundForFunc.Height = (FuncButtons.Count(other => other.Active) + 1) * ButtonPitch;
    }

    public void OnClickReturn()
    {
        // Once the battle is over, only someone watching may still leave by this button.
        if (Field.IsBattleCompleted && !IsWatching)
            return;

        // An alert keeps its callbacks until the next one comes, so they must not hold this screen.
        if (BattleTestOptions.instance.IsInTestMode)
            Surrender();
        else if (IsWatching)
            AlertManager.ShowModal(LangDicBattlefield.quitViewTip.value, () => inst?.StopWatching(), null);
        else if (Field.WaitsForAlly)
            AlertManager.ShowMini(LangDicLegendHall.allyFightsOn.value);
        else if (!_hasSendSurrender)
            AlertManager.ShowModal(
                Field.HasAllyInFight ? LangDicLegendHall.giveUpBesideAlly.value : LangDicBattlefield.giveUpTip.value, GiveUp, null);
    }

    /// <summary>Escape does what the button does. Before that is there, a player hears when it will be.</summary>
    public bool GoBack()
    {
        // With no battle, or one that has ended, there is nothing to give up. The result is true
        // on every path.
        if (BattleFieldController.inst is not { IsBattleCompleted: false })
            return true;
        if (IsWatching || FuncButtons[(int)FuncType.Return].Active)
            OnClickReturn();
        else if (FieldSwitches.Whole("surrenderEnableTime") is { } seconds)
            AlertManager.ShowMini(LangDicBattlefield.giveUpLater.Format(seconds));
        return true;
    }

    protected virtual void OnChangeCameraAngle(bool isOn)
    {
        Field.CameraCtrl.InitCameraPos(isOn);
        Cookie.SetPublic("ViewMode", isOn ? "side" : "frontage");
    }

    /// <summary>
    /// Return is hidden at first for a player in a normal battle, which is why GoBack checks
    /// whether it is active. Share appears only for a video that has not been shared yet.
    /// </summary>
    private void InitButtons()
    {
        bool isTest = BattleTestOptions.instance.IsInTestMode;
        SetFunctionButtonActive(FuncType.Camera, true);
        SetFunctionButtonActive(FuncType.Return, isTest || Field.IsVideo);
        SetFunctionButtonActive(FuncType.Share, Field.IsVideo && BattleVideoManager.inst.CurrentVideoData is { isShare: false });
        SetFunctionButtonActive(FuncType.ReplayPause, Field.IsVideo);
        SetFunctionButtonActive(FuncType.ReplaySpeed, Field.IsVideo);
        ReplaySpeedX1.Get<Text>()!.SetText(ZrLanguageHelper.Times(1));
        ReplaySpeedX2.Get<Text>()!.SetText(ZrLanguageHelper.Times(2));
        FunBtns.LocalPosition = new Vector3(HiddenX, 0, 0);
    }

    /// <summary>A player's column folds away again, to leave the field free; for one who watches it stays out.</summary>
    private void SlideButtonsIn()
    {
        ToggleFunctionBtns.SceneObject.Active = !IsWatching;
        // The toggle is set silently once the slide has ended, so the fold is called directly: a
        // player's column goes on to 85, a watcher's stays at 0.
        FunBtns.TweenLocalPosition(Axis.X, 0, SlideSeconds).OnComplete(() =>
        {
            ToggleFunctionBtns.SetSilently(IsWatching);
            OnChangeToogleFuncs(IsWatching);
        });
    }

    private void OnChangeToogleFuncs(bool isOn)
    {
        FunBtns.KillTweens();
        // Unscaled, because a paused replay has a time scale of 0 and the column must still move.
        FunBtns.TweenLocalPosition(Axis.X, isOn ? 0 : FoldedX, 0.2f).WithEase(Ease.OutElastic).Unscaled();
    }

    /// <summary>
    /// Static, so that the alert does not hold the screen. CloseBoxes also compares the alert's
    /// callback with this method to recognise the question about giving up.
    /// </summary>
    private static void GiveUp() => inst?.Surrender();

    private void Surrender()
    {
        if (_hasSendSurrender)
            return;

        // Whoever has an ally may have to give up again, when a robot has taken that ally's place.
        _hasSendSurrender = Players.CurBattleMode != BattleMode.FB2V1;
        CloseFile();
        Field.ThrowInTheTowel();
    }

    private void StopWatching()
    {
        // Only a live battle is told that a viewer leaves. The scene is left in either case.
        if (BattleFieldController.inst is { IsLive: true } field)
        {
            RpcClient.inst.RpcWithoutBack("battle.logic_live.on_audienceExit",
                new MessageMap { ["battleId"] = field.battleId, ["mainPid"] = Players.MainPid });
        }
        ZrSceneManager.inst.ReturnScene();
    }

    private void OnKey(KeyCode key)
    {
        if (key == KeyCode.V)
            OnClickCamera();
    }

    private void OnClickCamera()
    {
        if (BattleFieldController.inst is { IsFighting: true })
            ToggleCameraAngle.IsOn = !ToggleCameraAngle.IsOn;
    }

    /// <summary>
    /// CurrentVideoData can be taken as present, since InitButtons shows this button only when
    /// there is one.
    /// </summary>
    private void OnClickShare() => ReportShareBox.Show(BattleVideoManager.inst.CurrentVideoData!.reportData);

    private void OnClickReplayPlay()
    {
        // The pause face is active exactly while the scale is 0, so its inverse is the state to
        // switch to.
        BattleTimeScaleManager.inst.PauseByTag(PauseTag, !ReplayPause.Active);
        RefreshReplayButtons();
    }

    private void OnClickReplaySpeed()
    {
        // Choosing a speed also ends a pause. The speed faces keep their state while paused, so a
        // replay paused at single speed resumes at double.
        if (ReplayPause.Active)
            BattleTimeScaleManager.inst.PauseByTag(PauseTag, false);
        BattleTimeScaleManager.inst.SetTimeScale(ReplaySpeedX1.Active ? 2 : 1);
        RefreshReplayButtons();
    }

    private void RefreshReplayButtons()
    {
        float scale = BattleTimeScaleManager.inst.GetTimeScale();
        ReplayPause.Active = scale == 0;
        ReplayPlay.Active = scale != 0;
        ReplayPauseLabel.index = scale == 0 ? "BATTLE_BTN_RESUME" : "BATTLE_BTN_PAUSE";
        ReplayPauseLabel.FillText();
        // A scale of 0 says nothing about the chosen speed, so during a pause the speed faces are
        // left alone.
        if (scale != 0)
        {
            ReplaySpeedX1.Active = scale == 1;
            ReplaySpeedX2.Active = scale != 1;
        }
    }
}
