using System.Globalization;

namespace BattleLogic;

/// <summary>The server's switches that are numbers; null for one that is missing or is none.</summary>
internal static class FieldSwitches
{
    public static int? Whole(string key) => Read<int>(key);

    public static float? Number(string key) => Read<float>(key) is { } number && float.IsFinite(number) ? number : null;

    private static T? Read<T>(string key) where T : struct, IParsable<T> =>
        T.TryParse(ConfigSystem.GetInstance().GetValueByKey(key), CultureInfo.InvariantCulture, out var value) ? value : null;
}
