namespace Arvenhold.Engine;

/// <summary>A recording. A short one is held decoded; a long one stays in its file and is decoded as it plays.</summary>
public sealed class AudioClip : Asset
{
    /// <param name="samples">Stereo, interleaved, at <see cref="Sound.SampleRate"/>.</param>
    public AudioClip(float[] samples)
    {
        Samples = samples;
        FrameCount = samples.Length / 2;
    }

    internal AudioClip(string streamedFile, int frameCount)
    {
        StreamedFile = streamedFile;
        FrameCount = frameCount;
    }

    /// <summary>In seconds.</summary>
    public float Length => (float)FrameCount / Sound.SampleRate;

    public bool IsStreamed => StreamedFile != null;

    internal int FrameCount { get; }

    internal float[] Samples { get; } = [];

    internal string? StreamedFile { get; }
}

internal sealed class AudioClipReader : AssetReader
{
    private const int LongestHeldSeconds = 10;

    public override Type AssetType => typeof(AudioClip);

    public override string[] Endings => [".flac", ".mp3", ".wav"];

    public override bool ReadsAnywhere => true;

    public override Asset Read(AssetFile file)
    {
        using var decoder = new ClipDecoder(file.FullPath);
        if (decoder.FrameCount > LongestHeldSeconds * Sound.SampleRate)
            return new AudioClip(file.FullPath, decoder.FrameCount);

        var samples = new float[decoder.FrameCount * 2];
        decoder.Decode(samples);
        return new AudioClip(samples);
    }
}
