namespace BattleLogic;

/// <summary>Where a figure stands in the picture, and how far from its place. See <see cref="StandingRoom"/>.</summary>
internal sealed class Footing
{
    /// <summary>Further apart along the line of sight, no two figures hide each other.</summary>
    public const float MostDepth = 36;

    /// <summary>How far away a figure may be drawn, in body lengths.</summary>
    private const float Furthest = 1.5f;

    /// <summary>What remains in each step of a way that nothing asks for any more.</summary>
    private const float Patience = 0.975f;

    /// <summary>A smaller change of mind is not worth a move, so that a crowd comes to rest.</summary>
    private const float Stubbornness = 0.6f;

    /// <summary>Less than can be seen.</summary>
    private const float Hair = 0.01f;

    private const float WishPerStep = 0.1f, WayPerStep = 0.15f;

    private readonly Transform _figure;
    private readonly float _body, _size;
    private float _wish, _goal;
    private Vector3 _shown;
    private bool _isSettled;

    /// <param name="yielding">Who yields more makes way alone: 0 for buildings, 2 for what hangs on the pointer.</param>
    public Footing(Transform figure, float body, float size, int yielding, int side)
    {
        (_figure, _body, _size, Yielding, Side) = (figure, body, size, yielding, side);
        (HalfWidth, HalfDepth) = (body * size / 2, body * size * 0.62f);
        figure.ShowAside(Vector3.Zero, size);
    }

    public float Across { get; private set; }

    public float Depth { get; private set; }

    public float Aside { get; private set; }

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
        (Across, Depth) = (across, depth);
        return hasMoved;
    }

    public void Relax() => Aside *= Patience;

    public void Push(float way)
    {
        if (Yielding > 0)
            Aside = Math.Clamp(Aside + way, -Furthest * _body, Furthest * _body);
    }

    /// <returns>Whether it is where it wants to be.</returns>
    public bool Settle(bool isFromSide)
    {
        _wish = _isSettled ? float.Lerp(_wish, Aside, WishPerStep) : Aside;
        if (Math.Abs(_wish - _goal) > Stubbornness)
            _goal = _wish;
        var goal = isFromSide ? new Vector3(0, 0, _goal) : new Vector3(_goal, 0, 0);
        bool isThere = !_isSettled || Vector3.Distance(_shown, goal) < Hair;
        _shown = isThere ? goal : Vector3.Lerp(_shown, goal, WayPerStep);
        _isSettled = true;
        _figure.ShowAside(_shown, _size);
        return isThere && Math.Abs(_wish - Aside) < Hair;
    }
}
