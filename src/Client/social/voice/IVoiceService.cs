namespace Arvenhold.Client.Social;

public enum VoiceMode { RealTime, Messages, Translation }

public enum VoiceRole { None, Speaker, Listener }

public enum VoiceOperation { Join, Quit, ApplyKey, Upload, Download, SpeechToText }

/// <summary>How an operation of the service has ended.</summary>
/// <param name="Failure">The name of the completion code; null for a success.</param>
/// <param name="Subject">The room's name or the file's id.</param>
/// <param name="Text">The recognised words.</param>
public sealed record VoiceCompletion(VoiceOperation Operation, string? Failure, string Subject = "", string Text = "");

/// <summary>An outside voice service. Every call answers with a code, 0 when it is accepted.</summary>
public interface IVoiceService
{
    const int WrongMode = 4102;

    /// <summary>Raised only from within <see cref="Poll"/>.</summary>
    event Action<VoiceCompletion>? Completed;

    int Start(string appId, string appKey, string playerId);
    int Poll();
    int Pause(bool isPaused);
    int SetMode(VoiceMode mode);
    int SetLongestMessage(int milliseconds);
    int ApplyMessageKey(int timeoutMS);

    /// <param name="role">In a national room; null joins a team's.</param>
    int JoinRoom(string room, VoiceRole? role, int timeoutMS);
    int QuitRoom(string room, int timeoutMS);
    int SetMic(bool isOpen);
    int SetSpeaker(bool isOpen);

    int StartRecording(string path);
    int StopRecording();
    int Upload(string path, int timeoutMS);
    int Download(string fileId, string path, int timeoutMS);
    int SpeechToText(string fileId, int timeoutMS);
    int Play(string path);
}
