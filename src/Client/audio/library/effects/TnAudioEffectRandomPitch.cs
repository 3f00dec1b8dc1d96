namespace Tunora;

/// <summary>Adds a random offset to the pitch, so that a sound that repeats never sounds quite the same.</summary>
public sealed class TnAudioEffectRandomPitch : TnAudioEffect
{
    private float _from;
    private float _to;
    private float _pitchOffset;

    public TnAudioEffectRandomPitch Initialize(float offsetFrom, float offsetTo)
    {
        _from = offsetFrom;
        _to = offsetTo;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source)
    {
        _pitchOffset = TnChance.Range(_from, _to);
        source.audioSource.Pitch += _pitchOffset;
    }

    public override void OnStop(TnAudioClip clip, TnAudioSource source) => source.audioSource.Pitch -= _pitchOffset;
}
