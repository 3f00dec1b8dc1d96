namespace Tunora;

/// <summary>
/// A pooled player of one group. It runs the hooks of a play's effects and goes back to its pool when all of them are done,
/// so whoever keeps one must ask <see cref="isPlaying"/> before stopping it.
/// </summary>
public sealed class TnAudioSource : Component
{
    private TnAudioGroup _audioGroup = null!;
    private TnAudioClip? _clip;
    private TnAudioEffect[] _effects = [];
    private bool _wasPlaying;
    private bool _waitEffectsDone;

    public AudioSource audioSource { get; private set; } = null!;

    public AudioClip? clip => audioSource.Clip;

    /// <summary>True from the call of <see cref="Play"/> on, through a delay too.</summary>
    public bool isPlaying => audioSource.IsPlaying;

    public float time => audioSource.Time;

    public Vector3 position { get => Transform.Position; set => Transform.Position = value; }

    /// <summary>Setting it puts the source at the parent's origin.</summary>
    public Transform? parent
    {
        get => Transform.Parent;
        set
        {
            Transform.SetParent(value, keepWorldPlacement: false);
            Transform.NormalizeLocal();
        }
    }

    private bool holdsTrack => _wasPlaying || _waitEffectsDone;

    public void Initialize(TnAudioGroup group)
    {
        _audioGroup = group;
        audioSource.Output = group.mixerGroup;
        audioSource.Mute = group.mixer.isMissing;
        audioSource.PlayOnAwake = false;
        audioSource.SpatialBlend = 0;
    }

    /// <summary>Ignored while the source is busy. A record without a recording sends the source back to its pool.</summary>
    public void Play(TnAudioClip clip, float delay, TnAudioEffect[]? effects)
    {
        if (isPlaying || holdsTrack)
            return;
        if (clip.clip == null)
        {
            Log.Error("null audio clip, TnAudioClip:" + clip.Name);
            _audioGroup.RecycleAudioSource(this);
            return;
        }

        _clip = clip;
        _effects = effects ?? [];
        audioSource.Clip = clip.clip;
        audioSource.Volume = clip.volume;
        audioSource.Pitch = clip.pitch;
        audioSource.Priority = clip.priority;
        HandleBeforePlay();
        audioSource.Play(delay);
        SceneObject.Name = clip.clip.Name;
        _audioGroup.IncreaseTrackCount();
        _wasPlaying = true;
    }

    /// <summary>Without a fade it does not wait for the effects' tails either.</summary>
    public void Stop(float fadeTime)
    {
        if (!isPlaying)
            return;
        if (fadeTime > 0)
            FadeOut(fadeTime, 0);
        else
            End(recycle: true);
    }

    /// <summary>From silence up to the present volume, on scaled time.</summary>
    public void FadeIn(float time, float delay) => StartTask(FadingIn(time, delay));

    /// <summary>Down to silence and then back to the pool, on scaled time. With no time it plays on in silence.</summary>
    public void FadeOut(float time, float delay) => StartTask(FadingOut(time, delay));

    public void Reset()
    {
        End(recycle: false);
        _clip = null;
        _effects = [];
        audioSource.Clip = null;
        audioSource.Time = 0;
        StopTasks();
    }

    public void HandleBeforePlay()
    {
        foreach (var effect in _effects)
            effect.OnBeforePlay(_clip!, this);
    }

    public void HandleOnPlaying()
    {
        foreach (var effect in _effects)
            effect.OnPlaying(_clip!, this);
    }

    public void HandleOnClipStop()
    {
        foreach (var effect in _effects)
            effect.OnClipStop(_clip!, this);
        _wasPlaying = false;
        _waitEffectsDone = true;
    }

    /// <summary>Asks the effects in order, and no further than the first that is not done.</summary>
    public bool HandleWaitEffectsDone()
    {
        foreach (var effect in _effects)
        {
            if (!effect.IsDone(_clip!, this))
                return false;
        }
        return true;
    }

    public void HandleOnStop(bool recycle)
    {
        _waitEffectsDone = false;
        foreach (var effect in _effects)
            effect.OnStop(_clip!, this);
        _audioGroup.DecreaseTrackCount();
        if (recycle)
            _audioGroup.RecycleAudioSource(this);
    }

    protected override void OnAwake() => audioSource = SceneObject.GetOrAdd<AudioSource>();

    protected override void OnUpdate()
    {
        if (isPlaying)
            HandleOnPlaying();
        if (_wasPlaying && !isPlaying)
            HandleOnClipStop();
        if (_waitEffectsDone && HandleWaitEffectsDone())
            HandleOnStop(recycle: true);
    }

    // The scene, or the object that it follows, is destroyed or put away. The track must not go with it.
    protected override void OnDisabled()
    {
        if (!holdsTrack)
            return;
        End(recycle: false);
        SceneObject.Destroy();
    }

    private void End(bool recycle)
    {
        audioSource.Stop();
        if (_wasPlaying)
            HandleOnClipStop();
        if (_waitEffectsDone)
            HandleOnStop(recycle);
    }

    private IEnumerator FadingIn(float time, float delay)
    {
        float target = audioSource.Volume;
        audioSource.Volume = 0;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (time > 0)
            yield return null;
        for (float elapsed = 0; elapsed < time;)
        {
            elapsed += Clock.Delta;
            audioSource.Volume = elapsed / time * target;
            yield return null;
        }
        audioSource.Volume = target;
    }

    private IEnumerator FadingOut(float time, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        float original = audioSource.Volume;
        for (float elapsed = 0; elapsed < time;)
        {
            elapsed += Clock.Delta;
            audioSource.Volume = original * (1 - elapsed / time);
            yield return null;
        }
        audioSource.Volume = 0;
        if (time > 0)
            End(recycle: true);
    }
}
