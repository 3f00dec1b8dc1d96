using BattleLogic;

namespace Arvenhold.Client.Social;

// Recorded messages.
public sealed partial class ZrVoiceManager : IVoiceMessages
{
    public const string Zr_VOICE_LOCAL_RECORD_DIR = "LocalRecord", Zr_VOICE_DOWNLOAD_RECORD_DIR = "DownloadRecord";

    private const int Zr_VOICE_MSG_COUNT_MAX = 15, Zr_VOICE_MSG_DELETE = 5;
    private const int Zr_VOICE_MSG_MAX_TIME = 60_000, Zr_VOICE_MSG_MIN_TIME = 500;
    private const int SpeechTimeoutMS = 6000;

    private readonly Dictionary<string, List<ZrCallBackCommon>> _callbacksTranslate = [];
    private string? _curRecordPath;
    private string _curDownloadFilePath = "";
    private int _curRecordMS;

    public bool StartRecording()
    {
        if (_curRecordPath != null)
            return false;
        _curRecordMS = ZrUtils.Tick;
        if (AskOfMessages(service => service.StartRecording(_curRecordPath = NewFileIn(Zr_VOICE_LOCAL_RECORD_DIR))) != null)
            _curRecordPath = null;
        return _curRecordPath != null;
    }

    public string StopRecording()
    {
        (string? path, _curRecordPath) = (_curRecordPath, null);
        return path != null && AskOfMessages(service => service.StopRecording()) == null
            && ZrUtils.Tick - _curRecordMS > Zr_VOICE_MSG_MIN_TIME
            ? path
            : "";
    }

    public void CloseRecording()
    {
        _curRecordPath = null;
        Ask(service => service.StopRecording());
    }

    public void UploadRecordedFile(string path, Action<string, string, string> onDone)
    {
        if (Claim(VoiceOperation.Upload, Zr_ERROR_UPLOADING, Tell))
            Send(VoiceOperation.Upload, service => service.Upload(path, ServiceTimeoutMS));

        void Tell(string? error, object? result) =>
            onDone(error ?? "", (result as Upload)?.FileId ?? "", (result as Upload)?.Caption ?? "");
    }

    public void DownloadAndPlay(string fileId) => DownloadAndPlay(fileId, (_, _) => { });

    public void DownloadAndPlay(string fileId, ZrCallBackCommon callback)
    {
        if (Claim(VoiceOperation.Download, Zr_ERROR_DOWNLOADING, callback))
        {
            Send(VoiceOperation.Download,
                service =>
                    service.Download(fileId, _curDownloadFilePath = NewFileIn(Zr_VOICE_DOWNLOAD_RECORD_DIR), ServiceTimeoutMS));
        }
    }

    /// <summary>Those who ask for the same file are answered together.</summary>
    public void SpeechToText(string fileId, ZrCallBackCommon callback)
    {
        if (!_callbacksTranslate.TryAdd(fileId, [callback]))
            _callbacksTranslate[fileId].Add(callback);
        else if (AskOfMessages(service => service.SpeechToText(fileId, SpeechTimeoutMS)) is { } refusal)
            AnswerSpeech(fileId, refusal, null);
    }

    /// <summary>Makes room first. Names begin with the time, so the oldest sort first.</summary>
    private static string NewFileIn(string folderName)
    {
        var folder = Directory.CreateDirectory(Path.Combine(ZrUtilPath.GetDownloadDir(), folderName));
        if (folder.GetFiles() is { Length: > Zr_VOICE_MSG_COUNT_MAX } files)
        {
            foreach (var file in files.OrderBy(file => file.Name, StringComparer.Ordinal).Take(Zr_VOICE_MSG_DELETE))
                file.Delete();
        }
        return Path.Combine(folder.FullName, $"{ZrUtilTime.TimeUnix()}_{ZrUtils.UUID()}");
    }

    private string? AskOfMessages(Func<IVoiceService, int> call)
    {
        string? refusal = Ask(call);
        if (refusal == ValueText.Of(IVoiceService.WrongMode))
            AlertManager.ShowMini(ZrLanguageBuiltin.closeRealTimeVoice.value);
        return refusal;
    }

    private void FindCaption(string fileId) => SpeechToText(fileId, (error, words) =>
    {
        if (error != null)
            AlertManager.ShowMini(LangDicChat.noSpeechToText.value);
        bool isRecognised = (words as string)?.Trim().Length > 1;
        var caption = isRecognised ? ZrLanguageBuiltin.voiceMsgClickToListen : ZrLanguageBuiltin.voiceMsgNotBeRecognizedText;
        Answer(VoiceOperation.Upload, null, new Upload(fileId, caption.value));
    });

    /// <param name="fileId">Empty answers for every file.</param>
    private void AnswerSpeech(string fileId, string? error, string? words)
    {
        foreach (var (id, callbacks) in _callbacksTranslate.Where(waiting => fileId == "" || waiting.Key == fileId).ToList())
        {
            _callbacksTranslate.Remove(id);
            callbacks.ForEach(callback => Listeners.Raise(() => callback(error, words)));
        }
    }

    private sealed record Upload(string FileId, string Caption);
}
