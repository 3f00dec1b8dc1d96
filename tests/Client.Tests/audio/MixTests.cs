/*
 * Measures the recorded output to check group volumes, mutes, ducking and the shipped sound
 * records. Clips of a known level make the expected decibels calculable, and World runs the time
 * that the recording covers.
 */
using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public sealed class MixTests : AudioTest
{
    /// <summary>
    /// The test clip's level of 0.25 in decibels: 20 · log10(0.25) = -12.04.
    /// </summary>
    private const float ClipDb = -12.04f;

    /// <summary>
    /// Loudness follows the square of the volume: 0.5 gives a factor of 0.25, or -12.04 dB, and 0.1
    /// gives 0.01, or -40 dB.
    /// </summary>
    [Theory]
    [InlineData(1, false, ClipDb)]
    [InlineData(0.5, false, ClipDb - 12.04)]
    [InlineData(0.1, false, ClipDb - 40)]
    [InlineData(1, true, Sound.SilenceDb)]
    public void A_groups_volume_and_mute_reach_the_output_and_its_sources_play_on(float volume, bool mute, float dB)
    {
        using var recording = Sound.Record();
        Effects.mute = mute;
        Effects.volume = volume;
        var source = AudioManager.PlayClip(Clip(1))!;
        World.RunSeconds(0.5);

        Assert.Equal(dB, recording.Level(0.1, 0.5), 0.05f);
        // A muted source must go on playing, not stop.
        Assert.True(source.isPlaying);
    }

    [Fact]
    public void The_switches_are_separate_spare_voices_and_survive_a_restart()
    {
        AudioManager.enableEffect = false;
        TnSettings.SetVolume(AudioGroupTag.BGM, 0.25f);
        Preferences.SetInt("Tunora.Voice.mute", 2);
        Restart();

        // Switching effects off mutes the interface sounds too, while the voice group stays
        // audible with a stored 2.
        Assert.Equal([AudioGroupTag.Effect, AudioGroupTag.UI],
            Enum.GetValues<AudioGroupTag>().Where(tag => Bar.GetGroup(tag).mute));
        Assert.Equal((true, false, 0.25f), (AudioManager.enableBGM, AudioManager.enableEffect, Music.volume));
    }

    [Theory]
    [InlineData(AudioGroupTag.Voice, 8, 12)]
    [InlineData(AudioGroupTag.Effect, 1, 4)]
    [InlineData(AudioGroupTag.UI, 0, 0)]
    public void Music_gives_way_most_to_a_voice_and_not_to_clicks(AudioGroupTag group, float leastDb, float mostDb)
    {
        using var recording = Sound.Record();
        AudioManager.PlayClip(Clip(1, group));
        World.RunSeconds(0.5);
        // DuckingDb is how far the music is lowered while the other clip plays.
        Assert.InRange(Music.mixerGroup!.DuckingDb, leastDb, mostDb);
    }

    [Fact]
    public void Without_its_mixer_the_game_runs_on_in_silence()
    {
        WriteAsset("Tunora/Main.mixer", "gone");
        AllowError("Tunora/Main.mixer cannot be read");
        using var recording = Sound.Record();
        AudioManager.enableBGM = true;
        var source = AudioManager.PlayClip(Clip(0.5f))!;
        World.RunSeconds(0.4);
        // At 0.4 of 0.5 seconds the source must still run; 0.2 seconds later it has to have ended,
        // without a sound.
        Assert.True(source.isPlaying);

        World.RunSeconds(0.2);
        Assert.Equal((0, 0f), (Effects.playingTracksCount, recording.Peak(0, 1)));
    }

    [Fact]
    public void Every_record_has_its_recording_and_none_is_silent_or_clipped()
    {
        var records = Assets.ListFiles("BuildOut/Sounds", "*.asset", recursive: true);
        Assert.NotEmpty(records);
        using var recording = Sound.Record();
        Assert.All(records, record =>
        {
            var clip = ZrResources.Load<TnAudioClip>(record.Path)!;
            Assert.Equal(record.Path.Contains("/BGM/"), clip.groupTag == AudioGroupTag.BGM);
            double start = recording.Length;
            var source = Bar.GetGroup(clip.groupTag).PlayClip(clip, null)!;
            World.RunSeconds(Math.Min(0.6, clip.length));
            // Stops without a fade, so that this clip does not run into the next one's
            // measurement.
            source.Stop(0);
            Assert.InRange(recording.Peak(start + 0.01, recording.Length), 0.02f, 0.8f);
        });
    }
}
