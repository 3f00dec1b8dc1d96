namespace Arvenhold.Engine;

/// <summary>
/// A way whose next corner is found only when its walker has come to the last one: by then the others have moved on, and it goes
/// where it will come least near to them. It grows while it is read, and ends where the walker can get no further.
/// </summary>
internal sealed class Track : IReadOnlyList<Vector3>
{
    /// <summary>
    /// A leg takes hardly longer than this, or the walker would run into somebody whom it could not foresee. Short ones show on the
    /// other clients: there a walker halts after each until the next has come over the line.
    /// </summary>
    private const float SecondsAhead = 4;

    /// <summary>And no shorter than this, unless the way ends there.</summary>
    private const float LeastSeconds = 1;

    /// <summary>Closer to a corner than this, one stands on it.</summary>
    private const float Hair = 0.05f;

    /// <summary>Who cannot reach the end goes on only while every leg brings him nearer by so much.</summary>
    private const float LeastGain = 0.3f;

    /// <summary>
    /// A way round more of them is seldom there: whoever stands in the midst of a crowd cannot be reached. And the walker will look
    /// again from where he comes to.
    /// </summary>
    private const int MostCorners = 20;

    private readonly PathSeeker _seeker;
    private readonly Vector3 _end;
    private readonly List<Vector3> _corners = [];
    private float _gap = float.PositiveInfinity;
    private bool _isOver;

    public Track(PathSeeker seeker, Vector3 end)
    {
        _seeker = seeker;
        _end = end;
        _corners.Add(seeker.Transform.Position);
    }

    public int Count
    {
        get
        {
            var here = _seeker.Transform.Position;
            if (!_isOver && Navigation.Current.Fields.Count > 0 && Vector2.Distance(here.XZ, _corners[^1].XZ) < Hair)
                GoOn(here);
            return _corners.Count;
        }
    }

    public Vector3 this[int index] => _corners[index];

    public IEnumerator<Vector3> GetEnumerator() => _corners.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void GoOn(Vector3 here)
    {
        var way = Navigation.Current.Search(_seeker, here, _end, MostCorners);
        int next = way.FindIndex(corner => Vector2.Distance(corner, here.XZ) >= Hair);

        // A corner that is nearer than the room round it is passed by.
        while (next > 0 && next < way.Count - 1 && Vector2.Distance(way[next], here.XZ) < _seeker.Clearance)
            next++;
        _isOver = next < 0 || (_corners.Count > 1 && !GetsNearer(here.XZ) && Vector2.Distance(way[^1], _end.XZ) >= Hair);
        if (_isOver)
            return;
        var corner = next < way.Count - 1 ? Beyond(here.XZ, way[next], way[next + 1]) : way[next];
        float seconds = Crowd.SecondsAlone(_seeker, here.XZ, corner, SecondsAhead);
        var leg = Crowd.FreestWay(_seeker, here.XZ, corner, _end.XZ, _seeker.Speed * seconds);
        _seeker.Goal = leg;
        _corners.Add(new Vector3(leg.X, here.Y, leg.Y));
    }

    /// <summary>A walker swings past a near corner in one longer leg, by the shortest way on to the next corner.</summary>
    private Vector2 Beyond(Vector2 here, Vector2 corner, Vector2 next)
    {
        var (way, least) = (corner - here, _seeker.Speed * LeastSeconds);
        if (way.Length() >= least)
            return corner;
        var (best, shortest) = (corner, float.PositiveInfinity);
        var ahead = Vector2.Normalize(way) * least;
        foreach (var (_, rotation) in Crowd.Turns)
        {
            var beyond = here + Vector2.Transform(ahead, rotation);
            float left = Vector2.Distance(beyond, next);
            if (left < shortest && Navigation.Current.IsOpen(here, beyond))
                (best, shortest) = (beyond, left);
        }
        return best;
    }

    private bool GetsNearer(Vector2 here)
    {
        float gap = Vector2.Distance(here, _end.XZ);
        bool isNearer = gap < _gap - LeastGain;
        _gap = Math.Min(_gap, gap);
        return isNearer;
    }
}
