/*
 * Runs a keeper thread that opens the default output, feeds it the mix and starts over when it
 * stalls or fails. Keep repeats PlayWhileAsked, which holds one engine for as long as the device
 * goes on calling Feed. Feed passes each buffer to the render callback and raises _wasAsked, which
 * tells the keeper that the device is alive. The flags that cross threads are volatile, and
 * _ending cuts both waits short.
 */
using SoundFlow.Abstracts;
using SoundFlow.Backends.MiniAudio;
using SoundFlow.Backends.MiniAudio.Devices;

namespace Arvenhold.Engine;

/// <summary>
/// Keeps the system's default output open. Opening and closing can take seconds, so all of it happens on a thread of its own,
/// which looks again every little while when there is no device or the one it had has stopped asking for sound.
/// </summary>
internal sealed class SoundDevice : IDisposable
{
    private static readonly TimeSpan BetweenSearches = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan LongestStall = TimeSpan.FromSeconds(2.5);

    private readonly ManualResetEventSlim _ending = new();
    private readonly World _world = World.Current;
    private readonly Action<Span<float>> _render;
    private readonly Thread _keeper;
    private volatile bool _isOpen;
    private volatile bool _wasAsked;
    private string? _lastReport;

    public SoundDevice(Action<Span<float>> render)
    {
        _render = render;
        _keeper = new Thread(Keep) { IsBackground = true, Name = "Sound device" };
        _keeper.Start();
    }

    public bool IsOpen => _isOpen;

    public void Dispose()
    {
        // Wakes the keeper from either wait and ends its loop. The join is bounded, because the
        // thread may be in the middle of a slow opening.
        _ending.Set();
        _keeper.Join(TimeSpan.FromSeconds(0.5));
    }

    private void Keep()
    {
        DriverMessages.Silence();
        do
        {
            try
            {
                PlayWhileAsked();
            }
            catch (Exception exception)
            {
                Report($"There is no sound device, so the game is silent until one comes. {exception.Message}");
            }
        }
        while (!_ending.Wait(BetweenSearches));
    }

    private void PlayWhileAsked()
    {
        using var engine = new MiniAudioEngine();
        if (engine.PlaybackDevices.Length == 0)
            throw new InvalidOperationException("The system lists none.");

        var config = new MiniAudioDeviceConfig { PeriodSizeInMilliseconds = 20 };
        var device = engine.InitializePlaybackDevice(null, SoundFormat.Mix, config);
        device.MasterMixer.Volume = SoundFormat.UnityVolume;
        device.MasterMixer.AddComponent(new Feed(engine, this));
        device.Start();
        _isOpen = true;
        Report("The sound device is open.");
        // The flag is lowered before each wait, and a running device raises it many times in 2.5
        // seconds. One whole wait without a request ends the loop, the engine is disposed, and
        // Keep tries again two seconds later.
        do
            _wasAsked = false;
        while (!_ending.Wait(LongestStall) && _wasAsked);
        _isOpen = false;
        Report("The sound device is closed.");
    }

    private void Report(string state)
    {
        // A search that fails the same way every two seconds is logged only once.
        if (state != _lastReport)
            _world.Post(() => Log.Info(state));
        _lastReport = state;
    }

    private sealed class Feed : SoundComponent
    {
        private readonly SoundDevice _owner;

        public Feed(AudioEngine engine, SoundDevice owner) : base(engine, SoundFormat.Mix)
        {
            _owner = owner;
            Volume = SoundFormat.UnityVolume;
        }

        protected override void GenerateAudio(Span<float> buffer, int channels)
        {
            _owner._wasAsked = true;
            _owner._render(buffer);
        }
    }
}
