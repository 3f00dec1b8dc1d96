using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>
/// Helpers that screens and battle code share. None throws for bad data: it logs and gives a neutral value. Those about cards,
/// players or battles lie in these features' own folders.
/// </summary>
public static partial class LogicUtils
{
    /// <summary>
    /// A typed read of a message. The default stands in for a missing map or key only: a JSON null reads as 0, false, "" or a
    /// new empty container. A map or list read of another kind of value gives null.
    /// </summary>
    /// <typeparam name="T">int, long, float, double, bool, string, MessageMap, List&lt;object?&gt; or object.</typeparam>
    public static T TryGetValue<T>(
        this IReadOnlyDictionary<string, object?>? dic, string key, object? defaultValue = null)
    {
        var raw = dic != null && dic.TryGetValue(key, out var found) ? found : defaultValue;
        if (raw is T same)
            return same;
        if (raw == null)
            return EmptyValue<T>();
        try
        {
            return ConvertValue<T>(raw);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            Log.Error($"类型转换失败，键：{key}，值：{ValueText.Of(raw)}，错误堆栈：{e}");
            return default!;
        }
    }

    /// <summary>A record for every element of a list; one that is no map gives a record of defaults.</summary>
    public static List<T> ParseEach<T>(object? list, Func<MessageMap?, T> parse) =>
        (list as List<object?>)?.ConvertAll(element => parse(element as MessageMap)) ?? [];

    private static T EmptyValue<T>()
    {
        if (typeof(T) == typeof(string))
            return (T)(object)"";
        if (typeof(T) == typeof(MessageMap))
            return (T)(object)new MessageMap();
        return typeof(T) == typeof(List<object?>) ? (T)(object)new List<object?>() : default!;
    }

    private static T ConvertValue<T>(object raw)
    {
        if (typeof(T) == typeof(int))
            return (T)(object)(raw is long whole ? checked((int)whole) : Parse<int>(raw));
        if (typeof(T) == typeof(long))
            return (T)(object)(raw is int small ? small : (long)raw);
        if (typeof(T) == typeof(float))
            return (T)(object)Parse<float>(raw);
        if (typeof(T) == typeof(double))
            return (T)(object)Parse<double>(raw);
        if (typeof(T) == typeof(bool))
            return (T)(object)Parse<bool>(raw);
        if (typeof(T) == typeof(string))
            return (T)(object)ValueText.Of(raw);
        return typeof(T).IsValueType ? (T)raw : default!;
    }

    private static T Parse<T>(object raw) where T : IParsable<T> => T.Parse(ValueText.Of(raw), CultureInfo.InvariantCulture);
}
