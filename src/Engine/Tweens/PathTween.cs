/*
 * Moves a value along a curve so that equal progress covers equal distance. Begin reads the
 * starting point and adds up the straight distances between neighbouring samples, so it must run
 * before Show can use them. Show turns progress into a length, searches the table for it and
 * evaluates the curve at the fractional sample found.
 */
namespace Arvenhold.Engine;

/// <summary>Follows a Catmull-Rom curve from where the value stands through the given points, by length travelled.</summary>
internal sealed class PathTween : Tween
{
    private readonly Func<Vector3> _get;
    private readonly Action<Vector3> _set;
    private readonly Vector3[] _points;
    private readonly int _resolution;

    /// <summary>The length of the curve up to each of its samples.</summary>
    private readonly float[] _lengths;

    public PathTween(
        Transform target, Func<Vector3> get, Action<Vector3> set, IEnumerable<Vector3> points, float duration, int resolution)
        : base(target, duration)
    {
        _get = get;
        _set = set;
        _resolution = Math.Max(1, resolution);
        // The first place is held for the start, which is only read in Begin.
        _points = [default, .. points];
        _lengths = new float[(_points.Length - 1) * _resolution + 1];
        if (Duration == 0 && _points.Length > 1 && !IsSilenced)
            set(_points[^1]);
    }

    private protected override void Begin()
    {
        _points[0] = _get();
        for (int i = 1; i < _lengths.Length; i++)
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(AtSample(i - 1), AtSample(i));
    }

    private protected override void Show(float progress)
    {
        if (progress >= 1)
        {
            _set(_points[^1]);
            return;
        }

        float length = Math.Max(0, progress) * _lengths[^1];
        int found = Array.BinarySearch(_lengths, length);
        // With lengths 0, 2 and 6, a length of 3 gives next = 2 and sample 2 - 3 / 4 = 1.25. The
        // table starts at 0 and a missed length lies strictly between two entries, so next is at
        // least 1 and the divisor above zero.
        int next = ~found;
        _set(AtSample(found >= 0 ? found : next - (_lengths[next] - length) / (_lengths[next] - _lengths[next - 1])));
    }

    private Vector3 AtSample(float sample)
    {
        // At resolution 10, sample 25 lies halfway between points 2 and 3.
        int stretch = (int)(sample / _resolution);
        float t = sample / _resolution - stretch;
        var (a, b, c, d) = (Point(stretch - 1), Point(stretch), Point(stretch + 1), Point(stretch + 2));
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    /// <summary>
    /// The end points repeat beyond the ends, which gives the outer stretches their missing
    /// neighbours.
    /// </summary>
    private Vector3 Point(int index) => _points[Math.Clamp(index, 0, _points.Length - 1)];
}
