namespace Arvenhold.Engine;

/// <param name="Corners">
/// The first is the start, and the only one where a walker stands as near as there is room. Empty when there is an error.
/// </param>
/// <param name="Error">Null when a path was found.</param>
public sealed record PathResult(IReadOnlyList<Vector3> Corners, string? Error = null);

/// <summary>Asks for paths on behalf of its object, whose own cut is never in its way.</summary>
public sealed class PathSeeker : Component
{
    /// <summary>How far its paths keep from the rim of every cut.</summary>
    public float Clearance;

    /// <summary>Half the width that others leave to it where they can. Nobody minds one without.</summary>
    public float Radius;

    /// <summary>
    /// How far it walks in a second. With a speed its paths are found corner by corner as it gets there, since the others move
    /// too.
    /// </summary>
    public float Speed;

    /// <summary>It gives way in good time to those of its own side alone. Others are met in any case.</summary>
    public bool IsOfFirstSide;

    /// <summary>Where its present leg ends.</summary>
    internal Vector2? Goal;

    private NavigationCut? _cut;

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

    /// <summary>Its way in a second; none while it stands.</summary>
    internal Vector2 Pace
    {
        get
        {
            var way = PlaceIn(1) - Transform.Position.XZ;
            return way.Length() > 0.01f ? Vector2.Normalize(way) * Speed : Vector2.Zero;
        }
    }

    /// <summary>Where it will be, unless something stops it. Whoever stands has a cut, which others walk round.</summary>
    internal Vector2 PlaceIn(float seconds)
    {
        var place = Transform.Position.XZ;
        _cut ??= SceneObject.Get<NavigationCut>();
        if (Goal is not { } goal || _cut is { Enabled: true })
            return place;
        float left = Vector2.Distance(place, goal), way = Speed * seconds;
        return way >= left ? goal : Vector2.Lerp(place, goal, way / left);
    }

    protected override void OnEnabled() => Navigation.Current.Walkers.Add(this);

    protected override void OnDisabled() => Navigation.Current.Walkers.Remove(this);
}
