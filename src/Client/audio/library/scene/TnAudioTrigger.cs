namespace Tunora;

/// <summary>Attaches a sound to an object without code.</summary>
public class TnAudioTrigger : Component
{
    public TnAudioClip? clip { get; set; }

    /// <summary>For a clip's event.</summary>
    public void Play() => Trigger(null);

    public virtual void Trigger(TnAudioEffect[]? effects)
    {
        if (clip != null)
            Bar.PlayEffect(clip, effects);
    }
}
