/*
 * Builds the sound library on one lasting root object and sends each play to the group of its
 * clip. Reading Bar.bar makes the root when needed; OnAwake then records the instance, adds the
 * mixer and the groups, and applies the stored settings. Music goes through TnBGMGroup, other
 * clips through the group found in _groups.
 */
using Tunora.Internal;

namespace Tunora;

/// <summary>The audio library's front, and the component on its root object. The first use makes the whole library.</summary>
public sealed partial class Bar : Component
{
    private static readonly TnAudioFade MusicIn = new(delay: 0, time: 0.5f);
    /// <summary>
    /// This pair serves music clips that come in through PlayEffect; direct callers of PlayBGM
    /// bring their own fades.
    /// </summary>
    private static readonly TnAudioFade MusicOut = new(delay: 0.5f, time: 0.5f);

    private static Bar? _bar;

    /// <summary>
    /// Indexed by the tag's number, so the tags must run from 0 without gaps. Each tag also needs
    /// its call in SetupComponents, because ApplyAudioSettings and ClearCache visit every slot
    /// without a null check.
    /// </summary>
    private readonly TnAudioGroup[] _groups = new TnAudioGroup[Enum.GetValues<AudioGroupTag>().Length];
    private TnMixer _mixer = null!;

    /// <summary>
    /// A static field outlives the world, so it is cleared for the next world to build its own
    /// library.
    /// </summary>
    static Bar() => World.Ended += () => _bar = null;

    /// <summary>
    /// A destroyed library is rebuilt only while the world goes on. During its end the destroyed
    /// instance is returned, so that a late call does not make a new root.
    /// </summary>
    public static Bar bar => _bar is null || _bar.IsDestroyed && !World.Current.IsEnding ? CreateTunora() : _bar;

    public static TnAudioGroup GetGroup(AudioGroupTag tag) => bar._groups[(int)tag];

    /// <returns>None when the play was refused, and for a music clip, which switches the music.</returns>
    public static TnAudioSource? PlayEffect(TnAudioClip? clip, TnAudioEffect[]? effects)
    {
        if (!TnAudioClip.IsGiven(clip))
            return null;
        if (clip.groupTag != AudioGroupTag.BGM)
            return GetGroup(clip.groupTag).PlayClip(clip, effects);
        PlayBGM(clip, fromLastPosition: true, MusicIn, MusicOut, effects);
        return null;
    }

    public static void PlayBGM(
        TnAudioClip? clip, bool fromLastPosition, TnAudioFade fadeIn, TnAudioFade fadeOut, TnAudioEffect[]? effects) =>
        TnBGMGroup.instance!.PlayBGM(clip, fromLastPosition, fadeIn, fadeOut, effects);

    public static void StopBGM(TnAudioFade fadeOut) => TnBGMGroup.instance!.StopBGM(fadeOut);

    public static bool IsPlayingBGM() => TnBGMGroup.instance!.IsPlayingBGM();

    public static bool IsPlayingBGM(TnAudioClip clip) => TnBGMGroup.instance!.IsPlayingBGM(clip);

    /// <summary>Destroys the idle sources of all groups.</summary>
    public static void ClearCache()
    {
        foreach (var group in bar._groups)
            group.ClearCache();
    }

    protected override void OnAwake()
    {
        // A second instance leaves before the setup, so _bar and the groups of the first stay in
        // use.
        if (_bar != null && _bar != this)
        {
            Log.Error("not allow multiply instance");
            SceneObject.Destroy();
            return;
        }
        _bar = this;
        SetupComponents();
        ApplyAudioSettings();
    }

    private static Bar CreateTunora()
    {
        var root = new SceneObject("Tunora");
        root.KeepAcrossScenes();
        return root.Add<Bar>();
    }

    private void SetupComponents()
    {
        // The mixer comes first because each group's Initialize takes it.
        _mixer = SceneObject.GetOrAdd<TnMixer>();
        SetupAudioGroup<TnMasterGroup>();
        SetupAudioGroup<TnUIGroup>();
        SetupAudioGroup<TnEffectGroup>();
        SetupAudioGroup<TnBGMGroup>();
        SetupAudioGroup<TnAmbientGroup>();
        SetupAudioGroup<TnVoiceGroup>();
    }

    private void SetupAudioGroup<T>() where T : TnAudioGroup
    {
        var group = new SceneObject(parent: Transform).Add<T>();
        // The name can only be set now, since it comes from the group component just added.
        group.SceneObject.Name = group.groupName;
        group.Initialize(_mixer);
        _groups[(int)group.groupTag] = group;
    }

    private void ApplyAudioSettings()
    {
        Sound.Voices = new VoiceLimits(TnSettings.GetMaxRealTracks(), TnSettings.GetMaxVirtualTracks());
        foreach (var group in _groups)
        {
            // Without a stored setting, a group starts at volume 1 and unmuted. The mutes saved by
            // AudioManager's switches come back here.
            group.volume = TnSettings.GetVolume(group.groupTag, 1);
            group.mute = TnSettings.GetMute(group.groupTag, false);
        }
    }
}
