using SoundFlow.Backends.MiniAudio;
using SoundFlow.Interfaces;

namespace Arvenhold.Engine;

/// <summary>Decodes a WAV, FLAC or MP3 file into the format of the mix. It needs no device.</summary>
internal sealed class ClipDecoder : IDisposable
{
    private readonly FileStream _file;
    private readonly ISoundDecoder _decoder;

    public ClipDecoder(string path)
    {
        _file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 1 << 16);
        try
        {
            _decoder = new MiniAudioCodecFactory().TryCreateDecoder(_file, out _, SoundFormat.Mix);
        }
        catch
        {
            _file.Dispose();
            throw;
        }
    }

    public int FrameCount => _decoder.Length / SoundFormat.Channels;

    /// <returns>The number of frames written: less than there is room for only at the end.</returns>
    public int Decode(Span<float> samples) => _decoder.Decode(samples) / SoundFormat.Channels;

    public void Seek(int frame) => _decoder.Seek(frame * SoundFormat.Channels);

    public void Dispose()
    {
        _decoder.Dispose();
        _file.Dispose();
    }
}
