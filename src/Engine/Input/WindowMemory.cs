namespace Arvenhold.Engine.Windowing;

/// <summary>The size or full screen that the game last asked for, kept so that the next start opens the same window.</summary>
internal static class WindowMemory
{
    private const string WidthKey = "Window.Width";
    private const string HeightKey = "Window.Height";
    private const string FullScreenKey = "Window.FullScreen";

    public static (Resolution Size, bool IsFullScreen)? Recall() =>
        new Resolution(Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey)) is { Width: > 0, Height: > 0 } size
            ? (size, Preferences.GetInt(FullScreenKey) == 1)
            : null;

    public static void Keep(Resolution size, bool isFullScreen)
    {
        Preferences.SetInt(WidthKey, size.Width);
        Preferences.SetInt(HeightKey, size.Height);
        Preferences.SetInt(FullScreenKey, isFullScreen ? 1 : 0);
        Preferences.Save();
    }
}
