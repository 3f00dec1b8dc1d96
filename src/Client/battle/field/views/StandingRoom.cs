namespace BattleLogic;

/// <summary>
/// Draws figures apart that stand in one another's way. The camera looks along the rows of a formation, so whoever hides another
/// steps aside across its line of sight: towards the enemy or away. A throng that has no room left there forms rows, one behind the
/// other. The battle itself knows only the true places.
/// </summary>
internal sealed class StandingRoom
{
    /// <summary>How much of two figures' widths they must keep to themselves.</summary>
    private const float OwnShare = 1.05f;

    /// <summary>
    /// How much of the missing room is asked for at once. With more, those in a throng would push each other about.
    /// </summary>
    private const float Insistence = 0.5f;

    /// <summary>How much of the way apart two take along the line of sight in the thick of a throng.</summary>
    private const float RowShare = 0.5f;

    private const int NewcomersRounds = 12;

    private readonly List<Footing> _footings = [];
    private long _step = -1;
    private bool _hasNewcomers, _isAtRest;

    public void Add(Footing footing)
    {
        _footings.Add(footing);
        (_hasNewcomers, _isAtRest) = (true, false);
    }

    public void Remove(Footing footing) => _isAtRest &= !_footings.Remove(footing);

    /// <summary>Once in each step, whoever asks first. There is nothing to do while everybody stands.</summary>
    public void Advance()
    {
        if (_step == Clock.StepCount)
            return;
        _step = Clock.StepCount;

        bool isFromSide = BattleFieldController.inst?.CameraCtrl.OrNull()?.GetCameraSide() != false;
        foreach (var footing in _footings)
            _isAtRest &= !footing.Measure(isFromSide);
        if (_isAtRest)
            return;

        // Figures glide to their places, so nobody sees that these are sought in every other step only.
        bool makesRoom = _hasNewcomers || _step % 2 == 0;
        if (makesRoom)
        {
            SortByDepth();
            for (int round = _hasNewcomers ? NewcomersRounds : 1; round > 0; round--)
                MakeRoom();
        }
        (_isAtRest, _hasNewcomers) = (makesRoom, false);
        foreach (var footing in _footings)
            _isAtRest &= footing.Settle(isFromSide);
    }

    /// <summary>Hardly anybody overtakes within a step, so this is quick.</summary>
    private void SortByDepth()
    {
        for (int i = 1; i < _footings.Count; i++)
        {
            var moved = _footings[i];
            int place = i;
            for (; place > 0 && _footings[place - 1].Depth > moved.Depth; place--)
                _footings[place] = _footings[place - 1];
            _footings[place] = moved;
        }
    }

    private void MakeRoom()
    {
        foreach (var footing in _footings)
            footing.Relax();
        for (int i = 0; i < _footings.Count; i++)
        {
            var near = _footings[i];
            for (int j = i + 1; j < _footings.Count && _footings[j].Depth - near.Depth < Footing.MostDepth; j++)
            {
                var far = _footings[j];
                if (Math.Abs(far.Across - near.Across) >= Footing.MostWidth)
                    continue;
                near.Neighbours++;
                far.Neighbours++;
                Part(near, far);
            }
        }
    }

    private static void Part(Footing near, Footing far)
    {
        float width = (near.HalfWidth + far.HalfWidth) * OwnShare, apart = far.SeenAcross - near.SeenAcross;
        if (Math.Abs(apart) >= width)
            return;
        float depth = (far.SeenDepth - near.SeenDepth) / (near.HalfDepth + far.HalfDepth);
        if (Math.Abs(depth) >= 1)
            return;
        float places = far.Across - near.Across;

        // Who has gone past another in truth may pass him in the picture too.
        int side = Math.Sign(apart + places + far.Homeward - near.Homeward);
        if (side == 0)
            side = far.Side >= near.Side ? 1 : -1;
        float missing = (width * MathF.Sqrt(1 - depth * depth) - apart * side) * Insistence;
        if (missing <= 0)
            return;
        float share = far.Yielding > near.Yielding ? 1 : far.Yielding < near.Yielding ? 0 : 0.5f;
        missing -= FormRows(near, far, depth, missing, width, share);
        float tooFar = Math.Abs(far.StepAside(side * missing * share)) + Math.Abs(near.StepAside(-side * missing * (1 - share)));
        if (tooFar == 0)
            return;
        far.ChangeRow(tooFar * share);
        near.ChangeRow(-tooFar * (1 - share));
    }

    /// <summary>In a throng a part of the missing room is found along the line of sight.</summary>
    /// <returns>That part.</returns>
    private static float FormRows(Footing near, Footing far, float depth, float missing, float width, float share)
    {
        float throng = Math.Max(near.Throng, far.Throng) * RowShare;
        if (throng == 0)
            return 0;
        float way = (1 - Math.Abs(depth)) * (near.HalfDepth + far.HalfDepth) * Insistence * throng * missing / width;
        way = depth < 0 ? -way : way;
        far.ChangeRow(way * share);
        near.ChangeRow(-way * (1 - share));
        return missing * throng / 2;
    }
}
