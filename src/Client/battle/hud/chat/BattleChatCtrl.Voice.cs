namespace BattleLogic;

// Hold the button and speak.
public sealed partial class BattleChatCtrl
{
    public SceneObject BtnVoiceMsg = null!, VoiceTipContent = null!;
    public Text VoiceTipsText = null!;

    /// <summary>None while voice messages are off.</summary>
    private IVoiceMessages? _voice;

    private bool _isStartSpeak, _isUploading;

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
        _isStartSpeak = _voice!.StartRecording();
        if (_isStartSpeak)
            SetVoiceTips(LangDicBattlefield.pleaseChat.value);
        else
            Log.Error("开始录制失败！");
    }

    public void OnVoicePointerUp()
    {
        if (!_isStartSpeak)
            return;
        string path = _voice!.StopRecording();
        _isStartSpeak = false;
        _isUploading = path != "";
        SetVoiceTips(_isUploading ? LangDicBattlefield.chatContentSending.value : "");
        if (_isUploading)
            _voice.UploadRecordedFile(path, OnUploaded);
        else
            Log.Warning("语音停止录制或上传失败！");
    }

    private void AbandonMessage()
    {
        _isStartSpeak = _isUploading = false;
        _voice?.CloseRecording();
    }

    private void OnUploaded(string error, string fileId, string words)
    {
        if (!_isUploading)
            return;
        _isUploading = false;
        SetVoiceTips("");
        if (string.IsNullOrEmpty(error))
            Send(Players.MainLocalPlayerId, BattleChatInfoType.Voice, $"{fileId};{words}");
        else
            Log.Error("上传语音失败！");
    }
}
