namespace Arvenhold.Client.Core;

// How long ago a chat line was written, by the main server's clock.
public static partial class ZrUtilTime
{
    /// <summary>"Over a week ago" and the like; within the last day, the local clock time.</summary>
    public static string CovertToTimeSpanUnitString(int seconds) => (RpcClient.inst.MainServerTime - seconds) switch
    {
        >= 30 * Day => ZrLanguageBuiltin.aMonthAgo.value,
        >= 7 * Day => ZrLanguageBuiltin.aWeekAgo.value,
        >= Day => ZrLanguageBuiltin.aDayAgo.value,
        _ => LocalTimeMan(seconds, "HH:mm"),
    };

    /// <summary>The older label: in Chinese, by whole UTC days, with today's times at UTC+8. For scripts only.</summary>
    public static string getChatStyleTime(int index) => (RpcClient.inst.MainServerTime / Day - index / Day) switch
    {
        0 => ConvertToTime((index % Day + 8 * Hour) % Day),
        1 or 2 => "1天前",
        _ => "3天前",
    };
}
