using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Core;

/// <summary>Small services that every part of the client calls.</summary>
public static partial class ZrUtils
{
    private static long _start;

    static ZrUtils() => World.Ended += () => (_start, Native) = (0, new MissingBridge());

    /// <summary>
    /// Milliseconds since first use, readable on any thread. It counts the time a device sleeps, ignores zone changes and
    /// wraps after 24.8 days, so use differences only.
    /// </summary>
    public static int Tick
    {
        get
        {
            var now = Clock.UtcNow.Ticks;
            Interlocked.CompareExchange(ref _start, now, 0);
            return unchecked((int)((now - _start) / TimeSpan.TicksPerMillisecond));
        }
    }

    public static bool isWeb => false;

    /// <summary>32 lower-case digits; the empty text for no text.</summary>
    public static string GetMD5(string? str) => string.IsNullOrEmpty(str) ? "" : ZrUtilEncrypt.MD5Encrypt(str);

    public static string UUID() => Guid.NewGuid().ToString();

    /// <summary>Unix time, in seconds when <paramref name="bflag"/> is set, else in milliseconds.</summary>
    public static long GetTimeStamp(bool bflag = true)
    {
        var span = Clock.UtcNow - DateTime.UnixEpoch;
        return Convert.ToInt64(bflag ? span.TotalSeconds : span.TotalMilliseconds);
    }

    /// <summary>"Version: 1.2.3", with " [fix]" after a start-up script and the bundles' version on a second line.</summary>
    public static void RefreshVersion(Text versionText) => versionText.Value =
        Text(versionText, (ZrLanguage.isRightToLeft ? ZrLanguageBuiltin.version.value + ZrLanguageHelper.Colon : "Version: ")
            + AppBuildInfo.version, useHinduNumber: false)
        + (AppBuildInfo.isHotFixed ? " [fix]" : "")
        + (string.IsNullOrEmpty(AppBuildInfo.bundleVersion) ? "" : "\n" + AppBuildInfo.bundleVersion);

    /// <summary>Throws for null, the empty text and false.</summary>
    public static void Assert([NotNull] object? obj, string? errmsg = null)
    {
        if (obj is null or "" or false)
            throw new InvalidOperationException("ASSERT ERROR: " + (string.IsNullOrEmpty(errmsg) ? "ZrAssert Error" : errmsg));
    }

    /// <summary>Whole numbers, halves to even. <see cref="LogicUtils.Vector3ToString"/> keeps decimals.</summary>
    public static string Vector3ToString(Vector3 v3) =>
        $"{(int)MathF.Round(v3.X)};{(int)MathF.Round(v3.Y)};{(int)MathF.Round(v3.Z)}";

    public static Vector3 StringToVector3(string? sVector3, string seperator = ";") =>
        LogicUtils.StringToVector3(sVector3, seperator);

    public static List<T> ToList<T>(IEnumerable<T> ienum) => [.. ienum];

    /// <summary>For scripts only.</summary>
    public static string GetProjectKey() => Convert.ToBase64String(Encoding.UTF8.GetBytes(Environment.CurrentDirectory));

    public static string GetStackTrace()
    {
        var methods = new StackTrace().GetFrames().Select(frame => frame.GetMethod()).OfType<System.Reflection.MethodBase>();
        return "stackTrace:" + string.Join("\n<- ", methods.Select(method => $"{method.DeclaringType?.FullName}.{method.Name}"));
    }

    /// <summary>An empty hook: a channel's script replaces it to report its data.</summary>
    public static void SumitChannelData()
    {
    }
}
