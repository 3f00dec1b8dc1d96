/*
 * Plays generated tones through the sound system and measures what it records. The constructor
 * starts the recording, World.RunSeconds moves playback on, and levels are then read from the
 * recording by time in seconds. Tone, Source and Mixer build the inputs; the tone is a 400 Hz sine
 * with a peak of 0.5, so expected levels are mostly ToneDb plus a change in decibels. Timing
 * windows leave a margin at each change, where fades and delays would blur the measurement.
 */
namespace Arvenhold.Tests;

public sealed class SoundTests : WorldTest
{
    // A sine of half the full scale.
    private const float ToneDb = -9.03f;

    private readonly SoundRecording _recording;

    public SoundTests() => _recording = Sound.Record();

    /// <summary>
    /// Double pitch halves the one second of tone, a negative pitch plays it backwards in the same
    /// time, and a delay of 1.5 adds to it: 2.5.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 0, 0.5)]
    [InlineData(-1, 0, 1)]
    [InlineData(1, 1.5, 2.5)]
    public void A_source_plays_for_its_delay_and_length_though_nobody_hears_it(float pitch, float delay, double seconds)
    {
        // With the recording gone and game time stopped, playback must still run its course.
        _recording.Dispose();
        Clock.Scale = 0;
        var source = Source(Tone(1));
        source.Pitch = pitch;
        source.Play(delay);

        // Looks 0.05 seconds before and after the expected end.
        World.RunSeconds(seconds - 0.05);
        Assert.True(source.IsPlaying);
        World.RunSeconds(0.1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_clip_comes_out_sample_for_sample_even_when_its_source_is_reused_at_its_end()
    {
        var source = Source(Tone(0.105f));
        source.Play();
        RunUntil(() => !source.IsPlaying);
        // Taking the clip away as soon as the source has finished must not cut off samples that
        // are still on their way out.
        source.Clip = null;
        World.RunSeconds(0.1);

        float[] heard = [.. _recording.Frames.ToArray().Select(frame => frame.X)];
        // 0.105 seconds at 48000 frames a second are 5040 frames, all of which must match the
        // sine.
        Assert.All(Enumerable.Range(0, 5040), i => Assert.Equal(Sine(i, 400), heard[i], 0.001f));
        Assert.Equal(0, _recording.Peak(0.11, 1));
    }

    [Fact]
    public void Stopping_seeking_and_changing_volumes_do_not_click()
    {
        var mixer = Mixer();
        // A constant signal has no steps of its own, even at the loop's seam or after a seek, so
        // each step heard comes from a change below.
        var source = Source(new AudioClip([.. Enumerable.Repeat(0.5f, 96000)]), mixer);
        source.Loop = true;
        source.Play();
        // The empty last entry gives Stop another 0.1 seconds of recording, since each change is
        // made after the wait.
        Action[] changes =
        [
            () => source.Volume = 0.1f, () => source.Volume = 1, () => source.Time = 0.9f,
            () => mixer.SetFloat("Master_vol", -80), () => mixer.SetFloat("Master_vol", 0), source.Stop, () => { },
        ];
        foreach (var change in changes)
        {
            World.RunSeconds(0.1);
            change();
        }

        var heard = _recording.Frames.ToArray();
        // The greatest step between neighbouring frames. A hard change of volume from 1 to 0.1
        // would be a step of 0.45; the lower bound shows that the changes were heard at all.
        Assert.InRange(heard.Zip(heard.Skip(1), (a, b) => Math.Abs(a.X - b.X)).Max(), 0.001f, 0.005f);
    }

    /// <summary>
    /// Distance 4 gives 20 * log10(1/4) = -12.04 dB. At 900 the loss is that of 500, where it stops
    /// growing. The points at 0.6 and 0.8 lie at distance 1, so the level stays and just the
    /// balance shifts. With a blend of 0 the place has no effect.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 1, -12.04, 0)]
    [InlineData(0, 900, 1, -53.98, 0)]
    [InlineData(0.6, 0.8, 1, 0, 6.02)]
    [InlineData(-0.6, -0.8, 1, 0, -6.02)]
    [InlineData(50, 0, 0, 0, 0)]
    public void A_placed_sound_is_fainter_far_away_and_comes_from_its_side(float x, float z, float blend, float dB, float right)
    {
        // A disabled listener at the origin must not be taken for the ears.
        new SceneObject("Deaf").Add<AudioListener>().Enabled = false;
        var ears = new SceneObject("Ears").Add<AudioListener>().Transform;
        // Moving and turning the ears shows that side and distance are reckoned from them and not
        // from the world's axes.
        ears.Position = new Vector3(7, 0, 0);
        ears.EulerAngles = new Vector3(0, 90, 0);
        var source = Source(Tone(1));
        source.Transform.Position = ears.PointToWorld(new Vector3(x, 0, z));
        source.SpatialBlend = blend;
        source.Play();
        World.RunSeconds(0.5);

        Assert.Equal(ToneDb + dB, _recording.Level(0, 0.5), 0.1f);
        Assert.Equal(right, _recording.Balance(0, 0.5), 0.1f);
    }

    [Fact]
    public void When_voices_run_out_the_less_important_play_on_unheard_and_come_back_where_they_stand()
    {
        // One voice is heard and two more play on silently, which is just enough for the three
        // sources.
        Sound.Voices = new VoiceLimits(Real: 1, Virtual: 2);
        AudioSource least = Source(Tone(2)), quiet = Source(Tone(2)), urgent = Source(Tone(0.5f));
        // The lower number matters more, so urgent is heard first in spite of its volume of 0.1,
        // which is 20 dB down.
        least.Priority = 200;
        urgent.Priority = 0;
        urgent.Volume = 0.1f;
        quiet.Volume = 0.5f;
        Array.ForEach([least, quiet, urgent], source => source.Play());
        World.RunSeconds(2.5);

        Assert.Equal(ToneDb - 20, _recording.Level(0.1, 0.4), 0.1f);
        // Once urgent ends at 0.5 seconds, quiet takes the voice at half volume, -6.02 dB. It goes
        // on from where it stands, so it ends at 2 seconds, and silence must follow.
        Assert.Equal(ToneDb - 6.02f, _recording.Level(0.6, 1.9), 0.1f);
        Assert.Equal(0, _recording.Peak(2.1, 2.5));
    }

    [Fact]
    public void A_hundred_sounds_at_once_are_not_clipped()
    {
        var tone = Tone(1);
        for (int i = 0; i < 100; i++)
            Source(tone).Play();
        World.RunSeconds(0.5);

        Assert.Equal(64, Sound.HeardCount);
        // 64 voices with a peak of 0.5 in step would add up to 32 times the full scale; the output
        // must be held below 1 without becoming faint.
        Assert.InRange(_recording.Peak(0.005, 0.5), 0.5f, 0.99f);
    }

    /// <summary>
    /// Speech peaks at about -6 dB, 24 above the threshold of -30, and the ratio of 2 takes away
    /// half of that: 12. Muting the speech or its send, or raising the threshold to 0, leaves
    /// nothing to duck for.
    /// </summary>
    [Theory]
    [InlineData("Speech_vol", 0, 12)]
    [InlineData("Speech_vol", -80, 0)]
    [InlineData("Speech_sendDuckLevel", -80, 0)]
    [InlineData("Music_duckThreshold", 0, 0)]
    public void Music_gives_way_to_what_is_sent_and_comes_back(string parameter, float value, float duckedDb)
    {
        var mixer = Mixer();
        Assert.True(mixer.SetFloat(parameter, value));
        // Music is on the left and speech on the right, so the left channel measures the music by
        // itself.
        var music = Source(Tone(5, left: 1, right: 0), mixer, "Master/Music");
        music.Play();
        Source(Tone(1, left: 0, right: 1), mixer, "Master/Speech").Play(1);
        World.RunSeconds(4);

        // Peak of the left channel over 0.1 seconds. Speech plays from 1 to 2, so 0.5 lies before
        // it, 1.8 within it and 3.8 well after the release.
        float LeftDb(double at) =>
            Sound.ToDecibels(_recording.Frames.Slice((int)(at * 48000), 4800).ToArray().Max(frame => frame.X));
        Assert.Equal(duckedDb, LeftDb(0.5) - LeftDb(1.8), 0.3f);
        Assert.Equal(LeftDb(0.5), LeftDb(3.8), 0.1f);
    }

    /// <summary>
    /// The cutoffs of 100 and 1600 Hz lie two octaves to either side of the 400 Hz tone and take
    /// away about 24 dB. The last row shows that a disabled filter leaves the sound alone.
    /// </summary>
    [Theory]
    [InlineData("<LowPassFilter cutoffHz='100' />", -26, -22, false)]
    [InlineData("<HighPassFilter cutoffHz='1600' />", -26, -22, false)]
    [InlineData("<ChorusFilter depth='0.2' />", -9, -0.5, false)]
    [InlineData("<EchoFilter delayMs='250' />", -4, 1, true)]
    [InlineData("<ReverbFilter decayTime='2' />", -4, 4, true)]
    [InlineData("<LowPassFilter cutoffHz='100' enabled='false' />", -0.1, 0.1, false)]
    public void Filters_colour_their_source_and_some_ring_on(string filter, float leastDb, float mostDb, bool hasTail)
    {
        var source = Instantiate($"<object name='Source'><AudioSource />{filter}</object>").Get<AudioSource>()!;
        source.Clip = Tone(0.5f);
        source.Play();
        World.RunSeconds(1);

        Assert.InRange(_recording.Level(0.1, 0.5) - ToneDb, leastDb, mostDb);
        // The tone ends at 0.5 seconds, so anything louder than -50 dB after 0.6 is the filter
        // ringing on.
        Assert.Equal(hasTail, _recording.Level(0.6, 1) > -50);
    }

    [Fact]
    public void Long_clips_are_streamed_and_sound_the_same_after_a_seek()
    {
        var source = Source(Assets.Load<AudioClip>("BuildOut/Sounds/BGM/zjm")!);
        Assert.True(source.Clip!.IsStreamed);
        Assert.False(Assets.Load<AudioClip>("BuildOut/Sounds/Unit/hit")!.IsStreamed);

        source.Play();
        World.RunSeconds(3);
        // The seek comes 3 seconds in, so the recording from 3.2 to 4 repeats the part of the clip
        // heard from 2.2 to 3.
        source.Time = 2;
        World.RunSeconds(1);

        Assert.InRange(_recording.Level(2.2, 3), -45, -15);
        Assert.Equal(_recording.Level(2.2, 3), _recording.Level(3.2, 4), 0.05f);
    }

    [Fact]
    public void A_broken_file_is_reported_and_gives_no_clip()
    {
        WriteAsset("Test/noise.mp3", "not a sound");
        Assert.Null(Assets.Load<AudioClip>("Test/noise"));
        AssertLogged("Test/noise.mp3 cannot be read");
    }

    /// <summary>
    /// The phase follows from the frame number, so a test can work out any sample without keeping
    /// the clip.
    /// </summary>
    private static float Sine(int frame, float hz) => 0.5f * (float)Math.Sin(Math.Tau * hz * frame / Sound.SampleRate);

    /// <summary>
    /// Samples alternate between left and right: i / 2 is the frame, and an even i is the left
    /// side.
    /// </summary>
    private static AudioClip Tone(float seconds, float left = 1, float right = 1) => new(
        [.. Enumerable.Range(0, 2 * (int)MathF.Round(seconds * Sound.SampleRate))
            .Select(i => Sine(i / 2, 400) * (i % 2 == 0 ? left : right))]);

    /// <summary>
    /// Without a mixer the output stays null and group is ignored; with one, the first group found
    /// under the path is used.
    /// </summary>
    private static AudioSource Source(AudioClip clip, AudioMixer? mixer = null, string group = "Master")
    {
        var source = new SceneObject().Add<AudioSource>();
        source.Clip = clip;
        source.Output = mixer?.FindGroups(group)[0];
        return source;
    }

    /// <summary>
    /// What Speech sends drives the duck on Music. Tests reach the settings by names made of group
    /// and setting, such as Speech_vol.
    /// </summary>
    private static AudioMixer Mixer() => new(System.Xml.Linq.XElement.Parse("""
        <group name="Master">
          <group name="Speech"><send to="Music" /></group>
          <group name="Music"><duck threshold="-30" ratio="2" attack="0.02" release="0.2" /></group>
        </group>
        """));
}
