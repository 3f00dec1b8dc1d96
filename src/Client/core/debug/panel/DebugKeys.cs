using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Core;

/// <summary>The ways to the developers' panels, which only a debug build has.</summary>
public static class DebugKeys
{
    private static bool IsDebugBuild => AppBuildInfo.buildType == ZrBuildType.Debug;

    /// <returns>Whether this build has them.</returns>
    public static bool CreatePanels()
    {
        if (!IsDebugBuild)
            return false;
        ZrDebugPanel.Create();
        ZrSystemInfoPanel.Create();
        return true;
    }

    /// <summary>F10 brings the debug panel and takes it away, F11 the system panel.</summary>
    public static void Poll()
    {
        if (IsDebugBuild && Keyboard.WentDown(KeyCode.F10))
            Toggle<ZrDebugPanel>(ZrDebugPanel.Create, ZrDebugPanel.Destroy);
        if (IsDebugBuild && Keyboard.WentDown(KeyCode.F11))
            Toggle<ZrSystemInfoPanel>(ZrSystemInfoPanel.Create, ZrSystemInfoPanel.Destroy);
    }

    private static void Toggle<T>(Action create, Action destroy) where T : DebugWindow =>
        (SceneObject.FindFirst<T>() == null ? create : destroy)();
}
