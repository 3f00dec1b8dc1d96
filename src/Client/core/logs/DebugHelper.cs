/*
 * Forwards messages to Log, optionally wrapped in a colour tag.
 */
namespace Arvenhold.Client.Core;

/// <summary>For scripts only.</summary>
public static class DebugHelper
{
    public static void LogColor(string message, Color color) =>
        Log.Info($"<color=#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}>{message}</color>");

    public static void LogError(string message) => Log.Error(message);

    /// <summary>
    /// Clamping comes first so that the cast cannot overflow: 1.5 gives 255, and 0.5 gives 128.
    /// </summary>
    private static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
