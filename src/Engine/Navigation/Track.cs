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

    /// <summary>Who cannot reach the end goes on only if that brings him nearer by this share of his radius.</summary>
    private const float LeastGain = 0.5f;

    private readonly PathSeeker _seeker;
    private readonly Vector3 _end;
    private readonly List<Vector3> _corners = [];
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
        var way = Navigation.Current.Search(_seeker, here, _end);
        int next = way.FindIndex(corner => Vector2.Distance(corner, here.XZ) >= Hair);
        _isOver = next < 0 || (_corners.Count > 1 && !IsWorthwhile(here.XZ, way[^1]));
        if (_isOver)
            return;
        var leg = Crowd.FreestWay(_seeker, here.XZ, way[next], _end.XZ, _seeker.Speed * SecondsAhead);
        _seeker.Goal = leg;
        _corners.Add(new Vector3(leg.X, here.Y, leg.Y));
    }

    private bool IsWorthwhile(Vector2 here, Vector2 nearest)
    {
        float gap = Vector2.Distance(nearest, _end.XZ);
        return gap < Hair || Vector2.Distance(here, _end.XZ) - gap >= _seeker.Radius * LeastGain;
    }
}
