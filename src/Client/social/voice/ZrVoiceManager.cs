using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>
/// The one front to the voice service. Every operation answers once: with no error text for a success, else with one of the
/// codes here, the code with which the service refused it, or the name of the service's failure.
/// </summary>
public sealed partial class ZrVoiceManager : Component, IBattleVoiceRoom
{
    public const string Zr_ERROR_QUITING = "-100", Zr_ERROR_JOINING = "-101", Zr_ERROR_APPLYING = "-102",
        Zr_ERROR_DOWNLOADING = "-103", Zr_ERROR_UPLOADING = "-104", Zr_ERROR_TIMEOUT = "-105",
        Zr_ERROR_NOT_INIT = "-106", Zr_ERROR_EXCEPTION = "-107";

    /// <summary>The server's switches; "1" turns one on.</summary>
    public const string Zr_CONFIG_NEED_INIT = "NeedInitVoice", Zr_CONFIG_NEED_REALTIME_IN_BATTLE = "NeedRealTimeVoiceInBattle",
        Zr_CONFIG_NEED_VOICE_MSG_IN_BATTLE = "NeedVoiceMsgInBattle";

    private const string LastRoomKey = "LAST_VOICE_ROOM_NAME";
    private const int ServiceTimeoutMS = 10_000, OwnTimeoutSeconds = ServiceTimeoutMS / 1000 + 2;

    /// <summary>The operations under way, each with its callback and, once the service has it, its time-out.</summary>
    private readonly Dictionary<VoiceOperation, (ZrCallBackCommon Callback, TaskHandle? Timeout)> _running = [];

    private IVoiceService? _service;
    private bool _isCheckForJoin, _isApplyMsg;

    public static ZrVoiceManager inst => Resident.Of<ZrVoiceManager>();

    /// <summary>The service that <see cref="Init"/> starts. The game ships with none, and so shows no voice controls.</summary>
    [NotCopied]
    public IVoiceService? InstalledService { get; set; }

    public bool Inited { get; private set; }

    public static string GetLastRoomName() => Cookie.GetPublic(LastRoomKey) ?? "";

    /// <summary>After every login.</summary>
    public void Init(string pid)
    {
        if (InstalledService == null || ConfigSystem.GetInstance().GetValueByKey(Zr_CONFIG_NEED_INIT) != "1")
            return;
        if (_service == null)
            (_service = InstalledService).Completed += OnCompleted;

        Listeners.Raise(() =>
        {
            Note(_service.Start(BuildKeys.Current.VoiceAppId, BuildKeys.Current.VoiceAppKey, pid));
            Note(_service.SetMode(VoiceMode.Translation));
            Note(_service.SetLongestMessage(Zr_VOICE_MSG_MAX_TIME));
            JudgeVoiceMsgApplyKey((error, _) =>
            {
                if (error == ValueText.Of(IVoiceService.WrongMode))
                    StartTask(LeaveAndApplyAgain());
            });
            Inited = true;
            BattleVoice.Room = this;
            BattleVoice.Messages = this;
        });
    }

    public void OpenRealTimeTeamMode(string roomName, ZrCallBackCommon callback) => OpenRealTimeMode(roomName, null, callback);

    public void OpenRealTimeNationMode(string roomName, VoiceRole role, ZrCallBackCommon callback) =>
        OpenRealTimeMode(roomName, role, callback);

    /// <param name="isCheckForJoin">A join follows, so the service stays in its real-time mode.</param>
    public void QuitRealTimeMode(ZrCallBackCommon callback, bool isCheckForJoin)
    {
        if (!Claim(VoiceOperation.Quit, Zr_ERROR_QUITING, callback))
            return;
        _isCheckForJoin = isCheckForJoin;
        if (GetLastRoomName() == "")
        {
            Answer(VoiceOperation.Quit, null);
            return;
        }

        Send(VoiceOperation.Quit, service =>
        {
            service.SetMicAndSpeaker(false);
            return service.QuitRoom(GetLastRoomName(), ServiceTimeoutMS);
        });
    }

    public void JudgeVoiceMsgApplyKey(ZrCallBackCommon callback)
    {
        if (_isApplyMsg)
            callback(null, null);
        else if (Claim(VoiceOperation.ApplyKey, Zr_ERROR_APPLYING, callback))
            Send(VoiceOperation.ApplyKey, service => service.ApplyMessageKey(ServiceTimeoutMS));
    }

    void IBattleVoiceRoom.Join(string room, Action onJoined, Action<string> onError) =>
        OpenRealTimeTeamMode(room, Either(onJoined, onError));

    void IBattleVoiceRoom.Leave(Action onLeft, Action<string> onError) =>
        QuitRealTimeMode(Either(onLeft, onError), isCheckForJoin: false);

    protected override void OnUpdate() => Note(_service?.Poll() ?? 0);

    protected override void OnPause(bool isPaused) => Note(_service?.Pause(isPaused) ?? 0);

    private static ZrCallBackCommon Either(Action onDone, Action<string> onError) => (error, _) =>
    {
        if (error == null)
            onDone();
        else
            onError(error);
    };

    private static void Note(int code)
    {
        if (code != 0)
            Log.Warning($"The voice service refused a call: {code}");
    }

    private void OpenRealTimeMode(string room, VoiceRole? role, ZrCallBackCommon callback)
    {
        if (!Claim(VoiceOperation.Join, Zr_ERROR_JOINING, callback))
            return;
        if (Ask(service => service.SetMode(VoiceMode.RealTime)) is { } refusal)
            Answer(VoiceOperation.Join, refusal);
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
    private IEnumerator LeaveAndApplyAgain()
    {
        bool hasLeft = false;
        QuitRealTimeMode((_, _) => hasLeft = true, isCheckForJoin: false);
        do
            yield return null;
        while (!hasLeft);
        JudgeVoiceMsgApplyKey((_, _) => { });
    }

    private bool Claim(VoiceOperation operation, string busyCode, ZrCallBackCommon callback)
    {
        bool isFree = _running.TryAdd(operation, (callback, null));
        if (!isFree)
            callback(busyCode, null);
        return isFree;
    }

    /// <returns>The error text; null when the service has accepted the call.</returns>
    private string? Ask(Func<IVoiceService, int> call)
    {
        try
        {
            return _service == null ? Zr_ERROR_NOT_INIT : call(_service) is not 0 and var code ? ValueText.Of(code) : null;
        }
        catch (Exception failure)
        {
            Log.Error($"The voice service failed: {failure}");
            return Zr_ERROR_EXCEPTION;
        }
    }

    private void Send(VoiceOperation operation, Func<IVoiceService, int> call)
    {
        if ((operation is VoiceOperation.Upload or VoiceOperation.Download ? AskOfMessages(call) : Ask(call)) is { } refusal)
            Answer(operation, refusal);
        else
            _running[operation] = (_running[operation].Callback, StartTask(TimeOut(operation)));
    }

    private IEnumerator TimeOut(VoiceOperation operation)
    {
        yield return Wait.RealSeconds(OwnTimeoutSeconds);
        Answer(operation, Zr_ERROR_TIMEOUT);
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
            Note(_service!.SetMode(VoiceMode.Translation));
    }

    private void Succeed(VoiceCompletion done)
    {
        if (done.Operation == VoiceOperation.Upload)
        {
            FindCaption(done.Subject);
            return;
        }

        if (done.Operation == VoiceOperation.Join)
            Note(_service!.SetMicAndSpeaker(true));
        if (done.Operation is VoiceOperation.Join or VoiceOperation.Quit)
            Cookie.SetPublic(LastRoomKey, done.Operation == VoiceOperation.Join ? done.Subject : "");
        _isApplyMsg |= done.Operation == VoiceOperation.ApplyKey;
        Answer(done.Operation, null);
        if (done.Operation == VoiceOperation.Download)
            Note(_service!.Play(_curDownloadFilePath));
    }
}
