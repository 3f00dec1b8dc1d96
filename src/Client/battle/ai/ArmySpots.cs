using System.Runtime.Intrinsics;

namespace BattleLogic;

/// <summary>
/// Where the living stood when this step first asked, and how dangerous they were, packed closely. Every fighter looks around in
/// every step: this tells it which few units are worth a real look. One that leaps far within the step is noticed in the next.
/// </summary>
internal sealed class ArmySpots
{
    /// <summary>More than anybody walks or grows in one step.</summary>
    private const float Leeway = 2;

    private readonly Side[] _sides = [new(), new(), new(), new(), new()];
    private (long Step, int Register) _takenAt = (-1, -1);

    /// <summary>Adds, in the register's order, those of the factions whose bodies may reach into the circle.</summary>
    public void FindAround(Vector3 center, float radius, int factionMask, List<ArmyBaseModel> found) =>
        FindRivals(center, radius, factionMask, float.NegativeInfinity, 0, found);

    /// <summary>
    /// Of those around, only the ones that may be as great a threat, that a blow may kill, or that may stand in a camp.
    /// </summary>
    /// <param name="threat">Strength a point of life.</param>
    public void FindRivals(Vector3 center, float radius, int factionMask, float threat, float blow, List<ArmyBaseModel> found)
    {
        if (_takenAt != (Clock.StepCount, ArmyFrameBuffer.Version))
            Take();
        for (int faction = 0; faction < _sides.Length; faction++)
        {
            if (ArmyHelper.IsPassMask(factionMask, (CardFaction)faction))
                _sides[faction].Sift(center, radius, threat, blow, found);
        }
    }

    /// <summary>The unit's life or strength has changed since it was looked at.</summary>
    public void LookCloselyAt(ArmyBaseModel army)
    {
        foreach (var side in _sides)
        {
            if (side.LookCloselyAt(army))
                return;
        }
    }

    /// <summary>The battle is over. Its units would stay in memory, with their figures and sounds.</summary>
    public void Clear()
    {
        _takenAt = (-1, -1);
        foreach (var side in _sides)
            side.Clear();
    }

    private void Take()
    {
        _takenAt = (Clock.StepCount, ArmyFrameBuffer.Version);
        for (int faction = 0; faction < _sides.Length; faction++)
            _sides[faction].Take(ArmyFrameBuffer.GetAllAliveArmies((CardFaction)faction));
    }

    /// <summary>One faction, a column for each value, so that the processor compares many units at once.</summary>
    private sealed class Side
    {
        private readonly List<ArmyBaseModel> _armies = [];
        private float[] _x = [], _z = [], _radius = [], _threat = [], _life = [];
        private bool[] _isNearCamp = [];

        public void Take(ArmySequence armies)
        {
            var grid = BattleFieldController.inst!.GridManager;
            int spot = 0;
            foreach (var army in armies)
            {
                if (spot == _x.Length)
                    Grow();
                var place = army.Position;

                // Most of those who fight stand where they stood.
                if (spot >= _armies.Count || place.X != _x[spot] || place.Z != _z[spot])
                    _isNearCamp[spot] = grid.IsNearCamp(place, Leeway);
                _x[spot] = place.X;
                _z[spot] = place.Z;
                _radius[spot] = army.BodyRadius + Leeway;
                _life[spot] = army.Hp;
                _threat[spot] = _isNearCamp[spot] ? float.PositiveInfinity : army.Strength / _life[spot];
                if (spot == _armies.Count)
                    _armies.Add(army);
                else
                    _armies[spot] = army;
                spot++;
            }
            _armies.RemoveRange(spot, _armies.Count - spot);

            // The last lanes are compared too, and nobody is near there.
            _x.AsSpan(_armies.Count).Fill(float.PositiveInfinity);
        }

        public void Clear() => _armies.Clear();

        /// <returns>Whether it belongs here.</returns>
        public bool LookCloselyAt(ArmyBaseModel army)
        {
            int spot = _armies.IndexOf(army);
            if (spot >= 0)
                _threat[spot] = float.PositiveInfinity;
            return spot >= 0;
        }

        public void Sift(Vector3 center, float radius, float threat, float blow, List<ArmyBaseModel> found)
        {
            var (centerX, centerZ, range) = (Vector256.Create(center.X), Vector256.Create(center.Z), Vector256.Create(radius));
            var (leastThreat, mostLife) = (Vector256.Create(threat), Vector256.Create(blow));
            for (int first = 0; first < _armies.Count; first += Vector256<float>.Count)
            {
                var x = Vector256.Create(_x, first) - centerX;
                var z = Vector256.Create(_z, first) - centerZ;
                var reach = Vector256.Create(_radius, first) + range;
                var isFound = Vector256.LessThanOrEqual(x * x + z * z, reach * reach)
                    & (Vector256.GreaterThanOrEqual(Vector256.Create(_threat, first), leastThreat)
                        | Vector256.LessThanOrEqual(Vector256.Create(_life, first), mostLife));
                for (uint hits = isFound.ExtractMostSignificantBits(); hits != 0; hits &= hits - 1)
                    found.Add(_armies[first + BitOperations.TrailingZeroCount(hits)]);
            }
        }

        private void Grow()
        {
            int length = Math.Max(_x.Length * 2, Vector256<float>.Count * 4);
            Array.Resize(ref _x, length);
            Array.Resize(ref _z, length);
            Array.Resize(ref _radius, length);
            Array.Resize(ref _threat, length);
            Array.Resize(ref _life, length);
            Array.Resize(ref _isNearCamp, length);
        }
    }
}
