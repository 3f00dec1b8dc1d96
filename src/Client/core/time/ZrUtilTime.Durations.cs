namespace Arvenhold.Client.Core;

// A negative duration, such as a count-down read a moment late, shows as zero.
public static partial class ZrUtilTime
{
    /// <summary>[HH:][MM:]SS, leading parts left out while they are zero unless they are asked for.</summary>
    public static string ConvertToCountTime(int seconds, bool mustHour = false, bool mustMinutes = false)
    {
        seconds = Math.Max(0, seconds);
        var hours = seconds >= Hour || mustHour ? $"{seconds / Hour:00}:" : "";
        var minutes = seconds >= Minute || mustMinutes ? $"{seconds % Hour / Minute:00}:" : "";
        return $"{hours}{minutes}{seconds % Minute:00}";
    }

    public static string ConvertToTime(int seconds) => ConvertToCountTime(seconds, mustHour: true, mustMinutes: true);

    public static string CovertToNumberTime(int seconds) => ConvertToTime(seconds);

    public static string CovertToSimpleNumberTime(int seconds) => ConvertToCountTime(seconds);

    /// <summary>"1天1时1分", "1分0秒": in Chinese whatever the language. For scripts only.</summary>
    public static string CovertToTimeUnit(int seconds)
    {
        var span = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return Amount(span.Days, "天") + Amount(span.Hours, "时") + Amount(span.Minutes, "分")
            + (span.Days > 0 ? "" : span.Seconds + "秒");
    }

    /// <summary>The largest unit and the one after it, in the current language; empty for no time. For scripts only.</summary>
    public static string CovertToShortTime(int seconds)
    {
        var span = TimeSpan.FromSeconds(Math.Max(0, seconds));
        string[] amounts =
        [
            InWords(span.Days, ZrLanguageBuiltin.day),
            InWords(span.Hours, ZrLanguageBuiltin.hour),
            InWords(span.Minutes, ZrLanguageBuiltin.minute),
            InWords(span.Seconds, ZrLanguageBuiltin.second),
        ];

        return string.Join(
            ZrLanguageBuiltin.and.value, amounts.SkipWhile(amount => amount == "").Take(2).Where(amount => amount != ""));
    }

    private static string InWords(int count, ZrLanguageKey<ZrLanguageBuiltin> unit) => count > 0 ? unit.Format(count) : "";

    private static string Amount(int count, string? unit) => count > 0 ? count + unit : "";
}
