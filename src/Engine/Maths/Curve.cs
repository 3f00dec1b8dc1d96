namespace Arvenhold.Engine;

/// <summary>A point of a curve, with the slopes at which the curve arrives and leaves.</summary>
public readonly record struct CurveKey(float Time, float Value, float InSlope = 0, float OutSlope = 0);

/// <summary>A value over time, smooth between its keys and level outside them.</summary>
public sealed class Curve(params IEnumerable<CurveKey> keys)
{
    private readonly CurveKey[] _keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>Straight lines from point to point; x is the time.</summary>
    public static Curve Through(params Vector2[] points)
    {
        float SlopeAfter(int index) => index < 0 || index + 1 >= points.Length || points[index + 1].X == points[index].X
            ? 0
            : (points[index + 1].Y - points[index].Y) / (points[index + 1].X - points[index].X);

        return new Curve(points.Select((point, index) =>
            new CurveKey(point.X, point.Y, SlopeAfter(index - 1), SlopeAfter(index))));
    }

    /// <summary>Reads "time,value; time,value" as straight lines, or keys of "time,value,in slope,out slope".</summary>
    public static Curve Parse(string text)
    {
        var rows = text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(row => Array.ConvertAll(row.Split(','), float.Parse))
            .ToList();
        if (rows.All(row => row.Length == 2))
            return Through([.. rows.Select(row => new Vector2(row[0], row[1]))]);
        if (rows.All(row => row.Length == 4))
            return new Curve(rows.Select(row => new CurveKey(row[0], row[1], row[2], row[3])));
        throw new FormatException("Every key of a curve has two numbers, or every key has four.");
    }

    public float Evaluate(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (time <= _keys[0].Time)
            return _keys[0].Value;

        for (int i = 1; i < _keys.Length; i++)
        {
            if (time < _keys[i].Time)
                return Between(_keys[i - 1], _keys[i], time);
        }
        return _keys[^1].Value;
    }

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        float span = to.Time - from.Time, t = (time - from.Time) / span, rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * from.Value + t * span * from.OutSlope) +
               t * t * ((3 - 2 * t) * to.Value - rest * span * to.InSlope);
    }
}
