using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>What a device would have played: see <see cref="Sound.Record"/>. Times are seconds from its beginning.</summary>
public sealed class SoundRecording : IDisposable
{
    private readonly List<Vector2> _frames = [];
    private double _seconds;

    internal SoundRecording() { }

    /// <summary>X is the left channel and Y the right.</summary>
    public ReadOnlySpan<Vector2> Frames => CollectionsMarshal.AsSpan(_frames);

    public double Length => _seconds;

    internal bool IsOver { get; private set; }

    /// <summary>The mean level of both channels in dB; a sine at full scale has -3.</summary>
    public float Level(double from, double to) => Sound.ToDecibels(RootMeanSquare(from, to).Length() / MathF.Sqrt(2));

    /// <summary>By how many dB the right channel is louder than the left.</summary>
    public float Balance(double from, double to)
    {
        var level = RootMeanSquare(from, to);
        return Sound.ToDecibels(level.Y) - Sound.ToDecibels(level.X);
    }

    /// <summary>The largest sample; 1 is full scale.</summary>
    public float Peak(double from, double to)
    {
        var peak = Vector2.Zero;
        foreach (var frame in Between(from, to))
            peak = Vector2.Max(peak, Vector2.Abs(frame));
        return MathF.Max(peak.X, peak.Y);
    }

    public void Dispose() => IsOver = true;

    /// <summary>Makes room for that much more sound.</summary>
    internal Span<float> Extend(double seconds)
    {
        int start = _frames.Count;
        _seconds += seconds;
        CollectionsMarshal.SetCount(_frames, FrameAt(_seconds));
        return MemoryMarshal.Cast<Vector2, float>(CollectionsMarshal.AsSpan(_frames)[start..]);
    }

    private static int FrameAt(double time) => (int)Math.Round(Math.Max(0, time) * Sound.SampleRate);

    private ReadOnlySpan<Vector2> Between(double from, double to) =>
        Frames[Math.Min(FrameAt(from), _frames.Count)..Math.Min(FrameAt(to), _frames.Count)];

    private Vector2 RootMeanSquare(double from, double to)
    {
        var frames = Between(from, to);
        var sum = Vector2.Zero;
        foreach (var frame in frames)
            sum += frame * frame;
        return Vector2.SquareRoot(sum / Math.Max(1, frames.Length));
    }
}
