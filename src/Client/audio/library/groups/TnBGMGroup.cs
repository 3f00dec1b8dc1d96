namespace Tunora;

/// <param name="delay">Seconds before the volume begins to move.</param>
/// <param name="time">Seconds that it then takes.</param>
public readonly record struct TnAudioFade(float delay, float time);

/// <summary>The music: one current track, which plays once, and those that are still fading away.</summary>
public sealed class TnBGMGroup : TnAudioGroup
{
    private readonly Dictionary<AudioClip, float> _BGMTimeRecords = [];
    private TnAudioSource? _playingSource;

    public static TnBGMGroup? instance => Bar.GetGroup(AudioGroupTag.BGM) as TnBGMGroup;

    public override string groupName => "BGM";

    public override AudioGroupTag groupTag => AudioGroupTag.BGM;

    /// <summary>The level of effects and voices above which the music gives way, from -80 to 0 dB.</summary>
    public float duckThreshold
    {
        get => mixer.GetBGMDuckThreshold(groupName);
        set => mixer.SetBGMDuckThreshold(groupName, Math.Clamp(value, -80, 0));
    }

    /// <summary>The current track; none when no music plays.</summary>
    public TnAudioSource? playingSource => IsPlayingBGM() ? _playingSource : null;

    /// <summary>
    /// Switches to the clip, unless it is playing already. Music is counted, but not held to the limit of tracks.
    /// </summary>
    public void PlayBGM(
        TnAudioClip? clip, bool fromLastPosition, TnAudioFade fadeIn, TnAudioFade fadeOut, TnAudioEffect[]? effects)
    {
        if (!TnAudioClip.IsGiven(clip) || IsPlayingBGM() && IsPlayingBGM(clip) || World.Current.IsEnding)
            return;
        StopBGM(fadeOut);

        var source = TakeSource();
        source.parent = Transform;
        source.audioSource.SpatialBlend = 0;
        source.audioSource.Loop = false;
        source.Play(clip, fadeIn.delay, effects);
        if (source.clip is not { } track)
            return;

        _playingSource = source;
        source.FadeIn(fadeIn.time, fadeIn.delay);
        if (fromLastPosition && _BGMTimeRecords.TryGetValue(track, out float position) && position < track.Length)
            source.audioSource.Time = position;
    }

    /// <summary>Fades the current track out and remembers where the fade leaves it.</summary>
    public void StopBGM(TnAudioFade fadeOut)
    {
        if (playingSource is { clip: { } track } source)
        {
            _BGMTimeRecords[track] = fadeOut.delay + (fadeOut.time + source.time);
            source.FadeOut(fadeOut.time, fadeOut.delay);
        }
        _playingSource = null;
    }

    public bool IsPlayingBGM() => _playingSource != null && _playingSource.isPlaying;

    public bool IsPlayingBGM(TnAudioClip clip) => _playingSource != null && clip.clip != null && _playingSource.clip == clip.clip;
}
