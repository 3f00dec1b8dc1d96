using System.Runtime.Intrinsics;

namespace Arvenhold.Engine;

/// <summary>
/// What stands in one walker's way, with a column for each measure, so that the processor compares many at once: in a crowd
/// nearly all the work is to see that an obstacle is nowhere near.
/// </summary>
internal sealed class Obstacles
{
    public const int None = -1;

    private readonly List<Obstacle> _all = [];
    private readonly List<int> _spared = [];
    private readonly List<int> _near = [];

    /// <summary>Their widths are below zero behind the last obstacle: those lanes are compared too.</summary>
    private float[] _x = [], _z = [], _halfX = [], _halfZ = [];

    public int Count => _all.Count;

    public Obstacle this[int index] => _all[index];

    public void Clear()
    {
        _all.Clear();
        _spared.Clear();
        Array.Fill(_halfX, float.NegativeInfinity);
    }

    public void Add(Obstacle obstacle)
    {
        if (_all.Count == _x.Length)
            Grow();
        _all.Add(obstacle);
        Measure(_all.Count - 1);
    }

    /// <summary>Shrinks those in which the point lies: whoever stands inside may leave, but go no deeper.</summary>
    /// <returns>Whether any of them can be left out.</returns>
    public bool Spare(Vector2 point)
    {
        foreach (int index in Around(point, Vector2.Zero))
        {
            if (!_all[index].Contains(point))
                continue;
            if (_all[index].LetsOut(point))
                _spared.Add(index);
            _all[index] = _all[index].Sparing(point);
            Measure(index);
        }
        return _spared.Count > 0;
    }

    /// <summary>From now on nothing meets those of the shrunk ones that let the walker out.</summary>
    public void LeaveOutSpared()
    {
        foreach (int index in _spared)
            _halfX[index] = float.NegativeInfinity;
    }

    public bool IsFree(Vector2 point)
    {
        foreach (int index in Around(point, Vector2.Zero))
        {
            if (_all[index].Contains(point))
                return false;
        }
        return true;
    }

    /// <summary>The first in a straight way, and the share of the way that leads there.</summary>
    public (int Index, float Share) FirstBetween(Vector2 from, Vector2 to)
    {
        var (first, way) = ((Index: None, Share: 1f), to - from);
        foreach (int index in Around((from + to) / 2, Vector2.Abs(way) / 2))
        {
            if (_all[index].Entry(from, way) is var share && share < first.Share)
                first = (index, Math.Max(0, share));
        }
        return first;
    }

    /// <summary>Those whose bounds overlap the rectangle's, in a list that the next call fills anew.</summary>
    private List<int> Around(Vector2 middle, Vector2 halfSize)
    {
        _near.Clear();
        var (x, z) = (Vector256.Create(middle.X), Vector256.Create(middle.Y));
        var (halfX, halfZ) = (Vector256.Create(halfSize.X), Vector256.Create(halfSize.Y));
        for (int first = 0; first < _all.Count; first += Vector256<float>.Count)
        {
            var isNear = Vector256.LessThan(Vector256.Abs(Vector256.Create(_x, first) - x), Vector256.Create(_halfX, first) + halfX)
                & Vector256.LessThan(Vector256.Abs(Vector256.Create(_z, first) - z), Vector256.Create(_halfZ, first) + halfZ);
            for (uint hits = isNear.ExtractMostSignificantBits(); hits != 0; hits &= hits - 1)
                _near.Add(first + BitOperations.TrailingZeroCount(hits));
        }
        return _near;
    }

    private void Measure(int index)
    {
        var (center, half, _) = _all[index];
        _x[index] = center.X;
        _z[index] = center.Y;
        _halfX[index] = half.X;
        _halfZ[index] = half.Y;
    }

    private void Grow()
    {
        int length = Math.Max(_x.Length * 2, Vector256<float>.Count * 4);
        Array.Resize(ref _x, length);
        Array.Resize(ref _z, length);
        Array.Resize(ref _halfX, length);
        Array.Resize(ref _halfZ, length);
        _halfX.AsSpan(_all.Count).Fill(float.NegativeInfinity);
    }
}
