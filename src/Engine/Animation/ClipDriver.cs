namespace Arvenhold.Engine;

/// <summary>What <see cref="Animator"/> and <see cref="ClipPlayer"/> share: a clip's time, pose and events.</summary>
public abstract class ClipDriver : Component
{
    private const float ShortestLength = 1e-4f;

    private Rig? _rig;
    private double _time;
    private bool _isAtStart;

    /// <summary>Counts starts and stops, to tell when an event's handler has taken over.</summary>
    private int _run;

    private protected ClipDriver()
    {
    }

    /// <summary>1 is the clip's own pace, 0 holds it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Runs on unscaled time, so also while the game is paused.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>The whole part counts finished passes, the fraction is the share of the present one.</summary>
    public float NormalizedTime => (float)_time;

    private protected AnimationClip? CurrentClip { get; private set; }

    /// <summary>In passes; 1 or more means that a clip which does not loop is over.</summary>
    private protected double Position => _time;

    internal abstract void Advance(float seconds);

    protected override void OnEnabled() => ClipRunner.Current.Add(this);

    protected override void OnDisabled()
    {
        ClipRunner.Current.Remove(this);
        Interrupt();
    }

    private protected void Begin(double normalizedTime)
    {
        _time = Math.Max(0, normalizedTime);
        _isAtStart = true;
        Interrupt();
    }

    private protected void Interrupt() => _run++;

    private protected void Use(AnimationClip clip, bool restoreOthers)
    {
        CurrentClip = clip;
        (_rig ??= new Rig(Transform)).Use(clip, restoreOthers);
    }

    private protected void Pose(bool isLooping) =>
        _rig!.Pose((float)(isLooping ? _time % 1 : Math.Min(_time, 1)) * CurrentClip!.Length);

    /// <summary>Moves on, poses, and fires the events that were passed.</summary>
    /// <returns>False when a handler has started or stopped something, or switched this off.</returns>
    private protected bool Step(float seconds, bool isLooping)
    {
        AnimationClip clip = CurrentClip!;
        isLooping &= clip.Length > 0;
        float length = Math.Max(clip.Length, ShortestLength);
        double from = _isAtStart ? Math.BitDecrement(_time) : _time;
        int run = _run;
        _time += (double)seconds / length;
        _isAtStart = false;
        Pose(isLooping);

        IReadOnlyList<ClipEvent> events = clip.Events;
        double lastPass = isLooping ? _time : 0;
        for (double pass = isLooping ? Math.Floor(Math.Max(0, from)) : 0; pass <= lastPass && events.Count > 0; pass++)
        {
            for (int i = 0; i < events.Count && run == _run; i++)
            {
                double at = pass + (double)events[i].Time / length;
                if (at > from && at <= _time)
                    Fire(events[i]);
            }
        }

        return run == _run;
    }

    private void Fire(ClipEvent clipEvent)
    {
        if (clipEvent.Argument == null)
            SceneObject.Call(clipEvent.Method);
        else
            SceneObject.Call(clipEvent.Method, clipEvent.Argument);
    }
}
