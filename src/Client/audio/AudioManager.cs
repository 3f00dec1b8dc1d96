using Arvenhold.Client.Shell;
using Tunora;

namespace Arvenhold.Client.Audio;

/// <summary>
/// The game's one door to sound. A clip plays in the group that its record names; one tagged as music switches the music.
/// The forms that take a path load first: when there is no such clip, nothing plays and the callback is never called.
/// </summary>
public static class AudioManager
{
    private static readonly TnAudioFade _bgmFadeIn = new(delay: 0, time: 0.5f);
    private static readonly TnAudioFade _bgmFadeOut = new(delay: 0.5f, time: 0.5f);

    /// <summary>The music switch, remembered over a restart. Music that is switched off plays on in silence.</summary>
    public static bool enableBGM
    {
        get => !TnBGMGroup.instance!.mute;
        set => Switch(value, AudioGroupTag.BGM);
    }

    /// <summary>The switch of effects and interface sounds, remembered over a restart. Voices are not affected.</summary>
    public static bool enableEffect
    {
        get => !TnEffectGroup.instance!.mute;
        set => Switch(value, AudioGroupTag.Effect, AudioGroupTag.UI);
    }

    public static TnAudioSource? PlayClip(TnAudioClip? clip, TnAudioEffect[]? effects = null) =>
        clip == null ? null : Bar.PlayEffect(clip, effects);

    public static void PlayClip(string clipPath, Action<TnAudioSource?>? callback = null, TnAudioEffect[]? effects = null) =>
        LoadAndPlay(clipPath, callback, effects, PlayClip);

    /// <summary>The sound follows the transform.</summary>
    public static TnAudioSource? PlayClip3D(
        TnAudioClip? clip, Transform? trans, float spatialBlend, TnAudioEffect[]? effects = null) =>
        PlayClip(clip, Join(effects, [Bar.Effect3D(trans, spatialBlend, 0, null)]));

    public static TnAudioSource? PlayClip3D(
        TnAudioClip? clip, Vector3 position, float spatialBlend, TnAudioEffect[]? effects = null) =>
        PlayClip(clip, Join(effects, [Bar.Effect3D(position, spatialBlend, 0, null)]));

    public static void PlayClip3D(
        string clipPath, Transform? trans, float spatialBlend,
        Action<TnAudioSource?>? callback = null, TnAudioEffect[]? effects = null) =>
        LoadAndPlay(clipPath, callback, (trans, spatialBlend, effects),
            static (clip, how) => PlayClip3D(clip, how.trans, how.spatialBlend, how.effects));

    public static void PlayClip3D(
        string clipPath, Vector3 position, float spatialBlend,
        Action<TnAudioSource?>? callback = null, TnAudioEffect[]? effects = null) =>
        LoadAndPlay(clipPath, callback, (position, spatialBlend, effects),
            static (clip, how) => PlayClip3D(clip, how.position, how.spatialBlend, how.effects));

    /// <summary>The sound comes from where the element is on screen; it is plain when the element is gone by now.</summary>
    public static TnAudioSource? PlayClipUI3D(
        TnAudioClip? clip, Transform? trans, float spatialBlend, float minRolloff, TnAudioEffect[]? effects = null) =>
        trans == null ? PlayClip(clip, effects) : PlayClipUI3D(clip, trans.Position, spatialBlend, minRolloff, effects);

    public static TnAudioSource? PlayClipUI3D(
        TnAudioClip? clip, Vector3 position, float spatialBlend, float minRolloff, TnAudioEffect[]? effects = null) =>
        PlayClip(clip, Join(effects, [Bar.EffectUI3D(position, ZrBaseApp.inst?.defaultCamera, spatialBlend, minRolloff)]));

    public static void PlayClipUI3D(
        string clipPath, Transform? trans, float spatialBlend, float minRolloff,
        Action<TnAudioSource?>? callback = null, TnAudioEffect[]? effects = null) =>
        LoadAndPlay(clipPath, callback, (trans, spatialBlend, minRolloff, effects),
            static (clip, how) => PlayClipUI3D(clip, how.trans, how.spatialBlend, how.minRolloff, how.effects));

    public static void PlayClipUI3D(
        string clipPath, Vector3 position, float spatialBlend, float minRolloff,
        Action<TnAudioSource?>? callback = null, TnAudioEffect[]? effects = null) =>
        LoadAndPlay(clipPath, callback, (position, spatialBlend, minRolloff, effects),
            static (clip, how) => PlayClipUI3D(clip, how.position, how.spatialBlend, how.minRolloff, how.effects));

    public static void PlayBGM(TnAudioClip? clip, bool fromLastPosition)
    {
        if (clip != null)
            Bar.PlayBGM(clip, fromLastPosition, _bgmFadeIn, _bgmFadeOut, []);
    }

    public static void PlayBGM(string clipPath, bool fromLastPosition) =>
        LoadClipAsync(clipPath, clip => PlayBGM(clip, fromLastPosition));

    public static void StopBGM() => Bar.StopBGM(_bgmFadeOut);

    /// <summary>Silences the music for a while. The player's switch is left as it is stored.</summary>
    public static void MuteBGMFor(float seconds)
    {
        TnBGMGroup.instance!.mute = true;
        Tween.After(seconds, () => TnBGMGroup.instance!.mute = TnSettings.GetMute(AudioGroupTag.BGM, false)).Unscaled();
    }

    /// <summary>Whether a music track plays, heard or not.</summary>
    public static bool IsInPlay() => Bar.IsPlayingBGM();

    public static TnAudioEffect[]? Join(TnAudioEffect[]? origin, TnAudioEffect[]? effects) =>
        origin is null or [] ? effects : effects is null or [] ? origin : [.. origin, .. effects];

    /// <summary>Calls back only when the path names a clip.</summary>
    public static void LoadClipAsync(string path, Action<TnAudioClip> callback) =>
        ZrResources.LoadAsync<TnAudioClip>(path, asset =>
        {
            if (asset is TnAudioClip clip)
                callback(clip);
        });

    // The arguments travel by value, so that only a play that has to wait for its clip allocates a closure.
    private static void LoadAndPlay<THow>(
        string path, Action<TnAudioSource?>? callback, THow how, Func<TnAudioClip, THow, TnAudioSource?> play)
    {
        if (ZrResources.GetCached<TnAudioClip>(path) is { } clip)
            Listeners.Raise(callback, play(clip, how));
        else
            PlayWhenLoaded(path, callback, how, play);
    }

    private static void PlayWhenLoaded<THow>(
        string path, Action<TnAudioSource?>? callback, THow how, Func<TnAudioClip, THow, TnAudioSource?> play) =>
        LoadClipAsync(path, clip => Listeners.Raise(callback, play(clip, how)));

    private static void Switch(bool isOn, params ReadOnlySpan<AudioGroupTag> tags)
    {
        foreach (var tag in tags)
        {
            Bar.GetGroup(tag).mute = !isOn;
            TnSettings.SetMute(tag, !isOn);
        }
        TnSettings.SaveSettings();
    }
}
