using System.Collections;

namespace Arvenhold.Engine;

/// <summary>
/// A way whose next corner is found only when its walker has come to the last one: by then the others have moved on, and it goes
/// where it will come least near to them. It grows while it is read, and ends where the walker can get no further.
/// </summary>
internal sealed class Track : IReadOnlyList<Vector3>
{
    /// <summary>A leg takes no longer than this, or the walker would run into somebody whom it could not foresee.</summary>
    private const float SecondsAhead = 1;

    /// <summary>Closer to a corner than this, one stands on it.</summary>
    private const float Hair = 0.05f;

    private readonly PathSeeker _seeker;
    private readonly Vector3 _end;
    private readonly List<Vector3> _corners = [];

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
            if (Navigation.Current.Fields.Count > 0 && Vector2.Distance(_seeker.Transform.Position.XZ, _corners[^1].XZ) < Hair)
                AddCorner();
            return _corners.Count;
        }
    }

    public Vector3 this[int index] => _corners[index];

    public IEnumerator<Vector3> GetEnumerator() => _corners.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void AddCorner()
    {
        var here = _seeker.Transform.Position;
        var way = Navigation.Current.Search(_seeker, here, _end);
        int next = way.FindIndex(corner => Vector2.Distance(corner, here.XZ) >= Hair);
        if (next < 0)
            return;
        var leg = Crowd.FreestWay(_seeker, here.XZ, way[next], _end.XZ, _seeker.Speed * SecondsAhead);
        _seeker.Goal = leg;
        _corners.Add(new Vector3(leg.X, here.Y, leg.Y));
    }
}
