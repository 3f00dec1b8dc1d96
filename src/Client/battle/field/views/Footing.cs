namespace BattleLogic;

/// <summary>Where a figure stands in the picture, and how far from its place. See <see cref="StandingRoom"/>.</summary>
internal sealed class Footing
{
    /// <summary>Further apart along the line of sight, no two figures hide each other.</summary>
    public const float MostDepth = 36;

    /// <summary>How far away a figure may be drawn, in body lengths: at all, and along the line of sight.</summary>
    private const float Furthest = 1.5f, FurthestAlong = 1.1f;

    /// <summary>What remains in each step of a way that nothing asks for any more.</summary>
    private const float Patience = 0.975f;

    /// <summary>A smaller change of mind is not worth a move, so that a crowd comes to rest.</summary>
    private const float Stubbornness = 0.6f;

    /// <summary>Less than can be seen.</summary>
    private const float Hair = 0.01f;

    private const float WishPerStep = 0.1f, WayPerStep = 0.15f;

    /// <summary>How far a figure that is seen from the side turns its face to the viewer, and how far all lean back, in degrees.</summary>
    private const float MostTurn = 38, Lean = 16;

    private readonly Transform _figure;
    private readonly float _body, _size;
    private Vector2 _wish, _goal;
    private Vector3 _shown;
    private Vector2 _aside;
    private Quaternion _heading;
    private bool _isSettled, _isSeenFromSide;

    /// <param name="yielding">Who yields more makes way alone: 0 for buildings, 2 for what hangs on the pointer.</param>
    public Footing(Transform figure, float body, float size, int yielding, int side)
    {
        (_figure, _body, _size, Yielding, Side) = (figure, body, size, yielding, side);
        (HalfWidth, HalfDepth) = (body * size / 2, body * size * 0.7f);
        figure.ShowAside(Vector3.Zero, size);
    }

    public float Across { get; private set; }

    public float Depth { get; private set; }

    public float SeenAcross => Across + _aside.X;

    public float SeenDepth => Depth + _aside.Y;

    public float HalfWidth { get; }

    /// <summary>Of the ground that the upright figure hides.</summary>
    public float HalfDepth { get; }

    public int Yielding { get; }

    /// <summary>To which side it steps when it stands exactly behind another.</summary>
    public int Side { get; }

    /// <returns>Whether it has moved.</returns>
    public bool Measure(bool isFromSide)
    {
        var place = _figure.Position;
        var (across, depth) = isFromSide ? (place.Z, place.X) : (place.X, place.Z);
        bool hasMoved = (across, depth) != (Across, Depth);
        if (Yielding > 0 && (_heading != _figure.LocalRotation || _isSeenFromSide != isFromSide))
            FaceViewer(isFromSide);
        (Across, Depth) = (across, depth);
        return hasMoved;
    }

    /// <summary>
    /// From above and behind one sees hats and backs. So a figure turns partly to the viewer, most when it is seen from the side,
    /// and leans back a little. It never turns at once, also when it walks straight away.
    /// </summary>
    private void FaceViewer(bool isFromSide)
    {
        (_heading, _isSeenFromSide) = (_figure.LocalRotation, isFromSide);
        var toViewer = isFromSide ? -Vector3.UnitX : Vector3.UnitZ;
        var facing = _figure.Forward;
        float sine = Vector3.Cross(toViewer, facing).Y;
        _figure.SeenTurn = Quaternion.CreateFromAxisAngle(Vector3.Cross(toViewer, Vector3.UnitY), Lean * Maths.DegreesToRadians)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MostTurn * Maths.DegreesToRadians * sine);
    }

    public void Relax() => _aside *= Patience;

    /// <returns>How much of the way was too far.</returns>
    public float StepAside(float way) => Step(ref _aside.X, way, Furthest);

    public void ChangeRow(float way) => Step(ref _aside.Y, way, FurthestAlong);

    /// <returns>Whether it is where it wants to be.</returns>
    public bool Settle(bool isFromSide)
    {
        _aside /= Math.Max(1, _aside.Length() / (Furthest * _body));
        _wish = _isSettled ? Vector2.Lerp(_wish, _aside, WishPerStep) : _aside;
        if (Vector2.Distance(_wish, _goal) > Stubbornness)
            _goal = _wish;
        var goal = isFromSide ? new Vector3(_goal.Y, 0, _goal.X) : new Vector3(_goal.X, 0, _goal.Y);
        bool isThere = !_isSettled || Vector3.Distance(_shown, goal) < Hair;
        _shown = isThere ? goal : Vector3.Lerp(_shown, goal, WayPerStep);
        _isSettled = true;
        _figure.ShowAside(_shown, _size);
        return isThere && Vector2.Distance(_wish, _aside) < Hair;
    }

    private float Step(ref float aside, float way, float furthest)
    {
        if (Yielding == 0)
            return 0;
        float wanted = aside + way;
        aside = Math.Clamp(wanted, -furthest * _body, furthest * _body);
        return wanted - aside;
    }
}
