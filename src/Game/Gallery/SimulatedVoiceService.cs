/*
 * Stands in for a real voice service where voice features are to run without sound. A call that
 * can complete later goes through `Take`, which either refuses it with a code or queues its
 * completion. `Poll` then raises `Completed` for what is queued, in the order of the calls.
 * Messages are judged by the mode, rooms by `RoomCode`, so the two can be made to fail separately.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>A voice service that carries no sound and completes every call at the next poll. It recognises no speech.</summary>
public sealed class SimulatedVoiceService : IVoiceService
{
    /// <summary>
    /// Completions not yet raised; they stay here while `IsSilent` is set.
    /// </summary>
    private readonly Queue<VoiceCompletion> _due = [];
    private VoiceMode _mode;

    public event Action<VoiceCompletion>? Completed;

    /// <summary>Completions wait until this is cleared.</summary>
    public bool IsSilent { get; set; }

    public bool IsMicOpen { get; private set; }

    /// <summary>What it answers who joins or leaves a room.</summary>
    public int RoomCode { get; set; }

    /// <summary>The operations that it has accepted.</summary>
    public List<VoiceOperation> Accepted { get; } = [];

    /// <summary>
    /// Message calls are refused in real-time mode and accepted in the others.
    /// </summary>
    private int MessageCode => _mode == VoiceMode.RealTime ? IVoiceService.WrongMode : 0;

    /// <summary>Starts one, with all that the server can switch on.</summary>
    public static SimulatedVoiceService Install()
    {
        var service = new SimulatedVoiceService();
        // A copy of the configuration with three switches set to "1", put in place before the
        // manager starts.
        ConfigSystem.GetInstance().InitConfig(new(new ConfigModule().GetConfig())
        {
            [ZrVoiceManager.Zr_CONFIG_NEED_INIT] = "1", [ZrVoiceManager.Zr_CONFIG_NEED_REALTIME_IN_BATTLE] = "1",
            [ZrVoiceManager.Zr_CONFIG_NEED_VOICE_MSG_IN_BATTLE] = "1",
        });
        // Must come before `Init`, so that the manager starts with this service.
        ZrVoiceManager.inst.InstalledService = service;
        ZrVoiceManager.Init(Player.ForceGetLocalPlayer().PlayerID);
        return service;
    }

    public int Poll()
    {
        // Silence is tested before dequeuing, so no completion is lost to it. A handler that sets
        // `IsSilent` holds back the rest, and one that makes a new call gets its completion in
        // this same poll.
        while (!IsSilent && _due.TryDequeue(out var done))
            Completed?.Invoke(done);
        return 0;
    }

    public int SetMode(VoiceMode mode)
    {
        _mode = mode;
        return 0;
    }

    public int SetMic(bool isOpen)
    {
        IsMicOpen = isOpen;
        return 0;
    }

    public int SetSpeaker(bool isOpen) => 0;

    public int StartRecording(string path)
    {
        // Leaves an empty file, so that a recording exists at the path; a refused call does not
        // touch the disk.
        if (MessageCode == 0)
            File.WriteAllBytes(path, []);
        return MessageCode;
    }

    public int Start(string appId, string appKey, string playerId) => 0;

    public int Pause(bool isPaused) => 0;

    public int SetLongestMessage(int milliseconds) => 0;

    public int StopRecording() => MessageCode;

    public int Play(string path) => MessageCode;

    public int ApplyMessageKey(int timeoutMS) => Take(MessageCode, new(VoiceOperation.ApplyKey, null));

    public int JoinRoom(string room, VoiceRole? role, int timeoutMS) => Take(RoomCode, new(VoiceOperation.Join, null, room));

    public int QuitRoom(string room, int timeoutMS) => Take(RoomCode, new(VoiceOperation.Quit, null, room));

    /// <summary>
    /// The bare file name serves as the file's id: `clips/a.bin` gives `a.bin`.
    /// </summary>
    public int Upload(string path, int timeoutMS) => Take(MessageCode, new(VoiceOperation.Upload, null, Path.GetFileName(path)));

    /// <summary>
    /// Only reports completion; nothing is written to `path`.
    /// </summary>
    public int Download(string fileId, string path, int timeoutMS) =>
        Take(MessageCode, new(VoiceOperation.Download, null, fileId));

    /// <summary>
    /// Accepted like any other call, as the failure comes with the completion.
    /// </summary>
    public int SpeechToText(string fileId, int timeoutMS) =>
        Take(MessageCode, new(VoiceOperation.SpeechToText, "NOT_RECOGNISED", fileId));

    /// <summary>
    /// Code 0 records the operation and queues its completion. Any other code goes straight back,
    /// and no completion follows.
    /// </summary>
    private int Take(int code, VoiceCompletion completion)
    {
        if (code == 0)
        {
            Accepted.Add(completion.Operation);
            _due.Enqueue(completion);
        }
        return code;
    }
}
