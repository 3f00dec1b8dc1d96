namespace BattleLogic;

/// <summary>
/// How battles look and are played on this device, for every account. A stored text that cannot be read gives the default.
/// </summary>
public static class BattleSetting
{
    private const int BestQuality = 2;

    /// <summary>From above, or from the side.</summary>
    public enum ViewPoint { FuShi, CeShi }

    public static ViewPoint viewPoint
    {
        get => Cookie.GetPublic("ViewPoint") == "0" ? ViewPoint.FuShi : ViewPoint.CeShi;
        set => Write("ViewPoint", (int)value);
    }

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

    public static bool NeedShowTips
    {
        get => Read("NeedShowTips") ?? true;
        set => Write("NeedShowTips", value);
    }

    public static bool IsRealtimeShadow
    {
        get => Read("IsRealtimeShadow") ?? false;
        set => Write("IsRealtimeShadow", value);
    }

    public static bool EnableAntiAliasing
    {
        get => Read("AntiAliasing") ?? IsStrongDevice;
        set => Write("AntiAliasing", value);
    }

    public static bool EnableFog
    {
        get => Read("EnableFog") ?? IsStrongDevice;
        set => Write("EnableFog", value);
    }

    public static bool EnableCameraEffect
    {
        get => Read("EnableCameraEffect") ?? IsStrongDevice;
        set => Write("EnableCameraEffect", value);
    }

    /// <summary>0 is low, 1 normal and 2 high.</summary>
    public static int RenderQuality
    {
        get => int.TryParse(Cookie.GetPublic("RenderQuality"), out int level) && level is >= 0 and <= BestQuality
            ? level
            : BestQuality;
        set => Write("RenderQuality", value);
    }

    private static bool IsStrongDevice => ZrSystemInfo.performanceEval >= PerformanceEval.Good;

    private static bool? Read(string key) => bool.TryParse(Cookie.GetPublic(key), out bool value) ? value : null;

    private static void Write(string key, object value) => Cookie.SetPublic(key, ValueText.Of(value));
}

/// <summary>Whether the player talks in battles; off until it is switched on.</summary>
public static class BattleVoiceManager
{
    private const string Key = "OPEN_BATTLE_VOICE";

    public static bool IsOpenVoice() => Cookie.GetPublic(Key) == "1";

    public static void MarkOpenVoice(bool isOpen) => Cookie.SetPublic(Key, isOpen ? "1" : "0");
}
