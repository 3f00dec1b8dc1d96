namespace Arvenhold.Engine;

/// <summary>A band that follows its object, from where it is now back to where it was a moment ago.</summary>
public sealed class TrailRenderer : RibbonRenderer
{
    /// <summary>The seconds for which a point of the way stays.</summary>
    public float Duration = 0.3f;
    public bool UsesRealTime;

    /// <summary>How far the object moves before another point is laid.</summary>
    public float Spacing = 0.05f;

    private readonly List<(Vector3 Position, float Time)> _way = [];
    private float _time;

    public TrailRenderer()
    {
        EndWidth = 0;
        EndColor = new Color(1, 1, 1, 0);
    }

    public int PointCount => _way.Count;

    /// <summary>Forgets the way, so that an object that is put elsewhere draws no line from its old place.</summary>
    public void Clear() => _way.Clear();

    protected override void OnLateUpdate()
    {
        _time += UsesRealTime ? Clock.UnscaledDelta : Clock.Delta;
        var expired = 0;
        while (expired < _way.Count && _time - _way[expired].Time > Duration)
            expired++;
        _way.RemoveRange(0, expired);

        var position = Transform.Position;
        if (_way.Count == 0 || Vector3.Distance(position, _way[^1].Position) >= Spacing * Scale)
            _way.Add((position, _time));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    private protected override void Trace(List<Vector3> path)
    {
        path.Add(Transform.Position);
        for (var i = _way.Count - 1; i >= 0; i--)
        {
            if (_way[i].Position != path[^1])
                path.Add(_way[i].Position);
        }
    }
}
