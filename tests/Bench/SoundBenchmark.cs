/*
 * Measures sound in three ways: the memory that a streamed track holds, the time to mix a crowd of
 * voices, and the cost of starting and stopping one sound by each of the manager's ways to play.
 * Run loads the one clip that all but the music use. The music comes first and is stopped by
 * MeasurePlays, so it still plays under the crowd.
 */
using Tunora;

namespace Arvenhold.Bench;

public sealed class SoundBenchmark : Benchmark
{
    private const int Crowd = 100;
    private const int Frames = 60;
    private const string Blast = "BuildOut/Sounds/Unit/blast.asset";

    /// <summary>
    /// Filled by the callback of a play by path, which hands over its source that way instead of
    /// returning it.
    /// </summary>
    private TnAudioSource? _playing;

    public override string Summary => "100 sounds at once, what a play allocates, and what streamed music holds.";

    protected override void Run()
    {
        ZrResources.InitHandler();
        new SceneObject("Ears").Add<AudioListener>();
        var blast = ZrResources.Load<TnAudioClip>(Blast)!;
        MeasureMusic();
        MeasureCrowd(blast);
        MeasurePlays("a plain play", () => AudioManager.PlayClip(blast));
        // Made once, outside the measured call, so that a new delegate for each play does not
        // count as an allocation of the play.
        Action<TnAudioSource?> keep = source => _playing = source;
        MeasurePlays("a play by path", () =>
        {
            AudioManager.PlayClip(Blast, keep);
            return _playing;
        });
        MeasurePlays("a play from the screen", () => AudioManager.PlayClipUI3D(blast, Vector3.UnitX, 0.5f, 0.3f));
        MeasurePlays("a placed play", () => AudioManager.PlayClip3D(blast, Vector3.UnitX, 1));
    }

    private void MeasureMusic()
    {
        // Another track and a question to Bar go before the baseline, so that what their first use
        // keeps in memory is not charged to the measured track.
        ZrResources.Load<TnAudioClip>("BuildOut/Sounds/BGM/zjm2.asset");
        Bar.IsPlayingBGM();
        double before = LiveMegabytes();
        TnAudioClip? track = null;
        Measure("loading a track", 1, () => track = ZrResources.Load<TnAudioClip>("BuildOut/Sounds/BGM/zjm.asset"));
        AudioManager.PlayBGM(track, fromLastPosition: false);
        using (Sound.Record())
        {
            World.Current.RunFrames(2);
            Report("memory of a playing track", (LiveMegabytes() - before) * 1024, "KB");
        }
    }

    // A device crackles when a frame's worth of sound, 16.7 ms, takes longer than that to mix, or when the sum is clipped.
    private void MeasureCrowd(TnAudioClip clip)
    {
        // 128 real voices leave room for the crowd of 100 to be mixed and not only tracked.
        Sound.Voices = new VoiceLimits(Real: 128, Virtual: 256);
        using var recording = Sound.Record();
        for (int round = 0; round < 3; round++)
        {
            // The wait comes before each volley, so the third starts 6 seconds into the recording.
            // The peak below is therefore taken from 6.01, 10 ms after it.
            World.Current.RunSeconds(2);
            for (int i = 0; i < Crowd; i++)
                AudioManager.PlayClip3D(clip, new Vector3(i % 10 - 4.5f, 0, i / 10), 0.5f, [Bar.EffectRandomPitch(-0.2f, 0.2f)]);
        }

        double total = 0, worst = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            double taken = Milliseconds(() => World.Current.RunFrames());
            total += taken;
            worst = Math.Max(worst, taken);
        }
        Report("voices mixed", Sound.HeardCount, "voices");
        Report("mixing a frame, mean", total / Frames, "ms");
        Report("mixing a frame, worst", worst, "ms");
        Report("peak after the first 10 ms", recording.Peak(6.01, recording.Length), "of full scale");
    }

    private void MeasurePlays(string what, Func<TnAudioSource?> play)
    {
        AudioManager.StopBGM();
        World.Current.RunSeconds(2);
        // One play goes unmeasured, so that loading and first-time work stay out of the 1,000 that
        // follow.
        PlayAndStop();
        Measure(what, 1000, PlayAndStop);

        void PlayAndStop()
        {
            var source = play()!;
            World.Current.RunFrames();
            // Stopping each source keeps the plays from piling up and using up the voices.
            source.Stop(0);
        }
    }
}
