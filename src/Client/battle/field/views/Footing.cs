namespace BattleLogic;

/// <summary>Of two figures the one of the higher kind makes way alone.</summary>
internal enum FootingKind { Camp, Building, Giant, Soldier, Preview }

/// <summary>Where a figure stands in the picture, and how far from its place. See <see cref="StandingRoom"/>.</summary>
internal sealed class Footing
{
    /// <summary>Further apart along the line of sight, soldiers do not hide each other.</summary>
    public const float MostDepth = 36;

    /// <summary>The same across it.</summary>
    public const float MostWidth = 44;

    /// <summary>How far away a figure may be drawn, in body lengths.</summary>
    private const float Furthest = 1.8f, BuildingsFurthest = 1.1f;

    /// <summary>With so many around it a figure begins to make itself small and to go further away; with the second, it does all it can.</summary>
    private const int FewNeighbours = 4, ManyNeighbours = 13;

    /// <summary>What a full throng takes of a figure's size, and how much further it sends it.</summary>
    private const float Squeezed = 0.25f, Further = 2;

    /// <summary>How far apart, in bodies, two enemies in a throng change places, so that each stands with its own.</summary>
    private const float SidesApart = 1.8f;

    private const float ThrongPerStep = 0.05f, GrowthPerStep = 0.02f;

    /// <summary>Seen from the side nobody is moved beyond these, into the trees behind the field or under the hand.</summary>
    private const float FarEdge = 48, NearEdge = -66;

    /// <summary>
    /// What tells of the last play lies above the field. So a hat reaches no further than this, as far as a small step nearer helps.
    /// </summary>
    private const float HatsEdge = 88, MostNearer = 10;

    /// <summary>What remains in each step of a way that nothing asks for any more.</summary>
    private const float Patience = 0.995f;

    /// <summary>A smaller change of mind is not worth a move, so that a crowd comes to rest.</summary>
    private const float Stubbornness = 1.5f;

    /// <summary>Nobody walks so far in a step.</summary>
    private const float Leap = 8;

    /// <summary>Less than can be seen.</summary>
    private const float Hair = 0.01f;

    private const float WishPerStep = 0.15f, WayPerStep = 0.15f;

    /// <summary>A quick step aside. With more, figures would seem to slide.</summary>
    private const float MostPerStep = 0.45f;

    /// <summary>How far a figure that is seen from the side turns its face to the viewer, and how far all lean back, in degrees.</summary>
    private const float MostTurn = 38, Lean = 16;

    /// <summary>The same for flyers, of whose wings one would see the edge only.</summary>
    private const float FlyersTurn = 68;

    /// <summary>Which share of a flyer's height is air.</summary>
    private const float Air = 0.35f;

    private readonly Transform _figure;
    private readonly float _body, _width, _height, _size;
    private float _widest, _reach;
    private Vector2 _wish, _goal;
    private Vector3 _shown;
    private float _grown = 1;
    private Vector2 _aside;
    private Quaternion _heading;
    private bool _isSeenFromSide;

    /// <param name="span">From one hand or wing to the other, of which one sees more the more a figure turns to the viewer.</param>
    /// <param name="side">To which side it steps when it stands exactly behind another.</param>
    /// <param name="card">Those of one card look alike, and may stand closer together.</param>
    public Footing(
        Transform figure, float body, float span, float height, float size, FootingKind kind, int side, int card, bool flies)
    {
        (_figure, _body, _height, _size, Kind, Side, Card, Flies) = (figure, body, height, size, kind, side, card, flies);
        _width = IsSoldier ? Math.Max(body, span * MathF.Sin(Turn)) : body;
        figure.ShowAside(Vector3.Zero, size);
    }

    /// <summary>How many times as large as others of its card it is to become.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>It has just come, or been set down elsewhere, and is seen in its new place at once.</summary>
    public bool IsNew { get; private set; } = true;

    public float Across { get; private set; }

    public float SeenAcross => Across + _aside.X;

    /// <summary>Seen from the camera, which has the nearest first.</summary>
    public float SeenDepth => Depth + _aside.Y;

    public float HalfWidth { get; private set; }

    /// <summary>How far behind it the upright figure hides the ground, and from where on.</summary>
    public float Top { get; private set; }

    public float Bottom => Flies ? Top * Air : 0;

    /// <summary>Those close by in this round.</summary>
    public int Neighbours { get; private set; }

    /// <summary>Which way it is drawn to its own side, in a throng that is seen from the side.</summary>
    public float Homeward => _isSeenFromSide ? Side * Throng * SidesApart * _body : 0;

    /// <summary>The way from its middle to its back, where its numbers cover nobody whom it fights.</summary>
    public Vector3 Back => _isSeenFromSide && IsSoldier ? Vector3.UnitZ * (Side * HalfWidth) : Vector3.Zero;

    public FootingKind Kind { get; }

    public bool IsSoldier => Kind > FootingKind.Building;

    public int Side { get; }

    public int Card { get; }

    public bool Flies { get; }

    /// <summary>0 when it has room, 1 in the thick of a crowd.</summary>
    public float Throng { get; private set; }

    private float Depth { get; set; }

    private float Headroom => _isSeenFromSide && IsSoldier ? Math.Max(HatsEdge - Top - Depth, -MostNearer) : float.PositiveInfinity;

    private float SeenSize => _size * _grown * (1 - Squeezed * Throng);

    /// <summary>Far enough to come out of the shadow of a giant or a pair of wings.</summary>
    private float Reach => _body * (IsSoldier ? Furthest * (1 + Further * Throng) : BuildingsFurthest) + Math.Max(0, _widest - HalfWidth);

    private float Turn => (Flies ? FlyersTurn : MostTurn) * Maths.DegreesToRadians;

    /// <returns>Whether it has moved.</returns>
    public bool Measure(bool isFromSide)
    {
        var place = _figure.Position;
        var (across, depth) = isFromSide ? (place.Z, place.X) : (place.X, -place.Z);
        bool hasMoved = (across, depth) != (Across, Depth) || _grown != Growth;
        if (Math.Abs(across - Across) + Math.Abs(depth - Depth) > Leap)
            (IsNew, _aside) = (true, Vector2.Zero);
        if (IsSoldier && (_heading != _figure.LocalRotation || _isSeenFromSide != isFromSide))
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
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -Turn * sine);
    }

    /// <summary>Before each round of making room.</summary>
    public void Relax()
    {
        (_aside, Neighbours) = (_aside * Patience, 0);
        HalfWidth = _width * SeenSize / 2;
        Top = _height * SeenSize;
        (_reach, _widest) = (Reach, 0);
        _aside.Y = Math.Min(_aside.Y, Headroom);
    }

    public void Meet(Footing other)
    {
        Neighbours++;
        _widest = Math.Max(_widest, other.HalfWidth);
    }

    /// <summary>The point of the ground that lies so far across and behind the one on which it is seen.</summary>
    public Vector3 PlaceAt(Vector2 way) =>
        _figure.SeenPosition.WithY(0) + (_isSeenFromSide ? new Vector3(way.Y, 0, way.X) : new Vector3(way.X, 0, -way.Y));

    public void Step(Vector2 way)
    {
        if (Kind == FootingKind.Camp)
            return;
        _aside += way;
        _aside /= Math.Max(1, _aside.Length() / _reach);
        if (_isSeenFromSide)
            _aside.Y = Math.Clamp(_aside.Y, Math.Min(0, NearEdge - Depth), Math.Min(Math.Max(0, FarEdge - Depth), Headroom));
    }

    /// <returns>Whether it is where it wants to be.</returns>
    public bool Settle(bool isFromSide)
    {
        bool isSqueezed = Squeeze();
        _grown = IsNew ? Growth : _grown + Math.Clamp(Growth - _grown, -GrowthPerStep, GrowthPerStep);
        _wish = IsNew ? _aside : Vector2.Lerp(_wish, _aside, WishPerStep);
        if (IsNew || Vector2.Distance(_wish, _goal) > Stubbornness)
            _goal = _wish;
        var goal = isFromSide ? new Vector3(_goal.Y, 0, _goal.X) : new Vector3(_goal.X, 0, -_goal.Y);
        float way = Vector3.Distance(_shown, goal);
        bool isThere = IsNew || way < Hair;
        _shown = isThere ? goal : _shown.MovedTowards(goal, Math.Min(way * WayPerStep, MostPerStep));
        IsNew = false;
        _figure.ShowAside(_shown, SeenSize);
        return isThere && isSqueezed && _grown == Growth && Vector2.Distance(_wish, _aside) < Hair;
    }

    /// <summary>A giant does not make itself small.</summary>
    /// <returns>Whether it is as small as the crowd around it asks for.</returns>
    private bool Squeeze()
    {
        float wanted = Kind >= FootingKind.Soldier
            ? Math.Clamp((Neighbours - FewNeighbours) / (float)(ManyNeighbours - FewNeighbours), 0, 1)
            : 0;
        if (wanted == Throng)
            return true;
        Throng = IsNew || Math.Abs(wanted - Throng) < Hair ? wanted : float.Lerp(Throng, wanted, ThrongPerStep);
        return false;
    }
}
