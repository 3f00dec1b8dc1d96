namespace Arvenhold.Client.Account;

/// <summary>Where the game reports its events. This product has no analytics service, so they only reach the log.</summary>
public static class ZrAnalytics
{
    public static void LogEvent(string eventStr, params object?[]? pars)
    {
        Log.Info("LogEvent event:" + eventStr);
        foreach (var parameter in pars ?? [])
            Log.Info(ValueText.Of(parameter));
        Log.Info("没有统计数据接口");
    }
}
