namespace Tunora;

/// <summary>Changes one play. An effect keeps state between its hooks, so it serves one play at a time.</summary>
public class TnAudioEffect
{
    /// <summary>After the clip's volume, pitch and priority were applied, and before the sound starts.</summary>
    public virtual void OnBeforePlay(TnAudioClip clip, TnAudioSource source) { }

    public virtual void OnPlaying(TnAudioClip clip, TnAudioSource source) { }

    /// <summary>Once, before the source goes back to its pool: the place to undo what the next play must not inherit.</summary>
    public virtual void OnStop(TnAudioClip clip, TnAudioSource source) { }

    /// <summary>Once, when the clip has ended or was stopped.</summary>
    public virtual void OnClipStop(TnAudioClip clip, TnAudioSource source) { }

    /// <summary>Asked every frame after the clip stopped; false holds the source back from its pool.</summary>
    public virtual bool IsDone(TnAudioClip clip, TnAudioSource source) => true;
}
