namespace Arvenhold.Engine;

/// <param name="Real">How many sources are heard at once. The others play on unheard, and come back when there is room.</param>
/// <param name="Virtual">How many play at all. Beyond that, the least important are stopped.</param>
public readonly record struct VoiceLimits(int Real, int Virtual);

/// <summary>The world's sound as a whole. Everything is mixed in stereo at <see cref="SampleRate"/>.</summary>
public static class Sound
{
    public const int SampleRate = 48000;

    /// <summary>At this level and below, a group is silent.</summary>
    public const float SilenceDb = -80;

    public static VoiceLimits Voices { get => SoundSystem.Current.Limits; set => SoundSystem.Current.Limits = value; }

    /// <summary>A device is taking the mix. Without one all sources play just the same, unheard.</summary>
    public static bool HasDevice => SoundSystem.Current.HasDevice;

    /// <summary>How many sources are being mixed.</summary>
    public static int HeardCount => SoundSystem.Current.HeardCount;

    /// <summary>Renders the mix of every following frame into a buffer, until the recording is disposed. Headless only.</summary>
    public static SoundRecording Record() => SoundSystem.Current.Record();

    public static float ToDecibels(float gain) => MathF.Max(SilenceDb, 20 * MathF.Log10(gain));

    public static float ToGain(float decibels) => decibels <= SilenceDb ? 0 : MathF.Pow(10, decibels / 20);
}
