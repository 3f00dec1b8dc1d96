namespace BattleLogic;

/// <summary>
/// How battles look and are played on this device, for every account. A stored text that cannot be read gives the default.
/// </summary>
public static class BattleSetting
{
    private const int BestQuality = 2;

    public static bool NeedShowEffect
    {
        get => Read("NeedShowEffect") ?? true;
        set => Write("NeedShowEffect", value);
    }

    public static bool EnableClickPlay
    {
        get => Read("EnableClickPlay") ?? false;
        set => Write("EnableClickPlay", value);
    }

    public static bool IsRealtimeShadow
    {
        get => Read("IsRealtimeShadow") ?? false;
        set => Write("IsRealtimeShadow", value);
    }

    public static bool EnableAntiAliasing
    {
        get => Read("AntiAliasing") ?? ZrSystemInfo.performanceEval >= PerformanceEval.Good;
        set => Write("AntiAliasing", value);
    }

    /// <summary>0 is low, 1 normal and 2 high.</summary>
    public static int RenderQuality
    {
        get => int.TryParse(Cookie.GetPublic("RenderQuality"), out int level) && level is >= 0 and <= BestQuality
            ? level
            : BestQuality;
        set => Write("RenderQuality", value);
    }

    private static bool? Read(string key) => bool.TryParse(Cookie.GetPublic(key), out bool value) ? value : null;

    private static void Write(string key, object value) => Cookie.SetPublic(key, ValueText.Of(value));
}
