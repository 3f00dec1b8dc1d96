using System.Runtime.InteropServices;
using SoundFlow.Abstracts;

namespace Arvenhold.Engine;

/// <summary>
/// One clip in the mix. The main thread starts a free voice, steers it and lets it go; the mixing thread frees it again.
/// SoundFlow's own player is not used here: it cannot change its clip, and its speed keeps the pitch.
/// </summary>
internal sealed class Voice : SoundComponent
{
    private volatile State _state;
    private AudioClip? _clip;
    private ClipStream? _stream;
    private double _position;
    private Vector2 _lastGain;

    public Voice() : base(SoundFormat.NoEngine, SoundFormat.Mix)
    {
        Volume = SoundFormat.UnityVolume;
        Enabled = false;
    }

    private enum State { Free, Held, Released, FadingOut }

    public bool IsFree => _state == State.Free;

    /// <summary>Left and right.</summary>
    public Vector2 Gain { get; set; }

    public float Speed { get; set; }

    public bool Loops { get; set; }

    public SoundModifier[] Filters { get; set; } = [];

    public void Start(AudioClip clip, double time)
    {
        _clip = clip;
        _position = Math.Min(time * Sound.SampleRate, clip.FrameCount - 1);
        _stream = clip.StreamedFile is { } file ? new ClipStream(file, (int)_position) : null;

        // A clip's own attack is kept; one that is joined in the middle is eased in.
        _lastGain = time == 0 ? Gain : Vector2.Zero;
        _state = State.Held;
        Enabled = true;
    }

    /// <summary>Frees the voice when it has played its clip to the end.</summary>
    public void Release()
    {
        Loops = false;
        _state = State.Released;
    }

    /// <summary>Frees the voice after one more block.</summary>
    public void FadeOut() => _state = State.FadingOut;

    /// <summary>
    /// Ends the sound at once; a voice that a source still holds stays with it. Only while nothing is being mixed.
    /// </summary>
    public void Silence()
    {
        _stream?.Dispose();
        _stream = null;
        _clip = null;
        Filters = [];
        if (_state == State.Held)
            return;
        Enabled = false;
        _state = State.Free;
    }

    protected override void GenerateAudio(Span<float> buffer, int channels)
    {
        var state = _state;
        if (state == State.Free)
            return;

        var frames = MemoryMarshal.Cast<float, Vector2>(buffer);
        bool goesOn = _clip != null && Read(_clip, frames);
        foreach (var filter in Filters)
            filter.Process(buffer, channels);

        var gain = state == State.FadingOut ? Vector2.Zero : Gain;
        Fader.Ramp(frames, _lastGain, gain);
        _lastGain = gain;
        if (state == State.FadingOut || state == State.Released && !goesOn)
            Silence();
    }

    /// <returns>Whether there is more to come.</returns>
    private bool Read(AudioClip clip, Span<Vector2> into)
    {
        var (held, stream, count, speed) = (clip.Samples, _stream, clip.FrameCount, (double)Speed);
        if (stream is { IsReady: false })
            return true;
        if (speed == 0 || speed < 0 && stream != null)
            return false;

        var frames = MemoryMarshal.Cast<float, Vector2>(held);
        foreach (ref var frame in into)
        {
            if (_position < 0 || _position >= count)
            {
                if (!Loops || count == 0)
                    return false;
                _position -= Math.Floor(_position / count) * count;
            }
            int index = Math.Min((int)_position, count - 1), next = Math.Min(index + 1, count - 1);
            float fraction = (float)(_position - index);
            frame = stream == null
                ? Vector2.Lerp(frames[index], frames[next], fraction)
                : Vector2.Lerp(stream[index], stream[next], fraction);
            _position += speed;
        }
        return true;
    }
}
