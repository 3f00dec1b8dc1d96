using Arvenhold.Client.Social;

namespace BattleLogic;

public partial class BattleFieldUIController
{
    /// <summary>The faces of the voice button.</summary>
    public SceneObject VoiceOpen = null!, VoiceClose = null!;

    /// <summary>None in a battle without voice.</summary>
    private IBattleVoiceRoom? _voiceRoom;

    /// <summary>Joins the battle's voice room if the player had voice on last time.</summary>
    public void InitVoice() => SwitchVoice(BattleVoiceManager.IsOpenVoice());

    /// <summary>The battle is over; the player's choice stays as it is for the next one.</summary>
    private void LeaveVoice() => _voiceRoom?.Leave(() => { }, LogLeaveError);

    public void RefreshVoiceInfo(BattlePlayerModel playerModel) =>
        Panels.FirstOrDefault(panel => panel.PlayerId == playerModel.Pid)?.RefreshVoiceInfo(playerModel.IsOpenVoice);

    private void InitVoiceControls()
    {
        bool isAvailable = BattleOption.NeedRealTimeInBattle();
        _voiceRoom = isAvailable ? BattleVoice.Room : null;
        SetFunctionButtonActive(FuncType.Voice, isAvailable);
        foreach (var panel in Panels)
        {
            panel.VoiceInfo.SceneObject.Active = isAvailable;
            panel.RefreshVoiceInfo(Players.GetModelByPid(panel.PlayerId)!.IsOpenVoice);
        }
    }

    private void OnClickVoice() => SwitchVoice(!BattleVoiceManager.IsOpenVoice());

    private void SwitchVoice(bool isOn)
    {
        if (isOn)
            _voiceRoom?.Join(Field.battleId, () => ChangeVoice(true), OnJoinFailed);
        else
            _voiceRoom?.Leave(() => ChangeVoice(false), OnLeaveFailed);
    }

    private void OnJoinFailed(string code)
    {
        if (code == ZrVoiceManager.Zr_ERROR_JOINING)
            return;
        AlertManager.ShowMini(LangDicBattlefield.realTimeVoiceAddFail.Format(code));
        Log.Error($"加入实时语音失败！(CODE:{code})");
    }

    private void OnLeaveFailed(string code)
    {
        if (code == ZrVoiceManager.Zr_ERROR_QUITING)
            return;
        LogLeaveError(code);
        ChangeVoice(false);
    }

    private static void LogLeaveError(string code) => Log.Error($"退出实时语音失败！(CODE:{code})");

    /// <summary>The state travels as a status of the player, so that every client learns of it.</summary>
    private void ChangeVoice(bool isOn)
    {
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
