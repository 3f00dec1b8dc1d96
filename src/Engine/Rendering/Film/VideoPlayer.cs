namespace Arvenhold.Engine;

/// <summary>
/// Plays a film into a texture, on real time. Without a clip, a window or ffmpeg it is finished in the frame after
/// <see cref="Prepare"/> or <see cref="Play"/>, so that nobody waits for it.
/// </summary>
public sealed class VideoPlayer : Component
{
    public VideoClip? Clip;
    public RenderTexture? TargetTexture;

    /// <summary>Plays the sound track from the first picture on; without it the film is silent.</summary>
    public AudioSource? Audio;

    private FilmDecoder? _decoder;
    private Texture? _frame;
    private IDisposable? _hold;
    private State _state;
    private int _startedInFrame;
    private int _shownFrames;
    private double _time;

    /// <summary>The first picture is there; playing would begin at once.</summary>
    public event Action<VideoPlayer>? Prepared;

    /// <summary>The end was reached; raised once a playing, and never by <see cref="Stop"/>.</summary>
    public event Action<VideoPlayer>? Finished;

    private enum State { Idle, Preparing, Prepared }

    /// <summary>True from <see cref="Play"/> on, also while the film is still being prepared.</summary>
    public bool IsPlaying { get; private set; }

    public void Prepare()
    {
        if (_state != State.Idle)
            return;
        _state = State.Preparing;
        _startedInFrame = Clock.Frame;
        _shownFrames = 0;
        _time = 0;
        if (Clip == null || Graphics.Device == null)
            return;
        _decoder = FilmDecoder.Start(Clip, wantsSound: Audio != null);
        if (_decoder == null)
            return;
        _frame = new Texture(Clip.Width, Clip.Height);
        _hold = World.Current.Hold();
    }

    /// <summary>Prepares first where that is still needed.</summary>
    public void Play()
    {
        Prepare();
        IsPlaying = true;
    }

    public void Stop()
    {
        _decoder?.Dispose();
        _hold?.Dispose();
        _frame?.Destroy();
        if (_decoder != null)
            Audio.OrNull()?.Clip = null;
        _state = State.Idle;
        IsPlaying = false;
        _decoder = null;
        _frame = null;
    }

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed() => Stop();

    protected override void OnUpdate()
    {
        if (_state == State.Idle || Clock.Frame == _startedInFrame)
            return;
        if (_decoder == null)
            Finish();
        else if (_state == State.Preparing)
            AwaitDecoder(_decoder);
        else if (IsPlaying)
            Advance(_decoder);
    }

    private void AwaitDecoder(FilmDecoder decoder)
    {
        if (!decoder.IsReady)
            return;
        _hold!.Dispose();
        _state = State.Prepared;
        Listeners.Raise(Prepared, this);
    }

    private void Advance(FilmDecoder decoder)
    {
        var shownBefore = _shownFrames;
        while (_shownFrames <= _time * FilmDecoder.FrameRate && decoder.TakeFrame(_frame!))
            _shownFrames++;
        if (_shownFrames > shownBefore && TargetTexture != null)
            Graphics.Blit(_frame!, TargetTexture);
        if (shownBefore == 0 && decoder.Sound.Result is { Length: > 0 } samples)
            PlaySound(samples);

        // Virtual time would otherwise run far ahead of the decoder, and whoever waits for the film's end would give up.
        _hold!.Dispose();
        if (_shownFrames <= _time * FilmDecoder.FrameRate && !decoder.IsOver)
            _hold = World.Current.Hold();

        _time += Clock.UnscaledDelta;
        if (decoder.IsOver && _time * FilmDecoder.FrameRate >= _shownFrames)
            Finish();
    }

    private void PlaySound(float[] samples)
    {
        if (Audio == null)
            return;
        Audio.Clip = new AudioClip(samples);
        Audio.Play();
    }

    private void Finish()
    {
        Stop();
        Listeners.Raise(Finished, this);
    }
}
