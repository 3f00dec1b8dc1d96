/*
 * Plays a fixed sequence of music and sounds into a recording instead of judging it by ear, and
 * prints the levels. Run prepares a world with a listener and neutral volumes, then calls
 * PlayMusic and PlaySounds. Both go through Watch, which starts something, advances the world by
 * given stretches and measures what each added to the shared recording. At the end the peak is
 * printed and, if a file is named, SaveWave stores the whole recording.
 */
using System.Runtime.InteropServices;
using Tunora;

namespace Arvenhold.Game;

public sealed class SoundCheckCommand : Command
{
    private const string Folder = "BuildOut/Sounds/";

    /// <summary>
    /// Set by Run before the first Watch; Run also disposes it, through its local variable.
    /// </summary>
    private SoundRecording _recording = null!;

    public override string Usage => "--sound-check [FILE.wav]";

    public override string Summary =>
        "Renders music, a cross-fade, a voice and placed sounds into a buffer and prints their levels.";

    public override int Run(Arguments arguments)
    {
        using var world = GameWorld.Start(arguments);
        ZrResources.InitHandler();
        new SceneObject("Ears").Add<AudioListener>();

        // Whatever the player has set stays stored, but plays no part here.
        foreach (var tag in Enum.GetValues<AudioGroupTag>())
            (Bar.GetGroup(tag).mute, Bar.GetGroup(tag).volume) = (false, 1);

        using var recording = _recording = Sound.Record();
        Console.WriteLine("  time    level    right   ducking   volume of each track");
        PlayMusic();
        PlaySounds();
        Console.WriteLine($"Peak: {Sound.ToDecibels(recording.Peak(0, recording.Length)):0.0} dB");
        if (arguments.Values("--sound-check") is [var file, ..])
            SaveWave(file);
        return 0;
    }

    /// <summary>
    /// The order matters, as each step goes on from the state that the last one left: volume and
    /// mute must be restored before the herald speaks.
    /// </summary>
    private void PlayMusic()
    {
        Watch("The lobby's music fades in", PlayBGMCtrl.inst.PlayUIBGM, 0.2, 0.2, 0.2, 4, 4);
        Watch("The battle begins", () =>
        {
            // Both calls share one action, so no time passes between the end of one music and the
            // start of the next.
            PlayBGMCtrl.inst.Stop();
            PlayBGMCtrl.inst.PlayBattleBGM();
        }, 0.25, 0.25, 0.25, 0.2, 0.25, 4);
        Watch("Half volume", () => TnBGMGroup.instance!.volume = 0.5f, 2);
        Watch("Music switched off", () => TnBGMGroup.instance!.mute = true, 0.1, 1);
        Watch("Full volume again", () => (TnBGMGroup.instance!.volume, TnBGMGroup.instance.mute) = (1, false), 2);
        Watch("The herald speaks", () => AudioManager.PlayClip(Folder + "Guide/herald.asset"), 0.5, 1, 1, 1, 2);
        Watch("The music stops", PlayBGMCtrl.inst.Stop, 0.5, 0.25, 0.3, 0.25);
    }

    /// <summary>
    /// The music has been stopped by now. The places mirror each other, x = -1 and x = 1, so the
    /// two should lean to opposite sides in the balance column.
    /// </summary>
    private void PlaySounds()
    {
        Watch("A sword on the left",
            () => AudioManager.PlayClip3D(Folder + "Unit/sword.asset", new Vector3(-1, 0, 0.5f), 1), 0.6);
        Watch("A bow on the right", () => AudioManager.PlayClip3D(Folder + "Unit/bow.asset", new Vector3(1, 0, 0.5f), 1), 0.6);
    }

    /// <summary>
    /// Each stretch is in seconds and gives one row. Short ones show the course of a fade that a
    /// long one would blur.
    /// </summary>
    private void Watch(string what, Action start, params double[] stretches)
    {
        Console.WriteLine(what);
        start();
        var music = TnBGMGroup.instance!;
        foreach (double seconds in stretches)
        {
            double from = _recording.Length;
            World.Current.RunSeconds(seconds);
            double to = _recording.Length;
            // Level and balance cover the whole stretch, but these volumes are those at its end.
            var tracks = music.SceneObject.GetAllInChildren<AudioSource>()
                .Select(track => $"{track.Clip?.Name} {track.Volume:0.00}");
            Console.WriteLine($"{to,6:0.00} {_recording.Level(from, to),5:0.0} dB " +
                              $"{_recording.Balance(from, to),5:+0.0;-0.0} dB " +
                              $"{music.mixerGroup?.DuckingDb,6:0.0} dB   {string.Join(", ", tracks)}");
        }
    }

    private void SaveWave(string file)
    {
        // Format 3 is floating point: 2 channels of 4 bytes make 8 bytes a frame. The constants
        // are short because Write picks the field's width by type, and these fields have two
        // bytes.
        const short floatFormat = 3, channels = 2, bytesPerFrame = 8, bitsPerSample = 32, extraBytes = 0;
        var samples = MemoryMarshal.AsBytes(_recording.Frames);
        using var wave = new BinaryWriter(File.Create(file));
        // The u8 literals are written as bare bytes; a string would get a length in front.
        wave.Write("RIFF"u8);
        // The size counts what follows it: 4 for "WAVE", 8 + 18 for the format chunk, 8 for the
        // data chunk's head, then the samples.
        wave.Write(38 + samples.Length);
        wave.Write("WAVEfmt "u8);
        // The format chunk's length: 16 bytes of fields and 2 for the count of extra bytes, here
        // 0.
        wave.Write(18);
        wave.Write(floatFormat);
        wave.Write(channels);
        wave.Write(Sound.SampleRate);
        wave.Write(Sound.SampleRate * bytesPerFrame);
        wave.Write(bytesPerFrame);
        wave.Write(bitsPerSample);
        wave.Write(extraBytes);
        wave.Write("data"u8);
        wave.Write(samples.Length);
        wave.Write(samples);
    }
}
