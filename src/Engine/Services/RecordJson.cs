using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Arvenhold.Engine;

/// <summary>For a record that holds something JSON cannot, and turns it into fields and back.</summary>
public interface IRecordCallbacks
{
    void OnBeforeWrite();

    void OnAfterRead();
}

/// <summary>
/// Plain records as JSON, by their public fields in the order of declaration. Enumerations are numbers, a missing text is
/// "" and a missing list []. Maps, delegates and fields marked <see cref="NonSerializedAttribute"/> are left out.
/// </summary>
public static class RecordJson
{
    private const int MaxDepth = 64;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldsByType = new();

    public static string Write(object? record) =>
        record == null ? "" : WriteValue(new StringBuilder(), record, record.GetType(), 0).ToString();

    /// <summary>Fields that the text lacks keep their initial values. An empty text gives no record.</summary>
    /// <exception cref="JsonException">The text is not JSON, or not of the record's shape.</exception>
    public static T? Read<T>(string? json)
    {
        if (string.IsNullOrWhiteSpace(json))
            return default;

        using var document = JsonDocument.Parse(EscapeLoneSurrogates(json));
        try
        {
            return (T?)ReadValue(document.RootElement, typeof(T));
        }
        catch (Exception exception) when (exception is InvalidOperationException or FormatException or OverflowException)
        {
            throw new JsonException($"The text does not describe a {typeof(T).Name}.", exception);
        }
    }

    private static StringBuilder WriteValue(StringBuilder json, object? value, Type type, int depth) => value switch
    {
        _ when depth > MaxDepth => throw new JsonException($"A {type.Name} contains itself."),
        null => json.Append(type == typeof(string) ? "\"\"" : ElementType(type) != null ? "[]" : "null"),
        string or char => json.Append('"').AppendEscaped(value.ToString()!).Append('"'),
        bool flag => json.Append(flag ? "true" : "false"),
        Enum member => json.Append(member.ToString("D")),
        float or double when !double.IsFinite(Convert.ToDouble(value)) => json.Append('0'),
        IConvertible number when IsNumber(value.GetType()) => json.Append(number.ToString(CultureInfo.InvariantCulture)),
        IList list => WriteList(json, list, depth),
        _ => WriteRecord(json, value, depth),
    };

    private static StringBuilder WriteList(StringBuilder json, IList list, int depth)
    {
        Type elementType = ElementType(list.GetType()) ?? typeof(object);
        json.Append('[');
        for (int i = 0; i < list.Count; i++)
            WriteValue(json.Append(i > 0 ? "," : ""), list[i], elementType, depth + 1);

        return json.Append(']');
    }

    private static StringBuilder WriteRecord(StringBuilder json, object record, int depth)
    {
        (record as IRecordCallbacks)?.OnBeforeWrite();
        json.Append('{');
        foreach (var (index, field) in FieldsOf(record.GetType()).Index())
        {
            json.Append(index > 0 ? "," : "").Append($"\"{field.Name}\":");
            WriteValue(json, field.GetValue(record), field.FieldType, depth + 1);
        }

        return json.Append('}');
    }

    private static object? ReadValue(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.Null)
            return type == typeof(string) ? "" : type.IsValueType ? Activator.CreateInstance(type) : null;

        type = Nullable.GetUnderlyingType(type) ?? type;
        return type switch
        {
            _ when type.IsEnum => Enum.ToObject(type, json.GetInt64()),
            _ when type == typeof(bool) => json.GetBoolean(),
            _ when type == typeof(string) || type == typeof(char) || IsNumber(type) =>
                Convert.ChangeType(TextOf(json), type, CultureInfo.InvariantCulture),
            _ when ElementType(type) is { } elementType => ReadList(json, type, elementType),
            _ => ReadRecord(json, type),
        };
    }

    private static object ReadList(JsonElement json, Type type, Type elementType)
    {
        var items = Array.CreateInstance(elementType, json.GetArrayLength());
        foreach (var (index, item) in json.EnumerateArray().Index())
            items.SetValue(ReadValue(item, elementType), index);

        return type.IsArray ? items : Activator.CreateInstance(type, [items])!;
    }

    private static object ReadRecord(JsonElement json, Type type)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        object record = type.GetConstructor(any, [])?.Invoke(null) ?? RuntimeHelpers.GetUninitializedObject(type);
        foreach (FieldInfo field in FieldsOf(type))
        {
            if (json.TryGetProperty(field.Name, out JsonElement value))
                field.SetValue(record, ReadValue(value, field.FieldType));
        }

        (record as IRecordCallbacks)?.OnAfterRead();
        return record;
    }

    private static string TextOf(JsonElement json) =>
        json.ValueKind == JsonValueKind.String ? TextEscapes.Unescape(json.GetRawText().AsSpan()[1..^1]) : json.GetRawText();

    private static string EscapeLoneSurrogates(string json) =>
        json.AsSpan().ContainsAnyInRange('\ud800', '\udfff')
            ? string.Concat(json.Select(c => char.IsSurrogate(c) ? $"\\u{(int)c:x4}" : c.ToString()))
            : json;

    private static bool IsNumber(Type type) => Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;

    private static Type? ElementType(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
            : type.GetElementType();

    private static FieldInfo[] FieldsOf(Type type) => FieldsByType.GetOrAdd(type, static type =>
    [
        .. type.BaseType == null ? [] : FieldsOf(type.BaseType),
        .. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)))
            .Where(field => !field.FieldType.IsAssignableTo(typeof(IDictionary)))
            .Where(field => !field.FieldType.IsAssignableTo(typeof(Delegate)))
            .OrderBy(field => field.MetadataToken),
    ]);
}
