namespace BattleLogic;

/// <summary>Where a figure stands in the picture, and how far from its place. See <see cref="StandingRoom"/>.</summary>
internal sealed class Footing
{
    /// <summary>Further apart along the line of sight, no two figures hide each other.</summary>
    public const float MostDepth = 36;

    /// <summary>The same across it.</summary>
    public const float MostWidth = 44;

    /// <summary>How far away a figure may be drawn, in body lengths: at all, and along the line of sight.</summary>
    private const float Furthest = 1.5f, FurthestAlong = 1.1f;

    /// <summary>With so many around it a figure begins to make itself small and to go further away; with the second, it does all it can.</summary>
    private const int FewNeighbours = 4, ManyNeighbours = 13;

    /// <summary>What a full throng takes of a figure's size, and how much further it sends it.</summary>
    private const float Squeezed = 0.25f, Further = 2;

    /// <summary>How far apart, in bodies, two enemies in a throng change places, so that each stands with its own.</summary>
    private const float SidesApart = 1.2f;

    private const float ThrongPerStep = 0.05f;

    /// <summary>Seen from the side nobody is moved beyond it, into the trees behind the field.</summary>
    private const float FarEdge = 48;

    /// <summary>What remains in each step of a way that nothing asks for any more.</summary>
    private const float Patience = 0.985f;

    /// <summary>A smaller change of mind is not worth a move, so that a crowd comes to rest.</summary>
    private const float Stubbornness = 0.6f;

    /// <summary>Less than can be seen.</summary>
    private const float Hair = 0.01f;

    private const float WishPerStep = 0.1f, WayPerStep = 0.15f;

    /// <summary>How far a figure that is seen from the side turns its face to the viewer, and how far all lean back, in degrees.</summary>
    private const float MostTurn = 38, Lean = 16;

    /// <summary>The same for flyers, of whose wings one would see the edge only.</summary>
    private const float FlyersTurn = 68;

    /// <summary>How much wider than their bases flyers are.</summary>
    private const float Wings = 1.35f;

    private readonly Transform _figure;
    private readonly float _body, _size, _turn, _width;
    private Vector2 _wish, _goal;
    private Vector3 _shown;
    private Vector2 _aside;
    private Quaternion _heading;
    private bool _isSettled, _isSeenFromSide;

    /// <param name="yielding">Who yields more makes way alone: 0 for buildings, 2 for what hangs on the pointer.</param>
    public Footing(Transform figure, float body, float size, int yielding, int side, bool flies = false)
    {
        (_figure, _body, _size, Yielding, Side) = (figure, body, size, yielding, side);
        (_turn, _width) = ((flies ? FlyersTurn : MostTurn) * Maths.DegreesToRadians, flies ? Wings : 1);
        figure.ShowAside(Vector3.Zero, size);
    }

    public float Across { get; private set; }

    public float Depth { get; private set; }

    public float SeenAcross => Across + _aside.X;

    public float SeenDepth => Depth + _aside.Y;

    public float HalfWidth { get; private set; }

    /// <summary>Of the ground that the upright figure hides.</summary>
    public float HalfDepth { get; private set; }

    /// <summary>Those close by, whom <see cref="StandingRoom"/> counts in each step.</summary>
    public int Neighbours { get; set; }

    /// <summary>Which way it is drawn to its own side, in a throng that is seen from the side.</summary>
    public float Homeward => _isSeenFromSide ? Side * Throng * SidesApart * _body : 0;

    /// <summary>The way from its middle to its back, where its numbers cover nobody whom it fights.</summary>
    public Vector3 Back => _isSeenFromSide && Yielding > 0 ? Vector3.UnitZ * (Side * HalfWidth) : Vector3.Zero;

    public int Yielding { get; }

    /// <summary>To which side it steps when it stands exactly behind another.</summary>
    public int Side { get; }

    /// <summary>0 when it has room, 1 in the thick of a crowd.</summary>
    public float Throng { get; private set; }

    private float SeenSize => _size * (1 - Squeezed * Throng);

    private float Reach => 1 + Further * Throng;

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
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -_turn * sine);
    }

    /// <summary>Before each round of making room.</summary>
    public void Relax()
    {
        (_aside, Neighbours) = (_aside * Patience, 0);
        float breadth = _body * SeenSize;
        (HalfWidth, HalfDepth) = (breadth * _width / 2, breadth * 0.7f);
    }

    /// <returns>How much of the way was too far.</returns>
    public float StepAside(float way) => Step(ref _aside.X, way, Furthest * Reach);

    public void ChangeRow(float way)
    {
        Step(ref _aside.Y, way, FurthestAlong * Reach);
        if (_isSeenFromSide && Yielding > 0)
            _aside.Y = Math.Min(_aside.Y, Math.Max(0, FarEdge - Depth));
    }

    /// <returns>Whether it is where it wants to be.</returns>
    public bool Settle(bool isFromSide)
    {
        bool isSqueezed = Squeeze();
        _aside /= Math.Max(1, _aside.Length() / (Furthest * Reach * _body));
        _wish = _isSettled ? Vector2.Lerp(_wish, _aside, WishPerStep) : _aside;
        if (Vector2.Distance(_wish, _goal) > Stubbornness)
            _goal = _wish;
        var goal = isFromSide ? new Vector3(_goal.Y, 0, _goal.X) : new Vector3(_goal.X, 0, _goal.Y);
        bool isThere = !_isSettled || Vector3.Distance(_shown, goal) < Hair;
        _shown = isThere ? goal : Vector3.Lerp(_shown, goal, WayPerStep);
        _isSettled = true;
        _figure.ShowAside(_shown, SeenSize);
        return isThere && isSqueezed && Vector2.Distance(_wish, _aside) < Hair;
    }

    /// <returns>Whether it is as small as the crowd around it asks for.</returns>
    private bool Squeeze()
    {
        float wanted = Yielding == 0 ? 0 : Math.Clamp((Neighbours - FewNeighbours) / (float)(ManyNeighbours - FewNeighbours), 0, 1);
        if (wanted == Throng)
            return true;
        Throng = !_isSettled || Math.Abs(wanted - Throng) < Hair ? wanted : float.Lerp(Throng, wanted, ThrongPerStep);
        return false;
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
