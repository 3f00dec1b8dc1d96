/*
 * Turns a record into text and back through the field list of PublicFields, whose order is the
 * only link between a value and its field. Writing puts nested records between child flags and
 * refuses values that contain a reserved mark. Reading splits at the carets outside those flags
 * and fills the fields by index, going down into nested records. Copy walks the same fields
 * without passing through text.
 */
using System.Globalization;
using System.Reflection;

namespace Arvenhold.Client.Core;

/// <summary>
/// Writes any record as its public fields joined by '^'. This is not the form of <see cref="ZrStringBasedSerialize"/>: the caret
/// separates here, and values cannot hold it. Failures are logged and give an empty text or null.
/// For scripts only.
/// </summary>
public static class ZrReflectionSerialize
{
    public const string nullFieldStr = "@1";
    public const string nullClassStr = "@2";
    public const char splitChar = '^';
    public const string childLeftFlag = "@3";
    public const string childRightFlag = "@4";

    private static readonly string[] Reserved = [nullFieldStr, nullClassStr, $"{splitChar}", childLeftFlag, childRightFlag];

    /// <param name="obj">The record.</param>
    /// <param name="isDebugDesc">Puts each field's name before its value; such a text cannot be read back.</param>
    public static string Serialize(object? obj, bool isDebugDesc = false)
    {
        if (obj == null)
            return nullClassStr;
        try
        {
            // Select is lazy and runs inside Join, so an exception from WriteField still reaches
            // the catch below.
            return string.Join(splitChar, PublicFields.Of(obj.GetType()).Select(
                field => (isDebugDesc ? field.Name + ":" : "") + WriteField(field, field.GetValue(obj), isDebugDesc)));
        }
        catch (Exception e)
        {
            Log.Error("ERROR Serialize: " + e);
            return "";
        }
    }

    public static T? Deserialize<T>(string? str) where T : class, new()
    {
        if (str == null)
        {
            Log.Error("ERROR! str == null!");
            return null;
        }

        try
        {
            return (T?)ReadRecord(typeof(T), str);
        }
        catch (Exception e)
        {
            Log.Error($"ERROR Deserialize: {str}，错误信息：{e}");
            return null;
        }
    }

    /// <summary>Nested records are copied too; everything else is shared with the origin.</summary>
    public static T? Copy<T>(object? originObj) where T : class, new() => (T?)Copy(typeof(T), originObj);

    private static object? Copy(Type type, object? origin)
    {
        if (origin == null)
            return null;
        var copy = Activator.CreateInstance(type);
        // The origin must be of the given type or derived from it, or reflection throws, and
        // nothing here catches that. From a derived origin only the fields of the given type are
        // taken.
        foreach (var field in PublicFields.Of(type))
            field.SetValue(copy, IsNested(field) ? Copy(field.FieldType, field.GetValue(origin)) : field.GetValue(origin));
        return copy;
    }

    /// <summary>
    /// Looks at the direct base alone, so a field whose type sits two levels below
    /// BaseSerialzableClass counts as a plain value.
    /// </summary>
    private static bool IsNested(FieldInfo field) => field.FieldType.BaseType == typeof(BaseSerialzableClass);

    private static string WriteField(FieldInfo field, object? value, bool isDebugDesc)
    {
        if (IsNested(field))
            return childLeftFlag + (((BaseSerialzableClass?)value)?.Serialize(isDebugDesc) ?? nullClassStr) + childRightFlag;
        if (value == null)
            return nullFieldStr;

        // Enums and truth values go out as integers, true as 1, because GetPropertyValue reads
        // them with int.Parse. An enum value beyond the range of int throws here.
        var text = ValueText.Of(value is Enum or bool ? Convert.ToInt32(value) : value);
        return Reserved.Any(text.Contains)
            ? throw new FormatException($"属性值:{text}，不能包含保留字符:{string.Join('，', Reserved)}")
            : text;
    }

    private static object? ReadRecord(Type type, string text)
    {
        if (text == nullClassStr)
            return null;
        var record = Activator.CreateInstance(type)!;
        SetProperties(record, type, text);
        return record;
    }

    private static void SetProperties(object obj, Type type, string str)
    {
        // Too few values throw, which Deserialize turns into null; surplus ones are ignored. A
        // type's own fields come before inherited ones, so a field added to a nested record moves
        // extParams one place on, and older texts no longer match.
        var values = SplitFields(str);
        foreach (var (index, field) in PublicFields.Of(type).Index())
            field.SetValue(obj, GetPropertyValue(field, values[index]));
    }

    private static object? GetPropertyValue(FieldInfo field, string valStr) => field.FieldType switch
    {
        var type when IsNested(field) => ReadRecord(type, valStr[childLeftFlag.Length..^childRightFlag.Length]),
        { IsEnum: true } type => Enum.ToObject(type, int.Parse(valStr)),
        var type when type == typeof(bool) => int.Parse(valStr) != 0,
        var type => valStr == nullFieldStr ? null : Convert.ChangeType(valStr, type, CultureInfo.InvariantCulture),
    };

    /// <summary>Splits at the carets outside nested records, however deep those go.</summary>
    private static List<string> SplitFields(string text)
    {
        var fields = new List<string>();
        var depth = 0;
        foreach (var part in text.Split(splitChar))
        {
            if (depth == 0)
                fields.Add(part);
            else
                fields[^1] += splitChar + part;
            depth += part.AsSpan().Count(childLeftFlag) - part.AsSpan().Count(childRightFlag);
        }

        return fields;
    }

    /// <summary>The direct base of records that nest in others.</summary>
    public class BaseSerialzableClass
    {
        public const char splitForAll = '|';
        public const char splitForOne = '=';

        /// <summary>Numbered extras, as in "3=abc|7=x".</summary>
        public string extParams = "";

        public virtual string Serialize(bool isDebugDesc = false) => ZrReflectionSerialize.Serialize(this, isDebugDesc);

        public virtual T Copy<T>() where T : class, new() => ZrReflectionSerialize.Copy<T>(this)!;

        public void SetExtParam(int type, string param)
        {
            if (param.AsSpan().ContainsAny(splitForAll, splitForOne))
            {
                Log.Error($"ERROR! 参数中不能包含保留字符：【 {splitForAll} {splitForOne} 】");
                return;
            }

            var pairs = ReadExtParams();
            // A known number keeps its place and a new one goes last: setting 3 to z in 3=abc|7=x
            // gives 3=z|7=x.
            pairs[type] = param;
            extParams = string.Join(splitForAll, pairs.Select(pair => $"{pair.Key}{splitForOne}{pair.Value}"));
        }

        /// <summary>
        /// A missing number gives an empty text, just like one stored with an empty value.
        /// </summary>
        public string GetExtParam(int type) => ReadExtParams().GetValueOrDefault(type, "");

        private OrderedDictionary<int, string> ReadExtParams()
        {
            var pairs = new OrderedDictionary<int, string>();
            // The first of two equal numbers wins. A pair without '=' or with a key that is no
            // integer throws.
            foreach (var pair in LogicUtils.Explode(extParams, $"{splitForAll}").Select(text => text.Split(splitForOne)))
                pairs.TryAdd(int.Parse(pair[0]), pair[1]);
            return pairs;
        }
    }
}
