using SoundFlow.Abstracts;
using SoundFlow.Enums;
using SoundFlow.Structs;

namespace Arvenhold.Engine;

internal static class SoundFormat
{
    public const int Channels = 2;

    /// <summary>SoundFlow takes 3 dB off every component that is panned to the middle; this volume gives them back.</summary>
    public const float UnityVolume = 1.4142135f;

    public static AudioFormat Mix { get; } = new()
    {
        Format = SampleFormat.F32, Channels = Channels, Layout = ChannelLayout.Stereo, SampleRate = Sound.SampleRate,
    };

    /// <summary>
    /// The mix outlives every device and its engine. A component needs an engine only to play solo, which none does.
    /// </summary>
    public static AudioEngine NoEngine => null!;
}
