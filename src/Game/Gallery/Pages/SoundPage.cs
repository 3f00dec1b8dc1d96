/*
 * Drives a sound desk with music, volume, placed sounds and effects. SoundPage presses its
 * controls by name, and SoundDesk, a component, has the handlers that act on the game's audio
 * managers. OnStart copies the present settings into the controls, OnUpdate refreshes the meters
 * and the status line, and OnDestroyed saves the settings.
 */
using Tunora;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>
/// The switches and volumes, lobby and battle music, placed sounds and ducking. The settings are the game's own.
/// </summary>
public sealed class SoundPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        Show("Gallery/Sound");
        // The skip leaves three seconds of the track, so four seconds of waiting go past its end.
        Step("let the lobby's track end", () => Press("Tracks/Skip", seconds: 4));
        Step("fade over to the battle", () => Press("Tracks/Battle", seconds: 1));
        Step("fight on the left", () => Press("Units/Left"));
        Step("fight on the right", () => Press("Units/Right"));
        // Five presses go through the five cases of OnOddPlaces once each, wherever the shared
        // counter stands. After two unit sounds the order is 2, 3, 4, 0, 1.
        Step("fight in five odd places", () =>
        {
            for (int i = 0; i < 5; i++)
                Press("Others/OddPlaces", seconds: 1);
        });
        Step("let the herald speak", () => Press("Others/Herald"));
        Step("switch the music over", () => Press("Music/Switch"));
        Step("switch it back", () => Press("Music/Switch"));
    }

    private void Press(string control, double seconds = 0)
    {
        Pilot.Click(control);
        Pilot.Wait(seconds);
    }
}

/// <summary>
/// Holds the controls and handlers of the desk. The public fields must be set before OnStart runs,
/// and both audio groups must exist by then, since it reads their mixer groups.
/// </summary>
public sealed class SoundDesk : Component
{
    private const string Folder = "BuildOut/Sounds/";
    private const float MeterRangeDb = 48;
    private const float DuckRangeDb = 18;
    private const float FieldDepth = 10;
    private const int OddPlaces = 5;

    private static readonly string[] UnitSounds = ["born", "sword", "bow", "hit", "spell", "blast", "dead"];
    /// <summary>
    /// Full loudness at a distance of 10, falling to a fifth at 100.
    /// </summary>
    private static readonly Curve FieldRolloff = Curve.Through(new Vector2(FieldDepth, 1), new Vector2(10 * FieldDepth, 0.2f));

    public Toggle Music = null!, Sounds = null!;
    public Slider MusicVolume = null!, SoundVolume = null!, MusicMeter = null!, EffectMeter = null!, DuckMeter = null!;
    public Text Status = null!;

    private AudioMixerGroup _musicGroup = null!, _effectGroup = null!;
    /// <summary>
    /// What the status line last showed. It is null before the first update, so the first
    /// comparison differs and the line is written.
    /// </summary>
    private (AudioClip? Track, int Second, bool HasDevice)? _shown;
    /// <summary>
    /// Shared by the unit, odd-place and interface sounds, so a press of one kind also moves the
    /// others on.
    /// </summary>
    private int _presses;

    protected override void OnStart()
    {
        _musicGroup = TnBGMGroup.instance!.mixerGroup!;
        _effectGroup = TnEffectGroup.instance!.mixerGroup!;
        // The controls take on the current state silently, so that showing a setting doesn't count
        // as the player changing it.
        Music.SetSilently(AudioManager.enableBGM);
        Sounds.SetSilently(AudioManager.enableEffect);
        MusicVolume.SetSilently(TnBGMGroup.instance.volume);
        SoundVolume.SetSilently(TnEffectGroup.instance.volume);
        PlayBGMCtrl.inst.PlayUIBGM();
    }

    protected override void OnUpdate()
    {
        // Maps decibels to the bar: 0 dB gives 1, -24 dB gives 0.5 and -48 dB gives 0. Ducking is
        // taken off the music as well, so a peak of -12 dB ducked by 12 dB also shows 0.5.
        MusicMeter.Value = 1 + (Sound.ToDecibels(_musicGroup.Peak) - _musicGroup.DuckingDb) / MeterRangeDb;
        EffectMeter.Value = 1 + Sound.ToDecibels(_effectGroup.Peak) / MeterRangeDb;
        DuckMeter.Value = _musicGroup.DuckingDb / DuckRangeDb;

        var source = TnBGMGroup.instance!.playingSource;
        // Time is cut to whole seconds, so the text is rebuilt about once a second while music
        // plays, and at once when the track or the device changes.
        var now = (Track: source?.clip, Second: (int)(source?.time ?? 0), Sound.HasDevice);
        if (now == _shown)
            return;
        _shown = now;
        string music = now.Track == null ? "No music" : $"{now.Track.Name}: {now.Second} s of {now.Track.Length:0}";
        Status.Value = now.HasDevice ? music : music + "  ·  no sound device, so all is silent";
    }

    protected override void OnDestroyed() => TnSettings.SaveSettings();

    /// <summary>
    /// Sets the volume in two places: the group, which is heard at once, and the settings, which
    /// OnDestroyed saves.
    /// </summary>
    private static void SetVolume(AudioGroupTag tag, float volume)
    {
        Bar.GetGroup(tag).volume = volume;
        TnSettings.SetVolume(tag, volume);
    }

    private void OnMusic(bool isOn) => AudioManager.enableBGM = isOn;

    private void OnSounds(bool isOn) => AudioManager.enableEffect = isOn;

    private void OnMusicVolume(float volume) => SetVolume(AudioGroupTag.BGM, volume);

    /// <summary>
    /// One slider governs both effects and interface sounds. On opening it shows the effect group's
    /// volume.
    /// </summary>
    private void OnSoundVolume(float volume)
    {
        SetVolume(AudioGroupTag.Effect, volume);
        SetVolume(AudioGroupTag.UI, volume);
    }

    private void OnStop() => PlayBGMCtrl.inst.Stop();

    private void OnLobby()
    {
        OnStop();
        PlayBGMCtrl.inst.PlayUIBGM();
    }

    private void OnBattle()
    {
        OnStop();
        PlayBGMCtrl.inst.PlayBattleBGM();
    }

    /// <summary>
    /// Jumps to three seconds before the end, so that what follows a track can be heard soon. Does
    /// nothing when no source or clip is playing.
    /// </summary>
    private void OnSkip()
    {
        if (TnBGMGroup.instance!.playingSource is { clip: { } track } source)
            source.audioSource.Time = track.Length - 3;
    }

    private void OnUnit(int side)
    {
        // A point in the listener's own space, turned into a world position. With side 1 it lies
        // 20 to the right and 10 ahead, and with -1 the same to the left.
        var place = Bar.userAudioListener!.Transform.PointToWorld(FieldDepth * new Vector3(2 * side, 0, 1));
        // The remainder runs through the seven unit sounds in turn and starts over after the last.
        // The random pitch keeps repeats from sounding alike.
        AudioManager.PlayClip($"{Folder}Unit/{UnitSounds[_presses++ % UnitSounds.Length]}.asset",
            effects: [Bar.EffectRandomPitch(-0.08f, 0.08f), Bar.Effect3D(place, 1, 0, FieldRolloff)]);
    }

    private void OnHerald() => AudioManager.PlayClip(Folder + "Guide/herald.asset");

    /// <summary>
    /// Chooses the effects by the counter's remainder by five, always on the same sword sound, so
    /// that the effect alone makes the difference. The last arm takes remainder 4.
    /// </summary>
    private void OnOddPlaces() => AudioManager.PlayClip(Folder + "Unit/sword.asset", effects: (_presses++ % OddPlaces) switch
    {
        0 => [Bar.EffectEcho(cave => cave.DelayMs = 280), Bar.EffectReverb(cave => cave.DecayTime = 2.5f)],
        1 => [Bar.EffectLowPass(door => door.CutoffHz = 500)],
        2 => [Bar.EffectHighPass(pipe => pipe.CutoffHz = 2500)],
        3 => [Bar.EffectChorus(twins => twins.DelayMs = 60)],
        _ => [Bar.EffectOverridePitch(0.6f), Bar.EffectOverridePriority(0)],
    });

    private void OnInterface()
    {
        // The folder is listed on each press, so the sounds need no list here, and the counter
        // steps through what is found.
        var sounds = Assets.ListFiles(Folder + "UI", "*.asset");
        AudioManager.PlayClip(sounds[_presses++ % sounds.Count].Path);
    }
}
