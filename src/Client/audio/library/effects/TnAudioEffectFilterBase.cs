namespace Tunora.Internal;

/// <summary>
/// Switches an engine filter on for one play, and holds the source until the filter's tail has died away.
/// For scripts only.
/// </summary>
public abstract class TnAudioEffectFilterBase<TFilter> : TnAudioEffect where TFilter : AudioFilter
{
    private Action<TFilter>? _propModifier;
    private bool _startWaitDecay;
    private float _decayCountdown;

    /// <param name="propertyModifier">Sets the filter up. What it leaves alone stays as the source's last play had it.</param>
    public virtual TnAudioEffect Initialize(Action<TFilter>? propertyModifier)
    {
        _propModifier = propertyModifier;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source)
    {
        var filter = source.SceneObject.GetOrAdd<TFilter>();
        filter.Enabled = true;
        Listeners.Raise(_propModifier, filter);
        _decayCountdown = OnCalcDecayTime(filter, clip, source);
        _startWaitDecay = false;
    }

    public override void OnClipStop(TnAudioClip clip, TnAudioSource source) => _startWaitDecay = _decayCountdown > 0;

    public override bool IsDone(TnAudioClip clip, TnAudioSource source)
    {
        if (_startWaitDecay)
            _decayCountdown -= Clock.Delta;
        return _decayCountdown <= 0;
    }

    public override void OnStop(TnAudioClip clip, TnAudioSource source) => source.SceneObject.Get<TFilter>()?.Enabled = false;

    /// <summary>The length of the tail, in seconds.</summary>
    protected virtual float OnCalcDecayTime(TFilter filter, TnAudioClip clip, TnAudioSource source) => 0;
}
