namespace Arvenhold.Client.Account;

/// <summary>A developer's panel for the share kit's screen recorder. Only the gallery places it.</summary>
public sealed class ZrShareRECHandler : Component
{
    private const string Title = "Tessmark测试~";

    public Text ToggleLabel = null!;

    private bool _isRecording;

    private static MessageMap UserData => new() { ["score"] = "10000" };

    /// <summary>An empty hook: an edition's script replaces it to register with its recorder.</summary>
    public static void Init()
    {
    }

    public void OnClickToggle()
    {
        _isRecording = !_isRecording;
        ToggleLabel.Value = _isRecording ? "Stop" : "Start";
        if (_isRecording)
            Recorder("startRecorder");
        else
            Recorder("stopRecorder", new Action(() => Recorder("playLastRecording")));
    }

    public void OnClickEdit() => Recorder("editLastRecording", Title, UserData);

    public void OnClickSocial() => Recorder("openSocial", Title, UserData, "share");

    private static void Recorder(string method, params object?[] args) =>
        ZrUtils.Native.Call(NativeService.Recorder, method, args);
}
