namespace Arvenhold.Client.Social;

/// <summary>A spoken message. No chat type of the server makes one; a script may.</summary>
public sealed class ChatVoiceData : ChatBaseData
{
    public string voiceId = "";
    public bool isRead;
}
