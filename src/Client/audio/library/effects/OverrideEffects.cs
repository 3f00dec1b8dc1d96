namespace Tunora;

/// <summary>Replaces the volume that the clip record and earlier effects gave. For scripts only.</summary>
public sealed class TnAudioEffectOverrideVolume : TnAudioEffect
{
    private float _volume;

    public TnAudioEffectOverrideVolume Initialize(float volume)
    {
        _volume = volume;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source) => source.audioSource.Volume = _volume;
}

/// <summary>Replaces the pitch that the clip record and earlier effects gave. For scripts only.</summary>
public sealed class TnAudioEffectOverridePitch : TnAudioEffect
{
    private float _pitch;

    public TnAudioEffectOverridePitch Initialize(float pitch)
    {
        _pitch = pitch;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source) => source.audioSource.Pitch = _pitch;
}

/// <summary>Replaces the priority that the clip record and earlier effects gave. For scripts only.</summary>
public sealed class TnAudioEffectOverridePriority : TnAudioEffect
{
    private int _priority;

    public TnAudioEffectOverridePriority Initialize(int priority)
    {
        _priority = priority;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source) => source.audioSource.Priority = _priority;
}
