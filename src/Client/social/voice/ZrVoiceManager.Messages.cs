/*
 * Records, uploads, downloads and transcribes voice messages for the manager. Uploads and
 * downloads each hold a slot of _running from Claim to Answer, so one of each kind runs at a time.
 * Transcriptions wait in _callbacksTranslate instead, by file id. A finished upload is transcribed
 * before its caller is answered, because the answer carries a caption.
 */
namespace Arvenhold.Client.Social;

// Recorded messages.
public sealed partial class ZrVoiceManager
{
    public const string Zr_VOICE_LOCAL_RECORD_DIR = "LocalRecord", Zr_VOICE_DOWNLOAD_RECORD_DIR = "DownloadRecord";

    private const int Zr_VOICE_MSG_COUNT_MAX = 15, Zr_VOICE_MSG_DELETE = 5;
    private const int Zr_VOICE_MSG_MAX_TIME = 60_000, Zr_VOICE_MSG_MIN_TIME = 500;
    private const int SpeechTimeoutMS = 6000;

    private readonly Dictionary<string, List<ZrCallBackCommon>> _callbacksTranslate = [];
    /// <summary>
    /// Set only while a recording runs, so it also tells whether one does.
    /// </summary>
    private string? _curRecordPath;
    private string _curDownloadFilePath = "";
    private int _curRecordMS;

    /// <param name="error">Null on success.</param>
    /// <param name="caption">What to write on the message.</param>
    public delegate void CallBackUpload(string? error, string? fileId, string? caption);

    public static bool StartRecording()
    {
        if (inst._curRecordPath != null)
            return false;
        string path = NewFileIn(Zr_VOICE_LOCAL_RECORD_DIR);
        inst._curRecordMS = ZrUtils.Tick;
        if (AskOfMessages(service => service.StartRecording(path)) == 0)
            inst._curRecordPath = path;
        return inst._curRecordPath != null;
    }

    /// <returns>The file's path; null when it was too short or failed.</returns>
    public static string? StopRecording()
    {
        string? path = inst._curRecordPath;
        inst._curRecordPath = null;
        // The path is cleared beforehand, so a new recording can start however this one ends. The
        // length must exceed the minimum: exactly 500 is still too short.
        return path != null && AskOfMessages(service => service.StopRecording()) == 0
            && ZrUtils.Tick - inst._curRecordMS > Zr_VOICE_MSG_MIN_TIME
            ? path
            : null;
    }

    /// <summary>Drops the message that is being spoken.</summary>
    public static void CloseRecording()
    {
        inst._curRecordPath = null;
        // Ask is used directly, so dropping a message in the wrong mode shows the player no alert.
        if (inst._service != null)
            Ask(service => service.StopRecording());
    }

    public static void UploadRecordedFile(string filePath, CallBackUpload callback)
    {
        // When the slot is taken, Claim itself answers the callback with the busy code. On any
        // failure the result is null, and so are the file id and caption.
        if (inst.Claim(VoiceOperation.Upload, Zr_ERROR_UPLOADING, Tell))
            inst.Send(VoiceOperation.Upload, service => service.Upload(filePath, ServiceTimeoutMS));

        void Tell(string? error, object? result) => callback(error, (result as Upload)?.FileId, (result as Upload)?.Caption);
    }

    public static void DownloadAndPlay(string fileId, ZrCallBackCommon callback)
    {
        if (!inst.Claim(VoiceOperation.Download, Zr_ERROR_DOWNLOADING, callback))
            return;
        string path = NewFileIn(Zr_VOICE_DOWNLOAD_RECORD_DIR);
        // Set only after the slot is claimed, so a refused request cannot change which file
        // Succeed plays.
        inst._curDownloadFilePath = path;
        inst.Send(VoiceOperation.Download, service => service.Download(fileId, path, ServiceTimeoutMS));
    }

    /// <summary>Those who ask for the same file are answered together.</summary>
    public static void SpeechToText(string fileId, ZrCallBackCommon callback)
    {
        // Only the first request for a file reaches the service; later ones join its list. A
        // refusal is answered at once, which also removes the entry so that the file can be asked
        // for again.
        if (!inst._callbacksTranslate.TryAdd(fileId, [callback]))
            inst._callbacksTranslate[fileId].Add(callback);
        else if (AskOfMessages(service => service.SpeechToText(fileId, SpeechTimeoutMS)) is not 0 and var refusal)
            inst.AnswerSpeech(fileId, ValueText.Of(refusal), null);
    }

    /// <summary>Makes room first. Names begin with the time, so the oldest sort first.</summary>
    private static string NewFileIn(string folderName)
    {
        var folder = Directory.CreateDirectory(Path.Combine(ZrUtilPath.GetDownloadDir(), folderName));
        // With 16 files the five oldest go and 11 stay, so the new one makes 12.
        if (folder.GetFiles() is { Length: > Zr_VOICE_MSG_COUNT_MAX } files)
        {
            foreach (var file in files.OrderBy(file => file.Name, StringComparer.Ordinal).Take(Zr_VOICE_MSG_DELETE))
                file.Delete();
        }
        return Path.Combine(folder.FullName, $"{ZrUtilTime.TimeUnix()}_{ZrUtils.UUID()}");
    }

    private static int AskOfMessages(Func<IVoiceService, int> call)
    {
        int code = Ask(call);
        if (code == IVoiceService.WrongMode)
            AlertManager.ShowMini(ZrLanguageBuiltin.closeRealTimeVoice.value);
        return code;
    }

    /// <summary>
    /// Ends an upload whose time-out has already been stopped; its slot stays taken until the words
    /// or an error arrive. Failed recognition does not fail the upload, it only changes the
    /// caption.
    /// </summary>
    private void FindCaption(string fileId) => SpeechToText(fileId, (error, words) =>
    {
        if (error != null)
            AlertManager.ShowMini(LangDicChat.noSpeechToText.value);
        // A single character counts as not recognised, and so do missing words, since a null
        // length is not greater than 1.
        bool isRecognised = (words as string)?.Trim().Length > 1;
        var caption = isRecognised ? ZrLanguageBuiltin.voiceMsgClickToListen : ZrLanguageBuiltin.voiceMsgNotBeRecognizedText;
        Answer(VoiceOperation.Upload, null, new Upload(fileId, caption.value));
    });

    /// <param name="fileId">Empty answers for every file.</param>
    private void AnswerSpeech(string fileId, string? error, string? words)
    {
        // Copied to a list because the loop removes entries. Each goes before its callbacks run,
        // so a callback may ask for the same file anew.
        foreach (var (id, callbacks) in _callbacksTranslate.Where(waiting => fileId == "" || waiting.Key == fileId).ToList())
        {
            _callbacksTranslate.Remove(id);
            callbacks.ForEach(callback => Listeners.Raise(() => callback(error, words)));
        }
    }

    private sealed record Upload(string FileId, string Caption);
}
