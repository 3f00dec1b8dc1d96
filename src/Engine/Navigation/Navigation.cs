namespace Arvenhold.Engine;

/// <summary>A world's walkable ground and the requests that wait for a path over it.</summary>
internal sealed class Navigation
{
    private readonly List<PathRequest> _requests = [];
    private readonly List<Obstacle> _obstacles = [];
    private readonly PathSearch _search = new();

    private Navigation() => World.Current.On(FrameStage.Loads, AnswerRequests);

    public static Navigation Current => World.Single<Navigation>();

    public List<NavigationField> Fields { get; } = [];

    public List<NavigationCut> Cuts { get; } = [];

    public void Request(PathSeeker seeker, Vector3 start, Vector3 end, Action<PathResult> callback) =>
        _requests.Add(new PathRequest(seeker, start, end, callback, Clock.Frame));

    public bool HasRequestOf(PathSeeker seeker) => _requests.Exists(request => ReferenceEquals(request.Seeker, seeker));

    public void Cancel(PathSeeker seeker) => _requests.RemoveAll(request => ReferenceEquals(request.Seeker, seeker));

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
        if (Fields is not [.., var field])
            return new PathResult([], "There is no walkable field.");

        if (!float.IsFinite(start.LengthSquared() + end.LengthSquared()))
            return new PathResult([], "The start or the end is not a point.");

        _obstacles.Clear();
        foreach (NavigationCut cut in Cuts)
        {
            if (cut.SceneObject != seeker.SceneObject && !(seeker.Wades && cut.GivesWay))
                _obstacles.Add(cut.Obstacle.Widened(seeker.Clearance));
        }

        Vector2 center = field.Transform.Position.XZ;
        var corners = _search.Find(center - field.Size / 2, center + field.Size / 2, _obstacles, start.XZ, end.XZ);
        var path = corners.ConvertAll(corner => new Vector3(corner.X, start.Y, corner.Y));
        path[^1] = path[^1].WithY(end.Y);
        return new PathResult(path);
    }

    private readonly record struct PathRequest(
        PathSeeker Seeker, Vector3 Start, Vector3 End, Action<PathResult> Callback, int Frame);
}
