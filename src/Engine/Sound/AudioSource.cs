namespace Arvenhold.Engine;

/// <summary>
/// Plays one clip at a time, on unscaled time. It keeps its own clock, so it plays for the clip's length whether or not
/// anybody hears it. Disabling it stops it.
/// </summary>
public sealed partial class AudioSource : Component
{
    private double _time;
    private double _delay;
    private bool _hasBegun;

    /// <summary>Setting another one stops the source.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (!ReferenceEquals(field, value))
                Stop();
            field = value;
        }
    }

    /// <summary>Without a group the source plays straight to the output.</summary>
    public AudioMixerGroup? Output
    {
        get;
        set
        {
            if (field != value)
                DropVoice();
            field = value;
        }
    }

    public float Volume { get; set => field = Maths.Clamp01(value); } = 1;

    /// <summary>From -3 to 3; it changes the speed too. Below 0 the clip runs backwards, and a streamed one is silent.</summary>
    public float Pitch { get; set => field = Math.Clamp(value, -3, 3); } = 1;

    /// <summary>From 0 to 256. When voices run out, the lower numbers are heard.</summary>
    public int Priority { get; set => field = Math.Clamp(value, 0, 256); } = 128;

    public bool Loop { get; set; }

    public bool Mute { get; set; }

    /// <summary>Plays its clip, if it has one, whenever it is enabled.</summary>
    public bool PlayOnAwake { get; set; } = true;

    /// <summary>True from <see cref="Play"/> on, through a delay too.</summary>
    [NotCopied]
    public bool IsPlaying { get; private set; }

    /// <summary>The position in the clip, in seconds. It can be set before or while playing.</summary>
    [NotCopied]
    public float Time
    {
        get => (float)_time;
        set
        {
            _time = Math.Clamp(value, 0, Clip == null ? 0 : Clip.Length);
            if (IsPlaying)
                DropVoice();
            _hasBegun = false;
        }
    }

    private float Speed => Pitch * (Output?.CombinedPitch ?? 1);

    /// <summary>
    /// Starts from <see cref="Time"/>, or anew when it is playing. Nothing happens without a clip or while disabled.
    /// </summary>
    public void Play(float delay = 0)
    {
        if (IsPlaying)
            Stop();
        if (Clip == null || !IsActiveAndEnabled)
            return;

        LetVoiceRunOut();
        if (Speed < 0 && _time == 0)
            _time = Clip.Length;
        IsPlaying = true;
        _delay = delay;
        _hasBegun = false;
        _distance = null;
        SoundSystem.Current.Add(this);
    }

    public void Stop()
    {
        if (IsPlaying)
        {
            DropVoice();
            End();
        }
        LetVoiceRunOut();
    }

    internal void Advance(float seconds)
    {
        // The frame's length says nothing of a play that began after the last mix.
        if (!_hasBegun)
            return;
        if (Clip == null)
        {
            Stop();
            return;
        }

        double waited = Math.Clamp(_delay, 0, seconds);
        _delay -= waited;
        _time += (seconds - waited) * Speed * _doppler;
        if (_time >= 0 && _time < Clip.Length || _delay > 0)
            return;
        if (Loop && Clip.Length > 0)
        {
            _time = Maths.Repeat((float)_time, Clip.Length);
            return;
        }

        End();
        if (_filters.Count == 0)
            LetVoiceRunOut();
    }

    protected override void OnEnabled()
    {
        if (PlayOnAwake)
            Play();
    }

    protected override void OnDisabled() => Stop();

    private void End()
    {
        IsPlaying = false;
        _time = 0;
        SoundSystem.Current.Remove(this);
    }
}
