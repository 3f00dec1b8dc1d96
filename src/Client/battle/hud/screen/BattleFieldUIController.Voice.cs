/*
 * Runs the battle's voice chat from its button: SwitchVoice asks ZrVoiceManager to join or quit,
 * and the reply comes back to OnJoined or OnLeft, which hand the new state to ChangeVoice. The
 * button's faces follow the state read from BattleVoiceManager, not the click itself.
 * InitVoiceControls has to run before InitVoice, because SwitchVoice does nothing until _hasVoice
 * is set.
 */
using Arvenhold.Client.Social;

namespace BattleLogic;

public partial class BattleFieldUIController
{
    /// <summary>The faces of the voice button.</summary>
    public SceneObject VoiceOpen = null!, VoiceClose = null!;

    private bool _hasVoice;

    /// <summary>Joins the battle's voice room if the player had voice on last time.</summary>
    public void InitVoice() => SwitchVoice(BattleVoiceManager.IsOpenVoice());

    /// <summary>The battle is over; the player's choice stays as it is for the next one.</summary>
    private void LeaveVoice()
    {
        if (_hasVoice)
            ZrVoiceManager.QuitRealTimeMode((error, _) => LogLeaveError(error), isCheckForJoin: false);
    }

    public void RefreshVoiceInfo(BattlePlayerModel playerModel) =>
        Panels.FirstOrDefault(panel => panel.PlayerId == playerModel.Pid)?.RefreshVoiceInfo(playerModel.IsOpenVoice);

    /// <summary>
    /// The panels must have been built by now, and each panel's player needs a model in Players, or
    /// the loop fails on the missing one.
    /// </summary>
    private void InitVoiceControls()
    {
        _hasVoice = BattleOption.NeedRealTimeInBattle();
        SetFunctionButtonActive(FuncType.Voice, _hasVoice);
        foreach (var panel in Panels)
        {
            panel.VoiceInfo.SceneObject.Active = _hasVoice;
            panel.RefreshVoiceInfo(Players.GetModelByPid(panel.PlayerId)!.IsOpenVoice);
        }
    }

    private void OnClickVoice() => SwitchVoice(!BattleVoiceManager.IsOpenVoice());

    private void SwitchVoice(bool isOn)
    {
        if (!_hasVoice)
            return;
        if (isOn)
            ZrVoiceManager.OpenRealTimeTeamMode(Field.battleId, OnJoined);
        else
            ZrVoiceManager.QuitRealTimeMode(OnLeft, isCheckForJoin: false);
    }

    /// <summary>
    /// An empty error means success. Zr_ERROR_JOINING is passed over silently; any other error is
    /// shown and logged, and the state stays as it was.
    /// </summary>
    private void OnJoined(string? error, object? result)
    {
        if (string.IsNullOrEmpty(error))
        {
            ChangeVoice(true);
        }
        else if (error != ValueText.Of(ZrVoiceManager.Zr_ERROR_JOINING))
        {
            AlertManager.ShowMini(LangDicBattlefield.realTimeVoiceAddFail.Format(error));
            Log.Error($"加入实时语音失败！(CODE:{error})");
        }
    }

    private void OnLeft(string? error, object? result)
    {
        if (error == ValueText.Of(ZrVoiceManager.Zr_ERROR_QUITING))
            return;
        // Any other error is only logged: the voice counts as off from here on all the same.
        LogLeaveError(error);
        ChangeVoice(false);
    }

    private static void LogLeaveError(string? error)
    {
        if (!string.IsNullOrEmpty(error))
            Log.Error($"退出实时语音失败！(CODE:{error})");
    }

    /// <summary>The state travels as a status of the player, so that every client learns of it.</summary>
    private void ChangeVoice(bool isOn)
    {
        // Marked first, so that the choice is kept even when the reply arrives after the screen is
        // gone, and RefreshVoiceButton below reads the state only afterwards.
        BattleVoiceManager.MarkOpenVoice(isOn);
        if (IsDestroyed || Players.GetLocalPlayerModel() is not { } player)
            return;
        var status =
            ArmyStatus.CreateSetAttriStatus(new NetCasterData(player.Pid, "", 0), AttributeType.IsOpenVoice, isOn ? 1 : 0, 0);
        player.StatusManager.RequestAddStatus(status, false);
        RefreshVoiceButton();
    }

    private void RefreshVoiceButton()
    {
        VoiceOpen.Active = BattleVoiceManager.IsOpenVoice();
        VoiceClose.Active = !VoiceOpen.Active;
    }
}
