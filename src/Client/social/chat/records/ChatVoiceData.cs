namespace Arvenhold.Client.Social;

/// <summary>A spoken message. For scripts only.</summary>
public sealed class ChatVoiceData : ChatBaseData
{
    public string voiceId = "";
    public bool isRead;
}
