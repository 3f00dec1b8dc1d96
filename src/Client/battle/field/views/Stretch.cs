namespace BattleLogic;

/// <summary>A straight walk, interpolated on the server's time table in milliseconds without the battle's pauses.</summary>
internal sealed class Stretch(Vector3 from, Vector3 to, long beginTime, long endTime)
{
    /// <summary>It is walked in equal periods of this length at most; a client that lags catches up in each.</summary>
    private const float PEROID_DISTANCE = 20;

    public Vector3 To => to;

    public long EndTime => endTime;

    /// <summary>Where the time table has the unit.</summary>
    public Vector3 PlaceAt(long now) =>
        beginTime < endTime ? Maths.Lerp(from, to, (float)(now - beginTime) / (endTime - beginTime)) : to;

    /// <summary>Takes the unit one step further.</summary>
    /// <returns>Whether it has arrived.</returns>
    public bool Advance(ArmyBaseModel unit, long now)
    {
        if (now < endTime && beginTime < endTime && CalculateMoveStepByPeroid(unit.Position, now) is { } step)
        {
            unit.Position += step;
            return false;
        }
        unit.Position = to;
        return true;
    }

    /// <summary>The step towards the end of the present period that is there on time.</summary>
    /// <returns>None when that step reaches the end of the whole stretch.</returns>
    private Vector3? CalculateMoveStepByPeroid(Vector3 localCurPos, long curServerTime)
    {
        var way = to - from;
        int count = (int)MathF.Ceiling(way.Length() / PEROID_DISTANCE);
        long period = count == 0 ? 0 : (endTime - beginTime) / count;
        if (period <= 0 || curServerTime <= beginTime - period)
            return Vector3.Zero;

        // Periods of equal time need equal shares of the way, or a unit would rush through every short stretch.
        long index = Math.Min((curServerTime - beginTime) / period, count - 1);
        bool isLast = index == count - 1;
        var periodEnd = from + way * (index + 1) / count;
        long left = (isLast ? endTime : beginTime + period * (index + 1)) - curServerTime;
        float step = Clock.Step * 1000;
        return left <= step && isLast ? null : (periodEnd - localCurPos) * Math.Min(step / left, 1);
    }
}
