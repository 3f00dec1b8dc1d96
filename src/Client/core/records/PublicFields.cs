using System.Reflection;

namespace Arvenhold.Client.Core;

/// <summary>The public fields of record types: a type's own in declaration order, then those it inherits.</summary>
internal static class PublicFields
{
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, FieldInfo[]> _byType = [];

    /// <summary>Constants and read-only statics are left out, since they cannot be set.</summary>
    public static FieldInfo[] Of(Type type)
    {
        if (_byType.TryGetValue(type, out var fields))
            return fields;
        var own = type.GetFields(Own).Where(field => field is not ({ IsLiteral: true } or { IsStatic: true, IsInitOnly: true }));
        return _byType[type] = [.. own.OrderBy(field => field.MetadataToken), .. type.BaseType == null ? [] : Of(type.BaseType)];
    }
}
