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
        bool isOver = now >= endTime || beginTime >= endTime || AdvanceInPeriod(unit, now);
        if (isOver)
            unit.Position = to;
        return isOver;
    }

    /// <summary>Takes one step towards the end of the present period, so as to be there on time.</summary>
    /// <returns>Whether that step reaches the end of the whole stretch.</returns>
    private bool AdvanceInPeriod(ArmyBaseModel unit, long now)
    {
        var way = to - from;
        int count = (int)MathF.Ceiling(way.Length() / PEROID_DISTANCE);
        long period = count == 0 ? 0 : (endTime - beginTime) / count;
        if (period <= 0 || now <= beginTime - period)
            return false;

        // Periods of equal time need equal shares of the way, or a unit would rush through every short stretch.
        long index = Math.Min((now - beginTime) / period, count - 1);
        bool isLast = index == count - 1;
        var periodEnd = from + way * (index + 1) / count;
        long left = (isLast ? endTime : beginTime + period * (index + 1)) - now;
        float step = Clock.Step * 1000;
        if (left <= step && isLast)
            return true;
        unit.Position = Maths.Lerp(unit.Position, periodEnd, step / left);
        return false;
    }
}
