using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>One play of a streamed clip: a small window of decoded sound that moves through the file.</summary>
internal sealed class ClipStream : IDisposable
{
    private const int WindowFrames = 2048;

    private readonly Vector2[] _window = new Vector2[WindowFrames];
    private readonly Task<ClipDecoder?> _opening;
    private int _start;
    private int _count;

    /// <summary>
    /// Opening and seeking may read the whole file, so with a device neither the game nor the mix waits for them.
    /// </summary>
    public ClipStream(string path, int firstFrame)
    {
        var world = World.Current;
        _start = firstFrame;
        _opening = world.Options.IsHeadless
            ? Task.FromResult(Open(path, firstFrame, world))
            : Task.Run(() => Open(path, firstFrame, world));
    }

    public bool IsReady => _opening.IsCompleted;

    /// <summary>Meant to be read forwards; going back costs a seek. Beyond the end there is silence.</summary>
    public Vector2 this[int frame]
    {
        get
        {
            if ((uint)(frame - _start) >= _count && !MoveTo(frame))
                return Vector2.Zero;
            return _window[frame - _start];
        }
    }

    public void Dispose() => _opening.ContinueWith(opened => opened.Result?.Dispose(), TaskScheduler.Default);

    private static ClipDecoder? Open(string path, int firstFrame, World world)
    {
        try
        {
            var decoder = new ClipDecoder(path);
            if (firstFrame > 0)
                decoder.Seek(firstFrame);
            return decoder;
        }
        catch (Exception exception)
        {
            world.Post(() => Log.Warning($"{path} cannot be played: {exception.Message}"));
            return null;
        }
    }

    private bool MoveTo(int frame)
    {
        if (_opening.Result is not { } decoder)
            return false;
        if (frame < _start)
        {
            decoder.Seek(frame);
            _start = frame;
            _count = 0;
        }
        while (frame >= _start + _count)
        {
            // The last frame stays, because a reader between two frames needs both.
            int kept = Math.Min(1, _count);
            _window[0] = _window[_count - kept];
            _start += _count - kept;
            _count = kept + decoder.Decode(MemoryMarshal.Cast<Vector2, float>(_window.AsSpan(kept)));
            if (_count == kept)
                return false;
        }
        return true;
    }
}
