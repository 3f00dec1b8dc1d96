namespace Arvenhold.Engine;

/// <summary>Calls a method by name on the components of the animated object when the clip passes this time.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Argument = null);

/// <summary>Tracks that move an object and its children, and events on the way.</summary>
public sealed class AnimationClip : Asset
{
    private ClipEvent[] _events = [];

    /// <param name="name">Names the clip in a <see cref="ClipPlayer"/>.</param>
    /// <param name="tracks">May be none: such a clip only passes time and fires its events.</param>
    /// <param name="length">Seconds; by default up to the last key.</param>
    public AnimationClip(string name, IEnumerable<ClipTrack> tracks, float? length = null)
        : this(name, [.. tracks], length)
    {
    }

    private AnimationClip(string name, ClipTrack[] tracks, float? length)
    {
        Name = name;
        TrackArray = tracks;
        Length = Math.Max(0, length ?? tracks.Select(track => track.EndTime).DefaultIfEmpty().Max());
    }

    public float Length { get; }

    public bool IsLooping { get; set; }

    public IReadOnlyList<ClipTrack> Tracks => TrackArray;

    /// <summary>By time. Adding an event leaves a list that was read before as it is.</summary>
    public IReadOnlyList<ClipEvent> Events => _events;

    internal ClipTrack[] TrackArray { get; }

    /// <summary>A time past the end means the end. Loaded clips are shared: add to a <see cref="Copy"/>.</summary>
    public void AddEvent(float time, string method, object? argument = null) =>
        _events = [.. _events.Append(new ClipEvent(Math.Clamp(time, 0, Length), method, argument)).OrderBy(item => item.Time)];

    /// <summary>A clip with the same tracks and events of its own; cheap.</summary>
    public AnimationClip Copy() => new(Name, TrackArray, Length) { IsLooping = IsLooping, _events = _events };
}
