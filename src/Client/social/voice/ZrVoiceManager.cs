namespace Arvenhold.Client.Social;

/// <summary>
/// The one front to the voice service. Every operation answers once: with no error text for a success, else with one of the
/// codes here, the code with which the service refused it, or the name of the service's failure.
/// </summary>
public sealed partial class ZrVoiceManager : Component
{
    public const int Zr_ERROR_QUITING = -100, Zr_ERROR_JOINING = -101, Zr_ERROR_APPLYING = -102, Zr_ERROR_DOWNLOADING = -103,
        Zr_ERROR_UPLOADING = -104, Zr_ERROR_TIMEOUT = -105, Zr_ERROR_NOT_INIT = -106, Zr_ERROR_EXCEPTION = -107;

    /// <summary>The server's switches; "1" turns one on.</summary>
    public const string Zr_CONFIG_NEED_INIT = "NeedInitVoice", Zr_CONFIG_NEED_REALTIME_IN_BATTLE = "NeedRealTimeVoiceInBattle",
        Zr_CONFIG_NEED_VOICE_MSG_IN_BATTLE = "NeedVoiceMsgInBattle";

    private const string LastRoomKey = "LAST_VOICE_ROOM_NAME";
    private const int ServiceTimeoutMS = 10_000, OwnTimeoutSeconds = ServiceTimeoutMS / 1000 + 2;

    /// <summary>The operations under way, each with its callback and, once the service has it, its time-out.</summary>
    private readonly Dictionary<VoiceOperation, (ZrCallBackCommon Callback, TaskHandle? Timeout)> _running = [];

    private IVoiceService? _service;
    private bool _inited, _isCheckForJoin, _isApplyMsg;

    public static ZrVoiceManager inst => Resident.Of<ZrVoiceManager>();

    /// <summary>The service that <see cref="Init"/> starts. The game ships with none, and so shows no voice controls.</summary>
    [NotCopied]
    public IVoiceService? InstalledService { get; set; }

    public static bool Inited => inst._inited;

    public static string GetLastRoomName() => Cookie.GetPublic(LastRoomKey) ?? "";

    /// <summary>After every login.</summary>
    public static void Init(string pid)
    {
        if (inst.InstalledService is not { } installed || ConfigSystem.GetInstance().GetValueByKey(Zr_CONFIG_NEED_INIT) != "1")
            return;
        if (inst._service == null)
        {
            inst._service = installed;
            installed.Completed += inst.OnCompleted;
        }

        Ask(service => service.Start(BuildKeys.Current.VoiceAppId, BuildKeys.Current.VoiceAppKey, pid));
        SetMode(VoiceMode.Translation);
        SetMaxMsgTime(Zr_VOICE_MSG_MAX_TIME);
        JudgeVoiceMsgApplyKey((error, _) =>
        {
            if (error == ValueText.Of(IVoiceService.WrongMode))
                inst.StartTask(LeaveAndApplyAgain());
        });
        inst._inited = true;
    }

    /// <summary>The game has lost the focus, or got it back.</summary>
    public static void Pause(bool isPause)
    {
        if (inst._service != null)
            Ask(service => service.Pause(isPause));
    }

    public static void OpenRealTimeTeamMode(string roomName, ZrCallBackCommon callback) =>
        inst.OpenRealTimeMode(roomName, null, callback);

    public static void OpenRealTimeNationMode(string roomName, VoiceRole role, ZrCallBackCommon callback) =>
        inst.OpenRealTimeMode(roomName, role, callback);

    /// <param name="isCheckForJoin">A join follows, so the service stays in its real-time mode.</param>
    public static void QuitRealTimeMode(ZrCallBackCommon callback, bool isCheckForJoin)
    {
        if (!inst.Claim(VoiceOperation.Quit, Zr_ERROR_QUITING, callback))
            return;
        inst._isCheckForJoin = isCheckForJoin;
        if (GetLastRoomName() == "")
        {
            inst.Answer(VoiceOperation.Quit, null);
            return;
        }

        inst.Send(VoiceOperation.Quit, service =>
        {
            CloseMic();
            CloseSpeaker();
            return service.QuitRoom(GetLastRoomName(), ServiceTimeoutMS);
        });
    }

    /// <returns>0 when it is open, else the service's code; so too for the three that follow.</returns>
    public static int OpenMic() => Ask(service => service.SetMic(isOpen: true));

    public static int OpenSpeaker() => Ask(service => service.SetSpeaker(isOpen: true));

    public static int CloseMic() => Ask(service => service.SetMic(isOpen: false));

    public static int CloseSpeaker() => Ask(service => service.SetSpeaker(isOpen: false));

    public static bool SetMode(VoiceMode mode) => Ask(service => service.SetMode(mode)) == 0;

    public static bool SetMaxMsgTime(int ms) => Ask(service => service.SetLongestMessage(ms)) == 0;

    public static void JudgeVoiceMsgApplyKey(ZrCallBackCommon callback)
    {
        if (inst._isApplyMsg)
            callback(null, null);
        else if (inst.Claim(VoiceOperation.ApplyKey, Zr_ERROR_APPLYING, callback))
            inst.Send(VoiceOperation.ApplyKey, service => service.ApplyMessageKey(ServiceTimeoutMS));
    }

    protected override void OnUpdate()
    {
        if (_service != null)
            Ask(service => service.Poll());
    }

    /// <returns>0 when the service has accepted the call.</returns>
    private static int Ask(Func<IVoiceService, int> call)
    {
        try
        {
            int code = inst._service is { } service ? call(service) : Zr_ERROR_NOT_INIT;
            if (code != 0)
                Log.Warning($"The voice service refused a call: {code}");
            return code;
        }
        catch (Exception failure)
        {
            Log.Error($"The voice service failed: {failure}");
            return Zr_ERROR_EXCEPTION;
        }
    }

    private void OpenRealTimeMode(string room, VoiceRole? role, ZrCallBackCommon callback)
    {
        if (!Claim(VoiceOperation.Join, Zr_ERROR_JOINING, callback))
            return;
        if (Ask(service => service.SetMode(VoiceMode.RealTime)) is not 0 and var refusal)
            Answer(VoiceOperation.Join, ValueText.Of(refusal));
        else if (GetLastRoomName() == "")
            StartTask(JoinSoon(room, role));
        else
            QuitRealTimeMode((_, _) => StartTask(JoinSoon(room, role)), isCheckForJoin: true);
    }

    private IEnumerator JoinSoon(string room, VoiceRole? role)
    {
        yield return Wait.RealSeconds(1);
        Send(VoiceOperation.Join, service => service.JoinRoom(room, role, ServiceTimeoutMS));
    }

    // A frame later, when the first application has given up its slot and the quit has put the mode back.
    private static IEnumerator LeaveAndApplyAgain()
    {
        bool hasLeft = false;
        QuitRealTimeMode((_, _) => hasLeft = true, isCheckForJoin: false);
        do
            yield return null;
        while (!hasLeft);
        JudgeVoiceMsgApplyKey((_, _) => { });
    }

    private bool Claim(VoiceOperation operation, int busyCode, ZrCallBackCommon callback)
    {
        bool isFree = _running.TryAdd(operation, (callback, null));
        if (!isFree)
            callback(ValueText.Of(busyCode), null);
        return isFree;
    }

    private void Send(VoiceOperation operation, Func<IVoiceService, int> call)
    {
        int refusal = operation is VoiceOperation.Upload or VoiceOperation.Download ? AskOfMessages(call) : Ask(call);
        if (refusal != 0)
            Answer(operation, ValueText.Of(refusal));
        else
            _running[operation] = (_running[operation].Callback, StartTask(TimeOut(operation)));
    }

    private IEnumerator TimeOut(VoiceOperation operation)
    {
        yield return Wait.RealSeconds(OwnTimeoutSeconds);
        Answer(operation, ValueText.Of(Zr_ERROR_TIMEOUT));
    }

    /// <summary>The slot is freed last, so a callback that starts its own operation again is told that it is busy.</summary>
    private void Answer(VoiceOperation operation, string? error, object? result = null)
    {
        Listeners.Raise(() => _running[operation].Callback(error, result));
        _running.Remove(operation);
    }

    private void OnCompleted(VoiceCompletion done)
    {
        if (done.Operation == VoiceOperation.SpeechToText)
        {
            AnswerSpeech(done.Subject, done.Failure, done.Failure == null ? done.Text : null);
            return;
        }

        // One that comes after its time-out finds nobody waiting.
        if (!_running.TryGetValue(done.Operation, out var slot) || slot.Timeout == null)
            return;
        StopTask(slot.Timeout);
        _running[done.Operation] = (slot.Callback, null);
        if (done.Failure == null)
            Succeed(done);
        else
            Answer(done.Operation, done.Failure);
        if (done.Operation == VoiceOperation.Quit && !_isCheckForJoin)
            SetMode(VoiceMode.Translation);
    }

    private void Succeed(VoiceCompletion done)
    {
        if (done.Operation == VoiceOperation.Upload)
        {
            FindCaption(done.Subject);
            return;
        }

        if (done.Operation == VoiceOperation.Join)
        {
            OpenMic();
            OpenSpeaker();
        }
        if (done.Operation is VoiceOperation.Join or VoiceOperation.Quit)
            Cookie.SetPublic(LastRoomKey, done.Operation == VoiceOperation.Join ? done.Subject : "");
        _isApplyMsg |= done.Operation == VoiceOperation.ApplyKey;
        Answer(done.Operation, null);
        if (done.Operation == VoiceOperation.Download)
            Ask(service => service.Play(_curDownloadFilePath));
    }
}
