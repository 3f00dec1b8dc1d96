namespace Arvenhold.Engine;

/// <summary>A world's walkable ground and the requests that wait for a path over it.</summary>
internal sealed class Navigation
{
    private readonly List<PathRequest> _requests = [];
    private readonly Obstacles _obstacles = new();
    private readonly PathSearch _search = new();

    private Navigation() => World.Current.On(FrameStage.Loads, AnswerRequests);

    public static Navigation Current => World.Single<Navigation>();

    public List<NavigationField> Fields { get; } = [];

    public List<NavigationCut> Cuts { get; } = [];

    public List<PathSeeker> Walkers { get; } = [];

    public void Request(PathSeeker seeker, Vector3 start, Vector3 end, Action<PathResult> callback) =>
        _requests.Add(new PathRequest(seeker, start, end, callback, Clock.Frame));

    public bool HasRequestOf(PathSeeker seeker) => _requests.Exists(request => ReferenceEquals(request.Seeker, seeker));

    public void Cancel(PathSeeker seeker) => _requests.RemoveAll(request => ReferenceEquals(request.Seeker, seeker));

    /// <summary>The corners of the shortest way, the start among them. There must be a field.</summary>
    public List<Vector2> Search(PathSeeker seeker, Vector3 start, Vector3 end, int mostCorners = int.MaxValue)
    {
        _obstacles.Clear();
        foreach (NavigationCut cut in Cuts)
        {
            if (cut.SceneObject != seeker.SceneObject)
                _obstacles.Add(cut.Obstacle.Widened(seeker.Clearance));
        }

        var field = Fields[^1];
        Vector2 center = field.Transform.Position.XZ;
        return _search.Find(center - field.Size / 2, center + field.Size / 2, _obstacles, start.XZ, end.XZ, mostCorners);
    }

    /// <summary>Whether nothing that the last search knew of stands between the points.</summary>
    public bool IsOpen(Vector2 from, Vector2 to)
    {
        Vector2 fromCenter = Vector2.Abs(to - Fields[^1].Transform.Position.XZ);
        return Vector2.LessThanOrEqualAll(fromCenter, Fields[^1].Size / 2)
            && _obstacles.FirstBetween(from, to).Index == Obstacles.None;
    }

    private void AnswerRequests()
    {
        while (_requests is [var request, ..] && request.Frame < Clock.Frame)
        {
            _requests.RemoveAt(0);
            if (request.Seeker != null)
                Listeners.Raise(request.Callback, Answer(request));
        }
    }

    private PathResult Answer(PathRequest request)
    {
        var (seeker, start, end, _, _) = request;
        if (Fields.Count == 0)
            return new PathResult([], "There is no walkable field.");

        if (!float.IsFinite(start.LengthSquared() + end.LengthSquared()))
            return new PathResult([], "The start or the end is not a point.");

        if (seeker.Speed > 0)
            return new PathResult(new Track(seeker, end));
        var path = Search(seeker, start, end).ConvertAll(corner => new Vector3(corner.X, start.Y, corner.Y));
        path[^1] = path[^1].WithY(end.Y);
        return new PathResult(path);
    }

    private readonly record struct PathRequest(
        PathSeeker Seeker, Vector3 Start, Vector3 End, Action<PathResult> Callback, int Frame);
}
