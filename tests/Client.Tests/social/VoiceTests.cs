/*
 * Exercises ZrVoiceManager against a simulated service, with World moving time forward so that
 * time-outs and late completions come when a test wants them. Callbacks append their error to
 * _answers, null standing for success, and the tests compare the order as well as the content.
 * Start has to run before anything that needs the service.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class VoiceTests : PlayerTest
{
    private readonly List<string?> _answers = [];
    private SimulatedVoiceService _service = null!;

    [Fact]
    public void Without_a_service_nothing_starts()
    {
        ZrVoiceManager.Init("1");
        ZrVoiceManager.OpenRealTimeTeamMode("7", Note);

        Assert.Equal(["-106"], _answers);
        Assert.False(ZrVoiceManager.Inited || ZrVoiceManager.SetMode(VoiceMode.RealTime));
        Assert.Equal(-106, ZrVoiceManager.OpenMic());
    }

    [Fact]
    public void A_join_leaves_the_stored_room_first_and_is_busy_until_its_callback_has_returned()
    {
        Start();
        Cookie.SetPublic("LAST_VOICE_ROOM_NAME", "old");
        // Asks for another room from inside the callback: null is noted first, then -101 for the
        // refused request, which does not show up among the operations the service accepted.
        ZrVoiceManager.OpenRealTimeTeamMode("new", (error, _) =>
        {
            _answers.Add(error);
            ZrVoiceManager.OpenRealTimeTeamMode("third", Note);
        });
        World.RunSeconds(20);

        Assert.Equal([null, "-101"], _answers);
        Assert.Equal([VoiceOperation.ApplyKey, VoiceOperation.Quit, VoiceOperation.Join], _service.Accepted);
        Assert.Equal(("new", true), (ZrVoiceManager.GetLastRoomName(), _service.IsMicOpen));
        Assert.False(ZrVoiceManager.StartRecording());
    }

    [Fact]
    public void A_completion_after_the_time_out_opens_no_microphone()
    {
        Start();
        // The service holds its completion back until the time-out has answered -105. Once it
        // speaks again, the late success must change neither the room name nor the microphone.
        _service.IsSilent = true;
        ZrVoiceManager.OpenRealTimeTeamMode("7", Note);
        World.RunSeconds(13.2);
        _service.IsSilent = false;
        World.RunFrames(2);

        Assert.Equal(["-105"], _answers);
        Assert.Equal(("", false), (ZrVoiceManager.GetLastRoomName(), _service.IsMicOpen));
    }

    [Fact]
    public void Short_recordings_are_dropped_old_files_go_and_unrecognised_speech_is_still_sent()
    {
        Start();
        // No time passes between start and stop, so none of the 16 gives a path; the 0.6 seconds
        // below are enough for one.
        for (int i = 0; i < 16; i++)
            Assert.Equal((true, null), (ZrVoiceManager.StartRecording(), ZrVoiceManager.StopRecording()));
        ZrVoiceManager.StartRecording();
        World.RunSeconds(0.6);
        string path = ZrVoiceManager.StopRecording()!;
        ZrVoiceManager.UploadRecordedFile(path, (error, _, caption) => _answers.Add(error + caption));
        // Refused while the first upload is still running, so its -104 is noted before the first
        // one's answer, whose null error adds nothing to the caption.
        ZrVoiceManager.UploadRecordedFile(path, (error, _, caption) => _answers.Add(error + caption));
        World.RunFrames(2);

        Assert.Equal(12, Directory.GetFiles(Path.GetDirectoryName(path)!).Length);
        Assert.Equal(["-104", ZrLanguageBuiltin.voiceMsgNotBeRecognizedText.value], _answers);
    }

    private void Note(string? error, object? result) => _answers.Add(error);

    private void Start()
    {
        _service = SimulatedVoiceService.Install();
        World.RunFrames(2);
    }
}
