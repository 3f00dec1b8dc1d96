using SoundFlow.Modifiers;

namespace Arvenhold.Engine;

/// <summary>
/// Runs the clocks of the playing sources, gives voices to those that matter most, and renders the mix for whoever takes it.
/// </summary>
internal sealed class SoundSystem : IDisposable
{
    /// <summary>Changes of volume are spread over one block, 5 ms, so that they do not click.</summary>
    private const int BlockSamples = 2 * Sound.SampleRate / 200;

    private const float Knee = 0.8f;

    private readonly List<AudioSource> _playing = [];
    private readonly Lock _rendering = new();
    private readonly SoundDevice? _device;
    private SoundRecording? _recording;
    private AudioListener? _listener;
    private bool _isListenerKnown;
    private bool _wasHeard;

    private SoundSystem()
    {
        Output.AddModifier(new CompressorModifier(SoundFormat.Mix, thresholdDb: -4, ratio: 30, attackMs: 0.1f, releaseMs: 150));
        World.Current.On(FrameStage.Loads, AdvanceSources);
        World.Current.On(FrameStage.Layout, FeedMix);
        if (!World.Current.Options.IsHeadless)
            _device = new SoundDevice(Render);
    }

    public static SoundSystem Current => World.Single<SoundSystem>();

    public Bus Output { get; } = new();

    public VoiceLimits Limits { get; set; } = new(Real: 64, Virtual: 256);

    public bool HasDevice => _device is { IsOpen: true };

    public int HeardCount => _playing.Count(source => source.IsHeard);

    private Transform? Listener
    {
        get
        {
            if (!_isListenerKnown)
            {
                _listener = SceneObject.FindAll<AudioListener>().Find(listener => listener.Enabled);
                _isListenerKnown = true;
            }
            return _listener.OrNull()?.Transform;
        }
    }

    public void Add(AudioSource source) => _playing.Add(source);

    public void Remove(AudioSource source) => _playing.Remove(source);

    public void ForgetListener() => _isListenerKnown = false;

    public SoundRecording Record() => _device == null
        ? _recording = new SoundRecording()
        : throw new InvalidOperationException("The mix can only be recorded in a headless world.");

    public void Dispose()
    {
        _device?.Dispose();
        Silence();
    }

    private static bool GoesBefore(AudioSource one, AudioSource other)
    {
        // A source that is heard keeps its voice against an equal, or the two would take turns.
        static float Claim(AudioSource source) => source.Audibility * (source.IsHeard ? 1.25f : 1);
        return one.Priority != other.Priority ? one.Priority < other.Priority : Claim(one) > Claim(other);
    }

    private void AdvanceSources()
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            _playing[i].Advance(Clock.UnscaledDelta);
    }

    private void FeedMix()
    {
        bool isRecording = _recording is { IsOver: false }, isHeard = isRecording || HasDevice;
        if (_wasHeard && !isHeard)
            Silence();
        _wasHeard = isHeard;

        foreach (var source in _playing)
            source.Place(Listener, Clock.UnscaledDelta);
        if (_playing.Count > Math.Min(Limits.Real, Limits.Virtual))
            SortByImportance();
        for (int i = _playing.Count - 1; i >= 0; i--)
        {
            if (i >= Limits.Virtual)
                _playing[i].Stop();
            else if (i >= Limits.Real)
                _playing[i].DropVoice();
            else if (isHeard)
                _playing[i].Feed(Output);
        }

        if (isRecording)
            Render(_recording!.Extend(Clock.UnscaledDelta));
    }

    // By insertion: it is stable, allocates nothing, and the list is nearly in order from the frame before.
    private void SortByImportance()
    {
        for (int next = 1; next < _playing.Count; next++)
        {
            for (int i = next; i > 0 && GoesBefore(_playing[i], _playing[i - 1]); i--)
                (_playing[i], _playing[i - 1]) = (_playing[i - 1], _playing[i]);
        }
    }

    /// <summary>Nobody takes the mix any more. The sources play on, and get new voices where they then stand.</summary>
    private void Silence()
    {
        foreach (var source in _playing)
            source.DropVoice();
        lock (_rendering)
            Output.Silence();
    }

    // On the device's thread, or on the main one while recording.
    private void Render(Span<float> samples)
    {
        samples.Clear();
        lock (_rendering)
        {
            for (int start = 0; start < samples.Length; start += BlockSamples)
                Output.Render(samples.Slice(start, Math.Min(BlockSamples, samples.Length - start)));
        }
        foreach (ref float sample in samples)
        {
            // The limiter needs a moment to catch a sudden crowd; what slips past it is rounded off, not cut.
            if (MathF.Abs(sample) - Knee is > 0 and var over)
                sample = MathF.CopySign(Knee + (1 - Knee) * over / (over + 1 - Knee), sample);
        }
    }
}
