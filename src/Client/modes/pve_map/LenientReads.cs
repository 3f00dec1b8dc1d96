namespace Arvenhold.Client.Modes;

/// <summary>
/// Short forms of <see cref="LogicUtils.TryGetValue{T}"/>, for the records in which whatever is missing has a default.
/// </summary>
internal static class LenientReads
{
    public static string TextOf(this MessageMap? dic, string key, string fallback = "") =>
        LogicUtils.TryGetValue<string>(dic, key, fallback);

    public static int IntOf(this MessageMap? dic, string key) => LogicUtils.TryGetValue<int>(dic, key);

    public static bool FlagOf(this MessageMap? dic, string key) => LogicUtils.TryGetValue<bool>(dic, key);

    /// <summary>A record for every element; one that is no map gives a record of defaults.</summary>
    public static List<T> Each<T>(object? list, Func<MessageMap?, T> parse) =>
        (list as List<object?>)?.ConvertAll(element => parse(element as MessageMap)) ?? [];
}
