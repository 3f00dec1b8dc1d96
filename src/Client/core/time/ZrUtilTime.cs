using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>Unix times, wall-clock texts ("man" times) and the texts of durations. Zones are whole hours from UTC.</summary>
public static partial class ZrUtilTime
{
    /// <summary>Stands for the device's own zone in <see cref="TimeUnix(int)"/>.</summary>
    public const int LocalZone = 999;

    private const string DefaultFormat = "yyyy-MM-dd HH:mm:ss";
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;

    public static int GetTimeZone() => TimeZoneInfo.Local.GetUtcOffset(Clock.UtcNow).Hours;

    /// <summary>The Unix time now, moved by the hours between the given zone and the device's.</summary>
    public static long TimeUnix(int zoneOffset = LocalZone)
    {
        var now = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        return zoneOffset == LocalZone ? now : now + (zoneOffset - GetTimeZone()) * Hour;
    }

    /// <summary>The Unix time of "yyyy-MM-dd HH:mm:ss" read in a zone.</summary>
    public static long TimeUnix(int zoneOffset, string timeMan)
    {
        if (Array.ConvertAll(timeMan.Split(' ', '-', ':'), int.Parse) is not [var y, var mo, var d, var h, var mi, var s])
            throw new FormatException($"\"{timeMan}\" is not of the form {DefaultFormat}.");
        return (long)(new DateTime(y, mo, d, h, mi, s) - DateTime.UnixEpoch.AddHours(zoneOffset)).TotalSeconds;
    }

    public static string TimeMan(string? format = null) => Format(Clock.Now, format);

    public static string TimeMan(int zoneOffset, string? format = null) => TimeMan(zoneOffset, TimeUnix(zoneOffset), format);

    public static string TimeMan(int zoneOffset, long timeUnix, string? format = null) =>
        Format(DateTime.UnixEpoch.AddHours(zoneOffset).AddSeconds(timeUnix), format);

    /// <summary>For players to read: a Unix time as their clock shows or showed it then, to the minute in every zone.</summary>
    public static string LocalTimeMan(long timeUnix, string? format = null) =>
        Format(DateTime.UnixEpoch.AddSeconds(timeUnix).ToLocalTime(), format);

    /// <summary>
    /// Checks the shape of "yyyy-MM-dd HH:mm:ss", not its characters, and logs what is wrong.
    /// For scripts only.
    /// </summary>
    public static bool TimeManVerify(string timeMan)
    {
        if (FindFault(timeMan) is not { } fault)
            return true;
        Log.Error(fault);
        return false;
    }

    /// <summary>For scripts only.</summary>
    public static long TickMS() => Clock.Now.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>For scripts only.</summary>
    public static long TickMM() => Clock.Now.Ticks / TimeSpan.TicksPerMicrosecond;

    public static int GetDayIndex() => (int)((TimeUnix() / Hour + GetTimeZone()) / 24);

    public static int GetDayIndex(int timeUnix) => (GetTimeZone() + timeUnix / Hour) / 24;

    /// <summary>The seconds since midnight at UTC+8. For scripts only.</summary>
    public static int GetSeconds(int time) => (time - 16 * Hour) % Day;

    /// <summary>For scripts only.</summary>
    public static int GetRemainTime(int curTime, int totalTime, int beginTime) => TimeSpacing(beginTime + totalTime, curTime);

    public static int TimeSpacing(int laterTime, int beforeTime) => Math.Max(0, laterTime - beforeTime);

    /// <summary>For scripts only.</summary>
    public static bool IsTimeOn(int curTime, int beginTime, int endTime) => beginTime <= curTime && curTime <= endTime;

    /// <summary>The seconds of "1:02:03". For scripts only.</summary>
    public static int TimeTotimestamp(string timeStr) =>
        Array.ConvertAll(timeStr.Split(':'), int.Parse) is [var hours, var minutes, var seconds]
            ? hours * Hour + minutes * Minute + seconds
            : throw new FormatException($"\"{timeStr}\" is not of the form H:mm:ss.");

    private static string Format(DateTime time, string? format) =>
        time.ToString(format ?? DefaultFormat, CultureInfo.InvariantCulture);

    private static string? FindFault(string timeMan)
    {
        if (timeMan.Split(' ') is not [var dateText, var timeText])
            return "必须用空格分隔为2个字符串";
        if (dateText.Split('-') is not { Length: 3 } date)
            return "必须被-号分隔为3个字符串";
        if (timeText.Split(':') is not { Length: 3 } time)
            return "必须被:号分隔成3个字符串";
        return date.Concat(time).Select(part => part.Length).SequenceEqual([4, 2, 2, 2, 2, 2]) ? null : "有项目长度不正确";
    }
}
