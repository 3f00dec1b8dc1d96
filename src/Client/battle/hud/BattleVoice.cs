namespace BattleLogic;

/// <summary>The voice service that battles talk through, set once it has started. Without one they have no voice.</summary>
public static class BattleVoice
{
    static BattleVoice() => World.Ended += () => (Room, Messages) = (null, null);

    public static IBattleVoiceRoom? Room { get; set; }

    public static IVoiceMessages? Messages { get; set; }
}

/// <summary>Talk while the battle goes on. The error callbacks get the service's code.</summary>
public interface IBattleVoiceRoom
{
    void Join(string room, Action onJoined, Action<string> onError);

    void Leave(Action onLeft, Action<string> onError);
}

/// <summary>Spoken messages in the battle's chat.</summary>
public interface IVoiceMessages
{
    bool StartRecording();

    /// <returns>The file's path; empty when it was too short or failed.</returns>
    string StopRecording();

    void CloseRecording();

    /// <param name="onDone">Gets an error text, empty on success, the file's id, and the words that were recognised.</param>
    void UploadRecordedFile(string path, Action<string, string, string> onDone);

    void DownloadAndPlay(string fileId);
}
