using Tunora.Internal;

namespace Tunora;

/// <summary>The names are part of the preference keys and of the mixer's parameters.</summary>
public enum AudioGroupTag { Master, Effect, BGM, UI, Voice, Ambient }

/// <summary>A channel of the mixer, with its own volume, its limit of tracks and its pool of sources.</summary>
public abstract class TnAudioGroup : Component
{
    private float _volume;
    private float _pitch;
    private bool _mute;
    private int _playingTracksCount;
    private int _maxTrackCount = 128;
    private bool _logWhenReachdeMaxTrack = true;
    private bool _maxTrackTriggered;
    private TnMixer _mixer = null!;
    private TnAudioSourceCache _audioSourceCache = null!;

    public abstract string groupName { get; }

    public abstract AudioGroupTag groupTag { get; }

    public float volume
    {
        get => _volume;
        set
        {
            _volume = Maths.Clamp01(value);
            if (!_mute)
                _mixer.SetVolume(groupName, _volume);
        }
    }

    public float pitch
    {
        get => _pitch;
        set => _mixer.SetPitch(groupName, _pitch = Math.Clamp(value, -3, 3));
    }

    /// <summary>A muted group keeps playing, in silence.</summary>
    public bool mute
    {
        get => _mute;
        set
        {
            _mute = value;
            _mixer.SetVolume(groupName, _mute ? 0 : _volume);
        }
    }

    public int maxTracksCount { get => _maxTrackCount; set => _maxTrackCount = Math.Max(0, value); }

    public int playingTracksCount => _playingTracksCount;

    public bool logWhenReachedMaxTracks { get => _logWhenReachdeMaxTrack; set => _logWhenReachdeMaxTrack = value; }

    public AudioMixerGroup? mixerGroup => _mixer.GetMixerGroup(groupName);

    internal TnMixer mixer => _mixer;

    public virtual void Initialize(TnMixer mixer)
    {
        _mixer = mixer;
        _audioSourceCache = SceneObject.Add<TnAudioSourceCache>();
        _audioSourceCache.Initialize(this);
    }

    /// <returns>None when the group is full or there is nothing to play.</returns>
    public virtual TnAudioSource? PlayClip(TnAudioClip? clip, TnAudioEffect[]? effects)
    {
        if (!TnAudioClip.IsGiven(clip) || CheckReachedMaxTrack() || World.Current.IsEnding)
            return null;
        var source = TakeSource();
        source.Play(clip, 0, effects);
        return source.clip == null ? null : source;
    }

    /// <summary>Destroys the idle sources; those in use are not touched.</summary>
    public void ClearCache() => _audioSourceCache.Clear();

    /// <summary>Warns once for each stretch of time in which the group is full.</summary>
    public bool CheckReachedMaxTrack()
    {
        if (_playingTracksCount < _maxTrackCount)
            return false;
        if (_logWhenReachdeMaxTrack && !_maxTrackTriggered)
        {
            _maxTrackTriggered = true;
            Log.Warning($"reaching max track count! group:{groupName} max track:{maxTracksCount}");
        }
        return true;
    }

    public void IncreaseTrackCount() => _playingTracksCount++;

    public void DecreaseTrackCount()
    {
        _playingTracksCount = Math.Max(0, _playingTracksCount - 1);
        if (_playingTracksCount < _maxTrackCount)
            _maxTrackTriggered = false;
    }

    public void RecycleAudioSource(TnAudioSource source) => _audioSourceCache.Put(source);

    protected TnAudioSource TakeSource() => _audioSourceCache.Take();
}
