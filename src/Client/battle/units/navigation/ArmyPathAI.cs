/*
 * Each update starts a path search when one is due, then moves the object one step along the last
 * path found. SearchPath passes the request to the PathSeeker, and OnPathComplete swaps in the
 * corners that come back. MovementUpdate picks the corner to steer for, bends velocity toward it,
 * turns the object to that velocity and reports arrival. Searching and moving meet in the stored
 * path, so either can be switched off while the other goes on.
 */
namespace BattleLogic;

/// <summary>
/// Steers its object along a path to <see cref="TargetPosition"/> on this client alone, speeding up, turning and slowing
/// down smoothly. The battle's units move by synced commands instead.
/// For scripts only.
/// </summary>
public class ArmyPathAI : Component
{
    private const float SecondsToFullSpeed = 0.4f;
    private const float QuarterTurn = 90;

    /// <summary>The seconds between two searches.</summary>
    public float repathRate = 0.5f;

    /// <summary>At <see cref="DataDef.IllegalPos"/> nothing is searched for.</summary>
    public Vector3 TargetPosition = DataDef.IllegalPos;
    public bool canSearch = true;
    public bool canMove = true;
    public float speed = 3;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 360;
    public float slowdownDistance = 0.6f;

    /// <summary>How far ahead on the path it looks.</summary>
    public float pickNextWaypointDist = 2;
    public float endReachedDistance = 0.2f;

    private PathSeeker _seeker = null!;
    private IReadOnlyList<Vector3> _path = [];
    private int _corner;
    private Vector3 _targetPoint;
    /// <summary>
    /// Negative infinity makes the first search due at once, whatever repathRate is.
    /// </summary>
    private float _lastRepath = float.NegativeInfinity;

    /// <summary>Every new path clears it.</summary>
    public bool TargetReached { get; private set; }

    public Vector3 velocity { get; private set; }

    public Vector3 targetDirection => (_targetPoint - Transform.Position).Normalized;

    /// <summary>Quarter turns a second.</summary>
    public float turningSpeed
    {
        get => rotationSpeed / QuarterTurn;
        set => rotationSpeed = value * QuarterTurn;
    }

    public void SearchPath()
    {
        if (TargetPosition == DataDef.IllegalPos)
            throw new InvalidOperationException("TargetPosition is IllegalPos");
        // Counted from the start of a search, so a failed one also waits repathRate before
        // OnUpdate tries again.
        _lastRepath = Clock.Time;
        _seeker.FindPath(GetFeetPosition(), TargetPosition, OnPathComplete);
    }

    /// <summary>Where its paths begin.</summary>
    protected virtual Vector3 GetFeetPosition() => Transform.Position;

    /// <summary>Once for each path.</summary>
    protected virtual void OnTargetReached() { }

    protected override void OnAwake() => _seeker = SceneObject.GetOrAdd<PathSeeker>();

    protected override void OnUpdate()
    {
        if (canSearch && TargetPosition != DataDef.IllegalPos && Clock.Time - _lastRepath >= repathRate && !_seeker.IsSearching)
            SearchPath();
        if (canMove && _path.Count > 0)
            MovementUpdate(Clock.Delta);
    }

    protected override void OnDisabled()
    {
        _seeker.Cancel();
        _path = [];
        // TargetPosition is kept, so once enabled again it searches in its first update instead of
        // waiting out repathRate.
        _lastRepath = float.NegativeInfinity;
        velocity = Vector3.Zero;
    }

    private static Vector3 AtMost(Vector3 vector, float length) => vector.Length() > length ? vector.Normalized * length : vector;

    private void OnPathComplete(PathResult path)
    {
        // A failed search leaves the old path in use, and TargetReached as it was.
        if (path.Error == null)
        {
            _path = path.Corners;
            _corner = 1;
            TargetReached = false;
        }
    }

    private void MovementUpdate(float deltaTime)
    {
        var position = Transform.Position;
        // Stops at the last corner, so the index stays valid and the end itself is never skipped.
        while (_corner < _path.Count - 1 && Vector2.Distance(position.XZ, _path[_corner].XZ) < pickNextWaypointDist)
            _corner++;
        _targetPoint = _path[_corner].WithY(position.Y);

        float toEnd = Vector3.Distance(position, _targetPoint);
        for (int i = _corner + 1; i < _path.Count; i++)
            toEnd += Vector2.Distance(_path[i - 1].XZ, _path[i].XZ);
        // With 0.3 left and a slowdownDistance of 0.6 this is 0.5, which halves the top speed.
        // Zero or less means no braking and avoids the division.
        float slowdown = slowdownDistance > 0 ? Maths.Clamp01(toEnd / slowdownDistance) : 1;

        var change = AtMost(targetDirection * speed - velocity, speed / SecondsToFullSpeed * deltaTime);
        velocity = AtMost(velocity + change, speed * slowdown);
        // Turning fades sooner than speed: a slowdown of 0.5 leaves about 58% of rotationSpeed,
        // and 0.09 or less leaves none.
        Turn(rotationSpeed * Maths.Clamp01((MathF.Sqrt(slowdown) - 0.3f) / 0.7f) * deltaTime);
        // Capping the step at the remaining length keeps a long frame from overshooting the end.
        Transform.Position = position + AtMost(velocity * deltaTime, toEnd);

        if (toEnd > endReachedDistance || TargetReached)
            return;
        TargetReached = true;
        OnTargetReached();
    }

    private void Turn(float mostDegrees)
    {
        // Without a direction there is no heading to look along, so the rotation stays.
        if (velocity.Normalized == Vector3.Zero)
            return;
        var heading = Quaternion.LookRotation(velocity);
        if (Transform.Rotation.AngleTo(heading) is > 0 and var angle)
            Transform.Rotation = Maths.Slerp(Transform.Rotation, heading, mostDegrees / angle);
    }
}
