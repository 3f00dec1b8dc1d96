namespace Arvenhold.Client.Modes;

/// <summary>The lists are renewed once a day, so a time that has passed stands for the same hour of a later day.</summary>
public static class DailyUpdate
{
    public const int Day = 86400;

    public static int SecondsUntil(long updateTime)
    {
        long left = updateTime - RpcClient.inst.MainServerTime;
        return (int)(left < 0 ? (left % Day + Day) % Day : Math.Min(left, int.MaxValue));
    }
}
