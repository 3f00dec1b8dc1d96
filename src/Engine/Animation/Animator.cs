namespace Arvenhold.Engine;

/// <summary>
/// Plays the states of an <see cref="AnimatorGraph"/> on its object, from the default state at each activation. What a
/// state's clip does not move stands as it did before any clip.
/// </summary>
public sealed class Animator : ClipDriver
{
    private readonly Dictionary<string, float> _speedFactors = [];
    private int _state;
    private AnimatorState? _current;
    private bool _startsAnew = true;

    /// <summary>Setting it starts its default state.</summary>
    public AnimatorGraph? Graph
    {
        get;
        set
        {
            field = value;
            _state = 0;
            _current = value?.States.FirstOrDefault();
            Begin(0);
        }
    }

    /// <summary>
    /// The clips of the graph. Setting them is the short way to a graph without transitions: a state for each clip, named
    /// like it.
    /// </summary>
    [NotCopied]
    public AnimationClip[] Clips
    {
        get => Graph is null ? [] : [.. Graph.Clips];
        set => Graph = new AnimatorGraph("Clips", value.Select(clip => (new AnimatorState(clip.Name), (AnimationClip?)clip)));
    }

    /// <summary>The name of the present state; null without a graph.</summary>
    public string? State => _current?.Name;

    /// <summary>Seconds that a pass of the present state's clip lasts at its own pace.</summary>
    public float Length => HasStates ? Graph!.Clips[_state].Length : 0;

    private bool HasStates => _current != null;

    private bool IsLooping => _current is { Next: null } && (_current.IsLooping || Graph!.Clips[_state].IsLooping);

    /// <summary>Starts a state, the present one too, and shows its pose at once. An unknown name is logged.</summary>
    public void Play(string state, float normalizedTime = 0)
    {
        if (Graph?.IndexOf(state) is not (>= 0 and var index))
        {
            Log.Warning($"The animator of \"{SceneObject.Name}\" has no state \"{state}\".");
            return;
        }

        _startsAnew &= !SceneObject.IsActiveInTree;
        Enter(index, normalizedTime);
    }

    /// <summary>Shows the present pose, as after a clip was replaced. No time passes, so no event fires.</summary>
    public void Evaluate()
    {
        if (!HasStates)
            return;

        Use(Graph!.Clips[_state], restoreOthers: true);
        Pose(IsLooping);
    }

    /// <summary>Multiplies the speed of the states that name this factor.</summary>
    public void SetSpeedFactor(string name, float value) => _speedFactors[name] = value;

    public float GetSpeedFactor(string name) => _speedFactors.GetValueOrDefault(name, 1);

    internal override void Advance(float seconds)
    {
        if (!HasStates)
            return;

        AnimatorState state = _current!;
        AnimationClip clip = Graph!.Clips[_state];
        if (!ReferenceEquals(clip, CurrentClip))
            Use(clip, restoreOthers: true);

        seconds *= state.SpeedFactor == null ? 1 : GetSpeedFactor(state.SpeedFactor);
        if (seconds > 0 && Step(seconds, IsLooping) && state.Next != null && Position >= 1)
            Enter(Graph.IndexOf(state.Next), 0);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!_startsAnew)
            return;

        _startsAnew = false;
        Enter(0, 0);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();

        // Disabling only the animator freezes the pose; it goes on from there.
        _startsAnew = !SceneObject.IsActiveInTree;
    }

    private void Enter(int state, double normalizedTime)
    {
        _state = state;
        _current = Graph?.States.ElementAtOrDefault(state);
        Begin(normalizedTime);
        Evaluate();
    }
}
