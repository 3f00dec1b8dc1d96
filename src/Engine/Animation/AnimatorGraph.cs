namespace Arvenhold.Engine;

/// <param name="Name">What <see cref="Animator.Play"/> is given.</param>
/// <param name="IsLooping">Loops whatever its clip says.</param>
/// <param name="Next">The state that follows at the clip's end; without one the last pose stays.</param>
/// <param name="SpeedFactor">The name under which the animator keeps a factor for this state's speed.</param>
public sealed record AnimatorState(string Name, bool IsLooping = false, string? Next = null, string? SpeedFactor = null)
{
    /// <summary>The name of the slot that holds this state's clip.</summary>
    public string Slot { get; } = Name.ToLowerInvariant();
}

/// <summary>
/// The states of an <see cref="Animator"/>, the default one first, each with a slot for its clip. Many objects can share
/// one graph; each that wants clips of its own fills the slots of a <see cref="Copy"/>.
/// </summary>
public sealed class AnimatorGraph : Asset
{
    private const float StandInLength = 1;

    private readonly AnimatorState[] _states;
    private readonly AnimationClip[] _clips;

    /// <summary>A state without a clip gets an empty one of a second, so that whatever waits for its end goes on.</summary>
    public AnimatorGraph(string name, IEnumerable<(AnimatorState State, AnimationClip? Clip)> states)
    {
        var all = states.ToArray();
        Name = name;
        _states = [.. all.Select(item => item.State)];
        _clips = [.. all.Select(item => item.Clip ?? new AnimationClip(item.State.Slot, [], StandInLength))];
        if (_states.FirstOrDefault(state => state.Next != null && IndexOf(state.Next) < 0) is { } stray)
            throw new FormatException($"{name}: {stray.Name} leads to \"{stray.Next}\", which is no state.");
    }

    public IReadOnlyList<AnimatorState> States => _states;

    /// <summary>In the order of the states.</summary>
    public IReadOnlyList<AnimationClip> Clips => _clips;

    /// <summary>
    /// Reads a line a state: its name, then any of "loop", "then=State", "speed=Factor" and "clip=asset/path.anim".
    /// </summary>
    public static AnimatorGraph Parse(string name, string text)
    {
        var states = new List<(AnimatorState, AnimationClip?)>();
        WordLines.Read(name, text, words => states.Add(ReadState(words)));
        return new AnimatorGraph(name, states);
    }

    /// <summary>The clip in a slot; null when there is no such slot.</summary>
    public AnimationClip? GetClip(string slot) => IndexOfSlot(slot) is >= 0 and var index ? _clips[index] : null;

    /// <summary>An animator that is in that state goes on with the new clip at the same normalised time.</summary>
    /// <returns>False when there is no such slot.</returns>
    public bool SetClip(string slot, AnimationClip clip)
    {
        int index = IndexOfSlot(slot);
        if (index >= 0)
            _clips[index] = clip;

        return index >= 0;
    }

    /// <summary>The same states with copies of the clips: neither new clips nor new events reach the original.</summary>
    public AnimatorGraph Copy() => new(Name, _states.Select((state, index) => (state, (AnimationClip?)_clips[index].Copy())));

    internal int IndexOf(string state)
    {
        int index = _states.Length - 1;
        while (index >= 0 && _states[index].Name != state)
            index--;

        return index;
    }

    private int IndexOfSlot(string slot)
    {
        int index = _states.Length - 1;
        while (index >= 0 && _states[index].Slot != slot)
            index--;

        return index;
    }

    private static (AnimatorState, AnimationClip?) ReadState(string[] words)
    {
        var state = new AnimatorState(words[0]);
        AnimationClip? clip = null;
        foreach (string word in words[1..])
        {
            (state, clip) = word.Split('=') switch
            {
                ["loop"] => (state with { IsLooping = true }, clip),
                ["then", var next] => (state with { Next = next }, clip),
                ["speed", var factor] => (state with { SpeedFactor = factor }, clip),
                ["clip", var path] =>
                    (state, Assets.Load<AnimationClip>(path) ?? throw new FormatException($"No clip \"{path}\".")),
                _ => throw new FormatException($"\"{word}\" is none of loop, then=, speed= and clip=."),
            };
        }

        return (state, clip);
    }
}
