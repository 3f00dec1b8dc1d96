namespace Arvenhold.Engine;

/// <param name="Corners">At least 2, the first being the start; empty when there is an error.</param>
/// <param name="Error">Null when a path was found.</param>
public sealed record PathResult(IReadOnlyList<Vector3> Corners, string? Error = null);

/// <summary>Asks for paths on behalf of its object, whose own cut is never in its way.</summary>
public sealed class PathSeeker : Component
{
    /// <summary>How far its paths keep from the rim of every cut.</summary>
    public float Clearance;

    /// <summary>Whether its paths lead through every cut that gives way.</summary>
    public bool Wades;

    /// <summary>Whether an answer is still to come.</summary>
    public bool IsSearching => Navigation.Current.HasRequestOf(this);

    /// <summary>
    /// The callback runs exactly once, at the start of the next frame, unless the request is cancelled or the seeker
    /// destroyed. An end that is blocked or cannot be reached moves to the nearest point that is free and can.
    /// </summary>
    public void FindPath(Vector3 start, Vector3 end, Action<PathResult> callback) =>
        Navigation.Current.Request(this, start, end, callback);

    /// <summary>Drops the open requests; their callbacks never run.</summary>
    public void Cancel() => Navigation.Current.Cancel(this);
}
