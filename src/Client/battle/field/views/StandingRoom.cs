namespace BattleLogic;

/// <summary>
/// Draws figures apart that hide one another, until faces and bases can be seen: aside, or one behind the other. Friends rather form
/// rows and foes stand face to face, so that a front shows between the sides. The battle itself knows only the true places.
/// </summary>
internal sealed class StandingRoom
{
    /// <summary>How much of two figures' widths friends and foes keep between their middles.</summary>
    private const float FriendsApart = 1.1f, FoesApart = 1.25f;

    /// <summary>The same for friends of two cards, which would look like one strange figure, while there is room.</summary>
    private const float KindsApart = 1.45f;

    /// <summary>The same along the line of sight, where a low figure hides nothing.</summary>
    private const float BasesApart = 0.6f;

    /// <summary>How much dearer than the other way it is to friends to step aside, and to foes to change their row.</summary>
    private const float FriendsAside = 0.6f, FoesRow = 2;

    /// <summary>The same for a flyer behind somebody, over whose hat it would seem to be his head.</summary>
    private const float FlyersRow = 3;

    /// <summary>How much of the missing room is asked for at once. With more, those in a throng would push each other about.</summary>
    private const float Insistence = 0.7f;

    /// <summary>How much rather a small figure steps before a big one than behind it.</summary>
    private const float Forwardness = 0.6f;

    private const int NewcomersRounds = 12;

    /// <summary>What a grave would rather bear than lie elsewhere.</summary>
    private const float FarGrave = 0.15f;

    /// <summary>For so long, and so far around, a grave speaks for all of its side who fall there.</summary>
    private const float GraveSeconds = 1.5f, GraveReach = 44;

    private readonly List<Footing> _footings = [];
    private readonly List<(Vector3 Place, int Side, float Time)> _graves = [];
    private long _step = -1;
    private bool _hasNewcomers, _isAtRest;

    public void Add(Footing footing)
    {
        _footings.Add(footing);
        (_hasNewcomers, _isAtRest) = (true, false);
    }

    public void Remove(Footing footing) => _isAtRest &= !_footings.Remove(footing);

    /// <summary>Where on the ground, at most two bodies from a figure that has fallen, the others hide least.</summary>
    public Vector3 FreeGroundNear(Footing fallen)
    {
        const int directions = 8;
        var (best, least) = (Vector2.Zero, Shade(fallen, Vector2.Zero));
        for (int i = 0; i < directions * 2 && least > 0; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / directions);
            var way = new Vector2(cos, sin) * (fallen.HalfWidth * (i < directions ? 2 : 4));
            float shade = Shade(fallen, way) + FarGrave;
            if (shade < least)
                (best, least) = (way, shade);
        }
        return fallen.PlaceAt(best);
    }

    /// <summary>Counts a grave, unless one has been dug close by a moment ago: where many fall, skulls would cover those who fight.</summary>
    /// <returns>Whether it is to be seen.</returns>
    public bool Bury(Footing fallen)
    {
        _graves.RemoveAll(grave => Math.Abs(Clock.Time - grave.Time) > GraveSeconds);
        var place = fallen.PlaceAt(Vector2.Zero);
        foreach (var grave in _graves)
        {
            if (grave.Side == fallen.Side && Vector3.Distance(grave.Place, place) < GraveReach)
                return false;
        }
        _graves.Add((place, fallen.Side, Clock.Time));
        return true;
    }

    /// <summary>Finds room for those who have come since the last step, before they are drawn for the first time.</summary>
    public void Welcome()
    {
        if (!_hasNewcomers)
            return;
        _step = -1;
        Advance();
    }

    /// <summary>Once in each step, whoever asks first. There is nothing to do while everybody stands.</summary>
    public void Advance()
    {
        if (_step == Clock.StepCount)
            return;
        _step = Clock.StepCount;

        bool isFromSide = BattleFieldController.inst?.CameraCtrl.OrNull()?.GetCameraSide() != false;
        foreach (var footing in _footings)
        {
            _isAtRest &= !footing.Measure(isFromSide);
            _hasNewcomers |= footing.IsNew;
        }
        if (_isAtRest)
            return;

        // Figures glide to their places, so nobody sees that these are sought in every third step only.
        bool makesRoom = _hasNewcomers || _step % 3 == 0;
        if (makesRoom)
        {
            for (int round = _hasNewcomers ? NewcomersRounds : 1; round > 0; round--)
                MakeRoom();
        }
        (_isAtRest, _hasNewcomers) = (makesRoom, false);
        foreach (var footing in _footings)
            _isAtRest &= footing.Settle(isFromSide);
    }

    /// <summary>How much of a spot of a figure's breadth on the ground others hide.</summary>
    private float Shade(Footing fallen, Vector2 way)
    {
        float shade = 0;
        foreach (var other in _footings)
        {
            float width = other.HalfWidth + fallen.HalfWidth, across = Math.Abs(fallen.SeenAcross + way.X - other.SeenAcross);
            float behind = fallen.SeenDepth + way.Y - other.SeenDepth;
            if (other != fallen && across < width && behind > -other.HalfWidth && behind < other.Top)
                shade += 1 - across / width;
        }
        return shade;
    }

    private void MakeRoom()
    {
        SortByDepth();
        foreach (var footing in _footings)
            footing.Relax();
        for (int i = 0; i < _footings.Count; i++)
        {
            var near = _footings[i];
            float reach = Math.Max(Footing.MostDepth, near.Top);
            for (int j = i + 1; j < _footings.Count && _footings[j].SeenDepth - near.SeenDepth < reach; j++)
            {
                var far = _footings[j];
                if (Math.Abs(far.SeenAcross - near.SeenAcross) >= Footing.MostWidth)
                    continue;
                near.Meet(far);
                far.Meet(near);
                Part(near, far);
            }
        }
    }

    /// <summary>Hardly anybody overtakes within a step, so this is quick.</summary>
    private void SortByDepth()
    {
        for (int i = 1; i < _footings.Count; i++)
        {
            var moved = _footings[i];
            int place = i;
            for (; place > 0 && _footings[place - 1].SeenDepth > moved.SeenDepth; place--)
                _footings[place] = _footings[place - 1];
            _footings[place] = moved;
        }
    }

    private static void Part(Footing near, Footing far)
    {
        bool areSoldiers = near.IsSoldier && far.IsSoldier;
        bool areFoes = areSoldiers && near.Side != far.Side;
        float width = (near.HalfWidth + far.HalfWidth) * (areFoes ? FoesApart : FriendsWidth(near, far));
        float depth = ClearDepth(near, far), apart = far.SeenAcross - near.SeenAcross, behind = far.SeenDepth - near.SeenDepth;
        if (Math.Abs(apart) >= width || behind >= depth)
            return;

        // Who has gone past another in truth may pass him in the picture too.
        int side = Math.Sign(apart + far.Across - near.Across + far.Homeward - near.Homeward);
        if (side == 0)
            side = far.Side >= near.Side ? 1 : -1;
        float slack = MathF.Sqrt(1 - apart * apart / (width * width)), nearness = Math.Max(0, behind) / depth;
        float aside = width * MathF.Sqrt(1 - nearness * nearness) - apart * side, back = depth * slack - behind;
        if (aside <= 0 || back <= 0)
            return;

        // A small one gets out of a big one's shadow by coming forward.
        if (areSoldiers && ClearDepth(far, near) * slack + behind is var forward && forward * Forwardness < back)
            back = -forward;

        // The cheapest way out, partly aside and partly to another row.
        var (asidePrice, rowPrice) = areFoes ? (1f, FoesRow) : (FriendsAside, IsOverhead(near, far) ? FlyersRow : 1);
        var way = new Vector2(side / (aside * asidePrice), 1 / (back * rowPrice))
            * (Insistence / (1 / (aside * aside * asidePrice) + 1 / (back * back * rowPrice)));
        float share = far.Kind > near.Kind ? 1 : far.Kind < near.Kind ? 0 : 0.5f;
        far.Step(way * share);
        near.Step(-way * (1 - share));
    }

    private static float FriendsWidth(Footing near, Footing far)
    {
        bool areTwoKinds = near.Side == far.Side && near.Card != far.Card && near.Kind != FootingKind.Camp && far.Kind != FootingKind.Camp;
        return areTwoKinds ? float.Lerp(KindsApart, FriendsApart, Math.Max(near.Throng, far.Throng)) : FriendsApart;
    }

    /// <summary>How far behind the one the other can be seen whole, a building with the ground that it stands on.</summary>
    private static float ClearDepth(Footing near, Footing far) =>
        Math.Max(near.Top - (IsOverhead(near, far) ? 0 : far.Bottom), (near.HalfWidth + far.HalfWidth) * BasesApart)
        + (near.Kind == FootingKind.Building && far.Kind == FootingKind.Building ? far.HalfWidth : 0);

    private static bool IsOverhead(Footing near, Footing far) => far.Flies && !near.Flies && near.Side == far.Side;
}
