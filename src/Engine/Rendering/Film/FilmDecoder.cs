using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>Has the program ffmpeg decode a film: its sound as a whole, its pictures a few ahead of their turn.</summary>
internal sealed class FilmDecoder : IDisposable
{
    public const int FrameRate = 30;
    private const int FramesAhead = 4;

    private readonly Process _pictures;
    private readonly Process? _sound;
    private readonly BlockingCollection<byte[]> _empty = [];
    private readonly BlockingCollection<byte[]> _decoded = [];

    private FilmDecoder(VideoClip clip, Process pictures, bool wantsSound)
    {
        _pictures = pictures;
        for (var i = 0; i < FramesAhead; i++)
            _empty.Add(new byte[clip.Width * clip.Height * 4]);
        new Thread(ReadPictures) { IsBackground = true, Name = "Film" }.Start(pictures.StandardOutput.BaseStream);

        _sound = wantsSound ? Run(clip, $"-map 0:a:0? -ar {Engine.Sound.SampleRate} -ac {SoundFormat.Channels} -f f32le") : null;
        Sound = _sound?.StandardOutput.BaseStream is { } samples
            ? Task.Run(() => ReadSound(samples))
            : Task.FromResult<float[]>([]);
    }

    /// <summary>Interleaved samples; none when the film is silent.</summary>
    public Task<float[]> Sound { get; }

    public bool IsReady => Sound.IsCompleted && (_decoded.Count > 0 || _decoded.IsAddingCompleted);

    /// <summary>Every picture has been taken.</summary>
    public bool IsOver => _decoded.IsCompleted;

    /// <summary>Null when ffmpeg is not installed.</summary>
    public static FilmDecoder? Start(VideoClip clip, bool wantsSound) =>
        Run(clip, $"-an -vf fps={FrameRate},scale={clip.Width}:{clip.Height} -pix_fmt rgba -f rawvideo") is { } pictures
            ? new FilmDecoder(clip, pictures, wantsSound)
            : null;

    /// <summary>Writes the next picture into the texture; false when it is not decoded yet.</summary>
    public bool TakeFrame(Texture texture)
    {
        if (!_decoded.TryTake(out var pixels))
            return false;
        texture.SetPixels(0, 0, texture.Width, texture.Height, pixels);
        _empty.Add(pixels);
        return true;
    }

    public void Dispose()
    {
        _empty.CompleteAdding();
        foreach (var process in (ReadOnlySpan<Process?>)[_pictures, _sound])
        {
            process?.Kill();
            process?.Dispose();
        }
    }

    private static Process? Run(VideoClip clip, string output)
    {
        // Films may be downloaded: the format is fixed so that a file cannot be a play list that names others.
        string[] arguments = ["-v", "quiet", "-nostdin", "-f", "mp4", "-i", "file:" + clip.FullPath, .. output.Split(' '), "-"];
        try
        {
            var start = new ProcessStartInfo("ffmpeg", arguments) { RedirectStandardOutput = true, CreateNoWindow = true };
            return Process.Start(start);
        }
        catch (Win32Exception)
        {
            Log.Info($"ffmpeg is not installed, so the film {clip.Name} is skipped.");
            return null;
        }
    }

    private static float[] ReadSound(Stream stream)
    {
        using var all = new MemoryStream();
        using (stream)
            stream.CopyTo(all);
        return MemoryMarshal.Cast<byte, float>(all.GetBuffer().AsSpan(0, (int)all.Length)).ToArray();
    }

    private void ReadPictures(object? stream)
    {
        using var pictures = (Stream)stream!;
        foreach (var pixels in _empty.GetConsumingEnumerable())
        {
            if (pictures.ReadAtLeast(pixels, pixels.Length, throwOnEndOfStream: false) < pixels.Length)
                break;
            _decoded.Add(pixels);
        }
        _decoded.CompleteAdding();
    }
}
