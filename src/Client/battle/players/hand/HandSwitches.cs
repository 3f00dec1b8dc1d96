using System.Globalization;

namespace BattleLogic;

/// <summary>The server's switches for the hand, with values that serve when one is missing.</summary>
internal static class HandSwitches
{
    /// <summary>The least angle above the horizontal, in degrees, at which a move counts as a pull.</summary>
    public static float DragAngle => Read("DragAngle", 6);

    /// <summary>How many such moves in a row lift a card.</summary>
    public static float DragOffectFrameCount => Read("DragOffectFrameCount", 1);

    /// <summary>How many seconds the result of the opening may be late.</summary>
    public static float ReturnTimeForChangeCard => Read("ReturnTimeForChangeCard", 10);

    private static float Read(string key, float fallback) =>
        float.TryParse(ConfigSystem.GetInstance().GetValueByKey(key), CultureInfo.InvariantCulture, out float value)
            ? value
            : fallback;
}
