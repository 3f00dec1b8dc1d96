using Arvenhold.Client.Social;

namespace BattleLogic;

// Hold the button and speak.
public sealed partial class BattleChatCtrl
{
    public SceneObject BtnVoiceMsg = null!, VoiceTipContent = null!;
    public Text VoiceTipsText = null!;

    private bool _hasVoice, _isStartSpeak, _isUploading;

    /// <param name="tip">Empty hides it.</param>
    public void SetVoiceTips(string tip)
    {
        VoiceTipContent.Active = tip != "";
        VoiceTipsText.SetText(tip);
    }

    public void OnVoicePointerDown()
    {
        if (_isUploading)
            return;
        _isStartSpeak = ZrVoiceManager.StartRecording();
        if (_isStartSpeak)
            SetVoiceTips(LangDicBattlefield.pleaseChat.value);
        else
            Log.Error("开始录制失败！");
    }

    public void OnVoicePointerUp()
    {
        if (!_isStartSpeak)
            return;
        string? path = ZrVoiceManager.StopRecording();
        _isStartSpeak = false;
        _isUploading = path != null;
        SetVoiceTips(_isUploading ? LangDicBattlefield.chatContentSending.value : "");
        if (path != null)
            ZrVoiceManager.UploadRecordedFile(path, OnUploaded);
        else
            Log.Warning("语音停止录制或上传失败！");
    }

    private void AbandonMessage()
    {
        _isStartSpeak = _isUploading = false;
        if (_hasVoice)
            ZrVoiceManager.CloseRecording();
    }

    private void OnUploaded(string? error, string? fileId, string? caption)
    {
        if (!_isUploading)
            return;
        _isUploading = false;
        SetVoiceTips("");
        if (string.IsNullOrEmpty(error))
            Send(Players.MainLocalPlayerId, BattleChatInfoType.Voice, $"{fileId};{caption}");
        else
            Log.Error("上传语音失败！");
    }
}
