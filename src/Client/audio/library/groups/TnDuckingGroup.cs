namespace Tunora;

/// <summary>A group that the music gives way to.</summary>
public abstract class TnDuckingGroup : TnAudioGroup
{
    /// <summary>How much of this group reaches the music's ducking stage, from -80 dB (nothing) to 0 dB.</summary>
    public float sendDuckLevel
    {
        get => mixer.GetSendDuckLevel(groupName);
        set => mixer.SetSendDuckLevel(groupName, Math.Clamp(value, -80, 0));
    }
}

/// <summary>The sounds of units, skills and projectiles.</summary>
public sealed class TnEffectGroup : TnDuckingGroup
{
    public static TnEffectGroup? instance => Bar.GetGroup(AudioGroupTag.Effect) as TnEffectGroup;

    public override string groupName => "Effect";

    public override AudioGroupTag groupTag => AudioGroupTag.Effect;
}

/// <summary>Speech.</summary>
public sealed class TnVoiceGroup : TnDuckingGroup
{
    public static TnVoiceGroup? instance => Bar.GetGroup(AudioGroupTag.Voice) as TnVoiceGroup;

    public override string groupName => "Voice";

    public override AudioGroupTag groupTag => AudioGroupTag.Voice;
}
